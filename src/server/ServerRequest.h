/*
 * An empty Object that gives ServerManager's list of Refs a complete type.
 */
#pragma once

class ServerRequest : public Object
{
};

/*
 * An empty Object that gives ServerManager's Ref to its client a complete type.
 */
#pragma once

class ServiceClient : public Object
{
};

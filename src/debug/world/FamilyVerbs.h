#pragma once

#include <string>

class Person;

// The first in the house with that forename. Throws ScriptError when there is nobody.
Person& PersonOfPlay(const std::string& sForename);

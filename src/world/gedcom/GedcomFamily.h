#pragma once

#include "world/family/FamilyDate.h"

#include <optional>
#include <string>
#include <vector>

// One couple of a family tree file, with their children. Anybody may be missing, or be named and not exist.
struct GedcomFamily
{
	std::string m_sHusbandId{}, m_sWifeId{};
	std::vector<std::string> m_asChildId{};
	std::optional<FamilyDate> m_DOM{}, m_DOD{}; // of the marriage and of the divorce
};

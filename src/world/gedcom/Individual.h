#pragma once

#include "world/family/FamilyDate.h"

#include <optional>
#include <string>

// One person of a family tree file.
struct Individual
{
	std::string m_sId{}, m_sForename{}, m_sSurname{}, m_sNick{};
	bool m_bMale = false;
	std::optional<FamilyDate> m_DOB{}, m_DOD{};
};

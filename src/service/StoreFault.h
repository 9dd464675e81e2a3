#pragma once

#include <algorithm>
#include <array>
#include <string_view>

// Why the file in which the houses live can't be used.
enum class StoreFault
{
	kOther,
	kFull,
	kReadOnly,
	kDamaged,
	kMissing,
};

// As a reply names them.
inline constexpr std::array kaStoreFaultNames = {"other", "full", "read-only", "damaged", "missing"};

inline StoreFault StoreFaultNamed(std::string_view sName)
{
	const auto name = std::ranges::find(kaStoreFaultNames, sName);
	return name == kaStoreFaultNames.end() ? StoreFault::kOther
										   : StoreFault(name - kaStoreFaultNames.begin());
}

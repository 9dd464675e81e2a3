#pragma once

#include <array>
#include <string>

class Utility
{
public:
	// What lies about in a house that nobody cleans, by its kind: pictures of the "hud" sheet.
	static constexpr std::array floorRubbishName = {"rubbish/apple_1", "rubbish/ban_skin_1",
													"rubbish/paper_1", "rubbish/paper_2"};
	static constexpr std::array wallRubbishName = {"rubbish/dirt_1", "rubbish/dirt_2", "rubbish/dirt_3",
												   "rubbish/web_1"};

	// Writes a file into the game's own folder, behind the game's back. The old one stays until the new one
	// is whole.
	static void WriteFile(std::string sBytes, const std::string& sName);
};

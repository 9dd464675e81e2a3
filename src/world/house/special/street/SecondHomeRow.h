#pragma once

// What the server's table says of one holiday home.
struct SecondHomeRow
{
	int iIndex = 0;
	std::string sName{}, sImageName{};
	int iXP = 0, iGeneratorX = 0, iGeneratorY = 0;

	// None when the table lacks it, or names its pictures with more than a plain name.
	static std::optional<SecondHomeRow> Find(int iHome);
};

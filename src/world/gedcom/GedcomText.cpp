/*
 * Turns a file's raw bytes into valid UTF-8 and cuts the result into lines and names. Decode has
 * to come first, because AsName counts characters by their first bytes. The lines and trimmed
 * texts are views, so the text they were cut from must outlive them.
 */
#include "world/gedcom/GedcomText.h"

#include <algorithm>

static bool ContinuesCharacter(unsigned char c) { return (c & 0xC0) == 0x80; }

// Of the UTF-8 character that the bytes begin with; 0 when they begin with none.
static size_t CharacterLength(std::string_view sBytes)
{
	// Needs at least one byte, which Decode's loop ensures.
	const unsigned char cFirst = sBytes[0];
	const size_t iLength = cFirst < 0x80   ? 1
						   : cFirst < 0xC2 ? 0
						   : cFirst < 0xE0 ? 2
						   : cFirst < 0xF0 ? 3
						   : cFirst < 0xF5 ? 4
										   : 0;
	if (iLength < 2)
		return iLength;
	if (sBytes.size() < iLength || !std::ranges::all_of(sBytes.substr(1, iLength - 1), ContinuesCharacter))
		return 0;
	// Longer than need be, half of a surrogate pair, or beyond the last character.
	const unsigned char cSecond = sBytes[1];
	const bool bForbidden = (cFirst == 0xE0 && cSecond < 0xA0) || (cFirst == 0xF0 && cSecond < 0x90) ||
							(cFirst == 0xED && cSecond > 0x9F) || (cFirst == 0xF4 && cSecond > 0x8F);
	return bForbidden ? 0 : iLength;
}

std::string GedcomText::Decode(std::string_view sBytes)
{
	if (sBytes.starts_with("\xEF\xBB\xBF"))
		sBytes.remove_prefix(3);
	std::string sText;
	sText.reserve(sBytes.size());
	while (!sBytes.empty()) {
		const size_t iLength = CharacterLength(sBytes);
		const unsigned char c = sBytes[0];
		// The Latin-1 byte E9 becomes C3 A9: its top two bits go into the first byte, its lower
		// six into the second.
		if (iLength)
			sText.append(sBytes.substr(0, iLength));
		else
			sText.append({char(0xC0 | c >> 6), char(0x80 | (c & 0x3F))});
		sBytes.remove_prefix(std::max<size_t>(iLength, 1));
	}
	return sText;
}

std::vector<std::string_view> GedcomText::SplitLines(std::string_view sText)
{
	std::vector<std::string_view> aLines;
	while (!sText.empty()) {
		// A CR LF pair counts as two ends, and the empty piece between them is dropped.
		const size_t iEnd = std::min(sText.find_first_of("\r\n"), sText.size());
		if (iEnd > 0)
			aLines.push_back(sText.substr(0, iEnd));
		sText.remove_prefix(std::min(iEnd + 1, sText.size()));
	}
	return aLines;
}

std::string_view GedcomText::WithoutTrailingBlanks(std::string_view sText)
{
	// With nothing but blanks the search gives npos, and adding 1 wraps it to 0, so the result is
	// empty.
	return sText.substr(0, sText.find_last_not_of(' ') + 1);
}

std::string GedcomText::AsName(std::string_view sText)
{
	constexpr int kiLongestName = 40;
	std::string sName;
	int iCharacters = 0;
	for (const unsigned char c : sText) {
		if (c < ' ' || c == 0x7F)
			continue;
		// Stops at the first byte of character 41, so no character is cut in half.
		if (!ContinuesCharacter(c) && ++iCharacters > kiLongestName)
			break;
		sName += char(c);
	}
	return sName;
}

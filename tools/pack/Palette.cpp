#include "pack/Palette.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <sstream>

#include "pack/Source.h"

namespace {

// Lightness, green to red and blue to yellow as the eye weighs them (Oklab). Tones are taken there: a
// darker lemon stays a yellow and doesn't turn olive.
struct Seen
{
	double l, a, b;
};

double ToLinear(int iByte)
{
	const double f = iByte / 255.0;
	return f <= 0.04045 ? f / 12.92 : std::pow((f + 0.055) / 1.055, 2.4);
}

int FromLinear(double f)
{
	f = std::clamp(f, 0.0, 1.0);
	return std::lround(255 * (f <= 0.0031308 ? f * 12.92 : 1.055 * std::pow(f, 1 / 2.4) - 0.055));
}

Seen FromHex(const std::string& sHex)
{
	const int iValue = std::stoi(sHex.substr(1), nullptr, 16);
	const double r = ToLinear(iValue >> 16), g = ToLinear(iValue >> 8 & 255), b = ToLinear(iValue & 255);
	const double l = std::cbrt(0.4122214708 * r + 0.5363325363 * g + 0.0514459929 * b);
	const double m = std::cbrt(0.2119034982 * r + 0.6806995451 * g + 0.1073969566 * b);
	const double s = std::cbrt(0.0883024619 * r + 0.2817188376 * g + 0.6299787005 * b);
	return {0.2104542553 * l + 0.7936177850 * m - 0.0040720468 * s,
			1.9779984951 * l - 2.4285922050 * m + 0.4505937099 * s,
			0.0259040371 * l + 0.7827717662 * m - 0.8086757660 * s};
}

std::string ToHex(const Seen& c)
{
	const double l = std::pow(c.l + 0.3963377774 * c.a + 0.2158037573 * c.b, 3);
	const double m = std::pow(c.l - 0.1055613458 * c.a - 0.0638541728 * c.b, 3);
	const double s = std::pow(c.l - 0.0894841775 * c.a - 1.2914855480 * c.b, 3);
	char aText[8];
	std::snprintf(aText, sizeof aText, "#%02X%02X%02X",
				  FromLinear(4.0767416621 * l - 3.3077115913 * m + 0.2309699292 * s),
				  FromLinear(-1.2684380046 * l + 2.6097574011 * m - 0.3413193965 * s),
				  FromLinear(-0.0041960863 * l - 0.7034186147 * m + 1.7076147010 * s));
	return aText;
}

// How a tone is made: the lightness goes this far towards black (below 0) or white, so much of the
// colourfulness stays, and some red comes in: shades in a warm room are warm, and a lemon's outline is
// brown, not olive.
struct Tone
{
	double fLightness, fColour, fRed;
};

const std::map<std::string, Tone> kTones{
	{"line", {-0.38, 0.75, 0.022}},
	{"dark", {-0.13, 0.95, 0.01}},
	{"light", {0.38, 0.75, 0}},
	{"pale", {0.72, 0.35, 0}},
};

std::string Toned(const std::string& sHex, const Tone& tone)
{
	Seen c = FromHex(sHex);
	c.l += tone.fLightness * (tone.fLightness < 0 ? c.l : 1 - c.l);
	c.a = c.a * tone.fColour + tone.fRed;
	c.b *= tone.fColour;
	return ToHex(c);
}

bool IsHex(const std::string& sText)
{
	return sText.size() == 7 && sText[0] == '#' &&
		   sText.find_first_not_of("0123456789abcdefABCDEF", 1) == std::string::npos;
}

} // namespace

Palette::Palette(const Source& source)
{
	for (const auto row : source.Root().children("Colour")) {
		const std::string sName = row.attribute("name").value(), sValue = row.attribute("value").value();
		if (sName.empty() || !IsHex(sValue))
			throw source.At(row, "a colour needs a name and a value such as \"#E9708A\"");
		if (!m_aColours.emplace(sName, sValue).second)
			throw source.At(row, "the colour \"" + sName + "\" is there twice");
	}
}

std::optional<std::string> Palette::Find(const std::string& sColour) const
{
	std::istringstream words(sColour);
	std::string sWord;
	std::getline(words, sWord, '.');
	const auto found = m_aColours.find(sWord);
	if (found == m_aColours.end() && !IsHex(sWord))
		return {};
	std::string sHex = found == m_aColours.end() ? sWord : found->second;
	while (std::getline(words, sWord, '.')) {
		const auto tone = kTones.find(sWord);
		if (tone == kTones.end())
			return {};
		sHex = Toned(sHex, tone->second);
	}
	return sHex;
}

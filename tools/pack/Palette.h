#pragma once

#include <array>
#include <map>
#include <optional>
#include <string>

class Source;

// The named colours of the house. Each has tones worked out from it, so that a sofa in any colour gets
// the outline, the shade and the light side that belong to that colour.
class Palette
{
public:
	explicit Palette(const Source& source);

	// "rose", "rose.dark", "#E9708A" or "#E9708A.line" as "#RRGGBB"; nothing when there is no such colour.
	std::optional<std::string> Find(const std::string& sColour) const;

private:
	std::map<std::string, std::string> m_aColours;
};

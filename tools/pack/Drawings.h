#pragma once

#include <mutex>

#include "pack/Palette.h"
#include "pack/Source.h"

// A drawing with all its parameters filled in and all its parts in place: plain SVG.
struct Drawing
{
	std::string sSvg;
	double fWidth = 0, fHeight = 0;
	bool bCut = false; // its page is meant to cut it
};

// The SVG files of content/ with their parameters, colours, conditions and parts. Safe to ask from several
// threads at once.
class Drawings
{
public:
	// The folder is content/ itself.
	explicit Drawings(const std::filesystem::path& folder);

	const Palette& Colours() const { return m_Palette; }

	// The file of the drawing of that name, looked for beside the one that asks, then in each folder above,
	// up to content/.
	std::optional<std::filesystem::path> Find(const std::string& sName,
											  const std::filesystem::path& beside) const;

	// Throws a Fault where the drawing, one of its parts or a parameter is wrong. The scale is the one at
	// which it will be shown: enlarged, it keeps the weight of its line. With a width beside it, what lies so
	// far left of the drawing's page.
	Drawing Make(const std::filesystem::path& file, const Parameters& aGiven, double fScale = 1,
				 double fBeside = 0);

private:
	friend class DrawingMaker;
	const Source& Read(const std::filesystem::path& file);

	std::filesystem::path m_Folder;
	Palette m_Palette;
	std::mutex m_Lock;
	std::map<std::filesystem::path, std::unique_ptr<Source>> m_aRead;
};

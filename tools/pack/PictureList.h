#pragma once

#include <vector>

#include "pack/Drawings.h"

// One picture to make from a drawing.
struct Picture
{
	std::string sName;			// below the folder of its list, with its extension
	std::filesystem::path file; // the drawing
	Parameters aValues;
	double fScale = 1;
	int iFit = 0;		// the longer side in pixels, instead of the scale
	double fBeside = 0; // so much of what lies left of the drawing, instead of the drawing
	bool bFlip = false;
	bool bStands = false; // on a floor, with its shadow there
	std::string sWhere;	  // file and line of its row
};

// A list of pictures that share a folder; as a sheet they share one picture as well.
struct PictureList
{
	std::string sFolder, sSheet;
	bool bLoose = false; // wanted before any pack is unpacked
	std::string sWhere;
	std::vector<Picture> aPictures;

	bool IsSheet() const { return !sSheet.empty(); }
	// By which the game asks for the picture: "pet/dog/HEAD".
	std::string NameInGame(const Picture& picture) const;
};

// All lists of a file: its root is one, or holds several. Nothing for a file of another kind.
std::vector<PictureList> ReadPictureLists(const std::filesystem::path& file, const Drawings& drawings);

/*
 * Puts into the install what the game needs outside its packs. MakeEmbedded works from
 * embedded.xml: its picture lists go through MakePictures straight into the install, its files and
 * fonts are copied below embedded/. FindFont asks fontconfig for each font and refuses a
 * substitute. CopyLoose takes pictures out of the tree, so they must have been made there before
 * it is called.
 */
#include "pack/Install.h"

#include <fontconfig/fontconfig.h>

namespace fs = std::filesystem;

namespace {

// The file of an installed font; the nearest other family won't do.
fs::path FindFont(const Source& source, pugi::xml_node row)
{
	const std::string sFamily = row.attribute("family").value(), sStyle = row.attribute("style").value();
	FcPattern* pWanted =
		FcNameParse(reinterpret_cast<const FcChar8*>((sFamily + ":style=" + sStyle).c_str()));
	FcConfigSubstitute(nullptr, pWanted, FcMatchPattern);
	FcDefaultSubstitute(pWanted);
	FcResult result;
	FcPattern* pFound = FcFontMatch(nullptr, pWanted, &result);
	// The pattern owns the text it hands out, so each answer is copied, and all are fetched before
	// pFound is destroyed. Without a match or such an entry the text is empty.
	const auto text = [pFound](const char* pWhat) {
		FcChar8* pText = nullptr;
		const bool bThere = pFound && FcPatternGetString(pFound, pWhat, 0, &pText) == FcResultMatch;
		return std::string(bThere ? reinterpret_cast<const char*>(pText) : "");
	};
	// FcFontMatch gives the nearest font it has, so the answer is compared: the family must begin
	// with the wanted name, the style must be exactly the same.
	const bool bRight = text(FC_FAMILY).starts_with(sFamily) && text(FC_STYLE) == sStyle;
	const fs::path file = text(FC_FILE);
	if (pFound)
		FcPatternDestroy(pFound);
	FcPatternDestroy(pWanted);
	if (!bRight)
		throw source.At(row, "the font \"" + sFamily + " " + sStyle + "\" isn't installed");
	return file;
}

} // namespace

void MakeEmbedded(const fs::path& folder, Drawings& drawings, Folder& install)
{
	const Source source(folder / "embedded.xml");
	MakePictures(ReadPictureLists(source.File(), drawings), drawings, install);
	for (const auto row : source.Root().children("File"))
		install.Copy(std::string("embedded/") + row.attribute("name").value(),
					 folder / row.attribute("name").value());
	for (const auto row : source.Root().children("Font"))
		install.Copy(std::string("embedded/") + row.attribute("name").value(), FindFont(source, row));
}

void CopyLoose(const std::vector<PictureList>& aLists, const Folder& tree, Folder& install)
{
	for (const PictureList& list : aLists)
		for (const Picture& picture : list.aPictures)
			if (const std::string sPath = list.sFolder + "/" + picture.sName; list.bLoose)
				install.Copy("Data/" + sPath, tree.Path() / sPath);
}

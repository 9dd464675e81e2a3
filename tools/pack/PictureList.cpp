/*
 * Reads picture lists from XML and turns each row into one or more pictures to make.
 * ReadPictureLists finds the lists of a file, ReadList reads one of them, and AddRow merges the
 * list's attributes with the row's and finds the drawing. A sheet may also take in the pictures of
 * another file, for which AddPicturesOf calls ReadPictureLists again. Nothing is drawn here;
 * errors in the lists are thrown with the place of the row or list.
 */
#include "pack/PictureList.h"

#include <set>

namespace fs = std::filesystem;

namespace {

// What a list says of itself. Everything else it says holds for each of its rows.
const std::set<std::string> kaOfList{"folder", "name", "loose", "of"};

bool IsSheet(pugi::xml_node node) { return node.name() == std::string("Sheet"); }
bool IsList(pugi::xml_node node) { return IsSheet(node) || node.name() == std::string("Pictures"); }

bool IsJpeg(const std::string& sName) { return sName.ends_with(".jpg"); }

double Number(const Source& source, pugi::xml_node row, const std::string& sName, const std::string& sValue)
{
	char* pEnd = nullptr;
	const double fValue = std::strtod(sValue.c_str(), &pEnd);
	// The whole text must be a number above 0 and up to 4096. "12px" fails at the "p", and the
	// comparison is turned round so that NaN fails too.
	if (sValue.empty() || *pEnd || !(fValue > 0) || fValue > 4096)
		throw source.At(row, sName + "=\"" + sValue + "\" is no size");
	return fValue;
}

void AddRow(const Source& source, const Drawings& drawings, pugi::xml_node list, pugi::xml_node row,
			std::vector<Picture>& aPictures)
{
	Parameters aValues;
	for (const auto attribute : list.attributes())
		if (!kaOfList.contains(attribute.name()))
			aValues[attribute.name()] = attribute.value();
	// The row comes second, so its values replace those of the list.
	for (const auto attribute : row.attributes())
		aValues[attribute.name()] = attribute.value();
	// Takes a value out of the map, or gives an empty text if it isn't there. What is left at the
	// end are the parameters of the drawing, so everything meant for the picture must be taken
	// before aValues is moved away.
	const auto take = [&](const char* pName) {
		const auto node = aValues.extract(pName);
		return node ? node.mapped() : std::string();
	};

	Picture picture;
	picture.sName = take("name");
	if (picture.sName.empty())
		throw source.At(row, "a picture needs a name");
	// A fault without a message is just the place; others put it before their own text later.
	picture.sWhere = source.At(row, "").what();
	std::string sFrom = take("from");
	if (sFrom.empty())
		sFrom = picture.sName.substr(0, picture.sName.size() - (IsJpeg(picture.sName) ? 4 : 0));
	// The name to look for was "sofa" for both "sofa" and "sofa.jpg" unless "from" says otherwise.
	const auto file = drawings.Find(sFrom, source.File());
	if (!file)
		throw source.At(row, "there is no drawing \"" + sFrom + "\"");
	picture.file = *file;
	if (const auto sScale = take("scale"); !sScale.empty())
		picture.fScale = Number(source, row, "scale", sScale);
	picture.bFlip = take("flip") == "yes";
	picture.bStands = take("stands") == "yes";
	const std::string sThumb = take("thumb"), sBeside = take("beside");
	picture.aValues = std::move(aValues);
	// Done before the variants below, so that they inherit the extension. Pictures on a sheet keep
	// their bare names.
	if (!IsSheet(list) && !IsJpeg(picture.sName))
		picture.sName += ".png";
	aPictures.push_back(picture);
	// "no" lets a single row opt out of what its list sets for all.
	if (!sBeside.empty() && sBeside != "no") {
		Picture& beside = aPictures.emplace_back(picture);
		beside.sName = "beside/" + picture.sName;
		beside.fBeside = Number(source, row, "beside", sBeside);
	}
	if (!sThumb.empty() && sThumb != "no") {
		// The thumb comes last because it changes the picture itself and moves it away. With
		// thumb="64", "sofa" gives "sofa.png" and a "thumbs/sofa.png" whose longer side is 64;
		// iFit then counts instead of the scale.
		picture.sName = "thumbs/" + picture.sName;
		picture.iFit = static_cast<int>(Number(source, row, "thumb", sThumb));
		aPictures.push_back(std::move(picture));
	}
}

// All that the lists of another file make, but for the thumbs.
void AddPicturesOf(const fs::path& file, const Drawings& drawings, std::vector<Picture>& aPictures)
{
	for (const PictureList& list : ReadPictureLists(file, drawings))
		for (Picture picture : list.aPictures)
			if (!picture.sName.starts_with("thumbs/")) {
				// A sheet has no folder in its names, so the picture takes its full name in the
				// game along. Its sWhere still points to the row in the other file.
				picture.sName = list.NameInGame(picture);
				aPictures.push_back(std::move(picture));
			}
}

PictureList ReadList(const Source& source, const Drawings& drawings, pugi::xml_node node)
{
	PictureList list;
	list.sFolder = node.attribute("folder").value();
	list.bLoose = node.attribute("loose").value() == std::string("yes");
	list.sWhere = source.At(node, "").what();
	const bool bSheet = IsSheet(node);
	if (bSheet)
		list.sSheet = node.attribute("name").value();
	if (list.sFolder.empty() || (bSheet && list.sSheet.empty()))
		throw source.At(node,
						bSheet ? "a sheet needs a folder and a name" : "a list of pictures needs a folder");
	// The path is relative to the file of this sheet. These pictures come before the sheet's own
	// rows, and they alone are enough for a sheet without rows.
	if (const auto of = node.attribute("of"); bSheet && of)
		AddPicturesOf(source.File().parent_path() / of.value(), drawings, list.aPictures);
	for (const auto row : node.children()) {
		// Comments and loose text between the rows are passed over.
		if (row.type() != pugi::node_element)
			continue;
		if (row.name() != std::string("Picture"))
			throw source.At(row, std::string("<") + row.name() + "> in a list of pictures");
		AddRow(source, drawings, node, row, list.aPictures);
	}
	if (list.aPictures.empty())
		throw source.At(node, "a list without pictures");
	return list;
}

} // namespace

std::string PictureList::NameInGame(const Picture& picture) const
{
	constexpr std::string_view ksBitmaps = "bitmaps/";
	// Folder "bitmaps/pet" and picture "dog/HEAD.png" give "pet/dog/HEAD". On a sheet only the
	// picture's own name counts, and ".jpg" stays.
	std::string sInGame = IsSheet() ? picture.sName : sFolder + "/" + picture.sName;
	if (sInGame.starts_with(ksBitmaps))
		sInGame.erase(0, ksBitmaps.size());
	if (sInGame.ends_with(".png"))
		sInGame.resize(sInGame.size() - 4);
	return sInGame;
}

std::vector<PictureList> ReadPictureLists(const fs::path& file, const Drawings& drawings)
{
	const Source source(file);
	std::vector<PictureList> aLists;
	if (IsList(source.Root()))
		aLists.push_back(ReadList(source, drawings, source.Root()));
	else
		for (const auto child : source.Root().children())
			if (IsList(child))
				aLists.push_back(ReadList(source, drawings, child));
	return aLists;
}

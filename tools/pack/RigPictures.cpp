/*
 * Finds pictures by the name the game knows them by and draws each once, on first demand.
 */
#include "pack/RigPictures.h"

RigPictures::RigPictures(const std::filesystem::path& folder)
	: m_Drawings(folder), m_aLists(FindPictureLists({folder / "pictures", folder / "sheets"}, m_Drawings))
{
	// The map points into m_aLists, which therefore must not change afterwards. Of two equal names
	// the first stays.
	for (const auto& list : m_aLists)
		for (const auto& picture : list.aPictures)
			m_aKnown.emplace(list.NameInGame(picture), &picture);
}

Image* RigPictures::Find(const std::string& sName)
{
	// Unknown names get an empty entry too, so they aren't looked up again.
	auto [found, bNew] = m_aDrawn.try_emplace(sName);
	if (bNew)
		if (const auto known = m_aKnown.find(sName); known != m_aKnown.end()) {
			const Picture& picture = *known->second;
			found->second =
				MakePicture(picture, m_Drawings.Make(picture.file, picture.aValues,
													 picture.iFit ? 1 : picture.fScale, picture.fBeside));
		}
	return found->second ? &*found->second : nullptr;
}

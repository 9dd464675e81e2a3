#pragma once

#include "platform/display/Atlas.h"
#include "platform/display/Image.h"

class Character;

// What one bone of a person wears now.
struct CharacterDynamicImage
{
	Ref<display::Image> m_Image;
	bool m_bDirty = false; // the atlas has no region for its picture yet
	void SetDirty() { m_bDirty = true; }
};

struct AtlasUploadOptions
{
	bool bFadeIn = false;
	bool bForce = false; // even if it is so already
};

// The clothes of one person, packed into one texture, so that a dressed body is drawn in one go. The texture
// exists only while the person is to be seen.
class CharacterDynamicAtlas : public Object
{
public:
	// One name for each bone: that of the picture in the bitmap cache, or "".
	using FileList = std::vector<std::string>;

	CharacterDynamicAtlas(uint32_t uiPerson, const std::string& sForename, const std::string& sSurname,
						  int iGender, const FileList& aFiles);

	~CharacterDynamicAtlas() override;

	void SetCharacter(Character* pCharacter);
	// Packs the clothes and dresses every bone, or lets the texture go.
	void Upload(bool bUpload, const AtlasUploadOptions& options = {});
	void SetBoneImage(int iBone, const std::string& sName);
	// Packs and dresses anew when a bone has changed.
	void Refresh();
	void Reload();
	void onRestore();
	void RemoveImageFromBone(int iBone);
	void GetClothesList(std::vector<std::string>& aList) const;

	bool IsUploaded() const { return m_bUploaded; }
	const FileList& GetFileList() const { return m_filelist; }
	uint32_t GetPersonID() const { return m_personID; }
	display::Image* GetBoneImage(int iBone) const { return m_boneImages[iBone].m_Image; }
	void Destroy();

private:
	void Create();
	void ReleaseAtlas();
	bool ShowRegion(int iBone);

	Ref<display::Atlas> m_Atlas;
	uint32_t m_personID;
	std::string m_forename, m_surname;
	[[maybe_unused]] int m_gender;
	bool m_bUploaded = false;
	std::vector<CharacterDynamicImage> m_boneImages;
	FileList m_filelist;
	Weak<Character> m_character;
};

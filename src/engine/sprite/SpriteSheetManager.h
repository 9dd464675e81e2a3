#pragma once

#include "engine/sprite/SpriteSheet.h"

class SSSprite;

// All sprite sheets of the game, by name. Nine of them are always uploaded; a room's or an effect's sheet
// comes and goes with it.
class SpriteSheetManager : public Single<SpriteSheetManager>
{
public:
	// Registers every sheet found one folder below "spritesheets"; their atlases come from that loader.
	void LoadFromLoader(const std::string& sLoader);
	void LoadXMlFromDirectory(const std::string& sFolder, const std::string& sLoader,
							  const std::string& sPath);
	SpriteSheet* AddSpriteSheetFromXML(const pugi::xml_node& atlas, const std::string& sPath);

	// Uploads the nine sheets that every screen needs, and calls back when all of them are there.
	void LoadBaseSpriteSheets(std::function<void()> callback);
	// Their pictures can be decoded before any sheet is known.
	static void ReadBaseSheetsAhead();
	// Calls back when the sheet is there, at once if it is already.
	void UploadSpriteSheet(const std::string& sName, std::function<void()> callback = nullptr);
	void FreeSpriteSheet(const std::string& sName);
	bool IsSpriteSheetLoaded(const std::string& sName) const;

	// A new image, and a region as a texture; none while the sheet is not uploaded.
	Ref<display::Image> GetSprite(const std::string& sSheet, const std::string& sImage);
	Ref<display::Texture> GetSpriteAsTexture(const std::string& sSheet, const std::string& sImage);
	SpriteSheet* GetSpriteSheet(const std::string& sName) const;
	// Known whether or not the sheet is uploaded.
	double GetSpriteWidth(const std::string& sSheet, const std::string& sImage) const;
	double GetSpriteHeight(const std::string& sSheet, const std::string& sImage) const;

	Ref<SSSprite> GetCoinSprite();
	Ref<SSSprite> GetJewelSprite();
	Ref<SSSprite> GetTempSprite(const std::string& sSheet, const std::string& sImage);

private:
	SpriteSheet* Find(const std::string& sName) const;
	void BaseSheetLoaded();
	void NotLoaded(const std::string& sSheet, const std::string& sImage) const;

	std::vector<Ref<SpriteSheet>> m_aSheets;
	std::function<void()> m_BaseSheetsCallback;
	int m_iToLoad = 0, m_iLoaded = 0;
};

/*
 * Keeps the list of sprite sheets and hands out their images by sheet and image name.
 * LoadFromLoader fills the list from the atlas descriptions, without pictures; these arrive later
 * through LoadBaseSpriteSheets or UploadSpriteSheet and go again through FreeSpriteSheet. Lookups
 * come in two strengths: Find answers for a registered sheet, GetSpriteSheet only for one whose
 * picture is uploaded. Registration has to come first, since an upload under an unknown name finds
 * nothing to load and still calls back.
 */
#include "engine/sprite/SpriteSheetManager.h"

#include "engine/asset/AssetManager.h"
#include "engine/sprite/SSSprite.h"
#include "platform/base/MissingAssets.h"
#include "platform/files/BatchLoader.h"
#include "platform/files/Files.h"
#include "platform/files/PicturesAhead.h"

static constexpr std::array kaBaseSheets = {"hud",			 "body",		  "ghost",
											"shop_menu",	 "pets_combined", "particles",
											"cardboard_box", "door_burst",	  "party"};

void SpriteSheetManager::LoadFromLoader(const std::string& sLoader)
{
	for (const Files::Entry& entry : Files::List(AssetManager::Instance()->GetFileLocation("spritesheets")))
		if (entry.bFolder) {
			std::string sFolder = "spritesheets/" + entry.sName;
			LoadXMlFromDirectory(sFolder, sLoader, sFolder + "/");
		}
}

void SpriteSheetManager::LoadXMlFromDirectory(const std::string& sFolder, const std::string& sLoader,
											  const std::string& sPath)
{
	BatchLoader* pLoader = BatchLoader::Find(sLoader);
	if (!pLoader)
		return;
	// The listing supplies only the names; the contents come from the loader, which is asked by
	// the bare file name without its folder. An atlas it can't give is skipped.
	for (const Files::Entry& entry : Files::List(AssetManager::Instance()->GetFileLocation(sFolder)))
		if (!entry.bFolder && entry.sName.ends_with(".xml"))
			if (Xml atlas = pLoader->getXml(entry.sName))
				AddSpriteSheetFromXML(atlas, sPath);
}

SpriteSheet* SpriteSheetManager::AddSpriteSheetFromXML(const pugi::xml_node& atlas, const std::string& sPath)
{
	// The list holds the reference, so the pointer handed back is not the caller's to delete.
	return m_aSheets.emplace_back(New<SpriteSheet>(atlas, sPath));
}

void SpriteSheetManager::ReadBaseSheetsAhead()
{
	// Made a std::string so that the pieces can be joined with +: "hud" gives
	// spritesheets/hud/hud.png.
	for (std::string sName : kaBaseSheets)
		PicturesAhead::Instance()->Read(
			AssetManager::Instance()->GetFileLocation("spritesheets/" + sName + "/" + sName + ".png"));
}

void SpriteSheetManager::LoadBaseSpriteSheets(std::function<void()> callback)
{
	std::vector<SpriteSheet*> aBase;
	for (const char* sName : kaBaseSheets) {
		// Shows afterwards whether this name found anything. Sheets that share a name are all
		// collected and counted.
		size_t iBefore = aBase.size();
		for (SpriteSheet* pSheet : m_aSheets)
			if (pSheet->GetName() == sName)
				aBase.push_back(pSheet);
		if (aBase.size() == iBefore)
			Trace(std::string("SpriteSheetManager.LoadBaseSpriteSheets() : no sheet ") + sName);
	}
	m_BaseSheetsCallback = std::move(callback);
	// Set before the first load starts, in case a sheet calls back at once. The extra one keeps
	// the count open until the closing BaseSheetLoaded() below: nine sheets make ten, and with no
	// sheet at all 1 of 1 still runs the callback.
	m_iToLoad = static_cast<int>(aBase.size()) + 1; // the last one is this call itself
	m_iLoaded = 0;
	for (SpriteSheet* pSheet : aBase)
		pSheet->LoadSpriteSheetFromBytes(Bind(this, &SpriteSheetManager::BaseSheetLoaded));
	BaseSheetLoaded();
}

void SpriteSheetManager::BaseSheetLoaded()
{
	// The member is emptied before the call, so a callback that starts another base load doesn't
	// have its new callback wiped.
	if (++m_iLoaded == m_iToLoad && m_BaseSheetsCallback)
		std::exchange(m_BaseSheetsCallback, nullptr)();
}

void SpriteSheetManager::UploadSpriteSheet(const std::string& sName, std::function<void()> callback)
{
	SpriteSheet* pSheet = Find(sName);
	if (pSheet && !pSheet->Loaded()) {
		pSheet->LoadSpriteSheetFromBytes(std::move(callback));
		return;
	}
	if (!pSheet) {
		Trace("SpriteSheetManager.UploadSpriteSheet() : no sheet " + sName);
		MissingAssets::Report("the sheet " + sName);
	}
	if (callback)
		callback(); // who waits for a sheet that does not exist goes on without it
}

void SpriteSheetManager::FreeSpriteSheet(const std::string& sName)
{
	if (SpriteSheet* pSheet = Find(sName))
		pSheet->FreeTexture();
}

SpriteSheet* SpriteSheetManager::Find(const std::string& sName) const
{
	// With two sheets of one name, the one registered first wins.
	for (SpriteSheet* pSheet : m_aSheets)
		if (pSheet->GetName() == sName)
			return pSheet;
	return nullptr;
}

bool SpriteSheetManager::IsSpriteSheetLoaded(const std::string& sName) const
{
	return GetSpriteSheet(sName) != nullptr;
}

SpriteSheet* SpriteSheetManager::GetSpriteSheet(const std::string& sName) const
{
	SpriteSheet* pSheet = Find(sName);
	// Null means either unknown or not uploaded; NotLoaded tells the two apart.
	return pSheet && pSheet->Loaded() ? pSheet : nullptr;
}

void SpriteSheetManager::NotLoaded(const std::string& sSheet, const std::string& sImage) const
{
	Trace("spritesheet not loaded - " + sSheet);
	// Effects ask once before their sheet has arrived, and again afterwards.
	if (SpriteSheet* pSheet = Find(sSheet); !pSheet || !pSheet->Has(sImage))
		MissingAssets::Report(sImage + " in the sheet " + sSheet);
}

Ref<display::Image> SpriteSheetManager::GetSprite(const std::string& sSheet, const std::string& sImage)
{
	if (SpriteSheet* pSheet = GetSpriteSheet(sSheet))
		return pSheet->GetSprite(sImage);
	NotLoaded(sSheet, sImage);
	return nullptr;
}

Ref<display::Texture> SpriteSheetManager::GetSpriteAsTexture(const std::string& sSheet,
															 const std::string& sImage)
{
	if (SpriteSheet* pSheet = GetSpriteSheet(sSheet))
		return pSheet->GetSpriteAsTexture(sImage);
	NotLoaded(sSheet, sImage);
	return nullptr;
}

double SpriteSheetManager::GetSpriteWidth(const std::string& sSheet, const std::string& sImage) const
{
	// Find rather than GetSpriteSheet, so that layouts can be measured before the picture is
	// there. An unknown sheet measures 0.
	SpriteSheet* pSheet = Find(sSheet);
	return pSheet ? pSheet->GetSpriteWidth(sImage) : 0;
}

double SpriteSheetManager::GetSpriteHeight(const std::string& sSheet, const std::string& sImage) const
{
	SpriteSheet* pSheet = Find(sSheet);
	return pSheet ? pSheet->GetSpriteHeight(sImage) : 0;
}

Ref<SSSprite> SpriteSheetManager::GetCoinSprite() { return GetTempSprite("hud", "Coin60Percent"); }

Ref<SSSprite> SpriteSheetManager::GetJewelSprite() { return GetTempSprite("hud", "jewel60Percent"); }

Ref<SSSprite> SpriteSheetManager::GetTempSprite(const std::string& sSheet, const std::string& sImage)
{
	return New<SSSprite>(sSheet, sImage);
}

#include "world/family/avatar/HudAssetBrowserTileHair.h"

#include <span>

#include "engine/asset/AssetManager.h"
#include "engine/sprite/Grid9Sprite.h"
#include "engine/sprite/RoundedBox.h"
#include "platform/base/Jobs.h"
#include "platform/files/Files.h"
#include "platform/picture/Pixels.h"
#include "screens/shop/browser/TilePicture.h"

static constexpr double kfModelScale = 0.85, kfModelHeadX = 31, kfModelHeadY = 60;

HudAssetBrowserTileHair::HudAssetBrowserTileHair(Style style, TapCallback onTap, const ClothingLabel& label)
	: HudAssetBrowserTileClothing(style.aVariants[0].iID, std::move(onTap), label), m_Style(std::move(style))
{
	AddImageSpriteSheet("shop_menu", "MODEL_HEAD", kfModelHeadX, kfModelHeadY)->setScale(kfModelScale);
	PutOnModel(m_Style.aVariants[m_Style.iShown].sPicture);
}

// Hair and beards are drawn on pages of their own, each with a place for the head.
void HudAssetBrowserTileHair::PutOnModel(const std::string& sPicture)
{
	const bool bBeard = sPicture.find("FACIALHAIR") != sPicture.npos;
	const Vec2F vHead = bBeard ? Vec2F(6, -2.5) : Vec2F(58.5, 62);
	SetImage(sPicture, kfModelHeadX - vHead.x * kfModelScale, kfModelHeadY - vHead.y * kfModelScale);
	m_image->setScale(kfModelScale);
	m_image->setTouchable(false); // the page is wider than the tile
}

void HudAssetBrowserTileHair::HandleMouseUp(display::TouchEvent& event)
{
	event.stopImmediatePropagation();
	if (m_Style.aVariants.size() == 1) {
		Open();
		HudAssetBrowserTile::HandleMouseUp(event);
	} else if (!m_pPicker)
		LoadColours();
	else if (!m_pPicker->visible())
		Open();
	else if (int iVariant = FindSwatch(event); iVariant >= 0) {
		ShowVariant(iVariant);
		SetColorPickerVisible(false);
		HudAssetBrowserTile::HandleMouseUp(event);
	}
}

void HudAssetBrowserTileHair::Open()
{
	SetColorPickerVisible(true);
	if (m_Style.onOpened)
		m_Style.onOpened(this);
}

void HudAssetBrowserTileHair::SetColorPickerVisible(bool bVisible)
{
	if (!m_pPicker)
		return;
	m_pPicker->setVisible(bVisible);
	m_image->setVisible(!bVisible);
}

// The face is the picker's first child, and the swatches follow.
int HudAssetBrowserTileHair::FindSwatch(const display::TouchEvent& event) const
{
	for (int i = 1; i < m_pPicker->numChildren(); ++i)
		if (event.getTouch(m_pPicker->getChildAt(i), display::Phase::Ended))
			return i - 1;
	return -1;
}

void HudAssetBrowserTileHair::ShowVariant(int iVariant)
{
	id = m_Style.aVariants[iVariant].iID;
	if (std::exchange(m_Style.iShown, iVariant) == iVariant)
		return;
	PutOnModel(m_Style.aVariants[iVariant].sPicture);
	LoadTile();
}

// The pictures are read for their colours alone, off the game's thread, and never enter a cache.
void HudAssetBrowserTileHair::LoadColours()
{
	if (std::exchange(m_bLoadingColours, true))
		return;
	std::vector<std::string> aFiles;
	for (const Variant& variant : m_Style.aVariants)
		aFiles.push_back(AssetManager::Instance()->GetFileLocation("bitmaps/" + variant.sPicture));
	auto pColours = std::make_shared<Colours>();
	Jobs::Run(
		[pColours, aFiles = std::move(aFiles)] {
			for (const std::string& sFile : aFiles) {
				std::string sBytes = Files::Read(sFile).value_or("");
				pColours->push_back(GetAverageColorOfBitmapData(DecodePicture(sBytes.data(), sBytes.size())));
			}
		},
		Bind(this, &HudAssetBrowserTileHair::CreateColorPicker, pColours));
}

void HudAssetBrowserTileHair::CreateColorPicker(std::shared_ptr<Colours> pColours)
{
	constexpr double kfWidth = 52, kfHeight = 32, kfMargin = 10;
	if (!IsInitialized())
		return; // its page has been turned meanwhile
	Ref<Sprite> picker = New<Sprite>();
	picker->addChild(New<Grid9Sprite>("shop_menu", m_Options.sFrame, TILE_WIDTH, TILE_HEIGHT, 31, 31));
	for (int i = 0; i < std::ssize(*pColours); ++i) {
		Ref<Sprite> swatch = New<RoundedBox>(kfWidth, kfHeight, 10, (*pColours)[i], 2, 0xFFFFFF);
		swatch->setPosition(kfMargin + i % 2 * (kfWidth + 6), 12 + i / 2 * (kfHeight + kfMargin));
		swatch->setName("swatch_" + std::to_string(m_Style.aVariants[i].iID));
		picker->addChild(swatch);
	}
	AddSprite(picker, 0, 0);
	m_pPicker = picker.get();
	Open();
}

uint32_t HudAssetBrowserTileHair::GetAverageColorOfBitmapData(const Pixels* pPixels)
{
	uint64_t uiRed = 0, uiGreen = 0, uiBlue = 0, uiCount = 0;
	if (pPixels)
		for (uint32_t uiPixel : std::span(pPixels->data(), size_t(pPixels->width()) * pPixels->height()))
			if (uiPixel >> 24 == 0xFF) {
				uiRed += uiPixel >> 16 & 0xFF, uiGreen += uiPixel >> 8 & 0xFF, uiBlue += uiPixel & 0xFF;
				++uiCount;
			}
	return uiCount ? uint32_t(uiRed / uiCount << 16 | uiGreen / uiCount << 8 | uiBlue / uiCount) : 0xFFFFFF;
}

#pragma once

#include "world/family/avatar/HudAssetBrowserTileClothing.h"

class Pixels;

// A style of hair or beard. If it comes in several colours a tap turns the tile into swatches, and only the
// tap on one of those is reported.
class HudAssetBrowserTileHair : public HudAssetBrowserTileClothing
{
public:
	struct Variant
	{
		int iID;
		std::string sPicture;
	};
	struct Style
	{
		std::vector<Variant> aVariants;
		int iShown = 0;
		// Hears that the player is busy with this tile, so that any other can close.
		std::function<void(HudAssetBrowserTileHair*)> onOpened = {};
	};

	HudAssetBrowserTileHair(Style style, TapCallback onTap, const ClothingLabel& label);

	// Closes the swatches.
	void Deselect() { SetColorPickerVisible(false); }

	// Of what is not transparent; white for nothing.
	static uint32_t GetAverageColorOfBitmapData(const Pixels* pPixels);

protected:
	void HandleMouseUp(display::TouchEvent& event) override;

private:
	using Colours = std::vector<uint32_t>;

	void PutOnModel(const std::string& sPicture);
	void LoadColours();
	void CreateColorPicker(std::shared_ptr<Colours> pColours);
	void Open();
	void SetColorPickerVisible(bool bVisible);
	int FindSwatch(const display::TouchEvent& event) const;
	void ShowVariant(int iVariant);

	Style m_Style;
	Weak<Sprite> m_pPicker; // a blank face over the tile's own, with a swatch for each variant
	bool m_bLoadingColours = false;
};

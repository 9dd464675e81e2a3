#pragma once

#include "engine/sprite/SpriteContainer.h"
#include "engine/widgets/TextObject.h"

class NewTag;
class TileLock;
class TilePicture;
class TouchButton;
struct ShopPrice;

struct TileOptions
{
	bool bSpecial = false; // in the special frame
	std::string sParam{};  // passed on with a tap, after the id
	std::string sFrame{};  // in place of the usual frame
	bool bGrid9 = true;	   // else the frame is a plain picture
	std::string sSheet = "shop_menu";
};

struct TileTextOptions
{
	std::string sAlign = "center";
	int iHeight = 25; // one line of the text's size always fits
	int iWidth = 130;
	uint32_t uiColour = 0xFFFFFF, uiOutlineColour = 0x3A4F86;
	std::string sName{}; // for GetDisplayObjectByName
};

struct TilePictureOptions
{
	// With a box the picture stands in its middle, made smaller where it must be.
	double fWidth = 0, fHeight = 0;
	bool bFillBox = false;	   // and larger where it can be
	bool bServerImage = false; // fetched when the device lacks it
	std::function<void()> onLoaded{};
};

struct TileLockOptions
{
	bool bUpgrade = false; // it names the owner's upgrade level, not the player's level
	std::string sText{};   // in place of either; no update by level lifts such a lock
};

// One cell of a browser: a framed panel that its owner fills with texts, pictures and buttons, and that
// reports a tap with its id. It locks itself by level, and then offers an early unlock if it has an unlock
// id. Construct it, Init it, fill it, hand it to a tab. Destroy gives all its pictures back; Init may follow
// again.
class HudAssetBrowserTile : public SpriteContainer
{
public:
	// An operation given with Bind need not take the parameter.
	using TapCallback = std::function<void(int iID, const std::string& sParam)>;
	static constexpr int kiNoUnlockID = -1;
	static constexpr int kiPickedCoins = 1, kiPickedJewels = 2;

	HudAssetBrowserTile(double fWidth, double fHeight, int iID, TapCallback onTap = {},
						TileOptions options = {});

	virtual void Init();
	void Destroy() override;
	// Takes off what was added, and leaves frame and lock.
	void Clear();
	void SetCallback(TapCallback onTap) { mouseClickCallback = std::move(onTap); }
	Vec2F GetSize() const { return Vec2F(tileWidth, tileHeight); }
	bool IsSpecial() const { return m_Options.bSpecial; }
	bool IsInitialized() const { return initialized; }

	int id;

	// ---- What it shows. Those that answer something answer null before Init.

	// It shrinks until it fits its box, and a word that is still too wide loses its end.
	TextObject* AddText(const std::string& sText, int iSize, double x, double y,
						const TileTextOptions& options = {});
	Sprite* AddImageSpriteSheet(const std::string& sSheet, const std::string& sImage, double x, double y,
								const TilePictureOptions& options = {});
	// A picture file, asked for at once.
	virtual Sprite* AddImage(const std::string& sPath, double x, double y,
							 const TilePictureOptions& options = {});
	// The same in a box of 115 by 100.
	Sprite* AddThumb(const std::string& sPath, double x = 7.5, double y = 35);
	// The coin or the jewel and the amount, centred across the tile.
	Sprite* AddPriceLine(const ShopPrice& price, double y);
	void AddSprite(display::Node* pSprite, double x, double y, int iLayer = -1);
	// It is greyed with the tile; a text button is not.
	void AddButton(TouchButton* pButton, double x, double y);
	void AddTextButton(TouchButton* pButton, double x, double y);
	void AddNewTag(double x, double y);
	void removeNewTag();
	display::Node* GetDisplayObjectByName(const std::string& sName) const;
	TouchButton* GetButton() const;

	// These keep a place for the one main picture, which is loaded only by LoadTile. The later call wins.
	void SetImage(const std::string& sPath, double x, double y, const TilePictureOptions& options = {});
	void AddImageCenter(const std::string& sPath);
	void LoadTile();
	// Of the main picture.
	virtual void fadeIn(double fSeconds, double fDelay);

	virtual void SetCostVisible(bool bVisible) {}
	virtual void SetOwned(bool bOwned) {}

	// ---- Locks. Levels are counted from 0; both read 0 once the tile was unlocked early.

	void SetUnlockLevel(int iLevel, int iUnlockID = kiNoUnlockID);
	int GetUnlockLevel() const { return UnlockedEarly() ? 0 : unlockLevel; }
	virtual void SetUpgradeLevel(int iLevel) { upgradeLevel = iLevel; }
	int GetUpgradeLevel() const { return UnlockedEarly() ? 0 : upgradeLevel; }
	void SetLocked(bool bLocked, const TileLockOptions& options = {});
	// The lock that these levels call for; the one by upgrade comes first.
	void UpdateLock(int iPlayerLevel, int iOwnerUpgradeLevel);
	bool isLocked() const { return locked; }
	// The ghost asks, and a yes pays for it.
	void UnlockEarly();

	// A disabled tile ignores taps and greys its buttons.
	void SetEnabled(bool bEnabled);
	void DisableUndimmed();
	// For what is sold out or gone: disabled under a blank panel.
	virtual void Deactivate();

	// ---- Coins or jewels? While the picker shows, a tap picks the left or the right half.

	void AddPickerSprite(display::Node* pPicker, double x, double y);
	void EnableCurrencyPicker();
	void HideCurrencyPicker();
	bool IsPickerMode() const { return m_pickerSprite && m_pickerSprite->visible(); }
	int GetCurrencySelection() const { return m_currencySelectionResult; }

	// A tile begins selected; one that is not is pale.
	void ToggleSelected();
	bool IsSelected() const { return m_bSelected; }

protected:
	~HudAssetBrowserTile() override;

	// A touch that began on the tile has ended.
	virtual void HandleMouseUp(display::TouchEvent& event);
	// The main picture has arrived and stands in its place.
	virtual void ImageAvailableCallback() {}
	// Tells the owner of a tap.
	void ReportTap();

	double tileWidth, tileHeight;
	TapCallback mouseClickCallback;
	TileOptions m_Options;
	bool initialized = false, enabled = true;
	Ref<TilePicture> m_image;
	int m_currencySelectionResult = 0;

private:
	bool UnlockedEarly() const;
	void GreyButtons();
	TileLock& UseLock();
	void RemoveLock();

	std::vector<Ref<display::Node>> displayObjects;
	std::vector<Weak<display::Node>> m_aHiddenByPicker;
	std::vector<Ref<TouchButton>> buttons;
	Ref<display::Node> m_pickerSprite;
	Ref<NewTag> newTag;
	Ref<TileLock> lockedOverlay;
	int unlockLevel = 0, unlockID = kiNoUnlockID, upgradeLevel = 0;
	bool locked = false, m_bOwnersLock = false, m_bSelected = true;
};

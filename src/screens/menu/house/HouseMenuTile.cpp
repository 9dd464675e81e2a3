/*
 * Builds one room's tile in layers: frame, picture, a red sheet that starts out clear, and then
 * either the lock or the lines of text. Each Update() reads the crop counts or the appliance's
 * remaining time into those lines, and a tile whose stock has run out goes from normal to alarm,
 * which no code here undoes. A tap hands the room to the owner's callback unless the tile is
 * locked or disabled, or the room is gone.
 */
#include "screens/menu/house/HouseMenuTile.h"

#include "data/config/GameConfig.h"
#include "engine/sprite/ColouredPoly.h"
#include "engine/sprite/Grid9Sprite.h"
#include "engine/sprite/SSSprite.h"
#include "engine/widgets/TextObject.h"
#include "platform/base/Clock.h"
#include "screens/shop/browser/TilePicture.h"
#include "world/functionalObject/FunctionalObject.h"
#include "world/house/room/Room.h"

#include <cmath>
#include <numbers>

static constexpr double kfTileInset = 6, kfWidestThumb = 400, kfTileDegree = std::numbers::pi / 180;

static Ref<Sprite> RoomTileFrame()
{
	return New<Grid9Sprite>("hud", "brownFrame_grid9", HouseMenuTile::BACKGROUND_WIDTH,
							HouseMenuTile::BACKGROUND_HEIGHT);
}

// Compares first, so that repeated updates set the text only when the words differ.
static void ShowOnRoomTile(TextObject* pText, const std::string& sText)
{
	if (pText->text() != sText)
		pText->SetText(sText);
}

HouseMenuTile::HouseMenuTile(const Description& room, std::function<void(Room*)> onTap)
	: m_pRoom(room.pRoom),
	  m_pAppliance(room.pAppliance),
	  m_CountCrops(room.countCrops),
	  m_OnTap(std::move(onTap))
{
	// The frame has to be the first child, since GetFrame() returns child 0.
	addChild(RoomTileFrame());
	AddThumb(room);

	// Added after the picture and before the lines, so the alarm tints the one and leaves the
	// other readable.
	Ref<Sprite> red = New<ColouredPoly>(0, 0, BACKGROUND_WIDTH, BACKGROUND_HEIGHT, 0xFF0000, 1,
										ColouredPolyOptions{.bRounded = true, .fCornerRadius = 12});
	red->setAlpha(0);
	addChild(red);
	m_pColourOverlay = red.get();

	if (!room.pRoom->IsBuilt())
		Lock();
	else if (m_CountCrops) {
		m_pStockText = AddLine("Growing : ", "0", 16);
		m_pStockText2 = AddLine("Ready : ", "0", 52);
	} else
		m_pStockText = AddLine("Stock : ", "EMPTY", 34);

	AddTouchEvent(Bind(this, &HouseMenuTile::ClickedCallback));
	// Replaces the placeholder values at once. A room with neither crops nor an appliance keeps
	// its "EMPTY" and raises no alarm.
	Update();
}

HouseMenuTile::~HouseMenuTile() = default;

void HouseMenuTile::AddThumb(const Description& room)
{
	// The default wallpaper goes by number 0 in the file names. Numbers have at least two digits
	// there: 7 gives "_07.jpg", 12 gives "_12.jpg".
	const int iMakeover =
		room.pRoom->GetWallpaper() == Room::kiDefaultWallpaper ? 0 : room.pRoom->GetWallpaper();
	const std::string sFile =
		room.sPicture + (iMakeover < 10 ? "_0" : "_") + std::to_string(iMakeover) + ".jpg";
	auto thumb = New<TilePicture>(
		(GameConfig::NO_ROOM_THUMBS ? "room/backgrounds/" : "room/backgrounds/thumbs/") + sFile,
		TilePictureOptions{.fWidth = kfWidestThumb, .fHeight = THUMB_HEIGHT, .bFillBox = true});
	// (140 - 400) / 2 = -130, so the window cuts the middle 140 out of the 400.
	thumb->setX((THUMB_WIDTH - kfWidestThumb) / 2);
	auto window = New<Sprite>(); // of a wide room it shows the middle
	window->setPosition(kfTileInset, kfTileInset);
	window->setClipRect(display::Rectangle{0, 0, THUMB_WIDTH, THUMB_HEIGHT});
	window->addChild(thumb);
	addChild(window);
	thumb->Load();

	constexpr double kfStrip = 26;
	auto label = New<Sprite>();
	label->setPosition(kfTileInset, kfTileInset + THUMB_HEIGHT - kfStrip);
	label->addChild(New<ColouredPoly>(0, 0, THUMB_WIDTH, kfStrip, 0x4A2028, 0.85));
	label->addChild(New<TextObject>(
		room.sLabel, 0, 0, TextOptions{.iWidth = int(THUMB_WIDTH), .iHeight = 30, .uiColour = 0xFFFFFF}));
	addChild(label);
	m_pLabel = label.get();

	auto icon = New<SSSprite>("hud", room.sIcon);
	icon->setScale(0.7);
	icon->setRotation(-10 * kfTileDegree);
	icon->setPosition(-16, -6);
	addChild(icon);
}

// Only the value is returned, as the caption stays as it is. The caption is aligned right and ends
// where the value begins: at 152 + 112 = 264 for crops, at 152 + 80 = 232 for stock.
TextObject* HouseMenuTile::AddLine(const std::string& sCaption, const std::string& sValue, double y)
{
	constexpr int kiLeft = 152;
	const TextOptions look{.iSize = 20, .iWidth = 130, .iHeight = 32, .sAlign = "left"};
	TextOptions captionLook = look; // the colons stand one above the other
	captionLook.iWidth = m_CountCrops ? 112 : 80, captionLook.sAlign = "right";
	auto caption = New<TextObject>(sCaption, kiLeft, y, captionLook);
	auto value = New<TextObject>(sValue, kiLeft + captionLook.iWidth, y, look);
	addChild(caption);
	addChild(value);
	return value;
}

void HouseMenuTile::Lock()
{
	m_eState = STATE_LOCKED;
	m_pLabel->setVisible(false);
	addChild(RoomTileFrame())->setAlpha(0.6); // the picture promises what is to come
	Ref<Sprite> stamp = New<Sprite>();
	stamp->addChild(
		New<TextObject>("LOCKED", -80, -22, TextOptions{.iSize = 30, .iWidth = 160, .iHeight = 44}));
	// Halfway between the picture's right edge at 146 and the tile's at 360, so at 253. The text
	// is centred on the stamp's origin, which makes it turn about its own middle.
	stamp->setPosition((kfTileInset + THUMB_WIDTH + BACKGROUND_WIDTH) / 2, BACKGROUND_HEIGHT / 2);
	stamp->setRotation(-30 * kfTileDegree);
	addChild(stamp);
}

void HouseMenuTile::Update()
{
	if (m_eState == STATE_NORMAL)
		ShowStock();
	// Not an else: a tile that ShowStock() has just put into alarm starts to pulse in the same
	// call. The alpha swings between 0 and 0.5.
	if (m_eState == STATE_ALARM)
		m_pColourOverlay->setAlpha(0.25 + 0.25 * std::sin(Clock::Running() / 100));
}

void HouseMenuTile::ShowStock()
{
	if (m_CountCrops) {
		const Crops crops = m_CountCrops();
		ShowOnRoomTile(m_pStockText, std::to_string(crops.iGrowing));
		ShowOnRoomTile(m_pStockText2, std::to_string(crops.iReady));
	} else if (!m_pAppliance)
		return;
	else if (m_pAppliance->IsForeverMode())
		ShowOnRoomTile(m_pStockText, "ALWAYS");
	else if (m_pAppliance->GetConsumableTimeRemaining() != 0)
		ShowOnRoomTile(m_pStockText, m_pAppliance->GetConsumableTimeRemainingText(true));
	else {
		// From here on Update() no longer calls ShowStock(), so the text stays "EMPTY" even if the
		// appliance is filled while the tile exists.
		m_eState = STATE_ALARM;
		ShowOnRoomTile(m_pStockText, "EMPTY");
	}
}

void HouseMenuTile::ClickedCallback(display::TouchEvent& event)
{
	// The touch is stopped even when the tile is locked or disabled, so later listeners don't get
	// it either.
	event.stopImmediatePropagation();
	if (m_bEnabled && m_eState != STATE_LOCKED && m_pRoom)
		m_OnTap(m_pRoom);
}

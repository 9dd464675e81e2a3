/*
 * Shows the state of one room, and slides in or out as a room is set or cleared. SetRoom stores
 * the room, forgets the mode and starts the tween; after that Update has to be called repeatedly,
 * as it compares the room with what was last drawn and changes what differs. ModeOf picks one of
 * three modes, and SetMode shows the box, button and banner that belong to it. The background
 * depends on both level and mode, so either change leads to UpdateBackground.
 */
#include "screens/hud/RoomPanel.h"

#include "data/config/DebugSettings.h"
#include "data/player/PlayerStats.h"
#include "engine/sprite/Grid9Sprite.h"
#include "engine/sprite/SSSprite.h"
#include "platform/motion/Tween.h"
#include "screens/dialogs/DialogBase.h"
#include "screens/hud/widgets/ProgressBar.h"
#include "world/house/room/Room.h"

namespace {
// Indexed by the room's m_iUpgradeLevel, so the order matters; kiTopLevel follows the length.
constexpr struct
{
	const char *sName, *sBox, *sStar;
} kaLevels[] = {{"BASIC", "RoomUpgrade/HUD_STATS_BOX_BASIC", "RoomUpgrade/STAR_BASIC"},
				{"COMFORT", "RoomUpgrade/HUD_STATS_BOX_COMFORT", "RoomUpgrade/STAR_COMFORT"},
				{"LUXURY", "RoomUpgrade/HUD_STATS_BOX_LUX", "RoomUpgrade/STAR_LUX"}};
constexpr int kiTopLevel = std::size(kaLevels) - 1;
constexpr int kiPlayerLevelForUpgrades = 6;
constexpr double kfHiddenY = -84, kfShownY = 30, kfValueY = 24, kfBoxY = 47, kfStarOverlap = 4;
constexpr double kfButtonY = 73, kfButtonScale = 0.62, kfButtonRow = 44;
constexpr int kiTextSize = 15, kiValueWidth = 60;

// A level outside the table, such as -1 or 3, is drawn as level 0 instead of reading past its
// ends.
int ShownLevel(int iLevel) { return iLevel >= 0 && iLevel <= kiTopLevel ? iLevel : 0; }

Ref<Sprite> AddBox(Sprite* pPanel)
{
	Ref<Sprite> box = New<Sprite>();
	box->setY(kfBoxY);
	pPanel->addChild(box);
	return box;
}

// Centred between the two.
Ref<TextObject> AddLine(Sprite* pBox, const char* sText, int iSize, double fLeft, double fRight)
{
	Ref<TextObject> line = DialogBase::CreateCardText(sText, iSize, {fLeft, 0, fRight - fLeft, 24});
	line->GetTextField()->setVAlign(display::VAlign::Centre);
	pBox->addChild(line);
	return line;
}
} // namespace

RoomPanel::RoomPanel(std::function<void()> onUpgrade, std::function<void()> onSkip, TextObject* pBanner)
	: m_pBanner(pBanner)
{
	setY(kfHiddenY);
	AddTouchEvent(); // what stands behind it isn't tapped through it
	addChild(m_pBackground = New<Grid9Sprite>("hud", kaLevels[0].sBox, ROOM_PANEL_WIDTH, ROOM_PANEL_HEIGHT));
	addChild(roomText =
				 DialogBase::CreateCardText("Room Value:", kiTextSize, {0, kfValueY, 110, 24}, "left"));
	addChild(roomValueText = DialogBase::CreateCardText("", kiTextSize, {0, kfValueY, kiValueWidth, 24}));

	roomLevelSprite = AddBox(this);
	for (const auto& level : kaLevels) {
		Ref<Sprite> star = New<SSSprite>("hud", level.sStar);
		// m_aStars holds those placed so far, so stars 20 wide would stand at 7, 23 and 39.
		star->setX(7 + double(m_aStars.size()) * (star->width() - kfStarOverlap));
		roomLevelSprite->addChild(star);
		m_aStars.push_back(star);
	}
	roomLevelText = AddLine(roomLevelSprite, "", 13, 64, ROOM_PANEL_WIDTH - 2);

	roomUpgradingSprite = AddBox(this);
	AddLine(roomUpgradingSprite, "UPGRADING", 12, 2, 86);
	roomUpgradeTimeText = AddLine(roomUpgradingSprite, "00:00:00", 14, 78, ROOM_PANEL_WIDTH - 1);

	roomUpgradeButton = AddButton(UITextButton::kiButtonTypeUpgrade, std::move(onUpgrade));
	roomSkipButton = AddButton(UITextButton::kiButtonTypeSkip, std::move(onSkip));
}

RoomPanel::~RoomPanel() = default;

Ref<UITextButton> RoomPanel::AddButton(const char* sLabel, std::function<void()> onClick)
{
	Ref<UITextButton> button =
		New<UITextButton>(OnClick(onClick), UITextButton::kiButtonColourYellow, sLabel);
	button->setScale(kfButtonScale);
	button->setPosition(std::round((ROOM_PANEL_WIDTH - button->width()) / 2), kfButtonY);
	addChild(button);
	return button;
}

// Both are set, hidden or not, so the grey holds when the mode swaps them.
void RoomPanel::GreyButtons(bool bGreyed)
{
	roomUpgradeButton->SetIsGreyed(bGreyed);
	roomSkipButton->SetIsGreyed(bGreyed);
}

Room* RoomPanel::GetRoom() const { return activeRoom; }

void RoomPanel::SetRoom(Room* pRoom)
{
	// With no room before or after, the panel is already up or on its way there.
	if (!pRoom && !activeRoom)
		return;
	activeRoom = pRoom;
	m_eMode.reset(); // the change of rooms has taken the banner down
	// Does nothing when there is no room, so the panel keeps its last contents while it rises.
	Update();
	Tween::Kill(this);
	if (pRoom)
		Tween::To(this, 0.7)->y(kfShownY)->delay(0.3)->ease(Ease::BounceOut);
	else
		Tween::To(this, 0.3)->y(kfHiddenY);
}

void RoomPanel::Update()
{
	if (!activeRoom)
		return;
	if (int iLevel = activeRoom->m_iUpgradeLevel; std::exchange(m_iLevel, iLevel) != iLevel)
		UpdateRoomLevelSprite();
	if (int iValue = activeRoom->GetRentalValue(true); std::exchange(m_iValue, iValue) != iValue)
		ShowValue(iValue);
	// The new mode is stored before SetMode runs, since UpdateBackground reads m_eMode. An empty
	// m_eMode differs from every mode, so a newly set room gets a full SetMode.
	if (Mode eMode = ModeOf(*activeRoom); std::exchange(m_eMode, eMode) != eMode)
		SetMode(eMode);
	// Whole seconds are compared: 59.9 and 59.1 both count as 59 and leave the text alone.
	if (ProgressBar* pCountdown = activeRoom->m_pProgressBar)
		if (int iSeconds = int(pCountdown->GetTimeLeft()); std::exchange(m_iSeconds, iSeconds) != iSeconds)
			roomUpgradeTimeText->SetText(pCountdown->GetTimeText(true));
}

RoomPanel::Mode RoomPanel::ModeOf(const Room& room)
{
	if (room.m_bUpgrading)
		return Mode::Upgrading;
	// A player at level 5 gets no upgrade without the debug flag; at 6 a room of level 0 or 1 can
	// be upgraded, one of level 2 can't.
	bool bMay = PlayerStats::Instance()->GetLevel() >= kiPlayerLevelForUpgrades ||
				DebugSettings::Instance()->m_bTestUpgradeRoom;
	return bMay && room.m_iUpgradeLevel < kiTopLevel ? Mode::Upgradable : Mode::Neither;
}

void RoomPanel::SetMode(Mode eMode)
{
	bool bUpgrading = eMode == Mode::Upgrading;
	roomUpgradeButton->setVisible(eMode == Mode::Upgradable);
	roomSkipButton->setVisible(bUpgrading);
	roomUpgradingSprite->setVisible(bUpgrading);
	roomLevelSprite->setVisible(!bUpgrading);
	UpdateBackground();
	m_pBanner->setVisible(bUpgrading);
	for (TextObject* pText : {m_pBanner, roomValueText})
		bUpgrading ? pText->Pulse() : pText->StopPulse();
}

void RoomPanel::UpdateRoomLevelSprite()
{
	int iLevel = ShownLevel(m_iLevel);
	for (int i = 0; i <= kiTopLevel; ++i)
		m_aStars[i]->setAlpha(i <= iLevel ? 1 : 0.25);
	roomLevelText->SetText(kaLevels[iLevel].sName);
	UpdateBackground();
}

// A button has a row to itself, so that a finger can hit it.
void RoomPanel::UpdateBackground()
{
	// The box is 79 high without a button and 123 with one. An empty m_eMode counts as having one
	// until SetMode runs.
	m_pBackground->SetImage("hud", kaLevels[ShownLevel(m_iLevel)].sBox, ROOM_PANEL_WIDTH,
							ROOM_PANEL_HEIGHT + (m_eMode == Mode::Neither ? 0 : kfButtonRow));
}

// The words and the number are centred together.
void RoomPanel::ShowValue(int iValue)
{
	constexpr double kfGap = 5;
	roomValueText->SetText(std::to_string(iValue));
	double fWords = roomText->GetTextField()->textWidth(),
		   fNumber = roomValueText->GetTextField()->textWidth();
	// With words 80 wide and a number 30 wide, fLeft is 17: the words go to 15, and the number's
	// box, 60 wide, to 88, which puts its middle at 118.
	double fLeft = (ROOM_PANEL_WIDTH - fWords - kfGap - fNumber) / 2;
	roomText->SetSpriteX(int(fLeft) - 2);
	roomValueText->SetSpriteX(int(fLeft + fWords + kfGap + (fNumber - kiValueWidth) / 2) + 1);
}

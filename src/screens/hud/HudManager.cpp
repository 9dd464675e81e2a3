/*
 * Puts the HUD together from its base classes and drives them. Initialise builds their parts,
 * Enter adds the labels and the friends bar, Tick passes the frame on to the parts that need it,
 * and Exit takes everything down. The parts hold a reference to this one object and add their
 * sprites to it, so the order of calls in Initialise decides both what lies over what and which
 * part finds another's objects ready. The static helpers at the end make the text fields in the
 * common font.
 */
#include "screens/hud/HudManager.h"

#include "engine/asset/AssetManager.h"
#include "engine/flashLegacy/FlashOverlay.h"
#include "engine/graphics/TextField.h"
#include "engine/widgets/TextLook.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "goals/challenge/SeasonalChallengeManager.h"
#include "screens/WhatIsOpen.h"
#include "world/house/House.h"

// Each part gets *this while the HUD is still being constructed, so its constructor may keep the
// reference but must not use the parts that come after it.
HudManager::HudManager()
	: HudDialogQueue(*this),
	  HudWindows(*this),
	  HudStatBar(*this),
	  HudControls(*this),
	  HudLabels(*this),
	  HudRoomPanel(*this),
	  HudBuildBar(*this),
	  HudModeButtons(*this)
{}

HudManager::~HudManager() = default;

// From the bottom layer to the top.
void HudManager::Initialise(Action, Action, Action, Action, Action familyButton, Action houseButton)
{
	CreateBackgrounds();
	// Has to come before CreateOfferButton, which reads the jewel counter's x, before
	// SetupRoomPanel, which hangs the panel in the bank counter, and before SetupStats, which
	// passes over counters that do not exist yet.
	CreateStatBar();
	m_friendsBar->Create();
	CreateFourFunctionButton(std::move(familyButton), std::move(houseButton));
	CreateBuildBar();
	CreateOfferButton();
	CreateLabels();
	SetupRoomPanel();
	SetupStats();
	AddWarningIcon();
	m_bInitialised = true;
}

void HudManager::Enter()
{
	AddLabels();
	addChild(m_friendsBar);
	if (QMR::m_bVisitingMode) { // only what a visitor has a use for stays
		EnableFriends();
		EnableSecondHomeMode(true, /*bNeighbourHome=*/true);
		SetStatIndicatorButtonsVisible(false);
		RemoveFriendsBarButtons();
		m_friendsBar->EndEditing();
	}
}

void HudManager::Exit()
{
	m_bInitialised = false;
	TakeOffActiveDialog();
	dispose();
}

void HudManager::Tick(double)
{
	// The ticks below use the counters and the room panel without checking for null, so none may
	// run before Initialise or after Exit.
	if (!m_bInitialised)
		return;
	TickControls();
	CheckDialogQueue();
	TickStatBar();
	TickRoomPanel();
	TickWindows();
	TickLabels();
}

bool HudManager::onTouch(display::TouchEvent& event)
{
	const display::Touch* pTouch = event.getTouch(this, display::Phase::Began);
	if (!pTouch)
		return false;
	display::Point point = pTouch->location(this);
	// The challenge's icon is tried only when the offer button was missed. A touch that hits
	// neither is not stopped, and goes on to whatever else listens.
	if (!TouchOfferButton(point) && !SeasonalChallengeManager::Instance()->TouchIcon(point.x, point.y))
		return false;
	event.stopImmediatePropagation();
	return true;
}

bool HudManager::IsShowingDialogue(bool bIgnoreMenusAndBrowsers) const
{
	return IsOpen(bIgnoreMenusAndBrowsers ? Over::Dialogs : Over::Windows);
}

bool HudManager::OptionsShowing(bool bIgnoreEditor) const
{
	return IsOpen(Over::Scrapbook | Over::Camera) || (!bIgnoreEditor && IsOpen(Over::RoomEditor));
}

void HudManager::removeAllDialog()
{
	// The windows' inputs and pictures up there would outlast the restart.
	FlashOverlay::Instance()->Clear();
	RemoveAllWindows();
	TakeOffActiveDialog();
}

Room* HudManager::CurrentRoom()
{
	House* pHouse = LoadedHouse();
	return pHouse ? pHouse->GetCurrentRoom() : nullptr;
}

TextFormat HudManager::Format(double fSize, uint32_t uiColour, const std::string& sAlign)
{
	TextFormat format;
	format.font = AssetManager::Instance()->RequestFont("ERASBD.TTF").value_or("");
	format.size = fSize;
	format.colour = uiColour;
	format.align = sAlign;
	return format;
}

Ref<TextField> HudManager::CreateTextField(const std::string& sText, double fWidth, double fHeight,
										   const TextFormat& format)
{
	Ref<TextField> field = New<TextField>(fWidth, fHeight);
	field->setDefaultTextFormat(format);
	field->setText(sText);
	field->setTouchable(false);
	return field;
}

Ref<TextField> HudManager::CreateLabel(const std::string& sText, double fSize, const display::Rectangle& box)
{
	Ref<TextField> field = CreateTextField(sText, box.width, box.height, Format(fSize, TextLook::kuiColour));
	field->setFilters(TextLook::Outline(TextLook::kuiOutline));
	field->setPosition(box.x, box.y);
	return field;
}

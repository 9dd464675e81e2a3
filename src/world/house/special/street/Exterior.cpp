/*
 * Shows the front of the house and ties the front garden to the room's life: its props go up when
 * the sheet is loaded, are updated with the room and come down after the fade. While the welcome
 * overlay is on, another background is shown, no props are put up and taps are swallowed.
 */
#include "world/house/special/street/Exterior.h"

#include "engine/audio/SoundManager.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "goals/tutorial/Tutorial.h"
#include "screens/hud/HudManager.h"

static constexpr const char* ksExteriorSheet = "exterior";

Exterior::Exterior(uint32_t uiID, const std::string& sHouseName) : HouseFront(uiID, "", kiRoomTypeExterior)
{
	// The base class gets an empty name, and the real one is set here so that the fallback for an
	// empty name applies.
	HouseNameChanged(sHouseName);
	SetSpriteSheet(ksExteriorSheet);
	m_bCanPlaceFurniture = true;
}

std::string Exterior::GetFunctionalRoomBGName()
{
	return m_ShowWelcomeOverlay ? Background("welcome") : HouseFront::GetFunctionalRoomBGName();
}

void Exterior::HouseNameChanged(const std::string& sName)
{
	m_RoomName = sName.empty() ? "Quillmere" : sName;
}

void Exterior::LoadStall()
{
	// The callback leads to PutUp again, which can now add the stall.
	SpriteSheetManager::Instance()->UploadSpriteSheet(ksExteriorSheet,
													  Bind(this, &Exterior::spriteSheetLoaded));
	m_FrontGarden.ArmIntroduction();
}

void Exterior::StopAudio() { SoundManager::StopExternalAmbience(); }

void Exterior::spriteSheetLoaded()
{
	if (!m_ShowWelcomeOverlay)
		m_FrontGarden.PutUp();
	HouseFront::spriteSheetLoaded();
}

// The tutorial sees to the buttons itself.
static void GreyFamilyButton(bool bGreyed)
{
	if (ControlButton* pButton = HudManager::Instance()->m_CharacterButton;
		pButton && !Tutorial::Instance()->Running())
		pButton->SetIsGreyed(bGreyed);
}

void Exterior::Enter()
{
	HouseFront::Enter();
	GreyFamilyButton(true);
	SoundManager::PlayExternalAmbience(false);
	m_FrontGarden.ArmIntroduction();
}

void Exterior::Exit()
{
	StopAudio();
	HouseFront::Exit();
	GreyFamilyButton(false);
}

void Exterior::ExitAfterFade()
{
	HouseFront::ExitAfterFade();
	// Taken down only after the fade, so that nothing vanishes while still in view.
	m_FrontGarden.TakeDown();
}

void Exterior::Update(double fSeconds)
{
	HouseFront::Update(fSeconds);
	m_FrontGarden.Update(fSeconds);
}

bool Exterior::MouseUpHandler(const classic::Event& event)
{
	// True reports the tap as handled, so the base class does not see it.
	return m_ShowWelcomeOverlay || HouseFront::MouseUpHandler(event);
}

#include "world/house/special/street/Exterior.h"

#include "engine/audio/SoundManager.h"
#include "engine/sprite/SpriteSheetManager.h"

static constexpr const char* ksExteriorSheet = "exterior";

Exterior::Exterior(uint32_t uiID, const std::string& sHouseName) : HouseFront(uiID, "", kiRoomTypeExterior)
{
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

void Exterior::Enter()
{
	HouseFront::Enter();
	SoundManager::PlayExternalAmbience(false);
	m_FrontGarden.ArmIntroduction();
}

void Exterior::Exit()
{
	StopAudio();
	HouseFront::Exit();
}

void Exterior::ExitAfterFade()
{
	HouseFront::ExitAfterFade();
	m_FrontGarden.TakeDown();
}

void Exterior::Update(double fSeconds)
{
	HouseFront::Update(fSeconds);
	m_FrontGarden.Update(fSeconds);
}

bool Exterior::MouseUpHandler(const classic::Event& event)
{
	return m_ShowWelcomeOverlay || HouseFront::MouseUpHandler(event);
}

#include "screens/ghost/GhostStates.h"

#include "game/play/GameMain.h"
#include "screens/ghost/GhostSpeech.h"
#include "screens/hud/HudManager.h"
#include "world/house/House.h"
#include "world/house/room/Room.h"

static constexpr size_t kiNamingPage = 1;

void GhostStates::Init(int iState, const std::map<std::string, std::string>& data)
{
	if (GameMain::Instance()->GetCurrentGameState() != GameMain::kiGameStateRunning)
		return Trace("Invalid game state in Ghost Init");
	if (iState == kiStateNone || m_iState != kiStateNone)
		return Trace("Invalid state in Ghost Init");
	if (iState != kiStateGoInside)
		return;
	auto name = data.find("personName");
	std::string sName = name == data.end() ? "" : ", " + name->second;
	if (m_Ghost.Say(
			{.aPages = {
				 {"A pleasure to meet you" + sName + "! It is a long time since I had anybody to look after.",
				  Ghost::kiEmotionBeaming},
				 {"A house as fine as this deserves a name. I have taken the liberty of proposing one; do "
				  "change it as you please.",
				  Ghost::kiEmotionThinking},
				 {"Splendid! Now do come inside, and make yourself at home.", Ghost::kiEmotionSmile},
			 }}))
		m_iState = iState;
}

void GhostStates::ApplyPageRule(size_t iPage)
{
	if (m_iState == kiStateGoInside && iPage == kiNamingPage)
		m_Ghost.m_Dialog->AddHouseNameEntry(Bind(&m_Ghost, &GhostStates::OnSetHouseName));
	else
		m_Ghost.m_Dialog->RemoveHouseNameEntry();
}

void GhostStates::OnSetHouseName(const std::string& sName)
{
	House* pHouse = GameMain::Instance()->GetHouse();
	pHouse->SetHouseName(sName, true);
	// The player stands in front of it, and sees the name go up.
	HudManager::Instance()->SetRoomLabel(pHouse->GetCurrentRoom()->GetRoomLabels());
	HudManager::Instance()->ScrollOn();
}

/*
 * Stages the arrival of a newcomer in front of the house. Begin lays a sheet over the screen to
 * take the taps, sends others away, starts the animation and brings the newcomer; Update runs the
 * clock; Finish undoes it all and calls onOver. The ceremony lasts as long as m_pAnimation is set,
 * and Finish is reached from the animation's callback or from the time limit.
 */
#include "world/family/flows/WelcomeCeremony.h"

#include "engine/audio/HouseMusic.h"
#include "engine/sprite/ColouredPoly.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "goals/achievements/AchievementManager.h"
#include "screens/hud/HudManager.h"
#include "world/character/Character.h"
#include "world/character/FacialAnimator.h"
#include "world/character/ai/AIController.h"
#include "world/family/flows/Residents.h"
#include "world/house/House.h"
#include "world/house/special/indoors/Hall.h"
#include "world/house/special/street/Exterior.h"
#include "world/object/NewPersonAnimation.h"

// Where they hang over the front door. The room is centred on any screen, and takes them along.
static constexpr double kfDecorationsX = 56;

WelcomeCeremony::WelcomeCeremony() = default;

WelcomeCeremony::~WelcomeCeremony()
{
	if (m_pGlass)
		m_pGlass->removeFromParent();
}

// Sends people in the exterior and the hall to the living room, except the owner and babies. The
// lists are copied, so that somebody leaving a room does not disturb the loop.
static void ClearTheWay(const House& house)
{
	for (const Room* pRoom : std::initializer_list<const Room*>{house.GetExterior(), house.GetEntranceHall()})
		for (Person* pPerson : std::vector(pRoom->GetPeoplePresent()))
			if (!pPerson->GetIsHouseOwner() && !pPerson->GetIsBaby())
				pPerson->GetCharacter()->GetAIController()->GoToRoom(house.GetLivingRoom(), 500, 400);
}

void WelcomeCeremony::Begin(Person* pNewcomer, std::function<void()> onOver)
{
	House& house = TheHouse();
	m_Newcomer = pNewcomer;
	m_OnOver = std::move(onOver);
	m_fTime = 0;
	HudManager::Instance()->HideForCeremony(true);
	PlayScreen().addChild(m_pGlass = New<ColouredPoly>(0, 0, QMR::kiScreenWidth, QMR::kiStageHeight, 0, 0));
	m_pGlass->addTouchListener([](display::TouchEvent& event) { event.stopImmediatePropagation(); });
	HouseMusic::GiveWayTo(this);
	ClearTheWay(house);

	m_pAnimation = New<NewPersonAnimation>(Bind(this, &WelcomeCeremony::Finish));
	m_pAnimation->setX(kfDecorationsX);
	SpriteSheetManager::Instance()->UploadSpriteSheet(NewPersonAnimation::ksSheet);
	house.GetExterior()->m_ShowWelcomeOverlay = true;
	// When the exterior is already on view there is no room to go to, so it is redrawn and faded
	// in here.
	if (house.GetCurrentRoom() == house.GetExterior()) {
		house.redraw();
		house.FadeBackIn();
	} else
		house.TraverseToRoom(house.GetExterior(), nullptr, {.bResetFade = false});
	BringNewcomer();
}

void WelcomeCeremony::BringNewcomer()
{
	Room* pExterior = TheHouse().GetExterior();
	Character* pBody = m_Newcomer->GetCharacter();
	pExterior->AddPersonToRoom(m_Newcomer, nullptr, Vec2F(QMR::kiScreenWidth / 2, 1000));
	pBody->RestoreAIControl();
	pBody->m_bNeedsIconDisabled = true;
	if (pBody->GetIsBaby()) {
		// A baby is put in its place at once, and neither walks nor waves.
		pBody->ShowBabyForEditor(true);
		pBody->SetPosition({510, 580}, {.bAllowBaby = true});
		return;
	}
	pBody->GetFacialAnimator()->SetTemporaryEmotion(FacialAnimator::kiEmotionHappy);
	pBody->GetAIController()->StartPlayerWalkToDestBehaviour(Vec2F(pExterior->GetRoomViewCentreX(), 500),
															 Bind(this, &WelcomeCeremony::Wave));
}

void WelcomeCeremony::Wave()
{
	constexpr int kiWaveSeconds = 6;
	// The walk takes time, and the newcomer may be gone when it ends.
	if (!m_Newcomer)
		return;
	Character* pBody = m_Newcomer->GetCharacter();
	pBody->GetAIController()->SetAIControl(AIController::kiAIControlNone);
	pBody->GetFacialAnimator()->SetTemporaryEmotion(FacialAnimator::kiEmotionHappy);
	pBody->GetAIController()->JustWave(kiWaveSeconds);
}

void WelcomeCeremony::Update(double fSeconds)
{
	// Holds the animation for the length of this call: its Update can lead to Finish, which
	// empties m_pAnimation and destroys it.
	const Ref<NewPersonAnimation> animation = m_pAnimation;
	if (!animation)
		return;
	// A room has its layers only while it is on display.
	if (Room* pExterior = TheHouse().GetExterior(); pExterior->IsDisplayed() && !animation->parent())
		pExterior->AddToRoomLayer(animation, Room::kiRoomLayerRear);
	// At 19.9 seconds it still animates; from 20 on, each update calls Finish until that gets past
	// a change of rooms.
	if ((m_fTime += fSeconds) >= kfLongest)
		Finish();
	else
		animation->Update(fSeconds);
}

void WelcomeCeremony::SendNewcomerIn()
{
	Character* pBody = m_Newcomer->GetCharacter();
	pBody->m_bNeedsIconDisabled = false;
	pBody->GetFacialAnimator()->SetTemporaryEmotion(FacialAnimator::kiTempEmotionNone);
	pBody->RestoreAIControl();
	pBody->GetAIController()->ResetAI();
	if (!pBody->GetIsBaby()) {
		pBody->GetAIController()->GoToRoom(TheHouse().GetLivingRoom(), 400, 400);
		return;
	}
	Residents::PutBack(*m_Newcomer, m_Newcomer->GetRoom(), {});
	pBody->CreatePramIfNonExistant();
	pBody->ShowBabyForEditor(false);
}

void WelcomeCeremony::Finish()
{
	House& house = TheHouse();
	// A front that is slow to appear is waited for, since no second change of rooms could begin.
	if (house.IsTransitioningRooms())
		return;
	// From here IsActive is false and Update does nothing more, so the ending runs once.
	std::exchange(m_pAnimation, nullptr)->Destroy();
	std::exchange(m_pGlass, nullptr)->dispose();
	SendNewcomerIn();
	m_Newcomer = nullptr;

	house.GetExterior()->m_ShowWelcomeOverlay = false;
	// The view goes to wherever the owner is; if that is the exterior, it is only drawn again
	// without the overlay.
	if (Room* pRoom = HouseOwner()->GetLocation(); pRoom != house.GetExterior())
		house.TraverseToRoom(pRoom);
	else
		house.redraw();
	HudManager::Instance()->HideForCeremony(false);
	AchievementManager::Instance()->ReportAction(AchievementManager::ACTION_ADDED_PERSON);
	HouseMusic::ComeBackAfter(this);
	// Comes last, when the taps, the HUD and the newcomer are free again for whatever follows.
	m_OnOver();
}

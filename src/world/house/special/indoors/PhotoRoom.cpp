/*
 * Runs photo sessions, driven by the HUD's buttons and by taps on the marks. Entering at home
 * prepares the marks and buttons; confirming a choice in the family menu fills the marks and
 * starts posing, with the doors and the player's character locked. While posing, taps swap sitters
 * and a photo can be composed once its backdrop has loaded. The posing flag, the locks and the
 * owner's absence are set together in FamilyMemberOkClicked and undone together in CancelCallback,
 * which also runs when the room is left during a pose.
 */
#include "world/house/special/indoors/PhotoRoom.h"

#include "data/config/GameConfig.h"
#include "engine/asset/AssetManager.h"
#include "engine/audio/SoundManager.h"
#include "game/play/InPlay.h"
#include "goals/minigames/Camera.h"
#include "platform/base/Random.h"
#include "platform/picture/Pixels.h"
#include "screens/WhatIsOpen.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/menu/family/FamilyMenu.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/FamilyManager.h"
#include "world/house/door/Door.h"
#include "world/object/studio/GroundTarget.h"
#include "world/object/studio/GroupPhoto.h"
#include "world/pets/Pet.h"
#include "world/pets/PetManager.h"

namespace {
// Backdrop files are numbered from 1, so index 14 stands for file 15, the last.
constexpr int kiNumStudioTargets = 8, kiNumBackdrops = 15;
constexpr int kiStageNobodyInvited = 0, kiStageGroupStands = 1, kiStageTakingPhoto = 2;

// clang-format off
constexpr int kaLayouts[][kiNumStudioTargets][2] = {
	{{150, 575}, {250, 575}, {350, 575}, {450, 575}, {550, 575}, {650, 575}, {750, 575}, {850, 575}}, // line
	{{150, 575}, {250, 545}, {350, 575}, {450, 545}, {550, 575}, {650, 545}, {750, 575}, {850, 545}}, // zig-zag
	{{150, 575}, {250, 565}, {350, 555}, {450, 545}, {550, 535}, {650, 525}, {750, 515}, {850, 505}}, // diagonal
	{{500, 575}, {350, 515}, {450, 515}, {550, 515}, {650, 515}, {400, 455}, {500, 455}, {600, 455}},
	{{400, 575}, {600, 575}, {450, 515}, {550, 515}, {250, 455}, {350, 455}, {650, 455}, {750, 455}},
	{{450, 575}, {550, 575}, {350, 515}, {650, 515}, {250, 455}, {750, 455}, {450, 395}, {550, 395}},
};
// clang-format on

Vec2F StudioSpot(int iLayout, int iTarget)
{
	// Layout 1 with target 3 gives (450, 545). Neither index is checked here: callers wrap the
	// layout by the table's size and count targets from 0 to at most 7.
	return Vec2F(kaLayouts[iLayout][iTarget][0], kaLayouts[iLayout][iTarget][1]);
}
} // namespace

PhotoRoom::PhotoRoom(uint32_t uiID, const std::string& sName, int iType) : SpecialRoom(uiID, sName, iType) {}

// Defined here, where GroundTarget is a complete type; the header only declares it ahead.
PhotoRoom::~PhotoRoom() = default;

// ---- Coming and going

void PhotoRoom::EnterAtHome()
{
	// Settled once for the whole visit. A search that starts or ends while the player is inside
	// does not change it.
	m_bOpenForPhotos = !IsSearchOn();
	if (!m_bOpenForPhotos)
		return;
	TellOnce(Ghost::kiEnterPhotoRoom);
	// The marks are kept between visits, so this only makes up the number: eight on the first
	// visit, none after that. They stay hidden until somebody poses.
	for (int i = int(m_Targets.size()); i < kiNumStudioTargets; ++i) {
		m_Targets.push_back(New<GroundTarget>(StudioSpot(m_iCurrentLayout, i)));
		AddGameObject(m_Targets.back(), kiRoomLayerRear)->setVisible(false);
	}

	HudManager* pHud = HudManager::Instance();
	pHud->GetFriendsBar()->Lower(); // it would cover the cancel button
	pHud->HideButtons();
	pHud->HideFriendsBarButtons(true);
	pHud->HideCameraButton();
	pHud->CreatePhotoRoomButtons({.invite = Bind(this, &PhotoRoom::FamilyMemberButtonCallback),
								  .changeBackdrop = Bind(this, &PhotoRoom::ChangeBGCallback),
								  .lineUp = Bind(this, &PhotoRoom::ChangeLayoutCallback),
								  .takePhoto = Bind(this, &PhotoRoom::TakePhotoCallback),
								  .cancel = Bind(this, &PhotoRoom::CancelCallback)});
	pHud->ShowPhotoRoomButtons(true);
	pHud->SetPhotoButtonsStage(kiStageNobodyInvited);
}

void PhotoRoom::Update(double fSeconds)
{
	SpecialRoom::Update(fSeconds);
	if (!m_bOpenForPhotos || IsExiting())
		return;
	if (m_bOwnerExiting) // whatever they finish doing would show them again
		OwnersBody()->SetVisible(false);
	// After a photo, the posing state is applied again unchanged, which hides the HUD's own
	// buttons and moves the photo buttons back from the stage for taking a photo.
	if (m_bCheckForCameraInactive && !Camera::Instance()->IsActive()) {
		m_bCheckForCameraInactive = false;
		SetPosing(m_bPosing);
	}
	// Whatever has held the player brings the HUD's own buttons back when it goes.
	HudManager* pHud = HudManager::Instance();
	// The exchange stores the new state and yields the old one, so the buttons are hidden once at
	// each change of control and not on every update.
	if (const bool bFree = MayNow(Want::Control); std::exchange(m_bHudWasFree, bFree) != bFree)
		pHud->HideButtons();
}

void PhotoRoom::Exit()
{
	// The doors are locked meanwhile, but a quest can still lead the player away.
	if (m_bPosing)
		CancelCallback();
	SpecialRoom::Exit();
	HudManager::Instance()->ShowPhotoRoomButtons(false);
	if (m_bOpenForPhotos)
		HudManager::Instance()->ShowCameraButton();
}

void PhotoRoom::ExitAfterFade()
{
	SpecialRoom::ExitAfterFade();
	// The backdrop is kept until the fade is over, so that it does not vanish while the room can
	// still be seen.
	FreeBackdrop();
	// Reading and clearing the flag together restores the HUD once per visit, and leaves it alone
	// after a visit made during a search, which never hid it.
	if (std::exchange(m_bOpenForPhotos, false)) {
		HudManager::Instance()->HideFriendsBarButtons(false);
		HudManager::Instance()->ShowButtons();
	}
}

// ---- The backdrop

std::string PhotoRoom::BackdropName(const std::string& sKind, const std::string& sExtension) const
{
	// With index 0, the kind BG_PHOTO_WALL_ and .png this gives hud/PhotoRoom/BG_PHOTO_WALL_1.png.
	// The wall picture and the one in the photo share the number, so they match.
	return "hud/PhotoRoom/" + sKind + std::to_string(m_iCurrentBG + 1) + sExtension;
}

void PhotoRoom::DrawRoom(bool bLoad)
{
	SpecialRoom::DrawRoom(bLoad);
	if (IsDisplayed() || bLoad)
		ShowBackdrop();
}

void PhotoRoom::ShowBackdrop()
{
	// A redraw finds the sprite already made and merely puts it in the layer again.
	if (!m_background) {
		m_background = New<Sprite>();
		m_background->setName("Backdrop" + std::to_string(m_iCurrentBG + 1));
		m_background->setPosition(350, 100);
		m_background->LoadSprite(BackdropName("BG_PHOTO_WALL_", ".png"));
	}
	AddToRoomLayer(m_background, kiRoomLayerRear);
}

void PhotoRoom::FreeBackdrop()
{
	// Taking the sprite out of the member first makes a second call do nothing.
	if (const Ref<Sprite> backdrop = std::exchange(m_background, nullptr)) {
		backdrop->removeFromParent();
		backdrop->dispose();
		AssetManager::Instance()->DestroyTexAndBMP(BackdropName("BG_PHOTO_WALL_", ".png"));
	}
}

void PhotoRoom::ChangeBGCallback()
{
	// Must come before the index moves on, because the texture to destroy is found by a name built
	// from that index.
	FreeBackdrop();
	// Wraps after the last one: 14 becomes 15 % 15 = 0.
	m_iCurrentBG = (m_iCurrentBG + 1) % kiNumBackdrops;
	ShowBackdrop();
	SoundManager::PlaySound("PhotoStudioChangeBackdrop.mp3");
}

// ---- The group

void PhotoRoom::FamilyMemberButtonCallback()
{
	FamilyMenu* pMenu = GetMenu<FamilyMenu>();
	if (!MayNow(Want::Control) || IsExiting())
		return;
	OwnersBody()->GetAIController()->CancelCurrentAction(); // or she might go out by the door meanwhile
	pMenu->SetAddFriendButtonDisabled();
	if (!RunMenu(FamilyMenu::ksName))
		return;
	pMenu->SetPhotoCallMenu(Bind(this, &PhotoRoom::FamilyMemberOkClicked));

	// A mark holds a person or a pet, so both are compared with the one sought.
	auto standsHere = [this](const Object* pSitter) {
		return std::ranges::any_of(m_Targets, [&](const Ref<GroundTarget>& target) {
			return target->GetPerson() == pSitter || target->GetPet() == pSitter;
		});
	};
	// The menu knows people by their position in this list. The counter therefore advances for
	// everyone, also for those who are not on a mark; the pets below are counted separately in the
	// same way.
	for (int i = 0; Person * pPerson : FamilyManager::Instance()->GetAllPeople())
		if (const int iID = i++; standsHere(pPerson))
			pMenu->SetFamilyMemberSelected(iID);
	for (int i = 0; Pet * pPet : HousePets().GetAllPets())
		if (const int iID = i++; standsHere(pPet))
			pMenu->SetPetSelected(iID);
}

void PhotoRoom::FamilyMemberOkClicked()
{
	FamilyMenu* pMenu = GetMenu<FamilyMenu>();
	// Both lists are taken before the menu is closed.
	const std::vector<int> aPeople = pMenu->GetFamilyMemberSelectedList(),
						   aPets = pMenu->GetPetsSelectedList();
	pMenu->Exit();
	if (HudManager::CurrentRoom() != this || IsExiting())
		return;
	// Confirming with nobody chosen calls the session off.
	if (aPeople.empty() && aPets.empty())
		return CancelCallback();

	// The previous group goes first, so the marks are filled afresh from the first one: people 2
	// and 5 with pet 0 take marks 0, 1 and 2 in that order.
	ReleaseEveryone();
	SetPosing(true);
	LockCharacter(true);
	const Person::People aEverybody = FamilyManager::Instance()->GetAllPeople();
	// The numbers chosen are positions in aEverybody. With only pets chosen the list is empty,
	// none_of is true and the owner steps aside.
	SetOwnerAside(
		std::ranges::none_of(aPeople, [&](int i) { return aEverybody[i]->GetCharacter()->IsOwner(); }));
	auto target = m_Targets.begin();
	for (int iPerson : aPeople)
		(*target++)->SetPerson(aEverybody[iPerson]);
	for (int iPet : aPets)
		(*target++)->SetPet(HousePets().GetPet(iPet));
}

void PhotoRoom::CancelCallback()
{
	// Reached by the cancel button, by an empty choice and by leaving during a pose. It may also
	// run when nobody is posing.
	ReleaseEveryone();
	SetPosing(false);
	SetOwnerAside(false);
	LockCharacter(false);
}

void PhotoRoom::SetPosing(bool bPosing)
{
	m_bPosing = bPosing;
	LockDoors(bPosing);
	for (GroundTarget* pTarget : m_Targets)
		pTarget->setVisible(bPosing);
	HudManager* pHud = HudManager::Instance();
	pHud->HideButtons();
	bPosing ? pHud->HideTopInfo() : pHud->ShowTopInfo();
	pHud->SetPhotoButtonsStage(bPosing ? kiStageGroupStands : kiStageNobodyInvited);
}

// An owner who is not in the picture waits unseen at the door.
void PhotoRoom::SetOwnerAside(bool bAside)
{
	// Without this return, cancelling would move an owner who is in the picture to the door, as
	// CancelCallback passes false whether or not she was aside.
	if (std::exchange(m_bOwnerExiting, bAside) == bAside)
		return;
	Character* pOwner = OwnersBody();
	pOwner->SetVisible(!bAside);
	// Set in both directions, so an owner who comes back appears at the door.
	pOwner->SetPosition(GetFirstDoor()->GetDoorEntryPos());
}

void PhotoRoom::ReleaseEveryone()
{
	// Dropped along with the sitters, or the next group's first tap would count as the second half
	// of a swap.
	m_pSelectedTarget = nullptr;
	for (GroundTarget* pTarget : m_Targets) {
		pTarget->SetSelected(false);
		pTarget->ReleasePerson();
	}
}

bool PhotoRoom::MouseUpHandler(const classic::Event& event)
{
	// The marks take taps only during a pose and while the camera is idle. The first mark to
	// accept the tap uses it up; otherwise the base room gets it.
	if (m_bPosing && !Camera::Instance()->IsActive())
		for (GroundTarget* pTarget : m_Targets)
			if (TakeTapOn(pTarget, event))
				return TargetClicked(pTarget), true;
	return SpecialRoom::MouseUpHandler(event);
}

void PhotoRoom::TargetClicked(GroundTarget* pTarget)
{
	const std::string sTake = Random::Next() < 0.5 ? "01.mp3" : "02.mp3";
	// The exchange clears the selection whichever case follows. Tapping mark 2 and then mark 5
	// swaps their sitters, tapping mark 2 twice only deselects it, and a tap with nothing selected
	// selects.
	if (GroundTarget* pFirst = std::exchange(m_pSelectedTarget, nullptr)) {
		pFirst->SetSelected(false);
		if (pFirst != pTarget)
			pFirst->SwapWith(*pTarget);
		SoundManager::PlaySound("PhotoStudioSelectNewPlace" + sTake);
	} else {
		(m_pSelectedTarget = pTarget)->SetSelected(true);
		SoundManager::PlaySound("PhotoStudioSelectCharacter" + sTake);
	}
}

void PhotoRoom::ChangeLayoutCallback()
{
	// Layout 5, the last of six, is followed by 6 % 6 = 0. Sitters keep their marks and the marks
	// move.
	m_iCurrentLayout = (m_iCurrentLayout + 1) % std::size(kaLayouts);
	for (int i = 0; GroundTarget * pTarget : m_Targets)
		pTarget->UpdatePosition(StudioSpot(m_iCurrentLayout, i++));
	SoundManager::PlaySound("PhotoStudioChangeLayout.mp3");
}

// ---- The photo

void PhotoRoom::TakePhotoCallback()
{
	const Ref<Sprite> backdrop = New<Sprite>();
	backdrop->setScale(GameConfig::PHOTOROOM_SCALE);
	// The member keeps the canvas alive until the backdrop has loaded. It is filled before loading
	// starts, so that the callback finds it however soon it comes.
	m_pCanvas = New<Sprite>();
	m_pCanvas->addChild(backdrop);
	backdrop->LoadSprite(BackdropName("BG_PHOTO_", ".jpg"), Bind(this, &PhotoRoom::BGLoadedCallback));
}

void PhotoRoom::BGLoadedCallback()
{
	// Taken out of the member, so a further callback finds no canvas and stops. The pose may also
	// have been cancelled while the backdrop was loading.
	const Ref<Sprite> canvas = std::exchange(m_pCanvas, nullptr);
	if (!canvas || !m_bPosing || !MayNow(Want::Control)) // others may be invited by now
		return;
	Camera::Instance()->TakePhotoRoomPicture(ComposeGroupPhoto(*canvas, m_Targets));
	HudManager::Instance()->SetPhotoButtonsStage(kiStageTakingPhoto);
	// Tells Update to watch for the camera finishing.
	m_bCheckForCameraInactive = true;
	// The texture is needed until the photo has been composed, so it goes last.
	AssetManager::Instance()->DestroyTexAndBMP(BackdropName("BG_PHOTO_", ".jpg"));
}

/*
 * Runs the menu of the house: its name, its status and rent value, and tiles that lead to the
 * rooms. Update refreshes the value and the tiles, and watches for a level name that differs from
 * the one shown. Such a change starts a ceremony that m_eLevelUp steps through: congratulations,
 * perhaps an explanation, a pause, and a fade of the header to the new status. Renaming runs apart
 * from this: the typed name is trimmed, sent off, and settled in HouseNameSavedCallback.
 */
#include "screens/menu/house/HouseMenu.h"

#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "data/tables/GameStats.h"
#include "engine/audio/SoundManager.h"
#include "engine/sprite/ColouredPoly.h"
#include "engine/sprite/Grid9Sprite.h"
#include "engine/sprite/SSSprite.h"
#include "engine/widgets/TextObject.h"
#include "engine/widgets/UIButton.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "game/play/PlayerPrompts.h"
#include "goals/tutorial/Tutorial.h"
#include "online/server/ServerManager.h"
#include "platform/base/Members.h"
#include "platform/base/Value.h"
#include "platform/motion/Timer.h"
#include "platform/motion/Tween.h"
#include "platform/text/Capitals.h"
#include "screens/dialogs/Darkness.h"
#include "screens/dialogs/DialogBase.h"
#include "screens/ghost/Ghost.h"
#include "screens/menu/PopupManager.h"
#include "screens/menu/house/HouseMenuTile.h"
#include "screens/menu/kit/NameField.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/Person.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/appliances/DVDPlayer.h"
#include "world/functionalObject/appliances/KitchenTable.h"
#include "world/functionalObject/appliances/Toilet.h"
#include "world/functionalObject/appliances/WashingBasket.h"
#include "world/house/House.h"
#include "world/house/special/grounds/Garden.h"
#include "world/house/special/grounds/Orchard.h"

#include <cmath>
#include <numbers>

static constexpr double kfHouseMenuWidth = 810, kfHouseMenuHeight = 562;

HouseMenu::HouseMenu() : BaseMenu(ksName) {}
HouseMenu::~HouseMenu() = default;

void HouseMenu::Create()
{
	// Whatever the last opening left, this one starts without a ceremony and with the picture at
	// its smallest.
	m_eLevelUp = LevelUp::None;
	m_fPulseTime = 0;
	AddFrame(
		{.fWidth = kfHouseMenuWidth, .fHeight = kfHouseMenuHeight, .onCross = Bind(this, &HouseMenu::Exit)});
	// A wish to disable the button holds for one opening: the exchange uses it up.
	m_pExitButton->SetIsGreyed(std::exchange(m_bExitButtonDisabled, false));
	AddName();
	AddHeader();
	AddRooms();
}

void HouseMenu::Update(double fSeconds)
{
	// An empty value leaves the text as it is, at first the 0 from AddHeader.
	if (const std::string& sValue = TheHouse().GetHouseValueAsString();
		!sValue.empty() && sValue != m_pValueText->text())
		m_pValueText->SetText(sValue);
	for (HouseMenuTile* pTile : m_aTiles)
		pTile->Update();
	UpdatePulse(fSeconds);
	UpdateLevelUp(fSeconds);
}

void HouseMenu::Exit()
{
	// A name that is still being typed is sent on the way out. If it is empty, the ghost
	// complains, but the menu closes all the same and the house keeps its name.
	if (m_pName && m_pName->IsEditable())
		EditHouseDoneClick();
	Close();
}

// A new status holds up the other popups from its announcement until here.
void HouseMenu::Destroy()
{
	// DisableLivingRoomButton takes an empty list to mean that there are no tiles, so it must be
	// emptied when they go.
	m_aTiles.clear();
	BaseMenu::Destroy();
	PopupManager::Instance()->DismissPopup(PopupManager::POPUP_TYPE_HOUSE_LEVEL_UP);
}

// ---- Status and value

void HouseMenu::AddHeader()
{
	// The status and the value hang on one group, so the ceremony can fade them together. Their
	// places count from its corner: a box at x = 230 lies at 185 in the menu.
	Sprite* pGroup = m_pHeaderGroup = Put(New<Sprite>(), -45, 84);
	auto AddLine = [pGroup](const std::string& sText, int iSize, const display::Rectangle& box,
							const char* sAlign) {
		Ref<TextObject> text = DialogBase::CreateCardText(sText, iSize, box, sAlign, 12);
		pGroup->addChild(text);
		return text.get();
	};
	AddLine("IS A...", 18, {230, 0, 440, 28}, "center");
	m_pLevelText = AddLine("", 40, {210, 22, 480, 58}, "center");
	AddLine("REACH:", 18, {220, 84, 92, 28}, "right");
	Ref<Sprite> coin = New<SSSprite>("hud", "Coin40Percent");
	coin->setPosition(315, 83);
	pGroup->addChild(coin);
	m_pGoalText = AddLine("", 18, {344, 84, 420, 28}, "left");
	// This also notes the level name. Without it the first UpdateLevelUp would see a difference
	// and start a ceremony on opening.
	SetHouseValueText();

	AddLine("RENT VALUE", 18, {65, 52, 170, 28}, "center");
	m_pValueText = AddLine("0", 22, {123, 78, 120, 34}, "left");
	AddValue();
}

void HouseMenu::AddValue()
{
	auto Add = [](Sprite* pTo, const Ref<Sprite>& part, double x, double y) {
		part->setPosition(x, y);
		pTo->addChild(part);
		return part.get();
	};
	Add(m_pHeaderGroup, New<SSSprite>("hud", "Coin40Percent"), 93, 81);
	m_pHousePicture = Add(m_pHeaderGroup, New<Sprite>(), 150, 0); // it swells about its middle
	Add(m_pHousePicture, New<SSSprite>("hud", "houseIcon"), -51, -51);

	Sprite* pTapArea = Add(m_pHeaderGroup, New<Sprite>(), 70, -56);
	// Gives the bare sprite an area to be touched. It is added after the coin and the picture and
	// so lies over both.
	pTapArea->addChild(New<ColouredPoly>(0, 0, 160, 170, 0, 0));
	pTapArea->setName("HouseValue");
	pTapArea->AddTouchEvent(Bind(this, &HouseMenu::ValueTouched));
}

void HouseMenu::SetHouseValueText()
{
	// Kept for UpdateLevelUp, which compares it with the current name to notice a new level.
	m_sLevelName = GameStats::Instance()->GetCurrentHouseLevelName();
	m_pLevelText->SetText(m_sLevelName);
	m_pGoalText->SetText(std::to_string(GameStats::Instance()->GetCurrentHouseValueGoal()) +
						 " TO IMPROVE HOUSE STATUS");
}

// The picture beckons until it has been asked once what it means.
void HouseMenu::UpdatePulse(double fSeconds)
{
	m_fPulseTime += fSeconds;
	const bool bAsked = Inventory::Instance()->HasItem(InventoryItem::kiRentValueClicked);
	// Swings once a second between 1 and 1.05. At half a second the cosine is -1, which gives 1 +
	// 0.025 * 2 = 1.05; at time 0 it is 1, so the swelling starts without a jump.
	m_pHousePicture->setScale(bAsked ? 1 : 1 + 0.025 * (1 - std::cos(2 * std::numbers::pi * m_fPulseTime)));
}

void HouseMenu::ValueTouched()
{
	// Having this item is what ends the pulse in UpdatePulse.
	Inventory::Instance()->AddItemIfNonExistance(InventoryItem::kiRentValueClicked, 1);
	Ghost::Instance()->ShowText(
		"This is how much rent you can make in 24 hours if you stock the house over that "
		"time and don’t run out of piggy bank space.");
}

// ---- The rooms

static HouseMenuTile::Crops CountGardenCrops()
{
	return {TheHouse().GetGarden()->GetNumCropsGrowing(), TheHouse().GetGarden()->GetNumCropsReady()};
}

static HouseMenuTile::Crops CountOrchardTrees()
{
	return {TheHouse().GetOrchard()->GetNumTreesGrowing(), TheHouse().GetOrchard()->GetNumTreesReady()};
}

void HouseMenu::AddRooms()
{
	const House& house = TheHouse();
	const FunctionalObjectManager& objects = *FunctionalObjectManager::Instance();
	// The living room must stay first, since m_aTiles.front() is taken for it here and in
	// DisableLivingRoomButton. The garden and the orchard have no appliance; they pass a function
	// instead, so that the counts can be taken afresh.
	const HouseMenuTile::Description aRooms[] = {
		{"Livingroom", "LIVINGROOM", "HOUSE_ICONS_3", house.GetLivingRoom(), objects.m_pDVDPlayer.get()},
		{"Kitchen", "KITCHEN", "HOUSE_ICONS_4", house.GetKitchen(), objects.m_pKitchenTable.get()},
		{"Bathroom", "BATHROOM", "HOUSE_ICONS_2", house.GetRoomByID(House::m_iBathroomID),
		 objects.m_pToilet.get()},
		{"Laundry Room", "UTILITY_ROOM", "HOUSE_ICONS_5", house.GetUtilityRoom(),
		 objects.m_pWashingBasket.get()},
		{"Garden", "GARDEN", "HOUSE_ICON_6", house.GetGarden(), nullptr, CountGardenCrops},
		{"Orchard", "ORCHARD", "HOUSE_ICON_6", house.GetOrchard(), nullptr, CountOrchardTrees},
	};
	// Fills columns of three, by integer division. For i = 4 the column is 1 and the row is 1, so
	// the tile lies at x = 35 + 380 = 415 and y = 204 + 106 = 310.
	for (int i = 0; i < std::ssize(aRooms); ++i)
		m_aTiles.push_back(Put(New<HouseMenuTile>(aRooms[i], Bind(this, &HouseMenu::RoomClickedCallback)),
							   35 + i / 3 * 380, 204 + i % 3 * 106));
	m_aTiles.front()->GetFrame()->setName("LivingRoomTile");
	if (std::exchange(m_bDisableLivingRoomTile, false))
		m_aTiles.front()->Disable();
}

void HouseMenu::DisableLivingRoomButton(bool bDisable)
{
	// Before the menu opens there is no tile to disable, so the flag carries the wish to AddRooms.
	m_bDisableLivingRoomTile = bDisable;
	if (!m_aTiles.empty())
		bDisable ? m_aTiles.front()->Disable() : m_aTiles.front()->Enable();
}

void HouseMenu::RoomClickedCallback(Room* pRoom)
{
	GameMain* pGame = GameMain::Instance();
	// Going to a room would cut the ceremony short. A locked owner can't go either, except while
	// the tutorial runs.
	if (m_eLevelUp != LevelUp::None || (pGame->OwnerIsLocked() && !Tutorial::Instance()->Running()))
		return;
	OwnersBody()->GetAIController()->CancelCurrentAction(true);
	// If the house refuses, the menu stays open and the owner is not moved, though their action
	// has been cancelled by then.
	if (!TheHouse().TraverseToRoom(pRoom))
		return;
	pGame->MoveOwnerToRoom(pRoom);
	Exit();
}

// ---- The name

void HouseMenu::AddName()
{
	m_sHouseName = TheHouse().houseName();
	m_pName = Put(
		New<NameField>(m_sHouseName, NameFieldOptions{.fWidth = 460,
													  .fHeight = 54,
													  .bEditable = false,
													  .onEnter = Bind(this, &HouseMenu::EditHouseDoneClick)}),
		175, 28);
	m_pDoneButton = Put(New<UIButton>(Bind(this, &HouseMenu::EditHouseDoneClick), "QuestBox/Tick_2",
									  "QuestBox/Tick_3", "QuestBox/Tick_2", UIButtonOptions{.bStrip = false}),
						645, 23);
	m_pDoneButton->setName("NameDone");
	m_pEditButton = AddButtons({{.sLabel = "CHANGE HOUSE\nNAME",
								 .action = Bind(this, &HouseMenu::EditHouseNameClick),
								 .fWidth = 210}})[0];
	// Touches the field and both buttons, so it must come after all three are made.
	ShowEditing(false);
}

static bool MayRenameHouse() { return !Tutorial::Instance()->Running() && !QMR::m_bVisitingMode; }

void HouseMenu::ShowEditing(bool bEditing)
{
	m_pName->SetEditable(bEditing);
	m_pDoneButton->setVisible(bEditing);
	m_pEditButton->setVisible(!bEditing && MayRenameHouse());
}

void HouseMenu::EditHouseNameClick()
{
	// Asked again, because a tutorial may have begun since the button was shown.
	// HouseNameSavedCallback calls this too, perhaps after the menu has closed.
	if (!IsOpen() || !MayRenameHouse())
		return;
	Ghost::Instance()->ShowMessage(Ghost::kiMessageHouseNamingDiscovered,
								   {.bRememberNow = true, .bShowOverMenus = true});
	ShowEditing(true);
}

static std::string FilterName(const std::string& sTyped)
{
	constexpr const char* ksBlanks = " \t\r\n";
	const size_t iFirst = sTyped.find_first_not_of(ksBlanks);
	// With blanks alone there is nothing to cut, and substr would throw if it were given npos.
	if (iFirst == std::string::npos)
		return "";
	// Blanks inside the name stay. In "  my den " the first letter is at 2 and the last at 7, so 7
	// - 2 + 1 = 6 characters are taken and give "MY DEN".
	return ToUpperCase(sTyped.substr(iFirst, sTyped.find_last_not_of(ksBlanks) - iFirst + 1));
}

void HouseMenu::EditHouseDoneClick()
{
	const std::string sName = FilterName(m_pName->GetText());
	m_pName->SetText(sName);
	// Returns before ShowEditing(false), so the field stays open for another try.
	if (sName.empty())
		return Ghost::Instance()->ShowText("Sorry, you need to enter a name for your house.");
	ShowEditing(false);
	// The exchange stores the new name and returns the one before. An unchanged name is sent only
	// if none has been validated yet.
	if (std::exchange(m_sHouseName, sName) == sName && GameConfig::HOUSE_NAME_VALIDATED)
		return;
	PlayerPrompts::Instance()->ShouldShowRenameHouse(true); // the player has answered
	constexpr double kfPatience = 15; // seconds; without a service the name goes out when there is one again
	m_pExitButton->SetIsGreyed(true);
	// The answer normally frees the button sooner; the timer sees to it that a missing answer does
	// not keep the player here.
	Timer::After(kfPatience, Bind(m_pExitButton.get(), &TouchButton::SetIsGreyed, false));
	TheHouse().SetHouseName(sName, true, Bind(this, &HouseMenu::HouseNameSavedCallback));
}

void HouseMenu::HouseNameSavedCallback(const Value& answer)
{
	// The answer may come after the menu has closed.
	if (IsOpen())
		m_pExitButton->SetIsGreyed(false);
	if (FlagOf(answer, "HouseNameSaved")) {
		GameConfig::HOUSE_NAME_VALIDATED = true;
		ServerManager::Instance()->SetDisplayName(TextOf(answer, "DisplayName"));
		return Ghost::Instance()->ShowText(
			"That’s a great name! You can now tell other players the name of your "
			"house and they can invite you to be their neighbor!");
	}
	// The house keeps the name that it had, and whoever leaves it at that is asked for none.
	if (!GameConfig::HOUSE_NAME_VALIDATED)
		PlayerPrompts::Instance()->ShowRenameHouse();
	// EditHouseDoneClick has already stored the refused name here. If it stayed, entering it again
	// could pass for no change and not be sent.
	m_sHouseName = TheHouse().houseName();
	Ghost::Instance()->ShowText(
		"I’m sorry, but someone already has reserved this name! Can you choose another name?",
		{.onDismissed = Bind(m_pName.get(), &NameField::SetText, m_sHouseName)});
	// Opens the field for another try; once the menu has closed, this does nothing.
	EditHouseNameClick();
}

// ---- A new status

void HouseMenu::UpdateLevelUp(double fSeconds)
{
	// The names go on differing until the header has faded out. The test for None keeps the dialog
	// from being opened again in each update till then.
	if (m_eLevelUp == LevelUp::None && m_sLevelName != GameStats::Instance()->GetCurrentHouseLevelName())
		ShowPreLevelUpDialog();
	else if (m_eLevelUp == LevelUp::Pause && (m_fPause -= fSeconds) <= 0) {
		// The state moves on at once, or the next update would start the sound and the fade again.
		m_eLevelUp = LevelUp::FadeOut;
		SoundManager::PlaySound("harp.mp3");
		Tween::To(m_pHeaderGroup, 1)->alpha(0)->onComplete(Bind(this, &HouseMenu::HeaderFadeOutComplete));
	}
}

void HouseMenu::ShowPreLevelUpDialog()
{
	constexpr double kfWidth = 400, kfHeight = 240;
	m_eLevelUp = LevelUp::Congratulations;
	// An edit in progress ends here without being sent.
	ShowEditing(false);

	// Centres the card in the menu: (810 - 400) / 2 = 205 and (562 - 240) / 2 = 161.
	const Vec2F vCorner((kfHouseMenuWidth - kfWidth) / 2, (kfHouseMenuHeight - kfHeight) / 2);
	Sprite* pCard = m_pCongratulations = Put(New<Sprite>(), vCorner.x, vCorner.y);
	// The position cancels those of the menu and the card, so the darkness starts at the origin of
	// the menu's parent. It is added first, to lie beneath the card.
	pCard->addChild(New<Darkness>(this))->setPosition(-x() - vCorner.x, -y() - vCorner.y);
	pCard->addChild(DialogBase::CreateCard(kfWidth, kfHeight));
	pCard->addChild(DialogBase::CreateCardText("Congratulations!", 32, {20, 34, kfWidth - 40, 48}));
	pCard->addChild(
		DialogBase::CreateCardText("Your house has reached the next level.", 24, {40, 96, kfWidth - 80, 80}));
	const MenuButton ok{UITextButton::kiButtonTypeOK, Bind(this, &HouseMenu::StartUpgradeCeremony)};
	// The button becomes a child of the card, so it goes when StartUpgradeCeremony disposes of
	// that.
	pCard->addChild(AddButton(ok, (kfWidth - ok.fWidth) / 2, kfHeight - 38));
}

void HouseMenu::StartUpgradeCeremony()
{
	m_pCongratulations->dispose();
	// Hidden until the new status has faded in, so the cross can't end the ceremony halfway.
	m_pExitButton->setVisible(false);
	m_eLevelUp = LevelUp::Explanation;
	// At once: in the queue his words would wait for the end of this very ceremony. They name the first
	// status.
	Ghost* pGhost = Ghost::Instance();
	// The explanation is given at house level 1 and only if it was not shown before. Otherwise the
	// pause follows directly.
	if (PlayerStats::Instance()->m_iHouseLevel != 1 || pGhost->MessageShown(Ghost::kiHouseLevelUpFirstTime))
		return GoOnWithCeremony();
	pGhost->SaveMessage(Ghost::kiHouseLevelUpFirstTime);
	pGhost->TriggerMessage(Ghost::kiHouseLevelUpFirstTime, Bind(this, &HouseMenu::GoOnWithCeremony));
}

void HouseMenu::GoOnWithCeremony()
{
	m_eLevelUp = LevelUp::Pause;
	// Seconds, counted down by UpdateLevelUp, which then starts the fade.
	m_fPause = 1;
}

void HouseMenu::HeaderFadeOutComplete()
{
	// The fade may end after the menu has closed, when there is no header to change.
	if (!IsOpen() || m_eLevelUp != LevelUp::FadeOut)
		return;
	m_eLevelUp = LevelUp::None;
	// The texts change while the header can't be seen. This also brings m_sLevelName up to date;
	// as the state is None again, the next update would otherwise congratulate once more.
	SetHouseValueText();
	Tween::To(m_pHeaderGroup, 1)->alpha(1)->onComplete(Bind(m_pExitButton.get(), &Sprite::setVisible, true));
}

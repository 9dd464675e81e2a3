/*
 * Takes a working object through the steps of an upgrade: None, Offered, Working, Done and back to
 * None. Update makes the offer, runs the countdown and ends the work, while taps on the sign lead
 * to purchases whose deliver callbacks carry the upgrade on. The object itself holds the level,
 * which rises only when the upgrade is completed, so until then NextModel and NextStats describe
 * the model being built. The sign hangs in a layer of the room, but the crate and the Complete
 * button are children of the object.
 */
#include "world/functionalObject/upgrade/ObjectUpgrade.h"

#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "engine/audio/SoundManager.h"
#include "engine/utility/Bitset.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "online/server/ServerManager.h"
#include "screens/WhatIsOpen.h"
#include "screens/dialogs/DialogCard.h"
#include "screens/hud/HudManager.h"
#include "screens/hud/widgets/ProgressBar.h"
#include "screens/shop/Purchase.h"
#include "world/family/Person.h"
#include "world/functionalObject/FunctionalObjectManager.h"
#include "world/functionalObject/SkipFees.h"
#include "world/functionalObject/upgrade/FunctionalObjectUpgradeBox.h"
#include "world/functionalObject/upgrade/UpgradeSign.h"
#include "world/house/House.h"
#include "world/house/room/Room.h"

// The word of older saves.
static constexpr int kiValidBit = 0, kiLevelAt = 1, kiLevelBits = 2, kiUnderWayBit = 3, kiLeftAt = 5,
					 kiLeftBits = 21;

ObjectUpgrade::ObjectUpgrade(FunctionalObject& object, const UpgradeSettings& settings)
	: m_Object(object), m_Settings(settings), m_pCountdown(New<ProgressBar>())
{}

ObjectUpgrade::~ObjectUpgrade()
{
	// The sign belongs to a layer of the room, so it would stay on the wall after the object has
	// gone.
	if (m_pSign)
		m_pSign->dispose();
}

const UpgradeSettings::Model& ObjectUpgrade::NextModel() const
{
	// The array holds two models, for levels 0 and 1. At level 2 the index stays at 1, so the last
	// model is given again.
	return m_Settings.aModels[std::min(m_Object.GetUpgradeLevel(), kiTopLevel - 1)];
}

FunctionalObjectStats ObjectUpgrade::NextStats() const
{
	const auto aRows = FunctionalObjectManager::GetFunctionalObjectStats(m_Settings.pStatName);
	// Rows are counted by level, so at level 0 the next is row 1. Past the last row the answer is
	// a default set of stats.
	const size_t iNext = m_Object.GetUpgradeLevel() + 1;
	return iNext < aRows.size() ? aRows[iNext] : FunctionalObjectStats{};
}

int ObjectUpgrade::GetUpgradeSkipPrice() const { return SkipFees::ByTheDay(m_pCountdown->GetTimeLeft()); }

void ObjectUpgrade::Update(double fSeconds)
{
	if (m_UpgradeBox && m_Object.IsOnScreen())
		m_UpgradeBox->Update(fSeconds);
	// Burst keeps the reference so that the animation can go on playing here. It is dropped only
	// after Vanish has taken the crate off the object.
	if (m_UpgradeBox && !m_UpgradeBox->parent()) // it has burst
		m_UpgradeBox = nullptr;

	if (QMR::m_bVisitingMode) // its end is for the family to unpack
		return;
	// Tried again on each update, so the offer appears as soon as the player's level allows it.
	if (m_eStep == Step::None)
		Offer();
	HangSign();
	// Offer sets this step and makes the sign in one go, and whatever removes the sign also leaves
	// the step, so there is a sign to show or hide here.
	if (m_eStep == Step::Offered)
		m_pSign->setVisible(!m_Object.IsInUse() && !HudManager::Instance()->ContainsBrowsers());
	else if (m_eStep == Step::Working)
		UpdateWork(fSeconds);
	else if (m_eStep == Step::Done && m_bToAnnounce && MayNow(Want::News))
		ShowUpgradeCompleteDialog();
}

void ObjectUpgrade::ShowSign(const UpgradeSign::Lines& asLines)
{
	// One sign serves the offer and the skip until RemoveButtons. Its place is in the room's
	// coordinates, and is worked out only when the sign is made.
	if (!m_pSign) {
		m_pSign = New<UpgradeSign>();
		m_pSign->SetPos(Vec2F(m_Object.x(), m_Object.y()).Add(m_Settings.vButtons));
	}
	m_pSign->SetLines(asLines);
	HangSign();
}

// Above cobwebs and the dirt on the wall, behind whoever stands there; before the sofas at the wall where the
// object itself stands before them. Some objects get their room late.
void ObjectUpgrade::HangSign()
{
	// Returns early when the sign already hangs, which lets Update call this every time until a
	// room is there.
	Room* pRoom = m_Object.GetRoom();
	if (!pRoom || !m_pSign || m_pSign->parent())
		return;
	const bool bInFront = m_Object.parent() == pRoom->GetLayer(Room::kiRoomLayerCharFore);
	pRoom->AddToRoomLayer(m_pSign, bInFront ? Room::kiRoomLayerMid : Room::kiRoomLayerCharRear);
}

void ObjectUpgrade::RemoveButtons()
{
	// The member is emptied before the sprite is disposed of, so nothing finds a dead sign through
	// it, and a second call does nothing.
	if (m_pSign)
		std::exchange(m_pSign, nullptr)->dispose();
	if (m_pCompleteUpgradeButton)
		std::exchange(m_pCompleteUpgradeButton, nullptr)->dispose();
}

// ---- The offer

void ObjectUpgrade::Offer()
{
	// The level has to be tested first: at the top level NextModel would repeat the last model,
	// and it would be offered again.
	if (m_Object.GetUpgradeLevel() >= kiTopLevel ||
		!PlayerStats::Instance()->CheckLevel(NextModel().iPlayerLevel))
		return;
	m_eStep = Step::Offered;
	ShowSign({"Upgrade To", NextModel().pName, std::to_string(NextStats().cost) + " coins"});
}

bool ObjectUpgrade::ClickUpgradeButton(double x, double y)
{
	if (m_eStep != Step::Offered || !MayNow(Want::Question) || !m_Object.Hits(m_pSign, x, y))
		return false;
	NextUpgrade().Ask();
	return true;
}

Purchase ObjectUpgrade::NextUpgrade()
{
	return {.sQuestion = "Are you sure you wish to upgrade this item?",
			.price = ShopPrice::Coins(NextStats().cost),
			.deliver = Bind(this, &ObjectUpgrade::ConfirmUpgrade)};
}

// Goes straight to the sale, without the question that a tap on the sign asks first.
void ObjectUpgrade::Buy() { NextUpgrade().Complete(); }

bool ObjectUpgrade::ConfirmUpgrade()
{
	// A purchase delivered while the work is on is refused, so the period doesn't start over.
	if (IsUnderWay())
		return false;
	m_Object.UpgradeObject(false);
	m_Object.SetDirty();
	SoundManager::PlaySound("BuyUpgrade.mp3");
	return true;
}

// ---- The work

void ObjectUpgrade::Begin()
{
	RemoveButtons();
	// The crate of the previous upgrade may still be falling apart. It is taken off so that two
	// don't stand on the object.
	if (m_UpgradeBox)
		m_UpgradeBox->removeFromParent();
	m_UpgradeBox = New<FunctionalObjectUpgradeBox>();
	m_UpgradeBox->SetPos(m_Settings.vCrate);
	m_Object.addChild(m_UpgradeBox);
	m_Object.m_pLook->setVisible(false);

	// The level hasn't risen yet, so these are the stats of the model being built. The table has
	// minutes and the countdown seconds: 30 minutes become 1800.
	m_pCountdown->SetLength(NextStats().upgradeTimeInMinutes * 60.0);
	// No time left equals -1, so the first UpdateWork on screen fills in the sign.
	m_iSecondsShown = -1;
	m_eStep = Step::Working;
	m_Object.m_iState = FunctionalObject::kiStateUpgrading;
	FunctionalObject::Log("Upgrading " + m_Object.GetID() + " " +
							  std::to_string(m_Object.GetUpgradeLevel() + 1),
						  ServerManager::kiLogTypeFuncObjUpgrading);
}

// Moves the countdown and nothing else; that it has run out is noticed by the next UpdateWork.
void ObjectUpgrade::Progress(double fSeconds) { m_pCountdown->Update(fSeconds, false); }

void ObjectUpgrade::UpdateWork(double fSeconds)
{
	Progress(fSeconds);
	if (m_pCountdown->Finished())
		return FinishWork();
	const int iLeft = int(m_pCountdown->GetTimeLeft());
	// The sign is written again only when the whole second changes: 59.9 and 59.2 both count as
	// 59. Off screen the exchange is not reached, so the old second stays and the sign catches up
	// when the object is seen again.
	if (m_Object.IsOnScreen() && std::exchange(m_iSecondsShown, iLeft) != iLeft)
		ShowSign({"Skip?", std::to_string(GetUpgradeSkipPrice()) + " jewels", m_pCountdown->GetTimeText()});
}

bool ObjectUpgrade::HitsCrate(double x, double y) const
{
	// The crate stands through Done as well as Working, until the upgrade is completed.
	return IsUnderWay() && m_Object.Hits(m_UpgradeBox, x, y);
}

bool ObjectUpgrade::ClickSkipUpgradeButton(double x, double y)
{
	if (m_eStep != Step::Working || !MayNow(Want::Question) || !m_Object.Hits(m_pSign, x, y))
		return false;
	// The answer goes to ConfirmSkipCallback because this purchase holds the price at the time of
	// asking. The callback builds a new one.
	Skip().Ask(Bind(this, &ObjectUpgrade::ConfirmSkipCallback), {});
	return true;
}

Purchase ObjectUpgrade::Skip()
{
	return {.sQuestion = "Are you sure you wish to skip this process?",
			.price = ShopPrice::Jewels(GetUpgradeSkipPrice()),
			.sReason = "Skip Functional Object Upgrade: " + m_Object.GetID(),
			.deliver = Bind(this, &ObjectUpgrade::SkipUpgradePeriod)};
}

// The price may have fallen while the player made up their mind, or the work may be over.
void ObjectUpgrade::ConfirmSkipCallback()
{
	HudManager::Instance()->RemoveDialog();
	if (m_eStep == Step::Working)
		Skip().Complete();
}

bool ObjectUpgrade::SkipUpgradePeriod()
{
	// A skip goes from Working straight to None, without the Complete button or the news.
	CompleteUpgrade();
	FunctionalObject::Log(m_Object.GetID() + " skipped upgrade", ServerManager::kiLogTypeFuncObjSkipUpgrade);
	return true;
}

// ---- Its end

void ObjectUpgrade::FinishWork()
{
	m_eStep = Step::Done;
	RemoveButtons();
	m_pCompleteUpgradeButton = New<UITextButton>(Bind(this, &ObjectUpgrade::completeClicked),
												 UITextButton::kiButtonColourGreen, "Complete");
	// Centres the button's lower edge on vButtons: one 100 wide and 40 high starts 50 to the left
	// and 40 above.
	m_pCompleteUpgradeButton->SetPos(m_Settings.vButtons.Subtract(
		{m_pCompleteUpgradeButton->width() / 2, m_pCompleteUpgradeButton->height()}));
	m_Object.addChild(m_pCompleteUpgradeButton);
	// The news waits for an Update in which MayNow allows it, so it doesn't break into something
	// else.
	m_bToAnnounce = true;
}

void ObjectUpgrade::ShowUpgradeCompleteDialog()
{
	using namespace dialog;
	// Cleared here for both callers: if the player presses Complete before the news was told,
	// Update has nothing left to announce.
	m_bToAnnounce = false;
	const std::string sNews = "Your " + std::string(NextModel().pName) + " has finished upgrading.";
	const Person* pOwner = HouseOwner();
	Description description{.width = 450, .rows = {Text(sNews)}, .wayOut = {Button{"OK"}}};
	// The way there is offered only when the owner is known to be in another room.
	if (pOwner && m_Object.GetRoom() && pOwner->GetLocation() != m_Object.GetRoom()) {
		description.rows = {Text(sNews + "\nWould you like to go there now?")};
		description.wayOut = {Button{"YES", Bind(this, &ObjectUpgrade::UpgradeCompleteGotoRoom)},
							  Button{"NO"}};
	}
	HudManager::Instance()->QueueDialog(New<DialogCard>(description));
}

void ObjectUpgrade::UpgradeCompleteGotoRoom() { TheHouse().TakeOwnerTo(m_Object.GetRoom()); }

void ObjectUpgrade::completeClicked()
{
	if (m_eStep != Step::Done || !MayNow(Want::Control))
		return;
	// The dialog has to come before CompleteUpgrade, since its text uses NextModel. Once the level
	// has gone from 0 to 1, that would name the second model.
	ShowUpgradeCompleteDialog();
	FunctionalObject::Log(m_Object.GetID() + " Upgraded", ServerManager::kiLogTypeFuncObjUpgradeComplete);
	CompleteUpgrade();
	PerformSave();
}

void ObjectUpgrade::CompleteUpgrade()
{
	m_eStep = Step::None;
	RemoveButtons();
	// Relies on the crate that Begin made: a skip gets here from Working, the Complete button from
	// Done.
	m_UpgradeBox->Burst();
	m_Object.m_pLook->setVisible(true);
	m_Object.Upgrade(m_Object.GetUpgradeLevel() + 1);
	m_Object.m_iState =
		m_Object.HasConsumables() ? FunctionalObject::kiStateStocked : FunctionalObject::kiStateIdle;
	m_Object.SetDirty();
}

// ---- Older saves

uint32_t ObjectUpgrade::GetWord() const
{
	Bitset word;
	word.SetBits(1, kiValidBit, 1);
	word.SetBits(m_Object.GetUpgradeLevel(), kiLevelAt, kiLevelBits);
	word.SetBits(IsUnderWay(), kiUnderWayBit, 1);
	// The 21 bits hold up to 2097151 seconds, a little over 24 days. Work that waits to be
	// completed is written as under way too.
	word.SetBits(IsUnderWay() ? uint32_t(m_pCountdown->GetTimeLeft()) : 0, kiLeftAt, kiLeftBits);
	return word.GetRawData();
}

void ObjectUpgrade::SetWord(uint32_t uiWord)
{
	const Bitset word(uiWord);
	// A word without the valid bit, such as 0, leaves the object as it is.
	if (!word.GetBits(kiValidBit, 1))
		return;
	m_Object.SetUpgradeState(int(word.GetBits(kiLevelAt, kiLevelBits)));
	if (word.GetBits(kiUnderWayBit, 1)) {
		// The level is set before this because the next model follows from it. The timer comes
		// last, so that starting the upgrade doesn't replace the saved time with the full period.
		m_Object.UpgradeObject(false);
		m_pCountdown->RestoreTimer(word.GetBits(kiLeftAt, kiLeftBits));
	}
}

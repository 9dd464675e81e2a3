/*
 * Runs an object in a room that can be tapped, stocked with consumables, kept busy by a job and
 * upgraded. A tap opens the stock browser; a choice goes through Stock, Buy and completeStock,
 * which adds the item and sets the state. Update moves job, stock and upgrade on during play,
 * while ProgressTo and ProgressStep make up for other time that has passed. That catching up goes
 * by m_iState and m_uiTimeStamp, so a change of state belongs together with a new stamp.
 */
#include "world/functionalObject/FunctionalObject.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "engine/audio/SoundManager.h"
#include "engine/skeletal/SkeletalSprite.h"
#include "engine/sprite/SSSprite.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "goals/achievements/AchievementManager.h"
#include "online/server/LocalPushManager.h"
#include "online/server/ServerManager.h"
#include "platform/base/Number.h"
#include "platform/base/Value.h"
#include "screens/WhatIsOpen.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/hud/widgets/ProgressBar.h"
#include "screens/shop/Purchase.h"
#include "world/collectable/CollectableManager.h"
#include "world/functionalObject/stock/ConsumableObject.h"
#include "world/functionalObject/stock/StockBrowser.h"
#include "world/functionalObject/upgrade/ObjectUpgrade.h"
#include "world/house/room/Room.h"

FunctionalObject::FunctionalObject(int x, int y, std::string sID, int iType)
	: GameObject(x, y),
	  StockSlots(static_cast<Sprite&>(*this)),
	  m_pExclamationIcon(New<SSSprite>("hud", "EXCLAMATION")),
	  m_pLook(New<Sprite>()),
	  m_pProgressBar(New<ProgressBar>()),
	  m_ID(std::move(sID)),
	  m_iType(iType)
{
	m_pLook->setName(m_ID);
	addChild(m_pLook);
	m_pProgressBar->SetPosition(x, y + 30);
	addChild(m_pProgressBar);

	m_pExclamationIcon->setName("EXCLAMATION");
	m_pExclamationIcon->centrePivot();
	m_pExclamationIcon->setPosition(x, y - 80);
	m_pExclamationIcon->setVisible(false);
	addChild(m_pExclamationIcon);

	if (const int iItem = InactiveTimeItem())
		m_InactiveTimer = Inventory::Instance()->GetNumItem(iItem);
}

FunctionalObject::~FunctionalObject() = default;

bool FunctionalObject::IsInOrder() const { return m_Room && m_Room->IsBuilt(); }

// ---- In its room

void FunctionalObject::EnterBeforeFade() { m_bVisible = true; }

void FunctionalObject::ExitAfterFade()
{
	// CloseBrowser also releases the character, whom opening the browser has locked.
	m_bVisible = false;
	if (MenuActive())
		CloseBrowser();
}

void FunctionalObject::Update(double fSeconds)
{
	UpdateJob(fSeconds);
	if (TickConsumables(fSeconds, m_bVisible))
		RanOut(" Finished");
	if (m_pUpgrade)
		m_pUpgrade->Update(fSeconds);
	const bool bAboutUpgrade = m_pUpgrade && m_pUpgrade->IsOfferedOrUnderWay();
	m_pExclamationIcon->setVisible(m_bHasExclamationIcon && !bAboutUpgrade && !HasConsumables());
}

// What the end of a job means is for the kind to say.
void FunctionalObject::UpdateJob(double fSeconds)
{
	if (!m_bTimerEnabled)
		return;
	m_pProgressBar->Update(fSeconds, m_bVisible);
	m_bTimerEnabled = !m_pProgressBar->Finished();
}

void FunctionalObject::RanOut(const std::string& sLogEnding)
{
	// Only a stocked object falls back to idle, and only when nothing is left. With more in stock
	// it stays stocked, and SetDirty's new stamp is where the next catching up starts.
	if (m_iState == kiStateStocked && !HasConsumables())
		m_iState = kiStateIdle;
	Log(m_ID + sLogEnding, ServerManager::kiLogTypeFuncObjFinished);
	SetDirty();
}

// ---- Its look

void FunctionalObject::ShowPicture(const std::string& sSheet, const std::string& sImage, const Vec2F& vOffset)
{
	// Remembered for DressLook, which may have to wait for the sheet. Either m_pPicture or
	// m_pFlashSprite is set and the other emptied, and DressLook tells by that what it has to
	// dress.
	m_Shown = {.sSheet = sSheet, .sSubPath = sImage};
	m_pLook->removeChildren();
	m_pFlashSprite = nullptr;
	m_pPicture = New<Sprite>();
	m_pPicture->SetPos(m_vPosition.Add(vOffset));
	m_pLook->addChild(m_pPicture);
	DressLook();
}

void FunctionalObject::ShowFigure(const Figure& figure)
{
	m_Shown = figure;
	m_pLook->removeChildren();
	m_pPicture = nullptr;
	m_pFlashSprite = New<SkeletalSprite>(figure.sSkeleton);
	// A new figure stands so that its own origin is at 0.
	m_pFlashSprite->SetPos(m_vPosition.Add(figure.vOffset).Add({m_pFlashSprite->x(), 0}));
	m_pLook->addChild(m_pFlashSprite);
	DressLook();
}

void FunctionalObject::RefreshSprites() { DressLook(); }

// Most of the time the sheet is not there: the look stays bare until its room is entered.
void FunctionalObject::DressLook()
{
	if (!SpriteSheetManager::Instance()->IsSpriteSheetLoaded(m_Shown.sSheet))
		return;
	if (m_pPicture)
		return m_pPicture->SetBitmapFromSpriteSheet(m_Shown.sSheet, m_Shown.sSubPath);
	for (int iOrder = 0; iOrder < m_pFlashSprite->GetNumBones(); ++iOrder)
		for (BoneSprite* pBone : m_pFlashSprite->GetBoneArrayByDrawOrder(iOrder)) {
			// A bone takes the image that boneImages names for it, otherwise the one with its own
			// name. With the path "Set/", a bone "Arm" listed as "Bent" gets "Set/Bent", and an
			// unlisted "Leg" gets "Set/Leg".
			const auto other = m_Shown.boneImages.find(pBone->GetName());
			const std::string& sImage = other != m_Shown.boneImages.end() ? other->second : pBone->GetName();
			pBone->SetBitmapFromSpriteSheet(m_Shown.sSheet, m_Shown.sSubPath + sImage);
		}
}

Vec2F FunctionalObject::GetScreenPosition() const
{
	// The middle of what is drawn, or the object's own position while the look is bare. A look at
	// x = 100 that is 40 wide gives 120; in a room at -300 that is -180 on the screen.
	const display::Rectangle look = m_pLook->bounds(this);
	const Vec2F vInRoom =
		look.width > 0 ? Vec2F(look.x + look.width / 2, look.y + look.height / 2) : m_vPosition;
	return vInRoom.Add({m_Room ? m_Room->x() : 0, 0});
}

// ---- Taps

bool FunctionalObject::Hits(display::Node* pShown, double x, double y) const
{
	if (!pShown || !pShown->visible())
		return false;
	// The point comes in this object's coordinates and goes by way of the stage into those of the
	// tested node, which may have a place of its own.
	const display::Point onStage = localToGlobal(x, y);
	const display::Point point = pShown->globalToLocal(onStage.x, onStage.y);
	return pShown->hitTest(point.x, point.y, true) != nullptr;
}

bool FunctionalObject::ClickUpgradeButton(double x, double y)
{
	return m_pUpgrade && m_pUpgrade->ClickUpgradeButton(x, y);
}

UpgradeSign* FunctionalObject::GetUpgradeSign() const { return m_pUpgrade ? m_pUpgrade->GetSign() : nullptr; }

bool FunctionalObject::ClickSkipUpgradeButton(double x, double y)
{
	return m_pUpgrade && m_pUpgrade->ClickSkipUpgradeButton(x, y);
}

bool FunctionalObject::ClickSkipButton(double x, double y)
{
	return m_pProgressBar->ClickedSkip(int(x), int(y));
}

double FunctionalObject::GetFootY() const { return m_pLook->bounds(this).bottom(); }

bool FunctionalObject::IsInside(double x, double y)
{
	if (MenuActive())
		return false;
	return Hits(m_pLook, x, y) || Hits(m_pExclamationIcon, x, y) ||
		   (m_pUpgrade && m_pUpgrade->HitsCrate(x, y));
}

bool FunctionalObject::CanOpen() const { return MayNow(Want::Control); }

// More than a question: during an upgrade it makes the ghost speak and plays a sound, so ask it
// only for a real tap.
bool FunctionalObject::AnswersTap() const
{
	if (!CanOpen())
		return false;
	if (IsUpgrading())
		Refuse("You can't use this until it has finished upgrading.");
	return !IsUpgrading();
}

void FunctionalObject::MouseClick(const Vec2F&)
{
	if (!AnswersTap() || m_bInStock || m_bStocking || !m_pConsumablesBrowser)
		return;
	LockCharacter(true);
	m_pConsumablesBrowser->Show();
}

void FunctionalObject::Refuse(const std::string& sWhy)
{
	Ghost::Instance()->ShowTextWithIntro(sWhy);
	SoundManager::PlaySound("Dud.mp3");
}

// ---- The browser

void FunctionalObject::CreateConsumablesBrowser(StockBrowserOptions options)
{
	// Copied before options is moved into the browser; Stock puts it into the reason for the
	// purchase.
	m_title = options.sTitle;
	if (!options.onChosen)
		options.onChosen = Bind(this, &FunctionalObject::Stock);
	m_pConsumablesBrowser = New<StockBrowser>(*this, std::move(options));
}

bool FunctionalObject::MenuActive() const
{
	return m_pConsumablesBrowser && m_pConsumablesBrowser->IsShown();
}

void FunctionalObject::CloseBrowser()
{
	// The browser is given up and not just hidden, so a new one must be made before a tap can show
	// it again. The character is unlocked even if there was none.
	if (Ref<StockBrowser> browser = std::exchange(m_pConsumablesBrowser, nullptr))
		browser->Close();
	LockCharacter(false);
}

// Compares names without regard to case and returns the row's m_iType, or -1 after a trace if none
// fits. Small takes an unsigned char, as std::tolower is undefined for most negative values.
int FunctionalObject::GetStockIndexFromID(const std::string& sName) const
{
	auto Small = [](unsigned char c) { return std::tolower(c); };
	for (const ConsumableSettings& row : GetRows())
		if (std::ranges::equal(row.m_NameString, sName, {}, Small, Small))
			return row.m_iType;
	Trace("ERROR - Stock Item Incorrect: " + sName);
	return -1;
}

std::string FunctionalObject::GetStockItemIconFromIndex(int iRow) const
{
	const ConsumableSettings* pRow = GetRow(iRow);
	return pRow ? "objects/Consumables/" + pRow->m_ImageString + "IS_CUSTOM" : "";
}

// ---- Stocking

int FunctionalObject::GetCostToStock(int iRow, int iCount) const
{
	if (iRow < 0)
		Trace("No item index passed to FunctionalObject.GetCostToStock(), defaulting to 0");
	const ConsumableSettings* pRow = GetRow(std::max(iRow, 0));
	// Multiplied in 64 bits before it is clamped: 50 times 3 is 150, but 2,000,000 times 2,000
	// would overflow an int. Where there is no such row the cost is 0.
	return pRow ? ClampToInt32(int64_t(StockBrowser::PriceOf(*pRow).iAmount) * iCount) : 0;
}

bool FunctionalObject::CanStock(int iRowFromOne) const
{
	// Rows are counted from one here: CanStock(1) asks about row 0, which is why Stock adds 1.
	const ConsumableSettings* pRow = GetRow(iRowFromOne - 1);
	return pRow && Purchase{.price = StockBrowser::PriceOf(*pRow)}.Affordable();
}

// CanStock also proves that the row exists, so it must stand before the energy check, which uses
// the row unchecked.
void FunctionalObject::Stock(int iRow)
{
	// The tiles stay within reach behind a question.
	if (MayNow(Want::TouchWindow) && CanStock(iRow + 1) &&
		PlayerStats::Instance()->EnoughEnergy(GetRow(iRow)->m_iEnergyToStock))
		Buy(iRow, "Purchase Premium Consumable: " + m_title);
}

void FunctionalObject::Buy(int iRow, const std::string& sReason)
{
	// The row must exist. Its index is kept in m_iStockIndex because completeStock takes no
	// argument and, for jewels, comes only after a question. Coins are spent without one.
	const ConsumableSettings& row = *GetRow(m_iStockIndex = iRow);
	const Purchase purchase{.sQuestion = "Are you sure you wish to buy a " + row.m_NameString + "?",
							.price = StockBrowser::PriceOf(row),
							.sReason = sReason,
							.deliver = Bind(this, &FunctionalObject::completeStock)};
	if (purchase.price.bJewels)
		purchase.Ask();
	else
		purchase.Complete();
}

bool FunctionalObject::completeStock()
{
	CloseBrowser();
	// If the item is not added, false goes back to the purchase before experience, energy or state
	// are touched. The browser is closed either way.
	if (!AddConsumable(m_iStockIndex))
		return false;
	const ConsumableSettings& row = *GetRow(m_iStockIndex);
	if (const ShopPrice price = StockBrowser::PriceOf(row); !price.bJewels)
		HudManager::Instance()->PopText("-" + std::to_string(price.iAmount), GetScreenPosition().x,
										GetScreenPosition().y);
	AddXP();
	PlayerStats::Instance()->UseEnergy(row.m_iEnergyToStock);
	m_iState = kiStateStocked;
	SetDirty();
	LocalPushManager::Instance()->cancelNotification(LocalPushManager::NOTIFICATION_STOCK_EMPTY_3_DAYS);
	Log("Stocked " + m_ID + " - " + std::to_string(m_iStockIndex), ServerManager::kiLogTypeFuncObjStocked);
	PlayStockSound();
	return true;
}

void FunctionalObject::PlayStockSound() const { SoundManager::PlaySound("KitchenStock.mp3"); }

void FunctionalObject::AddXP() const
{
	constexpr int kiXP = 10;
	const Vec2F vOnScreen = GetScreenPosition();
	CollectableManager::Instance()->SpawnXP(vOnScreen.x, vOnScreen.y, kiXP);
}

void FunctionalObject::Log(const std::string& sText, int iLogType)
{
	if (!QMR::m_bVisitingMode)
		ServerManager::Instance()->AddLog(sText, iLogType);
}

// Where the inventory keeps for how long the object has stood unused; 0 for one of which it doesn't.
int FunctionalObject::InactiveTimeItem() const
{
	constexpr std::pair<std::string_view, int> kaItems[] = {
		{"DVDPlayer", InventoryItem::kiTVTimeInactive},
		{"Toilet", InventoryItem::kiToiletTimeInactive},
		{"WashingBasket", InventoryItem::kiWashingTimeInactive},
		{"KitchenTable", InventoryItem::kiTableTimeInactive},
	};
	for (auto [sID, iItem] : kaItems)
		if (sID == m_ID)
			return iItem;
	return 0;
}

bool FunctionalObject::IsStockingReminderNecessary() const
{
	constexpr int kiReminderTime = 1800;
	return m_InactiveTimer > kiReminderTime;
}

void FunctionalObject::ResetInactiveTimer()
{
	m_InactiveTimer = 0;
	if (const int iItem = InactiveTimeItem())
		Inventory::Instance()->SetItem(iItem, 0);
	SaveGame();
}

// ---- The job

void FunctionalObject::StartTimer()
{
	if (const ConsumableSettings* pRow = GetRow(m_iStockIndex)) {
		m_pProgressBar->SetLength(pRow->m_fTimeToStock, pRow->m_iSkipFee);
		m_bTimerEnabled = true;
	}
}

void FunctionalObject::SkipCallback(int iAnswer)
{
	constexpr int kiSkipJewels = 5;
	SkipWait(iAnswer, kiSkipJewels);
}

void FunctionalObject::SkipWait(int iAnswer, int iJewels)
{
	Ghost::Instance()->Dismiss();
	// The wait may have ended while the ghost was asking; then nothing is bought.
	if (iAnswer == Ghost::kiArg_Buy && m_pProgressBar->GetTimeLeft() > 0)
		Purchase{.price = ShopPrice::Jewels(iJewels),
				 .sReason = m_SkipString,
				 .deliver = Bind(this, &FunctionalObject::EndWait)}
			.Complete();
}

bool FunctionalObject::EndWait()
{
	constexpr double kfLongAgo = 1e9; // any later load finds the wait over
	m_pProgressBar->Skip();
	m_bDirty = true;
	// Not by SetDirty, which would stamp the present. With the server at 1,700,000,000 the stamp
	// becomes 700,000,000, so a later ProgressTo finds at least 1,000,000,000 seconds gone.
	m_uiTimeStamp = PlayerStats::Instance()->GetEstimatedServerTime() - kfLongAgo;
	return true;
}

// ---- Upgrades

void FunctionalObject::OfferUpgrades(const UpgradeSettings& settings)
{
	// Must come before the saved flags and state are applied: without m_pUpgrade, SetFlags drops
	// its word and Restore turns an upgrade under way into idle.
	m_pUpgrade = New<ObjectUpgrade>(*this, settings);
}

bool FunctionalObject::IsUpgrading() const { return m_pUpgrade && m_pUpgrade->IsUnderWay(); }

std::string FunctionalObject::GetUpgradeDelay() const
{
	// Empty when there is no use to wait for. With time left and goods to take out, the text tells
	// both, the wait first.
	if (IsUpgrading() || !IsInUse())
		return "";
	const double fSeconds = GetTimeInUse();
	const std::string sWait =
		fSeconds > 0 ? "It is in use for another " + ProgressBar::ConvertTimeToText(fSeconds) + ". " : "";
	const bool bMustCollect = m_bStocking || m_bInStock;
	return sWait + (bMustCollect ? "Take out what it makes, and it offers the upgrade."
								 : "Then it offers the upgrade.");
}

void FunctionalObject::Upgrade(int iLevel)
{
	m_iUpgradeState = iLevel;
	AchievementManager::Instance()->ReportAction(AchievementManager::ACTION_OBJECT_UPGRADE,
												 Value{{"functionalObject", m_iType}});
	SetupAnimation();
}

void FunctionalObject::UpgradeObject(bool bPay)
{
	// With no upgrade to be had, or none above this level, the state goes back to idle, or a
	// restored object would stay marked as upgrading.
	if (!m_pUpgrade || m_iUpgradeState >= ObjectUpgrade::kiTopLevel)
		m_iState = kiStateIdle;
	else if (bPay)
		m_pUpgrade->Buy();
	else
		m_pUpgrade->Begin();
}

// ---- The saved record

void FunctionalObject::SetDirty()
{
	m_bDirty = true;
	PlayerStats::Instance()->ForceBankDeposit();
	m_uiTimeStamp = PlayerStats::Instance()->GetEstimatedServerTime();
}

void FunctionalObject::SetUpgradeState(int iLevel)
{
	m_iUpgradeState = std::clamp(iLevel, 0, ObjectUpgrade::kiTopLevel);
	if (m_iUpgradeState > 0)
		Upgrade(m_iUpgradeState);
}

void FunctionalObject::Restore()
{
	// Begun again without buying it a second time; the time since the stamp is then for ProgressTo
	// to take off.
	if (m_iState == kiStateUpgrading)
		UpgradeObject(false);
}

uint32_t FunctionalObject::GetFlags() const { return m_pUpgrade ? m_pUpgrade->GetWord() : 1; }

void FunctionalObject::SetFlags(uint32_t uiWord)
{
	if (m_pUpgrade)
		m_pUpgrade->SetWord(uiWord);
}

void FunctionalObject::AdoptLegacyState()
{
	const ProgressBar* pRunning = m_bTimerEnabled ? m_pProgressBar.get() : nullptr;
	if (IsUpgrading())
		pRunning = m_pUpgrade->GetCountdown();
	else if (const ConsumableObject* pItem = GetConsumable()) {
		m_iState = kiStateStocked;
		pRunning = pItem->GetProgressBar();
	}
	// Sets the stamp back by what the running bar has done: 600 seconds long with 450 left means
	// 150 seconds ago. An upgrade goes before stock, and stock before a job; with none of them the
	// stamp is the present.
	const double fRun = pRunning ? pRunning->m_fTimerLengthSeconds - pRunning->GetTimeLeft() : 0;
	m_uiTimeStamp = PlayerStats::Instance()->GetEstimatedServerTime() - std::max(0.0, fRun);
	// Not by SetDirty: its deposit would move the time from which the rent has yet to catch up.
	m_bDirty = true;
}

// ---- Catching up

void FunctionalObject::ProgressTo(double fServerTime, double fSecondsLost)
{
	// Taken before the lost seconds move the stamp, so this call still counts from the saved one.
	const double fElapsed = fServerTime - m_uiTimeStamp;
	if (fSecondsLost > 0 && m_iState != kiStateIdle) {
		m_uiTimeStamp += fSecondsLost; // or the next load would count them after all
		m_bDirty = true;
	}
	// A stamp later than the server time means no progress yet. Stamp 1000 at time 940 gives 60
	// ahead; ProgressStep(100) then uses up those 60 and progresses by 40.
	m_fStampAhead = std::max(0.0, -fElapsed);
	// Capped before the cast, which is undefined for a double beyond the range of int.
	if (fElapsed >= 0)
		ProgressTime(int(std::min<double>(fElapsed, INT32_MAX)));
}

void FunctionalObject::ProgressStep(int iSeconds)
{
	const int iBeforeStamp = int(std::min<double>(iSeconds, m_fStampAhead));
	m_fStampAhead -= iBeforeStamp;
	if (iSeconds > iBeforeStamp)
		ProgressTime(iSeconds - iBeforeStamp);
}

void FunctionalObject::ProgressTime(int iSeconds)
{
	// At most one of stock, upgrade and job moves on, chosen by m_iState; an idle object ignores
	// the time.
	if (m_iState == kiStateStocked && ProgressFirstConsumable(iSeconds))
		RanOut(" Finished on reload");
	else if (m_iState == kiStateUpgrading && m_pUpgrade)
		m_pUpgrade->Progress(iSeconds);
	else if (m_iState == kiStateActive)
		UpdateJob(iSeconds);
}

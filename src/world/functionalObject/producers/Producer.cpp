#include "world/functionalObject/producers/Producer.h"

#include "data/player/inventory/Inventory.h"
#include "data/tables/GoodsKinds.h"
#include "engine/audio/SoundManager.h"
#include "engine/particle/ParticleEmitter_PressSmoke.h"
#include "engine/particle/ParticleMan.h"
#include "engine/skeletal/SkeletalSprite.h"
#include "engine/utility/MathsHelper.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestManager.h"
#include "online/server/LocalPushManager.h"
#include "platform/base/Number.h"
#include "screens/dialogs/PurchaseConfirmationDialog.h"
#include "screens/hud/HudManager.h"
#include "screens/hud/widgets/ProgressBar.h"
#include "screens/shop/Purchase.h"
#include "world/functionalObject/producers/JobPanel.h"
#include "world/functionalObject/producers/menus/CollectObjectMenu.h"
#include "world/house/room/Room.h"

Producer::Producer(int x, int y, int iType, ProducerSettings settings)
	: FunctionalObject(x, y, GoodsKind::MakersID(iType), iType),
	  m_Goods(GoodsKind::MadeBy(iType)),
	  m_Settings(std::move(settings)),
	  m_pSky(New<Sprite>())
{
	m_pSky->setTouchable(false);
	addChildAt(m_pSky, 0);
	m_ConsumableSettings = TableOf(m_Goods.pCategory);
	PlaceBar(JobPanel::kvBarAlone);
}

Producer::~Producer() { StopCraftingSound(); }

bool Producer::IsInOrder() const
{
	return FunctionalObject::IsInOrder() && (!m_Settings.uiQuest || IsQuestDone(*m_Settings.uiQuest));
}

std::string Producer::Worded(std::string sText) const
{
	auto Fill = [&](std::string_view sGap, const std::string& sWord) {
		if (const size_t iAt = sText.find(sGap); iAt != std::string::npos)
			sText.replace(iAt, sGap.size(), sWord);
	};
	Fill("{producer}", GetID());
	Fill("{row}", std::to_string(m_iStockIndex));
	Fill("{name}", GetProduct().m_NameString);
	return sText;
}

void Producer::Log(const ProducerSettings::LogLine& line) const
{
	if (line.iType != ProducerSettings::kiNoLog)
		FunctionalObject::Log(Worded(line.sText), line.iType);
}

// ---- The job

bool Producer::IsCookedOrCooking(int iRow) const { return iRow == -1 ? m_bStocking : iRow == m_iStockIndex; }

double Producer::GetCookTimeRemaining() const { return m_bStocking ? m_pProgressBar->GetTimeLeft() : 0; }

double Producer::GetTimeToCookItem(int iRow) const
{
	const ConsumableSettings* pRow = GetRow(iRow);
	return pRow ? pRow->m_fTimeToStock / 60 : 0;
}

bool Producer::HasConsumables(int) const { return m_bInStock || (m_bStocking && m_Settings.bHoldsFromStart); }

bool Producer::HasConsumable(int iRow, int) const { return HasConsumables() && iRow == m_iStockIndex; }

void Producer::Cook(int iRow)
{
	if (!IsIdle() || !GetRow(iRow))
		return;
	// A task that counts jobs has to have seen it idle.
	Quests().RefreshTasks();
	m_iStockIndex = iRow;
	m_iState = m_Settings.record.iWorkingState;
	StartTimer();
	ShowState();
	SetDirty();
	PerformSave();
	Log(m_Settings.started);
	ScheduleNotification();
	SoundManager::PlaySound(m_Settings.sounds.sStart);
	PlayCraftingSound(m_Settings.sounds.iWorkTimes);
}

void Producer::StartTimer()
{
	m_pProgressBar->SetLength(GetTimeToCookItem(m_iStockIndex));
	m_pProgressBar->SetVisible(true);
	m_bStocking = m_bTimerEnabled = true;
}

void Producer::DropJob()
{
	m_bStocking = m_bTimerEnabled = m_bInStock = false;
	m_pProgressBar->SetVisible(false);
}

int Producer::NotificationID() const
{
	const int iOwn = m_Settings.ready.iID;
	return iOwn ? iOwn : LocalPushManager::NOTIFICATION_PRODUCER_READY + GetType();
}

void Producer::ScheduleNotification() const
{
	const ProducerSettings::Notification& ready = m_Settings.ready;
	LocalPushManager::Instance()->ScheduleNotification(NotificationID(), int(GetCookTimeRemaining()),
													   Worded(ready.sTitle), Worded(ready.sText));
}

void Producer::Update(double fSeconds)
{
	FunctionalObject::Update(fSeconds);
	if (m_bStocking && m_pProgressBar->Finished() && !BeginNextPhase()) {
		Finish();
		if (m_Settings.record.bStockedAtEnd)
			m_iState = kiStateStocked;
		if (m_Settings.record.bSavesEnd)
			SetDirty();
	}
	if (!m_bVisible)
		return;
	UpdatePanel(fSeconds);
	if (m_pFlashSprite)
		m_pFlashSprite->Update(fSeconds);
	else if (m_Animator && m_Animator->IsActive())
		m_Animator->Update(fSeconds);
}

void Producer::Finish()
{
	DropJob();
	m_bInStock = true;
	StopCraftingSound();
	ShowState();
	Log(m_Settings.finished);
	LocalPushManager::Instance()->cancelNotification(NotificationID());
}

// ---- Skipping

Purchase Producer::SkipFor(int iJewels)
{
	return {.price = ShopPrice::Jewels(iJewels),
			.sReason = m_Settings.skip.sReason,
			.deliver = Bind(this, &Producer::SkipJob)};
}

void Producer::SkipCookingClick()
{
	const int iJewels = m_Settings.skip.fee(GetCookTimeRemaining());
	m_textTimer = 0;
	if (m_Settings.skip.bTestsPurseFirst && !SkipFor(iJewels).Affordable())
		return;
	auto question = New<PurchaseConfirmationDialog>(
		GetSkipQuestion(), true, iJewels, Bind(this, &Producer::ConfirmSkipCooking, iJewels), nullptr);
	question->SetToDefaultPosition();
	HudManager::Instance()->QueueDialog(question, {.bAtFront = true, .bShowNow = true});
}

void Producer::ConfirmSkipCooking(int iJewels)
{
	HudManager::Instance()->RemoveDialog();
	if (m_bStocking || (m_bInStock && m_Settings.skip.bChargedWhenLate))
		SkipFor(iJewels).Complete();
}

// Nothing is saved here: the payment saves both.
bool Producer::SkipJob()
{
	if (BeginNextPhase())
		ScheduleNotification();
	else {
		if (m_bStocking)
			Finish();
		m_iState = kiStateStocked;
	}
	SetDirty();
	Quests().RefreshTasks();
	return true;
}

// ---- Collecting

std::string Producer::GetProductPicture(const ConsumableSettings& row) const
{
	return row.m_ImagePath + row.m_ImageString;
}

void Producer::RunStoreMenu()
{
	CollectObjectMenu::Run({.sPicture = GetProductPicture(GetProduct()),
							.sText = GetProduct().m_sCompletionText,
							.store = Bind(this, &Producer::StoreFood),
							.bClosingStores = true});
}

void Producer::StoreFood()
{
	Inventory::Instance()->AddItem(GetProduct().m_iInventoryIndex, 1);
	ReturnToIdle(m_Settings.stored);
}

void Producer::ReturnToIdle(const ProducerSettings::LogLine& line)
{
	m_bInStock = false;
	m_iState = kiStateIdle;
	ShowState();
	SetDirty();
	PerformSave();
	Log(line);
}

// ---- The saved record

void Producer::SetItemIndex(int iCode, Table)
{
	m_iStockIndex = ClampToInt32(int64_t(iCode) - m_Settings.record.iCodeOfFirstRow);
}

// A running job gets its whole length; the catch-up runs it down.
void Producer::Restore()
{
	FunctionalObject::Restore();
	const bool bHasRow = GetRow(m_iStockIndex) != nullptr;
	if (!bHasRow)
		m_iStockIndex = 0;
	DropJob();
	m_bInStock = bHasRow && m_iState == kiStateStocked;
	if (bHasRow && IsWorkingState(m_iState))
		StartTimer();
	else if (IsIdle())
		m_iState = kiStateIdle;
	ShowState();
}

// A job that runs out is finished by the first frame.
void Producer::ProgressTime(int iSeconds)
{
	if (IsUpgrading())
		FunctionalObject::ProgressTime(iSeconds);
	if (!m_bStocking)
		return;
	m_pProgressBar->Update(iSeconds, false);
	if (m_pProgressBar->Finished())
		BeginNextPhase();
}

// ---- In its room

void Producer::EnterBeforeFade()
{
	FunctionalObject::EnterBeforeFade();
	m_pProgressBar->InitText();
	if (!m_pPanel && !QMR::m_bVisitingMode) {
		m_pPanel = New<JobPanel>(
			JobPanel::Button{m_Settings.skip.sLabel, Bind(this, &Producer::SkipCookingClick)},
			JobPanel::Button{m_Settings.look.sCollectLabel, Bind(this, &Producer::RunStoreMenu)});
		m_pPanel->SetPos(m_vPosition.Add(m_Settings.look.vPanel));
		// In front of the people, who like to stand just there.
		GetRoom()->AddToRoomLayer(m_pPanel, Room::kiRoomLayerFore);
		m_pProgressBar->removeFromParent(); // it goes on top of the panel
		GetRoom()->AddToRoomLayer(m_pProgressBar, Room::kiRoomLayerFore);
	}
	ShowState();
}

void Producer::Enter()
{
	if (m_bStocking)
		PlayCraftingSound(m_Settings.sounds.iWorkTimes);
}

void Producer::Exit() { StopCraftingSound(); }

void Producer::ExitAfterFade()
{
	FunctionalObject::ExitAfterFade();
	SetSmoking(false);
	m_pProgressBar->DestroyText();
	m_textTimer = 0;
	if (m_pPanel)
		std::exchange(m_pPanel, nullptr)->dispose();
}

// The buttons answer for themselves; the tap only must not reach what is behind them.
bool Producer::ClickSkipButton(double x, double y) { return visible() && Hits(m_pPanel, x, y); }

bool Producer::IsInside(double x, double y)
{
	return visible() && !ClickSkipButton(x, y) && FunctionalObject::IsInside(x, y);
}

void Producer::TogglePanel()
{
	constexpr double kfSeconds = 3;
	m_textTimer = m_textTimer > 0 ? 0 : kfSeconds;
}

void Producer::PlaceBar(const Vec2F& vOnPanel)
{
	const Vec2F vBar = m_vPosition.Add(m_Settings.look.vPanel).Add(vOnPanel);
	m_pProgressBar->SetPosition(int(vBar.x), int(vBar.y));
}

void Producer::UpdatePanel(double fSeconds)
{
	if (!m_pPanel)
		return;
	m_textTimer = std::max(0.0, m_textTimer - fSeconds);
	const bool bOnTap = m_Settings.look.bPanelOnTap;
	const bool bWorking = m_bStocking && (!bOnTap || m_textTimer > 0);
	m_pPanel->Show(
		{.bCaption = bWorking || (m_bInStock && !bOnTap), .bSkip = bWorking, .bCollect = m_bInStock});
	PlaceBar(m_pPanel->GetBarPlace());
}

// ---- Its look and sound

void Producer::StandPicture(const std::string& sImage)
{
	ShowPicture(m_Settings.look.sSheet, sImage, m_Settings.look.vFoot);
	m_Animator = New<SpriteAnimator>(SpriteAnimator::kiBob, m_pPicture);
	RefreshSprites();
}

void Producer::RefreshSprites()
{
	FunctionalObject::RefreshSprites();
	if (const display::Node* pImage = m_pPicture ? m_pPicture->GetImage() : nullptr) {
		m_pPicture->setPivotX(pImage->width() / 2);
		m_pPicture->setPivotY(pImage->height());
	}
}

void Producer::ShowState()
{
	const ProducerSettings::Look& look = m_Settings.look;
	if (m_pPanel && (m_bStocking || m_bInStock))
		m_pPanel->SetCaption(Worded(m_Settings.sCaption));
	UpdatePanel(0);
	SetSmoking(look.vSmoke && m_bStocking && m_bVisible);
	if (!m_Animator)
		return;
	m_Animator->Stop();
	const int iMotion = m_bStocking ? look.iWorking : m_bInStock ? look.iReady : look.iIdle;
	if (iMotion != ProducerSettings::kiStill) {
		m_Animator->SetType(iMotion);
		m_Animator->Start();
	}
}

std::string Producer::PickSmoke() { return MathsHelper::RandomInt(1, 2) == 1 ? "SMOKE_1" : "SMOKE_3"; }

void Producer::SetSmoking(bool bSmoking)
{
	constexpr int kiPuffs = 100;
	if (m_smokeEmitter && !bSmoking)
		Particles()->removeEmitter(std::exchange(m_smokeEmitter, nullptr));
	if (m_smokeEmitter || !bSmoking)
		return;
	const Vec2F vChimney = m_vPosition.Add(*m_Settings.look.vSmoke);
	m_smokeEmitter = New<ParticleEmitter_PressSmoke>("particles", PickSmoke(), kiPuffs, 0, m_pSky);
	m_smokeEmitter->setPos(vChimney.x, vChimney.y);
	Particles()->addEmitter(m_smokeEmitter);
}

void Producer::PlayCraftingSound(int iTimes)
{
	constexpr double kfVolume = 0.4;
	StopCraftingSound();
	if (m_bVisible)
		m_pCookingSound = SoundManager::PlayRepeated(m_Settings.sounds.sWork, kfVolume, iTimes);
}

void Producer::StopCraftingSound()
{
	if (Ref<SoundChannel> sound = std::exchange(m_pCookingSound, nullptr))
		sound->stop();
}

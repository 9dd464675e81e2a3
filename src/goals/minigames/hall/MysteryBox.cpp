#include "goals/minigames/hall/MysteryBox.h"

#include "data/player/PlayerStats.h"
#include "engine/skeletal/SkeletalSprite.h"
#include "engine/sprite/SSSprite.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "engine/utility/MathsHelper.h"
#include "engine/utility/TimeFormatter.h"
#include "engine/widgets/TextObject.h"
#include "game/play/InPlay.h"
#include "goals/minigames/hall/PrizeCard.h"
#include "platform/base/Clock.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/shop/FunctionalRoomShop.h"
#include "world/house/House.h"
#include "world/house/special/indoors/Hall.h"
#include "world/pets/Pet.h"
#include "world/pets/PetManager.h"

#include <cmath>
#include <cstdio>
#include <numbers>

static constexpr const char* ksMysterySheet = "mystery_box";

MysteryBox::MysteryBox(Date openDate, std::string sRevealMessage, std::function<void()> onDone)
	: m_OpenDate(openDate), m_sRevealMessage(std::move(sRevealMessage)), m_OnDone(std::move(onDone))
{
	SpriteSheetManager::Instance()->UploadSpriteSheet(ksMysterySheet, Bind(this, &MysteryBox::Init));
}

MysteryBox::~MysteryBox() = default;

void MysteryBox::Init()
{
	m_pBox = New<SSSprite>(ksMysterySheet, "BOX");
	m_pBox->setName("MysteryBox");
	const Vec2F vMiddle(m_pBox->width() / 2, m_pBox->height() / 2);
	m_pBox->setPivotX(vMiddle.x);
	m_pBox->setPivotY(vMiddle.y);
	m_pBox->SetPos(vMiddle);
	addChild(m_pBox);

	m_pCountdown = New<TextObject>("", int(vMiddle.x) - 125, -30, TextOptions{.iWidth = 250, .iHeight = 30});
	TextLook::PutOnPlate(m_pCountdown->GetTextField());
	m_pCountdown->setAlpha(0);
	addChild(m_pCountdown);

	m_pExclamationMark = New<SSSprite>("hud", "EXCLAMATION");
	m_pExclamationMark->setPosition(vMiddle.x - m_pExclamationMark->width() / 2,
									-m_pExclamationMark->height());
	m_pExclamationMark->setVisible(false);
	addChild(m_pExclamationMark);
}

void MysteryBox::Update(double fSeconds)
{
	constexpr double REVEAL_TIME = 2000;
	if (!m_pBox)
		return;
	switch (m_eState) {
	case STATE_DORMANT:
		CountDown(fSeconds);
		return Shake();
	case STATE_READY_TO_OPEN:
		return Shake();
	case STATE_OPENING:
		m_pOpening->Update(fSeconds);
		m_fRevealStart = Clock::Running();
		if (m_pOpening->AnimationFinished())
			m_eState = STATE_REVEAL;
		return;
	case STATE_REVEAL:
		if (Clock::Running() - m_fRevealStart >= REVEAL_TIME)
			ShowCard();
		return;
	case STATE_MESSAGE:
		if (Ghost* pGhost = Ghost::Instance();
			m_pCard->parent() && !pGhost->Active() && !pGhost->GhostShowing())
			m_pCard->CallGhost();
		return;
	case STATE_FINISHED:
		return;
	}
}

// Now and then: four rocks and eight hops.
void MysteryBox::Shake()
{
	using std::numbers::pi;
	constexpr double SHAKE_TIME = 1200;
	if (!m_fShakeStart && MathsHelper::RandomInt(0, 400) == 1)
		m_fShakeStart = Clock::Running();
	if (!m_fShakeStart)
		return;
	const double fDone = std::min((Clock::Running() - *m_fShakeStart) / SHAKE_TIME, 1.0);
	m_pBox->setRotation((1 - std::cos(8 * pi * fDone)) / 2 * 8 * pi / 180);
	m_pBox->setY(m_pBox->pivotY() - std::abs(std::sin(8 * pi * fDone)) * 10);
	if (fDone == 1)
		m_fShakeStart.reset();
}

std::string MysteryBox::CountdownText(double fMilliseconds)
{
	const int iSeconds = int(std::max(fMilliseconds, 0.0) / Date::kfSecond);
	return std::to_string(iSeconds / 86400) + " days " + TimeFormatter::ClockText(iSeconds % 86400);
}

void MysteryBox::CountDown(double fSeconds)
{
	constexpr double kfFadeASecond = 0.15;
	const double fLeft = m_OpenDate.time() - Clock::Now();
	if (m_pCountdown->alpha() > 0) {
		if (const std::string sText = CountdownText(fLeft); sText != m_pCountdown->text())
			m_pCountdown->SetText(sText);
		m_pCountdown->setAlpha(std::max(0.0, m_pCountdown->alpha() - kfFadeASecond * fSeconds));
	}
	if (fLeft < 0) {
		m_eState = STATE_READY_TO_OPEN;
		m_pCountdown->setVisible(false);
		m_pExclamationMark->setVisible(true);
	}
}

bool MysteryBox::OnMouseUp(const Vec2F& vPoint)
{
	if (!m_pBox || m_eState > STATE_READY_TO_OPEN ||
		!m_pBox->bounds(this).contains(vPoint.x - x(), vPoint.y - y()))
		return false;
	if (m_eState == STATE_READY_TO_OPEN) {
		Open();
		return true;
	}
	if (!std::exchange(m_bWarningShown, true))
		ShowPopup("\nSorry, you can’t open this yet. Don’t worry I’ll take care of it until you can...");
	m_pCountdown->setAlpha(1);
	m_fShakeStart = Clock::Running();
	return true;
}

// The dog is the family's from this moment, whether or not the player stays for the card.
void MysteryBox::Open()
{
	m_eState = STATE_OPENING;
	m_pBox->setVisible(false);
	m_pExclamationMark->setVisible(false);
	m_pOpening = New<SkeletalSprite>("MysteryBox", SkeletalSpriteOptions{.sSheet = ksMysterySheet});
	m_pOpening->SetAnimation("OPEN");
	m_pOpening->Update(0);
	addChild(m_pOpening);
	m_pDog = HousePets().CreatePet(Pet::kiPetWhiteDog, TheHouse().GetEntranceHall(), Vec2F(820, 400));
	if (m_pDog) {
		m_pDog->PlayerTouched();
		m_pDog->KeepInRoom();
	}
	PlayerStats::Instance()->m_bDogUnlocked = true;
	for (const char* sTab : {"XPCollector", "RentCollector"})
		FunctionalRoomShop::Instance()->HideTab(sTab, false);
	SaveGame();
}

void MysteryBox::ShowCard()
{
	m_eState = STATE_MESSAGE;
	m_pCard = New<PrizeCard>(m_sRevealMessage, Bind(this, &MysteryBox::Finish));
	if (m_pDog)
		m_pCard->ShowPrize(m_pDog->GetFullShot());
	HudManager::Instance()->QueueDialog(m_pCard);
}

void MysteryBox::Finish()
{
	if (m_eState != STATE_MESSAGE)
		return;
	LetGo();
	m_OnDone();
}

void MysteryBox::LetGo()
{
	m_eState = STATE_FINISHED;
	if (Ref<PrizeCard> card = std::exchange(m_pCard, nullptr)) {
		HudManager::Instance()->WithdrawDialog(card);
		Ghost::Instance()->HideGhost();
		card->dispose();
	}
	if (Pet* pDog = std::exchange(m_pDog, nullptr))
		pDog->AllowRoaming();
}

void MysteryBox::Destroy()
{
	LetGo();
	dispose();
	SpriteSheetManager::Instance()->FreeSpriteSheet(ksMysterySheet);
}

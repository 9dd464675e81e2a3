/*
 * Takes a mound from untouched through digging to dug. A tap asks the player, and a yes moves the
 * state on; Update then counts the time down and moves it to dug, which hides the picture and adds
 * the door to the caves. Loading runs through the same setters, so SetTimeStamp has to follow
 * SetUpgradeState, which puts the full time back.
 */
#include "world/functionalObject/blasting/Mound.h"

#include "data/player/PlayerStats.h"
#include "engine/skeletal/SkeletalSprite.h"
#include "engine/sprite/SpriteAnimator.h"
#include "engine/widgets/TextObject.h"
#include "game/play/InPlay.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/widgets/ProgressBar.h"
#include "world/functionalObject/blasting/TNTAnimation.h"
#include "world/house/House.h"
#include "world/house/door/Door.h"

static constexpr double kfMoundPivotX = 176, kfMoundPivotY = 128;

Mound::Mound(int x, int y, int iType) : FunctionalObject(x, y, "Mound", iType)
{
	ShowPicture("orchard", "MOUND_1", Vec2F(kfMoundPivotX, 90));
	m_pPicture->setPivotX(kfMoundPivotX), m_pPicture->setPivotY(kfMoundPivotY);
	m_pAnimator = New<SpriteAnimator>(SpriteAnimator::kiScaleAndBounce, m_pPicture);
	m_pAnimator->Start();
}

Mound::~Mound() = default;

void Mound::MouseClick(const Vec2F&)
{
	if (m_iUpgradeState == kiUntouched && CanOpen())
		Ghost::Instance()->ShowQuestion(
			"What is this mysterious mound that has appeared? Shall we dig it up?",
			Bind(this, &Mound::OnGhostAnswerDig), {.iEmotion = Ghost::kiEmotionSurprise});
}

void Mound::OnGhostAnswerDig(int iAnswer)
{
	Ghost::Instance()->Dismiss();
	if (iAnswer != Ghost::kiArg_Yes)
		return;
	// The state is set before SetDirty, so that what is marked for saving is the running dig.
	SetUpgradeState(kiDigging);
	SetDirty();
}

void Mound::SetUpgradeState(int iState)
{
	m_iUpgradeState = std::clamp(iState, kiUntouched, kiDug);
	// This holds for a state from a save as well: a mound that was dug before reveals its door
	// again.
	if (m_iUpgradeState == kiDug)
		RevealDoor();
	if (m_iUpgradeState != kiDigging)
		return;
	m_fTimeLeft = TIME_TO_USE;
	ShowFigure({.sSkeleton = "mound_construct", .sSheet = "orchard", .vOffset = Vec2F(kfMoundPivotX, 90)});
	m_pFlashSprite->SetAnimation("ANIMATION");
	// On the grass beside it: above it stands the field's gate.
	m_pTimeText = New<TextObject>("", int(m_vPosition.x) - 230, int(m_vPosition.y) - 10,
								  TextOptions{.iSize = 22, .iWidth = 300, .iHeight = 70});
	TextLook::PutOnPlate(m_pTimeText->GetTextField());
	m_pLook->addChild(m_pTimeText);
}

void Mound::SetTimeStamp(double fSeconds)
{
	FunctionalObject::SetTimeStamp(fSeconds);
	// Takes the time that has passed since the stamp off the whole: 100000 seconds after it, 72800
	// are left. A stamp ahead of the server's time counts as no time passed, so the wait never
	// exceeds the full one. A stamp of 0 leaves the time as it was.
	if (fSeconds > 0)
		m_fTimeLeft =
			TIME_TO_USE - std::max(0.0, PlayerStats::Instance()->GetEstimatedServerTime() - fSeconds);
}

void Mound::Update(double fSeconds)
{
	if (m_iUpgradeState == kiUntouched && IsOnScreen())
		m_pAnimator->Update(fSeconds);
	if (m_iUpgradeState == kiDigging)
		UpdateDig(fSeconds);
	if (m_TNT)
		m_TNT->Update(fSeconds);
}

void Mound::UpdateDig(double fSeconds)
{
	// The time runs off screen too; just the picture and the text wait for someone to look.
	if ((m_fTimeLeft -= fSeconds) <= 0) {
		SetUpgradeState(kiDug);
		SetDirty();
	} else if (IsOnScreen()) {
		m_pFlashSprite->Update(fSeconds);
		// The text is set again only when its wording has changed, not on every frame.
		if (std::string sText = "Dig complete in:\n" + ProgressBar::ConvertTimeToText(m_fTimeLeft);
			sText != m_pTimeText->text())
			m_pTimeText->SetText(sText);
	}
}

void Mound::RevealDoor()
{
	m_pLook->setVisible(false);
	TheHouse().AddCavesDoor();
	if (!IsOnScreen())
		return;
	m_Room->redraw();
	Ghost::Instance()->ShowMessage(Ghost::kiMessageCaveOpening, {.bRememberNow = true});
}

void Mound::SetupTNT(Door* pHatch)
{
	Ref<TNTAnimation> dynamite =
		New<TNTAnimation>(Bind(pHatch, &Door::OpenCaveEntrance), m_vPosition.Add({170, 80}), "orchard");
	addChild(dynamite);
	// The display list keeps the dynamite alive; this weak handle just lets Update reach it.
	m_TNT = dynamite.get();
}

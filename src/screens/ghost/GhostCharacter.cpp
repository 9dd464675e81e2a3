/*
 * Draws the ghost from six stacked sprites whose pictures depend on his mood. SetEmotion picks the
 * mood, and Update then drives two timers, one for the floating and one for the blinking. Both
 * read m_CurrentEmotion, so the constructor sets a mood before it does anything else with them.
 * Mist can cover his coming and his going.
 */
#include "screens/ghost/GhostCharacter.h"

#include "engine/audio/SoundManager.h"
#include "engine/effects/EffectsManager.h"
#include "engine/utility/MathsHelper.h"
#include "game/play/InPlay.h"

static constexpr double kfMistX = 40;

static void ShowPicture(Sprite* pPart, const char* pImage)
{
	pPart->setVisible(pImage != nullptr);
	// The sprite's name remembers its picture, so an unchanged one is not set again. A hidden part
	// keeps its name and needs only to be made visible.
	if (!pImage || pPart->name() == pImage)
		return;
	pPart->setName(pImage);
	pPart->SetBitmapFromSpriteSheet("ghost", pImage);
}

GhostCharacter::GhostCharacter(const GhostFigureOptions& options)
	: m_GhostSprite(New<Sprite>()), m_bPlayOutro(options.bOutro)
{
	// Added from back to front: the left hand lies behind the body, the right hand before the
	// face.
	for (Ref<Sprite>* pPart : {&m_LeftHand, &m_Body, &m_Mouth, &m_Eyes, &m_Brows, &m_RightHand})
		m_GhostSprite->addChild(*pPart = New<Sprite>());
	ShowPicture(m_Body, "FACE_BLANK");
	m_GhostSprite->setPivotX(-m_Body->width() / 4);
	SetEmotion(options.iEmotion);
	// Gives the blink timer its first random wait; at zero he would shut his eyes on the first
	// update.
	SetBlink(false);

	if (options.bEntrance) {
		m_flashSprite = New<SkeletalSprite>("ghost", SkeletalSpriteOptions{.sSheet = "ghost"});
		m_flashSprite->SetAnimation("ANIMATION");
		m_flashSprite->setX(kfMistX);
		m_flashSprite->AttachSpriteToAnim(m_GhostSprite, "TEST_FACE");
		m_GhostSprite->setAlpha(0);
		addChild(m_flashSprite);
	}
	addChild(m_GhostSprite);
	setTouchable(false);
	SoundManager::PlaySound("UIGhostAppears.mp3");
}

GhostCharacter::~GhostCharacter() = default;

void GhostCharacter::SetEmotion(int iEmotion)
{
	const GhostEmotionController& mood = *(m_CurrentEmotion = &GhostEmotionController::Of(iEmotion));
	ShowPicture(m_Brows, mood.m_Brows);
	ShowPicture(m_Eyes, mood.m_Eyes);
	ShowPicture(m_Mouth, mood.m_Mouth);
	ShowPicture(m_LeftHand, mood.m_LeftHand);
	ShowPicture(m_RightHand, mood.m_RightHand);
	// Each mood has its own place for the right hand, so the parts are placed at once and not a
	// frame later.
	Float();
}

void GhostCharacter::Update(double fSeconds)
{
	if (m_flashSprite)
		m_flashSprite->Update(fSeconds);
	m_floatTimer += 2 * fSeconds;
	Float();
	if (m_CurrentEmotion->m_bBlinks && (m_fBlinkTimer -= fSeconds) <= 0)
		SetBlink(!m_bBlinkOn);
}

// The gloves bob with the face, but out of step with it.
void GhostCharacter::Float()
{
	// Five pixels up and down, with the hands 5 radians ahead. As the timer runs at double speed,
	// one swing takes about 3.14 seconds.
	double fFace = 5 * std::sin(m_floatTimer), fHands = 5 * std::sin(m_floatTimer + 5);
	for (Sprite* pPart : {m_Body, m_Mouth, m_Eyes, m_Brows})
		pPart->setY(fFace);
	display::Point left = GhostEmotionController::kLeftHand, right = m_CurrentEmotion->m_RightHandAt;
	m_LeftHand->setPosition(left.x, left.y + fHands);
	m_RightHand->setPosition(right.x, right.y + fHands);
}

void GhostCharacter::SetBlink(bool bClosed)
{
	m_bBlinkOn = bClosed;
	ShowPicture(m_Eyes, bClosed ? "EYE_BLINK" : m_CurrentEmotion->m_Eyes);
	m_fBlinkTimer = bClosed ? MathsHelper::RandomFloat(0.1, 0.2) : MathsHelper::RandomFloat(0.3, 4);
}

bool GhostCharacter::Exit(std::function<void()> onGone)
{
	// Without mist onGone is not called; the false result tells the caller to do so.
	if (!m_bPlayOutro) {
		SoundManager::PlaySound("UIGhostDisappears.mp3");
		dispose();
		return false;
	}
	Vec2F vPlace(x() + kfMistX, y());
	// The mist goes on the play screen, so the parent's offset is added to keep it over him.
	if (parent())
		vPlace = Vec2F(vPlace.x + parent()->x(), vPlace.y + parent()->y());
	FlashAnimationEffect* pMist =
		EffectsManager::Instance()->AddFlashEffect("ghost", vPlace, &PlayScreen(), "ghost");
	pMist->GetFlashSprite()->SetBoneVisible("SUN", false);
	pMist->SetEndCallback(std::move(onGone));
	return true;
}

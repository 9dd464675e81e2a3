#include "world/garden/BushWobble.h"

#include "engine/utility/MathsHelper.h"
#include "platform/motion/Tween.h"

static constexpr double kaBushRestAngles[] = {0, 0.2, -0.2, 0.3, 0.25, -0.3, -0.1};

// The pieces stand left and right by turns.
BushWobble::BushWobble(const char* pSheet) : m_pSheet(pSheet)
{
	setName("SHAKE_BUSH");
	m_pFoot->setPosition(-8, 6);
	addChild(m_pFoot);
	for (double fRest : kaBushRestAngles) {
		const size_t i = m_aPieces.size();
		Ref<Sprite> piece = m_aPieces.emplace_back(New<Sprite>());
		piece->setPivotX(33), piece->setPivotY(10);
		piece->setPosition((i % 2 ? 70 : 10) + 33, 10 + 30.0 * i);
		piece->setRotation(fRest);
		addChild(piece);
	}
}

void BushWobble::refreshSprites()
{
	m_pFoot->SetBitmapFromSpriteSheet(m_pSheet, "BUSH_FOOT");
	for (Sprite* pPiece : m_aPieces)
		pPiece->SetBitmapFromSpriteSheet(m_pSheet, "SHAKE_BUSH");
}

void BushWobble::Update(double fSeconds)
{
	if (!visible() || (m_fWobbleTimer -= fSeconds) > 0)
		return;
	m_fWobbleTimer = 5;
	Shake(1);
}

void BushWobble::Shake(double fWithinSeconds)
{
	constexpr int kiHalfSwings = 6;
	constexpr double kfSwingSeconds = 0.15, kfSwingAngle = 0.5;
	for (size_t i = 0; i < m_aPieces.size(); ++i) {
		const double fStart = MathsHelper::RandomFloat(0, fWithinSeconds);
		const double fOut = i % 2 ? -kfSwingAngle : kfSwingAngle;
		for (int iHalf = 0; iHalf < kiHalfSwings; ++iHalf)
			Tween::To(m_aPieces[i], kfSwingSeconds)
				->rotation(kaBushRestAngles[i] + (iHalf % 2 ? 0 : fOut))
				->ease(Ease::ExpoInOut)
				->delay(fStart + iHalf * kfSwingSeconds);
	}
}

/*
 * Builds three bushes of seven pieces each and shakes them every five seconds while they are
 * visible. The pieces are stored bush by bush, which Shake relies on to find the same piece in
 * each. The sprites stay without pictures until refreshSprites is called.
 */
#include "world/garden/BushWobble.h"

#include "engine/utility/MathsHelper.h"
#include "platform/motion/Tween.h"

static constexpr double kaBushRestAngles[] = {0, 0.2, -0.2, 0.3, 0.25, -0.3, -0.1};
// The longest screen shows 256 more than the room. There the one bush goes on as a hedge.
static constexpr double kaBushesX[] = {0, 118, 236};

// The pieces of each stand left and right by turns.
BushWobble::BushWobble(const char* pSheet) : m_pSheet(pSheet)
{
	setName("SHAKE_BUSH");
	for (double x : kaBushesX) {
		Ref<Sprite> foot = m_aFeet.emplace_back(New<Sprite>());
		foot->setPosition(x - 8, 6);
		addChild(foot);
	}
	for (double x : kaBushesX)
		for (size_t i = 0; i < std::size(kaBushRestAngles); ++i) {
			Ref<Sprite> piece = m_aPieces.emplace_back(New<Sprite>());
			piece->setPivotX(33), piece->setPivotY(10);
			piece->setPosition(x + (i % 2 ? 70 : 10) + 33, 10 + 30.0 * i);
			piece->setRotation(kaBushRestAngles[i]);
			addChild(piece);
		}
}

void BushWobble::refreshSprites()
{
	for (Sprite* pFoot : m_aFeet)
		pFoot->SetBitmapFromSpriteSheet(m_pSheet, "BUSH_FOOT");
	for (Sprite* pPiece : m_aPieces)
		pPiece->SetBitmapFromSpriteSheet(m_pSheet, "SHAKE_BUSH");
}

void BushWobble::Update(double fSeconds)
{
	// A hidden thicket doesn't count down. The timer starts at 0, so it rustles on the first
	// visible frame.
	if (!visible() || (m_fWobbleTimer -= fSeconds) > 0)
		return;
	m_fWobbleTimer = 5;
	Shake(1);
}

void BushWobble::Shake(double fWithinSeconds)
{
	constexpr int kiHalfSwings = 6;
	constexpr double kfSwingSeconds = 0.15, kfSwingAngle = 0.5;
	constexpr size_t kiPieces = std::size(kaBushRestAngles);
	for (size_t i = 0; i < kiPieces; ++i) {
		const double fStart = MathsHelper::RandomFloat(0, fWithinSeconds);
		const double fOut = i % 2 ? -kfSwingAngle : kfSwingAngle;
		// Pieces 1, 8 and 15 share a start and a swing. Even halves lean out and odd ones return:
		// piece 1 goes from 0.2 to -0.3 and back three times. Six halves take 0.9 seconds.
		for (size_t iPiece = i; iPiece < m_aPieces.size(); iPiece += kiPieces) // of each bush
			for (int iHalf = 0; iHalf < kiHalfSwings; ++iHalf)
				Tween::To(m_aPieces[iPiece], kfSwingSeconds)
					->rotation(kaBushRestAngles[i] + (iHalf % 2 ? 0 : fOut))
					->ease(Ease::ExpoInOut)
					->delay(fStart + iHalf * kfSwingSeconds);
	}
}

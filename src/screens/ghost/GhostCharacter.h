#pragma once

#include "engine/sprite/Sprite.h"
#include "screens/ghost/GhostEmotionController.h"
#include "screens/ghost/GhostOptions.h"

class SkeletalSprite;

// The ghost's figure: a face and two gloves that float, blink and show one of six moods. He can arrive and
// leave in a puff of mist.
class GhostCharacter : public Sprite
{
public:
	explicit GhostCharacter(const GhostFigureOptions& options);

	void SetEmotion(int iEmotion);
	void Update(double fSeconds);
	// True when the mist of his leaving has begun, at whose end the function is called; the owner takes the
	// figure off. False when he is simply gone.
	bool Exit(std::function<void()> onGone = {});

	// Each is named after the picture that it shows.
	Ref<Sprite> m_LeftHand, m_Body, m_Mouth, m_Eyes, m_Brows, m_RightHand;

protected:
	~GhostCharacter() override;

private:
	void Float();
	void SetBlink(bool bClosed);

	const GhostEmotionController* m_CurrentEmotion = nullptr;
	Ref<SkeletalSprite> m_flashSprite; // only for an entrance
	Ref<Sprite> m_GhostSprite;
	double m_floatTimer = 0, m_fBlinkTimer = 0;
	bool m_bPlayOutro, m_bBlinkOn = false;
};

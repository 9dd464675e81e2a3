#pragma once

#include "engine/sprite/Sprite.h"

class SkeletalSprite;

// The fanfare for somebody who has just moved in. It waits for its sheet, which its owner has uploaded.
class NewPersonAnimation : public Sprite
{
public:
	static constexpr const char* ksSheet = "new_resident";

	// Called with every update from the end on, until the owner destroys it.
	explicit NewPersonAnimation(std::function<void()> onFinished);

	void Update(double fSeconds);
	bool Finished() const;
	void Destroy();

protected:
	~NewPersonAnimation() override;

private:
	void Build();

	std::function<void()> m_FinishCallback;
	Ref<SkeletalSprite> m_pScene;
	double m_fStartDelay = 2, m_fEndDelay = 1;
};

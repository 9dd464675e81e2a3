#pragma once

#include "engine/sprite/Sprite.h"

class AchievementDefBase;

// One entry of the scrapbook: title and description beside a square, which fills up until it gets its stamp.
class Achievement : public Sprite
{
public:
	explicit Achievement(const AchievementDefBase& def);
	// The stamp whirls in, in a burst of stars.
	void PerformCompleteAnimation();

private:
	void AddStamp(const std::string& sIcon);
	void AddProgress(const std::string& sIcon, double fShare);

	Weak<Sprite> m_Stamp;
};

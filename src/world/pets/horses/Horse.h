#pragma once

#include "engine/sprite/Sprite.h"
#include "world/services/RewardStream.h"

class SkeletalSprite;

// A horse in its stall. It is content for four hours after a feed, and hangs its head from then on. Each
// breed loves one taste, likes another and hates the third. The stables' sheet has to be there.
class Horse : public Sprite
{
public:
	static constexpr int HORSE_MUSTANG = 0, HORSE_SHETLAND = 1, HORSE_SHIRE = 2, HORSE_ANDALUSIAN = 3,
						 kiNumBreeds = 4;
	static constexpr const char* ksSheet = "stablesroom";

	static bool IsBreed(int iBreed);
	// Whether horses eat what has that taste.
	static bool IsFood(int iTaste) { return iTaste >= 1 && iTaste <= 3; }
	// "3 hours.", "1 minute."
	static std::string TimeInWords(int iSeconds);

	Horse(int iBreed, int iStall);

	std::string GetName() const;
	// One of its pictures in the sheet, by the end of the name.
	std::string GetImage(const char* sSuffix) const;
	bool IsHorseFeeding() const { return SecondsUntilHungry() > 0; }
	std::string GetHorseFeedingTimeLeft() const { return TimeInWords(SecondsUntilHungry()); }

	// The ghost tells how it liked the food; the reward comes when he has gone.
	void Feed(int iTaste);
	void Update(double fSeconds);
	// The player leaves before the ghost has finished.
	void PayAtOnce() { m_Pay.Flush(); }

protected:
	~Horse() override;

private:
	int SecondsUntilHungry() const;

	const int m_iBreed, m_iStall;
	Ref<SkeletalSprite> m_Skeleton;
	RewardStream m_Pay;
};

/*
 * Shows the current week's gift with a line of text and a picture that pops up among stars, and on
 * OK has the contest award it.
 */
#include "goals/challenge/screens/SeasonalChallengeAwardMenu.h"

#include "engine/audio/SoundManager.h"
#include "goals/challenge/SeasonalChallenge.h"
#include "goals/challenge/screens/ChallengePicture.h"
#include "platform/base/Members.h"
#include "platform/motion/Tween.h"

void SeasonalChallengeAwardMenu::ShowPrize(const SeasonalChallenge& challenge)
{
	static constexpr struct
	{
		const char *sType, *sImage, *sName;
	} kaCounted[] = {
		{"Fertilizer", "fertilizerLarge", " Fertilizer!"},
		{"Insta-Grow", "sprayLarge", " InstaGrow!"},
		{"coins", "COIN_BIG", " Coins!"},
		{"jewels", "JEWELS_OFFER", " Jewels!"},
	};
	constexpr double kfSize = 180;

	const Value& gift = challenge.GetRewardItems();
	const std::string sType = TextOf(gift, "type");
	if (sType == "furniture") {
		AddNameLine("A " + TextOf(gift, "name") + ".", 40);
		PopUp(New<ChallengePicture>("furniture/challenge/2000/" + TextOf(gift, "filename") + ".png", kfSize));
	}
	// These type names must match those in AwardItem. One found in neither place leaves the card
	// without picture or line.
	for (const auto& kind : kaCounted)
		if (sType == kind.sType) {
			AddNameLine(std::to_string(IntOf(gift, "amount")) + kind.sName, 40);
			PopUp(New<ChallengePicture>(kind.sImage, kfSize, "hud"));
		}
}

void SeasonalChallengeAwardMenu::PopUp(const Ref<ChallengePicture>& picture)
{
	// Placed before the burst, which takes its parent and position from the picture.
	Put(picture, kfWidth / 2, 225)->setScale(0);
	picture->BurstStars();
	Tween::To(picture, 0.25)->scale(1.3);
	// Waits for the first tween: the picture grows to 1.3 in 0.25 seconds and settles at 1 after
	// 0.5.
	Tween::To(picture, 0.25)->scale(1)->delay(0.25);
	SoundManager::PlaySound("QuestCompleteV02.mp3", 0.4);
}

void SeasonalChallengeAwardMenu::Give(SeasonalChallenge& challenge) { challenge.AwardGifts(); }

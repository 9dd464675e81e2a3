/*
 * Draws one row of the stamp book: a box for the stamp with one or two lines of text beside it.
 * The two constructors differ only in their texts, which are fixed when the panel is made. A stamp
 * is added later, either at once through ShowStamp or by StartCeremony, which reports back when it
 * has landed.
 */
#include "goals/challenge/screens/SeasonalChallengePanel.h"

#include "engine/sprite/RoundedBox.h"
#include "engine/utility/MathsHelper.h"
#include "engine/widgets/TextObject.h"
#include "goals/challenge/SeasonalChallenge.h"
#include "goals/challenge/screens/ChallengePicture.h"
#include "platform/motion/Tween.h"
#include "screens/dialogs/DialogBase.h"

#include <numbers>

static constexpr double kfStampBox = 55;

SeasonalChallengePanel::SeasonalChallengePanel(const SeasonalChallenge& challenge)
{
	// The active week counts as still to go: with 8 tasks and week 3 active, 8 - 3 + 1 = 6 weeks
	// remain.
	const int iToGo = challenge.GetNumTasks() - challenge.GetActiveTaskNumber() + 1;
	AddTexts(std::to_string(challenge.CountStamps()) + " / " + std::to_string(challenge.GetNumTasks()) +
				 " completed.",
			 challenge.IsDecided() ? ""
								   : std::to_string(iToGo) + (iToGo > 1 ? " Weeks" : " Week") + " to go!");
}

SeasonalChallengePanel::SeasonalChallengePanel(const SeasonalChallenge& challenge, int iTask)
{
	const int iWeek = iTask + 1, iActive = challenge.GetActiveTaskNumber();
	std::string sTitle = "Week " + std::to_string(iWeek), sProgress;
	// Later weeks show their number alone. For the others completion is tested first, so a week
	// that is over counts as missed only if its task wasn't done.
	if (iWeek <= iActive) {
		const bool bOver = iWeek < iActive || challenge.IsDecided();
		sTitle += challenge.IsTaskComplete(iTask) ? " - COMPLETE" : bOver ? " - MISSED" : " - UNDERWAY";
	}
	if (iWeek == iActive)
		sProgress = std::to_string(challenge.GetXPGained(iTask)) + " / " +
					std::to_string(challenge.GetXPToGain(iTask)) + " XP";
	AddTexts(sTitle, sProgress);
}

void SeasonalChallengePanel::AddTexts(const std::string& sFirst, const std::string& sSecond)
{
	addChild(New<RoundedBox>(kfStampBox, kfStampBox, 6, TextLook::kuiColour, 2, TextLook::kuiOutline));
	// A single line moves down from 1 to 13, to sit about level with the middle of the box.
	addChild(DialogBase::CreateCardText(sFirst, 18, {kfStampBox + 8, sSecond.empty() ? 13.0 : 1.0, 240, 28},
										"left"));
	addChild(DialogBase::CreateCardText(sSecond, 18, {kfStampBox + 8, 26, 240, 28}, "left"));
}

// A hand never hits the middle.
ChallengePicture* SeasonalChallengePanel::AddStamp()
{
	auto stamp = New<ChallengePicture>("hud/challenge/SUMMER_ICON_STAMP.png", kfStampBox - 1);
	stamp->setPosition(kfStampBox / 2 + MathsHelper::RandomInt(-3, 3),
					   kfStampBox / 2 + MathsHelper::RandomInt(-3, 3));
	addChild(stamp);
	return stamp;
}

void SeasonalChallengePanel::StartCeremony(std::function<void()> onLanded)
{
	ChallengePicture* pStamp = AddStamp();
	// The stamp starts unseen, at no size and half a turn round, and the tween brings all three to
	// rest together after 2.5 seconds.
	pStamp->setAlpha(0);
	pStamp->setScale(0);
	pStamp->setRotation(std::numbers::pi);
	pStamp->BurstStars();
	Tween::To(pStamp, 2.5)->alpha(1)->scale(1)->rotation(0)->onComplete(std::move(onLanded));
}

/*
 * Drives whole days of play as a series of sittings with the clock moved on between them. A
 * sitting repeats rounds of quest work, each with a new Plan, until a round gets nowhere or the
 * limit is reached, then does the chores with the last plan. The diary outlives the plans and
 * supplies the time, the obstacles and the test for being stuck. Most steps run through Plan::Try,
 * which turns a Hindrance into a text, so that one failed step doesn't end the sitting.
 */
#include "debug/player/HonestPlayer.h"

#include "data/player/PlayerStats.h"
#include "debug/player/Attention.h"
#include "debug/player/Builder.h"
#include "debug/player/Decorator.h"
#include "debug/player/Diary.h"
#include "debug/player/Errands.h"
#include "debug/player/Gardener.h"
#include "debug/player/Hand.h"
#include "debug/player/Housekeeper.h"
#include "debug/player/Maker.h"
#include "debug/player/Neighbourly.h"
#include "debug/player/Newcomer.h"
#include "debug/player/Plan.h"
#include "debug/player/Relatives.h"
#include "game/EntryPoint.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "platform/Loop.h"
#include "platform/base/Clock.h"
#include "platform/script/Script.h"
#include "world/house/House.h"
#include "world/house/room/Room.h"
#include "world/house/special/grounds/Garden.h"
#include "world/house/special/grounds/PressingRoom.h"
#include "world/object/PiggyBank.h"

#include <array>

namespace honest {

// After the hour at which the game began.
constexpr std::array kaSittings = {0, 5, 10, 13};
// A minute is in the milliseconds that Clock::Step takes, a night in minutes. The gaps between
// sittings are 300, 300, 180 and 660 minutes, so only the one after the 13th hour counts as a
// night.
constexpr double kfMinute = 60000, kfNight = 10 * 60;

// Again and again, until something hinders it.
std::string Repeat(int iAtMost, const std::function<void()>& deed)
{
	// Answers the first reason for stopping, or an empty text when the deed was done as often as
	// allowed.
	std::string sWhyNot;
	while (iAtMost-- > 0 && sWhyNot.empty())
		sWhyNot = Plan::Try(deed);
	return sWhyNot;
}

} // namespace honest

void HonestPlayer::PlayUntil(int iDay)
{
	constexpr int kiPatience = 21;
	const bool bGoesOn = m_Diary.Resume();
	StartApp();
	if (!bGoesOn)
		FirstHour();
	// The next sitting must begin before the end of the given day. With iDay 1, after the sitting
	// at minute 780 the next would be at 1440, which isn't below 1440, so play ends there.
	while (!Diary::AllIsDone() && SittingAfter(m_Diary.Minutes()) < iDay * 24 * 60) {
		Sit(WaitForNextSitting());
		if (m_Diary.DaysWithoutNews() > kiPatience)
			throw ScriptError{"the player is stuck:" + m_Diary.Obstacles()};
	}
	SaveAll();
}

void HonestPlayer::StartApp()
{
	// A game may still be running when a new day begins, so it is ended before the app starts
	// again.
	Loop::EndGame();
	EntryPoint::Start();
	auto isThere = [] {
		return QMR::GetGameState() == QMR::kiGameStatePlaying ||
			   QMR::GetGameState() == QMR::kiGameStateMobileFirstLogin;
	};
	// Starting up gets short frames, up to 2000 of them or about 33 seconds, before WaitUntil goes
	// on with its long ones.
	for (int iFrame = 0; iFrame < 2000 && !isThere(); ++iFrame)
		Hand::Wait(1.0 / 60);
	Hand::WaitUntil(isThere, "the game to start");
}

void HonestPlayer::SaveAll()
{
	GameMain::Instance()->SaveAndUploadData();
	Hand::Wait(), Hand::Wait();
	m_Diary.Keep();
}

// The app is closed for the night, and stays open by day.
double HonestPlayer::WaitForNextSitting()
{
	// The times are taken before saving, which itself lets two seconds pass. At minute 800 the
	// next sitting is at 1440, a new day, so the app starts again and the answer is 300, the
	// minutes until the one after.
	const int iToday = m_Diary.Day(), iNow = m_Diary.Minutes(), iNext = SittingAfter(iNow);
	SaveAll();
	Clock::Step((iNext - iNow) * honest::kfMinute);
	if (m_Diary.Day() != iToday)
		StartApp();
	return SittingAfter(iNext) - iNext;
}

int HonestPlayer::SittingAfter(int iMinutes)
{
	constexpr int kiDay = 24 * 60;
	// The hour must be strictly later, so that a sitting never follows itself: minute 300 gives
	// 600. Minute 1500 is 60 minutes into its day and gives 1440 + 300 = 1740. After the last hour
	// it is midnight.
	for (int iHour : honest::kaSittings)
		if (iHour * 60 > iMinutes % kiDay)
			return iMinutes / kiDay * kiDay + iHour * 60;
	return (iMinutes / kiDay + 1) * kiDay;
}

void HonestPlayer::FirstHour()
{
	Newcomer::FollowTheTutorial();
	while (m_Diary.Minutes() < 55) {
		Plan plan(m_Diary);
		// Cleaning is tried only when the round got nowhere, and two minutes are waited only when
		// cleaning fails as well.
		if (!DoRound(plan) && !Plan::Try(Housekeeper::CleanSomewhere).empty())
			Hand::Wait(120);
	}
	Sit(4 * 60);
}

void HonestPlayer::Sit(double fMinutesAway)
{
	constexpr int kiMostRounds = 8;
	Attention::Settle();
	m_Diary.NoteSitting();
	Plan::Try(Housekeeper::CollectRent);
	if (fMinutesAway > honest::kfNight)
		Plan::Try(Neighbourly::MakeFriends);
	for (int iRound = 1;; ++iRound) {
		// Each round starts with a new plan, so reservations and wishes of an earlier round don't
		// linger. The last plan goes on to the chores, which leave alone what it has claimed.
		Plan plan(m_Diary);
		if (DoRound(plan) && iRound < kiMostRounds)
			continue;
		DoChores(plan, fMinutesAway);
		return m_Diary.Update();
	}
}

bool HonestPlayer::DoRound(Plan& plan)
{
	Attention::Settle();
	// Obstacles are kept for the latest round only. Finished goods are collected before the
	// errands, which may need them, and sowing comes after, because Maker::Produce notes the
	// wanted crops in the plan on the way. The answer depends on the errands alone.
	m_Diary.ForgetObstacles();
	Plan::Try(Neighbourly::EmptyInbox);
	Plan::Try([&] { Relatives(plan).Invite(); });
	Builder(plan).OpenRooms();
	Plan::Try(Housekeeper::OpenParcels);
	Plan::Try(Gardener::Harvest);
	Maker(plan).CollectAll();
	if (m_bGreedy)
		Errands::SkipWhatPays(plan);
	const bool bGotOn = Errands::Run(plan);
	m_Diary.NoteObstacle("nursing", Plan::Try([&] { Relatives(plan).Nurse(); }));
	Gardener(plan).SowWhatIsWanted();
	m_Diary.Update();
	return bGotOn;
}

void HonestPlayer::DoChores(Plan& plan, double fMinutesAway)
{
	Housekeeper(plan).UpgradeAll();
	Housekeeper(plan).StockAll();
	Plan::Try(Housekeeper::CollectStars);
	Plan::Try(Gardener::WaterTrees);
	Plan::Try([&] { Gardener(plan).SowTheRest(fMinutesAway); });
	honest::Repeat(4, Housekeeper::CleanSomewhere);
	Plan::Try([&] { Gardener(plan).SellSurplus(); });
	// Sowing and selling come before this, so the coins are counted after them.
	if (plan.SpareCoins() > Garden::UNLOCK_EXTENSION_AMOUNT)
		Plan::Try([&] { Builder(plan).Extend(*TheHouse().GetGarden()); });
	plan.m_Diary.NoteObstacle("furnishing", honest::Repeat(3, [&] { Decorator(plan).Improve(); }));
	SpendJewels(plan);
	// On every seventh day, and only at the last sitting of that day.
	if (plan.m_Diary.Day() % 7 == 0 && fMinutesAway > honest::kfNight)
		Plan::Try(LookIntoEveryRoom);
}

// Which also brings back a room's quest that was still waiting when the app was closed.
void HonestPlayer::LookIntoEveryRoom()
{
	// The list is copied, so a change to it during a visit can't upset the loop. The bee room is
	// left out until the press room is built.
	for (Room* pRoom : std::vector(TheHouse().GetRooms()))
		if (Builder::IsARoomToOpen(*pRoom) && pRoom->IsBuilt() &&
			pRoom->GetRoomType() == Room::kiRoomTypeFunctionalRoom &&
			(pRoom->GetRoomID() != House::m_iBeeRoomID || TheHouse().GetPressRoom()->IsBuilt()))
			Attention::GoTo(*pRoom);
}

// On banks that overflow in a night. The rest is kept for TNT.
void HonestPlayer::SpendJewels(Plan& plan)
{
	constexpr int kiLevelOfBanks = 7;
	const int iKept = honest::Level() < 25 ? 40 : 200;
	// The purse is read again for each room, so spending stops once the reserve is reached. A bank
	// qualifies when half the room's rental value exceeds its cap: with a cap of 100, a value of
	// 240 qualifies and 200 doesn't.
	for (Room* pRoom : TheHouse().GetFamilyRoomsList())
		if (honest::Level() >= kiLevelOfBanks && honest::Purse().GetPremiumCurrency() > iKept &&
			pRoom->IsBuilt() && pRoom->m_pBank->GetBankSize() < PiggyBank::BANK_SIZE_LARGE &&
			pRoom->GetRentalValue(true) / 2 > pRoom->m_pBank->GetMoneyCap())
			Plan::Try([&] { Builder(plan).EnlargeBank(*pRoom); });
}

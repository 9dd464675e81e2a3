/*
 * Plays the social side through the game's own menus: gifts are accepted, neighbours asked for
 * things, and their houses visited and cleaned. Quest tasks go through the quest box, which must
 * be open before a button in it can be pressed. Without neighbours a request turns into a skip
 * paid with jewels.
 */
#include "debug/player/Neighbourly.h"

#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "debug/player/Attention.h"
#include "debug/player/Diary.h"
#include "debug/player/Hand.h"
#include "debug/player/Housekeeper.h"
#include "debug/player/Plan.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestGroup.h"
#include "goals/quest/QuestManager.h"
#include "goals/quest/screens/QuestBoxTask.h"
#include "goals/quest/screens/TaskButton.h"
#include "goals/quest/tasks/QuestTask.h"
#include "online/facebookUtil/FacebookAppRequests.h"
#include "online/facebookUtil/FacebookFriendList.h"
#include "online/facebookUtil/FacebookFriends.h"
#include "online/facebookUtil/FacebookRequestHistory.h"
#include "platform/base/Members.h"
#include "platform/base/Value.h"
#include "platform/display/Stage.h"
#include "screens/hud/friends/Trips.h"
#include "screens/menu/social/FacebookNotificationsMenu.h"
#include "world/functionalObject/producers/Press.h"

#include <algorithm>

bool Neighbourly::HasNeighbours() { return FacebookFriends::Instance()->neighbourCount() > 0; }

void Neighbourly::EmptyInbox()
{
	if (FacebookAppRequests::Instance()->GetNumRequests() == 0)
		return;
	RunMenu<FacebookNotificationsMenu>();
	Hand::Press("ACCEPT ALL");
}

void Neighbourly::OpenQuestBox(const QuestTask& task)
{
	for (QuestGroup* pQuest : Quests().GetActiveQuests())
		if (pQuest->GetQuestID() == task.m_iQuestID)
			pQuest->ClickIconCallback();
	Hand::Wait();
}

// The task's ID serves as the index of its row among those on the stage, so the quest box has to
// be open. Only the start of the label is compared, because more text may follow it.
void Neighbourly::PressTaskButton(const QuestTask& task, const char* sLabel)
{
	QuestBoxTask* pRow = Hand::FindAll<QuestBoxTask>(*display::Stage::Instance()).at(task.m_iTaskID);
	for (const TaskButton* pButton : Hand::FindAll<TaskButton>(*pRow))
		if (Hand::TextOf(*pButton).starts_with(sLabel))
			return Hand::Tap(*pButton);
	throw Hindrance{std::string("the task has no button ") + sLabel};
}

void Neighbourly::AskFor(QuestTask& task)
{
	if (!HasNeighbours())
		return Skip(task);
	FacebookFriendList list;
	list.PopulateFromNeighbours(FacebookUserRequests::kiItemRequest);
	// This also holds for an empty list, so the quest box isn't opened when there is nobody to
	// tap.
	if (std::ranges::all_of(list.GetRows(), &FacebookFriendList::Row::bFilteredOut))
		throw Hindrance{"every neighbour has been asked today"};
	OpenQuestBox(task);
	PressTaskButton(task, "Ask Friends");
	// No more of them than it takes: each can be asked only once a day.
	int iMissing = task.m_iTargetVariable - task.m_iCurrentCounter;
	// With a target of 5 and a counter of 2, three are tapped. Those filtered out don't use up the
	// count, as the first condition fails before it is lowered.
	for (const FacebookFriendList::Row& neighbour : list.GetRows())
		if (!neighbour.bFilteredOut && iMissing-- > 0)
			Hand::Tap(neighbour.sFullName);
	Hand::Press("DONE");
}

void Neighbourly::ChooseOne()
{
	// The list is built anew to learn who can still be given something; the tap then goes by name
	// to the grid on the screen.
	FacebookFriendList list;
	list.PopulateFromNeighbours(FacebookUserRequests::kiItemGift);
	const auto first = std::ranges::find(list.GetRows(), false, &FacebookFriendList::Row::bFilteredOut);
	if (first == list.GetRows().end())
		throw Hindrance{"no neighbour takes a gift today"};
	Hand::Tap(first->sFullName);
	Hand::Press("DONE");
}

static void WaitUntilThere(bool bVisiting, const char* pWhere)
{
	// Both are needed: the mode tells which house is meant, the other that it has finished
	// loading.
	Hand::WaitUntil([=] { return QMR::m_bVisitingMode == bVisiting && GameMain::Instance()->m_bGameLoaded; },
					pWhere);
}

void Neighbourly::Visit(const std::string& sNeighbour)
{
	GameMain::Instance()->VisitNeighbour(sNeighbour, false);
	WaitUntilThere(true, "the neighbour's house");
	Attention::Settle();
	// Ends when the interactions are used up or when cleaning meets a Hindrance, which Try returns
	// as a text that isn't empty.
	while (honest::Purse().CanUseInteraction() && Plan::Try(Housekeeper::CleanSomewhere).empty())
		;
	Attention::Settle();
	trips::Home();
	WaitUntilThere(false, "the way home");
}

void Neighbourly::MakeFriends()
{
	constexpr int kiEnough = 7, kiLevelOfRequests = 7;
	const FacebookFriends& friends = *FacebookFriends::Instance();
	if (honest::Level() < kiLevelOfRequests || friends.neighbourCount() >= kiEnough)
		return;
	// One visit a call, to the first neighbour in the data who isn't the showcase one.
	for (const Value& neighbour : ListOf(friends.GetNeighbourData()))
		if (const std::string sID = TextOf(neighbour, "UserID"); sID != GameConfig::SHOWCASE_NEIGHBOUR_ID)
			return Visit(sID);
}

void Neighbourly::Skip(QuestTask& task)
{
	// The fee is worked out first, as the check and the diary both read it from the task. Too few
	// jewels end it before the box is opened, and the diary is written only once both buttons have
	// been pressed.
	task.CalculateQuestSkipFee();
	Plan::NeedJewels(task.m_iSkipFee);
	OpenQuestBox(task);
	PressTaskButton(task, "Skip");
	PressTaskButton(task, "Confirm");
	m_Plan.m_Diary.NoteSkip(task.GetText(), task.m_iSkipFee);
}

/*
 * Fetches and draws a score board, and after a game leads the player through a chain of ghost
 * texts that ends in a callback. CheckForHighScore starts a ten second timer and either posts the
 * score and then fetches, or only fetches; the reply goes through LeaderboardUpdated. From there,
 * or from GiveUp if the timer runs out, Speak passes from text to text by their dismissal.
 * m_bWaiting lets just one of the two, reply or timer, begin that chain.
 */
#include "goals/minigames/telescope/Leaderboard.h"

#include "engine/sprite/ColouredPoly.h"
#include "engine/widgets/TextObject.h"
#include "online/facebookUtil/FacebookFriends.h"
#include "online/server/ServerManager.h"
#include "platform/motion/Timer.h"
#include "screens/ghost/Ghost.h"

static constexpr const char* kpSavingScore = "You have a new high score! Saving your score...";
static constexpr int kiBoardRowsTop = 92, kiBoardRowStep = 25;

Leaderboard::Leaderboard(std::string sName, int iRows) : m_Name(std::move(sName)), m_NumScores(iRows)
{
	setTouchable(false);
	UpdateLeaderboard(Occasion::Opening);
}

Leaderboard::~Leaderboard() = default;

// ---- The panel

void Leaderboard::UpdateLeaderboard(Occasion eOccasion)
{
	ClearLines();
	AddLine("Retrieving Leaderboard...", 18, kiBoardRowsTop);
	ServerManager::Instance()->AddRequest(ServerManager::kiGetLeaderboardSocial, {m_Name, m_NumScores},
										  nullptr, Bind(this, &Leaderboard::LeaderboardUpdated, eOccasion));
}

void Leaderboard::LeaderboardUpdated(Occasion eOccasion, const Value& reply)
{
	// A reply may arrive after the panel has been taken off its parent; it is then ignored.
	if (!parent())
		return;
	m_Board = WeeklyBoard::Read(reply, m_Name, ServerManager::Instance()->GetSparkPlayerID());
	NoteMyScore();
	ShowBoard();
	// The opening reply must not end a wait, so it is tested first. After GiveUp a late reply
	// still redraws the board but says nothing.
	if (eOccasion == Occasion::Opening || !StopWaiting())
		return;
	if (eOccasion == Occasion::Posted)
		Speak(kpSavingScore, Ghost::kiEmotionSmile, Bind(this, &Leaderboard::TellStanding));
	else
		TellStanding();
}

// Only a score that is new to this panel makes the player the best.
void Leaderboard::NoteMyScore()
{
	m_bTopPlayer = false;
	if (m_Board.aEntries.empty() && m_Board.leader)
		m_iMyScore = m_Board.leader->iScore;
	// The exchange stores the new score whatever the rank. If 12 was known and 15 comes back at
	// rank 1, the player is the best; the same 15 fetched again no longer counts.
	for (const WeeklyBoard::Entry& entry : m_Board.aEntries)
		if (entry.bMine)
			m_bTopPlayer = std::exchange(m_iMyScore, entry.iScore) < entry.iScore && entry.iRank == 1;
}

void Leaderboard::ShowBoard()
{
	auto nameAndScore = [](const WeeklyBoard::Entry& entry) {
		return entry.sName + " - " + std::to_string(entry.iScore);
	};
	ClearLines();
	if (!m_Board.leader)
		return;
	const auto aRows = m_Board.Window(m_NumScores);
	// Five rows make 92 + 125 + 14 = 231.
	const int iHeight = kiBoardRowsTop + int(aRows.size()) * kiBoardRowStep + 14;
	m_pLines->addChild(
		New<ColouredPoly>(0, 0, kiWidth, iHeight, 0x0B1030, 0.8, ColouredPolyOptions{.bRounded = true}));
	if (!m_Board.aEntries.empty())
		AddLine("HIGH SCORES", 36, 6);
	AddLine("Top Player: " + nameAndScore(*m_Board.leader), 22, 54);
	for (int y = kiBoardRowsTop; const WeeklyBoard::Entry& entry : aRows) {
		TextObject* pRow = AddLine(std::to_string(entry.iRank) + ". " + nameAndScore(entry), 18, y);
		if (entry.bMine)
			pRow->SetColour(0xFE00D1);
		y += kiBoardRowStep;
	}
}

void Leaderboard::ClearLines()
{
	if (m_pLines)
		m_pLines->dispose();
	addChild(m_pLines = New<Sprite>());
}

TextObject* Leaderboard::AddLine(const std::string& sText, int iSize, int y)
{
	auto line = New<TextObject>(sText, 0, y,
								TextOptions{.iSize = iSize,
											.iWidth = kiWidth,
											.iHeight = iSize * 3 / 2 + 6,
											.uiOutlineColour = 0x0B1030,
											.bShrinkToFit = true});
	m_pLines->addChild(line);
	return line;
}

// ---- After a game

void Leaderboard::CheckForHighScore(int iScore, Action onDone)
{
	constexpr double kfLongestWait = 10;
	m_minigameCallback = std::move(onDone);
	m_pPatience = Timer::After(kfLongestWait, Bind(this, &Leaderboard::GiveUp));
	m_bWaiting = true;
	// An equal score is not posted either.
	if (iScore <= m_iMyScore)
		return UpdateLeaderboard(Occasion::Played);
	// Read before the text goes up, so that StopWaiting dismisses the ghost only if it was free
	// until then.
	m_bSayingSaving = !Ghost::Instance()->Active();
	Ghost::Instance()->ShowText(kpSavingScore, {.bModal = false});
	ServerManager::Instance()->AddRequest(ServerManager::kiPostLeaderboardScore, {iScore}, nullptr,
										  Bind(this, &Leaderboard::UpdateLeaderboard, Occasion::Posted));
}

bool Leaderboard::StopWaiting()
{
	// The timer exists by now, as only CheckForHighScore sets off the ways that lead here.
	m_pPatience->stop();
	if (std::exchange(m_bSayingSaving, false))
		Ghost::Instance()->Dismiss();
	return std::exchange(m_bWaiting, false);
}

void Leaderboard::GiveUp()
{
	StopWaiting();
	ShowBoard(); // as it was last heard of
	Speak("I can't reach the leaderboard just now.", Ghost::kiEmotionSad, m_minigameCallback);
}

// The way out of the game hangs on these texts, so none may be dropped.
void Leaderboard::Speak(std::string sText, int iEmotion, Action next)
{
	// While the ghost is busy this asks again every quarter of a second.
	if (Ghost::Instance()->Active())
		Timer::After(0.25, Bind(this, &Leaderboard::Speak, sText, iEmotion, next));
	else
		Ghost::Instance()->ShowText(sText, {.onDismissed = next, .iEmotion = iEmotion});
}

void Leaderboard::TellStanding()
{
	const Action next = Bind(this, &Leaderboard::TellTimeLeft);
	// Tested first because the leader may be missing then; Read sets one whenever there are
	// entries.
	if (m_Board.aEntries.empty())
		Speak("If any neighbors are also using the telescope, you can win quill jewels by scoring more than "
			  "them each week!",
			  Ghost::kiEmotionSmile, next);
	else if (m_bTopPlayer)
		Speak("You have the best score so far amongst your neighbors!", Ghost::kiEmotionBeaming, next);
	else
		Speak("Amongst your neighbors, " + m_Board.leader->sName + " is in the lead with a score of " +
				  std::to_string(m_Board.leader->iScore) + " objects",
			  Ghost::kiEmotionSmile, next);
}

void Leaderboard::TellTimeLeft()
{
	Speak(m_Board.DescribeTimeLeft(FacebookFriends::Instance()->GetNumTeamPlayers()), Ghost::kiEmotionBeaming,
		  m_minigameCallback);
}

/*
 * Asks a player who gave three stars or fewer one question with three answers, and logs the
 * choice. SetStarRating has to come before Create, which picks the question by it. OptionClicked
 * records the answer and frees CONFIRM; RatePressed sends it, while CancelPressed only postpones
 * the rating prompt.
 */
#include "screens/menu/system/AppFeedback.h"

#include "engine/widgets/ToggleButton.h"
#include "game/play/PlayerPrompts.h"
#include "online/server/ServerManager.h"

namespace {
struct FeedbackQuestion
{
	const char* pText;
	// An answer is logged by its place here, so changing the order changes what a logged number
	// means.
	std::array<const char*, 3> aAnswers;
};
constexpr FeedbackQuestion kForThreeStars = {"What features would make this a better game?",
											 {"Better avatar features.", "More furniture.", "More quests."}};
constexpr FeedbackQuestion kForFewerStars = {"What is the main problem with the game?",
											 {"Boring", "Buggy", "Frustrating, etc"}};
} // namespace

void AppFeedback::Create()
{
	// Ratings count from 0, so 2 is three stars. Any other value gets the question for fewer.
	const FeedbackQuestion& question = m_iStarRating == 2 ? kForThreeStars : kForFewerStars;
	AddFrame({.sTitle = "FEEDBACK", .fWidth = 800, .bCross = false});
	AddText(question.pText, 28, {30, 84, 740, 50});
	for (int i = 0; i < std::ssize(m_aOptionButtons); ++i) {
		// The rows are centred on 195, 283 and 371. A toggle 60 high in the first row starts at
		// 165.
		double fMiddle = 195 + i * 88;
		auto toggle =
			New<ToggleButton>(Bind(this, &AppFeedback::OptionClicked, i), "bt_white_select", "bt_white", "");
		toggle->setName("answer_" + std::to_string(i + 1));
		m_aOptionButtons[i] = Put(toggle, 190, std::round(fMiddle - toggle->height() / 2));
		AddText(question.aAnswers[i], 28, {210 + toggle->width(), fMiddle - 20, 440, 44}, "left");
	}
	m_ConfirmButton =
		AddButtons({{"NOT\nNOW", Bind(this, &AppFeedback::CancelPressed), UITextButton::kiButtonColourRed},
					{"CONFIRM", Bind(this, &AppFeedback::RatePressed)}})
			.back();
	// m_iOptionSelected starts at 0, which is also the first answer, so CONFIRM has to wait for a
	// real choice.
	m_ConfirmButton->SetIsGreyed(true);
}

void AppFeedback::OptionClicked(int iOption)
{
	m_iOptionSelected = iOption;
	for (int i = 0; i < std::ssize(m_aOptionButtons); ++i)
		m_aOptionButtons[i]->SetIsToggled(i == iOption);
	m_ConfirmButton->SetIsGreyed(false);
}

void AppFeedback::CancelPressed()
{
	Close();
	PlayerPrompts::Instance()->PostPoneRateApp();
}

void AppFeedback::RatePressed()
{
	Close();
	// The answer comes first and the rating second: the middle answer with three stars gives
	// "Feedback_12".
	ServerManager::Instance()->AddLog("Feedback_" + std::to_string(m_iOptionSelected) +
										  std::to_string(m_iStarRating),
									  ServerManager::kiLogTypeFeedback);
	PlayerPrompts::Instance()->DisabledRateApp(false);
}

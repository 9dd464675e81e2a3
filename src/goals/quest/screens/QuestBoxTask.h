#pragma once
#include "goals/quest/screens/TaskBox.h"

class QuestTask;
class TaskButton;
class TextObject;
class TouchButton;

// One task in the quest box: what it asks and how far it is, its help, and the ways around it, which are
// jewels and, for what neighbours can send, asking them.
class QuestBoxTask : public TaskBox
{
public:
	QuestBoxTask(QuestTask* pTask, double x, double y);
	void Update(double fSeconds);
	// The tick fades in instead of simply being there.
	void SetPerformFinishedAnimation();
	bool IsFinished() const { return m_eState == State::Finished; }
	bool DidSkipHappen() const { return m_bSkipHappened; }

protected:
	~QuestBoxTask() override;

private:
	enum class State
	{
		Open,
		ShowingHelp,
		ConfirmingSkip,
		Finishing,
		Finished,
	};

	void AddIcon();
	void AddButtons();
	void Enter(State eState);
	std::string GetText() const;
	std::string GetProgress() const;
	void Help();
	void Skip();
	bool FinishSkipped();
	void AskFriends();

	Ref<QuestTask> m_pTask;
	State m_eState = State::Open;
	Ref<TextObject> m_TaskText, m_ProgressText;
	Ref<Sprite> m_pIcon, m_pCompleteIcon, m_pButtons;
	Ref<TaskButton> m_SkipButton, m_CancelButton, m_AskButton; // the last only for what neighbours send
	bool m_bSkipHappened = false;
};

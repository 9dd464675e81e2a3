#pragma once

class QuestBoxTask;
class QuestCard;
class QuestData;
class QuestGroup;
class TouchButton;

struct QuestBoxOptions
{
	bool bAnimateCompletion = false; // it cannot be closed until the last task's tick has faded in
};

// One page of a quest on the screen: what its owner asks, and a row for each task. It lies over the list of
// quests and so waits in no queue; the game counts as busy while it shows.
class QuestBox : public Object
{
public:
	using GroupCallback = std::function<void(QuestGroup*)>;

	QuestBox();
	bool IsShowing() const { return m_pCard != nullptr; }
	// Ignored while it shows.
	void ShowBox(QuestData* pPage, int iIconType, int iOwnerID, const QuestBoxOptions& options = {});
	// The page that follows one that was just celebrated. Closing it lets the next popup come.
	void ShowBoxForQuestCompletion(QuestGroup* pGroup, GroupCallback onAnimated = {});
	void Update(double fSeconds);
	void Exit();

	GroupCallback m_pCompleteAnimationCallback;

protected:
	~QuestBox() override;

private:
	void BuildCard();
	void BeginCompleteAnimation();
	void EndCompleteAnimation();
	void SetClosable(bool bClosable);
	void UpdateQuestMenu() const;

	Ref<QuestData> m_pActiveQuest;
	Ref<QuestGroup> m_pQuestGroup;
	Ref<QuestCard> m_pCard;
	std::vector<Ref<QuestBoxTask>> m_pBoxTasks;
	Weak<QuestBoxTask> m_pFinishingRow;
	Weak<TouchButton> m_OKButton, m_ExitButton;
	bool m_bShowingQuestComplete = false;
};

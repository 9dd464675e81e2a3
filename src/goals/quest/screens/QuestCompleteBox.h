#pragma once

class QuestCard;
class QuestData;
class Sprite;
class TouchButton;

// Celebrates a finished page: its owner says thank you, and closing it pays the reward. The end of a party
// quest shows the thing that was won for the party, and leads on to the checklist.
class QuestCompleteBox : public Object
{
public:
	static constexpr int32_t BOX_WIDTH = 714, BOX_HEIGHT = 482;

	QuestCompleteBox();
	bool IsShowing() const { return m_pCard != nullptr; }
	// Ignored while it shows.
	void ShowBox(QuestData* pPage, int iIconType, int iOwnerID, std::function<void()> onClosed = {});
	void Exit();

protected:
	~QuestCompleteBox() override;

private:
	void BuildCard();
	void AddRewards();
	void AddButtons();
	void PlayVideo();
	void PayReward() const;

	Ref<QuestData> questData;
	std::optional<int> m_PartyItem;
	std::function<void()> m_CloseCallback;
	Ref<QuestCard> m_pCard;
	Ref<Sprite> m_blackRectangle; // apart from the card, which bounces in
	Weak<TouchButton> m_pVideoButton;
};

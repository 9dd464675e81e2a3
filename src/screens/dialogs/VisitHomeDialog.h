#pragma once

#include "platform/base/ValueFwd.h"
#include "screens/dialogs/DialogCard.h"

// Asks which of somebody's homes to visit. A home is a row of the table of second homes. Like every card it
// is gone before the answer is acted on.
class VisitHomeDialog : public DialogCard
{
public:
	static constexpr int kiMainResidence = -1;

	VisitHomeDialog(const std::string& sQuestion, const std::vector<int>& aHomes,
					std::function<void(int iHome)> onChosen);

	static std::vector<int> OwnHomes();
	// Of a neighbour's record, their main residence first.
	static std::vector<int> HomesOf(const Value& neighbour);
	static std::string NameOf(int iHome);

private:
	Ref<Sprite> MakeButtons(const std::vector<int>& aHomes, double fWidth);
	void ClickedCallback(int iHome);

	std::function<void(int)> m_OnChosen;
};

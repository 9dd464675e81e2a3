#pragma once

#include "screens/dialogs/DialogCard.h"

class MiningMachine;

// Asks whether the mining machine shall set off, and counts its time down meanwhile.
class MiningMachineDialog : public DialogCard
{
public:
	explicit MiningMachineDialog(MiningMachine* pMachine);

private:
	Ref<Sprite> MakeTimeLine(DialogCard&, double fWidth);
	void RefreshTime();
	void Confirm();

	Weak<MiningMachine> m_pMachine;
	Weak<TextObject> m_pTime;
};

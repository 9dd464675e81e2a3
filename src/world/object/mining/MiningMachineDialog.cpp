/*
 * Builds the card that starts a robot run and keeps its time line current through a frame
 * listener. The question follows the TNT held when the card is made, while Confirm counts again
 * and goes to the shop or starts the run accordingly. The character is locked from the constructor
 * until either button lets it go.
 */
#include "world/object/mining/MiningMachineDialog.h"

#include "data/player/inventory/Inventory.h"
#include "engine/utility/TimeFormatter.h"
#include "engine/widgets/TextObject.h"
#include "game/play/InPlay.h"
#include "screens/shop/CaveRoomShop.h"
#include "world/object/mining/MiningMachine.h"

static int SticksOfTNT() { return Inventory::Instance()->GetNumItem(InventoryItem::kiItemTNT); }

static std::string MiningQuestion(int iSticks)
{
	if (iSticks <= 0)
		return "You have no TNT left, would you like to buy more from the shop to activate the mining robot?";
	return "activate mining robot?\n\nYou have " + std::to_string(iSticks) +
		   (iSticks == 1 ? " stick" : " sticks") + " of TNT left.";
}

MiningMachineDialog::MiningMachineDialog(MiningMachine* pMachine) : m_pMachine(pMachine)
{
	using namespace dialog;
	Describe({
		.title = "Automatic Mining",
		.width = 563,
		.rows = {Bind(this, &MiningMachineDialog::MakeTimeLine), FittedPicture("caves", "DYNAMITE_1", 90),
				 Text(MiningQuestion(SticksOfTNT()))},
		.wayOut = {Button{"CANCEL", [] { LockCharacter(false); }, UITextButton::kiButtonColourRed},
				   Button{"CONFIRM", Bind(this, &MiningMachineDialog::Confirm),
						  UITextButton::kiButtonColourGreen}},
	});
	addFrameListener(Bind(this, &MiningMachineDialog::RefreshTime));
	LockCharacter(true);
}

Ref<Sprite> MiningMachineDialog::MakeTimeLine(DialogCard&, double fWidth)
{
	// The line starts empty, so its height is chosen by the kind of text to come: 40 for
	// "Permanent", 70 for the longer sentence.
	Ref<TextObject> line =
		CreateCardText("", 24, {0, 0, fWidth, m_pMachine->isInfiniteDuration() ? 40.0 : 70.0});
	m_pTime = line.get();
	// Filled at once, without waiting for the first frame.
	RefreshTime();
	return line.get();
}

void MiningMachineDialog::RefreshTime()
{
	// Both pointers are weak, and the machine or the line may be gone by now.
	if (!m_pMachine || !m_pTime)
		return;
	const double fLeft = std::max(0.0, m_pMachine->timeRemainingInSeconds());
	const std::string sTime =
		m_pMachine->isInfiniteDuration()
			? "Permanent"
			: "The mining machine will expire in " + TimeFormatter::FormatTimeWithSeconds(fLeft);
	// This runs every frame, so the text is set only when its wording has changed.
	if (sTime != m_pTime->text())
		m_pTime->SetText(sTime);
}

void MiningMachineDialog::Confirm()
{
	// Unlocking has to come first, as StartRun locks the character again for the run.
	LockCharacter(false);
	if (SticksOfTNT() <= 0)
		CaveRoomShop::Instance()->Show("TNT");
	else if (m_pMachine)
		m_pMachine->StartRun();
}

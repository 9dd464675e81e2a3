/*
 * Offers a grid of buttons, one for each home, on a card with CANCEL. The static methods supply
 * the lists: homes are plain indexes, with kiMainResidence standing for the one that is not in the
 * table. A press goes to ClickedCallback, which takes the card away and hands the index to the
 * owner's callback.
 */
#include "screens/dialogs/VisitHomeDialog.h"

#include "data/config/GameConfig.h"
#include "data/player/inventory/Inventory.h"
#include "platform/base/Members.h"
#include "screens/hud/HudManager.h"

// Two abreast, a single one in the middle; three where the card would be higher than the screen.
static int HomeColumns(size_t iHomes) { return iHomes == 1 ? 1 : iHomes <= 6 ? 2 : 3; }

VisitHomeDialog::VisitHomeDialog(const std::string& sQuestion, const std::vector<int>& aHomes,
								 std::function<void(int)> onChosen)
	: m_OnChosen(std::move(onChosen))
{
	Describe({
		.width = HomeColumns(aHomes.size()) < 3 ? 700.0 : 830.0,
		.rows = {dialog::Text(sQuestion, 30),
				 [&](DialogCard&, double fWidth) { return MakeButtons(aHomes, fWidth); }},
		.wayOut = {dialog::Button{"CANCEL", {}, UITextButton::kiButtonColourBlue}},
	});
}

Ref<Sprite> VisitHomeDialog::MakeButtons(const std::vector<int>& aHomes, double fWidth)
{
	constexpr double kfRow = 77, kfGap = 5;
	const int iColumns = HomeColumns(aHomes.size());
	const double fPlate = iColumns < 3 ? 300 : 256, fStep = fPlate + kfGap;
	// The last column needs no gap, so one is given back. Two columns in a width of 640 start at
	// (640 - 610 + 5) / 2 = 17.5.
	const double fLeft = (fWidth - iColumns * fStep + kfGap) / 2;
	Ref<Sprite> buttons = New<Sprite>();
	for (int i = 0; i < std::ssize(aHomes); ++i) {
		Ref<Sprite> button = New<UITextButton>(Bind(this, &VisitHomeDialog::ClickedCallback, aHomes[i]),
											   UITextButton::kiButtonColourGreen, NameOf(aHomes[i]),
											   UITextButtonOptions{.fWidth = fPlate});
		// Filled row by row: in two columns, index 3 lands in column 1 of row 1.
		button->setPosition(fLeft + i % iColumns * fStep, i / iColumns * kfRow);
		buttons->addChild(button);
	}
	return buttons;
}

void VisitHomeDialog::ClickedCallback(int iHome)
{
	// Withdrawn before the callback, which may want to open something else, and disposed of after
	// it, because m_OnChosen belongs to this object.
	HudManager::Instance()->WithdrawDialog(this);
	m_OnChosen(iHome);
	dispose();
}

std::vector<int> VisitHomeDialog::OwnHomes()
{
	std::vector<int> aHomes;
	for (int i = 0; i < 100; ++i)
		if (Inventory::Instance()->HasItem(InventoryItem::kiSecondHome + i))
			aHomes.push_back(i);
	return aHomes;
}

std::vector<int> VisitHomeDialog::HomesOf(const Value& neighbour)
{
	std::vector<int> aHomes = {kiMainResidence};
	// A negative index is refused here since -1 would pass NameOf as a second main residence.
	// Indexes without a name in the table are skipped too.
	for (const Value& home : ListOf(neighbour, "SecondHomes"))
		if (const int iHome = IntOf(home, "index"); iHome >= 0 && !NameOf(iHome).empty())
			aHomes.push_back(iHome);
	return aHomes;
}

std::string VisitHomeDialog::NameOf(int iHome)
{
	if (iHome == kiMainResidence)
		return "Main Residence";
	const std::span<const Value> aTable = ListOf(GameConfig::SecondHomes);
	// Any other negative index turns into a huge size_t, fails the comparison and gives an empty
	// name.
	return size_t(iHome) < aTable.size() ? TextOf(aTable[iHome], "name") : "";
}

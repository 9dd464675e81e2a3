#include "screens/dialogs/VisitHomeDialog.h"

#include "data/config/GameConfig.h"
#include "data/player/inventory/Inventory.h"
#include "platform/base/Members.h"
#include "screens/hud/HudManager.h"

VisitHomeDialog::VisitHomeDialog(const std::string& sQuestion, const std::vector<int>& aHomes,
								 std::function<void(int)> onChosen)
	: m_OnChosen(std::move(onChosen))
{
	Describe({
		.width = 700,
		.rows = {dialog::Text(sQuestion, 30),
				 [&](DialogCard&, double fWidth) { return MakeButtons(aHomes, fWidth); }},
		.wayOut = {dialog::Button{"CANCEL", {}, UITextButton::kiButtonColourBlue}},
	});
}

// Two abreast; a single one in the middle.
Ref<Sprite> VisitHomeDialog::MakeButtons(const std::vector<int>& aHomes, double fWidth)
{
	constexpr double kfPlate = 300, kfGap = 5, kfRow = 77;
	const double fLeft = (fWidth - (aHomes.size() == 1 ? kfPlate : 2 * kfPlate + kfGap)) / 2;
	Ref<Sprite> buttons = New<Sprite>();
	for (int i = 0; i < std::ssize(aHomes); ++i) {
		Ref<Sprite> button = New<UITextButton>(Bind(this, &VisitHomeDialog::ClickedCallback, aHomes[i]),
											   UITextButton::kiButtonColourGreen, NameOf(aHomes[i]),
											   UITextButtonOptions{.fWidth = kfPlate});
		button->setPosition(fLeft + i % 2 * (kfPlate + kfGap), i / 2 * kfRow);
		buttons->addChild(button);
	}
	return buttons;
}

void VisitHomeDialog::ClickedCallback(int iHome)
{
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
	return size_t(iHome) < aTable.size() ? TextOf(aTable[iHome], "name") : "";
}

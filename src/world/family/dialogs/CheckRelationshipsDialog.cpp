/*
 * Asks in one of two forms whether the sponsor is also related to other people, and answers with
 * one bool for each candidate. A single candidate gets a plain question whose two buttons answer
 * at once. Otherwise each candidate gets a row that toggles its tick, and Done turns the ticks
 * into the answers. The visibility of the ticks is the only record of what the player chose.
 */
#include "world/family/dialogs/CheckRelationshipsDialog.h"

#include "engine/sprite/RoundedBox.h"
#include "engine/sprite/SSSprite.h"
#include "world/family/RelationshipCheckData.h"

static constexpr int kiCandidateRow = 30, kiCandidatesInColumn = 8;

CheckRelationshipsDialog::CheckRelationshipsDialog(const RelationshipCheckData& question, Answer onDone)
{
	// The order must match the extended relation types, which index this list from 0 to 7; at()
	// throws for anything beyond.
	constexpr std::array kaWords = {"the father", "the mother", "a son",	 "a daughter",
									"a brother",  "a sister",	"a partner", "a partner"};
	const std::string sStart = "Is " + question.m_Sponsor->GetFullName() + " " +
							   kaWords.at(question.m_iRelationshipExtendedType) + " of ";
	const char* sYellow = UITextButton::kiButtonColourYellow;
	if (question.m_aCandidates.size() == 1) {
		AddEmblem("Add Relation", 70);
		AddWords(sStart + question.m_aCandidates[0]->GetFullName() + "?", 28, {40, 190, 483, 180});
		AddPlate(UITextButton::kiButtonTypeYes, sYellow, Place::Left, [onDone] { onDone({true}); });
		AddPlate(UITextButton::kiButtonTypeNo, sYellow, Place::Right, [onDone] { onDone({false}); });
		return;
	}
	AddWords(sStart + "any of these people (check ALL that apply)?", 28, {40, 36, 483, 116});
	AddCandidates(question);
	AddPlate(UITextButton::kiButtonTypeDone, sYellow, Place::Middle,
			 Bind(this, &CheckRelationshipsDialog::Done, std::move(onDone)));
}

// More than two columns hold are drawn smaller.
void CheckRelationshipsDialog::AddCandidates(const RelationshipCheckData& question)
{
	const int iCount = int(question.m_aCandidates.size()), iColumns = iCount > kiCandidatesInColumn ? 2 : 1;
	const double fWidth = iColumns == 1 ? 280 : 244;
	// The division rounds the rows up. With 20 candidates there are (20 + 1) / 2 = 10 rows in each
	// column, so the list is drawn at 8 / 10 = 0.8 of its size; up to 16 keep full size.
	const double fScale = std::min(1.0, double(kiCandidatesInColumn) / ((iCount + iColumns - 1) / iColumns));
	Ref<Sprite> list = New<Sprite>();
	for (int i = 0; i < iCount; ++i) {
		Ref<Sprite> box = CreateBox(question.m_aCandidates[i]->GetFullName(), fWidth);
		// The rows fill from left to right, then downwards: in two columns, candidate 3 stands on
		// the right of the second row.
		box->setPosition(fWidth * (i % iColumns), kiCandidateRow * (i / iColumns));
		list->addChild(box);
	}
	list->setScale(fScale);
	list->setPosition(std::round((kiDialogWidth - fWidth * iColumns * fScale) / 2), 160);
	addChild(list);
}

// The name takes the tap as well: the box alone is smaller than a finger.
Ref<Sprite> CheckRelationshipsDialog::CreateBox(const std::string& sName, double fWidth)
{
	constexpr double kfBox = 26;
	Ref<Sprite> row = New<Sprite>(), tick = New<SSSprite>("hud", "TICK");
	row->addChild(New<ColouredPoly>(0, 0, fWidth, kiCandidateRow, 0, 0));
	row->addChild(New<RoundedBox>(kfBox, kfBox, 6, 0xFFFFFF, 2, kuiTextColour));
	row->addChild(
		CreateCardText(sName, 18, {kfBox + 8, 0, fWidth - kfBox - 12, kiCandidateRow - 2}, "left", 10));
	tick->setScale(kfBox / tick->width());
	tick->setVisible(false);
	row->addChild(tick);
	// The size before the push is the index this tick is about to get, so the binding has to come
	// before push_back.
	row->AddTouchEvent({}, Bind(this, &CheckRelationshipsDialog::Toggle, m_aTicks.size()));
	m_aTicks.push_back(tick);
	return row;
}

void CheckRelationshipsDialog::Done(Answer onDone)
{
	std::vector<bool> aAnswers;
	// The boxes were created in the order of the candidates, so answer i belongs to candidate i.
	for (const Sprite* pTick : m_aTicks)
		aAnswers.push_back(pTick->visible());
	onDone(aAnswers);
}

/*
 * Chooses a group of residents, ranks them and sends the first ten to their places. A row of
 * kaKinds holds what a line-up needs: a function that calls the group, an order that measures and
 * labels each person, and the words for the player. StartLineUp ends the line-up before it, then
 * works through the row; EndLineUp gives the people back to their AI and restores their labels.
 * The people are held weakly, so somebody may vanish while a line-up lasts.
 */
#include "world/family/FamilyLineUp.h"

#include <set>

#include "engine/utility/DateDifference.h"
#include "game/play/InPlay.h"
#include "platform/base/Date.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/FamilyManager.h"

namespace lineup {
using People = Person::People;

// ---- Who is called

template <class Test> static People Residents(Test test)
{
	People aPeople = FamilyManager::Instance()->GetAllPeople();
	std::erase_if(aPeople, [&](const Person* p) { return p->GetIsHouseOwner() || !test(*p); });
	return aPeople;
}

static People Everybody(const Person&)
{
	return Residents([](const Person&) { return true; });
}
static People Parents(const Person&)
{
	return Residents([](const Person& p) { return p.GetNumChildren() > 0; });
}
static People Childless(const Person&)
{
	return Residents([](const Person& p) { return p.GetNumChildren() == 0; });
}

static People Wartime(const Person&)
{
	// The two spans of years need to overlap, no more: a life from 1940 to 1942 counts, one that
	// began in 1946 or ended in 1938 doesn't.
	return Residents([](const Person& p) {
		return p.GetAssumedBirth().year() <= 1945 && p.GetAssumedEnd().year() >= 1939;
	});
}

// Somebody who is in two groups comes out twice. SideOf filters such repeats through its set.
static People Joined(std::initializer_list<People> aGroups)
{
	People aAll;
	for (const People& aGroup : aGroups)
		aAll.insert(aAll.end(), aGroup.begin(), aGroup.end());
	return aAll;
}

static People Immediate(const Person& person)
{
	return Joined({person.GetParents(), person.GetChildren(), person.GetPartners(), person.GetSiblings()});
}

// The first of the parents, and everybody who can be reached through that one's own siblings and parents.
static People SideOf(const People& aParents)
{
	if (aParents.empty())
		return {};
	People aSide = {aParents[0]};
	std::set<const Person*> seen = {aParents[0]};
	auto Add = [&](const People& aPeople) {
		for (Person* pPerson : aPeople)
			if (seen.insert(pPerson).second)
				aSide.push_back(pPerson);
	};
	Add(Joined({aParents[0]->GetSiblings(), aParents[0]->GetParents()}));
	// The list grows while it is walked, so it goes by index; an iterator would not survive the
	// push_back. The walk begins at 1 because the first parent's own children and partners would
	// lead to the owner and across to the other side. It ends because the set lets each person in
	// once.
	for (size_t i = 1; i < aSide.size(); ++i)
		Add(Immediate(*aSide[i]));
	return aSide;
}

static People Maternal(const Person& owner) { return SideOf(owner.GetMothers()); }
static People Paternal(const Person& owner) { return SideOf(owner.GetFathers()); }

// ---- By what they stand in order, the greatest first, and how their labels say it

struct Order
{
	double (*Measure)(const Person&);
	std::string (*Label)(const Person&);
};

static std::string SinceBirth(const Person& person, const Date& until)
{
	return DateDifference(person.GetAssumedBirth().time(), until.time()).toString();
}

static constexpr Order kOldest = {[](const Person& p) { return p.GetAssumedAgeDays(); },
								  [](const Person& p) { return SinceBirth(p, p.GetAssumedEnd()) + " old"; }};
// Negated, since the sort puts the greatest first: of 9000 and 3000 days, -3000 is the greater,
// and the younger one leads.
static constexpr Order kYoungest = {[](const Person& p) { return -p.GetAssumedAgeDays(); }, kOldest.Label};
static constexpr Order kEarliest = {[](const Person& p) { return p.GetAssumedHouseEntryDaysAgo(); },
									[](const Person& p) { return "Born " + SinceBirth(p, Date()) + " ago"; }};
static constexpr Order kMostChildren = {[](const Person& p) { return double(p.GetNumChildren()); },
										[](const Person& p) {
											return std::to_string(p.GetNumChildren()) +
												   (p.GetNumChildren() == 1 ? " child" : " children");
										}};

// Looked up by LineUpKind, so the rows must keep the order of that enum.
static constexpr struct Kind
{
	People (*Call)(const Person& owner);
	Order order;
	const char* sWho;
} kaKinds[FamilyLineUp::kiNumLineUps] = {
	{Everybody, kOldest, "The oldest residents"},
	{Everybody, kYoungest, "The youngest residents"},
	{Everybody, kEarliest, "The earliest residents"},
	{Maternal, kEarliest, "Your maternal relatives"},
	{Paternal, kEarliest, "Your paternal relatives"},
	{Immediate, kEarliest, "Your immediate relatives"},
	{Parents, kMostChildren, "The parents with the most children"},
	{Childless, kOldest, "The eldest childless relations"},
	{Wartime, kOldest, "The oldest residents to live through WW2"},
};
} // namespace lineup

std::string FamilyLineUp::StartLineUp(int iKind)
{
	// Before the checks, so that a call that fails also ends the running line-up and leaves the
	// mode off.
	EndLineUp();
	const Person* pOwner = HouseOwner();
	if (!pOwner || iKind < 0 || iKind >= kiNumLineUps)
		return "";
	m_bLineUpMode = true;
	const lineup::Kind& kind = lineup::kaKinds[iKind];
	Person::People aPeople = kind.Call(*pOwner);
	std::ranges::sort(aPeople, std::greater(), [&](const Person* p) { return kind.order.Measure(*p); });
	// The smaller of the two sizes, as resizing a shorter list to ten would fill it up with null
	// people.
	aPeople.resize(std::min(aPeople.size(), kiMaxPeopleInLineUp));
	for (Person* pPerson : aPeople) {
		// The size before the push_back is this person's place, counted from 0.
		pPerson->GetCharacter()->GetAIController()->BeginLineUp(static_cast<int>(m_aLineUpPeople.size()));
		pPerson->GetCharacter()->SetNameLabel(pPerson->GetFullName() + "\n" + kind.order.Label(*pPerson));
		m_aLineUpPeople.push_back(pPerson);
	}
	return std::string(kind.sWho) + " are on their way.";
}

void FamilyLineUp::EndLineUp()
{
	// A person who has gone since the start reads as null here and is passed over, as is one
	// without a character.
	for (Person* pPerson : m_aLineUpPeople)
		if (Character* pBody = pPerson ? pPerson->GetCharacter() : nullptr) {
			pBody->GetAIController()->EndLineUp();
			pBody->SetNameLabel(pPerson->GetFullName());
		}
	ForgetLineUp();
}

/*
 * Plays family life in a running game, from eras and kinship to buying a place, illness, corridors
 * and the ghost's tour. Scripts given to Play act as the player would, and direct calls to the
 * managers start dialogs or read results between them. Both work on the same game, so each script
 * has to leave it in the state that the next call expects. Ada is the person the others are
 * related to, and a newcomer whose name is not typed in is found as "Forename".
 */
#include "data/config/DebugSettings.h"
#include "debug/world/FamilyVerbs.h"
#include "game/play/GameMain.h"
#include "goals/mementoes/EditMementoDialog.h"
#include "goals/mementoes/Memento.h"
#include "tests/HudFixture.h"
#include "world/character/Character.h"
#include "world/family/FamilyManager.h"
#include "world/family/Kinship.h"
#include "world/family/dialogs/BirthdayDialog.h"
#include "world/family/dialogs/DateEntry.h"
#include "world/house/House.h"
#include "world/house/door/Door.h"
#include "world/object/InteractionAnimation.h"

class Family : public HudFixture
{
protected:
	using enum Relationship::ExtendedType;

	static FamilyManager& Registry() { return *FamilyManager::Instance(); }
	static Person& Who(const std::string& sForename) { return PersonOfPlay(sForename); }
	// A space follows each name, the last one too, so the expected lists end in a space.
	static std::string Names(const std::vector<Weak<Person>>& aPeople)
	{
		std::string sNames;
		for (const Person* pPerson : aPeople)
			sNames += pPerson->GetForename() + " ";
		return sNames;
	}
	static FamilyDate Year(int iYear) { return FamilyDate(iYear, 5, 1); }
};

TEST_F(Family, AnEraComesFromDatesOrFromRelatives)
{
	Play("relative father Tom\nrelative husband Ian");
	// The dated cases fit birth plus 50 years, stopped by death or by the present year: 1900 gives
	// 1950, 1990 would give 2040 but stops at 2026, and 1950 with a death in 1940 stops at 1940.
	// The unreadable date counts as none, so the relatives decide: the father's 1960 plus a
	// generation of 30 is 1990, the husband's 1993 is taken as it is, and their mean is 1991 in
	// whole years.
	const struct
	{
		std::optional<FamilyDate> birth, death;
		int iEraYear, iEra;
	} aCases[] = {
		{Year(1900), Year(1990), 1950, GameMain::kiEra40s50s},
		{Year(1990), {}, 2026, GameMain::kiEraContemporary},
		{Year(1950), Year(1940), 1940, GameMain::kiEra40s50s},
		{{}, Year(1799), 1799, GameMain::kiEra1700s},
		{FamilyDate("rubbish"), {}, (1960 + 30 + 1993) / 2, GameMain::kiEra80s90s},
	};
	Who("Tom").SetEraYear(1960);
	Who("Ian").SetEraYear(1993);
	for (const auto& test : aCases) {
		Who("Ada").SetDateOfBirth(test.birth);
		Who("Ada").SetDateOfDeath(test.death);
		EXPECT_EQ(Who("Ada").GetEraYear(), test.iEraYear);
		EXPECT_EQ(Who("Ada").GetEra(), test.iEra) << test.iEraYear;
	}
	// A parent is put a generation before the sponsor, 1960 - 30 = 1930. Below, Ada is the child
	// of Tom and comes a generation after him, 1960 + 30 = 1990.
	Who("Ian").DetermineEraFromCreationSponsor(&Who("Tom"), kiExtendedRelationTypeMother);
	EXPECT_EQ(Who("Ian").GetEraYear(), 1930);
	Who("Ada").DetermineEraFromRelative_GEDCOM(&Who("Tom"));
	EXPECT_EQ(Who("Ada").GetEraYear(), 1990);

	// Nobody gave Tom a date of death: a birth in 1906 still leaves him alive, one in 1905 makes
	// him count as dead.
	Who("Tom").SetDateOfBirth(Year(2026 - 120));
	EXPECT_FALSE(Who("Tom").IsDead());
	Who("Tom").SetDateOfBirth(Year(2026 - 121));
	EXPECT_TRUE(Who("Tom").IsDead());
}

TEST_F(Family, ALineUpCallsTheRightPeopleInOrder)
{
	Play("relative mother May\nrelative father Tom\nrelative mother Nan of May\nrelative brother Bob of May\n"
		 "relative son Kit of Bob\nrelative son Lou of Bob");
	for (auto [sName, iYear] :
		 {std::pair("Nan", 1900), {"May", 1944}, {"Bob", 1946}, {"Tom", 1950}, {"Kit", 1980}, {"Lou", 2000}})
		Who(sName).SetDateOfBirth(Year(iYear));
	// Nan's age stops at 38, which places her between Kit and Lou in the lines by age although she
	// was born first. It also takes her out of the war line-up.
	Who("Nan").SetDateOfDeath(Year(1938));
	// Ada is in none of the lines. The maternal one takes in May's mother, brother and nephews,
	// while the immediate one stops at the parents. For the war only May fits, born in 1944: Nan
	// had died in 1938 and Bob came in 1946.
	const std::pair<int, const char*> aCases[] = {
		{FamilyManager::kiLineUpDOBOldest, "May Bob Tom Kit Nan Lou "},
		{FamilyManager::kiLineUpDOBYoungest, "Lou Nan Kit Tom Bob May "},
		{FamilyManager::kiLineUpMaternal, "Nan May Bob Kit Lou "},
		{FamilyManager::kiLineUpPaternal, "Tom "},
		{FamilyManager::kiLineUpImmediate, "May Tom "},
		{FamilyManager::kiLineUpChildless, "Kit Lou "},
		{FamilyManager::kiLineUpWW2, "May "},
	};
	for (const auto& [iKind, sExpected] : aCases) {
		Registry().StartLineUp(iKind);
		EXPECT_EQ(Names(Registry().GetLineUp()), sExpected) << iKind;
	}

	GameMain::Instance()->StartLineUpDialog();
	// Bob has two sons, so this choice has to put him at the front; only the first place is
	// checked.
	Play("picture family_line_up\ntouch \"NEXT\"\ntouch \"Most number of children.\"\n"
		 "expect \"The parents with the most children are on their way.\"\nexpect play free");
	EXPECT_EQ(Registry().GetLineUp().at(0), &Who("Bob"));
	// Leaving for another room is enough to end the line-up.
	Play("goto hall");
	EXPECT_FALSE(Registry().IsInLineUpMode());

	Butler().Init(Ghost::kiStateHelp5);
	Play("touch \"OK\"\npicture family_help\ntouch \"Toggle Follow Cam\"");
	EXPECT_TRUE(GameMain::Instance()->m_bTrackingPerson);
}

TEST_F(Family, TheTreeSuggestsNamesakesAndFurtherRelatives)
{
	// Tom is entered as May's husband and not as Ada's father, which makes him somebody the tree
	// can suggest for that place.
	Play("relative mother May\nrelative husband Tom of May\nrelative brother Bob\nrelative sister "
		 "Eve\nrelative father Abe");
	// Gives the person who already bears the name and the relative through whom they were found,
	// or an empty string if there is nobody.
	auto Found = [&](int iRelation, const char* sName) {
		const auto namesake = Kinship::FindNamesake(Who("Ada"), iRelation, sName, "Smith");
		return namesake ? namesake->pPerson->GetForename() + " by " + namesake->pThrough->GetForename() : "";
	};
	EXPECT_EQ(Found(kiExtendedRelationTypeFather, "Tom"), "Tom by May");
	// Names are compared with their capitals, and in the next case a man is not offered as a
	// mother.
	EXPECT_EQ(Found(kiExtendedRelationTypeFather, "tom"), "");
	EXPECT_EQ(Found(kiExtendedRelationTypeMother, "Tom"), "");
	EXPECT_EQ(Found(kiExtendedRelationTypeSister, "Ada"), "Ada by Bob");

	// Writes each question as the number of its relation type and the people it offers, so "0 of
	// Bob Eve 6 of May " is two questions, the first offering both siblings at once.
	auto Asked = [&](const char* sNewcomer, int iRelation) {
		std::string sAll;
		for (const auto& question : Kinship::QuestionsAbout(Who(sNewcomer), Who("Ada"), iRelation))
			sAll +=
				std::to_string(question.m_iRelationshipExtendedType) + " of " + Names(question.m_aCandidates);
		return sAll;
	};
	EXPECT_EQ(Asked("Abe", kiExtendedRelationTypeFather), "0 of Bob Eve 6 of May ");
	// Abe and May get a question each although the relation is the same for both.
	EXPECT_EQ(Asked("Eve", kiExtendedRelationTypeSister), "5 of Bob 3 of Abe 3 of May ");
}

TEST_F(Family, ADateIsReadAsThePlayerMeantItOrRefused)
{
	// Day, month and year as typed, then the date that is read, empty if it is refused. Untouched
	// placeholders, zeros and a day such as "12a" become 1, spaces are dropped, and "85" is read
	// as 1985. A day that April does not have is refused rather than carried into May. 1 March
	// 2026 is the latest day accepted, as the one after it lies in the future.
	const std::array<const char*, 4> aCases[] = {
		{"DD", "MM", "YYYY", "Mon Jan 1 1900"},
		{"0", "0", "1975", "Wed Jan 1 1975"},
		{"31", "4", "2000", ""},
		{"29", "2", "2004", "Sun Feb 29 2004"},
		{"29", "2", "2003", ""},
		{"29", "2", "1900", "Thu Mar 1 1900"},
		{"12a", " 6 ", "85", "Sat Jun 1 1985"},
		{"1", "3", "2026", "Sun Mar 1 2026"},
		{"2", "3", "2026", ""},
		{"1", "1", "-5", ""},
		{"1", "1", "2000000000", ""},
	};
	const auto entry = New<DateEntry>("", 0, 0);
	for (const auto& [sDay, sMonth, sYear, sExpected] : aCases) {
		entry->SetDMY(sDay, sMonth, sYear);
		EXPECT_EQ(entry->GetDate() ? FamilyDate(*entry->GetDate()).text() : "", sExpected)
			<< sDay << "/" << sMonth << "/" << sYear;
	}
}

TEST_F(Family, ABoughtPlaceIsPaidForOnlyWhenSomebodyTakesIt)
{
	Play("relative son Sam\njewels 200");
	const std::string sBuy =
		"wait for \"BUY\"\nwait 1\ntouch \"BUY\"\nwait for \"slot?\"\nwait 1\ntouch \"YES\"\n";
	// The name is that of the son who is there already, so CONFIRM leads to one more question: NO
	// gives up the newcomer and returns the jewels, YES goes on with a second Sam.
	const std::string sSam = "wait 3.6\ntouch \"Add a Child\"\ntouch 568 277\ntype \"Sam\"\ntouch 568 347\n"
							 "type \"Smith\"\ntouch MALE_BUTTON\ntouch \"CONFIRM\"\n";
	GameMain::Instance()->FamilyMemberAddRelationCallback(1);
	// The place costs 60, taken as soon as it is bought: 200 - 60 = 140, and back to 200 after NO.
	Play(sBuy + "expect jewels 140\n" + sSam + "touch \"NO\"\nwait 3\nexpect jewels 200\nexpect \"200\"");

	// A game that ends on the way gives the jewels back at its next start, and only then.
	GameMain::Instance()->FamilyMemberAddRelationCallback(1);
	Play(sBuy + "wait 2\nexpect jewels 140");
	// The second start would show 260 if the same jewels were given back twice.
	for (int i = 0; i < 2; ++i)
		Play("run parts/next_start.play\nwait 3\nexpect jewels 200");

	GameMain::Instance()->FamilyMemberMenuCallbackAddFriend();
	Play(sBuy + "picture family_add_friend\ntouch \"CANCEL\"\nexpect jewels 200");
	GameMain::Instance()->FamilyMemberMenuCallbackAddFriend();
	// The pictures go before BUY, so the welcome has to manage without them from its beginning.
	Play("delete stored Data/spritesheets/new_resident/new_resident.png\nmay_lack new_resident");
	Play("delete stored Data/bitmaps/room/backgrounds/welcome.jpg");
	// No name is typed here, which is why this friend is looked up as "Forename" below.
	Play(sBuy + "touch FEMALE_BUTTON\ntouch \"CONFIRM\"\nrun parts/dressed.play");

	// Nothing comes between a newcomer and the end of their welcome, which comes even without its pictures.
	Hud().QueueDialog(New<BirthdayDialog>(Who("Ada")));
	// The birthday is already queued while the ceremony runs, so it must be absent now and appear
	// soon after the end. The jewels stay at 140 because this purchase was completed.
	Play("wait until ceremony yes\nwait 1\nexpect no \"Happy Birthday\"\nexpect jewels 140\n"
		 "wait until ceremony no\nwait for \"Happy Birthday Ada!\" 2\npicture family_birthday\ntouch "
		 "\"START\"");
	// Starting again first makes the checks below read what was saved, not what is still in
	// memory.
	RestartToPlay();
	EXPECT_TRUE(Who("Forename").GetIsFriend());
	EXPECT_EQ(Who("Forename").GetRoom()->GetNumDoors(), 2);

	// A level further, thanks to the party, the next place costs 60 jewels and not 80.
	Play("expect level 2\nwait 3");
	GameMain::Instance()->FamilyMemberAddRelationCallback(1);
	// 140 - 60 = 80, and the next start leaves it there, since a place that somebody has taken is
	// not refunded. The people are Ada, the first Sam, the friend and the second Sam.
	Play(sBuy + sSam +
		 "touch \"YES\"\nrun parts/dressed.play\nwait 2\nrun parts/next_start.play\n"
		 "expect people 4\nexpect jewels 80");
}

TEST_F(Family, NoMenuIsBuriedUnderANewcomersEditor)
{
	Play("level 5\ntouch control_arrow_up\nwait 0.5");
	GameMain::Instance()->BeginNewFriendDialog();
	Play("wait 1\ntouch ADD_01");
	EXPECT_FALSE(GameMain::Instance()->MenuShowing());

	// Some menus come unasked.
	ASSERT_TRUE(RunMenu("Options Menu"));
	// The editor waits for that menu: after CONFIRM no bill may show until CloseButton has put the
	// menu away.
	Play("wait 1\ntouch FEMALE_BUTTON\ntouch \"CONFIRM\"\nwait 1\nexpect no \"COST:\"\ntouch CloseButton\n"
		 "run parts/dressed.play\nwait until ceremony yes");
}

TEST_F(Family, APictureThatMakesWayForADoorIsNotLostWithoutAWord)
{
	Play("level 5");
	// Four paintings spread along the wall leave no gap for the new parent's door, so at least one
	// of them has to go into the inventory.
	for (int iColumn : {1, 6, 11, 16})
		Play("furnish Ada Paintings 0 " + std::to_string(iColumn) + " 2");
	GameMain::Instance()->BeginAddRelationDialog(&Who("Ada"));
	Play(R"(wait 1.2
		picture family_add_relation_coming
		wait 2.4
		touch "Add a Parent"
		touch MALE_BUTTON
		touch "CONFIRM"
		run parts/dressed.play
		wait until ceremony yes
		wait until ceremony no
		wait for "Some furniture was moved into your inventory" 3
		wait 1
		touch "OK"
		wait 1
		expect furniture stored > 0)");

	GameMain::Instance()->ShowNewFamilyMemberShareDialog(&Who("Forename"));
	Play(R"(wait for "your new family member, Forename Family Name, on" 3
		wait 0.5
		picture family_share
		touch "NO"
		wait 1
		expect play free)");
}

TEST_F(Family, TheRegistryPicksOnlyThoseWhoFit)
{
	Play("goto hall\nrelative son Tim\nlooks Tim baby 1");
	// With Ada and the baby ruled out nobody is left, and the answer is null.
	EXPECT_FALSE(Registry().GetRandomFamilyMember()) << "neither the owner nor a baby";

	Play("relative father Tom\nrelative sister Eve\nopen Tom Tim\nfurnish Tom Beds 0 8 3");
	// Tom is the only one who was given a bed, and the only one who may fall ill.
	EXPECT_EQ(Registry().GetPotentialIllPeople(), Person::People{&Who("Tom")});
	Who("Tom").GetCharacter()->SetIsIll(true);
	// The pick is random, so one draw could be right by luck; ten in a row show that the healthy
	// are preferred.
	for (int i = 0; i < 10; ++i)
		EXPECT_EQ(Registry().GetRandomFamilyMember(), &Who("Eve"));
	EXPECT_EQ(Registry().GetRandomFamilyMember(&Who("Eve")), &Who("Tom")) << "ill, but the only one left";
	// Ada would fit by her gender, but the owner is not picked here either.
	EXPECT_FALSE(Registry().GetRandomFamilyMember(&Who("Eve"), Person::kiGenderFemale));

	Registry().PickRoomWhiner();
	// Two flags that differ mean that exactly one of Ada and Tom was chosen. Tim is a baby and
	// Eve's room has not been opened, so neither may complain.
	EXPECT_NE(Who("Ada").DoesWantRoomImprovement(), Who("Tom").DoesWantRoomImprovement());
	EXPECT_FALSE(Who("Tim").DoesWantRoomImprovement() || Who("Eve").DoesWantRoomImprovement());

	// Somebody who is ill is neither dressed nor given relatives, and goes back to bed.
	Play("wait 1\ntouch control_family\nwait 0.5\ntouch \"Tom\"\nwait 0.5\npicture profile_ill");
	// A copy of the position, to be compared after six seconds in which somebody healthy might
	// have walked off.
	const Vec2F vPosed = Who("Tom").GetCharacter()->GetPosition();
	Play("wait 6");
	EXPECT_EQ(Who("Tom").GetCharacter()->GetPosition().x, vPosed.x);
	EXPECT_LT(vPosed.x, 300) << "in his frame";
	for (const char* sTap : {"ProfileBody", "\"Add Relation\""})
		Play(std::string("touch ") + sTap + "\nwait for \"person is\" 2\nwait 1\ntouch \"OK\"\nwait 1");
	Play("touch \"Edit Person\"\nwait 0.5\ntouch \"STYLE\"\nwait for \"still ill\" 2\nwait 1\ntouch \"OK\"\n"
		 "wait 1\ntouch \"CANCEL\"\nexpect play free");
	EXPECT_EQ(Who("Tom").GetLocation(), Who("Tom").GetRoom());

	// The game may end with somebody in bed, and on the screen.
	Play("goto Tom\nwait until doing Tom sleeping\npicture family_ill_in_bed\nlog_out\nwait 2");
}

TEST_F(Family, ALargeBroodIsAskedAboutAndCountedInColumns)
{
	Play("level 20\nrelative father Tom");
	for (int i = 1; i <= 9; ++i) {
		Play("relative son Maximilian" + std::to_string(i) + " of Tom");
		// Only the eighth and ninth sons matter: up to eight relatives are still listed by name,
		// while with nine the dialog gives their number instead.
		if (i < 8)
			continue;
		GameMain::Instance()->StartDeletePersonDialog(&Who("Tom"));
		EXPECT_EQ(Shows("Maximilian8 Smith"), i == 8);
		EXPECT_EQ(Shows("and 9 other people"), i == 9);
		Play("picture family_delete_" + std::to_string(i) + "\ntouch \"CANCEL\"");
	}
	GameMain::Instance()->BeginAddRelationDialog(&Who("Tom"));
	// The brothers are touched as 9 and then 2 but expected as 2 and 9, so the order of the taps
	// does not count. Those left untouched do not become siblings.
	Play(R"(wait 3.6
		touch "Add a Child"
		touch FEMALE_BUTTON
		touch "CONFIRM"
		run parts/dressed.play
		wait for "a sister of any" 2
		touch "Maximilian9"
		touch "Maximilian2"
		picture family_many_questions
		touch "DONE"
		expect siblings Forename "Maximilian2, Maximilian9")");
}

TEST_F(Family, WithCorridorsManyRelativesOfAKindShareOne)
{
	// Set before the first relative arrives, as doors are laid out while people are added.
	DebugSettings::Instance()->m_bUseCorridors = true;
	Play("relative sister Eve");
	const Room* pRoom = Who("Ada").GetRoom();
	// One sibling still gets a door straight from Ada's room.
	EXPECT_TRUE(pRoom->GetDoorToRoom(Who("Eve").GetRoom()));
	Play("relative brother Bob\nrelative brother Kit");
	const Room* pCorridor = pRoom->GetSiblingCorridor();
	ASSERT_TRUE(pCorridor);
	// With three siblings the direct door has given way to the corridor, which has one rear door
	// for each of them and is joined to Ada's room from both sides.
	EXPECT_FALSE(pRoom->GetDoorToRoom(Who("Eve").GetRoom()));
	EXPECT_EQ(pCorridor->GetNumDoorsOnWall(Room::kiWallRear), 3);
	EXPECT_TRUE(pRoom->GetDoorToRoom(pCorridor) && pCorridor->GetDoorToRoom(pRoom));
}

TEST_F(Family, TheGhostLeadsFromHisWelcomeToTheFirstRelative)
{
	Play("relative husband Tom");
	Butler().Init(Ghost::kiStateWelcomeInside);
	EXPECT_FALSE(Butler().Active()) << "refused before the welcome";

	Butler().Init(Ghost::kiStateGedcomFailed, {{"message", "you selected cancel"}});
	Play("expect \"you selected cancel\"\ntouch \"OK\"\ntouch \"CANCEL\"\nexpect \"any family tree data\"\n"
		 "touch \"YES\"\nexpect \"select a GEDCOM file\"\ntouch \"CANCEL\"\ntouch \"NO\"\n"
		 "expect \"just you at the moment\"\ntouch \"OK\"");
	// Recognises a speech by the words on its first page and then touches OK once for each page,
	// so the counts below have to match the length of the speeches.
	auto HearOut = [&](const std::string& sWords, int iPages) {
		Play("wait for \"" + sWords + "\" 2");
		while (iPages-- > 0)
			Touch("OK");
	};
	// From here each step of the tour is set off by entering the next room, so the order of the
	// visits matters.
	Butler().Init(Ghost::kiStateGoInside, {{"personName", "Ada"}});
	HearOut("Pleased to meet you Ada.", 1);
	Play(
		"touch \"Ada Smith's House\"\nkey all\ntype \"Rose Cottage\"\ntouch \"OK\"\ntouch \"OK\"\ngoto hall");
	HearOut("This is the entrance hall", 4);
	Play("goto Ada");
	HearOut("Here is your room", 3);
	Play("goto Tom");
	// The ghost says the name of the house in capitals, but it is saved as it was typed.
	HearOut("Welcome, Tom, to ROSE COTTAGE!", 1);
	Play("picture family_ghost_step");
	HearOut("So this is Tom's room. Why not add a close relative for him", 2);
	Play("expect play free\nwait 3\nexpect saved unique_house_name \"Rose Cottage\"");
}

TEST_F(Family, APartyBannerFadesOutAndSaysSoOnce)
{
	const auto banner = New<InteractionAnimation>("hud", "Welcome");
	Play("wait 0.5");
	banner->Update(0.4);
	Play("picture family_banner");
	banner->WindDownAnimation(Note("over"));
	// The fade is still going at 0.9, and by 0.9 + 0.2 + 0.2 = 1.3 the banner has left its parent.
	// The Ref keeps it alive for these calls, and the callback may be heard only once.
	banner->Update(0.9);
	EXPECT_TRUE(banner->parent());
	banner->Update(0.2);
	banner->Update(0.2);
	EXPECT_FALSE(banner->parent());
	EXPECT_EQ(Called(), "over;");
}

TEST_F(Family, AMementoIsRewrittenOnlyByDone)
{
	const auto memento = New<Memento>(MementoSettings{}, 1, 0);
	memento->rewardedFor = "First steps", memento->description = "In the hall";
	const auto dialog = New<EditMementoDialog>(memento, Note("exit"));
	PlayScreen().addChild(dialog);
	// DONE writes the new description and leaves the dialog open for a second EDIT. CloseButton
	// then drops the other change and leaves, which is the one "exit;" that is heard.
	Play("touch \"EDIT\"\ntouch \"In the hall\"\nkey all\ntype \"On the stairs\"\npicture "
		 "family_memento\ntouch \"DONE\"\n"
		 "touch \"EDIT\"\ntouch \"First steps\"\nkey all\ntype \"Dropped\"\ntouch CloseButton\nexpect no "
		 "\"Dropped\"");
	EXPECT_EQ(memento->description + ", " + memento->rewardedFor, "On the stairs, First steps");
	EXPECT_EQ(Called(), "exit;");
}

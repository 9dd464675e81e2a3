/*
 * Checks the reading of GEDCOM text twice over: directly through Gedcom, for dates and for who may
 * own the house, and through the running game, where a chosen file becomes a family with rooms.
 * Small helpers assemble the text, and the fixture drives the import dialogs by play scripts. In
 * the game tests AgreeToImport must come before Choose, which expects the file dialog to be on its
 * way.
 */
#include "world/gedcom/Gedcom.h"
#include "../../RunningGame.h"
#include "game/play/InPlay.h"
#include "world/family/FamilyManager.h"
#include "world/family/Relationship.h"
#include "world/gedcom/GedcomImport.h"
#include "world/house/House.h"
#include "world/house/room/Room.h"

#include <fstream>

namespace {
// sMore replaces the default sex line instead of adding to it, and must end in a newline if
// another record is to follow.
std::string Someone(const std::string& sId, const std::string& sName, const std::string& sMore = "1 SEX F\n")
{
	return "0 @" + sId + "@ INDI\n1 NAME " + sName + "\n1 FAMS @F@\n" + sMore;
}

std::string Born(const std::string& sDay) { return "1 SEX F\n1 BIRT\n2 DATE " + sDay + "\n"; }

// An empty result means that the file loaded but offers nobody, which is different from
// "rejected".
std::string Candidates(const std::string& sFile)
{
	Gedcom tree;
	if (!tree.Load(sFile))
		return "rejected";
	std::string sAll;
	for (const Individual* pPerson : tree.GetOwnerCandidates())
		sAll += Gedcom::IndividualToSelectionString(*pPerson) + ";";
	return sAll;
}

TEST(Gedcom, ADateIsAsMuchOfADayAsItsTextTells)
{
	// What can't be used falls away and the rest stands: an unknown month leaves January 1 of the
	// year, and day 32 becomes the 1st. Day 31 is accepted for any month and runs over, so 31 FEB
	// 1950, three days past the 28th, is Mar 3. Of a range the later year counts.
	const std::pair<const char*, const char*> aCases[] = {
		{"12 JAN 1950", "Jan 12 1950"},
		{"12 january 1950 ", "Jan 12 1950"},
		{"12 3 1950", "Mar 12 1950"},
		{"ABT MAY 1950", "May 1 1950"},
		{"BET 1900 AND 1910", "Jan 1 1910"},
		{"12 Sept 1950", "Jan 1 1950"},
		{"31 FEB 1950", "Mar 3 1950"},
		{"32 MAY 50", "May 1 1950"},
		{"1950/51", ""},
		{"", ""},
		{"1 JAN 9999", ""},
		{"-5", ""},
	};
	for (const auto& [sText, sDay] : aCases) {
		// text() starts with a three-letter weekday and a space, which substr(4) cuts off.
		const std::optional<FamilyDate> day = Gedcom::ParseDateString(sText);
		EXPECT_EQ(day ? day->text().substr(4) : "", sDay) << sText;
	}
}

TEST(Gedcom, TheLivingMayOwnTheHouseWhateverWroteTheFile)
{
	const std::string sAda = Someone("A", "Ada /Smith/ Jr", Born("1 FEB 2001"));
	// Candidates come youngest first, and Ada precedes Zoe, born the same day, although the file
	// has them the other way round. A person without a sex is left out, as is one after TRLR.
	// Bytes that aren't valid UTF-8 are read as Latin-1, so E9 becomes é, while the control
	// character 01 is dropped. Forenames are cut to 40 characters.
	const std::pair<std::string, std::string> aCases[] = {
		{"\xEF\xBB\xBF"
		 "0 HEAD\r\n0 @A@ INDI\r\n1 NAME Ada\r\n1 FAMC @F@\r\n1 SEX F\r\n1 BIRT\r\n2 DATE 2001",
		 "Ada , Jan 1 2001;"},
		{Someone("Z", "Zoe /S/", Born("1 FEB 2001")) + Someone("O", "Old /S/", Born("1950")) + sAda,
		 "Ada Smith, Feb 1 2001;Zoe S, Feb 1 2001;Old S, Jan 1 1950;"},
		{sAda + "1 DEAT\n2 DATE 2020\n", ""},
		{sAda + "1 DEAT Y\n1 BURI\n2 DATE 2020\n", "Ada Smith, Feb 1 2001;"},
		{Someone("A", "Ada", "1 BIRT\n2 DATE 2001\n"), ""},
		{"0 TRLR\n" + sAda, ""},
		{Someone("A", "Ren\xE9\x01 /\xED\xA0\xBD/", Born("2001")), "René í\xC2\xA0½, Jan 1 2001;"},
		{Someone("A", std::string(5000, 'x'), Born("2001")), std::string(40, 'x') + " , Jan 1 2001;"},
		{"0 _PLAC_DEFN\n1 PLAC Here\n" + sAda, "Ada Smith, Feb 1 2001;"},
		{"0 HEAD\n0  _PUBLISH\n1 _DATE\n" + sAda + "0  TRLR\n", "Ada Smith, Feb 1 2001;"},
		{"", "rejected"},
		{"\x89PNG\r\n", "rejected"},
		{sAda + "0 NOTE\n", "rejected"},
		{sAda + "0 @B@ INDI", "rejected"},
		{sAda + "0 @", "Ada Smith, Feb 1 2001;"},
	};
	for (const auto& [sFile, sList] : aCases)
		EXPECT_EQ(Candidates(sFile), sList) << sFile.substr(0, 200);
}

class FamilyTreeImport : public RunningGame
{
protected:
	// The flag is static and would outlast the test, so the destructor resets it. Setting it in
	// the constructor has it ready before SetUp runs.
	FamilyTreeImport() { GedcomImport::s_bOffered = true; }
	~FamilyTreeImport() override { GedcomImport::s_bOffered = false; }

	void AgreeToImport() { Play("run world/parts/to_the_family_tree.play"); }

	void Choose(const std::string& sText)
	{
		// The temporary stream closes at the end of this statement, so the text is on disk before
		// the script chooses the file. A later call overwrites the earlier tree.
		std::ofstream(m_sStorage + "/tree.ged") << sText;
		Play("wait for \"CANCEL\" 3\nchoose_file " + m_sStorage + "/tree.ged\nwait 1\ntouch \"OK\"\nwait 1");
	}

	static std::string ParentsDates()
	{
		// at() throws if the import made no father or partner, so the test fails here instead of
		// reading past the end.
		const Person* pFather = HouseOwner()->GetFathers().at(0);
		const Relationship& tie = *pFather->GetRelationshipWith(pFather->GetPartners().at(0));
		const std::optional<FamilyDate>&wedding = tie.GetDateOfMarriage(), &divorce = tie.GetDateOfDivorce();
		return (wedding ? wedding->text() : "never") + " to " + (divorce ? divorce->text() : "never");
	}

	void HearOfFailure(const std::string& sReason)
	{
		Play("wait for \"" + sReason + "\" 3\nwait 1\ntouch \"OK\"");
	}
};

TEST_F(FamilyTreeImport, AfterFilesThatFailAFamilyMovesInAndStays)
{
	AgreeToImport();
	Play("touch \"OK\"");
	HearOfFailure("you selected cancel");
	// Nobody has no birth date and so can't be an owner, which leaves the import with no
	// candidate. After a failure the file dialog returns, so Choose can follow without agreeing
	// again.
	Choose(Someone("X", "Nobody /Dated/"));
	HearOfFailure("problem understanding");

	// Gran is said to be her own wife, and her granddaughter's child.
	Choose(Someone("A", "Ada /Smith/", Born("1 FEB 2001")) + Someone("B", "Bob /Smith/", "1 SEX M\n") +
		   Someone("T", "Tom /Smith/", "1 SEX M\n") + Someone("S", "Su\xE9 /Smith/") +
		   Someone("G", "Gran /Smith/") + Someone("U", "Unrelated /Jones/", Born("1980")) +
		   "0 @F1@ FAM\n1 HUSB @T@\n1 WIFE @S@\n1 CHIL @A@\n1 CHIL @B@\n1 CHIL @gone@\n1 MARR\n1 DIV\n2 DATE "
		   "3 MAY 1999\n"
		   "0 @F2@ FAM\n1 HUSB @G@\n1 WIFE @G@\n1 CHIL @T@\n"
		   "0 @F3@ FAM\n1 HUSB @B@\n1 CHIL @G@\n");
	Play("picture import_owners\ntouch \"Ada Smith, Feb 1 2001\"\nwait for \"to meet you Ada\" "
		 "3\nwait 1\n"
		 "picture import_welcome");
	// Tom's record has no birth date; he is placed 30 years before his daughter.
	EXPECT_EQ(HouseOwner()->GetFathers().at(0)->GetEraYear(), HouseOwner()->GetEraYear() - 30);
	// The marriage has no date of its own and takes that of the divorce.
	EXPECT_EQ(ParentsDates(), "Mon May 3 1999 to Mon May 3 1999");

	// The five are Ada, Bob, Tom, Sué and Gran: Unrelated has no tie to Ada and stays out. Both of
	// Gran's impossible ties are dropped, while her tie to Tom is kept.
	Play("run world/parts/into_the_imported_house.play\nrun parts/next_start.play\nexpect people 5\n"
		 "expect parents Ada \"Tom, Sué\"\nexpect siblings Ada Bob\nexpect parents Tom Gran\n"
		 "expect parents Gran nobody\nexpect partners Gran nobody");
	EXPECT_EQ(ParentsDates(), "Mon May 3 1999 to Mon May 3 1999");
}

TEST_F(FamilyTreeImport, NobodyIsDivorcedOnTheWeddingDay)
{
	AgreeToImport();
	Choose(Someone("A", "Ada /Smith/", Born("1 FEB 2001")) + Someone("T", "Tom /Smith/", "1 SEX M\n") +
		   Someone("S", "Sue /Smith/") +
		   "0 @F@ FAM\n1 HUSB @T@\n1 WIFE @S@\n1 CHIL @A@\n1 DIV Y\n1 MARR\n2 DATE 3 MAY 1999\n"
		   "1 DIV N\n1 CHAN\n2 DATE 1 JUN 2020\n");
	Play("touch \"Ada Smith\"");
	// An undated divorce doesn't borrow the wedding's date, and the 2020 date belongs to CHAN, not
	// to the DIV above it.
	EXPECT_EQ(ParentsDates(), "Mon May 3 1999 to never");
}

TEST_F(FamilyTreeImport, ALongLineEndsWhereTheRoomsDo)
{
	std::string sFile = Someone("0", "Ada /Smith/", Born("2001"));
	// Person i is the mother of person i - 1, giving one unbroken line of 1100 people back from
	// Ada.
	for (int i = 1; i < 1100; ++i) {
		const std::string sId = std::to_string(i);
		sFile += Someone(sId, "Mother" + sId) + "0 @F" + sId + "@ FAM\n1 WIFE @" + sId + "@\n1 CHIL @" +
				 std::to_string(i - 1) + "@\n";
	}
	AgreeToImport();
	Choose(sFile);
	Play("touch \"Ada Smith\"\nexpect people 992\nwait 1\nexpect saved person 992");
	const Person* pLast = FamilyManager::Instance()->GetAllPeople().back(); // who has no surname
	// With a room for each person from 8 up to 999, there is space for 999 - 8 + 1 = 992 people.
	EXPECT_EQ(pLast->GetRoom()->GetRoomID(), 999u);
	EXPECT_EQ(pLast->GetRoom()->GetRoomLabels().front(), pLast->GetForename() + "'s Room");
}
} // namespace

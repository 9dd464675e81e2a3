/*
 * Fills the memento cabinet with records like those a server sends and works its menu by touch.
 * Records go through the MementoManager, which the menu shows by person or all together, and an
 * edited text has to reach the save. The owner must exist before records name them, so both tests
 * move the family in first.
 */
#include "../../RunningGame.h"
#include "game/play/InPlay.h"
#include "goals/mementoes/MementoManager.h"
#include "goals/mementoes/MementoesMenu.h"
#include "platform/base/Value.h"
#include "platform/display/Stage.h"
#include "world/family/Person.h"

namespace {
using DisplayCabinet = RunningGame;

TEST_F(DisplayCabinet, ShowsTheFamilysKeepsakesAndSavesWhatIsRewritten)
{
	Play("run parts/moved_in.play\nrelative father Tom");
	const Person* pAda = HouseOwner();
	const int iAda = pAda->GetPersonID(), iTom = pAda->GetFathers()[0]->GetPersonID();
	// The columns are id, owner, category and item. Four of the six stay in the list, so handing a
	// record over is no promise that it is kept.
	const int aRecords[][4] = {{1, iTom, 0, 0}, {2, 77, 1, 0},	 {3, iAda, 2, 0},
							   {4, iAda, 4, 1}, {5, iAda, 5, 0}, {6, iAda, 2, 999}};
	for (const auto& [iID, iOwner, iCategory, iItem] : aRecords)
		MementoManager::Instance()->AddMementoFromServerDataObject(
			{{"id", iID}, {"owner_id", iOwner}, {"item_category", iCategory}, {"item_id", iItem}});
	EXPECT_EQ(MementoManager::Instance()->GetMementoList().size(), 4u);

	RunMenu<MementoesMenu>();
	// The view changes from people to all keepsakes and back to one person's. Selecting the whole
	// text first makes the typing replace it, and the category is read back to show that an edit
	// leaves the rest of the record alone.
	Play(R"(wait 1
		expect "1 Memento"
		picture cabinet_people
		touch iconMemento
		wait 0.5
		expect "Book"
		expect no "Jewellery"
		picture cabinet_all
		touch iconFamily
		touch "2 Mementoes"
		expect no "Book"
		touch "Gold Medal"
		touch "EDIT"
		touch "Gold Medal"
		key all
		type "Egg and spoon"
		touch "DONE"
		picture cabinet_memento
		touch CloseButton
		wait 0.5
		expect "Egg and spoon"
		touch CloseButton
		wait 2
		expect saved memento/id=3/reward_desc "Egg and spoon"
		expect saved memento/id=3/item_category 2)");

	// A person's keepsakes go with them, from the save as well as from the cabinet.
	MementoManager::Instance()->OnPersonDeleted(iAda);
	Play("wait 2\nexpect saved memento/id=3 none");
}

// Two fingers on two of them opened both, and one could never be closed.
TEST_F(DisplayCabinet, OpensOneKeepsakeAtATime)
{
	constexpr double kfFirstX = 297, kfSecondX = 432, kfY = 270;
	using display::Phase;
	Play("run parts/moved_in.play");
	for (int iID : {1, 2})
		MementoManager::Instance()->AddMementoFromServerDataObject(
			{{"id", iID}, {"owner_id", HouseOwner()->GetPersonID()}, {"item_category", 2}, {"item_id", 0}});
	RunMenu<MementoesMenu>();
	Play("wait 1\ntouch iconMemento\nwait 0.5");
	// Both fingers are down before either is lifted. Finishing one touch before the other began
	// would not put two keepsakes to the test.
	for (Phase ePhase : {Phase::Began, Phase::Ended}) {
		display::Stage::Instance()->touch(1, ePhase, kfFirstX, kfY);
		display::Stage::Instance()->touch(2, ePhase, kfSecondX, kfY);
	}
	// One touch on the close button has to be enough; a second open keepsake would still show its
	// message here.
	Play("wait 0.5\nexpect \"Message\"\ntouch CloseButton\nwait 0.5\nexpect no \"Message\"");
}
} // namespace

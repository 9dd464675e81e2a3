/*
 * Puts a character called Tom into a running game and checks how he is dressed, drawn, touched and
 * steered. Play scripts set the scene and let time pass, direct calls change Tom, and the tests
 * then look at the pictures on his bones, his skeleton, his controller and his portraits. Loading
 * takes place while the script waits, so a check on clothes usually needs a wait before it. Two
 * tests at the end concern the size of a house's family and the memory that people cost.
 */
#include <gmock/gmock.h>

#include "data/config/GameConfig.h"
#include "engine/asset/BitmapManager.h"
#include "engine/skeletal/SkeletalSprite.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "online/server/gamedata/GameDataManager.h"
#include "online/server/gamedata/GetHouseData.h"
#include "platform/base/Value.h"
#include "platform/display/Image.h"
#include "platform/display/Texture.h"
#include "tests/world/house/HouseGame.h"
#include "world/character/Character.h"
#include "world/character/CharacterStats.h"
#include "world/character/FacialAnimator.h"
#include "world/character/ai/AIController.h"
#include "world/clothing/CharacterDynamicAtlasManager.h"
#include "world/clothing/CostumeManager.h"
#include "world/functionalObject/FunctionalObjectManager.h"

#if __has_include(<sanitizer/allocator_interface.h>) && defined(__clang__)
#include <sanitizer/allocator_interface.h>
#define COUNTS_MEMORY
#endif

namespace {
using testing::HasSubstr;

// Tom, who is not static, stands in the hall.
class Bodies : public HouseGame
{
protected:
	void SetUp() override
	{
		// The base class has to go first, since Play needs its game.
		HouseGame::SetUp();
		Play("relative father Tom\nstand Tom hall 600 500");
	}
	// Looked up at each call, so it also finds the new Tom after a restart. A reference kept from
	// before would not.
	static Character& Tom() { return *R("Tom")->GetOwner()->GetCharacter(); }
	static CharacterDynamicAtlas& Atlas()
	{
		return *CharacterDynamicAtlasManager::Instance()->GetAtlasByPersonID(
			Tom().GetPerson()->GetPersonID());
	}
	// The picture that shows on a bone.
	static std::string Worn(int iBone)
	{
		// A file that is listed but has no image on the bone counts as nothing worn, so a failed
		// load shows up as an empty name.
		return Atlas().IsUploaded() && Atlas().GetBoneImage(iBone) ? Atlas().GetFileList()[iBone] : "";
	}
	static std::string CostumeFolder(int iNumber)
	{
		// Costumes count from 1 in scripts and on the person, but from 0 here: costume 3 is asset
		// 2.
		return CostumeManager::Instance()->GetCostumeAsset(iNumber - 1, Person::kiGenderMale);
	}
	static std::vector<uint32_t> Dots(const Pixels& picture)
	{
		// A copy, so that it can still be compared after the picture has changed or gone.
		return {picture.data(), picture.data() + picture.width() * picture.height()};
	}
	static void AddCrowd(Room* pRoom, int iHowMany)
	{
		// Gives the pairs 0 0, 1 1, 0 2 and 1 3 in turn, for a mixed crowd.
		for (int i = 0; i < iHowMany; ++i)
			pRoom->AddPersonToRoom(FamilyManager::Instance()->CreateNewFamilyMember(i % 2, i % 4));
	}
};

TEST_F(Bodies, ClothesComeWithTheRoomAndGoWithIt)
{
	Play("looks Tom hat 1\ngoto hall\nwait 0.6");
	// The names are noted now because Worn returns an empty one once the room has been left.
	const std::string sHat = Worn(Character::kiBoneHeadWear), sHair = Worn(Character::kiBoneHair);
	ASSERT_NE(sHat, "");
	EXPECT_EQ(Tom().GetSkeleton()->alpha(), 1);
	EXPECT_LT(Atlas().GetBoneImage(Character::kiBoneBody)->texture()->base()->m_iWidth, 512);

	// The party hat only covers his own: taking it off must bring back the same file.
	Tom().SetWearingPartyHat(true);
	Play("wait 0.1");
	EXPECT_THAT(Worn(Character::kiBoneHeadWear), HasSubstr("PARTY_"));
	Tom().SetWearingPartyHat(false);
	Play("wait 0.1");
	EXPECT_EQ(Worn(Character::kiBoneHeadWear), sHat);

	Play("goto livingroom");
	// Leaving the room has to release both the atlas and the single bitmaps it was made from.
	EXPECT_FALSE(Atlas().IsUploaded());
	EXPECT_FALSE(BitmapManager::Instance()->ContainsBitmap(sHat));
	EXPECT_FALSE(BitmapManager::Instance()->ContainsBitmap(sHair));
}

// A picture that is missing fails the test by itself.
TEST_F(Bodies, GarmentsThatDoNotExistGiveWayToTheFirst)
{
	// The garment numbers lie far beyond the tables, as they would in data from a game that has
	// more clothes.
	Tom().Dress({.iSkinColour = 7,
				 .iHairStyle = 500,
				 .iFacialHairStyle = 500,
				 .iUpperBody = 999,
				 .iLowerBody = 999,
				 .iShoes = 999,
				 .iGlasses = 999,
				 .iHeadWear = 999,
				 .iFullCostume = 999,
				 .iPram = 999});
	Play("goto hall\nwait 8");
	// Asset 0 is what an unknown number falls back to.
	EXPECT_THAT(Worn(Character::kiBoneBody),
				HasSubstr(CostumeManager::Instance()->GetBodyAsset(0, Person::kiGenderMale)));
	// Stored with the house data so that the numbers come back after the restart. The fallback
	// concerns only what is drawn; the number itself must survive.
	GameDataManager::Instance()->EditPerson(Tom().GetPerson()->GetAsServerDataObject());
	Play("wait 1");
	RestartToPlay();
	EXPECT_EQ(Tom().GetFullCostume(), 999) << "a later version may know it";
	Play("looks Tom baby 1\nstand Tom hall 600 500\ngoto hall");
}

TEST_F(Bodies, NewcomersLiveFreelyWhileThereAreStaticPlaces)
{
	// Asks for the AI again and reports whether it was granted, so each call is a fresh decision
	// for that character.
	auto roams = [](Character& body) {
		body.RestoreAIControl();
		return body.GetAIController()->GetAIControl() == AIController::kiAIControlAIControl;
	};
	FamilyManager& family = *FamilyManager::Instance();
	family.SetStaticCharacters({Ada()->GetPersonID()});
	GameConfig::MAX_LOADED_CLOTHES = 3; // two places
	Tom().SetIsBaby(true);
	EXPECT_FALSE(roams(Tom()));
	Tom().SetIsBaby(false);
	EXPECT_TRUE(roams(Tom()));
	EXPECT_EQ(family.GetPartyPeople(false).size(), 1u);

	Character& late = *family.CreateNewFamilyMember(0, 0)->GetCharacter();
	EXPECT_FALSE(roams(late));
	// This reference keeps Tom's person alive after the family has dropped him, until Destroy at
	// the end.
	const Ref<Person> gone = Tom().GetPerson();
	family.DeletePerson(gone);
	// The same newcomer was refused above. Only Tom's departure has changed, so his place must
	// have been passed on.
	EXPECT_TRUE(roams(late));
	gone->Destroy();
}

TEST_F(Bodies, ATapGoesToWhoeverIsSeenThere)
{
	// Tom, Ben and Ivy stand so close that their frames overlap, while Ada is well out of the way.
	Play("relative son Ben\nrelative daughter Ivy\nlooks Ivy toddler 1\nstand Tom hall 800 500\nstand Ben "
		 "hall 840 540\n"
		 "stand Ivy hall 795 510\nstand Ada hall 300 500\ngoto hall\nlitter hall 0\nwait 0.6\npicture "
		 "body_overlapping");
	const struct
	{
		double x, y; // from Tom's corner
		const char* sMeant;
	} kaTaps[] = {{45, 60, "Tom"}, {40, 220, "Ivy"}, {100, 200, "Ben"}};
	for (Person* pPerson : R("hall")->GetPeoplePresent())
		pPerson->GetCharacter()->m_bNeedsIconDisabled = true;
	for (const auto& tap : kaTaps) {
		// Taken anew for each tap, so the point stays right if Tom has moved meanwhile.
		const display::Point place = Tom().localToGlobal(tap.x, tap.y);
		Play("wait 0.1\ntouch " + std::to_string(int(place.x)) + " " + std::to_string(int(place.y)));
		AIController& meant = *R(tap.sMeant)->GetOwner()->GetCharacter()->GetAIController();
		EXPECT_EQ(meant.GetCurrentGoalAction(), AIController::kiActionHug) << tap.sMeant;
		// Ends the hug, so that the next tap does not meet somebody who is still busy.
		meant.CancelCurrentAction();
	}
}

TEST_F(Bodies, SomebodyWithoutARoomGetsNoRelation)
{
	Play("level 9\nstand Tom hall 600 570\ngoto hall\nlitter hall 0\nwait 2\ntouch_person Tom\ntouch_person "
		 "Tom");
	// The room is taken away while his menu is open, so the button touched next belongs to
	// somebody who is nowhere. No editor may open, and play must go on.
	Tom().GetPerson()->SetRoom(nullptr);
	Play("touch \"Add Relation\"\nwait 0.5\nexpect no \"Edit\"\nexpect no \"Add Relation To...\"\nexpect "
		 "play free");
}

TEST_F(Bodies, ADancePaysOnlyWithRewards)
{
	// Both counters start from 0, so what they show afterwards comes from the dances alone.
	Play("level 12\nxp 0\ncoins 0\ngoto hall");
	Tom().GetAIController()->Dance(5.5, {.bRewards = false});
	// The wait is longer than the dance of 5.5 seconds, so a reward at its end would be noticed.
	Play("wait 8\nexpect xp 0\nexpect coins 0");
	Tom().GetAIController()->Dance(5.5);
	Play("wait 12\nexpect xp > 0\nexpect xp < 6");
	// Coins are tied to the experience gained: 3 points must come with 6 coins.
	EXPECT_EQ(Coins(), 2 * PlayerStats::Instance()->m_iXP);
}

TEST_F(Bodies, ACostumeOutlastsAnIllnessButNotAnotherPiece)
{
	Play("looks Tom costume 3\ngoto hall");
	Tom().SetIsIll(true);
	// Going away and back has his clothes loaded afresh while he is ill. The costume keeps its
	// number, but ordinary clothes are drawn.
	Play("goto livingroom\nstand Tom hall 600 500\ngoto hall");
	EXPECT_EQ(Tom().GetFullCostume(), 3);
	EXPECT_THAT(Worn(Character::kiBoneBody), HasSubstr("/UPPER/"));

	Tom().SetIsIll(false);
	Play("wait for \"Ah! That’s better. I feel well again! Thank you!\" 2\nwait 1\npicture body_cured");
	EXPECT_THAT(Worn(Character::kiBoneBody), HasSubstr(CostumeFolder(3)));

	// Both changes pass the number he already has, so it is the call that matters and not a new
	// value. Shoes leave the costume on, while an upper piece takes it off.
	Tom().ChangeShoes(Tom().GetShoesCostume());
	EXPECT_EQ(Tom().GetFullCostume(), 3);
	Tom().ChangeUpperBodyCostume(Tom().GetUpperCostume());
	Play("wait 0.1");
	EXPECT_EQ(Tom().GetFullCostume(), 0);
	EXPECT_THAT(Worn(Character::kiBoneBody), HasSubstr("/UPPER/"));
	// The costume's headgear must go with it and not stay behind on the bone.
	EXPECT_EQ(Worn(Character::kiBoneHeadWear), "");
}

TEST_F(Bodies, SomebodyIllGetsUpOnlyForAnEditor)
{
	Play("open Tom\nfurnish Tom Beds 0 6 5\nlooks Tom costume 3 glasses 1\nstand Tom Tom 500 480\ngoto Tom");
	// He has to be able to leave the spot where the script stood him, or he would not reach the
	// bed.
	Tom().GetAIController()->UnlockPosition();
	Tom().SetIsIll(true);
	// Looks every half second for up to five seconds and stops as soon as he sleeps.
	for (int i = 0; i < 10 && !Tom().GetIsSleeping(); ++i)
		Play("wait 0.5");
	ASSERT_TRUE(Tom().GetIsSleeping());
	Play("picture body_ill");
	// Kept through the whole test, so the skeleton must not be rebuilt when the editor opens or
	// closes.
	const BoneSprite& trunk = *Tom().GetSkeleton()->GetBone("Body");
	EXPECT_FALSE(trunk.visible());

	Tom().ShowIllPersonEditor(true);
	Play("wait 0.1");
	EXPECT_TRUE(trunk.visible());
	EXPECT_THAT(Worn(Character::kiBoneBody), HasSubstr(CostumeFolder(3)));
	Tom().ShowIllPersonEditor(false);
	// Checked without a wait: closing the editor hides the body at once, and he has been asleep
	// throughout.
	EXPECT_FALSE(trunk.visible());
	EXPECT_TRUE(Tom().GetIsSleeping());
}

TEST_F(Bodies, AMissingPictureIsLeftOffAndEveryCallerIsAnswered)
{
	// Tells the test game to put up with this missing picture, which would otherwise fail the
	// test.
	Play("may_lack NO_SUCH");
	Tom().SetNPCFilelist("clothing/NO_SUCH", {"BODY.png"}, 289);
	int iDressed = 0, iPortraits = 0;
	// The second round comes before any time has passed, so its requests meet a load already under
	// way. All four callbacks must be answered, yet the missing file is reported only once.
	for (int i = 0; i < 2; ++i) {
		Tom().SetActiveWithCallback([&](Person*) { ++iDressed; });
		Tom().LoadMugshot([&] { ++iPortraits; });
	}
	Play("wait 1");
	EXPECT_EQ(iDressed, 2);
	EXPECT_EQ(iPortraits, 2);
	EXPECT_EQ(TraceLog::Count("ERROR LOADING clothing/NO_SUCH/BODY.png"), 1);
	EXPECT_EQ(Tom().GetSkeleton()->alpha(), 1);
	EXPECT_EQ(Worn(Character::kiBoneBody), "");
	// The rest of the outfit still arrives; hair number 289 is white here as it is for the butler.
	EXPECT_THAT(Worn(Character::kiBoneHair), HasSubstr("WHITE"));

	// Those who have nothing to load are answered too.
	Tom().SetIsBaby(true);
	Tom().SetActiveWithCallback([&](Person*) { ++iDressed; });
	Ada()->GetCharacter()->SetActiveWithCallback([&](Person*) { ++iDressed; });
	Play("wait 0.1");
	// Two answers from before and one each for the baby and for Ada.
	EXPECT_EQ(iDressed, 4);
}

TEST_F(Bodies, ANeedThatTheHouseCannotMeetShowsAndCostsRent)
{
	Play("open kitchen\ngoto hall\nlitter hall 0");
	FamilyManager::Instance()->EnableFamilyStats();
	FunctionalObjectManager* pObjects = FunctionalObjectManager::Instance();
	// With these pointers empty there is nothing to eat at, to watch or to wash with. Only hunger
	// shows, since the kitchen is the room that has been opened.
	pObjects->m_pDVDPlayer = nullptr; // as before its room is set up
	pObjects->m_pKitchenTable = nullptr;
	pObjects->m_pToilet = nullptr;
	Play("wait 0.1\nexpect thing NEEDS_ICONS_FOOD\nexpect no thing NEEDS_ICONS_TV\npicture body_hungry");
	EXPECT_EQ(Tom().GetStats()->GetRentalStrength(), 0);
	EXPECT_FALSE(Tom().GetStats()->HasPriorityNeed(CharacterStats::kiNeedClean, true))
		<< "there is no bathroom";
	EXPECT_EQ(Tom().GetFacialAnimator()->GetEmotion(), FacialAnimator::kiEmotionVeryAngry);

	Tom().SetNeedsIconTempInvisible(200);
	// The later call sets the time anew: after 0.5 seconds the icon is still hidden, though the
	// first 200 ms are over, and after 0.8 it is back.
	Tom().SetNeedsIconTempInvisible(700);
	Play("wait 0.5\nexpect no thing NEEDS_ICONS_FOOD\nwait 0.3\nexpect thing NEEDS_ICONS_FOOD");
	// Who is called out of bed for a photo is hungry afterwards.
	Tom().SetNeedsIconVisibility(false, {.bTemporary = true});
	// The flag outweighs SetNeedsIconVisibility. Showing the icon has no effect while it is set,
	// but the wish is remembered and takes effect once it is cleared.
	Tom().m_bNeedsIconDisabled = true;
	Tom().SetNeedsIconVisibility(true);
	Play("wait 0.1\nexpect no thing NEEDS_ICONS_FOOD");
	Tom().m_bNeedsIconDisabled = false;
	Play("wait 0.1\nexpect thing NEEDS_ICONS_FOOD");
	// A task puts its question mark in the place of the need.
	Tom().m_bHasTask = true;
	Play("wait 0.1\nexpect no thing NEEDS_ICONS_FOOD\nexpect thing QUESTION");
	Tom().m_bHasTask = false;
	Play("wait 0.1\ntouch NEEDS_ICONS_FOOD\nwait for \"This person is hungry\" 2\nwait 0.5\npicture "
		 "body_complaint");
}

TEST_F(Bodies, AnEmotionPassesUnlessItCameDuringATalk)
{
	// Each new spell of idling clears the face: this one outlasts the test.
	Ada()->GetCharacter()->GetAIController()->CancelCurrentAction();
	FacialAnimator& face = *Ada()->GetCharacter()->GetFacialAnimator();
	face.SetTemporaryEmotion(FacialAnimator::kiEmotionAngry, 300);
	Play("wait 0.2");
	// Renews the 300 ms. At 0.4 seconds the face is still angry, although the first spell would
	// have ended at 0.3; at 0.6 the second one is over too.
	face.SetTemporaryEmotion(FacialAnimator::kiEmotionAngry, 300);
	Play("wait 0.2");
	EXPECT_EQ(face.GetEmotion(), FacialAnimator::kiEmotionAngry);
	Play("wait 0.2");
	EXPECT_EQ(face.GetEmotion(), FacialAnimator::kiEmotionVeryHappy);

	// While listening, an emotion outlives its time: 100 ms were asked for and it is still there
	// after 200.
	face.SetTalkState(FacialAnimator::kiTalkStateListening);
	face.SetTemporaryEmotion(FacialAnimator::kiEmotionAngry, 100);
	Play("wait 0.2");
	EXPECT_EQ(face.GetEmotion(), FacialAnimator::kiEmotionAngry);
}

TEST_F(Bodies, APortraitIsTheSameWhereverThePersonIs)
{
	Play("looks Tom hat 2 glasses 1 beard 1 top 3");
	const std::vector<uint32_t> aUnseen = Dots(*Tom().GetFullBodyPixels());
	// Makes sure that there is a figure to compare, as two blank portraits would be equal as well.
	// The top byte is the alpha, so only opaque dots count.
	EXPECT_GT(std::ranges::count_if(aUnseen, [](uint32_t ui) { return ui >> 24 == 255; }), 9000);
	Play("goto hall");
	// Bathing changes how he looks in the room, but the portrait must stay the same dot for dot.
	Tom().SetIsBathing(true, {600, 500});
	EXPECT_TRUE(Dots(*Tom().GetFullBodyPixels()) == aUnseen);
	EXPECT_EQ(Tom().GetMugshot(90, 90)->width(), 90);

	int x = 0;
	// Each entry undoes the one before it, so the looks do not add up.
	for (std::string sLooks :
		 {"old 1", "old 0 child 1 beard 0 hat 0", "child 0 toddler 1 skin 1", "toddler 0 baby 1"})
	{
		Play("looks Tom " + sLooks);
		Ref<Sprite> whole = Tom().GetFullBodyShot({.bWithBackground = true}),
					head = Tom().GetMugshot(170, 170);
		EXPECT_FALSE(Dots(*Tom().GetFullBodyPixels()) == aUnseen) << sLooks;
		whole->setPosition(x += 210, 80), head->setPosition(x, 400);
		PlayScreen().addChild(whole), PlayScreen().addChild(head);
	}
	Play("picture body_portraits");

	constexpr int kiWidth = 200, kiLeft = 30, kiRight = 160, kiTop = 60;
	for (const char* sWide : {"baby 1", "baby 0 child 1 hat 2"}) {
		Play(std::string("looks Tom ") + sWide);
		// The room left for the figure is 130 wide and 240 high, starting at 30, 60 within the
		// portrait.
		const std::vector<uint32_t> aDots =
			Dots(*Tom().GetFullBodyPixels({.room = {kiLeft, kiTop, kiRight - kiLeft, 300 - kiTop}}));
		int iOutside = 0, iInside = 0;
		for (int i = 0; i < std::ssize(aDots); ++i) {
			// Turns the index into a place: dot 12045 is column 45 of row 60, which is just
			// inside. This holds only while kiWidth is the width of the portrait.
			const int x = i % kiWidth, y = i / kiWidth;
			const bool bInside = x >= kiLeft && x < kiRight && y >= kiTop;
			(bInside ? iInside : iOutside) += aDots[i] >> 24 > 128;
		}
		EXPECT_EQ(iOutside, 0) << sWide;
		EXPECT_GT(iInside, 5000) << sWide;
	}
}

TEST_F(Bodies, AHatIsWholeAndWithinTheRoomThatItsPortraitHas)
{
	// The room inside the portrait is 140 wide and 110 high.
	constexpr int kiWidth = 170, kiHeight = 184, kiLeft = 10, kiTop = 50, kiRight = 150, kiBottom = 160;
	constexpr int kiTipOfABrim = 10; // what is cut off ends in a longer edge
	constexpr int kiStraw = 3, kiTopHat = 8, kiCrown = 9, kiSombrero = 18;
	for (int iHat : {kiStraw, kiTopHat, kiCrown, kiSombrero}) {
		Play("looks Tom hat " + std::to_string(iHat));
		Ref<Sprite> head = Tom().GetMugshot(kiWidth, kiHeight,
											{.room = {kiLeft, kiTop, kiRight - kiLeft, kiBottom - kiTop}});
		// The cast is not checked, so the portrait's first child has to be an image, and one whose
		// texture still has its pixels.
		const Pixels& shown =
			*static_cast<display::Image*>(head->getChildAt(0))->texture()->base()->m_pPixels;
		// Ordered by column, so the first and last entries are the outermost columns with any ink.
		std::map<int, int> aDotsInColumn;
		int iOutside = 0;
		for (int y = 0; y < kiHeight; ++y)
			for (int x = 0; x < kiWidth; ++x)
				if (shown.getPixel(x, y) >> 24 > 128) {
					++aDotsInColumn[x];
					iOutside += x < kiLeft || x >= kiRight || y < kiTop || y >= kiBottom;
				}
		EXPECT_EQ(iOutside, 0) << iHat;
		// A brim that ends by itself tapers to a few dots, whereas a hat cut off at the side would
		// leave a tall column there.
		EXPECT_LE(aDotsInColumn.begin()->second, kiTipOfABrim) << iHat;
		EXPECT_LE(aDotsInColumn.rbegin()->second, kiTipOfABrim) << iHat;
	}
}

TEST_F(Bodies, StaffWearTheirUniformAndHairOfTheirOwn)
{
	// The hair colour depends on the gender as well as the number: 545 is brown for the maid and
	// red for the housesitter.
	const struct
	{
		const char* sFolder;
		int iGender, iHair;
		std::vector<std::string> aFiles;
		const char* sColour;
	} kaStaff[] = {
		{"LAUNDRY_MAID", 1, 545, {"BODY.png", "SHOE.png", "SHOULDER.png", "SKIRT.png"}, "BROWN"},
		{"BATHING_ASSISTANT", 0, 48, {"BODY.png", "LEG.png", "SHOE.png", "ROOT.png", "THIGH.png"}, "BLACK"},
		{"VEG_GROWER",
		 1,
		 204,
		 {"BODY.png", "HAT.png", "LEG.png", "ROOT.png", "SHOE.png", "THIGH.png"},
		 "RED"},
		{"HOUSESITTER",
		 0,
		 545,
		 {"BODY.png", "HAT.png", "LEG.png", "ROOT.png", "SHOE.png", "THIGH.png"},
		 "RED"},
		{"BUTLER",
		 0,
		 289,
		 {"ARM.png", "BODY.png", "LEG.png", "ROOT.png", "SHOE.png", "SHOULDER.png", "THIGH.png"},
		 "WHITE"},
	};
	Play("stand Tom livingroom 600 500\ngoto hall");
	for (int i = 0; const auto& staff : kaStaff) {
		Person* pPerson = FamilyManager::Instance()->AddPersonToFamily(30000 + i, staff.iGender, 0);
		pPerson->GetCharacter()->SetIsNPC(true);
		pPerson->GetCharacter()->SetNPCFilelist(std::string("clothing/npc/") + staff.sFolder, staff.aFiles,
												staff.iHair);
		// The five stand side by side, from 320 to 840 in steps of 130.
		R("hall")->AddPersonToRoom(pPerson, nullptr, Vec2F(320 + 130 * i, 520));
		Play("wait 0.1");
		const auto& aWorn =
			CharacterDynamicAtlasManager::Instance()->GetAtlasByPersonID(30000 + i++)->GetFileList();
		EXPECT_THAT(aWorn[Character::kiBoneBody], HasSubstr(staff.sFolder));
		EXPECT_THAT(aWorn[Character::kiBoneHair], HasSubstr(staff.sColour));
	}
	Play("wait 0.5\npicture body_staff");
}

TEST_F(Bodies, OnlyTheHeadShowsInTheWater)
{
	Play("tips_seen 18\nlooks Tom child 1 hat 1\nstand Tom pool 500 500\nopen pool\ngoto pool");
	SpriteSheetManager::Instance()->UploadSpriteSheet("poolroom");
	const SkeletalSprite& skeleton = *Tom().GetSkeleton();
	Tom().SetSwimming(true);
	// A child sinks by 180, from 500 to 680, and comes back to 500 when the swim is over.
	EXPECT_EQ(Tom().GetPosition().y, 680);
	Play("wait 0.4");
	EXPECT_TRUE(skeleton.IsAnimation("SWIM"));
	EXPECT_TRUE(skeleton.GetBone("Hair")->visible());
	EXPECT_FALSE(skeleton.GetBone("Body")->visible() || skeleton.GetBone("HeadWear")->visible());
	EXPECT_EQ(Tom().GetAIController()->GetAIControl(), AIController::kiAIControlSwimming);

	Tom().SetSwimming(false);
	EXPECT_TRUE(skeleton.GetBone("Body")->visible() && skeleton.GetBone("HeadWear")->visible());
	EXPECT_EQ(Tom().GetPosition().y, 500);
	EXPECT_FALSE(skeleton.IsAnimation("SWIM"));

	// The depth goes with the size: 640 for a toddler, 680 for a child and 700 for a grown man.
	// The order matters, as the second entry ends the childhood set by the first.
	for (const auto& [sLooks, iDepth] : {std::pair{"child 1", 680}, {"child 0", 700}, {"toddler 1", 640}}) {
		Play(std::string("looks Tom ") + sLooks + "\nstand Tom pool 500 500");
		// Goes through the controller this time, which must arrive at the same depths as
		// SetSwimming.
		Tom().GetAIController()->EnterPool({500, 500});
		Play("wait 0.8\npicture body_swimming_" + std::to_string(iDepth));
		EXPECT_EQ(Tom().GetPosition().y, iDepth);
		Tom().GetAIController()->ExitPool();
	}
}

TEST_F(Bodies, AHatHidesTheHairstyleButNotInBed)
{
	Play("goto hall\nlooks Tom hair 52\nwait 0.5");
	const std::string sOwn = Worn(Character::kiBoneHair);
	// Takes over the end of the name from the last underscore on. Hair whose file ends in
	// _BROWN.png must be swapped for TUCKED_MALE_BROWN.png, so the colour stays.
	const std::string sTucked = "TUCKED_MALE" + sOwn.substr(sOwn.rfind('_'));
	// The steps build on one another: the hat put on first is still there when he gets up, which
	// is why the hair is tucked in again.
	const std::pair<std::function<void()>, std::string> kaSteps[] = {
		{[&] { Play("looks Tom hat 2"); }, sTucked},			{[] { Tom().SetSkeletonSleeping(true); }, sOwn},
		{[] { Tom().SetSkeletonSleeping(false); }, sTucked}, {[&] { Play("looks Tom hat 0"); }, sOwn},
		{[] { Tom().SetWearingPartyHat(true); }, sTucked},	 {[] { Tom().SetWearingPartyHat(false); }, sOwn},
	};
	for (const auto& [change, sHair] : kaSteps) {
		change();
		Play("wait 0.5");
		EXPECT_THAT(Worn(Character::kiBoneHair), HasSubstr(sHair));
	}
}

TEST_F(Bodies, ARoomShowsOnlySoManyOfACrowdButAlwaysThePlayer)
{
	Room* pHall = R("hall");
	AddCrowd(pHall, 45);
	Play("goto hall");
	auto shown = [&] {
		// Being present is not enough to be counted; only those who have a parent in the display
		// are shown.
		return std::ranges::count_if(pHall->GetPeoplePresent(),
									 [](Person* p) { return p->GetCharacter()->parent(); });
	};
	EXPECT_LE(shown(), 41);
	EXPECT_TRUE(Ada()->GetCharacter()->parent());
	// With ten gone the crowd is below the limit, so those who were left out must now have been
	// added.
	for (int i = 0; i < 10; ++i)
		pHall->RemovePersonFromRoom(pHall->GetPeoplePresent().front());
	EXPECT_EQ(shown(), std::ssize(pHall->GetPeoplePresent()));
}

TEST(Neighbours, AHouseWithMorePeopleThanAFamilyCanHaveIsNotVisited)
{
	const Value owner = {{"PersonID", 0}, {"PersonFlags", 1}}, none = Value::array();
	Value house = {{"person", Value::array({owner})},
				   {"user_person", Value::array({owner})},
				   {"room", none},
				   {"furniture", none},
				   {"relationships", none}};
	EXPECT_TRUE(GetHouseData::CanBeLoaded(house, true));
	// Brings the house to a thousand people, though user_person still lists only the owner. It was
	// accepted with one, so the number alone is the reason for refusal.
	for (int i = 1; i < 1000; ++i)
		house["person"].push_back({{"PersonID", i}});
	EXPECT_FALSE(GetHouseData::CanBeLoaded(house, true));
}

#ifdef COUNTS_MEMORY
// Measures what is still allocated per person once a crowd has been shown and left behind.
TEST_F(Bodies, SomebodyWhoHasLeftTheScreenCostsLittleMemory)
{
	constexpr int kiPeople = 30;
	// Both rooms are visited beforehand, so that what they load for themselves is already in the
	// first figure.
	Play("goto hall\ngoto livingroom");
	const int64_t iBefore = __sanitizer_get_current_allocated_bytes();
	AddCrowd(R("hall"), kiPeople);
	Play("goto hall\ngoto livingroom");
	// Made signed before subtracting, since an unsigned difference would turn into a huge number
	// if memory had shrunk.
	const int64_t iEach = (int64_t(__sanitizer_get_current_allocated_bytes()) - iBefore) / kiPeople;
	std::printf("%lld bytes each\n", static_cast<long long>(iEach));
	EXPECT_LT(iEach, 100'000);
}
#endif
} // namespace

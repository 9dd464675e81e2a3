/*
 * Drives the avatar editor as a player would and checks looks, bills, spares and prams afterwards.
 * Open puts a person into the editor, a script taps garments and sliders, and DONE or CloseButton
 * leaves through a callback that notes a word and resumes play. Choices change the person's
 * appearance at once, so leaving without paying has to restore what was worn before. Most tests
 * use Tom and start from the 1000 coins and 170 jewels set in SetUp, which the expected balances
 * are reckoned from.
 */
#include <gmock/gmock.h>

#include "../../../RunningGame.h"
#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "game/play/GameMain.h"
#include "platform/script/ShownTexts.h"
#include "screens/hud/HudManager.h"
#include "world/character/Character.h"
#include "world/clothing/CharacterDynamicAtlas.h"
#include "world/clothing/CharacterDynamicAtlasManager.h"
#include "world/clothing/CostumeManager.h"
#include "world/clothing/Outfit.h"
#include "world/family/FamilyManager.h"
#include "world/family/avatar/ClothesRail.h"
#include "world/family/avatar/OutfitSlot.h"
#include "world/family/avatar/ShopAvatarEditor.h"
#include "world/furniture/FurnitureManager.h"
#include "world/furniture/FurnitureObject.h"
#include "world/house/room/Room.h"

namespace {
class AvatarEditor : public InstalledGame
{
protected:
	// A garment's inventory number is one of these offsets plus its style, and kiWardrobe is the
	// owner under which spares are counted.
	static constexpr int kiMaleUpper = 10000, kiMaleHats = 40000, kiWardrobe = 255;

	void SetUp() override
	{
		Play("run parts/at_home.play\ntutorial 7\nlevel 5\nrelative father Tom\ncoins 1000\njewels 170\nwait "
			 "1");
	}
	// Lets go of the editor while the game that it belongs to is still running.
	void TearDown() override { m_pEditor = nullptr; }

	static Person* Tom() { return FamilyManager::Instance()->GetAllPeople()[1]; }
	static const Appearance& Looks() { return Tom()->GetCharacter()->GetAppearance(); }
	static int Spares(int iItem) { return Inventory::Instance()->GetNumItem(iItem, kiWardrobe); }

	// The editor is made once and reused within a test, so m_sHeard collects the words of all its
	// visits. The person leaves their room first, and the callbacks are given to Show after the
	// person has been set.
	void Open(Person* pPerson, const AvatarEditorOptions& options = {})
	{
		auto Hear = [this](const char* pWord) {
			return [=, this](Person*) { m_sHeard += pWord, GameMain::Instance()->ResumePlay(); };
		};
		if (!m_pEditor)
			m_pEditor = New<ShopAvatarEditor>();
		if (pPerson->GetLocation())
			pPerson->GetLocation()->RemovePersonFromRoom(pPerson);
		m_pEditor->Init();
		HudManager::Instance()->addChild(m_pEditor);
		m_pEditor->SetPerson(pPerson, options);
		m_pEditor->Show(Hear("done;"), Hear("cancel;"));
		Play("wait 0.1");
	}
	// A tap on a slider's bar, at that share of its length.
	void Slide(const char* pLeftIcon, double fShare)
	{
		// The positions are measured for an icon 40 wide and grow with it: the bar begins at 43
		// and is 93 long. At 40 wide, a share of 0.5 gives 43 + 46.5, so the tap lands 89 to the
		// right of the icon's edge.
		display::Rectangle icon = FindThing(pLeftIcon).value();
		double fScale = icon.width / 40;
		Play("touch " + std::to_string(int(icon.x + (43 + 93 * fShare) * fScale)) + " " +
			 std::to_string(int(icon.y + 20)));
	}

	Ref<ShopAvatarEditor> m_pEditor;
	std::string m_sHeard;
};

TEST_F(AvatarEditor, TheBillIsPaidOnceAndWhatIsTakenOffBecomesASpare)
{
	Tom()->GetCharacter()->ChangeUpperBodyCostume(0);
	Open(Tom());
	Play("touch \"Winter Jumper\""); // locked
	EXPECT_EQ(Looks().iUpperBody, 0);
	// 179 coins are one too few for the bill of 180, so DONE does not let the player out. With
	// 1000 a double tap must still charge once: 1000 - 180 = 820.
	Play("touch \"Club Polo\"\nwait 1\npicture avatar_shirts\ntouch icon_hat\ntouch \"Red Cap\"\nexpect "
		 "\"180\"\n"
		 "coins 179\ntouch \"DONE\"\nwait 1\ntouch \"CANCEL\"\nwait 1\nexpect play held\n"
		 "coins 1000\ndouble_tap \"DONE\"\nwait 0.2\nexpect coins 820\nexpect play free");
	EXPECT_EQ(m_sHeard, "done;");
	EXPECT_EQ(Looks().iHeadWear, 1);
	EXPECT_EQ(Spares(kiMaleUpper), 1);

	// Somebody else's old entry does not hide the spare.
	Inventory::Instance()->SetItem(kiMaleUpper + 1, 0, 3);
	Inventory::Instance()->AddItem(kiMaleUpper + 1, 1, kiWardrobe);
	Open(Tom());
	// Sailor Stripes is style 1 and comes from the spare, so nothing is paid and that count falls
	// to 0. The polo, style 3, takes its place in the wardrobe.
	Play("expect \"Owned: 1\"\ntouch \"Sailor Stripes\"\ntouch icon_hat\ntouch \"None\"\ntouch "
		 "\"DONE\"\nwait 0.2\nexpect coins 820");
	EXPECT_EQ(Spares(kiMaleUpper + 1), 0);
	EXPECT_EQ(Spares(kiMaleUpper + 3), 1);
	// Hats count from 1, as 0 is none, so the Red Cap that was style 1 is the first hat item.
	EXPECT_EQ(Spares(kiMaleHats), 1);

	// What can only be sewn hangs behind the rest, while there is one.
	constexpr int kiSewn = 23;
	const OutfitSlot& tops = OutfitSlot::All().front();
	const size_t iOnSale = ClothesRail(tops, Person::kiGenderMale).GetHangers().size();
	Inventory::Instance()->AddItem(kiMaleUpper + kiSewn, 1, kiWardrobe);
	const ClothesRail rail(tops, Person::kiGenderMale);
	EXPECT_EQ(rail.GetHangers().size(), iOnSale + 1);
	EXPECT_EQ(rail.GetHangers().back(), ClothesRail::Hanger{kiSewn});
}

TEST_F(AvatarEditor, JewelsAreAskedForAndNothingUnpaidIsKept)
{
	// 170 - 21 leaves 149 jewels, one less than the costume costs, so the purchase is refused
	// without a question.
	Open(Tom(), {.bNewPerson = true, .iJewelsReserved = 21});
	Play("touch icon_costume\ntouch \"Builder\"\nwait 1\npicture avatar_costumes\ntouch \"DONE\"\nwait 1\n"
		 "expect no \"purchase this outfit\"\ntouch \"OK\"\nwait 1\ntouch \"CANCEL\"\nwait 0.2");
	EXPECT_EQ(Looks().iFullCostume, 0);
	// Nor may the jewels for the place have gone on coins.
	Open(Tom(), {.bNewPerson = true, .iJewelsReserved = 171});
	Play("touch \"DONE\"\nwait for \"enough jewels\" 2\nwait 1\ntouch \"OK\"\nwait 1\ntouch \"CANCEL\"\nwait "
		 "0.2");

	Open(Tom());
	// With nothing reserved the same costume can be bought: 170 - 150 = 20.
	Play("touch icon_costume\ntouch \"Builder\"\ntouch \"DONE\"\nwait 0.5\npicture avatar_question\ntouch "
		 "\"NO\"\nexpect play held\n"
		 "touch \"DONE\"\ntouch \"YES\"\nwait 0.2\nexpect jewels 20");
	// A copy, because Looks() refers to the appearance that the next visit changes.
	const Appearance paid = Looks();
	EXPECT_EQ(paid.iFullCostume, 3);

	Open(Tom());
	Slide("BABY_ICON", 1);
	Play("touch \"Cosy Hoodie\"");
	EXPECT_EQ(Looks().iFullCostume, 0);
	// The cross brings back the clothes that were paid for, but the age chosen on the slider
	// stays.
	Play("touch CloseButton\nwait 0.2\nexpect coins 1000");
	EXPECT_EQ(Looks().iUpperBody, paid.iUpperBody);
	EXPECT_EQ(Looks().iFullCostume, paid.iFullCostume);
	EXPECT_TRUE(Looks().bOld);
	EXPECT_EQ(m_sHeard, "cancel;cancel;done;done;");
}

TEST_F(AvatarEditor, HairIsChosenByItsSwatchAndTheBillFollowsTheAge)
{
	Open(Tom());
	Play("touch icon_facialhair\ntouch \"Moustache\"\nwait 1\npicture avatar_swatches");
	// A style alone changes nothing; it is put on when a colour is touched.
	EXPECT_EQ(Looks().iFacialHairStyle, 0);
	Play("touch swatch_1\nexpect no thing swatch_1");
	EXPECT_EQ(Looks().iFacialHairStyle, 2);

	Slide("SKIN_LIGHT", 0.3);
	EXPECT_EQ(Looks().iSkinColour, Appearance::kiSkinColourLatin);
	Play("touch icon_hair\nwait 1\npicture avatar_hair\ntouch next_1\nexpect no thing next_1\ntouch "
		 "icon_shirt\ntouch \"Club Polo\"\nexpect \"170\"");
	Slide("BABY_ICON", 0.5); // a boy has no moustache to pay for
	// A baby has no tab for hats, and the bill falls to 120, which leaves 1000 - 120 = 880.
	Slide("BABY_ICON", 0);
	Play("wait 1\nexpect no thing icon_hat\nexpect \"120\"\npicture avatar_baby\ntouch \"DONE\"\nwait "
		 "0.2\nexpect coins 880");
	EXPECT_TRUE(Looks().bBaby);

	// The owner is never a baby, and her first outfit is free.
	Person* pOwner = FamilyManager::Instance()->GetAllPeople()[0];
	Open(pOwner, {.bChargeForItems = false});
	Play("touch \"Club Polo\"\nexpect no \"COST:\"\nwait 1\npicture avatar_free");
	// The lowest end of the slider makes the owner a toddler.
	Slide("BABY_ICON", 0);
	Play("touch \"DONE\"\nwait 0.2\nexpect coins 880");
	EXPECT_TRUE(pOwner->GetIsToddler());
}

TEST_F(AvatarEditor, TheCrossTakesBackAnUnpaidBeardAndGivesBackOneThatAChildHasLost)
{
	Open(Tom());
	Play("touch icon_facialhair\ntouch \"Moustache\"\nwait 1\ntouch swatch_1");
	Slide("BABY_ICON", 0);
	Play("touch CloseButton\nwait 0.2");
	EXPECT_EQ(Looks().iFacialHairStyle, 0);

	Play("looks Tom baby 0 beard 2");
	Open(Tom());
	Slide("BABY_ICON", 0.5);
	// The beard goes as soon as Tom is a child, but the cross restores its number. The last check
	// shows that a child's outfit still has no picture for it.
	EXPECT_EQ(Looks().iFacialHairStyle, 0);
	Play("touch CloseButton\nwait 0.2");
	EXPECT_TRUE(Looks().bChild);
	EXPECT_EQ(Looks().iFacialHairStyle, 2);
	EXPECT_EQ(Outfit::Everyday(Looks(), Person::kiGenderMale).aPaths[Character::kiBoneFacialHair], "");
}

TEST_F(AvatarEditor, AtAPartyTheHatThatIsChosenShows)
{
	auto Hat = [] {
		return CharacterDynamicAtlasManager::Instance()
			->GetAtlasByPersonID(Tom()->GetPersonID())
			->GetFileList()[Character::kiBoneHeadWear];
	};
	// Set before the editor opens, so the chosen cap has to win over the party hat there and give
	// way to it again afterwards.
	Tom()->GetCharacter()->SetWearingPartyHat(true);
	Open(Tom());
	Play("touch icon_hat\ntouch \"Red Cap\"\nwait 1");
	EXPECT_THAT(Hat(),
				testing::EndsWith(CostumeManager::Instance()->GetHeadWearAsset(1, Person::kiGenderMale)));
	Play("touch \"DONE\"\nwait 1");
	Tom()->GetCharacter()->SetIsActive(true);
	Play("wait 1");
	EXPECT_THAT(Hat(), testing::HasSubstr("PARTY_"));
}

TEST_F(AvatarEditor, ABabyHasAPramWhicheverWayTheEditorIsLeft)
{
	Open(Tom());
	Slide("BABY_ICON", 0);
	Play("touch \"Princess Pram\"\ntouch CloseButton\nwait 0.2\nexpect jewels 170");
	Ref<FurnitureObject> pram = Tom()->GetRoom()->GetPram();
	ASSERT_TRUE(pram);
	EXPECT_EQ(Looks().iPram, 1); // the one that was not paid for is gone
	EXPECT_EQ(FurnitureManager::Instance()->GetFurnitureObjectByID(Looks().iBabyFurnitureID), pram.get());

	Open(Tom());
	Play("touch \"Princess Pram\"\ntouch \"DONE\"\ntouch \"YES\"\nwait 0.2\nexpect jewels 150");
	// The pram bought for 20 jewels is the same object with another style, not a second one.
	EXPECT_EQ(pram->GetIndex(), 2);

	Open(Tom());
	// At 0.3 Tom is no longer a baby, and his pram is stored rather than destroyed.
	Slide("BABY_ICON", 0.3);
	Play("touch CloseButton\nwait 0.2");
	EXPECT_TRUE(pram->m_bStored);
}

TEST_F(AvatarEditor, ABabyDoesNotReturnToACotThatWasStored)
{
	Play("open Tom\nlooks Tom baby 1\nfurnish Tom Baby 0 4 5");
	FurnitureObject* pCot = Tom()->GetRoom()->GetFurniture().back();
	pCot->SetBaby(Tom()->GetCharacter());
	Open(Tom());
	Slide("BABY_ICON", 0.3);
	Play("touch CloseButton\nwait 0.2");
	// Growing up has to clear the cot's link to Tom before it is stored; otherwise the next baby
	// age could lead back to it.
	EXPECT_EQ(pCot->GetBaby(), nullptr);
	pCot->Store();

	Open(Tom());
	Slide("BABY_ICON", 0);
	Play("touch \"Princess Pram\"\ntouch \"DONE\"\ntouch \"YES\"\nwait 0.2\nexpect jewels 150");
	const FurnitureObject* pPram = Tom()->GetRoom()->GetPram();
	EXPECT_EQ(Tom()->GetCharacter()->GetBabyFurniture(), pPram);
	EXPECT_FALSE(pPram->m_bStored);
	EXPECT_EQ(pPram->GetIndex(), 2);
}

TEST_F(AvatarEditor, AHundredVisitsLeaveNoTextures)
{
	auto Visit = [&] {
		Open(Tom());
		Play("touch \"Sailor Stripes\" 0\ntouch CloseButton 0\nwait 0.1");
	};
	// The first visit loads what stays for good, so counting starts after it, and a hundred more
	// must add nothing.
	Visit();
	int iBefore = display::Screen::TextureCount();
	for (int i = 0; i < 100; ++i)
		Visit();
	EXPECT_EQ(display::Screen::TextureCount(), iBefore);
}

TEST(HairStyles, AreKnownByTheNumberInTheirPath)
{
	// The number comes from the file name, so the 2000 of the folder is passed over. An empty path
	// gives -1, while a name without digits gives 0.
	for (auto [pPath, iStyle] : {std::pair{"", -1},
								 {"clothing/unified/HAIR/2000/HAIR_34_BLACK.png", 34},
								 {"clothing/unified/FACIALHAIR/2000/FACIAL_HAIR_9.png", 9},
								 {"FACIALHAIR_", 0}})
		EXPECT_EQ(ClothesRail::GetHairNumFromString(pPath), iStyle) << pPath;
}
} // namespace

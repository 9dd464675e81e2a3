/*
 * Holds the ghost's messages as one table of pages and finds the row for a given message number.
 * Rows writes the table out, All builds it once and keeps it, and Find searches it and hands out a
 * pointer to a row. GhostTipTable exists for its scope: deriving from GhostMessages and using the
 * Manner names lets the rows name messages and manners without a prefix. Nothing changes the table
 * after it is built, so a pointer from Find may be kept as long as the program runs. A new message
 * with words needs only a row in Rows.
 */
#include "screens/ghost/GhostTips.h"

#include "screens/ghost/GhostMessages.h"

namespace {
// He is an old, kind and slightly vain butler. A page of his bubble holds some 120 letters.
struct GhostTipTable : GhostMessages
{
	using enum GhostTip::Manner;

	// Sentences that more than one message speaks, kept here so that the wording stays the same in
	// each. A change to one shows wherever it is used: pBankPlus ends both messages about new
	// banks and also the one about a full bank, pWeeklyPrizes stands in three telescope messages,
	// and pKeepStocked with pMindGuests closes all four reminders about stocking. Each name stands
	// for one whole page, so text added to it lengthens that page and does not begin another. The
	// rows copy the characters into strings of their own.
	static constexpr const char
		*pBankSizes = "The standard bank holds 500 coins of rent. The larger ones hold 2500 and 10000.",
		*pBankPlus = "Where you see a + beside a piggy bank, tap it for a larger one.",
		*pRewardsChanged = "I have been putting the daily rewards in order.",
		*pMissedDays = "Should you miss a day, you no longer lose your way to the next reward.",
		*pRustyTelescope = "The old telescope! Sadly rusted, but nothing that can't be mended.",
		*pWeeklyPrizes = "There are prizes every week for those who outscore their neighbours at stargazing.",
		*pOldMine = "This must be the old mine! I’ve heard rumors, but I never knew it was here!",
		*pHoard = "Legend tells of treasure hidden away many years ago. The hoard of a smuggler... They say "
				  "hundreds of Quill Jewels and coins are hidden down here!",
		*pKeepStocked =
			"If you want your guests to keep up with the rent you're going to need to keep it stocked.",
		*pMindGuests =
			"Remember to pay attention to the needs of your guests. They will let you know when they "
			"are unhappy.";

	// The comma divides pages, not the line break: literals that follow each other without one are
	// joined by the compiler. kiMessageRenameHouse is written with three literals but has two
	// pages, as the last two run together into the request for a name. A forgotten comma would
	// therefore merge two pages without an error. A \n inside a literal breaks the line within its
	// page. Keep a single pair of braces around the pages; in a second pair, two char pointers
	// such as pOldMine and pHoard would be taken for the two ends of one string.
	static std::vector<GhostTip> Rows()
	{
		// Each row gives the message number, the pages and, if it is not InMist, the manner; a row
		// that stops after its pages gets InMist from the default in GhostTip. The rows marked
		// Surprised have a single page each, as that manner requires, so a second page there means
		// choosing another manner too. Chef and Craftsman go with words in which another character
		// introduces himself, so the text and the manner of those rows must change together. The
		// order of the rows matters only to the search in Find, and the headings between them are
		// there for the reader.
		return {
			// ---- The house and its rent
			{kiMessageHouseNamingDiscovered,
			 {"This is the name of your house. You can change it at any time!"}},
			{kiMessageRenameHouse,
			 {"Quillmere allows you to be neighbours with other players.",
			  "You’ll need a unique house name to continue though, so can you please enter your new house "
			  "name now?"}},
			{kiAddHouseNameHelp,
			 {"You can add new neighbors by typing in the HOUSE NAME of other players.",
			  "Try visiting the Quillmere Facebook page to find people who want to be your neighbor!"}},
			{kiHouseLevelUpFirstTime,
			 {"The house is now worth enough to be a First Time Buyer! Congratulations!",
			  "House Value is the total value of all your rooms. This is also how much you could make in "
			  "rent in one day - if you keep your guests happy all day...",
			  "Fixing up your family rooms is surely the best way to increase rent income."}},
			{kiMessageNewBanks,
			 {"Some news from the counting room: piggy banks now come in 3 sizes.", pBankSizes, pBankPlus}},
			{kiMessageNewBanksNewUser,
			 {"A word on your rent, if I may: piggy banks come in 3 sizes.", pBankSizes, pBankPlus}},
			{kiMessageBankFull,
			 {"Oh dear, this piggy bank is full to the snout. It can't take another coin of rent.",
			  pBankPlus}},
			{kiMessageFriendsDoor,
			 {"This way lies the other wing, which we always kept for guests who are not family.",
			  "Do invite your friends to move in. There is room for them all.",
			  "And everybody who lives here pays rent, just as the family does."}},
			{kiFunctionalRoomInventory, {"You can only place free moving floor items here."}},

			// ---- Things to buy, and rewards
			{kiMessagePremiumItemXpBonus,
			 {"Now that you own a Premium item, you can tap it - and any other Premium Furniture you own - "
			  "to earn free XP every 24 hours!"}},
			{kiMessageHouseCleanerBought,
			 {"A house cleaner! It does the whole house, and saves you time and energy. Almost as well as I "
			  "did.",
			  "When it has finished, it pays you all the experience and coins for the rubbish.",
			  "I have had it put in the hallway."}},
			{kiMessageRentCollectorAvailable,
			 {"If you're short of time, you can buy an accounting machine to automatically collect rent for "
			  "you.\nCheck out the store!"}},
			{kiMessageXPCollectorAvailable,
			 {"Did you know that you can buy an XP plant that will collect all the XP automatically?\nCheck "
			  "out the store!"}},
			{kiMessageVideoReward,
			 {"You can now earn free jewels by watching videos. Moving pictures! Whatever next?"}},
			{kiMessageDailyRewardChange, {pRewardsChanged, pMissedDays}},
			{kiMessageDailyRewardChange10,
			 {pRewardsChanged, pMissedDays,
			  "Rather than begin anew, I have set your score to 10 days today."}},
			{kiMessageSetupBirthdayReminder,
			 {"Did you know that any family member with a birthday will give you a reward?",
			  "Why not add a date-of-birth using the character editor? You’ll earn extra XP",
			  "Just look out for balloons to burst when it’s someone’s birthday !"}},
			{kiMessageHelpText,
			 {"Welcome to the information desk! Here are the questions that I am asked most often."},
			 Surprised},

			// ---- The guests' needs
			{kiMessageRemindPlayerAboutStocking_TV,
			 {"Hey I've noticed you haven't put the television on in a while.", pKeepStocked, pMindGuests}},
			{kiMessageRemindPlayerAboutStocking_Bath,
			 {"Hey I've noticed you haven't filled the bath in a while.", pKeepStocked, pMindGuests}},
			{kiMessageRemindPlayerAboutStocking_WashingMachine,
			 {"Hey I've noticed you haven't put the washing machine on in a while.", pKeepStocked,
			  pMindGuests}},
			{kiMessageRemindPlayerAboutStocking_Table,
			 {"Hey I've noticed you haven't served any food in a while.", pKeepStocked, pMindGuests}},
			{kiMessageBathInUse, {"One person in the bath at a time!\nBe civil!"}, Surprised},

			// ---- The hall and the attic
			{kiMessageRadioBox, {"I have brought a rather special box down from the attic. Do open it!"}},
			{kiMessageMysteryBox,
			 {"A surprise gift has arrived for you! I have not peeked, though I easily could.",
			  "The label says that it must not be opened for 7 days."}},
			{kiMessageMementoItemBought,
			 {"One of the family has a memento now. How very touching!",
			  "Allow me to offer a display cabinet for such treasures. You will find it in the hallway."}},
			{kiMessageInFrontOfCabinet,
			 {"Tap the cabinet to look at a memento. Neighbours who call may admire them too."}},
			{kiMessageSuitcaseRevealed,
			 {"Why, it is the old suitcase! I packed it myself, and beautifully.",
			  "It is full of family mementoes.", "Do pick out whatever tells your family's story."}},
			{kiMessageSuitcaseBoxAdded, {pRustyTelescope, pWeeklyPrizes}},
			{kiMessageFirstTelescope,
			 {"Look what was hiding in the attic: the old telescope!", pWeeklyPrizes}},
			{kiMessageTelescopeRepair,
			 {pRustyTelescope, "I have added a quest to your list that will put it right.", pWeeklyPrizes}},
			{kiMessageTelescopePrize,
			 {"There is a new prize this week! Spot as many heavenly bodies as you can."}},
			{kiMessageSlotMachineBox,
			 {"A mysterious box, and I thought I knew every one in the house. Would you open it?"}},
			{kiMessageSlotMachineBoxOpen,
			 {"The old spin-to-win machine! And quite ready for a spin, by the look of it."}},

			// ---- Out of doors
			{kiMessageOrchard,
			 {"What a beautiful orchard, I’d forgotten it was here! The trees look a little weary, tap the "
			  "water to feed them"}},
			{kiMessageOrchard2,
			 {"Now they’re fed it shouldn’t be too long before they produce fruit. I think I remember seeing "
			  "oranges, lemons, apples and pears here."}},
			{kiMessageGardenSuppliesNewUser,
			 {"Your new garden! Here you can grow crops of your own.",
			  "Choose a crop with the button at the top left, then tap a plot to plant it.",
			  "If you can't bear to wait, insta-grow brings the harvest at once.",
			  "And fertilizer doubles it. One gets used to the smell.", "The shop sells both."}},
			{kiMessageGardenUpdatedUI,
			 {"I have taken the liberty of tidying the garden tools. There are three icons now.",
			  "Tap the first to choose a crop.", "Then tap a plot, or drag across several, to plant it.",
			  "Fertilizer and insta-grow work in just the same way."}},
			{kiMessagePurchaseGardenExtension,
			 {"Wow! This garden goes much further back here! It’s very overgrown though!",
			  "Do you want me to get a gardener in to cut it back? It’ll cost 10,000 Coins."}},
			{kiMessagePurchaseOrchardExtension,
			 {"There's a lot to cut back. Oh! I can see more than just fruit trees back there...",
			  "Do you want me to get a gardener in to cut it back?"}},
			{kiMessageFirstEnterWishingWell,
			 {"Now what can this place be? It is not often that I am at a loss."}},
			{kiMessageStall,
			 {"Good day! I am Didaza Zurudo, the chef. For my deli I need organic produce, and only the "
			  "best.",
			  "Bring me what I need each day, and I shall reward you handsomely.",
			  "I will leave my daily list on the post by your front door."},
			 Chef},
			{kiEnterBeeRoom,
			 {"Gosh! It looks like an old bee hive. There’s no bees at home though.",
			  "I suppose if you managed to get this hive buzzing again, we could make honey!",
			  "There are new quests for you to get this place back in shape!"}},
			{kiMessageFarmingRoom,
			 {"Oh, the field! We kept our animals here, and now look at the state of it.",
			  "I have added some quests that will put it in order."}},
			{kiMessageFarmingRoom2,
			 {"The field does you credit. It is only a little quiet.",
			  "Quests will come that fill it with animals, one after the other."}},
			{kiEnterGarage,
			 {"The garage. Such motor cars we had! I looked rather well in goggles.",
			  "It needs fixing up first. You will find a new quest for that."}},
			{kiEnterStables,
			 {"The stable block! I can almost smell the saddle soap.",
			  "It wants a good deal of work before we can keep horses again.",
			  "You will find the new quests in your task list."}},

			// ---- The caves
			{kiMessageCaveOpening, {pOldMine, pHoard}},
			{kiMessageCaveEntrance, {pOldMine, pHoard}},
			{kiMessageGhostTNT,
			 {"These weak points seem to be leading to other caverns! I think you’ll be able to blast your "
			  "way through..."}},
			{kiMessageFirstTreasure,
			 {"From what I’ve heard, there’s Quill Jewels and gold all through these caves!"}},

			// ---- Rooms to restore
			{kiEnterPetRoom,
			 {"The old pet room! And there are their bath and their feeding bowl, just where I left them."}},
			{kiEnterPhotoRoom,
			 {"The family's photo studio. I am told that I took a very fine likeness.",
			  "Gather a group here, move everybody into place, and take their picture.",
			  "Why not invite a few people in?"}},
			{kiEnterPoolRoom,
			 {"The swimming pool! What parties we had here.",
			  "It has been shamefully neglected since my day.",
			  "I have added some quests that will restore it."}},
			{kiEnterBallRoom,
			 {"Ah, the ballroom. I was much admired for my waltz.",
			  "It needs a good deal of fixing up before anybody dances here again.",
			  "Your new quests will see to that."}},
			{kiEnterCinema,
			 {"Our own cinema! I saw a brand-new film here once. It even had sound.",
			  "The place needs fixing up, I am afraid.",
			  "Follow your new quests, and we shall have a premiere."}},
			{kiEnterGym,
			 {"The gymnasium. I have kept my figure without it, as you see.",
			  "For everybody else it needs fixing up. You have some new quests."}},
			{kiEnterPressRoom,
			 {"Why, that is our old gardener's pressing machine!",
			  "It makes oils, juices and powders from what grows in the garden.",
			  "It needs repairing, and for that you will want your neighbours' help."}},
			{kiMessageWorkshop,
			 {"So you're the new owner! Pleased to meet you.",
			  "Veredud's the name, jack of all trades. This is my crafting workshop.",
			  "Bring me materials and I'll make things: to raise your house's value, or as gifts for your "
			  "friends.",
			  "Come and see what I can make!"},
			 Craftsman},
			{kiMessageSewingRoom,
			 {"The sewing room! The finest garments were made here, mine among them. We shall soon have it "
			  "working."},
			 Surprised},
			{kiMessageYarnMachine1,
			 {"This is the old yarn machine! This used to produce yards of fine cloth and yarn back in the "
			  "day! It looks like it needs some attention..."},
			 Surprised},
			{kiMessageYarnMachine2,
			 {"I’ve got new quests for you to get this machine up and running!"},
			 Surprised},
			{kiMessageSewingMachine,
			 {"This must be the sewing machine. It’s an amazing contraption that can make fancy clothes from "
			  "yarn and cloth!"},
			 Surprised},
		};
	}
};
} // namespace

// Gives the whole table by reference, so callers read the one shared copy and pay nothing for the
// strings. It is const, and since no row can be added or removed later, the addresses of the rows
// stay the same from the first call to the end of the program.
const std::vector<GhostTip>& GhostTip::All()
{
	// Built on the first call and not at program start, so it is ready even for code that runs
	// while other globals are still being set up. The language makes this first call happen once
	// even if several threads arrive together. Rows copies every string through its initializer
	// list, which is one more reason to run it a single time.
	static const std::vector<GhostTip> aTips = GhostTipTable::Rows();
	return aTips;
}

// Looks through the rows from the top until the number matches. kiMessageBankFull, for example, is
// met at the seventh row, which has two pages and the manner InMist. A number without a row gives
// null, so the caller has to test the result before reading pages from it. Should two rows carry
// the same number, the upper one answers and the lower is never found.
const GhostTip* GhostTip::Find(int iMessage)
{
	// The first iMessage is the number asked for, while &GhostTip::iMessage tells the search which
	// field of each row to compare it with. All returns the same vector each time, so this
	// iterator can be compared with the end taken from another call below.
	auto found = std::ranges::find(All(), iMessage, &GhostTip::iMessage);
	// The end is tested first because it points at no row and must not be dereferenced. Otherwise
	// &* turns the iterator into a plain pointer into the table, which the caller does not own and
	// must not delete.
	return found == All().end() ? nullptr : &*found;
}

/*
 * Holds the help texts in one fixed table and hands it out as a read-only view. HelpMenu walks it
 * in order to fill its pages, and uses a topic's index to open the answer. That index is not sent
 * or stored anywhere by the menu, so topics can be moved, added or taken out here without a change
 * to the code that shows them.
 */
#include "screens/menu/system/HelpTopics.h"

// The order is the order on screen, six to a page: the garden question, at index 6, opens the
// second page. The 30 topics fill five pages exactly, so one more would start a sixth. A question
// serves both as a button's label and as the heading over its answer, so it has to fit both.
// Pieces of one answer are joined as they stand, which is why each piece but the last ends in a
// space. Some answers quote OptionsMenu: its SUPPORT, LOGIN and DELETE labels, the subject line of
// its mail and its three reset questions. A change there needs one here.
static constexpr HelpTopic kaHelpTopics[] = {
	{"How do I contact support?", "Open the options and tap SUPPORT. That begins an e-mail to us. Please "
								  "leave its subject line as it is: it tells us which game is yours."},
	{"What is Quillmere about?",
	 "You have come into an old house with room for everybody. Move your family in, give each of them a "
	 "room, and furnish it as they deserve. They pay rent, and with that you restore the rest: the garden, "
	 "the orchard, the attic and much that is still behind locked doors."},
	{"Is the game free to play?", "Yes. Coins come from rent, cleaning, quests and what you sell. Jewels buy "
								  "special things and skip waiting, and you earn them in play too: from "
								  "daily rewards, from some quests, and from the treasure in the caves."},
	{"Who is the ghost?", "He was the butler here, and saw no reason to leave. He knows every corner of the "
						  "house, and will tell you about each new one as you come to it."},
	{"How do I add people to my house?",
	 "Tap the family button, then ADD FAMILY, and choose whose relative the newcomer is: a parent, a child, "
	 "a partner or a sibling. Give them a name and dress them. Their room lies behind a new door in their "
	 "relative's room; tap that door to build it."},
	{"How do I sell what I have grown?",
	 "Take it to the stall in front of the house, which buys your produce for coins. Keep some back, though: "
	 "you need it for cooking, and from level 10 the chef leaves a daily list of orders at your front door."},
	{"How does the garden work?",
	 "Choose a crop with the button at the top left, tap a plot to plant it, and tap again when it is ripe. "
	 "Fertilizer doubles a plot's harvest, and insta-grow ripens it at once. The shop sells both."},
	{"How do I get honey and wax?",
	 "From the bees, once you have restored their old hive with its quests. Give them flowers to visit. "
	 "Which flowers you put together decides what kind of honey or wax they make."},
	{"Where are the gifts that I received?",
	 "Furniture goes into storage: in a family room, tap the furniture button and then Inventory. "
	 "Clothes are waiting in the wardrobe. Edit somebody, tap STYLE and look for the tiles that say Owned; "
	 "those cost nothing to put on."},
	{"How do I get a pet?",
	 "Open the shop and look at the tab with the paw. More kinds come as your level rises. A pet roams the "
	 "house by itself, and has a bath and a feeding bowl in the pet room."},
	{"Can I add friends as well as family?",
	 "Yes. The house has a wing for guests who are not family. Once its door is open, the family menu has a "
	 "Friends tab with ADD FRIEND. Friends get a room each, and pay rent like everybody else."},
	{"I added somebody by mistake. What now?",
	 "Tap the family button, then that person, and choose to delete them. Their room goes with them, so do "
	 "think it over. If only a name or a date is wrong, edit the person instead. The owner of the house "
	 "cannot be deleted."},
	{"Can I move somebody's room?",
	 "No. The house is your family tree: parents live above their children, and partners and siblings beside "
	 "each other. To get about quickly, tap a person in the family menu and go straight to their room."},
	{"How do I earn coins?",
	 "Mostly from rent, which gathers in the piggy bank of each room: tap it to collect. Cleaning up, "
	 "finishing quests, selling produce and helping at your neighbours' houses all pay as well."},
	{"How much does each room earn?", "A room's value is the most rent that it can bring in a day, and you "
									  "see it at the top of the screen while you are in the room. How much "
									  "of that is paid depends on how happy the person who lives there is."},
	{"Why does a room earn so little?",
	 "Either there is little in it, or its guest is unhappy. Guests want food on the table, something on the "
	 "television, a bath and clean clothes, so keep all four stocked. And a full piggy bank takes no more "
	 "rent until you empty it."},
	{"How can I earn more?",
	 "Furnish and upgrade the rooms to raise their value, and move more people in. Keep everybody's needs "
	 "met. A larger piggy bank holds more while you are away: tap the + on it."},
	{"What are neighbours?", "Other players, whose houses you can visit from the bar at the bottom of the "
							 "screen. You are rewarded for tidying up there, and you can send each other "
							 "gifts and help with quests. Nessa is everybody's neighbour."},
	{"How do I add neighbours?",
	 "Tap the add button on the neighbours' bar and search for the name of the other player's house. They "
	 "get your request in their mail, and when they accept it you are neighbours."},
	{"How do I repair the telescope?",
	 "Go up to the attic, and the butler will give you the quest for it. The quest list shows what is still "
	 "needed. Once it is mended you can hunt the night sky for a weekly prize."},
	{"How do I get farm animals?",
	 "Restore the field with its quests, and further quests bring a sheep, an alpaca, a goat and a rabbit. "
	 "Feed them crops from your garden, and they give wool and other things for cooking and sewing."},
	{"Why are there birds at my front door?",
	 "They come for the bird table, which is a prize that you can win. Win it a few times more, and it gets "
	 "a bird bath too. They do no harm, whatever the butler says."},
	{"Why can't I put furniture at the left of a room?",
	 "The strip along the side wall is kept clear, so that people can reach the doors there. Nor can "
	 "anything hang in front of a door: while you move a piece for the wall, those places show red. If you "
	 "are short of space, upgrading a room makes it wider."},
	{"Can I play on a computer and on mobile?",
	 "A house belongs to the device on which it was begun. It can follow you to another only if both play on "
	 "the same online service and you log in on each, with LOGIN in the options."},
	{"Which devices does the game run on?",
	 "It is made for computers, tablets and phones alike, and fits itself to the screen. A mouse does "
	 "everything that a finger does."},
	{"Can I ask for something new?", "Please do! Tap SUPPORT in the options, and tell us what furniture, "
									 "clothes or rooms you would like to see."},
	{"Where do I make what a quest asks for?",
	 "Meals come from the oven in the kitchen. Oils, juices and powders come from the pressing machine, "
	 "crafted things from the workshop, and yarn, cloth and clothes from the sewing room. Their ingredients "
	 "grow in the garden and the orchard, or come from the bees and the farm animals."},
	{"Where does metal come from?",
	 "From the caves below the orchard. Some caverns have a seam of iron, copper or gold: tap it to begin "
	 "mining, and come back to collect. Blast through the weak places in the rock to find more caverns."},
	{"How do I start a new game?",
	 "Tap DELETE in the options, and answer yes three times. Your house, your family and everything that you "
	 "own are then gone for good, and you begin again at the front door."},
	{"Are there old-fashioned clothes for my ancestors?",
	 "Everybody chooses from the same wardrobe, whenever they lived. Tap them in the family menu, edit their "
	 "appearance, and look through the hats and costumes for something that suits their time. The age slider "
	 "will turn them into a proper great-grandparent."},
};

// The span takes its length from the array, so there is no count to keep in step. It copies
// nothing and points to constants that last as long as the program, which lets HelpMenu call this
// for each row and hold on to a reference. Indexing a span is not checked: the caller must keep
// below size().
std::span<const HelpTopic> HelpTopic::All() { return kaHelpTopics; }

/*
 * Fills the menu manager with one object of each class listed, so that menus can later be opened
 * by name. Each row constructs its menu through Register, which hands it to RegisterMenu; there it
 * gets its exit callback and joins the list. Nothing is opened or built here, as Create runs only
 * when a menu is pushed. A class without a row is unknown to PushMenu, which then returns null.
 */
#include "screens/menu/MenuRegistry.h"

#include "screens/menu/MenuManager.h"

// The family and its animals
#include "screens/menu/animals/HorseFeedMenu.h"
#include "screens/menu/animals/HorseFeedPopup.h"
#include "screens/menu/animals/HorseProfile.h"
#include "screens/menu/animals/PetProfile.h"
#include "screens/menu/family/FamilyMemberProfile.h"
#include "screens/menu/family/FamilyMenu.h"
#include "screens/menu/family/PersonChoiceMenu.h"
#include "world/birthday/BirthdayParty.h"

// The house
#include "goals/mementoes/MementoesMenu.h"
#include "screens/menu/house/HouseLevelUp.h"
#include "screens/menu/house/HouseMenu.h"

// Cooking, growing and making
#include "world/functionalObject/producers/bees/FlowerMenu.h"
#include "world/functionalObject/producers/menus/CollectObjectMenu.h"
#include "world/functionalObject/producers/menus/RecipeMenu.h"
#include "world/garden/GrowMenu.h"

// Quests and levels
#include "goals/level/LevelUpBox.h"
#include "goals/quest/screens/QuestMenu.h"

// Orders and challenges
#include "goals/challenge/screens/SeasonalChallengeAwardMenu.h"
#include "goals/challenge/screens/SeasonalChallengeAwardPrizeMenu.h"
#include "goals/challenge/screens/SeasonalChallengeMenu.h"
#include "goals/grocer/StallSaleMenu.h"
#include "goals/grocer/screens/GrocerItemCompleteCeremony.h"
#include "goals/grocer/screens/GrocerListMenu.h"
#include "goals/grocer/screens/GrocerListRewards.h"

// Games
#include "goals/minigames/caves/TreasureRewardPopup.h"
#include "goals/minigames/telescope/TelescopeGame.h"

// Neighbours
#include "screens/menu/social/AddFriendsMenu.h"
#include "screens/menu/social/FacebookNotificationsMenu.h"
#include "screens/menu/social/FindPlayerMenu.h"
#include "screens/menu/social/FriendsGridMenu.h"
#include "screens/menu/social/GiftPopup.h"
#include "screens/menu/social/LoginOffer.h"
#include "screens/menu/social/MessageMenu.h"
#include "screens/menu/social/SelectAccount.h"
#include "screens/menu/social/ShareNeighbour.h"

// Jewels and offers
#include "screens/menu/jewels/CrossPromotionAd.h"
#include "screens/menu/jewels/FreeJewelsMenu.h"
#include "screens/menu/jewels/PremiumWaiting.h"
#include "screens/menu/jewels/TrialPayConfirmation.h"

// The app itself
#include "screens/menu/social/FacebookError.h"
#include "screens/menu/system/AppFeedback.h"
#include "screens/menu/system/HelpMenu.h"
#include "screens/menu/system/OptionsMenu.h"
#include "screens/menu/system/RateTheApp.h"
#include "screens/menu/system/RedeemMenu.h"

// One row for each menu: its class, and what its constructor takes.
void RegisterAllMenus(MenuManager& menus)
{
	// The family and its animals
	menus.Register<FamilyMenu>();
	// The order of the rows does not matter to a lookup, which goes by name. It matters only if
	// two menus share a name: the later row then replaces the earlier one.
	menus.Register<FamilyMemberProfile>();
	// Whatever folder its header lies in, a class in this list has to be a BaseMenu, since
	// RegisterMenu takes nothing else.
	menus.Register<BirthdayParty>();
	menus.Register<PersonChoiceMenu>();
	menus.Register<PetProfile>();
	// This row and the next two belong together: the profile opens the feed menu, and that opens
	// the popup. Without one of them the chain stops at that step, because the caller gets no menu
	// and does nothing.
	menus.Register<HorseProfile>();
	menus.Register<HorseFeedMenu>();
	menus.Register<HorseFeedPopup>();

	// The house
	menus.Register<HouseLevelUp>();
	menus.Register<HouseMenu>();
	menus.Register<MementoesMenu>();

	// Cooking, growing and making
	menus.Register<RecipeMenu>();
	menus.Register<CollectObjectMenu>();
	menus.Register<FlowerMenu>();
	// No header above is named after this class or the next; both arrive through one that is
	// included for the group.
	menus.Register<CropMenu>();
	menus.Register<WoodMenu>();

	// Quests and levels
	menus.Register<LevelUpBox>();
	menus.Register<QuestMenu>();

	// Orders and challenges
	menus.Register<SeasonalChallengeMenu>();
	menus.Register<SeasonalChallengeAwardMenu>();
	menus.Register<SeasonalChallengeAwardPrizeMenu>();
	menus.Register<GrocerListMenu>();
	menus.Register<GrocerListRewards>();
	menus.Register<GrocerItemCompleteCeremony>();
	menus.Register<StallSaleMenu>();

	// Games
	menus.Register<TelescopeGame>();
	menus.Register<TreasureRewardPopup>();

	// Neighbours
	menus.Register<AddFriendsMenu>();
	menus.Register<FacebookNotificationsMenu>();
	menus.Register<FindPlayerMenu>();
	menus.Register<FriendsGridMenu>();
	menus.Register<GiftPopup>();
	menus.Register<LoginOffer>();
	menus.Register<MessageMenu>();
	menus.Register<SelectAccount>();
	menus.Register<ShareNeighbour>();

	// Jewels and offers
	menus.Register<CrossPromotionAd>();
	menus.Register<FreeJewelsMenu>();
	menus.Register<PremiumWaiting>();
	menus.Register<TrialPayConfirmation>();

	// The app itself
	menus.Register<FacebookError>("Facebook Error");
	menus.Register<AppFeedback>();
	menus.Register<HelpMenu>();
	menus.Register<OptionsMenu>();
	menus.Register<RateTheApp>();
	menus.Register<RedeemMenu>();
}

#pragma once

// What the game can ask of its service, as ServerManager::kiFindPlayer. WireTable.cpp tells what each request
// sends and who hears the answer. The numbers appear in dialogs and logs, so they stay as they are.
enum RequestCode : int
{
	// Who the player is
	kiRequestSignInFB = 26,
	kiAddFBUser = 27,
	kiRequestSignInMOB = 64,
	kiRequestSignInDUID = 80,
	kiRequestAuthenticateFB = 86,
	kiRequestCheckDeviceID = 83,
	kiRequestCheckForDeviceIDAccount = 85,
	kiRequestSwitchToDeviceID = 81,
	kiRequestSwitchMobileAccount = 65,
	kiRequestSwitchToFB = 119,
	kiRequestKillMobileAccount = 84,
	kiRequestGetPlayerDataQuery = 62,
	kiRequestDeleteAllRecords_DEBUG = 11,
	kiSaveFacebookSID = 56,
	kiSendDeviceID = 104,
	kiRequestSendPushDeviceDetails = 73,

	// What the service tells every game
	kiGetGameFlags = 28,
	kiRequestDownloadableURL = 100,

	// The house
	kiRequestGetHouse = 2,
	kiRequestGetNeighbourHouse = 48,
	kiRequestCreatePlayerData = 17,
	kiRequestSetHouseName = 5,
	kiRequestAddAllRooms = 18,
	kiRequestAddPerson = 3,
	kiRequestEditPerson = 7,
	kiRequestDeletePeople = 6,
	kiRequestImportFamily = 10,
	kiRequestAddRelationship = 4,
	kiRequestEditRelationship = 13,
	kiRequestSaveFurnitureObject = 20,
	kiRequestDeleteFurnitureObject = 22,
	kiRequestUpdatePets = 39,
	kiRequestUpdateAchievements = 34,
	kiRequestUpdateMemento = 58,
	kiRequestDeleteMemento = 59,
	kiRequestAddFriendID = 61,

	// The save, in one piece or in parts
	kiRequestSaveGameData = 54,
	kiRequestSaveGameDataPlayerStats = 106,
	kiRequestSaveGameDataNewFurniture = 107,
	kiRequestSaveGameDataRooms = 108,
	kiRequestSaveGameDataFunctionalObj = 109,
	kiRequestSaveGameDataUpdatedFurniture = 110,
	kiRequestSaveGameDataPlots = 111,
	kiRequestSaveGameDataInventory = 112,
	kiRequestSaveGameDataUnlocks = 113,
	kiRequestSaveGameDataQuests = 114,
	kiRequestSaveGameDataPremiumPurchases = 115,
	kiRequestSaveGameDataPremiumPurchases_v2 = 117,
	kiRequestSaveGameDataPremiumPurchases_v3 = 118,
	kiRequestSaveGameDataPremiumReward_v1 = 120,

	// Jewels, gifts and offers
	kiRequestUpdateJewels = 45,
	kiRequestUpdateJewelsWithCallback = 63,
	kiRequestJewelTransaction = 66,
	kiRequestUpdateGiftID = 42,
	kiRequestCheckGift = 43,
	kiRequestSaveGift = 44,
	kiRequestClaimGift = 55,
	kiRedeemOffer = 101,
	kiPurchaseSecondHome = 102,

	// Neighbours
	kiGetNeighbours = 92,
	kiConvertNeighbours = 93,
	kiRequestGetNeighbourStats = 37,
	kiRequestGetSocialData = 70,
	kiFindPlayer = 88,
	kiAddPlayer = 89,
	kiRequestAddNeighbour = 35,
	kiAcceptFriendRequest = 90,
	kiDeclineFriendRequest = 91,
	kiRequestDeleteNeighbour = 98,
	kiRequestUpdateNeighbourInteractions = 49,
	kiRequestAddNotification = 50,
	kiRequestDeleteNotification = 51,
	kiRequestDeleteMessages = 97,
	kiRequestUpdateRequests = 47,
	kiPostLeaderboardScore = 95,
	kiGetLeaderboardSocial = 96,
	kiRequestSocialNetwork = 105,

	// Diagnosis
	kiRequestAddLog = 46,
	kiRequestAddGSLog = 99,
	kiRequestAddServerLog = 76,
	kiRequestLogAd = 116,

	// Of an older service. Nobody asks these any more, and nothing would be sent.
	kiRequestSignIn = 0,
	kiRequestSignOut = 1,
	kiRequestAutoPing = 12,
	kiAddMobileUser = 60,
	kiRequestNotifyDeviceID = 67,
	kiAddMobileUserWithDeviceID = 82,

	kiMaxRequestType = 121,
};

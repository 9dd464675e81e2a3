#pragma once

#include "platform/base/ValueFwd.h"

class ServerManager;
class ServerRequest;

struct GSLogOptions
{
	int iType = 0;
	bool bAddDay = false;
	bool bWithVersion = false;
	bool bWithDevice = true; // only beside the version
	bool bWithSystem = false;
};

// The side of the ServerManager that writes things down for those who look after the game.
class ServerLogs
{
public:
	// What a log text is about. Only for the caller: the service is not told.
	enum LogType : int
	{
		kiLogTypeMined = 3,
		kiLogTypeAutoMine,
		kiLogTypeMiningStart,
		kiLogTypeLoginError,
		kiLogTypeLoadFailed,
		kiLogTypeFeedback,
		kiLogTypeErrorResidentCrash,
		kiLogTypeInvalidGiftTS,
		kiLogTypeCoinError,
		kiLogTypeTutorialStateError,
		kiLogTypeGift,
		kiLogTypeSpending,
		kiLogTypeUseCoins,
		kiLogTypeCheat,
		kiLogTypeFuncObjHiveStock,
		kiLogTypeFuncObjHiveStore,
		kiLogTypeFuncObjCraftStock,
		kiLogTypeFuncObjCraftStore,
		kiLogTypeFuncObjCraftGift,
		kiLogTypeFuncObjStocked,
		kiLogTypeFuncObjUpgradeComplete,
		kiLogTypeFuncObjFinished,
		kiLogTypeFuncObjUpgrading,
		kiLogTypeFuncObjSkipUpgrade,
		kiLogTypeFuncObjOvenFinished,
		kiLogTypeFuncObjOvenCooking,
		kiLogTypeFuncObjOvenServeInventory,
		kiLogTypeFuncObjOvenServe,
		kiLogTypeFuncObjOvenStore,
		kiLogTypeFuncObjPressFinished,
		kiLogTypeFuncObjPressing,
		kiLogTypeFuncObjPressStore,
		kiLogTypeFuncObjSewingStored,
		kiLogTypeFuncObjCrafting,
		kiLogTypeFuncObjCraftStored,
		kiLogTypeFuncObjTreeFinished,
		kiLogTypeFuncObjGrowingTree,
		kiLogTypeFuncObjCOllectedTree,
		kiLogTypeFriendRequestFail,
		kiLogTypeError = 49,
	};

	explicit ServerLogs(ServerManager& server) : m_Server(server) {}

	void AddLog(const std::string& sText, int iType, bool bWithVersion = false);
	// A record under a name.
	void AddGSLog(const std::string& sName, std::string sDescription, const GSLogOptions& options = {});
	void AddCrossPromotionalAdLog(const std::string& sName, int iAd, int iType);
	// To the trace, when the debug settings ask for the service's messages.
	void ShowDebugMessage(const std::string& sText);
	// What became of a request that nobody waits for.
	void ShowResult(const std::string& sRequest, int iResult);

	// Tells of a request that had to be sent again; nothing for any other.
	void addRequestLog(const ServerRequest& request, const std::string& sText);
	// Tells of an error reply, and of all that the request had said. False when the message is no error.
	bool logErrors(const ServerRequest& request, const Value& message);
	// A line about the connection, to the trace and the game's debug text.
	void serverLog(const std::string& sLine);

private:
	void Log(int iCode, std::vector<Value> parameters);
	void AddLogCallback(int iResult);

	ServerManager& m_Server;
};

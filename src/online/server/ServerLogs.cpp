/*
 * Turns texts and records into log requests on the ServerManager's queue, and writes debug lines
 * to the trace. AddLog, AddGSLog and AddCrossPromotionalAdLog end in Log, which gives each request
 * the same callback; addRequestLog and logErrors build on AddGSLog.
 */
#include "online/server/ServerLogs.h"

#include "data/config/DebugSettings.h"
#include "data/config/GameConfig.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "online/facebookUtil/FacebookAPI.h"
#include "online/server/ServerManager.h"
#include "online/server/ServerRequest.h"
#include "online/server/ServiceSettings.h"
#include "platform/base/Members.h"

// The enum counts up from 3, so an entry put in before one of these two would shift its number;
// the build stops then.
static_assert(ServerLogs::kiLogTypeCheat == 16 && ServerLogs::kiLogTypeFriendRequestFail == 41);

// No log may tell what lets a stranger in.
static std::string Masked(std::string sText)
{
	constexpr std::string_view ksMask = "***";
	const ServiceSettings& settings = *ServiceSettings::Instance();
	// The search goes on behind each mask, so a mask is never searched again. An empty secret is
	// skipped: find would match it at every place, and the text would grow without end.
	for (const std::string& sSecret :
		 {settings.m_sKey, settings.m_sSecret, FacebookAPI::Instance()->GetAccessToken()})
		for (size_t i = 0; !sSecret.empty() && (i = sText.find(sSecret, i)) != sText.npos; i += ksMask.size())
			sText.replace(i, sSecret.size(), ksMask);
	return sText;
}

static std::string WithVersion(const std::string& sText) { return "V" + QMR::BuildVersion() + " - " + sText; }

static std::string AsJSON(const Value& value)
{
	// Broken UTF-8 is replaced, where dump would otherwise throw. The -1 keeps it all on one line.
	return value.dump(-1, ' ', false, Value::error_handler_t::replace);
}

void ServerLogs::AddLog(const std::string& sText, int iType, bool bWithVersion)
{
	// Masked comes last, so that it sees the whole text that goes out.
	Log(kiRequestAddLog, {Masked(bWithVersion ? WithVersion(sText) : sText), iType});
}

void ServerLogs::AddGSLog(const std::string& sName, std::string sDescription, const GSLogOptions& options)
{
	if (options.bWithVersion)
		sDescription =
			WithVersion(sDescription) + (options.bWithDevice ? " " + GameConfig::GetDeviceCode() : "");
	if (options.bWithSystem)
		sDescription += " : OS - " + GameConfig::DEVICE_OS_NUMBER;
	// The day flag goes out as 0 or 1.
	Log(kiRequestAddGSLog, {sName, Masked(std::move(sDescription)), int{options.bAddDay}, options.iType});
}

void ServerLogs::AddCrossPromotionalAdLog(const std::string& sName, int iAd, int iType)
{
	const Value record = {
		{"logName", sName}, {"adId", iAd}, {"adType", iType}, {"UserID", m_Server.GetUserID()}};
	Log(kiRequestLogAd, {record});
}

void ServerLogs::addRequestLog(const ServerRequest& request, const std::string& sText)
{
	if (request.GetRepeatRequest())
		AddGSLog("requests", sText, {.bWithVersion = true});
}

bool ServerLogs::logErrors(const ServerRequest& request, const Value& message)
{
	if (!Has(message, "error"))
		return false;
	const auto log = [this](const std::string& sText) {
		AddGSLog("server_error_3", sText, {.bWithVersion = true});
	};
	log("ERROR: " + std::to_string(request.GetType()));
	log(AsJSON(Member(message, "error")));
	log("params 1: " + AsJSON(request.GetUserID()));
	// The user id above went out as "params 1", so the first real parameter is "params 2".
	int iParam = 1;
	for (const Value& param : request.GetParams())
		log("params " + std::to_string(++iParam) + ": " + AsJSON(param));
	return true;
}

void ServerLogs::Log(int iCode, std::vector<Value> parameters)
{
	// The -1 of a request that AddRequest turns away is not looked at; such a log is dropped.
	m_Server.AddRequest(iCode, std::move(parameters), Bind(&m_Server, &ServerLogs::AddLogCallback));
}

void ServerLogs::AddLogCallback(int iResult) { ShowResult("Update Log", iResult); }

void ServerLogs::ShowDebugMessage(const std::string& sText)
{
	if (DebugSettings::Instance()->m_bShowServerMessages)
		Trace(sText);
}

void ServerLogs::ShowResult(const std::string& sRequest, int iResult)
{
	ShowDebugMessage("SERVER CALL: " + sRequest +
					 (iResult == ServerManager::kiRequestSuccess ? " success!" : " failed!"));
}

void ServerLogs::serverLog(const std::string& sLine)
{
	const std::string sSafe = "Service: " + Masked(sLine);
	Trace(sSafe);
	if (GameMain::Exists())
		GameMain::Instance()->AddDebugText(sSafe);
}

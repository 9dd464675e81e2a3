#pragma once

#include <filesystem>
#include <fstream>

#include <gmock/gmock.h>
#include <unistd.h>

#include "service/Service.h"

// 2 June 2025, a Monday, in the morning.
constexpr int64_t kiMorning = 1748851200000;
constexpr int64_t kiDay = 24 * 3600 * int64_t{1000};

inline Value Parsed(const std::string& sText) { return Value::parse(sText); }

// A store of its own that goes when the test ends.
class TemporaryStore
{
public:
	TemporaryStore()
	{
		std::string sPattern = std::filesystem::temp_directory_path() / "quillmere-service-XXXXXX";
		m_Folder = mkdtemp(sPattern.data());
	}
	~TemporaryStore() { std::filesystem::remove_all(m_Folder); }
	std::string File() const { return m_Folder / "houses.db"; }

private:
	std::filesystem::path m_Folder;
};

// The service with the tables of the game.
class Street
{
public:
	explicit Street(const std::string& sStore, std::string sTables = SOURCE_TREE "/content/tables/Service")
		: m_Service(
			  sStore, sTables, [this](const std::string& sLine) { m_Reports.push_back(sLine); }, kiMorning)
	{}
	service::Service& operator*() { return m_Service; }

	std::vector<std::string> m_Reports;
	int64_t m_iNow = kiMorning;

private:
	service::Service m_Service;
};

// One run of the game on one device, as the service sees it.
class Client
{
public:
	Client(Street& street, const std::string& sDevice, const std::string& sRun = "")
		: m_Street(street), m_sDevice(sDevice), m_sRun(sRun.empty() ? "a secret run of " + sDevice : sRun)
	{
		Connect();
	}
	// The line is new, the run of the game is the same.
	void Connect()
	{
		m_pSession = (*m_Street).Connect();
		Ask("introduce", {{"run", m_sRun}});
	}

	Value Send(const std::string& sEvent, const Value& attributes)
	{
		const Value message = {{"requestId", "r"}, {"event", sEvent}, {"attributes", attributes}};
		return Parsed((*m_Street).Handle(*m_pSession, message.dump(), m_Street.m_iNow));
	}
	// The script data of a reply that has to be a good one.
	Value Ask(const std::string& sEvent, Value attributes)
	{
		const Value reply = Send(sEvent, attributes);
		EXPECT_FALSE(reply.contains("error")) << sEvent << ": " << reply["error"];
		return reply.value("scriptData", Value());
	}
	// Why the service said no.
	std::string Refused(const std::string& sEvent, const Value& attributes)
	{
		const Value reply = Send(sEvent, attributes);
		EXPECT_FALSE(reply.contains("scriptData")) << sEvent << ": " << reply.dump();
		return reply.value("error", Value()).dump();
	}
	// As events that change something come: under a request number of their own.
	Value Do(const std::string& sEvent, Value attributes)
	{
		attributes["CC_UserID"] = m_sUser;
		attributes["CC_RequestID"] = m_iRequest++;
		return Ask(sEvent, attributes);
	}

	void SignIn()
	{
		Ask("authenticateDevice", {{"deviceId", m_sDevice}, {"deviceOS", "test"}});
		Take(Ask("LoginUDIDV2", {{"Params", {{"DeviceUDID", m_sDevice}, {"platform", "desktop"}}}}));
	}
	void Take(const Value& reply)
	{
		m_User = reply["user"][0];
		m_sUser = m_User["UserID"];
	}
	Value House() { return Ask("CC_GHD", {{"CC_FacebookID", m_sUser}})["houseData"]; }

	Street& m_Street;
	const std::string m_sDevice, m_sRun;
	service::Session* m_pSession = nullptr;
	Value m_User;
	std::string m_sUser;
	int m_iRequest = 0;
};

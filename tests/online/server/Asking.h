#pragma once

#include <gmock/gmock.h>

#include "data/config/GameConfig.h"
#include "debug/ServiceTap.h"
#include "online/facebookUtil/FacebookAPI.h"
#include "online/server/ServerManager.h"
#include "platform/base/Members.h"
#include "tests/RunningGame.h"

using enum ServerManager::Result;
using testing::ElementsAre;
using testing::IsEmpty;

// The request layer and the real service, without the screens that would ask things of their own.
class Asking : public InstalledGame
{
protected:
	static constexpr const char* ksDevice = "DESKTOP_tester";

	Asking()
	{
		GameConfig::Instance();
		GameConfig::USE_LOCAL_SAVING = true;
	}

	static ServerManager& Server() { return *ServerManager::Instance(); }
	static void Pass(double fSeconds, double fFrame = 1.0 / 64)
	{
		for (; fSeconds > 0; fSeconds -= fFrame) {
			Loop::Advance(fFrame);
			Server().Tick(fFrame);
		}
	}
	static size_t Sent(const std::string& sEvent) { return ServiceTap::Sent(sEvent).size(); }

	// The values are a JSON list. What the callbacks hear goes to the two lists below.
	int Add(int iCode, const std::string& sValues)
	{
		return Server().AddRequest(
			iCode, Value::parse(sValues), [this](int iResult) { m_aResults.push_back(iResult); },
			[this](const Value& data) { m_aData.push_back(data); });
	}
	// The same with a clean slate, and time for the answer.
	int Ask(int iCode, const std::string& sValues)
	{
		Forget();
		const int iRequest = Add(iCode, sValues);
		Pass(0.125);
		return iRequest;
	}
	void Forget()
	{
		m_aResults.clear();
		m_aData.clear();
		ServiceTap::ForgetSent();
	}
	void SignIn()
	{
		Ask(kiRequestSignInMOB, R"(["DESKTOP_tester", "test"])");
		Ask(kiRequestSignInDUID, R"([{"DeviceUDID": "DESKTOP_tester"}])");
		Forget();
	}

	std::vector<int> m_aResults;
	std::vector<Value> m_aData;
};

class SignedIn : public Asking
{
protected:
	void SetUp() override
	{
		SignIn();
		ASSERT_TRUE(Server().loggedIn());
	}
};

#include <csignal>

#include <sys/wait.h>

#include "tests/service/Client.h"

namespace {
constexpr int kiSaves = 500;

// Saves on from the given number and tells each answered one, until somebody pulls the plug.
[[noreturn]] void SaveOn(const std::string& sStore, int iFirst, int iTell)
{
	{
		Street street(sStore);
		Client player(street, "DESKTOP_anna");
		player.SignIn();
		for (int i = iFirst; i <= kiSaves; ++i) {
			const Value save = {
				{"PlayerStats", {{"Coins", i}}},
				{"NewFurniture", {{{"FurnitureID", i}, {"RoomID", 8}, {"Flags", i}}}},
				{"PremiumRewards_v1", {{{"amount", 1}, {"initial_balance", i - 1}, {"unique_id", i}}}}};
			player.Ask("saveGameData_3", {{"CC_RequestID", i}, {"CC_SaveObj", save}});
			if (write(iTell, &i, sizeof(i)) != sizeof(i))
				break;
		}
	}
	_exit(0);
}
} // namespace

TEST(Store, KeepsEveryAnsweredSaveWhenTheServiceIsKilled)
{
	TemporaryStore store;
	int iAnswered = 0, iKills = 0;
	while (iAnswered < kiSaves) {
		int aPipe[2];
		ASSERT_EQ(pipe(aPipe), 0);
		const pid_t child = fork();
		if (child == 0)
			SaveOn(store.File(), iAnswered + 1, aPipe[1]);
		close(aPipe[1]);
		// Pulls the plug in the middle of a save, each time at another one and after another wait.
		const int iPlug = iAnswered + 17 + iKills * 5;
		while (iAnswered < iPlug && read(aPipe[0], &iAnswered, sizeof(iAnswered)) == sizeof(iAnswered)) {
		}
		usleep(iKills * 97 % 1500);
		kill(child, SIGKILL);
		waitpid(child, nullptr, 0);
		while (read(aPipe[0], &iAnswered, sizeof(iAnswered)) == sizeof(iAnswered)) {
		}
		close(aPipe[0]);
		++iKills;

		Street street(store.File());
		Client player(street, "DESKTOP_anna");
		player.SignIn();
		const Value house = player.House();
		if (iAnswered == 0)
			continue;
		// The save in hand is there whole or not at all.
		const int iCoins = house["player"][0]["Coins"];
		ASSERT_TRUE(iCoins == iAnswered || iCoins == iAnswered + 1) << iCoins << " after " << iAnswered;
		ASSERT_EQ(house["furniture"].size(), iCoins);
		ASSERT_EQ(house["player"][0]["PremiumCurrency"], iCoins);
	}
	EXPECT_GE(iKills, 5);
}

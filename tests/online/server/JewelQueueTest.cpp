#include "online/server/JewelTransactionManager.h"
#include "online/server/JewelTransactionQueue.h"
#include "tests/online/server/Asking.h"

TEST_F(SignedIn, JewelChangesLeftFromLastTimeAreUploadedOnlyWhenTheQueueIsOn)
{
	const JewelTransactionQueue stored{{{-10, 50, "Skip"}, {5, 40, "Gift"}}};
	Files::WriteNow(Files::Storage(JewelTransactionQueue::ksFile),
					JewelTransactionQueue::Format().Write(stored));
	JewelTransactionManager& jewels = *JewelTransactionManager::Instance();
	int iDone = 0;
	jewels.LoadTransactions([&] { ++iDone; });
	EXPECT_EQ(iDone, 1);
	EXPECT_FALSE(jewels.HasTransactions() || jewels.JewelsChanged());

	GameConfig::USER_JEWEL_TRANSACTION_QUEUE = true;
	jewels.LoadTransactions([&] { ++iDone; });
	EXPECT_TRUE(jewels.JewelsChanged());
	EXPECT_FALSE(jewels.JewelsChanged());
	jewels.JewelTransactionResult({{"Error", "no"}});
	EXPECT_EQ(iDone, 1);
	EXPECT_TRUE(Server().ShowConnectionError(kiGetNeighbours));
	jewels.JewelTransactionResult(Value::object());
	EXPECT_EQ(iDone, 2);
	EXPECT_FALSE(jewels.HasTransactions() || Server().ShowConnectionError(kiGetNeighbours));

	Files::WriteNow(Files::Storage(JewelTransactionQueue::ksFile), "garbled");
	jewels.LoadTransactions([&] { ++iDone; });
	EXPECT_EQ(iDone, 3);
}

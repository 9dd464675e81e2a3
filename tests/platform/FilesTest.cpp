/*
 * Tries the storage layer on real files: name checks, writes, batches, packs and the sealed store.
 * Writes and unpacking answer through callbacks, so a test pumps Jobs or waits with
 * Folders::WaitUntil before it looks at the result. The failure counter of Files and the
 * SecureStore instance are shared state: a test that sets the counter puts it back to -1, and
 * Reload() makes the store start again from its file.
 */
#include <gtest/gtest.h>

#include <future>
#include <sodium.h>
#include <zip.h>

#include <thread>

#include "platform/device/SecureStore.h"
#include "platform/files/BatchLoader.h"
#include "platform/files/Downloads.h"
#include "platform/files/Unpacker.h"
#include "tests/Folders.h"
#include "tests/Packs.h"

class FilesTest : public testing::Test
{
protected:
	// A file that can't be read gives "(none)", which keeps it apart from an empty one.
	static std::string Read(const std::string& sName)
	{
		return Files::Read(Files::Storage(sName)).value_or("(none)");
	}
	Folders m_Folders;
};

TEST_F(FilesTest, NamesStayInTheirFolder)
{
	for (std::string sName : {"../x", "a/../../x", "/etc/passwd", "a\\b", ".."})
		EXPECT_EQ(Files::Storage(sName), "") << sName;
	// The length is given because a plain literal would end at the zero byte and only "a" would be
	// tried.
	EXPECT_EQ(Files::Storage(std::string_view("a\0b", 3)), "");
	// Two dots are refused as a whole path part; "..b" is an ordinary name.
	EXPECT_EQ(Files::Storage("a/..b/c.png"), Files::StorageFolder() + "/a/..b/c.png");
}

TEST_F(FilesTest, FailedWriteLeavesTheOldFileWhole)
{
	std::string sSaid;
	auto write = [&](std::string sBytes) {
		Files::Write(Files::Storage("deep/in/file"), sBytes, [&](bool b) { sSaid += b ? "y" : "n"; });
	};
	// Both go to the same path before anything is pumped, so the order of the queue decides that
	// "older" stays.
	write("old"), write("older");
	Jobs::Pump(true);
	// Set after the pump, so that the two earlier writes are through and the failure falls on "new
	// content".
	Files::FailWritesAfter(2);
	write("new content");
	Jobs::Pump(true);
	Files::FailWritesAfter(-1);
	EXPECT_EQ(sSaid, "yyn");
	EXPECT_EQ(Read("deep/in/file"), "older");
	// One entry means that the failed write left no half-written file beside the old one.
	EXPECT_EQ(Files::List(Files::Storage("deep/in")).size(), 1u);
}

TEST_F(FilesTest, BatchCompletesWithoutItsBrokenFiles)
{
	std::string sDeep;
	for (int i = 0; i < 5000; ++i)
		sDeep += "<a>";
	for (int i = 0; i < 5000; ++i)
		sDeep += "</a>";
	Files::WriteNow(Files::Storage("good.xml"),
					"<Tips><Row><Cost>12</Cost><Name></Name><Minutes>1e300</Minutes></Row></Tips>");
	Files::WriteNow(Files::Storage("cut.xml"), "<Tips><Row>");
	Files::WriteNow(Files::Storage("deep.xml"), sDeep);
	Files::WriteNow(Files::Storage("bytes"), "abc");
	Ref<BatchLoader> batch = New<BatchLoader>("stage");
	for (std::string sName : {"good", "cut", "deep", "missing"})
		batch->add(BatchLoader::Kind::Xml, sName, Files::Storage(sName + ".xml"));
	batch->add(BatchLoader::Kind::Bytes, "bytes", Files::Storage("bytes"));
	// The bytes "abc" load well as bytes but are no picture, so one file serves both cases.
	batch->add(BatchLoader::Kind::Picture, "picture", Files::Storage("bytes"));
	int iCompleted = 0;
	batch->start([&] { ++iCompleted; });
	Folders::WaitUntil([&] { return iCompleted > 0; });
	// Files that fail still count as finished, otherwise the batch would never complete; and the
	// callback runs once, not once per file.
	EXPECT_EQ(iCompleted, 1);
	ASSERT_EQ(BatchLoader::Find("stage"), batch.get());
	pugi::xml_node row = batch->getXml("good").root().child("Row");
	EXPECT_EQ(Xml::Int(row, "Cost"), 12);
	// The file says 1e300. Number() has to bring it down so far that even 60 times as much fits a
	// 32-bit int.
	EXPECT_LE(Xml::Number(row, "Minutes") * 60, INT32_MAX);
	EXPECT_EQ(Xml::Text(row, "Name"), "");
	// An empty element reads as "", an absent one as the word "null".
	EXPECT_EQ(Xml::Text(row, "Level"), "null");
	for (std::string sName : {"cut", "deep", "missing"})
		EXPECT_FALSE(batch->getXml(sName)) << sName;
	EXPECT_EQ(*batch->getBytes("bytes"), "abc");
	EXPECT_FALSE(batch->getPicture("picture"));
	// This is the last reference. Find() must not keep a batch alive, so the name is free again
	// afterwards.
	batch = nullptr;
	EXPECT_FALSE(BatchLoader::Find("stage"));
}

TEST_F(FilesTest, PackIsWrittenOutWholeOrNotAtAll)
{
	Bytes pPack = MakePack(
		{{"../evil.txt", "x"}, {"a.txt", "first"}, {"folder/", ""}, {"b/c.txt", "c"}, {"a.txt", "last"}});
	std::string sFolder = Files::Storage("Data"), sSaid;
	auto unpack = [&] {
		// Nobody keeps what New returns, so the unpacker has to stay alive by itself until it has
		// answered.
		New<Unpacker>(pPack, sFolder, "pack_3", [&](bool b) { sSaid += b ? "y" : "n"; });
		// n is taken after the unpacker was made. An answer given inside its constructor would
		// already be counted, and this wait would not see it.
		Folders::WaitUntil([&, n = sSaid.size()] { return sSaid.size() > n; });
	};
	Files::FailWritesAfter(7);
	unpack();
	Files::FailWritesAfter(-1);
	EXPECT_EQ(Read("Data/b/c.txt"), "(none)");
	EXPECT_EQ(Read("Data/a.txt"), "(none)");
	EXPECT_TRUE(Unpacker::WasInterrupted(sFolder, "pack_3"));
	unpack();
	// The second run succeeds although the pack holds "../evil.txt": such an entry is left out and
	// doesn't fail the rest. Of the two "a.txt" the later one wins.
	EXPECT_EQ(sSaid, "ny");
	EXPECT_FALSE(Unpacker::WasInterrupted(sFolder, "pack_3"));
	EXPECT_EQ(Read("Data/a.txt"), "last");
	EXPECT_EQ(Read("Data/b/c.txt"), "c");
	EXPECT_FALSE(Files::Exists(Files::StorageFolder() + "/evil.txt"));
	EXPECT_FALSE(Files::Exists(Files::StorageFolder() + "/Data/../evil.txt"));
}

TEST_F(FilesTest, HostilePacksAreRefused)
{
	// 200 MiB of zeros pack into less than 1 MiB, so the size of the pack itself gives no warning.
	// Open() refuses before any entry is read.
	Bytes pBomb = MakePack({{"zeros", std::string(size_t(200) << 20, '\0')}});
	EXPECT_LT(pBomb->size(), size_t(1) << 20);
	std::string sError;
	EXPECT_FALSE(ZipArchive::Open(pBomb, &sError));
	EXPECT_EQ(sError, "it would unpack to absurdly much");

	std::string sPack = *MakePack({{"a.txt", std::string(1000, 'a') + "b"}});
	EXPECT_FALSE(ZipArchive::Open(std::make_shared<std::string>(sPack.substr(0, sPack.size() / 2))));
	// A size that lies, in the directory at the end: 1001 becomes 1000.
	size_t iDirectory = sPack.find("PK\1\2");
	// The unpacked size stands 24 bytes into a directory entry, lowest byte first. 1001 is 0x3E9
	// and 1000 is 0x3E8, so one byte is enough.
	sPack[iDirectory + 24] = char(1000 & 255);
	auto pLying = ZipArchive::Open(std::make_shared<std::string>(sPack));
	// Either step may notice the lie; what counts is that no shortened content comes out.
	EXPECT_TRUE(!pLying || !pLying->read(0));
}

TEST_F(FilesTest, WhatIsStoredSoonArrivesAndNeverUndoesWhatCameAfterIt)
{
	std::promise<void> go;
	// This job holds up the queue until go is set, so that a write put off by SetSoon can still be
	// waiting when Set has stored HasAccount. Coming late, it must not bring back a state without
	// it.
	Jobs::RunInOrder([&] { go.get_future().wait(); }, [] {});
	SecureStore::Instance()->SetSoon("stage", "1");
	SecureStore::Instance()->Set("HasAccount", "yes");
	go.set_value();
	Loop::EndGame();
	EXPECT_EQ(SecureStore::Instance()->Get("HasAccount"), "yes");

	SecureStore::Instance()->SetSoon("stage", "2");
	Loop::EndGame();
	EXPECT_EQ(SecureStore::Instance()->Get("stage"), "2");
}

TEST_F(FilesTest, AStoreThatIsSealedRightlyButClaimsAHugeListIsDamaged)
{
	SecureStore::Instance()->Set("HasAccount", "yes");
	const std::string sKey = Read("store.key");
	const uint8_t aOpen[] = {0x9b, 0x7f, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff};
	// Nonce first, then the seal, then the content: 24 + 16 + 9 = 49 bytes. Sealed with the
	// store's own key it opens properly, so the refusal has to come from reading the content.
	std::string sSealed(crypto_secretbox_NONCEBYTES + crypto_secretbox_MACBYTES + sizeof aOpen, '\0');
	auto pNonce = reinterpret_cast<uint8_t*>(sSealed.data());
	crypto_secretbox_easy(pNonce + crypto_secretbox_NONCEBYTES, aOpen, sizeof aOpen, pNonce,
						  reinterpret_cast<const uint8_t*>(sKey.data()));
	Files::WriteNow(Files::Storage("store.bin"), sSealed);
	SecureStore::Reload();
	EXPECT_FALSE(SecureStore::Instance()->Get("HasAccount"));
	// A store that can't be read is set aside byte for byte, not thrown away.
	EXPECT_EQ(Read("store.damaged"), sSealed);
}

TEST_F(FilesTest, StoreOutlivesARestartAndDamage)
{
	SecureStore::Instance()->Set("HasAccount", std::string("\1\0x", 3));
	SecureStore::Instance()->Set("gone", "x");
	SecureStore::Instance()->Remove("gone");
	SecureStore::Reload();
	EXPECT_EQ(SecureStore::Instance()->Get("HasAccount"), std::string("\1\0x", 3));
	EXPECT_FALSE(SecureStore::Instance()->Get("gone"));
	// Even the names of the entries are sealed, not just their values.
	EXPECT_EQ(Read("store.bin").find("HasAccount"), std::string::npos);
	auto rights = std::filesystem::status(Files::Storage("store.key")).permissions();
	EXPECT_EQ(rights, std::filesystem::perms::owner_read | std::filesystem::perms::owner_write);

	std::string sDamaged = Read("store.bin");
	// One changed bit is enough to break the seal of the whole file.
	sDamaged.back() ^= 1;
	Files::WriteNow(Files::Storage("store.bin"), sDamaged);
	SecureStore::Reload();
	EXPECT_FALSE(SecureStore::Instance()->Get("HasAccount"));
	EXPECT_EQ(Read("store.damaged"), sDamaged);
	// After damage the store has to work again, and its new file has to survive a reload.
	SecureStore::Instance()->Set("HasAccount", "new");
	SecureStore::Reload();
	EXPECT_EQ(SecureStore::Instance()->Get("HasAccount"), "new");
}

/*
 * Checks the exact bytes that LocalStorage puts into the secure store, and what it answers when an
 * item is missing or cut short.
 */
#include <gtest/gtest.h>

#include "engine/utility/LocalStorage.h"
#include "platform/device/SecureStore.h"
#include "tests/Folders.h"

using namespace std::string_literals;

TEST(LocalStorage, KeepsEachKindInItsOwnBytes)
{
	Folders folders;
	LocalStorage* pStorage = LocalStorage::Instance();
	pStorage->SetInt("int", -2);
	pStorage->SetNumber("real", 1);
	pStorage->SetBoolean("flag", true);
	pStorage->SetString("text", "é");
	// Storing no value leaves the earlier text in place.
	pStorage->SetString("text", std::nullopt);
	pStorage->SetString("empty", "");
	SecureStore* pStore = SecureStore::Reload();
	// Numbers are stored with the highest byte first, and text as a two-byte length followed by
	// UTF-8. The s suffix keeps the zero bytes, at which a plain literal would end.
	EXPECT_EQ(pStore->Get("int"), "\xFF\xFF\xFF\xFE");
	EXPECT_EQ(pStore->Get("real"), "\x3F\xF0\0\0\0\0\0\0"s);
	EXPECT_EQ(pStore->Get("flag"), "\1");
	EXPECT_EQ(pStore->Get("text"), "\0\2\xC3\xA9"s);
	EXPECT_EQ(pStorage->GetInt("int"), -2);
	EXPECT_EQ(pStorage->GetNumber("real"), 1);
	EXPECT_TRUE(pStorage->GetBoolean("flag"));
	EXPECT_EQ(pStorage->GetString("text"), "é");
	EXPECT_EQ(pStorage->GetString("empty"), "");
}

TEST(LocalStorage, WhatIsMissingOrTooShortReadsAsNothing)
{
	Folders folders;
	LocalStorage* pStorage = LocalStorage::Instance();
	pStorage->SetInt("deleted", 5);
	pStorage->DeleteItem("deleted");
	// The length promises five bytes but one follows, and three bytes in all are too few for an
	// int or a double.
	SecureStore::Instance()->Set("short", "\0\5a"s);
	for (const char* sKey : {"deleted", "short"}) {
		EXPECT_EQ(pStorage->GetInt(sKey), 0);
		EXPECT_EQ(pStorage->GetNumber(sKey), 0);
		EXPECT_FALSE(pStorage->GetString(sKey));
	}
	EXPECT_FALSE(pStorage->HasItem("deleted"));
}

/*
 * Checks that the readers of a JSON reply convert what they can and otherwise give 0, an empty
 * text or an empty list.
 */
#include "platform/base/Members.h"

#include <gtest/gtest.h>

TEST(Members, WhatIsAbsentOrOfAnotherKindReadsAsNothing)
{
	const Value reply =
		Value::parse(R"({"n": 7.9, "word": 4294967295, "t": "12", "id": 5.0, "l": [1, 2], "z": null})");
	EXPECT_EQ(IntOf(reply, "n"), 7);
	// 4294967295 is 2^32 - 1 and wraps round to -1; it is not capped.
	EXPECT_EQ(IntOf(reply, "word"), -1);
	EXPECT_EQ(IntOf(reply, "t"), 12);
	EXPECT_EQ(IntOf(reply, "l"), 0);
	EXPECT_EQ(TextOf(reply, "id"), "5");
	EXPECT_EQ(TextOf(reply, "l"), "");
	EXPECT_EQ(ListOf(reply, "l").size(), 2u);
	EXPECT_TRUE(ListOf(reply, "n").empty());
	EXPECT_FALSE(Has(reply, "z"));
	EXPECT_FALSE(FlagOf(Member(reply, "n"), "deeper"));
}

TEST(Members, ANameHasOneLine)
{
	// CR, LF and U+2029 become one space each, hence two spaces after "Zoë".
	EXPECT_EQ(NameOf({{"name", "Zoë\r\nof\u2029the Mill"}}, "name"), "Zoë  of the Mill");
}

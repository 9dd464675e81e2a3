/*
 * Checks that what serial::Format writes comes back the same, that a changed class can still read
 * it, and that broken bytes are refused. A record names its members in Fields(), and that one
 * method serves writing as well as reading. kFormat ties the C++ types to their names in the file,
 * and MakeTree() builds the sample that is written, cut and damaged. The last test does the same
 * for free-form records with PackValue and UnpackValue.
 */
#include <gtest/gtest.h>

#include "engine/utility/Vec2F.h"
#include "platform/serial/Format.h"
#include "platform/serial/SavedValue.h"

namespace {
struct Leaf : Object
{
	std::string sName;
	std::vector<Vec2F> aPlaces;
	std::vector<std::optional<Vec2F>> aPerhaps;

	// The names given here are what the reader looks for in the file, so changing one cuts the
	// member off from files already written.
	template <class V> void Fields(V& v)
	{
		v("sName", sName);
		v("aPlaces", aPlaces);
		v("aPerhaps", aPerhaps);
	}
};

struct Tree : Object
{
	std::vector<Ref<Leaf>> aLeaves;
	Ref<Leaf> pBest, pNone;
	std::vector<bool> aFlags;
	std::vector<int> aNumbers;
	std::optional<std::vector<std::optional<std::vector<std::string>>>> aTexts, aAbsent;
	Vec2F vSize;
	bool bTall = false;
	uint32_t uiColour = 0;

	template <class V> void Fields(V& v)
	{
		v("aLeaves", aLeaves);
		v("pBest", pBest);
		v("pNone", pNone);
		v("aFlags", aFlags);
		v("aNumbers", aNumbers);
		v("aTexts", aTexts);
		v("aAbsent", aAbsent);
		v("vSize", vSize);
		v("bTall", bTall);
		v("uiColour", uiColour);
	}
};

// The same record as a later version of the game might have it.
struct YoungerTree : Object
{
	uint32_t uiColour = 0;
	std::vector<int> aNumbers;
	int iAge = 7;
	std::string vSize = "as it was"; // was no text
	Ref<Leaf> pBest;

	template <class V> void Fields(V& v)
	{
		v("uiColour", uiColour);
		v("iAge", iAge);
		v("aNumbers", aNumbers);
		v("vSize", vSize);
		v("pBest", pBest);
	}
};

// Vec2F goes under two names. The later format further down lists them the other way round and
// still has to read what this one wrote.
const serial::Format kFormat =
	serial::Format().Class<Tree>("wood.Tree").Class<Leaf>("wood.Leaf").Class<Vec2F>("Vec2F", "utility.Vec2F");

Ref<Tree> MakeTree()
{
	Ref<Tree> tree = New<Tree>();
	for (const char* sName : {"oak", "ash"}) {
		Ref<Leaf> leaf = New<Leaf>();
		leaf->sName = sName;
		leaf->aPlaces = {{1, 2}, {3, 4}};
		leaf->aPerhaps = {std::nullopt, Vec2F(5, 6)};
		tree->aLeaves.push_back(leaf);
	}
	// The same object as in the list, not a copy, so that the reader has to restore the sharing.
	tree->pBest = tree->aLeaves[1];
	tree->aFlags = {true, false, true};
	tree->aNumbers = {-1, 2147483647};
	// A list of two: a list of texts, one of them empty, and a missing one. An empty text must not
	// come back as a missing one.
	tree->aTexts = {{std::vector<std::string>{"a", ""}, std::nullopt}};
	tree->vSize = {0.5, -8};
	tree->bTall = true;
	tree->uiColour = 0xFFFFFFFF;
	return tree;
}
} // namespace

TEST(Serial, ObjectsComeBackWithWhatTheyShare)
{
	Ref<Tree> tree;
	ASSERT_TRUE(kFormat.Read(kFormat.Write(MakeTree()), tree, "tree"));
	ASSERT_EQ(tree->aLeaves.size(), 2u);
	EXPECT_EQ(tree->aLeaves[0]->sName, "oak");
	EXPECT_EQ(tree->aLeaves[0]->aPlaces[1].y, 4);
	EXPECT_FALSE(tree->aLeaves[0]->aPerhaps[0]);
	EXPECT_EQ(tree->aLeaves[0]->aPerhaps[1]->x, 5);
	EXPECT_EQ(tree->pBest, tree->aLeaves[1]) << "one leaf, reached in two ways";
	EXPECT_EQ(tree->pNone, nullptr);
	EXPECT_EQ(tree->aFlags, (std::vector<bool>{true, false, true}));
	EXPECT_EQ(tree->aNumbers, (std::vector<int>{-1, 2147483647}));
	EXPECT_EQ(tree->aTexts->at(0), (std::vector<std::string>{"a", ""}));
	EXPECT_FALSE(tree->aTexts->at(1));
	EXPECT_FALSE(tree->aAbsent);
	EXPECT_EQ(tree->vSize.y, -8);
	EXPECT_TRUE(tree->bTall);
	EXPECT_EQ(tree->uiColour, 0xFFFFFFFF);
}

TEST(Serial, FieldsAreFoundByNameAndUnknownOnesPassedOver)
{
	// YoungerTree takes the name of the old class, which is how its reader comes to be used for
	// the old record.
	serial::Format later = serial::Format()
							   .Class<YoungerTree>("wood.Tree")
							   .Class<Leaf>("wood.Leaf")
							   .Class<Vec2F>("utility.Vec2F", "Vec2F");
	Ref<YoungerTree> tree;
	ASSERT_TRUE(later.Read(kFormat.Write(MakeTree()), tree, "tree"));
	EXPECT_EQ(tree->uiColour, 0xFFFFFFFF);
	EXPECT_EQ(tree->aNumbers.size(), 2u);
	// What the file doesn't have, or has as another type, keeps the value that the constructor
	// gave it.
	EXPECT_EQ(tree->iAge, 7);
	EXPECT_EQ(tree->vSize, "as it was");
	// Tree writes aLeaves first, so "ash" is stored there and pBest merely refers back to it.
	// YoungerTree passes the list over, and the reference finds nothing.
	EXPECT_EQ(tree->pBest, nullptr) << "it stood in a list that is gone";
}

// Every cut and every changed byte: nothing but a clean answer, whatever the sanitizers look at.
TEST(Serial, BrokenFilesGiveNothing)
{
	// The damage is done to the unpacked bytes, which are then packed again. Otherwise the
	// unpacking would catch most of it and the reader would hardly be tried.
	std::string sGood = *Inflate(kFormat.Write(MakeTree()));
	Ref<Tree> tree = MakeTree();
	for (size_t i = 0; i < sGood.size(); ++i) {
		EXPECT_FALSE(kFormat.Read(Deflate(sGood.substr(0, i)), tree, "tree")) << "cut at " << i;
		// The tree held an object before the first cut, so null shows that a failed read clears
		// its target.
		EXPECT_EQ(tree, nullptr);
		for (int iBit = 0; iBit < 8; ++iBit) {
			std::string sBad = sGood;
			sBad[i] ^= char(1 << iBit);
			// The answer is not checked, since a changed bit in a number or a text can still make
			// a valid file.
			kFormat.Read(Deflate(sBad), tree, "tree");
		}
	}
	std::string sPacked = kFormat.Write(MakeTree());
	EXPECT_FALSE(kFormat.Read(sPacked.substr(0, sPacked.size() - 3), tree, "tree"));
	EXPECT_FALSE(kFormat.Read("", tree, "tree"));
	EXPECT_TRUE(TraceLog::Contains("tree cannot be read"));
	// 10 MiB of zeros against a limit of 1 MiB.
	EXPECT_FALSE(Inflate(Deflate(std::string(10 << 20, '\0')), 1 << 20))
		<< "a small file that grows without end";
}

// A field of such a type would take no bytes, so that lists of lists of it never end.
TEST(Serial, ATypeWithoutAKnownLetterIsRefused)
{
	using namespace std::string_literals;
	auto reads = [](const std::string& sLetters, const std::string& sValue) {
		Vec2F vPlace;
		// The numbers before the names are their lengths, 5 for Vec2F and 4 for gone, and the
		// letters of the field's type follow with their own count. The suffix s keeps the zero
		// byte from ending the text early.
		std::string sFile = "\1#\0\5Vec2F\1\4gone"s + char(sLetters.size()) + sLetters + sValue;
		return kFormat.Read(Deflate(sFile), vPlace, "place");
	};
	// The good case comes first: it shows that the handmade header is right, so the refusals below
	// are due to the letters.
	EXPECT_TRUE(reads("*b", "\1\1"));
	EXPECT_FALSE(reads("\0"s, ""));
	EXPECT_FALSE(reads("*\0"s, "\0"s));
	EXPECT_FALSE(reads("", ""));
}

TEST(Serial, DynamicRecords)
{
	// "z" stands before "a" on purpose, and the dumps are compared as text, so members sorted by
	// name would be noticed.
	Value saved = {{"assets_version", 30}, {"z", {1, "two", nullptr}}, {"a", 0.5}};
	std::optional<Value> back = UnpackValue(PackValue(saved));
	ASSERT_TRUE(back);
	EXPECT_EQ(back->dump(), saved.dump()) << "members keep their order";

	std::string sPacked = PackValue(saved);
	// The handmade ones are packed properly, so that they get past Inflate to the reader of
	// values. A megabyte of one byte would use up the stack of a reader that went one level deeper
	// for each.
	for (const std::string& sBad :
		 {std::string(), sPacked.substr(0, sPacked.size() / 2), Deflate(std::string(1 << 20, '\x81')),
		  Deflate("\x9b\xff\xff\xff\xff\xff\xff\xff\xff"), Deflate("\xa1"),
		  Deflate(std::string(1 << 20, '\x7f')), Deflate(std::string(1 << 20, '\x5f')),
		  Deflate("\xa1" + std::string(1 << 20, '\x7f'))})
		EXPECT_FALSE(UnpackValue(sBad));
}

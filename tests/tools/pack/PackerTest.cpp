/*
 * Packs a small content folder from start to end and checks what is written, in what order, and
 * what is refused. The fixture lays out pictures, a sheet, a table and the list of packs; Run
 * turns them into work/ and install/ beside the sources. Written, Entries and FaultOfRun then tell
 * what a run wrote, what a pack holds or why it stopped. The tests change a source and run again,
 * so what one run leaves for the next lies on disk in those two folders.
 */
#include "pack/Packer.h"

#include <fstream>

#include <zip.h>

#include "pack/Source.h"
#include "tests/tools/pack/Content.h"

namespace fs = std::filesystem;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

class Packer : public testing::Test
{
protected:
	Packer()
	{
		// The leg is no picture by itself. It reaches a pack only as a part of SOFA, so a change
		// to it has to remake SOFA.
		content.Draw("pictures/leg.svg", R"(<path d="M0 0H9V9Z" fill="{rose}"/>)");
		content.Draw(
			"pictures/SOFA.svg",
			R"(<defaults cloth="rose"/><rect width="20" height="9" fill="{cloth}"/><part from="leg"/>)");
		content.Draw("pictures/lamp.svg", R"(<circle cx="9" cy="5" r="4" fill="{sky}"/>)");
		// SOFA has no from and takes the drawing of its own name. A name without an ending becomes
		// a .png, while WALL.jpg keeps its own; thumb adds a second picture under thumbs/.
		content.Write("pictures/list.xml", R"(<Pictures folder="bitmaps/things">
			<Picture name="SOFA" thumb="8"/><Picture name="LAMP" from="lamp"/><Picture name="WALL.jpg" from="lamp"/></Pictures>)");
		content.Write(
			"sheets/hud.xml",
			R"(<Sheet folder="spritesheets/hud" name="hud"><Picture name="LAMP" from="pictures/lamp"/></Sheet>)");
		content.Write("tables/XMLData/Stats.xml", "<Stats/>");
		content.Write("embedded/embedded.xml", "<Embedded/>");
		// The empty path matches bitmaps too, yet those files go to first alone: the row that
		// names them wins.
		content.Write("packs.xml",
					  R"(<Packs><Pack name="first" marker="bitmaps/things/LAMP.png"/><Pack name="second"/>
			<Files in="" to="second"/><Files in="bitmaps" to="first"/></Packs>)");
	}

	void Run() { Pack(content / "", content / "work", content / "install"); }

	// Everything that the last run wrote, with the time of writing set back for the next.
	std::vector<std::string> Written()
	{
		std::vector<std::string> aWritten;
		// A file counts as written if its time is later than 59 minutes ago. Reported files are
		// set back a full hour, so each shows up again only after a new write. The outputs are
		// then older than their sources, and the packer must not remake them for that.
		const auto old = fs::file_time_type::clock::now() - std::chrono::hours(1);
		for (const fs::path& folder : {content / "work/tree", content / "install"})
			for (const auto& entry : fs::recursive_directory_iterator(folder))
				if (entry.is_regular_file() && entry.last_write_time() > old + std::chrono::minutes(1)) {
					aWritten.push_back(entry.path().lexically_relative(folder).string());
					fs::last_write_time(entry.path(), old);
				}
		// Names from both folders are mixed here, and capitals sort before small letters: Data/,
		// then XMLData/, then bitmaps/.
		std::ranges::sort(aWritten);
		return aWritten;
	}

	std::vector<std::string> Entries(const std::string& sPack)
	{
		// The names stay in the order of the archive, since the place of the marker is part of
		// what is tested.
		std::vector<std::string> aNames;
		zip_t* pZip = zip_open((content / "install/Data/ZipData" / sPack).c_str(), ZIP_RDONLY, nullptr);
		for (zip_int64_t i = 0; i < zip_get_num_entries(pZip, 0); ++i)
			aNames.push_back(zip_get_name(pZip, i, 0));
		zip_close(pZip);
		return aNames;
	}

	std::string FaultOfRun()
	{
		try {
			Run();
		} catch (const Fault& fault) {
			return fault.what();
		}
		return "none";
	}

	Content content;
};

} // namespace

TEST_F(Packer, MakesOnlyWhatChanged)
{
	Run();
	EXPECT_EQ(Written().size(), 10u);
	Run();
	EXPECT_THAT(Written(), ElementsAre());

	content.Draw("pictures/leg.svg", R"(<path d="M0 0H5V9Z" fill="{rose}"/>)");
	Run();
	// Of the pictures only SOFA and its thumb hold the leg. LAMP, WALL.jpg, the sheet and
	// second.zip have to stay untouched.
	EXPECT_THAT(Written(), ElementsAre("Data/ZipData/first.zip", "Data/packs_edition",
									   "bitmaps/things/SOFA.png", "bitmaps/things/thumbs/SOFA.png"));

	content.Write("tables/XMLData/Stats.xml", "<Stats level=\"2\"/>");
	Run();
	EXPECT_THAT(Written(), ElementsAre("Data/ZipData/second.zip", "Data/packs_edition", "XMLData/Stats.xml"));
}

TEST_F(Packer, LeavesNothingOfWhatIsGone)
{
	Run();
	content.Write("pictures/list.xml",
				  R"(<Pictures folder="bitmaps/things"><Picture name="LAMP" from="lamp"/></Pictures>)");
	Run();
	// The only thumb was SOFA's, so its folder has to go as well, and the pack must lose the
	// pictures that left the list.
	EXPECT_FALSE(fs::exists(content / "work/tree/bitmaps/things/thumbs"));
	EXPECT_THAT(Entries("first.zip"), ElementsAre("bitmaps/things/LAMP.png"));
}

TEST_F(Packer, WritesTheMarkerLastAndTheSameBytesAgain)
{
	Run();
	// By name LAMP would come first; as the marker it is moved behind all the others.
	EXPECT_THAT(Entries("first.zip"),
				ElementsAre("bitmaps/things/SOFA.png", "bitmaps/things/WALL.jpg",
							"bitmaps/things/thumbs/SOFA.png", "bitmaps/things/LAMP.png"));
	const std::string sBefore = ReadFile(content / "install/Data/ZipData/first.zip");
	// With both folders gone nothing can be reused, so equal bytes show that the pack depends on
	// its contents and not on when it was made.
	fs::remove_all(content / "work");
	fs::remove_all(content / "install");
	Run();
	EXPECT_EQ(ReadFile(content / "install/Data/ZipData/first.zip"), sBefore);
}

TEST_F(Packer, ASheetTakesThePicturesOfAnotherFileButNotTheThumbs)
{
	// The path in of starts from the sheet's own folder, sheets/.
	content.Write("sheets/all.xml",
				  R"(<Sheet folder="spritesheets/all" name="all" of="../pictures/list.xml"/>)");
	Run();
	const std::string sAtlas = ReadFile(content / "work/tree/spritesheets/all/all.xml");
	EXPECT_THAT(sAtlas, HasSubstr("name=\"things/SOFA\""));
	EXPECT_THAT(sAtlas, testing::Not(HasSubstr("thumbs")));
}

TEST_F(Packer, StopsAtWhatIsWrong)
{
	const struct
	{
		const char *pFile, *pText, *pFault;
	} aCases[]{
		{"pictures/list.xml", R"(<Pictures folder="../bitmaps"><Picture name="a" from="lamp"/></Pictures>)",
		 "leads out"},
		{"pictures/list.xml", R"(<Pictures folder="b"><Picture name="a/../../x" from="lamp"/></Pictures>)",
		 "leads out"},
		{"pictures/list.xml",
		 R"(<Pictures folder="b"><Picture name="a" from="lamp"/><Picture name="a" from="leg"/></Pictures>)",
		 "twice"},
		{"pictures/list.xml",
		 "<Pictures folder=\"b\">\n<Picture name=\"a\" from=\"lamp\" legs=\"2\"/></Pictures>",
		 "list.xml:2: "},
		{"pictures/lamp.svg", "<svg viewBox=\"0 0 9 9\">\n<g></svg>", "lamp.svg:2: "},
		{"packs.xml", "<Packs><Pack name=\"a\" marker=\"b\"/><Files in=\"\" to=\"a\"/></Packs>",
		 "lacks its marker"},
		{"tables/XMLData/Stats.xml", "<Stats>", "Stats.xml:1: "},
	};
	for (const auto& test : aCases) {
		// Each case spoils one file and puts it back, so the next sees only its own fault. The
		// last run shows that a stopped run leaves nothing behind that hinders a later one.
		const std::string sBefore = ReadFile(content / test.pFile);
		content.Write(test.pFile, test.pText);
		EXPECT_THAT(FaultOfRun(), HasSubstr(test.pFault)) << test.pText;
		content.Write(test.pFile, sBefore);
	}
	EXPECT_EQ(FaultOfRun(), "none");
}

TEST_F(Packer, NamesWhatThePageOfADrawingCutsOff)
{
	// The page is 20 by 10. The second rectangle ends at 12 + 9 = 21 and 4 + 9 = 13, so it passes
	// the right edge and the foot. The last one ends at 1 + 9 = 10, exactly on the edge, which is
	// allowed.
	const struct
	{
		const char *pDrawn, *pRow, *pFault;
	} aCases[]{
		{R"(<rect x="2" y="-3" width="7" height="9"/>)", "",
		 "lamp.svg reaches beyond its page and is cut off: top"},
		{R"(<rect x="12" y="4" width="9" height="9"/>)", "", "cut off: right, foot"},
		{R"(<rect x="2" y="4" width="9" height="9"/>)", R"( stands="yes")", "none"}, // feet, under the floor
		{R"(<rect x="-3" y="-3" width="26" height="16"/>)", "", "none"},			 // a wall, which goes on
		{R"(<rect x="2" y="1" width="9" height="9"/>)", "", "none"},
	};
	for (const auto& test : aCases) {
		content.Draw("pictures/lamp.svg", test.pDrawn);
		// The picture must still be called LAMP, because packs.xml names LAMP.png as the marker of
		// first.
		content.Write("pictures/list.xml",
					  std::string(R"(<Pictures folder="bitmaps/things"><Picture name="LAMP" from="lamp")") +
						  test.pRow + "/></Pictures>");
		// The hud sheet draws lamp.svg as well, but without the row's stands, so it is taken out
		// and the list alone decides.
		fs::remove_all(content / "sheets");
		EXPECT_THAT(FaultOfRun(), HasSubstr(test.pFault)) << test.pDrawn;
	}
}

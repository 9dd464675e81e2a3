/*
 * Checks how a drawing's text becomes the SVG that is rendered: parameters and tones filled in,
 * conditions decided, parts inserted, lines thinned when enlarged, and faults reported with file
 * and line. Most tests go through Made, which writes the given rows to thing.svg in the test's
 * folder and makes it with a fresh Drawings. FaultOf wraps Made and returns the text of the Fault
 * it throws. Each call overwrites thing.svg, so one Content serves many drawings.
 */
#include "pack/Drawings.h"
#include "pack/Image.h"
#include "tests/tools/pack/Content.h"

using testing::HasSubstr;
using testing::Not;

namespace {

std::string Made(Content& content, const std::string& sInside, const Parameters& aGiven = {})
{
	const auto file = content.Draw("thing.svg", sInside);
	return Drawings(content / "").Make(file, aGiven).sSvg;
}

std::string FaultOf(Content& content, const std::string& sInside, const Parameters& aGiven = {})
{
	try {
		Made(content, sInside, aGiven);
	} catch (const Fault& fault) {
		return fault.what();
	}
	return "none";
}

} // namespace

TEST(Drawings, FillInTheirParameters)
{
	Content content;
	const std::string sSofa =
		R"(<defaults cloth="rose" legs="4"/><g fill="{cloth}" stroke="{cloth.line}" x="{legs}"/>)";
	EXPECT_THAT(Made(content, sSofa), HasSubstr(R"(fill="#E9708A")"));
	EXPECT_THAT(Made(content, sSofa), HasSubstr(R"(x="4")"));
	// A given value wins over the default rose, and may be a palette name or a plain hex colour.
	EXPECT_THAT(Made(content, sSofa, {{"cloth", "sky"}}), HasSubstr(R"(fill="#6EC1E8")"));
	EXPECT_THAT(Made(content, sSofa, {{"cloth", "#102030"}}), HasSubstr(R"(fill="#102030")"));
	EXPECT_THAT(Made(content, sSofa), Not(HasSubstr("defaults")));
	// A tone handed in as a parameter must come out as if it stood in the braces itself.
	EXPECT_EQ(Made(content, R"(<g fill="{sky.dark}"/>)"),
			  Made(content, R"(<defaults cloth="rose"/><g fill="{cloth}"/>)", {{"cloth", "sky.dark"}}));
}

TEST(Drawings, ShowWhatLiesLeftOfTheirPage)
{
	Content content;
	const auto file = content.Draw(
		"room.svg",
		R"(<rect x="-9" width="9" height="40" fill="{sky}"/><rect width="9" height="40" fill="{rose}"/>)");
	// The last argument asks for 6 units to the left of the page. At scale 1 the picture covers x
	// from -6 to 0, so its first and last columns are both sky and no rose shows.
	const Image beside(Drawings(content / "").Make(file, {}, 1, 6), 1, false);
	EXPECT_EQ(beside.Width(), 6);
	for (int x : {0, 5})
		EXPECT_EQ(beside.At(x, 3), 0xFF6EC1E8) << x;
}

TEST(Drawings, TonesKeepTheColourAndChangeTheLight)
{
	Content content;
	const Palette palette(Source(content / "palette.xml"));
	// Adds up the three channels after dropping the #: rose, #E9708A, gives 233 + 112 + 138 = 483.
	const auto light = [&](const char* pColour) {
		const int iColour = std::stoi(palette.Find(pColour)->substr(1), nullptr, 16);
		return (iColour >> 16) + (iColour >> 8 & 255) + (iColour & 255);
	};
	for (const std::string sColour : {"rose", "sky", "#FFFFFF", "#203040"}) {
		EXPECT_LT(light((sColour + ".line").c_str()), light((sColour + ".dark").c_str())) << sColour;
		EXPECT_LT(light((sColour + ".dark").c_str()), light(sColour.c_str())) << sColour;
		// White can't get any lighter, so the lighter tones may equal their colour, while the
		// darker ones must truly differ.
		EXPECT_LE(light(sColour.c_str()), light((sColour + ".light").c_str())) << sColour;
		EXPECT_LE(light((sColour + ".light").c_str()), light((sColour + ".pale").c_str())) << sColour;
	}
}

TEST(Drawings, KeepAnElementOnlyWhenItsConditionHolds)
{
	// A bare name holds unless its value is empty or "no", and ! turns that round. After = or !=
	// stands a value, and | separates several, one of which is enough.
	const struct
	{
		const char *pIf, *pStyle;
		bool bKept;
	} aCases[]{
		{"style", "", false},			{"style", "no", false},
		{"style", "curly", true},		{"!style", "", true},
		{"!style", "curly", false},		{"style=curly", "curly", true},
		{"style=curly", "long", false}, {"style=curly|long", "long", true},
		{"style!=curly", "long", true}, {"style!=curly", "curly", false},
	};
	Content content;
	for (const auto& test : aCases)
		EXPECT_EQ(Made(content, std::string("<defaults style=\"\"/><path if=\"") + test.pIf + "\"/>",
					   {{"style", test.pStyle}})
						  .find("<path") != std::string::npos,
				  test.bKept)
			<< test.pIf << " with " << test.pStyle;
}

TEST(Drawings, PartsTakeTheirOwnParametersAndNames)
{
	Content content;
	// The raw string needs a delimiter of its own, because the )" after #shade would end a plain
	// one.
	content.Draw("parts/leg.svg", R"svg(
		<defaults wood="rose"/>
		<g id="shade"/>
		<path fill="{wood.line}" clip-path="url(#shade)"/>)svg");
	const std::string sSvg = Made(content, R"(
		<defaults legs="sky"/>
		<part from="parts/leg" x="3" y="4" scale="-1 1" wood="{legs}"/>
		<part from="parts/leg"/>)");
	// The first leg gets wood from legs, which is sky, so its line is sky.line and not the default
	// rose. Each insertion numbers the ids and the references to them, so the second leg's url
	// points to its own shade.
	EXPECT_THAT(sSvg, HasSubstr("translate(3 4) scale(-1 1)"));
	EXPECT_THAT(sSvg, HasSubstr("fill=\"" + *Drawings(content / "").Colours().Find("sky.line")));
	EXPECT_THAT(sSvg, HasSubstr(R"(id="shade-1")"));
	EXPECT_THAT(sSvg, HasSubstr("url(#shade-2)"));
}

TEST(Drawings, KeepTheWeightOfTheirLineWhenEnlarged)
{
	Content content;
	content.Draw("leg.svg", R"(<path stroke-width="4"/>)");
	const auto file = content.Draw("thing.svg", R"(<path stroke-width="4"/><path stroke-width="9"/>
		<part from="leg" scale="-0.5 0.5"/>)");
	const auto at = [&](double fScale) { return Drawings(content / "").Make(file, {}, fScale).sSvg; };
	for (const double fScale : {0.4, 1.0})
		EXPECT_EQ(at(fScale), at(1)) << fScale;
	// The plain line of 4 becomes 2.64 units, which is 5.28 pixels at scale 2. The leg's own 0.5
	// cancels the 2, so its line keeps 4.
	const std::string sLarge = at(2); // a line of 5.3 pixels in place of 8; the leg is as large as ever
	EXPECT_THAT(sLarge, HasSubstr("stroke-width=\"2.64\""));
	EXPECT_THAT(sLarge, HasSubstr("stroke-width=\"9\""));
	EXPECT_THAT(sLarge, HasSubstr("stroke-width=\"4\""));
}

TEST(Drawings, SayWhereTheyAreWrong)
{
	Content content;
	content.Draw("loop.svg", R"(<part from="loop"/>)");
	EXPECT_THAT(FaultOf(content, "<g/>\n<g fill=\"{cloht}\"/>"), HasSubstr("thing.svg:3: \"cloht\""));
	EXPECT_THAT(FaultOf(content, R"(<g fill="roze"/>)"), HasSubstr("thing.svg:2: \"roze\" is no colour"));
	EXPECT_THAT(FaultOf(content, R"(<g fill="{rose.drak}"/>)"), HasSubstr("has no tone"));
	EXPECT_THAT(FaultOf(content, R"(<g if="arms"/>)"),
				HasSubstr("thing.svg:2: there is no parameter \"arms\""));
	EXPECT_THAT(FaultOf(content, R"(<part from="leg"/>)"),
				HasSubstr("thing.svg:2: there is no drawing \"leg\""));
	EXPECT_THAT(FaultOf(content, R"(<part from="loop"/>)"), HasSubstr("holds itself"));
	EXPECT_THAT(FaultOf(content, "<g/>", {{"cloth", "sky"}}), HasSubstr("has no parameter \"cloth\""));
	EXPECT_THAT(FaultOf(content, "<g>\n"), HasSubstr("thing.svg:4: "));
}

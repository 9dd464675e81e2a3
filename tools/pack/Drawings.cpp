/*
 * Turns SVG sources that hold parameters, conditions and parts into one plain SVG text. Drawings
 * finds files by name and keeps each parsed source for later calls, while a new DrawingMaker does
 * the work of each Make. The maker walks the source tree and copies it into a fresh document: Fill
 * settles the parameters of one source, CopyChildren goes through its elements, and CopyPart leads
 * back to Fill for another source. Scale, depth and part count live in the maker, so calls on
 * several threads share only the palette and the sources read.
 */
#include "pack/Drawings.h"

#include <cmath>
#include <memory>
#include <set>
#include <sstream>

namespace fs = std::filesystem;

namespace {

// A part that places itself, straight or through others, would never end.
constexpr int kiDepthMax = 20;

const std::set<std::string> kaPaints{"fill",		"stroke",		  "stop-color",
									 "flood-color", "lighting-color", "color"};

// What an svg element says of its own page, which means nothing once the drawing is a part of another.
const std::set<std::string> kaPage{"viewBox", "width",	 "height", "x", "y", "version", "preserveAspectRatio",
								   "id",	  "overflow"};

// These are left out when a root's attributes are copied. Whatever else the root carries, such as
// a fill, goes to the new svg or g element, where the children inherit it.
bool IsPage(const std::string& sName) { return kaPage.contains(sName) || sName.starts_with("xmlns"); }

// Judges a value after its braces are filled in. A bare word such as "red" fails, so a colour has
// to be taken from the palette as {red} or be written with a #.
bool IsPaint(const std::string& sValue)
{
	return sValue.empty() || sValue == "none" || sValue == "currentColor" || sValue == "inherit" ||
		   sValue.starts_with('#') || sValue.starts_with("url(");
}

} // namespace

// Writes one drawing, element by element, with the parameters that hold at that place.
class DrawingMaker
{
public:
	DrawingMaker(Drawings& drawings, double fScale) : m_Drawings(drawings), m_fScale(fScale) {}

	Drawing Make(const fs::path& file, const Parameters& aGiven, double fBeside)
	{
		const Source& source = m_Drawings.Read(file);
		const auto root = source.Root();
		double x = 0, y = 0;
		Drawing drawing;
		std::istringstream box(root.attribute("viewBox").value());
		// Only blanks may separate the four numbers: a comma stops the reading and ends in the
		// Fault.
		if (!(box >> x >> y >> drawing.fWidth >> drawing.fHeight) || drawing.fWidth <= 0 ||
			drawing.fHeight <= 0)
			throw source.At(root, "a drawing needs a viewBox=\"0 0 width height\"");

		drawing.bCut = root.attribute("overflow").value() == std::string("hidden");
		std::string sPage = root.attribute("viewBox").value();
		// The page moves to the strip that ends at its own left edge. With the viewBox "0 0 100
		// 60" and 30 beside, it becomes "-30 0 30 60", and the drawing is 30 wide and still 60
		// high.
		if (fBeside > 0) {
			std::ostringstream page;
			page << x - fBeside << ' ' << y << ' ' << fBeside << ' ' << drawing.fHeight;
			sPage = page.str();
			drawing.fWidth = fBeside;
		}

		pugi::xml_document document;
		auto svg = document.append_child("svg");
		svg.append_attribute("xmlns") = "http://www.w3.org/2000/svg";
		svg.append_attribute("xmlns:xlink") = "http://www.w3.org/1999/xlink";
		svg.append_attribute("viewBox") = sPage.c_str();
		Fill(source, aGiven, svg);

		std::ostringstream text;
		document.save(text, "", pugi::format_raw | pugi::format_no_declaration);
		drawing.sSvg = text.str();
		return drawing;
	}

private:
	// One drawing being written, the whole or a part.
	struct Place
	{
		const Source& source;
		Parameters aValues;
		std::string sIdEnd; // so that the names inside a part that is there twice don't meet
	};

	void Fill(const Source& source, const Parameters& aGiven, pugi::xml_node to)
	{
		const auto root = source.Root();
		// The whole drawing comes first and gets no ending, the parts get "-1", "-2" and so on.
		// The count goes up before the children are copied, so a part within a part has its own
		// number too.
		const Place place{source, Values(source, aGiven), m_iParts ? "-" + std::to_string(m_iParts) : ""};
		++m_iParts;
		for (const auto attribute : root.attributes())
			if (!IsPage(attribute.name()))
				CopyAttribute(place, root, attribute, to);
		CopyChildren(place, root, to);
	}

	// The attributes of the defaults element are the full list of what a drawing accepts. A given
	// value replaces a default, and a name that isn't listed is a Fault, which catches misspelt
	// parameters.
	static Parameters Values(const Source& source, const Parameters& aGiven)
	{
		Parameters aValues;
		for (const auto attribute : source.Root().child("defaults").attributes())
			aValues[attribute.name()] = attribute.value();
		for (const auto& [sName, sValue] : aGiven) {
			if (!aValues.contains(sName))
				throw Fault("the drawing " + source.File().filename().string() + " has no parameter \"" +
							sName + "\"");
			aValues[sName] = sValue;
		}
		return aValues;
	}

	void CopyChildren(const Place& place, pugi::xml_node from, pugi::xml_node to)
	{
		for (const auto child : from.children()) {
			const std::string sName = child.name();
			// Text in a style element is copied as it stands, because the braces of its CSS rules
			// would be taken for parameters. Comments and other kinds of node are dropped below.
			if (child.type() == pugi::node_pcdata || child.type() == pugi::node_cdata)
				to.append_child(pugi::node_pcdata)
					.set_value(from.name() == std::string("style")
								   ? child.value()
								   : Filled(place, from, child.value(), false).c_str());
			else if (child.type() != pugi::node_element || sName == "defaults" || !IsWanted(place, child))
				continue;
			else if (sName == "part")
				CopyPart(place, child, to);
			else {
				auto copy = to.append_child(child.name());
				for (const auto attribute : child.attributes())
					CopyAttribute(place, child, attribute, copy);
				CopyChildren(place, child, copy);
			}
		}
	}

	void CopyAttribute(const Place& place, pugi::xml_node node, pugi::xml_attribute from, pugi::xml_node to)
	{
		const std::string sName = from.name();
		if (sName == "if")
			return;
		std::string sValue = Filled(place, node, from.value(), false);
		if (kaPaints.contains(sName) && !IsPaint(sValue))
			throw place.source.At(node, "\"" + sValue + "\" is no colour of the palette");
		// A name and the references to it must get the same ending, or the reference would miss
		// its target. In the second part "eye" becomes "eye-2", "#eye" becomes "#eye-2" and
		// "url(#eye)" becomes "url(#eye-2)". A href to anything but a # name stays as it is.
		if (sName == "id" || ((sName == "href" || sName == "xlink:href") && sValue.starts_with('#')))
			sValue += place.sIdEnd;
		else if (const size_t iUrl = sValue.find("url(#"); iUrl != std::string::npos)
			if (const size_t iEnd = sValue.find(')', iUrl); iEnd != std::string::npos)
				sValue.insert(iEnd, place.sIdEnd);
		if (sName == "stroke-width")
			sValue = LineAt(sValue);
		to.append_attribute(from.name()) = sValue.c_str();
	}

	// What is drawn larger than it was meant keeps about the line of all others. What is wider than an
	// outline is a shape, and grows.
	std::string LineAt(const std::string& sWidth) const
	{
		constexpr double kfWidestOutline = 5, kfThinning = 0.6;
		const double fWidth = std::atof(sWidth.c_str());
		// At scale 2 a line of 3 is written as 3 * 2^-0.6, rounded to 1.98, and so shows about 4
		// wide instead of 6. A width that doesn't start with a number reads as 0 and is left
		// alone.
		if (m_fScale <= 1 || fWidth <= 0 || fWidth > kfWidestOutline)
			return sWidth;
		std::ostringstream thinner;
		thinner << std::round(fWidth * std::pow(m_fScale, -kfThinning) * 100) / 100;
		return thinner.str();
	}

	void CopyPart(const Place& place, pugi::xml_node part, pugi::xml_node to)
	{
		std::string sFrom, sX = "0", sY = "0", sScale, sRotate;
		Parameters aGiven;
		for (const auto attribute : part.attributes()) {
			// Names are kept here: a part given coat="{coat}" receives the palette's name, not the
			// colour, and can still ask for {coat.dark}.
			const std::string sName = attribute.name(), sValue = Filled(place, part, attribute.value(), true);
			if (sName == "from")
				sFrom = sValue;
			else if (sName == "x")
				sX = sValue;
			else if (sName == "y")
				sY = sValue;
			else if (sName == "scale")
				sScale = sValue;
			else if (sName == "rotate")
				sRotate = sValue;
			else if (sName != "if")
				aGiven[sName] = sValue;
		}
		// The search starts from the file that holds the part element, not from the outermost
		// drawing.
		const auto file = m_Drawings.Find(sFrom, place.source.File());
		if (!file)
			throw place.source.At(part, "there is no drawing \"" + sFrom + "\"");
		// The whole drawing is at depth 0, so twenty parts may sit inside one another and the next
		// one is refused.
		if (m_iDepth == kiDepthMax)
			throw place.source.At(part, "the part \"" + sFrom + "\" holds itself");

		auto group = to.append_child("g");
		// SVG applies the last transform first: the part is scaled, then turned, then moved. So x
		// and y count in the units of the drawing that holds it, whatever its own scale.
		std::string sTransform = "translate(" + sX + " " + sY + ")";
		if (!sRotate.empty())
			sTransform += " rotate(" + sRotate + ")";
		if (!sScale.empty())
			sTransform += " scale(" + sScale + ")";
		group.append_attribute("transform") = sTransform.c_str();
		const Source& source = m_Drawings.Read(*file);
		const double fScaleHere = m_fScale;
		// Scales multiply on the way down: 2 within 1.5 makes 3 for the lines inside. A negative
		// scale only mirrors, hence the abs, and of two numbers the first decides.
		if (!sScale.empty())
			m_fScale *= std::abs(std::atof(sScale.c_str()));
		++m_iDepth;
		try {
			Fill(source, aGiven, group);
		} catch (const Fault& fault) {
			// Each enclosing part adds its own place to the message on the way out. The Fault ends
			// the whole Make, and the maker with it, so depth and scale need no restoring here.
			throw place.source.At(part, fault.what());
		}
		--m_iDepth;
		m_fScale = fScaleHere;
	}

	// "arms", "!arms", "style=curly", "style=curly|long", "style!=curly".
	bool IsWanted(const Place& place, pugi::xml_node node) const
	{
		std::string sTest = node.attribute("if").value();
		if (sTest.empty())
			return true;
		bool bWanted = true;
		if (sTest[0] == '!') {
			bWanted = false;
			sTest.erase(0, 1);
		}
		const size_t iEquals = sTest.find('=');
		std::string sName = sTest.substr(0, iEquals);
		// In "style!=curly" the name is cut off as "style!", and its last sign turns the answer
		// round, just as a leading ! does. With both, they cancel out.
		if (iEquals != std::string::npos && sName.ends_with('!')) {
			bWanted = !bWanted;
			sName.pop_back();
		}
		const auto found = place.aValues.find(sName);
		if (found == place.aValues.end())
			throw place.source.At(node, "there is no parameter \"" + sName + "\"");
		const std::string& sValue = found->second;
		// The bars on both sides make only whole words match: "|curl|" isn't found in
		// "|curly|long|". Without an equals sign, a parameter holds unless it is empty or "no".
		const bool bHolds =
			iEquals == std::string::npos
				? !sValue.empty() && sValue != "no"
				: ("|" + sTest.substr(iEquals + 1) + "|").find("|" + sValue + "|") != std::string::npos;
		return bHolds == bWanted;
	}

	// The text with each {…} replaced by what it stands for. What is handed on to a part keeps the names
	// of colours, so that the part can take their tones.
	std::string Filled(const Place& place, pugi::xml_node node, const std::string& sText,
					   bool bKeepNames) const
	{
		std::string sFilled;
		size_t iAt = 0;
		for (size_t iOpen; (iOpen = sText.find('{', iAt)) != std::string::npos;) {
			const size_t iClose = sText.find('}', iOpen);
			if (iClose == std::string::npos)
				throw place.source.At(node, "a { without its }");
			sFilled.append(sText, iAt, iOpen - iAt);
			sFilled += Value(place, node, sText.substr(iOpen + 1, iClose - iOpen - 1), bKeepNames);
			// Goes on behind the brace in the source text, so what was filled in is not searched
			// for braces again.
			iAt = iClose + 1;
		}
		return sFilled.append(sText, iAt);
	}

	// With coat set to "brown", "coat.dark" is split into "coat" and ".dark" and looked up in the
	// palette as "brown.dark". A parameter goes before a colour of the same name.
	std::string Value(const Place& place, pugi::xml_node node, const std::string& sWanted,
					  bool bKeepNames) const
	{
		const size_t iDot = sWanted.find('.');
		const std::string sName = sWanted.substr(0, iDot),
						  sTone = iDot == std::string::npos ? "" : sWanted.substr(iDot);
		const auto found = place.aValues.find(sName);
		const std::string sValue = found == place.aValues.end() ? sName : found->second;
		const auto sColour = m_Drawings.Colours().Find(sValue + sTone);
		if (found == place.aValues.end() && !m_Drawings.Colours().Find(sName))
			throw place.source.At(node,
								  "\"" + sName + "\" is neither a parameter nor a colour of the palette");
		if (!sColour && !sTone.empty())
			throw place.source.At(node, "{" + sWanted + "}: \"" + sValue + "\" has no tone \"" +
											sTone.substr(1) + "\"");
		// A toned colour is handed on as its final value, since only a bare name can still take a
		// tone. A value the palette doesn't know, such as a number, stays as it is.
		return bKeepNames && sTone.empty() ? sValue : sColour.value_or(sValue);
	}

	Drawings& m_Drawings;
	double m_fScale; // of what is being written, as the picture will show it
	// Counts every Fill and never goes back, unlike the depth, so no two parts of a drawing share
	// an ending.
	int m_iParts = 0;
	int m_iDepth = 0;
};

Drawings::Drawings(const fs::path& folder) : m_Folder(folder), m_Palette(Source(folder / "palette.xml")) {}

std::optional<fs::path> Drawings::Find(const std::string& sName, const fs::path& beside) const
{
	if (sName.empty())
		return {};
	for (fs::path folder = beside.parent_path();; folder = folder.parent_path()) {
		const auto file = folder / (sName + ".svg");
		if (fs::is_regular_file(file))
			return file;
		// The second test ends the climb at the root of the file system, when the asking file
		// doesn't lie under the folder.
		if (folder == m_Folder || folder == folder.parent_path())
			return {};
	}
}

Drawing Drawings::Make(const fs::path& file, const Parameters& aGiven, double fScale, double fBeside)
{
	return DrawingMaker(*this, fScale).Make(file, aGiven, fBeside);
}

// The lock is held while a file is parsed, so threads that want the same one parse it once. The
// reference outlasts the lock because the map owns each Source by pointer and drops none. If
// parsing throws, the entry stays empty and the next call tries again.
const Source& Drawings::Read(const fs::path& file)
{
	const std::lock_guard lock(m_Lock);
	auto& pSource = m_aRead[file];
	if (!pSource)
		pSource = std::make_unique<Source>(file);
	return *pSource;
}

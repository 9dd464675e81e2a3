/*
 * Parses text with pugixml into a shared document and reads the cells of its rows. Parse hands a
 * document out only when size, syntax and depth have all passed.
 */
#include "platform/files/Xml.h"

#include <algorithm>

#include "platform/base/Number.h"

// The largest that a table means is a colour. An absurd number would overflow where minutes become seconds.
static constexpr double kfLargestCell = 0xFFFFFF;

Xml Xml::Parse(std::string_view sText, std::string* pError)
{
	auto refuse = [&](const char* sWhy) {
		if (pError)
			*pError = sWhy;
		return Xml();
	};
	if (sText.size() > kiSizeMax)
		return refuse("is too large");
	Xml xml;
	xml.m_pDocument = std::make_shared<pugi::xml_document>();
	if (pugi::xml_parse_result result = xml.m_pDocument->load_buffer(sText.data(), sText.size()); !result)
		return refuse(result.description());
	int iDepth = 0;
	// Walks the tree without recursion, so deep nesting costs no stack here. The root has depth 0,
	// and a node at depth 101 is refused.
	for (pugi::xml_node node = xml.root(); node;) {
		if (iDepth > kiDepthMax)
			return refuse("is nested too deep");
		if (node.first_child())
			node = node.first_child(), ++iDepth;
		else {
			while (iDepth > 0 && !node.next_sibling())
				node = node.parent(), --iDepth;
			node = iDepth > 0 ? node.next_sibling() : pugi::xml_node();
		}
	}
	return xml;
}

std::string Xml::Text(pugi::xml_node row, const char* sColumn)
{
	pugi::xml_node cell = row.child(sColumn);
	// A cell that exists but is empty gives an empty text, not "null".
	return cell ? cell.text().get() : "null";
}

double Xml::Number(pugi::xml_node row, const char* sColumn)
{
	return std::clamp(ToNumber(row.child(sColumn).text().get()), -kfLargestCell, kfLargestCell);
}

// Number stays within 16777215 either way, which fits an int32_t.
int32_t Xml::Int(pugi::xml_node row, const char* sColumn) { return ToInt32(Number(row, sColumn)); }

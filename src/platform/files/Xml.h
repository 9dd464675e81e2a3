#pragma once

#include <memory>
#include <string>
#include <string_view>

#include <pugixml.hpp>

// A data table or another XML file, parsed; false for none. Copies share the document.
class Xml
{
public:
	static constexpr size_t kiSizeMax = size_t(32) << 20;
	static constexpr int kiDepthMax = 100;

	// None for what is broken, huge or nested absurdly deep.
	static Xml Parse(std::string_view sText, std::string* pError = nullptr);

	explicit operator bool() const { return m_pDocument != nullptr; }
	// The outermost element; a table's rows are its children. Lives as long as a copy of this.
	pugi::xml_node root() const { return m_pDocument ? m_pDocument->document_element() : pugi::xml_node(); }
	operator pugi::xml_node() const { return root(); }
	// Of a table; none when there is no table.
	auto rows() const { return root().children("Row"); }

	// The cells of a table's row. A text that the row lacks reads as "null", a number that is missing, empty
	// or none at all as 0, and an absurd one as the largest that a table may mean.
	static std::string Text(pugi::xml_node row, const char* sColumn);
	static double Number(pugi::xml_node row, const char* sColumn);
	static int32_t Int(pugi::xml_node row, const char* sColumn);

private:
	std::shared_ptr<pugi::xml_document> m_pDocument;
};

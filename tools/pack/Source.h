#pragma once

#include <filesystem>
#include <map>
#include <stdexcept>
#include <string>

#include <pugixml.hpp>

// What is wrong with the content, and where. The packer stops with it.
class Fault : public std::runtime_error
{
public:
	using std::runtime_error::runtime_error;
};

// An XML file of content/ that knows on which line each of its elements stands.
class Source
{
public:
	explicit Source(const std::filesystem::path& file);

	const std::filesystem::path& File() const { return m_File; }
	pugi::xml_node Root() const { return m_Document.document_element(); }

	// The fault to throw: file, line and text.
	Fault At(pugi::xml_node node, const std::string& sText) const;

private:
	int LineOf(ptrdiff_t iOffset) const;

	std::filesystem::path m_File;
	std::string m_sText;
	pugi::xml_document m_Document;
};

// The attributes that a row or a part gives to its drawing.
using Parameters = std::map<std::string, std::string>;

std::string ReadFile(const std::filesystem::path& file);

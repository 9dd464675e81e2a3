/*
 * Reads whole files and parses them as XML, keeping the text beside the document so that a byte
 * offset can be turned into a line for a fault.
 */
#include "pack/Source.h"

#include <algorithm>
#include <fstream>
#include <iterator>

std::string ReadFile(const std::filesystem::path& file)
{
	std::ifstream in(file, std::ios::binary);
	std::string sBytes{std::istreambuf_iterator<char>(in), {}};
	if (!in)
		throw Fault(file.string() + ": cannot be read");
	return sBytes;
}

Source::Source(const std::filesystem::path& file) : m_File(file), m_sText(ReadFile(file))
{
	const auto result = m_Document.load_buffer(m_sText.data(), m_sText.size());
	if (!result)
		throw Fault(m_File.string() + ":" + std::to_string(LineOf(result.offset)) + ": " +
					result.description());
}

Fault Source::At(pugi::xml_node node, const std::string& sText) const
{
	return Fault(m_File.string() + ":" + std::to_string(LineOf(node.offset_debug())) + ": " + sText);
}

int Source::LineOf(ptrdiff_t iOffset) const
{
	const auto iEnd = std::clamp<ptrdiff_t>(iOffset, 0, m_sText.size());
	return 1 + std::count(m_sText.begin(), m_sText.begin() + iEnd, '\n');
}

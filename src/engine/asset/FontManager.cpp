/*
 * Keeps a plain list of font files and their names; AddFont asks RequestFont first, so a file
 * keeps the name it was given first.
 */
#include "engine/asset/FontManager.h"

std::optional<std::string> FontManager::RequestFont(const std::string& sFileName, std::function<void()>) const
{
	auto i = std::ranges::find(m_aFonts, sFileName, &FontInstance::m_FileName);
	return i != m_aFonts.end() ? std::optional(i->m_FontName) : std::nullopt;
}

void FontManager::AddFont(const std::string& sFileName, const std::string& sFontName)
{
	if (RequestFont(sFileName))
		return Trace("font already added!\n");
	m_aFonts.push_back({sFileName, sFontName});
}

#pragma once

#include <optional>

// One font file and the name under which texts ask for it.
struct FontInstance
{
	std::string m_FileName, m_FontName;
	const std::string& GetFileName() const { return m_FileName; }
	const std::string& GetFontName() const { return m_FontName; }
};

// The fonts that the game brings along, by file name.
class FontManager : public Single<FontManager>
{
public:
	void Initialise() { m_aFonts.clear(); }
	void Exit() {}
	// The callback is never called.
	std::optional<std::string> RequestFont(const std::string& sFileName,
										   std::function<void()> onReady = {}) const;
	void AddFont(const std::string& sFileName, const std::string& sFontName);

private:
	std::vector<FontInstance> m_aFonts;
};

/*
 * Loads the link and gift cipher settings from a JSON file when constructed and builds page and
 * picture addresses from them.
 */
#include "online/facebookUtil/LinkSettings.h"

#include "data/config/DebugSettings.h"
#include "platform/base/Members.h"
#include "platform/files/Files.h"

LinkSettings::LinkSettings()
{
	const std::string sText = Files::Read(Files::Install("Service/Links.json")).value_or("");
	const Value settings = Value::parse(sText, nullptr, /*allow_exceptions=*/false, /*ignore_comments=*/true);
	if (!settings.is_object())
		Trace("LinkSettings() : Links.json cannot be read; no gift link will work");
	m_sAppHost = TextOf(settings, "appHost");
	// StoryPicture appends its path without a leading slash, so this has to end in one; AppPage
	// brings its own.
	m_sWebServer = TextOf(settings, "webServer");
	m_sGiftKey = TextOf(settings, "giftKey");
	m_sGiftAlphabet = TextOf(settings, "giftAlphabet");
}

std::string LinkSettings::AppPage() const
{
	return m_sAppHost + (DebugSettings::Instance()->m_bTestApp ? "/qmtestpage" : "/quillmere");
}

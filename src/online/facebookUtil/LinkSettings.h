#pragma once

// Where the links of wall posts lead, and what their gifts are enciphered with: Service/Links.json.
class LinkSettings : public Single<LinkSettings>
{
public:
	LinkSettings();

	// The game's page on the social network.
	std::string AppPage() const;
	std::string StoryPicture(const std::string& sName) const
	{
		return m_sWebServer + "ServerAssets/" + sName;
	}

	std::string m_sGiftKey, m_sGiftAlphabet;

private:
	std::string m_sAppHost, m_sWebServer;
};

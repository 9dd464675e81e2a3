/*
 * Loads the addresses and keys of outside services once, on construction, and picks the offer key
 * and store page that suit the device.
 */
#include "online/ad/PartnerSettings.h"

#include "data/config/GameConfig.h"
#include "platform/base/Members.h"
#include "platform/files/Files.h"

PartnerSettings::PartnerSettings()
{
	const std::string sText = Files::Read(Files::Install("Service/Partners.json")).value_or("");
	// A missing file arrives here as empty text. With exceptions off, that or malformed JSON gives
	// a discarded value instead of a throw.
	const Value settings = Value::parse(sText, nullptr, /*allow_exceptions=*/false, /*ignore_comments=*/true);
	m_sPushAddress = TextOf(settings, "pushAddress");
	m_sPushKey = TextOf(settings, "pushKey");
	m_sPushSecret = TextOf(settings, "pushSecret");
	m_sTrackingID = TextOf(settings, "trackingID");
	m_sOfferKey = TextOf(settings, GameConfig::IS_ANDROID ? "offerKeyAndroid" : "offerKeyIOS");
	const char* pAndroidPage = GameConfig::IS_AMAZON_STORE ? "amazonStorePage" : "playStorePage";
	m_sStorePage = TextOf(settings, GameConfig::IS_ANDROID ? pAndroidPage : "appStorePage");
}

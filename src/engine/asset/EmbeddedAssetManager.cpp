/*
 * Reads a fixed set of pictures and one font from the install's "embedded" folder and hands them
 * to the bitmap cache and the font list. All of it happens within Initialise, so onDone runs
 * before that returns.
 */
#include "engine/asset/EmbeddedAssetManager.h"

#include "engine/asset/BitmapManager.h"
#include "engine/asset/FontManager.h"
#include "platform/base/MissingAssets.h"
#include "platform/files/Files.h"
#include "platform/text/Fonts.h"

static constexpr const char* kaPictures[] = {
	"hud/HEADER.png",		"hud/lightBrownFrame_Grid9.png", "hud/ORANGE_BUTTON.png",
	"hud/TW_LOGO_CROP.png", "mobileLogin/NO_THANKS.png",	 "mobileLogin/FACEBOOK_LOGIN.png",
};
static constexpr const char* ksFont = "ERASBD.TTF";

static std::string Embedded(const std::string& sName) { return Files::Install("embedded/" + sName); }

void EmbeddedAssetManager::Initialise(std::function<void()> onDone)
{
	for (std::string sName : kaPictures) {
		// An unreadable file becomes empty bytes, so the one test of the decoded picture reports
		// missing and broken files alike, and the loop goes on with the next.
		std::string sBytes = Files::Read(Embedded(sName)).value_or("");
		if (Ref<Pixels> pixels = DecodePicture(sBytes.data(), sBytes.size()))
			BitmapManager::Instance()->EmbedForGood(sName, pixels);
		else {
			Trace("EmbeddedAssetManager.Initialise() : the install lacks " + sName);
			MissingAssets::Report(Embedded(sName));
		}
	}
	Fonts::Register(Embedded(ksFont), "Eras");
	FontManager::Instance()->AddFont(ksFont, "Eras");
	onDone();
}

Xml EmbeddedAssetManager::GetTipsXML() const
{
	return Xml::Parse(Files::Read(Embedded("Tips.xml")).value_or(""));
}

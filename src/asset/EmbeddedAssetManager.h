#pragma once

#include "platform/files/Xml.h"

// What is there before any pack is unpacked: the frame and the buttons of the failure dialogs, the game's
// font and the loading screen's tips.
class EmbeddedAssetManager : public Single<EmbeddedAssetManager>
{
public:
	void Initialise(std::function<void()> onDone);
	// These can't be loaded a second time, and stay for the whole run.
	static bool IsBuiltIn(std::string_view sPicture);
	Xml GetTipsXML() const;
};

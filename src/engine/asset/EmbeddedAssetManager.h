#pragma once

#include "platform/files/Xml.h"

// What is there before any pack is unpacked: the frame and the buttons of the failure dialogs, the game's
// font and the loading screen's tips.
class EmbeddedAssetManager : public Single<EmbeddedAssetManager>
{
public:
	void Initialise(std::function<void()> onDone);
	Xml GetTipsXML() const;
};

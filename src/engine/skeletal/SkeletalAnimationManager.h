#pragma once

#include "engine/skeletal/SkeletalAnimationContainer.h"

// All skeletons of the game, by id. They stay for the whole run.
class SkeletalAnimationManager : public Single<SkeletalAnimationManager>
{
public:
	void Initialise() {}
	// Loads every skeleton, normally from the prebuilt files. With EngineSwitches::CREATE_ANIMATION_BINARY it
	// reads the XML pairs instead, settles which animations loop and how fast they run, and writes the
	// prebuilt files.
	// False when one could not be read: the game can't start without it.
	bool loadedAnims();
	bool LoadAnimationContainer(const std::string& sId, double fScale);
	bool AddAnimationContainerFromXML(const std::string& sId, double fScale);
	bool AddAnimationContainerFromBIN(const std::string& sId, double fScale);
	SkeletalAnimationContainer* AddAnimationContainer(const std::string& sId, const pugi::xml_node& sheets,
													  const pugi::xml_node& animations, double fScale = 1);
	SkeletalAnimationContainer* GetAnimationContainer(const std::string& sId) const;
	void PreloadAnimation(const std::string& sId, const std::string& sFolder);
	void PreloadGraphics() {}
	void SaveAnimationAsByteArray();

private:
	std::vector<Ref<SkeletalAnimationContainer>> m_aAnimationsContainers;
};

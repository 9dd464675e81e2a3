#pragma once

#include "engine/anim/Animation.h"
#include "platform/base/Single.h"

// The motions that were loaded, by name.
class AnimManager : public Single<AnimManager>
{
public:
	void Initialise() { m_aAnims.clear(); }
	void AddAnim(const std::string& sName, const pugi::xml_node& document);
	// None when there is none of that name.
	Animation* RequestAnim(const std::string& sName) const;

private:
	std::map<std::string, Ref<Animation>> m_aAnims;
};

/*
 * Keeps loaded motions by name and owns them; a name already taken keeps its first motion, as a
 * second is only traced.
 */
#include "engine/anim/AnimManager.h"

void AnimManager::AddAnim(const std::string& sName, const pugi::xml_node& document)
{
	if (m_aAnims.contains(sName))
		return Trace("anim already added!");
	m_aAnims[sName] = New<Animation>(document);
}

Animation* AnimManager::RequestAnim(const std::string& sName) const
{
	auto entry = m_aAnims.find(sName);
	return entry == m_aAnims.end() ? nullptr : entry->second.get();
}

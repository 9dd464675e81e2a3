/*
 * Keeps a plain list of clips, searched by name; AddSwf asks RequestSwf first, so a second clip of
 * the same name is dropped.
 */
#include "engine/asset/SwfManager.h"

Ref<classic::Sprite> SwfManager::RequestSwf(const std::string& sName, std::function<void()>) const
{
	auto i = std::ranges::find(m_aClips, sName, &SwfInstance::m_Name);
	return i != m_aClips.end() ? i->m_Movie : nullptr;
}

void SwfManager::AddSwf(const std::string& sName, const Ref<classic::Sprite>& clip)
{
	if (RequestSwf(sName))
		return Trace("swf already added!\n");
	m_aClips.push_back({sName, clip});
}

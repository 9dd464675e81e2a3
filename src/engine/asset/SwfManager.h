#pragma once

#include "platform/classic/Sprite.h"

// One animated clip of the classic layers.
struct SwfInstance
{
	std::string m_Name;
	Ref<classic::Sprite> m_Movie;
	const std::string& GetName() const { return m_Name; }
	const Ref<classic::Sprite>& GetMovie() const { return m_Movie; }
};

// The classic layers' clips, by name.
class SwfManager : public Single<SwfManager>
{
public:
	void Initialise() { m_aClips.clear(); }
	void Exit() {}
	// The callback is never called.
	Ref<classic::Sprite> RequestSwf(const std::string& sName, std::function<void()> onReady = {}) const;
	void AddSwf(const std::string& sName, const Ref<classic::Sprite>& clip);

private:
	std::vector<SwfInstance> m_aClips;
};

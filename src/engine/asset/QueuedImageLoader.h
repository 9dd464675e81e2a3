#pragma once

#include "platform/files/BatchLoader.h"

// The pictures of one preload of the asset manager.
class QueuedImageLoader : public Object
{
public:
	explicit QueuedImageLoader(const std::string& sName = "") : m_pBatch(New<BatchLoader>(sName)) {}

	void AddImage(const std::string& sPath, const std::string& sLocation);
	// Told the loaded part as it grows; 1 once all have arrived or failed.
	void Start(std::function<void(double)> onProgress);
	// By the path as queued; none for one that failed.
	Ref<Pixels> GetPicture(const std::string& sPath) const { return m_pBatch->getPicture(sPath); }

private:
	void Progress();
	Ref<BatchLoader> m_pBatch;
	std::function<void(double)> m_OnProgress;
};

/*
 * Collects pictures in one batch and passes the batch's progress on.
 */
#include "engine/asset/QueuedImageLoader.h"

void QueuedImageLoader::AddImage(const std::string& sPath, const std::string& sLocation)
{
	m_pBatch->add(BatchLoader::Kind::Picture, sPath, sLocation, Bind(this, &QueuedImageLoader::Progress));
}

void QueuedImageLoader::Start(std::function<void(double)> onProgress)
{
	// Set before the batch starts, because Progress calls it without a test.
	m_OnProgress = std::move(onProgress);
	m_pBatch->start({});
}

void QueuedImageLoader::Progress() { m_OnProgress(m_pBatch->progress()); }

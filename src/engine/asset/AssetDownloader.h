#pragma once

#include "platform/files/BatchLoader.h"

// Fetches the pictures that the device lacks from the content server, as one batch, and stores them.
class AssetDownloader : public Object
{
public:
	// Below "bitmaps/"; the folder ends in "/", the extension is "png" or "jpg". Queued only when it is
	// missing.
	void AddFile(const std::string& sFolder, const std::string& sFileName, const std::string& sExtension);
	// False, after calling back at once, when nothing is missing.
	bool Start(std::function<void()> callback);
	double GetProgress() const { return m_pLoader ? m_pLoader->progress() : m_fLoaderProgress; }
	void Destroy();

private:
	void Arrived(std::string sPath, bool bArrived);
	void Completed();

	std::vector<std::string> m_aMissing; // paths below "Data/"
	Weak<BatchLoader> m_pLoader;		 // while it runs it holds this, so nobody else needs to
	double m_fLoaderProgress = 0;
	std::function<void()> m_completeCallback;
};

#pragma once

#include "engine/asset/AssetLoader.h"
#include "platform/files/Unpacker.h"

// One pack. Once its bytes are in, it writes its files out into the data tree, or answers for single ones.
class ZipContainer : public Object
{
public:
	ZipContainer(const std::string& sFolder, const std::string& sName, int iBytes,
				 std::function<void()> onOpened, AssetLoader* pLoader, std::function<void()> onFail);
	const std::string& GetName() const { return m_Name; }

	void UncompressToDataDirectory(std::function<void()> onDone);
	double GetUnzipProgress() const;
	// True when the game ended while this pack was written out: then its marker file proves nothing.
	static bool WasInterrupted(const std::string& sName);

	// Single files, by their name below the directory set last.
	void SetDirectory(const std::string& sDirectory) { m_Directory = sDirectory; }
	Xml GetXMLFile(const std::string& sName) const;
	std::optional<std::string> GetFile(const std::string& sName) const;
	int GetFileCount() const;
	std::string GetFilenameAtIndex(int iIndex) const;

	// Decodes all its pictures into the bitmap cache, by their full names.
	void LoadAllImages(std::function<void()> onDone);
	double GetProgress() const;

	void Destroy();

private:
	void Loaded();
	void Fail(); // told once
	void WrittenOut(bool bWhole);
	void ImageConverted();

	std::string m_Name, m_Directory;
	Ref<BatchLoader> m_pLoader;
	std::function<void()> m_OnOpened, m_OnFail, m_OnDone;
	Bytes m_pBytes;
	std::unique_ptr<ZipArchive> m_pArchive;
	Ref<Unpacker> m_pUnpacker;
	int m_iNumImagesConverted = 0, m_iNumImagesToConvert = 0;
};

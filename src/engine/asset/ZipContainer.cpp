/*
 * Takes one pack from the queue of a loader to its opened archive, and then writes it out, decodes
 * its pictures or reads single files. The constructor only queues the pack; Loaded or Fail follows
 * when the loader has run. Writing out and decoding both keep their callback in m_OnDone, so one
 * must end before the other begins.
 */
#include "engine/asset/ZipContainer.h"

#include "engine/asset/BitmapManager.h"
#include "platform/files/Files.h"

ZipContainer::ZipContainer(const std::string& sFolder, const std::string& sName, int iBytes,
						   std::function<void()> onOpened, AssetLoader* pLoader, std::function<void()> onFail)
	: m_Name(sName),
	  m_pLoader(pLoader->m_pLoader),
	  m_OnOpened(std::move(onOpened)),
	  m_OnFail(std::move(onFail))
{
	pLoader->AddZipLoader(sName, sFolder, std::to_string(iBytes), Bind(this, &ZipContainer::Loaded), ".zip",
						  Bind(this, &ZipContainer::Fail));
}

void ZipContainer::Loaded()
{
	std::string sError;
	// The bytes are kept beside the archive because the unpacker is given them later.
	m_pBytes = m_pLoader->getBytes(m_Name);
	m_pArchive = ZipArchive::Open(m_pBytes, &sError);
	if (m_pArchive)
		return m_OnOpened();
	Trace("ZipContainer.Loaded() : pack " + m_Name + " can't be opened: " + sError);
	Fail();
}

void ZipContainer::Fail()
{
	// Emptied before the call, so a later failure stays silent. A pack that could not be opened
	// has told it already when UncompressToDataDirectory fails again.
	if (auto onFail = std::exchange(m_OnFail, nullptr))
		onFail();
}

void ZipContainer::UncompressToDataDirectory(std::function<void()> onDone)
{
	if (!m_pArchive)
		return Fail();
	if (!GetFileCount())
		return onDone();
	m_OnDone = std::move(onDone);
	m_pUnpacker =
		New<Unpacker>(m_pBytes, Files::Storage("Data"), m_Name, Bind(this, &ZipContainer::WrittenOut));
}

void ZipContainer::WrittenOut(bool bWhole)
{
	// Taken out first, so the callback may start the next task on this pack. After a failure it is
	// dropped uncalled.
	auto onDone = std::exchange(m_OnDone, nullptr);
	if (!bWhole)
		Fail();
	else if (onDone)
		onDone();
}

double ZipContainer::GetUnzipProgress() const { return m_pUnpacker ? m_pUnpacker->progress() : 0; }

bool ZipContainer::WasInterrupted(const std::string& sName)
{
	return Unpacker::WasInterrupted(Files::Storage("Data"), sName);
}

Xml ZipContainer::GetXMLFile(const std::string& sName) const
{
	std::optional<std::string> sText = GetFile(sName + ".xml");
	std::string sError;
	// A file that isn't there gives an empty Xml without a word; only text that can't be parsed is
	// traced.
	Xml xml = sText ? Xml::Parse(*sText, &sError) : Xml();
	if (!sError.empty())
		Trace("ZipContainer.GetXMLFile() : " + m_Directory + sName + ".xml " + sError);
	return xml;
}

std::optional<std::string> ZipContainer::GetFile(const std::string& sName) const
{
	return m_pArchive ? m_pArchive->read(m_pArchive->find(m_Directory + sName)) : std::nullopt;
}

int ZipContainer::GetFileCount() const { return m_pArchive ? int(m_pArchive->entries().size()) : 0; }

std::string ZipContainer::GetFilenameAtIndex(int iIndex) const
{
	return iIndex >= 0 && iIndex < GetFileCount() ? m_pArchive->entries()[size_t(iIndex)].sName : "";
}

void ZipContainer::LoadAllImages(std::function<void()> onDone)
{
	std::vector<int> aPictures;
	for (int i = 0; i < GetFileCount(); ++i)
		if (std::string sName = GetFilenameAtIndex(i);
			sName.find(".png") != sName.npos || sName.find(".jpg") != sName.npos)
			aPictures.push_back(i);
	// Both counters must stand before the first picture is handed over, as ImageConverted compares
	// them. With no archive the file count is 0, so the loop below never meets a null one.
	m_iNumImagesConverted = 0;
	m_iNumImagesToConvert = int(aPictures.size());
	if (aPictures.empty())
		return onDone();
	m_OnDone = std::move(onDone);
	// A picture that can't be read goes on as empty bytes. It still calls back, and without that
	// call the count would never be full.
	for (int i : aPictures)
		BitmapManager::Instance()->ByteArrayToBitmap(GetFilenameAtIndex(i), m_pArchive->read(i).value_or(""),
													 Bind(this, &ZipContainer::ImageConverted));
}

void ZipContainer::ImageConverted()
{
	// Of three pictures, the first two calls return here and the third goes on to the callback.
	if (++m_iNumImagesConverted < m_iNumImagesToConvert)
		return;
	if (auto onDone = std::exchange(m_OnDone, nullptr))
		onDone();
}

double ZipContainer::GetProgress() const
{
	// Stays 0 for a pack without pictures, which also avoids dividing by zero; one of four gives
	// 0.25.
	return m_iNumImagesToConvert ? double(m_iNumImagesConverted) / m_iNumImagesToConvert : 0;
}

void ZipContainer::Destroy()
{
	// With the callbacks gone, unpacking or decoding that ends later finds nobody to tell.
	m_OnOpened = m_OnFail = m_OnDone = nullptr;
	m_pArchive = nullptr;
	m_pBytes = nullptr;
}

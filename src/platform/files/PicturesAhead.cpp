/*
 * Starts a job that reads and decodes a picture and keeps its future by location until Take
 * removes it, so each result has one taker.
 */
#include "platform/files/PicturesAhead.h"

#include "platform/base/Jobs.h"
#include "platform/files/Files.h"

void PicturesAhead::Read(const std::string& sLocation)
{
	if (m_aComing.contains(sLocation))
		return;
	// A packaged_task cannot be copied; through the shared_ptr the lambda holding it can.
	auto pDecode = std::make_shared<std::packaged_task<Ref<Pixels>()>>([sLocation] {
		std::string sBytes = Files::Read(sLocation).value_or("");
		return DecodePicture(sBytes.data(), sBytes.size());
	});
	m_aComing[sLocation] = std::make_shared<std::future<Ref<Pixels>>>(pDecode->get_future());
	Jobs::Run([pDecode] { (*pDecode)(); }, [] {});
}

PicturesAhead::Coming PicturesAhead::Take(const std::string& sLocation)
{
	if (!Exists())
		return nullptr;
	auto entry = Instance()->m_aComing.extract(sLocation);
	return entry ? entry.mapped() : nullptr;
}

/*
 * Loads a batch of items from files or addresses and tells when all are done. Each goes from
 * load(), by way of a download if need be, through decode() and a worker to finish(), and the last
 * one lets complete() call back. Functions waiting for a result hold a Ref to the loader and the
 * m_iRun they began with, so cancel() turns them away by counting it up. A failed item counts as
 * done too.
 */
#include "platform/files/BatchLoader.h"

#include "platform/base/Jobs.h"
#include "platform/base/MissingAssets.h"
#include "platform/files/Downloads.h"
#include "platform/files/Files.h"
#include "platform/files/PicturesAhead.h"

static std::vector<BatchLoader*> s_aNamed;

BatchLoader::BatchLoader(std::string sName) : m_sName(std::move(sName))
{
	if (!m_sName.empty())
		s_aNamed.push_back(this);
}

BatchLoader::~BatchLoader() { std::erase(s_aNamed, this); }

BatchLoader* BatchLoader::Find(std::string_view sName)
{
	// Searched from the back, so the newest loader of a name is found.
	auto i =
		std::find_if(s_aNamed.rbegin(), s_aNamed.rend(), [&](BatchLoader* p) { return p->m_sName == sName; });
	return i != s_aNamed.rend() ? *i : nullptr;
}

void BatchLoader::add(Kind eKind, std::string sName, std::string sLocation, std::function<void(bool)> onDone)
{
	m_aItems.push_back(
		std::make_shared<Item>(Item{eKind, std::move(sName), std::move(sLocation), std::move(onDone)}));
}

void BatchLoader::start(std::function<void()> onComplete)
{
	m_OnComplete = std::move(onComplete);
	// With nothing left to finish, no item would ever lead to complete().
	if (m_iDone == m_aItems.size())
		Jobs::Run([] {}, [self = Ref(this), iRun = m_iRun] { self->complete(iRun); });
	// m_iStarted is kept between calls, so a second start() loads only what was added since.
	while (m_iStarted < m_aItems.size())
		load(m_aItems[m_iStarted++]);
}

void BatchLoader::cancel()
{
	// Work under way is not stopped; its result is dropped when it arrives with the old number.
	++m_iRun;
	m_OnComplete = nullptr;
}

void BatchLoader::unload()
{
	std::erase(s_aNamed, this);
	m_aItems.clear();
	m_iStarted = m_iDone = 0;
}

double BatchLoader::progress() const
{
	return m_aItems.empty() ? 1 : double(m_iDone) / double(m_aItems.size());
}

void BatchLoader::load(const std::shared_ptr<Item>& pItem)
{
	if (!Downloads::IsAddress(pItem->sLocation))
		return decode(pItem, nullptr);
	Downloads::Instance()->Fetch(
		pItem->sLocation, [self = Ref(this), pItem, iRun = m_iRun](Bytes pBytes, const std::string& sError) {
			if (iRun != self->m_iRun)
				return;
			if (pBytes)
				self->decode(pItem, std::move(pBytes));
			else
				self->finish(pItem, sError);
		});
}

// Reads the item's file, unless its bytes are here already, and makes of it what it is to be. On a worker.
static std::string Decode(BatchLoader::Item& item, Bytes pBytes)
{
	// Noted now, because pBytes is filled for files as well.
	bool bDownloaded = pBytes != nullptr;
	if (!bDownloaded) {
		std::optional<std::string> sRead = Files::Read(item.sLocation);
		if (!sRead)
			return "can't be read";
		pBytes = std::make_shared<const std::string>(std::move(*sRead));
	}
	std::string sError;
	switch (item.eKind) {
	case BatchLoader::Kind::Xml:
		item.xml = Xml::Parse(*pBytes, &sError);
		break;
	case BatchLoader::Kind::Bytes:
		item.pBytes = std::move(pBytes);
		break;
	case BatchLoader::Kind::Picture:
		item.pPicture = DecodePicture(pBytes->data(), pBytes->size());
		if (!item.pPicture)
			sError = "is no picture";
		// A downloaded picture keeps its raw bytes for getBytes(), one from a file does not. They
		// are moved only after decoding has read them.
		if (bDownloaded)
			item.pBytes = std::move(pBytes);
		break;
	}
	return sError;
}

void BatchLoader::decode(const std::shared_ptr<Item>& pItem, Bytes pBytes)
{
	// The worker fills its own copy: the item may be looked at meanwhile.
	struct Result
	{
		Item item;
		std::string sError;
	};
	auto pResult = std::make_shared<Result>(Result{{pItem->eKind, "", pItem->sLocation, {}}, ""});
	auto work = [pResult, pBytes,
				 pAhead = pItem->eKind == Kind::Picture ? PicturesAhead::Take(pItem->sLocation) : nullptr] {
		if (pAhead)
			pResult->item.pPicture = pAhead->get();
		// Also the way for other kinds, and for a picture that was not made ahead or came out
		// null.
		if (!pResult->item.pPicture)
			pResult->sError = Decode(pResult->item, pBytes);
	};
	Jobs::Run(work, [self = Ref(this), pItem, pResult, iRun = m_iRun] {
		if (iRun != self->m_iRun)
			return;
		// Moved only after the check, so a cancelled run leaves the item as it was.
		pItem->xml = std::move(pResult->item.xml);
		pItem->pBytes = std::move(pResult->item.pBytes);
		pItem->pPicture = std::move(pResult->item.pPicture);
		self->finish(pItem, pResult->sError);
	});
}

void BatchLoader::finish(const std::shared_ptr<Item>& pItem, const std::string& sError)
{
	if (!sError.empty())
		Trace("BatchLoader.finish() : " + pItem->sLocation + " " + sError);
	// What the packs bring lies under Data; the player's own photos and what is fetched may well be absent.
	if (size_t iData = pItem->sLocation.rfind("/Data/"); pItem->eKind == Kind::Picture && !sError.empty() &&
														 iData != std::string::npos &&
														 !Downloads::IsAddress(pItem->sLocation))
	{
		// The path is cut after the slash: "x/Data/a.png" is reported as "Data/a.png".
		MissingAssets::Report(pItem->sLocation.substr(iData + 1));
		// A file that exists and still gave no picture is damaged, not missing.
		if (MissingAssets::s_OnDamaged && Files::Exists(pItem->sLocation))
			MissingAssets::s_OnDamaged();
	}
	pItem->bDone = true;
	++m_iDone;
	// Taken before the callback, which may cancel: complete() then sees an old number and does
	// nothing. The item is counted by now, so progress() includes it.
	int iRun = m_iRun;
	if (auto onDone = std::exchange(pItem->onDone, nullptr))
		onDone(sError.empty());
	complete(iRun);
}

void BatchLoader::complete(int iRun)
{
	// Items added by a callback hold the completion back until they are done too.
	if (iRun != m_iRun || m_iDone < m_aItems.size())
		return;
	// Taken out before the call, so it runs once and may itself start the loader again.
	if (auto onComplete = std::exchange(m_OnComplete, nullptr))
		onComplete();
}

const BatchLoader::Item* BatchLoader::find(std::string_view sItemName) const
{
	auto i = std::ranges::find_if(m_aItems, [&](auto& pItem) { return pItem->sName == sItemName; });
	return i != m_aItems.end() ? i->get() : nullptr;
}

Xml BatchLoader::getXml(std::string_view sItemName) const
{
	const Item* pItem = find(sItemName);
	return pItem ? pItem->xml : Xml();
}

Bytes BatchLoader::getBytes(std::string_view sItemName) const
{
	const Item* pItem = find(sItemName);
	return pItem ? pItem->pBytes : nullptr;
}

Ref<Pixels> BatchLoader::getPicture(std::string_view sItemName) const
{
	const Item* pItem = find(sItemName);
	return pItem ? pItem->pPicture : nullptr;
}

void BatchLoader::LoadPicture(const std::string& sLocation, std::function<void(const Item&)> callback)
{
	Ref<BatchLoader> batch = New<BatchLoader>();
	// A plain pointer, as a Ref would make the loader hold itself through its own item. The
	// functions given to Downloads and Jobs keep it alive until this has run. After a failure the
	// item's pPicture is null.
	batch->add(Kind::Picture, "", sLocation, [pBatch = batch.get(), callback = std::move(callback)](bool) {
		callback(*pBatch->items().front());
	});
	batch->start({});
}

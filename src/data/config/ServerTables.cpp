/*
 * Keeps the tables that the server sends and answers questions about prices, daily rewards and
 * second homes. The tables are static and shared, while the downloader for the reward pictures
 * belongs to the instance. Days passed in count from 0 and the entries' days from 1, hence the + 1
 * in the lookups.
 */
#include "data/config/ServerTables.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "engine/asset/AssetDownloader.h"
#include "platform/base/Members.h"
#include "platform/files/Files.h"

static constexpr int32_t kiDaysFetchedAhead = 7, kiFewHomesLeft = 20;

Value ServerTables::JewelPrices, ServerTables::SecondHomes = Value::array(),
								 ServerTables::DailyRewards = Value::array(), ServerTables::Challenges;

ServerTables::ServerTables() = default;

ServerTables::~ServerTables()
{
	// The static tables outlive the instance, so they are emptied here for the next one.
	JewelPrices = Challenges = nullptr;
	SecondHomes = DailyRewards = Value::array();
}

int32_t ServerTables::GetJewelPrice(const std::string& sName) { return IntOf(JewelPrices, sName); }

const Value* ServerTables::GetRewardItem(int32_t iDay)
{
	for (const Value& reward : ListOf(DailyRewards))
		if (IntOf(reward, "day") == iDay + 1)
			return &reward;
	return nullptr;
}

int32_t ServerTables::getNextRewardDay(int32_t iDay)
{
	// Relies on ascending days, as the first later entry wins.
	for (const Value& reward : ListOf(DailyRewards))
		if (IntOf(reward, "day") > iDay + 1)
			return IntOf(reward, "day");
	return kiNoRewardDay;
}

static void AddPictures(AssetDownloader& downloader, const Value& item)
{
	std::string sType = TextOf(item, "type"), sFile = TextOf(item, "filename");
	// The name comes from the server and becomes part of a path, so it is checked before any file
	// is added.
	if (!Files::StaysInside(sFile))
		return Trace("ServerTables.DownloadDailyRewards() : refused a picture's name: " + sFile);
	auto withThumb = [&](const std::string& sFolder, const std::string& sKind) {
		// A furniture item "lamp" adds thumbs/lamp.png and lamp.png under its folder.
		for (const char* sWhere : {"thumbs/", ""})
			downloader.AddFile(sFolder + sWhere, sFile + "." + sKind, sKind);
	};
	if (sType == "furniture")
		withThumb("furniture/rewards/2000/", "png");
	else if (sType == "background")
		withThumb("room/backgrounds/", "jpg");
	else if (sType == "costume")
		for (std::string sPart : {"thumbs/thumb", "ARM", "BODY", "HAT", "LEG", "SHOE", "SHOULDER", "THIGH",
								  FlagOf(item, "has_skirt") ? "SKIRT" : "ROOT"})
			downloader.AddFile("clothing/unified/COSTUME/2000/" + sFile + "/", sPart + ".png", "png");
}

void ServerTables::DownloadDailyRewards(std::function<void()> onDone)
{
	// The downloader is kept after it has finished, which is what marks the fetch as done for this
	// instance.
	if (m_pRewardPictures)
		return;
	m_pRewardPictures = New<AssetDownloader>();
	for (const Value& reward : ListOf(DailyRewards))
		if (IntOf(reward, "day") < PlayerStats::Instance()->m_consecutiveDaysPlayed + kiDaysFetchedAhead)
			for (const Value& item : ListOf(reward, "items"))
				AddPictures(*m_pRewardPictures, item);
	m_pRewardPictures->Start(std::move(onDone));
}

int32_t ServerTables::GetSecondHomeSellingOut()
{
	Inventory* pItems = Inventory::Instance();
	std::span<const Value> aHomes = ListOf(SecondHomes);
	for (int32_t i = 0; i < int32_t(aHomes.size()); ++i) {
		int32_t iLeft = IntOf(aHomes[i], "numleft");
		// Passes over homes that are sold out, have more than 20 left or are already owned.
		if (iLeft < 1 || iLeft > kiFewHomesLeft || pItems->HasItem(InventoryItem::kiSecondHome + i))
			continue;
		// The popup item holds the place of the last home announced, plus 1 so that 0 can mean
		// none. If the first home that qualifies is that one, the search ends, and later homes
		// wait until it no longer qualifies.
		if (pItems->GetNumItem(InventoryItem::kiSecondHomePopup) == i + 1)
			break;
		pItems->SetItem(InventoryItem::kiSecondHomePopup, i + 1);
		return i;
	}
	return -1;
}

/*
 * Turns a room into the record that is saved of it, and works out what has changed since the last
 * one. CreateServerDataObject reads the full state; GetAsServerDataObject gives it whole the first
 * time, and later only what ChangesIn finds different from m_serverDataObject, the copy that
 * counts as saved. LoadDecor goes the other way and unpacks a saved word into the room.
 */
#include "world/house/room/RoomRecord.h"

#include "game/play/InPlay.h"
#include "platform/base/Members.h"
#include "world/family/Person.h"
#include "world/house/room/Room.h"
#include "world/house/room/RoomFlags.h"
#include "world/object/PiggyBank.h"

RoomRecord::RoomRecord(Room& room) : m_Room(room) {}

RoomRecord::~RoomRecord() = default;

uint32_t RoomRecord::GetRoomFlags() const
{
	return RoomDecorFlags{m_Room.GetRoomType(), m_Room.GetWallpaper(), m_Room.GetFlooring()}.Pack();
}

uint32_t RoomRecord::GetRoomFlags3() const
{
	// A finished room under upgrade has both bBuilt and uiWork set, because its progress bar alone
	// counts as work.
	return RoomBuildFlags{.bBuilt = m_Room.m_bBuilt,
						  .iUpgradeLevel = m_Room.m_iUpgradeLevel,
						  .uiWork = (m_Room.m_bBuilding && !m_Room.m_bBuilt) || m_Room.m_pProgressBar,
						  .bFinished = m_Room.m_bFinished}
		.Pack();
}

bool RoomRecord::LoadDecor(uint32_t uiFlags1, uint32_t uiFlags2)
{
	if (const RoomDecorFlags flags = RoomDecorFlags::Unpack(uiFlags1); flags.bDecorKnown)
		m_Room.SetDecor(flags.iWallpaper, flags.iFlooring);
	return true;
}

void RoomRecord::EnableServerSaving(bool bSaveNow)
{
	// The flag is cleared either way, but a save follows only if saving was off, so a second call
	// does nothing.
	if (std::exchange(m_bServerSavingDisabled, false) && bSaveNow)
		PerformSave();
}

Value RoomRecord::CreateServerDataObject() const
{
	const Person* pOwner = m_Room.GetOwner();
	// DustNumber is one more than the pieces of rubbish: none gives 1, three give 4.
	Value record = {{"RoomID", m_Room.GetRoomID()},
					{"OwnerPersonID", pOwner ? static_cast<int>(pOwner->GetPersonID()) : -1},
					{"RoomFlags", GetRoomFlags()},
					{"RoomFlags2", GetRoomFlags2()},
					{"RoomFlags3", GetRoomFlags3()},
					{"RoomFlags4", GetRoomFlags4()},
					{"DustNumber", m_Room.GetRubbish().size() + 1}};
	if (const PiggyBank* pBank = m_Room.m_pBank) {
		record["BankMoney"] = pBank->GetMoney();
		record["BankSize"] = pBank->GetBankSize();
	}
	return record;
}

void RoomRecord::StoreServerDataObject()
{
	m_serverDataObject = std::make_unique<Value>(CreateServerDataObject());
}

void RoomRecord::StoreSavedValue(const char* sKey, int iValue)
{
	if (m_serverDataObject)
		(*m_serverDataObject)[sKey] = iValue;
}

Value RoomRecord::ChangesIn(const Value& record)
{
	Value changes;
	auto addIfChanged = [&](const char* sKey, bool bAnyway = false) {
		if (bAnyway || record[sKey] != Member(*m_serverDataObject, sKey))
			changes[sKey] = record[sKey];
	};
	if (const std::optional<uint32_t> uiStamp = m_Room.TakeBuildTimeStamp())
		changes["BuildTimeStamp"] = *uiStamp;
	if (PiggyBank* pBank = m_Room.m_pBank) {
		addIfChanged("BankMoney");
		addIfChanged("BankSize", pBank->ForceSizeSave());
		if (pBank->TimerChanged())
			changes["BankTimeSinceLastDeposit"] = 0;
	}
	for (const char* sKey : {"RoomFlags", "RoomFlags2", "RoomFlags3", "RoomFlags4", "DustNumber"})
		addIfChanged(sKey);
	// These two only tell whose record it is, so they go along with other changes and cause no
	// save by themselves.
	if (!changes.is_null())
		for (const char* sKey : {"RoomID", "OwnerPersonID"})
			changes[sKey] = record[sKey];
	return changes;
}

Value RoomRecord::GetAsServerDataObject()
{
	// Leaves the stored copy alone, so what changes meanwhile is still found once saving is on
	// again.
	if (m_bServerSavingDisabled)
		return nullptr;
	Value record = CreateServerDataObject();
	if (!m_serverDataObject) {
		m_serverDataObject = std::make_unique<Value>(record);
		// Work without its stamp would read as one second from its end.
		if (const std::optional<uint32_t> uiStamp = m_Room.TakeBuildTimeStamp())
			record["BuildTimeStamp"] = *uiStamp;
		return record;
	}
	Value changes = ChangesIn(record);
	// Replaced only now, since ChangesIn needs the old copy to compare with.
	if (!changes.is_null())
		*m_serverDataObject = std::move(record);
	return changes;
}

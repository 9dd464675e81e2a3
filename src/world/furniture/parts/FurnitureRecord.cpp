/*
 * Packs a piece into two words for saving and unpacks it again. FromValue and ToValue mirror each
 * other, so a bit range changed in one must change in the other, and records already saved depend
 * on it.
 */
#include "world/furniture/parts/FurnitureRecord.h"

#include "engine/utility/Bitset.h"
#include "platform/base/Members.h"

FurnitureRecord FurnitureRecord::FromValue(const Value& record)
{
	const Bitset flags(uint32_t(IntOf(record, "Flags"))), flags2(uint32_t(IntOf(record, "Flags2")));
	return {.uiRoomID = uint32_t(IntOf(record, "RoomID")),
			.uiFurnitureID = uint32_t(IntOf(record, "FurnitureID")),
			.iCategory = int(flags2.GetBits(21, 8)),
			.iIndex = int(flags.GetBits(0, 20)),
			.iGridX = int(flags.GetBits(20, 6)),
			.iGridY = int(flags.GetBits(26, 3) + flags.GetBits(31, 1)),
			.bStored = flags.GetBits(29, 1) != 0,
			.bFlipped = flags.GetBits(30, 1) != 0,
			.iVersion = int(flags2.GetBits(29, 2)),
			.fTimeStamp = RealOf(record, "timestamp")};
}

Value FurnitureRecord::ToValue() const
{
	Bitset flags, flags2;
	flags.SetBits(iIndex, 0, 20);
	flags.SetBits(std::clamp(iGridX, 0, 63), 20, 6);
	// Row 8 is stored as 7 here and 1 in bit 31, which FromValue adds up to 8. Higher rows come
	// back as 8 too.
	flags.SetBits(std::clamp(iGridY, 0, 7), 26, 3);
	flags.SetBits(bStored, 29, 1);
	flags.SetBits(bFlipped, 30, 1);
	flags.SetBits(iGridY > 7, 31, 1); // the ninth row came after the field was laid out
	flags2.SetBits(iCategory, 21, 8);
	flags2.SetBits(iVersion, 29, 2);
	// The time loses its fraction and is held to what 32 unsigned bits can carry.
	return {{"RoomID", uiRoomID},
			{"FurnitureID", uiFurnitureID},
			{"Flags", flags.GetRawData()},
			{"Flags2", flags2.GetRawData()},
			{"timestamp", int64_t(std::clamp(fTimeStamp, 0.0, double(UINT32_MAX)))}};
}

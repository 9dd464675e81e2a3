#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "service/Value.h"

namespace service {
class Store;

// One kind of saved record, named as the house document names its list, with the members that tell one record
// from the next.
struct RecordKind
{
	const char* m_sName;
	const char* m_aKey[3] = {};
	// It always comes whole, so what it leaves out is no more: a date of death that was blanked, a cot.
	bool m_bWhole = false;
};

namespace kinds {
inline constexpr RecordKind kPlayer{"player"};
inline constexpr RecordKind kPerson{"person", {"PersonID"}, true};
inline constexpr RecordKind kRelationship{"relationships", {"RelationshipID"}};
inline constexpr RecordKind kRoom{"room", {"RoomID"}};
inline constexpr RecordKind kFurniture{"furniture", {"FurnitureID"}};
inline constexpr RecordKind kWorkingObject{"functional_objects", {"type"}};
inline constexpr RecordKind kPlot{"garden", {"PlotIndex"}};
inline constexpr RecordKind kPet{"pets", {"pet_index"}};
inline constexpr RecordKind kInventory{"inventory", {"ItemIndex", "OwnerID"}};
inline constexpr RecordKind kUnlock{"unlocks", {"ItemIndex"}};
inline constexpr RecordKind kQuestTask{"quest_data", {"QuestID", "QuestPage", "TaskID"}};
inline constexpr RecordKind kAchievement{"achievements", {"type"}};
inline constexpr RecordKind kMemento{"memento", {"id"}};
inline constexpr RecordKind kFriend{"friends", {"facebook_id"}};
inline constexpr RecordKind kSocialRequest{"fb_requests", {"UserID2", "request_type"}};
// An offer that was redeemed, until its jewels have come.
inline constexpr RecordKind kOwedOffer{"owed_offers", {"code"}};

// What a visitor sees, and what belongs to the player whoever's house is shown.
inline constexpr const RecordKind* kaHouse[] = {&kPerson, &kRoom,		 &kFurniture, &kRelationship, &kPet,
												&kPlot,	  &kAchievement, &kMemento,	  &kWorkingObject};
inline constexpr const RecordKind* kaBelongings[] = {&kInventory, &kUnlock, &kFriend, &kSocialRequest,
													 &kQuestTask};

const RecordKind& Of(std::string_view sName);
} // namespace kinds

// The records of every house. The game sends what changed; a record that is already there takes the new
// members and keeps its others, unless its kind comes whole.
class Records
{
public:
	explicit Records(Store& store) : m_Store(store) {}

	void Put(int64_t iAccount, const RecordKind& kind, const Value& record);
	void PutAll(int64_t iAccount, const RecordKind& kind, const Value& list);
	// Gives every record of the kind this value, as "clean the whole house" does.
	void SetInAll(int64_t iAccount, const RecordKind& kind, const char* sMember, int64_t iValue);
	void Remove(int64_t iAccount, const RecordKind& kind, const std::string& sKey);
	void RemoveAll(int64_t iAccount);

	// Of which the account has any, by name.
	std::vector<std::string> Kinds(int64_t iAccount);
	// In the order in which they first came.
	Value All(int64_t iAccount, const RecordKind& kind);

private:
	// Gives the bytes that the record takes at most.
	int64_t Write(int64_t iAccount, const RecordKind& kind, const Value& record);
	// Throws a Refusal when the house grows beyond all bounds.
	void MakeRoom(int64_t iAccount, int64_t iBytes);

	Store& m_Store;
	// What the records of a house can take at most, for those that were changed since the service began. So
	// they are seldom measured.
	std::unordered_map<int64_t, int64_t> m_MostBytes;
};
} // namespace service

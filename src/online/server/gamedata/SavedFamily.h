#pragma once

#include "world/character/Appearance.h"

class Person;
class Room;

// The people of a house document, and on a visit the player's own person, who comes in as the house's owner
// while its real owner is a resident like any other. The document must outlive it.
class SavedFamily
{
public:
	explicit SavedFamily(const Value& document);

	bool HasVisitor() const { return m_bVisiting && !m_aPeople.empty() && m_aPeople.back().bOwner; }
	// Queues the pictures of their clothes and bodies.
	void Preload() const;
	// Into their rooms, with their doors and banks.
	void MoveIn() const;
	void RestoreRelationships() const;

private:
	struct Entry
	{
		const Value* pRecord;
		uint32_t uiID;
		Appearance looks;
		bool bOwner = false, bHost = false;
	};
	std::vector<uint32_t> ChooseStaticCharacters() const;
	static void PreloadClothes(const Entry& entry);
	static void PreloadStandardParts(const std::string& sSkin, bool bBaby);

	static Person* CreatePerson(const Entry& entry);
	void Settle(const Entry& entry, Person* pPerson) const;
	Room* RoomOf(const Entry& entry) const;

	const Value& m_Document;
	bool m_bVisiting;
	std::vector<Entry> m_aPeople; // the visitor last
};

#pragma once

#include "platform/base/ValueFwd.h"
#include "world/family/FamilyDate.h"

class Character;
class Relationship;
class Room;

// One member of the household: the player's own person, a relative, a friend or one of the staff. All but the
// staff have a room of their own.
class Person : public Object
{
public:
	static constexpr int kiGenderMale = 0, kiGenderFemale = 1;
	using People = std::vector<Person*>;

	Person(uint32_t uiID, int iGender, int iSkinColour);
	// With a body that is made already.
	Person(uint32_t uiID, int iGender, Ref<Character> character);
	~Person() override;
	void Destroy();

	uint32_t GetPersonID() const { return m_uiPersonID; }
	int GetGender() const { return m_iGender; }
	// None once the person is destroyed.
	Character* GetCharacter() const { return m_Character; }
	bool GetIsHouseOwner() const { return m_bIsHouseOwner; }
	void SetIsHouseOwner(bool bOwner) { m_bIsHouseOwner = bOwner; }
	void Select();
	void Deselect();

	// ---- Names

	const std::string& GetForename() const { return m_Forename; }
	const std::string& GetSurname() const { return m_Surname; }
	const std::string& GetNickname() const { return m_Nickname; }
	void SetForename(const std::string& sName) { m_Forename = sName; }
	void SetSurname(const std::string& sName) { m_Surname = sName; }
	void SetNickname(const std::string& sName) { m_Nickname = sName; }
	std::string GetFullName() const { return m_Forename + " " + m_Surname; }
	// "Ada Smith's", "Tom Jones'".
	std::string GetPossesiveName() const;

	// ---- Age and standing, which the character keeps

	bool GetIsBaby() const;
	bool GetIsToddler() const;
	bool GetIsChild() const;
	bool GetIsOld() const;
	bool GetIsFriend() const;
	bool GetIsNPC() const;

	// ---- Rooms

	// The person's own room, which takes their name.
	void SetRoom(Room* pRoom);
	Room* GetRoom() const { return m_Room; }
	// Where the person is now.
	void SetLocation(Room* pRoom);
	Room* GetLocation() const { return m_Location; }
	bool HasBed() const;

	// ---- Dates

	const std::optional<FamilyDate>& GetDateOfBirth() const { return m_DateOfBirth; }
	const std::optional<FamilyDate>& GetDateOfDeath() const { return m_DateOfDeath; }
	void SetDateOfBirth(std::optional<FamilyDate> date);
	void SetDateOfDeath(std::optional<FamilyDate> date);
	bool IsDead() const { return m_bDead; }
	// When the last birthday party began, in the service's seconds; 0 for never.
	double GetBirthdayTimestamp() const { return m_BirthdayTS; }
	void SetBirthdayTimestamp(double fSeconds) { m_BirthdayTS = fSeconds; }
	// The year that stands for the time in which the person lived.
	int GetEraYear() const { return m_iEraYear; }
	void SetEraYear(int iYear) { m_iEraYear = iYear; }
	// From the dates, as whenever one is set; without any from the relatives.
	void DetermineEra();

	// ---- Relatives, in the order in which they came

	void AddRelationship(Relationship* pRelationship);
	Relationship* GetRelationshipWith(const Person* pOther) const;
	People GetParents() const;
	People GetChildren() const;
	People GetSiblings() const;
	People GetPartners() const;
	int GetNumSiblings() const { return static_cast<int>(GetSiblings().size()); }
	int GetNumPartners() const { return static_cast<int>(GetPartners().size()); }

	// Null for somebody without a room.
	Value GetAsServerDataObject() const;

private:
	// Which of a relationship's two people this one is.
	enum class Side
	{
		First,
		Second,
		Either,
	};
	People Relatives(int iType, Side eSide) const;

	uint32_t m_uiPersonID;
	int m_iGender;
	Ref<Character> m_Character;
	Weak<Room> m_Room, m_Location;
	std::string m_Forename, m_Surname, m_Nickname;
	std::vector<Ref<Relationship>> m_aRelationships;
	std::optional<FamilyDate> m_DateOfBirth, m_DateOfDeath;
	double m_BirthdayTS = 0;
	int m_iEraYear = 0;
	bool m_bDead = false, m_bIsHouseOwner = false;
};

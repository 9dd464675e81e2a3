#pragma once

#include "platform/base/ValueFwd.h"
#include "world/family/FamilyDate.h"

class Character;
class Date;
class Relationship;
class Room;

struct LifeDateOptions
{
	bool bNewEra = true; // the era is worked out again
};

// One member of the household: the player's own person, a relative, a friend or one of the staff. All but the
// staff have a room of their own.
class Person : public Object
{
public:
	static constexpr int kiGenderMale = 0, kiGenderFemale = 1;
	using People = std::vector<Person*>;

	Person(uint32_t uiID, int iGender, int iSkinColour);
	// With a body of another kind.
	Person(uint32_t uiID, int iGender, const std::function<Ref<Character>(Person*)>& makeBody);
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
	std::string GetFullName() const;
	// "Ada Smith's", "Tom Jones'".
	std::string GetPossesiveName() const;

	// ---- Age and standing, which the character keeps

	bool GetIsBaby() const;
	bool GetIsToddler() const;
	bool GetIsChild() const;
	bool GetIsOld() const;
	bool GetIsFriend() const;
	bool GetIsNPC() const;
	bool GetIsIll() const;
	void SetIsBaby(bool bBaby);
	void SetIsToddler(bool bToddler);
	void SetIsChild(bool bChild);
	void SetIsOld(bool bOld);
	void SetIsFriend(bool bFriend);

	// ---- Rooms

	// The person's own room, which takes their name.
	void SetRoom(Room* pRoom);
	Room* GetRoom() const { return m_Room; }
	// Where the person is now.
	void SetLocation(Room* pRoom);
	Room* GetLocation() const { return m_Location; }
	// Where the person means to be.
	void SetInRoom(Room* pRoom);
	bool HasBed() const;
	// The wish ends by itself once the room is good enough.
	void SetWantsRoomImprovement(bool bWants) { m_bWantsRoomImprovement = bWants; }
	bool DoesWantRoomImprovement();

	// ---- Dates

	const std::optional<FamilyDate>& GetDateOfBirth() const { return m_DateOfBirth; }
	const std::optional<FamilyDate>& GetDateOfDeath() const { return m_DateOfDeath; }
	void SetDateOfBirth(std::optional<FamilyDate> date, const LifeDateOptions& options = {});
	void SetDateOfDeath(std::optional<FamilyDate> date, const LifeDateOptions& options = {});
	bool IsDead() const { return m_bDead; }
	void SetNotDead() { m_bDead = false; }
	// This year's number less that of the year of birth; 0 without one.
	int GetAge() const;
	// A life without dates is taken to have begun before its era year, and to last until now.
	Date GetAssumedBirth() const;
	Date GetAssumedEnd() const;
	double GetAssumedAgeDays() const;
	double GetAssumedHouseEntryDaysAgo() const;
	// When the last birthday party began, in the service's seconds; 0 for never.
	double GetBirthdayTimestamp() const { return m_BirthdayTS; }
	void SetBirthdayTimestamp(double fSeconds) { m_BirthdayTS = fSeconds; }

	// ---- The era, by which the person is dressed and their room decorated

	// One of GameMain's.
	int GetEra() const { return m_iEra; }
	void SetEra(int iEra) { m_iEra = iEra; }
	// The year that stands for the time in which the person lived.
	int GetEraYear() const { return m_iEraYear; }
	void SetEraYear(int iYear);
	// From the dates, as whenever one is set; without any from the relatives.
	void DetermineEra();
	// For somebody new, who is to be that relative of the sponsor.
	void DetermineEraFromCreationSponsor(const Person* pSponsor, int iExtendedType);
	// While a family tree is imported, eras spread from those who have dates. The room is decorated anew.
	void DetermineEraFromRelative_GEDCOM(const Person* pRelative);
	void SetEraConfirmed_GEDCOM(bool bConfirmed) { m_bEraConfirmed_GEDCOM = bConfirmed; }
	bool GetEraConfirmed_GEDCOM() const { return m_bEraConfirmed_GEDCOM; }

	// ---- Relatives, in the order in which they came

	void AddRelationship(Relationship* pRelationship);
	Relationship* GetRelationshipWith(const Person* pOther) const;
	bool IsDirectlyRelatedTo(const Person* pOther) const { return GetRelationshipWith(pOther) != nullptr; }
	bool IsPartner(const Person* pOther) const;
	// Those who are this person's sons, say: by one of Relationship's extended types.
	People GetRelations(int iExtendedType) const;
	Person* GetRelationCalled(int iExtendedType, const std::string& sForename,
							  const std::string& sSurname) const;
	People GetParents() const;
	People GetFathers() const;
	People GetMothers() const;
	People GetChildren() const;
	People GetSiblings() const;
	People GetPartners() const;
	int GetNumFathers() const { return static_cast<int>(GetFathers().size()); }
	int GetNumMothers() const { return static_cast<int>(GetMothers().size()); }
	int GetNumChildren() const { return static_cast<int>(GetChildren().size()); }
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
	int EraYearBy(const Relationship& relationship) const;

	uint32_t m_uiPersonID;
	int m_iGender;
	Ref<Character> m_Character;
	Weak<Room> m_Room, m_Location;
	std::string m_Forename, m_Surname, m_Nickname;
	std::vector<Ref<Relationship>> m_aRelationships;
	std::optional<FamilyDate> m_DateOfBirth, m_DateOfDeath;
	double m_BirthdayTS = 0;
	int m_iEra = -1, m_iEraYear = 0; // none yet
	bool m_bDead = false, m_bIsHouseOwner = false, m_bWantsRoomImprovement = false,
		 m_bEraConfirmed_GEDCOM = false;
};

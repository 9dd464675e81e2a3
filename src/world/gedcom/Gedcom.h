#pragma once

#include "world/gedcom/GedcomFamily.h"
#include "world/gedcom/Individual.h"

#include <map>
#include <span>
#include <string_view>
#include <unordered_map>

// A family tree, read from a GEDCOM file. It knows nothing of the house.
class Gedcom
{
public:
	// What somebody else is to a person.
	enum class Kin
	{
		Parent,
		Child,
		Sibling,
		Partner,
	};

	struct Link
	{
		const Individual* pOther;
		Kin eKin;
		const GedcomFamily* pFamily; // which says so
	};

	// False when the text is no family tree. Whatever was read before is forgotten.
	bool Load(std::string_view sBytes);

	// Who may be the player: the living whose birthday is known, the youngest first.
	std::vector<const Individual*> GetOwnerCandidates() const;
	// One for each relative, in the order of the file.
	std::vector<Link> GetLinks(const Individual& person) const;

	// As much of a day as the text tells; none without a year, or with one that is yet to come.
	static std::optional<FamilyDate> ParseDateString(std::string_view sText);
	// "Ada Smith, Feb 1 2001"
	static std::string IndividualToSelectionString(const Individual& person);

private:
	using Lines = std::span<const std::string_view>;

	bool LoadRecord(Lines aLines);
	void LoadIndividual(const std::string& sId, Lines aLines);
	void LoadFamily(const std::string& sId, Lines aLines);
	void NoteFamiliesOfPeople();

	std::map<std::string, Individual> m_aIndividuals;
	std::vector<GedcomFamily> m_aFamilies;
	std::unordered_map<std::string, size_t> m_aFamilyPlaces;			// by the family's id
	std::unordered_map<std::string, std::vector<size_t>> m_aFamiliesOf; // by a person's id
};

/*
 * Reads a GEDCOM family tree into people and families and answers who is related to whom. Load
 * cuts the decoded text into records at the lines with level 0 and hands each to the loader for
 * its tag. Only when all are read does it note for each id the families that name it, and GetLinks
 * depends on that index. Links and owner candidates point into the loaded data, so they do not
 * outlive the next Load.
 */
#include "world/gedcom/Gedcom.h"

#include "platform/base/Date.h"
#include "platform/base/Trace.h"
#include "platform/text/Capitals.h"
#include "world/gedcom/GedcomText.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <chrono>

using namespace GedcomText;

namespace {
constexpr std::array<std::string_view, 12> kasMonthsLong = {"JANUARY",	 "FEBRUARY", "MARCH",	 "APRIL",
															"MAY",		 "JUNE",	 "JULY",	 "AUGUST",
															"SEPTEMBER", "OCTOBER",	 "NOVEMBER", "DECEMBER"};

// Brothers and sisters each get a door to every other.
constexpr size_t kiMostChildren = 50;

bool BeginsRecord(std::string_view sLine) { return sLine.starts_with('0'); }
bool BeginsFact(std::string_view sLine) { return sLine.starts_with("1 "); }

// What a record's first line says behind its 0, however many blanks a program puts between them.
std::string_view HeadOf(std::string_view sLine)
{
	// The min turns npos into the end of the line, so a bare "0" gives an empty head instead of an
	// exception.
	return sLine.substr(std::min(sLine.find_first_not_of(" \t", 1), sLine.size()));
}

// What follows "1 NAME" and a blank.
std::optional<std::string_view> ValueBehind(std::string_view sLine, std::string_view sStart)
{
	if (!sLine.starts_with(sStart))
		return {};
	// A tag without a value gives an empty text, which differs from no result at all: "1 SEX M"
	// gives "M", "1 SEX" gives "".
	return sLine.substr(std::min(sStart.size() + 1, sLine.size()));
}

std::optional<std::string_view> FirstValueBehind(std::span<const std::string_view> aLines,
												 std::string_view sStart)
{
	for (std::string_view sLine : aLines)
		if (const auto sValue = ValueBehind(sLine, sStart))
			return sValue;
	return {};
}

// "Ada /Smith/" has Smith between its slashes, "1 WIFE @I2@" I2 between its signs.
std::string_view Enclosed(std::string_view sText, char cMark)
{
	const size_t iFirst = sText.find(cMark);
	if (iFirst == sText.npos)
		return {};
	sText.remove_prefix(iFirst + 1);
	// Without a closing mark this takes the rest of the line.
	return sText.substr(0, sText.find(cMark));
}

int WholeNumberOrZero(std::string_view sPart)
{
	int iNumber = 0;
	const auto [pEnd, eError] = std::from_chars(sPart.data(), sPart.data() + sPart.size(), iNumber);
	// The whole part must be a number: "12" gives 12, while "12a" and an empty part give 0.
	return eError == std::errc() && pEnd == sPart.data() + sPart.size() ? iNumber : 0;
}

// From 1; 0 for none.
int MonthNumber(std::string_view sPart)
{
	if (const int iNumber = WholeNumberOrZero(sPart); iNumber >= 1 && iNumber <= 12)
		return iNumber;
	// Takes the full name or its first three letters in either case, so "Mar" and "march" both
	// give 3.
	const std::string sName = ToUpperCase(std::string(sPart));
	for (int i = 0; i < 12; ++i)
		if (sName == kasMonthsLong[i] || sName == kasMonthsLong[i].substr(0, 3))
			return i + 1;
	return 0;
}

std::string_view TakeLastWord(std::string_view& sText)
{
	const size_t iBlank = sText.rfind(' ');
	// Without a blank, npos + 1 wraps to 0 and the whole text is the last word. What is left is
	// then empty, so further calls yield empty words.
	const std::string_view sWord = sText.substr(iBlank + 1);
	sText = sText.substr(0, iBlank == sText.npos ? 0 : iBlank);
	return sWord;
}
} // namespace

// Read from its end, so that "ABT" and its like fall away.
std::optional<FamilyDate> Gedcom::ParseDateString(std::string_view sText)
{
	using namespace std::chrono;
	sText = WithoutTrailingBlanks(sText);
	// "ABT 12 MAR 1890" gives up 1890, then MAR, then 12, and "ABT" is never looked at. A year
	// that is missing, or later than the present one, means no date.
	const int iYear = WholeNumberOrZero(TakeLastWord(sText));
	if (iYear <= 0 || iYear > Date().year())
		return {};
	const int iMonth = MonthNumber(TakeLastWord(sText));
	// A day counts only behind a month that was understood. "ABT 1890" has none and becomes 1
	// January 1890.
	const int iDay = iMonth ? WholeNumberOrZero(TakeLastWord(sText)) : 0;

	// Years below 100 belong to the 1900s: 85 is 1985. A missing month counts as January.
	const sys_days first = year(iYear < 100 ? 1900 + iYear : iYear) / std::max(iMonth, 1) / 1;
	// Adding days to the first of the month always yields a real date: 31 February 1900 becomes 3
	// March 1900.
	const year_month_day day = first + days(iDay >= 1 && iDay <= 31 ? iDay - 1 : 0);
	// FamilyDate gets its month counted from 0.
	return FamilyDate(int(day.year()), int(unsigned(day.month())) - 1, int(unsigned(day.day())));
}

// ---- Reading

bool Gedcom::Load(std::string_view sBytes)
{
	*this = {};
	// The lines are views into this text, so it has to live until the last record is read.
	const std::string sText = Decode(sBytes);
	const std::vector<std::string_view> aLines = SplitLines(sText);
	if (aLines.empty() || !BeginsRecord(aLines.front()))
		return Trace("ERROR: Gedcom: Load currentLine does not start with a 0"), false;

	for (auto first = aLines.begin(); first != aLines.end() && !HeadOf(*first).starts_with("TRLR");) {
		// A record runs up to the next line that begins with 0, or to the end of the text.
		const auto next = std::find_if(first + 1, aLines.end(), BeginsRecord);
		// One bad record discards everything, so a failed Load leaves an empty tree and not half
		// of one.
		if (!LoadRecord({first, next}))
			return *this = {}, false;
		first = next;
	}
	// Has to wait for the last record, since a repeated family id replaces the earlier family in
	// its place.
	NoteFamiliesOfPeople();
	return true;
}

bool Gedcom::LoadRecord(Lines aLines)
{
	const std::string_view sHead = HeadOf(aLines.front());
	// Programs keep records of their own under tags that begin with an underscore.
	if (sHead.starts_with("HEAD") || sHead.starts_with('_'))
		return true;
	if (!sHead.starts_with('@'))
		return Trace("ERROR: Gedcom: Load unexpected identifier on 0 line"), false;

	const std::string sId(Enclosed(sHead, '@'));
	// For "@I1@ INDI" the id is "I1". Skipping three characters leaves "@ INDI", and HeadOf passes
	// over the sign and the blank to "INDI".
	const std::string_view sTag = HeadOf(sHead.substr(std::min(sId.size() + 1, sHead.size())));
	const bool bPerson = sTag.starts_with('I');
	// Records of other kinds, such as notes and sources, are passed over without failing the load.
	if (!bPerson && !sTag.starts_with('F'))
		return true;
	if (std::ranges::none_of(aLines, BeginsFact)) {
		Trace(std::string("ERROR: Gedcom: ") + (bPerson ? "LoadIndividual" : "LoadFamily") +
			  " data does not start with a 1");
		return false;
	}
	bPerson ? LoadIndividual(sId, aLines) : LoadFamily(sId, aLines);
	return true;
}

void Gedcom::LoadIndividual(const std::string& sId, Lines aLines)
{
	// Empty optionals tell a missing fact from one without a value. The later of two equal facts
	// wins.
	std::optional<std::string_view> sName, sNick, sSex, sBirth, sDeath;
	bool bInFamily = false;
	for (auto fact = std::ranges::find_if(aLines, BeginsFact); fact != aLines.end();) {
		const auto next = std::find_if(fact + 1, aLines.end(), BeginsFact);
		// Looks only at the lines of the current fact, so a birth cannot pick up the date of a
		// death. If the detail is missing, the one kept before stays.
		auto TakeDetail = [&](std::optional<std::string_view>& sKept, std::string_view sStart) {
			if (const auto sValue = FirstValueBehind({fact, next}, sStart))
				sKept = sValue;
		};
		if (fact->starts_with("1 NAME")) {
			sName = ValueBehind(*fact, "1 NAME");
			TakeDetail(sNick, "2 NICK");
		} else if (fact->starts_with("1 SEX"))
			sSex = ValueBehind(*fact, "1 SEX");
		else if (fact->starts_with("1 BIRT"))
			TakeDetail(sBirth, "2 DATE");
		else if (fact->starts_with("1 DEAT"))
			TakeDetail(sDeath, "2 DATE");
		bInFamily |= fact->starts_with("1 FAMS") || fact->starts_with("1 FAMC");
		fact = next;
	}
	// Someone without a name, a sex or a tie to a family is left out, yet the load goes on.
	if (!sName || !sSex || !bInFamily || sId.empty())
		return;
	// "Ada /Smith/" gives the forename "Ada" and the surname "Smith". Without slashes the whole
	// name is the forename and the surname stays empty.
	m_aIndividuals[sId] = {.m_sId = sId,
						   .m_sForename = AsName(WithoutTrailingBlanks(sName->substr(0, sName->find('/')))),
						   .m_sSurname = AsName(Enclosed(*sName, '/')),
						   .m_sNick = AsName(sNick.value_or("")),
						   .m_bMale = sSex->starts_with('M'),
						   .m_DOB = ParseDateString(sBirth.value_or("")),
						   .m_DOD = ParseDateString(sDeath.value_or(""))};
}

// A marriage or a divorce takes the next date in the record, even that of something else. But nobody is
// divorced by "1 DIV N", or on the day of a wedding that is told after it.
void Gedcom::LoadFamily(const std::string& sId, Lines aLines)
{
	GedcomFamily family;
	bool bMarriageOpen = false, bDivorceOpen = false;
	for (std::string_view sLine : aLines) {
		if (sLine.starts_with("1 HUSB"))
			family.m_sHusbandId = Enclosed(sLine, '@');
		else if (sLine.starts_with("1 WIFE"))
			family.m_sWifeId = Enclosed(sLine, '@');
		else if (sLine.starts_with("1 CHIL") && family.m_asChildId.size() < kiMostChildren)
			family.m_asChildId.emplace_back(Enclosed(sLine, '@'));
		else if (const auto sDate = ValueBehind(sLine, "2 DATE")) {
			// The exchange closes the open event, so later dates in the record do not overwrite
			// this one.
			if (std::exchange(bMarriageOpen, false))
				family.m_DOM = ParseDateString(*sDate);
			if (std::exchange(bDivorceOpen, false))
				family.m_DOD = ParseDateString(*sDate);
		}
		if (sLine.starts_with("1 MARR"))
			bMarriageOpen = true, bDivorceOpen = false;
		else if (sLine.starts_with("1 DIV"))
			bDivorceOpen = !sLine.starts_with("1 DIV N");
	}
	// The size is taken before the family is appended, so it is the new family's index. A repeated
	// id finds its old index and replaces that family.
	const auto [place, bNew] = m_aFamilyPlaces.try_emplace(sId, m_aFamilies.size());
	(bNew ? m_aFamilies.emplace_back() : m_aFamilies[place->second]) = std::move(family);
}

void Gedcom::NoteFamiliesOfPeople()
{
	for (size_t i = 0; i < m_aFamilies.size(); ++i) {
		auto Note = [&](const std::string& sId) {
			std::vector<size_t>& aFamilies = m_aFamiliesOf[sId];
			// Families are visited in rising order, so a look at the last entry is enough to keep
			// one from being noted twice for somebody it names twice.
			if (aFamilies.empty() || aFamilies.back() != i)
				aFamilies.push_back(i);
		};
		Note(m_aFamilies[i].m_sHusbandId);
		Note(m_aFamilies[i].m_sWifeId);
		std::ranges::for_each(m_aFamilies[i].m_asChildId, Note);
	}
}

// ---- Asking

std::vector<Gedcom::Link> Gedcom::GetLinks(const Individual& person) const
{
	std::vector<Link> aLinks;
	const auto families = m_aFamiliesOf.find(person.m_sId);
	if (families == m_aFamiliesOf.end())
		return aLinks;

	std::unordered_map<const Individual*, size_t> aPlaces;
	for (size_t iFamily : families->second) {
		const GedcomFamily& family = m_aFamilies[iFamily];
		// Of two links between the same people the later one holds.
		auto Add = [&](const std::string& sId, Kin eKin) {
			// A family may name people who were not kept; they get no link, and nobody is linked
			// to themselves.
			const auto other = m_aIndividuals.find(sId);
			if (other == m_aIndividuals.end() || sId == person.m_sId)
				return;
			// aPlaces remembers where each relative stands in the list. A later link overwrites
			// the earlier one there, so each relative appears once and the order stays.
			const auto [place, bNew] = aPlaces.try_emplace(&other->second, aLinks.size());
			(bNew ? aLinks.emplace_back() : aLinks[place->second]) = {&other->second, eKin, &family};
		};
		// The person's own role decides the rest: to a husband or wife the children are Child, to
		// a child they are Sibling and the couple Parent.
		const bool bSpouse = person.m_sId == family.m_sHusbandId || person.m_sId == family.m_sWifeId;
		Add(family.m_sHusbandId, bSpouse ? Kin::Partner : Kin::Parent);
		Add(family.m_sWifeId, bSpouse ? Kin::Partner : Kin::Parent);
		for (const std::string& sChild : family.m_asChildId)
			Add(sChild, bSpouse ? Kin::Child : Kin::Sibling);
	}
	return aLinks;
}

std::vector<const Individual*> Gedcom::GetOwnerCandidates() const
{
	// A birth date is required, because the sorting here and IndividualToSelectionString both
	// dereference it.
	std::vector<const Individual*> aLiving;
	for (const auto& [sId, person] : m_aIndividuals)
		if (person.m_DOB && !person.m_DOD)
			aLiving.push_back(&person);

	auto Birthday = [](const Individual* p) {
		// Arrays compare element by element, so the year decides first, then the month, then the
		// day.
		return std::array{p->m_DOB->year(), p->m_DOB->month(), p->m_DOB->date()};
	};
	// The youngest come first. On the same birthday the forename decides regardless of case, and
	// full ties keep the order of the map.
	std::ranges::stable_sort(aLiving, [&](const Individual* a, const Individual* b) {
		if (Birthday(a) != Birthday(b))
			return Birthday(a) > Birthday(b);
		return ToUpperCase(a->m_sForename) < ToUpperCase(b->m_sForename);
	});
	return aLiving;
}

std::string Gedcom::IndividualToSelectionString(const Individual& person)
{
	// Needs a person with a birth date, as GetOwnerCandidates returns.
	const std::string& sBorn = person.m_DOB->text(); // it begins with the day of the week
	// Cutting at the first blank drops the weekday but keeps the blank itself, which then follows
	// the comma.
	return person.m_sForename + " " + person.m_sSurname + "," + sBorn.substr(sBorn.find(' '));
}

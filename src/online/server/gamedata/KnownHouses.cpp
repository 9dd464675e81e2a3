#include "online/server/gamedata/KnownHouses.h"

#include "data/config/GameConfig.h"
#include "engine/utility/LocalStorage.h"
#include "online/server/ServerManager.h"
#include "online/server/ServiceSettings.h"
#include "platform/base/Members.h"

namespace {
constexpr const char *ksStored = "KnownHouses", *ksMarks = "marks", *ksNames = "names";
constexpr size_t kuHousesMax = 20;
// So many sign-ins may a service forget that has to go on with an older copy of its store.
constexpr size_t kuMarksMax = 50;

std::string KeyOfOwn()
{
	return std::to_string(int64_t(ServerManager::Instance()->GetDatabaseUserID())) + " " +
		   ServiceSettings::Instance()->m_sAddress;
}

// Without the device's id, which stands before it. Alone that tells no house from another.
std::string ChanceOf(const std::string& sMark)
{
	const size_t iEndOfID = sMark.find('/');
	return iEndOfID == sMark.npos ? "" : sMark.substr(iEndOfID + 1);
}

// Counted from the oldest; -1 for one that the house never had here.
ptrdiff_t PlaceOf(const std::string& sMark, const Value& house)
{
	const std::span<const Value> aMarks = ListOf(house, ksMarks);
	const auto found = std::ranges::find(aMarks, Value(ChanceOf(sMark)));
	return found == aMarks.end() ? -1 : found - aMarks.begin();
}
} // namespace

KnownHouses::KnownHouses()
	: m_Houses(Value::parse(LocalStorage::Instance()->GetString(ksStored).value_or(""), nullptr, false))
{
	if (!m_Houses.is_object())
		m_Houses = Value::object();
}

void KnownHouses::Write() const
{
	LocalStorage::Instance()->SetString(ksStored,
										m_Houses.dump(-1, ' ', false, Value::error_handler_t::replace));
}

// ---- Marks

bool KnownHouses::Knows(const std::string& sMark) const
{
	return std::ranges::any_of(m_Houses, [&](const Value& house) { return PlaceOf(sMark, house) >= 0; });
}

bool KnownHouses::CameBefore(const std::string& sEarlier, const std::string& sLater) const
{
	return std::ranges::any_of(m_Houses, [&](const Value& house) {
		const ptrdiff_t iEarlier = PlaceOf(sEarlier, house);
		return iEarlier >= 0 && iEarlier < PlaceOf(sLater, house);
	});
}

void KnownHouses::GetsMark(const std::string& sMark)
{
	const std::string& sFound = GameConfig::LAST_DEVICE_ID;
	std::string sKnownAs = KeyOfOwn();
	for (const auto& [sKey, house] : m_Houses.items())
		if (PlaceOf(sFound, house) >= 0)
			sKnownAs = sKey; // the service has moved since
	// One that nobody has played yet is not the one that was known by this number.
	Value house = sFound.empty() ? Value::object() : m_Houses.value(sKnownAs, Value::object());
	m_Houses.erase(sKnownAs);

	// Before somebody else's mark this device is sure of nothing: the service may have got another store,
	// where another house has this number.
	Value marks = PlaceOf(sFound, house) >= 0 ? house[ksMarks] : Value::array();
	for (const std::string& sChance : {ChanceOf(sFound), ChanceOf(sMark)})
		if (!sChance.empty() && !std::ranges::count(marks, Value(sChance)))
			marks.push_back(sChance);
	while (marks.size() > kuMarksMax)
		marks.erase(0);
	house[ksMarks] = std::move(marks);

	m_Houses[KeyOfOwn()] = std::move(house);
	while (m_Houses.size() > kuHousesMax)
		m_Houses.erase(m_Houses.begin());
	Write();
}

// ---- Names

std::vector<std::string> KnownHouses::GetNames() const
{
	std::vector<std::string> aNames;
	for (const Value& name : ListOf(Member(m_Houses, KeyOfOwn()), ksNames))
		aNames.push_back(TextOf(name));
	return aNames;
}

void KnownHouses::KeepNames(const std::vector<std::string>& aNames)
{
	m_Houses[KeyOfOwn()][ksNames] = aNames;
	Write();
}

#include "service/events/Call.h"
#include "service/events/Events.h"

// What the game writes down for the people who look after it.
namespace service {
namespace {
// The whole log, and what a line takes besides its texts.
constexpr int64_t kiLogBytes = 16 << 20, kiLineBytes = 100;
// Reports of trouble may hold a whole save; its beginning tells enough.
constexpr size_t kuLongestText = 20000;
} // namespace

void Call::Log(const std::string& sName, const std::string& sDescription)
{
	const std::string sKept = sDescription.substr(0, kuLongestText);
	// A line's id is the number of bytes ever logged, so the ids tell how far back the log may reach.
	const int64_t iEnd =
		m_Store.Number("SELECT max(id) FROM log") + kiLineBytes + std::ssize(sName) + std::ssize(sKept);
	m_Store.Run("INSERT INTO log (id, time, account, name, description) VALUES (?, ?, ?, ?, ?)", iEnd, m_iNow,
				Player(), sName, sKept);
	m_Store.Run("DELETE FROM log WHERE id <= ?", iEnd - kiLogBytes);
}

Value AddText(Call& call)
{
	call.Log("", TextOf(call.m_Attributes, "CC_description", SIZE_MAX));
	return Value::object();
}

Value AddRecord(Call& call)
{
	call.Log(TextOf(call.m_Attributes, "logName"), TextOf(call.m_Attributes, "description", SIZE_MAX));
	return Value::object();
}

Value AddAdvert(Call& call)
{
	const Value& record = ObjectOf(call.m_Attributes, "params");
	call.Log(TextOf(record, "logName"), record.dump());
	return Value::object();
}
} // namespace service

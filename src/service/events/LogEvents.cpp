#include "service/events/Call.h"
#include "service/events/Events.h"

// What the game writes down for the people who look after it.
namespace service {
namespace {
constexpr int kiMostLines = 50000;
constexpr size_t kuLongestText = 20000;

// Reports of trouble may hold a whole save; its beginning tells enough.
std::string Shorten(const Value& attributes, const char* sName)
{
	return TextOf(attributes, sName, SIZE_MAX).substr(0, kuLongestText);
}
} // namespace

void Call::Log(const std::string& sName, const std::string& sDescription)
{
	m_Store.Run("INSERT INTO log (time, account, name, description) VALUES (?, ?, ?, ?)", m_iNow, Player(),
				sName, sDescription);
	m_Store.Run("DELETE FROM log WHERE id <= ?", m_Store.LastId() - kiMostLines);
}

Value AddText(Call& call)
{
	call.Log("", Shorten(call.m_Attributes, "CC_description"));
	return Value::object();
}

Value AddRecord(Call& call)
{
	call.Log(TextOf(call.m_Attributes, "logName"), Shorten(call.m_Attributes, "description"));
	return Value::object();
}

Value AddAdvert(Call& call)
{
	const Value& record = ObjectOf(call.m_Attributes, "params");
	call.Log(TextOf(record, "logName"), record.dump());
	return Value::object();
}
} // namespace service

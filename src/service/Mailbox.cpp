#include "service/Mailbox.h"

#include "service/Store.h"

namespace service {
namespace {
// Whoever never comes back doesn't gather letters for ever.
constexpr int64_t kiMostLetters = 200;
} // namespace

void Mailbox::Add(Address address, const char* sBox, const Value& letter)
{
	m_Store.Run("INSERT INTO mail (account, sender, box, body) VALUES (?, ?, ?, ?)", address.m_iTo,
				address.m_iFrom, sBox, letter.dump());
	if (m_Store.Number("SELECT count(*) FROM mail WHERE account = ? AND box = ?", address.m_iTo, sBox) <=
		kiMostLetters)
		return;
	// Whoever has written most loses their oldest letter, so a flood washes away only itself. Where each has
	// written as much, half of the box is for those who have lived here longest, and half for the newest.
	m_Store.Run("DELETE FROM mail WHERE id = (SELECT min(id) FROM mail WHERE account = ?1 AND box = ?2 "
				"GROUP BY sender ORDER BY count(*) DESC, sender IN (SELECT DISTINCT sender FROM mail "
				"WHERE account = ?1 AND box = ?2 ORDER BY sender LIMIT ?3), min(id) LIMIT 1)",
				address.m_iTo, sBox, kiMostLetters / 2);
}

void Mailbox::TakeBack(Address address, const char* sCode)
{
	m_Store.Run("DELETE FROM mail WHERE account = ? AND box = 'messages' AND sender = ? AND "
				"json_extract(body, '$.extCode') = ?",
				address.m_iTo, address.m_iFrom, sCode);
}

void Mailbox::Say(int64_t iAccount, const std::string& sText)
{
	Tell({.m_iTo = iAccount}, {{"@class", ".ScriptMessage"}, {"data", {{"alert", sText}}}});
}

Value Mailbox::Notifications(int64_t iAccount)
{
	Value list = Value::array();
	auto mail = m_Store.Ask(
		"SELECT id, body FROM mail WHERE account = ? AND box = 'notifications' ORDER BY id", iAccount);
	while (mail.Next()) {
		Value letter = {{"_id", {{"$oid", mail.Text(0)}}}};
		letter.update(Value::parse(mail.Text(1)));
		list.push_back(std::move(letter));
	}
	return list;
}

Value Mailbox::Messages(int64_t iAccount)
{
	Value list = Value::array();
	auto mail =
		m_Store.Ask("SELECT id, body FROM mail WHERE account = ? AND box = 'messages' ORDER BY id", iAccount);
	while (mail.Next()) {
		Value letter = {{"messageId", mail.Text(0)}};
		letter.update(Value::parse(mail.Text(1)));
		list.push_back(std::move(letter));
	}
	return list;
}

void Mailbox::Delete(int64_t iAccount, const char* sBox, int64_t iID)
{
	m_Store.Run("DELETE FROM mail WHERE id = ? AND account = ? AND box = ?", iID, iAccount, sBox);
}
} // namespace service

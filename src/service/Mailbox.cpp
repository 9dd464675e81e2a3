#include "service/Mailbox.h"

#include "service/Store.h"

namespace service {
namespace {
// Whoever never comes back doesn't gather letters for ever.
constexpr int kiMostLetters = 200;
} // namespace

void Mailbox::Add(int64_t iAccount, const char* sBox, const Value& letter)
{
	m_Store.Run("INSERT INTO mail (account, box, body) VALUES (?, ?, ?)", iAccount, sBox, letter.dump());
	m_Store.Run("DELETE FROM mail WHERE id <= (SELECT id FROM mail WHERE account = ?1 AND box = ?2 "
				"ORDER BY id DESC LIMIT 1 OFFSET ?3) AND account = ?1 AND box = ?2",
				iAccount, sBox, kiMostLetters);
}

void Mailbox::Say(int64_t iAccount, const std::string& sText)
{
	Tell(iAccount, {{"@class", ".ScriptMessage"}, {"data", {{"alert", sText}}}});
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

#pragma once

#include <span>

#include "online/server/ServerReplies.h"

// A row of Requests.inc: what one kind of request sends, how it is treated on its way, and who hears the
// answer.
struct WireRow
{
	// How an event says who sends it.
	enum Head : unsigned
	{
		NoHead = 0,
		User = 1,	// "CC_UserID"
		Login = 2,	// "CC_LoginID"
		Number = 4, // "CC_RequestID"
		Packed = 8, // {"attributes": {"UserID", "LoginID"}}
	};
	enum Trait : unsigned
	{
		Plain = 0,
		Retry = 1,		 // sent again until it is answered, as often as the service's flags say
		SlowRetry = 2,	 // the same, once a minute
		Visiting = 4,	 // may be asked in a neighbour's house, even when saves go straight to the service
		Vital = 8,		 // the game can't go on without it: the player sees its failure
		OwnHandler = 16, // its step gets errors too, and whatever the state of the session
		Unsent = 32,	 // counts as started though nothing is sent, and so ends by the time-out
		Once = 64,		 // would count twice if it had arrived after all, so the player can't try it again
	};

	int m_iCode;
	// A request without an event is dropped, and nobody hears of it.
	const char* m_sEvent = nullptr;
	unsigned m_uHead = NoHead;
	// The names under which the caller's values go, in their order. One named "" stays at home.
	const char* m_aAttributes[4] = {};
	unsigned m_uTraits = Plain;
	ServerReplies::Step m_pStep = nullptr;
	// Touches up the caller's values before each sending, and gives the attributes that follow them.
	Value (*m_pPrepare)(ServerRequest& request) = nullptr;

	static std::span<const WireRow> All();
	// An unknown code has a row without an event.
	static const WireRow& Of(int iCode);
	bool Has(Trait eTrait) const { return m_uTraits & eTrait; }
	// The event's attributes, as the text of a JSON object. It lasts until the next is written.
	const std::string& Write(ServerRequest& request) const;
};

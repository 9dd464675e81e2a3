#pragma once

#include "platform/serial/Format.h"

// One change of the player's jewels, negative for spending.
struct JewelTransaction
{
	int32_t jewels = 0, originalJewels = 0;
	std::string description;

	template <class V> void Fields(V& v)
	{
		v("jewels", jewels);
		v("originalJewels", originalJewels);
		v("description", description);
	}
};

// The changes that the service hasn't heard of yet, oldest first, as their file holds them.
struct JewelTransactionQueue
{
	static constexpr const char* ksFile = "j_t.bin";
	static serial::Format Format()
	{
		return serial::Format()
			.Class<JewelTransactionQueue>("jewel.JewelTransactionQueue")
			.Class<JewelTransaction>("jewel.JewelTransaction");
	}

	std::vector<JewelTransaction> m_transactionList;

	template <class V> void Fields(V& v) { v("m_transactionList", m_transactionList); }
};

/*
 * Drops each transaction it is given, which is why HasTransactions can answer false.
 */
#include "server/JewelTransactionManager.h"

void JewelTransactionManager::AddTransaction(int32_t, int32_t, const std::string&) {}

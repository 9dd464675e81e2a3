#pragma once

#include <functional>

// Does a piece of work for each number below the count, on all cores. Faults don't stop the others: they
// are collected and thrown together, so that one run shows all that is wrong.
void ForEach(size_t iCount, const std::function<void(size_t)>& work);

#pragma once

#include <cstdint>

// Returns the number of heap allocations since the program started.
std::int64_t GetAllocationCount();

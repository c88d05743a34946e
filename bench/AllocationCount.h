#pragma once

#include <cstdint>

// The number of heap allocations since the program started.
std::int64_t GetAllocationCount();

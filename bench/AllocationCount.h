#pragma once

#include <cstdint>

// How often the program has asked for memory since its start.
std::int64_t GetAllocationCount();

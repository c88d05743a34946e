#pragma once

#include <cstddef>

namespace engine {

// How often the program has called operator new.
std::size_t GetAllocationCount();

} // namespace engine

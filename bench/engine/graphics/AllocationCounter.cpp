/*
 * Counts calls of the replaced global operator new in an atomic counter. It asks malloc for at
 * least one byte, since malloc may return null for a size of zero.
 */
#include "AllocationCounter.h"

#include <atomic>
#include <cstdlib>
#include <new>

namespace engine {

static std::atomic<std::size_t> allocationCount = 0;
std::size_t GetAllocationCount() { return allocationCount; }

} // namespace engine

void* operator new(std::size_t size) {
    ++engine::allocationCount;
    if (void* memory = std::malloc(size ? size : 1))
        return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }

/*
 * Replaces the global operator new and delete with versions built on malloc and free, so that each
 * call of this operator new raises an atomic counter for benchmarks to read.
 */
#include "AllocationCount.h"

#include <atomic>
#include <cstdlib>
#include <new>

namespace {

std::atomic<std::int64_t> allocationCount;

} // namespace

std::int64_t GetAllocationCount() { return allocationCount; }

void* operator new(std::size_t size) {
    ++allocationCount;
    if (void* memory = std::malloc(size))
        return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }

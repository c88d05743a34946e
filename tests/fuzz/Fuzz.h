#pragma once

#include "core/stream/ByteArrayInputStream.h"

#include <cstdint>
#include <span>

// Defined by each source file: loads the data as one kind of file, and uses the result as the client does. The only
// exception that invalid data may cause is the reader's own.
void Fuzz(std::span<const std::uint8_t> data);

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    try {
        Fuzz({data, size});
    } catch (const game::OutOfRangeError&) {
    }
    return 0;
}

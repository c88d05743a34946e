#pragma once

#include "core/stream/ByteArrayInputStream.h"

#include <cstdint>
#include <span>

// Each source defines it: load the bytes as one kind of file, and use what was loaded the way the game does. The only
// error that a file may cause is the reader's own.
void Fuzz(std::span<const std::uint8_t> data);

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    try {
        Fuzz({data, size});
    } catch (const game::OutOfRangeError&) {
    }
    return 0;
}

#pragma once

#include "core/stream/ByteArrayInputStream.h"

#include <cstdint>
#include <span>

// The fuzz target, which each source file defines for one file format: loads the data, and uses the result as the
// client does. Invalid data may only cause the exception of that format's reader, such as AssetError.
// It is static, as ./test links all fuzzers into one program.
static void Fuzz(std::span<const std::uint8_t> data);

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    try {
        Fuzz({data, size});
    } catch (const game::OutOfRangeError&) {
    }
    return 0;
}

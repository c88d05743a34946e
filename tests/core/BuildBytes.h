#pragma once

#include "core/stream/ByteArrayInputStream.h"
#include "core/stream/ByteArrayOutputStream.h"
#include "core/stream/ByteBuffer.h"

#include <cstdint>
#include <span>
#include <vector>

#include <gtest/gtest.h>

// Returns the data that `write` puts into a stream, for small data files.
template <class Write>
std::vector<std::uint8_t> BuildBytes(Write write) {
    game::ByteBuffer buffer;
    game::ByteArrayOutputStream stream(buffer);
    write(stream);
    return buffer.ToArray();
}

// Expects that `load` throws for the file truncated at any position. Each truncated copy has its own allocation, so
// that sanitizers detect reads beyond its end.
template <class Load>
void ExpectCutOffFilesThrow(std::span<const std::uint8_t> file, Load load) {
    for (std::size_t length = 1; length < file.size(); ++length) {
        const std::vector<std::uint8_t> piece(file.begin(), file.begin() + length);
        EXPECT_THROW(load(piece), game::OutOfRangeError) << "after " << length << " bytes";
    }
}

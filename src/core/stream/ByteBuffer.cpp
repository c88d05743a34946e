/*
 * Implements copying into and out of the buffer and its growth. Reading and writing share one
 * position, so SeekToBegin must come before reading content from its start.
 */
#include "core/stream/ByteBuffer.h"

#include "core/stream/ByteArrayInputStream.h"

#include <algorithm>
#include <limits>
#include <new>

namespace game {

void ByteBuffer::Write(std::span<const std::uint8_t> bytes) {
    EnsureCapacityForSpace(static_cast<std::int64_t>(bytes.size()));
    std::copy(bytes.begin(), bytes.end(), _buffer.begin() + _position);
    _position += static_cast<std::int32_t>(bytes.size());
}

std::uint8_t ByteBuffer::ReadByte() {
    std::uint8_t value;
    ReadBytes({&value, 1});
    return value;
}

void ByteBuffer::ReadBytes(std::span<std::uint8_t> target) {
    // The limit is the size of the storage, not the amount of content written.
    if (_buffer.size() - _position < target.size())
        throw OutOfRangeError();
    std::copy_n(_buffer.begin() + _position, target.size(), target.begin());
    _position += static_cast<std::int32_t>(target.size());
}

// Growing replaces the storage, which invalidates pointers obtained from Append or Reserve.
void ByteBuffer::EnsureCapacityForSpace(std::int64_t count) {
    const std::int64_t needed = _position + count;
    const std::int64_t capacity = static_cast<std::int64_t>(_buffer.size());
    if (needed <= capacity)
        return;
    if (needed > std::numeric_limits<std::int32_t>::max())
        throw std::bad_alloc();
    // Doubling keeps repeated small writes cheap: at position 60 of 64, 10 more bytes need 70 and
    // get 128.
    std::vector<std::uint8_t> grown(
        std::max(needed, std::min<std::int64_t>(capacity * 2, std::numeric_limits<std::int32_t>::max())));
    std::copy_n(_buffer.begin(), _position, grown.begin());
    _buffer = std::move(grown);
}

} // namespace game

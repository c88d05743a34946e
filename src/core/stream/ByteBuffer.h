#pragma once

#include <cstdint>
#include <span>
#include <utility>
#include <vector>

namespace game {

// A growable byte array with a write position, which is also the size of the content. After SeekToBegin, it reuses its
// memory without allocating.
class ByteBuffer {
public:
    explicit ByteBuffer(std::int32_t capacity = 64) : _buffer(capacity) {}
    explicit ByteBuffer(std::vector<std::uint8_t> storage) : _buffer(std::move(storage)) {}

    void WriteByte(std::uint8_t value) { Write({&value, 1}); }
    void Write(std::span<const std::uint8_t> bytes);
    std::uint8_t ReadByte();
    void ReadBytes(std::span<std::uint8_t> target);
    void EnsureCapacityForSpace(std::int64_t count);
    // Advances the position by `count` bytes. The caller must fill these in before the next call.
    std::uint8_t* Append(std::int32_t count) {
        if (static_cast<std::size_t>(_position) + static_cast<std::size_t>(count) > _buffer.size())
            EnsureCapacityForSpace(count);
        return _buffer.data() + std::exchange(_position, _position + count);
    }

    // Like Append, for a caller that doesn't know the exact size yet: reserves space for up to `most` bytes.
    std::uint8_t* Reserve(std::int32_t most) {
        if (static_cast<std::size_t>(_position) + static_cast<std::size_t>(most) > _buffer.size())
            EnsureCapacityForSpace(most);
        return _buffer.data() + _position;
    }
    void Commit(const std::uint8_t* end) { _position = static_cast<std::int32_t>(end - _buffer.data()); }

    std::vector<std::uint8_t>& GetBuffer() { return _buffer; }
    std::int32_t GetPosition() const { return _position; }
    std::vector<std::uint8_t> ToArray() const { return {_buffer.begin(), _buffer.begin() + _position}; }
    std::span<const std::uint8_t> AsArraySegment() const {
        return {_buffer.data(), static_cast<std::size_t>(_position)};
    }
    void SeekToBegin() { _position = 0; }

private:
    std::vector<std::uint8_t> _buffer; // its size is the capacity
    std::int32_t _position = 0;
};

} // namespace game

#pragma once

#include <cstdint>
#include <span>
#include <stdexcept>
#include <string>

namespace engine {
struct Vector2;
struct Vector3;
struct Color32;
} // namespace engine

namespace game {

enum class ByteArrayStreamSeek { Begin = 0, Current = 1, End = 2 };

// Thrown by a read beyond the end of the data. The function that loads the file catches it.
class OutOfRangeError : public std::out_of_range {
public:
    OutOfRangeError() : std::out_of_range("read past the end of the data") {}
};

// Reads the little-endian format of all data files: fixed-size integers, floats, compressed integers and strings with a
// byte count, unaligned. Doesn't copy the caller's bytes, so they must outlive the stream.
class ByteArrayInputStream {
public:
    ByteArrayInputStream() = default;
    explicit ByteArrayInputStream(std::span<const std::uint8_t> buffer, std::int32_t offset = 0)
        : _buffer(buffer), _position(offset) {}

    bool ReadBool() { return ReadByte() != 0; }
    std::int8_t ReadSByte() { return static_cast<std::int8_t>(ReadByte()); }
    std::uint8_t ReadByte() { return *Take(1); }
    std::int16_t ReadShort() { return static_cast<std::int16_t>(ReadUShort()); }
    std::uint16_t ReadUShort() { return static_cast<std::uint16_t>(ReadBytes<2>()); }
    std::int32_t ReadInt() { return static_cast<std::int32_t>(ReadUInt()); }
    std::uint32_t ReadUInt() { return static_cast<std::uint32_t>(ReadBytes<4>()); }
    std::int64_t ReadLong() { return static_cast<std::int64_t>(ReadULong()); }
    std::uint64_t ReadULong() { return ReadBytes<8>(); }
    float ReadFloat();
    double ReadDouble();
    std::int32_t ReadCompressedInt();
    std::string ReadCompressedUTF8();
    std::string ReadCompressedUTF16() { return ReadUTF16(ReadCompressedInt()); }
    std::string ReadUTF16(std::int32_t byteCount); // returns UTF-8
    void ReadVector2(engine::Vector2& value);
    void ReadVector3(engine::Vector3& value);
    void ReadColor32(engine::Color32& value);

    // Validates the number of records that need at least `bytesEach` bytes each. Throws if the remaining data is too
    // short, so that a loader can safely allocate memory for `count` records.
    std::int32_t CheckCount(std::int32_t count, std::int32_t bytesEach) const;

    // Doesn't limit the position: a later read throws instead.
    std::int32_t Seek(std::int32_t offset, ByteArrayStreamSeek whence);
    void Skip(std::int32_t count);

    std::int32_t GetLength() const { return static_cast<std::int32_t>(_buffer.size()); }
    std::int32_t GetPosition() const { return _position; }
    bool IsValid() const { return _buffer.data() != nullptr; }
    bool Eof() const { return _position >= GetLength(); }

    static std::int16_t ReadShort(std::span<const std::uint8_t> bytes, std::int32_t offset);
    static std::uint16_t ReadUShort(std::span<const std::uint8_t> bytes, std::int32_t offset);
    static std::int32_t ReadInt(std::span<const std::uint8_t> bytes, std::int32_t offset);
    static std::uint32_t ReadUInt(std::span<const std::uint8_t> bytes, std::int32_t offset);

private:
    // Returns a pointer to the next `count` bytes and skips them.
    const std::uint8_t* Take(std::int32_t count) {
        if (_position < 0 || count < 0 || GetLength() - _position < count)
            throw OutOfRangeError();
        const std::uint8_t* start = _buffer.data() + _position;
        _position += count;
        return start;
    }
    template <int Count>
    std::uint64_t ReadBytes() {
        const std::uint8_t* bytes = Take(Count);
        std::uint64_t value = 0;
        for (int i = 0; i < Count; ++i)
            value |= static_cast<std::uint64_t>(bytes[i]) << (8 * i);
        return value;
    }

    std::span<const std::uint8_t> _buffer;
    std::int32_t _position = 0;
};

} // namespace game

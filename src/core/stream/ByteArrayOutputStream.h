/*
 * Declares the writing counterpart of ByteArrayInputStream. The inline functions convert signed
 * values to unsigned ones of the same width and pass them to WriteBytes with their size, so the
 * byte order is decided in one place. The stream keeps no position of its own: the buffer does,
 * and several streams on one buffer would continue after each other.
 */
#pragma once

#include <cstdint>
#include <span>
#include <string_view>

namespace engine {
struct Vector2;
struct Vector3;
struct Color32;
} // namespace engine

namespace game {

class ByteBuffer;

// Writes the format of ByteArrayInputStream to the end of a buffer, which the caller owns.
class ByteArrayOutputStream {
public:
    explicit ByteArrayOutputStream(ByteBuffer& stream) : _stream(stream) {}

    void WriteBool(bool value) { WriteByte(value ? 1 : 0); }
    void WriteSByte(std::int8_t value) { WriteByte(static_cast<std::uint8_t>(value)); }
    void WriteByte(std::uint8_t value) { WriteBytes(value, 1); }
    void WriteShort(std::int16_t value) { WriteBytes(static_cast<std::uint16_t>(value), 2); }
    void WriteUShort(std::uint16_t value) { WriteBytes(value, 2); }
    void WriteInt(std::int32_t value) { WriteBytes(static_cast<std::uint32_t>(value), 4); }
    void WriteUInt(std::uint32_t value) { WriteBytes(value, 4); }
    void WriteLong(std::int64_t value) { WriteBytes(static_cast<std::uint64_t>(value), 8); }
    void WriteULong(std::uint64_t value) { WriteBytes(value, 8); }
    void WriteFloat(float value);
    void WriteDouble(double value);
    void WriteCompressedInt(std::int32_t value); // for lengths and counts; must not be negative
    void WriteCompressedUTF8(std::string_view text);
    void WriteCompressedUTF16(std::string_view utf8);
    void WriteVector2(const engine::Vector2& value);
    void WriteVector3(const engine::Vector3& value);
    void WriteColor32(const engine::Color32& value);

    // These replace bytes that already exist and never grow the span. They throw OutOfRangeError
    // if the value doesn't fit at the offset.
    static void WriteShort(std::span<std::uint8_t> bytes, std::int32_t offset, std::int16_t value);
    static void WriteInt(std::span<std::uint8_t> bytes, std::int32_t offset, std::int32_t value);

private:
    void WriteBytes(std::uint64_t value, int count);

    // Held by reference, so the buffer must outlive the stream.
    ByteBuffer& _stream;
};

} // namespace game

/*
 * Encodes values as little-endian bytes and appends them to the ByteBuffer. Numbers of fixed size
 * end up in WriteBytes, floats after their bits are reinterpreted as integers, while strings write
 * a compressed byte count followed by their content. The static functions are separate from this
 * path: they overwrite bytes at a given offset of a span and move no position.
 */
#include "core/stream/ByteArrayOutputStream.h"

#include "core/stream/ByteArrayInputStream.h"
#include "core/stream/ByteBuffer.h"
#include "engine/math/Vector.h"
#include "engine/text/Utf.h"

#include <bit>
#include <vector>

namespace game {
namespace {

void StoreLittleEndian(std::span<std::uint8_t> bytes, std::int32_t offset, std::uint32_t value, std::size_t count) {
    // The size is compared with the count first, because the unsigned subtraction would otherwise
    // wrap. For 4 bytes in a span of 10, offset 6 is the last one accepted.
    if (offset < 0 || bytes.size() < count || static_cast<std::size_t>(offset) > bytes.size() - count)
        throw OutOfRangeError();
    for (std::size_t i = 0; i < count; ++i)
        bytes[offset + i] = static_cast<std::uint8_t>(value >> (8 * i));
}

} // namespace

// The count must not exceed 8, the size of the local array. The value 0x1234 with a count of 2
// becomes 34 12.
void ByteArrayOutputStream::WriteBytes(std::uint64_t value, int count) {
    std::uint8_t bytes[8];
    for (int i = 0; i < count; ++i)
        bytes[i] = static_cast<std::uint8_t>(value >> (8 * i));
    _stream.Write({bytes, static_cast<std::size_t>(count)});
}

void ByteArrayOutputStream::WriteFloat(float value) { WriteUInt(std::bit_cast<std::uint32_t>(value)); }

void ByteArrayOutputStream::WriteDouble(double value) { WriteULong(std::bit_cast<std::uint64_t>(value)); }

void ByteArrayOutputStream::WriteCompressedInt(std::int32_t value) {
    auto rest = static_cast<std::uint32_t>(value);
    // Each pass emits the lowest seven bits with the continuation bit set. 300 gives AC, since 300
    // & 0x7F is 44, and leaves 2 as the final byte.
    for (; rest > 127; rest >>= 7)
        WriteByte(static_cast<std::uint8_t>((rest & 0x7F) | 0x80));
    WriteByte(static_cast<std::uint8_t>(rest));
}

void ByteArrayOutputStream::WriteCompressedUTF8(std::string_view text) {
    // The repair comes before the count is written, because it can change the length and the count
    // must match the bytes that follow.
    const std::string valid = engine::RepairUtf8(text);
    WriteCompressedInt(static_cast<std::int32_t>(valid.size()));
    _stream.Write({reinterpret_cast<const std::uint8_t*>(valid.data()), valid.size()});
}

void ByteArrayOutputStream::WriteCompressedUTF16(std::string_view utf8) {
    const std::u16string units = engine::ToUtf16(utf8);
    // The count is in bytes, so a character outside the basic plane, which takes two units, adds
    // 4.
    WriteCompressedInt(static_cast<std::int32_t>(units.size() * 2));
    for (const char16_t unit : units)
        WriteUShort(unit);
}

void ByteArrayOutputStream::WriteVector2(const engine::Vector2& value) {
    WriteFloat(value.x);
    WriteFloat(value.y);
}

void ByteArrayOutputStream::WriteVector3(const engine::Vector3& value) {
    WriteFloat(value.x);
    WriteFloat(value.y);
    WriteFloat(value.z);
}

void ByteArrayOutputStream::WriteColor32(const engine::Color32& value) {
    // The channel order must stay the same as in ReadColor32.
    for (const std::uint8_t channel : {value.r, value.g, value.b, value.a})
        WriteByte(channel);
}

void ByteArrayOutputStream::WriteShort(std::span<std::uint8_t> bytes, std::int32_t offset, std::int16_t value) {
    StoreLittleEndian(bytes, offset, static_cast<std::uint16_t>(value), 2);
}

void ByteArrayOutputStream::WriteInt(std::span<std::uint8_t> bytes, std::int32_t offset, std::int32_t value) {
    StoreLittleEndian(bytes, offset, static_cast<std::uint32_t>(value), 4);
}

} // namespace game

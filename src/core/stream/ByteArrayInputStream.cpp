/*
 * Decodes values of more than one byte from a byte span. The reading functions get their bytes
 * through Take, directly or by way of ReadByte and ReadBytes, and Take checks the range before it
 * advances the position. Composite values are read field by field, so the order of the statements
 * is the file format. Seek and Skip only move the position, and CheckCount compares a record count
 * with what is left before a loader allocates memory.
 */
#include "core/stream/ByteArrayInputStream.h"

#include "engine/math/Vector.h"
#include "engine/text/Utf.h"

#include <bit>

namespace game {

float ByteArrayInputStream::ReadFloat() { return std::bit_cast<float>(ReadUInt()); }

double ByteArrayInputStream::ReadDouble() { return std::bit_cast<double>(ReadULong()); }

// Each byte holds seven bits, lowest group first, and a set top bit announces another byte. The
// bytes AC 02 give 0x2C + (2 << 7) = 44 + 256 = 300.
std::int32_t ByteArrayInputStream::ReadCompressedInt() {
    std::uint32_t result = 0;
    std::uint8_t byte;
    unsigned shift = 0;
    do {
        byte = ReadByte();
        // The modulo keeps the shift below 32, since shifting a 32-bit value by its full width or
        // more is undefined.
        result |= static_cast<std::uint32_t>(byte & 0x7F) << (shift % 32);
        shift += 7;
    } while (byte & 0x80);
    return static_cast<std::int32_t>(result);
}

std::string ByteArrayInputStream::ReadCompressedUTF8() {
    const std::int32_t count = ReadCompressedInt();
    // A negative count makes Take throw, so the cast to an unsigned size never reaches the text
    // functions with one.
    return engine::RepairUtf8({reinterpret_cast<const char*>(Take(count)), static_cast<std::size_t>(count)});
}

// The count is in bytes, not in UTF-16 units. Take runs first, so a negative or excessive count
// throws before the string is allocated.
std::string ByteArrayInputStream::ReadUTF16(std::int32_t count) {
    const std::uint8_t* bytes = Take(count);
    std::u16string units(count / 2, u'\0');
    for (std::size_t i = 0; i < units.size(); ++i)
        units[i] = static_cast<char16_t>(bytes[2 * i] | bytes[2 * i + 1] << 8);
    // An odd count leaves one byte without a partner. It is consumed too, and a replacement
    // character stands in for it.
    if (count % 2)
        units += u'\xFFFD';
    return engine::ToUtf8(units);
}

void ByteArrayInputStream::ReadVector2(engine::Vector2& value) {
    value.x = ReadFloat();
    value.y = ReadFloat();
}

void ByteArrayInputStream::ReadVector3(engine::Vector3& value) {
    value.x = ReadFloat();
    value.y = ReadFloat();
    value.z = ReadFloat();
}

void ByteArrayInputStream::ReadColor32(engine::Color32& value) {
    value.r = ReadByte();
    value.g = ReadByte();
    value.b = ReadByte();
    value.a = ReadByte();
}

std::int32_t ByteArrayInputStream::CheckCount(std::int32_t count, std::int32_t bytesEach) const {
    // The product is computed in 64 bits because it could overflow 32. With 10 bytes left and 4
    // bytes each, a count of 2 passes and 3 throws.
    if (count < 0 || static_cast<std::int64_t>(count) * bytesEach > static_cast<std::int64_t>(GetLength()) - _position)
        throw OutOfRangeError();
    return count;
}

std::int32_t ByteArrayInputStream::Seek(std::int32_t offset, ByteArrayStreamSeek whence) {
    switch (whence) {
        case ByteArrayStreamSeek::Begin:
            _position = offset;
            break;
        case ByteArrayStreamSeek::Current:
            Skip(offset);
            break;
        case ByteArrayStreamSeek::End:
            // The offset counts backwards from the end: 4 in a stream of 100 bytes leads to
            // position 96.
            _position =
                static_cast<std::int32_t>(static_cast<std::uint32_t>(GetLength()) - static_cast<std::uint32_t>(offset));
            break;
    }
    return _position;
}

void ByteArrayInputStream::Skip(std::int32_t count) {
    // Unsigned arithmetic makes an overflow wrap instead of being undefined. A negative count
    // moves backwards.
    _position = static_cast<std::int32_t>(static_cast<std::uint32_t>(_position) + static_cast<std::uint32_t>(count));
}

// The static versions read through a temporary stream, so an offset outside the bytes throws
// OutOfRangeError here as well.
std::int16_t ByteArrayInputStream::ReadShort(std::span<const std::uint8_t> bytes, std::int32_t offset) {
    return ByteArrayInputStream(bytes, offset).ReadShort();
}

std::uint16_t ByteArrayInputStream::ReadUShort(std::span<const std::uint8_t> bytes, std::int32_t offset) {
    return ByteArrayInputStream(bytes, offset).ReadUShort();
}

std::int32_t ByteArrayInputStream::ReadInt(std::span<const std::uint8_t> bytes, std::int32_t offset) {
    return ByteArrayInputStream(bytes, offset).ReadInt();
}

std::uint32_t ByteArrayInputStream::ReadUInt(std::span<const std::uint8_t> bytes, std::int32_t offset) {
    return ByteArrayInputStream(bytes, offset).ReadUInt();
}

} // namespace game

/*
 * Turns typed values into the bytes of a game message and appends them to the stream it was given.
 * A single value is a type byte followed by its content, with numbers in little-endian order,
 * while a list has one head with the element type and count, then bare elements. Nested records go
 * back through Packet::Write, which calls these functions in turn, so bytes land in call order. A
 * string or list that is too long throws NetworkWriteError and leaves whatever was appended
 * earlier in the stream.
 */
#include "net/packet/NetworkWriter.h"

#include "core/stream/ByteBuffer.h"
#include "net/packet/Packet.h"

#include <algorithm>
#include <bit>
#include <limits>
#include <type_traits>

namespace game {
namespace {

// Returns the address after the value, so that callers can continue there. The 16-bit value 0x012C
// is stored as 2C 01.
template <class Value>
std::uint8_t* StoreValue(std::uint8_t* target, Value value) { // stores the value in little-endian order
    for (std::size_t i = 0; i < sizeof value; ++i)
        target[i] = static_cast<std::uint8_t>(value >> 8 * i);
    return target + sizeof value;
}

// The limit also guarantees that the length fits the two bytes stored before the text.
void CheckStringLength(std::string_view text) {
    if (text.size() > NetworkWriter::MaxStringLength)
        throw NetworkWriteError("a string of " + std::to_string(text.size()) + " bytes exceeds the limit");
}

} // namespace

template <class Value>
void NetworkWriter::WriteTagged(NetworkSerializeType tag, Value value) {
    std::uint8_t* const target = _stream.Append(1 + sizeof value);
    *target = static_cast<std::uint8_t>(tag);
    StoreValue(target + 1, value);
}
// The inline functions in the header call this template from other source files, which can't see
// its definition. Each unsigned width they pass must therefore be instantiated here.
template void NetworkWriter::WriteTagged(NetworkSerializeType, std::uint8_t);
template void NetworkWriter::WriteTagged(NetworkSerializeType, std::uint16_t);
template void NetworkWriter::WriteTagged(NetworkSerializeType, std::uint32_t);
template void NetworkWriter::WriteTagged(NetworkSerializeType, std::uint64_t);

void NetworkWriter::WriteRequestCode(std::uint8_t code) { *_stream.Append(1) = code; }
void NetworkWriter::WriteParameterCode(std::uint8_t code) { *_stream.Append(1) = code; }
void NetworkWriter::WriteParameterCount(std::int32_t count) {
    // Must stay exactly two bytes wide, because Packet::Write writes 0 here first and later
    // overwrites both bytes with the real count.
    StoreValue(_stream.Append(2), static_cast<std::uint16_t>(count));
}

void NetworkWriter::WriteFloat(float value) {
    // A float can't be shifted, so its bit pattern is stored as an integer: 1.0f is 0x3F800000 and
    // becomes 00 00 80 3F.
    WriteTagged(NetworkSerializeType::Float, std::bit_cast<std::uint32_t>(value));
}
void NetworkWriter::WriteDouble(double value) {
    WriteTagged(NetworkSerializeType::Double, std::bit_cast<std::uint64_t>(value));
}

void NetworkWriter::WriteString(std::string_view text) {
    CheckStringLength(text);
    // Three bytes precede the text: the tag and a 16-bit length. "ab" becomes 8, 2, 0, 'a', 'b',
    // without a terminator.
    std::uint8_t* const target = _stream.Append(static_cast<std::int32_t>(3 + text.size()));
    *target = static_cast<std::uint8_t>(NetworkSerializeType::String);
    std::copy(text.begin(), text.end(), StoreValue(target + 1, static_cast<std::uint16_t>(text.size())));
}

void NetworkWriter::WritePackInt64(std::int64_t value) {
    const auto fits = [=](auto narrow) {
        return value >= std::numeric_limits<decltype(narrow)>::min() &&
               value <= std::numeric_limits<decltype(narrow)>::max();
    };
    // Only signed types are candidates, because the reader accepts narrower types of the same
    // signedness. 127 is written as SByte, 200 as Short and 40000 as Int.
    if (fits(std::int8_t{}))
        WriteSByte(static_cast<std::int8_t>(value));
    else if (fits(std::int16_t{}))
        WriteShort(static_cast<std::int16_t>(value));
    else if (fits(std::int32_t{}))
        WriteInt(static_cast<std::int32_t>(value));
    else
        WriteLong(value);
}

void NetworkWriter::WritePackUInt64(std::uint64_t value) {
    // The unsigned counterpart: 255 is written as Byte, 256 as UShort and 65536 as UInt.
    if (value <= 0xFF)
        WriteByte(static_cast<std::uint8_t>(value));
    else if (value <= 0xFFFF)
        WriteUShort(static_cast<std::uint16_t>(value));
    else if (value <= 0xFFFFFFFF)
        WriteUInt(static_cast<std::uint32_t>(value));
    else
        WriteULong(value);
}

void NetworkWriter::WriteParameterPacket(const Packet& record) {
    *_stream.Append(1) = static_cast<std::uint8_t>(NetworkSerializeType::ParameterPacket);
    record.Write(*this);
}

void NetworkWriter::WriteArrayHead(NetworkSerializeType element, std::size_t count) {
    // Checked before anything is appended, so the cast to 16 bits below can't lose part of the
    // count.
    if (count > 32767)
        throw NetworkWriteError("a list of " + std::to_string(count) + " elements exceeds the limit of 32767");
    std::uint8_t* const target = _stream.Append(4);
    target[0] = static_cast<std::uint8_t>(NetworkSerializeType::ArrayID);
    target[1] = static_cast<std::uint8_t>(element);
    StoreValue(target + 2, static_cast<std::uint16_t>(count));
}

template <class Value>
void NetworkWriter::WriteArray(NetworkSerializeType element, std::span<const Value> values) {
    WriteArrayHead(element, values.size());
    // One append covers the whole list. The head has already limited the count, so even 32767
    // elements of 8 bytes (262136 bytes) fit the 32-bit size.
    std::uint8_t* target = _stream.Append(static_cast<std::int32_t>(values.size_bytes()));
    for (const Value value : values) {
        if constexpr (std::is_same_v<Value, float>)
            target = StoreValue(target, std::bit_cast<std::uint32_t>(value));
        else
            target = StoreValue(target, static_cast<std::make_unsigned_t<Value>>(value));
    }
}

void NetworkWriter::WriteByteArray(std::span<const std::uint8_t> values) {
    WriteArray(NetworkSerializeType::Byte, values);
}
void NetworkWriter::WriteIntArray(std::span<const std::int32_t> values) {
    WriteArray(NetworkSerializeType::Int, values);
}
void NetworkWriter::WriteUIntArray(std::span<const std::uint32_t> values) {
    WriteArray(NetworkSerializeType::UInt, values);
}
void NetworkWriter::WriteLongArray(std::span<const std::int64_t> values) {
    WriteArray(NetworkSerializeType::Long, values);
}
void NetworkWriter::WriteFloatArray(std::span<const float> values) { WriteArray(NetworkSerializeType::Float, values); }

void NetworkWriter::WriteStringArray(std::span<const std::string> values) {
    WriteArrayHead(NetworkSerializeType::String, values.size());
    for (const std::string& text : values) {
        // Each string has its own length but no tag. If a later one is too long, the head and the
        // earlier strings are already in the stream.
        CheckStringLength(text);
        std::uint8_t* const target = _stream.Append(static_cast<std::int32_t>(2 + text.size()));
        std::copy(text.begin(), text.end(), StoreValue(target, static_cast<std::uint16_t>(text.size())));
    }
}

} // namespace game

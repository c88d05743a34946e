/*
 * Decodes a binary message from _buffer, advancing _position as it goes. Values are fetched
 * through Take, which checks the bounds. A single value starts with a tag for its type, while the
 * elements of a list share one tag in the list's head. The Skip methods step over values that
 * nobody wants to decode, calling each other for nested data, with _depth as the limit. Malformed
 * input ends in a NetworkReadError, and _position is then not reset to where the value began.
 */
#include "net/packet/NetworkReader.h"

#include "engine/text/Utf.h"
#include "net/packet/Packet.h"

#include <bit>
#include <type_traits>

namespace game {
namespace {

// Lists inside lists count as levels too when skipped. Without a limit, the message itself would
// decide how deep the recursion goes.
constexpr std::int32_t kDeepestRecord = 64;

// Returns the size of a value or array element, or 0 if it varies.
std::int32_t GetFixedSize(NetworkSerializeType type) {
    // Unknown tags also give 0, so callers have to tell them apart from strings, records and lists
    // themselves.
    switch (type) {
        case NetworkSerializeType::Byte:
        case NetworkSerializeType::Bool:
        case NetworkSerializeType::SByte:
            return 1;
        case NetworkSerializeType::Short:
        case NetworkSerializeType::UShort:
            return 2;
        case NetworkSerializeType::Int:
        case NetworkSerializeType::Float:
        case NetworkSerializeType::UInt:
            return 4;
        case NetworkSerializeType::Long:
        case NetworkSerializeType::Double:
        case NetworkSerializeType::ULong:
            return 8;
        default:
            return 0;
    }
}

} // namespace

// Moves past count bytes and returns a pointer to the first of them, which points into _buffer and
// isn't a copy. On failure, _position is unchanged.
const std::uint8_t* NetworkReader::Take(std::int32_t count) {
    const auto length = static_cast<std::int32_t>(_buffer.size());
    // Comparing with the remaining length avoids the sum _position + count, which could overflow.
    // At position 8 of 10 bytes, a count of 2 passes and 3 throws.
    if (_position < 0 || count < 0 || _position > length || length - _position < count)
        throw NetworkReadError("the message is truncated");
    const std::uint8_t* const start = _buffer.data() + _position;
    _position += count;
    return start;
}

template <class Value>
Value NetworkReader::TakeValue() {
    // The lowest byte comes first, whatever the byte order of the machine: 34 12 gives 0x1234.
    // Each byte is widened to Value before the shift, as a 64-bit value needs shifts of up to 56.
    const std::uint8_t* const bytes = Take(sizeof(Value));
    Value value = 0;
    for (std::size_t i = 0; i < sizeof value; ++i)
        value = static_cast<Value>(value | static_cast<Value>(bytes[i]) << 8 * i);
    return value;
}

template <class Value>
Value NetworkReader::ReadTagged(NetworkSerializeType tag, const char* reader) {
    // The tag is already consumed when it is compared, so the position in the error message is one
    // past it.
    if (const std::uint8_t found = *Take(1); found != static_cast<std::uint8_t>(tag))
        Fail(reader, found);
    return TakeValue<Value>();
}

// Throws on every path, so callers need no return value after it. The tag is printed in decimal,
// but the whole buffer in hexadecimal, for example "0A-FF".
void NetworkReader::Fail(const char* reader, std::int32_t tag) const {
    static constexpr char digits[] = "0123456789ABCDEF";
    std::string message = std::string(reader) + "(): " + std::to_string(tag) + " pos: " + std::to_string(_position) +
                          " bytes: " + std::to_string(_buffer.size()) + ". ";
    for (std::size_t i = 0; i < _buffer.size(); ++i) {
        if (i > 0)
            message += '-';
        message += digits[_buffer[i] >> 4];
        message += digits[_buffer[i] & 15];
    }
    throw NetworkReadError(message);
}

std::int32_t NetworkReader::ReadParameterCount() {
    // The count is a signed 16-bit number: FF FF becomes -1 and is rejected.
    const auto count = static_cast<std::int16_t>(TakeValue<std::uint16_t>());
    if (count < 0)
        throw NetworkReadError("a negative number of members");
    return count;
}

using Type = NetworkSerializeType;

bool NetworkReader::ReadBool() { return ReadTagged<std::uint8_t>(Type::Bool, "ReadBool") != 0; }
std::int8_t NetworkReader::ReadSByte() {
    return static_cast<std::int8_t>(ReadTagged<std::uint8_t>(Type::SByte, "ReadSByte"));
}
std::uint8_t NetworkReader::ReadByte() { return ReadTagged<std::uint8_t>(Type::Byte, "ReadByte"); }
std::int16_t NetworkReader::ReadShort() {
    return static_cast<std::int16_t>(ReadTagged<std::uint16_t>(Type::Short, "ReadShort"));
}
std::uint16_t NetworkReader::ReadUShort() { return ReadTagged<std::uint16_t>(Type::UShort, "ReadUShort"); }
std::int32_t NetworkReader::ReadInt() {
    return static_cast<std::int32_t>(ReadTagged<std::uint32_t>(Type::Int, "ReadInt"));
}
std::uint32_t NetworkReader::ReadUInt() { return ReadTagged<std::uint32_t>(Type::UInt, "ReadUInt"); }
std::int64_t NetworkReader::ReadLong() {
    return static_cast<std::int64_t>(ReadTagged<std::uint64_t>(Type::Long, "ReadLong"));
}
std::uint64_t NetworkReader::ReadULong() { return ReadTagged<std::uint64_t>(Type::ULong, "ReadULong"); }
// The bits are reinterpreted, not converted as a number.
float NetworkReader::ReadFloat() { return std::bit_cast<float>(ReadTagged<std::uint32_t>(Type::Float, "ReadFloat")); }
double NetworkReader::ReadDouble() {
    return std::bit_cast<double>(ReadTagged<std::uint64_t>(Type::Double, "ReadDouble"));
}

// Expects the tag to have been read already, so that it also serves the elements of a string list,
// which have none. The length counts bytes, not characters.
std::string NetworkReader::TakeString() {
    const auto length = static_cast<std::int16_t>(TakeValue<std::uint16_t>());
    if (length < 0)
        throw NetworkReadError("a string of negative length");
    const std::uint8_t* const bytes = Take(length);
    return engine::RepairUtf8({reinterpret_cast<const char*>(bytes), static_cast<std::size_t>(length)});
}

std::string NetworkReader::ReadString() {
    if (const std::uint8_t found = *Take(1); found != static_cast<std::uint8_t>(Type::String))
        Fail("ReadString", found);
    return TakeString();
}

// Accepts any signed integer type and widens it. The tag is only peeked at: _position steps back
// so that the chosen reader can check and consume it again.
std::int64_t NetworkReader::ReadPackInt64() {
    const std::uint8_t tag = *Take(1);
    --_position;
    switch (static_cast<Type>(tag)) {
        case Type::SByte:
            return ReadSByte();
        case Type::Short:
            return ReadShort();
        case Type::Int:
            return ReadInt();
        case Type::Long:
            return ReadLong();
        default:
            Fail("ReadPackInt64", tag);
    }
}

std::int32_t NetworkReader::ReadPackInt32() {
    const std::uint8_t tag = *Take(1);
    --_position;
    // Long is not accepted here, because its value might not fit in 32 bits.
    switch (static_cast<Type>(tag)) {
        case Type::Int:
            return ReadInt();
        case Type::SByte:
            return ReadSByte();
        case Type::Short:
            return ReadShort();
        default:
            Fail("ReadPackInt32", tag);
    }
}

std::uint64_t NetworkReader::ReadPackUInt64() {
    const std::uint8_t tag = *Take(1);
    --_position;
    if (static_cast<Type>(tag) == Type::ULong)
        return ReadULong();
    // Checked here although ReadPackUInt32 would reject the same tags, so that the error names the
    // method that was called.
    if (tag != static_cast<std::uint8_t>(Type::Byte) && tag != static_cast<std::uint8_t>(Type::UShort) &&
        tag != static_cast<std::uint8_t>(Type::UInt))
        Fail("ReadPackUInt64", tag);
    return ReadPackUInt32();
}

std::uint32_t NetworkReader::ReadPackUInt32() {
    const std::uint8_t tag = *Take(1);
    --_position;
    switch (static_cast<Type>(tag)) {
        case Type::UInt:
            return ReadUInt();
        case Type::Byte:
            return ReadByte();
        case Type::UShort:
            return ReadUShort();
        default:
            Fail("ReadPackUInt32", tag);
    }
}

void NetworkReader::ReadParameterPacket(Packet& record) {
    if (const std::uint8_t found = *Take(1); found != static_cast<std::uint8_t>(Type::ParameterPacket))
        Fail("ReadParameterPacket", found);
    record.Read(*this);
}

// Reads the four bytes before the elements: the list tag, the element tag and a 16-bit count.
// Returns the count.
std::int32_t NetworkReader::ReadArrayHead(NetworkSerializeType element, std::int32_t bytesEach, const char* reader) {
    const std::uint8_t* const head = Take(4);
    const std::int32_t tags = head[0] | head[1] << 8;
    if (tags != (static_cast<int>(Type::ArrayID) | static_cast<int>(element) << 8)) {
        // Steps back so that the error gives the start of the list. The reported number combines
        // both tags, with the element tag in the upper byte.
        _position -= 4;
        Fail(reader, tags);
    }
    const auto count = static_cast<std::int16_t>(head[2] | head[3] << 8);
    // Checked before the caller allocates memory for the elements. With 10 bytes left and 4 bytes
    // each, a count of 2 passes and 3 throws.
    if (count < 0 || count > (static_cast<std::int32_t>(_buffer.size()) - _position) / bytesEach)
        throw NetworkReadError("a list longer than the message");
    return count;
}

template <class Value>
std::vector<Value> NetworkReader::ReadArray(NetworkSerializeType element, const char* reader) {
    const std::int32_t count = ReadArrayHead(element, sizeof(Value), reader);
    std::vector<Value> values(static_cast<std::size_t>(count));
    for (Value& value : values) {
        // Floats need their own branch, since std::make_unsigned_t doesn't accept them.
        if constexpr (std::is_same_v<Value, float>)
            value = std::bit_cast<float>(TakeValue<std::uint32_t>());
        else
            value = static_cast<Value>(TakeValue<std::make_unsigned_t<Value>>());
    }
    return values;
}

std::vector<std::uint8_t> NetworkReader::ReadByteArray() {
    return ReadArray<std::uint8_t>(Type::Byte, "ReadByteArray");
}
std::vector<std::int32_t> NetworkReader::ReadIntArray() { return ReadArray<std::int32_t>(Type::Int, "ReadIntArray"); }
std::vector<std::uint32_t> NetworkReader::ReadUIntArray() {
    return ReadArray<std::uint32_t>(Type::UInt, "ReadUIntArray");
}
std::vector<std::int64_t> NetworkReader::ReadLongArray() {
    return ReadArray<std::int64_t>(Type::Long, "ReadLongArray");
}
std::vector<float> NetworkReader::ReadFloatArray() { return ReadArray<float>(Type::Float, "ReadFloatArray"); }

std::vector<std::string> NetworkReader::ReadStringArray() {
    // An empty string still takes 2 bytes for its length, so 2 is the smallest size of an element.
    std::vector<std::string> values(static_cast<std::size_t>(ReadArrayHead(Type::String, 2, "ReadStringArray")));
    for (std::string& value : values)
        value = TakeString();
    return values;
}

void NetworkReader::Enter() {
    if (++_depth > kDeepestRecord) {
        // Undone before throwing, so that a refused level leaves _depth as it was.
        --_depth;
        throw NetworkReadError("records nested too deeply");
    }
}

void NetworkReader::SkipRecord() {
    const Nesting nesting(*this);
    Take(1); // skip the event code
    for (std::int32_t left = ReadParameterCount(); left > 0; --left) {
        Take(1);
        SkipParameter();
    }
}

// Skips the bodies of count elements, whose shared tag has already been read.
void NetworkReader::SkipElements(NetworkSerializeType element, std::int32_t count) {
    if (const std::int32_t size = GetFixedSize(element)) {
        // Can't overflow: a count is at most 32767 and a size at most 8.
        Take(count * size);
        return;
    }
    // Tested before the loop, so an unknown element type fails even in an empty list.
    if (element != Type::String && element != Type::ParameterPacket && element != Type::ArrayID)
        Fail("SkipArray", static_cast<std::int32_t>(element));
    for (; count > 0; --count) {
        if (element == Type::String) {
            const auto length = static_cast<std::int16_t>(TakeValue<std::uint16_t>());
            // A negative length is rejected by Take.
            Take(length);
        } else if (element == Type::ParameterPacket) {
            SkipRecord();
        } else {
            // An inner list starts directly with its element tag, without repeating the list tag.
            const Nesting nesting(*this);
            const auto inner = static_cast<Type>(*Take(1));
            SkipElements(inner, ReadParameterCount());
        }
    }
}

void NetworkReader::SkipParameter() {
    const auto type = static_cast<Type>(*Take(1));
    if (type == Type::ArrayID) {
        // Taken in a statement of its own because C++ doesn't fix the order in which arguments are
        // evaluated, and the tag precedes the count.
        const auto element = static_cast<Type>(*Take(1));
        SkipElements(element, ReadParameterCount());
    } else if (type == Type::String || type == Type::ParameterPacket || GetFixedSize(type) > 0) {
        // After its tag, a single value is laid out like a list element, so it is skipped as a
        // list of one.
        SkipElements(type, 1);
    } else {
        Fail("SkipParameter", static_cast<std::int32_t>(type));
    }
}

} // namespace game

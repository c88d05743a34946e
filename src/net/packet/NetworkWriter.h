#pragma once

#include "net/packet/NetworkSerializeType.h"

#include <cstddef>
#include <cstdint>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>

namespace game {

class ByteBuffer;
class Packet;

// Thrown if the message format can't represent a value. The incomplete message must be discarded.
class NetworkWriteError : public std::length_error {
public:
    using std::length_error::length_error;
};

// Serializes the values of a game message to a buffer. Packet::Write calls these functions.
class NetworkWriter {
public:
    static constexpr std::size_t MaxStringLength = 509; // in bytes of UTF-8

    explicit NetworkWriter(ByteBuffer& stream) : _stream(stream) {}
    ByteBuffer& GetStream() { return _stream; }

    // Functions for values without a type tag.
    void WriteRequestCode(std::uint8_t code);
    void WriteParameterCode(std::uint8_t code);
    void WriteParameterCount(std::int32_t count);

    void WriteBool(bool value) { WriteTagged(NetworkSerializeType::Bool, std::uint8_t{value}); }
    void WriteSByte(std::int8_t value) { WriteTagged(NetworkSerializeType::SByte, static_cast<std::uint8_t>(value)); }
    void WriteByte(std::uint8_t value) { WriteTagged(NetworkSerializeType::Byte, value); }
    void WriteShort(std::int16_t value) { WriteTagged(NetworkSerializeType::Short, static_cast<std::uint16_t>(value)); }
    void WriteUShort(std::uint16_t value) { WriteTagged(NetworkSerializeType::UShort, value); }
    void WriteInt(std::int32_t value) { WriteTagged(NetworkSerializeType::Int, static_cast<std::uint32_t>(value)); }
    void WriteUInt(std::uint32_t value) { WriteTagged(NetworkSerializeType::UInt, value); }
    void WriteLong(std::int64_t value) { WriteTagged(NetworkSerializeType::Long, static_cast<std::uint64_t>(value)); }
    void WriteULong(std::uint64_t value) { WriteTagged(NetworkSerializeType::ULong, value); }
    void WriteFloat(float value);
    void WriteDouble(double value);
    void WriteString(std::string_view text);
    // The WritePack functions use the shortest type that can hold the value.
    void WritePackInt32(std::int32_t value) { WritePackInt64(value); }
    void WritePackUInt32(std::uint32_t value) { WritePackUInt64(value); }
    void WritePackInt64(std::int64_t value);
    void WritePackUInt64(std::uint64_t value);
    void WriteParameterPacket(const Packet& record);

    void WriteByteArray(std::span<const std::uint8_t> values);
    void WriteIntArray(std::span<const std::int32_t> values);
    void WriteUIntArray(std::span<const std::uint32_t> values);
    void WriteLongArray(std::span<const std::int64_t> values);
    void WriteFloatArray(std::span<const float> values);
    void WriteStringArray(std::span<const std::string> values);
    void WriteArrayHead(NetworkSerializeType element, std::size_t count); // the elements must follow without type tags

private:
    template <class Value>
    void WriteTagged(NetworkSerializeType tag, Value value);
    template <class Value>
    void WriteArray(NetworkSerializeType element, std::span<const Value> values);

    ByteBuffer& _stream;
};

} // namespace game

#pragma once

#include "net/packet/NetworkSerializeType.h"

#include <cstdint>
#include <span>
#include <stdexcept>
#include <string>
#include <vector>

namespace game {

class Packet;
enum class EventCode : std::uint8_t;

// Thrown if a message is invalid: unexpected type, impossible length, or unexpected end.
class NetworkReadError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// Deserializes the values of a game message. The buffer must outlive the reader. All functions throw NetworkReadError
// if the data is invalid. The rest of the message must then be discarded.
class NetworkReader {
public:
    explicit NetworkReader(std::span<const std::uint8_t> buffer, std::int32_t position = 0)
        : _buffer(buffer), _position(position) {}

    // Functions for values without a type tag.
    EventCode ReadEventCode() { return static_cast<EventCode>(*Take(1)); }
    std::uint8_t ReadParameterCode() { return *Take(1); }
    std::int32_t ReadParameterCount();

    bool ReadBool();
    std::int8_t ReadSByte();
    std::uint8_t ReadByte();
    std::int16_t ReadShort();
    std::uint16_t ReadUShort();
    std::int32_t ReadInt();
    std::uint32_t ReadUInt();
    std::int64_t ReadLong();
    std::uint64_t ReadULong();
    float ReadFloat();
    double ReadDouble();
    std::string ReadString();
    // The ReadPack functions also accept narrower types with the same signedness.
    std::int32_t ReadPackInt32();
    std::uint32_t ReadPackUInt32();
    std::int64_t ReadPackInt64();
    std::uint64_t ReadPackUInt64();
    void ReadParameterPacket(Packet& record);

    std::vector<std::uint8_t> ReadByteArray();
    std::vector<std::int32_t> ReadIntArray();
    std::vector<std::uint32_t> ReadUIntArray();
    std::vector<std::int64_t> ReadLongArray();
    std::vector<float> ReadFloatArray();
    std::vector<std::string> ReadStringArray();
    // Returns the number of array elements. These follow without type tags. Throws if the remaining data is too short
    // for that many elements of at least `bytesEach` bytes.
    std::int32_t ReadArrayHead(NetworkSerializeType element, std::int32_t bytesEach, const char* reader);

    void SkipParameter();

    // Limits the depth of nested records.
    class Nesting {
    public:
        explicit Nesting(NetworkReader& reader) : _reader(reader) { reader.Enter(); }
        ~Nesting() { --_reader._depth; }
        Nesting(const Nesting&) = delete;

    private:
        NetworkReader& _reader;
    };

private:
    const std::uint8_t* Take(std::int32_t count);
    template <class Value>
    Value TakeValue();
    template <class Value>
    Value ReadTagged(NetworkSerializeType tag, const char* reader);
    template <class Value>
    std::vector<Value> ReadArray(NetworkSerializeType element, const char* reader);
    std::string TakeString();
    void SkipElements(NetworkSerializeType element, std::int32_t count);
    void SkipRecord();
    void Enter();
    [[noreturn]] void Fail(const char* reader, std::int32_t tag) const;

    std::span<const std::uint8_t> _buffer;
    std::int32_t _position;
    std::int32_t _depth = 0;
};

} // namespace game

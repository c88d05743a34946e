#pragma once

#include "net/packet/EventCode.h"
#include "net/packet/ParameterCode.h"
#include "net/packet/RequestCode.h"

#include <cstddef>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <type_traits>
#include <vector>

namespace game {

class NetworkReader;
class NetworkWriter;
class PacketMember;

// Base class of all messages between the client and the game server, and of the records that they contain. Each is a
// struct with public fields. One list defines how they are serialized in both directions:
//
//     struct EnterFieldReq : RequestPacket<RequestCode::EnterField> {
//         PacketMembers GetMembers() const override;
//
//         std::int32_t readyMapId = 0;
//     };
//
//     PACKET_MEMBERS(EnterFieldReq, {ParameterCode::MapGameId, &Self::readyMapId})
//
// Members are written in this order, and can be read in any order. A missing member keeps its value, and an unknown one
// is skipped. An empty std::optional isn't written.
class Packet {
public:
    virtual ~Packet() = default;

    virtual std::span<const PacketMember> GetMembers() const = 0;
    virtual std::uint8_t GetCode() const { return 0; }

    void Write(NetworkWriter& writer) const;
    void Read(NetworkReader& reader);
};
using PacketMembers = std::span<const PacketMember>;

struct ParameterPacketBase : Packet {};

struct RequestPacketBase : Packet {
    RequestCode GetRequestCode() const { return static_cast<RequestCode>(GetCode()); }
};
template <RequestCode code, class Base = RequestPacketBase> // `Base` contains members that several requests share
struct RequestPacket : Base {
    static constexpr RequestCode Code = code;
    std::uint8_t GetCode() const override { return static_cast<std::uint8_t>(code); }
};

struct EventPacketBase : Packet {
    EventCode GetEventCode() const { return static_cast<EventCode>(GetCode()); }
};
template <EventCode code>
struct EventPacket : EventPacketBase {
    static constexpr EventCode Code = code;
    std::uint8_t GetCode() const override { return static_cast<std::uint8_t>(code); }
};

// The serialized type of a value. 32-bit integers can also be read from narrower types with the same signedness.
enum class PacketType : std::uint8_t {
    Bool,
    SByte,
    Byte,
    ByteInt, // an enumeration of 32 bits in memory
    Short,
    ShortInt, // 32 bits in memory; can be read from any narrower type
    UShort,
    Int,
    UInt,
    Long,
    PackedLong, // can be read from any narrower type
    ULong,
    Float,
    Double,
    String,
    Record,
    ByteArray,
    IntArray,
    UIntArray,
    LongArray,
    FloatArray,
    StringArray,
    RecordArray,
};

// Describes how one field of a message is serialized: its number and type.
class PacketMember {
public:
    template <class Owner, class Field>
    PacketMember(int number, Field Owner::*field)
        : PacketMember(number, field, GetType<typename Inner<Field>::Type>()) {}
    template <class Owner, class Field>
    PacketMember(ParameterCode number, Field Owner::*field) : PacketMember(static_cast<int>(number), field) {}
    // Describes a field that is serialized as a different type. Both types must have the same size in memory.
    template <class Owner, class Field>
    PacketMember(int number, Field Owner::*field, PacketType type)
        : _field(reinterpret_cast<Opaque Packet::*>(static_cast<Field Packet::*>(field))),
          _optional(Inner<Field>::GetOptional()),
          _records(GetRecords<typename Inner<Field>::Type>()),
          _number(static_cast<std::uint8_t>(number)),
          _type(type) {}

private:
    friend class Packet;
    friend class PacketForger; // a test class that creates messages with arbitrary content
    struct Opaque;

    // Type-erased access to optional fields and records, for the loops that read and write them.
    struct Optional {
        const void* (*get)(const void* field); // returns null if the optional is empty
        void* (*emplace)(void* field);
    };
    struct Records {
        std::size_t (*count)(const void* field);
        void (*resize)(void* field, std::size_t count); // if the field isn't a list, resets its record
        Packet& (*at)(void* field, std::size_t index);
    };

    template <class Field>
    struct Inner {
        using Type = Field;
        static const Optional* GetOptional() { return nullptr; }
    };
    template <class Field>
    struct Inner<std::optional<Field>> {
        using Type = Field;
        static const Optional* GetOptional() {
            static constexpr Optional optional = {
                [](const void* field) -> const void* {
                    const auto& value = *static_cast<const std::optional<Field>*>(field);
                    return value ? &*value : nullptr;
                },
                [](void* field) -> void* { return &static_cast<std::optional<Field>*>(field)->emplace(); }};
            return &optional;
        }
    };

    template <class Field>
    struct IsRecordList : std::false_type {};
    template <class Record>
    struct IsRecordList<std::vector<Record>> : std::is_base_of<Packet, Record> {};

    template <class Field>
    static const Records* GetRecords() {
        if constexpr (IsRecordList<Field>::value) {
            static constexpr Records records = {
                [](const void* field) { return static_cast<const Field*>(field)->size(); },
                [](void* field, std::size_t count) { static_cast<Field*>(field)->resize(count); },
                [](void* field, std::size_t index) -> Packet& { return (*static_cast<Field*>(field))[index]; }};
            return &records;
        } else if constexpr (std::is_base_of_v<Packet, Field>) {
            static constexpr Records records = {
                nullptr, [](void* field, std::size_t) { *static_cast<Field*>(field) = Field(); },
                [](void* field, std::size_t) -> Packet& { return *static_cast<Field*>(field); }};
            return &records;
        } else {
            return nullptr;
        }
    }

    template <class Field>
    static constexpr PacketType GetType();

    const void* GetField(const Packet& packet) const { return &reinterpret_cast<const char&>(packet.*_field); }

    void WriteOther(NetworkWriter& writer, const void* field) const; // handles all types except numbers

    Opaque Packet::*_field;
    const Optional* _optional;
    const Records* _records;
    std::uint8_t _number;
    PacketType _type;
};

template <class Field>
constexpr PacketType PacketMember::GetType() {
    using std::is_same_v;
    if constexpr (std::is_enum_v<Field>)
        return GetType<std::underlying_type_t<Field>>();
    else if constexpr (is_same_v<Field, bool>)
        return PacketType::Bool;
    else if constexpr (is_same_v<Field, std::int8_t>)
        return PacketType::SByte;
    else if constexpr (is_same_v<Field, std::uint8_t>)
        return PacketType::Byte;
    else if constexpr (is_same_v<Field, std::int16_t>)
        return PacketType::Short;
    else if constexpr (is_same_v<Field, std::uint16_t>)
        return PacketType::UShort;
    else if constexpr (is_same_v<Field, std::int32_t>)
        return PacketType::Int;
    else if constexpr (is_same_v<Field, std::uint32_t>)
        return PacketType::UInt;
    else if constexpr (is_same_v<Field, std::int64_t>)
        return PacketType::Long;
    else if constexpr (is_same_v<Field, std::uint64_t>)
        return PacketType::ULong;
    else if constexpr (is_same_v<Field, float>)
        return PacketType::Float;
    else if constexpr (is_same_v<Field, double>)
        return PacketType::Double;
    else if constexpr (is_same_v<Field, std::string>)
        return PacketType::String;
    else if constexpr (is_same_v<Field, std::vector<std::uint8_t>>)
        return PacketType::ByteArray;
    else if constexpr (is_same_v<Field, std::vector<std::int32_t>>)
        return PacketType::IntArray;
    else if constexpr (is_same_v<Field, std::vector<std::uint32_t>>)
        return PacketType::UIntArray;
    else if constexpr (is_same_v<Field, std::vector<std::int64_t>>)
        return PacketType::LongArray;
    else if constexpr (is_same_v<Field, std::vector<float>>)
        return PacketType::FloatArray;
    else if constexpr (is_same_v<Field, std::vector<std::string>>)
        return PacketType::StringArray;
    else if constexpr (IsRecordList<Field>::value)
        return PacketType::RecordArray;
    else {
        static_assert(std::is_base_of_v<Packet, Field>, "messages don't carry fields of this type");
        return PacketType::Record;
    }
}

#define PACKET_MEMBERS(Class, ...)                           \
    PacketMembers Class::GetMembers() const {                \
        using Self = Class;                                  \
        static const PacketMember members[] = {__VA_ARGS__}; \
        return members;                                      \
    }

} // namespace game

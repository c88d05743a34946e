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

// What the game server and the client tell each other. A message, and each record inside one, is a class with public
// fields, and one list says how they travel; it writes the message and reads it:
//
//     struct EnterFieldReq : RequestPacket<RequestCode::EnterField> {
//         PacketMembers GetMembers() const override;
//
//         std::int32_t readyMapId = 0;
//     };
//
//     PACKET_MEMBERS(EnterFieldReq, {ParameterCode::MapGameId, &Self::readyMapId})
//
// Members are written in that order and read in any. One that doesn't come keeps its value, and one that isn't known is
// passed over. An std::optional is left out while it is empty.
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
template <RequestCode code, class Base = RequestPacketBase> // another base where requests share members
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

// How a value travels. Signed and unsigned integers of 32 bits are read in any narrower type of their kind too.
enum class PacketType : std::uint8_t {
    Bool,
    SByte,
    Byte,
    ByteInt, // held in 32 bits, as enumerations are
    Short,
    ShortInt, // held in 32 bits, and read in any narrower type
    UShort,
    Int,
    UInt,
    Long,
    PackedLong, // read in any narrower type too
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

// One line of a message's list.
class PacketMember {
public:
    template <class Owner, class Field>
    PacketMember(int number, Field Owner::*field)
        : PacketMember(number, field, GetType<typename Inner<Field>::Type>()) {}
    template <class Owner, class Field>
    PacketMember(ParameterCode number, Field Owner::*field) : PacketMember(static_cast<int>(number), field) {}
    // For a field that travels as another type of the same size.
    template <class Owner, class Field>
    PacketMember(int number, Field Owner::*field, PacketType type)
        : _field(reinterpret_cast<Opaque Packet::*>(static_cast<Field Packet::*>(field))),
          _optional(Inner<Field>::GetOptional()),
          _records(GetRecords<typename Inner<Field>::Type>()),
          _number(static_cast<std::uint8_t>(number)),
          _type(type) {}

private:
    friend class Packet;
    friend class PacketForger; // of the tests, which fills messages with anything
    struct Opaque;

    // What the one loop that reads and writes has to know of the fields' classes.
    struct Optional {
        const void* (*get)(const void* field); // null while it is empty
        void* (*emplace)(void* field);
    };
    struct Records {
        std::size_t (*count)(const void* field);
        void (*resize)(void* field, std::size_t count); // a single record starts afresh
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

    void WriteOther(NetworkWriter& writer, const void* field) const; // what isn't a number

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

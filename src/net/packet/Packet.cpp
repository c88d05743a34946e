/*
 * Converts messages to and from bytes by walking the member table that each message class
 * supplies, so the classes need no serialization code of their own. Writing emits a code byte, a
 * 16-bit member count and then each member as its number and tagged value; reading looks up every
 * number in the same table and fills the matching field. Numbers take a short path through
 * StoreNumber and ReadNumber, and other types go to the writer and reader functions for strings,
 * lists and records. Records are packets too, so both directions recurse.
 */
#include "net/packet/Packet.h"

#include "core/stream/ByteBuffer.h"
#include "net/packet/NetworkReader.h"
#include "net/packet/NetworkWriter.h"

#include <cstring>

namespace game {
namespace {

// LoadField and StoreField copy the value instead of casting the pointer, because fields of an enumeration type are
// accessed as its underlying integer type.
template <class Value>
Value LoadField(const void* field) {
    Value value;
    std::memcpy(&value, field, sizeof value);
    return value;
}
template <class Value>
void StoreField(void* field, Value value) {
    std::memcpy(field, &value, sizeof value);
}
// The cast is unchecked: the member's type must correspond to the real element type of the vector.
template <class Value>
const std::vector<Value>& ListAt(const void* field) {
    return *static_cast<const std::vector<Value>*>(field);
}
template <class Value>
std::vector<Value>& ListAt(void* field) {
    return *static_cast<std::vector<Value>*>(field);
}

// The largest case is an 8-byte value: 1 byte for the number, 1 for the tag and 8 for the value.
// Packet::Write reserves space by this figure and StoreNumber doesn't check bounds, so a larger
// number type needs a larger constant.
constexpr std::size_t kLargestNumber = 10; // size in bytes, including the member's number and the type tag

// Must produce the same layout as NetworkWriter::WriteTagged, which it replaces for numbers. It
// writes through a pointer into space that the caller has already reserved.
template <class Value>
std::uint8_t* StoreTagged(std::uint8_t* out, NetworkSerializeType tag, Value value) {
    *out++ = static_cast<std::uint8_t>(tag);
    for (std::size_t i = 0; i < sizeof value; ++i)
        *out++ = static_cast<std::uint8_t>(value >> 8 * i);
    return out;
}

// Returns the end of the serialized number, or null if the type isn't a number.
std::uint8_t* StoreNumber(std::uint8_t* out, PacketType type, const void* field) {
    using Tag = NetworkSerializeType;
    // Signed integers and floating-point values are loaded as unsigned integers of the same size,
    // which keeps their bits and lets StoreTagged shift them.
    switch (type) {
        case PacketType::Bool:
            return StoreTagged(out, Tag::Bool, std::uint8_t{LoadField<bool>(field)});
        case PacketType::SByte:
            return StoreTagged(out, Tag::SByte, LoadField<std::uint8_t>(field));
        case PacketType::Byte:
            return StoreTagged(out, Tag::Byte, LoadField<std::uint8_t>(field));
        // The field has 32 bits in memory, but only the lowest 8 are sent. Values from 0 to 255
        // survive the round trip.
        case PacketType::ByteInt:
            return StoreTagged(out, Tag::Byte, static_cast<std::uint8_t>(LoadField<std::uint32_t>(field)));
        case PacketType::Short:
            return StoreTagged(out, Tag::Short, LoadField<std::uint16_t>(field));
        // Only the lower 16 bits are sent, tagged as signed, so the value must be between -32768
        // and 32767 to be read back unchanged.
        case PacketType::ShortInt:
            return StoreTagged(out, Tag::Short, static_cast<std::uint16_t>(LoadField<std::uint32_t>(field)));
        case PacketType::UShort:
            return StoreTagged(out, Tag::UShort, LoadField<std::uint16_t>(field));
        case PacketType::Int:
            return StoreTagged(out, Tag::Int, LoadField<std::uint32_t>(field));
        case PacketType::UInt:
            return StoreTagged(out, Tag::UInt, LoadField<std::uint32_t>(field));
        // Both are written at full width. They differ only in ReadNumber, where PackedLong also
        // accepts narrower types.
        case PacketType::Long:
        case PacketType::PackedLong:
            return StoreTagged(out, Tag::Long, LoadField<std::uint64_t>(field));
        case PacketType::ULong:
            return StoreTagged(out, Tag::ULong, LoadField<std::uint64_t>(field));
        case PacketType::Float:
            return StoreTagged(out, Tag::Float, LoadField<std::uint32_t>(field));
        case PacketType::Double:
            return StoreTagged(out, Tag::Double, LoadField<std::uint64_t>(field));
        // Nothing has been written at this point, so the caller can pass the field to WriteOther
        // instead.
        default:
            return nullptr;
    }
}

// Reads the value if its type is a number, else returns false.
bool ReadNumber(NetworkReader& reader, PacketType type, void* field) {
    // StoreField copies as many bytes as the reader's return type has, so that type must be as
    // wide as the field.
    switch (type) {
        case PacketType::Bool:
            StoreField(field, reader.ReadBool());
            break;
        case PacketType::SByte:
            StoreField(field, reader.ReadSByte());
            break;
        case PacketType::Byte:
            StoreField(field, reader.ReadByte());
            break;
        case PacketType::ByteInt:
            // The explicit type widens the byte to 32 bits. Without it, only one byte of the field
            // would be overwritten and the other three would keep their old content.
            StoreField<std::int32_t>(field, reader.ReadByte());
            break;
        case PacketType::ShortInt:
            StoreField(field, reader.ReadPackInt32());
            break;
        case PacketType::Short:
            StoreField(field, reader.ReadShort());
            break;
        case PacketType::UShort:
            StoreField(field, reader.ReadUShort());
            break;
        case PacketType::Int:
            StoreField(field, reader.ReadPackInt32());
            break;
        case PacketType::UInt:
            StoreField(field, reader.ReadPackUInt32());
            break;
        case PacketType::Long:
            StoreField(field, reader.ReadLong());
            break;
        case PacketType::PackedLong:
            StoreField(field, reader.ReadPackInt64());
            break;
        case PacketType::ULong:
            StoreField(field, reader.ReadULong());
            break;
        case PacketType::Float:
            StoreField(field, reader.ReadFloat());
            break;
        case PacketType::Double:
            StoreField(field, reader.ReadDouble());
            break;
        // Returns before consuming input, so Packet::Read can still read the value by its type.
        default:
            return false;
    }
    return true;
}

} // namespace

void Packet::Write(NetworkWriter& writer) const {
    const PacketMembers members = GetMembers();
    ByteBuffer& stream = writer.GetStream();
    writer.WriteRequestCode(GetCode());
    // Kept as an index instead of a pointer, so it remains usable even if the buffer's storage
    // moves while members are written.
    const std::int32_t countPosition = stream.GetPosition();
    writer.WriteParameterCount(0); // placeholder for the number of members
    std::uint16_t count = 0;
    // Optimization: write numbers, which are the most frequent type, directly to the buffer.
    std::uint8_t* out = stream.Reserve(static_cast<std::int32_t>(members.size() * kLargestNumber));
    for (std::size_t i = 0; i < members.size(); ++i) {
        const PacketMember& member = members[i];
        const void* field = member.GetField(*this);
        // An empty optional is left out of the count as well. Otherwise `field` now points to the
        // contained value instead of the optional.
        if (member._optional && !(field = member._optional->get(field)))
            continue;
        ++count;
        *out++ = member._number;
        if (std::uint8_t* const end = StoreNumber(out, member._type, field)) {
            out = end;
            continue;
        }
        // The member's number has been stored through `out` but not yet committed. This must
        // happen before WriteOther appends to the same stream, so that the value follows its
        // number.
        stream.Commit(out);
        member.WriteOther(writer, field);
        // `out` is stale after the writer has used the stream, so space is requested again. The
        // factor includes the current member and is thus one more than the loop still needs.
        out = stream.Reserve(static_cast<std::int32_t>((members.size() - i) * kLargestNumber));
    }
    stream.Commit(out);
    // Replaces the placeholder, low byte first as in WriteParameterCount. With five members of
    // which two are empty optionals, the bytes are 3 and 0.
    stream.GetBuffer()[static_cast<std::size_t>(countPosition)] = static_cast<std::uint8_t>(count);
    stream.GetBuffer()[static_cast<std::size_t>(countPosition) + 1] = static_cast<std::uint8_t>(count >> 8);
}

void PacketMember::WriteOther(NetworkWriter& writer, const void* field) const {
    switch (_type) {
        case PacketType::String:
            return writer.WriteString(*static_cast<const std::string*>(field));
        case PacketType::ByteArray:
            return writer.WriteByteArray(ListAt<std::uint8_t>(field));
        case PacketType::IntArray:
            return writer.WriteIntArray(ListAt<std::int32_t>(field));
        case PacketType::UIntArray:
            return writer.WriteUIntArray(ListAt<std::uint32_t>(field));
        case PacketType::LongArray:
            return writer.WriteLongArray(ListAt<std::int64_t>(field));
        case PacketType::FloatArray:
            return writer.WriteFloatArray(ListAt<float>(field));
        case PacketType::StringArray:
            return writer.WriteStringArray(ListAt<std::string>(field));
        // A single record ignores the index. The const_cast is needed because `at` is shared with
        // Packet::Read, which modifies the record; writing doesn't.
        case PacketType::Record:
            return writer.WriteParameterPacket(_records->at(const_cast<void*>(field), 0));
        default: { // a list of records
            // The head names the element type once, so the records follow through Write directly.
            // WriteParameterPacket would put a tag before each.
            const std::size_t records = _records->count(field);
            writer.WriteArrayHead(NetworkSerializeType::ParameterPacket, records);
            for (std::size_t i = 0; i < records; ++i)
                _records->at(const_cast<void*>(field), i).Write(writer);
        }
    }
}

void Packet::Read(NetworkReader& reader) {
    // Counts this packet as one nesting level until the function returns or throws, which bounds
    // the recursion through nested records.
    const NetworkReader::Nesting nesting(reader);
    // The code byte is consumed to reach the count, but its value isn't compared with GetCode. The
    // caller has already chosen the packet's class.
    reader.ReadEventCode();
    const PacketMembers members = GetMembers();
    std::size_t next = 0; // start the search after the previous member, because members usually arrive in order
    for (std::int32_t left = reader.ReadParameterCount(); left > 0; --left) {
        const std::uint8_t number = reader.ReadParameterCode();
        std::size_t tried = 0;
        // Searches at most one full round. With members A, B, C and C arriving first, `next` goes
        // from 0 to 2; after the match it is 3, so the following search starts at A. An empty
        // table skips the loop, which also avoids a division by zero.
        while (tried < members.size() && members[next % members.size()]._number != number) {
            ++next;
            ++tried;
        }
        // After a full round `next` points to the same member as before, so an unknown number
        // doesn't disturb the expected order.
        if (tried == members.size()) {
            reader.SkipParameter();
            continue;
        }
        const PacketMember& member = members[next++ % members.size()];
        void* field = const_cast<void*>(member.GetField(*this));
        // Creates a new default value, discarding an old one. If reading the value then throws,
        // the optional stays filled.
        if (member._optional)
            field = member._optional->emplace(field);
        if (ReadNumber(reader, member._type, field))
            continue;
        switch (member._type) {
            case PacketType::String:
                *static_cast<std::string*>(field) = reader.ReadString();
                break;
            case PacketType::ByteArray:
                ListAt<std::uint8_t>(field) = reader.ReadByteArray();
                break;
            case PacketType::IntArray:
                ListAt<std::int32_t>(field) = reader.ReadIntArray();
                break;
            case PacketType::UIntArray:
                ListAt<std::uint32_t>(field) = reader.ReadUIntArray();
                break;
            case PacketType::LongArray:
                ListAt<std::int64_t>(field) = reader.ReadLongArray();
                break;
            case PacketType::FloatArray:
                ListAt<float>(field) = reader.ReadFloatArray();
                break;
            case PacketType::StringArray:
                ListAt<std::string>(field) = reader.ReadStringArray();
                break;
            case PacketType::Record:
                // Resets the record to its defaults first. Otherwise members missing from the
                // message would keep values from an earlier read.
                member._records->resize(field, 1);
                reader.ReadParameterPacket(member._records->at(field, 0));
                break;
            case PacketType::RecordArray: {
                // A record without members still has its code byte and the two bytes of its count.
                // ReadArrayHead uses this to reject impossible counts before the list is resized:
                // 30 remaining bytes allow at most 10 records.
                constexpr std::int32_t emptyRecord = 3; // minimum size of a record in bytes
                const auto records = static_cast<std::size_t>(reader.ReadArrayHead(
                    NetworkSerializeType::ParameterPacket, emptyRecord, "ReadParameterPacketArray"));
                // Emptying the list first makes every element a new default record. Resizing
                // directly would keep existing elements along with their old values.
                member._records->resize(field, 0);
                member._records->resize(field, records);
                for (std::size_t i = 0; i < records; ++i)
                    member._records->at(field, i).Read(reader);
                break;
            }
            default: // numbers were already read by ReadNumber
                break;
        }
    }
}

} // namespace game

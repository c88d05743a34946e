#include "net/packet/Packet.h"

#include "net/packet/NetworkReader.h"
#include "net/packet/NetworkWriter.h"

#include <cstring>

namespace game {
namespace {

// Enumerations and their plain numbers share a list entry, so values are copied, not referred to.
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
template <class Value>
const std::vector<Value>& ListAt(const void* field) {
    return *static_cast<const std::vector<Value>*>(field);
}
template <class Value>
std::vector<Value>& ListAt(void* field) {
    return *static_cast<std::vector<Value>*>(field);
}

} // namespace

void Packet::Write(NetworkWriter& writer) const {
    const PacketMembers members = GetMembers();
    std::int32_t count = 0;
    for (const PacketMember& member : members)
        count += !member._optional || member._optional->get(member.GetField(*this));
    writer.WriteRequestCode(GetCode());
    writer.WriteParameterCount(count);
    for (const PacketMember& member : members) {
        const void* field = member.GetField(*this);
        if (member._optional)
            field = member._optional->get(field);
        if (!field)
            continue;
        writer.WriteParameterCode(member._number);
        switch (member._type) {
            case PacketType::Bool:
                writer.WriteBool(LoadField<bool>(field));
                break;
            case PacketType::SByte:
                writer.WriteSByte(LoadField<std::int8_t>(field));
                break;
            case PacketType::Byte:
                writer.WriteByte(LoadField<std::uint8_t>(field));
                break;
            case PacketType::ByteInt:
                writer.WriteByte(static_cast<std::uint8_t>(LoadField<std::int32_t>(field)));
                break;
            case PacketType::ShortInt:
                writer.WriteShort(static_cast<std::int16_t>(LoadField<std::int32_t>(field)));
                break;
            case PacketType::Short:
                writer.WriteShort(LoadField<std::int16_t>(field));
                break;
            case PacketType::UShort:
                writer.WriteUShort(LoadField<std::uint16_t>(field));
                break;
            case PacketType::Int:
                writer.WriteInt(LoadField<std::int32_t>(field));
                break;
            case PacketType::UInt:
                writer.WriteUInt(LoadField<std::uint32_t>(field));
                break;
            case PacketType::Long:
            case PacketType::PackedLong:
                writer.WriteLong(LoadField<std::int64_t>(field));
                break;
            case PacketType::ULong:
                writer.WriteULong(LoadField<std::uint64_t>(field));
                break;
            case PacketType::Float:
                writer.WriteFloat(LoadField<float>(field));
                break;
            case PacketType::Double:
                writer.WriteDouble(LoadField<double>(field));
                break;
            case PacketType::String:
                writer.WriteString(*static_cast<const std::string*>(field));
                break;
            case PacketType::ByteArray:
                writer.WriteByteArray(ListAt<std::uint8_t>(field));
                break;
            case PacketType::IntArray:
                writer.WriteIntArray(ListAt<std::int32_t>(field));
                break;
            case PacketType::UIntArray:
                writer.WriteUIntArray(ListAt<std::uint32_t>(field));
                break;
            case PacketType::LongArray:
                writer.WriteLongArray(ListAt<std::int64_t>(field));
                break;
            case PacketType::FloatArray:
                writer.WriteFloatArray(ListAt<float>(field));
                break;
            case PacketType::StringArray:
                writer.WriteStringArray(ListAt<std::string>(field));
                break;
            case PacketType::Record:
                writer.WriteParameterPacket(member._records->at(const_cast<void*>(field), 0));
                break;
            case PacketType::RecordArray: {
                const std::size_t records = member._records->count(field);
                writer.WriteArrayHead(NetworkSerializeType::ParameterPacket, records);
                for (std::size_t i = 0; i < records; ++i)
                    member._records->at(const_cast<void*>(field), i).Write(writer);
                break;
            }
        }
    }
}

void Packet::Read(NetworkReader& reader) {
    const NetworkReader::Nesting nesting(reader);
    reader.ReadEventCode();
    const PacketMembers members = GetMembers();
    std::size_t next = 0; // members mostly come in the order of the list
    for (std::int32_t left = reader.ReadParameterCount(); left > 0; --left) {
        const std::uint8_t number = reader.ReadParameterCode();
        std::size_t tried = 0;
        while (tried < members.size() && members[next % members.size()]._number != number) {
            ++next;
            ++tried;
        }
        if (tried == members.size()) {
            reader.SkipParameter();
            continue;
        }
        const PacketMember& member = members[next++ % members.size()];
        void* field = const_cast<void*>(member.GetField(*this));
        if (member._optional)
            field = member._optional->emplace(field);
        switch (member._type) {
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
                reader.ReadParameterPacket(member._records->at(field, 0));
                break;
            case PacketType::RecordArray: {
                constexpr std::int32_t emptyRecord = 3; // bytes
                const auto records = static_cast<std::size_t>(reader.ReadArrayHead(
                    NetworkSerializeType::ParameterPacket, emptyRecord, "ReadParameterPacketArray"));
                member._records->resize(field, 0);
                member._records->resize(field, records);
                for (std::size_t i = 0; i < records; ++i)
                    member._records->at(field, i).Read(reader);
                break;
            }
        }
    }
}

} // namespace game

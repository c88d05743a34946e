#pragma once

#include "core/stream/ByteArrayInputStream.h"
#include "core/stream/ByteArrayOutputStream.h"

#include <cstddef>
#include <cstdint>
#include <string>
#include <vector>

namespace game {

// A master table's file while it is read or written: one list of a row's fields does both.
//
//     void PlatformConfigData::Serialize(TableFile& file, std::int32_t /*version*/) {
//         file.Int(id);
//         file.Utf8(data);
//     }
//
// Each call says how the file has the value; numbers and enumerations may be wider in memory.
class TableFile {
public:
    explicit TableFile(ByteArrayInputStream& input) : _input(&input) {}
    explicit TableFile(ByteArrayOutputStream& output) : _output(&output) {}

    bool IsReading() const { return _input != nullptr; }

    template <class Value>
    void Byte(Value& value) {
        _input ? void(value = static_cast<Value>(_input->ReadByte()))
               : _output->WriteByte(static_cast<std::uint8_t>(value));
    }
    template <class Value>
    void SByte(Value& value) {
        _input ? void(value = static_cast<Value>(_input->ReadSByte()))
               : _output->WriteSByte(static_cast<std::int8_t>(value));
    }
    template <class Value>
    void Short(Value& value) {
        _input ? void(value = static_cast<Value>(_input->ReadShort()))
               : _output->WriteShort(static_cast<std::int16_t>(value));
    }
    template <class Value>
    void UShort(Value& value) {
        _input ? void(value = static_cast<Value>(_input->ReadUShort()))
               : _output->WriteUShort(static_cast<std::uint16_t>(value));
    }
    template <class Value>
    void Int(Value& value) {
        _input ? void(value = static_cast<Value>(_input->ReadInt()))
               : _output->WriteInt(static_cast<std::int32_t>(value));
    }
    void Bool(bool& value) { _input ? void(value = _input->ReadBool()) : _output->WriteBool(value); }
    void Float(float& value) { _input ? void(value = _input->ReadFloat()) : _output->WriteFloat(value); }
    void Vec3(engine::Vector3& value) { _input ? _input->ReadVector3(value) : _output->WriteVector3(value); }
    void Utf16(std::string& text) {
        _input ? void(text = _input->ReadCompressedUTF16()) : _output->WriteCompressedUTF16(text);
    }
    void Utf8(std::string& text) {
        _input ? void(text = _input->ReadCompressedUTF8()) : _output->WriteCompressedUTF8(text);
    }

    // A list behind its length. `each` says what an element is.
    template <class Element, class Each>
    void IntList(std::vector<Element>& list, Each each) {
        auto count = static_cast<std::int32_t>(list.size());
        Int(count);
        Elements(list, count, each);
    }
    template <class Element, class Each>
    void ByteList(std::vector<Element>& list, Each each) {
        auto count = static_cast<std::int32_t>(list.size());
        Byte(count);
        Elements(list, count, each);
    }

private:
    template <class Element, class Each>
    void Elements(std::vector<Element>& list, std::int32_t count, Each each) {
        if (_input) {
            list.clear();
            list.resize(static_cast<std::size_t>(_input->CheckCount(count, 1)));
        }
        for (Element& element : list)
            each(element);
    }

    ByteArrayInputStream* _input = nullptr;
    ByteArrayOutputStream* _output = nullptr;
};

} // namespace game

#pragma once

#include "core/stream/ByteArrayInputStream.h"
#include "core/stream/ByteArrayOutputStream.h"
#include "core/stream/ByteBuffer.h"
#include "engine/math/Vector.h"

#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <string>
#include <utility>
#include <vector>

namespace game {

// Returns the element at an index read from the file; throws if it is out of range.
template <class Value>
Value& GetAt(std::vector<Value>& values, std::int32_t place) {
    if (place < 0 || static_cast<std::size_t>(place) >= values.size())
        throw OutOfRangeError();
    return values[static_cast<std::size_t>(place)];
}

// Reads or writes a master table's file. The same list of a row's fields serves both directions:
//
//     void PlatformConfigData::Serialize(TableFile& file, std::int32_t /*version*/) {
//         file.Int(id);
//         file.Utf8(data);
//     }
//
// Each function is named after the type in the file; numbers and enumerations can be wider in memory.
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
    void ShortVec3(engine::Vector3& value) { // stored as three short integers
        Short(value.x);
        Short(value.y);
        Short(value.z);
    }
    void Color32(engine::Color32& value) { _input ? _input->ReadColor32(value) : _output->WriteColor32(value); }
    void Utf16(std::string& text) {
        _input ? void(text = _input->ReadCompressedUTF16()) : _output->WriteCompressedUTF16(text);
    }
    void Utf8(std::string& text) {
        _input ? void(text = _input->ReadCompressedUTF8()) : _output->WriteCompressedUTF8(text);
    }

    // Functions that skip obsolete values of older file versions.
    void SkipInt() {
        std::int32_t nothing = 0;
        Int(nothing);
    }
    void SkipByte() {
        std::int32_t nothing = 0;
        Byte(nothing);
    }
    void SkipShort() {
        std::int32_t nothing = 0;
        Short(nothing);
    }

    // Functions for a length-prefixed list. The function's name contains the type of the length. `each` reads or writes
    // one element.
    template <class Element, class Each>
    void IntList(std::vector<Element>& list, Each each) {
        auto count = static_cast<std::int32_t>(list.size());
        Int(count);
        FixedList(list, count, each);
    }
    template <class Element, class Each>
    void ShortList(std::vector<Element>& list, Each each) {
        auto count = static_cast<std::int32_t>(list.size());
        Short(count);
        FixedList(list, count, each);
    }
    template <class Element, class Each>
    void UShortList(std::vector<Element>& list, Each each) {
        auto count = static_cast<std::int32_t>(list.size());
        UShort(count);
        FixedList(list, count, each);
    }
    template <class Element, class Each>
    void ByteList(std::vector<Element>& list, Each each) {
        auto count = static_cast<std::int32_t>(list.size());
        Byte(count);
        FixedList(list, count, each);
    }
    // Reads or writes a list whose length isn't stored in the file.
    template <class Element, class Each>
    void FixedList(std::vector<Element>& list, std::int32_t count, Each each) {
        if (_input) {
            list.clear();
            list.resize(static_cast<std::size_t>(_input->CheckCount(count, 1)));
        }
        for (Element& element : list)
            each(element);
    }

    // Reads or writes several lists of equal length. The file stores the length, then the first elements of all lists,
    // then the second elements, and so on. `each` receives an index, and reads or writes the elements at this index.
    template <class Each, class First, class... Others>
    void ByteColumns(Each each, First& first, Others&... others) {
        std::size_t count = first.size();
        Byte(count);
        first.resize(count);
        (others.resize(count), ...);
        for (std::size_t i = 0; i < count; ++i)
            each(i);
    }

    // Reads or writes a list that is empty for most rows. The file stores the non-empty lists after all rows, each with
    // the index of its row.
    template <class Row, class Element, class Each>
    void ListsOfRows(std::vector<Row>& rows, std::vector<Element> Row::*list, Each each) {
        std::vector<std::int32_t> places;
        for (std::size_t i = 0; i < rows.size(); ++i)
            if (!(rows[i].*list).empty())
                places.push_back(static_cast<std::int32_t>(i));
        IntList(places, [&](std::int32_t& place) {
            Int(place);
            IntList(GetAt(rows, place).*list, each);
        });
    }

    // Reads or writes rows in groups with the same ID, which is stored once per group.
    template <class Row, class Each>
    void Groups(std::vector<Row>& rows, Each each);

    // Reads or writes rows that share values. The file stores each value once, before the rows, which refer to values
    // by index:
    //
    //     std::vector<EquipStatus> statuses;
    //     file.Pool(statuses, [&](EquipStatus& status) { status.Serialize(file); }, [&] {
    //         file.IntList(rows, [&](Row& row) { file.Pooled(statuses, row.status); });
    //     });
    //
    // In a few files, the count and the indices are std::uint16_t.
    template <class Index = std::int32_t, class Value, class Each, class Body>
    void Pool(std::vector<Value>& pool, Each each, Body body);
    template <class Index = std::int32_t, class Value>
    void Pooled(std::vector<Value>& pool, Value& value);
    // Reads or writes rows that share strings, like Pool(). This object stores the pool.
    template <class Body>
    void TextPool(Body body) {
        Pool(
            _texts, [this](std::string& text) { Utf16(text); }, body);
    }
    void PooledText(std::string& text) { Pooled(_texts, text); }

private:
    ByteArrayInputStream* _input = nullptr;
    ByteArrayOutputStream* _output = nullptr;
    std::vector<std::string> _texts;
};

template <class Row, class Each>
void TableFile::Groups(std::vector<Row>& rows, Each each) {
    if (_input) {
        rows.clear();
        for (std::int32_t groups = _input->CheckCount(_input->ReadInt(), 5); groups > 0; --groups) {
            const std::int32_t id = _input->ReadInt();
            for (std::int32_t count = _input->ReadByte(); count > 0; --count) {
                rows.emplace_back().id = id;
                each(rows.back());
            }
        }
        return;
    }
    std::vector<std::pair<std::size_t, std::size_t>> groups;
    for (std::size_t i = 0; i < rows.size(); ++i)
        if (i == 0 || rows[i].id != rows[i - 1].id)
            groups.emplace_back(i, i + 1);
        else
            groups.back().second = i + 1;
    _output->WriteInt(static_cast<std::int32_t>(groups.size()));
    for (const auto& [first, last] : groups) {
        _output->WriteInt(rows[first].id);
        _output->WriteByte(static_cast<std::uint8_t>(last - first));
        for (std::size_t i = first; i < last; ++i)
            each(rows[i]);
    }
}

template <class Index, class Value, class Each, class Body>
void TableFile::Pool(std::vector<Value>& pool, Each each, Body body) {
    const auto serializePool = [&] { sizeof(Index) == 2 ? UShortList(pool, each) : IntList(pool, each); };
    if (_input) {
        serializePool();
        return body();
    }
    // Write the rows first, because this fills the pool, which precedes them in the file.
    pool.clear();
    ByteBuffer rows;
    ByteArrayOutputStream rowStream(rows), *const output = std::exchange(_output, &rowStream);
    body();
    _output = output;
    serializePool();
    for (const std::uint8_t byte : rows.AsArraySegment())
        _output->WriteByte(byte);
}

template <class Index, class Value>
void TableFile::Pooled(std::vector<Value>& pool, Value& value) {
    std::int32_t index = 0;
    if (_output) {
        index = static_cast<std::int32_t>(std::ranges::find(pool, value) - pool.begin());
        if (static_cast<std::size_t>(index) == pool.size())
            pool.push_back(value);
    }
    sizeof(Index) == 2 ? UShort(index) : Int(index);
    if (_input)
        value = GetAt(pool, index);
}

} // namespace game

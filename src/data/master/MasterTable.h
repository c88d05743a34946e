#pragma once

#include "data/master/TableFile.h"

#include <algorithm>
#include <cstdint>
#include <functional>
#include <span>
#include <vector>

namespace engine {
class Asset;
}

namespace game {

// Base of all rows of master tables. The rows of a table are sorted by ID.
struct IdData {
    std::int32_t id = 0;
};

// Returns the first row whose field has the given value, or null.
template <class Rows, class Field, class Value>
auto FindRow(const Rows& rows, Field field, const Value& value) {
    const auto found = std::ranges::find(rows, value, field);
    return found == std::ranges::end(rows) ? nullptr : &*found;
}

// Returns all rows whose field has the given value, in table order.
template <class Row, class Field, class Value>
std::vector<const Row*> FindRows(const std::vector<Row>& rows, Field field, const Value& value) {
    std::vector<const Row*> found;
    for (const Row& row : rows)
        if (std::invoke(field, row) == value)
            found.push_back(&row);
    return found;
}

// The part of a table that doesn't depend on the type of its rows.
class MasterTableBase {
public:
    virtual ~MasterTableBase() = default;

    // Returns false and leaves the table empty if the file is missing, truncated or of an unknown version.
    bool Load(const engine::Asset* resource);
    bool LoadBinary(std::span<const std::uint8_t> data);
    std::vector<std::uint8_t> SaveBinary(); // returns a file of the newest version
    virtual void Unload() = 0;
    bool IsReady() const { return _isReady; } // whether Load was called, successfully or not

protected:
    explicit MasterTableBase(std::int32_t newestVersion) : _newestVersion(newestVersion) {}

private:
    // Reads or writes everything after the version number. Rows are only replaced after all have been read
    // successfully.
    virtual void SerializeBody(TableFile& file, std::int32_t version) = 0;

    std::int32_t _newestVersion;
    bool _isReady = false;
};

// Read-only game data, loaded once from a file. The table's constructor passes the newest file version, and the row's
// Serialize() handles each version:
//
//     class MasterPlatformConfigData : public MasterTable<PlatformConfigData> {
//     public:
//         MasterPlatformConfigData(); // calls MasterTable(1); defined in the same source file as the row's Serialize()
//     };
//
// If several rows share an ID, GetListById() returns all of them.
template <class Row>
class MasterTable : public MasterTableBase {
public:
    void Unload() override { records.clear(); }

    const Row* GetById(std::int32_t id) const { // null if not found
        const std::span<const Row> rows = GetListById(id);
        return rows.empty() ? nullptr : rows.data();
    }
    std::span<const Row> GetListById(std::int32_t id) const {
        const auto isLess = [](const auto& a, const auto& b) { return GetId(a) < GetId(b); };
        const auto [first, last] = std::equal_range(records.begin(), records.end(), id, isLess);
        return {first, last};
    }

    std::vector<Row> records;

protected:
    using MasterTableBase::MasterTableBase;

    // Reads or writes the row count and the rows. Override this if the file contains more than that, or if the rows
    // have no Serialize().
    virtual void Serialize(TableFile& file, std::int32_t version, std::vector<Row>& rows) {
        if constexpr (requires(Row & row) { row.Serialize(file, version); })
            file.IntList(rows, [&](Row& row) { row.Serialize(file, version); });
        else
            throw OutOfRangeError();
    }

private:
    static std::int32_t GetId(std::int32_t id) { return id; }
    static std::int32_t GetId(const IdData& row) { return row.id; }

    void SerializeBody(TableFile& file, std::int32_t version) override {
        if (!file.IsReading())
            return Serialize(file, version, records);
        std::vector<Row> rows;
        Serialize(file, version, rows);
        records.swap(rows);
    }
};

} // namespace game

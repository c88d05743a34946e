#pragma once

#include "net/packet/Packet.h"
#include "server/storage/Database.h"

#include <cstdint>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

namespace server {

using game::PacketMember, game::PacketMembers; // for PACKET_MEMBERS

// Identifies a table of records of one type. A record is a struct with one list of its members, like protocol messages,
// which can be stored as they are:
//
//     constexpr Shelf<game::ItemDataPacketParameter> bagShelf{"bag"};
//     store.Put(bagShelf, characterId, item.itemUniqueId, item);
//
// Each record has an owner, such as a character or a guild, and a number that is unique for that owner. Members added
// after a record was stored get their default value. Raise `recordsVersion` in Store.cpp with each new member.
template <class Record>
struct Shelf {
    const char* name;
};

// The game server's database. All functions throw DatabaseError on failure, including when a record can't be decoded.
class Store {
public:
    explicit Store(const std::string& path);
    // Restores unreadable records from the latest backup in which they are readable, as SQLite doesn't detect damage
    // within large values. Does nothing for a database without a table of records.
    static void RestoreRecords(const std::string& path);

    template <class Record>
    std::optional<Record> Find(Shelf<Record> shelf, std::int64_t owner, std::int64_t number = 0) const {
        std::optional<Record> record(std::in_place);
        if (!Read(shelf.name, owner, number, *record))
            record.reset();
        return record;
    }
    // Returns a new record if there is none.
    template <class Record>
    Record Get(Shelf<Record> shelf, std::int64_t owner, std::int64_t number = 0) const {
        return Find(shelf, owner, number).value_or(Record());
    }
    template <class Record>
    std::map<std::int64_t, Record> GetAll(Shelf<Record> shelf, std::int64_t owner) const { // by number
        std::map<std::int64_t, Record> records;
        ReadAll(shelf.name, owner, [&](std::int64_t number) -> game::Packet& { return records[number]; });
        return records;
    }
    template <class Record>
    void Put(Shelf<Record> shelf, std::int64_t owner, std::int64_t number, const std::type_identity_t<Record>& record) {
        Write(shelf.name, owner, number, record);
    }
    template <class Record>
    void Remove(Shelf<Record> shelf, std::int64_t owner, std::int64_t number = 0) {
        Erase(shelf.name, owner, number);
    }
    // Applies a function to all records of the shelf, and stores those for which it returns true.
    template <class Record>
    void ChangeAll(Shelf<Record> shelf, std::type_identity_t<bool (*)(Record& record)> change) {
        for (const auto& [owner, number] : List(shelf.name))
            if (std::optional<Record> record = Find(shelf, owner, number); record && change(*record))
                Put(shelf, owner, number, *record);
    }
    std::int32_t MakeNumber(); // returns a unique ID that is never reused

    // Each account has at most one character, with a name and the appearance from its creation. The next higher ID is
    // reserved for the partner.
    std::optional<std::int32_t> FindCharacter(std::string_view account) const;
    void AddCharacter(std::string_view account, const std::string& name, const game::Packet& look);
    std::string GetCharacter(std::int32_t id, game::Packet& look) const; // returns the name
    void RenameCharacter(std::int32_t id, std::string_view name);
    bool IsNameTaken(std::string_view name, std::int32_t id = 0) const; // by a character other than this one

    // A transaction: either all changes between Begin and End are stored or none. If they can't be stored, End throws
    // and rolls back.
    void Begin();
    void End(bool keep);

private:
    bool Read(const char* shelf, std::int64_t owner, std::int64_t number, game::Packet& record) const;
    void Write(const char* shelf, std::int64_t owner, std::int64_t number, const game::Packet& record);
    void Erase(const char* shelf, std::int64_t owner, std::int64_t number);
    void ReadAll(const char* shelf, std::int64_t owner,
                 const std::function<game::Packet&(std::int64_t number)>& add) const;
    // Returns the keys of all records on the shelf: the owner, and the record's ID (`number`).
    std::vector<std::pair<std::int64_t, std::int64_t>> List(const char* shelf) const;

    Database _database;
};

std::vector<std::uint8_t> ToBytes(const game::Packet& packet);

} // namespace server

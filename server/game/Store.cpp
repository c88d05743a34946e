/*
 * Keeps the game server's data in an SQLite database, with records as encoded packets in one table
 * and characters in another. The header's typed templates call the untyped methods here with a
 * shelf name, an owner and a number, which together are the key of a row; ToBytes encodes on the
 * way in and Decode on the way out. Character IDs aren't stored but derived from row IDs. Begin
 * and End put several calls into one transaction on the shared connection. RestoreRecords works
 * apart from all this, on connections of its own.
 */
#include "server/game/Store.h"

#include "core/stream/ByteBuffer.h"
#include "net/message/ValueRecords.h"
#include "net/packet/NetworkReader.h"
#include "net/packet/NetworkWriter.h"
#include "server/ErrorLog.h"

#include <filesystem>

namespace server {
namespace {

// A crash of the program loses no data. Transactions don't wait for the disk: DatabaseGuard flushes every few seconds.
constexpr const char* schema =
    "PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL;"
    "CREATE TABLE IF NOT EXISTS characters(account TEXT PRIMARY KEY, name TEXT, look BLOB);"
    "CREATE TABLE IF NOT EXISTS records(shelf TEXT, owner INTEGER, number INTEGER, value BLOB,"
    " PRIMARY KEY(shelf, owner, number)) WITHOUT ROWID";

// Increase this version when a stored record gets a new member: earlier versions of the server then refuse the
// database, instead of overwriting records without the members that they don't know. Also increase it for new records
// that have to follow the game, such as those of accepted quests, without which quests aren't rewarded.
constexpr int recordsVersion = 2;

// A character's ID is its row ID times this, so row 5 gives ID 10 for the character and 11 for the
// partner. Integer division leads both back to the row: 10 / 2 and 11 / 2 are 5. Stored records
// use these IDs as owners, so another value would separate characters from their records.
constexpr std::int32_t idsOfCharacter = 2; // the second ID is the partner's

// Translates the reader's exception into DatabaseError, so that callers of Store have one type to
// catch, and adds the key so that the damaged row can be found. After a throw, `record` may be
// partly filled.
void Decode(std::span<const std::uint8_t> bytes, const char* shelf, std::int64_t owner, std::int64_t number,
            game::Packet& record) {
    try {
        game::NetworkReader reader(bytes);
        record.Read(reader);
    } catch (const game::NetworkReadError& error) {
        throw DatabaseError("The record " + std::to_string(number) + " of " + std::to_string(owner) + " in \"" + shelf +
                            "\" can't be read: " + error.what());
    }
}

bool IsReadable(std::span<const std::uint8_t> bytes) {
    // Without members of its own, this packet can walk through the bytes of a record of any type.
    // So the check needs no knowledge of the shelf's type, but it proves just that the structure
    // can be followed, not that the values make sense.
    struct AnyRecord final : game::Packet {
        PacketMembers GetMembers() const override { return {}; } // skips all members
    } record;
    try {
        game::NetworkReader reader(bytes);
        record.Read(reader);
        return true;
    } catch (const game::NetworkReadError&) {
        return false;
    }
}

struct StoredRecord {
    std::string shelf;
    std::int64_t owner, number;
    std::vector<std::uint8_t> value;
};

// Returns the record's value in a backup. Empty if there is no readable one, or the backup is damaged itself: that must
// not prevent the next backup.
std::vector<std::uint8_t> FindReadable(const Database& copy, const StoredRecord& record) {
    try {
        Statement saved(copy, "SELECT value FROM records WHERE shelf = ? AND owner = ? AND number = ?");
        if (saved.BindText(1, record.shelf).BindInt(2, record.owner).BindInt(3, record.number).Next())
            if (const auto value = saved.GetBytes(0); IsReadable(value))
                return {value.begin(), value.end()};
    } catch (const DatabaseError&) {
    }
    // Empty stands for "try the next backup", whether the row is absent, its value is unreadable
    // or the query failed.
    return {};
}

} // namespace

std::vector<std::uint8_t> ToBytes(const game::Packet& packet) {
    game::ByteBuffer buffer;
    game::NetworkWriter writer(buffer);
    packet.Write(writer);
    return buffer.ToArray();
}

// Opening runs the schema first, then compares versions. A new database has user_version 0, which
// is below recordsVersion, so it gets marked with the current one; a higher version throws before
// anything is marked.
Store::Store(const std::string& path) : _database(path, schema) {
    std::int64_t version = 0;
    {
        // The inner block ends this statement before the version is written below.
        Statement stored(_database, "PRAGMA user_version");
        if (stored.Next())
            version = stored.GetInt(0);
    }
    if (version > recordsVersion)
        throw DatabaseError(path + " was written by a newer version of the game. Update this one.");
    if (version < recordsVersion)
        Statement(_database, ("PRAGMA user_version = " + std::to_string(recordsVersion)).c_str()).Run();
}

// Works in two passes: first collect the rows that can't be read, then look for each of them in
// the backups. Rows that no backup can supply stay as they are.
void Store::RestoreRecords(const std::string& path) {
    const Database database(path, "");
    if (!Statement(database, "SELECT 1 FROM sqlite_master WHERE name = 'records'").Next())
        return;
    std::vector<StoredRecord> damaged;
    Statement all(database, "SELECT shelf, owner, number, value FROM records");
    // The values are copied, because SQLite's memory for a column lasts only until the next step.
    // The damaged bytes are needed later to recognize the row in the UPDATE.
    while (all.Next())
        if (const auto value = all.GetBytes(3); !IsReadable(value))
            damaged.push_back({all.GetText(0), all.GetInt(1), all.GetInt(2), {value.begin(), value.end()}});
    // The order matters: a record found in .copy1 isn't looked up in .copy2. The search ends as
    // soon as nothing is left to restore or a copy doesn't exist.
    for (const std::string& copyPath : {path + ".copy1", path + ".copy2"}) {
        if (damaged.empty() || !std::filesystem::exists(copyPath))
            return;
        const Database copy(copyPath, "");
        // The predicate does the repair itself and returns true for a record that is dealt with.
        // With three damaged records of which .copy1 has two, one remains for .copy2.
        std::erase_if(damaged, [&](const StoredRecord& record) {
            const std::vector<std::uint8_t> saved = FindReadable(copy, record);
            if (saved.empty())
                return false;
            Statement(database, // if the server hasn't replaced the record in the meantime
                      "UPDATE records SET value = ? WHERE shelf = ? AND owner = ? AND number = ? AND value = ?")
                .BindBytes(1, saved)
                .BindText(2, record.shelf)
                .BindInt(3, record.owner)
                .BindInt(4, record.number)
                .BindBytes(5, record.value)
                .Run();
            ReportError("The damaged record " + std::to_string(record.number) + " of " + std::to_string(record.owner) +
                        " in \"" + record.shelf + "\" was restored from " + copyPath + ".");
            return true;
        });
    }
}

// Distinguishes a missing record from a damaged one: the first returns false and leaves `record`
// untouched, the second throws.
bool Store::Read(const char* shelf, std::int64_t owner, std::int64_t number, game::Packet& record) const {
    Statement statement(_database, "SELECT value FROM records WHERE shelf = ? AND owner = ? AND number = ?");
    if (!statement.BindText(1, shelf).BindInt(2, owner).BindInt(3, number).Next())
        return false;
    Decode(statement.GetBytes(0), shelf, owner, number, record);
    return true;
}

// The primary key covers shelf, owner and number, so storing under an existing key replaces the
// value instead of adding a row.
void Store::Write(const char* shelf, std::int64_t owner, std::int64_t number, const game::Packet& record) {
    Statement statement(_database, "INSERT OR REPLACE INTO records VALUES(?, ?, ?, ?)");
    statement.BindText(1, shelf).BindInt(2, owner).BindInt(3, number).BindBytes(4, ToBytes(record)).Run();
}

void Store::Erase(const char* shelf, std::int64_t owner, std::int64_t number) {
    Statement statement(_database, "DELETE FROM records WHERE shelf = ? AND owner = ? AND number = ?");
    statement.BindText(1, shelf).BindInt(2, owner).BindInt(3, number).Run();
}

// `add` gets the number and returns the object to decode into, which must stay valid until Decode
// is done. GetAll returns an element of its map, so the number becomes the key.
void Store::ReadAll(const char* shelf, std::int64_t owner,
                    const std::function<game::Packet&(std::int64_t number)>& add) const {
    Statement statement(_database, "SELECT number, value FROM records WHERE shelf = ? AND owner = ?");
    statement.BindText(1, shelf).BindInt(2, owner);
    while (statement.Next())
        Decode(statement.GetBytes(1), shelf, owner, statement.GetInt(0), add(statement.GetInt(0)));
}

// Collects the keys completely before returning. ChangeAll can therefore write to the same table
// while it walks through them, with no query still running on it.
std::vector<std::pair<std::int64_t, std::int64_t>> Store::List(const char* shelf) const {
    std::vector<std::pair<std::int64_t, std::int64_t>> records;
    Statement statement(_database, "SELECT owner, number FROM records WHERE shelf = ?");
    statement.BindText(1, shelf);
    while (statement.Next())
        records.emplace_back(statement.GetInt(0), statement.GetInt(1));
    return records;
}

// The last number is itself a record, under owner 0 and number 0 of its own shelf. The new value
// is stored before it is returned.
std::int32_t Store::MakeNumber() {
    constexpr Shelf<game::IntegerParameter> lastNumber{"last number"};
    const game::IntegerParameter number(Get(lastNumber, 0).Value + 1);
    Put(lastNumber, 0, 0, number);
    return number.Value;
}

std::optional<std::int32_t> Store::FindCharacter(std::string_view account) const {
    Statement statement(_database, "SELECT rowid FROM characters WHERE account = ?");
    if (!statement.BindText(1, account).Next())
        return std::nullopt;
    return static_cast<std::int32_t>(statement.GetInt(0)) * idsOfCharacter;
}

// Accepts the character's ID or the partner's, as both lead to the same row. For an unknown ID the
// name is empty and `look` stays unchanged.
std::string Store::GetCharacter(std::int32_t id, game::Packet& look) const {
    Statement statement(_database, "SELECT name, look FROM characters WHERE rowid = ?");
    if (!statement.BindInt(1, id / idsOfCharacter).Next())
        return {};
    Decode(statement.GetBytes(1), "characters", id, 0, look);
    return statement.GetText(0);
}

void Store::AddCharacter(std::string_view account, const std::string& name, const game::Packet& look) {
    // An upsert keeps the row ID of an existing account. INSERT OR REPLACE would delete the row
    // and could give the new one another ID, and the character's records would then belong to
    // nobody.
    Statement statement(_database,
                        "INSERT INTO characters(account, name, look) VALUES(?, ?, ?)"
                        " ON CONFLICT(account) DO UPDATE SET name = excluded.name, look = excluded.look");
    statement.BindText(1, account).BindText(2, name).BindBytes(3, ToBytes(look)).Run();
}

void Store::RenameCharacter(std::int32_t id, std::string_view name) {
    Statement statement(_database, "UPDATE characters SET name = ? WHERE rowid = ?");
    statement.BindText(1, name).BindInt(2, id / idsOfCharacter).Run();
}

// With the default ID 0 the row ID compared is 0, which SQLite doesn't assign by itself, so no
// character is left out. The comparison is case-sensitive, SQLite's default for text.
bool Store::IsNameTaken(std::string_view name, std::int32_t id) const {
    Statement statement(_database, "SELECT 1 FROM characters WHERE name = ? AND rowid != ?");
    return statement.BindText(1, name).BindInt(2, id / idsOfCharacter).Next();
}

// Starts a write transaction immediately. A read transaction can't be upgraded after another connection has written,
// however long it waits.
void Store::Begin() {
    End(false); // the last transaction is still open if its rollback failed
    Statement(_database, "BEGIN IMMEDIATE").Run();
}
// When COMMIT fails, the transaction can still be open, so End calls itself to roll back and then
// passes the original error on. Without an open transaction, End(false) does nothing, which Begin
// relies on.
void Store::End(bool keep) {
    try {
        if (keep)
            return Statement(_database, "COMMIT").Run();
    } catch (const DatabaseError&) {
        End(false);
        throw;
    }
    if (_database.IsInTransaction()) // some errors have rolled it back already
        Statement(_database, "ROLLBACK").Run();
}

} // namespace server

#include "server/game/Store.h"

#include "core/stream/ByteBuffer.h"
#include "net/message/ValueRecords.h"
#include "net/packet/NetworkReader.h"
#include "net/packet/NetworkWriter.h"

namespace server {
namespace {

// A crash of the program loses nothing, and no player waits for the disk.
constexpr const char* schema =
    "PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL;"
    "CREATE TABLE IF NOT EXISTS characters(account TEXT PRIMARY KEY, name TEXT, look BLOB);"
    "CREATE TABLE IF NOT EXISTS records(shelf TEXT, owner INTEGER, number INTEGER, value BLOB,"
    " PRIMARY KEY(shelf, owner, number)) WITHOUT ROWID";

constexpr std::int32_t idsOfCharacter = 2; // the partner's comes behind it

} // namespace

std::vector<std::uint8_t> ToBytes(const game::Packet& packet) {
    game::ByteBuffer buffer;
    game::NetworkWriter writer(buffer);
    packet.Write(writer);
    return buffer.ToArray();
}

Store::Store(const std::string& path) : _database(path, schema) {}

bool Store::Read(const char* shelf, std::int64_t owner, std::int64_t number, game::Packet& record) const {
    Statement statement(_database, "SELECT value FROM records WHERE shelf = ? AND owner = ? AND number = ?");
    if (!statement.BindText(1, shelf).BindInt(2, owner).BindInt(3, number).Next())
        return false;
    game::NetworkReader reader(statement.GetBytes(0));
    record.Read(reader);
    return true;
}

bool Store::Change(Statement& statement) {
    _hasFailed = _hasFailed || !statement.Run();
    return !_hasFailed;
}

void Store::Write(const char* shelf, std::int64_t owner, std::int64_t number, const game::Packet& record) {
    Statement statement(_database, "INSERT OR REPLACE INTO records VALUES(?, ?, ?, ?)");
    Change(statement.BindText(1, shelf).BindInt(2, owner).BindInt(3, number).BindBytes(4, ToBytes(record)));
}

void Store::Erase(const char* shelf, std::int64_t owner, std::int64_t number) {
    Statement statement(_database, "DELETE FROM records WHERE shelf = ? AND owner = ? AND number = ?");
    Change(statement.BindText(1, shelf).BindInt(2, owner).BindInt(3, number));
}

void Store::ReadAll(const char* shelf, std::int64_t owner,
                    const std::function<game::Packet&(std::int64_t number)>& add) const {
    Statement statement(_database, "SELECT number, value FROM records WHERE shelf = ? AND owner = ?");
    statement.BindText(1, shelf).BindInt(2, owner);
    while (statement.Next()) {
        game::NetworkReader reader(statement.GetBytes(1));
        add(statement.GetInt(0)).Read(reader);
    }
}

std::vector<std::pair<std::int64_t, std::int64_t>> Store::List(const char* shelf) const {
    std::vector<std::pair<std::int64_t, std::int64_t>> records;
    Statement statement(_database, "SELECT owner, number FROM records WHERE shelf = ?");
    statement.BindText(1, shelf);
    while (statement.Next())
        records.emplace_back(statement.GetInt(0), statement.GetInt(1));
    return records;
}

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

std::string Store::GetCharacter(std::int32_t id, game::Packet& look) const {
    Statement statement(_database, "SELECT name, look FROM characters WHERE rowid = ?");
    if (!statement.BindInt(1, id / idsOfCharacter).Next())
        return {};
    game::NetworkReader reader(statement.GetBytes(1));
    look.Read(reader);
    return statement.GetText(0);
}

bool Store::AddCharacter(std::string_view account, const std::string& name, const game::Packet& look) {
    Statement statement(_database,
                        "INSERT INTO characters(account, name, look) VALUES(?, ?, ?)"
                        " ON CONFLICT(account) DO UPDATE SET name = excluded.name, look = excluded.look");
    return Change(statement.BindText(1, account).BindText(2, name).BindBytes(3, ToBytes(look)));
}

void Store::RenameCharacter(std::int32_t id, std::string_view name) {
    Statement statement(_database, "UPDATE characters SET name = ? WHERE rowid = ?");
    Change(statement.BindText(1, name).BindInt(2, id / idsOfCharacter));
}

bool Store::IsNameTaken(std::string_view name, std::int32_t id) const {
    Statement statement(_database, "SELECT 1 FROM characters WHERE name = ? AND rowid != ?");
    return statement.BindText(1, name).BindInt(2, id / idsOfCharacter).Next();
}

// Begins as a writer at once. A transaction that has only read can't become one when another connection has written
// meanwhile, however long it waits.
void Store::Begin() {
    Statement statement(_database, "BEGIN IMMEDIATE");
    _hasFailed = !statement.Run();
}
bool Store::End(bool keep) {
    Statement commit(_database, "COMMIT");
    const bool isKept = keep && Change(commit);
    if (!isKept)
        Statement(_database, "ROLLBACK").Run();
    _hasFailed = false;
    return isKept || !keep;
}

} // namespace server

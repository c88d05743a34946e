#include "server/game/CharacterStore.h"

#include <stdexcept>

#include <sqlite3.h>

namespace server {
namespace {

class Statement {
public:
    Statement(sqlite3* database, const char* sql) { sqlite3_prepare_v2(database, sql, -1, &_statement, nullptr); }
    ~Statement() { sqlite3_finalize(_statement); }
    Statement(const Statement&) = delete;

    Statement& BindText(int index, std::string_view text) {
        sqlite3_bind_text(_statement, index, text.data(), static_cast<int>(text.size()), SQLITE_TRANSIENT);
        return *this;
    }
    Statement& BindBytes(int index, std::span<const std::uint8_t> bytes) {
        sqlite3_bind_blob(_statement, index, bytes.data(), static_cast<int>(bytes.size()), SQLITE_TRANSIENT);
        return *this;
    }
    Statement& BindInt(int index, std::int32_t value) {
        sqlite3_bind_int(_statement, index, value);
        return *this;
    }
    int Step() { return sqlite3_step(_statement); }
    std::span<const std::uint8_t> GetBytes(int column) {
        const auto* const bytes = static_cast<const std::uint8_t*>(sqlite3_column_blob(_statement, column));
        return {bytes, static_cast<std::size_t>(sqlite3_column_bytes(_statement, column))};
    }
    std::int32_t GetInt(int column) { return sqlite3_column_int(_statement, column); }

private:
    sqlite3_stmt* _statement = nullptr;
};

} // namespace

CharacterStore::CharacterStore(const std::string& path) {
    const char* const table =
        "CREATE TABLE IF NOT EXISTS characters"
        "(account TEXT PRIMARY KEY, name TEXT, look BLOB, map INTEGER)";
    if (sqlite3_open(path.c_str(), &_database) != SQLITE_OK ||
        sqlite3_exec(_database, table, nullptr, nullptr, nullptr) != SQLITE_OK) {
        const std::string error = sqlite3_errmsg(_database);
        sqlite3_close(_database);
        throw std::runtime_error("The characters can't be opened: " + path + ": " + error);
    }
}
CharacterStore::~CharacterStore() { sqlite3_close(_database); }

std::optional<StoredCharacter> CharacterStore::Find(std::string_view account) const {
    Statement statement(_database, "SELECT name, look, map FROM characters WHERE account = ?");
    if (statement.BindText(1, account).Step() != SQLITE_ROW)
        return std::nullopt;
    const auto name = statement.GetBytes(0), look = statement.GetBytes(1);
    return StoredCharacter{{name.begin(), name.end()}, {look.begin(), look.end()}, statement.GetInt(2)};
}

bool CharacterStore::Add(std::string_view account, const StoredCharacter& character) {
    Statement statement(_database, "INSERT INTO characters VALUES(?, ?, ?, ?)");
    return statement.BindText(1, account)
               .BindText(2, character.name)
               .BindBytes(3, character.look)
               .BindInt(4, character.mapId)
               .Step() == SQLITE_DONE;
}

} // namespace server

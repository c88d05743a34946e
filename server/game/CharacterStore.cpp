/*
 * Keeps each account's character as one row of a table, which is created on first use, and binds
 * the values to its statements as parameters.
 */
#include "server/game/CharacterStore.h"

namespace server {

CharacterStore::CharacterStore(const std::string& path)
    : _database(path,
                "CREATE TABLE IF NOT EXISTS characters"
                "(account TEXT PRIMARY KEY, name TEXT, look BLOB, map INTEGER)") {}

std::optional<StoredCharacter> CharacterStore::Find(std::string_view account) const {
    Statement statement(_database, "SELECT name, look, map FROM characters WHERE account = ?");
    if (!statement.BindText(1, account).Next())
        return std::nullopt;
    // Columns are numbered from 0 here, while the parameters above are numbered from 1.
    const auto look = statement.GetBytes(1);
    return StoredCharacter{
        statement.GetText(0), {look.begin(), look.end()}, static_cast<std::int32_t>(statement.GetInt(2))};
}

// Doesn't look for an existing row first, as the primary key rejects a second one for the same
// account.
bool CharacterStore::Add(std::string_view account, const StoredCharacter& character) {
    Statement statement(_database, "INSERT INTO characters VALUES(?, ?, ?, ?)");
    return statement.BindText(1, account)
        .BindText(2, character.name)
        .BindBytes(3, character.look)
        .BindInt(4, character.mapId)
        .Run();
}

} // namespace server

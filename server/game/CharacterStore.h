#pragma once

#include "server/storage/Database.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace server {

struct StoredCharacter {
    std::string name;
    std::vector<std::uint8_t> look; // as the client sent it
    std::int32_t mapId = 0;
};

// The characters of all accounts, one each, in a small database.
class CharacterStore {
public:
    explicit CharacterStore(const std::string& path); // throws std::runtime_error when it can't be opened

    std::optional<StoredCharacter> Find(std::string_view account) const;
    bool Add(std::string_view account, const StoredCharacter& character); // false when there is one

private:
    Database _database;
};

} // namespace server

#pragma once

#include <string>

namespace game {

// One of the player's own characters.
struct CharacterData {
    std::string name; // empty until the server has told it
};

} // namespace game

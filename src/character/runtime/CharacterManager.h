#pragma once

#include "app/const/CharacterTypes.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

class Character;

// All characters of a scene.
class CharacterManager {
public:
    // The first that lives; null when there is none.
    std::shared_ptr<Character> GetCharacterByTypeAndId(CharacterType type, std::int32_t id) const;
    std::shared_ptr<Character> GetUserById(std::int32_t id) const;  // one that a player has
    std::shared_ptr<Character> GetActorById(std::int32_t id) const; // one that may have a script
    std::shared_ptr<Character> GetPlayer() const;
    std::shared_ptr<Character> GetPartner() const;

    std::vector<std::shared_ptr<Character>> characters;
};

} // namespace game

#pragma once

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

class Character;

// The characters of a scene, in the order in which they came.
class CharacterManager {
public:
    // These are null when there is none.
    std::shared_ptr<Character> GetUserById(std::int32_t id) const; // one that a player has
    std::shared_ptr<Character> GetActorById(
        std::int32_t id) const; // who stands in the map, or what does something there
    std::shared_ptr<Character> GetPlayer() const;
    std::shared_ptr<Character> GetPartner() const;

    std::vector<std::shared_ptr<Character>> characters;
};

} // namespace game

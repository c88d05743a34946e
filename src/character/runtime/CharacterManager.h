#pragma once

#include "app/const/CharacterTypes.h"
#include "engine/math/Vector.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

class Character;
class ICharacterAvatarData;

// All characters of a scene.
class CharacterManager {
public:
    // For a scene's own use.
    std::shared_ptr<Character> AddUnknownCharacter(engine::Vector3 position, float rotationY, std::int32_t id,
                                                   std::shared_ptr<ICharacterAvatarData> avatarData);
    bool RemoveCharacter(const std::shared_ptr<Character>& character); // false for null and for a stranger

    // The first that lives; null when there is none.
    std::shared_ptr<Character> GetCharacterByTypeAndId(CharacterType type, std::int32_t id) const;
    std::shared_ptr<Character> GetUserById(std::int32_t id) const;  // one that a player has
    std::shared_ptr<Character> GetActorById(std::int32_t id) const; // one that may have a script
    std::shared_ptr<Character> GetPlayer() const;
    std::shared_ptr<Character> GetPartner() const;

    std::vector<std::shared_ptr<Character>> characters;
};

} // namespace game

#pragma once

#include "character/runtime/Character.h"

namespace game {

// What a character has only in a battle.
class CharacterBattleContext {
public:
    // Whom it faces.
    const std::shared_ptr<Character>& GetLookAtTarget() const { return mainTarget; }
    bool IsLookAtReady() const { return !Character::IsNullOrDestroy(mainTarget); }

    std::shared_ptr<Character> mainTarget;
};

} // namespace game

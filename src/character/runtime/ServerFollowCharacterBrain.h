#pragma once

#include "character/runtime/MoveDecisionBase.h"

namespace game {

class Character;
class CharacterManager;

// Walks behind the user whom the character accompanies: another player's partner, of which the server doesn't say where
// it goes. Both references outlive it.
class ServerFollowCharacterBrain final : public ICharacterBrain {
public:
    ServerFollowCharacterBrain(Character& character, const CharacterManager& characterManager)
        : _character(character), _characterManager(characterManager) {}

    void Update(float deltaTime) override;

private:
    Character& _character;
    const CharacterManager& _characterManager;
    bool _moves = false;
};

} // namespace game

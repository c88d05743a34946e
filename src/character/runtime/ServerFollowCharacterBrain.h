#pragma once

#include "character/runtime/MoveDecisionBase.h"

namespace game {

class Character;
class CharacterManager;

// Makes another player's partner follow that player, because the server doesn't send its position. Both references must
// outlive this object.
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

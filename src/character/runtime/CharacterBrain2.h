#pragma once

#include "character/runtime/MoveDecisionBase.h"
#include "engine/math/Vector.h"
#include "platform/math/RandomEngine.h"

namespace game {

class Character;

// Makes a character wander around its home position, with pauses. All players see the same movement. The character must
// outlive this object.
class CharacterBrain2 final : public ICharacterBrain {
public:
    CharacterBrain2(Character& character, float moveRange);

    void Update(float deltaTime) override;

private:
    enum class Mode { Thinking = 0, Move = 1, Sit = 2, Wait = 3 };

    void SetMode(Mode mode, float seconds);
    void Think();
    void Move();
    void Sit(float deltaTime);

    Character& _character;
    const float _moveRange;
    const engine::Vector3 _spawnPosition;
    engine::Vector3 _movePosition;
    Mode _mode = Mode::Thinking;
    float _procTime = 0; // seconds left for the current action
    Xorshift _random;
};

} // namespace game

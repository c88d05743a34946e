#pragma once

#include "character/runtime/MoveDecisionBase.h"
#include "engine/math/Vector.h"
#include "platform/math/RandomEngine.h"

namespace game {

class Character;

// Walks about near its home, and rests now and then; the same way on every player's screen. The character outlives it.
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
    float _procTime = 0; // seconds left of it
    Xorshift _random;
};

} // namespace game

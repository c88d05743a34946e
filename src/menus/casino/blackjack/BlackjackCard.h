#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Object.h"

#include <cstdint>

namespace engine {
class SceneObject;
} // namespace engine

namespace game {

enum class CasinoBlackjackActionType;

// A card that slides from the shoe to its place in a hand. There it is turned over, at once or later.
class BlackjackCard {
public:
    static constexpr float Width = 0.3f, Length = 0.45f; // on the table

    // The model then belongs to the card. The count is the card's place in the hand, from 1 on, and the delay the
    // seconds until it leaves the shoe.
    BlackjackCard(engine::SceneObject& model, CasinoBlackjackActionType holder, std::int32_t count, bool isOpened,
                  float delay);
    ~BlackjackCard();
    BlackjackCard(const BlackjackCard&) = delete;

    void StartOpenAnimation();
    bool Update();                                          // true when it has just been turned over
    bool IsAnimation() const { return _step != Step::Lie; } // true also while it waits for its delay
    static engine::Vector3 GetGoal(CasinoBlackjackActionType holder, std::int32_t count);

private:
    enum class Step { Move, Open, Lie };

    void MoveAnimation();
    void OpenAnimation();

    engine::Ref<engine::SceneObject> _cardObject;
    const engine::Vector3 _startPosition, _goalPosition;
    const float _lift; // how far it moves sideways while it turns
    const bool _isOpened;
    Step _step = Step::Move;
    float _time; // seconds in this step; below 0 the card still waits
};

} // namespace game

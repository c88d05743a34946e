#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Object.h"

#include <cstdint>

namespace engine {
class SceneObject;
} // namespace engine

namespace game {

enum class CasinoBlackjackActionType;

// A card that slides from the shoe to its position in a hand, where it is turned over immediately or later.
class BlackjackCard {
public:
    static constexpr float Width = 0.3f, Length = 0.45f; // size on the table

    // Takes ownership of the model. `count` is the position in the hand, starting at 1, and `delay` the seconds until
    // the card leaves the shoe.
    BlackjackCard(engine::SceneObject& model, CasinoBlackjackActionType holder, std::int32_t count, bool isOpened,
                  float delay);
    ~BlackjackCard();
    BlackjackCard(const BlackjackCard&) = delete;

    void StartOpenAnimation();
    bool Update();                                          // true when the card has just been turned over
    bool IsAnimation() const { return _step != Step::Lie; } // also true while the card waits for its delay
    static engine::Vector3 GetGoal(CasinoBlackjackActionType holder, std::int32_t count);

private:
    enum class Step { Move, Open, Lie };

    void MoveAnimation();
    void OpenAnimation();

    engine::Ref<engine::SceneObject> _cardObject;
    const engine::Vector3 _startPosition, _goalPosition;
    const float _lift; // maximum sideways offset while the card is turned over
    const bool _isOpened;
    Step _step = Step::Move;
    float _time; // seconds in this step; negative during the delay
};

} // namespace game

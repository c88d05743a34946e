#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Component.h"

namespace game {

// Moves its object by a random offset when the object is created.
class RandomPosition : public engine::Component {
public:
    void OnWake() override;

    engine::Vector3 _positionMin;
    engine::Vector3 _positionMax;

    static engine::Vector3 GetRandom(engine::Vector3 min, engine::Vector3 max);
};

} // namespace game

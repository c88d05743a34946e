#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Component.h"

namespace game {

// Rotates its object by random angles when the object is created.
class RandomRotation : public engine::Component {
public:
    void OnWake() override;

    engine::Vector3 _rotationMin; // degrees
    engine::Vector3 _rotationMax;
};

} // namespace game

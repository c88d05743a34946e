#pragma once

#include "engine/scene/Component.h"

namespace game {

// Base of components that use their own transform all the time. They set it when they wake.
class TransformObject : public engine::Component {
public:
    engine::Transform* selfTransform = nullptr;

protected:
    TransformObject() = default;
    TransformObject(const TransformObject& other) : Component(other) {}
};

} // namespace game

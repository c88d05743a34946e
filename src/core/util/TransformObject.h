#pragma once

#include "engine/scene/Component.h"

namespace game {

// Base class of components that cache their own transform, which they set when they wake.
class TransformObject : public engine::Component {
public:
    engine::Transform* selfTransform = nullptr;

protected:
    TransformObject() = default;
    TransformObject(const TransformObject& other) : Component(other) {}
};

} // namespace game

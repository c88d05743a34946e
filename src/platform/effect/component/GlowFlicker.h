#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Component.h"

#include <memory>

namespace engine {
class Material;
}

namespace game {

// Makes the glow of a material flicker, for all objects that share the material.
class GlowFlicker : public engine::Component {
public:
    void OnWake() override;
    void OnUpdate() override;

    float _min = 0.3f;
    float _max = 1;
    float _speed = 0.5f;
    std::shared_ptr<engine::Material> _material;

private:
    engine::Color _originalColor;
};

} // namespace game

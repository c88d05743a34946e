#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <memory>

namespace engine {
class Material;
}

namespace game {

// Makes the glow of its renderer flicker, using a copy of the material.
class LegacyGlowFlicker : public engine::Component {
public:
    void OnWake() override;
    void OnUpdate() override;
    void OnDestroy() override;

    float _min = 0.3f;
    float _max = 1;
    float _speed = 0.5f; // cycles per second
    std::int32_t _materialIndex = 0;

    // Returns the factor for the material's colour at this time.
    static float GetGlow(float seconds, float speed, float min, float max);

private:
    std::shared_ptr<engine::Material> _material;
    engine::Color _originalColor;
};

} // namespace game

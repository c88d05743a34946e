#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <memory>

namespace engine {
class Material;
}

namespace game {

// Animates a water surface: its flow, and waves in two directions.
class Water : public engine::Component {
public:
    void OnWake() override;
    void OnUpdate() override;

    float _speedX = 1;
    float _speedY = 1;
    engine::Vector4 _waveSpeed{1, 1, -1, -1};
    std::shared_ptr<engine::Material> _material;

private:
    std::int32_t _waveOffsetId = 0;
};

} // namespace game

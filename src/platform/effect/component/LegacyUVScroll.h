#pragma once

#include "engine/scene/Component.h"

#include <cstdint>
#include <memory>

namespace engine {
class Material;
}

namespace game {

// Scrolls the texture of its renderer.
class LegacyUVScroll : public engine::Component {
public:
    void OnWake() override { ApplyChangeMaterial(); }
    void OnUpdate() override;
    void ApplyChangeMaterial(); // call this after changing the renderer's materials

    float _speedX = 1;
    float _speedY = 1;
    std::int32_t _materialIndex = 0;

private:
    std::shared_ptr<engine::Material> _material;
};

} // namespace game

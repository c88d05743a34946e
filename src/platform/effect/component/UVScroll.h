#pragma once

#include "engine/scene/Component.h"

#include <memory>

namespace engine {
class Material;
}

namespace game {

// Scrolls the texture of a given material, for all objects that share it.
class UVScroll : public engine::Component {
public:
    void OnUpdate() override;

    float _speedX = 1;
    float _speedY = 1;
    std::shared_ptr<engine::Material> _material;
};

} // namespace game

#pragma once

#include "engine/scene/Component.h"

#include <memory>

namespace engine {
class Material;
}

namespace game {

// Moves the texture of the material that it is given, for everything that shares it.
class UVScroll : public engine::Component {
public:
    void OnUpdate() override;

    float _speedX = 1;
    float _speedY = 1;
    std::shared_ptr<engine::Material> _material;
};

} // namespace game

#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Component.h"

namespace engine {
class Renderer;
}

namespace game {

// Tints its renderer once, when the object wakes.
class MaterialInstance : public engine::Component {
public:
    void OnWake() override;
    void OnCloned(const engine::CloneMap& map) override;

    engine::Color _color;
    engine::Ref<engine::Renderer> _renderer;
};

} // namespace game

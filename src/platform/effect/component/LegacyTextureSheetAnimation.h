#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <memory>

namespace engine {
class Material;
}

namespace game {

// Plays the cells of its renderer's texture as a flip-book animation, row by row from the top left.
class LegacyTextureSheetAnimation : public engine::Component {
public:
    void OnWake() override;
    void OnUpdate() override;

    std::int32_t _columns = 2;
    std::int32_t _rows = 2;
    float _frameRate = 30;
    std::int32_t _materialIndex = 0;

private:
    std::shared_ptr<engine::Material> _material;
    std::int32_t _lastIndex = 0;
    engine::Vector2 _size;
};

} // namespace game

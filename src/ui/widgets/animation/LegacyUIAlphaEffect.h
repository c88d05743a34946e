#pragma once

#include "engine/canvas/Graphic.h"

#include <vector>

namespace game {

// Multiplies the alpha of a graphic without changing its colour.
class LegacyUIAlphaEffect final : public engine::MeshEffect {
public:
    // Returns the effects of all graphics in an object and its descendants. Adds missing effects.
    static std::vector<engine::Ref<LegacyUIAlphaEffect>> AddInChildren(engine::SceneObject& object);

    void SetAlpha(float alpha);
    void ModifyMesh(engine::CanvasMesh& mesh) override;

private:
    float _alpha = 1;
};

} // namespace game

#pragma once

#include "engine/canvas/Graphic.h"

#include <vector>

namespace game {

// Fades a graphic without touching its own colour.
class LegacyUIAlphaEffect final : public engine::MeshEffect {
public:
    // Those of all graphics of an object and below it, each of which gets one if it has none.
    static std::vector<engine::Ref<LegacyUIAlphaEffect>> AddInChildren(engine::SceneObject& object);

    void SetAlpha(float alpha);
    void ModifyMesh(engine::CanvasMesh& mesh) override;

private:
    float _alpha = 1;
};

} // namespace game

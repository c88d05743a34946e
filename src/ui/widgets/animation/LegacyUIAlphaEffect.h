#pragma once

#include "engine/canvas/Graphic.h"

#include <vector>

namespace game {

// Fades a graphic without touching its own colour.
class LegacyUIAlphaEffect final : public engine::MeshEffect {
public:
    // The effects of all graphics of an object and its children. A graphic without one gets it.
    static std::vector<engine::Ref<LegacyUIAlphaEffect>> AddInChildren(engine::SceneObject& object);

    void SetAlpha(float alpha);
    void ModifyMesh(engine::CanvasMesh& mesh) override;

private:
    float _alpha = 1;
};

} // namespace game

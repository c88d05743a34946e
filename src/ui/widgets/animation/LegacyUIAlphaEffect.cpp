/*
 * Fades graphics by scaling the alpha of their vertices. SetAlpha stores the factor and marks the
 * mesh as changed, and ModifyMesh then applies it.
 */
#include "ui/widgets/animation/LegacyUIAlphaEffect.h"

#include "engine/scene/SceneObject.h"

namespace game {

std::vector<engine::Ref<LegacyUIAlphaEffect>> LegacyUIAlphaEffect::AddInChildren(engine::SceneObject& object) {
    std::vector<engine::Ref<LegacyUIAlphaEffect>> effects;
    for (const engine::Graphic* graphic : object.GetComponentsInChildren<engine::Graphic>()) {
        engine::SceneObject& owner = graphic->GetObject();
        auto* effect = owner.GetComponent<LegacyUIAlphaEffect>();
        // An existing effect is reused, so calling this again doesn't multiply the alpha twice.
        effects.emplace_back(effect ? *effect : owner.AddComponent<LegacyUIAlphaEffect>());
    }
    return effects;
}

void LegacyUIAlphaEffect::SetAlpha(float alpha) {
    if (alpha == _alpha)
        return;
    _alpha = alpha;
    MarkMeshChanged();
}

void LegacyUIAlphaEffect::ModifyMesh(engine::CanvasMesh& mesh) {
    // A factor of 1 changes nothing. The result is cut off, not rounded: 255 at 0.5 gives 127.
    if (_alpha < 1)
        for (engine::DrawVertex& vertex : mesh.vertices)
            vertex.color.a = static_cast<std::uint8_t>(static_cast<float>(vertex.color.a) * _alpha);
}

} // namespace game

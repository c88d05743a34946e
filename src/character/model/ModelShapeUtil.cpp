/*
 * Changes shaders and shader keywords on materials, and passes a shape's replaced materials on to
 * the scroll components under its renderer.
 */
#include "character/model/ModelShapeUtil.h"

#include "engine/graphics/Material.h"
#include "engine/graphics/Shader.h"
#include "engine/scene/SceneObject.h"
#include "platform/effect/component/LegacyUVScroll.h"
#include "platform/material/MaterialPropertyEditor.h"
#include "platform/material/ShaderManager.h"
#include "platform/model/Shape.h"

#include <string>

namespace game {

void ModelShapeUtil::ApplyGachaShader(Shape& shape) {
    for (const auto& material : shape.GetMaterials()) {
        const std::string name = material->GetShader() ? material->GetShader()->name : "";
        // Variants are found by name: "X" becomes "XGacha", or "XAlpha" if there is no such
        // shader. If neither is found, the material keeps its shader. The suffix is added to the
        // current name, so a second call on the same shape would look for "XGachaGacha".
        auto shader = ShaderManager::Find(name + "Gacha");
        if (!shader)
            shader = ShaderManager::Find(name + "Alpha");
        if (shader)
            material->SetShader(std::move(shader));
    }
}

void ModelShapeUtil::SetLightProbeEnabled(engine::Material& material, bool enabled) {
    MaterialPropertyEditor::SetKeywordEnabled(material, "SH_LIGHTING_ENABLED", enabled);
}

void ModelShapeUtil::ApplyChangeMaterial(const Shape& shape) {
    for (LegacyUVScroll* scroll : shape.GetRenderer()->GetObject().GetComponentsInChildren<LegacyUVScroll>())
        scroll->ApplyChangeMaterial();
}

} // namespace game

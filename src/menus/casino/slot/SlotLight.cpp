/*
 * Tints a part by giving its renderers a property override for "_Color", and does nothing to the
 * scene when the part is missing.
 */
#include "menus/casino/slot/SlotLight.h"

#include "engine/graphics/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace game {

SlotLight::SlotLight(engine::Transform& part, engine::Color color) : _part(part) { SetColor(color); }

engine::Transform* SlotLight::GetPart() const { return _part.Get(); }

void SlotLight::SetActive(bool isActive) const {
    if (_part)
        _part->GetObject().SetActive(isActive);
}

void SlotLight::SetColor(engine::Color color) {
    // Stored before the null check, so GetColor returns the requested colour even without a part.
    _color = color;
    if (!_part)
        return;
    engine::PropertyBlock block;
    block.SetColor(engine::GetPropertyId("_Color"), color);
    for (engine::Renderer* const renderer : _part->GetObject().GetComponentsInChildren<engine::Renderer>())
        renderer->SetOverrides(block);
}

} // namespace game

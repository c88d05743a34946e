#include "platform/effect/component/GlowFlicker.h"

#include "engine/app/Time.h"
#include "engine/graphics/Material.h"
#include "platform/effect/component/LegacyGlowFlicker.h"

namespace game {

// Another GlowFlicker may already have changed the shared material's colour, so the original colour is stored in the
// material.
void GlowFlicker::OnWake() {
    static const std::int32_t fullColorId = engine::GetPropertyId("_FullColor");
    if (!_material)
        return;
    if (!_material->properties.Find(fullColorId))
        _material->properties.SetColor(fullColorId, _material->GetColor());
    _originalColor = _material->properties.GetColor(fullColorId);
}

void GlowFlicker::OnUpdate() {
    if (_material)
        _material->SetColor(_originalColor * LegacyGlowFlicker::GetGlow(engine::Time::Get(), _speed, _min, _max));
}

} // namespace game

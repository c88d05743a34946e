#include "platform/effect/component/GlowFlicker.h"

#include "engine/app/Time.h"
#include "engine/graphics/Material.h"
#include "platform/effect/component/LegacyGlowFlicker.h"

namespace game {

void GlowFlicker::OnWake() { _originalColor = _material->GetColor(); }

void GlowFlicker::OnUpdate() {
    _material->SetColor(_originalColor * LegacyGlowFlicker::GetGlow(engine::Time::Get(), _speed, _min, _max));
}

} // namespace game

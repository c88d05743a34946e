/*
 * Scales the colour of a renderer's material by a factor that swings between two limits over time.
 * OnWake stores the starting colour, and each update multiplies that one, so the factors don't
 * build up.
 */
#include "platform/effect/component/LegacyGlowFlicker.h"

#include "engine/app/Time.h"
#include "engine/graphics/Material.h"
#include "platform/effect/component/MaterialTime.h"
#include "platform/effect/component/RendererMaterial.h"

#include <cmath>

namespace game {

float LegacyGlowFlicker::GetGlow(float seconds, float speed, float min, float max) {
    // A triangle wave that starts at max and reaches min halfway through the cycle. With limits
    // 0.3 and 1, phase 0.25 gives 0.3 + 0.7 * 0.5 = 0.65.
    return min + (max - min) * std::abs(GetScroll(seconds, speed) * 2 - 1);
}

void LegacyGlowFlicker::OnWake() {
    _material = FindRendererMaterial(GetObject(), _materialIndex, true);
    if (_material)
        _originalColor = _material->GetColor();
}

void LegacyGlowFlicker::OnUpdate() {
    if (_material)
        _material->SetColor(_originalColor * GetGlow(engine::Time::Get(), _speed, _min, _max));
}

void LegacyGlowFlicker::OnDestroy() {
    if (auto* renderer = GetObject().GetComponent<engine::Renderer>())
        renderer->ReleaseMaterials();
    _material.reset();
}

} // namespace game

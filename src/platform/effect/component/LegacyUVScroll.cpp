/*
 * Moves a material's texture offset with the global time, so objects with equal speeds scroll in
 * step.
 */
#include "platform/effect/component/LegacyUVScroll.h"

#include "engine/app/Time.h"
#include "engine/graphics/Material.h"
#include "platform/effect/component/MaterialTime.h"
#include "platform/effect/component/RendererMaterial.h"

namespace game {

void LegacyUVScroll::ApplyChangeMaterial() { _material = FindRendererMaterial(GetObject(), _materialIndex); }

void LegacyUVScroll::OnUpdate() {
    const float time = engine::Time::Get();
    // Only the fraction of a cycle is used: speed 1 gives 0.5 after 2.5 seconds, and speed -1
    // gives 0.75 after 0.25 seconds.
    if (_material)
        _material->SetMainTextureOffset({GetScroll(time, _speedX), GetScroll(time, _speedY)});
}

} // namespace game

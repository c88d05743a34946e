/*
 * Derives the texture offset and the wave vector of a material from one reading of the time each
 * frame, so that the two stay in step.
 */
#include "platform/effect/component/Water.h"

#include "engine/app/Time.h"
#include "engine/graphics/Material.h"
#include "platform/effect/component/MaterialTime.h"

namespace game {

// OnUpdate uses this id every frame, so the name is looked up just once, before the first update.
void Water::OnWake() { _waveOffsetId = engine::GetPropertyId("_WaveOffset"); }

void Water::OnUpdate() {
    if (!_material)
        return;
    const float time = engine::Time::Get();
    _material->SetMainTextureOffset({GetScroll(time, _speedX), GetScroll(time, _speedY)});
    _material->properties.SetVector(_waveOffsetId, {GetScroll(time, _waveSpeed.x), GetScroll(time, _waveSpeed.y),
                                                    GetScroll(time, _waveSpeed.z), GetScroll(time, _waveSpeed.w)});
}

} // namespace game

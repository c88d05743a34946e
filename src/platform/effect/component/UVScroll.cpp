/*
 * Sets the main texture offset of the material each frame from the current time and the two
 * speeds, if there is a material.
 */
#include "platform/effect/component/UVScroll.h"

#include "engine/app/Time.h"
#include "engine/graphics/Material.h"
#include "platform/effect/component/MaterialTime.h"

namespace game {

void UVScroll::OnUpdate() {
    const float time = engine::Time::Get();
    if (_material)
        _material->SetMainTextureOffset({GetScroll(time, _speedX), GetScroll(time, _speedY)});
}

} // namespace game

#include "platform/effect/component/LegacyUVScroll.h"

#include "engine/app/Time.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "platform/effect/component/MaterialTime.h"

namespace game {

void LegacyUVScroll::ApplyChangeMaterial() {
    _material = GetObject().GetComponent<engine::Renderer>()->GetSharedMaterials()[_materialIndex];
}

void LegacyUVScroll::OnUpdate() {
    const float time = engine::Time::Get();
    _material->SetMainTextureOffset({GetScroll(time, _speedX), GetScroll(time, _speedY)});
}

} // namespace game

/*
 * Passes activity, layer and scale on to the scene object, so callers can treat an empty effect
 * like a real one.
 */
#include "platform/effect/NullEffect.h"

#include "engine/scene/SceneObject.h"

namespace game {

void NullEffect::SetActive(bool active) { GetObject().SetActive(active); }

bool NullEffect::IsActive() const { return GetObject().IsActiveSelf(); }

void NullEffect::SetLayer(std::int32_t layer) { GetObject().SetLayer(layer); }

void NullEffect::SetScale(engine::Vector3 scale) { selfTransform->SetLocalScale(scale); }

} // namespace game

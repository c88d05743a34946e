/*
 * Shows or hides renderers according to the distance band that a culling group reports for them.
 * OnStart builds one sphere per renderer, and the group then calls OnStateChanged with the
 * sphere's index. That index is also used for distancecullingParams, so the list must keep its
 * order and size after the start.
 */
#include "platform/effect/component/DistanceCulling.h"

#include "engine/graphics/Camera.h"
#include "engine/graphics/CullingGroup.h"
#include "engine/graphics/Renderer.h"
#include "engine/scene/Transform.h"

namespace game {

DistanceCulling::DistanceCulling() = default;

// The group is not copied: it is uniquely owned and its callback captures `this`. A copy builds
// its own in OnStart.
DistanceCulling::DistanceCulling(const DistanceCulling& other)
    : Component(other),
      boundingDistances(other.boundingDistances),
      distancecullingParams(other.distancecullingParams) {}

// Defined here because destroying the unique_ptr needs the complete CullingGroup type, which the
// header only declares.
DistanceCulling::~DistanceCulling() = default;

engine::Vector3 DistanceCulling::DistanceCullingParam::GetPosition() const { return renderer->GetBounds().center; }

void DistanceCulling::OnCloned(const engine::CloneMap& map) {
    for (DistanceCullingParam& param : distancecullingParams)
        param.renderer = map(param.renderer);
}

void DistanceCulling::OnStart() {
    // Must come before the spheres are added, so that indices match and GetPosition has a renderer
    // to ask.
    std::erase_if(distancecullingParams, [](const DistanceCullingParam& param) { return !param.renderer; });
    _group = std::make_unique<engine::CullingGroup>();
    for (const DistanceCullingParam& param : distancecullingParams)
        _group->spheres.push_back({param.GetPosition(), param.radius});
    _group->distances = boundingDistances;
    if (engine::Camera* camera = engine::Camera::GetMain())
        _group->reference = camera->GetTransform();
    _group->onBandChanged = [this](std::int32_t index, std::int32_t band) { OnStateChanged(index, band); };
}

void DistanceCulling::OnStateChanged(std::int32_t index, std::int32_t band) {
    const DistanceCullingParam& param = distancecullingParams[index];
    if (param.renderer)
        param.renderer->SetEnabled(static_cast<std::size_t>(band) < boundingDistances.size() &&
                                   boundingDistances[band] < param.distance);
}

void DistanceCulling::SetCullingEnabled(bool enabled) {
    // Before OnStart there is no group, so the call has no effect.
    if (!_group || _group->IsEnabled() == enabled)
        return;
    // Renderers hidden earlier would otherwise stay hidden while culling is off.
    if (!enabled)
        for (const DistanceCullingParam& param : distancecullingParams)
            if (param.renderer)
                param.renderer->SetEnabled(true);
    _group->SetEnabled(enabled);
}

void DistanceCulling::OnDestroy() { _group.reset(); }

} // namespace game

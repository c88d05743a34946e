/*
 * Sorts spheres into bands by the distance of their surface from a reference, and calls back for
 * each sphere whose band differs from the last update. Groups register themselves on construction,
 * and UpdateAll visits those that are enabled and have a reference.
 */
#include "engine/graphics/CullingGroup.h"

#include "engine/scene/Transform.h"

#include <algorithm>

namespace engine {
namespace {

std::vector<CullingGroup*> cullingGroups;

} // namespace

CullingGroup::CullingGroup() { cullingGroups.push_back(this); }

CullingGroup::~CullingGroup() { std::erase(cullingGroups, this); }

void CullingGroup::SetEnabled(bool enabled) {
    _enabled = enabled;
    _bands.clear();
}

void CullingGroup::UpdateAll() {
    for (std::size_t i = 0; i < cullingGroups.size(); ++i) {
        CullingGroup& group = *cullingGroups[i];
        if (group._enabled && group.reference)
            group.Update();
    }
}

void CullingGroup::Update() {
    const Vector3 from = reference->GetPosition();
    // New entries start at -1, which no band equals, so they are reported.
    _bands.resize(spheres.size(), -1);
    for (std::size_t i = 0; i < spheres.size(); ++i) {
        const float distance = Length(spheres[i].position - from) - spheres[i].radius;
        // With distances 10 and 20, a distance of 5 gives band 0, exactly 10 gives 1, and 25 gives
        // 2.
        const auto band = static_cast<std::int32_t>(std::upper_bound(distances.begin(), distances.end(), distance) -
                                                    distances.begin());
        if (band == _bands[i])
            continue;
        _bands[i] = band;
        if (onBandChanged)
            onBandChanged(static_cast<std::int32_t>(i), band);
    }
}

} // namespace engine

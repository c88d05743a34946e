#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Object.h"

#include <cstdint>
#include <functional>
#include <vector>

namespace engine {

class Transform;

struct BoundingSphere {
    Vector3 position;
    float radius = 0;
};

// Assigns spheres to distance bands around a reference point, and reports each sphere that changes its band. The first
// update reports all spheres.
class CullingGroup {
public:
    CullingGroup();
    ~CullingGroup();
    CullingGroup(const CullingGroup&) = delete;

    std::vector<BoundingSphere> spheres;
    std::vector<float> distances; // ends of the bands, ascending; a last band begins after them
    Ref<Transform> reference;
    std::function<void(std::int32_t sphere, std::int32_t band)> onBandChanged;

    bool IsEnabled() const { return _enabled; }
    void SetEnabled(bool enabled); // enabling reports all spheres again

    static void UpdateAll(); // called by the engine once per frame before rendering

private:
    void Update();

    std::vector<std::int32_t> _bands;
    bool _enabled = true;
};

} // namespace engine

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

// Watches in which band of distance from a point each of its spheres lies, and tells when one changes its band. The
// first look tells all of them.
class CullingGroup {
public:
    CullingGroup();
    ~CullingGroup();
    CullingGroup(const CullingGroup&) = delete;

    std::vector<BoundingSphere> spheres;
    std::vector<float> distances; // where each band ends, rising; one more band lies behind the last
    Ref<Transform> reference;
    std::function<void(std::int32_t sphere, std::int32_t band)> onBandChanged;

    bool IsEnabled() const { return _enabled; }
    void SetEnabled(bool enabled); // back on, it tells all again

    static void UpdateAll(); // for the engine, once a frame, before it draws

private:
    void Update();

    std::vector<std::int32_t> _bands;
    bool _enabled = true;
};

} // namespace engine

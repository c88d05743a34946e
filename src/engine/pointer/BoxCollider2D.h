#pragma once

#include "engine/math/Matrix.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <vector>

namespace engine {

// A flat touch area on its object, in local units.
class BoxCollider2D final : public Component {
public:
    Vector2 offset; // position of the box's centre
    Vector2 size{1, 1};

    bool OverlapPoint(Vector2 world) const; // projected along z; false while disabled

    void OnEnable() override;
    void OnDisable() override;

    struct Hit {
        BoxCollider2D* collider;
        Vector2 point;
        float depth; // along the ray
    };
    // Returns all colliders that the ray hits within `length` on the layers of the mask, from near to far.
    static void Raycast(const Ray& ray, float length, std::uint32_t layerMask, std::vector<Hit>& hits);

private:
    bool Contains(Vector3 world) const;
};

} // namespace engine

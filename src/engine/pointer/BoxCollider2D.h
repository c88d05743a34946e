#pragma once

#include "engine/math/Matrix.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <vector>

namespace engine {

// A flat box on its object, in the object's own units: the area that takes touches.
class BoxCollider2D final : public Component {
public:
    Vector2 offset; // of its centre
    Vector2 size{1, 1};

    bool OverlapPoint(Vector2 world) const; // as seen along z; nothing while it is off

    void OnEnable() override;
    void OnDisable() override;

    struct Hit {
        BoxCollider2D* collider;
        Vector2 point;
        float depth; // along the ray
    };
    // All that the ray goes through within the length, on the layers of the mask, the nearest first.
    static void Raycast(const Ray& ray, float length, std::uint32_t layerMask, std::vector<Hit>& hits);

private:
    bool Contains(Vector3 world) const;
};

} // namespace engine

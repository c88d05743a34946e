#pragma once

#include "engine/math/Matrix.h"

#include <cstdint>
#include <vector>

namespace engine {

class Camera;
class Material;
class PropertyBlock;

// One draw call in the making. What it points at lives until the camera has drawn.
struct RenderItem {
    std::uint32_t vertexArray = 0;
    std::int32_t firstIndex = 0, indexCount = 0;
    const Material* material = nullptr;
    const PropertyBlock* overrides = nullptr; // or null
    const Matrix4x4* localToWorld = nullptr;
    const Matrix4x4* bones = nullptr; // of a skinned mesh, from its bind pose into the world
    std::int32_t boneCount = 0;
    std::int32_t bonesPerVertex = 0;
    // Only what lies inside this rectangle of the canvas plane is drawn; null for no limit. x, y, right, top.
    const Vector4* clip = nullptr;
    std::int32_t sortingLayer = 0, sortingOrder = 0;
    float distance = 0; // from the camera: solid things go front to back, blending ones back to front
};

// What one camera draws. Sorted by sorting layer, sorting order, the material's queue, and then by distance; items that
// are equal in all of that keep the order in which they came.
class RenderQueue {
public:
    void Add(const RenderItem& item) { _items.push_back(item); }
    void Clear() { _items.clear(); }
    void Sort();
    const std::vector<RenderItem>& GetItems() const { return _items; }

private:
    std::vector<RenderItem> _items;
};

// Something that adds to what a camera draws: the renderers of the scene, the particle systems, the canvases.
class RenderSource {
public:
    virtual ~RenderSource() = default;
    virtual void Collect(const Camera& camera, RenderQueue& queue) = 0;
};

} // namespace engine

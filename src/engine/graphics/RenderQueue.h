#pragma once

#include "engine/math/Matrix.h"

#include <cstdint>
#include <vector>

namespace engine {

class Camera;
class Material;
class PropertyBlock;
struct LightProbe;

// A pending draw call. Its pointers must stay valid until the camera has rendered.
struct RenderItem {
    std::uint32_t vertexArray = 0;
    std::int32_t firstIndex = 0, indexCount = 0;
    const Material* material = nullptr;
    const PropertyBlock* overrides = nullptr; // can be null
    const Bounds* pieceBounds = nullptr;      // bounds of each Mesh::pieceSize indices, or null
    std::uint32_t shape = 0;                  // version of the mesh; 0 if it changes every frame
    const Matrix4x4* localToWorld = nullptr;
    std::int32_t firstBone = -1;    // of a skinned mesh: first index in the queue's `bones`
    std::int32_t instanceCount = 0; // number of instances, whose transforms are also in `bones`
    std::int32_t bonesPerVertex = 4;
    bool lines = false;
    bool mirrored = false; // a negative scale reverses the triangles
    bool posed = false;    // part of an animated object, so its shadow isn't cached
    bool receivesShadows = false;
    const LightProbe* light = nullptr; // null: the scene's ambient light
    // Clipping rectangle in the canvas plane, or null: left, bottom, right, top.
    const Vector4* clip = nullptr;
    std::int32_t sortingLayer = 0, sortingOrder = 0;
    float distance = 0; // from the camera: opaque objects are sorted front to back, transparent ones back to front
    float pixel = 0;    // world size of a pixel at this item's distance, for choosing the level of detail (LOD)
};

// Transforms vertices of a skinned mesh to world space: the upper three rows of the matrix.
struct BoneMatrix {
    Vector4 rows[3];
};

// The draw calls of one camera. Sorted by sorting layer, sorting order, the material's render queue, and distance. The
// sort is stable.
class RenderQueue {
public:
    void Add(const RenderItem& item) { _items.push_back(item); }
    // Adds one of many identical objects. Those that only differ in their transform are merged into one instanced draw
    // call.
    void AddInstance(const RenderItem& item) { _instances.push_back(item); }
    template <typename Unwanted>
    void Remove(const Unwanted& isUnwanted) {
        std::erase_if(_items, isUnwanted);
        std::erase_if(_instances, isUnwanted);
    }
    // Moves items for which `isWanted` returns true to another queue. Call this before Sort. Bones aren't moved.
    template <typename Wanted>
    void MoveTo(RenderQueue& other, const Wanted& isWanted) {
        for (const auto list : {&RenderQueue::_items, &RenderQueue::_instances})
            std::erase_if(this->*list, [&](const RenderItem& item) {
                const bool moves = isWanted(item);
                if (moves)
                    (other.*list).push_back(item);
                return moves;
            });
    }
    void Clear();
    void Sort();
    std::size_t GetCount() const { return _items.size(); }
    const RenderItem& operator[](std::size_t place) const { return _items[_order[place].index]; } // call Sort first

    std::vector<BoneMatrix> bones;
    Quaternion view; // the camera's rotation, for billboards

private:
    struct Place {
        std::int64_t group;
        float distance;
        std::uint32_t index;
    };
    void JoinInstances();

    std::vector<RenderItem> _items, _instances;
    std::vector<Place> _order;
};

// Adds draw calls to the queue of each camera, in addition to those of the scene's renderers. Used for canvases.
class RenderSource {
public:
    virtual ~RenderSource() = default;
    virtual void Collect(const Camera& camera, RenderQueue& queue) = 0;
};

} // namespace engine

#pragma once

#include "engine/math/Matrix.h"

#include <cstdint>
#include <vector>

namespace engine {

class Camera;
class Material;
class PropertyBlock;
struct LightProbe;

// One draw call in the making. What it points at lives until the camera has drawn.
struct RenderItem {
    std::uint32_t vertexArray = 0;
    std::int32_t firstIndex = 0, indexCount = 0;
    const Material* material = nullptr;
    const PropertyBlock* overrides = nullptr; // or null
    const Bounds* pieceBounds = nullptr;      // of each Mesh::pieceSize indices, or null
    std::uint32_t shape = 0;                  // the Mesh::Set that it comes from; 0 for one that changes
    const Matrix4x4* localToWorld = nullptr;
    std::int32_t firstBone = -1;    // of a skinned mesh: its place in the queue's bones
    std::int32_t instanceCount = 0; // of many that are drawn at once: their places are there, too
    std::int32_t bonesPerVertex = 4;
    bool lines = false;
    bool mirrored = false; // its place turns triangles over
    bool posed = false;    // as its renderer is
    bool receivesShadows = false;
    const LightProbe* light = nullptr; // what comes from all around; null for the scene's ambient light
    // Only what lies inside this rectangle of the canvas plane is drawn; null for no limit. x, y, right, top.
    const Vector4* clip = nullptr;
    std::int32_t sortingLayer = 0, sortingOrder = 0;
    float distance = 0; // from the camera: solid things go front to back, blending ones back to front
    float pixel = 0;    // what one covers at that distance; details that are smaller may be left out
};

// Where a bone takes the vertices of a skinned mesh: the upper three rows of a matrix into the world.
struct BoneMatrix {
    Vector4 rows[3];
};

// What one camera draws. Sorted by sorting layer, sorting order, the material's queue, and then by distance; items that
// are equal in all of that keep the order in which they came.
class RenderQueue {
public:
    void Add(const RenderItem& item) { _items.push_back(item); }
    // One of many alike: those that nothing but their places tells apart become one draw call.
    void AddInstance(const RenderItem& item) { _instances.push_back(item); }
    template <typename Unwanted>
    void Remove(const Unwanted& isUnwanted) {
        std::erase_if(_items, isUnwanted);
        std::erase_if(_instances, isUnwanted);
    }
    // Gives those that `isWanted` to another queue, before they are sorted. Bones stay here.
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
    const RenderItem& operator[](std::size_t place) const { return _items[_order[place].index]; } // once sorted

    std::vector<BoneMatrix> bones;
    Quaternion view; // of the camera, for what turns towards it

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

// Something that adds to what a camera draws: the renderers of the scene, the particle systems, the canvases.
class RenderSource {
public:
    virtual ~RenderSource() = default;
    virtual void Collect(const Camera& camera, RenderQueue& queue) = 0;
};

} // namespace engine

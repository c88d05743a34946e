#pragma once

#include "engine/graphics/Geometry.h"
#include "engine/graphics/Material.h"
#include "engine/math/Matrix.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace engine {

class Camera;
class Canvas;
class Graphic;
class RectTransform;
class RenderQueue;
class Texture;
class Transform;

// Turns the graphics of one canvas into few draw calls and keeps them while nothing changes: a graphic that only moved
// or changed its colours replaces its own vertices. A graphic joins an earlier draw call if nothing drawn in between
// lies below it, so a list costs as much as one of its rows. Everything lies in the canvas' space.
class CanvasBatcher {
public:
    explicit CanvasBatcher(Canvas& canvas);

    void Update();
    void Collect(const Camera& camera, RenderQueue& queue) const;

private:
    // Limits are left, bottom, right and top.
    struct Element {
        Graphic* graphic;
        std::int32_t mask; // into `_masks`, or -1
        std::uint32_t transformVersion = 0;
        std::int32_t firstVertex = 0, vertexCount = 0, indexCount = 0;
        Vector4 limits{};        // of what can be seen of it
        std::int32_t batch = -1; // none if there is nothing to see
        std::int32_t next = -1;  // element of the same batch
    };
    struct Mask {
        const RectTransform* rect;
        std::int32_t parent;
        Vector4 limits;
    };
    struct Batch {
        std::shared_ptr<const Material> material;
        std::shared_ptr<const Texture> texture;
        PropertyBlock overrides; // with the texture
        std::int32_t mask;
        std::int32_t firstIndex, indexCount;
        Vector4 limits;
        std::int32_t first, last; // elements
    };

    bool FindElements();
    void FindElements(const Transform& from, std::int32_t mask);
    void UpdatePixels();
    bool UpdateMasks();
    bool UpdateElements();
    bool PlaceVertices(Element& element); // false if there is nothing to see
    bool KeepsOrder(std::int32_t index) const;
    void Build();
    void AddToBatch(std::int32_t index);
    std::int32_t FindBatch(const Element& element, const Material& material, const Texture& texture) const;
    bool IsBelow(const Batch& batch, const Vector4& limits) const;
    Batch& AddBatch();

    Canvas& _canvas;
    std::uint32_t _orderVersion = 0;
    std::vector<Element> _elements, _foundElements; // in the order of drawing
    std::vector<Mask> _masks, _foundMasks;
    std::vector<Batch> _batches; // more than are in use: they keep their memory
    std::int32_t _batchCount = 0;
    std::vector<std::int32_t> _moved; // in this frame
    bool _hasMoved = false;           // something, since the draw calls were made
    std::vector<DrawVertex> _vertices;
    std::vector<std::uint32_t> _indices;
    Geometry _geometry;
    Matrix4x4 _worldToCanvas;
    Vector3 _firstPixel; // the picture's lower left corner
    float _pixels = 0;   // to a unit; 0 where the canvas stands in the world
    std::shared_ptr<const Material> _material;
};

} // namespace engine

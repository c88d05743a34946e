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

// Batches the graphics of a canvas into few draw calls, and caches them: a graphic that only moves or changes colour
// updates its own vertices. A graphic is added to an earlier draw call if it doesn't overlap anything rendered in
// between, so a list needs as many draw calls as a single row. All coordinates are in canvas space.
class CanvasBatcher {
public:
    explicit CanvasBatcher(Canvas& canvas);

    void Update();
    void Collect(const Camera& camera, RenderQueue& queue) const;

private:
    // A graphic, with its vertices and the batch that draws it.
    struct Element {
        Graphic* graphic;
        std::int32_t mask; // index in `_masks`, or -1
        std::uint32_t transformVersion = 0;
        std::int32_t firstVertex = 0, vertexCount = 0, indexCount = 0;
        Vector4 limits{};        // bounds of the visible part: left, bottom, right, top
        std::int32_t batch = -1; // -1 if nothing is visible
        std::int32_t next = -1;  // next element of the same batch
    };
    struct Mask {
        const RectTransform* rect;
        std::int32_t parent;
        Vector4 limits; // left, bottom, right, top
    };
    struct Batch {
        std::shared_ptr<const Material> material;
        std::shared_ptr<const Texture> texture;
        PropertyBlock overrides; // contains the texture
        std::int32_t mask;
        std::int32_t firstIndex, indexCount;
        Vector4 limits;
        std::int32_t first, last; // element indices
    };

    bool FindElements();
    void FindElements(const Transform& from, std::int32_t mask);
    void UpdatePixels();
    bool UpdateMasks();
    bool UpdateElements();
    bool PlaceVertices(Element& element); // false if nothing is visible
    bool KeepsOrder(std::int32_t index) const;
    void Build();
    void AddToBatch(std::int32_t index);
    std::int32_t FindBatch(const Element& element, const Material& material, const Texture& texture) const;
    bool IsBelow(const Batch& batch, const Vector4& limits) const;
    Batch& AddBatch();

    Canvas& _canvas;
    std::uint32_t _orderVersion = 0;
    std::vector<Element> _elements, _foundElements; // in rendering order
    std::vector<Mask> _masks, _foundMasks;
    std::vector<Batch> _batches; // unused ones are kept to reuse their memory
    std::int32_t _batchCount = 0;
    std::vector<std::int32_t> _moved; // indices of elements that have moved in this frame
    bool _hasMoved = false;           // whether anything has moved since the last rebuild
    std::vector<DrawVertex> _vertices;
    std::vector<std::uint32_t> _indices;
    Geometry _geometry;
    Matrix4x4 _worldToCanvas;
    Vector3 _firstPixel; // lower-left corner of the screen, in canvas space
    float _pixels = 0;   // screen pixels per canvas unit; 0 on a World canvas
    std::shared_ptr<const Material> _material;
};

} // namespace engine

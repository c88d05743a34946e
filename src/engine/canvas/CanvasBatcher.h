#pragma once

#include "engine/graphics/Geometry.h"
#include "engine/graphics/Material.h"
#include "engine/math/Matrix.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace engine {

class Canvas;
class Graphic;
class RectTransform;
class RenderQueue;
class Transform;

// Turns the graphics of one canvas into few draw calls and keeps them while nothing changes: a graphic that only moved
// or changed its colours replaces its own vertices. Everything lies in the canvas' space.
class CanvasBatcher {
public:
    explicit CanvasBatcher(Canvas& canvas);

    void Update();
    void Collect(RenderQueue& queue) const;

private:
    struct Element {
        Graphic* graphic;
        std::int32_t mask; // into `_masks`, or -1
        std::uint32_t transformVersion;
        std::int32_t firstVertex, vertexCount;
        std::int32_t indexCount;
        bool seen; // inside its mask
    };
    struct Mask {
        const RectTransform* rect;
        std::int32_t parent;
        Vector4 limits; // left, bottom, right, top
    };
    struct Batch {
        std::shared_ptr<const Material> material;
        std::shared_ptr<const Texture> texture;
        PropertyBlock overrides;
        std::int32_t mask;
        std::int32_t firstIndex, indexCount;
    };

    void FindElements(const Transform& from, std::int32_t mask);
    bool UpdateMasks();
    bool IsSeen(const Element& element) const;
    void PlaceVertices(Element& element);
    void Build();

    Canvas& _canvas;
    std::uint32_t _orderVersion = 0;
    std::vector<Element> _elements; // in the order of drawing
    std::vector<Mask> _masks;
    std::vector<Batch> _batches;
    std::vector<DrawVertex> _vertices;
    std::vector<std::uint32_t> _indices;
    Geometry _geometry;
    Matrix4x4 _worldToCanvas;
    std::shared_ptr<const Material> _material;
};

} // namespace engine

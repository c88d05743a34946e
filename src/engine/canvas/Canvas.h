#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <memory>

namespace engine {

class Camera;
class CanvasBatcher;
class RectTransform;

enum class CanvasMode { Camera, World }; // fills a camera's view, or is an object in the world

// Renders the graphics below its object in hierarchy order. A nested canvas only has an effect if it overrides the
// sorting order.
class Canvas final : public Component {
public:
    Canvas();
    Canvas(const Canvas& other);
    ~Canvas() override;

    CanvasMode mode = CanvasMode::World;
    // The camera whose view a Camera canvas fills. A World canvas is visible to all cameras that render its layer.
    Ref<Camera> camera;
    float planeDistance = 100;
    bool pixelPerfect = false;
    std::int32_t sortingLayer = 0;

    // Pixels per canvas unit. Takes effect immediately in Camera mode.
    float GetScaleFactor() const { return _scaleFactor; }
    void SetScaleFactor(float factor);
    // Relative to all canvases and renderers of the same sorting layer. A nested canvas only uses it if it overrides
    // sorting.
    std::int32_t GetSortingOrder() const { return _sortingOrder; }
    void SetSortingOrder(std::int32_t order);
    bool IsOverridingSorting() const { return _overrideSorting; }
    void SetOverrideSorting(bool override);

    bool IsRoot() const;
    Canvas& GetRoot();
    const Canvas& GetRoot() const { return const_cast<Canvas*>(this)->GetRoot(); }
    Canvas& GetDrawingCanvas(); // the canvas that renders its graphics, which can be itself
    RectTransform& GetRectTransform() const;

    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    friend class CanvasSystem;

    void FitToCamera();

    float _scaleFactor = 1;
    std::int32_t _sortingOrder = 0;
    bool _overrideSorting = false;
    std::unique_ptr<CanvasBatcher> _batcher;
};

// Clips the graphics below its object to the object's rectangle.
class RectMask final : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
};

} // namespace engine

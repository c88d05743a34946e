#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <memory>

namespace engine {

class Camera;
class CanvasBatcher;
class RectTransform;

enum class CanvasMode { Camera, World }; // fills a camera's picture, or stands in the scene like anything else

// Draws the graphics below its object, later ones over earlier ones. Below another canvas it only matters where it has
// an order of its own.
class Canvas final : public Component {
public:
    Canvas();
    Canvas(const Canvas& other);
    ~Canvas() override;

    CanvasMode mode = CanvasMode::World;
    Ref<Camera> camera; // that it fills; a canvas in the world shows to all that see its layer
    float planeDistance = 100;
    bool pixelPerfect = false;
    std::int32_t sortingLayer = 0;

    // Pixels to a unit of the canvas. Takes effect at once on a canvas that fills a camera's picture.
    float GetScaleFactor() const { return _scaleFactor; }
    void SetScaleFactor(float factor);
    // Among all canvases and renderers of its sorting layer. Below another canvas it counts only if it overrides.
    std::int32_t GetSortingOrder() const { return _sortingOrder; }
    void SetSortingOrder(std::int32_t order);
    bool IsOverridingSorting() const { return _overrideSorting; }
    void SetOverrideSorting(bool override);

    bool IsRoot() const;
    Canvas& GetRoot();
    const Canvas& GetRoot() const { return const_cast<Canvas*>(this)->GetRoot(); }
    Canvas& GetDrawingCanvas(); // itself, or the one that draws its graphics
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

// Only what lies inside its object's rectangle is seen of the graphics below it.
class RectMask final : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
};

} // namespace engine

#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Object.h"
#include "ui/panel/UICoordinateSystem.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace engine {
class Camera;
class Canvas;
class RectTransform;
class SceneObject;
} // namespace engine

namespace game {

class CanvasPartsBase;
class LegacyUICreator;

// A layer that panels are drawn on. Creates and owns the parts that panel elements consist of.
class UICanvas {
public:
    static constexpr float SORT_OFFSET = 100; // distance between two layers; the nearer one receives the touches

    enum PARTS_TYPE : std::int32_t {
        BUTTON = 0,           // creates a CanvasPartsButton
        BUTTON_DRAGGABLE = 1, // creates a CanvasPartsButton
        TEXT = 2,             // creates a CanvasPartsText
        RUBY_TEXT = 3,        // creates a CanvasPartsRubyText
        IMAGE = 4,            // creates a CanvasPartsImage, like NINE_PATCH and NUMBER
        NINE_PATCH = 5,
        NUMBER = 6,
    };

    UICanvas(std::int32_t layer, engine::Camera& camera, engine::Canvas& mainCanvas, LegacyUICreator& uiCreator);
    ~UICanvas();
    UICanvas(const UICanvas&) = delete;

    CanvasPartsBase& create(PARTS_TYPE type);
    // Destroys a part and its scene object immediately.
    void deleteParts(CanvasPartsBase& part);
    void deleteAll();
    void destroy(); // also destroys the layer's scene object

    void update(std::int32_t milliseconds);
    void setLandscapeOrPortlait(); // call this after the screen was resized or rotated

    const UICoordinateSystem& getCoords() const { return coords; }
    std::int32_t getElapsedTime() const { return elapsedTime; } // milliseconds since the layer was created
    engine::Camera& getWorldCamera() const;
    // Returns the world position of a point of the virtual screen, at the distance `depth` from the camera.
    engine::Vector3 getWorldPosition(std::int32_t x, std::int32_t y, float depth) const;
    engine::RectTransform& getTransform() const; // parent for menu widgets on this layer
    std::int32_t getOrderInLayer() const;
    std::int32_t getWidth() const { return coords.getWidth(); }
    std::int32_t getHeight() const { return coords.getHeight(); }
    std::int32_t getOffsetX() const { return coords.getOffsetX(); }
    std::int32_t getOffsetY() const { return coords.getOffsetY(); }
    std::int32_t getWidthWithoutOffset() const { return getWidth() + getOffsetX(); }
    std::int32_t getHeightWithoutOffset() const { return getHeight() + getOffsetY(); }

private:
    std::unique_ptr<CanvasPartsBase> createParts(PARTS_TYPE type);
    void add(std::unique_ptr<CanvasPartsBase> part);

    std::vector<std::unique_ptr<CanvasPartsBase>> partsList;
    std::int32_t elapsedTime = 0;
    engine::Ref<engine::RectTransform> canvasTransform;
    engine::Ref<engine::Canvas> canvas;
    engine::Ref<engine::SceneObject> canvasObj;
    UICoordinateSystem coords;
    engine::Ref<engine::Camera> worldCamera;
    LegacyUICreator& uiCreator;
};

} // namespace game

#pragma once

#include "engine/math/Matrix.h"
#include "engine/scene/Object.h"
#include "ui/panel/UIAnchor.h"
#include "ui/panel/UICanvas.h"

#include <cstdint>

namespace engine {
class Graphic;
class RectTransform;
class SceneObject;
} // namespace engine

namespace game {

// Base class of the visible parts of a panel element, and of its touch areas. UICanvas creates, owns and draws them.
// Positions are in virtual pixels. The anchor determines which point of the part is at its position.
class CanvasPartsBase : public engine::Object {
public:
    void Finalization(); // destroys the scene object immediately

    virtual void setColor(engine::Color /*color*/) {}
    virtual void setAlphaColor(float /*alpha*/) {}
    virtual void SetActive(bool active);
    virtual void setSize(std::int32_t width, std::int32_t height);
    virtual void setScale(float scaleX, float scaleY);
    virtual void setScale(engine::Vector3 scale);
    virtual void setAnchor(UIAnchor::POSX posX, UIAnchor::POSY posY);
    virtual void update() {} // called once a frame, before the elements are updated

    void setPosition(std::int32_t newX, std::int32_t newY);
    void setPositionChild(std::int32_t offsetX, std::int32_t offsetY); // relative to the parent part
    void setPositionZ(std::int32_t newZ);    // the touch area with the lowest z receives the touches
    void SetParent(CanvasPartsBase& parent); // makes this part a child of `parent`; call setPosition afterwards
    void SetRotation(engine::Quaternion rotation);

    std::int32_t getX() const { return x; }
    std::int32_t getY() const { return y; }
    std::int32_t getZ() const { return z; }
    engine::Vector3 GetScale() const;
    engine::Vector2 getSize() const;
    std::int32_t getWidth() const { return static_cast<std::int32_t>(getWidthF()); }
    std::int32_t getHeight() const { return static_cast<std::int32_t>(getHeightF()); }
    float getWidthF() const { return getSize().x; }
    float getHeightF() const { return getSize().y; }
    engine::SceneObject& getGameObject() const;
    engine::RectTransform& getRectTransform() const;

protected:
    CanvasPartsBase(UICanvas& layer, engine::SceneObject& object);

    static void setGraphicAlpha(engine::Graphic& graphic, float alpha);

    UICanvas& canvas;
    engine::Ref<engine::SceneObject> gameObject;
    engine::Ref<engine::RectTransform> rectTransform;
    engine::Ref<CanvasPartsBase> parentParts;
    std::int32_t x = 0, y = 0, z = 0;
};

} // namespace game

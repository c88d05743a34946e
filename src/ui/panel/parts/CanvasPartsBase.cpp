/*
 * Connects a canvas part to its scene object and transform, and translates panel positions into
 * transform positions. Panel positions count from the upper left corner with y pointing down,
 * whereas the transform of a part without a parent counts from the centre of the canvas with y
 * pointing up. x, y and z hold absolute values even for a child, so that its offset can be found
 * by subtracting those of the parent. Moving a parent doesn't update the stored values of its
 * children.
 */
#include "ui/panel/parts/CanvasPartsBase.h"

#include "engine/canvas/Graphic.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"

namespace game {

CanvasPartsBase::CanvasPartsBase(UICanvas& layer, engine::SceneObject& object)
    : canvas(layer), gameObject(object), rectTransform(object.MakeTransform<engine::RectTransform>()) {}

void CanvasPartsBase::Finalization() {
    if (gameObject) // the object is already destroyed if its parent part was
        gameObject->DestroyImmediate();
}

void CanvasPartsBase::SetActive(bool active) { gameObject->SetActive(active); }

void CanvasPartsBase::setSize(std::int32_t width, std::int32_t height) {
    rectTransform->SetSizeDelta({static_cast<float>(width), static_cast<float>(height)});
}

void CanvasPartsBase::setScale(float scaleX, float scaleY) { setScale({scaleX, scaleY, 1}); }

void CanvasPartsBase::setScale(engine::Vector3 scale) {
    if (scale != rectTransform->GetLocalScale())
        rectTransform->SetLocalScale(scale);
}

void CanvasPartsBase::setAnchor(UIAnchor::POSX posX, UIAnchor::POSY posY) {
    // Anchor values of 0, 1 and 2 become 0, 0.5 and 1 horizontally, but 1, 0.5 and 0 vertically,
    // because the y axis of the pivot points up.
    rectTransform->SetPivot({static_cast<float>(posX) / 2, 1 - static_cast<float>(posY) / 2});
}

void CanvasPartsBase::setPosition(std::int32_t newX, std::int32_t newY) {
    x = newX;
    y = newY;
    if (const CanvasPartsBase* parent = parentParts.Get())
        return setPositionChild(x - parent->x, y - parent->y);
    // On a canvas of 1280 x 720, the position (100, 100) becomes (-540, 260).
    const std::int32_t width = canvas.getWidth(), height = canvas.getHeight();
    // Subtract as floating-point numbers, to avoid an overflow far off screen.
    rectTransform->SetAnchoredPosition({static_cast<float>(x) - static_cast<float>(width / 2),
                                        static_cast<float>(height - height / 2) - static_cast<float>(y)});
}

// Leaves x and y unchanged, so getX and getY don't reflect this offset.
void CanvasPartsBase::setPositionChild(std::int32_t offsetX, std::int32_t offsetY) {
    rectTransform->SetAnchoredPosition({static_cast<float>(offsetX), static_cast<float>(-offsetY)});
}

void CanvasPartsBase::setPositionZ(std::int32_t newZ) {
    z = newZ;
    const CanvasPartsBase* parent = parentParts.Get();
    // Reads the position back so that only the depth changes. A z of 5 under a parent with a z of
    // 8 gives -3.
    const engine::Vector2 position = rectTransform->GetAnchoredPosition();
    rectTransform->SetAnchoredPosition3D({position.x, position.y, static_cast<float>(parent ? z - parent->z : z)});
}

void CanvasPartsBase::SetParent(CanvasPartsBase& parent) {
    parentParts = parent;
    rectTransform->SetParent(parent.rectTransform.Get(), false);
}

void CanvasPartsBase::SetRotation(engine::Quaternion rotation) {
    if (rotation != rectTransform->GetLocalRotation())
        rectTransform->SetLocalRotation(rotation);
}

engine::Vector3 CanvasPartsBase::GetScale() const { return rectTransform->GetLocalScale(); }

engine::Vector2 CanvasPartsBase::getSize() const { return rectTransform->GetRect().Size(); }

engine::SceneObject& CanvasPartsBase::getGameObject() const { return *gameObject; }
engine::RectTransform& CanvasPartsBase::getRectTransform() const { return *rectTransform; }

void CanvasPartsBase::setGraphicAlpha(engine::Graphic& graphic, float alpha) {
    // Starts from the current colour, to keep its red, green and blue.
    engine::Color color = graphic.GetColor();
    color.a = alpha;
    graphic.SetColor(color);
}

} // namespace game

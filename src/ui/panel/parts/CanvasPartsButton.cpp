#include "ui/panel/parts/CanvasPartsButton.h"

#include "engine/app/Time.h"
#include "engine/pointer/BoxCollider2D.h"
#include "engine/scene/SceneObject.h"
#include "ui/panel/UIGlobal.h"

namespace game {
namespace {

struct VirtualPoint {
    std::int32_t x, y;
};

VirtualPoint ToVirtualPoint(engine::Vector2 screen) {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    return {coords.convertFromActualScreenX(screen.x), coords.convertFromActualScreenY(screen.y)};
}

} // namespace

CanvasPartsButton::CanvasPartsButton(UICanvas& layer, CanvasPartsButtonComponent& component, bool draggable)
    : CanvasPartsBase(layer, component.GetObject()),
      enableDragFlag(draggable),
      collider(*component.GetObject().GetComponent<engine::BoxCollider2D>()) {
    component.listener = this;
}

void CanvasPartsButton::update() {
    updateClick();
    syncEnterFlag = unsyncEnterFlag || unsyncEnterFlagOnlyOneFrame;
    unsyncEnterFlagOnlyOneFrame = false;
    updateDrag();
}

void CanvasPartsButton::updateClick() {
    syncClickedCount = 0;
    if (!enablePushFlag) {
        syncPushingFlag = false;
        unsyncClickedCount = 0;
        return;
    }
    syncKeyDownStartTime = unsyncKeyDownStartTime;
    syncPushingFlag = unsyncPushingFlag;
    if (unsyncClickedCount < 1)
        return;
    --unsyncClickedCount;
    syncClickedCount = 1;
    syncPointerX = unsyncPointerX;
    syncPointerY = unsyncPointerY;
}

void CanvasPartsButton::updateDrag() {
    if (enableDragFlag) {
        syncPointerX = unsyncPointerX;
        syncPointerY = unsyncPointerY;
        lastDragX = syncDragX;
        lastDragY = syncDragY;
    }
    syncDraggingFlag = enableDragFlag && unsyncDraggingFlag;
    syncDraggingStartTime = syncDraggingFlag ? unsyncDraggingStartTime : 0;
    syncDragX = syncDraggingFlag ? unsyncDragX : 0;
    syncDragY = syncDraggingFlag ? unsyncDragY : 0;
}

float CanvasPartsButton::getPushingTime() const { return engine::Time::GetUnscaled() - syncKeyDownStartTime; }
float CanvasPartsButton::getDraggingTime() const { return engine::Time::GetUnscaled() - syncDraggingStartTime; }

void CanvasPartsButton::setEnablePush(bool enable) {
    if (enable != enablePushFlag)
        collider.SetEnabled(enable);
    enablePushFlag = enable;
}

void CanvasPartsButton::clearPushedStatus() {
    unsyncPushingFlag = syncPushingFlag = false;
    unsyncDraggingFlag = syncDraggingFlag = false;
    unsyncEnterFlag = false;
    unsyncClickedCount = syncClickedCount = 0;
}

void CanvasPartsButton::setPushedFlagAbsolutely() {
    unsyncKeyDownStartTime = engine::Time::GetUnscaled();
    unsyncClickedCount = 1;
}

void CanvasPartsButton::addChildObj(CanvasPartsBase& part) {
    part.setPositionChild(0, 0);
    part.SetParent(*this);
}

// While it is hidden nobody tells it that it was let go.
void CanvasPartsButton::SetActive(bool active) {
    CanvasPartsBase::SetActive(active);
    if (!active)
        clearPushedStatus();
}

void CanvasPartsButton::setSize(std::int32_t width, std::int32_t height) {
    CanvasPartsBase::setSize(width, height);
    collider.size = {static_cast<float>(width), static_cast<float>(height)};
}

void CanvasPartsButton::OnPointerDown(const engine::PointerEvent& event) {
    const VirtualPoint point = ToVirtualPoint(event.position);
    unsyncPushingFlag = unsyncEnterFlag = unsyncDraggingFlag = true;
    unsyncDragX = unsyncDragY = 0;
    unsyncPointerX = point.x;
    unsyncPointerY = point.y;
    unsyncKeyDownStartTime = unsyncDraggingStartTime = engine::Time::GetUnscaled();
}

// A mouse stays on it, and doesn't exit as a finger does.
void CanvasPartsButton::OnPointerUp(const engine::PointerEvent&) {
    unsyncPushingFlag = unsyncDraggingFlag = unsyncEnterFlag = false;
}

void CanvasPartsButton::OnPointerEnter(const engine::PointerEvent&) { unsyncEnterFlag |= unsyncPushingFlag; }

void CanvasPartsButton::OnPointerExit(const engine::PointerEvent&) { unsyncEnterFlag = false; }

void CanvasPartsButton::OnPointerClick(const engine::PointerEvent&) { ++unsyncClickedCount; }

void CanvasPartsButton::OnPointerDrag(const engine::PointerEvent& event) {
    const VirtualPoint point = ToVirtualPoint(event.position), from = ToVirtualPoint(event.pressPosition);
    unsyncDraggingFlag = true;
    unsyncPointerX = point.x;
    unsyncPointerY = point.y;
    unsyncDragX = point.x - from.x;
    unsyncDragY = point.y - from.y;
}

void CanvasPartsButton::OnPointerEndDrag(const engine::PointerEvent&) { unsyncDraggingFlag = false; }

} // namespace game

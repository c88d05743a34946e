/*
 * Turns pointer events, which can arrive at any time between two updates, into values that hold
 * still for a frame. The event handlers record the latest state, and updateTouch publishes it in
 * three steps: the click state, the enter flag and the drag state. Clicks are counted instead of
 * flagged, so several clicks between two updates are reported one by one in successive frames.
 */
#include "ui/panel/parts/PolledTouch.h"

#include "engine/input/Input.h"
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

void PolledTouch::updateTouch() {
    updateClick();
    syncEnterFlag = unsyncEnterFlag || unsyncEnterFlagOnlyOneFrame;
    unsyncEnterFlagOnlyOneFrame = false;
    updateDrag();
}

void PolledTouch::updateClick() {
    syncClickedCount = 0;
    // Clicks that arrive while pushing is disabled are dropped here, so they don't fire later when
    // it is enabled again.
    if (!enablePushFlag) {
        syncPushingFlag = false;
        unsyncClickedCount = 0;
        return;
    }
    syncKeyDownStartTime = unsyncKeyDownStartTime;
    syncKeyUpTime = unsyncKeyUpTime;
    syncPushingFlag = unsyncPushingFlag;
    if (unsyncClickedCount < 1)
        return;
    // Takes one click per update: if 2 are waiting, this frame and the next one report one each.
    --unsyncClickedCount;
    syncClickedCount = 1;
    syncPointerX = unsyncPointerX;
    syncPointerY = unsyncPointerY;
}

void PolledTouch::updateDrag() {
    if (enableDragFlag) {
        syncPointerX = unsyncPointerX;
        syncPointerY = unsyncPointerY;
        // Has to run before syncDragX and syncDragY are overwritten below. If the distance grows
        // from 10 to 14, lastDragX is 10 and syncDragX is 14.
        lastDragX = syncDragX;
        lastDragY = syncDragY;
    }
    syncDraggingFlag = enableDragFlag && unsyncDraggingFlag;
    syncDraggingStartTime = syncDraggingFlag ? unsyncDraggingStartTime : 0;
    syncDragX = syncDraggingFlag ? unsyncDragX : 0;
    syncDragY = syncDraggingFlag ? unsyncDragY : 0;
}

// Freezes at the release, so that getPushingTime keeps the length of the last press: pressed at
// 10.0 and released at 10.5, it stays 0.5.
double PolledTouch::getTouchTime() const { return syncPushingFlag ? engine::Input::GetTime() : syncKeyUpTime; }
float PolledTouch::getPushingTime() const { return static_cast<float>(getTouchTime() - syncKeyDownStartTime); }
float PolledTouch::getDraggingTime() const {
    return static_cast<float>(engine::Input::GetTime() - syncDraggingStartTime);
}

void PolledTouch::clearPushedStatus() {
    // Both copies are cleared, because the next updateTouch would otherwise bring the old state
    // back.
    unsyncPushingFlag = syncPushingFlag = false;
    unsyncDraggingFlag = syncDraggingFlag = false;
    unsyncEnterFlag = false;
    unsyncClickedCount = syncClickedCount = 0;
}

void PolledTouch::OnPointerDown(const engine::PointerEvent& event) {
    const VirtualPoint point = ToVirtualPoint(event.position);
    // A press already counts as a drag with distance 0, before the pointer moves.
    unsyncPushingFlag = unsyncEnterFlag = unsyncDraggingFlag = true;
    unsyncDragX = unsyncDragY = 0;
    unsyncPointerX = point.x;
    unsyncPointerY = point.y;
    unsyncKeyDownStartTime = unsyncDraggingStartTime = event.pressTime;
}

// Clears the enter flag as well, because no exit event follows when a mouse button is released over the area, unlike
// when a finger is lifted.
void PolledTouch::OnPointerUp(const engine::PointerEvent& event) {
    unsyncKeyUpTime = event.time;
    unsyncPushingFlag = unsyncDraggingFlag = unsyncEnterFlag = false;
}

void PolledTouch::OnPointerEnter(const engine::PointerEvent&) { unsyncEnterFlag |= unsyncPushingFlag; }

void PolledTouch::OnPointerExit(const engine::PointerEvent&) { unsyncEnterFlag = false; }

void PolledTouch::OnPointerClick(const engine::PointerEvent& event) {
    ++unsyncClickedCount;
    if (skipWaitingTaps)
        engine::Input::SkipWaitingTaps(event.position, 1);
}

void PolledTouch::OnPointerDrag(const engine::PointerEvent& event) {
    const VirtualPoint point = ToVirtualPoint(event.position), from = ToVirtualPoint(event.pressPosition);
    unsyncDraggingFlag = true;
    unsyncPointerX = point.x;
    unsyncPointerY = point.y;
    // This is the total distance since the press, not the step since the last event.
    unsyncDragX = point.x - from.x;
    unsyncDragY = point.y - from.y;
}

void PolledTouch::OnPointerEndDrag(const engine::PointerEvent&) { unsyncDraggingFlag = false; }

} // namespace game

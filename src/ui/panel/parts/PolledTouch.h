#pragma once

#include "ui/panel/parts/CanvasPartsButtonComponent.h"

#include <cstdint>

namespace game {

// The state of touches and mouse clicks on a touch area. It is updated once a frame, so its getters return the same
// values during a frame. Positions and distances are in virtual pixels.
class PolledTouch : public ICanvasPartsButtonListener {
public:
    explicit PolledTouch(bool draggable = false) : enableDragFlag(draggable) {}

    bool getPushedFlag() const { return syncClickedCount > 0; } // whether the area was clicked in this frame
    bool getPushingFlag() const { return syncPushingFlag; }     // whether the area is held down
    bool getEnterFlag() const { return syncEnterFlag; } // whether the area is held down with the pointer over it
    float getPushingTime() const;                       // duration of the current or last press in seconds
    // Returns the time of the release, or the current time during a press, from engine::Input::GetTime().
    double getTouchTime() const;
    std::int32_t getPointerX() const { return syncPointerX; }
    std::int32_t getPointerY() const { return syncPointerY; }
    // Functions for draggable areas: the distance between the pointer and the position where it was pressed, now and in
    // the previous frame.
    bool getDraggingFlag() const { return syncDraggingFlag; }
    float getDraggingTime() const;
    std::int32_t getDragX() const { return syncDragX; }
    std::int32_t getDragY() const { return syncDragY; }
    std::int32_t getLastDragX() const { return lastDragX; }
    std::int32_t getLastDragY() const { return lastDragY; }

    void clearPushedStatus();
    void setEnableDrag(bool enable) { enableDragFlag = enable; }
    void setSkipWaitingTaps(bool skip) { skipWaitingTaps = skip; } // if set, only the last queued tap counts

protected:
    ~PolledTouch() = default;
    void updateTouch(); // call this once a frame

    bool enablePushFlag = true;
    bool unsyncEnterFlagOnlyOneFrame = false;
    std::int32_t unsyncClickedCount = 0;
    double unsyncKeyDownStartTime = 0, unsyncKeyUpTime = 0; // from engine::Input::GetTime()

private:
    void OnPointerEnter(const engine::PointerEvent& event) override;
    void OnPointerExit(const engine::PointerEvent& event) override;
    void OnPointerDown(const engine::PointerEvent& event) override;
    void OnPointerUp(const engine::PointerEvent& event) override;
    void OnPointerDrag(const engine::PointerEvent& event) override;
    void OnPointerEndDrag(const engine::PointerEvent& event) override;
    void OnPointerClick(const engine::PointerEvent& event) override;
    void updateClick();
    void updateDrag();

    // Events change the unsync… members. updateTouch copies them once a frame to the sync… members, which the getters
    // return.
    bool unsyncEnterFlag = false, syncEnterFlag = false;
    std::int32_t unsyncDragX = 0, unsyncDragY = 0;
    std::int32_t syncDragX = 0, syncDragY = 0;
    std::int32_t lastDragX = 0, lastDragY = 0;
    bool enableDragFlag;
    bool skipWaitingTaps = false;
    bool unsyncDraggingFlag = false, syncDraggingFlag = false;
    double unsyncDraggingStartTime = 0, syncDraggingStartTime = 0;
    std::int32_t unsyncPointerX = 0, unsyncPointerY = 0;
    std::int32_t syncPointerX = 0, syncPointerY = 0;
    bool unsyncPushingFlag = false, syncPushingFlag = false;
    std::int32_t syncClickedCount = 0;
    double syncKeyDownStartTime = 0, syncKeyUpTime = 0;
};

} // namespace game

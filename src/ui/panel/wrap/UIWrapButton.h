#pragma once

#include "ui/panel/UIControllable.h"
#include "ui/panel/parts/CanvasPartsButton.h"

#include <cstdint>

namespace game {

// An element that is a touch area. Its owner polls it once a frame.
class UIWrapButton : public UIControllable {
public:
    enum COLLIDER_PRIORITY : std::int32_t { LOW = 0, MIDDLE = 1, BIT_HIGH = 2, HIGH = 3 };
    enum COLLIDER_BIG_LEVEL : std::int32_t { NONE = 0, BIG = 1, VERY_BIG = 2 };

    static constexpr float LONG_PUSHING_TIME = 0.3f; // seconds, as DOUBLE_CLICK_INTERVAL
    static constexpr float DOUBLE_CLICK_INTERVAL = 0.15f;

    explicit UIWrapButton(UICanvas& canvas, bool draggable = false);

    bool getPushedFlag() const; // clicked, except after a long press
    bool getLongPushingFlag() const { return getPushingFlag() && isLongPushing(); }
    bool getPushingFlag() const { return getTouch().getPushingFlag(); }
    float getPushingTime() const { return getTouch().getPushingTime(); }
    bool getEnterFlag() const { return getTouch().getEnterFlag(); }
    bool getDoubleClick() const { return isDoubleClick; }
    bool getDraggingFlag() const { return getTouch().getDraggingFlag(); }
    float getDraggingTime() const { return getTouch().getDraggingTime(); }
    std::int32_t getDragX() const { return getTouch().getDragX(); }
    std::int32_t getDragY() const { return getTouch().getDragY(); }
    std::int32_t getLastDragX() const { return getTouch().getLastDragX(); }
    std::int32_t getLastDragY() const { return getTouch().getLastDragY(); }
    std::int32_t getTotalDraggedDistance() const;
    std::int32_t getPointerX() const { return getTouch().getPointerX(); }
    std::int32_t getPointerY() const { return getTouch().getPointerY(); }

    void setPushedFlagAbsolutely(); // as if clicked
    void setEnterFlagAbsolutelyOnlyOneFrame();
    void clearPushedFlag() { getTouch().clearPushedStatus(); }
    void setEnablePush(bool enable) { setEnableControl(enable); }
    bool isEnablePush() const { return getEnableControl(); }
    void setActionByKeyDown(bool keyDown) { actionByKeyDownFlag = keyDown; } // triggers on press instead of release
    void setEnableLongPush(bool enable) { enableLongPushing = enable; }

    // The scale of the element and its children while it is pressed.
    void setEnteringScale(float scale) { enteringScale = scale; }
    void setEnteringScale(float scaleX, float scaleY) { setScale(normalScaleX * scaleX, normalScaleY * scaleY, false); }
    void setEnteringTypeAuto(bool automatic) { enteringTypeAuto = automatic; } // whether touches make it look pressed
    void setAbsolutelyEnteringFlag() { absolutelyEnteringFlag = true; }        // looks pressed in the next update

    void setColliderBig(COLLIDER_BIG_LEVEL level);
    void setColliderPriority(COLLIDER_PRIORITY priority);             // above or below other touch areas of its layer
    CanvasPartsButton* getMainObj() const { return objButton.Get(); } // null once it is destroyed

    void setPosition(std::int32_t newX, std::int32_t newY) override;
    void setSize(std::int32_t newWidth, std::int32_t newHeight) override;

protected:
    void updateNormal() override;
    void resetParamtersAtSuspend() override;
    void totalizedEnableStatedChanged(bool enable) override;

private:
    PolledTouch& getTouch() const; // once the element is destroyed, a touch area that is never touched
    bool isLongPushing() const { return enableLongPushing && getPushingTime() >= LONG_PUSHING_TIME; }
    void calculateColliderSize();
    void updateEnteringScale();

    COLLIDER_BIG_LEVEL colliderBigLevel = NONE;
    engine::Ref<CanvasPartsButton> objButton;
    bool enteringTypeAuto = true;
    float enteringScale = 1;
    bool absolutelyEnteringFlag = false;
    float currentEnteringScale = 1;
    bool actionByKeyDownFlag = false;
    bool enableLongPushing = false;
    double lastPushTime = 0; // from PolledTouch::getTouchTime()
    bool isDoubleClick = false;
};

} // namespace game

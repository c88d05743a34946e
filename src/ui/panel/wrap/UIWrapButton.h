#pragma once

#include "ui/panel/UIControllable.h"
#include "ui/panel/parts/CanvasPartsButton.h"

#include <cstdint>

namespace game {

// An element with a touch area, whose state the owner polls once a frame.
class UIWrapButton : public UIControllable {
public:
    enum COLLIDER_PRIORITY : std::int32_t { LOW = 0, MIDDLE = 1, BIT_HIGH = 2, HIGH = 3 };
    enum COLLIDER_BIG_LEVEL : std::int32_t { NONE = 0, BIG = 1, VERY_BIG = 2 };

    static constexpr float LONG_PUSHING_TIME = 0.3f; // minimum duration of a long press in seconds
    static constexpr float DOUBLE_CLICK_INTERVAL = 0.15f;

    explicit UIWrapButton(UICanvas& canvas, bool draggable = false);

    bool getPushedFlag() const; // whether the button was clicked; ignores long presses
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

    void setPushedFlagAbsolutely(); // simulates a click
    void setEnterFlagAbsolutelyOnlyOneFrame();
    void clearPushedFlag() { getTouch().clearPushedStatus(); }
    void setEnablePush(bool enable) { setEnableControl(enable); }
    bool isEnablePush() const { return getEnableControl(); }
    void setActionByKeyDown(bool keyDown) { actionByKeyDownFlag = keyDown; } // reacts to presses, not releases
    void setEnableLongPush(bool enable) { enableLongPushing = enable; }

    // Functions that scale the element and its children relative to their normal scale: the first sets the scale for
    // presses, the second scales them immediately.
    void setEnteringScale(float scale) { enteringScale = scale; }
    void setEnteringScale(float scaleX, float scaleY) { setScale(normalScaleX * scaleX, normalScaleY * scaleY, false); }
    void setEnteringTypeAuto(bool automatic) { enteringTypeAuto = automatic; } // whether touches scale the element
    void setAbsolutelyEnteringFlag() { absolutelyEnteringFlag = true; }        // scales the element in the next update

    void setColliderBig(COLLIDER_BIG_LEVEL level);
    void setColliderPriority(COLLIDER_PRIORITY priority);             // order among the touch areas of the layer
    CanvasPartsButton* getMainObj() const { return objButton.Get(); } // null after the element was destroyed

    void setPosition(std::int32_t newX, std::int32_t newY) override;
    void setSize(std::int32_t newWidth, std::int32_t newHeight) override;

protected:
    void updateNormal() override;
    void resetParamtersAtSuspend() override;
    void totalizedEnableStatedChanged(bool enable) override;

private:
    PolledTouch& getTouch() const; // for a destroyed element, returns an area without touches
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
    double lastPushTime = 0; // in the time of PolledTouch::getTouchTime()
    bool isDoubleClick = false;
};

} // namespace game

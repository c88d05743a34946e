#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Object.h"
#include "ui/panel/UIAnchor.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIOptFuncBase.h"

#include <cstdint>
#include <memory>
#include <utility>
#include <vector>

namespace game {

class UIManager;

// Base class of all panel elements: windows, buttons, texts, whole menus. An element is on one canvas layer, with its
// centre at a point of the virtual screen. It consists of parts, which the layer draws, and of child elements. Colour,
// scale, hiding and destruction also apply to its parts and children. Derive from it, create the content in
// createObjects, and update it in updateNormal:
//
//     class Greeting : public UIBase {
//     public:
//         Greeting() : UIBase(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIDE_MENU)) {
//             setOpenCloseAnimation(FADE);
//         }
//
//     protected:
//         void createObjects() override {
//             _title = addParts<CanvasPartsText>();
//             _title->setText("Good morning");
//             _title->setPosition(640, 100);
//             _close = addUI<CloseButton>();
//         }
//         void updateNormal() override {
//             if (_close->getPushedFlag())
//                 setDestroy();
//         }
//
//     private:
//         engine::Ref<CanvasPartsText> _title;
//         std::shared_ptr<CloseButton> _close;
//     };
//
//     greeting = UIGlobal::uiManager->instantiateAndAdd(std::make_shared<Greeting>());
//
// UIManager owns an element until it is destroyed and its close animation has ended, so its creator doesn't have to
// keep a reference. A destroyed element ignores calls. Its parts no longer exist then, so hold them as Ref.
class UIBase {
public:
    enum MODE : std::int32_t {
        BEFORE_INSTANTIATE = 0,
        BEFORE_INSTANTIATE_SUSPENDED = 1, // the element is hidden when it is instantiated
        OPENING = 2,
        NORMAL = 3,
        CLOSING = 4,
        SUSPENDED = 5, // the element is hidden, and not updated
        RESERVED_DESTROY = 6,
    };

    // Kinds of animations for opening an element. For closing, they are played in reverse.
    enum OPEN_CLOSE_ANIMATION : std::int32_t {
        NONE = 0,
        DELAY = 1, // takes time, but has no visible effect; the same applies to kinds that UIBase doesn't draw
        ZOOM = 2,
        ZOOM_POP = 3,
        FADE = 4,
        FADE_HALF = 5,
        ROTATE = 6,
        MOVE = 7,
        ROTATE_AND_ZOOM = 8,
        SIDE_EXPAND = 9,
        VIRTICAL_EXPAND = 10,
        MOVE_FALL_AND_FADE = 11,
        MOVE_SCREEN_OUT_SIDE = 12,
        MOVE_SCREEN_OUT_UPDOWN = 13,
        EXPAND = 14,
        ORIGINAL = 15,
    };
    using POSX = UIAnchor::POSX;
    using POSY = UIAnchor::POSY;

    static constexpr float DEFAULT_ANIMATION_SPEED = 0.2f; // duration of an animation in seconds
    static constexpr POSX defaultAnchorX = POSX::CENTER;
    static constexpr POSY defaultAnchorY = POSY::CENTER;

    explicit UIBase(UICanvas& canvas) : uiCanvas(&canvas) {}
    UIBase() = default; // an element without visible content of its own
    virtual ~UIBase();
    UIBase(const UIBase&) = delete;

    // Functions that show, hide or destroy the element. Hiding and destroying wait for the close animation, except in
    // the functions that end in "Immediately".
    void setSuspend();
    void setSuspendImmediately();
    void setDestroy() { setSuspendOrDestroy(false, false); }
    void setDestroyImmediately() { setSuspendOrDestroy(false, true); }
    void resume();
    void setSuspendAndResume(); // plays the open animation again
    void resumeOrSuspend(bool show) { show ? resume() : setSuspend(); }
    // Shows or hides a child. If hidden by this function, it stays hidden when its parent resumes.
    void setShowFlag(bool show);
    void setIndependentResumeFlag(bool independent) { independentResumeFlag = independent; }
    void setIgnoreResumeFlag(bool ignore) { ignoreResumeFlag = ignore; }

    MODE getMode() const { return mode; }
    bool getSuspendFlag() const { return getSuspendedFlagWithOutClosing() || mode == CLOSING; }
    bool getSuspendedFlagWithOutClosing() const { return mode == BEFORE_INSTANTIATE_SUSPENDED || mode == SUSPENDED; }
    bool getObjectCreatedFlag() const { return objectsCreatedFlag; }
    std::int32_t getUpdateCount() const { return updateCount; } // number of updates since the element was opened
    float getPassedTime() const;                                // seconds since the element was opened
    UICanvas& getCanvasManager() const { return *uiCanvas; }

    void setOpenCloseAnimation(OPEN_CLOSE_ANIMATION kind) { setOpenCloseAnimation(kind, kind); }
    void setOpenCloseAnimation(OPEN_CLOSE_ANIMATION open, OPEN_CLOSE_ANIMATION close);
    void setOpeningCloseingUpdateFlag(bool opening, bool closing); // whether updateNormal runs during the animations
    void setOpenCloseAnimationSpeedSlow() { setOpenCloseAnimationSpeedSlow(200); }
    void setOpenCloseAnimationSpeedSlow(std::int32_t slowMul); // duration in percent of the normal one
    void setOpenCloseAnimationtime(float seconds) { animationSpeed = seconds; }
    float getOpenCloseAnimationtime() const { return animationSpeed; }

    // Functions for the position and size in virtual pixels. The position is that of the element's centre, from the
    // upper left corner of the screen.
    virtual void setPosition(std::int32_t newX, std::int32_t newY);
    void setPositionLeftTop(std::int32_t left, std::int32_t top) { setPosition(left + width / 2, top + height / 2); }
    void setX(std::int32_t newX) { x = newX; } // setX and setY take effect with the next setPosition
    void setY(std::int32_t newY) { y = newY; }
    virtual void setAnimationOffsetPosition(std::int32_t offsetX, std::int32_t offsetY);
    virtual void setSize(std::int32_t newWidth, std::int32_t newHeight);
    virtual void setAnchor(POSX posX, POSY posY);
    std::int32_t getX() const { return x; }
    std::int32_t getY() const { return y; }
    std::int32_t getWidth() const { return width; }
    std::int32_t getHeight() const { return height; }
    std::int32_t getLeftX() const { return x - width / 2; }
    std::int32_t getRightX() const { return x + width / 2; }
    std::int32_t getTopY() const { return y - height / 2; }
    virtual std::int32_t getBottomY() const { return y + height / 2; }
    std::int32_t getAnimationOffsetX() const { return animationOffsetX; }
    std::int32_t getAnimationOffsetY() const { return animationOffsetY; }
    POSX getAnchorX() const { return anchorPosX; }
    POSY getAnchorY() const { return anchorPosY; }
    bool checkHitOtherUI(const UIBase& other) const;

    // Functions for the colour and scale. They also apply to the parts, and to all children that aren't independent.
    virtual void setAlphaColor(float alpha);
    virtual void setColor(engine::Color newColor);
    // `setNormalScaleFlag`: whether to keep this as the normal scale, which is restored when the element is hidden or
    // shown.
    virtual void setScale(float scaleX, float scaleY, bool setNormalScaleFlag);
    float getAlphaColor() const { return color.a; }
    float getNormalScaleX() const { return normalScaleX; }
    float getNormalScaleY() const { return normalScaleY; }
    void setIndependentColorFlag(bool independent) { independentColorFlag = independent; }
    void setIndependentScaleFlag(bool independent) { independentScaleFlag = independent; }

    // Creates a child on the same layer. `arguments` are passed to its constructor after the canvas.
    template <class T, class... Arguments>
    std::shared_ptr<T> addUI(Arguments&&... arguments) {
        return addOptionalUIAndInstantiate(std::make_shared<T>(*uiCanvas, std::forward<Arguments>(arguments)...));
    }
    template <class T>
    std::shared_ptr<T> addOptionalUIAndInstantiate(std::shared_ptr<T> child) {
        instantiateChild(child);
        return child;
    }
    void addOptionalUI(std::shared_ptr<UIBase> child); // moves an instantiated element here from its old parent
    void deleteOptionalUI();                           // removes this element from its parent
    // Creates a part on the element's layer.
    template <class T>
    T& addParts(UICanvas::PARTS_TYPE type = T::defaultType) {
        T& part = dynamic_cast<T&>(uiCanvas->create(type));
        addOptionalObj(part);
        return part;
    }
    void addOptionalObj(CanvasPartsBase& part);
    void addOptionalfunction(std::unique_ptr<UIOptFuncBase> function);
    void setParentObj(CanvasPartsBase& parent); // nests the element's parts in `parent`
    // Hides or shows the parts. Hiding also hides the children's parts, but showing doesn't restore them.
    void changeOptionalUIShowState(bool show);

    virtual bool IsControllable() const { return false; }
    virtual void CalledChangedScreenSize() {} // called when the screen is rotated or its safe area changes

protected:
    virtual void createObjects() {}
    virtual void destroyObjects() {} // called before the parts and children are destroyed
    virtual void updateNormal() {}
    // Draws a frame of an animation. `animationCount`: from 0 (closed) to 100 (open).
    virtual void updateAnimationEffect(OPEN_CLOSE_ANIMATION animationType, std::int32_t animationCount);
    virtual void resetParamtersAtSuspend() { setScale(normalScaleX, normalScaleY, false); }
    virtual void afterInstantiateOrResume(bool instantiate); // overrides must call this base function first
    virtual void afterCalledSetSuspendOrSetDestroy(bool /*suspend*/) {}
    // If resume() is still resuming the children, and `mode` isn't SUSPENDED, shows this element's canvas parts
    // immediately. Otherwise, does nothing.
    void checkOptionalObjResume();

    bool destroyedFlag = false;
    bool openingUpdateFlag = false, closingUpdateFlag = false;
    bool flipSideFlag = false, flipVirticalFlag = false; // whether to mirror the parts
    MODE mode = BEFORE_INSTANTIATE;
    POSX anchorPosX = defaultAnchorX;
    POSY anchorPosY = defaultAnchorY;
    OPEN_CLOSE_ANIMATION openAnimation = NONE, closeAnimation = NONE;
    std::int32_t x = 0, y = 0;
    std::int32_t animationOffsetX = 0, animationOffsetY = 0; // offset of the parts during an animation
    std::int32_t width = 0, height = 0;
    float animationSpeed = DEFAULT_ANIMATION_SPEED; // duration of an animation in seconds
    float normalScaleX = 1, normalScaleY = 1;
    engine::Color color;
    UICanvas* uiCanvas = nullptr;
    UIBase* parentUI = nullptr;
    std::vector<std::shared_ptr<UIBase>> optionalUI;
    std::vector<engine::Ref<CanvasPartsBase>> optionalObj; // parts, owned by uiCanvas

private:
    friend class UIManager;

    void Instantiate();
    void Update();
    void forget() { destroyedFlag = true, mode = RESERVED_DESTROY; }
    void instantiateChild(const std::shared_ptr<UIBase>& child);
    void updateAnimation(bool closingFlag);
    void setSuspendOrDestroy(bool suspendFlag, bool immediatelyFlag);
    void suspend(bool immediatelyFlag);
    void destroy();
    void setPartsActive(bool active);
    template <class Call>
    void forEachParts(Call call);

    bool independentResumeFlag = false;
    bool independentColorFlag = false;
    bool independentScaleFlag = false;
    bool ignoreResumeFlag = false;
    bool closeModeSuspendFlag = false; // whether to suspend the element after closing, instead of destroying it
    bool objectsCreatedFlag = false;
    bool changeShowFlagByResumeFlag = false; // true while resume() shows the children
    std::int32_t objectId = 0;
    std::int32_t updateCount = 0;
    float createdOrResumedTime = 0, closeTime = 0;
    std::vector<std::unique_ptr<UIOptFuncBase>> optionalFunction;
};

} // namespace game

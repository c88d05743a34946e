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

// A piece of screen furniture: a window, a button, a text, a whole menu. It stands on one canvas layer, with its centre
// at a point of the virtual screen, and is made of parts, which the layer draws, and of other elements, its children.
// What is done to it (colour, scale, hiding, destroying) is done to them. Derive from it, build in createObjects and
// work in updateNormal:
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
// The manager keeps an element until it is destroyed and has closed; nobody else has to hold it. Who does may go on
// calling it: a destroyed element ignores that. Its parts are gone by then, which is why they are held as Ref.
class UIBase {
public:
    enum MODE : std::int32_t {
        BEFORE_INSTANTIATE = 0,
        BEFORE_INSTANTIATE_SUSPENDED = 1, // will be hidden once it is instantiated
        OPENING = 2,
        NORMAL = 3,
        CLOSING = 4,
        SUSPENDED = 5, // hidden, and not updated
        RESERVED_DESTROY = 6,
    };

    // A close animation is the open animation played backwards.
    enum OPEN_CLOSE_ANIMATION : std::int32_t {
        NONE = 0,
        DELAY = 1, // shows nothing, but takes its time, as do the kinds below that only derived classes show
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

    static constexpr float DEFAULT_ANIMATION_SPEED = 0.2f; // seconds
    static constexpr POSX defaultAnchorX = POSX::CENTER;
    static constexpr POSY defaultAnchorY = POSY::CENTER;

    explicit UIBase(UICanvas& canvas) : uiCanvas(&canvas) {}
    UIBase() = default; // shows nothing itself
    virtual ~UIBase();
    UIBase(const UIBase&) = delete;

    // Hiding and destroying wait for the close animation unless it is to be done immediately.
    void setSuspend();
    void setSuspendImmediately();
    void setDestroy() { setSuspendOrDestroy(false, false); }
    void setDestroyImmediately() { setSuspendOrDestroy(false, true); }
    void resume();
    void setSuspendAndResume(); // opens again
    void resumeOrSuspend(bool show) { show ? resume() : setSuspend(); }
    // A child that is hidden this way stays hidden when its parent resumes.
    void setShowFlag(bool show);
    void setIndependentResumeFlag(bool independent) { independentResumeFlag = independent; }
    void setIgnoreResumeFlag(bool ignore) { ignoreResumeFlag = ignore; }

    MODE getMode() const { return mode; }
    bool getSuspendFlag() const { return getSuspendedFlagWithOutClosing() || mode == CLOSING; }
    bool getSuspendedFlagWithOutClosing() const { return mode == BEFORE_INSTANTIATE_SUSPENDED || mode == SUSPENDED; }
    bool getObjectCreatedFlag() const { return objectsCreatedFlag; }
    std::int32_t getUpdateCount() const { return updateCount; } // since it opened
    float getPassedTime() const;                                // seconds since it opened
    UICanvas& getCanvasManager() const { return *uiCanvas; }

    void setOpenCloseAnimation(OPEN_CLOSE_ANIMATION kind) { setOpenCloseAnimation(kind, kind); }
    void setOpenCloseAnimation(OPEN_CLOSE_ANIMATION open, OPEN_CLOSE_ANIMATION close);
    void setOpeningCloseingUpdateFlag(bool opening, bool closing); // whether updateNormal runs during these animations
    void setOpenCloseAnimationSpeedSlow() { setOpenCloseAnimationSpeedSlow(200); }
    void setOpenCloseAnimationSpeedSlow(std::int32_t slowMul); // percent of the usual time
    void setOpenCloseAnimationtime(float seconds) { animationSpeed = seconds; }
    float getOpenCloseAnimationtime() const { return animationSpeed; }

    // In virtual pixels, from the upper left of the screen to the element's centre.
    virtual void setPosition(std::int32_t newX, std::int32_t newY);
    void setPositionLeftTop(std::int32_t left, std::int32_t top) { setPosition(left + width / 2, top + height / 2); }
    void setX(std::int32_t newX) { x = newX; } // setX and setY move nothing until the next setPosition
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

    // For the parts and the children too, but for children that are independent.
    virtual void setAlphaColor(float alpha);
    virtual void setColor(engine::Color newColor);
    virtual void setScale(float scaleX, float scaleY, bool setNormalScaleFlag); // normal: what animations return to
    float getAlphaColor() const { return color.a; }
    float getNormalScaleX() const { return normalScaleX; }
    float getNormalScaleY() const { return normalScaleY; }
    void setIndependentColorFlag(bool independent) { independentColorFlag = independent; }
    void setIndependentScaleFlag(bool independent) { independentScaleFlag = independent; }

    // A new child on the same layer, from what its constructor takes behind the layer.
    template <class T, class... Arguments>
    std::shared_ptr<T> addUI(Arguments&&... arguments) {
        return addOptionalUIAndInstantiate(std::make_shared<T>(*uiCanvas, std::forward<Arguments>(arguments)...));
    }
    template <class T>
    std::shared_ptr<T> addOptionalUIAndInstantiate(std::shared_ptr<T> child) {
        instantiateChild(child);
        return child;
    }
    void addOptionalUI(std::shared_ptr<UIBase> child); // takes an instantiated child, away from its parent if any
    void deleteOptionalUI();                           // leaves its parent
    // A new part on the element's layer.
    template <class T>
    T& addParts(UICanvas::PARTS_TYPE type = T::defaultType) {
        T& part = dynamic_cast<T&>(uiCanvas->create(type));
        addOptionalObj(part);
        return part;
    }
    void addOptionalObj(CanvasPartsBase& part);
    void addOptionalfunction(std::unique_ptr<UIOptFuncBase> function);
    void setParentObj(CanvasPartsBase& parent); // the element's parts become children of this one
    // Hides or shows the parts. Hiding also hides the children's parts, but showing doesn't bring these back.
    void changeOptionalUIShowState(bool show);

    virtual bool IsControllable() const { return false; }
    virtual void CalledChangedScreenSize() {} // to lay it out anew: the screen was turned, or has other safe edges

protected:
    virtual void createObjects() {}
    virtual void destroyObjects() {} // destroys what isn't a part or a child
    virtual void updateNormal() {}
    // One step of an animation, from 0 (closed) to 100 (open).
    virtual void updateAnimationEffect(OPEN_CLOSE_ANIMATION animationType, std::int32_t animationCount);
    virtual void resetParamtersAtSuspend() { setScale(normalScaleX, normalScaleY, false); }
    virtual void afterInstantiateOrResume(bool instantiate); // call the base first
    virtual void afterCalledSetSuspendOrSetDestroy(bool /*suspend*/) {}
    void checkOptionalObjResume(); // to be called for parts that are made while the element resumes

    bool destroyedFlag = false;
    bool openingUpdateFlag = false, closingUpdateFlag = false;
    bool flipSideFlag = false, flipVirticalFlag = false; // mirrors the parts
    MODE mode = BEFORE_INSTANTIATE;
    POSX anchorPosX = defaultAnchorX;
    POSY anchorPosY = defaultAnchorY;
    OPEN_CLOSE_ANIMATION openAnimation = NONE, closeAnimation = NONE;
    std::int32_t x = 0, y = 0;
    std::int32_t animationOffsetX = 0, animationOffsetY = 0; // to be added to the position of the parts
    std::int32_t width = 0, height = 0;
    float animationSpeed = DEFAULT_ANIMATION_SPEED; // seconds that an animation takes
    float normalScaleX = 1, normalScaleY = 1;
    engine::Color color;
    UICanvas* uiCanvas = nullptr;
    UIBase* parentUI = nullptr;
    std::vector<std::shared_ptr<UIBase>> optionalUI;
    std::vector<engine::Ref<CanvasPartsBase>> optionalObj; // the layer owns them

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
    bool closeModeSuspendFlag = false; // the close animation ends in SUSPENDED, and not in destruction
    bool objectsCreatedFlag = false;
    bool changeShowFlagByResumeFlag = false; // true while the children are told to resume
    std::int32_t objectId = 0;
    std::int32_t updateCount = 0;
    float createdOrResumedTime = 0, closeTime = 0;
    std::vector<std::unique_ptr<UIOptFuncBase>> optionalFunction;
};

} // namespace game

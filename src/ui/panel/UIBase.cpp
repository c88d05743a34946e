/*
 * Runs the life cycle of a panel element as a state machine in `mode`. Instantiate() creates the
 * content, Update() advances the animations and the normal state, and suspend() or destroy() ends
 * it. Requests to hide or destroy meet in setSuspendOrDestroy(), which acts at once or starts a
 * closing that updateAnimation() finishes later. Colour, scale, hiding and destruction pass down
 * through `optionalUI` and to the parts in `optionalObj`. The canvas owns the parts, while
 * children are shared and point back through `parentUI`, which has to be cleared whenever that
 * link is cut.
 */
#include "ui/panel/UIBase.h"

#include "core/math/EaseHelper.h"
#include "engine/app/Time.h"
#include "platform/math/MathHelper.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/parts/CanvasPartsBase.h"

#include <algorithm>

namespace game {

// Functions that call `call` for each part or child. Loops over children use an index, because `call` can add or remove
// children.

template <class Call>
void UIBase::forEachParts(Call call) {
    for (const auto& part : optionalObj)
        if (part)
            call(*part);
}

UIBase::~UIBase() {
    // Others can still hold a child, so it must not keep a pointer to this element.
    for (const auto& child : optionalUI)
        child->parentUI = nullptr;
    // Delete parts that destroy() hasn't deleted, such as those of an element that was never instantiated.
    forEachParts([this](CanvasPartsBase& part) { uiCanvas->deleteParts(part); });
}

void UIBase::Instantiate() {
    // Read first, because afterInstantiateOrResume() replaces the mode with NORMAL or OPENING.
    const bool suspended = mode == BEFORE_INSTANTIATE_SUSPENDED;
    createObjects();
    // Set only after createObjects(), so that a destroy() from inside it skips deleteUI(), which
    // is then called below.
    objectsCreatedFlag = true;
    if (destroyedFlag) // createObjects can destroy the element if it isn't needed
        return UIGlobal::uiManager->deleteUI(*this);
    afterInstantiateOrResume(true);
    if (suspended)
        suspend(true);
}

void UIBase::afterInstantiateOrResume(bool /*instantiate*/) {
    createdOrResumedTime = engine::Time::Get();
    updateCount = 0;
    mode = openAnimation == NONE ? NORMAL : OPENING;
    for (const auto& function : optionalFunction)
        function->calledFromInstantiateAndResume();
    // Draws the first frame of the animation now, so that the element doesn't appear fully open
    // until the next update.
    if (mode == OPENING)
        updateAnimation(false);
}

void UIBase::Update() {
    if (destroyedFlag || mode == SUSPENDED)
        return;
    if (mode == OPENING) {
        updateAnimation(false);
        // When the animation ends in this update, the mode is already NORMAL, but without this
        // flag updateNormal() first runs in the next update.
        if (openingUpdateFlag)
            updateNormal();
    } else if (mode == NORMAL) {
        updateNormal();
    } else if (mode == CLOSING) {
        updateAnimation(true);
        if (closingUpdateFlag)
            updateNormal();
    }
    // Also runs during the animations, whatever the two update flags say. The index stays valid if
    // a function adds another one.
    for (std::size_t i = 0; i < optionalFunction.size(); ++i)
        optionalFunction[i]->calledFromUpdate();
    ++updateCount;
}

void UIBase::updateAnimation(bool closingFlag) {
    const float passed = engine::Time::Get() - (closingFlag ? closeTime : createdOrResumedTime);
    const float progress = passed / animationSpeed * 100;
    // After 0.05 of 0.2 seconds, the count is 25 when opening, and 75 is drawn when closing. The
    // comparison comes before the cast, so that huge values aren't converted; with a duration of
    // 0, infinity and NaN both fail it and give 100.
    const std::int32_t count = progress < 100 ? static_cast<std::int32_t>(progress) : 100;
    updateAnimationEffect(closingFlag ? closeAnimation : openAnimation, closingFlag ? 100 - count : count);
    if (count < 100)
        return;
    if (!closingFlag)
        mode = NORMAL;
    else if (closeModeSuspendFlag)
        suspend(true);
    else
        destroy();
}

void UIBase::updateAnimationEffect(OPEN_CLOSE_ANIMATION animationType, std::int32_t animationCount) {
    const float p = static_cast<float>(animationCount) / 100;
    const std::int32_t rest = 100 - animationCount;
    // The scales are set with `false`, which leaves the normal scale untouched for suspend() and
    // resume() to restore.
    switch (animationType) {
        case ZOOM:
            return setScale(p, p, false);
        case ZOOM_POP: {
            const float scale = EaseHelper::BackEaseOut(p);
            return setScale(scale * normalScaleX, scale * normalScaleY, false);
        }
        case FADE:
            return setAlphaColor(p);
        case FADE_HALF:
            return setAlphaColor(p * 0.5f);
        case SIDE_EXPAND:
            setAlphaColor(p);
            // Starts 4 times as wide and with no height; half way it is 2.5 times as wide and half
            // as high.
            return setScale(4 - 3 * p, p, false);
        case VIRTICAL_EXPAND:
            setAlphaColor(p);
            return setScale(p, 4 - 3 * p, false);
        case MOVE_FALL_AND_FADE: {
            setAlphaColor(p);
            // The shifted position is only for setPosition() overrides. With y = 300 and a count
            // of 25, they get 375, then y is 300 again, so the shifts don't add up over the
            // frames.
            const std::int32_t ownY = y;
            setPosition(x, y + rest);
            y = ownY;
            return;
        }
        case MOVE_SCREEN_OUT_SIDE: {
            // Moves towards the nearer side. With x = 200 and a width of 100, the offset is -250
            // when closed, which puts the right edge at 0, and -125 half way.
            const std::int32_t side = x < UIGlobal::uiScreen->getCenterX() ? -1 : 1;
            return setAnimationOffsetPosition(side * rest * (x + width / 2) / 100, 0);
        }
        case MOVE_SCREEN_OUT_UPDOWN: {
            const std::int32_t side = y < UIGlobal::uiScreen->getCenterY() ? -1 : 1;
            return setAnimationOffsetPosition(0, side * rest * (y + height / 2) / 100);
        }
        case EXPAND: {
            setAlphaColor(p);
            // With a normal scale of 1, the element shrinks from 4 through 2.5 to 1 while it
            // opens.
            const float more = 3 * normalScaleX - p * 3 * normalScaleX;
            return setScale(normalScaleX + more, normalScaleY + more, false);
        }
        default:
            return;
    }
}

void UIBase::setSuspend() {
    // Also true while closing, so a repeated call doesn't restart the close animation.
    if (!getSuspendFlag())
        setSuspendOrDestroy(true, false);
}

void UIBase::setSuspendImmediately() {
    // Lets CLOSING through, so that this can cut a running close animation short.
    if (mode != SUSPENDED)
        setSuspendOrDestroy(true, true);
}

void UIBase::setSuspendOrDestroy(bool suspendFlag, bool immediatelyFlag) {
    if (mode == RESERVED_DESTROY)
        return;
    if (closeAnimation == NONE || immediatelyFlag)
        return suspendFlag ? suspend(immediatelyFlag) : destroy();
    closeModeSuspendFlag = suspendFlag;
    closeTime = engine::Time::Get();
    mode = CLOSING;
    // Children without a close animation stay visible until suspend() or destroy() of this element
    // reaches them.
    for (std::size_t i = 0; i < optionalUI.size(); ++i) // plays the close animations of children, too
        if (optionalUI[i]->closeAnimation != NONE)
            optionalUI[i]->setSuspend();
}

void UIBase::suspend(bool immediatelyFlag) {
    afterCalledSetSuspendOrSetDestroy(true);
    // Restores the scale that the close animation has changed.
    resetParamtersAtSuspend();
    for (std::size_t i = 0; i < optionalUI.size(); ++i)
        if (immediatelyFlag)
            optionalUI[i]->setSuspendImmediately();
        else
            optionalUI[i]->setSuspend();
    setPartsActive(false);
    changeShowFlagByResumeFlag = false;
    // An element that isn't instantiated yet keeps a mode that tells Instantiate() to hide it.
    const bool instantiated = mode != BEFORE_INSTANTIATE && mode != BEFORE_INSTANTIATE_SUSPENDED;
    mode = instantiated ? SUSPENDED : BEFORE_INSTANTIATE_SUSPENDED;
}

void UIBase::resume() {
    // getSuspendFlag() includes CLOSING, so resuming also calls off a close animation.
    if (ignoreResumeFlag || !getSuspendFlag())
        return;
    changeShowFlagByResumeFlag = true;
    // Comes before the children, because it passes this scale on to them, and a child that resumes
    // then sets its own normal scale.
    setScale(normalScaleX, normalScaleY, false);
    for (std::size_t i = 0; i < optionalUI.size(); ++i)
        if (!optionalUI[i]->independentResumeFlag)
            optionalUI[i]->resume();
    changeShowFlagByResumeFlag = false;
    setPartsActive(true);
    afterInstantiateOrResume(false);
}

void UIBase::setSuspendAndResume() {
    setSuspendImmediately();
    // Does nothing if `ignoreResumeFlag` is set, so the element then stays hidden.
    resume();
}

void UIBase::setShowFlag(bool show) {
    independentResumeFlag = !show;
    if (show)
        resume();
    else
        setSuspendImmediately();
}

void UIBase::checkOptionalObjResume() {
    // The flag is cleared only if the mode test passes; a call that comes too early leaves it set
    // for a later one.
    if (mode != SUSPENDED && std::exchange(changeShowFlagByResumeFlag, false))
        setPartsActive(true);
}

void UIBase::destroy() {
    if (mode == RESERVED_DESTROY)
        return;
    afterCalledSetSuspendOrSetDestroy(false);
    destroyedFlag = true;
    // Parts and children still exist here, so overrides can use them.
    destroyObjects();
    // Destroy the children first, because their parts can be nested in those of this element.
    for (const auto& child : std::exchange(optionalUI, {})) {
        // The loop owns the list taken from `optionalUI`, which keeps the children alive while
        // they are destroyed and leaves the member empty.
        child->parentUI = nullptr;
        child->destroy();
    }
    forEachParts([this](CanvasPartsBase& part) { uiCanvas->deleteParts(part); });
    optionalObj.clear();
    mode = RESERVED_DESTROY;
    if (objectsCreatedFlag)
        UIGlobal::uiManager->deleteUI(*this);
}

float UIBase::getPassedTime() const { return engine::Time::Get() - createdOrResumedTime; }

void UIBase::setOpenCloseAnimation(OPEN_CLOSE_ANIMATION open, OPEN_CLOSE_ANIMATION close) {
    openAnimation = open;
    closeAnimation = close;
}

void UIBase::setOpeningCloseingUpdateFlag(bool opening, bool closing) {
    openingUpdateFlag = opening;
    closingUpdateFlag = closing;
}

void UIBase::setOpenCloseAnimationSpeedSlow(std::int32_t slowMul) {
    // Based on the default, not the current duration: 200 gives 0.4 seconds, however often it is
    // called.
    animationSpeed = static_cast<float>(slowMul) * DEFAULT_ANIMATION_SPEED / 100;
}

// Only stores the centre. Moving parts or children is up to overrides.
void UIBase::setPosition(std::int32_t newX, std::int32_t newY) {
    x = newX;
    y = newY;
}

void UIBase::setAnimationOffsetPosition(std::int32_t offsetX, std::int32_t offsetY) {
    animationOffsetX = offsetX;
    animationOffsetY = offsetY;
}

void UIBase::setSize(std::int32_t newWidth, std::int32_t newHeight) {
    width = newWidth;
    height = newHeight;
}

void UIBase::setAnchor(POSX posX, POSY posY) {
    anchorPosX = posX;
    anchorPosY = posY;
}

bool UIBase::checkHitOtherUI(const UIBase& other) const {
    // Touching edges don't count: two elements that are 100 wide hit each other at a distance of
    // 99, but not of 100.
    return MathHelper::Abs(x - other.x) < (width + other.width) / 2 &&
           MathHelper::Abs(y - other.y) < (height + other.height) / 2;
}

void UIBase::setAlphaColor(float alpha) {
    if (mode == RESERVED_DESTROY)
        return;
    // The value replaces the alpha of children and parts; it isn't multiplied with theirs.
    color.a = alpha;
    for (const auto& child : optionalUI)
        if (!child->independentColorFlag)
            child->setAlphaColor(alpha);
    forEachParts([alpha](CanvasPartsBase& part) { part.setAlphaColor(alpha); });
}

void UIBase::setColor(engine::Color newColor) {
    if (mode == RESERVED_DESTROY)
        return;
    color = newColor;
    for (const auto& child : optionalUI)
        if (!child->independentColorFlag)
            child->setColor(newColor);
    forEachParts([newColor](CanvasPartsBase& part) { part.setColor(newColor); });
}

void UIBase::setScale(float scaleX, float scaleY, bool setNormalScaleFlag) {
    if (mode == RESERVED_DESTROY)
        return;
    if (setNormalScaleFlag) {
        normalScaleX = scaleX;
        normalScaleY = scaleY;
    }
    for (const auto& child : optionalUI)
        if (!child->independentScaleFlag)
            child->setScale(scaleX, scaleY, setNormalScaleFlag);
    // Mirroring is a negative scale on this element's own parts. Children get the scale without it
    // and apply their own flags.
    const engine::Vector2 scale{flipSideFlag ? -scaleX : scaleX, flipVirticalFlag ? -scaleY : scaleY};
    forEachParts([scale](CanvasPartsBase& part) { part.setScale(scale.x, scale.y); });
}

void UIBase::instantiateChild(const std::shared_ptr<UIBase>& child) {
    // `parentUI` is set only after this call, so code that runs inside it can't rely on the
    // parent.
    UIGlobal::uiManager->instantiateAndAdd(child);
    addOptionalUI(child);
}

void UIBase::addOptionalUI(std::shared_ptr<UIBase> child) {
    // `child` is held by value, so it survives removal from its old parent's list.
    child->deleteOptionalUI();
    child->parentUI = this;
    optionalUI.push_back(std::move(child));
}

void UIBase::deleteOptionalUI() {
    if (!parentUI)
        return;
    auto& siblings = std::exchange(parentUI, nullptr)->optionalUI;
    // Not checked against the end: an element with a `parentUI` must be in that parent's list.
    const auto found = std::ranges::find(siblings, this, &std::shared_ptr<UIBase>::get);
    const std::shared_ptr<UIBase> self = std::move(*found); // keep the element until this function returns
    siblings.erase(found);
}

void UIBase::addOptionalObj(CanvasPartsBase& part) { optionalObj.push_back(part); }

void UIBase::addOptionalfunction(std::unique_ptr<UIOptFuncBase> function) {
    optionalFunction.push_back(std::move(function));
}

void UIBase::setParentObj(CanvasPartsBase& parent) {
    // Parts of children also go directly into `parent`, not into the parts of this element.
    forEachParts([&parent](CanvasPartsBase& part) { part.SetParent(parent); });
    for (const auto& child : optionalUI)
        child->setParentObj(parent);
}

void UIBase::changeOptionalUIShowState(bool show) {
    // The modes stay as they are, so hidden elements are still updated. Clearing the flag keeps
    // checkOptionalObjResume() from showing a child's parts again.
    if (!show)
        for (const auto& child : optionalUI) {
            child->changeOptionalUIShowState(false);
            child->changeShowFlagByResumeFlag = false;
        }
    setPartsActive(show);
}

void UIBase::setPartsActive(bool active) {
    forEachParts([active](CanvasPartsBase& part) { part.SetActive(active); });
}

} // namespace game

/*
 * Fades by blending the colour of a single image that covers the screen. The fade functions only
 * record the target and set step; updateNormal does the blending, and Stop ends it. While step
 * tells whether a fade is running, state remembers its direction, so that the screen still counts
 * as faded after a fade-out has ended.
 */
#include "ui/panel/menu/UIFade.h"

#include "engine/app/Time.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/wrap/UIWrapImage.h"

#include <algorithm>

namespace game {
namespace {

constexpr engine::Color kBlack{0, 0, 0, 1}, kClear{0, 0, 0, 0};

} // namespace

UIFade::UIFade(UICanvas& canvas) : UIBase(canvas), UIImageFade(std::make_shared<UIWrapImage>(canvas)) {
    UIImageFade->setColor(kClear);
}

void UIFade::createObjects() {
    addOptionalUIAndInstantiate(UIImageFade);
    CalledChangedScreenSize();
}

void UIFade::CalledChangedScreenSize() {
    const UIScreen& screen = *UIGlobal::uiScreen;
    UIImageFade->setSize(screen.getWidthPlus(), screen.getHeightPlus());
    UIImageFade->setPosition(screen.getCenterX(), screen.getCenterY());
}

void UIFade::FadeOut(float seconds) {
    ColorTo(seconds, kBlack);
    state = State::FadeOut;
}

void UIFade::FadeIn(float seconds) {
    ColorTo(seconds, kClear);
    state = State::FadeIn;
}

void UIFade::ColorTo(float seconds, engine::Color newColor) {
    toColor = newColor;
    duration = seconds;
    step = Step::Start;
}

void UIFade::Cover(engine::Color newColor) {
    UIImageFade->resume();
    UIImageFade->setColor(newColor);
    step = Step::None;
}

void UIFade::ForceFadeOut() {
    Cover(kBlack);
    state = State::FadeOutEnd;
}

// Leaves state alone, so a white screen by itself doesn't make IsFade return true.
void UIFade::ForceWhiteOut() { Cover(engine::Color::White()); }

void UIFade::ForceFadeIn() {
    UIImageFade->setSuspendImmediately();
    UIImageFade->setColor(kClear);
    step = Step::None;
    state = State::None;
}

void UIFade::Finish() {
    UIImageFade->setColor(toColor);
    Stop();
}

void UIFade::Stop() {
    if (toColor.a <= 0) {
        UIImageFade->setColor(kClear);
        UIImageFade->setSuspend();
    }
    step = Step::None;
    if (state == State::FadeOut)
        state = State::FadeOutEnd;
    else if (state == State::FadeIn)
        state = State::None;
}

void UIFade::updateNormal() {
    if (step == Step::Start) {
        // Start from the current colour, so that a fade that interrupts another one doesn't jump.
        // The time counts from the next update, which keeps the duration of this frame out of the
        // fade.
        fromColor = UIImageFade->getColor();
        UIImageFade->resume();
        elapsed = 0;
        step = Step::Update;
    } else if (step == Step::Update) {
        elapsed += engine::Time::GetDelta();
        // After 0.15 of 0.3 seconds, t is 0.5. A duration of 0 reaches the target in this update.
        const float t = duration > 0 ? std::min(elapsed / duration, 1.f) : 1;
        UIImageFade->setColor(engine::Lerp(fromColor, toColor, t));
        if (duration <= elapsed)
            Stop();
    }
}

} // namespace game

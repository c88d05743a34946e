/*
 * Runs the banner and the effect at the end of a match as a chain of three animations: grow, pulse
 * for five seconds, shrink. The constructor starts the chain, and the first two steps start the
 * next one when they finish. A touch during the pulse goes straight to the last step. The steps
 * share one animation ID and scale the banner and the effect together, and Update has to be called
 * regularly to advance them.
 */
#include "menus/zephcard/battle/LegacyUIZephCardBattleResultEffect.h"

#include "core/math/EaseHelper.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/Template.h"
#include "field/FieldContext.h"
#include "menus/zephcard/ZephCardResources.h"
#include "menus/zephcard/battle/ZephCardBattleContext.h"
#include "platform/effect/IEffect.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/wrap/UIWrapEffect.h"

#include <cmath>

namespace game {
namespace {

constexpr std::int32_t bannerAnimation = 0;
constexpr float smallestBanner = 0.01f;

// Maps 0 to a scale of 0.01 and 1 to full size.
float Grow(float t) { return smallestBanner + (1 - smallestBanner) * t; }
float Pulse(float t) { return 1.05f + (t - 2) * t * 0.1f; } // from 1.05 to 0.95

} // namespace

LegacyUIZephCardBattleResultEffect::LegacyUIZephCardBattleResultEffect(const ZephCardBattleContext& context, Type type)
    : _uiCanvas(context.frontCanvas),
      _button(*context.fieldContext.uiCreator),
      _resultImage(context.frontCanvas.getTransform(), {.position = {0, -150}, .size = {1024, 112}},
                   *context.fieldContext.uiCreator),
      _effect(std::make_shared<UIWrapEffect>(context.uiCanvas)) {
    const bool hasWon = type == Type::Win;
    _button.SetParent(context.frontCanvas.getTransform());
    _button.baseImage.SetVisible(false);
    // Touches have no effect until Wait activates the button.
    _button.SetActive(false);
    _resultImage.SetImage(context.resource.GetZephCardLocalizeResource());
    // The two banners lie one below the other in the texture: 64 + 112 = 176.
    _resultImage.SetUVPixel(0, hasWon ? 64 : 176, 1024, 112);
    // The value of Type is used as the index of the effect, so the enumerators' numbers must match
    // the order of the resources.
    _effect->setPrefab(std::dynamic_pointer_cast<const engine::Template>(
        context.resource.GetZephCardEffectResourceByIndex(static_cast<std::int32_t>(type))));
    UIGlobal::uiManager->instantiateAndAdd(_effect);
    LocateObject();
    Appear();
}

LegacyUIZephCardBattleResultEffect::~LegacyUIZephCardBattleResultEffect() {
    _button.Destroy();
    _resultImage.Destroy();
    // The UI manager was given the effect too, so the effect is told to go rather than just
    // released.
    _effect->setDestroyImmediately();
}

void LegacyUIZephCardBattleResultEffect::LocateObject() {
    const std::int32_t width = _uiCanvas.getWidth(), height = _uiCanvas.getHeight();
    _button.SetSizeAndColliderSize(0.8f * static_cast<float>(width), 0.8f * static_cast<float>(height));
    _effect->setPosition(width / 2, height / 2 + 150);
}

void LegacyUIZephCardBattleResultEffect::Update() {
    if (_button.IsActive() && _button.GetPushedFlag())
        Leave();
    _animations.Update();
}

void LegacyUIZephCardBattleResultEffect::Appear() {
    _animations.Play(
        0.5f, bannerAnimation,
        [this](float t) { SetScale(Grow(EaseHelper::QuadEaseIn(t)), Grow(EaseHelper::QuadEaseIn(t))); },
        [this](bool finished) {
            // An interrupted animation must not start the next step.
            if (finished)
                Wait();
        });
}

void LegacyUIZephCardBattleResultEffect::Wait() {
    constexpr float seconds = 5;
    _button.SetActive(true);
    _animations.Play(
        seconds, bannerAnimation,
        [this](float t) {
            // At t = 0, 0.1 and 0.2, which is after 0, 0.5 and 1 second, fmod gives 0, 1 and 0,
            // and so does this value.
            const float there = 1 - std::abs(std::fmod(2 * seconds * t, 2.f) - 1); // from 0 to 1 and back each second
            // Width and height pulse in opposite directions: 1.05 by 0.95 at first, 0.95 by 1.05
            // half a second later.
            SetScale(Pulse(there), Pulse(1 - there));
        },
        [this](bool finished) {
            if (finished)
                Leave();
        });
}

void LegacyUIZephCardBattleResultEffect::Leave() {
    // Update checks IsActive, so a second touch can't restart the shrinking.
    _button.SetActive(false);
    _animations.Play(1, bannerAnimation, [this](float t) {
        SetScale(Grow(1 - EaseHelper::BackEaseIn(t)), Grow(1 - EaseHelper::BackEaseIn(t)));
    });
}

void LegacyUIZephCardBattleResultEffect::SetScale(float x, float y) {
    _resultImage.SetScale(x, y);
    _effect->setScale(x / 2, y / 2, true);
}

} // namespace game

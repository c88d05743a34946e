/*
 * Plays the result as a banner, a signed number of medals and an effect, all driven by one step
 * variable. The constructor starts loading the effects; once they are ready, LoadEnd builds the
 * images that StartAnimation fills in. From there Update leads through In, Wait and Out back to
 * None, and SetStep does what each change of step requires. The effect object exists only while an
 * animation runs, and SetScale relies on it.
 */
#include "menus/casino/blackjack/BlackjackResultEffectManager.h"

#include "core/asset/IResource.h"
#include "core/math/EaseHelper.h"
#include "core/resource/ResourceManager.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/Template.h"
#include "field/FieldContext.h"
#include "menus/casino/CasinoResourceCaches.h"
#include "platform/effect/IEffect.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/wrap/UIWrapEffect.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/image/NumberImage.h"

#include <algorithm>
#include <cmath>
#include <string>
#include <utility>

namespace game {
namespace {

// Pixel areas in the localized texture. The three banners lie below each other at y 64, 176 and
// 288, in the order of AnimationType, and end at 400, where the row of digits for a win begins.
constexpr std::int32_t resultBannerWidth = 1024, resultBannerHeight = 112, firstBannerY = 64;
// Each digit row starts with the two signs at x 0 and 64, so its digits begin at 128.
constexpr std::int32_t resultDigitWidth = 64, resultDigitHeight = 88, firstDigitX = 128, winDigitY = 400,
                       loseDigitY = 488;
constexpr std::int32_t bannerBelowCenter = 100;
constexpr float medalsY = -50;
constexpr float inTime = 0.5f, waitTime = 5, outTime = 1; // seconds

// Returns a pulsing scale; `part` is the elapsed fraction of the second.
float GetPulse(float part) { return 1.05f - 0.1f * EaseHelper::QuadEaseOut(part); }

} // namespace

BlackjackResultEffectManager::BlackjackResultEffectManager(const FieldContext& context)
    : _context(context),
      _animationObject(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_MIDDLE).getTransform(),
                       "Result"),
      _button(*context.uiCreator) {
    constexpr std::int32_t firstEffect = 4;
    // Loads the effects numbered 4, 5 and 6 for Win, Lose and Push, so the numbering must follow
    // the order of AnimationType.
    for (std::size_t i = 0; i < _effectRes.size(); ++i)
        _effectRes[i] = ResourceManager::Load("effects/system_casino_" + std::to_string(firstEffect + i));
    _animationObject.SetPosition(0, -bannerBelowCenter);
    _animationObject.SetActive(false);
    _button.SetParent(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_MIDDLE).getTransform());
    // The button only takes taps, so its image is hidden.
    _button.baseImage.SetVisible(false);
    _button.SetActive(false);
    LocateObject();
}

BlackjackResultEffectManager::~BlackjackResultEffectManager() {
    // Removes an effect that is still playing before the resource it was made from is unloaded.
    SetStep(Step::None);
    _animationObject.Destroy();
    _button.Destroy();
    for (const std::shared_ptr<IResource>& resource : _effectRes)
        ResourceManager::Unload(resource);
}

void BlackjackResultEffectManager::LocateObject() {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    _button.SetSizeAndColliderSize(static_cast<float>(coords.getWidth()) * 0.8f,
                                   static_cast<float>(coords.getHeight()) * 0.8f);
    // StartEffect also calls this to place a new effect. The offset is added here but subtracted
    // for _animationObject, so that effect and banner are both moved below the centre.
    if (_effectObject)
        _effectObject->setPosition(coords.getWidth() / 2, coords.getHeight() / 2 + bannerBelowCenter);
}

bool BlackjackResultEffectManager::IsLoadEnd() const {
    return std::ranges::all_of(_effectRes, [](const auto& resource) { return resource->IsReady(); });
}

void BlackjackResultEffectManager::LoadEnd(const CasinoUIResourceCache& resources) {
    const auto texture = resources.GetResource(CasinoUIResourceCache::Type::Localize);
    const auto add = [&](std::optional<LegacyUIRawImage>& image, float width, float height) {
        image.emplace(LegacyUIRawImage::ImageType::Normal, *_context.uiCreator);
        image->SetParent(_animationObject.GetTransform());
        image->SetImage(texture);
        image->SetSize(width, height);
    };
    add(_resultImage, resultBannerWidth, resultBannerHeight);
    _resultImage->SetPosition(0, 10);
    add(_signImage, resultDigitWidth, resultDigitHeight);
    _rewardImage = &_context.uiCreator->CreateNumberRawImage();
    _rewardImage->SetBaseSize({resultDigitWidth, resultDigitHeight});
    _rewardImage->SetAnchor(NumberRawImageAnchor::Center);
    // A wrapper that gives access to the image functions of the number; ShowMedals makes another
    // one to set the size.
    LegacyUIRawImage number(*_rewardImage);
    number.SetParent(_animationObject.GetTransform());
    number.SetImage(texture);
    number.SetPosition(0, medalsY);
}

void BlackjackResultEffectManager::StartAnimation(AnimationType type, std::int32_t medals) {
    // A call during a running animation is ignored, together with its medals.
    if (GetIsAnimation())
        return;
    _resultImage->SetUVPixel(0, firstBannerY + resultBannerHeight * static_cast<std::int32_t>(type), resultBannerWidth,
                             resultBannerHeight);
    ShowMedals(type, medals);
    // The effect must exist before SetScale is called. The banner starts with width 0, so that it
    // isn't seen at full size before the first Update.
    StartEffect(type);
    SetStep(Step::In);
    SetScale({0, 1}, {1, 1});
}

void BlackjackResultEffectManager::ShowMedals(AnimationType type, std::int32_t medals) {
    constexpr float digitSpace = 60;
    const bool isShown = type != AnimationType::Push, isWin = type == AnimationType::Win;
    // Medals must not be negative: the minus would be counted as a digit, while the sign has its
    // own image.
    const auto digits = static_cast<std::int32_t>(std::to_string(medals).size());
    const std::int32_t y = isWin ? winDigitY : loseDigitY;
    _rewardImage->SetActive(isShown);
    _rewardImage->SetBaseUV({firstDigitX, static_cast<float>(y)});
    _rewardImage->SetDigit(digits);
    _rewardImage->SetValue(medals);
    LegacyUIRawImage(*_rewardImage).SetSize(digitSpace * static_cast<float>(digits), resultDigitHeight);
    _signImage->SetActive(isShown);
    _signImage->SetUVPixel(isWin ? 0 : resultDigitWidth, y, resultDigitWidth, resultDigitHeight);
    // The number is centred, so half its width leads to its left edge. 250 has three digits and is
    // 180 wide, which puts the sign at x -90.
    _signImage->SetPosition(-digitSpace / 2 * static_cast<float>(digits), medalsY);
}

void BlackjackResultEffectManager::StartEffect(AnimationType type) {
    _effectObject =
        std::make_shared<UIWrapEffect>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU));
    _effectObject->setPrefab(
        std::dynamic_pointer_cast<const engine::Template>(_effectRes[static_cast<std::size_t>(type)]->GetResource()));
    UIGlobal::uiManager->instantiateAndAdd(_effectObject);
    LocateObject();
}

void BlackjackResultEffectManager::SetStep(Step step) {
    _step = step;
    // Times are measured from the start of each step, so the count must restart with every change.
    _animationTimeCount = 0;
    _animationObject.SetActive(step != Step::None);
    // Taps are accepted until the banner starts to leave, but Update checks for them only in Wait.
    _button.SetActive(step == Step::In || step == Step::Wait);
    if (step == Step::None && _effectObject)
        std::exchange(_effectObject, nullptr)->setDestroyImmediately();
}

void BlackjackResultEffectManager::SetScale(engine::Vector2 banner, engine::Vector2 effect) {
    _animationObject.SetScale(banner.x, banner.y);
    // The effect is shown at half the given scale: {1, 1} results in 0.5.
    _effectObject->setScale(effect.x / 2, effect.y / 2, false);
}

void BlackjackResultEffectManager::Update() {
    if (!GetIsAnimation())
        return;
    // Unscaled time keeps the animation at its speed when the game time is slowed or paused.
    _animationTimeCount += engine::Time::GetUnscaledDelta();
    const float time = _animationTimeCount;
    switch (_step) {
        case Step::In:
            // The banner unfolds in width only. After 0.25 s, half of the step, the quadratic
            // easing gives a quarter of the width.
            SetScale({EaseHelper::QuadEaseIn(std::min(time / inTime, 1.f)), 1}, {1, 1});
            if (time > inTime)
                SetStep(Step::Wait);
            break;
        case Step::Wait: {
            // The part rises from 0 to 1 and falls back within each second: 0.5 at 0.25 s, 1 at
            // 0.5 s, and 0 again at 1 s. The width thus swings from 1.05 to 0.95 and back.
            const float part = 1 - std::abs(std::fmod(time * 2, 2.f) - 1), width = GetPulse(part);
            // The effect's height gets the opposite phase, so it is 0.95 when the width is 1.05.
            // The banner's height stays the same.
            SetScale({width, 1}, {width, GetPulse(1 - part)});
            if (_button.GetPushedFlag() || time > waitTime)
                SetStep(Step::Out);
            break;
        }
        case Step::Out: {
            // The easing runs backwards from 1 to 0, so the banner first swells a little and then
            // shrinks away. The lower limit keeps the last frame from going below 0.
            const float scale = EaseHelper::BackEaseOut(std::max(1 - time / outTime, 0.f));
            SetScale({scale, scale}, {scale, scale});
            // This must follow SetScale, since the change to None releases the effect object that
            // SetScale uses.
            if (time > outTime)
                SetStep(Step::None);
            break;
        }
        case Step::None:
            break;
    }
}

} // namespace game

/*
 * Draws two bars from the same left edge: the lower layer shows the target, the upper one the
 * current progress. The owner sets both values and then calls StartAnimation. Each UpdateAnimation
 * moves the current value one step towards the target, and Finish settles on the remainder within
 * the last level. Stored values can span several levels, while the layers show them modulo 100.
 * The level-up effect has its own timer and can outlast the growth.
 */
#include "ui/menuwidgets/itemlist/LegacyUIExperienceBar.h"

#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"

#include <algorithm>
#include <string>

namespace game {
namespace {

constexpr std::int32_t barWidth = 383, barMinWidth = 36, valueStep = 10;
constexpr float barHeight = 32;
constexpr float levelUpDuration = 50 / 52.f;

LegacyUIRawImage CreateLayer(const LegacyUICreator& uiCreator, engine::RectTransform& parent, std::int32_t uvX,
                             std::int32_t uvWidth, float leftBorder) {
    LegacyUIRawImage layer(LegacyUIRawImage::ImageType::NinePatchClipRect, uiCreator);
    layer.SetParent(parent);
    layer.SetImage(UIResource::getResource(UIResource::COMMON_LOCALIZE_2));
    layer.SetUVPixel(uvX, 792, uvWidth, 32);
    layer.SetNinePatchBorder(leftBorder, 0, 24, 0);
    return layer;
}

CustomText& CreateValueText(const LegacyUICreator& uiCreator, engine::RectTransform& parent, engine::TextAnchor anchor,
                            float x, engine::Color color) {
    CustomText& text = uiCreator.CreateText();
    text.GetRectTransform().SetParent(&parent, false);
    text.GetRectTransform().SetSizeDelta({66, 22});
    text.SetAlignment(anchor);
    text.SetPosition(x, 37);
    text.SetColor(color);
    return text;
}

// Integer division rounds down: 50 percent gives 383 * 50 / 100 = 191. Below 10 percent the result
// is under 36, so the bar keeps its minimum width, even at 0.
void SetLayerPercent(LegacyUIRawImage& layer, std::int32_t percent) {
    layer.SetSize(static_cast<float>(std::max(barWidth * percent / 100, barMinWidth)), barHeight);
    layer.SetActive(true);
}

} // namespace

LegacyUIExperienceBar::LegacyUIExperienceBar(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUIObjectBase(parent, "ExpBar"),
      _barFrame(CreateLayer(uiCreator, GetTransform(), 480, 128, 96)),
      _underLayerBar(CreateLayer(uiCreator, GetTransform(), 664, 56, 24)),
      _upperLayerBar(CreateLayer(uiCreator, GetTransform(), 608, 56, 24)),
      _levelUpEffect(LegacyUIRawImage::ImageType::Normal, uiCreator),
      _text(CreateValueText(uiCreator, GetTransform(), engine::TextAnchor::MiddleCenter, 121,
                            UIGlobal::NORMAL_TEXT_COLOR_WHITE)),
      _addExpText(CreateValueText(uiCreator, GetTransform(), engine::TextAnchor::MiddleRight, 187,
                                  engine::Color32(90, 158, 255, 255))) {
    SetAnchor(RectTransformAnchor::Top | RectTransformAnchor::Right);
    _barFrame.SetSize(456, barHeight);
    for (LegacyUIRawImage* const layer : {&_underLayerBar, &_upperLayerBar}) {
        layer->GetRectTransform().SetPivot({0, 0.5f}); // the bars grow to the right
        layer->SetPosition(-155, 0);
        layer->SetActive(false);
    }
    _levelUpEffect.SetParent(GetTransform());
    _levelUpEffect.SetPart(UIResource::IMG_011_LOCALIZE, 0, 416, 512, 56);
    _levelUpEffect.SetActive(false);
}

// A multiple of 100 appears as the start of the next level: 100 gives 0 percent, drawn at the
// minimum width.
void LegacyUIExperienceBar::SetNowValue(std::int32_t value) {
    if (value < 1)
        return _upperLayerBar.SetActive(false);
    _nowValue = value;
    SetLayerPercent(_upperLayerBar, value % 100);
}

// Unlike the current value, a target on a level boundary fills the bar: for 200, SetTargetValue
// passes 0, which becomes 100.
void LegacyUIExperienceBar::ShowTarget(std::int32_t percent) {
    SetLayerPercent(_underLayerBar, percent == 0 ? 100 : percent);
}

void LegacyUIExperienceBar::SetTargetValue(std::int32_t value) {
    if (value < 1)
        return _underLayerBar.SetActive(false);
    _tartgetValue = value;
    ShowTarget(value % 100);
    // With a current value of 40, a target of 130 hides the upper bar, and lowering the target to
    // 70 shows it again at 40. A target of exactly 100 leaves its visibility unchanged.
    if (value < 100)
        _upperLayerBar.SetActive(_upperLayerBar.IsActive() || _nowValue > 0);
    else if (value > 100)
        _upperLayerBar.SetActive(false); // hide the current progress, because it belongs to a lower level
}

void LegacyUIExperienceBar::ResetValue() {
    _tartgetValue = _nowValue = 0;
    _underLayerBar.SetActive(false);
    _upperLayerBar.SetActive(false);
}

void LegacyUIExperienceBar::SetExpText(std::int32_t nowValue, std::int32_t targetValue) {
    _text->SetText(std::to_string(nowValue));
    _addExpText->SetText(targetValue > 0 ? "+" + std::to_string(targetValue) : "");
}

// Set both values first. The upper bar must be shown again here, because SetTargetValue hides it
// for targets above 100.
void LegacyUIExperienceBar::StartAnimation() {
    _isAnimating = true;
    _underLayerBar.SetActive(true);
    _upperLayerBar.SetActive(true);
}

void LegacyUIExperienceBar::SetSkipAnimation() {
    if (_isAnimating && _nowValue < _tartgetValue)
        Finish();
}

void LegacyUIExperienceBar::Finish() {
    _isAnimating = false;
    _underLayerBar.SetActive(false);
    _nowValue = _tartgetValue % 100; // set it directly, because SetNowValue ignores 0
    SetNowValue(_nowValue);
}

void LegacyUIExperienceBar::UpdateAnimation() {
    if (_isAnimating && _nowValue >= _tartgetValue) {
        Finish();
    } else if (_isAnimating) {
        // From 80 to 130, five calls move the value to 90, 100, 110, 120 and 130, and a sixth
        // finishes at 30. At 80 the remaining 50 exceeds 30, so the target bar is full; from 100
        // on, at most 30 remains, and it shows 30.
        const bool endsInThisLevel = _tartgetValue - _nowValue <= _tartgetValue % 100;
        ShowTarget(endsInThisLevel ? _tartgetValue % 100 : 100);
        // The step is per call, so the speed depends on the frame rate. It can overshoot: from 5
        // to 32 the value reaches 35 before Finish sets it to 32.
        SetNowValue(_nowValue + valueStep);
        if (_nowValue % 100 + valueStep >= 100)
            StartLevelUpEffect();
    }
    // Runs even when the bar has stopped, so that an effect started near the end can still fade
    // out.
    UpdateLevelUpAnimation();
}

void LegacyUIExperienceBar::StartLevelUpEffect() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SKILL_UP);
    _levelUpEffectTime = levelUpDuration;
    _levelUpEffect.SetActive(true);
}

void LegacyUIExperienceBar::UpdateLevelUpAnimation() {
    if (_levelUpEffectTime <= 0)
        return;
    _levelUpEffectTime = std::max(_levelUpEffectTime - engine::Time::GetDelta(), 0.f);
    _levelUpEffect.SetAlphaColor(_levelUpEffectTime / levelUpDuration);
    _levelUpEffect.SetActive(_levelUpEffectTime > 0);
}

} // namespace game

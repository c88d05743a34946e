/*
 * Combines the banner carousel with a gem counter that moves, hides and dims with it. A tap
 * travels from the carousel's callback into _pushed and _selected, where the caller polls it; the
 * next Update clears the flag, so the poll has to come before that. _rootPosition holds the
 * resting place, and Locate puts the parts there or, during the opening slide, at an offset from
 * it.
 */
#include "field/hud/LegacyUIShopBanner.h"

#include "core/math/EaseHelper.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>

namespace game {
namespace {

constexpr engine::Color kGemTextColor = engine::Color32(217, 217, 217, 255);
constexpr engine::Vector2 kOpenOffset{-400, 0};

} // namespace

LegacyUIShopBanner::LegacyUIShopBanner(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                       const SaveData& saveData)
    : _uiShopButton(parent, uiCreator, saveData),
      _uiShopGemBaseImage(LegacyUIRawImage::ImageType::NinePatch, uiCreator),
      _uiShopGemImage(LegacyUIRawImage::ImageType::Normal, uiCreator) {
    // The captured pointer stays valid because the carousel member can be neither copied nor
    // moved, which pins the banner to its address too.
    _uiShopButton.pointerUpCallBack = [this](const UIShopBannerCarouselItemData& data) {
        _pushed = true;
        _selected = data;
    };
    for (LegacyUIRawImage* image : {&_uiShopGemBaseImage, &_uiShopGemImage}) {
        image->SetParent(parent);
        image->SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Top);
    }
    _uiShopGemBaseImage.SetPart(UIPreset::GetCommonTexture(), 584, 448, 40, 24);
    _uiShopGemBaseImage.SetNinePatchBorder(16, 0, 16, 0);
    _uiShopGemBaseImage.SetSize(228, 24);
    _uiShopGemImage.SetPart(UIPreset::GetCommonTexture(), 928, 472, 32, 32);
    _uiShopGemText = CustomTextExtension::Place(uiCreator.CreateText(), parent,
                                                {.anchor = RectTransformAnchor::Left | RectTransformAnchor::Top,
                                                 .alignment = engine::TextAnchor::LowerRight,
                                                 .color = kGemTextColor});
}

void LegacyUIShopBanner::Destroy() {
    _uiShopGemText->GetObject().DestroyImmediate();
    _uiShopGemImage.Destroy();
    _uiShopGemBaseImage.Destroy();
    _uiShopButton.Destroy();
}

void LegacyUIShopBanner::SetGemCount(std::int32_t count) { _uiShopGemText->SetText(std::to_string(count)); }

void LegacyUIShopBanner::Update() {
    _pushed = false;
    _uiShopButton.Update();
    if (_currentTime >= OpenAnimDuration)
        return;
    _currentTime = std::min(_currentTime + engine::Time::GetDelta(), OpenAnimDuration);
    // BackEaseOut runs from 0 to 1 but overshoots on the way, so the banner starts 400 to the
    // left, passes its resting place slightly, and settles exactly on it once the clamped time
    // reaches the duration.
    Locate(_rootPosition + kOpenOffset * (1 - EaseHelper::BackEaseOut(_currentTime / OpenAnimDuration)));
}

void LegacyUIShopBanner::StartOpenAnimation() {
    _currentTime = 0;
    Locate(_rootPosition + kOpenOffset);
    SetActive(true);
}

void LegacyUIShopBanner::SetActive(bool active) {
    // IsActive reads the carousel's state, so this check has to precede _uiShopButton.SetActive.
    // The carousel rewinds when it goes from hidden to shown, not when it is already visible.
    // Hiding drops a tap that has not been polled yet.
    if (!active)
        _pushed = false;
    else if (!IsActive())
        _uiShopButton.MoveToFirst();
    _uiShopButton.SetActive(active);
    _uiShopGemBaseImage.SetActive(active);
    _uiShopGemImage.SetActive(active);
    _uiShopGemText->SetActive(active);
}

void LegacyUIShopBanner::SetPosition(float x, float y) {
    _rootPosition = {x, y};
    Locate(_rootPosition);
}

void LegacyUIShopBanner::Locate(engine::Vector2 position) {
    // For the position {0, 0} the centre is {128, 41}, and the gem base goes to (-2, -25): y
    // points down in the argument and up in the canvas.
    const engine::Vector2 centre =
        position + engine::Vector2{LegacyUIShopBannerCarousel::Width, LegacyUIShopBannerCarousel::Height} * 0.5f;
    _uiShopButton.SetPosition(position.x, -position.y);
    _uiShopGemBaseImage.SetPosition(centre.x - 130, -(centre.y - 16));
    _uiShopGemImage.SetPosition(centre.x - 140, -(centre.y - 15));
    _uiShopGemText->SetPosition(centre.x - 28, -(centre.y - 1));
}

void LegacyUIShopBanner::SetEnableControl(bool enabled) {
    // Remembered so that TotalizedEnableStatedChanged(true) does not enable a banner that was
    // disabled here.
    _enableControl = enabled;
    SetEnabled(enabled);
}

void LegacyUIShopBanner::SetEnabled(bool enabled) {
    const engine::Color color = enabled ? engine::Color::White() : UIGlobal::DISABLED_COLOR;
    _uiShopButton.SetEnableControl(enabled);
    _uiShopGemBaseImage.SetColor(color);
    _uiShopGemImage.SetColor(color);
    _uiShopGemText->SetColor(kGemTextColor * color);
}

} // namespace game

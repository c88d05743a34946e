/*
 * Builds and fills one row of the settings list. The constructor lays out a stretchable
 * background, a line and three texts once, and SetData then only replaces the texts, so the same
 * row can be reused for another setting.
 */
#include "menus/config/LegacyUIConfigButton.h"

#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "menus/config/UIConfigData.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {

LegacyUIConfigButton::LegacyUIConfigButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _baseImage(LegacyUIRawImage::ImageType::NinePatchClipRect, uiCreator),
      _lineImage(LegacyUIRawImage::ImageType::NinePatchClipRect, uiCreator) {
    const auto texture = UIResource::getResource(UIPreset::GetCommonTexture());
    _baseImage.SetParent(*rectTransform);
    _baseImage.SetImage(texture);
    // With borders of 24 on each side, only the middle 8 by 8 pixels of this 56 by 56 region
    // stretch, which keeps the corners sharp at any row size.
    _baseImage.SetUVPixel(512, 88, 56, 56);
    _baseImage.SetNinePatchBorder(24, 24, 24, 24);
    _lineImage.SetParent(*rectTransform);
    _lineImage.SetImage(texture);
    _lineImage.SetUVPixel(536, 496, 24, 8);
    _lineImage.SetNinePatchBorder(8, 0, 8, 0);
    _lineImage.SetSize(488, 8);
    _lineImage.SetPosition(0, 17);

    using engine::TextAnchor;
    const engine::Color color = UIPreset::GetNormalTextColor();
    const auto createText = [&](const LabelLayout& layout) {
        return &CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform, layout);
    };
    constexpr auto left = RectTransformAnchor::Top | RectTransformAnchor::Left;
    constexpr auto right = RectTransformAnchor::Top | RectTransformAnchor::Right;
    // In a row 512 wide the name spans 19 to 283 and the value 317 to 493, which leaves a gap of
    // 34 between them.
    _name = createText({left, {19, -38}, {264, 22}, {0, 0.5f}, TextAnchor::MiddleLeft, 22, color});
    _configValue = createText({right, {-19, -28}, {176, 44}, {1, 0.5f}, TextAnchor::LowerRight, 22, color});
    _explanation = createText({left, {19, -55}, {462, 66}, {0, 1}, TextAnchor::UpperLeft, 22, color});
    // Wrapping is changed on a copy of the settings, which has to be set again to take effect.
    engine::TextSettings settings = _explanation->GetSettings();
    settings.horizontal = engine::HorizontalWrap::Wrap;
    _explanation->SetSettings(settings);
    // Inside the constructor this call runs the override below, so the background gets its size
    // too.
    SetSize(Width, Height);
}

void LegacyUIConfigButton::SetSize(float width, float height) {
    LegacyUITableViewItemBase::SetSize(width, height);
    // The background is 4 higher than the row: 140 for the standard height of 136.
    _baseImage.SetSize(width, height + 4);
}

void LegacyUIConfigButton::SetData(const UIConfigData& data) {
    _name->SetText(data.title);
    // Long titles and values are scaled to their width so that they stay out of each other's
    // space. The explanation wraps instead.
    CustomTextExtension::FitScaleByTextWidth(*_name);
    _configValue->SetText(data.GetValueText());
    CustomTextExtension::FitScaleByTextWidth(*_configValue);
    _explanation->SetText(data.explanation);
}

} // namespace game

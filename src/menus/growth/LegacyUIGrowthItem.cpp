#include "menus/growth/LegacyUIGrowthItem.h"

#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/pointer/PointerEvent.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using RowImage = LegacyUIRawImage::ImageType;
using engine::TextAnchor;

constexpr auto rowLeft = RectTransformAnchor::Top | RectTransformAnchor::Left;
constexpr auto rowRight = RectTransformAnchor::Top | RectTransformAnchor::Right;
constexpr auto rowButton = RectTransformAnchor::Bottom | RectTransformAnchor::Right;
constexpr std::int32_t mostRanks = 9;
constexpr engine::Vector2 rowExplanationSize{352, 66};

} // namespace

LegacyUIGrowthItem::LegacyUIGrowthItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                       const std::string& levelText)
    : LegacyUITableViewItemBase(parent),
      _baseImage(*rectTransform,
                 {.type = RowImage::NinePatchClipRect,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {512, 88, 56, 56},
                  .border = {24, 24, 24, 24},
                  .size = {512, 140}},
                 uiCreator),
      _lineImage(*rectTransform,
                 {.type = RowImage::NinePatchClipRect,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {536, 496, 24, 8},
                  .border = {8, 0, 8, 0},
                  .position = {24, 17},
                  .size = {440, 8}},
                 uiCreator),
      _rank(*rectTransform, uiCreator, mostRanks),
      _button(*rectTransform,
              {.type = RowImage::NinePatchClipRect,
               .slot = UIPreset::GetCommonTexture(),
               .part = {584, 400, 56, 48},
               .border = {24, 0, 24, 0},
               .anchor = rowButton,
               .position = {-76, 56},
               .size = {104, 48}},
              uiCreator),
      _helpButton(*rectTransform,
                  {.type = RowImage::ClipRect,
                   .slot = UIPreset::GetLocalizeTexture(),
                   .part = {112, 304, 32, 32},
                   .anchor = rowLeft,
                   .position = {32, -32},
                   .size = {32, 32}},
                  uiCreator),
      _equippedImage(*rectTransform,
                     {.type = RowImage::ClipRect,
                      .slot = UIPreset::GetLocalizeTexture(),
                      .part = {352, 88, 56, 56},
                      .anchor = rowLeft,
                      .size = {44, 44}},
                     uiCreator),
      _selectedImage(*rectTransform,
                     {.type = RowImage::NinePatchClipRect,
                      .slot = UIPreset::GetCommonTexture(),
                      .part = {736, 88, 56, 56},
                      .border = {24, 24, 24, 24},
                      .size = {512, 140}},
                     uiCreator),
      _nameText(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                           {.anchor = rowLeft,
                                            .position = {64, -37},
                                            .size = {264, 22},
                                            .pivot = {0, 0.5f},
                                            .color = UIPreset::GetNormalTextColor()})),
      _explanationText(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                                  {.anchor = rowLeft,
                                                   .position = {19, -55},
                                                   .size = rowExplanationSize,
                                                   .pivot = {0, 1},
                                                   .color = UIPreset::GetNormalTextColor()})),
      _levelText(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                            {.anchor = rowRight,
                                             .position = {-86, -36},
                                             .size = {40, 22},
                                             .alignment = TextAnchor::MiddleRight,
                                             .color = UIPreset::GetNormalTextColor()})),
      _buttonText(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                             {.anchor = rowButton,
                                              .position = {-77, 58},
                                              .size = {66, 22},
                                              .alignment = TextAnchor::MiddleCenter,
                                              .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE})),
      _levelImage(*rectTransform, true, rowRight, {-45, -34}, uiCreator) {
    _rank.SetAnchor(rowLeft);
    _rank.SetPosition(74, -13);
    _levelText->SetText(levelText);
    _buttonText->SetOutlineEnabled(true);
    SetSize(Width, Height);
}

void LegacyUIGrowthItem::SetData(const UIGrowthItemData& data) {
    _nameText->SetText(data.name);
    CustomTextExtension::FitScaleByTextWidth(*_nameText);
    _explanationText->SetText(data.explanation);
    CustomTextExtension::FitScaleByTextSize(*_explanationText, rowExplanationSize);
    _rank.SetRareRank(data.rank, data.maxRank);
    _levelText->SetActive(data.level > 0);
    _levelImage.SetActive(data.level > 0);
    _levelImage.SetLevel(data.level, data.maxLevel);
    const bool hasButton = data.hasButton && !data.buttonText.empty();
    _button.SetActive(hasButton);
    _buttonText->SetActive(hasButton);
    _button.SetPart(UIPreset::GetCommonTexture(), data.isUndo ? 640 : 584, 400, 56, 48);
    _button.SetSize(104, 48);
    _buttonText->SetText(data.buttonText);
    _buttonText->SetOutlineColor(data.isUndo ? engine::Color32{17, 2, 109, 255} : engine::Color32{180, 68, 1, 255});
    _helpButton.SetActive(data.hasHelp);
    _equippedImage.SetActive(data.equipped);
    _equippedImage.SetPosition(data.hasHelp ? 376 : 30, -30);
    _enabled = data.enabled;
    SetSelectCursor(false);
}

void LegacyUIGrowthItem::SetSelectCursor(bool show) {
    const engine::Color base = _enabled ? engine::Color::White() : UIGlobal::GRAYOUT_COLOR;
    _baseImage.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR * base : base);
}

LegacyUIGrowthItem::PushedButtonType LegacyUIGrowthItem::GetPushedButtonType(const engine::PointerEvent& event) const {
    const auto isOn = [&](const LegacyUIRawImage& image) {
        return image.IsActive() && RectTransformExtension::RectangleContainsScreenPoint(
                                       image.GetRectTransform(), event.position, event.pressHit.camera.Get());
    };
    return isOn(_button) ? PushedButtonType::Use : isOn(_helpButton) ? PushedButtonType::Help : PushedButtonType::Base;
}

} // namespace game

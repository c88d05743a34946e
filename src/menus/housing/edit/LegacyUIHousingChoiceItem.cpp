#include "menus/housing/edit/LegacyUIHousingChoiceItem.h"

#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/pointer/PointerEvent.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using ChoiceImage = LegacyUIRawImage::ImageType;

ImageLayout GetChoicePlate(std::int32_t x) {
    return {.type = ChoiceImage::NinePatchClipRect,
            .slot = UIPreset::GetCommonTexture(),
            .part = {x, 88, 56, 56},
            .border = {24, 24, 24, 24},
            .size = {512, 74}};
}

} // namespace

LegacyUIHousingRoomSizeListItem::LegacyUIHousingRoomSizeListItem(engine::RectTransform& parent,
                                                                 const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _baseImage(*rectTransform, GetChoicePlate(512), uiCreator),
      _lockIcon(*rectTransform,
                {.type = ChoiceImage::ClipRect,
                 .slot = UIPreset::GetCommonTexture(),
                 .part = {402, 984, 30, 38},
                 .anchor = RectTransformAnchor::Left,
                 .position = {32, 2},
                 .size = {30, 38}},
                uiCreator),
      _buttonBase(*rectTransform,
                  {.type = ChoiceImage::NinePatchClipRect,
                   .slot = UIPreset::GetCommonTexture(),
                   .part = {584, 400, 56, 48},
                   .border = {24, 0, 24, 0},
                   .anchor = RectTransformAnchor::Right,
                   .position = {-110, 0},
                   .size = {190, 48}},
                  uiCreator),
      _coinIcon(*rectTransform,
                {.type = ChoiceImage::ClipRect,
                 .slot = UIPreset::GetCommonTexture(),
                 .part = {994, 505, 28, 28},
                 .anchor = RectTransformAnchor::Right,
                 .position = {-178, 0},
                 .size = {30, 30}},
                uiCreator),
      _selectFrame(*rectTransform, GetChoicePlate(736), uiCreator),
      _nameText(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                           {.anchor = RectTransformAnchor::Left,
                                            .position = {55, 0},
                                            .size = {220, 22},
                                            .pivot = {0, 0.5f},
                                            .alignment = engine::TextAnchor::MiddleLeft,
                                            .color = UIPreset::GetNormalTextColor()})),
      _costValueText(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                                {.anchor = RectTransformAnchor::Right,
                                                 .position = {-35, 0},
                                                 .size = {116, 22},
                                                 .pivot = {1, 0.5f},
                                                 .alignment = engine::TextAnchor::MiddleRight,
                                                 .color = UIPreset::GetNormalTextColor()})) {
    SetSize(Width, Height);
}

void LegacyUIHousingRoomSizeListItem::SetData(const HousingChoice& row) {
    constexpr engine::Color32 locked{174, 174, 174, 255};
    const bool isUnlocked = row.costText.empty();
    _baseImage.SetColor(isUnlocked ? engine::Color::White() : engine::Color(locked));
    for (LegacyUIRawImage* const image : {&_lockIcon, &_buttonBase, &_coinIcon})
        image->SetActive(!isUnlocked);
    _nameText->SetText(row.name);
    CustomTextExtension::FitScaleByTextWidth(*_nameText);
    _costValueText->SetText(row.costText);
    CustomTextExtension::FitScaleByTextWidth(*_costValueText);
}

LegacyUIHousingRoomSizeListItem::PushedButtonType LegacyUIHousingRoomSizeListItem::GetPushedButtonType(
    const engine::PointerEvent& event) const {
    return _buttonBase.IsActive() && RectTransformExtension::RectangleContainsScreenPoint(
                                         _buttonBase.GetRectTransform(), event.position, event.pressHit.camera.Get())
               ? PushedButtonType::Use
               : PushedButtonType::Base;
}

} // namespace game

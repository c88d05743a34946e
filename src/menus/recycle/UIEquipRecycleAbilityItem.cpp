#include "menus/recycle/UIEquipRecycleAbilityItem.h"

#include "core/const/msgno/EquipRecycleMenuMsgNo.h"
#include "core/message/Message.h"
#include "data/text/TextUtil.h"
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

using AbilityImage = LegacyUIRawImage::ImageType;

} // namespace

UIEquipRecycleAbilityItem::UIEquipRecycleAbilityItem(engine::RectTransform& parent, const Message& message,
                                                     const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _message(message),
      _baseImage(*rectTransform, {.type = AbilityImage::ClipRect, .size = {Width, Height}}, uiCreator),
      _indexImage(*rectTransform,
                  {.type = AbilityImage::NinePatchClipRect,
                   .slot = UIPreset::GetCommonTexture(),
                   .part = {144, 328, 40, 40},
                   .border = {16, 0, 16, 0},
                   .anchor = RectTransformAnchor::Left,
                   .position = {70, 0},
                   .size = {120, 32}},
                  uiCreator),
      _buttonImage(*rectTransform,
                   {.type = AbilityImage::NinePatchClipRect,
                    .slot = UIPreset::GetCommonTexture(),
                    .part = {584, 400, 56, 48},
                    .border = {24, 0, 24, 0},
                    .anchor = RectTransformAnchor::Right,
                    .position = {-50, 0},
                    .size = {104, 48}},
                   uiCreator),
      _selectedImage(*rectTransform,
                     {.type = AbilityImage::NinePatchClipRect,
                      .slot = UIPreset::GetCommonTexture(),
                      .part = {736, 88, 56, 56},
                      .border = {24, 24, 24, 24},
                      .size = {Width, Height}},
                     uiCreator),
      _indexText(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                            {.anchor = RectTransformAnchor::Left,
                                             .position = {70, 0},
                                             .size = {88, 22},
                                             .alignment = engine::TextAnchor::MiddleCenter,
                                             .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE})),
      _passiveNameText(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                                  {.anchor = RectTransformAnchor::Left,
                                                   .position = {136, 0},
                                                   .size = {264, 22},
                                                   .pivot = {0, 0.5f},
                                                   .alignment = engine::TextAnchor::MiddleLeft,
                                                   .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE})),
      _buttonText(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                             {.anchor = RectTransformAnchor::Right,
                                              .position = {-51, 0},
                                              .size = {66, 22},
                                              .alignment = engine::TextAnchor::MiddleCenter,
                                              .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE})) {
    _buttonText->SetOutlineEnabled(true);
    _buttonText->SetOutlineColor(engine::Color32{180, 68, 1, 255});
    _buttonText->SetText(message.GetMessage(EquipRecycleMenuMsgNo::ABILITY_LIST_ITEM_BUTTON));
    SetSize(Width, Height);
}

void UIEquipRecycleAbilityItem::SetData(const UIEquipRecycleAbilityData& row) {
    abilityIndex = row.abilityIndex;
    _indexText->SetText(TextUtil::Replace(_message.GetMessage(EquipRecycleMenuMsgNo::ABILITY_LIST_ITEM_ABILITY_INDEX),
                                          std::to_string(row.abilityIndex + 1)));
    _passiveNameText->SetText(row.abilityName);
    CustomTextExtension::FitScaleByTextWidth(*_passiveNameText);
    _buttonImage.SetActive(row.selectable);
    _buttonText->SetActive(row.selectable);
    SetSelected(row.selected);
    SetSelectCursor(false);
}

void UIEquipRecycleAbilityItem::SetSelectCursor(bool show) {
    constexpr engine::Color32 evenColor{30, 30, 30, 255}, oddColor{0, 0, 0, 255};
    _baseImage.SetColor(show                    ? UIGlobal::SELECT_CURSOR_COLOR_NO_TEXTURE
                        : abilityIndex % 2 == 0 ? engine::Color(evenColor)
                                                : engine::Color(oddColor));
    _passiveNameText->SetColor(show ? UIGlobal::NORMAL_TEXT_COLOR_BLACK : UIGlobal::NORMAL_TEXT_COLOR_WHITE);
}

bool UIEquipRecycleAbilityItem::Contains(const engine::PointerEvent& event) const {
    return _buttonImage.IsActive() && RectTransformExtension::RectangleContainsScreenPoint(
                                          _buttonImage.GetRectTransform(), event.position, event.pressHit.camera.Get());
}

} // namespace game

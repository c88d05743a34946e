#include "menus/smithing/cores/LegacyUIBlackSmithEquipSlotItem.h"

#include "core/const/msgno/EquipSlotMenuMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/pointer/PointerEvent.h"
#include "engine/text/TextGenerator.h"
#include "menus/smithing/cores/UIBlackSmithEquipSlotItemData.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using SlotImage = LegacyUIRawImage::ImageType;

constexpr engine::Color32 BASE_COLOR_GLAY{30, 30, 30, 255}, BASE_COLOR_BLACK{0, 0, 0, 255};

} // namespace

LegacyUIBlackSmithEquipSlotItem::LegacyUIBlackSmithEquipSlotItem(engine::RectTransform& parent,
                                                                 const FieldMessageResource& message,
                                                                 const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _message(message),
      _baseImage(*rectTransform, {.type = SlotImage::ClipRect, .size = {Width, Height}}, uiCreator),
      _slotNameImage(*rectTransform,
                     {.type = SlotImage::NinePatchClipRect,
                      .slot = UIPreset::GetCommonTexture(),
                      .part = {144, 328, 40, 40},
                      .border = {16, 0, 16, 0},
                      .anchor = RectTransformAnchor::Left,
                      .position = {70, 0},
                      .size = {120, 32}},
                     uiCreator),
      _slotIconImage(*rectTransform,
                     {.type = SlotImage::ClipRect,
                      .slot = UIPreset::GetCommonTexture(),
                      .part = {624, 816, 24, 24},
                      .anchor = RectTransformAnchor::Left,
                      .position = {142, 0},
                      .size = {24, 24}},
                     uiCreator),
      _buttonImage(*rectTransform,
                   {.type = SlotImage::NinePatchClipRect,
                    .slot = UIPreset::GetCommonTexture(),
                    .part = {584, 400, 56, 48},
                    .border = {24, 0, 24, 0},
                    .anchor = RectTransformAnchor::Right,
                    .position = {-50, 0},
                    .size = {104, 48}},
                   uiCreator),
      _selectedImage(*rectTransform,
                     {.type = SlotImage::NinePatchClipRect,
                      .slot = UIPreset::GetCommonTexture(),
                      .part = {736, 88, 56, 56},
                      .border = {24, 24, 24, 24},
                      .size = {Width, Height}},
                     uiCreator) {
    const auto createText = [&](const LabelLayout& layout) -> CustomText& {
        return CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform, layout);
    };
    _slotNameText = createText({.anchor = RectTransformAnchor::Left,
                                .position = {70, 0},
                                .size = {88, 22},
                                .alignment = engine::TextAnchor::MiddleCenter});
    _passiveNameText = createText({.anchor = RectTransformAnchor::Left,
                                   .position = {154, 0},
                                   .size = {242, 22},
                                   .pivot = {0, 0.5f},
                                   .alignment = engine::TextAnchor::MiddleLeft});
    _buttonText = createText({.anchor = RectTransformAnchor::Right,
                              .position = {-51, 0},
                              .size = {66, 22},
                              .alignment = engine::TextAnchor::MiddleCenter});
    _buttonText->SetOutlineEnabled(true);
    _buttonText->SetOutlineColor({180, 68, 1, 255});
    _buttonText->SetText(
        message.equipSlotMenuMessage.GetMessage(EquipSlotMenuMsgNo::EQUIP_SLOT_MENU_MSG_SET_CORE_CHANGE));
    SetSize(Width, Height);
}

void LegacyUIBlackSmithEquipSlotItem::SetData(const UIBlackSmithEquipSlotItemData& row) {
    slotIndex = row.slotIndex;
    _slotNameText->SetText(TextUtil::Replace(
        _message.equipSlotMenuMessage.GetMessage(EquipSlotMenuMsgNo::EQUIP_SLOT_MENU_MSG_SET_CORE_SLOT_PASSIVE),
        std::to_string(slotIndex + 1)));
    _passiveNameText->SetText(row.passiveName);
    CustomTextExtension::FitScaleByTextWidth(*_slotNameText);
    CustomTextExtension::FitScaleByTextWidth(*_passiveNameText);
    LegacyUIUtil::SetSlotType(row.slotType, row.slotOpened, row.slotAttached, row.openType, _slotIconImage);
    _buttonImage.SetActive(row.CanChange());
    _buttonText->SetActive(row.CanChange());
    SetSelectCursor(false);
}

void LegacyUIBlackSmithEquipSlotItem::SetSelectCursor(bool show) {
    const engine::Color base = slotIndex % 2 == 0 ? BASE_COLOR_GLAY : BASE_COLOR_BLACK;
    _baseImage.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR_NO_TEXTURE : base);
    _passiveNameText->SetColor(show ? UIGlobal::NORMAL_TEXT_COLOR_BLACK : UIGlobal::NORMAL_TEXT_COLOR_WHITE);
}

bool LegacyUIBlackSmithEquipSlotItem::Contains(const engine::PointerEvent& event) const {
    return _buttonImage.IsActive() && RectTransformExtension::RectangleContainsScreenPoint(
                                          _buttonImage.GetRectTransform(), event.position, event.pressHit.camera.Get());
}

} // namespace game

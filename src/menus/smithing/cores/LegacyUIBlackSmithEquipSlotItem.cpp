/*
 * Builds a list row for a slot and fills it with that slot's data. The constructor creates the
 * widgets once, and SetData overwrites their contents, so the same row can show another slot
 * later.
 */
#include "menus/smithing/cores/LegacyUIBlackSmithEquipSlotItem.h"

#include "core/const/msgno/EquipSlotMenuMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "menus/smithing/cores/UIBlackSmithEquipSlotItemData.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUIUtil.h"

namespace game {

// The base class is constructed first, so its rectTransform can serve as the icon's parent. The
// message resource is held by reference and must outlive the row.
LegacyUIBlackSmithEquipSlotItem::LegacyUIBlackSmithEquipSlotItem(engine::RectTransform& parent,
                                                                 const FieldMessageResource& message,
                                                                 const LegacyUICreator& uiCreator)
    : EquipSlotRow(parent, 154, 242,
                   message.equipSlotMenuMessage.GetMessage(EquipSlotMenuMsgNo::EQUIP_SLOT_MENU_MSG_SET_CORE_CHANGE),
                   uiCreator),
      _message(message),
      _slotIconImage(*rectTransform,
                     {.type = LegacyUIRawImage::ImageType::ClipRect,
                      .slot = UIPreset::GetCommonTexture(),
                      .part = {624, 816, 24, 24},
                      .anchor = RectTransformAnchor::Left,
                      .position = {142, 0},
                      .size = {24, 24}},
                     uiCreator) {}

void LegacyUIBlackSmithEquipSlotItem::SetData(const UIBlackSmithEquipSlotItemData& row) {
    // Slot indices start at 0 but the player sees them from 1, so slotIndex 0 is shown as 1.
    SetPlace(row.slotIndex,
             TextUtil::Replace(_message.equipSlotMenuMessage.GetMessage(
                                   EquipSlotMenuMsgNo::EQUIP_SLOT_MENU_MSG_SET_CORE_SLOT_PASSIVE),
                               std::to_string(row.slotIndex + 1)),
             row.passiveName, row.CanChange());
    // Renews the icon on each call, as it would otherwise keep the look of the slot shown before.
    LegacyUIUtil::SetSlotType(row.slotType, row.slotOpened, row.slotAttached, row.openType, _slotIconImage);
}

} // namespace game

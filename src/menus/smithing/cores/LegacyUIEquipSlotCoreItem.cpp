/*
 * Shows a core as a row built on the general item button. The constructor adds the widgets for
 * other equipment and blanks the parts of the button that core rows don't use. SetData then writes
 * a record into the row, and ShowOtherEquipment fills or hides the added widgets, so the row can
 * take another record later. A cursor change reads the enabled state back from the button, so
 * SetData has to run first.
 */
#include "menus/smithing/cores/LegacyUIEquipSlotCoreItem.h"

#include "core/const/msgno/EquipSlotMenuMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/item/UniqueItemData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using CoreCellNo = EquipSlotMenuMsgNo;

constexpr auto coreCorner = RectTransformAnchor::Top | RectTransformAnchor::Left;

engine::Color GetCoreColor(bool isEnabled) { return isEnabled ? engine::Color::White() : UIGlobal::GRAYOUT_COLOR; }

} // namespace

// The message resource and the master data are kept as references, so both must outlive the row.
LegacyUIEquipSlotCoreItem::LegacyUIEquipSlotCoreItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator,
                                                     const FieldMessageResource& message,
                                                     const MasterDatas& masterDatas)
    : LegacyUIItemButton(parent, message, uiCreator),
      _message(message),
      _masterDatas(masterDatas),
      _otherIconImage(*rectTransform,
                      {.type = LegacyUIRawImage::ImageType::ClipRect,
                       .slot = UIPreset::GetLocalizeTexture(),
                       .part = {0, 640, 48, 48},
                       .anchor = coreCorner,
                       .position = {72, -77},
                       .size = {48, 48}},
                      uiCreator),
      _otherElementalIconImage(*rectTransform,
                               {.type = LegacyUIRawImage::ImageType::ClipRect,
                                .slot = UIPreset::GetCommonTexture(),
                                .part = {144, 368, 32, 32},
                                .anchor = coreCorner,
                                .position = {90, -89},
                                .size = {24, 24}},
                               uiCreator),
      _otherSlots(*rectTransform, uiCreator),
      _otherNameText(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                                {.anchor = coreCorner,
                                                 .position = {108, -86},
                                                 .size = {264, 22},
                                                 .pivot = {0, 0.5f},
                                                 .color = UIPreset::GetNormalTextColor()})) {
    _otherSlots.SetAnchor(coreCorner);
    _otherSlots.SetPosition(190, -66);
    SetItemLevelPosition(0, 18);
    // SetData doesn't touch the limit break, elemental icon, slots and lock of the button, so the
    // values set here hold for each record that the row shows.
    SetLimitBreak(0, 0);
    SetElementalIcon({});
    SetSlot();
    SetItemLocked();
}

void LegacyUIEquipSlotCoreItem::SetData(const UIEquipSlotCoreItemData& row) {
    // Only refining uses the plain stack text. Both texts get the free count first and the item's
    // own stack second: a stack of 5 with 2 cores in slots gives 3 and 5.
    const bool isForSlot = row.equipSlotCoreType != UIEquipSlotCoreType::LevelUp;
    const Message& field = _message.fieldMessage;
    SetItemName(row.itemData->name);
    SetItemStack(TextUtil::Replace(field.GetMessage(isForSlot ? FieldMsgNo::FIELD_MSG_MENU_ITEM_STACK_BY_SLOT_CORE
                                                              : FieldMsgNo::FIELD_MSG_MENU_ITEM_STACK),
                                   std::to_string(row.itemStack), std::to_string(row.item->stack)));
    // With other equipment, the explanation stays blank, as ShowOtherEquipment writes the name and
    // slot of that equipment.
    SetItemExplanation(
        row.attachEquipSlot
            ? ""
            : TextUtil::Replace(field.GetMessage(FieldMsgNo::FIELD_MSG_MENU_ITEM_EXPLANATION_AND_PASSIVE),
                                row.itemData->explanation, row.corePassiveName));
    SetIcon(row.itemData->id, _masterDatas);
    SetAwaken(row.itemData->awakenType);
    SetRareRank(row.itemData->rareRank);
    SetItemLevel(row.item->buildup, row.levelMax);
    // Null hides the widgets that an earlier record may have shown.
    ShowOtherEquipment(row.attachEquipSlot ? &*row.attachEquipSlot : nullptr);

    // Detach is the only action with the deselect text; refining and AttachedItem use the select
    // text too.
    const bool isDetach = row.equipSlotCoreType == UIEquipSlotCoreType::Detach;
    SetEnabled(row.enabled);
    SetButtonText(_message.equipSlotMenuMessage.GetMessage(isDetach ? CoreCellNo::EQUIP_SLOT_MENU_MSG_CORE_DESELECT
                                                                    : CoreCellNo::EQUIP_SLOT_MENU_MSG_CORE_SELECT),
                  isDetach);
    SetColor(GetCoreColor(row.enabled));
}

void LegacyUIEquipSlotCoreItem::ShowOtherEquipment(const UIAttachEquipSlotData* other) {
    _otherNameText->SetActive(other);
    _otherIconImage.SetActive(other);
    // The pointer is checked first, so nothing is read without equipment. With equipment, the
    // result of SetElementalIcon decides whether the icon is visible.
    _otherElementalIconImage.SetActive(
        other && LegacyUIUtil::SetElementalIcon(other->itemData->elementalType, _otherElementalIconImage));
    // Clears the slots of an earlier record and leaves before the pointer is dereferenced.
    if (!other)
        return _otherSlots.SetSlot({});
    _otherSlots.SetSlot(other->slotDatas);
    LegacyUIUtil::ShowItemIcon(other->itemData, LegacyUIUtil::GetItemIcon(*other->itemData, _masterDatas),
                               _otherIconImage);
    const std::string& slotName =
        _message.equipSlotMenuMessage.GetMessage(CoreCellNo::EQUIP_SLOT_MENU_MSG_SET_CORE_SLOT_NAME);
    // slotIndex counts from 0 but the text from 1, so index 0 is shown as 1.
    _otherNameText->SetText(other->itemData->name + "\n" +
                            TextUtil::Replace(slotName, std::to_string(other->slotIndex + 1)));
    // The scale depends on the width of the text, so it must be fitted after SetText.
    CustomTextExtension::FitScaleByTextWidth(*_otherNameText);
}

void LegacyUIEquipSlotCoreItem::SetSelectCursor(bool show) {
    // Passes the same colour that SetData chose, so a disabled row is still given grey when the
    // cursor changes.
    LegacyUIItemButton::SetSelectCursor(show, GetCoreColor(IsEnabled()));
}

} // namespace game

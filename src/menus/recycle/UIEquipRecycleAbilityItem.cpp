/*
 * Fills one row of the ability list with a slot's number, text, button and selection mark.
 */
#include "menus/recycle/UIEquipRecycleAbilityItem.h"

#include "core/const/msgno/EquipRecycleMenuMsgNo.h"
#include "core/message/Message.h"
#include "data/text/TextUtil.h"

namespace game {

UIEquipRecycleAbilityItem::UIEquipRecycleAbilityItem(engine::RectTransform& parent, const Message& message,
                                                     const LegacyUICreator& uiCreator)
    : EquipSlotRow(parent, 136, 264, message.GetMessage(EquipRecycleMenuMsgNo::ABILITY_LIST_ITEM_BUTTON), uiCreator),
      _message(message) {}

void UIEquipRecycleAbilityItem::SetData(const UIEquipRecycleAbilityData& row) {
    // The row keeps the index from 0, while the text counts from 1: index 0 is shown as 1.
    SetPlace(row.abilityIndex,
             TextUtil::Replace(_message.GetMessage(EquipRecycleMenuMsgNo::ABILITY_LIST_ITEM_ABILITY_INDEX),
                               std::to_string(row.abilityIndex + 1)),
             row.abilityName, row.selectable);
    // Set for unselected rows too, because a reused row may still carry the mark of its previous
    // slot.
    SetSelected(row.selected);
}

} // namespace game

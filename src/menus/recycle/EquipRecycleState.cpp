/*
 * Provides the steps that the pages have in common. Two functions switch the whole screen to an
 * equipment or a material selection, keeping picks, windows, side panel and input focus in
 * agreement; the others build the cost of a request and bring the player's bag in line with a
 * response.
 */
#include "menus/recycle/EquipRecycleState.h"

#include "data/player/UserData.h"
#include "field/FieldContext.h"
#include "field/OwnCharacters.h"
#include "menus/recycle/EquipRecycleMenuMain.h"
#include "net/message/item/SmithingMessages.h"

namespace game {

// Old picks are cleared before the list is filled, so none of them carries over into the new
// selection.
void EquipRecycleState::SelectEquipment(ListType type, std::int32_t explanation, bool fromTop) {
    _uiMenu.uiEquipRecycleEquipList.ClearPicks();
    _uiMenu.UpdateEquipList(type, fromTop);
    _uiMenu.ShowExplanation(_menu.GetText(explanation));
    _uiMenu.ShowWindows(true, false, false);
    _menu.SetEnableControlSidePanel(true);
    _menu.SetInputControlTarget(EquipRecycleMenuMain::InputControlTarget::EquipList);
}

void EquipRecycleState::SelectMaterial(ListType type, const UniqueItemData& piece) {
    _uiMenu.uiEquipRecycleItemList.ClearPicks();
    _uiMenu.UpdateItemList(type, piece, true);
    _uiMenu.ShowExplanation("");
    _uiMenu.ShowWindows(false, true, true);
    _menu.SetEnableControlSidePanel(false); // the list has its own back button
    _menu.SetInputControlTarget(EquipRecycleMenuMain::InputControlTarget::ItemList);
}

ItemUniqueIdWithStackParameter EquipRecycleState::GetCost() const {
    ItemUniqueIdWithStackParameter cost;
    // Requires a picked material, as front() of an empty container is undefined. Call it while the
    // pick is still set, before the response clears it.
    cost.ItemUniqueId = _uiMenu.uiEquipRecycleItemList.GetPicked().front()->uniqueId;
    cost.Stack = 1;
    return cost;
}

// Returns whether the player still has the item, and the master data contain it.
bool EquipRecycleState::IsInBag(const UniqueItemData& item) const {
    const auto owned = _context.userData->inventory.bag.GetItemData(item.uniqueId);
    return owned && owned->GetItemData(*_context.masterDatas);
}

std::shared_ptr<UniqueItemData> EquipRecycleState::TakeAbilities(const EquipRecycleParameter& piece) const {
    auto item = _context.userData->inventory.bag.GetItemData(piece.uniqueId);
    // If the server sent no abilities, the piece is returned unchanged. Callers have to check for
    // null.
    if (!item || !piece.abilities)
        return item;
    item->recycleAbilities = *piece.abilities;
    RenewOwnCharacters(_context); // one of the player's characters may wear the piece
    return item;
}

} // namespace game

/*
 * Shows the slots of equipment in a few reusable cells and reports the pushed one through
 * pointerUpCallBack. Pointer and keyboard input both end in Choose, so the owner handles them
 * alike. The selected slot and the cursor are separate marks, which UpdateLook applies to a cell
 * whenever it is refilled or either mark changes.
 */
#include "menus/smithing/cores/LegacyUIBlackSmithEquipSlotItemList.h"

#include "core/const/msgno/EquipSlotMenuMsgNo.h"
#include "data/player/item/Inventory.h"
#include "data/text/FieldMessageResource.h"

namespace game {

LegacyUIBlackSmithEquipSlotItemList::LegacyUIBlackSmithEquipSlotItemList(engine::RectTransform& parent,
                                                                         const FieldMessageResource& message,
                                                                         const LegacyUICreator& uiCreator)
    : LegacyUIListBase(parent, "EquipSlotList"), _message(message), _uiCreator(uiCreator) {
    // The number of cells, not of slots. UpdateItem fills a cell with the slot it has to show.
    constexpr std::int32_t cellCount = 5;
    CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical, LegacyUIBlackSmithEquipSlotItem::Width,
                           LegacyUIBlackSmithEquipSlotItem::Height, ScrollAreaWidth, ScrollAreaHeight, *this,
                           uiCreator);
    CreateMenuItems(cellCount, [&] {
        return std::make_unique<LegacyUIBlackSmithEquipSlotItem>(GetContentRectTransform(), message, uiCreator);
    });
    AttachInputNavigation(_scrollAreaInputNavigation);
    _scrollAreaInputNavigation.SetListViewShowSelectCursor(false);
    // Repaints the cells when the cursor moves, so that the old cell loses its mark.
    _scrollAreaInputNavigation.selectCallback = [this](std::int32_t) { UpdateLooks(); };
}

void LegacyUIBlackSmithEquipSlotItemList::UpdateItemList(const UniqueItemData& equipment,
                                                         const MasterDatas& masterDatas, const Inventory& inventory) {
    // Cleared before the fill, or the new equipment's slot with the same index would be
    // highlighted.
    _selectedIndex = -1;
    SetData(UIBlackSmithEquipSlotItemData::Create(equipment, inventory.bag, _message, masterDatas));
    InitList();
    ShowEmptyText(_message.equipSlotMenuMessage.GetMessage(
                      EquipSlotMenuMsgNo::EQUIP_SLOT_MENU_MSG_SET_CORE_EQUIP_SLOT_LIST_EMPTY),
                  _uiCreator);
}

void LegacyUIBlackSmithEquipSlotItemList::SetSelectedByIndex(std::int32_t slotIndex) {
    _selectedIndex = slotIndex;
    UpdateLooks();
}

void LegacyUIBlackSmithEquipSlotItemList::Choose(std::int32_t index) {
    const UIBlackSmithEquipSlotItemData row = GetData(index); // a copy, as the callback may refill the list
    // Without this check, calling an empty std::function would throw an exception.
    if (pointerUpCallBack)
        pointerUpCallBack(row);
}

void LegacyUIBlackSmithEquipSlotItemList::UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) {
    LegacyUIBlackSmithEquipSlotItem& cell = GetItem(viewIndex);
    cell.SetData(GetData(dataIndex));
    // A reused cell would otherwise keep the marks of the slot it showed before.
    UpdateLook(cell);
}

void LegacyUIBlackSmithEquipSlotItemList::UpdateLook(LegacyUIBlackSmithEquipSlotItem& cell) const {
    // A cell can be selected and have the cursor at once. The cursor also needs to be switched on,
    // whereas the selection is shown regardless.
    cell.SetSelected(cell.index == _selectedIndex);
    cell.SetSelectCursor(cell.index == _scrollAreaInputNavigation.GetListViewSelectCursorIndex() &&
                         _scrollAreaInputNavigation.GetListViewShowSelectCursor());
}

void LegacyUIBlackSmithEquipSlotItemList::UpdateLooks() {
    for (std::int32_t i = 0; i < GetItemCount(); ++i)
        UpdateLook(GetItem(i));
}

void LegacyUIBlackSmithEquipSlotItemList::OnPointerUp(const engine::PointerEvent& event, std::int32_t /*viewIndex*/) {
    const LegacyUIBlackSmithEquipSlotItem* const cell = FindItem(event);
    if (!cell)
        return;
    // Moves an existing cursor to the pushed cell, so that the keyboard continues from there. This
    // precedes Choose, whose callback may refill the list.
    if (_scrollAreaInputNavigation.HasListViewSelectCursor())
        _scrollAreaInputNavigation.OnPointerUp(cell->index);
    Choose(cell->index);
}

// Cursor

void LegacyUIBlackSmithEquipSlotItemList::SetListViewShowSelectCursor(bool show) {
    _scrollAreaInputNavigation.SetListViewShowSelectCursor(show);
    UpdateLooks();
}

void LegacyUIBlackSmithEquipSlotItemList::SetListViewDefaultSelectCursorAndScroll() {
    // An empty list gets -1, meaning no cursor.
    _scrollAreaInputNavigation.SetListViewSelectCursorByIndex(GetDataCount() > 0 ? 0 : -1);
    _scrollAreaInputNavigation.SetListViewSelectCursorScrollPosition();
}

// The pointer refers to the list's own data, so don't keep it across a refill.
const UIBlackSmithEquipSlotItemData* LegacyUIBlackSmithEquipSlotItemList::GetListViewSelectCursorData() {
    return _scrollAreaInputNavigation.HasListViewSelectCursor()
               ? &GetData(_scrollAreaInputNavigation.GetListViewSelectCursorIndex())
               : nullptr;
}

// Does the same as pushing the slot's button. Whether the slot can be changed isn't tested here;
// that is left to the callback.
void LegacyUIBlackSmithEquipSlotItemList::InputNavigationSubmit() {
    if (_scrollAreaInputNavigation.HasListViewSelectCursor())
        Choose(_scrollAreaInputNavigation.GetListViewSelectCursorIndex());
}

} // namespace game

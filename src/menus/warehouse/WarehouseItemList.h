#pragma once

#include "menus/ItemPickList.h"
#include "menus/ItemSortFilter.h"
#include "menus/warehouse/WarehouseManager.h"

#include <cstdint>
#include <functional>

namespace game {

class MenuOverlay;
class WarehouseAvatarPreview;

// The list for one direction: items to withdraw from the warehouse, by pages, or items to deposit from the bag. The
// player selects any number of items, also across pages, and then moves all of them.
class WarehouseItemList final {
public:
    enum class ShowMode { Receive = 0, Send = 1 };

    WarehouseItemList(ShowMode mode, MenuOverlay& overlay, WarehouseAvatarPreview& avatarPreview);
    ~WarehouseItemList();
    WarehouseItemList(const WarehouseItemList&) = delete;

    std::function<void(const WarehouseManager::Items& items)> onExec; // the player wants to move these items
    // Called when the player turns the page, or changes the order, which returns to the first page.
    std::function<void(std::int32_t page)> onPage;

    void Show(bool fromTop); // fills the list with the current items, and opens it
    void Close();            // also clears the selection
    void ClearSelection() { _items.ClearPicks(); }
    void SetWarehousePageNo(std::int32_t page, std::int32_t maxPage);

    bool UpdateButtons(); // true if a button was pushed
    void OnPointerUpExecButton();
    void OnPointerUpSortButton() { _sortFilter.OpenSort(); }
    void OnPointerUpFilterButton() { _sortFilter.OpenFilter(); }
    void TurnPage(std::int32_t step);
    LegacyUIItemList& GetList() { return _items.GetList(); }
    const LegacyUIItemList& GetList() const { return _items.GetList(); }
    bool HasSelectedItem() const { return !_items.GetPicked().empty(); }
    bool IsSelected(const UniqueItemData& item) const { return _items.IsPicked(item); }
    const UIItemListData* GetCursorRow() { return _items.GetCursorRow(); } // null if no row is selected
    bool CanPick(const UIItemListData& row) const { return _items.CanPick(row); }

private:
    ItemPickList::Listed CheckReceive(const UniqueItemData& item, const ItemData& master) const;
    ItemPickList::Listed CheckSend(const UniqueItemData& item, const ItemData& master) const;
    void Select(const UIItemListData& row);
    void UpdateExecButton();
    void OpenPage(std::int32_t page); // does nothing for 0
    void SetSortFilter();             // sets the list's order and filter in the warehouse's data
    void CreateFilterText(LegacyUISortFilterItem& popup) const;

    const ShowMode _mode;
    MenuOverlay& _overlay;
    WarehouseAvatarPreview& _avatarPreview;
    const FieldContext& _context;
    ItemPickList _items;
    ItemSortFilter _sortFilter;
};

} // namespace game

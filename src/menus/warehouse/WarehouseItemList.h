#pragma once

#include "menus/ItemPickList.h"
#include "menus/ItemSortFilter.h"
#include "menus/warehouse/WarehouseManager.h"

#include <cstdint>
#include <functional>

namespace game {

class MenuOverlay;
class WarehouseAvatarPreview;

// One side of the warehouse: what can be taken out of it, page by page, or what can be put into it from the bag. The
// player picks any number of items, on several pages if need be, and then has all of them moved.
class WarehouseItemList final {
public:
    enum class ShowMode { Receive = 0, Send = 1 };

    WarehouseItemList(ShowMode mode, MenuOverlay& overlay, WarehouseAvatarPreview& avatarPreview);
    ~WarehouseItemList();
    WarehouseItemList(const WarehouseItemList&) = delete;

    std::function<void(const WarehouseManager::Items& items)> onExec; // the player wants to move these items
    // The player wants another page; the first one after a change of the order.
    std::function<void(std::int32_t page)> onPage;

    void Show(bool fromTop); // fills the list with what is there now, and opens it
    void Close();            // also forgets what was picked
    void ClearSelection() { _items.ClearPicks(); }
    void SetWarehousePageNo(std::int32_t page, std::int32_t maxPage);

    bool UpdateButtons(); // true if one of them was pushed
    void OnPointerUpExecButton();
    void OnPointerUpSortButton() { _sortFilter.OpenSort(); }
    void OnPointerUpFilterButton() { _sortFilter.OpenFilter(); }
    void TurnPage(std::int32_t step);
    LegacyUIItemList& GetList() { return _items.GetList(); }
    const LegacyUIItemList& GetList() const { return _items.GetList(); }
    bool HasSelectedItem() const { return !_items.GetPicked().empty(); }
    bool IsSelected(const UniqueItemData& item) const { return _items.IsPicked(item); }
    const UIItemListData* GetCursorRow() { return _items.GetCursorRow(); } // null for none
    bool CanPick(const UIItemListData& row) const { return _items.CanPick(row); }

private:
    ItemPickList::Listed CheckReceive(const UniqueItemData& item, const ItemData& master) const;
    ItemPickList::Listed CheckSend(const UniqueItemData& item, const ItemData& master) const;
    void Select(const UIItemListData& row);
    void UpdateExecButton();
    void OpenPage(std::int32_t page); // does nothing for 0
    void SetSortFilter();             // passes on the list's order and filter
    void CreateFilterText(LegacyUISortFilterItem& popup) const;

    const ShowMode _mode;
    MenuOverlay& _overlay;
    WarehouseAvatarPreview& _avatarPreview;
    const FieldContext& _context;
    ItemPickList _items;
    ItemSortFilter _sortFilter;
};

} // namespace game

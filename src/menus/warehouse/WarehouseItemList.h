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
// player picks any number, of several pages too, and then wants all of it moved.
class WarehouseItemList final {
public:
    enum class ShowMode { Receive = 0, Send = 1 };

    WarehouseItemList(ShowMode mode, MenuOverlay& overlay, WarehouseAvatarPreview& avatarPreview);
    ~WarehouseItemList();
    WarehouseItemList(const WarehouseItemList&) = delete;

    std::function<void(const WarehouseManager::Items& items)> onExec; // they are to be moved
    std::function<void(std::int32_t page)> onPage;                    // another one; the first when it is sorted anew

    void Show(bool fromTop); // what is there now
    void Close();            // the next time it begins without a choice
    void ClearSelection() { _items.ClearPicks(); }
    void SetWarehousePageNo(std::int32_t page, std::int32_t maxPage);

    bool UpdateButtons(); // whether one was pushed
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
    void OpenPage(std::int32_t page); // 0 for none
    void SetSortFilter();             // as the list has it
    void CreateFilterText(LegacyUISortFilterItem& popup) const;

    const ShowMode _mode;
    MenuOverlay& _overlay;
    WarehouseAvatarPreview& _avatarPreview;
    const FieldContext& _context;
    ItemPickList _items;
    ItemSortFilter _sortFilter;
};

} // namespace game

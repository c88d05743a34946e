#pragma once

#include "ui/menuwidgets/itemlist/LegacyUIItemList.h"

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace game {

struct FieldContext;

// A window that lists the player's items for a menu. The buttons of the rows select and deselect items. The menu
// decides which items are listed, and updates the selection when it is notified of a tap. Items are deselected when
// they leave the inventory, or when fewer are left than were selected.
//
//     _list.onPointerUp = [this](const UIItemListData& row) { _list.ToggleOnlyPick(row); };
//     _list.Fill([](const UniqueItemData& item, const ItemData& master) { return ItemPickList::Listed::Yes; }, true);
class ItemPickList final {
public:
    enum class Listed { No, Disabled, Yes }; // disabled rows are grey, without a button
    using Check = std::function<Listed(const UniqueItemData& item, const ItemData& master)>;
    using Items = std::vector<std::shared_ptr<UniqueItemData>>;

    struct Texts {
        std::string select, deselect; // button labels
    };

    ItemPickList(const FieldContext& context, Texts texts, bool isTouch,
                 LegacyUIItemList::LayoutFlag layout = LegacyUIItemList::LayoutFlag::Default);

    std::function<void(const UIItemListData& row)> onPointerUp;     // tap on the row's button
    std::function<void(const UIItemListData& row)> onPointerUpBase; // tap on the row outside its button; may be empty
    // Shows further details in the row; may be empty.
    std::function<void(LegacyUIItemButton& button, const UIItemListData& row)> onShow;

    LegacyUIItemList& GetList() { return _list; }
    const LegacyUIItemList& GetList() const { return _list; }
    void Fill(Check check, bool fromTop); // lists the inventory, in its sort order
    // Lists a page of the warehouse. Items selected on other pages stay selected.
    void FillFromWarehouse(Check check, bool fromTop);

    const Items& GetPicked() const { return _picked; } // in order of selection
    Items GetPickedInOrder();                          // in row order
    bool IsPicked(const UniqueItemData& item) const;
    void TogglePick(const UIItemListData& row);
    void ToggleOnlyPick(const UIItemListData& row); // also deselects all other items
    // Selects `count` items of a stack, and keeps the rest of the selection.
    void Pick(const UIItemListData& row, std::int32_t count);
    std::int32_t GetPickedCount(const UniqueItemData& item) const; // 0 if not selected, or selected without a count
    void ClearPicks();

    bool CanPick(const UIItemListData& row) const;
    // Returns whether an item may be given away. Equipped items, those with inserted cores, and cores that are all in
    // use aren't listed. Items locked by the player are disabled.
    static Listed CheckGift(const FieldContext& context, const UniqueItemData& item, const ItemData& master);
    const UIItemListData* GetCursorRow() { return _list.GetListViewSelectCursorData(); } // the cursor's row, or null

private:
    void Scroll(bool toTop); // false restores the scroll position; call it after filling the list
    void Show(LegacyUIItemButton& button, const UIItemListData& row) const;
    void ShowPicks();

    const FieldContext& _context;
    Texts _texts;
    bool _isTouch; // false with keyboard or gamepad, which need a cursor
    LegacyUIItemList _list;
    Check _check;
    Items _picked;
    std::map<std::int64_t, std::int32_t> _counts; // entered quantities, by unique item ID
};

} // namespace game

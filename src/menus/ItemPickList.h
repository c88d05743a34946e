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

// The window with those of the player's items that a menu is about. The player picks some of them by the buttons of
// their rows, and takes them back by the same buttons. The menu says which items are listed, and picks them when it is
// told of a tap. What is gone from the bag isn't picked any more, nor is an item of which more were picked than are
// left.
//
//     _list.onPointerUp = [this](const UIItemListData& row) { _list.TogglePick(row, false); };
//     _list.Fill([](const UniqueItemData& item, const ItemData& master) { return ItemPickList::Listed::Yes; }, true);
class ItemPickList final {
public:
    enum class Listed { No, Disabled, Yes }; // a disabled one is grey, and has no button
    using Check = std::function<Listed(const UniqueItemData& item, const ItemData& master)>;
    using Items = std::vector<std::shared_ptr<UniqueItemData>>;

    struct Texts {
        std::string select, deselect; // texts of the buttons
    };

    ItemPickList(const FieldContext& context, Texts texts, bool isTouch,
                 LegacyUIItemList::LayoutFlag layout = LegacyUIItemList::LayoutFlag::Default);

    std::function<void(const UIItemListData& row)> onPointerUp;     // of the row's button
    std::function<void(const UIItemListData& row)> onPointerUpBase; // of the rest of the row; may be empty
    std::function<void(LegacyUIItemButton& button, const UIItemListData& row)> onShow; // to show more; may be empty

    LegacyUIItemList& GetList() { return _list; }
    const LegacyUIItemList& GetList() const { return _list; }
    void Fill(Check check, bool fromTop); // with what is in the bag, which stays sorted
    // Lists a page of the warehouse. What was picked on other pages stays picked.
    void FillFromWarehouse(Check check, bool fromTop);

    const Items& GetPicked() const { return _picked; } // in the order in which they were picked
    Items GetPickedInOrder();                          // in the order of the rows
    bool IsPicked(const UniqueItemData& item) const;
    void TogglePick(const UIItemListData& row, bool keepsOthers);
    void Pick(const UIItemListData& row, std::int32_t count);      // so many of a stack; keeps the other picks
    std::int32_t GetPickedCount(const UniqueItemData& item) const; // 0 where no number was chosen
    void ClearPicks();

    bool CanPick(const UIItemListData& row) const;
    // Whether an item may be given away. Not listed are those that somebody wears, those that have cores, and cores
    // that are all in use. What the player has locked is disabled.
    static Listed CheckGift(const FieldContext& context, const UniqueItemData& item, const ItemData& master);
    const UIItemListData* GetCursorRow() { return _list.GetListViewSelectCursorData(); } // null for none

private:
    void Scroll(bool toTop); // false: to where the list was; call it once the list is filled
    void Show(LegacyUIItemButton& button, const UIItemListData& row) const;
    void ShowPicks();

    const FieldContext& _context;
    Texts _texts;
    bool _isTouch; // false with keys and pads, which need a cursor
    LegacyUIItemList _list;
    Check _check;
    Items _picked;
    std::map<std::int64_t, std::int32_t> _counts; // by unique ids, where a number was chosen
};

} // namespace game

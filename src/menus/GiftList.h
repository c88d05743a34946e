#pragma once

#include "menus/ItemPickList.h"
#include "menus/ItemSortFilter.h"

#include <cstddef>
#include <cstdint>
#include <functional>
#include <string>

namespace game {

class MenuOverlay;
struct TradeData;

// A window in which the player selects items to give away. For stacks, a dialog over the menu requests the number. The
// buttons filter and sort the list. The owner fills it, and updates it once per frame while nothing covers the menu:
//
//     _gifts.emplace(*_overlay);
//     _gifts->onChanged = [this] { Offer(_gifts->GetGifts()); };
//     _gifts->Fill([](const UniqueItemData& item, const ItemData& master) { return ItemPickList::Listed::Yes; });
class GiftList {
public:
    explicit GiftList(MenuOverlay& overlay);
    ~GiftList();
    GiftList(const GiftList&) = delete;

    std::function<void()> onChanged; // called when the selection has changed
    bool hasMoney = false;           // whether money is listed besides items
    std::size_t mostGifts = SIZE_MAX;

    void Fill(ItemPickList::Check check); // scrolls to the top; keeps selected items that still exist
    void Clear();                         // clears the selection
    bool Update(); // false during animations, or when a button has opened the filter or sort popup
    TradeData GetGifts() const;
    bool IsEmpty() const { return _items.GetPicked().empty(); }
    LegacyUIItemList& GetList() { return _items.GetList(); }

    void SetEnableControl(bool enabled) { GetList().SetEnableControl(enabled); }
    void StartCloseAnimation();
    bool IsAnimation() const { return _items.GetList().IsAnimation(); }

    // Keyboard and gamepad
    void OpenSubMenu() { _sortFilter.OpenSubMenu(); }
    const UIItemListData* GetCursorRow() { return _items.GetCursorRow(); } // the cursor's row, or null
    bool CanPick(const UIItemListData& row) const { return _items.CanPick(row); }
    bool IsPicked(const UIItemListData& row) const { return _items.IsPicked(*row.uniqueData); }

private:
    void Refill(bool fromTop);
    void OnPointerUp(const UIItemListData& row);
    void Choose(const UIItemListData& row, std::int32_t count);

    MenuOverlay& _overlay;
    const FieldContext& _context;
    ItemPickList _items;
    ItemSortFilter _sortFilter;
    ItemPickList::Check _check;
    std::uint32_t _shownRevision = 0; // revision of the inventory that the list shows
    std::int32_t _shownMoney = 0;
};

} // namespace game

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

// The window in which the player chooses what to give away: of a stack as many as wanted, for which it asks over the
// menu. Its buttons filter and sort it. A menu fills it, and updates it once a frame while nothing is over it:
//
//     _gifts.emplace(*_overlay);
//     _gifts->onChanged = [this] { Offer(_gifts->GetGifts()); };
//     _gifts->Fill([](const UniqueItemData& item, const ItemData& master) { return ItemPickList::Listed::Yes; });
class GiftList {
public:
    static constexpr std::size_t MostGifts = 100; // a server refuses trades with more

    explicit GiftList(MenuOverlay& overlay);
    ~GiftList();
    GiftList(const GiftList&) = delete;

    std::function<void()> onChanged; // something else is chosen now
    bool hasMoney = false;           // money is listed, too

    void Fill(ItemPickList::Check check); // from the top; what is chosen stays so, as long as it is there
    void Clear();                         // nothing is chosen
    bool Update(); // false while its windows move, or a button has opened the filter or the order
    TradeData GetGifts() const;
    bool IsEmpty() const { return _items.GetPicked().empty(); }
    LegacyUIItemList& GetList() { return _items.GetList(); }

    void SetEnableControl(bool enabled) { GetList().SetEnableControl(enabled); }
    void StartCloseAnimation();
    bool IsAnimation() const { return _items.GetList().IsAnimation(); }

    // Keys and pads
    void OpenSubMenu() { _sortFilter.OpenSubMenu(); }
    const UIItemListData* GetCursorRow() { return _items.GetCursorRow(); } // null for none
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
    std::uint32_t _shownRevision = 0; // of the bag
    std::int32_t _shownMoney = 0;
};

} // namespace game

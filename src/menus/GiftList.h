#pragma once

#include "menus/ItemPickList.h"
#include "menus/ItemSortFilter.h"
#include "menus/MenuButtonHints.h"

#include <cstdint>
#include <functional>
#include <string>

namespace game {

class MenuDialog;
struct LegacyUIMenuInputNavigationMoveEvent;
struct TradeData;

// The window in which the player chooses what to give away: of a stack as many as wanted, for which it asks through the
// menu's dialog. Its buttons filter and sort it. A menu fills it, and updates it once a frame while no question is
// open:
//
//     _gifts.emplace(context, *_dialog, isTouch);
//     _gifts->onChanged = [this] { Offer(_gifts->GetGifts()); };
//     _gifts->enableMenu = [this](bool enabled) { SetEnableControl(enabled); };
//     _gifts->Fill([](const UniqueItemData& item, const ItemData& master) { return ItemPickList::Listed::Yes; });
class GiftList {
public:
    GiftList(const FieldContext& context, MenuDialog& dialog, bool isTouch);
    ~GiftList();
    GiftList(const GiftList&) = delete;

    std::function<void()> onChanged;              // something else is chosen now
    std::function<void(bool enabled)> enableMenu; // not while keys choose between sort and filter
    std::function<void()> onFocus;                // for keys and pads: the list has them again, or what is over it
    bool hasMoney = false;                        // can be given, too

    void Fill(ItemPickList::Check check); // from the top; what is chosen stays so, as long as it is there
    void Clear();                         // nothing is chosen
    bool Update();                        // false while it is busy with something else
    TradeData GetGifts() const;
    bool IsEmpty() const { return _items.GetPicked().empty(); }
    LegacyUIItemList& GetList() { return _items.GetList(); }

    void LocateObjects(float left, float bottom);
    void SetEnableControl(bool enabled);
    void StartCloseAnimation();
    void CloseSortFilter() { _sortFilter.Close(); } // whatever the player was doing there
    bool IsAnimation() const;

    // Keys and pads
    bool IsSubMenuOpen() const;
    void OpenSubMenu();
    void CloseSubMenu();
    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event);
    void InputNavigationSubmit();
    MenuButtonHints::List GetHints() const; // for what is over the list; none when nothing is
    const UIItemListData* GetCursorRow() { return _items.GetCursorRow(); } // null for none
    bool CanPick(const UIItemListData& row) const { return _items.CanPick(row); }
    bool IsPicked(const UIItemListData& row) const { return _items.IsPicked(*row.uniqueData); }

private:
    void Refill(bool fromTop);
    void OnPointerUp(const UIItemListData& row);
    void Choose(const UIItemListData& row, std::int32_t count);
    void OpenSortFilter(bool isFilter);

    const FieldContext& _context;
    MenuDialog& _dialog;
    ItemPickList _items;
    ItemSortFilter _sortFilter;
    ItemPickList::Check _check;
    std::uint32_t _shownRevision = 0; // of the bag
    std::int32_t _shownMoney = 0;
};

} // namespace game

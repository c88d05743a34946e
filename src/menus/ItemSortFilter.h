#pragma once

#include <functional>
#include <memory>

namespace game {

class LegacyUISortFilterItem;
class MenuOverlay;
struct ItemListOrder;

// How the player filters and sorts a menu's list of items: in popups over the menu and, for who plays with keys, by a
// list of buttons that leads to them. They are made at their first use.
//
//     _sortFilter.emplace(*_overlay, list.GetOrder(),
//                         ItemSortFilter::Entries{&Popup::CreateEquipFilterText, &Popup::CreateItemSortText});
//     _sortFilter->onChanged = [this] { FillList(); };
class ItemSortFilter {
public:
    struct Entries {
        std::function<void(LegacyUISortFilterItem&)> filter, sort;
    };

    ItemSortFilter(MenuOverlay& overlay, ItemListOrder& order, Entries entries);
    ~ItemSortFilter();
    ItemSortFilter(const ItemSortFilter&) = delete;

    std::function<void()> onChanged; // the order or the filter is another: the list has to be filled anew

    void FitFilter(); // forgets what is chosen of entries that aren't there any more
    void OpenFilter();
    void OpenSort();
    void OpenSubMenu();

private:
    LegacyUISortFilterItem& GetPopup(bool isFilter);

    MenuOverlay& _overlay;
    ItemListOrder& _order;
    Entries _entries;
    std::unique_ptr<LegacyUISortFilterItem> _filterPopup, _sortPopup;
};

} // namespace game

#pragma once

#include <functional>
#include <memory>

namespace game {

class LegacyUISortFilterItem;
class MenuOverlay;
struct ItemListOrder;

// Filters and sorts the item list of a menu, in popups over the menu. With a keyboard, a list of buttons leads to the
// popups. All of them are created lazily.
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

    std::function<void()> onChanged; // called when the order or filter has changed; must refill the list

    void FitFilter(); // removes filter values that the popup doesn't offer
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

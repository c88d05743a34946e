#pragma once

#include "data/player/item/SortFilterTypeData.h"

#include <functional>
#include <memory>
#include <vector>

namespace game {

class LegacyUISortFilterItem;
class UISimpleButtonListMenu;
enum class ItemSortType : std::int32_t;
enum class SortFilterTypeCategory : std::int32_t;
struct FieldContext;

// The popups by which the player filters and sorts a menu's list of items and, for who plays with keys, the list that
// leads to them. They are made at their first use.
//
//     _sortFilter.emplace(context, ItemSortFilter::Entries{&Popup::CreateEquipFilterText, &Popup::CreateItemSortText});
//     _sortFilter->onFilter = [this](const auto& filter) { ... };
//     _sortFilter->onSort = [this](ItemSortType type) { ... };
//     _sortFilter->onClosed = [this] { ... }; // afterwards, and when nothing was decided
//     ... // once a frame
//     if (_sortFilter->Update())
//         return; // one of them is open
class ItemSortFilter {
public:
    struct Entries {
        std::function<void(LegacyUISortFilterItem&)> filter, sort;
    };

    ItemSortFilter(const FieldContext& context, Entries entries, bool isTouch);
    ~ItemSortFilter();
    ItemSortFilter(const ItemSortFilter&) = delete;

    std::function<void(const std::vector<SortFilterTypeData>&)> onFilter;
    std::function<void(ItemSortType)> onSort;
    std::function<void()> onClosed;

    void OpenFilter(const std::vector<SortFilterTypeData>& filter);
    void OpenSort(ItemSortType type);
    bool Update();
    bool IsOpen() const; // one of the popups
    bool Close();        // undecided; false when none of them is open
    void SetEnableControl(bool enabled);

    // With keys. What is chosen there is told, and opens nothing by itself.
    void OpenSubMenu(std::function<void(SortFilterTypeCategory)> chosen);
    void CloseSubMenu();
    UISimpleButtonListMenu* GetSubMenu() const { return _subMenu.get(); } // null before its first use

private:
    LegacyUISortFilterItem& Open(std::unique_ptr<LegacyUISortFilterItem>& popup, SortFilterTypeCategory category);
    bool Update(LegacyUISortFilterItem* popup, const std::function<void()>& decide);

    const FieldContext& _context;
    Entries _entries;
    bool _isTouch;
    std::unique_ptr<LegacyUISortFilterItem> _filterPopup, _sortPopup;
    std::unique_ptr<UISimpleButtonListMenu> _subMenu;
};

} // namespace game

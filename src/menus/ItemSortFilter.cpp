/*
 * Edits the filter and sort type of an item list through two popups that are created on first use
 * and then kept. Opening one loads the current value from the order; the callback given to the
 * overlay writes the player's choice back and then calls onChanged, which must be set by then. The
 * order and the overlay are held by reference and must outlive this object.
 */
#include "menus/ItemSortFilter.h"

#include "data/player/item/ItemSortType.h"
#include "field/FieldContext.h"
#include "menus/MenuOverlay.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterItem.h"
#include "ui/panel/UICanvasManager.h"

namespace game {

ItemSortFilter::ItemSortFilter(MenuOverlay& overlay, ItemListOrder& order, Entries entries)
    : _overlay(overlay), _order(order), _entries(std::move(entries)) {}

ItemSortFilter::~ItemSortFilter() {
    for (const auto* popup : {&_filterPopup, &_sortPopup})
        if (*popup)
            (*popup)->Destroy();
}

// Runs the entries function on each call, not only on creation, so that function must cope with a
// popup it has filled before.
LegacyUISortFilterItem& ItemSortFilter::GetPopup(bool isFilter) {
    std::unique_ptr<LegacyUISortFilterItem>& popup = isFilter ? _filterPopup : _sortPopup;
    if (!popup)
        popup = std::make_unique<LegacyUISortFilterItem>(
            isFilter ? SortFilterTypeCategory::Filter : SortFilterTypeCategory::Sort,
            UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW), *_overlay.GetFieldContext().messageResource,
            *_overlay.GetFieldContext().uiCreator);
    (isFilter ? _entries.filter : _entries.sort)(*popup);
    return *popup;
}

// Passes the filter through the popup without opening it, and reads back what it kept. onChanged
// isn't called, so the caller refills the list if needed.
void ItemSortFilter::FitFilter() {
    LegacyUISortFilterItem& popup = GetPopup(true);
    popup.SetFilterData(_order.filter);
    _order.filter = popup.GetFilterData();
}

void ItemSortFilter::OpenFilter() {
    LegacyUISortFilterItem& popup = GetPopup(true);
    popup.SetFilterData(_order.filter);
    _overlay.OpenSortFilter(popup, [this, &popup] {
        _order.filter = popup.GetFilterData();
        onChanged();
    });
}

void ItemSortFilter::OpenSort() {
    LegacyUISortFilterItem& popup = GetPopup(false);
    popup.SetSelectedIndexByTag(static_cast<std::int32_t>(_order.sortType));
    _overlay.OpenSortFilter(popup, [this, &popup] {
        _order.sortType = static_cast<ItemSortType>(popup.GetSelectedType());
        onChanged();
    });
}

void ItemSortFilter::OpenSubMenu() {
    _overlay.OpenSubMenu([this] { OpenSort(); }, [this] { OpenFilter(); });
}

} // namespace game

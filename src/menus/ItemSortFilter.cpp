#include "menus/ItemSortFilter.h"

#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "data/player/item/ItemSortType.h"
#include "field/FieldContext.h"
#include "menus/MenuButtonList.h"
#include "menus/MenuOverlay.h"
#include "menus/SidePanelLayout.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterItem.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

namespace game {

ItemSortFilter::ItemSortFilter(MenuOverlay& overlay, ItemListOrder& order, Entries entries)
    : _overlay(overlay), _order(order), _entries(std::move(entries)) {}

ItemSortFilter::~ItemSortFilter() {
    for (const auto* popup : {&_filterPopup, &_sortPopup})
        if (*popup)
            (*popup)->Destroy();
    if (_subMenu)
        _subMenu->Destroy();
}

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

void ItemSortFilter::Update() {
    if (_subMenu)
        _subMenu->Update();
}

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
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    if (!_subMenu) {
        const auto open = [this](void (ItemSortFilter::*popup)()) {
            return [this, popup] {
                CloseSubMenu();
                (this->*popup)();
            };
        };
        _subMenu = CreateSortFilterButtonList(_overlay.GetFieldContext(), open(&ItemSortFilter::OpenSort),
                                              open(&ItemSortFilter::OpenFilter));
    }
    LocateBesideSidePanel(*_subMenu, LegacyUIMenuInputButtonHintList::GetRoom());
    _subMenu->SetListViewDefaultSelectCursorAndScroll();
    _subMenu->StartOpenAnimation();
    onSubMenu(true);
    _subMenu->SetEnableControl(true); // as the only window, where onSubMenu has locked the menu
}

void ItemSortFilter::CloseSubMenu() {
    _subMenu->StartCloseAnimation();
    onSubMenu(false);
}

bool ItemSortFilter::IsSubMenuOpen() const { return _subMenu && _subMenu->IsOpen(); }
bool ItemSortFilter::IsAnimation() const { return _subMenu && _subMenu->IsAnimation(); }

void ItemSortFilter::SetEnableControl(bool enabled) {
    if (_subMenu)
        _subMenu->SetEnableControl(enabled && IsSubMenuOpen());
}

void ItemSortFilter::StartCloseAnimation() {
    if (IsSubMenuOpen())
        _subMenu->StartCloseAnimation();
}

} // namespace game

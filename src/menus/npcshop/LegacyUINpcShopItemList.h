#pragma once

#include "menus/npcshop/LegacyUINpcShopItem.h"
#include "menus/npcshop/UINpcShopItemDataList.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/widgets/list/LegacyUIPresentBoxPageControl.h"

#include <cstdint>
#include <functional>
#include <memory>

namespace game {

class LegacyUISortFilterItem;
class MenuOverlay;
struct LegacyUIMenuInputNavigationMoveEvent;

// The window at the left with the articles of a shop, divided into pages, with filters and sorting. It asks the player
// for the quantity. The menu performs the exchange:
//
//     _list.load = [this] { _list.items.Load(_shopId, _chargeList); };
//     _list.onExchange = [this](const UINpcShopItemData& row, std::int32_t count) { ... };
//     _list.Open();
//     ... // once per frame
//     _list.Update();
//     if (_overlay->Update() && !_list.IsAnimation())
//         _list.UpdateButtons();
class LegacyUINpcShopItemList final {
public:
    using Row = UINpcShopItemData;

    explicit LegacyUINpcShopItemList(MenuOverlay& overlay);
    ~LegacyUINpcShopItemList();
    LegacyUINpcShopItemList(const LegacyUINpcShopItemList&) = delete;

    std::function<void()> load; // fills the items, using the player's current possessions
    std::function<void(const Row& row, std::int32_t count)> onExchange;
    // If set, a row is always selected. Called on each selection; the row is null when the list is empty.
    std::function<void(const Row* row)> onSelected;

    UINpcShopItemDataList items;

    void Open();   // opens the first page
    void Reload(); // refreshes the page after the player's possessions have changed
    void StartCloseAnimation();
    bool IsOpen() const { return _window.IsOpen(); }
    bool IsAnimation() const;
    void Update();
    void UpdateButtons();
    void LocateObjects(float bottom); // bottom: margin between the window and the lower edge
    void SetEnableControl(bool enabled);

    // Keyboard and gamepad
    void ShowHints();
    void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event);
    void OnInputNavigationSubmit();
    void OnInputNavigationContext2();

private:
    static constexpr std::int32_t ViewPageItemMax = 20;

    void Load();
    void ShowPage(std::int32_t page);
    void ShowFirstRow();
    void TurnPage(std::int32_t page);      // does nothing for 0
    std::int32_t FindRow(std::int32_t id); // index on the page; -1 if not found
    void SelectRow(std::int32_t index);
    void OnSelected(const Row* row, bool isTapped);
    void Exchange(const Row& row);
    void OpenFilter();
    void OpenSort();

    MenuOverlay& _overlay;
    LegacyUIListWindow<Row, LegacyUINpcShopItem> _window;
    LegacyUIPresentBoxPageControl _pageControl;
    std::int32_t _selectedId = -1;                         // shopUniqueId of the selected row
    std::unique_ptr<LegacyUISortFilterItem> _filterPopup;  // created on first use
    std::unique_ptr<LegacyUISortFilterNpcShop> _sortPopup; // created on first use
};

} // namespace game

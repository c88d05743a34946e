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

// What can be had for other things, in a window at the left: page by page, filtered and sorted as the player likes. It
// asks how many the player wants, and its menu does the rest:
//
//     _list.load = [this] { _list.items.Load(_shopId, _chargeList); };
//     _list.onExchange = [this](const UINpcShopItemData& row, std::int32_t count) { ... };
//     _list.Open();
//     ... // once a frame
//     _list.Update();
//     if (there is nothing over it, and nothing moves)
//         _list.UpdateButtons();
class LegacyUINpcShopItemList final {
public:
    using Row = UINpcShopItemData;

    explicit LegacyUINpcShopItemList(MenuOverlay& overlay);
    ~LegacyUINpcShopItemList();
    LegacyUINpcShopItemList(const LegacyUINpcShopItemList&) = delete;

    std::function<void()> load; // fills the items, with what the player has now
    std::function<void(const Row& row, std::int32_t count)> onExchange;
    // With this, one of the rows is always selected; null when there are none.
    std::function<void(const Row* row)> onSelected;

    UINpcShopItemDataList items;

    void Open();   // with the first page
    void Reload(); // as it is, when the player has other things
    void StartCloseAnimation();
    bool IsOpen() const { return _window.IsOpen(); }
    bool IsAnimation() const;
    void Update();
    void UpdateButtons();
    void LocateObjects(float bottom); // so far above the edge
    void SetEnableControl(bool enabled);

    // Keys and pads
    void ShowHints();
    void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event);
    void OnInputNavigationSubmit();
    void OnInputNavigationContext2();

private:
    static constexpr std::int32_t ViewPageItemMax = 20;

    void Load();
    void ShowPage(std::int32_t page);
    void ShowFirstRow();
    void TurnPage(std::int32_t page);      // 0 for none
    std::int32_t FindRow(std::int32_t id); // of the page; -1 for none
    void SelectRow(std::int32_t index);
    void OnSelected(const Row* row, bool isTapped);
    void Exchange(const Row& row);
    void OpenFilter();
    void OpenSort();

    MenuOverlay& _overlay;
    LegacyUIListWindow<Row, LegacyUINpcShopItem> _window;
    LegacyUIPresentBoxPageControl _pageControl;
    std::int32_t _selectedId = -1;                        // the row's shopUniqueId
    std::unique_ptr<LegacyUISortFilterItem> _filterPopup; // made at its first use, as the next
    std::unique_ptr<LegacyUISortFilterNpcShop> _sortPopup;
};

} // namespace game

#pragma once

#include "menus/ItemPickList.h"
#include "menus/ItemSortFilter.h"
#include "menus/SidePanelLayout.h"

#include <array>
#include <cstdint>
#include <functional>
#include <optional>

namespace game {

class UIMarketMenu;
enum class CostIconType : std::int32_t;

// The window with the items that the player can sell, to other players or to the market itself. Includes filtering and
// sorting.
class LegacyUIMarketExhibitList final {
public:
    enum class ListType { TradeIn, Exhibit };

    LegacyUIMarketExhibitList(UIMarketMenu& menuUI, ListType type);
    ~LegacyUIMarketExhibitList();
    LegacyUIMarketExhibitList(const LegacyUIMarketExhibitList&) = delete;

    std::function<void()> onSorted;   // the player has sorted or filtered the list
    std::function<void()> onRefilled; // the inventory has changed, and the list was refilled

    void UpdateItemList(bool fromTop);
    ItemPickList& GetItems() { return _items; }
    const ItemPickList& GetItems() const { return _items; }
    LegacyUIItemList& GetList() { return _items.GetList(); }
    // ShowTotal shows an amount above the rows, in one of two lines.
    enum TotalLine { First, Second };
    void ShowTotal(TotalLine line, CostIconType icon, std::int32_t amount);

    bool Update(); // false during animations, or when a button has opened the filter or sort popup
    void LocateObjects(float bottom) { LocateBesideSidePanel(GetList(), bottom); }
    void SetWidgetsEnabled(bool enabled);
    void StartCloseAnimation();
    bool IsAnimation() const { return _items.GetList().IsAnimation(); }

    void OpenSubMenu() { _sortFilter.OpenSubMenu(); } // for keyboard and gamepad

private:
    struct Total {
        std::optional<LegacyUIRawImage> icon; // none until first shown
        engine::Ref<CustomText> text;
    };

    ItemPickList::Listed Check(const UniqueItemData& item, const ItemData& master) const;

    const FieldContext& _context;
    const ListType _type;
    ItemPickList _items;
    ItemSortFilter _sortFilter;
    std::array<Total, 2> _totals;
    std::uint32_t _shownRevision = 0; // revision of the displayed inventory
};

} // namespace game

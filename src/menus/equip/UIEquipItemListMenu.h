#pragma once

#include "data/player/item/SortFilterTypeData.h"
#include "data/player/item/UniqueItemData.h"
#include "menus/equip/UIEquipListItem.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"
#include "ui/widgets/window/LegacyUITabWindow.h"

#include <cstdint>
#include <functional>
#include <vector>

namespace game {

class ItemBag;
struct EquipWearer;
enum class ItemSortType : std::int32_t;

// Lists all items that can be equipped in the selected slot, with tabs. One item is selected. The list is refilled from
// an inventory, in its sort order, whenever the player's items or equipment have changed, and keeps the selection if
// possible.
class UIEquipItemListMenu final : public IUIAnimationLoop,
                                  private LegacyUITableViewListener,
                                  private UITableViewLongPressListener {
public:
    enum class ItemListTabType : std::int32_t { None = -1, Normal = 0, Sub = 1, Avatar = 2, Dresser = 3, Max = 4 };

    UIEquipItemListMenu(engine::RectTransform& parent, const StatusMenuContext& context, UIResourceManager& icons);
    void Destroy();
    void Update();
    void UpdateLoopAnimation(float t) override { _scrollArea.UpdateLoopAnimation(t); }
    void SetSize(float width, float height);
    void SetEnableControl(bool enabled);

    std::function<void(const UIEquipListItemData* row)> selectedCallBack; // row: null if the list is empty
    std::function<void()> longPressCallBack;                              // called on a long press of the selected item

    void SetTabs(ItemListTabType first, ItemListTabType second);
    void SelectTab(ItemListTabType tab);
    ItemListTabType GetTabType() const { return _tab; }
    ItemListTabType GetPushedTab() const; // the pressed tab, unless it is already selected; otherwise None

    bool GetDetailButtonPushedFlag() const { return _detailsButton.GetPushedFlag(); }
    bool GetEquipButtonPushedFlag() const { return _equipButton.GetPushedFlag(); }
    bool GetFilterButtonPushedFlag() const { return _filterButton.GetPushedFlag(); }
    bool GetSortButtonPushedFlag() const { return _sortButton.GetPushedFlag(); }
    bool GetChangeInventoryButtonPushedFlag() const { return _changeInventoryButton.GetPushedFlag(); }
    void SetChangeInventoryButtonActive(bool active);
    void SetChangeInventoryButtonText(std::string_view text) { _changeInventoryButton.SetText(text); }

    void SetFilterList(std::vector<SortFilterTypeData> filter) { _filterList = std::move(filter); }
    const std::vector<SortFilterTypeData>& GetFilterList() const { return _filterList; }
    void SetSortType(ItemSortType type) { _sortType = type; }
    ItemSortType GetSortType() const { return _sortType; }

    // `cores` is used to look up the cores in the items. emptyText is shown if there are no items.
    void UpdateItemList(UniqueItemDatas& items, const ItemBag& cores, std::int32_t emptyText, bool keepsScrollPosition);
    void ClearSelectedItem() { _selectedUniqueItemId = 0; } // the next update selects the equipped item
    const UIEquipListItemData* GetSelectedData();           // null if no item is selected; valid until the next update
    void SetItemLockedByUniqueItem(const UniqueItemData& item);
    bool IsWorn(std::int32_t itemId); // whether an item with this ID is equipped in the selected slot
    // Returns the widget that the player must tap next to equip an item with this ID, or null if other characters have
    // equipped all of them.
    engine::RectTransform* GetWayTo(std::int32_t itemId);

private:
    static constexpr std::int32_t ScrollItemNum = 24, ScrollColumn = 4;
    static constexpr float ScrollAreaWidth = 500, HeaderSize = 16, FooterSize = 75, TabHeight = 64,
                           ChangeInventoryHeight = 64, ChangeInventoryY = -109.5f;

    struct Place;

    bool IsListed(const ItemData& master, const EquipWearer& worn, const Place& place) const;
    void AddRows(const UniqueItemDatas& items);
    void SelectItem(std::int32_t index);
    void UpdateButtons();

    void UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) override;
    void OnPointerDown(const engine::PointerEvent& /*event*/, std::int32_t /*viewIndex*/) override {}
    void OnPointerUp(const engine::PointerEvent& event, std::int32_t viewIndex) override;
    void OnLongPress(const engine::PointerEvent& event, std::int32_t viewIndex) override;

    const StatusMenuContext& _context;
    LegacyUITabWindow _tabWindow; // indexed by ItemListTabType
    LegacyUIRawImage _baseFrameImage;
    LegacyUIListBase<UIEquipListItemData, UIEquipListItem> _scrollArea;
    LegacyUIRawImageButton _equipButton, _detailsButton, _filterButton, _sortButton, _changeInventoryButton;
    engine::Ref<CustomText> _changeInventoryText;

    ItemListTabType _tab = ItemListTabType::None;
    std::vector<SortFilterTypeData> _filterList;
    ItemSortType _sortType{};
    std::int32_t _selectedIndex = -1;
    std::int64_t _selectedUniqueItemId = 0;
};

} // namespace game

#pragma once

#include "data/master/item/MasterItemData.h"
#include "data/player/item/SortFilterTypeData.h"
#include "data/player/item/UniqueItemData.h"
#include "ui/menuwidgets/itemlist/LegacyUIItemButton.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUIPresentBoxPageControl.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"
#include "ui/widgets/window/LegacyUIMenuWindow.h"

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class GameConfigData;
class ItemBag;
class ItemWarehouse;
class UICanvas;
enum class ItemSortType : std::int32_t;
struct Inventory;

// The window in which menus show the player's items. It selects the items for each type of list. The menu sets the
// type, opens the window, updates it once a frame, and refills it whenever the items have changed:
//
//     _list.pointerUpCallBack = [this](const UIItemListData& row, PushedButtonType button) { ... };
//     _list.SetSortType(sortType);
//     _list.UpdateItemList(LegacyUIItemList::ListType::UseItem, saveData, inventory, gameConfigData, mapId);
//     _list.StartOpenAnimation();
class LegacyUIItemList final : private LegacyUITableViewListener, private IUIAnimationLoop {
public:
    using PushedButtonType = LegacyUIItemButton::PushedButtonType;

    static constexpr float Width = 552, Height = 636;
    static constexpr float ScrollAreaWidth = 512, ScrollAreaHeight = 512;

    enum class ListType : std::int32_t {
        All = 0,
        UseItem = 1,
        ValuableItem = 2,
        EquipItem = 3,
        DyeingItem = 4,
        Fishing = 5,
        Warehouse = 6,
        Mining = 7,
        HousingItem = 8,
    };
    enum class LayoutFlag : std::int32_t { Default = 0, PageControl = 1 }; // PageControl: also creates pageControl

    // A selected item, for lists with multiple selection.
    struct SelectItemData {
        std::int64_t uniqueId = 0;
        std::int32_t selectedStack = 0;
    };

    LegacyUIItemList(UICanvas& uiCanvas, const FieldMessageResource& message, const MasterDatas& masterDatas,
                     const LegacyUICreator& uiCreator, LayoutFlag layout = LayoutFlag::Default);
    LegacyUIItemList(const LegacyUIItemList&) = delete;
    void Destroy();

    std::function<void(const UIItemListData& row, PushedButtonType button)> pointerUpCallBack;
    // Called when a row is selected, in lists with a single selected row. `selectFirst`: true if the menu selected the
    // row, false if the player tapped it.
    std::function<void(const UIItemListData& row, bool selectFirst)> pointerUpSelectedCallBack;
    // Called when a row is deselected. `selected`: whether another row is selected now.
    std::function<void(const UIItemListData& row, bool selected)> pointerUpDeselectionCallBack;
    // Called when a row is updated, but only for ListType::Warehouse.
    std::function<void(LegacyUIItemButton& button, const UIItemListData& row)> onItemListUpdateCallBack;
    std::optional<LegacyUIPresentBoxPageControl> pageControl;

    // Functions for the layout, animation and title of the window. The owner must call Update once a frame.
    void Update() { _scrollArea.Update(); }
    void SetSize(float width, float height);
    engine::Vector2 GetSize() const { return _animObject.GetSize(); }
    void SetPosition(float x, float y) { _animObject.SetPosition(x, y); }
    void SetAnchor(RectTransformAnchor anchor) { _animObject.SetAnchor(anchor); }
    engine::RectTransform& GetTransform() const { return _animObject.GetTransform(); } // for adding widgets
    void SetAnimationType(LegacyUIAnimationObjectNew::AnimationType type) { _animObject.SetAnimationType(type); }
    bool IsActive() const { return _animObject.IsActive(); }
    bool IsAnimation() const { return _animObject.IsAnimation(); }
    bool IsOpen() const { return _animObject.IsOpen(); }
    void StartOpenAnimation();
    void StartCloseAnimation();
    void SetEnableControl(bool enabled);
    void SetTitle(std::string_view title) { _window.SetTitle(title); }
    void SetTitle(ListType type);
    void SetCount(std::string_view text) { _window.SetCount(text); }
    void SetCount(std::int32_t num, std::int32_t maxNum);
    void SetWarehouseItemCount(std::int32_t count, std::int32_t maxCount);
    void SetWarehouseItemCountActive(bool active);

    // Functions for the window's buttons, which are hidden by default.
    enum ButtonIndex { Back, Filter, Sort, SpecialAction };
    // Shows a button with a custom text, width and position. `x` is relative to the window's centre.
    void ShowButton(ButtonIndex index, std::string_view text, float width, float x);
    void SetBackButtonActive(bool active) { GetButton(Back).SetActive(active); }
    void SetFilterButtonActive(bool active) { GetButton(Filter).SetActive(active); }
    void SetSortButtonActive(bool active) { GetButton(Sort).SetActive(active); }
    void SetSpecialActionButtonActive(bool active) { GetButton(SpecialAction).SetActive(active); }
    bool GetFilterButtonPushedFlag() const { return GetButton(Filter).GetPushedFlag(); }
    bool GetSortButtonPushedFlag() const { return GetButton(Sort).GetPushedFlag(); }
    bool GetSpecialActionButtonPushedFlag() const { return GetButton(SpecialAction).GetPushedFlag(); }
    LegacyUIRawImageButton& GetSpecialActionButton() const { return GetButton(SpecialAction); }
    bool GetPushedFlagCloseButton() const; // whether the back button or its key was pressed
    void SetSpecialButtonName(std::string_view text);
    void SetSpecialActionButtonEnabled(bool enabled);

    // Functions for the sort order and filter. Changes take effect with the next UpdateItemList.
    ItemListOrder& GetOrder() { return _order; }
    void SetSortType(ItemSortType type) { _order.sortType = type; }
    ItemSortType GetSortType() const { return _order.sortType; }
    void SetFilterList(std::vector<SortFilterTypeData> filter) { _order.filter = std::move(filter); }
    const std::vector<SortFilterTypeData>& GetFilterList() const { return _order.filter; }
    void SetEmptyText(std::string_view text) { _emptyText = text; } // shown if the list is empty
    void SetTopMostItem(const UniqueItemData* item) { _topmostItemUniqueId = item ? item->uniqueId : 0; }

    // Lists the items in the bag. This also sorts the bag.
    void UpdateItemList(ListType type, const SaveData& saveData, Inventory& inventory,
                        const GameConfigData& gameConfigData, std::int32_t mapId);
    void UpdateItemList(const SaveData& saveData, Inventory& inventory, const GameConfigData& gameConfigData,
                        std::int32_t mapId);
    // Lists all items of the bag, which this function also sorts, or of the warehouse, which keeps the server's order.
    // Items for which `isExclude` returns true are omitted.
    using IsExcludeItem = std::function<bool(const UniqueItemData& item, const ItemData& master,
                                             const std::vector<SortFilterTypeData>& filter)>;
    void UpdateItemList(ListType type, ItemBag& bag, const SaveData& saveData, const GameConfigData& gameConfigData,
                        const IsExcludeItem& isExclude);
    static constexpr std::int64_t MoneyItemId = -1; // unique ID of the row for money
    // Adds a row for an amount of money above the items, so that the player can select it like an item. Takes effect
    // with the next UpdateItemList.
    void SetMoney(std::string name, std::int32_t amount);
    void UpdateItemList(ListType type, const ItemWarehouse& warehouse, const SaveData& saveData,
                        const IsExcludeItem& isExclude);
    // Lists the given items in their order, as ListType::Warehouse. They can be examples that the player doesn't own.
    void UpdateItemList(const UniqueItemDatas& items, const SaveData& saveData);
    void ClearMenu();
    void CreateList();
    void SetPrevScrollPosition() { _scrollArea.SetPrevScrollPosition(); }

    // Functions for rows, and the cells that show them. The cell of a row outside the view is null.
    std::int32_t GetDataCount() const { return _scrollArea.GetDataCount(); }
    const UIItemListData& GetData(std::int32_t index) { return _scrollArea.GetData(index); }
    LegacyUIItemButton* GetItemButton(std::int64_t uniqueId) const;
    LegacyUIItemButton* GetItemByAllIndex(std::int32_t allIndex) const;
    std::string GetItemStackText(const UIItemListData& row) const; // empty for items that can't be stacked

    void SetSelectable(bool selectable) { _selectable = selectable; } // whether tapping a row selects it
    void SelectItem(const UniqueItemData& item);
    // Selects a row, or deselects it if it is already selected. `selectFirst` is passed to pointerUpSelectedCallBack.
    void SelectItemByIndex(std::int32_t index, bool selectFirst);
    void SetSelectedByIndex(bool selected, std::int32_t index, std::int32_t stack);
    void SetSelectedByUniqueItem(bool selected, const UniqueItemData& item, std::int32_t stack);
    void SetSelectItemData(const std::vector<SelectItemData>& list);
    void SetItemLockedByUniqueItem(const UniqueItemData& item); // call this after locking or unlocking the item
    void SetEnableUnselectedButton(const std::function<bool(const LegacyUIItemButton&)>& isEnabled);

    // Functions for the keyboard and gamepad cursor.
    void SetListViewShowSelectCursor(bool show);
    void SetListViewSelectCursorByIndex(std::int32_t index);
    void SetListViewDefaultSelectCursorAndScroll();      // moves the cursor to the first row
    void SetListViewRefreshSelectCursor();               // call this after rows were removed
    void RefreshSelectCursor();                          // call this after the colour of the selected row has changed
    const UIItemListData* GetListViewSelectCursorData(); // row at the cursor, or null
    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event);
    void InputNavigationSubmit();

private:
    LegacyUIRawImageButton& GetButton(ButtonIndex index) const { return _window.GetButton(index); }
    UIItemListData CreateRow(const std::shared_ptr<UniqueItemData>& item, const ItemData& master,
                             const UIEquipSlotItemData::ItemsById& items) const;
    void AddMoney();
    void AddRows(const ItemBag& bag, const SaveData& saveData, const IsExcludeItem& isExclude);
    bool IsListed(const UniqueItemData& item, const ItemData& master, const SaveData& saveData) const;
    bool IsUsable(const UIItemListData& row, const SaveData& saveData, const ItemBag& bag,
                  const GameConfigData& gameConfigData, std::int32_t mapId) const;

    void UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) override;
    void OnPointerDown(const engine::PointerEvent& /*event*/, std::int32_t /*viewIndex*/) override {}
    void OnPointerUp(const engine::PointerEvent& event, std::int32_t viewIndex) override;
    void UpdateLoopAnimation(float t) override { _scrollArea.UpdateLoopAnimation(t); }
    void UpdateButtonSelected(LegacyUIItemButton& button, const UIItemListData& row) const;
    void UpdateButtonEnabled(LegacyUIItemButton& button, bool enabled) const;
    void SetRowSelected(std::int32_t index, bool selected);
    void ShowCursor(std::int32_t index, bool show);

    const FieldMessageResource& _message;
    const MasterDatas& _masterDatas;
    const LegacyUICreator& _uiCreator;
    LegacyUIAnimationObjectNew _animObject;
    LegacyUIMenuWindow _window;
    std::optional<LegacyUIRawImage> _windowTopUnder; // band below the title; only created with LayoutFlag::PageControl
    LegacyUIListBase<UIItemListData, LegacyUIItemButton> _scrollArea;
    engine::Ref<CustomText> _warehousePageText;
    LegacyUITableViewInputNavigation _scrollAreaInputNavigation;

    ListType _listType = ListType::All;
    ItemListOrder _order;
    std::string _emptyText;
    ItemData _money; // data of the row for money; only the name and flags are set
    std::int32_t _moneyAmount = 0;
    std::int64_t _topmostItemUniqueId = 0;
    bool _selectable = false;
    std::int32_t _selectedIndex = -1;
};

} // namespace game

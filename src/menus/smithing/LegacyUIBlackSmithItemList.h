#pragma once

#include "data/player/item/SortFilterTypeData.h"
#include "menus/smithing/LegacyUIBlackSmithItem.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"
#include "ui/widgets/window/LegacyUIMenuWindow.h"

#include <functional>
#include <map>
#include <span>
#include <string>
#include <vector>

namespace game {

class UICanvas;
enum class EquipAwakenVariationType;
enum class ItemSortType : std::int32_t;
struct EquipAwakenData;
struct FieldContext;
struct UIEquipAwakenItemData;

// The window of the smithing menu that lists equipment, materials, or awakening and derivation results. A page selects
// the list type, and receives pushed buttons:
//
//     list.selectedCallBack = [this](const UIBlackSmithItemData& row, PushedButtonType button) { ... };
//     list.UpdateItemList(LegacyUIBlackSmithItemList::ListType::BuildMaterial, equip.get());
//
// The menu must update it once per frame.
//
// Source files: LegacyUIBlackSmithItemList.cpp (window), BlackSmithListRows.cpp (contents).
class LegacyUIBlackSmithItemList final : private LegacyUITableViewListener, private IUIAnimationLoop {
public:
    using PushedButtonType = LegacyUIBlackSmithItem::PushedButtonType;

    static constexpr float Width = 552, Height = 636;
    static constexpr float ScrollAreaWidth = 512, ScrollAreaHeight = 512;

    enum class ListType : std::int32_t {
        All = 0,
        BuildEquip = 1,
        LimitEquip = 2,
        EquipSlotExpandEquip = 3,
        EquipSlotSetCoreEquip = 4,
        EquipAwakenEquip = 5,
        EquipAwakenEquipAfter = 6, // possible results of awakening the selected equipment
        EquipDerivationEquip = 7,
        EquipDerivationEquipAfter = 8,
        EquipDerivationChart = 9,
        BuildMaterial = 10,
        LimitMaterial = 11,
    };

    LegacyUIBlackSmithItemList(UICanvas& uiCanvas, const FieldContext& fieldContext);
    LegacyUIBlackSmithItemList(const LegacyUIBlackSmithItemList&) = delete;
    void Destroy();

    // Receives pushed buttons. Lists about awakening and derivation also report taps beside the button.
    std::function<void(const UIBlackSmithItemData& row, PushedButtonType button)> selectedCallBack;

    // These fill the list, and also sort the bag. Material lists need the item for which the materials are used.
    void UpdateItemList(ListType listType, const UniqueItemData* selectItem = nullptr);
    void UpdateItemListForAwakenAfter(ListType listType, std::span<const UIEquipAwakenItemData> results);
    void UpdateItemListForDerivationChartBase(EquipAwakenVariationType variationType);
    void UpdateItemListForDerivationChartAfter(std::span<const UIEquipAwakenItemData> results);
    // The filter and the sort type take effect when the list is filled again.
    void SetFilterList(std::vector<SortFilterTypeData> filter) { _filterList = std::move(filter); }
    const std::vector<SortFilterTypeData>& GetFilterList() const { return _filterList; }
    void SetSortType(ItemSortType type) { _sortType = type; }
    ItemSortType GetSortType() const { return _sortType; }
    std::int32_t GetDataCount() const { return _scrollArea.GetDataCount(); }
    const UIBlackSmithItemData& GetData(std::int32_t index) { return _scrollArea.GetData(index); }
    std::int32_t FindData(std::int64_t uniqueId); // -1 if not found

    // Selection
    void SetSelectCnt(std::int32_t count); // number of selected build-up materials
    void SetSelectedByUniqueItem(bool selected, const UniqueItemData& item, std::int32_t stack = 0);
    void SetSelectedByAllIndex(bool selected, std::int32_t index, std::int32_t stack = 0);
    void EnableUnselectedButton(bool isEnable); // whether more rows can be selected; true after refilling the list

    // Window state and buttons
    void Update() { _scrollArea.Update(); }
    engine::Vector2 GetSize() const { return _animObject.GetSize(); }
    void SetPosition(float x, float y) { _animObject.SetPosition(x, y); }
    bool IsAnimation() const { return _animObject.IsAnimation(); }
    bool IsOpen() const { return _animObject.IsOpen(); }
    void StartOpenAnimation();
    void StartCloseAnimation();
    void SetEnableControl(bool enabled);
    void ViewBackButton(bool view) { _window.GetButton(ButtonIndexClose).SetActive(view); }
    bool GetPushedFlagCloseButton() const; // also true for the back key, while the button is shown
    bool GetFilterButtonPushedFlag() const { return _window.GetButton(ButtonIndexFilter).GetPushedFlag(); }
    bool GetSortButtonPushedFlag() const { return _window.GetButton(ButtonIndexSort).GetPushedFlag(); }
    // Restores the scroll position that the current list had when it was last shown. Only equipment lists store it; any
    // other list returns to the position before it was last filled.
    void SetPrevScrollPosition();
    struct PrevScrollData {
        engine::Vector2 scrollPosition;
        std::int32_t listViewSelectCursorIndex = -1, listViewTop = 0;
    };
    PrevScrollData GetScrollData() const; // returns the position for SetScrollData
    void SetScrollData(const PrevScrollData& data);

    // Cursor for keyboard and gamepad. Initially hidden.
    void SetListViewShowSelectCursor(bool show);
    void SetListViewDefaultSelectCursorAndScroll(); // moves the cursor to the first row
    void SetListViewDefaultSelectCursorAndScrollByUniqueItem(const UniqueItemData& item);
    void SetListViewRefreshSelectCursor();                     // call when the list may have fewer rows
    const UIBlackSmithItemData* GetListViewSelectCursorData(); // null if no row is selected
    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event);
    void InputNavigationSubmit();

private:
    enum ButtonIndex { ButtonIndexFilter, ButtonIndexSort, ButtonIndexClose, ButtonIndexMax };

    void UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) override;
    void OnPointerDown(const engine::PointerEvent&, std::int32_t) override {}
    void OnPointerUp(const engine::PointerEvent& event, std::int32_t viewIndex) override;
    void UpdateLoopAnimation(float t) override { _scrollArea.UpdateLoopAnimation(t); }

    // Window contents
    void Show(ListType listType, std::vector<UIBlackSmithItemData> rows);
    void ShowTitle();
    bool IsFiltered(const ItemData& item) const; // whether the filter hides the item
    UIBlackSmithItemData CreateRow(std::shared_ptr<UniqueItemData> item, const ItemData& master) const;
    std::vector<UIBlackSmithItemData> CreateChartRows(std::span<const std::shared_ptr<UniqueItemData>> items) const;
    std::shared_ptr<UniqueItemData> CreateChartItem(const EquipAwakenData& way, std::int64_t uniqueId) const;

    std::string GetItemStackText(const UIBlackSmithItemData& row) const;
    void UpdateLook(LegacyUIBlackSmithItem& item);
    void UpdateLooks();
    void StorePrevScrollPosition();

    const FieldContext& _fieldContext;
    ListType _listType = ListType::All;
    LegacyUIAnimationObjectNew _animObject;
    LegacyUIMenuWindow _window;
    LegacyUIListBase<UIBlackSmithItemData, LegacyUIBlackSmithItem> _scrollArea;
    LegacyUITableViewInputNavigation _scrollAreaInputNavigation;
    std::vector<SortFilterTypeData> _filterList;
    ItemSortType _sortType{};
    bool isUnselectedEnable = true;
    std::map<ListType, PrevScrollData> _prevScrollPositions; // only contains the equipment lists
};

} // namespace game

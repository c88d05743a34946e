#pragma once

#include "menus/synthesis/LegacyUIRecipeButton.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterRecipe.h"
#include "ui/panel/UIResourceManager.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/window/LegacyUIMenuWindow.h"

#include <functional>
#include <span>
#include <vector>

namespace game {

class UICanvas;

// The window with the recipes that the player knows, one of which is selected. The menu must update it once per frame.
class LegacyUIRecipeList final : private LegacyUITableViewListener, private IUIAnimationLoop {
public:
    static constexpr float Width = 552, Height = 636;
    static constexpr float ScrollAreaWidth = 512, ScrollAreaHeight = 512;

    LegacyUIRecipeList(UICanvas& uiCanvas, const FieldMessageResource& message, const MasterDatas& masterDatas,
                       const SaveData& saveData, const LegacyUICreator& uiCreator);
    LegacyUIRecipeList(const LegacyUIRecipeList&) = delete;
    void Destroy();

    // Called when a recipe is selected: by the menu if selectFirst is true, otherwise by a tap.
    std::function<void(bool selectFirst)> pointerUpSelectedCallBack;
    std::function<void(const UIRecipeListData& row)> pointerUpCallBack; // the help button of a recipe was tapped

    // Recreates the rows. With fromTop, selects the first one. Otherwise keeps the selected recipe or, if it no longer
    // exists, selects the one at its position.
    void UpdateList(std::span<const std::int32_t> recipeIds, const UsableItemCounts& counts, bool fromTop);
    // The filter and the order take effect with the next call of UpdateList.
    void SetFilterList(std::vector<SortFilterTypeData> filter) { _filterList = std::move(filter); }
    const std::vector<SortFilterTypeData>& GetFilterList() const { return _filterList; }
    void SetSortType(RecipeSortType type) { _sortType = type; }
    RecipeSortType GetSortType() const { return _sortType; }

    const UIRecipeListData* GetSelectedItem();                      // null if there are no recipes
    const UIRecipeListData* ShowRecipe(std::int32_t recipeId);      // scrolls to the recipe; null if it isn't listed
    engine::RectTransform* FindWidget(std::int32_t recipeId) const; // row of the recipe; null if it isn't visible

    void Update();
    void SetSize(float width, float height);
    void SetPosition(float x, float y) { _animObject.SetPosition(x, y); }
    bool IsOpen() const { return _animObject.IsOpen(); }
    bool IsAnimation() const { return _animObject.IsAnimation(); }
    void StartOpenAnimation();
    void StartCloseAnimation();
    void SetEnableControl(bool enabled);
    bool GetFilterButtonPushedFlag() const { return _window.GetButton(ButtonIndexFilter).GetPushedFlag(); }
    bool GetSortButtonPushedFlag() const { return _window.GetButton(ButtonIndexSort).GetPushedFlag(); }

    // Sets whether the rows' colours show which materials the player has.
    void SetEnableCheckNum(bool enable) { _enableCheckNum = enable; }
    void SetListViewShowSelectCursor(bool show);
    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event); // also selects the recipe

private:
    enum ButtonIndex { ButtonIndexFilter, ButtonIndexSort, ButtonIndexMax };

    void UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) override;
    void OnPointerDown(const engine::PointerEvent&, std::int32_t) override {}
    void OnPointerUp(const engine::PointerEvent& event, std::int32_t viewIndex) override;
    void UpdateLoopAnimation(float t) override { _scrollArea.UpdateLoopAnimation(t); }
    std::vector<UIRecipeListData> CreateRows(std::span<const std::int32_t> recipeIds,
                                             const UsableItemCounts& counts) const;
    void SelectItemByIndex(std::int32_t index, bool selectFirst);
    void UpdateLook(LegacyUIRecipeButton& button) const;
    void UpdateLooks();

    const FieldMessageResource& _message;
    const MasterDatas& _masterDatas;
    const SaveData& _saveData;
    const LegacyUICreator& _uiCreator;
    UIResourceManager _uiResourceManager;
    LegacyUIAnimationObjectNew _animObject;
    LegacyUIMenuWindow _window;
    LegacyUIListBase<UIRecipeListData, LegacyUIRecipeButton> _scrollArea;
    LegacyUITableViewInputNavigation _scrollAreaInputNavigation;

    std::vector<SortFilterTypeData> _filterList;
    RecipeSortType _sortType = RecipeSortType::IdAsc;
    std::int32_t _selectedIndex = 0;
    bool _enableCheckNum = true;
};

} // namespace game

/*
 * Lists the player's recipes in a scrolling window, filtered and sorted, and tracks the selected
 * one. UpdateList builds the data rows with CreateRows and hands them to the scroll area, which
 * has a small set of row widgets and calls UpdateItem to bind a widget to a data row. Taps and
 * cursor moves both end in SelectItemByIndex, which stores the index, refreshes the widgets and
 * informs the menu. The selection is an index into the filtered and sorted rows, so it has to be
 * worked out again whenever they are rebuilt.
 */
#include "menus/synthesis/LegacyUIRecipeList.h"

#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/ItemSynthesisMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRecipeData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/UICanvas.h"
#include "ui/widgets/LegacyUIUtil.h"

#include <algorithm>

namespace game {
namespace {

using CompareRecipes = std::int32_t (*)(const UIRecipeListData&, const UIRecipeListData&);

// Returns null for a type without a comparison; CreateRows then keeps the order of the recipe ids
// it was given.
CompareRecipes GetComparison(RecipeSortType type) {
    switch (type) {
        case RecipeSortType::IdAsc:
            return UIRecipeListSort::CompareByRecipeIdAsc;
        case RecipeSortType::IdDesc:
            return UIRecipeListSort::CompareByRecipeIdDesc;
        case RecipeSortType::ObtainedTimeAsc:
            return UIRecipeListSort::CompareByObtainedTimeAsc;
        case RecipeSortType::ObtainedTimeDesc:
            return UIRecipeListSort::CompareByObtainedTimeDesc;
        default:
            return nullptr;
    }
}

} // namespace

LegacyUIRecipeList::LegacyUIRecipeList(UICanvas& uiCanvas, const FieldMessageResource& message,
                                       const MasterDatas& masterDatas, const SaveData& saveData,
                                       const LegacyUICreator& uiCreator)
    : _message(message),
      _masterDatas(masterDatas),
      _saveData(saveData),
      _uiCreator(uiCreator),
      _uiResourceManager(20),
      _animObject(uiCanvas.getTransform(), "RecipeList"),
      _window(_animObject.GetTransform(), uiCreator),
      _scrollArea(_animObject.GetTransform(), "ScrollArea") {
    constexpr std::int32_t cellCount = 5;
    // Registers this object as the listener, through which the scroll area calls UpdateItem and
    // OnPointerUp.
    _scrollArea.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical, LegacyUIRecipeButton::Width,
                                       LegacyUIRecipeButton::Height, ScrollAreaWidth, ScrollAreaHeight, *this,
                                       uiCreator);
    // These are widgets, not recipes. Indices into them are view indices, while _selectedIndex and
    // allIndex count data rows.
    _scrollArea.CreateMenuItems(cellCount, [&] {
        return std::make_unique<LegacyUIRecipeButton>(_scrollArea.GetContentRectTransform(), _uiResourceManager,
                                                      uiCreator);
    });
    const Message& field = message.fieldMessage;
    // The buttons must exist before the loop sets them up. At 152 wide and 160 apart, they have a
    // gap of 8.
    _window.CreateButtons(ButtonIndexMax);
    for (const auto& [index, text, x] : {std::tuple{ButtonIndexFilter, FieldMsgNo::FIELD_MSG_FILTER_BUTTON, 0.f},
                                         std::tuple{ButtonIndexSort, FieldMsgNo::FIELD_MSG_SORT_BUTTON, 160.f}}) {
        _window.SetButton(index, LegacyUIMenuWindow::ButtonType::Normal, field.GetMessage(text));
        _window.SetButtonSize(index, 152);
        _window.SetButtonPosition(index, x);
    }
    _scrollArea.AttachInputNavigation(_scrollAreaInputNavigation);
    // The cursor is hidden until the menu calls SetListViewShowSelectCursor.
    _scrollAreaInputNavigation.SetListViewShowSelectCursor(false);

    SetSize(Width, Height);
    _animObject.SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Bottom);
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromLeft);
    _animObject.SetLoopObject(this);
    _animObject.SetActive(false);
}

void LegacyUIRecipeList::Destroy() {
    _scrollArea.Destroy();
    _animObject.Destroy();
}

// Window size, visibility and updates

void LegacyUIRecipeList::SetSize(float width, float height) {
    _animObject.SetSize(width, height);
    _window.SetSize(width, height);
    // The height around the scroll area stays at 636 - 512 = 124. A window height of 536, for
    // example, leaves 512 - 100 = 412 for the rows. The width of the scroll area doesn't follow
    // the window.
    _scrollArea.SetScrollAreaAndScrollbarSize(ScrollAreaWidth, ScrollAreaHeight - (Height - height));
}

void LegacyUIRecipeList::StartOpenAnimation() {
    _animObject.StartOpenAnimation();
    SetEnableControl(true);
}
// Turns input off at the start of the animation, so that no recipe is selected while the window
// slides out.
void LegacyUIRecipeList::StartCloseAnimation() {
    _animObject.StartCloseAnimation();
    SetEnableControl(false);
}

void LegacyUIRecipeList::SetEnableControl(bool enabled) {
    _scrollArea.SetEnableControl(enabled);
    _window.SetEnableControl(enabled);
}

// Updates just the widgets in use; inactive ones show no row.
void LegacyUIRecipeList::Update() {
    _scrollArea.Update();
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        if (_scrollArea.GetItem(i).IsActive())
            _scrollArea.GetItem(i).Update();
}

// Creating and selecting the rows

std::vector<UIRecipeListData> LegacyUIRecipeList::CreateRows(std::span<const std::int32_t> recipeIds,
                                                             const UsableItemCounts& counts) const {
    std::vector<UIRecipeListData> rows;
    // The position in recipeIds becomes obtainedTime, so the caller must pass the ids in the order
    // in which they were learned. Skipped recipes leave gaps in these numbers, which doesn't
    // affect the comparison.
    for (std::size_t i = 0; i < recipeIds.size(); ++i) {
        const RecipeData* const recipe = _masterDatas.masterRecipeData->GetById(recipeIds[i]);
        const ItemData* const item = recipe ? _masterDatas.masterItemData->GetById(recipe->finishedItemId) : nullptr;
        // Drops ids without a recipe or product in the master data, so the rows that are created
        // have valid pointers to both.
        if (!item)
            continue;
        const auto displayType = UIRecipeListData::GetDisplayType(*recipe, counts);
        const bool hasAll = displayType == UIRecipeListData::DisplayType::HaveAllMaterial;
        // An empty filter list lets every recipe through. Otherwise the filter also learns whether
        // all materials are there in sufficient number.
        if (_filterList.empty() || !LegacyUISortFilterRecipe::IsSkipFilter(hasAll, *item, _filterList))
            rows.push_back({.displayType = displayType,
                            .recipeId = recipe->id,
                            .masterData = recipe,
                            .finishedItemData = item,
                            .obtainedTime = static_cast<std::int32_t>(i),
                            .itemIconType = LegacyUIUtil::GetItemIcon(*item, _masterDatas)});
    }
    // The sort is stable, so rows that compare equal stay in the order of recipeIds.
    if (const CompareRecipes compare = GetComparison(_sortType))
        std::ranges::stable_sort(rows, [=](const auto& left, const auto& right) { return compare(left, right) < 0; });
    return rows;
}

// Does not itself call pointerUpSelectedCallBack; the caller has to fetch the new selection with
// GetSelectedItem.
void LegacyUIRecipeList::UpdateList(std::span<const std::int32_t> recipeIds, const UsableItemCounts& counts,
                                    bool fromTop) {
    const UIRecipeListData* const selected = GetSelectedItem();
    // The id must be copied before SetData, because the pointer refers to a row that is about to
    // be replaced. An id of 0 stands for no selection.
    const std::int32_t selectedId = selected ? selected->recipeId : 0;
    std::vector<UIRecipeListData> rows = CreateRows(recipeIds, counts);
    const auto now = std::ranges::find(rows, selectedId, &UIRecipeListData::recipeId);
    // A selected recipe that has moved is followed to its new index. If it is gone, the old index
    // is limited to the new rows: index 4 with 3 rows left becomes 2, and with no rows it becomes
    // 0.
    if (fromTop)
        _selectedIndex = 0;
    else if (now != rows.end())
        _selectedIndex = static_cast<std::int32_t>(now - rows.begin());
    else
        _selectedIndex = std::clamp(_selectedIndex, 0, std::max(static_cast<std::int32_t>(rows.size()) - 1, 0));
    // The rows are moved away here, so the search above has to be finished and its result kept as
    // an index.
    _scrollArea.SetData(std::move(rows));
    _scrollArea.InitList();
    if (!fromTop)
        _scrollArea.SetPrevScrollPosition();
    _scrollArea.ShowEmptyText(
        _message.itemSynthesisMenuMessage.GetMessage(ItemSynthesisMenuMsgNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_LIST_EMPTY),
        _uiCreator);
    // Counts the rows that passed the filter, not all known recipes.
    _window.SetCount(std::to_string(_scrollArea.GetDataCount()));
    // With no rows, _selectedIndex is still 0, so -1 is passed to leave the cursor without a row.
    _scrollAreaInputNavigation.SetListViewSelectCursorByIndex(GetSelectedItem() ? _selectedIndex : -1);
}

// The pointer leads into the list's own data, so don't keep it beyond the next UpdateList. Only
// the upper bound is checked; _selectedIndex must not be negative.
const UIRecipeListData* LegacyUIRecipeList::GetSelectedItem() {
    return _selectedIndex < _scrollArea.GetDataCount() ? &_scrollArea.GetData(_selectedIndex) : nullptr;
}

// Only scrolls: the selection and the cursor stay as they are.
const UIRecipeListData* LegacyUIRecipeList::ShowRecipe(std::int32_t recipeId) {
    for (std::int32_t i = 0; i < _scrollArea.GetDataCount(); ++i)
        if (_scrollArea.GetData(i).recipeId == recipeId) {
            _scrollArea.SetScrollPositionByDataIndex(i);
            return &_scrollArea.GetData(i);
        }
    return nullptr;
}

// Searches the widgets, not the data, so a listed recipe that is scrolled out of view gives null.
// Inactive widgets are skipped, as they may still hold the data of an earlier row.
engine::RectTransform* LegacyUIRecipeList::FindWidget(std::int32_t recipeId) const {
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        if (_scrollArea.GetItem(i).IsActive() && _scrollArea.GetItem(i).recipeData.recipeId == recipeId)
            return _scrollArea.GetItem(i).rectTransform.Get();
    return nullptr;
}

void LegacyUIRecipeList::SelectItemByIndex(std::int32_t index, bool selectFirst) {
    // The index and the looks change before the callback, so that the menu already gets the new
    // recipe from GetSelectedItem. The callback also runs if the index is the same as before.
    _selectedIndex = index;
    UpdateLooks();
    if (pointerUpSelectedCallBack)
        pointerUpSelectedCallBack(selectFirst);
}

void LegacyUIRecipeList::UpdateLook(LegacyUIRecipeButton& button) const {
    const bool isSelected = button.allIndex == _selectedIndex;
    button.SetSelected(isSelected);
    // The cursor colour needs both the selection and a visible cursor, so a player using taps sees
    // only the selected state.
    button.SetColor(_enableCheckNum, isSelected && _scrollAreaInputNavigation.GetListViewShowSelectCursor());
}

void LegacyUIRecipeList::UpdateLooks() {
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        UpdateLook(_scrollArea.GetItem(i));
}

void LegacyUIRecipeList::UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) {
    LegacyUIRecipeButton& button = _scrollArea.GetItem(viewIndex);
    // Must be set before UpdateLook, which compares it with _selectedIndex. A reused widget would
    // otherwise be judged by its previous row.
    button.allIndex = dataIndex;
    button.SetRecipeData(_scrollArea.GetData(dataIndex), _message, _masterDatas, _saveData);
    UpdateLook(button);
}

void LegacyUIRecipeList::OnPointerUp(const engine::PointerEvent& event, std::int32_t /*viewIndex*/) {
    // The button is looked up from the event itself, so the view index isn't needed. A release
    // outside the rows finds none and is ignored.
    const LegacyUIRecipeButton* const button = _scrollArea.FindItem(event);
    if (!button)
        return;
    if (button->GetPushedButtonType(event) == LegacyUIRecipeButton::PushedButtonType::Base) {
        // Takes the navigation cursor along to the tapped row, so that the next move starts from
        // there.
        if (_scrollAreaInputNavigation.HasListViewSelectCursor())
            _scrollAreaInputNavigation.OnPointerUp(button->allIndex);
        SelectItemByIndex(button->allIndex, false);
    } else if (pointerUpCallBack) {
        // Help for a recipe leaves the selection unchanged.
        pointerUpCallBack(button->recipeData);
    }
}

// Cursor (always on the selected recipe)

void LegacyUIRecipeList::SetListViewShowSelectCursor(bool show) {
    _scrollAreaInputNavigation.SetListViewShowSelectCursor(show);
    // The row colours depend on this setting, so they must be refreshed with it.
    UpdateLooks();
}

void LegacyUIRecipeList::InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    _scrollAreaInputNavigation.InputNavigationMove(event);
    // Without a cursor there is no valid index to select. With one, the row is selected again even
    // if the move left the cursor in place.
    if (_scrollAreaInputNavigation.HasListViewSelectCursor())
        SelectItemByIndex(_scrollAreaInputNavigation.GetListViewSelectCursorIndex(), true);
}

} // namespace game

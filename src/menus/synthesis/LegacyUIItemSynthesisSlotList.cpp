/*
 * Shows the crafting slots in a horizontal list and tracks two positions: the selected slot in
 * _selectedIndex, and the cursor, held by the input navigation. UpdateList hands over the data,
 * and UpdateItem fills a cell from it. Taps and cursor moves both end in SelectItemByIndex, which
 * informs the menu through pointerUpCallBack. A cell stands for whichever slot it was last given,
 * so cells are matched by the data they carry and not by their position.
 */
#include "menus/synthesis/LegacyUIItemSynthesisSlotList.h"

#include "engine/canvas/RectTransform.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIPreset.h"

#include <utility>

namespace game {

LegacyUIItemSynthesisSlotList::LegacyUIItemSynthesisSlotList(UICanvas& uiCanvas, const Message& message,
                                                             const LegacyUICreator& uiCreator)
    : _animObject(uiCanvas.getTransform(), "ItemSynthesisSlotList"),
      _window(_animObject.GetTransform(), uiCreator),
      _bandImage(_animObject.GetTransform(),
                 {.type = LegacyUIRawImage::ImageType::NinePatch,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {472, 264, 40, 8},
                  .border = {16, 0, 16, 0},
                  .size = {Width, 76}},
                 uiCreator),
      _scrollArea(_animObject.GetTransform(), "ScrollArea") {
    // The area is 480 wide and a cell 120, so four cells fill it, and a fifth covers the gap when
    // the list is scrolled part of the way.
    constexpr std::int32_t cellCount = 5;
    _scrollArea.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Horizontal,
                                       LegacyUIItemSynthesisButton::Width, LegacyUIItemSynthesisButton::Height,
                                       ScrollAreaWidth, ScrollAreaHeight, *this, uiCreator);
    _scrollArea.CreateMenuItems(cellCount, [&] {
        return std::make_unique<LegacyUIItemSynthesisButton>(_scrollArea.GetContentRectTransform(), message, uiCreator);
    });
    _scrollArea.AttachInputNavigation(_scrollAreaInputNavigation);
    // These callbacks capture this, so the list must stay at the same address while the navigation
    // can call them.
    _scrollAreaInputNavigation.selectCallback = [this](std::int32_t index) {
        ShowCursor(index, _scrollAreaInputNavigation.GetListViewShowSelectCursor());
    };
    _scrollAreaInputNavigation.deselectCallback = [this](std::int32_t index) { ShowCursor(index, false); };

    _animObject.SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Bottom);
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromLeft);
    _animObject.SetLoopObject(this);
    _animObject.SetSize(Width, Height);
    _animObject.SetActive(false);
    _window.SetSize(Width, Height);
}

void LegacyUIItemSynthesisSlotList::Destroy() {
    // The scroll area lies under the animated object's transform, so it is taken down before its
    // parent.
    _scrollArea.Destroy();
    _animObject.Destroy();
}

void LegacyUIItemSynthesisSlotList::StartOpenAnimation() {
    _animObject.StartOpenAnimation();
    SetEnableControl(true);
}
void LegacyUIItemSynthesisSlotList::StartCloseAnimation() {
    _animObject.StartCloseAnimation();
    // Control ends as soon as closing starts, so the list doesn't take input while it slides out.
    SetEnableControl(false);
}

void LegacyUIItemSynthesisSlotList::UpdateList(std::vector<UIComposeEachSlot> slots) {
    // The selection is kept by index: with index 3 and three slots left, it returns to 0. This
    // must happen before the vector is moved away, and before cells are filled, since UpdateItem
    // reads the index. The callback isn't called for this change.
    if (_selectedIndex >= std::ssize(slots))
        _selectedIndex = 0;
    _scrollArea.SetData(std::move(slots));
    _scrollArea.InitListHorizontal();
    _scrollArea.SetPrevScrollPosition();
}

// The pointer refers to the list's own data, so don't keep it beyond the next UpdateList.
const UIComposeEachSlot* LegacyUIItemSynthesisSlotList::GetSelectedItem() {
    return _selectedIndex < _scrollArea.GetDataCount() ? &_scrollArea.GetData(_selectedIndex) : nullptr;
}

const UIComposeEachSlot* LegacyUIItemSynthesisSlotList::FindSlot(std::int32_t recipeId) {
    for (std::int32_t i = 0; i < _scrollArea.GetDataCount(); ++i)
        if (_scrollArea.GetData(i).recipeId == recipeId)
            return &_scrollArea.GetData(i);
    return nullptr;
}

// Searches the cells, not the data, so it can return null for a slot that FindSlot finds but that
// has no cell on screen. Inactive cells are skipped because they may still hold an old slot.
engine::RectTransform* LegacyUIItemSynthesisSlotList::FindWidget(std::int32_t recipeId) const {
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        if (_scrollArea.GetItem(i).IsActive() && _scrollArea.GetItem(i).itemData.recipeId == recipeId)
            return _scrollArea.GetItem(i).rectTransform.Get();
    return nullptr;
}

void LegacyUIItemSynthesisSlotList::SelectItemByIndex(std::int32_t index, bool selectFirst) {
    // Stores the new index and compares the old one with it: going from 1 to 2 gives true,
    // choosing 2 again gives false. The callback runs in both cases.
    const bool isSelect = std::exchange(_selectedIndex, index) != index;
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        _scrollArea.GetItem(i).SetSelected(_scrollArea.GetItem(i).itemData.allIndex == index);
    // Comes last, so that a menu calling GetSelectedItem from here gets the new slot.
    if (pointerUpCallBack)
        pointerUpCallBack(isSelect, selectFirst);
}

// Compares dataIndex with the selection, whereas the other methods compare allIndex, so a slot's
// allIndex must equal its position in the vector.
void LegacyUIItemSynthesisSlotList::UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) {
    LegacyUIItemSynthesisButton& button = _scrollArea.GetItem(viewIndex);
    button.SetData(_scrollArea.GetData(dataIndex));
    button.SetSelected(dataIndex == _selectedIndex);
    // SetData has just hidden the cursor, so it is restored if this slot has it.
    if (dataIndex == _scrollAreaInputNavigation.GetListViewSelectCursorIndex())
        button.SetSelectCursor(_scrollAreaInputNavigation.GetListViewShowSelectCursor());
}

void LegacyUIItemSynthesisSlotList::OnPointerUp(const engine::PointerEvent& event, std::int32_t /*viewIndex*/) {
    // The cell is looked up from the event, and a release outside the cells selects nothing.
    const LegacyUIItemSynthesisButton* const button = _scrollArea.FindItem(event);
    if (!button)
        return;
    const std::int32_t index = button->itemData.allIndex;
    if (_scrollAreaInputNavigation.HasListViewSelectCursor())
        _scrollAreaInputNavigation.OnPointerUp(index);
    SelectItemByIndex(index, false);
}

// Cursor

void LegacyUIItemSynthesisSlotList::ShowCursor(std::int32_t index, bool show) {
    // If the slot has no active cell, nothing is drawn now, and UpdateItem shows the cursor once a
    // cell is filled with it.
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        if (_scrollArea.GetItem(i).IsActive() && _scrollArea.GetItem(i).itemData.allIndex == index)
            _scrollArea.GetItem(i).SetSelectCursor(show);
}

void LegacyUIItemSynthesisSlotList::SetListViewShowSelectCursor(bool show) {
    // The flag is stored as well as drawn, because UpdateItem reads it for cells filled later.
    _scrollAreaInputNavigation.SetListViewShowSelectCursor(show);
    ShowCursor(_scrollAreaInputNavigation.GetListViewSelectCursorIndex(), show);
}

void LegacyUIItemSynthesisSlotList::SetListViewDefaultSelectCursorAndScroll() {
    // An empty list gets -1, which stands for no cursor.
    _scrollAreaInputNavigation.SetListViewSelectCursorByIndex(_scrollArea.GetDataCount() > 0 ? 0 : -1);
    _scrollAreaInputNavigation.SetListViewSelectCursorScrollPosition();
}

void LegacyUIItemSynthesisSlotList::InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    _scrollAreaInputNavigation.InputNavigationMove(event);
    const std::int32_t index = _scrollAreaInputNavigation.GetListViewSelectCursorIndex();
    // A move that leaves the cursor on the selected slot, such as at the end of the row, doesn't
    // notify the menu again.
    if (_scrollAreaInputNavigation.HasListViewSelectCursor() && index != _selectedIndex)
        SelectItemByIndex(index, true);
}

} // namespace game

/*
 * Builds the window with the scrolling key list and the reset button, and reports which row the
 * player chooses. The table view holds pointers to the owner's rows and calls back into this class
 * to fill a row object (UpdateItem) or to handle a released pointer (OnPointerUp). Choices by
 * pointer and by cursor both end in pointerUpCallBack, which the owner has to set before input
 * arrives. The window never changes a key itself, so the owner edits the row and then calls
 * UpdateItems.
 */
#include "menus/keybinding/LegacyUIKeyBindingMenuItemList.h"

#include "engine/canvas/RectTransform.h"
#include "menus/keybinding/UIKeyBindingMenuItemDataList.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"

#include <memory>

namespace game {

// The animated object is the parent of everything else here. It's declared before the scroll area
// in the class because the scroll area needs its transform during construction.
LegacyUIKeyBindingMenuItemList::LegacyUIKeyBindingMenuItemList(UICanvas& canvas, UIKeyBindingMenuItemDataList& rows,
                                                               std::string_view resetText,
                                                               const LegacyUICreator& uiCreator)
    : _rows(rows),
      _animObject(canvas.getTransform(), "KeyBindingList"),
      _baseImage(LegacyUIRawImage::ImageType::NinePatch, uiCreator),
      _resetButton(uiCreator),
      _scrollArea(_animObject.GetTransform(), "ScrollArea") {
    _baseImage.SetParent(_animObject.GetTransform());
    _baseImage.GetRectTransform().SetSiblingIndex(0); // behind the list
    _baseImage.SetPart(UIResource::IMPROVE_COMMON, 426, 284, 16, 16);
    _baseImage.SetNinePatchBorder(8, 8, 8, 8);
    _baseImage.SetColor(UIGlobal::IMAGE_COLOR_BLACK);
    _baseImage.SetAlphaColor(0.75f);
    _baseImage.SetSize(Width, Height);

    _resetButton.SetParent(_animObject.GetTransform());
    _resetButton.baseImage.SetPart(UIResource::IMPROVE_COMMON, 268, 250, 44, 44);
    _resetButton.baseImage.SetNinePatchBorder(21, 21, 21, 21);
    _resetButton.SetBaseColor(UIGlobal::IMAGE_COLOR_ORANGE);
    _resetButton.SetTextColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    _resetButton.SetFontSize(16);
    _resetButton.SetSize(160, 50);
    // The area that reacts to the pointer is taller than the visible button (80 instead of 50).
    _resetButton.SetColliderSize(160, 80);
    _resetButton.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Bottom);
    _resetButton.SetPosition(-95, 37);
    _resetButton.SetText(resetText);

    // The list gets 540 - 28 - 80 = 432 units, enough for 8 full rows of 52 and part of a ninth.
    // The 11 row objects cover this with some to spare and are reused while scrolling. The cursor
    // navigation below counts only the 8 full rows, so adjust these numbers together.
    constexpr float margin = 28, buttonHeight = 80, listHeight = Height - margin - buttonHeight;
    constexpr std::int32_t itemNum = 11;
    _scrollArea.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical, LegacyUIKeyBindingMenuItem::Width,
                                       LegacyUIKeyBindingMenuItem::Height, Width - margin, listHeight, *this,
                                       uiCreator);
    _scrollArea.CreateMenuItems(itemNum, [&] {
        return std::make_unique<LegacyUIKeyBindingMenuItem>(_scrollArea.GetContentRectTransform(), uiCreator);
    });
    // Moves the list up by (540 - 28 - 432) / 2 = 40, which leaves 14 units above it and 80 + 14
    // below it, where the reset button is.
    _scrollArea.SetPosition(0, (Height - margin - listHeight) / 2);
    // Stores addresses of elements in the vector, so records must not be reloaded, extended or
    // shortened while this list is in use. Changing the key inside a row is fine.
    for (UIKeyBindingMenuItemData& row : _rows.records)
        _scrollArea.AddData(&row);
    _scrollArea.InitList();
    _scrollArea.AttachInputNavigation(_scrollAreaInputNavigation);
    _scrollAreaInputNavigation.SetListViewCount(8);
    // The rows draw the cursor themselves, so they have to be refreshed when it moves.
    _scrollAreaInputNavigation.selectCallback = [this](std::int32_t) { UpdateItems(); };

    _animObject.SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Bottom);
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromLeft);
    _animObject.SetLoopObject(&_scrollArea);
    _animObject.SetSize(Width, Height);
    _animObject.SetActive(false);
}

// The scroll area goes first because it's attached to the animated object.
void LegacyUIKeyBindingMenuItemList::Destroy() {
    _scrollArea.Destroy();
    _animObject.Destroy();
}

void LegacyUIKeyBindingMenuItemList::StartOpenAnimation() {
    _animObject.StartOpenAnimation();
    SetEnableControl(true);
}
// Turns the controls off as soon as the window begins to slide out, not when it has gone.
void LegacyUIKeyBindingMenuItemList::StartCloseAnimation() {
    _animObject.StartCloseAnimation();
    SetEnableControl(false);
}
void LegacyUIKeyBindingMenuItemList::SetEnableControl(bool enabled) {
    _resetButton.SetEnableControl(enabled);
    _scrollArea.SetScrollAreaEnabled(enabled);
    _scrollArea.SetEnableControl(enabled);
}

void LegacyUIKeyBindingMenuItemList::UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) {
    LegacyUIKeyBindingMenuItem& item = _scrollArea.GetItem(viewIndex);
    // Remembers which data this row object currently shows, since the two indices differ once the
    // list has scrolled. UpdateItems and OnPointerUp read it back.
    item.tag = dataIndex;
    item.SetData(*_scrollArea.GetData(dataIndex));
    item.SetSelectCursor(dataIndex == _scrollAreaInputNavigation.GetListViewSelectCursorIndex());
}

// Refreshes the rows in place without scrolling. Inactive row objects are skipped, as their tag
// needn't refer to anything on display.
void LegacyUIKeyBindingMenuItemList::UpdateItems() {
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        if (_scrollArea.GetItem(i).IsActive())
            UpdateItem(i, _scrollArea.GetItem(i).tag);
}

// Looks up the row from the event instead of using the view index. Releasing the pointer over a
// title or a heading does nothing, because only the key box counts.
void LegacyUIKeyBindingMenuItemList::OnPointerUp(const engine::PointerEvent& event, std::int32_t) {
    const LegacyUIKeyBindingMenuItem* item = _scrollArea.FindItem(event);
    if (!item || !item->ContainsKey(event) || !pointerUpCallBack)
        return;
    // A click moves the cursor along if it's already shown, but doesn't make it appear for players
    // who use only the pointer.
    if (_scrollAreaInputNavigation.HasListViewSelectCursor())
        _scrollAreaInputNavigation.OnPointerUp(item->tag);
    pointerUpCallBack(*_scrollArea.GetData(item->tag));
}

// Cursor

bool LegacyUIKeyBindingMenuItemList::HasKey(std::int32_t index) { return !_scrollArea.GetData(index)->headerMode; }

// Puts the cursor on the first row that has a key. The table starts with a heading at index 0, so
// the loop stops at 1.
void LegacyUIKeyBindingMenuItemList::SetListViewDefaultSelectCursorAndScroll() {
    std::int32_t first = 0;
    while (first < _scrollArea.GetDataCount() && !HasKey(first))
        ++first;
    _scrollAreaInputNavigation.SetListViewTop(0); // also shows the heading above the first action
    _scrollAreaInputNavigation.SetListViewSelectCursorByIndex(first);
    _scrollAreaInputNavigation.SetListViewSelectCursorScrollPosition();
}

// The predicate tells the navigation which rows the cursor may stop on, and so it passes over
// headings.
void LegacyUIKeyBindingMenuItemList::InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    _scrollAreaInputNavigation.InputNavigationMove(event, [this](std::int32_t index) { return HasKey(index); });
}

// Does the same as a click on the key under the cursor, and nothing while the cursor is hidden.
// The callback must be set by then, since calling an empty std::function throws.
void LegacyUIKeyBindingMenuItemList::InputNavigationSubmit() {
    if (_scrollAreaInputNavigation.HasListViewSelectCursor())
        pointerUpCallBack(*_scrollArea.GetData(_scrollAreaInputNavigation.GetListViewSelectCursorIndex()));
}

} // namespace game

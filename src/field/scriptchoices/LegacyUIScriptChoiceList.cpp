/*
 * Shows any number of options through a few reused row widgets. The scroll area calls UpdateItem
 * to fill a widget with a row's data, and reports presses to OnPointerUp. Presses and the submit
 * key both end in Choose, which calls the owner's callback. The input navigation holds the cursor
 * index and whether the cursor is visible, while ShowCursor and UpdateItem only paint that state
 * on the widgets. Rows have to be set with UpdateData before the cursor or scroll position is
 * placed on them.
 */
#include "field/scriptchoices/LegacyUIScriptChoiceList.h"

#include "core/const/msgno/CommonMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/UICanvas.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"

#include <algorithm>

namespace game {

LegacyUIScriptChoiceList::LegacyUIScriptChoiceList(UICanvas& uiCanvas, const FieldMessageResource& message,
                                                   const LegacyUICreator& uiCreator)
    : _message(message),
      _animObject(uiCanvas.getTransform(), "ItemList"),
      _window(_animObject.GetTransform(), uiCreator),
      _scrollArea(_animObject.GetTransform(), "ScrollArea") {
    // Five widgets cover the worst case: three whole rows take 408 of the area's 512 units, and
    // the other 104 can be split between a row cut off at the top and one cut off at the bottom.
    constexpr std::int32_t itemNum = 5;
    _scrollArea.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical, LegacyUIScriptChoiceItem::Width,
                                       LegacyUIScriptChoiceItem::Height, ScrollAreaWidth, ScrollAreaHeight, *this,
                                       uiCreator);
    _scrollArea.CreateMenuItems(itemNum, [&] {
        return std::make_unique<LegacyUIScriptChoiceItem>(_scrollArea.GetContentRectTransform(), uiCreator);
    });
    _scrollArea.AttachInputNavigation(_scrollAreaInputNavigation);
    // Both callbacks capture this, and the scroll area was given *this as its listener, so the
    // list must stay at one address.
    _scrollAreaInputNavigation.selectCallback = [this](std::int32_t index) {
        ShowCursor(index, _scrollAreaInputNavigation.GetListViewShowSelectCursor());
    };
    _scrollAreaInputNavigation.deselectCallback = [this](std::int32_t index) { ShowCursor(index, false); };

    _window.CreateButtons(1);
    _window.SetButton(0, LegacyUIMenuWindow::ButtonType::Cancel,
                      message.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_CANCEL));
    _window.SetButtonSize(0, 152);
    _window.SetButtonPosition(0, -160);
    SetBackButtonActive(false);
    _window.SetSize(Width, Height);
    _animObject.SetSize(Width, Height);
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromLeft);
    _animObject.SetLoopObject(&_scrollArea);
    _animObject.SetActive(false);
}

void LegacyUIScriptChoiceList::Destroy() {
    _scrollArea.Destroy();
    _animObject.Destroy();
}

// Each row's allIndex must equal its position in the vector, because OnPointerUp and ShowCursor
// find rows by it.
void LegacyUIScriptChoiceList::UpdateData(std::vector<UIScriptChoiceItemData> rows) {
    _scrollArea.SetData(std::move(rows));
    _scrollArea.InitList();
}

// A press is ignored while the window slides in or out.
bool LegacyUIScriptChoiceList::GetPushedFlagCloseButton() const {
    return !IsAnimation() && _window.GetButton(0).GetPushedFlag();
}

void LegacyUIScriptChoiceList::StartOpenAnimation() {
    _animObject.StartOpenAnimation();
    SetEnableControl(true);
}

// Controls are switched off at the start of the slide, not at its end, so that a second press
// can't choose again while the window leaves.
void LegacyUIScriptChoiceList::StartCloseAnimation() {
    _animObject.StartCloseAnimation();
    SetEnableControl(false);
}

void LegacyUIScriptChoiceList::SetEnableControl(bool enabled) {
    _scrollArea.SetEnableControl(enabled);
    _window.SetEnableControl(enabled);
}

// viewIndex picks one of the few widgets and dataIndex one of the rows, so widget 2 may well show
// row 7. The cursor is painted last because SetData clears it.
void LegacyUIScriptChoiceList::UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) {
    LegacyUIScriptChoiceItem& item = _scrollArea.GetItem(viewIndex);
    item.SetData(_scrollArea.GetData(dataIndex));
    item.SetSelectCursor(dataIndex == _scrollAreaInputNavigation.GetListViewSelectCursorIndex() &&
                         _scrollAreaInputNavigation.GetListViewShowSelectCursor());
}

void LegacyUIScriptChoiceList::OnPointerUp(const engine::PointerEvent& event, std::int32_t) {
    const LegacyUIScriptChoiceItem* item = _scrollArea.FindItem(event);
    // The release may hit no row, or miss the button of a row that has one. Neither counts as a
    // choice.
    if (!item || !item->IsChosen(event))
        return;
    if (_scrollAreaInputNavigation.HasListViewSelectCursor())
        _scrollAreaInputNavigation.OnPointerUp(item->allIndex);
    Choose(_scrollArea.GetData(item->allIndex));
}

// `row` is a copy, since the owner may refill or destroy the list.
void LegacyUIScriptChoiceList::Choose(UIScriptChoiceItemData row) const {
    // The callback is optional, and calling an empty std::function would throw.
    if (pointerUpNumberCallBack)
        pointerUpNumberCallBack(row);
}

// Cursor

void LegacyUIScriptChoiceList::ShowCursor(std::int32_t index, bool show) {
    // Inactive widgets are skipped since they may still carry the allIndex of an old row. If the
    // row is scrolled out of view, nothing is painted here, and UpdateItem does it once the row
    // gets a widget again.
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        if (_scrollArea.GetItem(i).IsActive() && _scrollArea.GetItem(i).allIndex == index)
            _scrollArea.GetItem(i).SetSelectCursor(show);
}

void LegacyUIScriptChoiceList::SetListViewShowSelectCursor(bool show) {
    _scrollAreaInputNavigation.SetListViewShowSelectCursor(show);
    ShowCursor(_scrollAreaInputNavigation.GetListViewSelectCursorIndex(), show);
}

void LegacyUIScriptChoiceList::SetListViewSelectCursorByIndex(std::int32_t index) {
    _scrollAreaInputNavigation.SetListViewSelectCursorByIndex(index);
}

void LegacyUIScriptChoiceList::SetListViewDefaultSelectCursorAndScroll() {
    // An index of -1 stands for no selection, the only valid state of an empty list.
    SetListViewSelectCursorByIndex(_scrollArea.GetDataCount() > 0 ? 0 : -1);
    _scrollAreaInputNavigation.SetListViewSelectCursorScrollPosition();
}

// Takes the first row with the tag. Without a match the cursor stays where it is, or goes to row 0
// if there was none: max(-1, 0) is 0. If the index doesn't change, the list isn't scrolled either.
void LegacyUIScriptChoiceList::SetListViewDefaultSelectCursorAndScrollByTag(std::int32_t tag) {
    const std::int32_t cursor = _scrollAreaInputNavigation.GetListViewSelectCursorIndex();
    const std::int32_t count = _scrollArea.GetDataCount();
    std::int32_t index = 0;
    while (index < count && _scrollArea.GetData(index).tag != tag)
        ++index;
    if (index == count)
        index = count == 0 ? -1 : std::max(cursor, 0);
    if (index == cursor)
        return;
    SetListViewSelectCursorByIndex(index);
    _scrollAreaInputNavigation.SetListViewSelectCursorScrollPosition();
}

// The pointer refers to the list's own data, so don't keep it across UpdateData.
const UIScriptChoiceItemData* LegacyUIScriptChoiceList::GetListViewSelectCursorData() {
    return _scrollAreaInputNavigation.HasListViewSelectCursor()
               ? &_scrollArea.GetData(_scrollAreaInputNavigation.GetListViewSelectCursorIndex())
               : nullptr;
}

void LegacyUIScriptChoiceList::InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    _scrollAreaInputNavigation.InputNavigationMove(event);
}

void LegacyUIScriptChoiceList::InputNavigationSubmit() {
    if (const UIScriptChoiceItemData* row = GetListViewSelectCursorData())
        Choose(*row);
}

void LegacyUIScriptChoiceList::ShowHints(LegacyUIMenuInputButtonHintList& hintList) {
    using HintType = LegacyUIMenuInputButtonHintType;
    const UIScriptChoiceItemData* const row = GetListViewSelectCursorData();
    const bool hasButton = row && row->buttonType != UIScriptChoiceItemData::ButtonType::None;
    const auto add = [&](HintType type, std::string_view text) {
        hintList.AddHintData(LegacyUIMenuInputActionSet::CreateMenuInputButtonHintData(type), text);
    };
    // This runs again after each cursor move, so the old hints have to go first or they would pile
    // up.
    hintList.ClearHint();
    add(HintType::MenuConfirm,
        hasButton ? row->buttonText : _message.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_MENU_CONFIRM));
    add(HintType::MenuBack, _message.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_MENU_BACK));
    hintList.Apply();
    // The pointer acts as a flag here: without a selected row, confirm has nothing to act on.
    hintList.SetHintEnableColor(HintType::MenuConfirm, row);
}

LegacyUIScriptChoiceList::PrevScrollData LegacyUIScriptChoiceList::GetScrollData() const {
    return {_scrollArea.GetContentRectTransform().GetAnchoredPosition(),
            _scrollAreaInputNavigation.GetListViewSelectCursorIndex(), _scrollAreaInputNavigation.GetListViewTop()};
}

// Call this after UpdateData, since the position and both indexes refer to the rows of the list.
void LegacyUIScriptChoiceList::SetScrollData(const PrevScrollData& data) {
    _scrollArea.SetScrollPosition(data.scrollPosition.x, data.scrollPosition.y);
    SetListViewSelectCursorByIndex(data.listViewSelectCursorIndex);
    _scrollAreaInputNavigation.SetListViewTop(data.listViewTop);
}

} // namespace game

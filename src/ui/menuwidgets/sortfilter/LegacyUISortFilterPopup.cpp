/*
 * Shows a scrolling grid of buttons in which the player picks one sort entry or several filter
 * entries. Entries are first laid out as plain data. Open then sizes the content and starts the
 * animation, and UpdateItem binds a small set of reused buttons to the data that is in view.
 * Pointer and key input both end in SelectItem, which changes _selected and redraws the marks. The
 * menu polls GetPushedButtonType for the result, and Open keeps a copy of the selection so that a
 * cancel can restore it.
 */
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterPopup.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/math/EaseHelper.h"
#include "core/sound/SoundManager.h"
#include "data/player/KeyConfig.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/UICanvas.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using Button = LegacyUIFilterButton;

// Entry positions are button centers, so the first one lies half a button from the top left
// corner. The same value converts a center to a corner and half a height to a bottom edge.
constexpr engine::Vector2 firstPlace{Button::Width / 2.f, Button::Height / 2.f};
// Opacity of the black image once the popup is fully open.
constexpr float darkness = 0.5f;

} // namespace

// The window and the scroll area are children of _animationObject and scale with it, so that
// member must be declared, and thus constructed, before them.
LegacyUISortFilterPopup::LegacyUISortFilterPopup(SortFilterTypeCategory type, UICanvas& uiCanvas,
                                                 const FieldMessageResource& message, const LegacyUICreator& uiCreator)
    : _message(message),
      _type(type),
      _back(LegacyUIRawImage::ImageType::Normal, uiCreator),
      _animationObject(uiCanvas.getTransform(), "SortFilterPopup"),
      _window(_animationObject.GetTransform(), uiCreator),
      _scrollArea(_animationObject.GetTransform(), "ScrollArea"),
      _nextPlace(firstPlace) {
    _back.SetParent(uiCanvas.getTransform());
    // Taking over the sibling index of the popup moves the popup one place further, so the dark
    // image is drawn behind it.
    _back.GetRectTransform().SetSiblingIndex(_animationObject.GetTransform().GetSiblingIndex());
    _back.SetAnchor(RectTransformAnchor::StretchWidth | RectTransformAnchor::StretchHeight);
    // With stretched anchors the size is relative to the canvas, so zero covers it exactly.
    _back.SetSize(0, 0);
    _back.SetActive(false);

    _animationObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::Custom);
    // The popup is its own animation listener: the Update and End functions below are called
    // through these interfaces.
    _animationObject.SetOpenObject(this);
    _animationObject.SetCloseObject(this);
    _animationObject.SetLoopObject(this);
    _animationObject.SetSize(Width, Height);
    _window.SetSize(Width, Height);
    _window.CreateYesNo(message.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_ENTER),
                        message.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_CANCEL), false);

    _scrollArea.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical, Button::Width, Button::Height,
                                       ScrollAreaWidth, ScrollAreaHeightFilter, *this, uiCreator);
    _scrollArea.SetPosition(0, 23);
    // Twelve buttons make four rows of three. Longer lists reuse them while scrolling, so a
    // button's index isn't the index of its entry.
    _scrollArea.CreateMenuItems(
        12, [&] { return std::make_unique<Button>(_scrollArea.GetContentRectTransform(), uiCreator); });
    _scrollArea.AttachInputNavigation(_scrollAreaInputNavigation);
    // The callbacks capture `this`, so the popup must stay at its address. The deleted copy
    // constructor also prevents moves.
    _scrollAreaInputNavigation.selectCallback = [this](std::int32_t index) {
        ShowCursor(index, _scrollAreaInputNavigation.GetListViewShowSelectCursor());
    };
    _scrollAreaInputNavigation.deselectCallback = [this](std::int32_t index) { ShowCursor(index, false); };
    _scrollAreaInputNavigation.calcItemBoundsCallback = [this](std::int32_t index) {
        const engine::Vector2 corner = _scrollArea.GetData(index).position - firstPlace;
        return engine::Rect{corner.x, corner.y, Button::Width, Button::Height};
    };
    // _inputNavigation reads the keys, while _scrollAreaInputNavigation owns the cursor, so moves
    // are passed on from one to the other.
    _inputNavigation.moveCallback = [this](const LegacyUIMenuInputNavigationMoveEvent& event) {
        _scrollAreaInputNavigation.InputNavigationMoveSpecify(event);
    };
    _inputNavigation.submitCallback = [this] {
        if (_scrollAreaInputNavigation.HasListViewSelectCursor())
            SelectItem(_scrollAreaInputNavigation.GetListViewSelectCursorIndex());
    };
    _animationObject.SetActive(false);
}

// Children go before their parent: the scroll area hangs below the transform of _animationObject.
void LegacyUISortFilterPopup::Destroy() {
    _scrollArea.Destroy();
    _animationObject.Destroy();
    _back.Destroy();
}

// Adding entries

void LegacyUISortFilterPopup::InitSortFilter(std::string_view title) {
    _window.SetTitle(title);
    _scrollArea.ClearData();
    // Without this reset, the new entries would continue below the removed ones. _kind isn't
    // changed here, so a later Begin for the same kind still returns false.
    _nextPlace = firstPlace;
}

void LegacyUISortFilterPopup::AddEntries(std::span<const SortFilterEntry> entries, const Message& labels,
                                         std::int32_t group, Line line) {
    // The exchange hands the requested line to the first entry and Line::Same to all later ones.
    for (const SortFilterEntry& entry : entries)
        AddSortFilter(entry.type, group, labels.GetMessage(entry.label), std::exchange(line, Line::Same) == Line::New);
}

// The category decides only the title and the extra buttons. How a press is handled depends on
// _type, so the two must agree.
void LegacyUISortFilterPopup::ClearFor(SortFilterTypeCategory category) {
    const bool isFilter = category == SortFilterTypeCategory::Filter;
    InitSortFilter(_message.fieldMessage.GetMessage(isFilter ? FieldMsgNo::FIELD_MSG_FILTER_POPUP_TITLE
                                                             : FieldMsgNo::FIELD_MSG_SORT_POPUP_TITLE));
    if (isFilter)
        AddAllSelectAndAllDeselect();
}

// Both buttons have type 0, which a normal entry may also use. Code that searches a filter by type
// must therefore check selectType too.
void LegacyUISortFilterPopup::AddAllSelectAndAllDeselect() {
    const Message& message = _message.fieldMessage;
    AddSortFilter(SelectType::SelectAll, 0, 0, message.GetMessage(FieldMsgNo::FIELD_MSG_SORT_FILTER_SELECT_ALL), false);
    AddSortFilter(SelectType::DeselectAll, 0, 0, message.GetMessage(FieldMsgNo::FIELD_MSG_SORT_FILTER_DESELECT_ALL),
                  false);
}

// Adds an entry to the current row. If `isNewLine` is set, begins a new row below a gap.
void LegacyUISortFilterPopup::AddSortFilter(SelectType selectType, std::int32_t type, std::int32_t group,
                                            std::string text, bool isNewLine) {
    if (isNewLine) {
        // After a full row, _nextPlace is already at the start of the next one, so only the gap of
        // 20 is added. After a partly filled row, the height of that row is added as well. Either
        // way the gap looks the same.
        const bool isRowEmpty = _nextPlace.x == firstPlace.x;
        _nextPlace = {firstPlace.x, _nextPlace.y + NewLineOffset + (isRowEmpty ? 0 : Button::Height)};
    }
    // The count before the insertion becomes the entry's allIndex, which therefore equals its
    // position in the data. Selection and cursor rely on this.
    _scrollArea.AddData({_scrollArea.GetDataCount(), selectType, _nextPlace, {type, group, std::move(text)}});
    _nextPlace.x += Button::Width;
    // Compares the center of the next button with the width of 576. With buttons 192 wide, for
    // example, the centers are 96, 288 and 480, and the next, 672, wraps.
    if (_nextPlace.x > ScrollAreaWidth)
        _nextPlace = {firstPlace.x, _nextPlace.y + Button::Height};
}

void LegacyUISortFilterPopup::CreateList() {
    float height = 0;
    // The content ends at the bottom edge of the lowest entry. _nextPlace can't be used for this,
    // because after a full row it already points to an empty one. Without entries the height is 0.
    for (std::int32_t i = 0; i < _scrollArea.GetDataCount(); ++i)
        height = std::max(height, _scrollArea.GetData(i).position.y + firstPlace.y);
    _scrollArea.SetContentSize(ScrollAreaWidth, height);
    _scrollArea.InitListSpecify();
}

// A reused button still shows the state of its previous entry, so the mark and the cursor must be
// set again along with the data.
void LegacyUISortFilterPopup::UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) {
    Button& button = _scrollArea.GetItem(viewIndex);
    const UIFilterButtonData& data = _scrollArea.GetData(dataIndex);
    button.SetData(data);
    button.SetPosition(data.position.x, data.position.y);
    button.SetSelected(IsSelected(data));
    button.SetSelectCursor(dataIndex == _scrollAreaInputNavigation.GetListViewSelectCursorIndex() &&
                           _scrollAreaInputNavigation.GetListViewShowSelectCursor());
}

// Selecting entries

bool LegacyUISortFilterPopup::IsSelected(const UIFilterButtonData& data) const {
    if (data.selectType != SelectType::Normal)
        return false;
    // A sort compares positions, a filter compares types and ignores the group. Filter entries
    // with equal types would thus be marked together.
    if (_type == SortFilterTypeCategory::Sort)
        return data.allIndex == _selected.index;
    return std::ranges::find(_selected.filter, data.sortFilterType.type, &SortFilterTypeData::type) !=
           _selected.filter.end();
}

// Refreshes all buttons, since one press can change several: a sort also unmarks the old entry,
// and SelectAll marks the whole list.
void LegacyUISortFilterPopup::ShowSelection() {
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        _scrollArea.GetItem(i).SetSelected(IsSelected(_scrollArea.GetItem(i).itemData));
}

// Searches the current entries, so they must be added first. The first match wins, and without one
// the old index stays.
void LegacyUISortFilterPopup::SetSelectedIndexByTag(std::int32_t type) {
    for (std::int32_t i = 0; i < _scrollArea.GetDataCount(); ++i)
        if (_scrollArea.GetData(i).sortFilterType.type == type) {
            _selected.index = i;
            return;
        }
}

// Keeps the order of `filter`, but stores the popup's own group and text for each type. Call it
// after the entries are added, as an empty popup would drop everything.
void LegacyUISortFilterPopup::SetFilterData(const std::vector<SortFilterTypeData>& filter) {
    std::vector<SortFilterTypeData> found;
    for (const SortFilterTypeData& chosen : filter)
        for (std::int32_t i = 0; i < _scrollArea.GetDataCount(); ++i) {
            const UIFilterButtonData& data = _scrollArea.GetData(i);
            if (data.selectType == SelectType::Normal && data.sortFilterType.type == chosen.type) {
                found.push_back(data.sortFilterType);
                break;
            }
        }
    // Replaced only after the loop, so `filter` may refer to the current selection itself.
    _selected.filter = std::move(found);
}

// Starts from an empty list to avoid duplicates, so the result is in display order and not in the
// order of earlier presses.
void LegacyUISortFilterPopup::SelectAll() {
    _selected.filter.clear();
    for (std::int32_t i = 0; i < _scrollArea.GetDataCount(); ++i)
        if (_scrollArea.GetData(i).selectType == SelectType::Normal)
            _selected.filter.push_back(_scrollArea.GetData(i).sortFilterType);
}

// Also resets the index to 0, which in a sort popup selects the first entry.
void LegacyUISortFilterPopup::DeselectAll() { _selected = {}; }

void LegacyUISortFilterPopup::ToggleFilter(const SortFilterTypeData& data) {
    const auto found = std::ranges::find(_selected.filter, data.type, &SortFilterTypeData::type);
    if (found != _selected.filter.end())
        _selected.filter.erase(found);
    else
        _selected.filter.push_back(data);
}

void LegacyUISortFilterPopup::SelectItem(std::int32_t index) {
    const UIFilterButtonData& data = _scrollArea.GetData(index);
    if (_type == SortFilterTypeCategory::Sort) {
        // Stores the new index in any case. Pressing the entry that is already selected ends here,
        // without a sound.
        if (std::exchange(_selected.index, index) == index)
            return;
    } else if (data.selectType == SelectType::SelectAll) {
        SelectAll();
    } else if (data.selectType == SelectType::DeselectAll) {
        DeselectAll();
    } else {
        ToggleFilter(data.sortFilterType);
    }
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    ShowSelection();
}

// Looks up the button under the pointer, and does nothing if the release was outside all of them.
void LegacyUISortFilterPopup::OnPointerUp(const engine::PointerEvent& event, std::int32_t /*viewIndex*/) {
    const Button* const button = _scrollArea.FindItem(event);
    if (!button)
        return;
    // Moves the cursor along only if there is one, so pointer input alone doesn't make it appear.
    if (_scrollAreaInputNavigation.HasListViewSelectCursor())
        _scrollAreaInputNavigation.OnPointerUpSpecify(button->itemData.allIndex);
    SelectItem(button->itemData.allIndex);
}

// Handling buttons and the cursor

LegacyUISortFilterPopup::PushedButtonType LegacyUISortFilterPopup::GetPushedButtonType() {
    // Input during the opening or closing animation is ignored, so the menu can't get a second
    // result while the popup closes.
    if (_animationObject.IsAnimation())
        return PushedButtonType::None;
    const std::int32_t button = _window.GetPushedExtensionButtonType();
    // Cancel is checked before key input is handled, so it wins over a confirmation in the same
    // frame.
    if (_window.GetPushedFlagCloseButton() || button == LegacyUIPopupWindow::No) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
        return PushedButtonType::Close;
    }
    UpdateInputNavigation();
    // The exchange comes first so that the flag is cleared even if the Yes button was pressed too.
    // Otherwise it could cause another decision later.
    if (!std::exchange(_isDecided, false) && button != LegacyUIPopupWindow::Yes)
        return PushedButtonType::None;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    return PushedButtonType::Decision;
}

void LegacyUISortFilterPopup::UpdateInputNavigation() {
    // The confirm key is checked only if Update returns false, and not at all while the cursor is
    // hidden.
    if (_scrollAreaInputNavigation.GetListViewShowSelectCursor() && !_inputNavigation.Update(&_window.GetListener()))
        _isDecided = LegacyUIMenuInputActionSet::ActionDown(MenuInputActionType::MenuContext1, &_window.GetListener());
}

void LegacyUISortFilterPopup::SetInputControlTarget(bool target) {
    // Set before the cursor moves, because UpdateItem and selectCallback read this flag to decide
    // whether to draw it.
    _scrollAreaInputNavigation.SetListViewShowSelectCursor(target);
    ShowCursor(_scrollAreaInputNavigation.GetListViewSelectCursorIndex(), target);
    if (!target)
        return;
    _inputNavigation.Reset();
    // Each time the popup gets input, the cursor starts at the first entry, or at -1 if there is
    // none.
    _scrollAreaInputNavigation.SetListViewSelectCursorByIndex(_scrollArea.GetDataCount() > 0 ? 0 : -1);
    _scrollAreaInputNavigation.SetListViewSelectCursorScrollPositionSpecify();
}

// Compares the entry index, as buttons are reused, and skips inactive ones. If the entry is
// scrolled out of view nothing happens here, and UpdateItem draws the cursor once it appears.
void LegacyUISortFilterPopup::ShowCursor(std::int32_t index, bool show) {
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        if (Button& button = _scrollArea.GetItem(i); button.IsActive() && button.itemData.allIndex == index)
            button.SetSelectCursor(show);
}

void LegacyUISortFilterPopup::SetEnableControl(bool enabled) {
    _scrollArea.SetEnableControl(enabled);
    _window.SetEnableControl(enabled);
}

// Opening and closing

void LegacyUISortFilterPopup::Open() {
    // Saved here for RestoreSelectedIndex, so the menu must set the current selection before it
    // calls Open.
    _prevSelected = _selected;
    CreateList();
    StartOpenAnimation();
}

void LegacyUISortFilterPopup::StartOpenAnimation() {
    // Starts at zero so that the popup isn't visible at full size before the first animation step.
    _animationObject.SetScale(0, 0);
    _animationObject.StartOpenAnimation();
    SetEnableControl(true);
    _back.SetActive(true);
}

// The dark image stays active here, since it still has to fade out. UpdateCloseAnimation hides it
// at the end.
void LegacyUISortFilterPopup::StartCloseAnimation() {
    _animationObject.StartCloseAnimation();
    SetEnableControl(false);
}

void LegacyUISortFilterPopup::UpdateOpenAnimation(float t) {
    // This easing rises slightly above 1 before it settles, so the popup briefly grows past its
    // final size.
    const float scale = EaseHelper::BackEaseOut(t);
    _animationObject.SetScale(scale, scale);
    _back.SetColor({0, 0, 0, darkness * t});
}

void LegacyUISortFilterPopup::UpdateCloseAnimation(float t) {
    // Shrinks slowly at first and then faster, while the darkness fades evenly. At t = 0.5 the
    // scale is 0.75 and the opacity 0.25.
    _animationObject.SetScale(1 - t * t, 1 - t * t);
    _back.SetColor({0, 0, 0, darkness * (1 - t)});
    if (t >= 1)
        _back.SetActive(false);
}

} // namespace game

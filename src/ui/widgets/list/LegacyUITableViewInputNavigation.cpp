/*
 * Turns direction input into a new selected row and scrolls the table to show it. The Find
 * functions compute the target without changing state; the move functions then store it with
 * SetListViewSelectCursorByIndex and call a scroll function, which reads the stored index. The
 * cursor index counts rows, while _listViewTop counts lines, which can hold several rows. Sizes,
 * data count and scroll position are read from the table on use, so Attach must come first.
 */
#include "ui/widgets/list/LegacyUITableViewInputNavigation.h"

#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "engine/canvas/RectTransform.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/input/LegacyUIMenuInputNavigation.h"
#include "ui/widgets/list/LegacyUITableView.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace game {

using MoveEvent = LegacyUIMenuInputNavigationMoveEvent;

namespace {

// Returns the scroll offset, along one axis, at which the range between `from` and `to` is visible. Changes the current
// `offset` no more than necessary.
float FollowCursor(float offset, float from, float to, float view, float content) {
    // With a view of 300 at offset 100, a range from 380 to 440 gives 440 - 300 = 140. Limiting
    // `to` to the content keeps the view from going past its end.
    if (from < offset)
        return from;
    return to > offset + view ? std::min(to, content) - view : offset;
}

} // namespace

bool LegacyUITableViewInputNavigation::IsData(std::int32_t index) const {
    return index >= 0 && index < _scrollArea->GetDataCount();
}

// The minimum of 1 matters because other functions divide by this number.
std::int32_t LegacyUITableViewInputNavigation::GetItemsInLine() const {
    return std::max(_scrollArea->IsVerticalBasedScroll() ? _scrollArea->GetColumnCount() : _scrollArea->GetRowCount(),
                    1);
}

std::int32_t LegacyUITableViewInputNavigation::GetListViewCount() const {
    if (_listViewCount > 0)
        return _listViewCount;
    // Integer division drops a partly visible line: a height of 250 with items of 60 gives 4.
    const engine::Vector2 size = _scrollArea->GetSize();
    return std::max(_scrollArea->IsVerticalBasedScroll()
                        ? static_cast<std::int32_t>(size.y) / _scrollArea->GetItemHeight()
                        : static_cast<std::int32_t>(size.x) / _scrollArea->GetItemWidth(),
                    1);
}

// Reports the old row before the index changes and the new row after it. Setting the same valid
// index again calls both callbacks.
void LegacyUITableViewInputNavigation::SetListViewSelectCursorByIndex(std::int32_t index) {
    if (deselectCallback && HasListViewSelectCursor())
        deselectCallback(_listViewSelectCursorIndex);
    _listViewSelectCursorIndex = index;
    if (selectCallback && HasListViewSelectCursor())
        selectCallback(index);
}

// With 20 rows, one per line, and 5 lines in view, the result is between 0 and 15. The inner limit
// to 0 keeps the bounds of std::clamp in order when everything fits.
std::int32_t LegacyUITableViewInputNavigation::LimitTop(std::int32_t top) const {
    return std::clamp(top, 0, std::max(_scrollArea->GetDataCount() / GetItemsInLine() - GetListViewCount(), 0));
}

std::int32_t LegacyUITableViewInputNavigation::KeepInView(Place place) const {
    return LegacyUIUtil::CalcListViewTop(GetItemsInLine(), place.top, GetListViewCount(), place.index, 0);
}

void LegacyUITableViewInputNavigation::SetListViewTopFromSelectCursor() {
    _listViewTop = KeepInView({_listViewSelectCursorIndex, LimitTop(_listViewTop)});
}

void LegacyUITableViewInputNavigation::SetListViewTopFromScrollPosition() {
    const engine::Vector2 position = _scrollArea->GetContentRectTransform().GetAnchoredPosition();
    _listViewTop = _scrollArea->IsVerticalBasedScroll()
                       ? static_cast<std::int32_t>(position.y) / _scrollArea->GetItemHeight()
                       : static_cast<std::int32_t>(-position.x) / _scrollArea->GetItemWidth();
    SetListViewTopFromSelectCursor();
}

void LegacyUITableViewInputNavigation::SetListViewSelectCursorScrollPosition() {
    _listViewTop = KeepInView({_listViewSelectCursorIndex, _listViewTop});
    _scrollArea->SetScrollPositionByDataIndex(GetItemsInLine() * _listViewTop);
}

void LegacyUITableViewInputNavigation::SetListViewSelectCursorFreeScrollPosition() {
    _listViewTop = KeepInView({_listViewSelectCursorIndex, _listViewTop});
    if (HasListViewSelectCursor())
        ScrollTo(DefaultCalcItemBounds(_listViewSelectCursorIndex));
}

void LegacyUITableViewInputNavigation::SetListViewSelectCursorScrollPositionSpecify() {
    if (HasListViewSelectCursor())
        ScrollTo(GetBounds(_listViewSelectCursorIndex));
}

engine::Rect LegacyUITableViewInputNavigation::GetBounds(std::int32_t index) const {
    return calcItemBoundsCallback ? calcItemBoundsCallback(index) : DefaultCalcItemBounds(index);
}

engine::Rect LegacyUITableViewInputNavigation::DefaultCalcItemBounds(std::int32_t index) const {
    const std::int32_t line = index / GetItemsInLine(), inLine = index % GetItemsInLine();
    const bool isVertical = _scrollArea->IsVerticalBasedScroll();
    const auto width = static_cast<float>(_scrollArea->GetItemWidth());
    const auto height = static_cast<float>(_scrollArea->GetItemHeight());
    return {static_cast<float>(isVertical ? inLine : line) * width,
            static_cast<float>(isVertical ? line : inLine) * height, width, height};
}

void LegacyUITableViewInputNavigation::ScrollTo(const engine::Rect& bounds) {
    const engine::Vector2 view = _scrollArea->GetSize(), content = _scrollArea->GetContentSize();
    engine::Vector2 position = _scrollArea->GetContentRectTransform().GetAnchoredPosition();
    if (_scrollArea->CanScrollVertical())
        position.y = FollowCursor(position.y, bounds.y, bounds.Top(), view.y, content.y);
    // Scrolling right makes the anchored x negative, so the sign is changed for the calculation
    // and then changed back.
    if (_scrollArea->CanScrollHorizontal())
        position.x = -FollowCursor(-position.x, bounds.x, bounds.Right(), view.x, content.x);
    _scrollArea->SetScrollPosition(position.x, position.y);
}

// Selects before scrolling, because the scroll functions read the stored cursor and top line. If
// the target is the current row, nothing happens. A horizontal table ignores `isValid`.
void LegacyUITableViewInputNavigation::InputNavigationMove(const MoveEvent& event, const OnValidDataCallback& isValid) {
    const Place next = _scrollArea->IsVerticalBasedScroll() ? FindVertical(event, isValid) : FindHorizontal(event);
    if (next.index == _listViewSelectCursorIndex)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CURSORMOVE);
    SetListViewSelectCursorByIndex(next.index);
    _listViewTop = next.top;
    if (_scrollArea->GetScrollDirection() == LegacyUITableView::ScrollDirection::Both)
        SetListViewSelectCursorFreeScrollPosition();
    else
        SetListViewSelectCursorScrollPosition();
}

LegacyUITableViewInputNavigation::Place LegacyUITableViewInputNavigation::FindHorizontal(const MoveEvent& event) const {
    const std::int32_t right = event.GetStepX(), down = event.GetStepY();
    // Items of one line lie below each other here, so down is passed before right. The scroll
    // function adapts the top line later.
    return {LegacyUIUtil::CalcListInputMove(GetItemsInLine(), _scrollArea->GetDataCount(), _listViewSelectCursorIndex,
                                            down, right, false, event.wasPressed),
            _listViewTop};
}

LegacyUITableViewInputNavigation::Place LegacyUITableViewInputNavigation::FindVertical(
    const MoveEvent& event, const OnValidDataCallback& isValid) const {
    const Place start{_listViewSelectCursorIndex, _listViewTop};
    const std::int32_t count = _scrollArea->GetDataCount();
    const auto move = [&](Place from, std::int32_t right, std::int32_t down) {
        LegacyUIUtil::CalcVerticalListInputMove(GetItemsInLine(), count, from.index, right, down, false,
                                                event.wasPressed, from.top, GetListViewCount());
        return from;
    };
    // Returns the first row from `at` on that can be selected, or `start` if there is none.
    const auto search = [&](Place at, std::int32_t right, std::int32_t down) {
        // Ends when the move comes back to the start or after `count` tries, so a list without
        // selectable rows cannot loop forever.
        for (std::int32_t i = 0; i < count && at.index != start.index; ++i) {
            if (!isValid || isValid(at.index))
                return at;
            at.top = KeepInView({at.index, LimitTop(at.top)});
            at = move(at, right, down);
        }
        return start;
    };
    const std::int32_t right = event.GetStepX(), down = event.GetStepY();
    // Left and right are multiplied by the lines in view for this first move, while the search
    // after it uses single steps.
    const Place first = move(start, right * GetListViewCount(), down);
    Place found = search(first, right, down);
    // If a jump left or right finds nothing selectable further on, the search turns back from
    // where the jump landed.
    if (found.index == start.index && right != 0)
        found = search(first, -right, 0);
    if (found.index == 1 && isValid && !isValid(0))
        found.top = 0; // also show the heading above the first row
    return found;
}

void LegacyUITableViewInputNavigation::InputNavigationMoveSpecify(const MoveEvent& event,
                                                                  const OnValidDataCallback& isValid) {
    const std::int32_t right = event.GetStepX(), down = event.GetStepY();
    if (!_scrollArea->IsVerticalBasedScroll() || (right == 0 && down == 0))
        return;
    // Without a cursor, a press in any direction takes the first selectable row, as row 0 is
    // already one row away from -1. If both axes are set, the vertical one wins.
    const std::int32_t next = !HasListViewSelectCursor() ? FindPage(-1, 1, 1, isValid)
                              : down != 0                ? FindNearest(down, event.wasPressed, isValid)
                                          : FindPage(_listViewSelectCursorIndex, right, GetRowsInPage(), isValid);
    if (next == _listViewSelectCursorIndex)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CURSORMOVE);
    SetListViewSelectCursorByIndex(next);
    SetListViewSelectCursorScrollPositionSpecify();
}

std::int32_t LegacyUITableViewInputNavigation::GetRowsInPage() const {
    return _scrollArea->GetColumnCount() == 1
               ? static_cast<std::int32_t>(_scrollArea->GetSize().y) / _scrollArea->GetItemHeight()
               : 1;
}

// Returns the row that is `page` rows away, or the last row before it that can be selected.
std::int32_t LegacyUITableViewInputNavigation::FindPage(std::int32_t from, std::int32_t step, std::int32_t page,
                                                        const OnValidDataCallback& isValid) const {
    std::int32_t found = _listViewSelectCursorIndex;
    for (std::int32_t i = from + step; IsData(i); i += step) {
        // A skipped row does not end the search: with a page of 4 from row 10 and a heading at 14,
        // row 15 is taken. If nothing selectable follows, the last row found before it remains.
        if (isValid && !isValid(i))
            continue;
        found = i;
        if ((i - from) * step >= page)
            break;
    }
    return found;
}

// Returns the nearest row above or below that can be selected. If there are several in the same line, selects the one
// nearest to the cursor's column. With `isAround`, the search wraps around the ends.
std::int32_t LegacyUITableViewInputNavigation::FindNearest(std::int32_t step, bool isAround,
                                                           const OnValidDataCallback& isValid) const {
    const std::int32_t count = _scrollArea->GetDataCount(), cursor = _listViewSelectCursorIndex;
    const engine::Rect from = GetBounds(cursor);
    std::int32_t found = cursor;
    float nearest = std::numeric_limits<float>::max(), nearestAside = nearest;
    for (std::int32_t i = 1; i < count; ++i) {
        // Adding `count` avoids a negative index when moving up: with 10 rows, cursor 1 and i = 3,
        // the result is 8.
        const std::int32_t index = (cursor + i * step + count) % count;
        const engine::Rect at = GetBounds(index);
        float distance = (at.y - from.y) * static_cast<float>(step);
        // Rows behind the cursor count as following after the end: with a content height of 600,
        // going down from y = 540 to y = 0 gives -540 + 600 = 60. Without wrapping, they are
        // skipped below.
        if (distance <= 0 && isAround)
            distance += _scrollArea->GetContentSize().y;
        // Relies on the rows being ordered by y, so that nothing nearer can follow once a
        // candidate is found.
        if (distance > nearest)
            break;
        const float aside = std::abs(at.x - from.x);
        if (distance <= 0 || (distance == nearest && aside >= nearestAside) || (isValid && !isValid(index)))
            continue;
        found = index;
        nearest = distance;
        nearestAside = aside;
    }
    return found;
}

// The cursor is set first because computing the top line also takes the cursor into account. The
// table itself is not scrolled.
void LegacyUITableViewInputNavigation::OnPointerUp(std::int32_t index) {
    SetListViewSelectCursorByIndex(index);
    SetListViewTopFromScrollPosition();
}

} // namespace game

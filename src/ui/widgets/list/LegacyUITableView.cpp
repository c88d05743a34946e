/*
 * Shows a long list with a few cells by turning the offset of the content into the index that the
 * first cell should have. Init sets the layout and goes back to the first row; afterwards
 * RecycleItems runs on each update or scroll, rotates cells from one end of _items to the other,
 * and has the listener refill them. The cell at position i shows index _viewIndex + i, so each
 * rotation must go together with a change of _viewIndex. Offsets and centres grow towards the end
 * of the list in both directions.
 */
#include "ui/widgets/list/LegacyUITableView.h"

#include "engine/canvas/RectTransform.h"
#include "engine/canvas/ScrollRect.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace game {

void LegacyUITableView::SetScrollDirection(ScrollDirection direction) {
    _scrollDirection = direction;
    _scrollRect->vertical = CanScrollVertical();
    _scrollRect->horizontal = CanScrollHorizontal();
}

void LegacyUITableView::SetScrollChangedListener(UITableViewScrollChangedListener& listener) {
    _scrollRect->AddChangeListener([&listener](engine::Vector2 position) { listener.OnScrollChanged(position); });
}

void LegacyUITableView::Init(std::int32_t xNum, std::int32_t yNum, std::int32_t dataNum) {
    _layoutType = LayoutType::Table;
    Restart();
    SetItemNum(xNum, yNum, dataNum);
    LocateScrollItems();
}

void LegacyUITableView::Init(std::int32_t dataNum) {
    _layoutType = LayoutType::Specify;
    // Restart moves the content back to 0, and RecycleSpecified must not take that for a scroll.
    _diffScrollPosition = 0;
    Restart();
    SetDataCount(dataNum);
    // Without a grid, LocateScrollItems and SetScrollPositionByDataIndex return early instead of
    // dividing by 0.
    _rowCount = _columnCount = 0;
}

void LegacyUITableView::SetItemNum(std::int32_t xNum, std::int32_t yNum, std::int32_t dataNum) {
    SetContentSize(2 * _padding.x + static_cast<float>(xNum) * static_cast<float>(_itemWidth),
                   2 * _padding.y + static_cast<float>(yNum) * static_cast<float>(_itemHeight));
    SetDataCount(dataNum);
    _rowCount = yNum;
    _columnCount = xNum;
}

void LegacyUITableView::ClearItems() {
    for (const auto& item : _items)
        item->PreDestroyCalledFromTableView();
    DestroyItems();
}

void LegacyUITableView::LocateScrollItems() {
    if (_rowCount < 1 || _columnCount < 1 || _layoutType == LayoutType::Specify)
        return;
    std::int32_t index = _viewIndex;
    for (const auto& item : _items) {
        const float along = GetLineCentre(GetLine(index));
        const auto slot = static_cast<float>(Wrap(index, GetItemsInLine())) + 0.5f;
        if (IsVerticalBasedScroll())
            item->SetPosition(_padding.x + slot * static_cast<float>(_itemWidth), along);
        else
            item->SetPosition(along, _padding.y + slot * static_cast<float>(_itemHeight));
        ++index;
    }
}

void LegacyUITableView::SetScrollPosition(float x, float y) {
    GetContentRectTransform().SetAnchoredPosition({x, y});
    StopMovement();
}

void LegacyUITableView::SetScrollNormalizedPosition(engine::Vector2 position) {
    _scrollRect->SetNormalizedPosition(position);
}

void LegacyUITableView::SetScrollPositionByDataIndex(std::int32_t dataIndex) {
    if (_rowCount < 1 || _columnCount < 1)
        return;
    // With 3 columns, index 7 gives row 2 and column 1. In a horizontal table a line is a column,
    // so the two are swapped. The clamp keeps the last rows from scrolling too far: with 10 rows
    // of 72 in a view of 216, row 9 gives 504 instead of 648.
    std::int32_t row = dataIndex / GetItemsInLine(), column = dataIndex % GetItemsInLine();
    if (!IsVerticalBasedScroll())
        std::swap(row, column);
    const engine::Vector2 hidden = GetContentSize() - GetSize();
    const auto place = [](std::int32_t number, std::int32_t length, float end) {
        return std::clamp(static_cast<float>(number) * static_cast<float>(length), 0.f, std::max(end, 0.f));
    };
    SetScrollPosition(-place(column, _itemWidth, hidden.x), place(row, _itemHeight, hidden.y));
}

bool LegacyUITableView::IsDrag(engine::Vector2 moved) const {
    return (_scrollDirection == ScrollDirection::Both ? engine::Length(moved) : std::abs(GetLength(moved))) >
           DragThreshold;
}

bool LegacyUITableView::IsLoop() const { return _scrollRect->movement == engine::ScrollMovement::Unrestricted; }

float LegacyUITableView::GetOffset() const {
    const engine::Vector2 position = GetContentRectTransform().GetAnchoredPosition();
    return IsVerticalBasedScroll() ? position.y : -position.x;
}

float LegacyUITableView::GetCentre(const LegacyUITableViewItemBase& item) const {
    const engine::Vector2 position = item.GetPosition();
    return IsVerticalBasedScroll() ? -position.y : position.x;
}

std::int32_t LegacyUITableView::GetLine(std::int32_t index) const {
    // Rounds down, unlike a plain division: with 3 cells in a line, index -1 gives (-1 - 2) / 3 =
    // -1, not 0.
    return (index - Wrap(index, GetItemsInLine())) / GetItemsInLine(); // a line can be negative if the table loops
}

float LegacyUITableView::GetLineCentre(std::int32_t line) const {
    return GetLength(_padding) + (static_cast<float>(line) + 0.5f) * static_cast<float>(GetItemLength());
}

LegacyUITableViewItemBase& LegacyUITableView::TakeLast() {
    std::rotate(_items.begin(), _items.end() - 1, _items.end());
    return *_items.front();
}

LegacyUITableViewItemBase& LegacyUITableView::TakeFirst() {
    std::rotate(_items.begin(), _items.begin() + 1, _items.end());
    return *_items.back();
}

void LegacyUITableView::RecycleItems() {
    if (_items.empty())
        return;
    if (_layoutType == LayoutType::Specify)
        RecycleSpecified();
    else if (_rowCount > 0 && _columnCount > 0 && GetItemLength() > 0)
        RecycleTable();
}

// Assigns the cells to the visible lines. If a line ends exactly at the start of the view, either this line or the next
// one can be the first.
void LegacyUITableView::RecycleTable() {
    const float lines = GetOffset() / static_cast<float>(GetItemLength());
    std::int32_t lowest = (static_cast<std::int32_t>(std::ceil(lines)) - 1) * GetItemsInLine();
    std::int32_t highest = static_cast<std::int32_t>(std::floor(lines)) * GetItemsInLine();
    // Keeps the cells within the list when the content is pulled beyond its ends. With 10 rows and
    // 5 cells, `lowest` is at most 5. If there are fewer rows than cells, it is negative and
    // _viewIndex can stay 0.
    if (!IsLoop()) {
        lowest = std::min(lowest, GetLineCount() * GetItemsInLine() - static_cast<std::int32_t>(_items.size()));
        highest = std::max(highest, 0);
    }
    if (_viewIndex > highest)
        SkipTurns(highest);
    else if (_viewIndex < lowest)
        SkipTurns(lowest);
    while (_viewIndex > highest) {
        LegacyUITableViewItemBase& item = TakeLast();
        --_viewIndex;
        ShowLine(item, _viewIndex);
    }
    while (_viewIndex < lowest) {
        LegacyUITableViewItemBase& item = TakeFirst();
        // The index hasn't advanced yet: if the cells show 0 to 4, the first one now gets 5.
        ShowLine(item, _viewIndex + static_cast<std::int32_t>(_items.size()));
        ++_viewIndex;
    }
}

// After a long scroll, advances _viewIndex in steps of the number of cells until it is near `viewIndex`. Otherwise,
// each cell would be filled several times, for lines that are already out of view.
void LegacyUITableView::SkipTurns(std::int32_t viewIndex) {
    const auto count = static_cast<std::int32_t>(_items.size());
    // Stops one turn early, because the jump itself fills nothing and each cell must still be
    // refilled. From 0 to 23 with 5 cells, `turns` is 4 and the index jumps to 15; the caller's
    // loop does the last 8 steps. Whole turns also keep each cell in its column.
    const std::int32_t turns = (viewIndex - _viewIndex) / count;
    if (turns != 0)
        _viewIndex += (turns > 0 ? turns - 1 : turns + 1) * count;
}

void LegacyUITableView::ShowLine(LegacyUITableViewItemBase& item, std::int32_t index) {
    const float along = GetLineCentre(GetLine(index));
    // Only the place along the scroll direction changes. GetPosition returns y with the opposite
    // sign of the one SetPosition takes, hence the minus below.
    const engine::Vector2 position = item.GetPosition();
    if (IsVerticalBasedScroll())
        item.SetPosition(position.x, along);
    else
        item.SetPosition(along, -position.y);
    _tableViewListener->UpdateItem(item.startIndex, IsLoop() ? Wrap(index, GetLineCount()) : index);
}

void LegacyUITableView::RecycleSpecified() {
    const float offset = GetOffset(), before = _diffScrollPosition;
    _diffScrollPosition = offset;
    const auto count = static_cast<std::int32_t>(_items.size());
    // Cells can differ in size here, so their actual edges are compared with the view. When
    // scrolling forward to offset 300, a first cell with centre 100 and length 80 ends at 140 and
    // is reused. The listener has to position the cell, because later passes measure it.
    if (offset < before) {
        const float end = offset + GetLength(GetSize());
        while (_viewIndex > 0 && GetCentre(*_items.back()) - GetLength(_items.back()->GetSize()) / 2 > end) {
            const LegacyUITableViewItemBase& item = TakeLast();
            --_viewIndex;
            _tableViewListener->UpdateItem(item.startIndex, _viewIndex);
        }
    } else if (offset > before) {
        while (_viewIndex + count < _dataCount &&
               GetCentre(*_items.front()) + GetLength(_items.front()->GetSize()) / 2 < offset) {
            const LegacyUITableViewItemBase& item = TakeFirst();
            _tableViewListener->UpdateItem(item.startIndex, _viewIndex + count);
            ++_viewIndex;
        }
    }
}

} // namespace game

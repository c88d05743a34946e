/*
 * Shows a large grid of data through a small grid of cells that follows the scroll position.
 * _viewIndex is the data index of the upper left cell, and _items is kept in layout order, so that
 * _items[i] belongs to the i-th place of the small grid. Init sizes the content, then positions
 * and fills the cells. While scrolling, RecycleItems compares the old upper left place with the
 * one now in view, reorders the cells and refills those that came into view.
 */
#include "ui/widgets/list/LegacyUIFreeScrollTableView.h"

#include "engine/canvas/RectTransform.h"
#include "engine/canvas/ScrollRect.h"
#include "engine/scene/SceneObject.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

#include <algorithm>
#include <cmath>

namespace game {

// The order matters: LocateScrollItems needs the counts from SetItemNum, and InitItems needs the
// cell grid size that LocateScrollItems computes.
void LegacyUIFreeScrollTableView::Init(std::int32_t xNum, std::int32_t yNum, std::int32_t dataNum) {
    Restart();
    SetItemNum(xNum, yNum, dataNum);
    LocateScrollItems();
    InitItems();
}

void LegacyUIFreeScrollTableView::Init(std::int32_t dataNum) {
    Restart();
    SetDataCount(dataNum);
    // Zero counts make LocateScrollItems and RecycleItems return early, which leaves the cells
    // where the owner puts them.
    _rowCount = _columnCount = 0;
}

void LegacyUIFreeScrollTableView::SetItemNum(std::int32_t xNum, std::int32_t yNum, std::int32_t dataNum) {
    SetContentSize(static_cast<float>(xNum) * static_cast<float>(_itemWidth),
                   static_cast<float>(yNum) * static_cast<float>(_itemHeight));
    SetDataCount(dataNum);
    _rowCount = yNum;
    _columnCount = xNum;
}

void LegacyUIFreeScrollTableView::LocateScrollItems() {
    if (_rowCount < 1 || _columnCount < 1 || _itemWidth < 1 || _itemHeight < 1)
        return;
    // The extra line covers a view that cuts through a line at both ends. A view of 500 with cells
    // of 72 needs 7 lines, plus 1 is 8, but not more than the table has.
    const auto countLines = [](float view, std::int32_t length, std::int32_t most) {
        return std::min(static_cast<std::int32_t>(std::ceil(view / static_cast<float>(length))) + 1, most);
    };
    _rowItemCount = countLines(GetSize().y, _itemHeight, _rowCount);
    _columnItemCount = countLines(GetSize().x, _itemWidth, _columnCount);
    const Place first = GetFirstPlace();
    for (std::size_t i = 0; i < _items.size(); ++i) {
        const auto index = static_cast<std::int32_t>(i);
        _items[i]->SetActive(index < std::min(_rowItemCount * _columnItemCount, _dataCount));
        const Place place = GetPlace(index, _columnItemCount, _rowItemCount);
        Locate(*_items[i], {first.column + place.column, first.row + place.row});
    }
}

void LegacyUIFreeScrollTableView::InitItems() {
    const Place first = GetFirstPlace();
    const std::int32_t count = std::min(static_cast<std::int32_t>(_items.size()), _rowItemCount * _columnItemCount);
    for (std::int32_t i = 0; i < count; ++i) {
        const Place place = GetPlace(i, _columnItemCount, _rowItemCount);
        Show(*_items[static_cast<std::size_t>(i)], {first.column + place.column, first.row + place.row});
    }
}

// _viewIndex depends on the layout order, so it is converted to keep the same place in view. With
// 3 columns and 4 rows, column 1 of row 2 is index 7 in Column order and 6 in Row order.
void LegacyUIFreeScrollTableView::SetLayoutOrder(LayoutOrder order) {
    if (order == _layoutOrder)
        return;
    // Without a grid there is no place to convert, and GetPlace would divide by zero.
    if (_rowCount < 1 || _columnCount < 1) {
        _layoutOrder = order;
        return;
    }
    // This must be read before _layoutOrder changes, because GetPlace interprets _viewIndex by the
    // current order.
    const Place first = GetFirstPlace();
    _layoutOrder = order;
    _viewIndex = GetIndex(first, _columnCount, _rowCount);
    LocateScrollItems();
    InitItems();
}

void LegacyUIFreeScrollTableView::SetScrollPosition(float x, float y) {
    GetContentRectTransform().SetAnchoredPosition({x, y});
}
void LegacyUIFreeScrollTableView::SetScrollNormalizedPosition(float x, float y) {
    _scrollRect->SetNormalizedPosition({x, y});
}
void LegacyUIFreeScrollTableView::Destroy() { GetObject().DestroyImmediate(); }

// Movement along both axes counts. Comparing squares avoids a square root.
bool LegacyUIFreeScrollTableView::IsDrag(engine::Vector2 moved) const {
    return engine::Dot(moved, moved) > DragThreshold * DragThreshold;
}

// Passes the centre of the place: column 2 with a width of 100 gives x = 250.
void LegacyUIFreeScrollTableView::Locate(LegacyUITableViewItemBase& item, Place place) const {
    item.SetPosition((static_cast<float>(place.column) + 0.5f) * static_cast<float>(_itemWidth),
                     (static_cast<float>(place.row) + 0.5f) * static_cast<float>(_itemHeight));
}

// The cell is identified by its startIndex, since its position in _items changes when the cells
// are sorted.
void LegacyUIFreeScrollTableView::Show(const LegacyUITableViewItemBase& item, Place place) const {
    _tableViewListener->UpdateItem(item.startIndex, GetIndex(place, _columnCount, _rowCount));
}

LegacyUIFreeScrollTableView::Place LegacyUIFreeScrollTableView::GetPlace(std::int32_t index, std::int32_t columns,
                                                                         std::int32_t rows) const {
    return _layoutOrder == LayoutOrder::Column ? Place{index % columns, index / columns}
                                               : Place{index / rows, index % rows};
}

std::int32_t LegacyUIFreeScrollTableView::GetIndex(Place place, std::int32_t columns, std::int32_t rows) const {
    return _layoutOrder == LayoutOrder::Column ? place.column + place.row * columns : place.row + place.column * rows;
}

// The content moves left (negative x) and up (positive y) as the view advances. The result is
// limited so that the cell grid stays inside the table, also when scrolled beyond an end. With 10
// rows of height 72 and 8 rows of cells, y = 150 gives row 2, and y = 300 gives 4, which is
// limited to 2.
LegacyUIFreeScrollTableView::Place LegacyUIFreeScrollTableView::GetPlaceInView() const {
    const engine::Vector2 position = GetContentRectTransform().GetAnchoredPosition();
    const auto find = [](float offset, std::int32_t length, std::int32_t last) {
        return std::max(std::min(static_cast<std::int32_t>(offset) / length, last), 0);
    };
    return {find(-position.x, _itemWidth, _columnCount - _columnItemCount),
            find(position.y, _itemHeight, _rowCount - _rowItemCount)};
}

std::int32_t LegacyUIFreeScrollTableView::GetShownCount() const {
    const std::int32_t count = _rowItemCount * _columnItemCount;
    return count <= static_cast<std::int32_t>(_items.size()) ? count : 0;
}

void LegacyUIFreeScrollTableView::RecycleItems() {
    if (_rowCount < 1 || _columnCount < 1 || GetShownCount() < 1)
        return;
    const Place from = GetFirstPlace(), to = GetPlaceInView();
    if (from == to)
        return;
    _viewIndex = GetIndex(to, _columnCount, _rowCount);
    SortItems(from, to);
    // After sorting, _items[i] belongs to the i-th place of the new view. Cells that were already
    // visible are skipped, so the listener is asked only for the places that came into view.
    for (std::int32_t i = 0; i < GetShownCount(); ++i) {
        const Place inView = GetPlace(i, _columnItemCount, _rowItemCount);
        const Place place{to.column + inView.column, to.row + inView.row};
        if (place.column >= from.column && place.column < from.column + _columnItemCount && place.row >= from.row &&
            place.row < from.row + _rowItemCount)
            continue; // this position was already visible, so a cell already shows it
        LegacyUITableViewItemBase& item = *_items[static_cast<std::size_t>(i)];
        Locate(item, place);
        Show(item, place);
    }
}

// Sorts _items by their new positions. Cells that are still visible keep their data row. The others move to the
// opposite side.
void LegacyUIFreeScrollTableView::SortItems(Place from, Place to) {
    const std::int32_t count = GetShownCount();
    _sorted.resize(static_cast<std::size_t>(count));
    for (std::int32_t i = 0; i < count; ++i) {
        const Place place = GetPlace(i, _columnItemCount, _rowItemCount);
        // With 4 columns of cells and a scroll from column 2 to 3, a cell in grid column 1 moves
        // to 0, and one in column 0 gets -1, which wraps to 3.
        const Place next{Wrap(place.column + from.column - to.column, _columnItemCount),
                         Wrap(place.row + from.row - to.row, _rowItemCount)};
        _sorted[static_cast<std::size_t>(GetIndex(next, _columnItemCount, _rowItemCount))] =
            std::move(_items[static_cast<std::size_t>(i)]);
    }
    // Surplus cells beyond the count keep their places in _items. _sorted is left with null
    // pointers, ready for the next call.
    std::move(_sorted.begin(), _sorted.end(), _items.begin());
}

} // namespace game

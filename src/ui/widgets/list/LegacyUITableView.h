#pragma once

#include "ui/widgets/list/LegacyUITableViewBase.h"

namespace game {

class UITableViewScrollChangedListener;

// The scrolled list under most menus. A few cells show a list of any length: those that go out of sight at one end come
// in again at the other, with other rows. There have to be as many as fill whole lines, one line more than the view
// shows. The creator makes it, empty; then
//
//     table.SetItemSize(400, 72);
//     table.SetSize(400, 216);
//     table.SetTableViewListener(*this);
//     for (int i = 0; i < 5; ++i)
//         table.AddItem(std::make_unique<Cell>(table.GetContentRectTransform()));
//     table.Init(1, rows);
//
// and the owner fills the cells for the first time itself. Init comes again whenever the rows change.
class LegacyUITableView final : public LegacyUITableViewBase {
public:
    // Both is treated as Vertical where only one direction is possible: a line is a row of cells.
    enum class ScrollDirection : std::int32_t { Vertical = 0, Horizontal = 1, Both = 2 };
    enum class LayoutType : std::int32_t {
        Table = 0,
        Specify = 1, // the owner places each cell when it fills it, and sets the content's size
    };

    void SetScrollDirection(ScrollDirection direction);
    ScrollDirection GetScrollDirection() const { return _scrollDirection; }
    bool CanScrollVertical() const { return _scrollDirection != ScrollDirection::Horizontal; }
    bool CanScrollHorizontal() const { return _scrollDirection != ScrollDirection::Vertical; }
    bool IsVerticalBasedScroll() const { return _scrollDirection != ScrollDirection::Horizontal; }
    void SetPadding(float x, float y) { _padding = {x, y}; } // around all cells
    // It hears of each scrolling from now on, as long as the table lives.
    void SetScrollChangedListener(UITableViewScrollChangedListener& listener);

    // With ScrollMovement::Unrestricted, the first line follows the last one.
    void Init(std::int32_t xNum, std::int32_t yNum) { Init(xNum, yNum, xNum * yNum); }
    void Init(std::int32_t xNum, std::int32_t yNum, std::int32_t dataNum);
    void Init(std::int32_t dataNum); // for LayoutType::Specify
    void SetItemNum(std::int32_t xNum, std::int32_t yNum, std::int32_t dataNum);
    void ClearItems();
    void LocateScrollItems() override;
    void SetViewIndex(std::int32_t index) { _viewIndex = index; } // LocateScrollItems then moves the cells there

    void SetScrollPosition(float x, float y); // moves the content to this place and stops it there
    void SetScrollNormalizedPosition(engine::Vector2 position);
    void SetScrollPositionByDataIndex(std::int32_t dataIndex); // its line becomes the first in the view, if possible

private:
    void RecycleItems() override;
    bool IsDrag(engine::Vector2 moved) const override;

    void RecycleTable();
    void RecycleSpecified();
    void SkipTurns(std::int32_t viewIndex);
    LegacyUITableViewItemBase& TakeLast(); // makes the last cell the first
    LegacyUITableViewItemBase& TakeFirst();
    void ShowLine(LegacyUITableViewItemBase& item, std::int32_t index);

    bool IsLoop() const;
    // Lengths and places in the direction in which it scrolls.
    float GetOffset() const;
    float GetLength(engine::Vector2 size) const { return IsVerticalBasedScroll() ? size.y : size.x; }
    float GetCentre(const LegacyUITableViewItemBase& item) const;
    std::int32_t GetItemLength() const { return IsVerticalBasedScroll() ? _itemHeight : _itemWidth; }
    std::int32_t GetLineCount() const { return IsVerticalBasedScroll() ? _rowCount : _columnCount; }
    std::int32_t GetItemsInLine() const { return IsVerticalBasedScroll() ? _columnCount : _rowCount; }
    std::int32_t GetLine(std::int32_t index) const;
    float GetLineCentre(std::int32_t line) const;

    ScrollDirection _scrollDirection = ScrollDirection::Vertical;
    LayoutType _layoutType = LayoutType::Table;
    float _diffScrollPosition = 0; // for LayoutType::Specify: the offset at the last RecycleSpecified
    engine::Vector2 _padding;
};

} // namespace game

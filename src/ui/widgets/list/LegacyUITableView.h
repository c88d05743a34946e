#pragma once

#include "ui/widgets/list/LegacyUITableViewBase.h"

namespace game {

class UITableViewScrollChangedListener;

// The table view that most menus use. A few cells show a list of any length. Cells that scroll out of the view at one
// end are reused for new rows at the other end. They must fill whole lines, and one line more than the view shows.
// LegacyUICreator creates an empty table, which is filled as follows:
//
//     table.SetItemSize(400, 72);
//     table.SetSize(400, 216);
//     table.SetTableViewListener(*this);
//     for (int i = 0; i < 5; ++i)
//         table.AddItem(std::make_unique<Cell>(table.GetContentRectTransform()));
//     table.Init(1, rows);
//
// Afterwards, the owner must fill the cells for the first time. Call Init again whenever the rows have changed.
class LegacyUITableView final : public LegacyUITableViewBase {
public:
    // The scroll direction. This table only supports one direction, so Both has the same effect as Vertical: each line
    // is a row of cells.
    enum class ScrollDirection : std::int32_t { Vertical = 0, Horizontal = 1, Both = 2 };
    enum class LayoutType : std::int32_t {
        Table = 0,
        Specify = 1, // the owner positions each cell when filling it, and sets the size of the content
    };

    void SetScrollDirection(ScrollDirection direction);
    ScrollDirection GetScrollDirection() const { return _scrollDirection; }
    bool CanScrollVertical() const { return _scrollDirection != ScrollDirection::Horizontal; }
    bool CanScrollHorizontal() const { return _scrollDirection != ScrollDirection::Vertical; }
    bool IsVerticalBasedScroll() const { return _scrollDirection != ScrollDirection::Horizontal; }
    void SetPadding(float x, float y) { _padding = {x, y}; } // space between the cells and the edges of the content
    // Sets a listener, which is notified whenever the table is scrolled. It must outlive the table.
    void SetScrollChangedListener(UITableViewScrollChangedListener& listener);

    // Sets the number of columns and rows. With ScrollMovement::Unrestricted, the list loops: the first line follows
    // the last one.
    void Init(std::int32_t xNum, std::int32_t yNum) { Init(xNum, yNum, xNum * yNum); }
    void Init(std::int32_t xNum, std::int32_t yNum, std::int32_t dataNum);
    void Init(std::int32_t dataNum); // only for LayoutType::Specify
    void SetItemNum(std::int32_t xNum, std::int32_t yNum, std::int32_t dataNum);
    void ClearItems();
    void LocateScrollItems() override;
    void SetViewIndex(std::int32_t index) { _viewIndex = index; } // LocateScrollItems then moves the cells to this row

    void SetScrollPosition(float x, float y); // moves the content to this position and stops its inertia
    void SetScrollNormalizedPosition(engine::Vector2 position);
    void SetScrollPositionByDataIndex(std::int32_t dataIndex); // scrolls the row to the start of the view

private:
    void RecycleItems() override;
    bool IsDrag(engine::Vector2 moved) const override;

    void RecycleTable();
    void RecycleSpecified();
    void SkipTurns(std::int32_t viewIndex);
    LegacyUITableViewItemBase& TakeLast(); // moves the last cell to the front
    LegacyUITableViewItemBase& TakeFirst();
    void ShowLine(LegacyUITableViewItemBase& item, std::int32_t index);

    bool IsLoop() const;
    // Functions that return lengths and positions in the scroll direction.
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
    float _diffScrollPosition = 0; // offset at the last RecycleSpecified; only for LayoutType::Specify
    engine::Vector2 _padding;
};

} // namespace game

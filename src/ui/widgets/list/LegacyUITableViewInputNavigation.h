#pragma once

#include "engine/math/Vector.h"

#include <cstdint>
#include <functional>

namespace game {

class LegacyUITableView;
struct LegacyUIMenuInputNavigationMoveEvent;

// The keyboard and gamepad cursor of a table view. Stores the selected data row, and scrolls the table to keep it
// visible. It draws nothing: the owner must highlight the cell of the selected row, both when filling cells and in the
// callbacks.
//
//     navigation.selectCallback = [this](std::int32_t index) { Mark(index, true); };
//     navigation.deselectCallback = [this](std::int32_t index) { Mark(index, false); };
//     list.AttachInputNavigation(navigation);
//
// Movement functions take an optional callback that returns whether a row can be selected, for example to skip
// headings.
class LegacyUITableViewInputNavigation {
public:
    using OnSelectCallback = std::function<void(std::int32_t index)>;
    using OnValidDataCallback = std::function<bool(std::int32_t index)>;
    // Returns the row's rectangle, relative to the upper left corner of the content; y points down.
    using OnCalcItemBoundsCallback = std::function<engine::Rect(std::int32_t index)>;

    OnSelectCallback selectCallback, deselectCallback; // called for the row that gains or loses the cursor
    OnCalcItemBoundsCallback calcItemBoundsCallback;   // only needed if the owner positions the rows
    engine::Rect DefaultCalcItemBounds(std::int32_t index) const;

    void Attach(LegacyUITableView& table) { _scrollArea = &table; }
    // Sets the number of lines per page. The default is the number of fully visible lines.
    void SetListViewCount(std::int32_t count) { _listViewCount = count; }
    // Stores whether the cursor is visible, for the owner, which highlights the row.
    void SetListViewShowSelectCursor(bool show) { _listViewShowSelectCursor = show; }
    bool GetListViewShowSelectCursor() const { return _listViewShowSelectCursor; }

    void SetListViewSelectCursorByIndex(std::int32_t index); // -1 removes the cursor
    std::int32_t GetListViewSelectCursorIndex() const { return _listViewSelectCursorIndex; }
    bool HasListViewSelectCursor() const { return IsData(_listViewSelectCursorIndex); }

    // Sets the first visible line.
    void SetListViewTop(std::int32_t top) { _listViewTop = top; }
    std::int32_t GetListViewTop() const { return _listViewTop; }
    void SetListViewTopFromSelectCursor();
    void SetListViewTopFromScrollPosition();

    // Functions that scroll the table to the cursor. SetListViewSelectCursorScrollPosition aligns a whole line with the
    // top of the view. The others scroll no further than necessary: the one with FreeScroll is for tables that scroll
    // in both directions, the one with Specify for tables whose owner positions the rows.
    void SetListViewSelectCursorScrollPosition();
    void SetListViewSelectCursorFreeScrollPosition();
    void SetListViewSelectCursorScrollPositionSpecify();

    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event,
                             const OnValidDataCallback& isValid = nullptr);
    void InputNavigationMoveSpecify(const LegacyUIMenuInputNavigationMoveEvent& event,
                                    const OnValidDataCallback& isValid = nullptr);

    // Moves the cursor to a tapped row.
    void OnPointerUp(std::int32_t index);
    void OnPointerUpSpecify(std::int32_t index) { SetListViewSelectCursorByIndex(index); }

private:
    struct Place {
        std::int32_t index, top;
    };

    Place FindHorizontal(const LegacyUIMenuInputNavigationMoveEvent& event) const;
    Place FindVertical(const LegacyUIMenuInputNavigationMoveEvent& event, const OnValidDataCallback& isValid) const;
    std::int32_t FindPage(std::int32_t from, std::int32_t step, std::int32_t page,
                          const OnValidDataCallback& isValid) const;
    std::int32_t FindNearest(std::int32_t step, bool isAround, const OnValidDataCallback& isValid) const;

    bool IsData(std::int32_t index) const;
    std::int32_t GetItemsInLine() const;
    std::int32_t GetListViewCount() const;
    std::int32_t GetRowsInPage() const;
    std::int32_t LimitTop(std::int32_t top) const;
    std::int32_t KeepInView(Place place) const; // returns the first line of a view that shows the row
    engine::Rect GetBounds(std::int32_t index) const;
    void ScrollTo(const engine::Rect& bounds);

    LegacyUITableView* _scrollArea = nullptr;
    std::int32_t _listViewSelectCursorIndex = -1;
    std::int32_t _listViewTop = 0;
    std::int32_t _listViewCount = 0; // lines in view; 0: calculated from the table's size
    bool _listViewShowSelectCursor = true;
};

} // namespace game

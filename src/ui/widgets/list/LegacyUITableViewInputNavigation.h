#pragma once

#include "engine/math/Vector.h"

#include <cstdint>
#include <functional>

namespace game {

class LegacyUITableView;
struct LegacyUIMenuInputNavigationMoveEvent;

// The cursor of a table that is worked with keys or a pad. It knows on which data row it is, and scrolls the table to
// keep it in sight. It draws nothing: the owner marks the cell that shows the row, when it fills cells and in the
// callbacks.
//
//     navigation.selectCallback = [this](std::int32_t index) { Mark(index, true); };
//     navigation.deselectCallback = [this](std::int32_t index) { Mark(index, false); };
//     list.AttachInputNavigation(navigation);
//
// A callback that is given with a move says which rows may have the cursor, and so leaves out headings.
class LegacyUITableViewInputNavigation {
public:
    using OnSelectCallback = std::function<void(std::int32_t index)>;
    using OnValidDataCallback = std::function<bool(std::int32_t index)>;
    // A rectangle in the content, whose x and y are from the upper left corner to the right and down.
    using OnCalcItemBoundsCallback = std::function<engine::Rect(std::int32_t index)>;

    OnSelectCallback selectCallback, deselectCallback; // of the row that gets or loses the cursor
    OnCalcItemBoundsCallback calcItemBoundsCallback;   // for a table whose owner places the rows
    engine::Rect DefaultCalcItemBounds(std::int32_t index) const;

    void Attach(LegacyUITableView& table) { _scrollArea = &table; }
    // The number of lines in a page. By default, it is the number of lines that are completely visible.
    void SetListViewCount(std::int32_t count) { _listViewCount = count; }
    // Only remembered for the owner, who marks the row or doesn't.
    void SetListViewShowSelectCursor(bool show) { _listViewShowSelectCursor = show; }
    bool GetListViewShowSelectCursor() const { return _listViewShowSelectCursor; }

    void SetListViewSelectCursorByIndex(std::int32_t index); // -1 for none
    std::int32_t GetListViewSelectCursorIndex() const { return _listViewSelectCursorIndex; }
    bool HasListViewSelectCursor() const { return IsData(_listViewSelectCursorIndex); }

    // The first line that is seen.
    void SetListViewTop(std::int32_t top) { _listViewTop = top; }
    std::int32_t GetListViewTop() const { return _listViewTop; }
    void SetListViewTopFromSelectCursor();
    void SetListViewTopFromScrollPosition();

    // These scroll the table to the cursor. The first one makes a whole line the first in the view. The others scroll
    // no further than needed: the second in tables that scroll both ways, the third in tables whose owner places the
    // rows.
    void SetListViewSelectCursorScrollPosition();
    void SetListViewSelectCursorFreeScrollPosition();
    void SetListViewSelectCursorScrollPositionSpecify();

    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event,
                             const OnValidDataCallback& isValid = nullptr);
    void InputNavigationMoveSpecify(const LegacyUIMenuInputNavigationMoveEvent& event,
                                    const OnValidDataCallback& isValid = nullptr);

    // Moves the cursor to a row that was tapped.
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
    std::int32_t KeepInView(Place place) const; // the first line of a view that shows the row
    engine::Rect GetBounds(std::int32_t index) const;
    void ScrollTo(const engine::Rect& bounds);

    LegacyUITableView* _scrollArea = nullptr;
    std::int32_t _listViewSelectCursorIndex = -1;
    std::int32_t _listViewTop = 0;
    std::int32_t _listViewCount = 0; // 0: as many as are visible
    bool _listViewShowSelectCursor = true;
};

} // namespace game

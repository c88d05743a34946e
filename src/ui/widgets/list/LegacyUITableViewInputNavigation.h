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
// Rows that may not have the cursor, such as headings, are told by the callback that a move takes.
class LegacyUITableViewInputNavigation {
public:
    using OnSelectCallback = std::function<void(std::int32_t index)>;
    using OnValidDataCallback = std::function<bool(std::int32_t index)>;
    // In the content, to the right and down from its corner.
    using OnCalcItemBoundsCallback = std::function<engine::Rect(std::int32_t index)>;

    OnSelectCallback selectCallback, deselectCallback; // of the row that gets or loses the cursor
    OnCalcItemBoundsCallback calcItemBoundsCallback;   // for a table whose owner places the rows
    engine::Rect DefaultCalcItemBounds(std::int32_t index) const;

    void Attach(LegacyUITableView& table) { _scrollArea = &table; }
    // How many lines are one page, if it isn't as many as are seen whole.
    void SetListViewCount(std::int32_t count) { _listViewCount = count; }
    // For the owner, whether to mark the row at all.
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

    // These scroll the table to the cursor. The first one lets it begin with a whole line; the others move it no
    // further than they have to, in a table that scrolls both ways, and in one whose owner places the rows.
    void SetListViewSelectCursorScrollPosition();
    void SetListViewSelectCursorFreeScrollPosition();
    void SetListViewSelectCursorScrollPositionSpecify();

    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event,
                             const OnValidDataCallback& isValid = nullptr);
    void InputNavigationMoveSpecify(const LegacyUIMenuInputNavigationMoveEvent& event,
                                    const OnValidDataCallback& isValid = nullptr);

    // A tapped row gets the cursor.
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
    std::int32_t KeepInView(Place place) const; // the top that shows the row
    engine::Rect GetBounds(std::int32_t index) const;
    void ScrollTo(const engine::Rect& bounds);

    LegacyUITableView* _scrollArea = nullptr;
    std::int32_t _listViewSelectCursorIndex = -1;
    std::int32_t _listViewTop = 0;
    std::int32_t _listViewCount = 0; // 0 for as many as are seen
    bool _listViewShowSelectCursor = true;
};

} // namespace game

#pragma once

namespace game {

struct LegacyUIMenuInputNavigationMoveEvent;

// The cursor of keys and pads in a LegacyUIListWindow that has headings among its rows. It skips the headings, for
// which the cell's IsSelectable is false.

template <class Cell, class List>
void PlaceCursorBelowHeading(List& list) { // on the first row that isn't a heading
    list.SetListViewSelectCursorByIndex(list.FindRow(Cell::IsSelectable));
}

template <class Cell, class List>
void MoveCursorOverHeadings(List& list, const LegacyUIMenuInputNavigationMoveEvent& event) {
    const auto isOnRow = [&] {
        const auto* const row = list.GetListViewSelectCursorData();
        return row && Cell::IsSelectable(*row);
    };
    list.InputNavigationMove(event);
    if (!isOnRow())
        list.InputNavigationMove(event);
    if (!isOnRow()) // above the first row there is only a heading, so the cursor stays on that row
        PlaceCursorBelowHeading<Cell>(list);
}

} // namespace game

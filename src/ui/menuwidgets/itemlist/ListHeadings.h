#pragma once

namespace game {

struct LegacyUIMenuInputNavigationMoveEvent;

// Functions for the keyboard and gamepad cursor in a LegacyUIListWindow with headings between its rows. The cursor
// skips headings, whose cells return false from IsSelectable.

template <class Cell, class List>
void PlaceCursorBelowHeading(List& list) { // moves the cursor to the first row that isn't a heading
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
    if (!isOnRow()) // only a heading is above the first row: return to that row
        PlaceCursorBelowHeading<Cell>(list);
}

} // namespace game

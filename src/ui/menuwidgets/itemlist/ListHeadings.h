#pragma once

namespace game {

struct LegacyUIMenuInputNavigationMoveEvent;

// The cursor for keyboard and gamepad in a LegacyUIListWindow with headings between its rows. It skips the headings,
// whose cells return false from IsSelectable.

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
    if (!isOnRow()) // there is only a heading above the first row, so stay there
        PlaceCursorBelowHeading<Cell>(list);
}

} // namespace game

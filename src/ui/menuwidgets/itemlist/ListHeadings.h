#pragma once

namespace game {

struct LegacyUIMenuInputNavigationMoveEvent;

// For keys and pads in a LegacyUIListWindow with headings: its cell says which rows aren't one (IsSelectable), and only
// those get the cursor.

template <class Cell, class List>
void PlaceCursorBelowHeading(List& list) { // on the first of them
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
    if (!isOnRow()) // above the first row there is only its heading
        PlaceCursorBelowHeading<Cell>(list);
}

} // namespace game

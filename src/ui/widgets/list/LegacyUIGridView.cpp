/*
 * Lays out controls row by row and moves a selection among them by key. OnUpdate polls the keys,
 * FindSelectable looks for the next usable control, and padMove is told of it before
 * SetSelectIndex stores it.
 */
#include "ui/widgets/list/LegacyUIGridView.h"

#include "data/player/KeyConfig.h"

#include <algorithm>

namespace game {

// Positions are relative to the centre, so the upper edge is half the height above it.
void LegacyUIGridView::NeedLayout() { LocateViews(GetSize().y / 2); }

void LegacyUIGridView::LocateViews(float top) {
    const float left = _padding.x - GetSize().x / 2;
    engine::Vector2 corner{left, top - _padding.y};
    float rowHeight = 0;
    for (std::size_t i = 0; i < _views.size(); ++i) {
        const engine::Vector2 size = _views[i]->GetSize();
        _views[i]->SetPosition({corner.x + size.x / 2, corner.y - size.y / 2});
        // A row is as high as its tallest control, and the next row starts below that.
        rowHeight = std::max(rowHeight, size.y);
        corner.x += size.x + _margin.x;
        if ((i + 1) % static_cast<std::size_t>(_column) != 0)
            continue;
        corner = {left, corner.y - rowHeight - _margin.y};
        rowHeight = 0;
    }
}

void LegacyUIGridView::OnUpdate() {
    if (IsUserInteractionEnabled())
        Control();
}

void LegacyUIGridView::Control() {
    using Key = KeyActionType;
    // Gives -1, 1 or 0. If both keys are pressed, the backward one wins.
    const auto getStep = [](Key back, Key on) { return KeyConfig::ActionDown(back) ? -1 : KeyConfig::ActionDown(on); };
    const std::int32_t down = getStep(Key::MenuCursorMovementUp, Key::MenuCursorMovementDown);
    const std::int32_t right = _column > 1 ? getStep(Key::MenuCursorMovementLeft, Key::MenuCursorMovementRight) : 0;
    // With a single column the condition is reversed: the cursor moves only while the confirm key
    // is not held.
    if ((right == 0 && down == 0) || KeyConfig::ActionHold(Key::MenuDecide) != (_column > 1))
        return;
    const std::int32_t index = FindSelectable(right, down);
    if (index == _selectIndex)
        return;
    if (padMove)
        padMove(index);
    SetSelectIndex(index);
}

// Returns the number of rows, without an incomplete last row.
std::int32_t LegacyUIGridView::GetRowCount() const { return static_cast<std::int32_t>(_views.size()) / _column; }

bool LegacyUIGridView::IsSelectable(std::int32_t index) const {
    return GetView(index).IsActive() && GetView(index).IsEnabled();
}

std::int32_t LegacyUIGridView::FindSelectable(std::int32_t right, std::int32_t down) const {
    const auto count = static_cast<std::int32_t>(_views.size());
    // Without a selection, the first press selects the first usable control, whatever the
    // direction.
    if (_selectIndex < 0) {
        for (std::int32_t i = 0; i < count; ++i)
            if (IsSelectable(i))
                return i;
        return _selectIndex;
    }
    const auto wrap = [](std::int32_t at, std::int32_t end) { return at < 0 ? end - 1 : at >= end ? 0 : at; };
    std::int32_t column = _selectIndex % _column, row = _selectIndex / _column;
    // Unusable controls are stepped over in the same direction, and the selection stays if none is
    // found. Row and column wrap separately: with 3 columns and 9 controls, right from index 8
    // leads to 6, not 0.
    for (std::int32_t i = 0; i < GetRowCount(); ++i) {
        column = wrap(column + right, _column);
        row = wrap(row + down, GetRowCount());
        const std::int32_t index = std::min(column + _column * row, count - 1);
        if (IsSelectable(index))
            return index;
    }
    return _selectIndex;
}

} // namespace game

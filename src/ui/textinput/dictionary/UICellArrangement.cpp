/*
 * Places the elements of a grid by their index alone: Reposition walks itemList and moves each
 * element to the place that CalcPos computes for it.
 */
#include "ui/textinput/dictionary/UICellArrangement.h"

namespace game {

void UICellArrangement::Reposition() const {
    for (std::size_t i = 0; i < itemList.size(); ++i) {
        const engine::Vector2 place = CalcPos(static_cast<std::int32_t>(i));
        itemList[i]->setPosition(static_cast<std::int32_t>(place.x), static_cast<std::int32_t>(place.y));
    }
}

engine::Vector2 UICellArrangement::CalcPos(std::int32_t index) const {
    const bool rows = SortVec == SortVector::Horizontal;
    const std::int32_t limit = rows ? ColumnMax : RowMax;
    // With rows filled first and ColumnMax 4, index 6 gives along 2 and across 1, so column 2 of
    // row 1, both counted from 0. A limit below 1 puts all cells in one line.
    const std::int32_t along = limit < 1 ? index : index % limit, across = limit < 1 ? 0 : index / limit;
    const std::int32_t column = rows ? along : across, row = rows ? across : along;
    const bool left = Anchor == AnchorPoint::LeftTop || Anchor == AnchorPoint::LeftBottom;
    const bool top = Anchor == AnchorPoint::LeftTop || Anchor == AnchorPoint::RightTop;
    // Returns the position of a cell along one axis, in whole pixels.
    const auto place = [](float root, float cell, float space, std::int32_t steps) {
        // Size and gap lose their fractions separately: 10.5 and 2.5 give a step of 12, not 13.
        const std::int32_t step = static_cast<std::int32_t>(cell) + static_cast<std::int32_t>(space);
        return static_cast<float>(static_cast<std::int32_t>(root) + step * steps);
    };
    return {place(RootPos.x, CellSize.x, SpaceSize.x, left ? column : -column),
            place(RootPos.y, CellSize.y, SpaceSize.y, top ? row : -row)};
}

} // namespace game

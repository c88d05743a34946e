#pragma once

#include "engine/math/Vector.h"
#include "ui/panel/UIBase.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

// Arranges elements in a grid. Positions are those of their centres.
struct UICellArrangement {
    enum class SortVector { Horizontal = 0, Vertical = 1 }; // whether rows or columns are filled first
    enum class AnchorPoint { LeftTop = 0, LeftBottom = 1, RightTop = 2, RightBottom = 3 }; // corner with the first cell

    void Reposition() const;
    engine::Vector2 CalcPos(std::int32_t index) const;

    std::vector<std::shared_ptr<UIBase>> itemList;
    engine::Vector2 RootPos; // position of the first cell
    engine::Vector2 CellSize, SpaceSize;
    std::int32_t ColumnMax = 0, RowMax = 0; // below 1: unlimited
    SortVector SortVec = SortVector::Horizontal;
    AnchorPoint Anchor = AnchorPoint::LeftTop;
};

} // namespace game

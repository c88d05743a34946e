#pragma once

#include "engine/math/Vector.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIScreen.h"

namespace game {

constexpr float sidePanelWidth = 144;

// Places a window or a list of a menu beside the side panel, `bottom` above the bottom edge of the screen.
template <class Widget>
void LocateBesideSidePanel(Widget& widget, float bottom = 0, float left = sidePanelWidth) {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const engine::Vector2 size = widget.GetSize();
    widget.SetPosition(coords.getLeftX() + left + size.x / 2, coords.getBottomY() + bottom + size.y / 2 - 2);
}

} // namespace game

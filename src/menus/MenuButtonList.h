#pragma once

#include "field/hud/SidePanelData.h"
#include "ui/panel/UICanvasList.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

namespace game {

class UISimpleButtonListMenu;
struct FieldContext;

// Creates a button list for keyboard and gamepad. It replaces buttons that are only reachable by touch: those of the
// side panel, or at the edge of a list.
std::unique_ptr<UISimpleButtonListMenu> CreateMenuButtonList(
    const FieldContext& fieldContext, const std::vector<SideMenuButtonData>& buttons,
    std::function<void(std::int32_t tag)> choose, std::int32_t canvas = UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU);

} // namespace game

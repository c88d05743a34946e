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

// A window for keys and pads, in place of buttons that only fingers reach: those of the side panel, or of a list's
// edge.
std::unique_ptr<UISimpleButtonListMenu> CreateMenuButtonList(
    const FieldContext& fieldContext, const std::vector<SideMenuButtonData>& buttons,
    std::function<void(std::int32_t tag)> choose, std::int32_t canvas = UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU);

} // namespace game

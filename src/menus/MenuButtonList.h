#pragma once

#include "field/hud/SidePanelData.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

namespace game {

class UISimpleButtonListMenu;
struct FieldContext;

// A window for keys and pads. It has the buttons of the side panel or of a list's edge, which only fingers reach.
std::unique_ptr<UISimpleButtonListMenu> CreateMenuButtonList(const FieldContext& fieldContext,
                                                             const std::vector<SideMenuButtonData>& buttons,
                                                             std::function<void(std::int32_t tag)> choose);

// The same with the two buttons of a list that sort and filter it.
std::unique_ptr<UISimpleButtonListMenu> CreateSortFilterButtonList(const FieldContext& fieldContext,
                                                                   std::function<void()> sort,
                                                                   std::function<void()> filter);

} // namespace game

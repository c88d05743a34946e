#pragma once

#include "field/hud/SidePanelData.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

namespace game {

class UISimpleButtonListMenu;
struct FieldContext;

// A window for keys and pads, in place of buttons that only fingers reach: those of the side panel, or of a list's
// edge.
std::unique_ptr<UISimpleButtonListMenu> CreateMenuButtonList(const FieldContext& fieldContext,
                                                             const std::vector<SideMenuButtonData>& buttons,
                                                             std::function<void(std::int32_t tag)> choose);

// Of a list: to sort it, and to filter it.
std::unique_ptr<UISimpleButtonListMenu> CreateSortFilterButtonList(const FieldContext& fieldContext,
                                                                   std::function<void()> sort,
                                                                   std::function<void()> filter);

} // namespace game

#pragma once

#include "field/hud/SidePanelData.h"

#include <vector>

namespace game {

struct FieldContext;

// The currently available guild and party functions. The tags are CommunityMenuMode values.
struct UICommunityMenu {
    static std::vector<SideMenuButtonData> CreateBondMenu(const FieldContext& context);
    static std::vector<SideMenuButtonData> CreatePartyMenu(const FieldContext& context);
};

} // namespace game

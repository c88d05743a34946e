#pragma once

#include "field/hud/SidePanelData.h"

#include <vector>

namespace game {

struct FieldContext;

// What the guild and the party offer the player now: the tags are those of CommunityMenuMode.
struct UICommunityMenu {
    static std::vector<SideMenuButtonData> CreateBondMenu(const FieldContext& context);
    static std::vector<SideMenuButtonData> CreatePartyMenu(const FieldContext& context);
};

} // namespace game

#pragma once

#include <cstdint>

namespace game {

enum class CampaignCategory;

// The campaign that the player has chosen. The category is None when none was.
struct CampaignMenuResult {
    CampaignCategory resultCategory{};
    std::int32_t resultTransitionArgs1 = 0, resultTransitionArgs2 = 0;
};

} // namespace game

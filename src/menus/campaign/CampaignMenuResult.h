#pragma once

#include <cstdint>

namespace game {

enum class CampaignCategory;

// The campaign selected by the player. The category is None if the player selected none.
struct CampaignMenuResult {
    CampaignCategory resultCategory{};
    std::int32_t resultTransitionArgs1 = 0, resultTransitionArgs2 = 0;
};

} // namespace game

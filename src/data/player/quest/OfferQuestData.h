#pragma once

#include "core/const/ProgressFlags.h"

#include <array>
#include <cstdint>

namespace game {

// What a quest remembers of its course; OfferQuest knows the layout.
using QuestWork = std::array<std::uint8_t, StoryProgressConstant::QuestDataSize>;

// A place for a quest that the player has taken.
struct OfferQuestData {
    std::int32_t questId = 0; // 0: free
    std::int32_t version = 0; // the server's
    QuestWork data{};
};

} // namespace game

#pragma once

#include "core/const/ProgressFlags.h"

#include <array>
#include <cstdint>

namespace game {

// A quest's persistent variables. OfferQuest defines the layout.
using QuestWork = std::array<std::uint8_t, StoryProgressConstant::QuestDataSize>;

// A slot for an accepted quest.
struct OfferQuestData {
    std::int32_t questId = 0; // 0: free slot
    std::int32_t version = 0; // version on the server
    QuestWork data{};
};

} // namespace game

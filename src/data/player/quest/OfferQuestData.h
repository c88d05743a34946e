#pragma once

#include "core/const/ProgressFlags.h"

#include <array>
#include <cstdint>

namespace game {

// A quest's persistent variables. OfferQuest defines the layout.
using QuestWork = std::array<std::uint8_t, StoryProgressConstant::QuestDataSize>;

// An accepted quest, or a free slot for one.
struct OfferQuestData {
    std::int32_t questId = 0; // 0 if the slot is free
    std::int32_t version = 0; // the quest's version on the server
    QuestWork data{};
};

} // namespace game

#pragma once

#include <cstdint>
#include <string>

namespace game {

// The field scene's interface for random events.
class RandomEventField {
public:
    virtual ~RandomEventField() = default;
    virtual void SetClientSystemMessage(std::string text) = 0; // shown in the ticker; an empty text removes it
    virtual void TransitionCutsceneMode(std::int32_t cutsceneId) = 0;
    virtual void OpenQuestReward(std::int32_t questRewardId) = 0;
};

} // namespace game

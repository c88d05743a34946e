#pragma once

#include <cstdint>
#include <string>

namespace game {

// What a random event asks of the field scene.
class RandomEventField {
public:
    virtual ~RandomEventField() = default;
    virtual void SetClientSystemMessage(std::string text) = 0; // in the ticker; an empty one removes it
    virtual void TransitionCutsceneMode(std::int32_t cutsceneId) = 0;
    virtual void OpenQuestReward(std::int32_t questRewardId) = 0;
};

} // namespace game

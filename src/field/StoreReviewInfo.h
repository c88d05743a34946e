#pragma once

#include <cstdint>

namespace game {

class SaveData;
enum class CharacterCreateType;
struct QuestData;

// Asks the player once for a rating in the store, at a good moment.
class StoreReviewInfo {
public:
    // The good moments: a job quest, the reward for a whole panel but the first, and from the second visit to the
    // beauty salon on.
    void SetQuestClear(const QuestData& quest);
    void SetPanelMissionCompleteReward(std::int32_t panelId);
    void SetChangeLook(CharacterCreateType type, SaveData& saveData);

    void Update(SaveData& saveData); // once a frame, while nothing else is on the screen

private:
    bool _isDue = false;
};

} // namespace game

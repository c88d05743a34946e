#pragma once

#include <cstdint>

namespace game {

class SaveData;
enum class CharacterCreateType;
struct QuestData;

// Asks the player once for a rating in the app store, after one of the events below.
class StoreReviewInfo {
public:
    // The player can be asked after a job quest, after the reward for a whole mission panel except the first, and after
    // each visit to the beauty salon from the second on.
    void SetQuestClear(const QuestData& quest);
    void SetPanelMissionCompleteReward(std::int32_t panelId);
    void SetChangeLook(CharacterCreateType type, SaveData& saveData);

    void Update(SaveData& saveData); // once a frame while no menu or popup is open

private:
    bool _isDue = false;
};

} // namespace game

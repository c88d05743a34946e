#pragma once

namespace game {

class SaveData;
struct QuestData;

// Asks the player once for a rating in the store, at a good moment.
class StoreReviewInfo {
public:
    void SetQuestClear(const QuestData& quest); // a job quest is such a moment
    void Update(SaveData& saveData);            // once a frame, while nothing else is on the screen

private:
    bool _isDue = false;
};

} // namespace game

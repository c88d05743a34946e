#pragma once

#include "field/FieldAlert.h"

#include <cstdint>
#include <memory>
#include <optional>

namespace game {

class FieldMain;
class QuestEventManager;
class QuestEventPanel;
class UIFieldQuestTitle;
struct FieldContext;

// Manages time-limited dungeons: entry, HUD, rewards and exits. QuestEventManager stores the current dungeon and the
// player's progress.
class TimedDungeon {
public:
    TimedDungeon(FieldMain& field, QuestEventManager& questEventManager);
    ~TimedDungeon();

    void DepartToQuestEvent(); // warps to the selected dungeon
    void ExitQuestEvent();     // warps back to the previous position
    void exitDungeonFromQuestEvent();

    void CheckResumeQuestEvent(); // updates the panel; call it when the player can walk again
    void HideQuestEventPanel();
    bool UpdateQuestEvent(); // once a frame while the player walks; returns true when the player has to leave

    bool needToRewardForEventQuest() const; // the reward is earned, but not claimed
    bool IsQuestEventRewardDue() const;     // whether the earned reward can be claimed now
    void ShowQuestEventClear();
    void FinishQuestEvent(bool isRewarded); // call after the player was asked to claim the reward

    // Call once a frame in the states started by this class.
    void StateQuestEventTimeOutMenu();
    void StateQuestEventClearMenu();

private:
    void showQuestEventTimeOutDialog();

    FieldMain& _field;
    const FieldContext& _context;
    QuestEventManager& _questEventManager;
    std::unique_ptr<QuestEventPanel> _panel; // null outside of time-limited dungeons
    FieldAlert _timeOutAlert;
    std::shared_ptr<UIFieldQuestTitle> _clearTitle;
    std::optional<std::uint32_t> _fullBagRevision; // the bag's revision when it was too full for the reward
};

} // namespace game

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

// A dungeon that is open for a time: the way in, what the player sees and gets there, and the ways out. The
// QuestEventManager knows which one it is, and how far the player is.
class TimedDungeon {
public:
    TimedDungeon(FieldMain& field, QuestEventManager& questEventManager);
    ~TimedDungeon();

    void DepartToQuestEvent(); // to the one that was chosen
    void ExitQuestEvent();     // back to where the player came from
    void exitDungeonFromQuestEvent();

    void CheckResumeQuestEvent(); // whenever walking goes on: shows how far the player is
    void HideQuestEventPanel();
    bool UpdateQuestEvent(); // once a frame while the player walks; true when the player has to leave

    bool needToRewardForEventQuest() const; // the player has won the reward and not yet taken it
    bool IsQuestEventRewardDue() const;     // and nothing stands in its way
    void ShowQuestEventClear();
    void FinishQuestEvent(bool isRewarded); // the player was asked to take the reward

    // Once a frame, in the states that this has begun.
    void StateQuestEventTimeOutMenu();
    void StateQuestEventClearMenu();

private:
    void showQuestEventTimeOutDialog();

    FieldMain& _field;
    const FieldContext& _context;
    QuestEventManager& _questEventManager;
    std::unique_ptr<QuestEventPanel> _panel; // while the player is in one
    FieldAlert _timeOutAlert;
    std::shared_ptr<UIFieldQuestTitle> _clearTitle;
    std::optional<std::uint32_t> _fullBagRevision; // in which there was no room for the reward
};

} // namespace game

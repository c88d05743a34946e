#pragma once

#include "engine/math/Matrix.h"

#include <cstddef>
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace game {

class Character;
class CharacterStatus;
class MasterDatas;
class QuestManager;
class SaveData;
class UIScriptChoices;
struct FieldContext;
struct ScriptEventTimingCommandData;
enum class ScriptEventTiming;

// The owner of a script.
enum class ScriptEventType {
    Quest = 0,
    Map = 1,
    Actor = 2,
    Housing = 3,
};

// Runs the scripts of quests, maps, actors and housing. A script has a list of commands for each ScriptEventTiming:
//
// - StartScript runs one over several frames, since its commands may wait for time, choices, menus and scenes.
//   Call Update once a frame.
// - The Execute functions run one immediately, and return the numbers that its commands produced: priorities or IDs,
//   depending on the timing. The result is valid until this object runs the next script.
// - The Check functions only return whether a command would have an effect.
//
// Conditions are combined into a single truth value, initially false. Commands only run while it is true.
class ScriptEventPlayer {
public:
    ScriptEventPlayer(FieldContext& fieldContext, QuestManager& questManager, const MasterDatas& masterDatas,
                      SaveData& saveData);
    ~ScriptEventPlayer();
    ScriptEventPlayer(ScriptEventPlayer&& other) noexcept;

    // The meaning of both arguments depends on the timing.
    void StartScript(ScriptEventType scriptType, std::int32_t scriptId, ScriptEventTiming timing, std::int32_t arg1,
                     std::int32_t arg2);
    void Update();
    bool IsRun() const { return _isRunning; }
    void Destroy(); // closes the script's window and aborts the script

    const std::vector<std::int32_t>& ExecuteQuestEvent(std::int32_t questId, ScriptEventTiming timing,
                                                       std::int32_t arg1, std::int32_t arg2) {
        return ExecuteScriptEvent({ScriptEventType::Quest, questId, timing, arg1, arg2});
    }
    const std::vector<std::int32_t>& ExecuteMapEvent(std::int32_t scriptId, ScriptEventTiming timing, std::int32_t arg1,
                                                     std::int32_t arg2) {
        return ExecuteScriptEvent({ScriptEventType::Map, scriptId, timing, arg1, arg2});
    }
    const std::vector<std::int32_t>& ExecuteActorEvent(std::int32_t scriptId, ScriptEventTiming timing,
                                                       std::int32_t arg1, std::int32_t arg2) {
        return ExecuteScriptEvent({ScriptEventType::Actor, scriptId, timing, arg1, arg2});
    }
    bool CheckExecuteActorEvent(std::int32_t scriptId, ScriptEventTiming timing, std::int32_t arg1, std::int32_t arg2) {
        return CheckExecuteScriptEvent(ScriptEventType::Actor, scriptId, timing, arg1, arg2);
    }
    bool CheckExecuteScriptEvent(ScriptEventType scriptType, std::int32_t scriptId, ScriptEventTiming timing,
                                 std::int32_t arg1, std::int32_t arg2) const;

private:
    using Command = ScriptEventTimingCommandData;

    enum class StateId {
        None,
        Run,
        Wait,
        WaitChoice, // waits for a UIScriptChoices window
        WaitMenu,
    };

    struct Script {
        ScriptEventType type{};
        std::int32_t id = 0;
        ScriptEventTiming timing{};
        std::int32_t arg1 = 0, arg2 = 0;

        std::size_t next = 0; // index of the next command
        bool condition = false;
        std::int32_t nextLabel = 0; // if positive, the script continues at the command with this label
    };

    struct MenuCommand;
    static const MenuCommand menuCommands[];

    // Return values of ScriptEventExecute: run the next command, end the script, or pause it until a delay, choice,
    // menu or scene is over. Positive return values also run the next command, and are appended to `_results`.
    static constexpr std::int32_t ScriptEventResultContinue = 0;
    static constexpr std::int32_t ScriptEventResultEnd = -1;
    static constexpr std::int32_t ScriptEventResultStop = -2;

    const std::vector<std::int32_t>& ExecuteScriptEvent(Script script);
    void Run(Script& script); // runs the script until it pauses or ends
    void RunStarted();
    const std::vector<Command>* GetCommands(const Script& script) const;
    void UpdateCondition(Script& script, const Command& command) const;
    void UpdateChoice();
    void UpdateMenu();

    // Conditions. Most compare a number, which has no value if its quest, character or item doesn't exist.
    bool ScriptEventIsConditionAchieved(const Script& script, const Command& command) const;
    std::optional<std::int32_t> GetNumber(const Script& script, const Command& command) const;
    std::optional<std::int32_t> GetQuestNumber(const Script& script, const Command& command) const;
    std::optional<std::int32_t> GetCharacterNumber(const Command& command) const;
    std::optional<std::int32_t> GetEquipmentNumber(const Command& command) const;
    std::optional<std::int32_t> GetOwnedNumber(const Command& command) const;
    std::int32_t GetIntervalNumber(const Command& command) const;
    std::optional<bool> GetFlag(const Script& script, const Command& command) const;
    std::optional<bool> IsPast(std::int32_t questId, const Command& command) const;
    bool HasSkill(const Command& command) const;
    const CharacterStatus* GetStatus(std::int32_t slot) const; // of one of the player's characters; null if none

    std::int32_t ScriptEventExecute(Script& script, const Command& command);
    // These handle commands that can suspend the script. They return false for all other commands.
    bool CallMenu(const Command& command);
    bool ShowSelect(const Command& command);
    bool ExecutePause(const Command& command);
    // These handle all other commands, each for one topic. They ignore commands of other topics.
    void ExecuteQuestCommand(const Script& script, const Command& command);
    void ExecuteSaveCommand(const Command& command);
    void ExecuteFieldCommand(const Command& command);
    void ExecuteActorCommand(const Script& script, const Command& command);
    void ExecuteChoiceCommand(const Script& script, const Command& command);

    void TalkInBalloon(const Script& script, const Command& command);
    void AddSubCount(std::int32_t questId, std::int32_t index, std::int32_t value);
    UIScriptChoices& GetSelect();                                                          // created on first use
    std::shared_ptr<Character> GetActor(const Script& script, std::int32_t actorId) const; // null if not found
    // Returns an empty string for an unknown message.
    std::string GetActorMessage(const Script& script, std::int32_t actorId, std::int32_t messageId) const;
    std::string GetQuestMessage(const Script& script, std::int32_t questId, std::int32_t messageId) const;

    FieldContext& _fieldContext;
    QuestManager& _questManager;
    const MasterDatas& _masterDatas;
    SaveData& _saveData;

    Script _script;
    bool _isRunning = false;
    StateId _state = StateId::None;
    float _waitTime = 0;                      // seconds
    const MenuCommand* _menu = nullptr;       // the menu for which the script is waiting
    std::unique_ptr<UIScriptChoices> _select; // the window being prepared or shown
    std::int32_t _choiceResult = 0, _questRewardResult = 0, _questSkipResult = 0;
    std::vector<std::int32_t> _results;
};

} // namespace game

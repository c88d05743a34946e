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

// Whose scripts they are.
enum class ScriptEventType {
    Quest = 0,
    Map = 1,
    Actor = 2,
    Housing = 3,
};

// Runs the scripts of quests, maps, actors and housing. A script has a list of commands for each moment at which the
// game asks:
//
// - StartScript plays one over the following frames, since its commands may wait for time, answers, menus and scenes.
//   Update it once a frame.
// - The Execute operations run one at once and answer the numbers that its commands gave: priorities or ids, as the
//   moment has it. The answer stays until the player runs something again.
// - The Check operations only say whether a command would act.
//
// Conditions build up one truth value, and commands act while it holds. It begins false.
class ScriptEventPlayer {
public:
    ScriptEventPlayer(FieldContext& fieldContext, QuestManager& questManager, const MasterDatas& masterDatas,
                      SaveData& saveData);
    ~ScriptEventPlayer();
    ScriptEventPlayer(ScriptEventPlayer&& other) noexcept;

    // What both arguments mean depends on the moment.
    void StartScript(ScriptEventType scriptType, std::int32_t scriptId, ScriptEventTiming timing, std::int32_t arg1,
                     std::int32_t arg2);
    void Update();
    bool IsRun() const { return _isRunning; }
    void Destroy(); // closes the script's window; the script won't go on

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
        WaitChoice, // for an answer in the script's own window
        WaitMenu,
    };

    struct Script {
        ScriptEventType type{};
        std::int32_t id = 0;
        ScriptEventTiming timing{};
        std::int32_t arg1 = 0, arg2 = 0;

        std::size_t next = 0; // the command that comes next
        bool condition = false;
        std::int32_t nextLabel = 0; // above 0: the script goes on at the command with this label
    };

    struct MenuCommand;
    static const MenuCommand menuCommands[];

    // What a command leads to. Above 0, it is an answer to whoever asked.
    static constexpr std::int32_t ScriptEventResultContinue = 0;
    static constexpr std::int32_t ScriptEventResultEnd = -1;
    static constexpr std::int32_t ScriptEventResultStop = -2;

    const std::vector<std::int32_t>& ExecuteScriptEvent(Script script);
    void Run(Script& script); // until it pauses or ends
    void RunStarted();
    const std::vector<Command>* GetCommands(const Script& script) const;
    void UpdateCondition(Script& script, const Command& command) const;
    void UpdateChoice();
    void UpdateMenu();

    // Conditions. Most compare a number; there is none when what it belongs to isn't there.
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
    const CharacterStatus* GetStatus(std::int32_t slot) const; // of an own character; null when there is none

    std::int32_t ScriptEventExecute(Script& script, const Command& command);
    // These let the script pause. False for all other commands.
    bool CallMenu(const Command& command);
    bool ShowSelect(const Command& command);
    bool ExecutePause(const Command& command);
    // These do nothing for all other commands.
    void ExecuteQuestCommand(const Script& script, const Command& command);
    void ExecuteSaveCommand(const Command& command);
    void ExecuteFieldCommand(const Command& command);
    void ExecuteActorCommand(const Script& script, const Command& command);
    void ExecuteChoiceCommand(const Script& script, const Command& command);

    void TalkInBalloon(const Script& script, const Command& command);
    void AddSubCount(std::int32_t questId, std::int32_t index, std::int32_t value);
    UIScriptChoices& GetSelect(); // made when it is first needed
    std::shared_ptr<Character> GetActor(const Script& script, std::int32_t actorId) const; // null when there is none
    // Empty for a text that isn't there.
    std::string GetActorMessage(const Script& script, std::int32_t actorId, std::int32_t messageId) const;
    std::string GetQuestMessage(const Script& script, std::int32_t questId, std::int32_t messageId) const;

    FieldContext& _fieldContext;
    QuestManager& _questManager;
    const MasterDatas& _masterDatas;
    SaveData& _saveData;

    Script _script; // the started one
    bool _isRunning = false;
    StateId _state = StateId::None;
    float _waitTime = 0;                      // seconds
    const MenuCommand* _menu = nullptr;       // the menu that the script waits for
    std::unique_ptr<UIScriptChoices> _select; // the window that is filled or shown
    std::int32_t _choiceResult = 0, _questRewardResult = 0, _questSkipResult = 0;
    std::vector<std::int32_t> _results;
};

} // namespace game

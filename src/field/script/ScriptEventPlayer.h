#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

namespace game {

class MasterDatas;
class MasterScriptEventData;
class QuestManager;
class SaveData;
struct ScriptEventTimingCommandData;
enum class ScriptEventTiming;

// Whose scripts they are.
enum class ScriptEventType {
    Quest = 0,
    Map = 1,
    Actor = 2,
};

// Runs the scripts of quests, maps and actors. A script has a list of commands for each moment at which the game asks:
//
// - StartScript plays one over the following frames, since its commands may wait. Update it once a frame.
// - The Execute operations run one at once and answer the numbers that its commands gave: priorities or ids, as the
//   moment has it. The answer stays until the player runs something again.
//
// Conditions build up one truth value, and commands act while it holds. It begins false.
class ScriptEventPlayer {
public:
    ScriptEventPlayer(QuestManager& questManager, const MasterDatas& masterDatas, SaveData& saveData)
        : _questManager(questManager), _masterDatas(masterDatas), _saveData(saveData) {}

    // What both arguments mean depends on the moment.
    void StartScript(ScriptEventType scriptType, std::int32_t scriptId, ScriptEventTiming timing, std::int32_t arg1,
                     std::int32_t arg2);
    void Update();
    bool IsRun() const { return _isRunning; }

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

private:
    using Command = ScriptEventTimingCommandData;

    struct Script {
        ScriptEventType type{};
        std::int32_t id = 0;
        ScriptEventTiming timing{};
        std::int32_t arg1 = 0, arg2 = 0;

        std::size_t next = 0; // command
        bool condition = false;
        std::int32_t nextLabel = 0; // above 0, where it goes on instead
    };

    const std::vector<std::int32_t>& ExecuteScriptEvent(Script script);
    void Run(Script& script); // until it pauses or ends
    const std::vector<Command>* GetCommands(const Script& script) const;
    bool ScriptEventIsConditionAchieved(const Script& script, const Command& command) const;
    std::int32_t ScriptEventExecute(Script& script, const Command& command);

    QuestManager& _questManager;
    const MasterDatas& _masterDatas;
    SaveData& _saveData;

    Script _script; // the started one
    bool _isRunning = false;
    float _waitTime = 0; // seconds
    std::vector<std::int32_t> _results;
};

} // namespace game

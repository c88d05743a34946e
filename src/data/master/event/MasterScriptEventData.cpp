/*
 * Decodes the script table into scripts, the timings of each script and the commands of each
 * timing. Version 3 stores this nesting directly, whereas older versions hold a flat list that is
 * regrouped after reading. Both layouts share the command serializer, which chooses fields and
 * widths by version.
 */
#include "data/master/event/MasterScriptEventData.h"

namespace game {
namespace {

// A command with its script and timing. Up to version 2, the file stored the commands of all scripts in a single list.
struct LooseScriptCommand {
    std::int32_t script = 0;
    ScriptEventTiming timing{};
    ScriptEventTimingCommandData command;
};

// The stable sort puts equal pairs of script and timing side by side and keeps the file order of
// the commands within a pair, so a comparison with the last script and last timing is enough to
// detect a new group. Keys (2,1), (1,3), (2,1) become script 1 with one command and script 2 with
// two.
std::vector<ScriptEventData> GroupScriptCommands(std::vector<LooseScriptCommand> commands) {
    std::ranges::stable_sort(
        commands, {}, [](const LooseScriptCommand& command) { return std::pair(command.script, command.timing); });
    std::vector<ScriptEventData> scripts;
    for (const auto& [script, timing, command] : commands) {
        if (scripts.empty() || scripts.back().id != script)
            scripts.emplace_back().id = script;
        auto& timings = scripts.back().timings;
        if (timings.empty() || timings.back().id != timing)
            timings.push_back({timing, {}});
        timings.back().commands.push_back(command);
    }
    return scripts;
}

} // namespace

MasterScriptEventData::MasterScriptEventData() : MasterTable(3) {}

void ScriptEventTimingCommandData::Serialize(TableFile& file, std::int32_t version) {
    file.Byte(label);
    file.Byte(logicalOperator);
    // Below version 3 this type takes one byte instead of two, as does executeType; a wrong width
    // would shift the fields after it.
    version >= 3 ? file.Short(conditionType) : file.Byte(conditionType);
    file.Int(conditionArg1);
    // Version 1 lacks the second argument, so conditionArg2 keeps its default of 0.
    if (version >= 2)
        file.Int(conditionArg2);
    file.Byte(compOperator);
    file.Int(compValue);
    version >= 3 ? file.Short(executeType) : file.Byte(executeType);
    for (std::int32_t* value : {&executeValue1, &executeValue2, &executeValue3, &executeValue4, &executeValue5})
        file.Int(*value);
}

void MasterScriptEventData::Serialize(TableFile& file, std::int32_t version, std::vector<ScriptEventData>& rows) {
    if (version < 3) {
        std::vector<LooseScriptCommand> commands;
        file.IntList(commands, [&](LooseScriptCommand& command) {
            file.Int(command.script);
            file.Byte(command.timing);
            command.command.Serialize(file, version);
        });
        rows = GroupScriptCommands(std::move(commands));
        return;
    }
    file.IntList(rows, [&](ScriptEventData& script) {
        file.Int(script.id);
        file.IntList(script.timings, [&](ScriptEventTimingData& timing) {
            file.Short(timing.id);
            file.IntList(timing.commands,
                         [&](ScriptEventTimingCommandData& command) { command.Serialize(file, version); });
        });
    });
}

} // namespace game

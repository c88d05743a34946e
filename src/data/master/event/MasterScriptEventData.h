#pragma once

#include "data/master/MasterTable.h"
#include "data/master/event/ScriptEventTypes.h"

namespace game {

// A command of a script: a condition, an action that runs if the preceding conditions hold, or both.
struct ScriptEventTimingCommandData {
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t label = 0; // if above 0, a jump target of MoveLabel
    ScriptEventLogicalOperator logicalOperator{};
    ScriptEventConditionType conditionType{};
    std::int32_t conditionArg1 = 0, conditionArg2 = 0;
    ScriptEventComparisonOperator compOperator{};
    std::int32_t compValue = 0; // right operand of compOperator
    ScriptEventExecuteType executeType{};
    std::int32_t executeValue1 = 0, executeValue2 = 0, executeValue3 = 0, executeValue4 = 0, executeValue5 = 0;
};

struct ScriptEventTimingData {
    ScriptEventTiming id{};
    std::vector<ScriptEventTimingCommandData> commands;
};

// The scripts of a quest, a map or an NPC. Each script has its own trigger timing.
struct ScriptEventData : IdData {
    const ScriptEventTimingData* GetByTiming(ScriptEventTiming timing) const { // null if there is no such script
        return FindRow(timings, &ScriptEventTimingData::id, timing);
    }

    std::vector<ScriptEventTimingData> timings;
};

class MasterScriptEventData : public MasterTable<ScriptEventData> {
public:
    MasterScriptEventData();

private:
    void Serialize(TableFile& file, std::int32_t version, std::vector<ScriptEventData>& rows) override;
};

} // namespace game

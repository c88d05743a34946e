#pragma once

#include "data/master/MasterTable.h"
#include "data/master/event/ScriptEventTypes.h"

namespace game {

// A condition, something to do while the conditions so far hold, or both.
struct ScriptEventTimingCommandData {
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t label = 0; // above 0, a place that MoveLabel goes on to
    ScriptEventLogicalOperator logicalOperator{};
    ScriptEventConditionType conditionType{};
    std::int32_t conditionArg1 = 0, conditionArg2 = 0;
    ScriptEventComparisonOperator compOperator{};
    std::int32_t compValue = 0; // what the condition's value is compared with
    ScriptEventExecuteType executeType{};
    std::int32_t executeValue1 = 0, executeValue2 = 0, executeValue3 = 0, executeValue4 = 0, executeValue5 = 0;
};

struct ScriptEventTimingData {
    ScriptEventTiming id{};
    std::vector<ScriptEventTimingCommandData> commands;
};

// What a quest, a map or somebody in it does, for each moment at which the game asks.
struct ScriptEventData : IdData {
    const ScriptEventTimingData* GetByTiming(ScriptEventTiming timing) const { // null when it does nothing then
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

#pragma once

#include "data/master/MasterTable.h"

namespace game {

enum class GroupFinderContentShowConditionType {
    None = 0,
    QuestOffer = 1,
    QuestClear = 2,
};

// One of several alternative conditions for access.
struct GroupFinderConditionElemData {
    GroupFinderContentShowConditionType showConditionType{};
    std::int32_t showConditionQuestId = 0;       // must be taken or cleared, depending on the type
    std::int32_t showConditionQuestSequence = 0; // the minimum sequence of a taken quest
    std::int32_t clearQuestId = 0;               // required to enter; 0: none
    std::int32_t minLevel = 0;                   // base levels, both included
    std::int32_t maxLevel = 0;
};

// Conditions for seeing and for entering the contents with this ID as their conditionId.
struct GroupFinderConditionData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::vector<GroupFinderConditionElemData> elems;
};

class MasterGroupFinderConditionData : public MasterTable<GroupFinderConditionData> {
public:
    MasterGroupFinderConditionData();
};

} // namespace game

#pragma once

#include "data/master/MasterTable.h"

namespace game {

enum class GroupFinderContentShowConditionType {
    None = 0,
    QuestOffer = 1,
    QuestClear = 2,
};

// One of several ways to be let in.
struct GroupFinderConditionElemData {
    GroupFinderContentShowConditionType showConditionType{};
    std::int32_t showConditionQuestId = 0;       // taken or cleared, as the type says
    std::int32_t showConditionQuestSequence = 0; // which a quest that was taken must have reached
    std::int32_t clearQuestId = 0;               // to enter; 0: none
    std::int32_t minLevel = 0;                   // base levels, both included
    std::int32_t maxLevel = 0;
};

// Who sees, and who may enter, the contents that name this id as their conditionId.
struct GroupFinderConditionData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::vector<GroupFinderConditionElemData> elems;
};

class MasterGroupFinderConditionData : public MasterTable<GroupFinderConditionData> {
public:
    MasterGroupFinderConditionData();
};

} // namespace game

#pragma once

#include "data/master/MasterTable.h"

namespace game {

enum class GroupFinderContentShowConditionType {
    None = 0,
    QuestOffer = 1,
    QuestClear = 2,
};

// A condition for access to group finder content. If there are several, one of them must be met.
struct GroupFinderConditionElemData {
    GroupFinderContentShowConditionType showConditionType{};
    std::int32_t showConditionQuestId = 0;       // quest to accept or complete, depending on the type
    std::int32_t showConditionQuestSequence = 0; // minimum sequence of the accepted quest
    std::int32_t clearQuestId = 0;               // quest that the player must have completed to enter, or 0
    std::int32_t minLevel = 0;                   // lowest permitted base level
    std::int32_t maxLevel = 0;
};

// Conditions for seeing and for entering group finder content, which refers to them by GroupFinderData::conditionId.
struct GroupFinderConditionData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::vector<GroupFinderConditionElemData> elems;
};

class MasterGroupFinderConditionData : public MasterTable<GroupFinderConditionData> {
public:
    MasterGroupFinderConditionData();
};

} // namespace game

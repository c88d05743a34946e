#pragma once

#include "data/master/MasterTable.h"

namespace game {

// A partner's limit break. The ID is its number, from 1.
struct PartnerLimitBreakData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        for (std::int32_t* value :
             {&id, &Rate, &CostItem1Id, &CostItem1Num, &CostItem2Id, &CostItem2Num, &CostItem3Id, &CostItem3Num})
            file.Int(*value);
    }

    std::int32_t Rate = 0; // increase of the partner's enhancement limit
    std::int32_t CostItem1Id = 0, CostItem1Num = 0;
    std::int32_t CostItem2Id = 0, CostItem2Num = 0;
    std::int32_t CostItem3Id = 0, CostItem3Num = 0;
};

class MasterPartnerLimitBreakData : public MasterTable<PartnerLimitBreakData> {
public:
    MasterPartnerLimitBreakData();
};

} // namespace game

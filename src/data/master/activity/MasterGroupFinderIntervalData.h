#pragma once

#include "data/master/MasterTable.h"
#include "data/master/Period.h"

namespace game {

// Opening period of group finder content, which refers to it by GroupFinderData::intervalId.
struct GroupFinderIntervalData : IdData, Period {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        Period::Serialize(file);
    }
};

class MasterGroupFinderIntervalData : public MasterTable<GroupFinderIntervalData> {
public:
    MasterGroupFinderIntervalData();
};

} // namespace game

#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

// A player ranking that the notice board lists.
struct RankingData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Utf16(categoryName);
        file.Int(categoryId);
        file.Int(menuType);
    }

    std::string categoryName;
    std::int32_t categoryId = 0;
    std::int32_t menuType = 0;
};

class MasterRankingData : public MasterTable<RankingData> {
public:
    MasterRankingData();
};

} // namespace game

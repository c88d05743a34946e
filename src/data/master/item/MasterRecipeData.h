#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

struct RecipeData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::string name;
    std::string explanation;
    std::int32_t finishedItemId = 0;
    std::int32_t finishedItemNum = 0;
    std::int32_t timeMinute = 0;
    std::vector<std::int32_t> materialItemIds;  // 0 for unused entries
    std::vector<std::int32_t> materialItemNums; // quantity of each material
    std::int32_t materialItemNum = 0;           // number of different materials
};

class MasterRecipeData : public MasterTable<RecipeData> {
public:
    MasterRecipeData();
};

} // namespace game

#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

// Display names of an ability's effects, one for each of its rows in MasterAbilityEffect. The ID is that of the
// ability.
struct EquipPassiveData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::vector<std::string> names;
};

class MasterEquipPassiveData : public MasterTable<EquipPassiveData> {
public:
    MasterEquipPassiveData();
};

} // namespace game

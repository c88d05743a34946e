#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

// What the effects of an ability, whose id this is, are called: a name for each of its rows in MasterAbilityEffect.
struct EquipPassiveData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::vector<std::string> names;
};

class MasterEquipPassiveData : public MasterTable<EquipPassiveData> {
public:
    MasterEquipPassiveData();
};

} // namespace game

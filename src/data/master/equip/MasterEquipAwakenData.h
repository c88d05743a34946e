#pragma once

#include "data/master/MasterTable.h"

namespace game {

enum class EquipAwakenVariationType {
    Awaken = 1,
    Derivation = 2,
};

// A way to awaken an equipment item, which turns it into another item.
struct EquipAwakenNeedData {
    EquipAwakenVariationType variationType = EquipAwakenVariationType::Awaken;
    std::int32_t awakenId = 0; // ID of this awakening in requests to the server
    std::int32_t needBuildup = 0;
    std::int32_t needLimitBreak = 0;
    std::int32_t awakenItemMstId = 0; // ID of the resulting item
    std::int32_t costZell = 0;        // gold
    std::vector<std::int32_t> costItemMstIds;
    std::vector<std::int32_t> costItemBuildups; // required build-up value of each item
    std::vector<std::int32_t> costItemNumbers;
};

struct EquipAwakenData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::vector<EquipAwakenNeedData> awakeness;
};

class MasterEquipAwakenData : public MasterTable<EquipAwakenData> {
public:
    MasterEquipAwakenData();
};

} // namespace game

/*
 * Holds the passive skills that runes gain at certain levels. A rune's passiveTableId selects the
 * row, and each entry in it pairs a minimum level with a list of skill IDs.
 */
#pragma once

#include "data/master/MasterTable.h"

namespace game {

struct RunePassiveBuffLevelData {
    std::int32_t needLevel = 0;                // minimum rune level
    std::vector<std::int32_t> passiveSkillIds; // IDs in MasterRuneSkillPassiveData
};

struct RunePassiveBuffData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.IntList(levels, [&](RunePassiveBuffLevelData& data) {
            file.Int(data.needLevel);
            file.IntList(data.passiveSkillIds, [&](std::int32_t& skill) { file.Int(skill); });
        });
    }

    // Entries stay in file order, as nothing here sorts them by needLevel.
    std::vector<RunePassiveBuffLevelData> levels;
};

class MasterRunePassiveBuffData : public MasterTable<RunePassiveBuffData> {
public:
    MasterRunePassiveBuffData();
};

} // namespace game

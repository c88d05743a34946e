#pragma once

#include "data/master/MasterTable.h"

namespace game {

// The requirements for a guild's next level.
struct BondLevelupData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Int(needZell);
    }

    std::int32_t needZell = 0; // gold needed for the next level
};

class MasterBondLevelupData : public MasterTable<BondLevelupData> {
public:
    MasterBondLevelupData();
};

// A rank of guilds, which depends on their points.
struct BondPointData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Int(needPoint);
    }

    std::int32_t needPoint = 0; // points required to advance from the previous rank
};

class MasterBondPointData : public MasterTable<BondPointData> {
public:
    MasterBondPointData();
};

struct BondPointBuffLevelData {
    std::int32_t bondLevel = 0;     // guild level
    std::int32_t passiveBuffId = 0; // ID in MasterAbilityEffect
};

// The buff for a guild's rank (see BondPointData), which also depends on the guild's level. The ID is that of the rank.
struct BondPointBuffData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.ByteList(levels, [&](BondPointBuffLevelData& level) {
            file.Int(level.bondLevel);
            file.Int(level.passiveBuffId);
        });
    }

    std::vector<BondPointBuffLevelData> levels;
};

class MasterBondPointBuffData : public MasterTable<BondPointBuffData> {
public:
    MasterBondPointBuffData();
};

} // namespace game

#pragma once

#include "data/master/MasterTable.h"

namespace game {

// A level of a guild.
struct BondLevelupData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Int(needZell);
    }

    std::int32_t needZell = 0; // to reach the next one
};

class MasterBondLevelupData : public MasterTable<BondLevelupData> {
public:
    MasterBondLevelupData();
};

// A rank that a guild reaches by points.
struct BondPointData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Int(needPoint);
    }

    std::int32_t needPoint = 0; // from the rank before it
};

class MasterBondPointData : public MasterTable<BondPointData> {
public:
    MasterBondPointData();
};

struct BondPointBuffLevelData {
    std::int32_t bondLevel = 0;     // of the guild
    std::int32_t passiveBuffId = 0; // of MasterAbilityEffect
};

// What a rank of points gives, which depends on the guild's level. The id is the rank.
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

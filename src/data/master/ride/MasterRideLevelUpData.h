#pragma once

#include "data/master/MasterTable.h"

namespace game {

struct RideLevelUpLevelData {
    std::int32_t level = 0;
    std::int32_t nextLevelExp = 0; // experience needed for the next level
};

struct RideLevelUpData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    const RideLevelUpLevelData* GetByLevel(std::int32_t level) const {
        return FindRow(levels, &RideLevelUpLevelData::level, level);
    }

    std::vector<RideLevelUpLevelData> levels; // one per level, from level 1
};

class MasterRideLevelUpData : public MasterTable<RideLevelUpData> {
public:
    MasterRideLevelUpData();
};

struct RideLimitBreakItemCostData {
    std::int32_t itemId = 0;
    std::int32_t itemCount = 0;
};

struct RideLimitBreakLevelData {
    std::int32_t limitBreakNum = 0; // number of limit breaks, including this one
    std::int32_t money = 0;
    std::vector<RideLimitBreakItemCostData> itemCosts;
};

// The costs of a mount's limit breaks. The ID is that of the mount.
struct RideLimitBreakData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    const RideLimitBreakLevelData* GetByLimitBreakCount(std::int32_t count) const {
        return FindRow(levels, &RideLimitBreakLevelData::limitBreakNum, count);
    }

    std::vector<RideLimitBreakLevelData> levels;
};

class MasterRideLimitBreakData : public MasterTable<RideLimitBreakData> {
public:
    MasterRideLimitBreakData();
};

struct RidePassiveBuffLevelData {
    std::int32_t needLevel = 0;
    std::vector<std::int32_t> passiveSkillIds; // IDs in MasterRideSkillPassiveData
};

// The passive skills that a mount gains at certain levels.
struct RidePassiveBuffData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::vector<RidePassiveBuffLevelData> levels;
};

class MasterRidePassiveBuffData : public MasterTable<RidePassiveBuffData> {
public:
    MasterRidePassiveBuffData();
};

// A mount's maximum level. The ID combines its rarity and number of limit breaks.
struct RideRarityData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t maxLevel = 0;
    std::int32_t maxDisplayLimitBreak = 0;
};

class MasterRideRarityData : public MasterTable<RideRarityData> {
public:
    MasterRideRarityData();
};

} // namespace game

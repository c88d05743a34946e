#pragma once

#include "data/master/MasterTable.h"

namespace game {

struct RideLevelUpLevelData {
    std::int32_t level = 0;
    std::int32_t nextLevelExp = 0; // from this level to the next
};

struct RideLevelUpData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    const RideLevelUpLevelData* GetByLevel(std::int32_t level) const {
        return FindRow(levels, &RideLevelUpLevelData::level, level);
    }

    std::vector<RideLevelUpLevelData> levels; // from 1 on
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
    std::int32_t limitBreakNum = 0; // how many there are after this one
    std::int32_t money = 0;
    std::vector<RideLimitBreakItemCostData> itemCosts;
};

// What the limit breaks of a mount cost. The id is the mount's.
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

// The passive skills that a mount has from some levels on.
struct RidePassiveBuffData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::vector<RidePassiveBuffLevelData> levels;
};

class MasterRidePassiveBuffData : public MasterTable<RidePassiveBuffData> {
public:
    MasterRidePassiveBuffData();
};

// How far a mount can get. The id is its rarity and its limit breaks together.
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

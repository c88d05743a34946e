#pragma once

#include "data/master/MasterTable.h"

#include <array>
#include <utility>

namespace game {

struct BondHideoutLevelData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t needExp = 0; // experience needed for the next level
};

class MasterBondHideoutLevelData : public MasterTable<BondHideoutLevelData> {
public:
    MasterBondHideoutLevelData();
};

enum class BondHideoutSupportType {
    Group = 1,
    Personal = 2,
};

struct BondHideoutSupportLevelData {
    std::int32_t buffLevel = 0;     // counts from 1
    std::int32_t learningLevel = 0; // minimum level of the hideout
    std::int32_t passiveBuffId = 0; // ID in MasterAbilityEffect
    std::int32_t titleMsgId = 0, explanationMsgId = 0;
};

// A buff that is bought with hideout points, for the whole guild or for the buyer.
struct BondHideoutSupportData : IdData {
    const BondHideoutSupportLevelData* GetByLevel(std::int32_t level) const; // by hideout level; null if too low

    BondHideoutSupportType type{};
    std::int32_t sortId = 0;
    std::int32_t costHideoutPointGroup = 0, costHideoutPointPersonal = 0;
    std::int32_t buffTime = 0, buffMaxTime = 0; // minutes per purchase, and maximum after extensions
    std::vector<BondHideoutSupportLevelData> levels;
};

class MasterBondHideoutSupportData : public MasterTable<BondHideoutSupportData> {
public:
    MasterBondHideoutSupportData();

private:
    void Serialize(TableFile& file, std::int32_t version, std::vector<BondHideoutSupportData>& rows) override;
};

enum class BondHideoutMissionType {
    Group = 1,
    Personal = 2,
};

// The action that a mission counts.
enum class BondHideoutMissionGroupType {
    KillNormalEnemy = 1,
    KillSpecifiedEnemy = 2,
    KillBossEnemy = 3,
    GroupFinderMatching = 4,
    Harvest = 5,
    Fishing = 6,
    Mining = 7,
    ItemSynthesis = 8,
    RideHarvest = 9,
    TreasureHunt = 10,
    Like = 11,
    BlacksmithBuildup = 12,
    EquipRecycleConvert = 13,
    BondQuestComplete = 14,
};

struct BondHideoutMissionLevelData {
    std::int32_t needLevel = 0; // minimum level of the guild
    std::int32_t titleMsgId = 0, explanationMsgId = 0;
    std::int32_t rewardId = 0;
    std::int32_t rewardBondHideoutPoint = 0, rewardBondHideoutSoloPoint = 0;
    std::int32_t rewardBondContribution = 0;
    std::int32_t rewardBondHideoutExp = 0;
};

struct BondHideoutMissionData : IdData {
    const BondHideoutMissionLevelData* GetByLevel(std::int32_t level) const; // by guild level; null if too low

    BondHideoutMissionType type{};
    BondHideoutMissionGroupType groupType{};
    std::int32_t iconId = 0;
    std::int32_t sortId = 0;
    std::vector<BondHideoutMissionLevelData> levels;
};

class MasterBondHideoutMissionData : public MasterTable<BondHideoutMissionData> {
public:
    MasterBondHideoutMissionData();

private:
    void Serialize(TableFile& file, std::int32_t version, std::vector<BondHideoutMissionData>& rows) override;
};

enum class BondHideoutPointExchangeType {
    Group = 1,
    Personal = 2,
};

struct BondHideoutPointExchangeData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    BondHideoutPointExchangeType type{};
    std::int32_t intervalId = 0; // interval in which the exchange is available; 0: always
    std::int32_t rewardId = 0;
    std::int32_t rewardBondContribution = 0;
    std::int32_t rewardBondHideoutExp = 0;
    std::int32_t costBondHideoutPoint = 0, costBondHideoutSoloPoint = 0;
};

class MasterBondHideoutPointExchangeData : public MasterTable<BondHideoutPointExchangeData> {
public:
    MasterBondHideoutPointExchangeData();
};

// The tables of the guild hideout, which share a file. Each has its own section with a version number. If the version
// is unknown, the table becomes empty; if the section is missing, the table stays as it is.
class MasterBondHideoutData : public MasterTableBase {
public:
    MasterBondHideoutData();
    void Unload() override;

    MasterBondHideoutLevelData masterBondHideoutLevelData;
    MasterBondHideoutSupportData masterBondHideoutSupportData;
    MasterBondHideoutMissionData masterBondHideoutMissionData;
    MasterBondHideoutPointExchangeData masterBondHideoutPointExchangeData;

private:
    void SerializeBody(TableFile& file, std::int32_t version) override;
    std::array<MasterTableBase*, 4> GetTables();
};

} // namespace game

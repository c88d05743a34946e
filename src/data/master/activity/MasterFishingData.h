#pragma once

#include "data/master/MasterTable.h"
#include "engine/math/Vector.h"

namespace game {

enum class FishingWaterEffectType {
    None = 0,
    Water = 1,
};

enum class FishingFlag {
    None = 0,
    IconVisible = 1,
};

// A place to fish at. The id is the map's, which may have several.
struct FishingData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    bool IsIconVisible() const { return flags & static_cast<int>(FishingFlag::IconVisible); }

    std::int32_t fishingId = 0;
    engine::Vector3 position;
    float rotationY = 0;
    std::int32_t fishingPointId = 0; // of MasterFishingPointData
    engine::Vector3 waterPosition;   // where the line meets the water
    engine::Vector3 encountPosition; // where an enemy is met that bites
    FishingWaterEffectType waterEffectType{};
    std::int32_t flags = 0; // FishingFlag
};

class MasterFishingData : public MasterTable<FishingData> {
public:
    MasterFishingData();

    std::span<const FishingData> GetListByMapId(std::int32_t mapId) const { return GetListById(mapId); }
};

// What there is to catch at some times of the day. The id is that of FishingData::fishingPointId.
struct FishingPointData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t fishingDropId = 0;      // of MasterFishingDropData
    std::int32_t dayNightCycleFlags = 0; // MapDayNightCycleFlag
};

class MasterFishingPointData : public MasterTable<FishingPointData> {
public:
    MasterFishingPointData();

    std::span<const FishingPointData> GetListByFishingPointId(std::int32_t fishingPointId) const {
        return GetListById(fishingPointId);
    }
};

enum class FishingDropCategory {
    None = 0,
    NextLottery = 1,
    Miss = 2,
    Item = 3,
    Enemy = 4,
};

// One of the things that may bite. The id is that of FishingPointData::fishingDropId.
struct FishingDropData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t groupId = 0; // the group of baits that it takes
    std::int32_t timeMs = 0;  // how long it takes until it bites
    std::int32_t weight = 0;
    FishingDropCategory dropCategory{};
    std::int32_t rewardId = 0; // of MasterFishingRewardData, or the enemy
};

class MasterFishingDropData : public MasterTable<FishingDropData> {
public:
    MasterFishingDropData();

    std::span<const FishingDropData> GetListByFishingDropId(std::int32_t fishingDropId) const {
        return GetListById(fishingDropId);
    }
};

struct FishingBaitData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t hitTimeMsMin = 0; // until something bites
    std::int32_t hitTimeMsMax = 0;
    std::int32_t groupId = 0; // of FishingDropData::groupId
};

class MasterFishingBaitData : public MasterTable<FishingBaitData> {
public:
    MasterFishingBaitData();
};

struct FishingRewardData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t rewardItemId = 0;
    std::int32_t rewardItemNum = 0;
};

class MasterFishingRewardData : public MasterTable<FishingRewardData> {
public:
    MasterFishingRewardData();

    std::span<const FishingRewardData> GetListByFishingRewardId(std::int32_t fishingRewardId) const {
        return GetListById(fishingRewardId);
    }
};

} // namespace game

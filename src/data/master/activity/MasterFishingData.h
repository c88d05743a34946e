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

// A fishing spot. The ID is that of the map, which can have several.
struct FishingData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    bool IsIconVisible() const { return flags & static_cast<int>(FishingFlag::IconVisible); }

    std::int32_t fishingId = 0;
    engine::Vector3 position;
    float rotationY = 0;
    std::int32_t fishingPointId = 0; // ID in MasterFishingPointData
    engine::Vector3 waterPosition;   // where the fishing line enters the water
    engine::Vector3 encountPosition; // where the battle with a hooked enemy takes place
    FishingWaterEffectType waterEffectType{};
    std::int32_t flags = 0; // FishingFlag
};

class MasterFishingData : public MasterTable<FishingData> {
public:
    MasterFishingData();

    std::span<const FishingData> GetListByMapId(std::int32_t mapId) const { return GetListById(mapId); }
};

// The possible catches at certain times of day. The ID is FishingData::fishingPointId.
struct FishingPointData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t fishingDropId = 0;      // ID in MasterFishingDropData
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

// A possible catch. The ID is FishingPointData::fishingDropId.
struct FishingDropData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t groupId = 0; // the group of baits that attract this catch
    std::int32_t timeMs = 0;  // time until this catch bites
    std::int32_t weight = 0;
    FishingDropCategory dropCategory{};
    std::int32_t rewardId = 0; // ID in MasterFishingRewardData, or for Enemy the enemy's ID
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

    std::int32_t hitTimeMsMin = 0; // shortest time until a bite
    std::int32_t hitTimeMsMax = 0;
    std::int32_t groupId = 0; // group that the bait belongs to, as in FishingDropData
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

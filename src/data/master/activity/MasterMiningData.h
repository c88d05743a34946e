#pragma once

#include "data/master/MasterTable.h"

namespace game {

enum class MiningFlag {
    None = 0,
    IconVisible = 1,
    ObjectVisible = 2,
};

// A mining spot. The ID is that of the map, which can have several.
struct MiningData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    bool IsIconVisible() const { return flags & static_cast<int>(MiningFlag::IconVisible); }
    bool IsObjectVisible() const { return flags & static_cast<int>(MiningFlag::ObjectVisible); }

    std::int32_t miningId = 0;
    engine::Vector3 position;
    float rotationY = 0;
    engine::Vector3 miningPos; // position of the deposit, beside which the character stands
    std::int32_t flags = 0;    // MiningFlag
};

class MasterMiningData : public MasterTable<MiningData> {
public:
    MasterMiningData();

    std::span<const MiningData> GetListByMapId(std::int32_t mapId) const { return GetListById(mapId); }
};

enum class MiningDropCategory {
    Success = 0,
    GreatSuccess = 1,
};

// An item that can be found by mining. The ID is MiningData::miningId.
struct MiningDropData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t weight = 0;
    MiningDropCategory dropCategory{};
    std::int32_t rewardId = 0; // ID in MasterMiningRewardData
};

class MasterMiningDropData : public MasterTable<MiningDropData> {
public:
    MasterMiningDropData();

    std::span<const MiningDropData> GetListByMiningId(std::int32_t miningId) const { return GetListById(miningId); }
    const MiningDropData* Lottery(std::int32_t miningId) const; // null if there is nothing to find
};

struct MiningRewardData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t rewardItemId = 0;
    std::int32_t rewardItemNum = 0;
};

class MasterMiningRewardData : public MasterTable<MiningRewardData> {
public:
    MasterMiningRewardData();

    std::span<const MiningRewardData> GetListByMiningRewardId(std::int32_t miningRewardId) const {
        return GetListById(miningRewardId);
    }
};

struct MiningToolData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t toolItemId = 0;
    std::int32_t endurance = 0;
    std::int32_t effectId = 0;
};

class MasterMiningToolData : public MasterTable<MiningToolData> {
public:
    MasterMiningToolData();
};

} // namespace game

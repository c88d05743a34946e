#pragma once

#include "core/util/DateTime.h"
#include "data/master/MasterTable.h"

#include <memory>
#include <string>

namespace game {

struct UniqueItemData;

// A panel of missions. Times are by the server's clock.
struct PanelMissionData : IdData {
    static constexpr std::int32_t ReceiveOnlyTag = 255; // tab of ended panels with unclaimed rewards
    void Serialize(TableFile& file, std::int32_t version);

    std::string name;
    std::int32_t tag = 0; // ID in PanelMissionTagData
    DateTime startTime;
    DateTime endTime{DateTime::MaxTicks};
    DateTime receiveTime{DateTime::MaxTicks}; // deadline for claiming rewards
    std::int32_t needCompletePanelId = 0;     // panel that the player must complete first, or 0
    std::int32_t rewardId = 0;                // reward for completing the whole panel
    std::int32_t bannerId = 0;
};

class MasterPanelMissionData : public MasterTable<PanelMissionData> {
public:
    MasterPanelMissionData();
};

// A mission on a panel. The ID is that of the panel.
struct PanelMissionBlockData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t blockId = 0; // ID in PanelMissionBlockInfoData
    std::int32_t rewardId = 0;
};

class MasterPanelMissionBlockData : public MasterTable<PanelMissionBlockData> {
public:
    MasterPanelMissionBlockData();
};

struct PanelMissionBlockInfoData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::string name;
    std::string hint;
};

class MasterPanelMissionBlockInfoData : public MasterTable<PanelMissionBlockInfoData> {
public:
    MasterPanelMissionBlockInfoData();
};

struct PanelMissionRewardData : IdData {
    struct RewardItem {
        std::int32_t itemMstId = 0;
        std::int32_t itemBuildUp = 0;
        std::int32_t itemNum = 0;
    };

    void Serialize(TableFile& file, std::int32_t version);
    std::vector<std::shared_ptr<UniqueItemData>> GetItemData() const;

    std::int32_t rewardZell = 0, rewardGem = 0, rewardKariGold = 0, rewardCasinoMedal = 0;
    std::vector<RewardItem> rewardItem;
};

class MasterPanelMissionRewardData : public MasterTable<PanelMissionRewardData> {
public:
    MasterPanelMissionRewardData();
};

// A tab that groups panels.
struct PanelMissionTagData {
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t tag = 0;
    std::int32_t priority = 0; // sort order of the tabs
    std::string name;
};

class MasterPanelMissionTagData : public MasterTable<PanelMissionTagData> {
public:
    MasterPanelMissionTagData();

    const PanelMissionTagData* GetById(std::int32_t tag) const {
        return FindRow(records, &PanelMissionTagData::tag, tag);
    }
};

} // namespace game

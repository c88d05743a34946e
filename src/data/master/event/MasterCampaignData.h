#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

enum class CampaignCategory {
    None = 0,
    PartyDungeonExpUp = 1,
    EquipBuildUpProbUp = 2,
    EnhancedSwordDungeonDropUp = 3,
    ZellDungeonDropUp = 4,
    DailyRewardUp = 5,
    BossDropUp = 6,
    BossTicketFree = 7,
};

struct CampaignData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Byte(category);
        file.Int(transitionArgs1);
        file.Int(transitionArgs2);
        file.Byte(iconId);
        file.Short(sortId);
        file.Utf16(title);
        file.Utf16(explain);
    }

    CampaignCategory category{};
    std::int32_t transitionArgs1 = 0; // quest event ID for ZellDungeonDropUp, mission achievement ID for DailyRewardUp
    std::int32_t transitionArgs2 = 0;
    std::int32_t iconId = 0;
    std::int32_t sortId = 0;
    std::string title;
    std::string explain;
};

class MasterCampaignData : public MasterTable<CampaignData> {
public:
    MasterCampaignData();
};

} // namespace game

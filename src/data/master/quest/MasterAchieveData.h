#pragma once

#include "data/master/MasterTable.h"
#include "data/master/Period.h"

#include <array>
#include <string>

namespace game {

// The action that an achievement counts.
enum class AchievementCategory {
    ARRIVAL_BEGIN_MAP = 0,
    YOME_TALK = 1,
    YOME_PRESENT = 2,
    ITEM_HAVING_TOTAL = 3,
    ITEM_GET_MASTERID = 4,
    TREASURE_TOTAL = 5,
    EXHIBIT_BUY = 6,
    EXHIBIT_ITEM = 7,
    GACHA_TOTAL = 8,
    MAINQUEST_CLEAR = 9,
    SUBQUEST_CLEAR = 10,
    DAILY_CLEAR = 11,
    WEEKLY_CLEAR = 12,
    ACHIEVEMENT_CLEAR = 13,
    COMPOSITE_TOTAL = 14,
    RECIPE_TOTAL = 15,
    HARVEST_TOTAL = 16,
    ENEMY_MASTERCATEGORY = 17,
    ENEMY_ATTRIBUTE = 18,
    ENEMY_MASTERID = 19,
    BATTLE_TOTAL = 20,
    NO_DAMAGE = 21,
    CONTINUE_BATTLE = 22,
    WALK_TOTAL = 23,
    PLAY_TIME = 24,
    LIKE_SEND = 25,
    LIKE_GET = 26,
    BOND_JOIN = 27,
    BUILD_UP_TOTAL = 28,
    BUILD_UP_SUCSSES = 29,
    LOGIN_TOTAL = 30,
    LOGIN_CONTINUATION = 31,
    ACHIEVEMENT_TOTAL = 32,
    LEVEL_UP = 33,
    FIND_JOB = 34,
    JOBLEVEL_UP = 35,
    SUBQUEST_CLEAR_BYID = 36,
    DAILY_CLEAR_BYID = 37,
    WEEKLY_CLEAR_BYID = 38,
    STORE_REVIEW = 39,
    FISHING_TOTAL = 40,
    FISHING_MST_ID = 41,
};

struct AchieveData : IdData {
    static constexpr std::int32_t ConditionIDNum = 3;
    static constexpr std::int32_t RewardItemNum = 3;

    struct RewardItemData {
        std::int32_t Id = 0; // ID of the item, or 0
        std::int32_t Count = 0;
    };

    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t DispConditionID = 0;
    std::string BeforeTitle, AfterTitle; // titles before and after the achievement's completion
    std::string BeforeDescription, AfterDescription;
    AchievementCategory ReferParam{};
    std::int32_t iconId = 0;
    std::int32_t sortId = 0;
    std::array<std::int32_t, ConditionIDNum> ConditionIDAry{}; // IDs of maps, enemies, quests or items, by category
    std::int32_t ConditionCount = 0;                           // number of actions required
    std::int32_t rewardZell = 0;
    std::int32_t rewardGem = 0;
    std::int32_t rewardKariGold = 0;
    std::int32_t rewardTitleID = 0; // ID of the title, or 0
    std::array<RewardItemData, RewardItemNum> rewardItemDataAry;
};

class MasterAchieveData : public MasterTable<AchieveData> {
public:
    MasterAchieveData();
};

// The period in which an achievement counts. Achievements without a row always count.
struct AchievementIntervalData : IdData, Period {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        Period::Serialize(file);
    }
};

class MasterAchievementIntervalData : public MasterTable<AchievementIntervalData> {
public:
    MasterAchievementIntervalData();
};

} // namespace game

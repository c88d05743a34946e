/*
 * Collects the words used in news topic URLs together with an enum of the actions that a topic can
 * lead to. The strings and the enum are two separate lists: no code here turns one into the other,
 * so a new action may need an entry in both.
 */
#pragma once

#include <cstdint>
#include <string_view>

namespace game {

// Names of URL parameters and their values. They specify what a news topic opens, such as an item in the web shop.
struct TopicConstant {
    static constexpr std::string_view Action = "action";
    static constexpr std::string_view NaviQuest = "navi_quest";
    static constexpr std::string_view NaviEvent = "navi_event";
    static constexpr std::string_view NaviMission = "navi_mission";
    // The text is shorter than the constant's name, as it is for Achievement below. Comparisons
    // must use the constant, not a string guessed from its name.
    static constexpr std::string_view NaviAchievement = "navi_achieve";
    static constexpr std::string_view NaviGroupFinder = "navi_groupfinder";
    static constexpr std::string_view OpenUrl = "openurl";
    static constexpr std::string_view Quest = "quest";
    static constexpr std::string_view DailyDungeon = "daily_dungeon";
    static constexpr std::string_view Achievement = "achieve";
    static constexpr std::string_view Product = "product";
    static constexpr std::string_view GroupFinderDungeon = "dungeon";
    static constexpr std::string_view GroupFinderBossBattle = "bossbattle";
    static constexpr std::string_view GroupFinderEvent = "event";
    static constexpr std::string_view GroupFinderRoulette = "roulette";
    static constexpr std::string_view GroupFinderGroupBattle = "groupbattle";
    static constexpr std::string_view Url = "url";

    static constexpr std::int32_t CourseTopicId = 9000;

    // Being scoped, the enumerators can reuse names such as NaviQuest and OpenUrl without clashing
    // with the strings above. None is 0, the value that a value-initialised variable holds.
    enum class ActionType {
        None = 0,
        NaviQuest = 1,
        NaviEvent = 2,
        NaviMission = 3,
        NaviAchievement = 4,
        NaviGroupFinder = 5,
        OpenUrl = 6,
        ShopGacha = 7,
        ShopGoods = 8,
        ShopExchange = 9,
        ShopGem = 10,
        ShopCourse = 11,
    };
};

} // namespace game

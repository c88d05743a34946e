#pragma once

namespace game {

// The destinations of the field's menus. An entry only needs a name here if it is also opened from elsewhere, such as
// by a key. Others only have a number, in their row of the table in UIFieldMainMenuItemData.cpp.
enum class FieldMainMenuResultType {
    None = 0,
    Character = 1,
    Skill = 2,
    Item = 3,
    Shop = 4,
    Friend = 5,
    System = 6,
    Navi = 7,
    ItemSynthesis = 8,
    PartnerPresent = 9,
    PartnerBuildup = 10,
    Blacksmith = 11,
    PresentBox = 12,
    RaidReward = 13,
    Dictionaly = 14,
    Album = 15,
    ZephCard = 16,
    ChannelChange = 17,
    CameraSnapMenu = 18,
    PanelMission = 19,
    CampaignMenu = 20,
    TemporaryRewardBoxMenu = 21,
    RideStart = 22,
    CourseJobChange = 23,
    CourseFreeWarp = 24,
    CourseWarehouse = 25,
    CourseMarketA = 26,
    CourseMarketB = 27,
    CourseMarketC = 28,
    CourseFreeORECreate = 29,
    CourseFreeYOMECreate = 30,
};

} // namespace game

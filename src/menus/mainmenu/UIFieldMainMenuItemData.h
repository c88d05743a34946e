#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace game {

class FieldSceneDirector;
class FieldSceneList;
enum class FieldMainMenuResultType;
struct FieldContext;

// Something that can be opened from the main menu, and whether it can be now.
struct UIFieldMainMenuItemData {
    enum class IconType {
        None = 0,
        General = 1,
        Character = 2,
        Skill = 3,
        Item = 4,
        Shop = 5,
        Friend = 6,
        System = 7,
        PresentBox = 8,
        RaidReward = 9,
        TemporaryRewardBox = 10,
    };
    enum class MenuTransitionResult {
        Success = 0,
        Failed = 1,
        FeatureNotSupported = 2, // it isn't even listed
        NotFoundPartner = 3,     // the partner isn't in the party
        Housing = 4,             // the player is in a house
        GroupBattle = 5,
    };

    bool IsEnabled() const { return menuTransitionResult == MenuTransitionResult::Success; }

    FieldMainMenuResultType itemType{};
    IconType iconType = IconType::None;
    std::string title;
    MenuTransitionResult menuTransitionResult = MenuTransitionResult::Success;
};

// Where the side panel has an entry (FieldSideMenus). Each page has room for six buttons.
enum class SideMenuPage {
    None,
    Main,    // the player's characters and things
    Partner, // what the partner helps with
    Other,   // opened by the last button of Partner
    Course,  // what usually takes a walk to somebody
};

// All entries of the main menu and of the side panel's menus are rows of one table, at the beginning of the source.
class UIFieldMainMenuItemDataList {
public:
    using MenuTransitionResult = UIFieldMainMenuItemData::MenuTransitionResult;

    // Whether an entry can be opened now, and why not; also for whoever opens it from elsewhere.
    static MenuTransitionResult GetMenuTransitionEnabled(FieldMainMenuResultType type, const FieldContext& context);
    static void Open(FieldMainMenuResultType type, FieldSceneDirector& director); // doesn't ask whether it can be
    static std::vector<FieldMainMenuResultType> GetTypes();                       // of all entries
    // The one that a tutorial is about; None while there is no tutorial.
    static FieldMainMenuResultType GetTutorialEntry(const FieldSceneList& scenes);

    void LoadMainMenuList(const FieldContext& context);
    void LoadCourseMenuList(const FieldContext& context);
    void LoadSideMenu(SideMenuPage page, const FieldContext& context); // also entries that can't be opened

    std::vector<UIFieldMainMenuItemData> records;
};

} // namespace game

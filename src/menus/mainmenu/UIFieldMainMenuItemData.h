#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace game {

class FieldSceneDirector;
class FieldSceneList;
enum class FieldMainMenuResultType;
struct FieldContext;

// A main menu entry, and whether it is currently available.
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
        FeatureNotSupported = 2, // the server doesn't support the entry, or the entry is hidden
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

// The page of an entry in the side panel (FieldSideMenus). Each page has space for six buttons.
enum class SideMenuPage {
    None,
    Main,    // the player's characters and items
    Partner, // functions that need the partner, such as crafting
    Other,   // opened by the last button of the page Partner
    Course,  // shortcuts to functions that otherwise require a walk to an NPC
};

// Provides the entries of the main menu and the side panel's menus. All of them are rows of one table, at the start of
// the source file.
class UIFieldMainMenuItemDataList {
public:
    using MenuTransitionResult = UIFieldMainMenuItemData::MenuTransitionResult;

    // Returns whether an entry can be opened now, or the reason why not.
    static MenuTransitionResult GetMenuTransitionEnabled(FieldMainMenuResultType type, const FieldContext& context);
    // Doesn't check whether the entry is available.
    static void Open(FieldMainMenuResultType type, FieldSceneDirector& director);
    static std::vector<FieldMainMenuResultType> GetTypes();
    // Returns the entry required by the current tutorial, or None without a tutorial.
    static FieldMainMenuResultType GetTutorialEntry(const FieldSceneList& scenes);

    void LoadMainMenuList(const FieldContext& context);
    void LoadCourseMenuList(const FieldContext& context);
    void LoadSideMenu(SideMenuPage page, const FieldContext& context); // includes unavailable entries

    std::vector<UIFieldMainMenuItemData> records;
};

} // namespace game

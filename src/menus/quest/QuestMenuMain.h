#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/MenuPartner.h"
#include "menus/SidePanelMenu.h"
#include "menus/quest/QuestMenuStartInfo.h"

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace game {

class LegacyUIRawImage;
class QuestAutoRunTutorialMain;
class QuestMenuPage;
class QuestMenuTutorialMain;
class UIQuestMenu;
class UISimpleButtonListMenu;
class WorldMapMenuMain;
enum class InputControlType;
struct WarpData;

enum class QuestEventResultType { None = 0, Deperture = 1, Exit = 2 };

// The player's decisions in the quest menu. The field carries them out once the menu has closed.
struct QuestMenuResult {
    std::int32_t questNavigateId = 0;         // the tracked quest; 0 for none
    bool pushedAutoRun = false;               // auto-run to the quest immediately
    const WarpData* selectWarpData = nullptr; // the selected warp; null if none
    bool isMatchingStart = false;             // matchmaking has begun
    bool isStatusWanted = false;              // open the status menu next
    QuestEventResultType questEventResultType{};
};

// The quest menu, with pages for quests, event quests, missions, achievements and the map. The partner's model is shown
// next to it.
//
// To add a page, derive from QuestMenuPage, and add a line to `entries` and one to CreatePage.
class QuestMenuMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    struct SubMenuEntry {
        std::string text;
        std::function<void()> choose;
        bool isEnabled = true;
    };

    QuestMenuMain();
    ~QuestMenuMain() override;

    void Start(const QuestMenuStartInfo& startInfo, const FieldContext& fieldContext);
    void Start(const QuestMenuStartInfo& startInfo, const FieldContext& fieldContext, InputControlType control);

    // The player can tap the partner beside this menu to start a talk, which can open the map or the status menu.
    void ShowWorldMap();       // shows the map as a page of this menu
    void LeaveForStatusMenu(); // closes this menu, and the field then opens the status menu
    bool HasPartnerTalk() const { return _menuType != MenuType::GroupFinder; }

    // Functions for the pages
    QuestMenuResult result;
    void Finish();                                       // closes all menus; call once `result` is complete
    void OpenSubMenu(std::vector<SubMenuEntry> entries); // covers the page; for keyboard and gamepad
    // Shows the open page's own buttons in the side panel, until the player goes back.
    void OpenPageLevel(std::vector<SideMenuButtonData> buttons);
    void SelectPageButton(std::int32_t tag) { SelectButton(tag); }
    void LeavePage() { PopLevel(); }

private:
    enum class MenuType : std::int32_t { // also the tags of the buttons
        Quest = 0,
        Event = 1,
        Mission = 2,
        GroupFinder = 3,
        ActiveAchieve = 4,
        WorldMap = 5,
        Root = 6, // page selection, for keyboard and gamepad
        Back = 7, // no page
    };
    struct Entry;
    static const Entry entries[];

    // SidePanelMenu
    bool IsReady() override;
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void OnPushedButton(std::int32_t tag) override;
    void OnPoppedLevel() override;
    bool CanGoBack() override;
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;
    bool StaysOpen() override;
    void UpdateClosing() override { _partner->Update(); }
    void OnRecvEvent(const EventPacketBase& event) override;

    static bool HasSidePanelButton(MenuType type, const FieldContext& context);
    static std::vector<SideMenuButtonData> GetButtons(const FieldContext& context);
    MenuType GetFirstMenuType() const;
    std::unique_ptr<QuestMenuPage> CreatePage(MenuType type);
    void SelectMenu(MenuType type);
    bool IsGroupFinderAllowed() const;
    void RefuseGroupFinder();
    void ClosePage();
    void TransitionWorldMap();
    void UpdateWorldMap();
    void CloseWorldMap(); // resumes drawing the world
    void ShowNoticeIcons();
    void HideNoticeIcons();

    // Tutorials that use this menu: one explains the menu, the other requires the player to track a quest.
    void UpdateTutorial();
    QuestAutoRunTutorialMain* GetAutoRunTutorial() const; // null if the tutorial isn't active
    bool IsTargetFollowed() const;

    // Keyboard and gamepad
    void InitInputControlTarget();
    bool HasButtonList() const { return !_buttonListEntries.empty(); } // if so, that list has the input focus
    void OpenRootMenu();
    void OpenButtonList(std::vector<SubMenuEntry> rows, std::int32_t selected);
    void CloseButtonList();

    QuestMenuStartInfo _startInfo; // cleared once the first page has opened
    bool _isTouch = true;
    MenuType _menuType = MenuType::Back, _prevMenuType = MenuType::Back; // the open page, and the previous one

    std::optional<MenuPartner> _partner;
    std::unique_ptr<UIQuestMenu> _uiQuestMenu;
    std::map<MenuType, std::unique_ptr<QuestMenuPage>> _pages; // all pages opened so far
    QuestMenuPage* _page = nullptr;                            // the open page; null if none
    bool _hasPageLevel = false;
    // The two pages that receive server events.
    MenuEventReceiver* _missionMenuState = nullptr;
    MenuEventReceiver* _achieveMenuState = nullptr;
    std::unique_ptr<WorldMapMenuMain> _worldMapMenu; // null while closed
    std::unique_ptr<LegacyUIRawImage> _hasSupriseDungeonIcon, _uiGroupBattleNewIcon;
    QuestMenuTutorialMain* _tutorial = nullptr; // null while inactive
    bool _isLocked = false;                     // a tutorial disables the side panel until the player tracks its quest

    UISimpleButtonListMenu* _uiButtonList = nullptr; // null with a touch screen
    std::vector<SubMenuEntry> _buttonListEntries;    // empty while the list is closed
    std::function<void()> _chosen; // the entry chosen from the list; called once the list's level is closed
};

} // namespace game

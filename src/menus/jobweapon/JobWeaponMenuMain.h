#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/MenuOverlay.h"
#include "menus/SidePanelMenu.h"
#include "menus/jobweapon/UIJobWeaponDataList.h"

#include <array>
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace game {

class JobWeaponState;
class LegacyUIMoneyWindow;
class UIJobWeaponMenu;
enum class InputControlType;
enum class JobWeaponMenuMode;
enum class JobWeaponOperationCode;
struct JobListEvent;
struct JobWeaponEvent;
struct JobWeaponAbilityParameter;

// Manages the job weapons, one for each job that the player has learned. The player can receive them, upgrade them
// level by level, return them, reselect their abilities, or accept the quests for them. Each function is a page,
// derived from JobWeaponState. The NPC determines which pages are available. The menu provides the shared functions.
class JobWeaponMenuMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    enum class MenuId : std::int32_t { // tags of the buttons
        None = 0,
        BuildUp = 1,
        Receive = 2,
        Discard = 3,
        QuestList = 4,
        AwakenQuestList = 5,
        AbilityReSelection = 6,
    };

    JobWeaponMenuMain();
    ~JobWeaponMenuMain() override;

    void Start(const FieldContext& fieldContext, JobWeaponMenuMode mode);
    void Start(const FieldContext& fieldContext, JobWeaponMenuMode mode, InputControlType control);

    // Functions for the pages
    using SidePanelMenu::GetFieldContext;
    UIJobWeaponMenu& GetUI() const { return *_uiJobWeaponMenu; }
    MenuOverlay& GetOverlay() { return *_overlay; }
    const std::string& GetText(std::int32_t number) const;
    const UIJobWeaponDataList& GetWeapons() const { return *_weapons; }
    void StartWaiting(JobWeaponOperationCode operation); // the page receives the response
    void SetSidePanelEnabled(bool enabled);              // disabled while a page handles back navigation itself
    // Changes the abilities of a weapon owned by the player.
    void SetAbilities(std::int64_t uniqueId, std::vector<JobWeaponAbilityParameter> abilities);
    void SetHints(std::int32_t confirm, bool isEnabled = true);

private:
    // SidePanelMenu
    bool IsReady() override { return _hasJobs; }
    bool TakesEvent(EventCode code) const override {
        return code == EventCode::JobList || SidePanelMenu::TakesEvent(code);
    }
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void OnPushedButton(std::int32_t tag) override;
    void OnPoppedLevel() override;
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;
    void OnRecvEvent(const EventPacketBase& event) override;

    void OnRecvJobListEvent(const JobListEvent& event);
    void OnRecvJobWeaponMenuEvent(const JobWeaponEvent& event);

    std::vector<SideMenuButtonData> GetButtons(const FieldContext& context) const;
    void SelectMenu(MenuId menu);
    void EndPage();

    // Keyboard and gamepad
    void OpenRootMenu();
    void UpdateInputButtonHint() override;

    // The player's possessions shown here. When they change, the page is updated.
    struct Possessions {
        bool operator==(const Possessions&) const = default;

        std::uint32_t bagRevision = 0;
        std::int32_t gold = 0;
    };
    Possessions GetPossessions() const;
    void UpdatePossessions();

    JobWeaponMenuMode _mode{};
    MenuId _menu = MenuId::None;
    JobWeaponOperationCode _awaited{};
    bool _isTouch = true;
    bool _hasJobs = false; // whether the list of learned jobs has arrived since the menu was opened
    Possessions _shownPossessions;
    std::optional<UIJobWeaponDataList> _weapons;

    std::unique_ptr<UIJobWeaponMenu> _uiJobWeaponMenu;
    std::unique_ptr<LegacyUIMoneyWindow> _uiMoneyWindow;    // null in Quest mode, which has no prices
    std::array<std::unique_ptr<JobWeaponState>, 7> _states; // indexed by MenuId
    JobWeaponState* _page = nullptr;                        // the open page; null if none
    std::optional<MenuOverlay> _overlay;
};

} // namespace game

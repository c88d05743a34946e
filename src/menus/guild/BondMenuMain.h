#pragma once

#include "field/hud/SidePanelData.h"
#include "field/net/MenuEventReceiver.h"
#include "ui/panel/UIControllableObserver.h"
#include "ui/widgets/input/LegacyUIMenuInputNavigation.h"

#include <cstdint>
#include <deque>
#include <map>
#include <memory>
#include <optional>
#include <vector>

namespace game {

class BondMenuState;
class ImproveUISidePanelController;
class UIBondMenu;
class UISimpleButtonListMenu;
enum class InputControlType;
struct BondMyListEvent;
struct FieldContext;

// The guild functions for members. The code calls a guild a bond. The community menu owns this menu, forwards server
// events to it, lists its functions, and opens them in it one at a time:
//
//     _bondMenu.Start(fieldContext);
//     ...
//     _bondMenu.SetNextMenuType(BondMenuMain::MenuType::MemberList); // the function selected from the list
//     _bondMenu.TransitionBondChange();
//     ... // once per frame
//     _bondMenu.Update();
//     if (_bondMenu.IsClose() || (_bondMenu.IsStopFlag() && _bondMenu.GetResult()))
//         return Close(); // the player has closed all menus, or must re-enter the map
//     if (_bondMenu.IsStopFlag()) { // the player has left the function
//         _bondMenu.SetStopFlag(false);
//         ShowFunctions();
//     }
//
// Each function is a BondMenuState, registered in GetCreate. Related functions share a level of the side panel.
//
// Source files: BondMenuMain.cpp, BondMenuNavigation.cpp (keyboard and gamepad).
class BondMenuMain final : public MenuEventReceiver, private ISidePanelMenu, private UIControllableObserverListner {
public:
    enum class MenuType : std::int32_t { // also used as tags of the side panel's buttons
        None = 0,
        AppointLeader = 1,
        DismissalLeader = 2,
        RemoveMember = 3,
        ChangeBond = 4,
        LeaveBond = 5,
        MemberList = 6,
        BondNoteMessage = 8,
        BondApplicant = 10,
        BondJoinSetting = 11,
        BondExtend = 12,
        BondQuest = 13, // opens a submenu that contains the next two entries
        BondQuestForGroup = 14,
        BondQuestForPersonal = 15,
        BondHideoutInfo = 16, // opens a submenu with a status page and two further submenus
        BondHideoutStatus = 17,
        BondSupport = 18,
        BondSupportGroup = 19,
        BondSupportPersonal = 20,
        BondPointExchange = 21,
        BondPointExchangeGroup = 22,
        BondPointExchangePersonal = 23,
        BondPermission = 24, // opens a submenu that contains the next two entries
        BondSupportChangePermission = 26,
        BondPointExchangePermission = 27,
    };

    BondMenuMain();
    ~BondMenuMain();

    void Start(const FieldContext& fieldContext);
    void Start(const FieldContext& fieldContext, InputControlType control);
    void Destroy(); // closes without an animation
    void Update();
    bool IsReady() const { return _uiBondMenu != nullptr; }
    bool IsAnimation() const; // whether a closing animation is still running

    void SetNextMenuType(MenuType type) { _nextMenuType = type; }
    void TransitionBondChange();
    bool IsClose() const { return _isClose; }
    bool IsStopFlag() const { return _isStopped; }
    void SetStopFlag(bool isStopped) { _isStopped = isStopped; }
    bool GetResult() const { return isMapChanged; } // whether the player must re-enter the map
    void OnRecvEvent(const EventPacketBase& event) override;

    // Used by the menu's pages
    bool isMapChanged = false; // the active guild has changed while the player was in its channel
    void BackRootMenu();       // returns to the community menu's list from any level

private:
    enum class StateId { Idle, WaitInitAnimation, Update };
    using Create = std::unique_ptr<BondMenuState> (*)(BondMenuMain& menu, UIBondMenu& menuUI);
    template <class Screen>
    static std::unique_ptr<BondMenuState> Make(BondMenuMain& menu, UIBondMenu& menuUI);
    static Create GetCreate(MenuType type); // null for types without a page

    void TryGetMyList();
    void OnRecvBondMyListEvent(const BondMyListEvent& event);
    void SelectMenu(MenuType type);
    void OpenScreen(MenuType type);
    void CloseScreen();
    void Leave(bool close);

    // Side panel
    std::vector<SideMenuButtonData> GetButtons(MenuType level) const;
    void PushLevel(std::vector<SideMenuButtonData> buttons);
    void PopLevel();
    void CreateRootMenuByMenuType();
    void SetRootMenuEnableControl();
    void OnPointerUpMenuButton(ImproveUISidePanel& panel, std::int32_t tag) override;
    void OnPointerUpMenuBackButton(bool close) override;
    void OnBackRootMenu(bool close);
    void CalledChangedScreenSize() override;
    void TotalizedEnableStatedChanged(bool enable) override;

    // Keyboard and gamepad
    void InitInputNavigation();
    void OpenRootMenu(MenuType level, MenuType selected);
    bool HasRootMenu() const { return _uiRootMenuList && !_screen && _menuType != MenuType::None; }

    StateId _state = StateId::Idle;
    MenuType _menuType = MenuType::None, _nextMenuType = MenuType::None;
    bool _isTouch = true, _isClose = false, _isStopped = false;
    const FieldContext* _fieldContext = nullptr;
    ImproveUISidePanelController* _sidePanel = nullptr;
    std::deque<SidePanelData> _levels; // the open levels, starting with the menu's own
    std::shared_ptr<UIControllableObserver> _observer;
    std::unique_ptr<UIBondMenu> _uiBondMenu;
    std::map<Create, std::unique_ptr<BondMenuState>> _screens; // all pages opened so far
    BondMenuState* _screen = nullptr;                          // null while no page is open

    // Replaces the side panel's buttons, which are only reachable by touch. Null with a touch screen.
    std::unique_ptr<UISimpleButtonListMenu> _uiRootMenuList;
    std::optional<LegacyUIGeneralMenuInputNavigation> _inputNavigation;
};

} // namespace game

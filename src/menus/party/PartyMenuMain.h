#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/SidePanelMenu.h"

#include <cstdint>
#include <map>
#include <memory>
#include <optional>

namespace game {

class UIPartyMenu;
class PartyMenuPage;
enum class InputControlType;
struct PartyLeaveEvent;
struct PartyListEvent;

// Shows the members and the leader of the player's party, and lets the player recruit members or find another party.
// Each of these is a PartyMenuPage. The community menu owns this menu, and opens one page at a time:
//
//     _partyMenuMain.Start(context, PartyMenuMain::MenuType::RecruitList, control);
//     ... // once per frame
//     _partyMenuMain.Update();
//     if (_partyMenuMain.IsClose())
//         Close(); // the player leaves all menus
//     else if (_partyMenuMain.IsStopFlag())
//         ... // call ResetStopFlag(), and show the list of pages again
class PartyMenuMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    enum class MenuType { LeaveOrRemove = 1, ChangeLeader = 2, RecruitInfo = 3, RecruitList = 4 };

    PartyMenuMain();
    ~PartyMenuMain() override;

    void Start(const FieldContext& fieldContext, MenuType type, InputControlType control);
    bool IsClose() const { return IsAtRest() && IsAllClosed(); }
    bool IsStopFlag() const { return _stopFlag; }
    void ResetStopFlag() { _stopFlag = false; }
    bool IsAnimation() const override; // whether a closing page is still sliding out
    void OnRecvEvent(const EventPacketBase& event) override;

    void BackRootMenu() { Close(); } // called by pages that close without the player going back

private:
    // SidePanelMenu
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;

    void OnRecvPartyListEvent(const PartyListEvent& event);
    void OnRecvPartyLeaveEvent(const PartyLeaveEvent& event);
    void OpenPage();
    std::unique_ptr<PartyMenuPage> CreatePage();

    MenuType _menuType{};
    bool _isTouch = true;
    bool _stopFlag = false;
    std::unique_ptr<UIPartyMenu> _menuUI;
    std::map<MenuType, std::unique_ptr<PartyMenuPage>> _pages; // all pages opened so far
    PartyMenuPage* _page = nullptr;                            // the open page; null if none
};

} // namespace game

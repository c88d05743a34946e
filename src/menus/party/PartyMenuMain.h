#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/SidePanelMenu.h"
#include "ui/widgets/input/LegacyUIMenuInputNavigation.h"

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

// What players do about their party: who is in it and who leads it, and how it and others look for members. Each is a
// PartyMenuPage.
//
// The community menu keeps it and opens one page at a time. It makes room for it, and takes over again when it stops:
//
//     _partyMenu.SetBootCommunityMenu(true);
//     _partyMenu.StartForRecruitList(context); // the first time, and TransitionPartyRecruitList() from then on
//     ... // once a frame
//     _partyMenu.Update();
//     if (_partyMenu.IsClose())
//         ... // the player leaves all menus
//     else if (_partyMenu.IsStopFlag())
//         _partyMenu.ResetStopFlag(); // and the list of its pages is shown again
class PartyMenuMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    enum class MenuType { LeaveOrRemove = 1, ChangeLeader = 2, RecruitInfo = 3, RecruitList = 4 };

    PartyMenuMain();
    ~PartyMenuMain() override;

    void SetBootCommunityMenu(bool isHosted) { SetHosted(isHosted); }
    void StartForLeaveOrRemove(const FieldContext& fieldContext) { Start(fieldContext, MenuType::LeaveOrRemove); }
    void StartForChangeLeader(const FieldContext& fieldContext) { Start(fieldContext, MenuType::ChangeLeader); }
    void StartForRecruitInfo(const FieldContext& fieldContext) { Start(fieldContext, MenuType::RecruitInfo); }
    void StartForRecruitList(const FieldContext& fieldContext) { Start(fieldContext, MenuType::RecruitList); }
    void Start(const FieldContext& fieldContext, MenuType type);
    void Start(const FieldContext& fieldContext, MenuType type, InputControlType control);

    // Once it has stopped.
    void TransitionPartyMemberMenu() { Transition(MenuType::LeaveOrRemove); }
    void TransitionPartyChangeLeaderMenu() { Transition(MenuType::ChangeLeader); }
    void TransitionPartyRecruitInfo() { Transition(MenuType::RecruitInfo); }
    void TransitionPartyRecruitList() { Transition(MenuType::RecruitList); }

    bool IsClose() const { return IsAtRest() && IsAllClosed(); }
    bool IsStopFlag() const { return _stopFlag; }
    void ResetStopFlag() { _stopFlag = false; }

    // What the server answers. One does for both: OnRecvEvent.
    void OnRecvPartyListEvent(const PartyListEvent& event);
    void OnRecvPartyLeaveEvent(const PartyLeaveEvent& event);
    void OnRecvEvent(const EventPacketBase& event) override;

    void BackRootMenu() { Close(); } // for its pages, which may end by themselves

private:
    // SidePanelMenu
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;

    void Transition(MenuType type);
    void OpenPage();
    std::unique_ptr<PartyMenuPage> CreatePage();
    void InitInputControlTarget();

    MenuType _menuType{};
    bool _isTouch = true;
    bool _stopFlag = false;
    std::unique_ptr<UIPartyMenu> _menuUI;
    std::map<MenuType, std::unique_ptr<PartyMenuPage>> _pages; // that have been opened
    PartyMenuPage* _page = nullptr;                            // the one that is
    std::optional<LegacyUIGeneralMenuInputNavigation> _inputNavigation;
};

} // namespace game

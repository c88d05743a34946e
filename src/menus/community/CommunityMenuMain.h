#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/MenuOverlay.h"
#include "menus/SidePanelMenu.h"
#include "menus/guild/BondMenuMain.h"
#include "menus/party/PartyMenuMain.h"
#include "platform/input/PressListener.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

namespace game {

class CommunityFriendListMain;
class CommunityFriendPopup;
class CommunityPage;
class ComebackMailListMain;
class ContactListMain;
class UISimpleButtonListMenu;
class UserBlockListMain;
enum class CommunityMenuMode;
enum class InputControlType;
struct BondInviteResponseEvent;
struct CommunityContactBlockEvent;
struct FriendCollectionEvent;
struct FriendDifferenceEvent;
struct FriendMenuData;
struct FriendRefusalEvent;
struct FriendTalkListEvent;
struct PartyInviteEvent;

// All that has to do with other players. Friends, those whom the player has met, those who are blocked and those who
// have been away are a CommunityPage each; what can be done with somebody is in the CommunityFriendPopup. Guild and
// party have menus of their own, which this one leads to.
//
// Its sources: what all of them share, and keys and pads (CommunityMenuNavigation.cpp).
class CommunityMenuMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    enum class MenuType : std::int32_t { // also the tags of the buttons
        None = 0,
        Friend = 1,
        Bond = 2,
        Party = 3,
        Contact = 4,
        Block = 5,
        Comeback = 6,
        Root = 7, // the choice of a category, for keys and pads
    };

    CommunityMenuMain();
    ~CommunityMenuMain() override;

    void Start(const FieldContext& fieldContext, CommunityMenuMode mode); // mode: what is opened first
    void Start(const FieldContext& fieldContext, CommunityMenuMode mode, InputControlType control);

    // Whether the player has left the guild, so that the map has to be entered anew.
    bool GetResult() const { return _bondMenuResult; }

    // For the pages and the popup
    MenuType GetMenuType() const { return _menuType; }
    void OpenFriendPopup(const FriendMenuData& person);
    void UpdateInputButtonHint() override; // whenever the page does something else
    CommunityFriendListMain& GetFriendList() const { return *_communityFriendListMain; }
    ContactListMain& GetContactList() const { return *_contactListMain; }
    UserBlockListMain& GetBlockList() const { return *_blockListMain; }

private:
    // SidePanelMenu
    bool IsReady() override { return !_waitsForFollowers && !_waitsForNames; }
    bool TakesEvent(EventCode code) const override {
        return code == EventCode::FriendCollection || code == EventCode::CommunityContactBlock ||
               SidePanelMenu::TakesEvent(code);
    }
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void OnPushedButton(std::int32_t tag) override;
    void OnPoppedLevel() override { SelectMenu(MenuType::Root); }
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;

    void OnRecvEvent(const EventPacketBase& event) override;
    void OnRecvFriendCollectionEvent(const FriendCollectionEvent& event);
    void OnRecvCommunityContactBlockEvent(const CommunityContactBlockEvent& event);
    void OnRecvFriendDifferenceEvent(const FriendDifferenceEvent& event);
    void OnRecvFriendRefusalEvent(const FriendRefusalEvent& event);
    void OnRecvFriendTalkListEvent(const FriendTalkListEvent& event);
    void OnRecvBondInviteResponseEvent(const BondInviteResponseEvent& event);
    void OnRecvPartyInviteEvent(const PartyInviteEvent& event);

    static std::vector<SideMenuButtonData> MakeButtons(const FieldContext& context);
    void RequestData();
    void SelectFirstMenu();
    void SelectMenu(MenuType menu);
    std::vector<CommunityPage*> GetPages() const;
    CommunityPage* GetPage() const; // the open one; null for none

    // What the guild and the party offer
    void OpenSystemMenu(); // the list of these functions
    void TransitionSystemMenu(CommunityMenuMode mode);
    void UpdateBondMenu();
    void UpdatePartyMenu();
    void ReturnToSystemMenu();

    // Keys and pads
    void InitInputControlTarget();

    InputControlType GetControl() const;

    MenuType _menuType = MenuType::None;
    // The function that the menu began with, and the one that was chosen last.
    CommunityMenuMode _transitionMenuMode{}, _selectSystemMenuType{};
    bool _isTouch = true;
    PressListener _steps{PressListener::Kind::Back};         // for keys: the back key leads back by a step on a page
    bool _waitsForFollowers = false, _waitsForNames = false; // from the server
    bool _isHosting = false; // the guild's or the party's menu is open in place of the list
    bool _bondMenuResult = false;
    std::optional<MenuOverlay> _overlay;
    std::unique_ptr<CommunityFriendPopup> _friendPopup;
    std::unique_ptr<CommunityFriendListMain> _communityFriendListMain;
    std::unique_ptr<ContactListMain> _contactListMain;
    std::unique_ptr<UserBlockListMain> _blockListMain;
    std::unique_ptr<ComebackMailListMain> _comebackMailListMain; // null while nobody can be asked to come back

    UISimpleButtonListMenu* _uiSystemMenu = nullptr; // what the guild or the party offers
    BondMenuMain _bondMenuMain;
    PartyMenuMain _partyMenuMain;
};

} // namespace game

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

// The menu for everything that involves other players. Friends, recently met players, blocked players and inactive
// friends have a CommunityPage each. CommunityFriendPopup offers the actions for a player. Guild and party have menus
// of their own, opened from here.
//
// Source files: CommunityMenuMain.cpp (shared functions), CommunityMenuNavigation.cpp (keyboard and gamepad).
class CommunityMenuMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    enum class MenuType : std::int32_t { // also used as button tags
        None = 0,
        Friend = 1,
        Bond = 2,
        Party = 3,
        Contact = 4,
        Block = 5,
        Comeback = 6,
        Root = 7, // the category list for keyboard and gamepad
    };

    CommunityMenuMain();
    ~CommunityMenuMain() override;

    void Start(const FieldContext& fieldContext, CommunityMenuMode mode); // mode: the page that opens first
    void Start(const FieldContext& fieldContext, CommunityMenuMode mode, InputControlType control);

    // Returns whether the player has left the guild, so that the map must be reloaded.
    bool GetResult() const { return _bondMenuResult; }

    // Used by the pages and the popup
    MenuType GetMenuType() const { return _menuType; }
    void OpenFriendPopup(const FriendMenuData& person);
    void UpdateInputButtonHint() override; // call it when the hints of the open page have changed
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
    CommunityPage* GetPage() const; // the open page; null if none

    // Guild and party functions
    void OpenSystemMenu(); // lists the guild and party functions
    void TransitionSystemMenu(CommunityMenuMode mode);
    void UpdateBondMenu();
    void UpdatePartyMenu();
    void ReturnToSystemMenu();

    // Keyboard and gamepad
    void InitInputControlTarget();

    InputControlType GetControl() const;

    MenuType _menuType = MenuType::None;
    // The page to open first, and the guild or party page that was opened last.
    CommunityMenuMode _transitionMenuMode{}, _selectSystemMenuType{};
    bool _isTouch = true;
    PressListener _steps{PressListener::Kind::Back};         // receives the back key while a page is open
    bool _waitsForFollowers = false, _waitsForNames = false; // true until the server has sent the data
    bool _isHosting = false;                                 // the guild or party menu is open instead of the list
    bool _bondMenuResult = false;
    std::optional<MenuOverlay> _overlay;
    std::unique_ptr<CommunityFriendPopup> _friendPopup;
    std::unique_ptr<CommunityFriendListMain> _communityFriendListMain;
    std::unique_ptr<ContactListMain> _contactListMain;
    std::unique_ptr<UserBlockListMain> _blockListMain;
    std::unique_ptr<ComebackMailListMain> _comebackMailListMain; // null while there are no players to invite

    UISimpleButtonListMenu* _uiSystemMenu = nullptr; // lists the guild or party functions
    BondMenuMain _bondMenuMain;
    PartyMenuMain _partyMenuMain;
};

} // namespace game

/*
 * Runs a menu of categories for dealing with other players, from the first data request to
 * closing. Start stores the mode and input type, opens the panel and asks the server for missing
 * data; the replies clear the wait flags that IsReady reports. Once the widgets exist, _menuType
 * decides what is shown: a category with its own page opens that page, while guild and party show
 * a function list. Choosing a function sets _isHosting and hands the frame updates to the guild or
 * party menu until that menu stops or closes. Server events pass through here to the popup, the
 * pages and the hosted menus.
 */
#include "menus/community/CommunityMenuMain.h"

#include "core/const/ConfigTypes.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/FriendListMenuMsgNo.h"
#include "core/const/msgno/SystemMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "menus/MenuButtonList.h"
#include "menus/MenuTypes.h"
#include "menus/SidePanelLayout.h"
#include "menus/community/ComebackMailListMain.h"
#include "menus/community/CommunityFriendListMain.h"
#include "menus/community/CommunityFriendPopup.h"
#include "menus/community/ContactListMain.h"
#include "menus/community/UICommunityMenu.h"
#include "menus/community/UserBlockListMain.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/bond/BondMessages.h"
#include "net/message/social/PartyMessages.h"
#include "ui/panel/UICanvas.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using CommunityType = CommunityMenuMain::MenuType;
using CommunityVersion = NetworkVersionConstant;

// Returns the guild menu's page for this function, or None if the guild menu doesn't have one.
BondMenuMain::MenuType GetBondMenuType(CommunityMenuMode mode) {
    using enum CommunityMenuMode;
    using Bond = BondMenuMain::MenuType;
    // None doubles as the test for "not a guild function" in SelectFirstMenu and
    // TransitionSystemMenu. A guild mode without a case here is ignored when chosen from the guild
    // list.
    switch (mode) {
        case BondChange:
            return Bond::ChangeBond;
        case BondApplicant:
            return Bond::BondApplicant;
        case BondAppointLeader:
            return Bond::AppointLeader;
        case BondDismissalLeader:
            return Bond::DismissalLeader;
        case BondRemoveMember:
            return Bond::RemoveMember;
        case BondLeave:
            return Bond::LeaveBond;
        case BondMemberList:
            return Bond::MemberList;
        case BondMessage:
            return Bond::BondNoteMessage;
        case BondJoinSetting:
            return Bond::BondJoinSetting;
        case BondExtend:
            return Bond::BondExtend;
        case BondQuest:
            return Bond::BondQuest;
        case BondQuestGroup:
            return Bond::BondQuestForGroup;
        case BondQuestPersonal:
            return Bond::BondQuestForPersonal;
        case BondHideoutInfo:
            return Bond::BondHideoutInfo;
        case BondPermission:
            return Bond::BondPermission;
        default:
            return Bond::None;
    }
}

// Unlike the guild lookup, this one has no None result: a mode without a case ends up at
// LeaveOrRemove. The caller therefore has to make sure that the party category is open.
PartyMenuMain::MenuType GetPartyMenuType(CommunityMenuMode mode) {
    using Party = PartyMenuMain::MenuType;
    switch (mode) {
        case CommunityMenuMode::PartyChangeLeader:
            return Party::ChangeLeader;
        case CommunityMenuMode::PartyRecruitInfo:
            return Party::RecruitInfo;
        case CommunityMenuMode::PartyRecruitList:
            return Party::RecruitList;
        default:
            return Party::LeaveOrRemove;
    }
}

} // namespace

CommunityMenuMain::CommunityMenuMain() = default;
// Destroy is called here because virtual calls made from a base class destructor would no longer
// reach overrides such as DestroyWidgets.
CommunityMenuMain::~CommunityMenuMain() { Destroy(); }

void CommunityMenuMain::Start(const FieldContext& fieldContext, CommunityMenuMode mode) {
    Start(fieldContext, mode, fieldContext.saveData->configData.GetInputControlType());
}
void CommunityMenuMain::Start(const FieldContext& fieldContext, CommunityMenuMode mode, InputControlType control) {
    // Input type and mode are stored before Open, as CreateWidgets and SelectFirstMenu depend on
    // them.
    _isTouch = control == InputControlType::Touchscreen;
    _transitionMenuMode = mode;
    // Touch input gets its category buttons right away. For keyboard and gamepad, SelectFirstMenu
    // or SelectMenu builds them later, as a pushed level or as the root list.
    if (_isTouch)
        AddButtons(MakeButtons(fieldContext));
    Open(fieldContext);
    RequestData();
}

// Each tag is a MenuType value, which OnPushedButton casts back. Friend and Bond are offered
// unconditionally; the others depend on the network version, and Party and Comeback also on the
// current state.
std::vector<SideMenuButtonData> CommunityMenuMain::MakeButtons(const FieldContext& context) {
    const Message& system = context.messageResource->systemMenuMessage;
    const Message& friends = context.messageResource->friendListMenuMessage;
    const auto knows = [&](std::int32_t version) { return context.gameConfigData->IsNetworkVersionLater(version); };
    std::vector<SideMenuButtonData> buttons;
    const auto add = [&](CommunityType type, const std::string& text) {
        buttons.push_back({.tag = static_cast<std::int32_t>(type), .text = text});
    };
    add(CommunityType::Friend, system.GetMessage(SystemMenuMsgNo::SYSTEM_MENU_MSG_SIDE_MENU_FRIEND));
    add(CommunityType::Bond, system.GetMessage(SystemMenuMsgNo::SYSTEM_MENU_MSG_SIDE_MENU_BOND_TITLE));
    if (!context.groupBattleInfo.IsActive() && knows(CommunityVersion::SendmmoParty))
        add(CommunityType::Party, system.GetMessage(SystemMenuMsgNo::SYSTEM_MENU_MSG_SIDE_MENU_PARTY_TITLE));
    if (knows(CommunityVersion::CommunityContactVer))
        add(CommunityType::Contact, friends.GetMessage(FriendListMenuMsgNo::COMMUNITY_SIDE_PANEL_CONTACT));
    if (knows(CommunityVersion::CommunityBlockVer))
        add(CommunityType::Block, friends.GetMessage(FriendListMenuMsgNo::COMMUNITY_SIDE_PANEL_BLOCK));
    // CreateWidgets makes the comeback page under the same campaign condition. A button without a
    // page would make GetPage return null, and SelectMenu would then open the function list, which
    // shows party functions for any category but Bond.
    if (knows(CommunityVersion::ComebackMailVer) && context.userData->friendListData.IsComebackCampaign())
        add(CommunityType::Comeback, friends.GetMessage(FriendListMenuMsgNo::COMEBACK_MAIL_SIDE_PANEL_BUTTON));
    return buttons;
}

// Requests the followers and the names of recently met players, as the server doesn't send them unrequested.
void CommunityMenuMain::RequestData() {
    const FieldContext& context = GetFieldContext();
    const auto knows = [&](std::int32_t version) { return context.gameConfigData->IsNetworkVersionLater(version); };
    const UserContactListData& contacts = context.saveData->contactListData;
    // A flag is set only if the network version knows the feature and the data is still missing.
    // With an older version nothing is requested, so the menu doesn't wait for a reply that can't
    // come.
    _waitsForFollowers =
        knows(CommunityVersion::CommunityFollowVer) && !context.userData->friendListData.IsRecvFollowerList();
    _waitsForNames = knows(CommunityVersion::CommunityContactVer) && !contacts.IsReady();
    if (_waitsForFollowers)
        context.sendBuffer->SendFriendCollectionGetFollowerListReq();
    // Only contacts with an empty name are sent, so names that are already known aren't requested
    // again. The GetContactList reply clears the flag.
    if (_waitsForNames) {
        std::vector<ContactListDataElement> nameless;
        std::ranges::copy_if(contacts.contactList, std::back_inserter(nameless),
                             [](const ContactListDataElement& contact) { return contact.Name.empty(); });
        context.sendBuffer->SendCommunityContactBlockGetContactList(nameless);
    }
    if (!IsReady())
        context.connectingIcon->Show();
}

// The order matters: the popup and the pages take a reference to the overlay, so it is created
// first, and SelectFirstMenu comes last because it opens a page or list that must already exist
// and be placed.
void CommunityMenuMain::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    context.connectingIcon->Hide();
    _overlay.emplace(context, _isTouch);
    _overlay->restoreHints = [this] { UpdateInputButtonHint(); };
    _friendPopup = std::make_unique<CommunityFriendPopup>(*this, *_overlay);
    _communityFriendListMain = std::make_unique<CommunityFriendListMain>(*this, *_overlay);
    _contactListMain = std::make_unique<ContactListMain>(*this, *_overlay);
    _blockListMain = std::make_unique<UserBlockListMain>(*this, *_overlay);
    if (context.userData->friendListData.IsComebackCampaign())
        _comebackMailListMain = std::make_unique<ComebackMailListMain>(*this, *_overlay);
    // The tags of this list are CommunityMenuMode values, unlike the category buttons, whose tags
    // are MenuType values.
    _uiSystemMenu = AddButtonList(CreateMenuButtonList(context, {}, [this](std::int32_t tag) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        TransitionSystemMenu(static_cast<CommunityMenuMode>(tag));
    }));
    // The guild menu is started once, together with the widgets, and later only told which page to
    // show. The party menu is started anew by each TransitionSystemMenu call.
    _bondMenuMain.Start(context, GetControl());
    InitInputControlTarget();
    LocateObjects();
    SelectFirstMenu();
}

// The overlay goes last because the popup and the pages were built with a reference to it.
// Resetting _friendPopup also makes OnRecvEvent stop forwarding events to the lists.
void CommunityMenuMain::DestroyWidgets() {
    _bondMenuMain.Destroy();
    _partyMenuMain.Destroy();
    _friendPopup.reset();
    _communityFriendListMain.reset();
    _contactListMain.reset();
    _blockListMain.reset();
    _comebackMailListMain.reset();
    _overlay.reset();
}

void CommunityMenuMain::LocateObjects() {
    // The overlay is placed first, as it returns the bottom edge that the pages and the function
    // list are fitted to.
    const float bottom = _overlay->LocateObjects();
    for (CommunityPage* const page : GetPages())
        page->LocateObjects(bottom);
    LocateBesideSidePanel(*_uiSystemMenu, bottom); // the base class leaves room for button hints, even with touch input
}

void CommunityMenuMain::SetWidgetsEnabled(bool enabled) {
    if (!_overlay) // the observer calls this before the widgets exist
        return;
    _overlay->SetWidgetsEnabled(enabled);
    if (CommunityPage* const page = GetPage())
        page->SetEnableControl(enabled);
}

void CommunityMenuMain::StartCloseAnimation() {
    if (CommunityPage* const page = GetPage())
        page->Close();
    _overlay->Close();
}

bool CommunityMenuMain::IsAnimation() const {
    return SidePanelMenu::IsAnimation() || std::ranges::any_of(GetPages(), &CommunityPage::IsAnimation) ||
           _bondMenuMain.IsAnimation() || _partyMenuMain.IsAnimation();
}

// Categories

std::vector<CommunityPage*> CommunityMenuMain::GetPages() const {
    // The first three pointers are added untested, so they are non-null only while the widgets
    // exist. The comeback page is optional and is left out when null.
    std::vector<CommunityPage*> pages{_communityFriendListMain.get(), _contactListMain.get(), _blockListMain.get()};
    if (_comebackMailListMain)
        pages.push_back(_comebackMailListMain.get());
    return pages;
}

// Null is a normal result: Root, Bond and Party have no page, and Comeback has none outside the
// campaign. Callers use it to tell pages from lists.
CommunityPage* CommunityMenuMain::GetPage() const {
    switch (_menuType) {
        case MenuType::Friend:
            return _communityFriendListMain.get();
        case MenuType::Contact:
            return _contactListMain.get();
        case MenuType::Block:
            return _blockListMain.get();
        case MenuType::Comeback:
            return _comebackMailListMain.get();
        default:
            return nullptr;
    }
}

void CommunityMenuMain::SelectFirstMenu() {
    using enum CommunityMenuMode;
    // The exchange clears the requested mode, so it affects only the first selection.
    const CommunityMenuMode mode = std::exchange(_transitionMenuMode, None);
    if (mode == None && !_isTouch)
        return SelectMenu(MenuType::Root);
    // Pushes the categories as a level below the root list, so that going back from the first page
    // leads to Root through OnPoppedLevel.
    if (!_isTouch)
        PushLevel(MakeButtons(GetFieldContext()));
    // A guild mode skips SelectMenu, which would open the function list first. For example,
    // BondQuestGroup sets _menuType to Bond, selects button 2 and goes straight to
    // BondQuestForGroup; the function list appears only when that page returns.
    if (GetBondMenuType(mode) != BondMenuMain::MenuType::None) {
        _menuType = MenuType::Bond;
        SelectButton(static_cast<std::int32_t>(_menuType));
        TransitionSystemMenu(mode);
    } else {
        // Every other mode opens the friend page, including Comeback when its page doesn't exist.
        SelectMenu(mode == Comeback && _comebackMailListMain ? MenuType::Comeback : MenuType::Friend);
    }
}

void CommunityMenuMain::SelectMenu(MenuType menu) {
    // The old page has to be closed before _menuType changes, because GetPage finds it through
    // that field.
    if (CommunityPage* const page = GetPage())
        page->Close();
    if (_uiSystemMenu->IsOpen())
        _uiSystemMenu->StartCloseAnimation();
    // The previous category is kept for the root list: leaving Contact passes tag 4 to
    // OpenPageList.
    const MenuType before = std::exchange(_menuType, menu);
    if (menu == MenuType::Root)
        return OpenPageList(MakeButtons(GetFieldContext()), static_cast<std::int32_t>(before));
    SelectButton(static_cast<std::int32_t>(menu));
    if (CommunityPage* const page = GetPage())
        page->Open();
    else
        OpenSystemMenu();
    UpdateInputButtonHint();
}

void CommunityMenuMain::OnPushedButton(std::int32_t tag) {
    // Pushing the button of the open category does nothing, so its page isn't closed and reopened.
    if (const auto menu = static_cast<MenuType>(tag); menu != _menuType)
        SelectMenu(menu);
}

void CommunityMenuMain::OpenFriendPopup(const FriendMenuData& person) { _friendPopup->Open(person); }

void CommunityMenuMain::UpdateMenu() {
    // The popup is updated only if the overlay's Update returns true, and an open popup keeps
    // isFree false.
    const bool isFree = _overlay->Update() && !_friendPopup->Update();
    // Widgets are updated even behind a popup or during an animation, whereas the page's own
    // Update below waits until the menu is free.
    if (CommunityPage* const page = GetPage())
        page->UpdateWidgets();
    // While a guild or party menu is open, it alone gets the rest of the frame; the keys and pages
    // of this menu are skipped.
    if (_isHosting)
        return _menuType == MenuType::Party ? UpdatePartyMenu() : UpdateBondMenu();
    _steps.SetOpen(!_isTouch && GetPage(), &GetObserver().getCanvasManager().getTransform().GetObject());
    if (!isFree || IsAnimation())
        return;
    if (CommunityPage* const page = GetPage())
        page->Update();
    // Tested again so that the keys aren't handled here if the page's Update has opened a hosted
    // menu.
    if (!_isHosting)
        UpdateKeys();
}

// Guild and party

void CommunityMenuMain::OpenSystemMenu() {
    const FieldContext& context = GetFieldContext();
    // The same list widget serves guild and party, so the old entries are removed before it is
    // refilled.
    _uiSystemMenu->ClearData();
    for (SideMenuButtonData& function : _menuType == MenuType::Bond ? UICommunityMenu::CreateBondMenu(context)
                                                                    : UICommunityMenu::CreatePartyMenu(context))
        _uiSystemMenu->AddData(function.tag, std::move(function.text));
    _uiSystemMenu->CreateList();
    _uiSystemMenu->SetListViewShowSelectCursor(!_isTouch);
    // Puts the cursor back on the function used last. The exchange resets the field, so a later
    // visit to another category doesn't inherit the selection.
    if (!_isTouch)
        _uiSystemMenu->SetListViewDefaultSelectCursorAndScrollByType(
            static_cast<std::int32_t>(std::exchange(_selectSystemMenuType, CommunityMenuMode::None)));
    _uiSystemMenu->StartOpenAnimation();
}

void CommunityMenuMain::TransitionSystemMenu(CommunityMenuMode mode) {
    using enum CommunityMenuMode;
    const BondMenuMain::MenuType type = GetBondMenuType(mode);
    // Outside the party category, a mode without a guild page is dropped before any state changes.
    // Party modes pass, since GetPartyMenuType has a fallback.
    if (type == BondMenuMain::MenuType::None && _menuType != MenuType::Party)
        return;
    // Both quest subpages are remembered as BondQuest, so the cursor returns to that entry.
    _selectSystemMenuType = mode == BondQuestGroup || mode == BondQuestPersonal ? BondQuest : mode;
    _isHosting = true;
    // Control stays off until ReturnToSystemMenu turns it on again.
    SetEnableControl(false);
    // The list isn't open yet when SelectFirstMenu calls this with a guild mode.
    if (_uiSystemMenu->IsOpen())
        _uiSystemMenu->StartCloseAnimation();
    _overlay->SetHints({});
    if (_menuType == MenuType::Party)
        return _partyMenuMain.Start(GetFieldContext(), GetPartyMenuType(mode), GetControl());
    _bondMenuMain.SetNextMenuType(type);
    _bondMenuMain.TransitionBondChange();
}

void CommunityMenuMain::UpdateBondMenu() {
    _bondMenuMain.Update();
    // Close and stop differ: a closed guild menu closes this menu too, while the stop flag means
    // going back to the function list.
    if (!_bondMenuMain.IsClose() && !_bondMenuMain.IsStopFlag())
        return;
    _isHosting = false;
    _bondMenuResult = _bondMenuMain.GetResult();
    // A true result closes this menu even if only the stop flag is set, since the caller then has
    // to reload the map.
    if (_bondMenuMain.IsClose() || _bondMenuResult)
        return Close();
    // If the flag stayed set, the next function opened would return to the list in its first
    // frame.
    _bondMenuMain.SetStopFlag(false);
    ReturnToSystemMenu();
}

void CommunityMenuMain::UpdatePartyMenu() {
    _partyMenuMain.Update();
    if (!_partyMenuMain.IsClose() && !_partyMenuMain.IsStopFlag())
        return;
    _isHosting = false;
    // Works like UpdateBondMenu, but the party menu has no result to pass on.
    if (_partyMenuMain.IsClose())
        return Close();
    _partyMenuMain.ResetStopFlag();
    ReturnToSystemMenu();
}

void CommunityMenuMain::ReturnToSystemMenu() {
    SetEnableControl(true);
    OpenSystemMenu();
    UpdateInputButtonHint();
}

// Server events

void CommunityMenuMain::OnRecvEvent(const EventPacketBase& event) {
    // These two handlers run before the popup test because they clear the wait flags, and the
    // replies arrive while there are no widgets yet.
    Receive<&CommunityMenuMain::OnRecvFriendCollectionEvent, &CommunityMenuMain::OnRecvCommunityContactBlockEvent>(
        event);
    if (!_friendPopup) // the lists don't exist yet; they will be created from the player's data, which is up to date
        return;
    Receive<&CommunityMenuMain::OnRecvFriendDifferenceEvent, &CommunityMenuMain::OnRecvFriendRefusalEvent,
            &CommunityMenuMain::OnRecvFriendTalkListEvent, &CommunityMenuMain::OnRecvBondInviteResponseEvent,
            &CommunityMenuMain::OnRecvPartyInviteEvent>(event);
    // Both hosted menus receive the event whether or not they are open.
    _bondMenuMain.OnRecvEvent(event);
    _partyMenuMain.OnRecvEvent(event);
}

void CommunityMenuMain::OnRecvFriendCollectionEvent(const FriendCollectionEvent&) { _waitsForFollowers = false; }

void CommunityMenuMain::OnRecvCommunityContactBlockEvent(const CommunityContactBlockEvent& event) {
    using Code = CommunityContactBlockOperationCode;
    // This handler can run before CreateWidgets, so each branch that needs a widget tests its
    // pointer first. Operations without a branch are ignored.
    if (event.Operation == Code::GetContactList)
        _waitsForNames = false;
    else if (event.Operation == Code::SendComebackMail && _comebackMailListMain)
        _comebackMailListMain->OnRecvComebackMailEvent(event);
    else if (_friendPopup && (event.Operation == Code::Block || event.Operation == Code::BlockCancel))
        _friendPopup->OnRecvCommunityContactBlockEvent(event);
}

void CommunityMenuMain::OnRecvFriendDifferenceEvent(const FriendDifferenceEvent& event) {
    _friendPopup->OnRecvFriendDifferenceEvent(event);
}
void CommunityMenuMain::OnRecvFriendRefusalEvent(const FriendRefusalEvent& event) {
    // Attract and Relation are requested by the popup, so it shows their refusals; other refusals
    // go to the friend page.
    if (event.Request == FriendRequest::Attract || event.Request == FriendRequest::Relation)
        _friendPopup->OnRecvFriendRefusalEvent(event);
    else
        _communityFriendListMain->OnRecvFriendRefusalEvent(event);
}
void CommunityMenuMain::OnRecvFriendTalkListEvent(const FriendTalkListEvent& event) {
    _communityFriendListMain->OnRecvFriendTalkListEvent(event);
}
void CommunityMenuMain::OnRecvBondInviteResponseEvent(const BondInviteResponseEvent& event) {
    _friendPopup->OnRecvBondInviteResponseEvent(event);
}
void CommunityMenuMain::OnRecvPartyInviteEvent(const PartyInviteEvent& event) {
    _friendPopup->OnRecvPartyInviteEvent(event);
}

} // namespace game

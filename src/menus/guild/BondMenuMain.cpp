/*
 * Runs the guild functions as a small state machine over a set of cached pages. A transition
 * prepares the side panel, waits for its animation, requests the player's bonds if the known data
 * is outdated, and then selects the function. A function either has a page or is a level that
 * groups others: touchscreens go straight to the first page of a level, while keyboard and gamepad
 * show its entries as a list. The open page, the menu type and the stack of levels must change
 * together, and leaving resets them and sets a flag for the owner to poll.
 */
#include "menus/guild/BondMenuMain.h"

#include "core/const/ConfigTypes.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/BondMenuMsgNo.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "field/FieldContext.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "menus/guild/hideout/BondMenuStateBondExtend.h"
#include "menus/guild/hideout/BondMenuStateBondHideoutInfo.h"
#include "menus/guild/hideout/BondMenuStateBondPointExchange.h"
#include "menus/guild/hideout/BondMenuStateBondQuest.h"
#include "menus/guild/members/BondMenuStateBondApplicant.h"
#include "menus/guild/members/BondMenuStateBondNoteMessage.h"
#include "menus/guild/members/BondMenuStateChangeBond.h"
#include "menus/guild/members/BondMenuStateMemberList.h"
#include "menus/guild/members/BoneMenuStateBondJoinSetting.h"
#include "net/NetworkCommandBuffer.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using BondType = BondMenuMain::MenuType;
using BondNo = BondMenuMsgNo;

// A menu entry, and the side panel level that lists it. Each level lists its entries in the order of the table.
struct BondLevelEntry {
    // A type can appear in both roles: BondSupport is an entry of BondHideoutInfo and also the
    // level of two entries of its own.
    BondType level, type;
    std::int32_t text, version = 0; // version: the minimum protocol version
};

// The first entry of a level is its default page on touchscreens. FindFirstBondEntry doesn't look
// at the version, so keep an entry without a minimum version in first place.
constexpr BondLevelEntry bondLevelEntries[] = {
    {BondType::BondQuest, BondType::BondQuestForGroup, BondNo::BOND_MENU_MSG_SIDE_MENU_QUEST_GROUP},
    {BondType::BondQuest, BondType::BondQuestForPersonal, BondNo::BOND_MENU_MSG_SIDE_MENU_QUEST_PERSONAL},
    {BondType::BondHideoutInfo, BondType::BondHideoutStatus, BondNo::BOND_MENU_MSG_SIDE_MENU_HIDEOUT_STATUS},
    {BondType::BondHideoutInfo, BondType::BondSupport, BondNo::BOND_MENU_MSG_SIDE_MENU_SUPPORT},
    {BondType::BondHideoutInfo, BondType::BondPointExchange, BondNo::BOND_MENU_MSG_SIDE_MENU_POINT_EXCHANGE,
     NetworkVersionConstant::BondHideoutPointExchangeVer},
    {BondType::BondSupport, BondType::BondSupportPersonal, BondNo::BOND_MENU_MSG_SIDE_MENU_SUPPORT_PERSONAL},
    {BondType::BondSupport, BondType::BondSupportGroup, BondNo::BOND_MENU_MSG_SIDE_MENU_SUPPORT_GROUP},
    {BondType::BondPointExchange, BondType::BondPointExchangePersonal,
     BondNo::BOND_MENU_MSG_SIDE_MENU_POINT_EXCHANGE_PERSONAL},
    {BondType::BondPointExchange, BondType::BondPointExchangeGroup,
     BondNo::BOND_MENU_MSG_SIDE_MENU_POINT_EXCHANGE_GROUP},
    {BondType::BondPermission, BondType::BondSupportChangePermission,
     BondNo::BOND_MENU_MSG_SIDE_MENU_PERMISSION_SUPPORT_CHANGE},
    {BondType::BondPermission, BondType::BondPointExchangePermission,
     BondNo::BOND_MENU_MSG_SIDE_MENU_PERMISSION_POINT_EXCHANGE, NetworkVersionConstant::BondHideoutPointExchangeVer},
};

// Returns the first menu entry of a side panel level, which opens together with the level. Returns null if the type
// isn't a level.
const BondLevelEntry* FindFirstBondEntry(BondType level) {
    const auto* const entry = std::ranges::find(bondLevelEntries, level, &BondLevelEntry::level);
    return entry == std::end(bondLevelEntries) ? nullptr : entry;
}

// Returns the level that lists a type, or None. BondSupportGroup gives BondSupport, BondSupport
// gives BondHideoutInfo, and BondHideoutInfo gives None. This relies on each type being listed in
// a single level.
BondType GetBondLevel(BondType type) {
    const auto* const entry = std::ranges::find(bondLevelEntries, type, &BondLevelEntry::type);
    return entry == std::end(bondLevelEntries) ? BondType::None : entry->level;
}

} // namespace

// Defined here because the header only forward-declares the classes held by its unique_ptr
// members, and destroying those members needs the complete types.
BondMenuMain::BondMenuMain() = default;
BondMenuMain::~BondMenuMain() { Destroy(); }

void BondMenuMain::Start(const FieldContext& fieldContext) {
    Start(fieldContext, fieldContext.saveData->configData.GetInputControlType());
}
void BondMenuMain::Start(const FieldContext& fieldContext, InputControlType control) {
    // The input type is fixed until the next Start, and decides whether the list and the input
    // navigation are created at all.
    _isTouch = control == InputControlType::Touchscreen;
    _fieldContext = &fieldContext;
    _sidePanel = fieldContext.uiField->uiImproveSidePanel.get();
    _observer = UIGlobal::uiManager->instantiateAndAdd(
        std::make_shared<UIControllableObserver>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU),
                                                 static_cast<UIControllableObserverListner&>(*this)));
    _uiBondMenu = std::make_unique<UIBondMenu>(fieldContext, _isTouch);
    _uiBondMenu->restoreHints = [this] {
        if (_screen) // the popup's callback may have closed the page
            _screen->ShowHints();
    };
    // Comes before the layout below, which also positions the list created here.
    InitInputNavigation();
    CalledChangedScreenSize();
}

void BondMenuMain::Destroy() {
    // The menu widget marks a started menu, so a second call, such as the one from the destructor,
    // does nothing.
    if (!_uiBondMenu)
        return;
    while (!_levels.empty())
        PopLevel();
    // The pages hold references to the menu widget, so they are deleted before it. The pointer to
    // the open page is cleared first, because it points into the map.
    _screen = nullptr;
    _screens.clear();
    if (_uiRootMenuList)
        _uiRootMenuList->Destroy();
    _uiRootMenuList.reset();
    _inputNavigation.reset();
    _uiBondMenu.reset();
    _observer->setDestroyImmediately();
    _observer.reset();
}

bool BondMenuMain::IsAnimation() const {
    // Checks all cached pages, not just the open one, since a page that was just closed may still
    // be playing its closing animation.
    return std::ranges::any_of(_screens, [](const auto& each) { return each.second->IsAnimation(); }) ||
           (_uiRootMenuList && _uiRootMenuList->IsAnimation());
}

void BondMenuMain::Update() {
    if (_state == StateId::Idle)
        return;
    // The side panel must come to rest before a function is selected. Its controls stay disabled
    // until then.
    if (_state == StateId::WaitInitAnimation) {
        if (!_sidePanel->IsAnimation())
            TryGetMyList();
        return;
    }
    // The widget's update is the left operand, so it runs even during an animation. The page's own
    // update below isn't held back either; only buttons and input wait.
    const bool isFree = _uiBondMenu->Update() && !IsAnimation();
    if (_screen)
        _screen->Update();
    if (!isFree)
        return;
    if (HasRootMenu())
        _uiRootMenuList->Update();
    // Tested again, because the list's update may have opened a page, and the page's own update
    // may have closed it.
    if (_screen)
        _screen->UpdateButtons();
    // The calls above may have left the menu, which sets the state to Idle. Input must then not
    // reach it any more.
    if (_inputNavigation && _state == StateId::Update)
        _inputNavigation->Update();
}

// Selecting a function

void BondMenuMain::TransitionBondChange() {
    // Uses `_nextMenuType`, so SetNextMenuType has to be called first.
    CreateRootMenuByMenuType();
    _sidePanel->GetCurrentSidePanel()->SetEnableControl(false);
    _state = StateId::WaitInitAnimation;
}

// Ends the waiting state, and selects the function at once if the bond data is current. Otherwise
// the selection happens in OnRecvBondMyListEvent, when the response arrives.
void BondMenuMain::TryGetMyList() {
    _state = StateId::Update;
    _observer->setEnableControl(true);
    _sidePanel->GetCurrentSidePanel()->SetEnableControl(true);
    const BondMenuContext& context = _uiBondMenu->context;
    // The server may have activated another guild since the list of guilds was received.
    if (!context.updateBondList && context.bondData.bondId == _fieldContext->userData->activeBondData.activeBondID)
        return SelectMenu(_nextMenuType);
    _fieldContext->sendBuffer->SendBondMyList();
    _uiBondMenu->StartConnection();
}

void BondMenuMain::OnRecvEvent(const EventPacketBase& event) {
    if (!_uiBondMenu || !_uiBondMenu->IsConnecting()) // no pending request, or a duplicate response
        return;
    // No page is open while the list of bonds is requested, so a response without a page belongs
    // to that request.
    if (_screen)
        _screen->OnRecvEvent(event);
    else
        Receive<&BondMenuMain::OnRecvBondMyListEvent>(event);
}

void BondMenuMain::OnRecvBondMyListEvent(const BondMyListEvent& event) {
    _uiBondMenu->EndConnection();
    // Marks the data as outdated, so that the next transition sends a new request, and goes back
    // through the message's callback.
    const auto fail = [this](std::int32_t title, std::int32_t text) {
        _uiBondMenu->context.updateBondList = true;
        _uiBondMenu->ShowMessage(title, text, [this] { BackRootMenu(); });
    };
    if (event.result == BondMyListResult::ERROR_NOT_AFFILIATION)
        return fail(BondNo::BOND_MENU_MSG_ERROR_TITLE_NO_AFFILIATE, BondNo::BOND_MENU_MSG_ERROR_CONTENT_NO_AFFILIATE);
    if (event.result != BondMyListResult::SUCCESS)
        return fail(BondNo::BOND_MENU_MSG_ERROR_TITLE_CONNECT, BondNo::BOND_MENU_MSG_ERROR_CONTENT_CONNECT);
    BondMenuContext& context = _uiBondMenu->context;
    // Stored only after the checks above, so a failed response leaves the previous list in place.
    context.myBondList = event.BondList;
    context.maxBondList = event.MaxBondAffiliation;
    context.updateBondList = false;
    // Cleared before the search result is used. Otherwise the data of the former bond would remain
    // if no bond in the new list is active.
    context.bondData.Clear();
    if (const auto active = std::ranges::find(event.BondList, true, &BondParameter::ActiveBond);
        active != event.BondList.end()) {
        context.bondData.FromPacket(*active);
        _fieldContext->userData->activeBondData.activeBondName = active->Name;
        _fieldContext->userData->receivedActiveBondName = true;
    }
    // ChangeBond is exempt, and opens even if the player has no active bond.
    if (context.bondData.bondId == 0 && _nextMenuType != MenuType::ChangeBond)
        return fail(0, BondNo::BOND_MENU_MSG_ERROR_CONTENT_NO_AFFILIATE);
    SelectMenu(_nextMenuType);
}

// Opening and closing pages

template <class Screen>
std::unique_ptr<BondMenuState> BondMenuMain::Make(BondMenuMain& menu, UIBondMenu& menuUI) {
    // Each page class yields its own function, whose address serves as the key of `_screens`.
    return std::make_unique<Screen>(menu, menuUI);
}

// Types that return the same function share one page object, which learns from Start which of them
// to show. MemberList and RemoveMember, for example, both use the member list page.
BondMenuMain::Create BondMenuMain::GetCreate(MenuType type) {
    switch (type) {
        case MenuType::AppointLeader:
        case MenuType::DismissalLeader:
        case MenuType::RemoveMember:
        case MenuType::MemberList:
        case MenuType::BondSupportChangePermission:
        case MenuType::BondPointExchangePermission:
            return &Make<BondMenuStateMemberList>;
        case MenuType::ChangeBond:
            return &Make<BondMenuStateChangeBond>;
        case MenuType::LeaveBond:
            return &Make<BondMenuStateLeaveBond>;
        case MenuType::BondNoteMessage:
            return &Make<BondMenuStateBondNoteMessage>;
        case MenuType::BondApplicant:
            return &Make<BondMenuStateBondApplicant>;
        case MenuType::BondJoinSetting:
            return &Make<BoneMenuStateBondJoinSetting>;
        case MenuType::BondExtend:
            return &Make<BondMenuStateBondExtend>;
        case MenuType::BondQuestForGroup:
        case MenuType::BondQuestForPersonal:
            return &Make<BondMenuStateBondQuest>;
        case MenuType::BondHideoutStatus:
        case MenuType::BondSupportGroup:
        case MenuType::BondSupportPersonal:
            return &Make<BondMenuStateBondHideoutInfo>;
        case MenuType::BondPointExchangeGroup:
        case MenuType::BondPointExchangePersonal:
            return &Make<BondMenuStateBondPointExchange>;
        default:
            return nullptr;
    }
}

// Opens a page directly, or enters a level. With touch, BondSupport pushes its two buttons and
// calls itself with BondSupportPersonal, which has no entries and so opens a page. The recursion
// ends there, with `_menuType` set to the page's type.
void BondMenuMain::SelectMenu(MenuType type) {
    // Must run while `_menuType` still has its old value, because HasRootMenu depends on it.
    CloseScreen();
    const MenuType before = std::exchange(_menuType, type);
    const BondLevelEntry* const first = FindFirstBondEntry(type);
    if (!first)
        return OpenScreen(type);
    if (!_isTouch)
        return OpenRootMenu(type, GetBondLevel(before) == type ? before : first->type);
    if (GetBondLevel(type) != MenuType::None) // `type` is nested in another side panel level
        PushLevel(GetButtons(type));
    SelectMenu(first->type);
}

void BondMenuMain::OpenScreen(MenuType type) {
    // Acts on the current panel, so a new level has to be pushed before its page opens.
    _sidePanel->GetCurrentSidePanel()->SelectButton(static_cast<std::int32_t>(type));
    SetRootMenuEnableControl();
    const Create create = GetCreate(type);
    // Reached for types without a page, such as None. The menu then returns to its owner instead
    // of staying open with nothing to show.
    if (!create)
        return BackRootMenu();
    std::unique_ptr<BondMenuState>& screen = _screens[create];
    if (!screen)
        screen = create(*this, *_uiBondMenu);
    _screen = screen.get();
    // A new page has missed all earlier layouts, so it is positioned before it starts.
    CalledChangedScreenSize();
    _screen->Start(type);
}

void BondMenuMain::CloseScreen() {
    // Comes before `_screen` is cleared. With a page open, HasRootMenu is false, but it would turn
    // true afterwards and close a list that isn't shown.
    if (HasRootMenu())
        _uiRootMenuList->StartCloseAnimation();
    if (BondMenuState* const screen = std::exchange(_screen, nullptr))
        screen->Close();
}

void BondMenuMain::BackRootMenu() { Leave(false); }

// Ends the menu. `close` tells the owner to close all menus; otherwise the stop flag makes it show
// its functions again.
void BondMenuMain::Leave(bool close) {
    _isClose = close;
    _isStopped = !close;
    // Needs the old `_menuType`, since with None the open list would not be recognized and would
    // stay on screen.
    CloseScreen();
    _menuType = MenuType::None;
    _state = StateId::Idle;
    _observer->setEnableControl(false);
    while (!_levels.empty())
        PopLevel();
}

// Side panel

std::vector<SideMenuButtonData> BondMenuMain::GetButtons(MenuType level) const {
    std::vector<SideMenuButtonData> buttons;
    // Leaves out entries that the network version doesn't support yet. A type that isn't a level
    // gives an empty result.
    for (const BondLevelEntry& entry : bondLevelEntries)
        if (entry.level == level && _fieldContext->gameConfigData->IsNetworkVersionLater(entry.version))
            buttons.push_back({.tag = static_cast<std::int32_t>(entry.type), .text = _uiBondMenu->GetText(entry.text)});
    return buttons;
}

void BondMenuMain::PushLevel(std::vector<SideMenuButtonData> buttons) {
    // The level is added first, so that the panel receives an element that stays in place: a deque
    // doesn't move its elements when others are added or removed at its end.
    SidePanelData& level = _levels.emplace_back(static_cast<ISidePanelMenu&>(*this));
    level.buttons = std::move(buttons);
    // If the panel refuses the level, it is dropped again, so that the number of levels still
    // tells how far the player can go back.
    if (!_sidePanel->PushPanelImmediate(level))
        _levels.pop_back();
}

void BondMenuMain::PopLevel() {
    // Another panel may be on top, and must not be popped in place of this one. The level itself
    // is removed in either case.
    if (_sidePanel->IsCurrentPanel(_levels.back()))
        _sidePanel->PopPanelImmediate();
    _levels.pop_back();
}

// Opens the side panel with the entries of the level that contains `_nextMenuType`. If no level contains it,
// touchscreens show the entries of `_nextMenuType` itself, while keyboard and gamepad start with an empty panel.
void BondMenuMain::CreateRootMenuByMenuType() {
    const MenuType level = GetBondLevel(_nextMenuType);
    if (_isTouch)
        return PushLevel(GetButtons(level == MenuType::None ? _nextMenuType : level));
    // The empty panel stands for the list as a whole. For BondQuest it is the only level, so going
    // back leaves the menu; for BondQuestForGroup a second level follows, and going back shows the
    // list of BondQuest.
    PushLevel({});
    if (level != MenuType::None)
        PushLevel(GetButtons(level));
}

// Disables the buttons of functions for the whole guild, if the player has no permission for them.
void BondMenuMain::SetRootMenuEnableControl() {
    for (const auto& [type, permission] :
         {std::pair{MenuType::BondSupportGroup, BondPermissionType::HideoutSupport},
          std::pair{MenuType::BondPointExchangeGroup, BondPermissionType::HideoutExchange}}) {
        const bool isAllowed = _fieldContext->userData->activeBondData.HasPermission(permission);
        const auto tag = static_cast<std::int32_t>(type);
        // The current level may not contain the button, for example on the quest pages.
        if (ImproveUISideMenuButton* const button = _sidePanel->GetCurrentSidePanel()->GetMenuButtonByTag(tag))
            button->SetEanbleControl(isAllowed);
        if (HasRootMenu())
            _uiRootMenuList->SetEnableControlByType(tag, isAllowed);
    }
}

void BondMenuMain::OnPointerUpMenuButton(ImproveUISidePanel&, std::int32_t tag) {
    const auto type = static_cast<MenuType>(tag);
    // Ignored while no page is open, and for the button of the current page. The switch happens
    // only if the page calls back, so it can keep the player on it.
    if (_screen && type != _menuType)
        _screen->Leave([this, type] { SelectMenu(type); });
}

void BondMenuMain::OnPointerUpMenuBackButton(bool close) {
    // With no page there is nothing to confirm, as when the list of entries is shown.
    if (!_screen)
        return OnBackRootMenu(close);
    _sidePanel->SetAllClose(false); // the page may ask for confirmation, and stay open
    _screen->Leave([this, close] {
        _sidePanel->SetAllClose(close);
        OnBackRootMenu(close);
    });
}

void BondMenuMain::OnBackRootMenu(bool close) {
    // The first level belongs to the menu itself, so going back from it leaves the menu.
    if (close || _levels.size() <= 1)
        return Leave(close);
    PopLevel();
    // With touch, only the submenus of BondHideoutInfo add a second level, so that is the place to
    // return to. With a list, it is the level of the current type: BondSupportGroup returns to
    // BondSupport, and from there to BondHideoutInfo.
    SelectMenu(_isTouch ? MenuType::BondHideoutInfo : GetBondLevel(_menuType));
}

void BondMenuMain::CalledChangedScreenSize() {
    const float bottom = _uiBondMenu->LocateObjects();
    // Includes closed pages, so that they are already in the right place when they open again.
    for (const auto& [create, screen] : _screens)
        screen->LocateObjects(bottom);
    if (!_uiRootMenuList)
        return;
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const engine::Vector2 size = _uiRootMenuList->GetSize();
    // Adds half the list's size to each coordinate. With a left edge of -640 and a width of 200, x
    // is -640 + 144 + 100 = -396.
    _uiRootMenuList->SetPosition(coords.getLeftX() + 144 + size.x / 2, coords.getBottomY() + bottom + size.y / 2 - 2);
}

void BondMenuMain::TotalizedEnableStatedChanged(bool enable) {
    // Passed on only while the top level is this menu's own, so that panels of other menus keep
    // their state.
    if (!_levels.empty() && _sidePanel->IsCurrentPanel(_levels.back()))
        _sidePanel->TotalizedEnableStatedChanged(enable);
    if (!_uiBondMenu) // the observer calls this before the menu exists
        return;
    _uiBondMenu->SetWidgetsEnabled(enable);
    if (_screen)
        _screen->SetWidgetsEnabled(enable);
    // The list stays disabled behind an open page, and after the menu was left.
    if (_uiRootMenuList)
        _uiRootMenuList->TotalizedEnableStatedChanged(enable && HasRootMenu());
}

} // namespace game

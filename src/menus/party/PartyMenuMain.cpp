/*
 * Runs the party menu as a set of pages, of which one at most is open. OpenPage creates a page on
 * its first use and keeps it for later visits, and _page points to the open one. Frame updates and
 * server events are passed to that page, events only while a request is pending. Closing clears
 * _page but keeps the page object, so that it can finish sliding out.
 */
#include "menus/party/PartyMenuMain.h"

#include "core/const/ConfigTypes.h"
#include "data/player/SaveData.h"
#include "field/FieldContext.h"
#include "menus/party/PartyStatePartyMember.h"
#include "menus/party/PartyStateRecruitInfo.h"
#include "menus/party/PartyStateRecruitList.h"
#include "net/message/social/PartyMessages.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"

#include <algorithm>
#include <utility>

namespace game {

PartyMenuMain::PartyMenuMain() { SetHosted(); }
PartyMenuMain::~PartyMenuMain() { Destroy(); }

void PartyMenuMain::Start(const FieldContext& fieldContext, MenuType type, InputControlType control) {
    // Both values are set before Open, because CreateWidgets and OpenPage read them.
    _menuType = type;
    _isTouch = control == InputControlType::Touchscreen;
    _stopFlag = false;
    Open(fieldContext);
    if (IsOpen()) // the widgets still exist from an earlier visit
        OpenPage();
}

void PartyMenuMain::CreateWidgets() {
    _menuUI = std::make_unique<UIPartyMenu>(GetFieldContext(), _isTouch);
    _menuUI->restoreHints = [this] {
        if (_page) // the popup's callback may have closed the page
            _page->ShowHints();
    };
    if (!_isTouch)
        SetPageKeys([this] { return _page; });
    OpenPage();
}

void PartyMenuMain::DestroyWidgets() {
    // The order matters: _page points into _pages, and the pages were built with a reference to
    // _menuUI.
    _page = nullptr;
    _pages.clear();
    _menuUI.reset();
}

void PartyMenuMain::LocateObjects() {
    const float bottom = _menuUI->LocateObjects();
    // Closed pages are placed too, so they are in position when reopened.
    for (const auto& [type, page] : _pages)
        page->LocateObjects(bottom);
}

void PartyMenuMain::SetWidgetsEnabled(bool enabled) {
    if (_menuUI)
        _menuUI->SetWidgetsEnabled(enabled);
    if (_page)
        _page->SetWidgetsEnabled(enabled);
}

void PartyMenuMain::StartCloseAnimation() {
    // _page is cleared before the page closes, so updates and server events no longer reach it.
    if (PartyMenuPage* const page = std::exchange(_page, nullptr))
        page->Close();
    _menuUI->Close();
    // Set only when the player goes back to the list of pages, not when all menus close.
    _stopFlag = !IsAllClosed();
}

bool PartyMenuMain::IsAnimation() const {
    // Checks all pages, because a closing page is no longer in _page.
    return std::ranges::any_of(_pages, [](const auto& each) { return each.second->IsAnimation(); });
}

void PartyMenuMain::UpdateMenu() {
    if (!_menuUI->Update() || !IsOpen())
        return;
    _page->Update();
    // The page's update can close the menu and leave _page null, so the state is checked again.
    if (IsOpen())
        UpdateKeys();
}

// Opening pages

std::unique_ptr<PartyMenuPage> PartyMenuMain::CreatePage() {
    using ListType = PartyStatePartyMember::ListType;
    switch (_menuType) {
        case MenuType::RecruitInfo:
            return std::make_unique<PartyStateRecruitInfo>(*_menuUI);
        case MenuType::RecruitList:
            return std::make_unique<PartyStateRecruitList>(*_menuUI);
        // LeaveOrRemove and ChangeLeader share one page class and differ only in the list type.
        default:
            return std::make_unique<PartyStatePartyMember>(
                *this, *_menuUI,
                _menuType == MenuType::ChangeLeader ? ListType::ChangeLeader : ListType::LeaveOrRemove);
    }
}

void PartyMenuMain::OpenPage() {
    std::unique_ptr<PartyMenuPage>& page = _pages[_menuType];
    if (!page)
        page = CreatePage();
    _page = page.get();
    _page->SetWidgetsEnabled(true); // the page may still be disabled from an earlier visit
    // Placement comes after the page is stored in _pages, or a new page would be left out.
    LocateObjects();
    if (LegacyUIMenuInputButtonHintList* const hints = _menuUI->GetHintList(); hints && !hints->IsOpen())
        hints->StartOpenAnimation();
    _page->Start();
}

// Server communication

void PartyMenuMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&PartyMenuMain::OnRecvPartyListEvent, &PartyMenuMain::OnRecvPartyLeaveEvent>(event);
}

void PartyMenuMain::OnRecvPartyListEvent(const PartyListEvent& event) {
    if (!_page || !_menuUI->IsConnecting())
        return;
    // The wait ends before the event is handled, so the page can start another request from its
    // handler.
    _menuUI->EndConnection();
    // An event without an operation counts as operation 0; values beyond GetOwnRecruit close the
    // menu instead of reaching the page.
    const auto operation = static_cast<PartyListOperationCode>(event.Operation ? event.Operation->value : 0);
    if (operation > PartyListOperationCode::GetOwnRecruit)
        return BackRootMenu();
    _page->OnRecvPartyListEvent(operation, event);
}

void PartyMenuMain::OnRecvPartyLeaveEvent(const PartyLeaveEvent& event) {
    if (!_page || !_menuUI->IsConnecting())
        return;
    _menuUI->EndConnection();
    _page->OnRecvPartyLeaveEvent(event);
}

} // namespace game

/*
 * Runs the side menu of a notice board and switches between its pages. Start stores the board and
 * the control type, and CreateWidgets then builds the overlay that the pages share and selects the
 * first page. SelectMenu closes the current page and opens the next, and _menuType decides which
 * page receives server events, keys and hints. UpdateMenu advances the existing pages in each
 * call, but handles input only while the overlay is free and nothing is moving. With a touch
 * screen the page buttons are there from the start; with a keyboard or gamepad a root list comes
 * first.
 */
#include "menus/noticeboard/NoticeBoardMain.h"

#include "core/const/ConfigTypes.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/FriendListMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/social/MasterNoticeBoardData.h"
#include "data/master/social/MasterRankingData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/MenuButtonList.h"
#include "menus/guildlife/BondAutoRecruitmentMenu.h"
#include "menus/noticeboard/LegacyUINoticeBoard.h"
#include "menus/noticeboard/NoticeBoardRecruitBond.h"
#include "menus/ranking/RankingParentWindow.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

#include <utility>

namespace game {
namespace {

// Fallback if the table no longer contains the board.
const NoticeBoardData lostNoticeBoard = [] {
    // A static object, so _noticeBoardData can point to it just as it points to a record of the
    // table, without owning either.
    NoticeBoardData board;
    board.IsWrite = false;
    return board;
}();

} // namespace

// Defined here, as is the destructor, because the unique_ptr members need the complete page types,
// which the header only declares.
NoticeBoardMain::NoticeBoardMain() = default;
// Destroy has to be called here. In the base class destructor, virtual calls no longer reach the
// overrides of this class, and its members are already gone.
NoticeBoardMain::~NoticeBoardMain() { Destroy(); }

void NoticeBoardMain::Start(const FieldContext& fieldContext, std::int32_t noticeBoardId) {
    Start(fieldContext, noticeBoardId, fieldContext.saveData->configData.GetInputControlType());
}
// Takes the control type from the caller instead of the saved settings. The members must be set
// before Open, because CreateWidgets and SelectMenu depend on them.
void NoticeBoardMain::Start(const FieldContext& fieldContext, std::int32_t noticeBoardId, InputControlType control) {
    _isTouch = control == InputControlType::Touchscreen;
    _noticeBoardData = fieldContext.masterDatas->masterNoticeBoardData->GetById(noticeBoardId);
    // Later code dereferences the pointer without a check, so it must not stay null.
    if (!_noticeBoardData)
        _noticeBoardData = &lostNoticeBoard;
    // Without a touch screen these buttons are added later, by PushLevel, when the player picks a
    // page from the root list.
    if (_isTouch)
        AddButtons(MakeButtons(fieldContext));
    Open(fieldContext);
}

// Builds the buttons for the side panel and the root list alike. The tag is what SelectMenu
// receives after a cast to MenuType, so the two must agree.
std::vector<SideMenuButtonData> NoticeBoardMain::MakeButtons(const FieldContext& fieldContext) {
    constexpr struct {
        MenuType menu;
        std::int32_t text, version;
    } entries[] = {
        {MenuType::NoticeBoard, FieldMsgNo::FIELD_MSG_NOTICE_BOARD_TITLE, 0},
        {MenuType::RecruitBond, FieldMsgNo::FIELD_MSG_NOTICE_BOARD_BONDO, NetworkVersionConstant::BondRecruitmentVer},
        {MenuType::BondAutoRecruitment, FieldMsgNo::FIELD_MSG_NOTICE_BOARD_BOND_AUTO_RECRUITMENT,
         NetworkVersionConstant::AutoBondInviteVer}};
    std::vector<SideMenuButtonData> buttons;
    // Leaves out pages that the current network version doesn't support.
    for (const auto& [menu, text, version] : entries)
        if (fieldContext.gameConfigData->IsNetworkVersionLater(version))
            buttons.push_back({.tag = static_cast<std::int32_t>(menu),
                               .text = fieldContext.messageResource->fieldMessage.GetMessage(text)});
    // Rankings come from the master table, so their menuType must be a value of MenuType: a record
    // with 2 opens PointRanking.
    for (const RankingData& ranking : fieldContext.masterDatas->masterRankingData->records)
        buttons.push_back({.tag = ranking.menuType, .text = ranking.categoryName});
    return buttons;
}

void NoticeBoardMain::CreateWidgets() {
    // Comes first, because the pages created by SelectMenu hold a reference to the overlay.
    _overlay.emplace(GetFieldContext(), _isTouch);
    _overlay->restoreHints = [this] { UpdateInputButtonHint(); };
    InitInputNavigation();
    SelectMenu(_isTouch ? MenuType::NoticeBoard : MenuType::Root);
}

void NoticeBoardMain::DestroyWidgets() {
    // The pages go before the overlay they refer to.
    _uiNoticeBoardTalk.reset();
    _rankingParentView.reset();
    _noticeBoardRecruitBond.reset();
    _bondAutoRecruitmentMenu.reset();
    _overlay.reset();
}

// The overlay is laid out first, as it yields the bottom margin for the pages. A page that is
// still sliding out is placed as well, since its object exists until the page is opened again.
void NoticeBoardMain::LocateObjects() {
    const float bottom = _overlay->LocateObjects();
    if (_uiNoticeBoardTalk)
        _uiNoticeBoardTalk->LocateObjects(bottom);
    if (_rankingParentView)
        _rankingParentView->LocateObjects(bottom);
    if (_noticeBoardRecruitBond)
        _noticeBoardRecruitBond->LocateObjects(bottom);
}

void NoticeBoardMain::SetWidgetsEnabled(bool enabled) {
    // Unlike the other methods, this one accepts a call while there are no widgets.
    if (_overlay)
        _overlay->SetWidgetsEnabled(enabled);
    if (_uiNoticeBoardTalk)
        _uiNoticeBoardTalk->SetEnableControl(enabled);
    if (_rankingParentView)
        _rankingParentView->SetEnableControl(enabled);
    if (_noticeBoardRecruitBond)
        _noticeBoardRecruitBond->SetEnableControl(enabled);
}

void NoticeBoardMain::StartCloseAnimation() {
    ClosePage();
    _overlay->Close();
}

// Includes pages that are sliding out, so UpdateMenu takes no input until the old page has gone.
bool NoticeBoardMain::IsAnimation() const {
    return SidePanelMenu::IsAnimation() || (_uiNoticeBoardTalk && _uiNoticeBoardTalk->IsAnimation()) ||
           (_rankingParentView && _rankingParentView->IsAnimation()) ||
           (_noticeBoardRecruitBond && _noticeBoardRecruitBond->IsAnimation());
}

// The player can't go back during a pending request, since the response belongs to the page that sent it.
bool NoticeBoardMain::CanGoBack() { return _menuType != MenuType::BondAutoRecruitment && !_overlay->IsConnecting(); }

// Selecting pages

void NoticeBoardMain::OnPushedButton(std::int32_t tag) {
    // Pressing the button of the current page does nothing; otherwise the page would be created
    // anew and load its data again.
    if (const auto menu = static_cast<MenuType>(tag); menu != _menuType && CanGoBack())
        SelectMenu(menu);
}

// Only starts the animation and leaves the page object alive. BondAutoRecruitment and None have
// nothing to close here.
void NoticeBoardMain::ClosePage() {
    if (_menuType == MenuType::NoticeBoard)
        _uiNoticeBoardTalk->StartCloseAnimation();
    else if (_menuType == MenuType::PointRanking)
        _rankingParentView->StartCloseAnimation();
    else if (_menuType == MenuType::RecruitBond)
        _noticeBoardRecruitBond->StartCloseAnimation();
    else if (_menuType == MenuType::Root && _uiRootMenuList->IsOpen())
        _uiRootMenuList->StartCloseAnimation();
}

void NoticeBoardMain::SelectMenu(MenuType menu) {
    // Has to come before the change of _menuType, from which ClosePage learns what to close.
    ClosePage();
    // The previous page is where BondAutoRecruitment returns to. If it was opened from
    // NoticeBoard, finishing it calls SelectMenu(NoticeBoard).
    _prevMenuType = std::exchange(_menuType, menu);
    if (menu == MenuType::Root)
        return OpenRootMenu();
    SelectButton(static_cast<std::int32_t>(menu));
    if (menu == MenuType::NoticeBoard) {
        // Without the reset, make_unique would construct the new page while the old one still
        // existed. The same holds for the two pages below.
        _uiNoticeBoardTalk.reset();
        _uiNoticeBoardTalk = std::make_unique<LegacyUINoticeBoard>(*_overlay, *_noticeBoardData);
    } else if (menu == MenuType::PointRanking) {
        _rankingParentView.reset();
        _rankingParentView = std::make_unique<RankingParentWindow>(*_overlay, static_cast<std::int32_t>(menu));
    } else if (menu == MenuType::RecruitBond) {
        _noticeBoardRecruitBond.reset();
        _noticeBoardRecruitBond = std::make_unique<NoticeBoardRecruitBond>(*_overlay);
    } else if (menu == MenuType::BondAutoRecruitment) {
        // This menu is created once and started again at each visit, unlike the other pages.
        if (!_bondAutoRecruitmentMenu)
            _bondAutoRecruitmentMenu = std::make_unique<BondAutoRecruitmentMenu>(GetFieldContext(), &GetObserver());
        _bondAutoRecruitmentMenu->Start();
    }
    // A new page has no position yet, so the layout has to follow its creation.
    LocateObjects();
    UpdateInputButtonHint();
}

void NoticeBoardMain::UpdateMenu() {
    // The overlay's Update must stay on the left of the operator. On the right it would be skipped
    // during an animation.
    const bool isFree = _overlay->Update() && !IsAnimation();
    // The pages are updated even when input is blocked, so that their animations and timers go on.
    if (_uiNoticeBoardTalk)
        _uiNoticeBoardTalk->Update();
    if (_rankingParentView)
        _rankingParentView->Update();
    if (_noticeBoardRecruitBond)
        _noticeBoardRecruitBond->Update();
    if (!isFree)
        return;
    if (_menuType == MenuType::BondAutoRecruitment) {
        _bondAutoRecruitmentMenu->Update();
        // The previous page may be Root. OpenRootMenu adds no level for this menu, so returning to
        // the list needs none removed.
        if (_bondAutoRecruitmentMenu->IsFinished())
            SelectMenu(_prevMenuType);
        return;
    }
    if (_menuType == MenuType::PointRanking)
        _rankingParentView->UpdatePage();
    if (_menuType == MenuType::RecruitBond) {
        _noticeBoardRecruitBond->UpdateButtons();
        // Stored before closing, so that the owner can ask IsNextWebShop afterwards.
        _nextWebShop = _noticeBoardRecruitBond->IsNextWebShop();
        if (_nextWebShop)
            return Close();
    }
    UpdateKeys();
}

// Only the current page gets the event. This is why CanGoBack refuses to leave a page that waits
// for a response. Rankings receive nothing here.
void NoticeBoardMain::OnRecvEvent(const EventPacketBase& event) {
    if (_menuType == MenuType::NoticeBoard)
        _uiNoticeBoardTalk->OnRecvEvent(event);
    else if (_menuType == MenuType::RecruitBond)
        _noticeBoardRecruitBond->OnRecvEvent(event);
    else if (_menuType == MenuType::BondAutoRecruitment)
        _bondAutoRecruitmentMenu->OnRecvEvent(event);
}

// Keyboard and gamepad

void NoticeBoardMain::OpenRootMenu() {
    // The list is created at the first visit and then reopened.
    if (!_uiRootMenuList)
        _uiRootMenuList = AddButtonList(
            CreateMenuButtonList(GetFieldContext(), MakeButtons(GetFieldContext()), [this](std::int32_t tag) {
                SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
                // The new level shows the page buttons. Going back removes it, and OnPoppedLevel
                // then returns to the root list. BondAutoRecruitment ends by itself through
                // IsFinished, so it gets no level.
                if (static_cast<MenuType>(tag) != MenuType::BondAutoRecruitment)
                    PushLevel(MakeButtons(GetFieldContext()));
                SelectMenu(static_cast<MenuType>(tag));
            }));
    _uiRootMenuList->StartOpenAnimation(static_cast<std::int32_t>(_prevMenuType));
    // SelectMenu returns early for Root and doesn't reach its own update of the hints.
    UpdateInputButtonHint();
}

// The handlers look at _menuType when they run, so one registration serves all pages and needn't
// be repeated on a change. A new page that reacts to keys needs a branch in them, and matching
// hints in UpdateInputButtonHint.
void NoticeBoardMain::InitInputNavigation() {
    // While the input line of the notice board has the focus, movement isn't passed to the
    // messages.
    const auto move = [this](const LegacyUIMenuInputNavigationMoveEvent& event) {
        if (_menuType == MenuType::PointRanking)
            _rankingParentView->InputNavigationMove(event);
        else if (_menuType == MenuType::RecruitBond)
            _noticeBoardRecruitBond->OnInputNavigationMove(event);
        else if (_menuType == MenuType::NoticeBoard && !_uiNoticeBoardTalk->HasFocusForKeyboard())
            _uiNoticeBoardTalk->InputNavigationMove(event);
    };
    const auto submit = [this] {
        if (_menuType == MenuType::RecruitBond)
            _noticeBoardRecruitBond->OnInputNavigationSubmit();
    };
    const auto context1 = [this] {
        if (_menuType == MenuType::NoticeBoard)
            _uiNoticeBoardTalk->StartChatInput();
        else if (_menuType == MenuType::PointRanking)
            _rankingParentView->TurnPage();
        else if (_menuType == MenuType::RecruitBond)
            _noticeBoardRecruitBond->OnInputNavigationContext1();
    };
    const auto context2 = [this] {
        if (_menuType == MenuType::RecruitBond)
            _noticeBoardRecruitBond->OnInputNavigationContext2();
    };
    if (!_isTouch)
        SetKeys({.move = move, .submit = submit, .context1 = context1, .context2 = context2});
}

// The root list and BondAutoRecruitment get the general hints for answers. For the notices,
// MenuContext1 corresponds to StartChatInput in InitInputNavigation.
void NoticeBoardMain::UpdateInputButtonHint() {
    if (_menuType == MenuType::NoticeBoard)
        _overlay->SetHints(
            {MenuButtonHints::Back,
             {LegacyUIMenuInputButtonHintType::MenuContext1, &FieldMessageResource::friendListMenuMessage,
              FriendListMenuMsgNo::FRIEND_LIST_MENU_MSG_TALK_SEND_MESSAGE_FOR_BUTTON_HINT}});
    else if (_menuType == MenuType::PointRanking)
        _rankingParentView->ShowHints();
    else if (_menuType == MenuType::RecruitBond)
        _noticeBoardRecruitBond->ShowHints();
    else
        _overlay->SetHints(MenuButtonHints::GetForAnswers());
}

} // namespace game

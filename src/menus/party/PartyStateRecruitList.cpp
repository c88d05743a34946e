/*
 * Shows the recruitment posts of parties page by page and lets the player apply to one. Loading
 * always goes through RequestPage, which records the page and order in _page and _order; the
 * response then fills the rows, the page control and the count. Update polls the buttons above the
 * list and the page control, at most one of them per frame. An application uses the row stored in
 * _selectedRecruitData, and each of its results ends with a reload of the current page.
 */
#include "menus/party/PartyStateRecruitList.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/PartyMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/social/PartyMessages.h"
#include "ui/menuwidgets/itemlist/ListTopButtons.h"
#include "ui/panel/UICanvasManager.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using RecruitListNo = PartyMenuMsgNo;

} // namespace

// Members are initialised in the order of their declaration, so the list must be declared before
// the page control, which is attached to the list's window.
PartyStateRecruitList::PartyStateRecruitList(UIPartyMenu& menuUI)
    : PartyMenuPage(menuUI),
      _uiPartyRecruitList(
          UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU), *menuUI.GetFieldContext().uiCreator,
          menuUI.GetFieldContext().messageResource->partyMenuMessage, menuUI.GetFieldContext().serverDateTime),
      _pageControl(_uiPartyRecruitList.GetWindow().GetTransform(), *menuUI.GetFieldContext().uiCreator) {
    LegacyUIMenuWindow& window = _uiPartyRecruitList.GetWindow();
    window.SetTitle(menuUI.GetText(RecruitListNo::PARTY_MENU_MSG_PARTY_RECRUIT_LIST_TITLE));
    const Message& field = menuUI.GetFieldContext().messageResource->fieldMessage;
    // Update reads these two through UpdateButton and SortButton, so those must keep matching the
    // order given here.
    CreateListTopButtons(window,
                         {{menuUI.GetText(RecruitListNo::PARTY_MENU_MSG_PARTY_RECRUIT_LIST_UPDATE_BUTTON), -160},
                          {field.GetMessage(FieldMsgNo::FIELD_MSG_SORT_BUTTON), 160}},
                         *menuUI.GetFieldContext().uiCreator);
    _uiPartyRecruitList.onChosen = [this](const Row& row) { OnPointerUpPartyRecruitItem(row); };
}

PartyStateRecruitList::~PartyStateRecruitList() {
    _uiPartyRecruitList.Destroy();
    if (_uiPartyRecruitSortPopup)
        _uiPartyRecruitSortPopup->Destroy();
}

void PartyStateRecruitList::Start() {
    _partyRecruitSortType = PartyRecruitSortType::NewRegister;
    // A value left over from an unanswered reload would bring back the old scroll position on the
    // first page.
    _restoreScroll = false;
    RequestPage(1, Order::Update);
}

void PartyStateRecruitList::Close() {
    if (_uiPartyRecruitList.IsOpen())
        _uiPartyRecruitList.StartCloseAnimation();
}

void PartyStateRecruitList::SetWidgetsEnabled(bool enabled) {
    _uiPartyRecruitList.SetEnableControl(enabled);
    _pageControl.SetEnableControl(enabled);
}

void PartyStateRecruitList::Update() {
    _uiPartyRecruitList.Update();
    _uiPartyRecruitList.ForEachCell([](LegacyUIPartyRecruitListItem& cell) { cell.Update(); });
    if (IsAnimation())
        return;
    const LegacyUIMenuWindow& window = _uiPartyRecruitList.GetWindow();
    if (window.GetButton(UpdateButton).GetPushedFlag())
        OnPointerUpRecruitListUpdateButton();
    else if (window.GetButton(SortButton).GetPushedFlag())
        OnPointerUpRecruitListSortButton();
    else
        OnPointerUpRecruitListPager(_pageControl.GetTurnedPage());
}

// Pages

void PartyStateRecruitList::RequestPage(std::int32_t page, Order order) {
    using SortId = PartyRecruitListSortId;
    // Pages count from 1 but rows from 0, and both ends of the range are included. With 20 rows
    // per page, page 3 would ask for rows 40 to 59.
    const std::int32_t first = (page - 1) * ViewPageItemMax;
    // Kept for the response, which may have to repeat the request for another page, and for
    // Reload.
    _page = page;
    _order = order;
    _menuUI.GetFieldContext().sendBuffer->SendPartyGetRecruitListReq(
        first, first + ViewPageItemMax - 1,
        order == Order::Update                                       ? SortId::Update
        : _partyRecruitSortType == PartyRecruitSortType::OldRegister ? SortId::AscendEndTime
                                                                     : SortId::DescendEndTime);
    _menuUI.StartConnection();
}

// Loads the current page again and keeps the scroll position, for the update button and after an
// application.
void PartyStateRecruitList::Reload() {
    _restoreScroll = true;
    RequestPage(_page, Order::Update);
}

void PartyStateRecruitList::OnPointerUpRecruitListUpdateButton() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    Reload();
}

void PartyStateRecruitList::OnPointerUpRecruitListPager(std::int32_t page) {
    if (page == 0)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    RequestPage(page, Order::Sorted);
}

void PartyStateRecruitList::OnPointerUpRecruitListSortButton() {
    const FieldContext& context = _menuUI.GetFieldContext();
    // The popup is created on first use and then kept until the page is destroyed.
    if (!_uiPartyRecruitSortPopup) {
        _uiPartyRecruitSortPopup = std::make_unique<LegacyUISortFilterPartyRecruit>(
            SortFilterTypeCategory::Sort, UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW),
            *context.messageResource, *context.uiCreator);
        _uiPartyRecruitSortPopup->CreatePartyRecruitSortText();
    }
    // Set at each opening, so the popup starts from the order in use and not from a choice that
    // was left unconfirmed.
    _uiPartyRecruitSortPopup->SetSelectedIndexByTag(static_cast<std::int32_t>(_partyRecruitSortType));
    _menuUI.OpenSortFilter(*_uiPartyRecruitSortPopup, [this] {
        _partyRecruitSortType = static_cast<PartyRecruitSortType>(_uiPartyRecruitSortPopup->GetSelectedType());
        // Another order puts other posts on each page, so the old page number has no meaning any
        // more.
        RequestPage(1, Order::Sorted);
    });
}

void PartyStateRecruitList::OnRecvPartyListEvent(PartyListOperationCode operation, const PartyListEvent& event) {
    if (operation == PartyListOperationCode::GetRecruitList)
        OnRecvPartyGetRecruitListEvent(event);
    else if (operation == PartyListOperationCode::PartyApplication)
        OnRecvPartyRecruitApplicationEvent(event);
}

void PartyStateRecruitList::OnRecvPartyGetRecruitListEvent(const PartyListEvent& event) {
    const FieldContext& context = _menuUI.GetFieldContext();
    // A response without a result counts as a failure, which is shown as an empty list with a
    // count of 0.
    const bool isSuccess = event.Result && event.Result->value == static_cast<std::uint8_t>(PartyListResult::Success);
    const std::int32_t count = isSuccess ? event.RecruitCount.Value : 0;
    // Rounds up, with at least one page: for 20 rows per page, 41 posts give 3 pages, 40 give 2,
    // and none give 1.
    const std::int32_t pages = std::max((count + ViewPageItemMax - 1) / ViewPageItemMax, 1);
    // If page 3 was requested but only two pages remain, page 2 is requested in the same order.
    // The return comes before _restoreScroll is cleared, so the second response still restores the
    // position.
    if (_page > pages && isSuccess) // there are fewer pages than before
        return RequestPage(pages, _order);
    // Has an effect only after a failure, when `pages` is 1: the control then goes back to the
    // first page.
    _page = std::min(_page, pages);
    _pageControl.SetPages(pages);
    _pageControl.SetCurrentPage(_page);
    _uiPartyRecruitList.SetRows(isSuccess ? Row::CreateList(event, context.messageResource->partyMenuMessage)
                                          : std::vector<Row>());
    _uiPartyRecruitList.ShowEmptyText(_menuUI.GetText(RecruitListNo::PARTY_MENU_MSG_PARTY_RECRUIT_LIST_EMPTY),
                                      *context.uiCreator);
    _uiPartyRecruitList.GetWindow().SetCount(std::to_string(count));
    // The flag holds for a single response. The next page turn or sort starts at the top again.
    const bool restoreScroll = std::exchange(_restoreScroll, false);
    if (restoreScroll)
        _uiPartyRecruitList.SetPrevScrollPosition();
    // The cursor follows the scroll position: it is refreshed in place after a reload, and
    // otherwise set to its default along with the scroll position.
    if (!_menuUI.IsTouch()) {
        _uiPartyRecruitList.SetListViewShowSelectCursor(true);
        if (restoreScroll)
            _uiPartyRecruitList.SetListViewRefreshSelectCursor();
        else
            _uiPartyRecruitList.SetListViewDefaultSelectCursorAndScroll();
    }
    if (!_uiPartyRecruitList.IsOpen())
        _uiPartyRecruitList.StartOpenAnimation();
    ShowHints();
}

// Joining a party

void PartyStateRecruitList::OnPointerUpPartyRecruitItem(const Row& row) {
    const FieldContext& context = _menuUI.GetFieldContext();
    // A post that has ended while the list was on screen is ignored without a sound. At the exact
    // end time it can still be chosen, which matches the test in ShowHints.
    if (context.serverDateTime.ticks > row.endTime.ticks)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // Copied because the party's ID and name are needed again when the confirmation and the
    // response arrive.
    _selectedRecruitData = row;
    // A player who already has a party gets another question, because joining means changing the
    // party.
    _menuUI.ShowConfirm(context.userData->partyInfo.IsJoined()
                            ? RecruitListNo::PARTY_MENU_MSG_PARTY_RECRUIT_JOIN_CONFIRM_TITLE_PARTY_CHANGE
                            : RecruitListNo::PARTY_MENU_MSG_PARTY_RECRUIT_JOIN_CONFIRM_TITLE,
                        row.partyName, [this, &context] {
                            context.sendBuffer->SendPartyRecruitApplication(_selectedRecruitData.partyId);
                            _menuUI.StartConnection();
                        });
}

void PartyStateRecruitList::OnRecvPartyRecruitApplicationEvent(const PartyListEvent& event) {
    const auto reload = [this] { Reload(); };
    switch (static_cast<PartyListResult>(event.Result ? event.Result->value : 0)) {
        case PartyListResult::Success: {
            PartyInfo& party = _menuUI.GetFieldContext().userData->partyInfo;
            // The ID comes from the stored row and not from the event, so the selection must not
            // change while the response is pending.
            party.currentPartyId = _selectedRecruitData.partyId;
            // The player joins as an ordinary member, even after having led another party.
            party.currentRoleType = PartyRoleType::None;
            return _menuUI.ShowMessage(RecruitListNo::PARTY_MENU_MSG_PARTY_RECRUIT_JOIN_CONFIRM_TITLE,
                                       RecruitListNo::PARTY_MENU_MSG_PARTY_RECRUIT_JOIN_ALERT_MESSAGE_SUCCESS,
                                       _selectedRecruitData.partyName, reload);
        }
        case PartyListResult::OutOfRecruitInterval:
            // The failures reload as well, since the list may be out of date: the post may have
            // ended or the party filled up after it was loaded.
            return _menuUI.ShowMessage(
                RecruitListNo::PARTY_MENU_MSG_PARTY_RECRUIT_JOIN_ALERT_TITLE_OUT_OF_RECRUIT_INTERVAL, {}, reload);
        case PartyListResult::OutOfPartyMember:
            return _menuUI.ShowMessage(RecruitListNo::PARTY_MENU_MSG_PARTY_RECRUIT_JOIN_ALERT_TITLE_OUT_OF_PARTY_MEMBER,
                                       {}, reload);
        default:
            return _menuUI.ShowMessage(RecruitListNo::PARTY_MENU_MSG_PARTY_RECRUIT_JOIN_ALERT_TITLE_FAILURE, {},
                                       reload);
    }
}

// Keyboard and gamepad

void PartyStateRecruitList::ShowHints() {
    using Hint = LegacyUIMenuInputButtonHintType;
    constexpr auto texts = &FieldMessageResource::partyMenuMessage;
    const Row* const row = _uiPartyRecruitList.GetListViewSelectCursorData();
    // The hint is disabled without a row under the cursor or with an ended post, as choosing it
    // would do nothing.
    _menuUI.SetHints({{Hint::MenuConfirm, texts, RecruitListNo::PARTY_MENU_MSG_PARTY_RECRUIT_LIST_JOIN_BUTTON,
                       row && _menuUI.GetFieldContext().serverDateTime.ticks <= row->endTime.ticks},
                      MenuButtonHints::Back,
                      {Hint::MenuContext1, texts, RecruitListNo::PARTY_MENU_MSG_PARTY_RECRUIT_LIST_UPDATE_BUTTON},
                      {Hint::MenuContext2, &FieldMessageResource::fieldMessage, FieldMsgNo::FIELD_MSG_SORT_BUTTON}});
}

void PartyStateRecruitList::OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    // Vertical steps move within the list, horizontal ones turn the page. A page turn needs
    // `wasPressed`, so other horizontal events leave the page alone. It returns without new hints,
    // because the response to the page request sets them.
    if (event.GetStepX() == 0)
        _uiPartyRecruitList.InputNavigationMove(event);
    else if (event.wasPressed)
        return OnPointerUpRecruitListPager(_pageControl.GetPageAfter(event.GetStepX()));
    ShowHints();
}

} // namespace game

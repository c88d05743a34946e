/*
 * Lists the applications to a guild and lets the user approve or refuse them. Start sends a
 * request; its reply is stored, sorted and turned into rows, and selecting a row opens the
 * applicant's message beside the list. A decision goes through a confirmation, is sent to the
 * server, and on success leads to a new request, so the list comes from the server again. Each
 * request calls Connect, and the handler of its reply calls Disconnect first. The applicant and
 * the decision are kept in members between these steps.
 */
#include "menus/guild/members/BondMenuStateBondApplicant.h"

#include "core/const/GameConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/BondMenuMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "net/NetworkCommandBuffer.h"
#include "ui/menuwidgets/sortfilter/SocialSortFilters.h"

#include <algorithm>

namespace game {
namespace {

using ApplicantNo = BondMenuMsgNo;

} // namespace

BondMenuStateBondApplicant::BondMenuStateBondApplicant(BondMenuMain& menu, UIBondMenu& menuUI)
    : BondMenuListState(menu, menuUI, menuUI.GetFieldContext().messageResource->bondMenuMessage),
      _explanation(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU),
                   *menuUI.GetFieldContext().uiCreator) {
    LegacyUIMenuWindow& window = _list.GetWindow();
    window.CreateButtons(1);
    window.SetButton(0, LegacyUIMenuWindow::ButtonType::Normal,
                     GetFieldContext().messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_SORT_BUTTON));
    window.SetButtonSize(0, 152);
    window.SetButtonPosition(0, 120);
    _list.onChosen = [this](const Row& row) {
        // The sound is played only when the selection changes. The index is checked first, so
        // GetRow isn't called with a negative index when nothing is selected.
        if (_list.GetSelectedIndex() < 0 || _list.GetRow(_list.GetSelectedIndex()).playerId != row.playerId)
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        Select(&row);
    };
    _list.onButton = [this](const Row& row, std::int32_t button) {
        // Use means approval; a different button value means refusal.
        ShowConfirm(row, button == static_cast<std::int32_t>(LegacyUIBondMemberButton::PushedButtonType::Use));
    };
}

BondMenuStateBondApplicant::~BondMenuStateBondApplicant() {
    _explanation.Destroy();
    // The popup exists only if sorting was opened at least once.
    if (_sortPopup)
        _sortPopup->Destroy();
}

// Only sends the request; the rows are created when the reply arrives.
void BondMenuStateBondApplicant::Start(MenuType) { RequestApplications(); }

void BondMenuStateBondApplicant::RequestApplications() {
    GetFieldContext().sendBuffer->SendBondApplicationReference(_menuUI.context.bondData.bondId);
    Connect();
}

void BondMenuStateBondApplicant::Close() {
    BondMenuListState::Close();
    _explanation.Close();
}

bool BondMenuStateBondApplicant::IsAnimation() const {
    // Counts as animating until both the list and the explanation have finished.
    return BondMenuListState::IsAnimation() || _explanation.IsAnimation();
}

void BondMenuStateBondApplicant::LocateObjects(float bottom) {
    BondMenuListState::LocateObjects(bottom);
    _explanation.LocateObject();
}

void BondMenuStateBondApplicant::OnRecvEvent(const EventPacketBase& event) {
    Receive<&BondMenuStateBondApplicant::OnRecvBondApplicationReferenceEvent,
            &BondMenuStateBondApplicant::OnRecvBondApplicationApprovalEvent>(event);
}

// Listing and selecting applicants

void BondMenuStateBondApplicant::OnRecvBondApplicationReferenceEvent(const BondApplicationReferenceEvent& event) {
    Disconnect();
    _applications = event.Params;
    SortBondApplicationParameter();
}

void BondMenuStateBondApplicant::SortBondApplicationParameter() {
    // Until the popup has been created, the newest application comes first. Times of 100 and 200
    // are then listed as 200, 100, and as 100, 200 once the oldest-first type is chosen.
    const bool isOldestFirst =
        _sortPopup && _sortPopup->GetSelectedType() == static_cast<std::int32_t>(BondApplicantSortType::OldRegister);
    // Sorts the stored applications in place, so a new sort order needs no new request. Equal
    // times keep their current order.
    std::ranges::stable_sort(_applications, [=](const auto& left, const auto& right) {
        const std::int64_t first = left.ApplicatedTime.ticksOfUniversalTime,
                           second = right.ApplicatedTime.ticksOfUniversalTime;
        return isOldestFirst ? first < second : first > second;
    });
    std::vector<Row> rows;
    for (const BondApplicationParameter& each : _applications)
        rows.push_back({.buttonType = Row::ButtonType::ListApplicant,
                        .playerId = each.CharacterId,
                        .name = each.CharacterName,
                        .moodMsg = each.Message});
    // The count is read before the rows are moved into ShowRows.
    _list.GetWindow().SetCount(
        TextUtil::CommonFraction(static_cast<std::int32_t>(rows.size()), GameConstant::BondApplicationMax));
    ShowRows(std::move(rows), GetText(ApplicantNo::BOND_MENU_MSG_APPLICANT_TITLE),
             GetText(ApplicantNo::BOND_MENU_MSG_MEMBER_LIST_EMPTY_APPLICANT));
    // The rows have just been replaced, so the selection and the message are set again to match
    // them.
    SelectCursorRow();
}

// Follows the list's cursor with keyboard or gamepad. With touch it passes null, which clears the
// selection and closes the message.
void BondMenuStateBondApplicant::SelectCursorRow() {
    Select(_menuUI.IsTouch() ? nullptr : _list.GetListViewSelectCursorData());
}

void BondMenuStateBondApplicant::Select(const Row* row) {
    // Looks the row up by playerId instead of comparing addresses, so a row that is a copy is
    // found too. Null selects index -1, meaning no row.
    _list.Select(row ? _list.FindRow([&](const Row& each) { return each.playerId == row->playerId; }) : -1);
    if (row)
        _explanation.Open(row->name, row->moodMsg);
    else
        _explanation.Close();
}

void BondMenuStateBondApplicant::UpdateButtons() {
    // Button 0 is the sort button made in the constructor; the context 2 input opens the same
    // popup.
    if (_list.GetWindow().GetButton(0).GetPushedFlag())
        OpenSort();
}

void BondMenuStateBondApplicant::OpenSort() {
    const FieldContext& context = GetFieldContext();
    // Created on first use and then kept, so the chosen order is still set the next time it opens
    // and when the list is requested again. The initial choice, NewRegister, matches the order
    // used without a popup.
    if (!_sortPopup) {
        _sortPopup = std::make_unique<LegacyUISortFilterBondRecruit>(
            SortFilterTypeCategory::Sort, UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW),
            *context.messageResource, *context.uiCreator);
        _sortPopup->CreateBondApplicantSortText();
        _sortPopup->SetSelectedIndexByTag(static_cast<std::int32_t>(BondApplicantSortType::NewRegister));
    }
    // Runs after the popup reports a choice. The cursor row is selected again after scrolling, so
    // the message belongs to the row the cursor is on by then.
    _menuUI.OpenSortFilter(*_sortPopup, [this] {
        SortBondApplicationParameter();
        ScrollToTop();
        SelectCursorRow();
    });
}

// Keyboard and gamepad

void BondMenuStateBondApplicant::ShowHints() {
    using Hint = LegacyUIMenuInputButtonHintType;
    constexpr auto texts = &FieldMessageResource::bondMenuMessage;
    // Without a cursor row there is nobody to approve or refuse, so those two hints depend on it;
    // sorting is offered regardless.
    const bool hasRow = _list.HasListViewSelectCursor();
    _menuUI.SetHints({{Hint::MenuConfirm, texts, ApplicantNo::BOND_MENU_MSG_APPLICANT_APPROVAL_BUTTON_NAME, hasRow},
                      MenuButtonHints::Back,
                      {Hint::MenuContext1, texts, ApplicantNo::BOND_MENU_MSG_APPLICANT_DENIAL_BUTTON_NAME, hasRow},
                      {Hint::MenuContext2, &FieldMessageResource::fieldMessage, FieldMsgNo::FIELD_MSG_SORT_BUTTON}});
}

void BondMenuStateBondApplicant::OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    // The base class handles the move first, so the cursor read afterwards is the new one.
    BondMenuListState::OnInputNavigationMove(event);
    Select(_list.GetListViewSelectCursorData());
}

void BondMenuStateBondApplicant::OnInputNavigationContext1() {
    // Refuses the applicant under the cursor; without a cursor row the input does nothing.
    if (const Row* const row = _list.GetListViewSelectCursorData())
        ShowConfirm(Row(*row), false);
}

// Approving and refusing

void BondMenuStateBondApplicant::ShowConfirm(const Row& row, bool isApproval) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // Copied because the confirmation callback and the reply handler run later, when the row
    // passed in may no longer exist. Both read these members, so they must keep their values until
    // the reply has been handled.
    _selectedApplicant = row;
    _isApproval = isApproval;
    _menuUI.ShowConfirm(isApproval ? ApplicantNo::BOND_MENU_MSG_APPLICANT_APPROVAL_CONFIRMATION_TITLE
                                   : ApplicantNo::BOND_MENU_MSG_APPLICANT_REJECTION_CONFIRMATION_TITLE,
                        isApproval ? ApplicantNo::BOND_MENU_MSG_APPLICANT_APPROVAL_CONFIRMATION
                                   : ApplicantNo::BOND_MENU_MSG_APPLICANT_REJECTION_CONFIRMATION,
                        row.name, [this] {
                            GetFieldContext().sendBuffer->SendBondApplicationApproval(
                                _menuUI.context.bondData.bondId, _selectedApplicant.playerId, _isApproval);
                            Connect();
                        });
}

void BondMenuStateBondApplicant::OnRecvBondApplicationApprovalEvent(const BondApplicationApprovalEvent& event) {
    Disconnect();
    if (event.Result == BondApplicationResult::Success) {
        // Adds 1 for an approval and 0 for a refusal, which keeps the local member count in step
        // without another request.
        _menuUI.context.bondData.memberCount += _isApproval;
        // The list is requested again once the result message calls back, so the decided
        // application isn't removed locally.
        return _menuUI.ShowMessage(0,
                                   _isApproval ? ApplicantNo::BOND_MENU_MSG_APPLICANT_APPROVAL_RESULT
                                               : ApplicantNo::BOND_MENU_MSG_APPLICANT_REJECTION_RESULT,
                                   _selectedApplicant.name, [this] { RequestApplications(); });
    }
    // Results that have a text of their own. They are shown with the applicant's name, and the
    // list isn't requested again afterwards.
    constexpr std::pair<BondApplicationResult, std::int32_t> texts[] = {
        {BondApplicationResult::AlreadyBelong, ApplicantNo::BOND_MENU_MSG_APPROVAL_ERROR_ALREADY_BELONG},
        {BondApplicationResult::UpperLimitOfBonds, ApplicantNo::BOND_MENU_MSG_APPLICANT_APPROVAL_ERROR_MAX_AFFILIATION},
        {BondApplicationResult::AlreadyResult, ApplicantNo::BOND_MENU_MSG_APPROVAL_ERROR_ALREADY_RESULT},
        {BondApplicationResult::UpperLimitOfMembers, ApplicantNo::BOND_MENU_MSG_APPLICANT_APPROVAL_ERROR_MAX_MEMBER},
        {BondApplicationResult::NotApplicated, ApplicantNo::BOND_MENU_MSG_APPROVAL_ERROR_NOT_APPLICATED},
    };
    const std::int32_t text = UIBondMenu::FindText(texts, event.Result);
    // When the lookup yields the connection error text, the result is reported as an unknown error
    // instead.
    if (text == ApplicantNo::BOND_MENU_MSG_ERROR_CONTENT_CONNECT)
        _menuUI.ShowErrorMessage(ApplicantNo::BOND_MENU_MSG_ERROR_CONTENT_UNKNOWN, {});
    else
        _menuUI.ShowMessage(0, text, _selectedApplicant.name);
}

} // namespace game

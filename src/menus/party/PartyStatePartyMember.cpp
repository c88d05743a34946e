/*
 * Shows the party's members and carries out one action on a chosen member: leaving, removal or
 * transfer of the leadership. Start requests the list, and its response fills _partyList and opens
 * the window. Choosing a row stores a copy in _selectedPartyMember, asks for confirmation and
 * sends the request. The responses are then read against that stored row, which decides the texts
 * and the change to _partyList. After most results the rows are rebuilt from _partyList by
 * RefreshMembers, without a new request.
 */
#include "menus/party/PartyStatePartyMember.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/PartyMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "menus/party/PartyMenuMain.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/social/PartyMessages.h"
#include "ui/panel/UICanvasManager.h"

#include <utility>

namespace game {
namespace {

using PartyMemberNo = PartyMenuMsgNo;

} // namespace

// The class declares _icons before the list, so it already exists when the list receives a
// reference to it, and it is destroyed after the list. Keep that order.
PartyStatePartyMember::PartyStatePartyMember(PartyMenuMain& menu, UIPartyMenu& menuUI, ListType type)
    : PartyMenuPage(menuUI),
      _menu(menu),
      _listType(type),
      _uiPartyMemberItemList(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU),
                             *menuUI.GetFieldContext().uiCreator, std::ref(_icons),
                             menuUI.GetFieldContext().messageResource->partyMenuMessage) {
    _uiPartyMemberItemList.GetWindow().SetTitle(menuUI.GetText(PartyMemberNo::PARTY_MENU_MSG_MEMBER_LIST_TITLE));
    _uiPartyMemberItemList.onChosen = [this](const Row& row) { OnPointerUpPartyMemberItem(row); };
}

PartyStatePartyMember::~PartyStatePartyMember() { _uiPartyMemberItemList.Destroy(); }

void PartyStatePartyMember::Start() {
    // A flag left set by an earlier visit would make the first list show the removal message
    // instead of opening the window.
    _isLeaderRemoved = false;
    RequestPartyList();
}

void PartyStatePartyMember::RequestPartyList() {
    const FieldContext& context = _menuUI.GetFieldContext();
    context.sendBuffer->SendPartyList(*context.gameConfigData);
    _menuUI.StartConnection();
}

void PartyStatePartyMember::Close() {
    if (_uiPartyMemberItemList.IsOpen())
        _uiPartyMemberItemList.StartCloseAnimation();
}

void PartyStatePartyMember::Update() {
    _uiPartyMemberItemList.Update();
    _uiPartyMemberItemList.ForEachCell([](LegacyUIPartyMemberItem& cell) { cell.Update(); });
}

// Any operation other than ChangeLeader is read as a new member list. This serves both the first
// load and the reload after a leader's removal.
void PartyStatePartyMember::OnRecvPartyListEvent(PartyListOperationCode operation, const PartyListEvent& event) {
    if (operation == PartyListOperationCode::ChangeLeader)
        return OnRecvPartyChangeLeaderEvent(event);
    _partyList.FromPacket(event);
    // Reading and clearing the flag in one step limits the message to one list. The rows are not
    // rebuilt here but in the callback that ShowRemovedMessage passes on.
    if (std::exchange(_isLeaderRemoved, false))
        return ShowRemovedMessage();
    ShowMembers();
    if (!_uiPartyMemberItemList.IsOpen())
        _uiPartyMemberItemList.StartOpenAnimation();
    // The cursor has to be placed before ShowHints, which takes its text from the row under the
    // cursor.
    if (!_menuUI.IsTouch()) {
        _uiPartyMemberItemList.SetListViewShowSelectCursor(true);
        _uiPartyMemberItemList.SetListViewDefaultSelectCursorAndScroll();
    }
    ShowHints();
}

// Rebuilds rows, empty text and count from _partyList, so any change to the party must reach
// _partyList first. The count is taken from the party and not from the rows: three members in a
// party limited to four give the fraction of 3 and 4.
void PartyStatePartyMember::ShowMembers() {
    const FieldContext& context = _menuUI.GetFieldContext();
    const bool isLeaderChange = _listType == ListType::ChangeLeader;
    _uiPartyMemberItemList.SetRows(isLeaderChange
                                       ? UIPartyMemberItemDataList::CreateForChangeLeader(_partyList, context)
                                       : UIPartyMemberItemDataList::CreateForLeaveOrRemove(_partyList, context));
    _uiPartyMemberItemList.ShowEmptyText(
        _menuUI.GetText(isLeaderChange ? PartyMemberNo::PARTY_MENU_MSG_MEMBER_LIST_EMPTY_CHANGE_LEADER
                                       : PartyMemberNo::PARTY_MENU_MSG_MEMBER_LIST_EMPTY),
        *context.uiCreator);
    _uiPartyMemberItemList.GetWindow().SetCount(
        TextUtil::CommonFraction(static_cast<std::int32_t>(_partyList.partyMembers.size()), _partyList.memberMaxNum));
}

void PartyStatePartyMember::RefreshMembers() {
    ShowMembers();
    _uiPartyMemberItemList.SetPrevScrollPosition();
    if (_menuUI.IsTouch())
        return;
    _uiPartyMemberItemList.SetListViewRefreshSelectCursor();
    // The rebuilt rows may have shifted, so the member is looked up by ID and not by the old
    // index. After a removal no row matches, and the cursor stays where the refresh has put it.
    const std::int32_t row = _uiPartyMemberItemList.FindRow(
        [this](const Row& each) { return each.characterId == _selectedPartyMember.characterId; });
    if (row >= 0)
        _uiPartyMemberItemList.SetListViewSelectCursorByIndex(row);
}

void PartyStatePartyMember::OnPointerUpPartyMemberItem(const Row& row) {
    const FieldContext& context = _menuUI.GetFieldContext();
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // A copy is needed because the confirmation and the server's response use the member after
    // this call has returned.
    _selectedPartyMember = row;
    if (_listType == ListType::ChangeLeader)
        return _menuUI.ShowConfirm(PartyMemberNo::PARTY_MENU_MSG_CHANGE_LEADER_CONFIRM_TITLE, row.characterName,
                                   [this, &context] {
                                       context.sendBuffer->SendPartyChangeLeader(_selectedPartyMember.characterId);
                                       _menuUI.StartConnection();
                                   });
    _menuUI.ShowConfirm(row.buttonType == Row::ButtonType::Leave ? PartyMemberNo::PARTY_MENU_MSG_LEAVE_CONFIRM_TITLE
                                                                 : PartyMemberNo::PARTY_MENU_MSG_REMOVE_CONFIRM_TITLE,
                        row.characterName, [this, &context] {
                            // Leaving and removing share one request; the ID tells which member
                            // goes.
                            context.sendBuffer->SendPartyLeave(_selectedPartyMember.characterId);
                            _menuUI.StartConnection();
                        });
}

void PartyStatePartyMember::OnRecvPartyLeaveEvent(const PartyLeaveEvent& event) {
    // The kind of action is taken from the stored row, not from the event, so the selection must
    // stay unchanged until the response has been handled.
    const bool isOwn = _selectedPartyMember.buttonType == Row::ButtonType::Leave;
    const auto tell = [&](std::int32_t own, std::int32_t other) {
        _menuUI.ShowMessage(isOwn ? own : other, _selectedPartyMember.characterName, [this] { RefreshMembers(); });
    };
    switch (event.Result) {
        case PartyOperationResult::Success:
            if (isOwn) {
                // Both the player's own party data and the local list are emptied, so that the
                // refresh after the message shows the empty text. The second text is 0 because
                // `isOwn` is true here and `tell` doesn't use it.
                _menuUI.GetFieldContext().userData->partyInfo.Clear();
                _partyList.partyMembers.clear();
                return tell(PartyMemberNo::PARTY_MENU_MSG_LEAVE_SUCCESS_ALERT_TITLE, 0);
            }
            // After a leader has left, only the server knows the new leader.
            if (_selectedPartyMember.roleType == PartyRoleType::Leader) {
                _isLeaderRemoved = true;
                return RequestPartyList();
            }
            return ShowRemovedMessage();
        case PartyOperationResult::IsBusy:
            return tell(PartyMemberNo::PARTY_MENU_MSG_LEAVE_BUSY_ALERT_TITLE,
                        PartyMemberNo::PARTY_MENU_MSG_REMOVE_BUSY_ALERT_TITLE);
        case PartyOperationResult::NotFoundParty:
            return tell(PartyMemberNo::PARTY_MENU_MSG_LEAVE_NOT_FOUND_PARTY_ALERT_TITLE,
                        PartyMemberNo::PARTY_MENU_MSG_REMOVE_NOT_FOUND_PARTY_ALERT_TITLE);
        default:
            return tell(PartyMemberNo::PARTY_MENU_MSG_LEAVE_FAILED_ALERT_TITLE,
                        PartyMemberNo::PARTY_MENU_MSG_REMOVE_FAILED_ALERT_TITLE);
    }
}

// Reached directly after the removal of an ordinary member, or through the reloaded list after
// that of a leader. The member is taken out in both cases, so a reloaded list that still contains
// them doesn't show them again.
void PartyStatePartyMember::ShowRemovedMessage() {
    _partyList.RemovePartyMember(_selectedPartyMember.characterId);
    _menuUI.ShowMessage(PartyMemberNo::PARTY_MENU_MSG_REMOVE_SUCCESS_ALERT_TITLE, _selectedPartyMember.characterName,
                        [this] { RefreshMembers(); });
}

// Success and FailureByRole both mean that the player no longer leads the party, so both clear the
// role and end the page. Other failures leave the role alone and return to the list.
void PartyStatePartyMember::OnRecvPartyChangeLeaderEvent(const PartyListEvent& event) {
    const std::int32_t characterId = _selectedPartyMember.characterId;
    const auto result = static_cast<PartyListResult>(event.Result ? event.Result->value : 0);
    if (result == PartyListResult::Success || result == PartyListResult::FailureByRole) { // the leader has changed
        _menuUI.GetFieldContext().userData->partyInfo.currentRoleType = PartyRoleType::None;
        // This list serves only a leader, so the callback goes back to the root menu instead of
        // refreshing the rows.
        return _menuUI.ShowMessage(result == PartyListResult::Success
                                       ? PartyMemberNo::PARTY_MENU_MSG_CHANGE_LEADER_ALERT_TITLE_SUCCESS
                                       : PartyMemberNo::PARTY_MENU_MSG_CHANGE_LEADER_ALERT_TITLE_FAILURE,
                                   _selectedPartyMember.characterName, [this] { _menu.BackRootMenu(); });
    }
    // The member has gone in the meantime; without this step the refreshed list would offer them
    // again.
    if (result == PartyListResult::NotFoundCharacter)
        _partyList.RemovePartyMember(characterId);
    _menuUI.ShowMessage(result == PartyListResult::NotFoundCharacter
                            ? PartyMemberNo::PARTY_MENU_MSG_CHANGE_LEADER_ALERT_TITLE_NOT_FOUND_CHARACTER
                            : PartyMemberNo::PARTY_MENU_MSG_CHANGE_LEADER_ALERT_TITLE_FAILURE,
                        _selectedPartyMember.characterName, [this] { RefreshMembers(); });
}

// Keyboard and gamepad

void PartyStatePartyMember::ShowHints() {
    const Row* const row = _uiPartyMemberItemList.GetListViewSelectCursorData();
    // With no row under the cursor, or one without a visible button, there is nothing to confirm.
    // The hint stays but is disabled.
    if (!row || row->buttonType == Row::ButtonType::Invisible)
        return _menuUI.SetHints({MenuButtonHints::Confirm.EnabledIf(false), MenuButtonHints::Back});
    _menuUI.SetHints({{LegacyUIMenuInputButtonHintType::MenuConfirm, &FieldMessageResource::partyMenuMessage,
                       row->buttonType == Row::ButtonType::Leave    ? PartyMemberNo::PARTY_MENU_MSG_MEMBER_LEAVE
                       : row->buttonType == Row::ButtonType::Remove ? PartyMemberNo::PARTY_MENU_MSG_MEMBER_REMOVE
                                                                    : PartyMemberNo::PARTY_MENU_MSG_MEMBER_CHANGE},
                      MenuButtonHints::Back});
}

void PartyStatePartyMember::OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    _uiPartyMemberItemList.InputNavigationMove(event);
    // The next row may offer another action, such as Leave after Remove, so the text is chosen
    // anew after each move.
    ShowHints();
}

} // namespace game

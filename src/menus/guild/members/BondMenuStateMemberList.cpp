/*
 * Shows the members of the active guild in one of several lists and sends the changes requested
 * there. The list type given to Start decides which members get a row, which button it has and how
 * a reply is read. Start requests the guild's details, the reply fills bondData in the shared
 * context, and the rows are built from that. A pressed button stores its row in _selectedPlayer,
 * asks for confirmation and sends the request. Appointing, dismissing and expelling then request
 * the details again, whereas a granted or revoked permission is applied to the held data.
 */
#include "menus/guild/members/BondMenuStateMemberList.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/BondMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "net/NetworkCommandBuffer.h"

#include <algorithm>
#include <optional>

namespace game {
namespace {

using ListNo = BondMenuMsgNo;
using ListButton = UIBondMemberListData::ButtonType;
using ListType = BondMenuMain::MenuType;
using RoleResult = BondModifyRoleEvent::BondModifyRoleResult;

// Returns the permission managed by a list; none for other lists.
std::optional<BondPermissionType> GetPermission(ListType type) {
    // The empty result matters to the callers as well: the button handler and
    // OnRecvBondModifyRoleEvent use it to tell permission lists from the lists that change leaders
    // or members.
    return type == ListType::BondSupportChangePermission   ? std::optional(BondPermissionType::HideoutSupport)
           : type == ListType::BondPointExchangePermission ? std::optional(BondPermissionType::HideoutExchange)
                                                           : std::nullopt;
}

// Returns a member's button in a list; none if the list excludes the member.
std::optional<ListButton> GetListButton(ListType type, const BondMemberData& member, bool isMyself) {
    // Permission lists include each member, the player too. The button offers the opposite of the
    // present state: a member who has the permission gets RemovePermission.
    if (const auto permission = GetPermission(type))
        return member.HasPermission(*permission) ? ListButton::RemovePermission : ListButton::AddPermission;
    if (type == ListType::AppointLeader)
        return member.IsLeader() ? std::nullopt : std::optional(ListButton::AppointLeader);
    if (type == ListType::DismissalLeader)
        return member.IsLeader() ? std::optional(ListButton::DismissalLeader) : std::nullopt;
    // The player's own row is left out, so players can't choose themselves for expulsion. Other
    // leaders do get a row.
    if (type == ListType::RemoveMember)
        return isMyself ? std::nullopt : std::optional(ListButton::RemoveMember);
    // Other lists show everyone, with a button type that the button handler ignores.
    return ListButton::None;
}

std::int32_t GetListEmptyText(ListType type) {
    return type == ListType::AppointLeader     ? ListNo::BOND_MENU_MSG_MEMBER_LIST_EMPTY_APPOINT
           : type == ListType::DismissalLeader ? ListNo::BOND_MENU_MSG_MEMBER_LIST_EMPTY_DISMISSAL
           : type == ListType::RemoveMember    ? ListNo::BOND_MENU_MSG_MEMBER_LIST_EMPTY_REMOVE
                                               : ListNo::BOND_MENU_MSG_MEMBER_LIST_EMPTY_MEMBER;
}

// Returns the message ID for the confirm key's hint.
std::int32_t GetConfirmText(ListType type, const UIBondMemberListData* row) {
    switch (type) {
        case ListType::AppointLeader:
            return ListNo::BOND_MENU_MSG_MEMBER_LIST_BUTTON_APPOINT;
        case ListType::DismissalLeader:
            return ListNo::BOND_MENU_MSG_MEMBER_LIST_BUTTON_DISMISSAL;
        case ListType::RemoveMember:
            return ListNo::BOND_MENU_MSG_MEMBER_LIST_BUTTON_REMOVE;
        default:
            // ShowHints deals with the plain member list itself, so this branch serves the
            // permission lists, where the text follows the row under the cursor. Without a row it
            // is the text for adding.
            return row && row->buttonType == ListButton::RemovePermission
                       ? ListNo::BOND_MENU_MSG_BUTTON_REMOVE_PERMISSION
                       : ListNo::BOND_MENU_MSG_BUTTON_ADD_PERMISSION;
    }
}

} // namespace

BondMenuStateMemberList::BondMenuStateMemberList(BondMenuMain& menu, UIBondMenu& menuUI)
    : BondMenuListState(menu, menuUI, menuUI.GetFieldContext().messageResource->bondMenuMessage) {
    _list.onButton = [this](const Row& row, std::int32_t) {
        if (row.buttonType == ListButton::None)
            return;
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        // The row is copied, since the replies need the member's ID and name later, when the list
        // may have been rebuilt.
        _selectedPlayer = row;
        if (GetPermission(_type))
            AskForPermission(row);
        else
            AskForChange(row);
    };
}

void BondMenuStateMemberList::Start(MenuType type) {
    // The type has to be set before the request, as the rows built from the reply depend on it.
    _type = type;
    RequestDetail();
}

void BondMenuStateMemberList::RequestDetail() {
    // Besides Start, the messages after a successful change of leaders or members and the errors
    // that keep the page open lead here, so that the list is rebuilt from the server's state.
    GetFieldContext().sendBuffer->SendBondDetail(_menuUI.context.bondData.bondId);
    Connect();
}

void BondMenuStateMemberList::OnRecvEvent(const EventPacketBase& event) {
    // Changes of leaders and of permissions are both answered by BondModifyRoleEvent, whose
    // handler separates them by the list type.
    Receive<&BondMenuStateMemberList::OnRecvBondDetailEvent, &BondMenuStateMemberList::OnRecvBondModifyRoleEvent,
            &BondMenuStateMemberList::OnRecvBondExpulsionEvent>(event);
}

void BondMenuStateMemberList::OnRecvBondDetailEvent(const BondDetailEvent& event) {
    using Result = BondDetailEvent::BondDetailResult;
    Disconnect();
    // Without the details there is nothing to list, so each failure here returns to the root menu.
    // Results not named below get the text for connection errors.
    if (event.Result != Result::SUCCESS)
        return ShowErrorMessage(
            event.Result == Result::ERROR_NOT_AVARIABLE     ? ListNo::BOND_MENU_MSG_ERROR_CONTENT_NOT_AVAILABLE
            : event.Result == Result::ERROR_NOT_FOUND       ? ListNo::BOND_MENU_MSG_ERROR_CONTENT_NOT_FOUND
            : event.Result == Result::ERROR_NOT_AFFILIATION ? ListNo::BOND_MENU_MSG_ERROR_CONTENT_NOT_AFFILIATION
                                                            : ListNo::BOND_MENU_MSG_ERROR_CONTENT_CONNECT,
            true);
    BondData& bond = _menuUI.context.bondData;
    bond.FromPacket(event);
    // The count is taken from the members received, so that it matches the data the rows are built
    // from.
    bond.memberCount = static_cast<std::int32_t>(bond.bondMembers.size());
    UpdateBondMemberList();
}

// Builds the rows from the held bondData alone, which lets it run after a detail reply as well as
// after a permission change that was applied locally.
void BondMenuStateMemberList::UpdateBondMemberList() {
    const BondData& bond = _menuUI.context.bondData;
    std::vector<Row> rows;
    for (const BondMemberData& member : bond.bondMembers)
        if (const auto button = GetListButton(_type, member, bond.IsMemberMyself(member.playerID)))
            rows.push_back(
                {*button, member.playerID, member.name, member.logOutMinute, member.role, member.introduction});
    _list.GetWindow().SetCount(TextUtil::CommonFraction(bond.memberCount, bond.memberMax));
    ShowRows(std::move(rows), GetText(ListNo::BOND_MENU_MSG_MEMBER_LIST_TITLE), GetText(GetListEmptyText(_type)));
}

void BondMenuStateMemberList::ShowHints() {
    // The plain member list has no action for the confirm key, so only the back hint is shown.
    if (_type == MenuType::MemberList)
        return _menuUI.SetHints({MenuButtonHints::Back});
    const Row* const row = _list.GetListViewSelectCursorData();
    _menuUI.SetHints({{LegacyUIMenuInputButtonHintType::MenuConfirm, &FieldMessageResource::bondMenuMessage,
                       GetConfirmText(_type, row), row != nullptr},
                      MenuButtonHints::Back});
}

// Requesting changes

void BondMenuStateMemberList::AskForChange(const Row& row) {
    const std::int32_t bondId = _menuUI.context.bondData.bondId;
    // The send parameter is a pointer to a member function of the command buffer. Those used below
    // take the player's ID first and the guild's ID second, so one lambda can serve them. It
    // captures by reference because it is only called before this method returns, whereas the
    // inner callback runs later and keeps copies of both IDs.
    const auto ask = [&](std::int32_t title, std::int32_t text, auto send) {
        _menuUI.ShowConfirm(title, text, row.name, [this, send, bondId, id = row.playerId] {
            (GetFieldContext().sendBuffer->*send)(id, bondId);
            Connect();
        });
    };
    // Appointing and dismissing send the same request, which doesn't say which of the two is
    // meant. The result in the reply tells what has happened.
    if (_type == MenuType::AppointLeader)
        ask(ListNo::BOND_MENU_MSG_ALERT_TITLE_APPOINT, ListNo::BOND_MENU_MSG_ALERT_CONTENT_APPOINT,
            &NetworkCommandBuffer::SendBondModifyRole);
    else if (_type == MenuType::DismissalLeader)
        ask(ListNo::BOND_MENU_MSG_ALERT_TITLE_DISMISSAL, ListNo::BOND_MENU_MSG_ALERT_CONTENT_DISMISSAL,
            &NetworkCommandBuffer::SendBondModifyRole);
    else
        ask(ListNo::BOND_MENU_MSG_ALERT_TITLE_REMOVE, ListNo::BOND_MENU_MSG_ALERT_CONTENT_REMOVE,
            &NetworkCommandBuffer::SendBondExpulsion);
}

void BondMenuStateMemberList::AskForPermission(const Row& row) {
    // The button type names the change to make, not the present state: AddPermission on the row
    // means that the permission is now to be granted.
    const bool isGranted = row.buttonType == ListButton::AddPermission;
    // The button handler calls this method only if GetPermission returns a value for the list
    // type. Dereferencing an empty optional would be undefined behaviour.
    const BondPermissionType permission = *GetPermission(_type);
    const std::int32_t text = permission == BondPermissionType::HideoutSupport
                                  ? isGranted ? ListNo::BOND_MENU_MSG_ALERT_CONTENT_ADD_SUPPORT_CHANGE_PERMISSION
                                              : ListNo::BOND_MENU_MSG_ALERT_CONTENT_REMOVE_SUPPORT_CHANGE_PERMISSION
                              : isGranted ? ListNo::BOND_MENU_MSG_ALERT_CONTENT_ADD_POINT_EXCHANGE_PERMISSION
                                          : ListNo::BOND_MENU_MSG_ALERT_CONTENT_REMOVE_POINT_EXCHANGE_PERMISSION;
    _menuUI.ShowConfirm(isGranted ? ListNo::BOND_MENU_MSG_ALERT_TITLE_ADD_PERMISSION_CONFIRM
                                  : ListNo::BOND_MENU_MSG_ALERT_TITLE_REMOVE_PERMISSION_CONFIRM,
                        text, row.name, [this, isGranted, permission, id = row.playerId] {
                            GetFieldContext().sendBuffer->SendBondPermissionChange(id, _menuUI.context.bondData.bondId,
                                                                                   permission, isGranted);
                            Connect();
                        });
}

// Server responses

void BondMenuStateMemberList::ShowErrorMessage(std::int32_t text, bool closes) {
    // The closes flag decides what follows the message: true returns to the root menu, false
    // requests the details again so that the player can go on with a current list.
    _menuUI.ShowErrorMessage(text, [this, closes] {
        if (closes)
            _menu.BackRootMenu();
        else
            RequestDetail();
    });
}

void BondMenuStateMemberList::OnRecvBondModifyRoleEvent(const BondModifyRoleEvent& event) {
    Disconnect();
    const bool isAppointed = event.result == RoleResult::LEADER_APPOINTED;
    // This check has to come before the leader results are examined, because in a permission list
    // the same event carries the outcome of a permission change.
    if (GetPermission(_type))
        return OnRecvBondPermissionChangeEvent(event.result);
    if (isAppointed || event.result == RoleResult::LEADER_DISMISSED)
        return _menuUI.ShowMessage(isAppointed ? ListNo::BOND_MENU_MSG_INFO_TITLE_APPOINT_LEADER
                                               : ListNo::BOND_MENU_MSG_INFO_TITLE_DISMISSAL_LEADER,
                                   isAppointed ? ListNo::BOND_MENU_MSG_INFO_CONTENT_APPOINT_LEADER
                                               : ListNo::BOND_MENU_MSG_INFO_CONTENT_DISMISSAL_LEADER,
                                   _selectedPlayer.name, [this] { RequestDetail(); });
    const std::int32_t text = UIBondMenu::GetRoleErrorText(event.result);
    // The text for connection errors also serves as the sign that the page can't go on, and closes
    // it. After other errors the list is requested again.
    ShowErrorMessage(text, text == ListNo::BOND_MENU_MSG_ERROR_CONTENT_CONNECT);
}

void BondMenuStateMemberList::OnRecvBondPermissionChangeEvent(RoleResult result) {
    const bool isGranted = result == RoleResult::PERMISSION_APPOINTED;
    // Anything but a granted or revoked permission is an error, and leaves the held data
    // unchanged.
    if (!isGranted && result != RoleResult::PERMISSION_DISMISSED) {
        // Four errors keep the page open and reload the list; the rest close it. SERVER_BUSY, for
        // example, gives false and leads to RequestDetail, while ERROE_LEADER_OVER gives true and
        // leads to the root menu.
        const bool closes = result != RoleResult::ERROR_NOT_AVARIABLE && result != RoleResult::ERROR_ROLE &&
                            result != RoleResult::ERROR_TARGET_NOT_AFFILIATE && result != RoleResult::SERVER_BUSY;
        // For this error, GetRoleErrorText returns a message about the number of leaders, not about permissions.
        const std::int32_t text = result == RoleResult::ERROE_LEADER_OVER ? ListNo::BOND_MENU_MSG_ERROR_CONTENT_CONNECT
                                                                          : UIBondMenu::GetRoleErrorText(result);
        return _menuUI.ShowMessage(ListNo::BOND_MENU_MSG_ALERT_TITLE_RESULT_PERMISSION_CHANGE, text, [this, closes] {
            if (closes)
                _menu.BackRootMenu();
            else
                RequestDetail();
        });
    }
    BondData& bond = _menuUI.context.bondData;
    // The pointer is null if the member isn't in the held data. The rows are then rebuilt without
    // a change.
    if (BondMemberData* const member = bond.GetMemberData(_selectedPlayer.playerId)) {
        if (isGranted)
            member->AddPermission(*GetPermission(_type));
        else
            member->RemovePermission(*GetPermission(_type));
        // The player's own permissions are also kept in the user data. If they weren't copied, the
        // two would disagree after players change their own permission.
        if (bond.IsMemberMyself(member->playerID))
            GetFieldContext().userData->activeBondData.permissionFlags = member->permissionFlags;
    }
    // Rebuilding the rows switches the member's button, for example from AddPermission to
    // RemovePermission, without another request.
    UpdateBondMemberList();
}

void BondMenuStateMemberList::OnRecvBondExpulsionEvent(const BondExplusionEvent& event) {
    using Result = BondExplusionEvent::BondExpulsionResult;
    Disconnect();
    if (event.result == Result::SUCCESS)
        return _menuUI.ShowMessage(ListNo::BOND_MENU_MSG_INFO_TITLE_REMOVE_MEMBER,
                                   ListNo::BOND_MENU_MSG_INFO_CONTENT_REMOVE_MEMBER, _selectedPlayer.name,
                                   [this] { RequestDetail(); });
    constexpr std::pair<Result, std::int32_t> texts[] = {
        {Result::ERROR_NOT_AVARIABLE, ListNo::BOND_MENU_MSG_ERROR_CONTENT_NOT_AVAILABLE},
        {Result::ERROR_NOT_FOUND, ListNo::BOND_MENU_MSG_ERROR_CONTENT_NOT_FOUND},
        {Result::ERROR_NOT_AFFILIATION, ListNo::BOND_MENU_MSG_ERROR_CONTENT_NOT_AFFILIATION},
        {Result::ERROR_NOT_TARGET_AFFILIATION, ListNo::BOND_MENU_MSG_ERROR_CONTENT_TARGET_NOT_AFFILIATE},
        {Result::ERROR_NOT_LEADER, ListNo::BOND_MENU_MSG_ERROR_CONTENT_NOT_LEADER},
        {Result::SERVER_BUSY, ListNo::BOND_MENU_MSG_ERROR_CONTENT_SERVER_BUSY},
        {Result::ERROR_UNKNOWN, ListNo::BOND_MENU_MSG_ERROR_CONTENT_UNKNOWN},
    };
    // Unlike a failed change of leaders, a failed expulsion closes the page whatever the text is.
    ShowErrorMessage(UIBondMenu::FindText(texts, event.result), true);
}

} // namespace game

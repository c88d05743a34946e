/*
 * Offers actions for one person and carries the chosen one through to the server's answer. Open
 * stores the person in _popupData and shows the buttons, Update polls the popup, and Choose starts
 * the chat, sends the request at once or asks through Confirm. Send notes the action in
 * _pushedButtonType before the request goes out, so that IsAwaited can later tell an answer from a
 * notification about another player's action. The handlers for server events update the lists
 * where needed and end in Finish, which stops the wait and shows the result.
 */
#include "menus/community/CommunityFriendPopup.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/BondInviteMenuMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/FriendListMenuMsgNo.h"
#include "core/const/msgno/PartyMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/GameConfigData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldMain.h"
#include "field/info/OtherPlayers.h"
#include "menus/MenuOverlay.h"
#include "menus/community/CommunityFriendListMain.h"
#include "menus/community/CommunityMenuMain.h"
#include "menus/community/ContactListMain.h"
#include "menus/community/UserBlockListMain.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/bond/BondMessages.h"
#include "net/message/social/PartyMessages.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/popup/UIPopupWindow.h"

#include <algorithm>
#include <array>
#include <utility>

namespace game {
namespace {

using PersonNo = FriendListMenuMsgNo;
using Version = NetworkVersionConstant;

std::int32_t GetCaption(FriendPopupButtonType type) {
    using enum FriendPopupButtonType;
    switch (type) {
        case Follow:
            return PersonNo::FRIEND_POPUP_BUTTON_FOLLOW;
        case UnFollow:
            return PersonNo::FRIEND_POPUP_BUTTON_UNFOLLOW;
        case Block:
            return PersonNo::FRIEND_POPUP_BUTTON_BLOCK;
        case InviteParty:
            return PersonNo::FRIEND_POPUP_BUTTON_INVITE_PARTY;
        case InviteGuild:
            return PersonNo::FRIEND_POPUP_BUTTON_INVITE_GUILD;
        // Talk uses the default. UnBlock never needs a caption, because Open goes straight to its
        // confirmation.
        default:
            return PersonNo::FRIEND_POPUP_BUTTON_TALK;
    }
}

// Maps a result to the message ID of its title. The text has the next ID.
template <class Result>
struct ResultText {
    Result result;
    std::int32_t title;
};
template <class Result, std::size_t size>
// Returns the title for a result. Results without a row have the title of the last row.
std::int32_t FindTitle(const std::array<ResultText<Result>, size>& texts, Result result) {
    // A linear search compares the result field of each row. The table must not be empty, since
    // its last row is the fallback.
    const auto found = std::ranges::find(texts, result, &ResultText<Result>::result);
    return found == texts.end() ? texts.back().title : found->title;
}

// The general failure has to stay in the last row, where FindTitle looks for its fallback.
// InvalidFriendId, for example, has no row here and gets the title of UndefinedError.
constexpr auto followRefusals = std::to_array<ResultText<FriendResponse>>({
    {FriendResponse::PartnerIsNotExisting, PersonNo::COMMUNITY_ALERT_FOLLOW_NOT_EXIST_TITLE},
    {FriendResponse::InvalidPartnetId, PersonNo::COMMUNITY_ALERT_FOLLOW_INVALID_ID_TITLE},
    {FriendResponse::AccessIsBusy, PersonNo::COMMUNITY_ALERT_FOLLOW_ACCESS_BUSY_TITLE},
    {FriendResponse::AlreadyRegistered, PersonNo::COMMUNITY_ALERT_FOLLOW_ALREADY_FRIEND_TITLE},
    {FriendResponse::ReachLimit, PersonNo::COMMUNITY_ALERT_FOLLOW_REACH_LIMIT_TITLE},
    {FriendResponse::UndefinedError, PersonNo::COMMUNITY_ALERT_FOLLOW_FAILURE_TITLE},
});
// AlreadyRegistered and ReachLimit have no row here, so they would get the title of UndefinedError
// in the last row.
constexpr auto unfollowRefusals = std::to_array<ResultText<FriendResponse>>({
    {FriendResponse::PartnerIsNotExisting, PersonNo::COMMUNITY_ALERT_UNFOLLOW_NOT_EXIST_TITLE},
    {FriendResponse::InvalidPartnetId, PersonNo::COMMUNITY_ALERT_UNFOLLOW_INVALID_ID_TITLE},
    {FriendResponse::InvalidFriendId, PersonNo::COMMUNITY_ALERT_UNFOLLOW_INVALID_FRIEND_TITLE},
    {FriendResponse::AccessIsBusy, PersonNo::COMMUNITY_ALERT_UNFOLLOW_ACCESS_BUSY_TITLE},
    {FriendResponse::UndefinedError, PersonNo::COMMUNITY_ALERT_UNFOLLOW_FAILURE_TITLE},
});
using BlockResult = CommunityContactBlockResult;
// AlreadyBlockCancel is missing here and would get the Failure title. Keep Failure last.
constexpr auto blockRefusals = std::to_array<ResultText<BlockResult>>({
    {BlockResult::InvalidCharacterId, PersonNo::COMMUNITY_ALERT_BLOCK_INVALID_ID_TITLE},
    {BlockResult::AlreadyRegisteredBlockList, PersonNo::COMMUNITY_ALERT_BLOCK_ALREADY_BLOCK_TITLE},
    {BlockResult::BlockUpperLimit, PersonNo::COMMUNITY_ALERT_BLOCK_REACH_LIMIT_TITLE},
    {BlockResult::Failure, PersonNo::COMMUNITY_ALERT_BLOCK_FAILURE_TITLE},
});
// A result that only makes sense for blocking, such as BlockUpperLimit, falls back to the Failure
// title in the last row.
constexpr auto unblockRefusals = std::to_array<ResultText<BlockResult>>({
    {BlockResult::InvalidCharacterId, PersonNo::COMMUNITY_ALERT_UNBLOCK_INVALID_ID_TITLE},
    {BlockResult::AlreadyBlockCancel, PersonNo::COMMUNITY_ALERT_UNBLOCK_ALREADY_UNBLOCK_TITLE},
    {BlockResult::Failure, PersonNo::COMMUNITY_ALERT_UNBLOCK_FAILURE_TITLE},
});
// Unlike the tables above, this one also contains Success, because OnRecvPartyInviteEvent looks up
// good and bad results in the same way. Nil stays last as the fallback.
constexpr auto partyResults = std::to_array<ResultText<PartyOperationResult>>({
    {PartyOperationResult::Success, PartyMenuMsgNo::PARTY_INVITE_MENU_MSG_SUCCESS_ALERT_TITLE},
    {PartyOperationResult::NotFoundPlayer, PartyMenuMsgNo::PARTY_INVITE_MENU_MSG_NOT_FOUND_PLAYER_ALERT_TITLE},
    {PartyOperationResult::FullMember, PartyMenuMsgNo::PARTY_INVITE_MENU_MSG_FULL_MEMBER_ALERT_TITLE},
    {PartyOperationResult::AlreadyJoinParty, PartyMenuMsgNo::PARTY_INVITE_MENU_MSG_ALREADY_JOIN_PARTY_ALERT_TITLE},
    {PartyOperationResult::IsBusy, PartyMenuMsgNo::PARTY_INVITE_MENU_MSG_BUSY_ALERT_TITLE},
    {PartyOperationResult::InviteAnotherPlayer,
     PartyMenuMsgNo::PARTY_INVITE_MENU_MSG_INVITE_ANOTHER_PLAYER_ALERT_TITLE},
    {PartyOperationResult::Nil, PartyMenuMsgNo::PARTY_INVITE_MENU_MSG_FAILED_ALERT_TITLE},
});

// Returns the ID of a text without a title, so the rule that the text follows its title doesn't
// apply to guild invitations.
std::int32_t GetGuildText(BondInviteResponseEvent::BondInviteResponseResult result) {
    using enum BondInviteResponseEvent::BondInviteResponseResult;
    using No = BondInviteMenuMsgNo;
    switch (result) {
        case SUCCESS:
            return No::BOND_INVITE_MENU_MSG_INFO_INVITE;
        case ERROR_NOT_FOUND:
            return No::BOND_INVITE_MENU_MSG_ERROR_NOT_FOUND;
        case ERROR_NOT_AFFILIATION:
            return No::BOND_INVITE_MENU_MSG_ERROR_NOT_AFFILIATION;
        case ERROR_TARGET_AFFILIATE:
            return No::BOND_INVITE_MENU_MSG_ERROR_TARGET_AFFILIATE;
        case ERROR_NOT_CONNECT:
            return No::BOND_INVITE_MENU_MSG_ERROR_NOT_CONNECT;
        case ERROR_NOT_LEADER:
            return No::BOND_INVITE_MENU_MSG_ERROR_NOT_LEADER;
        case ERROR_BOND_LIMIT:
            return No::BOND_INVITE_MENU_MSG_ERROR_BOND_LIMIT;
        case ERROR_TARGET_BOND_LIMIT:
            return No::BOND_INVITE_MENU_MSG_ERROR_TARGET_BOND_LIMIT;
        case ERROR_TARGET_BLOCKED:
            return No::BOND_INVITE_MENU_MSG_ERROR_TARGET_BLOCKED;
        // Unknown results are reported as a connection error.
        default:
            return No::BOND_INVITE_MENU_MSG_ERROR_CONNECT;
    }
}

} // namespace

CommunityFriendPopup::CommunityFriendPopup(CommunityMenuMain& menu, MenuOverlay& overlay)
    : _menu(menu), _overlay(overlay), _context(overlay.GetFieldContext()) {}

CommunityFriendPopup::~CommunityFriendPopup() {
    // The popup belongs to the UI manager's tree, so it would stay on the screen if it weren't
    // destroyed with this object.
    if (_popup)
        _popup->setDestroyImmediately();
}

// Choosing an action

void CommunityFriendPopup::Open(const FriendMenuData& person) {
    _popupData = person;
    // The name is escaped once here. Finish and Confirm insert it into their texts as it is, so it
    // must not be escaped again there.
    _popupData.Name = TextUtil::EscapeTags(person.Name);
    // In the block list, unblocking is the only action, so the choice of buttons is skipped.
    if (_menu.GetMenuType() == CommunityMenuMain::MenuType::Block)
        return Confirm(Type::UnBlock);
    const Message& texts = _context.messageResource->friendListMenuMessage;
    _popup =
        UIPopupWindow::createNewPopupWindow(POPUPWINDOW_TYPE::ONLINE_MESSAGE_AND_BUTTON,
                                            UICanvasManager::getCanvas(UICanvasList::UICANVAS_HALFFULLSCREEN_MENU));
    _popup->setEnableAlertBack(true);
    _popup->setEnableCloseButton(true);
    _popup->setTitle(TextUtil::Replace(texts.GetMessage(PersonNo::COMMUNITY_POPUP_NAME_AND_ID_TITLE), _popupData.Name,
                                       std::to_string(person.CharacterId)));
    // The buttons are added in the order of GetButtons, because Update turns the popup's answer
    // back into a type by its position. Disabled buttons are only gray: they can still be pushed,
    // and Update then shows the reason.
    for (const Type type : GetButtons())
        _popup->addCommand(
            {.caption = texts.GetMessage(GetCaption(type)),
             .color = IsFriendMenuButtonEnabled(type) ? engine::Color::White() : UIGlobal::DISABLED_COLOR,
             .tag = static_cast<std::int32_t>(type)});
    UIGlobal::uiManager->instantiateAndAdd(_popup);
    // Without touch input, the popup needs the input control and a cursor, which starts on the
    // first button.
    if (!_overlay.IsTouch()) {
        _popup->getPopupWindowBackground().SetInputControlTarget(true);
        _popup->getPopupWindowBackground().setSelectCursorByIndex(0);
    }
    _overlay.SetHints(MenuButtonHints::GetForAnswers());
}

std::vector<FriendPopupButtonType> CommunityFriendPopup::GetButtons() const {
    using enum FriendPopupButtonType;
    std::vector<Type> buttons;
    // The contact page is tested first, so its buttons don't depend on friendState. On the other
    // pages, a state without a branch gives no buttons at all.
    if (_menu.GetMenuType() == CommunityMenuMain::MenuType::Contact)
        buttons = {Follow, InviteParty, InviteGuild, Block};
    else if (_popupData.friendState == FriendState::Friend)
        buttons = {Talk, InviteParty, InviteGuild, UnFollow, Block};
    else if (_popupData.friendState == FriendState::Follower)
        buttons = {Follow, Block};
    else if (_popupData.friendState == FriendState::Follow)
        buttons = {UnFollow, Block};
    // Actions that the network version doesn't support are removed, and the rest move up. Without
    // either version, a friend has Talk, InviteGuild and UnFollow, so answer 2 means UnFollow
    // instead of InviteGuild.
    if (!_context.gameConfigData->IsNetworkVersionLater(Version::SendmmoParty))
        std::erase(buttons, InviteParty);
    if (!_context.gameConfigData->IsNetworkVersionLater(Version::CommunityBlockVer))
        std::erase(buttons, Block);
    return buttons;
}

bool CommunityFriendPopup::IsFriendMenuButtonEnabled(Type type) const {
    // Only a guild leader can invite. Follow is disabled while the player is in followTargetList,
    // which Send fills. All other types are enabled.
    if (type == Type::InviteGuild)
        return _context.userData->activeBondData.IsLeader();
    return type != Type::Follow || !_context.field->others->followTargetList.IsContains(_popupData.CharacterId);
}

void CommunityFriendPopup::ShowDisabledReason(Type type) {
    using No = FieldMsgNo;
    const Message& texts = _context.messageResource->fieldMessage;
    // An active group battle takes priority over the other reasons. It makes isFollow false, so
    // the general title is used even for Follow. Outside a battle, a type other than Follow can
    // only be InviteGuild, the other one that IsFriendMenuButtonEnabled can refuse.
    const bool isFollow = type == Type::Follow && !_context.groupBattleInfo.IsActive();
    const std::int32_t text = _context.groupBattleInfo.IsActive()
                                  ? No::FIELD_MSG_MENU_POPUP_DISABLE_FOR_GROUPBATTLE_MESSAGE
                              : isFollow ? No::FIELD_MSG_MENU_POPUP_DISABLE_ADD_FRIENDLIST_MESSAGE
                                         : No::FIELD_MSG_MENU_POPUP_DISABLE_INVITE_GUILD_MESSAGE;
    _overlay.ShowPopupOk(texts.GetMessage(isFollow ? No::FIELD_MSG_MENU_POPUP_DISABLE_FREQUENT_USE_TITLE
                                                   : No::FIELD_MSG_MENU_POPUP_DISABLE_USE_TITLE),
                         TextUtil::Replace(texts.GetMessage(text),
                                           std::to_string(static_cast<std::int32_t>(LikeTargetList::LimitTime))));
}

bool CommunityFriendPopup::Update() {
    // The result tells the caller whether a popup was handled in this call. It is also true in the
    // call in which the popup closes.
    if (!_popup)
        return false;
    const bool isClosed = _popup->getCloseButtonPushedFlag();
    // The close button takes priority over an answer given in the same frame.
    const std::int32_t answer = isClosed ? UIPopupWindow::NONE : _popup->getResult();
    if (!isClosed && answer == UIPopupWindow::NONE)
        return true;
    // The list is built again instead of being stored. It has to match the one in Open, so
    // _popupData and the menu type must not change while the popup is open.
    const Type type = isClosed ? Type::None : GetButtons()[static_cast<std::size_t>(answer)];
    // _popup is cleared before the action starts, so the next Update doesn't read the same answer
    // again.
    std::exchange(_popup, nullptr)->setDestroy();
    _menu.UpdateInputButtonHint();
    if (isClosed)
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    else if (IsFriendMenuButtonEnabled(type))
        Choose(type);
    else
        ShowDisabledReason(type);
    return true;
}

void CommunityFriendPopup::Choose(Type type) {
    // Talk opens the chat without a request from this class, and Follow is sent without a
    // question. Everything else has to be confirmed first.
    if (type == Type::Talk)
        _menu.GetFriendList().TransitionFriendTalkMode(_popupData);
    else if (type == Type::Follow)
        Send(type);
    else
        Confirm(type);
}

// Sending the request

void CommunityFriendPopup::Confirm(Type type) {
    const FieldMessageResource& messages = *_context.messageResource;
    using Title = std::pair<const Message*, std::int32_t>; // the table, and the ID in it
    // The last branch covers InviteGuild, the only remaining type that Choose passes on. The text
    // is in the same table as the title, one ID higher: title 200 would have text 201.
    const auto [texts, title] =
        type == Type::UnFollow
            ? Title{&messages.friendListMenuMessage, PersonNo::COMMUNITY_POPUP_UNFOLLOW_CONFIRM_TITLE}
        : type == Type::Block ? Title{&messages.friendListMenuMessage, PersonNo::COMMUNITY_POPUP_BLOCK_CONFIRM_TITLE}
        : type == Type::UnBlock
            ? Title{&messages.friendListMenuMessage, PersonNo::COMMUNITY_POPUP_UNBLOCK_CONFIRM_TITLE}
        : type == Type::InviteParty
            ? Title{&messages.partyMenuMessage, PartyMenuMsgNo::PARTY_INVITE_MENU_MSG_CONFIRM_POPUP_TITLE}
            : Title{&messages.bondInviteMenuMessage, BondInviteMenuMsgNo::BOND_INVITE_COMFIRM_POPUP_TITLE};
    _overlay.ShowPopupYesNo(
        texts->GetMessage(title),
        TextUtil::Replace(texts->GetMessage(title + 1), _popupData.Name, std::to_string(_popupData.CharacterId)),
        [this, type] { Send(type); });
}

void CommunityFriendPopup::Send(Type type) {
    using enum FriendPopupButtonType;
    NetworkCommandBuffer& requests = *_context.sendBuffer;
    const std::int32_t id = _popupData.CharacterId;
    // The type is stored before the request goes out, so it is already known when the answer
    // arrives.
    _pushedButtonType = type;
    _overlay.StartConnection();
    switch (type) {
        case Follow:
            requests.SendFriendAttract(id);
            // The player is remembered as a recent target, which disables the Follow button in
            // IsFriendMenuButtonEnabled. Older network versions have no such limit.
            if (_context.gameConfigData->IsNetworkVersionLater(Version::CommunityFollowVer))
                _context.field->others->followTargetList.AddTarget(id);
            return;
        case UnFollow:
            // Removing a friend needs the ID of the friendship as well as that of the character.
            return requests.SendFriendRemove(_popupData.FriendId, id);
        case Block:
            return requests.SendCommunityContactBlockBlock(id);
        case UnBlock:
            return requests.SendCommunityContactBlockBlockCancel(id);
        case InviteParty:
            return requests.SendPartyInvite(id);
        // InviteGuild ends up here and also needs the ID of the player's own active guild.
        default:
            return requests.SendBondInvite(id, _context.userData->activeBondData.activeBondID);
    }
}

// Server responses

bool CommunityFriendPopup::IsAwaited(Type type, std::int32_t characterId) const {
    // Both have to match: the same action for another player, or another action for this player,
    // isn't the expected answer.
    return _pushedButtonType == type && _popupData.CharacterId == characterId;
}

void CommunityFriendPopup::Finish(const Message& texts, std::int32_t title, std::int32_t text) {
    _overlay.EndConnection();
    // A popup that is still open when the answer arrives would cover the result, so it is removed
    // first.
    if (_popup)
        std::exchange(_popup, nullptr)->setDestroy();
    // After the reset, a later event about the same player is treated as a notification and not as
    // a second answer.
    _pushedButtonType = Type::None;
    const std::string id = std::to_string(_popupData.CharacterId);
    // A title ID of 0 stands for an empty title, as used for guild invitations. Both texts can
    // contain the name and the ID.
    _overlay.ShowPopupOk(title == 0 ? "" : TextUtil::Replace(texts.GetMessage(title), _popupData.Name, id),
                         TextUtil::Replace(texts.GetMessage(text), _popupData.Name, id));
}

void CommunityFriendPopup::OnRecvFriendDifferenceEvent(const FriendDifferenceEvent& event) {
    const FriendBaseParameter& contact = event.Friend.BaseParam;
    // Friend and Follow both mean that this player follows the other one. Any other state means
    // that they don't, so the event can only answer an UnFollow.
    const bool isFollowed = contact.State == FriendState::Friend || contact.State == FriendState::Follow;
    CommunityFriendListMain& friends = _menu.GetFriendList();
    // While a Follow for player 42 is pending, an event with player 42 as Friend is the answer. If
    // it says Follower instead, UnFollow is expected, the types differ, and only the list is
    // updated.
    if (!IsAwaited(isFollowed ? Type::Follow : Type::UnFollow, contact.PartnerId))
        // Not a response: the other player has followed or unfollowed this player.
        return friends.UpdateFriend(contact.PartnerId, contact.State);
    const Message& texts = _context.messageResource->friendListMenuMessage;
    const bool staysInPlace = _context.gameConfigData->IsNetworkVersionLater(Version::CommunityFollowVer);
    if (!isFollowed) {
        // An unfollowed friend can remain in the list as a follower only if the network version
        // supports followers. Otherwise, the list is rebuilt.
        staysInPlace ? friends.UnFollowFromFriendList(contact.PartnerId) : friends.UpdateFriendList();
        Finish(texts, PersonNo::COMMUNITY_POPUP_UNFOLLOW_TITLE, PersonNo::COMMUNITY_POPUP_UNFOLLOW_MESSAGE);
    } else {
        // Refreshing in place can't add rows, so it is used only on the friend page, where the
        // chosen person already has one. A person followed from another page may be new to the
        // list, which needs a rebuild.
        staysInPlace&& _menu.GetMenuType() == CommunityMenuMain::MenuType::Friend ? friends.FollowFromFriendList()
                                                                                  : friends.UpdateFriendList();
        Finish(texts, PersonNo::COMMUNITY_POPUP_FOLLOW_TITLE, PersonNo::COMMUNITY_POPUP_FOLLOW_MESSAGE);
    }
}

void CommunityFriendPopup::OnRecvFriendRefusalEvent(const FriendRefusalEvent& event) {
    // Every request other than Attract is looked up as a failed unfollow.
    const std::int32_t title = event.Request == FriendRequest::Attract ? FindTitle(followRefusals, event.Response)
                                                                       : FindTitle(unfollowRefusals, event.Response);
    Finish(_context.messageResource->friendListMenuMessage, title, title + 1);
}

void CommunityFriendPopup::OnRecvCommunityContactBlockEvent(const CommunityContactBlockEvent& event) {
    const bool isBlock = event.Operation == CommunityContactBlockOperationCode::Block;
    const Message& texts = _context.messageResource->friendListMenuMessage;
    // After a failure the lists are left alone, and only the message is shown.
    if (event.Result != BlockResult::Success) {
        const std::int32_t title =
            isBlock ? FindTitle(blockRefusals, event.Result) : FindTitle(unblockRefusals, event.Result);
        return Finish(texts, title, title + 1);
    }
    // Blocking or unblocking can affect all three lists, so each one is rebuilt, not only the page
    // that is open.
    _menu.GetBlockList().UpdateList();
    _menu.GetFriendList().UpdateFriendList();
    _menu.GetContactList().UpdateList();
    const std::int32_t result =
        isBlock ? PersonNo::COMMUNITY_POPUP_BLOCK_RESULT_TITLE : PersonNo::COMMUNITY_POPUP_UNBLOCK_RESULT_TITLE;
    Finish(texts, result, result);
}

void CommunityFriendPopup::OnRecvBondInviteResponseEvent(const BondInviteResponseEvent& event) {
    // The title ID 0 leaves the title empty, because GetGuildText supplies only the text.
    Finish(_context.messageResource->bondInviteMenuMessage, 0, GetGuildText(event.result));
}

void CommunityFriendPopup::OnRecvPartyInviteEvent(const PartyInviteEvent& event) {
    // Success comes from the same table, so it needs no separate branch. No list changes, because
    // an invitation leaves the friend data as it is.
    const std::int32_t title = FindTitle(partyResults, event.Result);
    Finish(_context.messageResource->partyMenuMessage, title, title + 1);
}

} // namespace game

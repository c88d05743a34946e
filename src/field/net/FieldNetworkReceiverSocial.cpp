/*
 * Applies social messages from the server, such as chat, likes, friends, blocked players, guilds
 * and the partner's questions, to the player's data and the field. Where a handler both stores an
 * event and gives it to the menus, it stores first, so that a menu finds the lists already up to
 * date. The friend, contact and block lists depend on each other: blocking a character takes it
 * out of the other two, and a blocked character's like makes no new contact. Guild buffs are
 * stored first and then applied with RefreshBuffs.
 */
#include "character/partner/PartnerAction.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/ChatTypes.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/partner/MasterPartnerBigdataData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldMain.h"
#include "field/info/OtherPlayers.h"
#include "field/net/FieldNetworkReceiver.h"
#include "net/ServerTime.h"
#include "net/message/bond/BondHideoutMessages.h"
#include "net/message/bond/BondMessages.h"
#include "net/message/social/ChatMessages.h"
#include "net/message/social/CommunityMessages.h"
#include "net/message/social/FriendMessages.h"
#include "net/message/social/PartnerMessages.h"
#include "platform/math/MathHelper.h"

#include <algorithm>

namespace game {
namespace {

// The like message shows this limit minus the event's CountInDay, so a count of 3 shows 17.
constexpr std::int32_t kLikesPerDay = 20;

// Returns the message for a guild notice about a member or the guild; 0 for members' own chat messages.
std::int32_t GetBondNotice(BondNotifyType type) {
    using Type = BondNotifyType;
    switch (type) {
        case Type::CREATE:
            return FieldMsgNo::FIELD_MSG_BOND_NOTIFY_CREATE;
        case Type::JOIN:
            return FieldMsgNo::FIELD_MSG_BOND_NOTIFY_JOIN;
        case Type::LOGIN:
            return FieldMsgNo::FIELD_MSG_BOND_NOTIFY_LOGIN;
        case Type::LOGOUT:
            return FieldMsgNo::FIELD_MSG_BOND_NOTIFY_LOGOUT;
        case Type::EXPULSION:
            return FieldMsgNo::FIELD_MSG_BOND_NOTIFY_EXPULSION;
        case Type::LEAVE:
            return FieldMsgNo::FIELD_MSG_BOND_NOTIFY_LEAVE;
        case Type::LEADER_APPOINTED:
            return FieldMsgNo::FIELD_MSG_BOND_NOTIFY_LEADER_APPOINTED;
        case Type::LEADER_DISMISSED:
            return FieldMsgNo::FIELD_MSG_BOND_NOTIFY_LEADER_DISMISSED;
        case Type::NO_ACTIVE:
            return FieldMsgNo::FIELD_MSG_BOND_NOTIFY_NO_ACTIVE;
        case Type::HIDEOUT_SUPPORT_PERMISSION_APPOINTED:
            return FieldMsgNo::FIELD_MSG_BOND_NOTIFY_SUPPORT_CHANGE_PERMISSION_APPOINTED;
        case Type::HIDEOUT_SUPPORT_PERMISSION_DISMISSED:
            return FieldMsgNo::FIELD_MSG_BOND_NOTIFY_SUPPORT_CHANGE_PERMISSION_DISMISSED;
        case Type::HIDEOUT_EXCHANGE_PERMISSION_APPOINTED:
            return FieldMsgNo::FIELD_MSG_BOND_NOTIFY_POINT_EXCHANGE_PERMISSION_APPOINTED;
        case Type::HIDEOUT_EXCHANGE_PERMISSION_DISMISSED:
            return FieldMsgNo::FIELD_MSG_BOND_NOTIFY_POINT_EXCHANGE_PERMISSION_DISMISSED;
        case Type::HIDEOUT_REMODEL_PERMISSION_APPOINTED:
            return FieldMsgNo::FIELD_MSG_BOND_NOTIFY_HIDEOUT_REMODEL_PERMISSION_APPOINTED;
        case Type::HIDEOUT_REMODEL_PERMISSION_DISMISSED:
            return FieldMsgNo::FIELD_MSG_BOND_NOTIFY_HIDEOUT_REMODEL_PERMISSION_DISMISSED;
        // A notify type without a case ends here, and OnRecvBondTalkEvent then shows talk.Message
        // as a chat line of that member. The caller tests the result as a condition, so the number
        // of a real notice must not be 0.
        default:
            return 0;
    }
}

} // namespace

// Chat

void FieldNetworkReceiver::OnRecvChatEvent(const ChatEvent& event) {
    // The first 0 stands where OnRecvBondTalkEvent passes the id of a guild message; this event is
    // passed on without one.
    _field.AddChatDataForOPC(event.characterId, event.name, event.message, event.chatType, event.GmFlg, 0, 0);
}

void FieldNetworkReceiver::OnRecvBondTalkEvent(const BondTalkEvent& event) {
    const Message& texts = _field.fieldContext.messageResource->fieldMessage;
    for (const BondTalkParam& talk : event.Talks) {
        // Compares ids with the guild messages already in the log, so a list that arrives again
        // doesn't show its lines twice. With 7 and 8 in the log, an event with 7, 8 and 9 adds
        // just 9.
        if (_saveData.chatLogMessages.ContainsMessage(ChatType::Guild, talk.BTalkId))
            continue;
        // A notice is added with an empty name, because the member's name is put into the text
        // itself. A chat message keeps name and text apart.
        if (const std::int32_t notice = GetBondNotice(talk.NotifyType))
            _field.AddChatData(talk.CharacterId, {}, TextUtil::Replace(texts.GetMessage(notice), talk.CharacterName),
                               ChatType::Guild, talk.GmFlg, talk.BTalkId, 0);
        else
            _field.AddChatDataForOPC(talk.CharacterId, talk.CharacterName, talk.Message, ChatType::Guild, talk.GmFlg,
                                     talk.BTalkId, 0);
    }
}

// Friends

void FieldNetworkReceiver::OnRecvLikeNotifyEvent(const LikeNotifyEvent& event) {
    UpdateWalletLikePoint(event.TotalPoint);
    // This is a copy because it may be replaced: if the event has no name, the display name of the
    // sender's character is used. If that character isn't in the field either, the name stays
    // empty.
    std::string name = event.SenderName;
    if (name.empty())
        if (const CharacterPtr sender = Characters().GetUserById(event.SenderObjectId))
            name = sender->GetDisplayName();
    // The player and blocked characters get no contact entry. The points, the log line and the
    // sound don't depend on this check and still apply to them.
    if (_gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::CommunityContactVer) &&
        event.SenderObjectId != _saveData.GetPlayer().id && !_userData.blockList.IsContains(event.SenderObjectId))
        AddContact(event.SenderObjectId, name, ContactType::LikeFrom);
    // The subtraction is done in 64 bits, so a 32-bit count can't overflow it.
    LogField(ChatCategory::Like, FieldMsgNo::FIELD_MSG_LIKE_RECEIVED_FROM_OPC_AND_REMAIN, name,
             std::to_string(std::int64_t{kLikesPerDay} - event.CountInDay));
    SoundManager::PlaySE(SoundConstant::SE_FRIEND_IINE);
    // The effect needs a position to appear at, so it is left out if the player's character is
    // missing, inactive or hidden.
    if (const CharacterPtr player = Characters().GetPlayer(); player && player->isActive && player->IsVisible())
        _field.CreateLikeEffect(player->GetPosition());
}

// Stamps the entry with the field's server time, converted to UTC, rather than with the clock of
// the device.
void FieldNetworkReceiver::AddContact(std::int32_t characterId, const std::string& name, ContactType type) {
    _saveData.contactListData.AddContact(
        {characterId, name, type, ServerTime::ServerTimeToUtcTime(_field.fieldContext.serverDateTime)});
}

void FieldNetworkReceiver::OnRecvFriendTalkPushNoticeEvent(const FriendTalkPushNoticeEvent& event) {
    _userData.friendTalkParamData.AddData(event.FriendId, event.Talk);
    // The unread number comes from the event as a total and isn't counted up here, unlike the one
    // for guild messages.
    _field.UpdateFriendUnreadMsg(event.FriendId, event.UnreadNumber);
}

// The header decides which list the packet holds. A packet without a header is read as the list of
// followed players, the same as FollowList, and isn't given to a menu. Other operations are
// ignored. The header is optional, so it has to be tested before its operation is read.
void FieldNetworkReceiver::OnRecvFriendCollectionEvent(const FriendCollectionEvent& event) {
    FriendListData& friends = _userData.friendListData;
    if (event.Header && event.Header->Operation == FriendCollectionHeaderOperationCode::FollowerList) {
        friends.FromPacketForGetFollowerList(event);
        GiveToMenu(event, {&Scenes().communityMenu});
    } else if (!event.Header || event.Header->Operation == FriendCollectionHeaderOperationCode::FollowList) {
        friends.FromPacket(event);
        // A list without unread messages leaves the flag as it was, since another handler may have
        // set it.
        if (friends.GetTotalUnreadMsgNum() > 0)
            _field.fieldContext.updateMailNoticeIcon = true;
    }
}

// Announces new followers. For a follower, the community menu is only notified if the friend list already contained
// that player.
void FieldNetworkReceiver::OnRecvFriendDifferenceEvent(const FriendDifferenceEvent& event) {
    const FriendParameter& contact = event.Friend;
    FriendListData& friends = _userData.friendListData;
    // Must be looked up before the list changes, since it tells whether the player was in the list
    // and in which state. Read through this pointer before update() or RemoveFriend, which change
    // the list it points into; after that, it serves merely as a flag.
    const FriendListDataElement* known = friends.GetFriendData(contact.BaseParam.FriendId);
    // Entries are identified by PartnerId, while the friend list is searched by FriendId. Forget
    // below compares PartnerId as well, so the two have to stay the same.
    const auto announce = [&] {
        _field.others->communityFollowerList.Add({contact.BaseParam.PartnerId, contact.BaseParam.Name});
    };
    // Done before the switch, so that a waiting announcement is also withdrawn for a refused
    // player who isn't in the friend list, where the switch returns early.
    if (contact.BaseParam.State == FriendState::Refused || contact.BaseParam.State == FriendState::Follow)
        _field.others->communityFollowerList.Forget([&](const CommunityFollowerInfo& follower) {
            return follower.partnerId == contact.BaseParam.PartnerId; // the contact doesn't follow the player
        });
    const auto update = [&] { known ? friends.UpdateFriendData(contact) : friends.AddFriendData(contact); };
    switch (contact.BaseParam.State) {
        case FriendState::Refused:
            if (!known)
                return;
            friends.RemoveFriend(contact);
            return GiveToMenu(event, {&Scenes().communityMenu});
        case FriendState::Follower:
            // Without this network version, a follower is neither announced nor stored.
            if (!_gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::CommunityFollowVer))
                return;
            // The first event for a follower announces and adds them; a second one finds them in
            // the list and just updates the entry.
            if (!known)
                announce();
            update();
            if (known)
                GiveToMenu(event, {&Scenes().communityMenu});
            return;
        case FriendState::Friend:
        case FriendState::Follow:
            if (known && known->Param.BaseParam.State == FriendState::Follow)
                announce();
            update();
            return GiveToMenu(event, {&Scenes().friendRegist, &Scenes().communityMenu});
    }
}

// Stores nothing and passes the refusal to the menus that belong to the refused request. A request
// type without its own case goes to the community menu, and NoRequest to none.
void FieldNetworkReceiver::OnRecvFriendRefusalEvent(const FriendRefusalEvent& event) {
    switch (event.Request) {
        case FriendRequest::NoRequest:
            return;
        case FriendRequest::Attract:
            return GiveToMenu(event, {&Scenes().friendRegist, &Scenes().communityMenu});
        case FriendRequest::Mood:
            return GiveToMenu(event, {&Scenes().statusMenu});
        default:
            return GiveToMenu(event, {&Scenes().communityMenu});
    }
}

void FieldNetworkReceiver::OnRecvCommunityContactBlockEvent(const CommunityContactBlockEvent& event) {
    using Code = CommunityContactBlockOperationCode;
    // The cases below read CharacterList[0], so success alone isn't enough: the list must also
    // have an entry. The menus get the event even if this is false, and can react to a failure.
    const bool isDone = event.Result == CommunityContactBlockResult::Success && !event.CharacterList.empty();
    switch (event.Operation) {
        case Code::Block:
            if (isDone)
                Block(event.CharacterList[0]);
            return GiveToMenu(event, {&Scenes().communityMenu, &Scenes().targetOPCMenu});
        case Code::BlockCancel:
            // Takes back the block entry alone. The friend and the contact that Block removed
            // aren't restored here.
            if (isDone)
                _userData.blockList.RemoveBlockData(event.CharacterList[0].characterId);
            return GiveToMenu(event, {&Scenes().communityMenu, &Scenes().targetOPCMenu});
        case Code::BlockListInfo:
            return _userData.blockList.FromPacket(event);
        case Code::GetContactList:
            _saveData.contactListData.FromPacket(event);
            return GiveToMenu(event, {&Scenes().communityMenu});
        case Code::SendComebackMail:
            _userData.friendListData.FromPacketForSendComebackMail(event);
            return GiveToMenu(event, {&Scenes().communityMenu});
    }
}

// Adds the block before removing the friend and the contact. From then on, OnRecvLikeNotifyEvent
// finds the character in the block list and doesn't add it to the contacts again.
void FieldNetworkReceiver::Block(const CommunityContactBlockParameter& character) {
    _userData.blockList.AddBlockData(character);
    FriendListData& friends = _userData.friendListData;
    // RemoveFriend gets a copy of the parameters, because `known` points at the very entry that is
    // being removed.
    if (const FriendListDataElement* known = friends.GetFriendDataByCharacterID(character.characterId))
        friends.RemoveFriend(FriendParameter(known->Param));
    _saveData.contactListData.RemoveContact(character.characterId);
}

// Guilds

void FieldNetworkReceiver::OnRecvBondTalkPushNoticeEvent(const BondNoteMessageInfoEvent& event) {
    // The talk data and the unread count below belong to the active guild, so a message from
    // another guild must not be added to them.
    if (event.bondId != _userData.activeBondData.activeBondID)
        return;
    _userData.bondTalkParamData.AddData(event.Talk);
    // Counts on from the stored number, so 4 unread messages become 5. The active guild's data
    // therefore has to be up to date before this event.
    _field.UpdateBondUnreadMsg(event.bondId, MathHelper::SafeAdd(_userData.activeBondData.unReadMsg, 1));
}

void FieldNetworkReceiver::OnRecvBondInviteEvent(const BondInviteEvent& event) {
    _field.others->bondInviteList.Add({event.BondID, event.BondName});
}

void FieldNetworkReceiver::OnRecvBondMyListEvent(const BondMyListEvent& event) {
    _userData.bondSlot = event.MaxBondAffiliation;
}

void FieldNetworkReceiver::OnRecvBondGetActiveEvent(const BondGetActiveEvent& event) {
    _userData.activeBondData.FromPacket(event);
    // The data of the active guild has just been replaced, so its name counts as not received yet.
    _userData.receivedActiveBondName = false;
    _field.fieldContext.updateBondMsgNoticeIcon = true;
}

// Each CharacterStatus that OnRecvStatusEvent builds points at this same bondBuff object, so the
// new buffs reach the characters without being copied. RefreshBuffs has to come after the object
// is filled.
void FieldNetworkReceiver::OnRecvBondBuffListEvent(const BondBuffListEvent& event) {
    _userData.bondBuff.FromPacket(event, _field.fieldContext.serverDateTime);
    RefreshBuffs();
}

void FieldNetworkReceiver::OnRecvBondHideoutEvent(const BondHideoutEvent& event) {
    using Code = BondHideoutOperationCode;
    switch (event.Operation) {
        case Code::SupportListInfo:
            return SetBondSupport(event);
        case Code::BondHideoutIconInfo:
            return SetBondQuestNotice(event);
        // A changed support is stored like SupportListInfo, but also goes on to the menus.
        // Operations that have no case here go to the menus without being stored.
        case Code::SetSupport:
        case Code::SetSoloSupport:
            SetBondSupport(event);
            break;
        default:
            break;
    }
    GiveToMenu(event, {&Scenes().communityMenu, &Scenes().bondHideoutMenu});
}

void FieldNetworkReceiver::SetBondSupport(const BondHideoutEvent& event) {
    _userData.bondSupportBuff.FromPacket(event, _field.fieldContext.serverDateTime);
    RefreshBuffs();
}

void FieldNetworkReceiver::SetBondQuestNotice(const BondHideoutEvent& event) {
    ActiveBondData& bond = _userData.activeBondData;
    bond.SetBondQuestNotice(event);
    // One sound is played even if both groups of quests have achieved ones. The icon is updated in
    // either case, also when both numbers are back to 0.
    if (bond.bondQuestGroupNotice.GetAchievedNum() > 0 || bond.bondQuestPersonalNotice.GetAchievedNum() > 0)
        SoundManager::PlaySE(SoundConstant::SE_UI_NOTICE_ICON);
    _field.fieldContext.updateBondQuestNoticeIcon = true;
}

// The player's answers to the partner's questions

void FieldNetworkReceiver::OnRecvManyPartnerActionsEvent(const ManyPartnerActionsEvent& event) {
    auto& progress = _field.fieldContext.partnerAction->partnerActionData;
    // The event replaces the whole progress, so actions that it doesn't list are forgotten. If an
    // action is listed twice, the later entry wins.
    progress.clear();
    for (const LastQandAParam& last : event.manyAnswers)
        progress[last.partnerActionId] = {last.partnerActionId, last.questionId, last.answer, last.nextSequenceid};
}

void FieldNetworkReceiver::OnRecvPartnerActionsEvent(const PartnerActionsEvent& event) {
    // Looking up an action that isn't stored yet creates an empty entry, which is why the id is
    // set as well. For a stored action, the last question and answer are kept.
    PartnerActionUserData& talk = _field.fieldContext.partnerAction->partnerActionData[event.partnerActionId];
    talk.actionId = event.partnerActionId;
    talk.value = event.nextSequenceId;
}

void FieldNetworkReceiver::OnRecvPartnerActionsBigDataEvent(const PartnerActionsBigDataEvent& event) {
    const PartnerBigdataData* poll = _masterDatas.masterPartnerBigdataData->GetById(event.tallyId);
    // Drops a result whose tally has no master row, since the group id is taken from there, and
    // guards the access to the first element below.
    if (event.oneOfBigData.empty() || !poll)
        return;
    const PartnerActionsBigDataParam& result = event.oneOfBigData[0];
    // The third value tells whether the player's answer is the one that the first result counts:
    // answer 2 against a result for answer 2 gives true, against one for answer 1 false.
    _field.fieldContext.partnerAction->AddBigdataResult(
        {poll->groupId, event.tallyId, event.answers == result.answers, result.number});
}

} // namespace game

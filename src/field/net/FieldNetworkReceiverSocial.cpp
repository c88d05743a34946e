#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/ChatTypes.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldMain.h"
#include "field/net/FieldNetworkReceiver.h"
#include "net/ServerTime.h"
#include "net/message/bond/BondHideoutMessages.h"
#include "net/message/bond/BondMessages.h"
#include "net/message/social/ChatMessages.h"
#include "net/message/social/CommunityMessages.h"
#include "net/message/social/FriendMessages.h"

#include <algorithm>

namespace game {
namespace {

constexpr std::int32_t kLikesPerDay = 20;

// What the guild is told of a member, or of itself; 0 for what a member has said.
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
        default:
            return 0;
    }
}

} // namespace

// Chat

void FieldNetworkReceiver::OnRecvChatEvent(const ChatEvent& event) {
    _field.AddChatDataForOPC(event.characterId, event.name, event.message, event.chatType, event.GmFlg, 0, 0);
}

void FieldNetworkReceiver::OnRecvBondTalkEvent(const BondTalkEvent& event) {
    const Message& texts = _field.fieldContext.messageResource->fieldMessage;
    for (const BondTalkParam& talk : event.Talks) {
        if (_saveData.chatLogMessages.ContainsMessage(ChatType::Guild, talk.BTalkId))
            continue;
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
    std::string name = event.SenderName;
    if (name.empty())
        if (const CharacterPtr sender = Characters().GetUserById(event.SenderObjectId))
            name = sender->GetDisplayName();
    if (_gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::CommunityContactVer) &&
        event.SenderObjectId != _saveData.GetPlayer().id && !_userData.blockList.IsContains(event.SenderObjectId))
        _saveData.contactListData.AddContact({event.SenderObjectId, name, ContactType::LikeFrom,
                                              ServerTime::ServerTimeToUtcTime(_field.fieldContext.serverDateTime)});
    LogField(ChatCategory::Like, FieldMsgNo::FIELD_MSG_LIKE_RECEIVED_FROM_OPC_AND_REMAIN, name,
             std::to_string(kLikesPerDay - event.CountInDay));
    SoundManager::PlaySE(SoundConstant::SE_FRIEND_IINE);
    if (const CharacterPtr player = Characters().GetPlayer(); player && player->isActive && player->IsVisible())
        _field.CreateLikeEffect(player->GetPosition());
}

void FieldNetworkReceiver::OnRecvFriendTalkPushNoticeEvent(const FriendTalkPushNoticeEvent& event) {
    _userData.friendTalkParamData.AddData(event.FriendId, event.Talk);
    _field.UpdateFriendUnreadMsg(event.FriendId, event.UnreadNumber);
}

void FieldNetworkReceiver::OnRecvFriendCollectionEvent(const FriendCollectionEvent& event) {
    FriendListData& friends = _userData.friendListData;
    if (event.Header && event.Header->Operation == FriendCollectionHeaderOperationCode::FollowerList) {
        friends.FromPacketForGetFollowerList(event);
    } else if (!event.Header || event.Header->Operation == FriendCollectionHeaderOperationCode::FollowList) {
        friends.FromPacket(event);
        if (friends.GetTotalUnreadMsgNum() > 0)
            _field.fieldContext.updateMailNoticeIcon = true;
    }
}

void FieldNetworkReceiver::OnRecvCommunityContactBlockEvent(const CommunityContactBlockEvent& event) {
    using Code = CommunityContactBlockOperationCode;
    UserBlockListData& blocked = _userData.blockList;
    switch (event.Operation) {
        case Code::BlockListInfo:
            return blocked.FromPacket(event);
        case Code::GetContactList:
            return _saveData.contactListData.FromPacket(event);
        case Code::SendComebackMail:
            return _userData.friendListData.FromPacketForSendComebackMail(event);
        case Code::Block:
        case Code::BlockCancel:
            break;
        default:
            return;
    }
    if (event.Result != CommunityContactBlockResult::Success || event.CharacterList.empty())
        return;
    const CommunityContactBlockParameter& character = event.CharacterList[0];
    if (event.Operation == Code::BlockCancel)
        return blocked.RemoveBlockData(character.characterId);
    blocked.AddBlockData(character);
    FriendListData& friends = _userData.friendListData;
    if (const FriendListDataElement* known = friends.GetFriendDataByCharacterID(character.characterId))
        friends.RemoveFriend(FriendParameter(known->Param));
    _saveData.contactListData.RemoveContact(character.characterId);
}

// Guilds

void FieldNetworkReceiver::OnRecvBondMyListEvent(const BondMyListEvent& event) {
    _userData.bondSlot = event.MaxBondAffiliation;
}

void FieldNetworkReceiver::OnRecvBondGetActiveEvent(const BondGetActiveEvent& event) {
    _userData.activeBondData.FromPacket(event);
    _userData.receivedActiveBondName = false;
    _field.fieldContext.updateBondMsgNoticeIcon = true;
}

void FieldNetworkReceiver::OnRecvBondBuffListEvent(const BondBuffListEvent& event) {
    _userData.bondBuff.FromPacket(event, _field.fieldContext.serverDateTime);
}

void FieldNetworkReceiver::OnRecvBondHideoutEvent(const BondHideoutEvent& event) {
    using Code = BondHideoutOperationCode;
    if (event.Operation == Code::SupportListInfo || event.Operation == Code::SetSupport ||
        event.Operation == Code::SetSoloSupport) {
        _userData.bondSupportBuff.FromPacket(event, _field.fieldContext.serverDateTime);
    } else if (event.Operation == Code::BondHideoutIconInfo) {
        ActiveBondData& bond = _userData.activeBondData;
        bond.SetBondQuestNotice(event);
        if (bond.bondQuestGroupNotice.GetAchievedNum() > 0 || bond.bondQuestPersonalNotice.GetAchievedNum() > 0)
            SoundManager::PlaySE(SoundConstant::SE_UI_NOTICE_ICON);
        _field.fieldContext.updateBondQuestNoticeIcon = true;
    }
}

} // namespace game

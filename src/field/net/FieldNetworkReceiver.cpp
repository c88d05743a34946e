#include "field/net/FieldNetworkReceiver.h"

#include "app/const/NetworkVersionConstant.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "field/FieldMain.h"
#include "net/field/NetworkControllerForField.h"
#include "net/message/activity/CollectionMessages.h"
#include "net/message/activity/HousingEditMessages.h"
#include "net/message/battle/BattleStartMessages.h"

namespace game {

void FieldNetworkReceiver::OnRecvDealingStateEvent(const DealingStateEvent& event) {
    _field.netField->netDealing.OnRecvDealingStateEvent(event);
}

void FieldNetworkReceiver::OnRecvDealingRefusalEvent(const DealingRefusalEvent& event) {
    _field.netField->netDealing.OnRecvDealingRefusalEvent(event);
}

void FieldNetworkReceiver::OnRecvApplyPvPBattleEvent(const ApplyPvPBattleEvent& event) {
    if (_gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::PvPDuelVer))
        _field.netField->netPvPDuel.OnRecvApplyPvPBattleEvent(event);
}

void FieldNetworkReceiver::OnRecvApplyPvPBattleInfoEvent(const ApplyPvPBattleInfoEvent& event) {
    if (_gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::PvPDuelVer))
        _field.netField->netPvPDuel.OnRecvApplyPvPBattleInfoEvent(event);
}

void FieldNetworkReceiver::OnRecvSoloModeEvent(const SoloModeEvent& event) { _userData.channelType = event.soloMode; }

void FieldNetworkReceiver::OnRecvHousingFlagListEvent(const HousingFlagListEvent& event) {
    _userData.usableHousingUnlockData.SetUnlockedIds(event.MstIdList);
}

void FieldNetworkReceiver::OnRecvInGameAdvertisingEvent(const InGameAdvertisingEvent& event) {
    if (event.Operation == InGameAdvertisingOperationCode::InGameAdvertisingIdInfo)
        _saveData.ingameTopicList.OnRecvInGameAdvertisingEvent(event);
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

} // namespace game

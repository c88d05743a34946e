#include "field/net/FieldNetworkReceiver.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "field/FieldMain.h"
#include "net/field/NetworkControllerForField.h"
#include "net/message/SortIdMessages.h"
#include "net/message/activity/CollectionMessages.h"
#include "net/message/activity/FieldServiceMessages.h"
#include "net/message/activity/HousingEditMessages.h"
#include "net/message/activity/QuestMessages.h"
#include "net/message/activity/ZephMessages.h"
#include "net/message/battle/BattleStartMessages.h"
#include "net/message/battle/GroupMessages.h"
#include "net/message/bond/BondHideoutMessages.h"
#include "net/message/bond/BondMessages.h"
#include "net/message/item/ComposeMessages.h"
#include "net/message/item/DeliveryMessages.h"
#include "net/message/shop/BazarMessages.h"
#include "net/message/social/CommunityMessages.h"
#include "net/message/social/PartyMessages.h"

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

void FieldNetworkReceiver::OnRecvNpcPcEvent(const NpcPcEvent& event) { _field.fieldContext.npcPcList.Add(event); }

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

void FieldNetworkReceiver::OnRecvStoryProgressEvent(const StoryProgressEvent& event) {
    _saveData.FromPacket(event.storyProgress);
    NavigateInfo& navigateInfo = _field.navigateInfo;
    if (navigateInfo.GetNavigateQuestState() == static_cast<std::int32_t>(NavigateQuestState::Offer) &&
        !_saveData.IsQuestOffer(navigateInfo.GetNavigateQuestId()))
        navigateInfo.ClearNavigateByQuestId(navigateInfo.GetNavigateQuestId());
}

void FieldNetworkReceiver::OnRecvCollectedStampEvent(const CollectedStampEvent& event) {
    using Version = NetworkVersionConstant;
    const auto isSeparate = [&](std::int32_t version) { return _gameConfigData.IsNetworkVersionLater(version); };
    _userData.usableStampData.SetUsableStampIDAry(event.StampIdList);
    _userData.usableFrontHairData.SetUsableHairIds(event.FrontHairIdList, true);
    _userData.usableBackHairData.SetUsableHairIds(event.BackHairIdList, true);
    _userData.usableAddHairData.SetUsableHairIds(event.AddHairIdList, true);
    _userData.usableHairData.SetUsableHairIds(event.HairIdList, isSeparate(Version::StoryProgressSeparationHairVer));
    _userData.usableFaceData.SetUsableFaceIds(event.FaceIdList, isSeparate(Version::StoryProgressSeparationFaceVer));
    _userData.usableEmotionData.SetUsableEmotionIds(event.EmotionIdList,
                                                    isSeparate(Version::StoryProgressSeparationEmotionVer));
    _userData.unlockedJukeboxList.SetUnlockedIds(event.JukeboxIdList);
}

void FieldNetworkReceiver::OnRecvHomePointInfoEvent(const HomePointInfoEvent& event) {
    _saveData.fieldData.respawnMapId = event.MapId;
    _saveData.fieldData.respawnPosition = event.Position;
    _saveData.fieldData.respawnRotationY = event.RotateY;
}

void FieldNetworkReceiver::OnRecvPanelMissionEvent(const PanelMissionEvent& event) {
    if (event.Operation == PanelMissionOperationCode::PanelMissionBlockAchieved)
        _userData.panelMissionData.Update(event);
    else if (event.Operation == PanelMissionOperationCode::SendPanelMissionInfo)
        _userData.panelMissionData.FromPacket(event);
}

// Old servers send the presents; others only say how many there are until a menu asks.
void FieldNetworkReceiver::OnRecvDeliveryBoxEvent(const ReferenceDeliveryBoxEvent& event) {
    if (_gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::NewPresentBoxVer))
        return;
    _userData.presentBox.FromPacket(event);
    _field.fieldContext.updatePresentBoxIcon = true;
}

void FieldNetworkReceiver::OnRecvNumberDeliveryBoxEvent(const NumberDeliveryBoxEvent& event) {
    if (!_gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::NewPresentBoxVer))
        return;
    _userData.presentBox.FromPacket(event);
    _field.fieldContext.updatePresentBoxIcon = true;
}

void FieldNetworkReceiver::OnRecvComposeListEvent(const ComposeListEvent& event) {
    _userData.composeSlotList.FromPacket(event);
}

void FieldNetworkReceiver::OnRecvBazarPersonalExhibitionEvent(const BazarPersonalExhibitionEvent& event) {
    _userData.marketExhibitQuota = event.ExhibitQuota;
}

void FieldNetworkReceiver::OnRecvSortIdEvent(const SortIdEvent& event) {
    switch (event.OperationBinary) {
        case SortIdOperationCode::GetStampSorting:
            return _userData.stampFavorite.FromPacket(event);
        case SortIdOperationCode::GetEmotionSorting:
            return _userData.emotionFavorite.FromPacket(event);
        case SortIdOperationCode::GetFreeAndPaidQuota:
            return OnRecvFreeAndPaidQuota(event);
        case SortIdOperationCode::GetSystemConfigData:
            return _saveData.configData.FromPacket(event.SystemConfigDataParams);
        case SortIdOperationCode::GetInventory:
            return OnRecvGetInventory(event);
        case SortIdOperationCode::TemporaryRewardBox:
            if (event.TemporaryRewardBoxParam)
                _userData.temporaryRewardBox.FromPacket(*event.TemporaryRewardBoxParam);
            return;
        default:
            return;
    }
}

void FieldNetworkReceiver::OnRecvTrophyEvent(const TrophyEvent& event) {
    const bool isSet = event.Operation == TrophyOperationCode::SetTrophyId && event.Result == TrophyResult::Success;
    if (!isSet && event.Operation != TrophyOperationCode::InfoTrophyIdChange)
        return;
    _field.netField->netWalk.OnRecvTrophyInfoChange(event);
    SetCharacterTrophyInfo(event.CharacterId, ObjectType::User, event.TrophyId);
}

void FieldNetworkReceiver::OnRecvZephCardBattleEvent(const ZephCardBattleEvent& event) {
    using Code = ZephCardBattleOperationCode;
    if (event.Operation == Code::ReceiveCardDeck)
        _userData.ZephCardInventroy.RecvDecks(event);
    else if (event.Operation == Code::ReceiveCardList || event.Operation == Code::UpdateCardInventory)
        _userData.ZephCardInventroy.RecvHaveCardID(event);
}

void FieldNetworkReceiver::OnRecvPartyMemberChangedEvent(const PartyMemberChangedEvent& event) {
    _saveData.RemoveAllPartyMember();
    for (std::size_t i = 0; i < event.partyMembers.size(); ++i)
        _saveData.SetPartyMemberId(static_cast<std::int32_t>(i), event.partyMembers[i]);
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

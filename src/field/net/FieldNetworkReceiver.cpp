/*
 * Applies received events to the player's data, to the objects of the current field and to open
 * menus. The dispatch table calls many of these handlers with an event it has already read, while
 * dealing and PvP duel events go into queues of their own first. A handler stores the new data
 * before it calls GiveToMenu, which offers the event to the first open menu among those listed,
 * and the table may offer it to more menus once the handler has returned. Some handlers compare
 * the network version, because the same information can arrive in different events or fields.
 */
#include "field/net/FieldNetworkReceiver.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/CasinoMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/job/MasterJobWeaponQuestData.h"
#include "data/master/quest/MasterAchieveData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/quest/QuestEventManager.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldMain.h"
#include "field/MapManager.h"
#include "field/housing/HousingManager.h"
#include "field/hud/UIField.h"
#include "field/info/OtherPlayers.h"
#include "field/info/ServerMessenger.h"
#include "field/quest/MissionAchievementManager.h"
#include "field/quest/PvPManager.h"
#include "field/quest/QuestManager.h"
#include "net/ServerTime.h"
#include "net/field/NetworkControllerForField.h"
#include "net/message/SortIdMessages.h"
#include "net/message/activity/AchievementMessages.h"
#include "net/message/activity/CasinoMessages.h"
#include "net/message/activity/CollectionMessages.h"
#include "net/message/activity/FieldServiceMessages.h"
#include "net/message/activity/HousingEditMessages.h"
#include "net/message/activity/JobMessages.h"
#include "net/message/activity/QuestMessages.h"
#include "net/message/activity/ZephMessages.h"
#include "net/message/battle/BattleStartMessages.h"
#include "net/message/battle/RaidMessages.h"
#include "net/message/item/ComposeMessages.h"
#include "net/message/item/DeliveryMessages.h"
#include "net/message/item/ItemStorageMessages.h"
#include "net/message/item/TradeMessages.h"
#include "net/message/shop/BazarMessages.h"
#include "net/message/social/ChatMessages.h"
#include "net/message/social/CommunityMessages.h"
#include "platform/math/MathHelper.h"

namespace game {

// The dispatch table does not call this itself; it moves DealingState events to
// dealingReceiveBuffer. netField must be set by the time this runs, and the same holds for the
// refusal and the two PvP handlers below.
void FieldNetworkReceiver::OnRecvDealingStateEvent(const DealingStateEvent& event) {
    _field.netField->netDealing.OnRecvDealingStateEvent(event);
}

void FieldNetworkReceiver::OnRecvDealingRefusalEvent(const DealingRefusalEvent& event) {
    _field.netField->netDealing.OnRecvDealingRefusalEvent(event);
}

// If the version check fails, the event is ignored without any reply or message.
void FieldNetworkReceiver::OnRecvApplyPvPBattleEvent(const ApplyPvPBattleEvent& event) {
    if (_gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::PvPDuelVer))
        _field.netField->netPvPDuel.OnRecvApplyPvPBattleEvent(event);
}

// After the same version check as above, the event goes to exactly one place: the open duel menu,
// or netPvPDuel if there is none.
void FieldNetworkReceiver::OnRecvApplyPvPBattleInfoEvent(const ApplyPvPBattleInfoEvent& event) {
    if (!_gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::PvPDuelVer))
        return;
    if (Scenes().duelMenu) // the event belongs to that duel, not to a new invitation
        GiveToMenu(event, {&Scenes().duelMenu});
    else
        _field.netField->netPvPDuel.OnRecvApplyPvPBattleInfoEvent(event);
}

void FieldNetworkReceiver::OnRecvNpcPcEvent(const NpcPcEvent& event) { _field.fieldContext.npcPcList.Add(event); }

void FieldNetworkReceiver::OnRecvSoloModeEvent(const SoloModeEvent& event) { _userData.channelType = event.soloMode; }

void FieldNetworkReceiver::OnRecvHousingFlagListEvent(const HousingFlagListEvent& event) {
    _userData.usableHousingUnlockData.SetUnlockedIds(event.MstIdList);
}

// An answer that comes while the room cannot be changed is ignored. Otherwise only the result is
// passed on, not the whole event.
void FieldNetworkReceiver::OnRecvTryEnterHouseRoomEvent(const TryEnterHouseRoomEvent& event) {
    if (_field.housingManager->CanChangeRoom())
        _field.OnRecvTryEnterHouseRoomEvent(event.Result);
}
void FieldNetworkReceiver::OnRecvEnterRoomEvent(const EnterRoomEvent& event) {
    _field.housingManager->OnRecvEnterRoomEvent(event);
}
void FieldNetworkReceiver::OnRecvHousingRoomDividedTransEvent(const HousingRoomDividedTransEvent& event) {
    _field.housingManager->OnRecvHousingRoomDividedTransEvent(event);
}

// In a room, the player can only add that room to the favourites. The housing menu, which has the list of favourites,
// handles this event itself.
void FieldNetworkReceiver::OnRecvHousingFavoriteEvent(const HousingFavoriteEvent& event) {
    // Returning here skips only the receiver's own part. The dispatch table still offers the event
    // to housingMenu or housingRoomMenu afterwards, including one that reports a failure.
    if (Scenes().housingMenu || !_field.housingManager->IsVisitMode() || event.Result != HousingFavoriteResult::Success)
        return;
    // Set the flag before updating the display. UpdateHousingRoomOwner takes no argument, so it
    // can learn of the change only from the stored data.
    _field.housingManager->GetHousingData().isFavorite = true;
    _field.uiField->UpdateHousingRoomOwner();
}

// Other operations change nothing here, but the table passes them to the advertising menu all the
// same.
void FieldNetworkReceiver::OnRecvInGameAdvertisingEvent(const InGameAdvertisingEvent& event) {
    if (event.Operation == InGameAdvertisingOperationCode::InGameAdvertisingIdInfo)
        _saveData.ingameTopicList.OnRecvInGameAdvertisingEvent(event);
}

// The end time arrives as UTC ticks and is converted, because the messenger is given local time.
// The winning-number message below converts its time in the same way.
void FieldNetworkReceiver::OnRecvAnnounceEvent(const AnnounceEvent& event) {
    _field.fieldContext.serverMessenger->setServerMessageForServerSystem(
        event.Message, ServerTime::UtcTicksToLocalTime(event.EndTime.ticksOfUniversalTime).ticks, event.AnnounceId);
}

// All players receive the lottery's announcements; the other events are for participants only.
void FieldNetworkReceiver::OnRecvCasinoNumbersEvent(const CasinoNumbersEvent& event) {
    // Anything but an announcement goes to the lottery shop menu and shows no message on the
    // field.
    if (event.Operation != CasinoNumbersOperationCode::NumbersInfomation)
        return GiveToMenu(event, {&Scenes().numbersShopMenu});
    // The digits are joined as text, so leading zeros survive: 0, 7 and 3 give "073", where a
    // number would become 73.
    std::string number;
    for (const std::uint8_t digit : event.ResultNumber)
        number += std::to_string(digit);
    const Message& texts = _field.fieldContext.messageResource->casinoMessage;
    // An event without digits announces the round with HeldTimes, and one with digits announces
    // the winning number. The test is on the joined text, so a result of a single 0 still counts
    // as a number.
    const std::string text =
        number.empty() ? TextUtil::Replace(texts.GetMessage(CasinoMsgNo::NUMBERS_ANNOUNCE_INFORMATION),
                                           std::to_string(event.HeldTimes))
                       : TextUtil::Replace(texts.GetMessage(CasinoMsgNo::NUMBERS_ANNOUNCE_WINNING_NUMBER), number);
    _field.fieldContext.serverMessenger->setServerMessageForCasinoNumbersInformation(
        text, ServerTime::UtcTicksToLocalTime(event.BuyTime.ticksOfUniversalTime).ticks);
}

// The entry is added to the list before the flag asks for the icon to be updated, so the icon can
// take the new entry into account.
void FieldNetworkReceiver::OnRecvRaidAnnounceEvent(const RaidAnnounceEvent& event) {
    SoundManager::PlaySE(SoundConstant::SE_UI_NOTICE_ICON);
    _field.fieldContext.raidRewardAnnounceList.AddRaidRewardAnnounce(event.RaidId);
    _field.fieldContext.updateRaidRewardNoticeIcon = true;
}

// Login bonuses of subscribers accumulate until they are shown.
void FieldNetworkReceiver::UpdateLoginBonusItems(const std::vector<LoginBonusParameter>& items) {
    using Type = LoginBonusType;
    // An empty list leaves the bonuses from an earlier event in place instead of clearing them.
    if (items.empty())
        return;
    // Only the ordinary bonuses are replaced. After two events with one daily and one VIP item
    // each, loginBonusItems holds one item and premiumLoginBonusItems holds two.
    _field.loginBonusItems.clear();
    for (const LoginBonusParameter& item : items) {
        // An item of a type not named below is added to neither list.
        const Type type = item.BonusType;
        if (type == Type::Dayly || type == Type::Monthly || type == Type::SpecificDays || type == Type::Continuation)
            _field.loginBonusItems.push_back(item);
        else if (type == Type::VIP)
            _field.premiumLoginBonusItems.push_back(item);
    }
}

// Replaces the story progress in the save data, then brings everything that was derived from it up
// to date: the quest navigation first, and then the quest objects of the current map.
void FieldNetworkReceiver::OnRecvStoryProgressEvent(const StoryProgressEvent& event) {
    _saveData.FromPacket(event.storyProgress);
    NavigateInfo& navigateInfo = _field.navigateInfo;
    // Ends the navigation to a quest offer that the new progress no longer contains. This must
    // follow FromPacket, because IsQuestOffer reads the save data. Navigation in any other state
    // is left alone.
    if (navigateInfo.GetNavigateQuestState() == static_cast<std::int32_t>(NavigateQuestState::Offer) &&
        !_saveData.IsQuestOffer(navigateInfo.GetNavigateQuestId()))
        navigateInfo.ClearNavigateByQuestId(navigateInfo.GetNavigateQuestId());
    // Without a quest manager there are no quest objects to reload, but the save data and the
    // navigation above have still been updated.
    if (!_field.fieldContext.questManager)
        return;
    FieldContext& context = _field.fieldContext;
    // These managers keep what they loaded earlier, so they are loaded again now that the save
    // data has changed. Quest events and PvP are loaded for the map the player is on.
    _field.fieldContext.questManager->LoadOfferQuest();
    context.missionManager->Load();
    context.questEventManager->Load(context.mapManager->mapId, _masterDatas, _saveData);
    context.questEventManager->offerQuestEventList.Load(_saveData);
    context.pvpManager->Load(context.mapManager->mapId);
}

// Works in three independent steps: the quest manager, if there is one, then job quests, then job
// weapon quests. One event can pass through all of them, so an early return in one step would cut
// off the rest.
void FieldNetworkReceiver::OnRecvQuestOperationEvent(const QuestOperationEvent& event) {
    if (_field.fieldContext.questManager)
        _field.fieldContext.questManager->OnConfirmed(event);
    if (event.Category == QuestCategory::Job) {
        // The player's status may be missing, so it is tested before the job list is marked. The
        // menu below gets the event for each job quest operation, not only for an achievement.
        if (const auto& player = _saveData.GetPlayer().status; player && event.OpCode == QuestOperation::Achievement)
            player->jobData.updateJobList = true; // the character has learned a job
        GiveToMenu(event, {&Scenes().jobChangeMenu});
    }
    // The quest counts as a job weapon quest only if the master data has an entry for its id. For
    // other quests, the work ends here.
    if (!_gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::JobWeaponVer) ||
        !_masterDatas.masterJobWeaponQuestData->GetByQuestId(event.QuestId))
        return;
    // The job weapon menu is sent a JobWeaponEvent, so the outcome of the quest is translated into
    // one. Only a failure sets Result; otherwise it keeps the initial value that the struct gives
    // it.
    JobWeaponEvent weaponEvent;
    weaponEvent.Operation = JobWeaponOperationCode::JobWeaponQuest;
    if (event.Result == OperationResult::Failed)
        weaponEvent.Result = JobWeaponResult::Failure;
    GiveToMenu(weaponEvent, {&Scenes().jobWeaponMenu});
}

void FieldNetworkReceiver::OnRecvAchievementInfoEvent(const AchievementInfoEvent& event) {
    FieldContext& context = _field.fieldContext;
    // An achievement without an interval entry has no time limit and is announced. One with an
    // entry is announced only while the server's time lies inside the interval, and otherwise
    // there is neither sound nor icon.
    const AchievementIntervalData* interval = _masterDatas.masterAchievementIntervalData->GetById(event.AchievementId);
    if (interval && !interval->IsInnerInterval(context.serverDateTime.ticks))
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_NOTICE_ICON);
    context.achievementInfoList.Add(event.AchievementId);
    context.updateAchievementNoticeIcon = true;
}

// The player's own treasure map and those of party members are stored separately, so a member's
// map never replaces the player's. Operations that answer a menu's request are also given to that
// menu.
void FieldNetworkReceiver::OnRecvTreasureHuntEvent(const TreasureHuntEvent& event) {
    using Code = TreasureHuntOperationCode;
    TreasureHuntInfo& treasureHunt = _field.fieldContext.treasureHuntInfo;
    switch (event.Operation) {
        case Code::GetTreasureTradeParam:
        case Code::GetTreasure:
            return GiveToMenu(event, {&Scenes().treasureHuntReward});
        case Code::GetTreasureHuntMapID:
        case Code::ChangeTreasureHuntMapID:
            // The item menu gets the event whether the request succeeded or not. On failure the
            // reserved map item is set to 0, and the current treasure map stays as it was.
            if (event.Result == TreasureHuntOperationResult::Success)
                FollowTreasureMap(event.TreasureMapId);
            else
                treasureHunt.ReserveTreasureMapItem(0);
            return GiveToMenu(event, {&Scenes().itemMenu});
        case Code::TreasureHuntMapIDPartyMemberInfo:
            return treasureHunt.AddOtherTreasureMap(event.TreasureMapId);
        case Code::TreasureHuntMapIDPlayerInfo:
            return treasureHunt.SetTreasureMap(event.TreasureMapId, event.SettingMapItemId);
    }
}

// Switches the treasure hunt to the given map. A different map has its hunt rebuilt: the old one
// is removed, the id applied, and then the data and triggers are created. If the map is the same,
// only the id is applied, and the existing triggers remain.
void FieldNetworkReceiver::FollowTreasureMap(std::int32_t treasureMapId) {
    // This refers to the same object that holds treasureHunt. Changes made through treasureHunt
    // are therefore visible to the calls that receive context, even though it is const here.
    const FieldContext& context = _field.fieldContext;
    TreasureHuntInfo& treasureHunt = _field.fieldContext.treasureHuntInfo;
    // Compare before ApplyTreasureMap, because the answer is needed both before and after that
    // call. The old hunt must be removed while its map is still the current one.
    const bool isNew = !treasureHunt.IsSameTreasureMap(treasureMapId);
    if (isNew)
        treasureHunt.RemoveTreasureHunt(context);
    treasureHunt.ApplyTreasureMap(treasureMapId);
    if (!isNew)
        return;
    treasureHunt.TreasureHuntRefresh(context);
    treasureHunt.CreateTreasureHuntTriggers(context);
}

void FieldNetworkReceiver::OnRecvSurpriseItemPresentInfoEvent(const SurpriseItemPresentInfoEvent& event) {
    SoundManager::PlaySE(SoundConstant::SE_UI_NOTICE_ICON);
    _field.others->surpriseItemPresentList.Add(event);
}

// Stores the ids of everything the player may use for appearance, emotes and music. For front,
// back and additional hair the second argument is fixed, while for hair, faces and emotes it
// depends on the version, each against its own constant.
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

// Overwrites map, position and rotation together, so that the respawn point never mixes values
// from two home points.
void FieldNetworkReceiver::OnRecvHomePointInfoEvent(const HomePointInfoEvent& event) {
    _saveData.fieldData.respawnMapId = event.MapId;
    _saveData.fieldData.respawnPosition = event.Position;
    _saveData.fieldData.respawnRotationY = event.RotateY;
}

// The two operations that carry data update the stored missions, and any other goes to the panel
// menu. None of the branches returns, since the refresh at the end has to run for all of them.
void FieldNetworkReceiver::OnRecvPanelMissionEvent(const PanelMissionEvent& event) {
    if (event.Operation == PanelMissionOperationCode::PanelMissionBlockAchieved)
        _userData.panelMissionData.Update(event);
    else if (event.Operation == PanelMissionOperationCode::SendPanelMissionInfo)
        _userData.panelMissionData.FromPacket(event);
    else
        GiveToMenu(event, {&Scenes().panelMission});
    RefreshPanelMission();
}

// Old servers send the presents; newer ones send only their number until a menu requests them.
void FieldNetworkReceiver::OnRecvDeliveryBoxEvent(const ReferenceDeliveryBoxEvent& event) {
    // With the newer protocol this event is only a menu's answer, so it returns before touching
    // the stored presents. The handler below has the opposite check, so for a given version only
    // one of the two updates presentBox and the icon.
    if (_gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::NewPresentBoxVer))
        return GiveToMenu(event, {&Scenes().presentBoxMenu});
    _userData.presentBox.FromPacket(event);
    _field.fieldContext.onlyPresentBoxReload = false;
    _field.fieldContext.updatePresentBoxIcon = true;
}

void FieldNetworkReceiver::OnRecvNumberDeliveryBoxEvent(const NumberDeliveryBoxEvent& event) {
    if (!_gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::NewPresentBoxVer))
        return;
    _userData.presentBox.FromPacket(event);
    _field.fieldContext.onlyPresentBoxReload = false;
    _field.fieldContext.updatePresentBoxIcon = true;
}

void FieldNetworkReceiver::OnRecvItemStorageNumEvent(const ItemStorageNumEvent& event) {
    // A result that is present and not zero leaves the stored numbers unchanged. An event without
    // a result is treated like one with a result of zero.
    if (event.ResultBinary && event.ResultBinary->value != 0)
        return;
    ItemWarehouse& warehouse = _userData.warehouse;
    warehouse.allItemCount = event.NowStorageNum;
    warehouse.freeCapacity = event.MaxFreeStorageNum;
    warehouse.paidCapacity = event.MaxPaidStorageNum;
    warehouse.paidCapacityLimit = event.PaidStorageLimit;
    // The total comes from the free and paid parts when the server sends them separately, so 100
    // free and 50 paid slots give 150. Otherwise it is taken directly from MaxStorageNum.
    warehouse.capacity = _gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::SendFreePaidItemStorageQuota)
                             ? MathHelper::SafeAdd(event.MaxFreeStorageNum, event.MaxPaidStorageNum)
                             : event.MaxStorageNum;
}

// The slots are stored even if no menu is open. The table passes the event to itemSynthesisMenu
// after this returns, so that menu finds the new list.
void FieldNetworkReceiver::OnRecvComposeListEvent(const ComposeListEvent& event) {
    _userData.composeSlotList.FromPacket(event);
}

void FieldNetworkReceiver::OnRecvBazarPersonalExhibitionEvent(const BazarPersonalExhibitionEvent& event) {
    _userData.marketExhibitQuota = event.ExhibitQuota;
}

// Several kinds of data share this event, and the operation decides which part is read. Operations
// not listed change nothing here, but the table offers each of these events to systemMenu
// afterwards.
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
            return OnRecvTemporaryRewardBox(event);
        default:
            return;
    }
}

void FieldNetworkReceiver::OnRecvTemporaryRewardBox(const SortIdEvent& event) {
    // The parameter is optional. Without it there is nothing to store, so neither the menu nor the
    // display is updated.
    if (!event.TemporaryRewardBoxParam)
        return;
    _userData.temporaryRewardBox.FromPacket(*event.TemporaryRewardBoxParam);
    // AddRewardInfo only adds to the stored box and is not sent to the menu. The refresh below
    // runs in both cases, after the box has its new contents.
    if (event.TemporaryRewardBoxParam->Operation != TemporaryRewardBoxOperationCode::AddRewardInfo)
        GiveToMenu(event, {&Scenes().temporaryRewardBoxMenu});
    RefreshTemporaryRewardBox();
}

void FieldNetworkReceiver::OnRecvTrophyEvent(const TrophyEvent& event) {
    using Code = TrophyOperationCode;
    // A change notice is applied as it is, but the answer to SetTrophyId only if it succeeded. The
    // inner parentheses matter: the result is not checked for the notice.
    if (event.Operation == Code::InfoTrophyIdChange ||
        (event.Operation == Code::SetTrophyId && event.Result == TrophyResult::Success)) {
        // netField can be missing here, so it is tested. The trophy and the name plate are updated
        // either way.
        if (_field.netField)
            _field.netField->netWalk.OnRecvTrophyInfoChange(event);
        // Store the trophy first, because RefreshNamePlate is given only the character's id and
        // has to look up the rest.
        SetCharacterTrophyInfo(event.CharacterId, ObjectType::User, event.TrophyId);
        RefreshNamePlate(event.CharacterId);
    }
    // A failed SetTrophyId also reaches the status menu, which may be waiting for the answer.
    if (event.Operation == Code::SetTrophyId || event.Operation == Code::RequestTrophyList)
        GiveToMenu(event, {&Scenes().statusMenu});
}

// Invitations wait in a list until their prompt opens, match events go to the open match, and card
// data is stored in the inventory. Operations not listed are ignored.
void FieldNetworkReceiver::OnRecvZephCardBattleEvent(const ZephCardBattleEvent& event) {
    using Code = ZephCardBattleOperationCode;
    const FieldSceneList& scenes = Scenes();
    switch (event.Operation) {
        case Code::SendBattleInvite:
            return GiveToMenu(event, {&scenes.ZephCardBattleInviteMenu});
        case Code::ReceiveBattleInviteInfo:
            // Only a successful invitation is added to the list. Its target id identifies it
            // later, when a cancellation has to find the same entry.
            if (event.Result == ZephCardBattleResult::Success)
                _field.others->zephCardBattleInviteList.Add(
                    {event.InviteParam.targetCharacterId, event.InviteParam.gameRule});
            return;
        case Code::BattleInviteResult:
            // Forget is reached only for a cancellation, so another result removes nothing from
            // the list. If no waiting invitation matches, the event goes on to the menus, since
            // the prompt may already be open.
            if (event.Result == ZephCardBattleResult::BattleCancel &&
                _field.others->zephCardBattleInviteList.Forget([&](const ZephCardBattleInviteInfo& invitation) {
                    return invitation.characterID == event.InviteParam.targetCharacterId;
                }))
                return; // the invitation was withdrawn before the prompt opened
            return GiveToMenu(event, {&scenes.ZephCardBattleInviteMenu, &scenes.ZephCardBattleAcceptInviteMenu});
        case Code::DeckSelection:
        case Code::CardSelection:
        case Code::BattleJudg:
        case Code::Reward:
        case Code::Retry:
        case Code::Exit:
            // The opponent may leave before the match has begun, while the invitation is still open.
            return GiveToMenu(event, {&scenes.ZephCardBattle, &scenes.ZephCardBattleAcceptInviteMenu});
        case Code::ReceiveCardDeck:
            // The decks are stored before either menu is told. Two separate calls follow because
            // one call serves only the first open menu, and here both the card menu and the match
            // may need the decks.
            _userData.ZephCardInventroy.RecvDecks(event);
            GiveToMenu(event, {&scenes.ZephCardMenu});
            return GiveToMenu(event, {&scenes.ZephCardBattle});
        case Code::ReceiveCardList:
            _userData.ZephCardInventroy.RecvHaveCardID(event);
            return GiveToMenu(event, {&scenes.ZephCardMenu});
        // Stores the cards like ReceiveCardList, but without telling the card menu.
        case Code::UpdateCardInventory:
            return _userData.ZephCardInventroy.RecvHaveCardID(event);
        case Code::UpdateCardDeck:
            return GiveToMenu(event, {&scenes.ZephCardMenu});
        case Code::SendBattleInviteCancel:
            return;
    }
}

} // namespace game

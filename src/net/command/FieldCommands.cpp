/*
 * Queues the requests a player triggers in the field and in battle: movement, map changes,
 * channels, battle actions, group battles, skill decks and advertising. A typical method calls Add
 * once, which creates the message and returns a reference, and then copies its arguments in
 * unchanged. Messages that cover several actions take an operation code when they are created.
 * Only a few methods look at GameConfigData, so most requests have the same form for any network
 * version. The order of calls is the caller's concern, as nothing here records what was sent
 * before.
 */
#include "core/const/NetworkVersionConstant.h"
#include "data/player/GameConfigData.h"
#include "data/player/HumanAvatarData.h"
#include "data/player/status/SkillDeck.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/activity/CampaignMessages.h"
#include "net/message/activity/CollectionMessages.h"
#include "net/message/activity/FieldServiceMessages.h"
#include "net/message/activity/QuestMessages.h"
#include "net/message/activity/RideMessages.h"
#include "net/message/battle/BattleEntryMessages.h"
#include "net/message/battle/BattleHelpMessages.h"
#include "net/message/battle/BattleMessages.h"
#include "net/message/battle/BattleStartMessages.h"
#include "net/message/battle/GroupMessages.h"
#include "net/message/item/EquipMessages.h"
#include "net/message/social/ChatMessages.h"
#include "net/message/social/CommunityMessages.h"

namespace game {

void NetworkCommandBuffer::SendEnterField(std::int32_t readyMapId) { Add<EnterFieldReq>().readyMapId = readyMapId; }

void NetworkCommandBuffer::SendExitFieldAck() { Add<ExitFieldAckReq>(); }

void NetworkCommandBuffer::SendPing() { Add<PingReq>(); }

// Reports a position with its heading. Only the rotation around the Y axis is sent, so pitch and
// roll are lost, and moveMode goes along to say how the movement is to be interpolated.
void NetworkCommandBuffer::SendMove(const engine::Vector3& position, float rotationY, MoveInterpolation moveMode) {
    auto& request = Add<MoveReq>();
    request.position = position;
    request.rotationY = rotationY;
    request.moveMode = moveMode;
}

// Names the destination in full, by map, coordinates and heading. SendNewReplaceField instead
// sends one position id and leaves the coordinates out.
void NetworkCommandBuffer::SendReplaceField(std::int32_t mapGameId, const engine::Vector3& position, float rotationY) {
    auto& request = Add<ReplaceFieldReq>();
    request.mapGameId = mapGameId;
    request.position = position;
    request.rotationY = rotationY;
}

void NetworkCommandBuffer::SendNewReplaceField(std::int32_t mapPosId) { Add<NewReplaceFieldReq>().MapPosId = mapPosId; }

void NetworkCommandBuffer::SendSoloMode(SoloMode soloMode) { Add<SoloModeReq>().soloMode = soloMode; }

void NetworkCommandBuffer::SendLogout() { Add<LogoutReq>(); }

// Passes two time values on as given, with no conversion, so the caller must supply both in the
// same unit.
void NetworkCommandBuffer::SendKPIAppStartStatesReq(std::int64_t appStart, std::int64_t titleStart) {
    auto& request = Add<KPIAppStartStatesReq>();
    request.AppStartTime = appStart;
    request.GameTitleTime = titleStart;
}

// The password is part of every selection, as there is no overload without it. SendCreateChannel
// sends a password but no channel id, since the channel does not exist yet.
void NetworkCommandBuffer::SendSelectChannel(std::int32_t channelId, std::int32_t pass) {
    auto& request = Add<ChannelSelectReq>();
    request.channelId = channelId;
    request.password = pass;
}

void NetworkCommandBuffer::SendCreateChannel(std::int32_t pass) { Add<ChannelCreateReq>().password = pass; }

void NetworkCommandBuffer::SendSetHomePoint(std::int32_t pointId) { Add<SetHomePointReq>().pointId = pointId; }

// Takes the list by value and moves it into the message, so a caller that no longer needs its list
// can move it in and avoid a copy.
void NetworkCommandBuffer::SendNpcPc(std::vector<std::uint8_t> indexes) {
    Add<NpcPcReq>().indexes = std::move(indexes);
}

void NetworkCommandBuffer::SendTraveledWorldMapListReq() { Add<TraveledWorldMapListReq>(); }

void NetworkCommandBuffer::SendEnterBattleAck() { Add<EnterBattleAckReq>(); }

// The event battle id is sent as enemyPartyId. The parameter order is the reverse of
// SendTrySymbolBattle, and because bool and int32_t convert silently, swapped arguments would
// still compile.
void NetworkCommandBuffer::SendTryQuestBattle(bool soloMode, std::int32_t eventBattleId) {
    auto& request = Add<TryQuestBattleReq>();
    request.enemyPartyId = eventBattleId;
    request.soloMode = soloMode;
}

// Starts a battle with an enemy met on the map, named by its field id and not by a party id as in
// SendTryQuestBattle.
void NetworkCommandBuffer::SendTrySymbolBattle(std::int32_t fieldEnemyId, bool soloMode) {
    auto& request = Add<TrySymbolBattleReq>();
    request.fieldEnemyId = fieldEnemyId;
    request.soloMode = soloMode;
}

void NetworkCommandBuffer::SendTryNextBattle() { Add<TryNextBattleReq>(); }

// Sends one character's chosen action with its target, item and combo. The fields are written
// regardless of the kind of action, so a caller without an item or combo must still pass a
// suitable value.
void NetworkCommandBuffer::SendBattleSelect(std::int32_t characterId, std::int32_t actionId, std::int32_t targetId,
                                            std::int64_t itemUniqueId, std::int32_t comboId, bool critical,
                                            bool comboSkip, const GameConfigData& gameConfigData) {
    auto& request = Add<BattleSelectReq>();
    request.characterId = characterId;
    request.actionId = actionId;
    request.targetId = targetId;
    request.itemUniqueId = itemUniqueId;
    request.comboId = comboId;
    request.critical = critical;
    // Where the check fails, comboSkip is ignored and the field keeps its initial value; the rest
    // of the selection is sent the same way.
    if (gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::ComboSkip))
        request.comboSkip = comboSkip;
}

void NetworkCommandBuffer::SendRespawn(ReviveType reviveType) { Add<RespawnReq>().reviveType = reviveType; }

// The token is attached without a version check, unlike in the equip change requests, so the
// caller must have one ready in any case.
void NetworkCommandBuffer::SendResurrectionChoicesReply(ResurrectionChoicesReply reply, std::string authToken) {
    auto& request = Add<ResurrectionChoicesReplyReq>();
    request.Reply = reply;
    request.Identifier = std::move(authToken);
}

void NetworkCommandBuffer::SendExitBattle() { Add<ExitBattleReq>(); }

void NetworkCommandBuffer::SendTryPvPBattle(std::int32_t targetId) { Add<TryPvPBattleReq>().targetId = targetId; }

void NetworkCommandBuffer::SendApplyPvPBattle(ApplyPvPBattleReason reason) {
    Add<ApplyPvPBattleReq>().PvPReason = reason;
}

// Applications and recruitments share the AssistantReqCode type but use different messages.
// Passing a code to the wrong method therefore compiles and sends the wrong kind of request.
void NetworkCommandBuffer::SendAssistantApplicationReq(AssistantReqCode request) {
    Add<AssistantApplicationReq>().ApplicationCode = request;
}

void NetworkCommandBuffer::SendAssistantRecruitmentReq(AssistantReqCode recruitment) {
    Add<AssistantRecruitmentReq>().RecruitmentCode = recruitment;
}

// Group battle requests differ only in the operation code given at creation; there are no further
// fields to fill.
void NetworkCommandBuffer::SendGroupBattleStateReq() {
    Add<GroupBattleReq>(GroupBattleOperationCode::GroupBattlePoint);
}

void NetworkCommandBuffer::SendGroupBattleRankingReq() { Add<GroupBattleReq>(GroupBattleOperationCode::GetRanking); }

void NetworkCommandBuffer::SendGroupBattleEnterBattleMapReq() {
    Add<GroupBattleReq>(GroupBattleOperationCode::JumpGroupBattleMap);
}

void NetworkCommandBuffer::ChangeLeaderReq(std::int32_t characterIndex) {
    // The game:: prefix is required. Inside this class the plain name finds the method itself and
    // hides the message type, so Add could not be given the type without it.
    Add<game::ChangeLeaderReq>().Index = characterIndex;
}

// Sends the contents of one deck along with which deck is selected. The two indexes may differ:
// with currentDeckIndex 0 and deckIndex 2, deck 2 is updated while deck 0 stays the selected one.
void NetworkCommandBuffer::SendDeckChoice(std::int32_t targetCharacterId, std::int32_t currentDeckIndex,
                                          std::int32_t deckIndex, const SkillDeck& skillDeck) {
    auto& request = Add<DeckChoiceReq>();
    request.characterId = targetCharacterId;
    request.selectedDeckIndex = currentDeckIndex;
    request.updateDeckIndex = deckIndex;
    // The deck is copied field by field because the message uses its own type, in which deckName
    // is called name. A new SkillDeck field has to be added here before it is sent.
    request.skillDeck.autoSkillId = skillDeck.autoSkillId;
    request.skillDeck.name = skillDeck.deckName;
    request.skillDeck.skillIds = skillDeck.skillIds;
}

void NetworkCommandBuffer::SendStoryProgressUpdate(StoryProgressPacket storyProgress) {
    Add<StoryProgressUpdateReq>().storyProgress = std::move(storyProgress);
}

// ToPacket receives the config, so version differences are settled during the conversion and not
// here. The character id is sent in the field called scenarioId, as it is in SendNameChange.
void NetworkCommandBuffer::SendAvatarHuman(std::int32_t targetCharacterId, const HumanAvatarData& avatar,
                                           const GameConfigData& gameConfigData) {
    auto& request = Add<AvatarReq>();
    request.scenarioId = targetCharacterId;
    request.humanAvatar = avatar.ToPacket(gameConfigData);
}

void NetworkCommandBuffer::SendNameChange(std::int32_t targetCharacterId, std::string newName) {
    auto& request = Add<ScenarioInputReq>();
    request.scenarioId = targetCharacterId;
    request.inputString = std::move(newName);
}

// Reports a tap on an advertisement. SendInGameAdvertisingInfoReq sends the same id in the same
// message, so only the operation code separates the two.
void NetworkCommandBuffer::SendInGameAdvertisingTap(std::int32_t advertisingId) {
    Add<InGameAdvertisingReq>(InGameAdvertisingOperationCode::AdvertisingTap).MstAdvertisingId = advertisingId;
}

void NetworkCommandBuffer::SendInGameAdvertisingInfoReq(std::int32_t advertisingId) {
    Add<InGameAdvertisingReq>(InGameAdvertisingOperationCode::InGameAdvertisingIdInfo).MstAdvertisingId = advertisingId;
}

void NetworkCommandBuffer::SendGetCampaignList() { Add<CampaignListReq>(); }

} // namespace game

#pragma once

#include <cstdint>
#include <deque>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace engine {
struct Vector3;
}

namespace game {

class GameConfigData;
class HumanAvatarData;
class PeerConnection;
struct EquipData;
struct InventoryFilterParameter;
struct ItemDividedTransParameter;
struct ItemUniqueIdWithPropertyParameter;
struct ItemUniqueIdWithStackParameter;
struct RequestPacketBase;
struct SkillDeck;
struct SortIdParameter;
struct StoryProgressPacket;
struct SystemConfigDataParameter;
struct UniqueItemData;
enum class ApplyPvPBattleReason;
enum class AssistantReqCode;
enum class EquipAwakenVariationType;
enum class EquipsIndex;
enum class EquipTemplateSaveSource;
enum class EquipTemplateType;
enum class MoveInterpolation;
enum class QuestCategory;
enum class ResurrectionChoicesReply;
enum class ReviveType;
enum class SoloMode;
enum class SortItemPresentBoxParameter;
enum class SystemConfigDataType : std::int16_t;

// Requests on their way to the game server, sent in the order in which they came. Each Send... queues one request; the
// field's network controller hands them over once a frame.
class NetworkCommandBuffer {
public:
    // Where an item is used: the tradeId of its InventoryUpdateReq.
    static constexpr std::int32_t InventoryForItem = 1;   // in the item menu
    static constexpr std::int32_t InventoryForStatus = 2; // in the status menu
    static constexpr std::int32_t InventoryForDungeonExit = 3;
    static constexpr std::int32_t InventoryForCharacterCreate = 4; // to pay for a new look or name

    NetworkCommandBuffer();
    ~NetworkCommandBuffer();

    void AddPacket(std::unique_ptr<const RequestPacketBase> request);
    // Hands over what the peer takes; the rest waits for the next time. False when it has taken nothing. A request that
    // can't be written is dropped.
    bool Send(PeerConnection& peer);

    // The field, moving and battles
    void SendEnterField(std::int32_t readyMapId);
    void SendExitFieldAck();
    void SendPing();
    void SendMove(const engine::Vector3& position, float rotationY, MoveInterpolation moveMode);
    void SendReplaceField(std::int32_t mapGameId, const engine::Vector3& position, float rotationY);
    void SendNewReplaceField(std::int32_t mapPosId);
    void SendSoloMode(SoloMode soloMode);
    void SendLogout();
    void SendKPIAppStartStatesReq(std::int64_t appStart, std::int64_t titleStart);
    void SendSelectChannel(std::int32_t channelId, std::int32_t pass);
    void SendCreateChannel(std::int32_t pass);
    void SendSetHomePoint(std::int32_t pointId);
    void SendNpcPc(std::vector<std::uint8_t> indexes);
    void SendTraveledWorldMapListReq();
    void SendEnterBattleAck();
    void SendTryQuestBattle(bool soloMode, std::int32_t eventBattleId);
    void SendTrySymbolBattle(std::int32_t fieldEnemyId, bool soloMode);
    void SendTryNextBattle();
    void SendBattleSelect(std::int32_t characterId, std::int32_t actionId, std::int32_t targetId,
                          std::int64_t itemUniqueId, std::int32_t comboId, bool critical, bool comboSkip,
                          const GameConfigData& gameConfigData);
    void SendRespawn(ReviveType reviveType);
    void SendResurrectionChoicesReply(ResurrectionChoicesReply reply, std::string authToken);
    void SendExitBattle();
    void SendTryPvPBattle(std::int32_t targetId);
    void SendApplyPvPBattle(ApplyPvPBattleReason reason);
    void SendAssistantApplicationReq(AssistantReqCode request);
    void SendAssistantRecruitmentReq(AssistantReqCode recruitment);
    void SendGroupBattleStateReq();
    void SendGroupBattleRankingReq();
    void SendGroupBattleEnterBattleMapReq();
    void ChangeLeaderReq(std::int32_t characterIndex);
    void SendDeckChoice(std::int32_t targetCharacterId, std::int32_t currentDeckIndex, std::int32_t deckIndex,
                        const SkillDeck& skillDeck);
    void SendStoryProgressUpdate(StoryProgressPacket storyProgress);
    void SendAvatarHuman(std::int32_t targetCharacterId, const HumanAvatarData& avatar,
                         const GameConfigData& gameConfigData);
    void SendNameChange(std::int32_t targetCharacterId, std::string newName);
    void SendInGameAdvertisingTap(std::int32_t advertisingId);
    void SendInGameAdvertisingInfoReq(std::int32_t advertisingId);
    void SendGetCampaignList();

    // Exchanges: a ...Trade asks what would be given and taken, the ...Inventory with the same ids carries it out
    void SendItemUseInventoryForItem(std::int32_t targetCharacterId, std::int64_t itemUniqueId);
    void SendItemUseInventoryForItemWithStack(std::int32_t targetCharacterId, std::int64_t itemUniqueId,
                                              std::int32_t itemNum);
    void SendItemUseInventoryForStatus(std::int32_t targetCharacterId, std::int64_t itemUniqueId);
    void SendItemUseInventoryForDungeonExit(std::int32_t targetCharacterId, std::int64_t itemUniqueId);
    void SendItemPresentInventory(std::int32_t targetCharacterId, std::int64_t itemUniqueId, std::int32_t presentNum);
    void SendDropChestInventory(std::int32_t dropId);
    void SendHarvestInventory(std::int32_t harvestId);
    void SendTreasureInventory(std::int32_t treasureId);
    void SendQuestRewardInventory(std::int32_t questRewardId, const GameConfigData& gameConfigData);
    void SendQuestRewardInventoryForNpcShop(std::int32_t questRewardId, std::int32_t rewardNum,
                                            const GameConfigData& gameConfigData);
    void SendComposeGetInventory(std::int32_t slotIndex);
    void SendComposeShorteningInventory(std::int32_t slotIndex);
    void SendComposeShorteningInventory(std::int32_t slotIndex, std::string authToken); // as the synthesis menu does
    void SendComposeExtendQuotaInventory();
    void SendSkillLevelUpInventory(std::int32_t targetCharacterId, std::int32_t skillId, std::int32_t levelUpCount,
                                   const GameConfigData& gameConfigData);
    void SendShopItemSellInventory(std::int32_t shopId, std::int64_t itemUniqueId, std::int32_t itemNum);
    void SendShopItemBuyInventory(std::int32_t shopId, std::int32_t itemId, std::int32_t itemNum);
    void SendDropChestTrade(std::int32_t dropId);
    void SendHarvestTrade(std::int32_t harvestId);
    void SendTreasureTrade(std::int32_t treasureId);
    void SendQuestRewardTrade(std::int32_t questRewardId);
    void SendComposeGetTrade(std::int32_t slotIndex);
    void SendComposeShorteningTrade(std::int32_t slotIndex);
    void SendComposeExtendQuotaTrade();
    void SendSkillLevelUpTrade(std::int32_t targetCharacterId, std::int32_t skillId);
    void SendShopItemListTrade(std::int32_t shopId);
    void SendItemUseFieldBuffStart(std::int64_t itemUniqueId);
    void SendItemUseFieldBuffStartWithStack(std::vector<ItemUniqueIdWithStackParameter> targetItems);
    void SendFieldBuffList();
    void SendItemProperty(std::vector<ItemUniqueIdWithPropertyParameter> items);

private:
    // A new request at the end of the queue, to be filled in.
    template <class Request>
    Request& Add() {
        auto request = std::make_unique<Request>();
        Request& added = *request;
        AddPacket(std::move(request));
        return added;
    }

    std::deque<std::unique_ptr<const RequestPacketBase>> _sendCommands;
};

} // namespace game

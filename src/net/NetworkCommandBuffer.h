/*
 * Collects requests as heap objects and holds them until a connection takes them. The private Add
 * templates create a request of a chosen type, hand it to AddPacket, which appends it to
 * _sendCommands, and return a reference for filling it in. Send later empties that queue from the
 * front, so a request must be complete before the next Send call. The queue has no lock, so calls
 * from several threads need synchronization outside this class.
 */
#pragma once

#include <cstdint>
#include <deque>
#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace engine {
// A forward declaration is enough because Vector3 is only passed by reference here. Code that
// reads its members needs the full definition.
struct Vector3;
}

namespace game {

// These declarations spare the files that include this header the full definitions. A function
// declaration may name an incomplete type even as a by-value parameter or as a vector element, but
// a caller that passes one by value must include the definition.
class GameConfigData;
class HumanAvatarData;
class PeerConnection;
struct CasinoRouletteBetPointParameter;
struct ContactListDataElement;
struct DealingTradePacketParameter;
struct DealingTradePacketParameter2;
struct EquipData;
struct HousingEditObjectParameter;
struct HousingEditRoomParameter;
struct InventoryFilterParameter;
struct ItemDividedTransParameter;
struct ItemUniqueIdWithPropertyParameter;
struct ItemUniqueIdWithStackParameter;
struct MstIdWithStackParameter;
struct PartnerActionUserData;
struct PartnerBuildUpCostParameter;
struct PartyRecruitParameter;
// Incomplete here, which is enough to declare the queue but not to delete an element. Add can
// therefore be instantiated only in source files that include the request definitions.
struct RequestPacketBase;
struct SkillDeck;
struct SortIdParameter;
struct StoryProgressPacket;
struct SystemConfigDataParameter;
struct UniqueItemData;
// A scoped enum declared without a base has int as its underlying type. That makes it complete at
// this point, so it can be passed by value without its list of values.
enum class ApplyPvPBattleReason;
enum class AssistantReqCode;
enum class AutoBondModeChangeType;
enum class BanLevel;
enum class BondPermissionType;
enum class BondRecruitmentType;
enum class CasinoBlackjackActionType;
enum class ChatType;
enum class DealingState;
enum class EquipAwakenVariationType;
enum class EquipsIndex;
enum class EquipTemplateSaveSource;
enum class EquipTemplateType;
enum class MoveInterpolation;
enum class PartyRecruitListSortId;
enum class QuestCategory;
enum class ResurrectionChoicesReply;
enum class ReviveType;
enum class SearchRoomListCategory;
enum class SoloMode;
enum class SortCategoryParameter;
enum class SortItemPresentBoxParameter;
// The underlying type must be the same in every declaration of this enum, so a change has to be
// made here and at the definition together.
enum class SystemConfigDataType : std::int16_t;
enum class ZephCardBattleRule;

// Queue of requests to the game server, sent in order. Each Send… function queues one request, and the field's network
// controller sends the queue. The functions are implemented by subject in …Commands.cpp.
class NetworkCommandBuffer {
public:
    // The menu or purpose for which an item is used. This is the tradeId of an InventoryUpdateReq.
    static constexpr std::int32_t InventoryForItem = 1;   // used in the item menu
    static constexpr std::int32_t InventoryForStatus = 2; // used in the status menu
    // The number itself goes into the request as the tradeId, so renumbering a constant changes
    // what the server receives.
    static constexpr std::int32_t InventoryForDungeonExit = 3;
    static constexpr std::int32_t InventoryForCharacterCreate = 4; // payment for a new appearance or name

    // Shared by all buffers and not owned by them. It is null until some code assigns it, and the
    // config object must live as long as the pointer is used. In the body of a function with a
    // parameter of the same name, the parameter hides this member, which then has to be qualified
    // as NetworkCommandBuffer::gameConfigData.
    inline static const GameConfigData* gameConfigData = nullptr; // contains the server's protocol version

    // Defined in the source file like the destructor, since a constructor must also be able to
    // destroy the queue if construction fails.
    NetworkCommandBuffer();
    // Defaulted in the source file, where RequestPacketBase is complete, because destroying the
    // queue deletes the requests still waiting. Those are not sent. A buffer can't be copied
    // because of its unique_ptr elements, and the declared destructor suppresses the implicit move
    // operations.
    ~NetworkCommandBuffer();

    // Takes ownership and appends without a check. The request must not be null, because Send
    // dereferences the front element.
    void AddPacket(std::unique_ptr<const RequestPacketBase> request);
    // Moves as many requests as possible to the connection's send queue, and keeps the rest for the next call. Returns
    // false if none was moved. Drops requests that can't be serialized.
    bool Send(PeerConnection& peer);

    // Field, movement and battles
    void SendEnterField(std::int32_t readyMapId);
    void SendExitFieldAck();
    void SendPing();
    // position is only borrowed for the call, but the request may wait in the queue much longer,
    // so it has to store the coordinates and not the reference.
    void SendMove(const engine::Vector3& position, float rotationY, MoveInterpolation moveMode);
    void SendReplaceField(std::int32_t mapGameId, const engine::Vector3& position, float rotationY);
    void SendNewReplaceField(std::int32_t mapPosId);
    // Takes the SoloMode enum, while the soloMode parameters of the battle functions are plain
    // bools. A scoped enum doesn't convert to bool implicitly, so the compiler rejects a mix-up.
    void SendSoloMode(SoloMode soloMode);
    void SendLogout();
    // Both times have the same type, so the compiler can't detect swapped arguments.
    void SendKPIAppStartStatesReq(std::int64_t appStart, std::int64_t titleStart);
    void SendSelectChannel(std::int32_t channelId, std::int32_t pass);
    void SendCreateChannel(std::int32_t pass);
    void SendSetHomePoint(std::int32_t pointId);
    // Each entry is one byte, so an index has to lie between 0 and 255. The vector is taken by
    // value, so a caller that no longer needs it can pass it with std::move and avoid a copy.
    void SendNpcPc(std::vector<std::uint8_t> indexes);
    void SendTraveledWorldMapListReq();
    void SendEnterBattleAck();
    // The flag comes first here but last in SendTrySymbolBattle, and bool and std::int32_t convert
    // to each other silently. SendTryQuestBattle(7, true) would compile with soloMode = true and
    // eventBattleId = 1.
    void SendTryQuestBattle(bool soloMode, std::int32_t eventBattleId);
    void SendTrySymbolBattle(std::int32_t fieldEnemyId, bool soloMode);
    void SendTryNextBattle();
    // itemUniqueId is the only 64-bit ID here and must not pass through a 32-bit variable on its
    // way. The IDs around it share one type, as do the two flags, so only their order tells them
    // apart.
    void SendBattleSelect(std::int32_t characterId, std::int32_t actionId, std::int32_t targetId,
                          std::int64_t itemUniqueId, std::int32_t comboId, bool critical, bool comboSkip,
                          const GameConfigData& gameConfigData);
    void SendRespawn(ReviveType reviveType);
    // The token is a by-value string, as in the other functions with an authToken. The caller's
    // string may be gone before the queue is sent, so the request needs its own.
    void SendResurrectionChoicesReply(ResurrectionChoicesReply reply, std::string authToken);
    void SendExitBattle();
    void SendTryPvPBattle(std::int32_t targetId);
    void SendApplyPvPBattle(ApplyPvPBattleReason reason);
    // Shares the AssistantReqCode type with SendAssistantRecruitmentReq, so only the function name
    // separates an application from a recruitment.
    void SendAssistantApplicationReq(AssistantReqCode request);
    void SendAssistantRecruitmentReq(AssistantReqCode recruitment);
    void SendGroupBattleStateReq();
    void SendGroupBattleRankingReq();
    void SendGroupBattleEnterBattleMapReq();
    // Takes a characterIndex, whereas SendPartyChangeLeader takes a characterId. Both are
    // std::int32_t, so the compiler accepts one in place of the other.
    void ChangeLeaderReq(std::int32_t characterIndex);
    // The character, the current deck and the new deck are all std::int32_t, so a swap of
    // currentDeckIndex and deckIndex goes unnoticed.
    void SendDeckChoice(std::int32_t targetCharacterId, std::int32_t currentDeckIndex, std::int32_t deckIndex,
                        const SkillDeck& skillDeck);
    void SendStoryProgressUpdate(StoryProgressPacket storyProgress);
    // The config is a reference, so the caller must have an object. A caller that uses the static
    // gameConfigData has to make sure that it isn't null before dereferencing it.
    void SendAvatarHuman(std::int32_t targetCharacterId, const HumanAvatarData& avatar,
                         const GameConfigData& gameConfigData);
    void SendNameChange(std::int32_t targetCharacterId, std::string newName);
    void SendInGameAdvertisingTap(std::int32_t advertisingId);
    void SendInGameAdvertisingInfoReq(std::int32_t advertisingId);
    void SendGetCampaignList();

    // Exchanges: a …Trade request queries the cost and result, an …Inventory request with the same IDs performs the
    // exchange
    void SendItemUseInventoryForItem(std::int32_t targetCharacterId, std::int64_t itemUniqueId);
    // The quantity is explicit here. SendItemUseInventoryForItem has no parameter for it.
    void SendItemUseInventoryForItemWithStack(std::int32_t targetCharacterId, std::int64_t itemUniqueId,
                                              std::int32_t itemNum);
    void SendItemUseInventoryForStatus(std::int32_t targetCharacterId, std::int64_t itemUniqueId);
    void SendItemUseInventoryForDungeonExit(std::int32_t targetCharacterId, std::int64_t itemUniqueId);
    void SendItemPresentInventory(std::int32_t targetCharacterId, std::int64_t itemUniqueId, std::int32_t presentNum);
    // dropId is a 32-bit ID, like harvestId, treasureId and questRewardId below, and not a 64-bit
    // itemUniqueId. A unique ID passed here would be narrowed: 4294967297 would arrive as 1.
    void SendDropChestInventory(std::int32_t dropId);
    void SendHarvestInventory(std::int32_t harvestId);
    void SendTreasureInventory(std::int32_t treasureId);
    void SendQuestRewardInventory(std::int32_t questRewardId, const GameConfigData& gameConfigData);
    // rewardNum has no counterpart in SendQuestRewardTrade, which takes the ID alone.
    void SendQuestRewardInventoryForNpcShop(std::int32_t questRewardId, std::int32_t rewardNum,
                                            const GameConfigData& gameConfigData);
    void SendComposeGetInventory(std::int32_t slotIndex);
    // Overloads chosen by argument count. Leaving out the authToken isn't a compile error, but
    // selects this function instead of the next one.
    void SendComposeShorteningInventory(std::int32_t slotIndex);
    void SendComposeShorteningInventory(std::int32_t slotIndex, std::string authToken); // sends ComposeShorteningReq
    void SendComposeExtendQuotaInventory();
    void SendSkillLevelUpInventory(std::int32_t targetCharacterId, std::int32_t skillId, std::int32_t levelUpCount,
                                   const GameConfigData& gameConfigData);
    void SendShopItemSellInventory(std::int32_t shopId, std::int64_t itemUniqueId, std::int32_t itemNum);
    // Buying names the goods by a 32-bit itemId, selling by the 64-bit itemUniqueId of an item.
    void SendShopItemBuyInventory(std::int32_t shopId, std::int32_t itemId, std::int32_t itemNum);
    void SendDropChestTrade(std::int32_t dropId);
    void SendHarvestTrade(std::int32_t harvestId);
    void SendTreasureTrade(std::int32_t treasureId);
    void SendQuestRewardTrade(std::int32_t questRewardId);
    void SendComposeGetTrade(std::int32_t slotIndex);
    void SendComposeShorteningTrade(std::int32_t slotIndex);
    void SendComposeExtendQuotaTrade();
    // Takes no levelUpCount, unlike SendSkillLevelUpInventory, so the query can't state how many
    // levels are wanted.
    void SendSkillLevelUpTrade(std::int32_t targetCharacterId, std::int32_t skillId);
    void SendShopItemListTrade(std::int32_t shopId);
    void SendItemUseFieldBuffStart(std::int64_t itemUniqueId);
    // One request can cover several items, each described by its own struct, which
    // SendItemUseFieldBuffStart can't do.
    void SendItemUseFieldBuffStartWithStack(std::vector<ItemUniqueIdWithStackParameter> targetItems);
    void SendFieldBuffList();
    void SendItemProperty(std::vector<ItemUniqueIdWithPropertyParameter> items);

    // Warehouse, present boxes, and other data stored by the server
    void SendItemStorageNumReq();
    // Protocol versions below 89 use the masks, later ones the list of filters.
    void SendItemStorageListPageReq(std::int32_t startIndex, std::int32_t endIndex,
                                    SortItemPresentBoxParameter sortType, std::uint16_t filterAlchemyMaterial,
                                    std::uint16_t filterWeapon, std::uint16_t filterProtectors,
                                    std::uint16_t filterOthers);
    // Overload resolution sees only the argument count, four here and seven for the masks, so the
    // caller has to pick the form by protocol version: the masks at 88, this one at 89.
    void SendItemStorageListPageReq(std::int32_t startIndex, std::int32_t endIndex,
                                    SortItemPresentBoxParameter sortType,
                                    std::vector<InventoryFilterParameter> filters);
    // Both lists have the same type, so only their order separates the two directions.
    void SendItemStorageMoveReq(std::vector<ItemUniqueIdWithStackParameter> sendItem,
                                std::vector<ItemUniqueIdWithStackParameter> receiveItem);
    void SendItemStorageExtendReq(std::string authToken);
    // Protocol versions below 90 use the masks, later ones the list of filters.
    void SendItemPresentBoxPage(std::int32_t startIndex, std::int32_t endIndex,
                                SortItemPresentBoxParameter sortCategory, std::uint16_t filterAlchemyMaterial,
                                std::uint16_t filterWeapon, std::uint16_t filterProtectors, std::uint16_t filterOthers);
    // The change to filters comes one version later than for the storage list. At version 89, the
    // storage list already takes filters while the present box still takes masks, so the two can't
    // share one version test.
    void SendItemPresentBoxPage(std::int32_t startIndex, std::int32_t endIndex,
                                SortItemPresentBoxParameter sortCategory,
                                std::vector<InventoryFilterParameter> filters);
    // Takes bare IDs, where SendItemStorageMoveReq takes structs with a stack, so a caller can't
    // ask for part of a stack.
    void SendItemDresserMoveReq(std::vector<std::int64_t> itemUniqueIds);
    void SendDresserDividedTransReq(std::int32_t characterId, EquipsIndex equipIndex);
    void SendReferenceDeliveryBoxReq();
    void SendRecieveDeliveryReq(std::int64_t boxID, std::int32_t quantity);
    void SendRecieveDeliveryGachaConvert(std::int64_t boxID);
    void SendGetSurpriseItemPresent();
    // Stamps and emotions share SortIdParameter, so a list meant for one is accepted by the
    // function for the other.
    void SendSetStampSorting(std::vector<SortIdParameter> sortParams);
    void SendGetStampSorting();
    void SendSetEmotionSorting(std::vector<SortIdParameter> sortParams);
    void SendGetEmotionSorting();
    void SendSetSystemConfigData(std::vector<SystemConfigDataParameter> configDataParams);
    // The list is only borrowed, unlike in the setter, so its elements have to be copied into the
    // request before the function returns.
    void SendGetSystemConfigData(const std::vector<SystemConfigDataType>& systemConfigDataTypes);
    void SendGetFreeAndPaidQuotaReq();
    void SendGetInventory(ItemDividedTransParameter itemDividedTransParam);
    void SendGetPlatformAchievement();
    void SendTemporaryRewardBoxGetList(std::int32_t startIndex, std::int32_t endIndex,
                                       SortItemPresentBoxParameter sortCategory,
                                       std::vector<InventoryFilterParameter> inventoryFilters);
    void SendTemporaryRewardBoxReceive(std::vector<std::int32_t> requestIds);
    void SendTemporaryRewardBoxGetNumber();

    // Equipment, enhancement and synthesis
    void SendChangeEquip(std::int32_t targetCharacterId, const EquipData& equip, std::string authToken,
                         const GameConfigData& gameConfigData);
    void SendChangeSubEquip(std::int32_t targetCharacterId, const EquipData& equip, std::string authToken,
                            const GameConfigData& gameConfigData);
    void SendChangeAvatarEquip(std::int32_t targetCharacterId, const EquipData& equip, std::string authToken,
                               const GameConfigData& gameConfigData);
    // Carries three sets of the same type in the order main, sub, avatar. Swapping two of them
    // compiles and would put one set in the place of another.
    void SendChangeEquipAll(std::int32_t targetCharacterId, const EquipData& mainEquip, const EquipData& subEquip,
                            const EquipData& avatarEquip, std::string authToken, const GameConfigData& gameConfigData);
    void SendCustomize(const UniqueItemData& item);
    void SendEquipTemplateList(EquipTemplateType templateType);
    // saveSource and templateType are different scoped enums, so the compiler rejects them in the
    // wrong order.
    void SendEquipTemplate(std::int32_t position, EquipTemplateSaveSource saveSource, EquipTemplateType templateType);
    void SendApplyEquipTemplate(std::int32_t position, EquipTemplateSaveSource saveSource,
                                EquipTemplateType templateType, std::int32_t jobId);
    void SendSaveEquipTemplate(std::int32_t position, std::string name, EquipTemplateSaveSource saveSource,
                               EquipTemplateType templateType);
    void SendDeleteEquipTemplate(std::int32_t position, EquipTemplateType templateType);
    // The present position comes first, then the new one. Both are std::int32_t.
    void SendMoveEquipTemplate(std::int32_t position, std::int32_t newPosition, EquipTemplateType templateType);
    void SendRenameEquipTemplate(std::int32_t position, std::string name, EquipTemplateType templateType);
    void SendBuildUp(std::int64_t equipIndex, std::vector<std::int64_t> useItemUId);
    // Each cost item can carry its own quantity, which the plain ID list of SendBuildUp can't
    // express.
    void SendBuildUpWithStack(std::int64_t uniqueId, std::vector<ItemUniqueIdWithStackParameter> costItems);
    void SendEquipLevelLimitBreak(std::int64_t equipIndex, std::int64_t useItemUId);
    void SendEquipAwaken(std::int64_t targetItemUniqueId, EquipAwakenVariationType variationType, std::int32_t awakenId,
                         std::vector<ItemUniqueIdWithStackParameter> costItems, const GameConfigData& gameConfigData);
    void SendEquipRecycleAbilityCustomReq(std::int64_t uniqueId, std::int32_t abilityIndex,
                                          const ItemUniqueIdWithStackParameter& costItem);
    void SendEquipRecycleOverlimitReq(std::int64_t uniqueId, const ItemUniqueIdWithStackParameter& costItem);
    void SendEquipRecycleConvertReq(std::vector<ItemUniqueIdWithStackParameter> convertItems);
    // Start and confirmation share uniqueId and abilityIndex. The cost is passed only here, and
    // the abilityEffectId only in the confirmation.
    void SendEquipRecycleReselectionStartReq(std::int64_t uniqueId, std::int32_t abilityIndex,
                                             const ItemUniqueIdWithStackParameter& costItem);
    void SendEquipRecycleReselectionConfirmReq(std::int64_t uniqueId, std::int32_t abilityIndex,
                                               std::int32_t abilityEffectId);
    void SendOpenJewelAttachment(std::int64_t equipUID, std::int64_t toolUID, std::int32_t targetSlotNum);
    // Both unique IDs are 64 bits wide, so only the order, equipment before jewel, tells them
    // apart.
    void SendSetJewel(std::int64_t equipUID, std::int64_t jewelUID, std::int32_t targetSlotNum);
    void SendRefiningJewel(std::int64_t baseJewelUID, std::int64_t materialUID, std::int32_t quantity,
                           const GameConfigData& gameConfigData);
    // There is an overload without arguments and one with both itemId and level, but no default
    // values, so passing an itemId alone doesn't compile.
    void SendRefiningJewelSuccessRate();
    void SendRefiningJewelSuccessRate(std::int32_t itemId, std::int32_t level);
    void SendJobWeaponBuild(std::int64_t uniqueId, std::int32_t abilityGroupId,
                            std::vector<ItemUniqueIdWithStackParameter> costItems);
    // Takes the 32-bit itemMstId, whereas the other job weapon functions take the 64-bit uniqueId
    // of an item.
    void SendJobWeaponReceive(std::int32_t itemMstId);
    void SendJobWeaponDiscard(std::int64_t uniqueId, std::vector<ItemUniqueIdWithStackParameter> costItems);
    void SendJobWeaponReSelectionStart(std::int64_t uniqueId, std::int32_t abilityIndex, std::int32_t abilityGroupId,
                                       std::vector<ItemUniqueIdWithStackParameter> costItems);
    // The effect comes before the index here, the reverse of
    // SendEquipRecycleReselectionConfirmReq. Both are std::int32_t, so arguments written for that
    // function, such as index 2 and effect 50, would compile here as effect 2 and index 50.
    void SendJobWeaponReSelectionConfirm(std::int64_t uniqueId, std::int32_t abilityEffectId,
                                         std::int32_t abilityIndex);
    void SendComposeList();
    void SendRecipeList();
    void SendRecipe(std::int32_t recipeId);
    // slotIndex is also what the cancel, get and shortening functions take, so the caller has to
    // remember the slot used here. It stands between two other std::int32_t values.
    void SendComposeStart(std::int32_t recipeId, std::int32_t slotIndex, std::int32_t composeCount,
                          std::string authToken, const GameConfigData& gameConfigData);
    void SendComposeCancel(std::int32_t slotIndex);

    // Quests, jobs, achievements and raids
    void SendReceiveQuest(QuestCategory category, std::int32_t questId);
    // saveWork is taken by value, so the bytes can wait in the queue independently of the caller's
    // buffer.
    void SendProgressQuest(QuestCategory category, std::int32_t questId, std::vector<std::uint8_t> saveWork);
    void SendClearQuest(QuestCategory category, std::int32_t questId);
    void SendCancelQuest(QuestCategory category, std::int32_t questId);
    void SendQuestSkipExecute(std::int32_t skipId);
    void SendAvailableJob();
    void SendAvailableJobChangeQueset();
    void SendChangeJob(std::int32_t jobId);
    void SendAchieveMidListReq();
    void SendAchieveCompliteListReq();
    void SendAchievementGetRewardReq(std::int32_t id);
    // The ID comes before the category here, the reverse of SendClearQuest. QuestCategory is a
    // scoped enum without implicit conversion to or from integers, so a mix-up doesn't compile.
    void SendAchievementQuestCompletedReq(std::int32_t questID, QuestCategory cat);
    void SendPanelMissionBlockAchievedReq(std::int32_t panelId, std::int32_t blockId);
    // A block is named by panelId and blockId together, in that order. The request for the
    // complete panel leaves out blockId.
    void SendPanelMissionBlockRewardReq(std::int32_t panelId, std::int32_t blockId);
    void SendPanelMissionCompleteRewardReq(std::int32_t panelId);
    void SendRaidListCount();
    // The second argument is a count, while SendItemPresentBoxPage and SendPartyGetRecruitListReq
    // take an end index there. Ten entries from index 20 are (20, 10, …); passing 30 would ask for
    // thirty.
    void SendRaidRanking(std::int32_t startIndex, std::int32_t reqCount, std::int32_t reqFilter, std::int32_t reqSort);
    void SendRaidReward(std::int64_t raidId);

    // Mounts, runes, titles and the partner
    void SendCharacterRideListReq();
    void SendCharacterRideStart(std::int32_t rideMasterId);
    void SendCharacterRideActive(std::int32_t rideMasterId);
    void SendCharacterRideOpen(std::int32_t rideMasterId, std::int64_t itemUniqueId);
    void SendCharacterRideLimitBreak(std::int32_t rideMasterId, std::vector<std::int64_t> itemUniqueIds);
    void SendCharacterRideLookOpen(std::int32_t rideMasterId, std::int32_t avatarLookId, std::int64_t itemUniqueId);
    void SendCharacterRideLookChange(std::int32_t rideMasterId, std::int32_t avatarLookId);
    // The empty optional keeps "no item" apart from each possible ID. A call without an argument
    // passes std::nullopt, while a call with 0 passes an optional that contains 0.
    void SendCharacterRideGetHarvestReq(std::optional<std::int64_t> itemUniqueId = std::nullopt);
    void SendRuneGetRuneListReq();
    void SendRuneUsableRuneMenuReq();
    void SendRuneOpenRuneReq(std::int32_t runeId, std::vector<ItemUniqueIdWithStackParameter> costItems);
    void SendRuneEquipRuneReq(std::int32_t runeId, std::int32_t characterId);
    void SendRuneRemoveEquipRuneReq(std::int32_t runeId, std::int32_t characterId);
    void SendRuneLimitBreakReq(std::int32_t runeId, std::vector<ItemUniqueIdWithStackParameter> costItems);
    void SendTrophyListReq();
    // The character comes first here but last in SendRuneEquipRuneReq. Both IDs are std::int32_t,
    // so a swap isn't detected.
    void SendTrophySet(std::int32_t characterId, std::int32_t trophyId);
    void SendPartnerBuildState();
    // selectItem is a list here, but a single struct in SendPartnerBuildUpLimitBreak.
    void SendPartnerBuildUp(std::vector<PartnerBuildUpCostParameter> selectItem);
    void SendPartnerBuildUpLimitBreak(const PartnerBuildUpCostParameter& selectItem);
    void SendPartnerBuildReset();
    void SendPartnerPresent(std::vector<ItemUniqueIdWithStackParameter> items);
    void SendUpdatePartnerActionReq(const PartnerActionUserData& data);
    void SendUpdatePartnerActionBigdataReq(std::int32_t tallyId, bool isFirstAnswer);
    void SendFriendAttract(std::int32_t partnerID);

    // Parties, communication and trades between players
    void SendPartyList(const GameConfigData& gameConfigData);
    void SendPartyChangeLeader(std::int32_t characterId);
    void SendPartyStartRecruit(const PartyRecruitParameter& recruitParam);
    // Takes the whole struct, as SendPartyStartRecruit does, so a caller has to fill in the
    // unchanged values too.
    void SendPartyChangeRecruit(const PartyRecruitParameter& recruitParam);
    void SendPartyEndRecruit();
    void SendPartyGetRecruitListReq(std::int32_t startIndex, std::int32_t endIndex, PartyRecruitListSortId sortType);
    void SendPartyRecruitApplication(std::int32_t partyId);
    void SendPartyGetOwnRecruitReq();
    void SendPartyInvite(std::int32_t targetId);
    // The flag comes first here but last in SendBondConfirm. SendPartyJoin(12, true) would compile
    // with result = true and partyId = 1.
    void SendPartyJoin(bool result, std::int32_t partyId);
    void SendPartyLeave(std::int32_t characterId);
    // The group finder functions take a contentId and nothing else, except
    // SendGroupFinderReceivedRewardReq, which takes no argument. The function name alone selects
    // the action, so the compiler can't notice a wrong choice.
    void SendGroupFinderEntryApply(std::int32_t contentId);
    void SendGroupFinderEntryCancel(std::int32_t contentId);
    void SendGroupFinderFixEntry(std::int32_t contentId);
    void SendGroupFinderFixCancel(std::int32_t contentId);
    void SendGroupFinderContentExit(std::int32_t contentId);
    void SendGroupFinderReceivedRewardReq();
    void SendGroupFinderJoinStop(std::int32_t contentId);
    void SendGroupFinderItemBackReceive(std::int32_t contentId);
    void SendGroupFinderPartyEntry(std::int32_t contentId);
    void SendGroupFinderPartyCancel(std::int32_t contentId);
    void SendChat(ChatType type, std::string message, std::int32_t targetCharacterId);
    // The target comes before the message here and after it in SendChat. The compiler reports a
    // mix-up because a std::string doesn't convert to an integer.
    void SendChatAddParty(ChatType type, std::int32_t targetId, std::string message);
    void SendBanSpeak(BanLevel level, std::int32_t targetCharacterId, std::int32_t periodMinite);
    void SendFriendRemove(std::int32_t friendID, std::int32_t partnerID);
    void SendFriendTalk(std::int32_t friendID, std::int32_t partnerID, std::string msg);
    void SendFriendUnreadLog(std::int32_t friendID, std::int32_t maxAcquire);
    void SendFriendPastLog(std::int32_t friendID, std::int64_t upperUtcTime, std::int32_t maxAcquire);
    void SendFriendMakeAlreadyRead(std::int32_t friendID);
    void SendFriendCollectionGetFollowerListReq();
    void SendMoodChange(std::string mood);
    void SendOtherMood(std::int32_t characterId);
    void SendLike(std::int32_t characterId);
    void SendCommunityContactBlockBlock(std::int32_t characterID);
    void SendCommunityContactBlockBlockCancel(std::int32_t characterID);
    void SendCommunityContactBlockGetContactList(const std::vector<ContactListDataElement>& namelessContacts);
    void SendComebackMailReq(std::vector<std::int32_t> targetIds);
    void SendDealingStart(std::int32_t characterId);
    void SendDealingProgress(std::int32_t dealingId, DealingState currentState);
    void SendDealingItemChoice(std::int32_t dealingId, DealingTradePacketParameter dealingItemList);
    // Differs from the overload above only in the struct type, so a bare braced list can be
    // ambiguous. Pass an object of the wanted type.
    void SendDealingItemChoice(std::int32_t dealingId, DealingTradePacketParameter2 dealingItemList);
    void SendNoticeBoardPost(std::int32_t id, std::string text, bool isNameSign);
    void SendNoticeBoardGetLog(std::int32_t id);

    // Guilds
    void SendBondMyList();
    void SendBondCreate(std::string bondName);
    void SendBondChangeActive(std::int32_t bondID);
    void SendBondDetail(std::int32_t bondID);
    // The member comes before the guild here and in the expulsion, role and permission functions,
    // whereas SendBondApplicationApproval takes bondId first. All these IDs are std::int32_t, so a
    // swap compiles.
    void SendBondInvite(std::int32_t targetID, std::int32_t bondID);
    void SendBondConfirm(std::int32_t bondID, bool joinFlag);
    void SendBondExpulsion(std::int32_t targetID, std::int32_t bondID);
    void SendBondLeave(std::int32_t bondID);
    void SendBondModifyRole(std::int32_t targetID, std::int32_t bondID); // sets or resets a member's leader role
    // The caller states the wanted result in hasPermission. SendBondModifyRole has no such flag.
    void SendBondPermissionChange(std::int32_t bondMemberId, std::int32_t bondID, BondPermissionType permissionType,
                                  bool hasPermission);
    void SendBondChat(std::int32_t bondId, std::string message);
    void SendBondNoteMessagePostReq(std::int32_t bondId, std::string text);
    void SendBondNoteMessageListReq(std::int32_t bondId);
    void SendBondRecruitmentReference();
    void SendBondRecruitment(std::int32_t bondId, BondRecruitmentType reqType, std::string message);
    void SendBondApplication(std::int32_t bondId, std::string message);
    void SendBondApplicationReference(std::int32_t bondId);
    void SendBondApplicationApproval(std::int32_t bondId, std::int32_t characterId, bool isApproval);
    void SendAutoBondApplication();
    void SendAutoBondModeChange(std::int32_t bondId, AutoBondModeChangeType changeType);
    void SendBondContributionReq(std::int32_t bondId);
    void SendBondLevelUpReq(std::int32_t zell);
    void SendBondDonationPoint(std::vector<ItemUniqueIdWithStackParameter> targetItem);
    void SendBondBuffList();
    void SendTryBuyBondExtend(std::string authToken);
    void SendBondHideoutGetSupport();
    void SendBondHideoutGetSoloSupport();
    void SendBondHideoutSetSupport(std::vector<MstIdWithStackParameter> targetParams);
    // The solo functions have the same parameter types as their counterparts without Solo, so the
    // name alone says which of the two is meant. MstIdWithStackParameter also serves for support,
    // mission rewards and the exchange shop alike.
    void SendBondHideoutSetSoloSupport(std::vector<MstIdWithStackParameter> targetParams);
    void SendBondHideoutGetMissionList();
    void SendBondHideoutRewardMission(std::vector<MstIdWithStackParameter> targetParams);
    void SendBondHideoutGetSoloMissionList();
    void SendBondHideoutRewardSoloMission(std::vector<MstIdWithStackParameter> targetParams);
    void SendBondHideoutGetExchangeShopList();
    void SendBondHideoutGetSoloExchangeShopList();
    void SendBondHideoutUseExchangeShop(std::vector<MstIdWithStackParameter> targetParams);
    void SendBondHideoutUseSoloExchangeShop(std::vector<MstIdWithStackParameter> targetParams);
    void SendBondHideoutGetFurnitureList();
    // Takes one kind of item per call, so a cost made up of several kinds needs several calls.
    void SendBondHideoutCreateFurnitureCost(std::int32_t furnitureId, std::int32_t itemId, std::int32_t stack);
    void SendBondHideoutCreateHideoutFurniture(std::int32_t furnitureId);
    void SendBondHideoutStartHideoutRemodel();

    // Housing, market and shops
    void SendHousingRoomsDataReq();
    // divPacketNum is 0 if left out.
    void SendHousingCreateRoom(HousingEditRoomParameter editRoom, std::int32_t divPacketNum = 0);
    void SendHousingDeleteRoom(std::int32_t roomId);
    // The rooms are two pairs of floor and number: (1, 2, 3, 4) means number 2 on floor 1 and
    // number 4 on floor 3.
    void SendHousingReplaceRoom(std::int32_t floor1, std::int32_t number1, std::int32_t floor2, std::int32_t number2);
    // Removals and edits travel in one request. Their element types differ, so the lists can't be
    // swapped by mistake.
    void SendHousingFixEditRoom(std::vector<std::int32_t> removeList, std::vector<HousingEditObjectParameter> editList,
                                std::int32_t score);
    void SendHousingItemListReq();
    void SendHousingFlagUnLock(std::int32_t unlockId);
    void SendTryEnterHouseRoom(std::int32_t characterId, std::int32_t roomId, std::int32_t portalId);
    void SendEnterRoom();
    void SendSearchRoomList(SearchRoomListCategory category, std::int32_t requestNum);
    void SendHousingLike(std::int32_t roomId);
    void SendHousingFavorite(std::int32_t characterId, bool isFavorite);
    void SendMarketAccess(std::int32_t npcID);
    void SendMarketPersonalExhibition();
    void SendMarketSearchItem(std::int32_t itemMaster, SortCategoryParameter sort, std::int32_t startNum,
                              std::int32_t maxNum);
    void SendMarketTradeInPrice(std::vector<std::int32_t> itemIDs);
    void SendMarketTradeIn(std::int64_t uniqueID, std::int32_t num);
    // Takes several items in one request, while the overload above takes a single ID and quantity.
    void SendMarketTradeIn(std::vector<ItemUniqueIdWithStackParameter> tradeInItems);
    void SendMarketTradeInFix();
    // The quantity comes before the price, and both are std::int32_t: (id, 5, 100, …) means a
    // stack of 5 at a price of 100.
    void SendMarketExhibitItem(std::int64_t uniqueID, std::int32_t stack, std::int32_t price, bool arrowKariGold);
    void SendMarketExhibitFix();
    void SendMarketCollectSoldPrice(std::int64_t exhibitID);
    void SendMarketCollectSoldPriceFix();
    void SendMarketExhibitCancel(std::int64_t exhibitID, std::int32_t remainingMinute);
    void SendMarketExhibitCancelFix();
    void SendMarketBuy(std::int64_t exhibitID);
    // Takes the exhibitID again, so the caller has to keep it after SendMarketBuy. The other
    // market functions ending in Fix have no parameters.
    void SendMarketBuyFix(std::int64_t exhibitID);
    void SendReferenceThirdCurrencyShop();
    void SendBuyThirdCurrencyShop(std::int32_t productId);
    void SendBuyThirdCurrencyShopWithStack(std::int32_t productId, std::int32_t tradeNum);
    void SendTryBuyStore(std::int32_t productId, std::string authToken);
    void SendTryBuyStoreCampain(std::int32_t productId, std::string authToken, std::int32_t campainId);
    void SendGachaList();
    void SendGachaExec(std::int64_t ticketId, std::int32_t gachaId, std::int32_t gachaRotationId,
                       const GameConfigData& gameConfigData);
    void SendBuyGacha(std::int32_t gachaId, std::int32_t gachaSetId, std::string authToken, std::int32_t discountId);
    // Two group IDs stand between the token and the discount, so discountId is the sixth argument
    // here but the fourth in SendBuyGacha and SendFreeGacha.
    void SendBuyStepUpGacha(std::int32_t gachaId, std::int32_t gachaSetId, std::string authToken,
                            std::int32_t groupGachaId, std::int32_t siteGroupGachaId, std::int32_t discountId);
    // Has the same parameter list as SendBuyGacha, so only the name separates a free draw from a
    // purchase.
    void SendFreeGacha(std::int32_t gachaId, std::int32_t gachaSetId, std::string authToken, std::int32_t discountId);
    void SendBoxGachaItemList(std::int32_t boxGachaId);
    void SendBoxGachaItemGet(std::int32_t boxGachaId, std::int32_t orderCount);
    void SendBoxGachaReset(std::int32_t boxGachaId);
    void SendNpcShopCharge(std::int32_t shopId);

    // Casino, card game, fishing, mining and treasure maps
    void SendCasinoBlackjackEnterReq();
    void SendCasinoBlackjackPlayReq(std::int32_t costMedal);
    // Takes an action type in addition to the action in its name, as SendCasinoBlackjackStandReq
    // does, so the caller has to choose both consistently.
    void SendCasinoBlackjackHitReq(CasinoBlackjackActionType actionType);
    void SendCasinoBlackjackStandReq(CasinoBlackjackActionType actionType);
    void SendCasinoBlackjackPlayJudgmentReq();
    void SendCasinoBlackjackAgainReq();
    void SendCasinoBlackjackChageBetReq();
    void SendCasinoBlackjackExitReq();
    void SendCasinoRouletteEnterReq();
    // The roulette requests after the entry all take the roomID, so the caller has to keep it
    // until the exit.
    void SendCasinoRouletteBetReq(const CasinoRouletteBetPointParameter& betPoint, std::int32_t roomID);
    void SendCasinoRouletteBetErasureReq(std::int32_t roomID);
    void SendCasinoRouletteRouletteStartReq(std::int32_t roomID);
    void SendCasinoRouletteRewardReq(std::int32_t roomID);
    void SendCasinoRouletteRetryReq(std::int32_t roomID);
    void SendCasinoRouletteExitReq(std::int32_t roomID);
    void SendCasinoNumbersGetBuyNumberList(std::int32_t numbersId);
    // number is a list of bytes, like numbers in SendCasinoNumbersGetReward, so each entry is
    // limited to 0 to 255.
    void SendCasinoNumbersBuyNumber(std::int32_t numbersId, std::vector<std::uint8_t> number, std::int32_t heldTime);
    void SendCasinoNumbersGetReward(std::int32_t numbersId, std::vector<std::uint8_t> numbers, std::int32_t heldTime);
    void SendCasinoNumbersGetExchangeNumberList(std::int32_t numbersId);
    void SendCasinoSlotEnterReq();
    // A larger integer is narrowed to one byte: 256 would arrive as 0.
    void SendCasinoSlotEnterConfirmReq(std::uint8_t seatId);
    void SendCasinoSlotStartReq();
    void SendCasinoSlotResultReq(std::vector<std::uint8_t> index);
    void SendCasinoSlotExitReq();
    void SendZephCardBattleInviteReq(std::int32_t characterID, ZephCardBattleRule gameRule, bool isNpc);
    void SendZephCardBattleInviteCancelReq();
    void SendZephCardBattleInviteResultReq(std::int32_t characterID, bool isAccept);
    void SendZephCardBattleReceiveCardListReq();
    void SendZephCardBattleReceiveCardDeckReq();
    void SendZephCardBattleDeckSelectionReq(std::int32_t deckIndex);
    void SendZephCardBattleCardSelectionReq(std::int32_t cardID);
    void SendZephCardBattleBattleJudgeReq();
    void SendZephCardBattleRewardReq();
    void SendZephCardBattleRetryReq(bool isRetry);
    void SendZephCardBattleExit();
    void SendZephCardBattleUpdateCardDeckReq(std::vector<std::int32_t> cardIds, std::int32_t deckIndex);
    void SendGetLotteryNumberList(std::int32_t zephLotteryId);
    void SendPlayLottery(std::int32_t zephLotteryId, std::int32_t orderCount, const GameConfigData& gameConfigData);
    void SendFishList();
    // Four std::int32_t values follow the 64-bit ID of the bait. Only their order distinguishes
    // the catch, its size and the two fishing IDs.
    void SendTryFishing(std::int64_t fishingBaitUID, std::int32_t catchId, std::int32_t fishSize,
                        std::int32_t fishingId, std::int32_t fishingDropId, const GameConfigData& gameConfigData);
    void SendTryMining(std::int64_t miningToolUID, std::int32_t rewardId, std::int32_t quantity,
                       const GameConfigData& gameConfigData);
    void SendTreasureHuntGetTradeParam(std::int64_t costUniqueItemId);
    void SendTreasureHuntGetTreasure(std::int64_t costUniqueItemId);
    void SendTreasureHuntGetMap(std::int64_t checkUniqueItemId);
    // Both IDs are 64 bits wide. Swapping them would name the wrong item for removal.
    void SendTreasureHuntChangeMap(std::int64_t checkUniqueItemId, std::int64_t removeUniqueItemId);

private:
    // Appends a new request to the queue, and returns it to be filled in.
    template <class Request>
    Request& Add() {
        // Without parentheses, new leaves scalar members that have no initializer of their own
        // undefined, so the caller has to set them. The pointer keeps the concrete type, which the
        // return value needs.
        auto* const added = new Request; // hundreds of smart pointer types would slow down compilation
        // Ownership passes to the queue before the fields are filled in. If appending throws, the
        // unique_ptr still deletes the request. Request must derive publicly from
        // RequestPacketBase, whose destructor must be virtual because the deletion goes through
        // the base.
        AddPacket(std::unique_ptr<const RequestPacketBase>(added));
        // The reference survives further additions, since the deque holds only pointers. It
        // dangles once Send has removed the request, so don't store it.
        return *added;
    }
    // Appends a new request with this operation to the queue, and returns it to be filled in.
    template <class Request>
    Request& Add(decltype(Request::Operation) operation) {
        // Request can't be deduced from the decltype parameter, so callers have to name it, as in
        // this call. For a Request without an Operation member, this overload drops out and the
        // one without arguments remains usable.
        Request& added = Add<Request>();
        // operation is already a private copy, so moving it hands over any strings or lists it
        // contains without copying them again.
        added.Operation = std::move(operation);
        return added;
    }

    // The oldest request is at the front. If A, B and C are waiting and the connection accepts A
    // but refuses B, Send removes A, returns true and leaves B and C, and the next call starts
    // with B. The elements are pointers to the base because requests of different types share one
    // queue.
    std::deque<std::unique_ptr<const RequestPacketBase>> _sendCommands;
};

} // namespace game

#pragma once

#include <cstdint>
#include <deque>
#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace game {

class GameConfigData;
class PeerConnection;
struct CasinoRouletteBetPointParameter;
struct ContactListDataElement;
struct DealingTradePacketParameter;
struct DealingTradePacketParameter2;
struct HousingEditObjectParameter;
struct HousingEditRoomParameter;
struct ItemUniqueIdWithStackParameter;
struct MstIdWithStackParameter;
struct PartnerActionUserData;
struct PartnerBuildUpCostParameter;
struct PartyRecruitParameter;
struct RequestPacketBase;
enum class AutoBondModeChangeType;
enum class BanLevel;
enum class BondPermissionType;
enum class BondRecruitmentType;
enum class CasinoBlackjackActionType;
enum class ChatType;
enum class DealingState;
enum class PartyRecruitListSortId;
enum class SearchRoomListCategory;
enum class SortCategoryParameter;
enum class ZephCardBattleRule;

// Requests on their way to the game server, sent in the order in which they came. Each Send... queues one request; the
// field's network controller hands them over once a frame.
class NetworkCommandBuffer {
public:
    NetworkCommandBuffer();
    ~NetworkCommandBuffer();

    void AddPacket(std::unique_ptr<const RequestPacketBase> request);
    // Hands over what the peer takes; the rest waits for the next time. False when it has taken nothing. A request that
    // can't be written is dropped.
    bool Send(PeerConnection& peer);

    // Rides, runes, trophies and the partner
    void SendCharacterRideListReq();
    void SendCharacterRideStart(std::int32_t rideMasterId);
    void SendCharacterRideActive(std::int32_t rideMasterId);
    void SendCharacterRideOpen(std::int32_t rideMasterId, std::int64_t itemUniqueId);
    void SendCharacterRideLimitBreak(std::int32_t rideMasterId, std::vector<std::int64_t> itemUniqueIds);
    void SendCharacterRideLookOpen(std::int32_t rideMasterId, std::int32_t avatarLookId, std::int64_t itemUniqueId);
    void SendCharacterRideLookChange(std::int32_t rideMasterId, std::int32_t avatarLookId);
    void SendCharacterRideGetHarvestReq(std::optional<std::int64_t> itemUniqueId = std::nullopt);
    void SendRuneGetRuneListReq();
    void SendRuneUsableRuneMenuReq();
    void SendRuneOpenRuneReq(std::int32_t runeId, std::vector<ItemUniqueIdWithStackParameter> costItems);
    void SendRuneEquipRuneReq(std::int32_t runeId, std::int32_t characterId);
    void SendRuneRemoveEquipRuneReq(std::int32_t runeId, std::int32_t characterId);
    void SendRuneLimitBreakReq(std::int32_t runeId, std::vector<ItemUniqueIdWithStackParameter> costItems);
    void SendTrophyListReq();
    void SendTrophySet(std::int32_t characterId, std::int32_t trophyId);
    void SendPartnerBuildState();
    void SendPartnerBuildUp(std::vector<PartnerBuildUpCostParameter> selectItem);
    void SendPartnerBuildUpLimitBreak(const PartnerBuildUpCostParameter& selectItem);
    void SendPartnerBuildReset();
    void SendPartnerPresent(std::vector<ItemUniqueIdWithStackParameter> items);
    void SendUpdatePartnerActionReq(const PartnerActionUserData& data);
    void SendUpdatePartnerActionBigdataReq(std::int32_t tallyId, bool isFirstAnswer);
    void SendFriendAttract(std::int32_t partnerID);

    // Parties, what players tell each other, and trades between them
    void SendPartyList(const GameConfigData& gameConfigData);
    void SendPartyChangeLeader(std::int32_t characterId);
    void SendPartyStartRecruit(const PartyRecruitParameter& recruitParam);
    void SendPartyChangeRecruit(const PartyRecruitParameter& recruitParam);
    void SendPartyEndRecruit();
    void SendPartyGetRecruitListReq(std::int32_t startIndex, std::int32_t endIndex, PartyRecruitListSortId sortType);
    void SendPartyRecruitApplication(std::int32_t partyId);
    void SendPartyGetOwnRecruitReq();
    void SendPartyInvite(std::int32_t targetId);
    void SendPartyJoin(bool result, std::int32_t partyId);
    void SendPartyLeave(std::int32_t characterId);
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
    void SendDealingItemChoice(std::int32_t dealingId, DealingTradePacketParameter2 dealingItemList);
    void SendNoticeBoardPost(std::int32_t id, std::string text, bool isNameSign);
    void SendNoticeBoardGetLog(std::int32_t id);

    // Guilds
    void SendBondMyList();
    void SendBondCreate(std::string bondName);
    void SendBondChangeActive(std::int32_t bondID);
    void SendBondDetail(std::int32_t bondID);
    void SendBondInvite(std::int32_t targetID, std::int32_t bondID);
    void SendBondConfirm(std::int32_t bondID, bool joinFlag);
    void SendBondExpulsion(std::int32_t targetID, std::int32_t bondID);
    void SendBondLeave(std::int32_t bondID);
    void SendBondModifyRole(std::int32_t targetID, std::int32_t bondID); // makes a leader a member and back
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
    void SendBondHideoutSetSoloSupport(std::vector<MstIdWithStackParameter> targetParams);
    void SendBondHideoutGetMissionList();
    void SendBondHideoutRewardMission(std::vector<MstIdWithStackParameter> targetParams);
    void SendBondHideoutGetSoloMissionList();
    void SendBondHideoutRewardSoloMission(std::vector<MstIdWithStackParameter> targetParams);
    void SendBondHideoutGetExchangeShopList();
    void SendBondHideoutGetSoloExchangeShopList();
    void SendBondHideoutUseExchangeShop(std::vector<MstIdWithStackParameter> targetParams);
    void SendBondHideoutUseSoloExchangeShop(std::vector<MstIdWithStackParameter> targetParams);

    // Houses, the market and shops
    void SendHousingRoomsDataReq();
    void SendHousingCreateRoom(HousingEditRoomParameter editRoom, std::int32_t divPacketNum = 0);
    void SendHousingDeleteRoom(std::int32_t roomId);
    void SendHousingReplaceRoom(std::int32_t floor1, std::int32_t number1, std::int32_t floor2, std::int32_t number2);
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
    void SendMarketTradeIn(std::vector<ItemUniqueIdWithStackParameter> tradeInItems);
    void SendMarketTradeInFix();
    void SendMarketExhibitItem(std::int64_t uniqueID, std::int32_t stack, std::int32_t price, bool arrowKariGold);
    void SendMarketExhibitFix();
    void SendMarketCollectSoldPrice(std::int64_t exhibitID);
    void SendMarketCollectSoldPriceFix();
    void SendMarketExhibitCancel(std::int64_t exhibitID, std::int32_t remainingMinute);
    void SendMarketExhibitCancelFix();
    void SendMarketBuy(std::int64_t exhibitID);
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
    void SendBuyStepUpGacha(std::int32_t gachaId, std::int32_t gachaSetId, std::string authToken,
                            std::int32_t groupGachaId, std::int32_t siteGroupGachaId, std::int32_t discountId);
    void SendFreeGacha(std::int32_t gachaId, std::int32_t gachaSetId, std::string authToken, std::int32_t discountId);
    void SendBoxGachaItemList(std::int32_t boxGachaId);
    void SendBoxGachaItemGet(std::int32_t boxGachaId, std::int32_t orderCount);
    void SendBoxGachaReset(std::int32_t boxGachaId);
    void SendNpcShopCharge(std::int32_t shopId);

    // The casino, the card game, fishing, mining and treasure maps
    void SendCasinoBlackjackEnterReq();
    void SendCasinoBlackjackPlayReq(std::int32_t costMedal);
    void SendCasinoBlackjackHitReq(CasinoBlackjackActionType actionType);
    void SendCasinoBlackjackStandReq(CasinoBlackjackActionType actionType);
    void SendCasinoBlackjackPlayJudgmentReq();
    void SendCasinoBlackjackAgainReq();
    void SendCasinoBlackjackChageBetReq();
    void SendCasinoBlackjackExitReq();
    void SendCasinoRouletteEnterReq();
    void SendCasinoRouletteBetReq(const CasinoRouletteBetPointParameter& betPoint, std::int32_t roomID);
    void SendCasinoRouletteBetErasureReq(std::int32_t roomID);
    void SendCasinoRouletteRouletteStartReq(std::int32_t roomID);
    void SendCasinoRouletteRewardReq(std::int32_t roomID);
    void SendCasinoRouletteRetryReq(std::int32_t roomID);
    void SendCasinoRouletteExitReq(std::int32_t roomID);
    void SendCasinoNumbersGetBuyNumberList(std::int32_t numbersId);
    void SendCasinoNumbersBuyNumber(std::int32_t numbersId, std::vector<std::uint8_t> number, std::int32_t heldTime);
    void SendCasinoNumbersGetReward(std::int32_t numbersId, std::vector<std::uint8_t> numbers, std::int32_t heldTime);
    void SendCasinoNumbersGetExchangeNumberList(std::int32_t numbersId);
    void SendCasinoSlotEnterReq();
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
    void SendTryFishing(std::int64_t fishingBaitUID, std::int32_t catchId, std::int32_t fishSize,
                        std::int32_t fishingId, std::int32_t fishingDropId, const GameConfigData& gameConfigData);
    void SendTryMining(std::int64_t miningToolUID, std::int32_t rewardId, std::int32_t quantity,
                       const GameConfigData& gameConfigData);
    void SendTreasureHuntGetTradeParam(std::int64_t costUniqueItemId);
    void SendTreasureHuntGetTreasure(std::int64_t costUniqueItemId);
    void SendTreasureHuntGetMap(std::int64_t checkUniqueItemId);
    void SendTreasureHuntChangeMap(std::int64_t checkUniqueItemId, std::int64_t removeUniqueItemId);

private:
    // A new request at the end of the queue, to be filled in.
    template <class Request>
    Request& Add() {
        auto request = std::make_unique<Request>();
        Request& added = *request;
        AddPacket(std::move(request));
        return added;
    }
    // The same for a request that serves several operations.
    template <class Request>
    Request& Add(decltype(Request::Operation) operation) {
        Request& added = Add<Request>();
        added.Operation = std::move(operation);
        return added;
    }

    std::deque<std::unique_ptr<const RequestPacketBase>> _sendCommands;
};

} // namespace game

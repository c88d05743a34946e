#include "core/const/NetworkVersionConstant.h"
#include "data/player/GameConfigData.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/CasinoMessages.h"
#include "net/message/activity/CollectionMessages.h"
#include "net/message/activity/FieldServiceMessages.h"
#include "net/message/activity/ZephMessages.h"
#include "net/message/item/TradeMessages.h"

namespace game {

void NetworkCommandBuffer::SendCasinoBlackjackEnterReq() {
    Add<CasinoBlackjackReq>(CasinoBlackjackOperationCode::Enter);
}

void NetworkCommandBuffer::SendCasinoBlackjackPlayReq(std::int32_t costMedal) {
    Add<CasinoBlackjackReq>(CasinoBlackjackOperationCode::Play).CostMedal = costMedal;
}

void NetworkCommandBuffer::SendCasinoBlackjackHitReq(CasinoBlackjackActionType actionType) {
    Add<CasinoBlackjackReq>(CasinoBlackjackOperationCode::Hit).ActionType = actionType;
}

void NetworkCommandBuffer::SendCasinoBlackjackStandReq(CasinoBlackjackActionType actionType) {
    Add<CasinoBlackjackReq>(CasinoBlackjackOperationCode::Stand).ActionType = actionType;
}

void NetworkCommandBuffer::SendCasinoBlackjackPlayJudgmentReq() {
    Add<CasinoBlackjackReq>(CasinoBlackjackOperationCode::PlayJudgment);
}

void NetworkCommandBuffer::SendCasinoBlackjackAgainReq() {
    Add<CasinoBlackjackReq>(CasinoBlackjackOperationCode::Again);
}

void NetworkCommandBuffer::SendCasinoBlackjackChageBetReq() {
    Add<CasinoBlackjackReq>(CasinoBlackjackOperationCode::ChangeBet);
}

void NetworkCommandBuffer::SendCasinoBlackjackExitReq() { Add<CasinoBlackjackReq>(CasinoBlackjackOperationCode::Exit); }

void NetworkCommandBuffer::SendCasinoRouletteEnterReq() { Add<CasinoRouletteReq>(CasinoRouletteOperationCode::Enter); }

void NetworkCommandBuffer::SendCasinoRouletteBetReq(const CasinoRouletteBetPointParameter& betPoint,
                                                    std::int32_t roomID) {
    auto& request = Add<CasinoRouletteReq>(CasinoRouletteOperationCode::Bet);
    request.betPoint = betPoint;
    request.RoomId = roomID;
}

void NetworkCommandBuffer::SendCasinoRouletteBetErasureReq(std::int32_t roomID) {
    Add<CasinoRouletteReq>(CasinoRouletteOperationCode::BetErasure).RoomId = roomID;
}

void NetworkCommandBuffer::SendCasinoRouletteRouletteStartReq(std::int32_t roomID) {
    Add<CasinoRouletteReq>(CasinoRouletteOperationCode::RouletteStart).RoomId = roomID;
}

void NetworkCommandBuffer::SendCasinoRouletteRewardReq(std::int32_t roomID) {
    Add<CasinoRouletteReq>(CasinoRouletteOperationCode::Reward).RoomId = roomID;
}

void NetworkCommandBuffer::SendCasinoRouletteRetryReq(std::int32_t roomID) {
    Add<CasinoRouletteReq>(CasinoRouletteOperationCode::Retry).RoomId = roomID;
}

void NetworkCommandBuffer::SendCasinoRouletteExitReq(std::int32_t roomID) {
    Add<CasinoRouletteReq>(CasinoRouletteOperationCode::Exit).RoomId = roomID;
}

void NetworkCommandBuffer::SendCasinoNumbersGetBuyNumberList(std::int32_t numbersId) {
    Add<CasinoNumbersReq>(CasinoNumbersOperationCode::GetBuyNumberList).NumbersId = numbersId;
}

void NetworkCommandBuffer::SendCasinoNumbersBuyNumber(std::int32_t numbersId, std::vector<std::uint8_t> number,
                                                      std::int32_t heldTime) {
    auto& request = Add<CasinoNumbersReq>(CasinoNumbersOperationCode::BuyNumber);
    request.NumbersId = numbersId;
    request.SelectedNumber = std::move(number);
    request.HeldTimes = heldTime;
}

void NetworkCommandBuffer::SendCasinoNumbersGetReward(std::int32_t numbersId, std::vector<std::uint8_t> numbers,
                                                      std::int32_t heldTime) {
    auto& request = Add<CasinoNumbersReq>(CasinoNumbersOperationCode::GetReward);
    request.NumbersId = numbersId;
    request.SelectedNumber = std::move(numbers);
    request.HeldTimes = heldTime;
}

void NetworkCommandBuffer::SendCasinoNumbersGetExchangeNumberList(std::int32_t numbersId) {
    Add<CasinoNumbersReq>(CasinoNumbersOperationCode::GetExchangeNumberList).NumbersId = numbersId;
}

void NetworkCommandBuffer::SendCasinoSlotEnterReq() { Add<CasinoSlotReq>(CasinoSlotOperationCode::Enter); }

void NetworkCommandBuffer::SendCasinoSlotEnterConfirmReq(std::uint8_t seatId) {
    Add<CasinoSlotReq>(CasinoSlotOperationCode::EnterConfirm).enterParam.emplace().seatId = seatId;
}

void NetworkCommandBuffer::SendCasinoSlotStartReq() { Add<CasinoSlotReq>(CasinoSlotOperationCode::Start); }

void NetworkCommandBuffer::SendCasinoSlotResultReq(std::vector<std::uint8_t> index) {
    Add<CasinoSlotReq>(CasinoSlotOperationCode::Result).conditionParam.emplace().wheelIndex = std::move(index);
}

void NetworkCommandBuffer::SendCasinoSlotExitReq() { Add<CasinoSlotReq>(CasinoSlotOperationCode::Exit); }

void NetworkCommandBuffer::SendZephCardBattleInviteReq(std::int32_t characterID, ZephCardBattleRule gameRule,
                                                       bool isNpc) {
    auto& request = Add<ZephCardBattleReq>(ZephCardBattleOperationCode::SendBattleInvite);
    request.InviteParam->targetCharacterId = characterID;
    request.InviteParam->gameRule = gameRule;
    request.InviteParam->isNpc = isNpc;
}

void NetworkCommandBuffer::SendZephCardBattleInviteCancelReq() {
    Add<ZephCardBattleReq>(ZephCardBattleOperationCode::SendBattleInviteCancel).InviteParam.reset();
}

void NetworkCommandBuffer::SendZephCardBattleInviteResultReq(std::int32_t characterID, bool isAccept) {
    auto& request = Add<ZephCardBattleReq>(ZephCardBattleOperationCode::BattleInviteResult);
    request.InviteParam->targetCharacterId = characterID;
    request.InviteParam->isAccept = isAccept;
}

void NetworkCommandBuffer::SendZephCardBattleReceiveCardListReq() {
    Add<ZephCardBattleReq>(ZephCardBattleOperationCode::ReceiveCardList);
}

void NetworkCommandBuffer::SendZephCardBattleReceiveCardDeckReq() {
    Add<ZephCardBattleReq>(ZephCardBattleOperationCode::ReceiveCardDeck);
}

void NetworkCommandBuffer::SendZephCardBattleDeckSelectionReq(std::int32_t deckIndex) {
    Add<ZephCardBattleReq>(ZephCardBattleOperationCode::DeckSelection).CardDeckNumber =
        static_cast<std::uint8_t>(deckIndex);
}

void NetworkCommandBuffer::SendZephCardBattleCardSelectionReq(std::int32_t cardID) {
    Add<ZephCardBattleReq>(ZephCardBattleOperationCode::CardSelection).CardId.emplace({cardID});
}

void NetworkCommandBuffer::SendZephCardBattleBattleJudgeReq() {
    Add<ZephCardBattleReq>(ZephCardBattleOperationCode::BattleJudg);
}

void NetworkCommandBuffer::SendZephCardBattleRewardReq() {
    Add<ZephCardBattleReq>(ZephCardBattleOperationCode::Reward);
}

void NetworkCommandBuffer::SendZephCardBattleRetryReq(bool isRetry) {
    Add<ZephCardBattleReq>(ZephCardBattleOperationCode::Retry).InviteParam->isAccept = isRetry;
}

void NetworkCommandBuffer::SendZephCardBattleExit() { Add<ZephCardBattleReq>(ZephCardBattleOperationCode::Exit); }

void NetworkCommandBuffer::SendZephCardBattleUpdateCardDeckReq(std::vector<std::int32_t> cardIds,
                                                               std::int32_t deckIndex) {
    auto& request = Add<ZephCardBattleReq>(ZephCardBattleOperationCode::UpdateCardDeck);
    request.CardDeckNumber = static_cast<std::uint8_t>(deckIndex);
    request.CardId = std::move(cardIds);
}

void NetworkCommandBuffer::SendGetLotteryNumberList(std::int32_t zephLotteryId) {
    auto& request = Add<ZephLotteryReq>();
    request.OperationBinary = ZephLotteryOperationCode::GetLotteryNumberList;
    request.ZephLotteryId = zephLotteryId;
}

void NetworkCommandBuffer::SendPlayLottery(std::int32_t zephLotteryId, std::int32_t orderCount,
                                           const GameConfigData& gameConfigData) {
    auto& request = Add<ZephLotteryReq>();
    request.OperationBinary = ZephLotteryOperationCode::PlayLottery;
    request.ZephLotteryId = zephLotteryId;
    if (gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::SendPlayZephLotteryMultiplesItemEfficientVer))
        request.OrderCount = orderCount;
}

void NetworkCommandBuffer::SendFishList() { Add<FishingListReq>(); }

void NetworkCommandBuffer::SendTryFishing(std::int64_t fishingBaitUID, std::int32_t catchId, std::int32_t fishSize,
                                          std::int32_t fishingId, std::int32_t fishingDropId,
                                          const GameConfigData& gameConfigData) {
    auto& request = Add<TryFishingReq>();
    request.FishingBaitUID = fishingBaitUID;
    request.CatchID = catchId;
    request.Size = fishSize;
    if (gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::SendFishingVerificationInfoVer)) {
        request.FishingID = fishingId;
        request.FishingDropID = fishingDropId;
    }
}

void NetworkCommandBuffer::SendTryMining(std::int64_t miningToolUID, std::int32_t rewardId, std::int32_t quantity,
                                         const GameConfigData& gameConfigData) {
    auto& request = Add<TryMiningReq>();
    request.MiningToolUID = miningToolUID;
    request.CatchID = rewardId;
    if (gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::MiningSelectQuantityVer))
        request.Quantity = quantity;
}

void NetworkCommandBuffer::SendTreasureHuntGetTradeParam(std::int64_t costUniqueItemId) {
    Add<TreasureHuntReq>(TreasureHuntOperationCode::GetTreasureTradeParam).RemoveItemUniqueId = costUniqueItemId;
}

void NetworkCommandBuffer::SendTreasureHuntGetTreasure(std::int64_t costUniqueItemId) {
    Add<TreasureHuntReq>(TreasureHuntOperationCode::GetTreasure).RemoveItemUniqueId = costUniqueItemId;
}

void NetworkCommandBuffer::SendTreasureHuntGetMap(std::int64_t checkUniqueItemId) {
    Add<TreasureHuntReq>(TreasureHuntOperationCode::GetTreasureHuntMapID).CheckItemUniqueId = checkUniqueItemId;
}

void NetworkCommandBuffer::SendTreasureHuntChangeMap(std::int64_t checkUniqueItemId, std::int64_t removeUniqueItemId) {
    auto& request = Add<TreasureHuntReq>(TreasureHuntOperationCode::ChangeTreasureHuntMapID);
    request.CheckItemUniqueId = checkUniqueItemId;
    request.RemoveItemUniqueId = removeUniqueItemId;
}

} // namespace game

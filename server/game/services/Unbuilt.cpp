/*
 * Answers requests with a refusal or an empty result and leaves the player's stored data
 * untouched. Small handler templates build an event, fill in a result code or the operation asked
 * for, and send it; the group functions below them bind these handlers to request types by theme.
 * AddUnbuilt runs the groups and is the one function visible outside. A handler that takes its
 * concrete request type is passed to Services::On as it is, whereas one that takes
 * RequestPacketBase needs the request type spelled out in On<...>, since its signature doesn't
 * reveal it.
 */
#include "net/message/SortIdMessages.h"
#include "net/message/activity/CasinoMessages.h"
#include "net/message/activity/CollectionMessages.h"
#include "net/message/activity/FieldServiceMessages.h"
#include "net/message/activity/HousingEditMessages.h"
#include "net/message/activity/HousingMessages.h"
#include "net/message/activity/JobMessages.h"
#include "net/message/activity/ZephMessages.h"
#include "net/message/battle/BattleEntryMessages.h"
#include "net/message/battle/BattleHelpMessages.h"
#include "net/message/battle/BattleStartMessages.h"
#include "net/message/battle/GroupMessages.h"
#include "net/message/battle/RaidMessages.h"
#include "net/message/bond/BondContributionMessages.h"
#include "net/message/bond/BondHideoutMessages.h"
#include "net/message/bond/BondMessages.h"
#include "net/message/bond/BondRecruitmentMessages.h"
#include "net/message/item/DeliveryMessages.h"
#include "net/message/item/ItemStorageMessages.h"
#include "net/message/item/RuneMessages.h"
#include "net/message/item/SmithingMessages.h"
#include "net/message/item/TradeMessages.h"
#include "net/message/shop/BazarMessages.h"
#include "net/message/shop/BoxGachaMessages.h"
#include "net/message/shop/GachaMessages.h"
#include "net/message/shop/ShopMessages.h"
#include "net/message/shop/WebApiResponse.h"
#include "net/message/social/DealingMessages.h"
#include "net/message/social/FriendMessages.h"
#include "net/message/social/PartnerMessages.h"
#include "net/message/social/PartyMessages.h"
#include "server/game/Inventory.h"

// What this server doesn't do yet is refused, so that no menu waits for ever. A service that answers a request comes
// before the line for it here.

namespace server {
namespace {

using namespace game;

// Finds the class that a pointer to a data member belongs to. This primary template has no body,
// so an argument that isn't such a pointer fails to compile.
template <class Member>
struct OwnerOf;
template <class Owner, class Field>
struct OwnerOf<Field Owner::*> {
    using Type = Owner;
};
// Owner<&BuyStoreEvent::Result> is BuyStoreEvent, so a handler needs just the member and not the
// event type as well. The pointer's type names the class that declares the member: if a field is
// inherited, &Derived::field yields the base class, and the base would be built and sent.
template <auto member>
using Owner = typename OwnerOf<decltype(member)>::Type;

// There is none of it; or a result that isn't set means that it can't be.
template <class Event>
void AnswerNothing(Player& player, const RequestPacketBase&) {
    // The event goes out with the defaults of its own type. Before using this for another request,
    // check in the message's header that those defaults read as an empty list or a failure, as
    // nothing here sets a result.
    player.Send(Event());
}

// The event type comes from the result member, and the code is fixed at compile time. For
// BuyGachaReq this sends a BuyGachaEvent whose Result is WebApiResponse::Failure. No other field
// is filled, so an ID in the request isn't repeated.
template <auto result, auto why>
void Refuse(Player& player, const RequestPacketBase&) {
    Owner<result> answer;
    answer.*result = why;
    player.Send(answer);
}

// Copies the requested operation into the answer and adds no result code, for events where the
// operation is all that gets set. Both types follow from the two member pointers, so the handler
// has a concrete request type and On needs no explicit one.
template <auto asked, auto operation>
void AnswerOperation(Player& player, const Owner<asked>& request) {
    Owner<operation> answer;
    answer.*operation = request.*asked;
    player.Send(answer);
}

// One of several operations.
template <auto asked, auto operation, auto result, auto why>
void RefuseOperation(Player& player, const Owner<asked>& request) {
    // The operation and result members must belong to the same event, because both are applied to
    // this one object; a pair taken from two events doesn't compile. The operation is echoed
    // because one event type serves several operations and the receiver has to tell which of them
    // failed.
    Owner<result> answer;
    answer.*operation = request.*asked;
    answer.*result = why;
    player.Send(answer);
}

// For requests of their own type that are nevertheless answered with the general
// InventoryUpdateEvent. The trade type is a template argument because RequestPacketBase offers no
// field to copy it from.
template <TradeType type>
void RefuseItems(Player& player, const RequestPacketBase&) {
    InventoryUpdateEvent answer;
    answer.tradeType = type;
    answer.responseCode = InventoryUpdateResponseCode::Failure;
    player.Send(answer);
}

// Unlike RefuseItems, this reads the trade type and both IDs from the request, so one handler
// covers whatever trade type arrives and the answer can be matched to what was asked.
void RefuseInventory(Player& player, const InventoryUpdateReq& request) {
    InventoryUpdateEvent answer;
    answer.tradeType = request.tradeType;
    answer.tradeId = request.tradeId;
    answer.tradeSubId = request.tradeSubId;
    answer.responseCode = InventoryUpdateResponseCode::Failure;
    player.Send(answer);
}

void RefuseTrade(Player& player, const TradeReq& request) {
    TradeEvent answer;
    answer.tradeType = request.tradeType;
    answer.tradeId = request.tradeId;
    answer.tradeSubId = request.tradeSubId;
    // The same code is sent for every trade type, not just for quest rewards.
    answer.responseCode = TradeEventResponseCode::FailQuestReward;
    player.Send(answer);
}

// The dealing requests share one refusal event, and its request field is what tells them apart.
// Each registration must therefore name the DealingRequest value that belongs to its request type.
template <DealingRequest asked>
void RefuseDealing(Player& player, const RequestPacketBase&) {
    DealingRefusalEvent answer;
    answer.request = asked;
    answer.response = DealingResponse::PartnerNotAvailable;
    player.Send(answer);
}

// Works like RefuseDealing: one event for several friend requests, told apart by Request, with
// AccessIsBusy as the common response.
template <FriendRequest asked>
void RefuseFriend(Player& player, const RequestPacketBase&) {
    FriendRefusalEvent answer;
    answer.Request = asked;
    answer.Response = FriendResponse::AccessIsBusy;
    player.Send(answer);
}

// Answers in two events, first the number of pages and then the list, to which no follower is ever
// added.
void ListNoFollowers(Player& player, const FriendCollectionReq&) {
    FriendCollectionEvent answer;
    // The header is optional and must be created before the lines below go through the arrow
    // operator.
    answer.Header.emplace().Operation = FriendCollectionHeaderOperationCode::FollowerPageNum;
    answer.Header->PageNum = 1;
    player.Send(answer);
    // The same object is reused, so the second event still carries page number 1 from the first.
    answer.Header->Operation = FriendCollectionHeaderOperationCode::FollowerList;
    player.Send(answer);
}

// Creates the parameter block and the number block inside it with default contents, so the answer
// holds both blocks even though there is nothing to count.
void ShowEmptyRewardBox(Player& player, const SortIdReq& request) {
    SortIdEvent answer;
    answer.OperationBinary = request.OperationBinary;
    answer.TemporaryRewardBoxParam.emplace().NumberParam.emplace();
    // The request may come without this block; the operation in the answer then keeps its default
    // instead of being read from an empty optional.
    if (request.TemporaryRewardBoxParam)
        answer.TemporaryRewardBoxParam->Operation = request.TemporaryRewardBoxParam->Operation;
    player.Send(answer);
}

// Covers bag updates, trades, deliveries, the item storage and the temporary reward box.
void RefuseItemsAndTrades(Services& services) {
    services.On(RefuseInventory);
    services.On(RefuseTrade);
    services.On<GetSurpriseItemPresentReq>(RefuseItems<TradeType::SurpriseItemPresent>);
    services.On<RecieveDeliveryReq>(RefuseItems<TradeType::RecieveDelivery>);
    services.On<TryFishingReq>(RefuseItems<TradeType::Fishing>);
    // Two different requests, this one and the paged one below, are answered with the same empty
    // delivery box event.
    services.On<ReferenceDeliveryBoxReq>(AnswerNothing<ReferenceDeliveryBoxEvent>);
    services.On<ItemPresentBoxPageReq>(AnswerNothing<ReferenceDeliveryBoxEvent>);
    // AddWarehouse also registers handlers for this request and for the page request below. By the
    // rule at the top of the file it has to come before AddUnbuilt, or the player would see an
    // empty storage.
    services.On<ItemStorageNumReq>(AnswerNothing<ItemStorageNumEvent>);
    services.On<ItemStorageListPageReq>(AnswerNothing<ItemStorageListPageEvent>);
    services.On<ItemStorageExtendReq>(Refuse<&ItemStorageExtendEvent::Result, WebApiResponse::NotExtendable>);
    // This form of On ties the handler to one value of OperationBinary, so the line concerns the
    // reward box operation and not SortIdReq as a whole.
    services.On(&SortIdReq::OperationBinary, SortIdOperationCode::TemporaryRewardBox, ShowEmptyRewardBox);
}

// Reference and list requests get an empty event, while purchases get an explicit failure.
// AddWebShop has its own handlers for BuyStoreReq and the two third currency requests, so these
// lines are its fallback.
void RefuseShops(Services& services) {
    services.On<BuyStoreReq>(Refuse<&BuyStoreEvent::Result, WebApiResponse::Failure>);
    services.On<BuyGachaReq>(Refuse<&BuyGachaEvent::Result, WebApiResponse::Failure>);
    services.On<ReferenceThirdCurrencyShopReq>(AnswerNothing<ReferenceThirdCurrencyShopEvent>);
    services.On<BuyThirdCurrencyShopReq>(
        Refuse<&BuyThirdCurrencyShopEvent::Result, InventoryUpdateResponseCode::Failure>);
    services.On<GachaListReq>(AnswerNothing<GachaListEvent>);
    // The three versions of the draw request share one answer event, so a changed refusal has to
    // be changed in all three lines.
    services.On<GachaExecReq>(Refuse<&GachaExecEvent::Result, GachaResult::FailureUnknown>);
    services.On<GachaExecReq2>(Refuse<&GachaExecEvent::Result, GachaResult::FailureUnknown>);
    services.On<GachaExecReq3>(Refuse<&GachaExecEvent::Result, GachaResult::FailureUnknown>);
    services.On<BoxGachaItemListReq>(AnswerNothing<BoxGachaItemListEvent>);
    services.On<BoxGachaItemGetReq>(Refuse<&BoxGachaItemGetEvent::Result, BoxGachaItemGetResult::EmptyGachaBox>);
    services.On<BoxGachaResetReq>(AnswerNothing<BoxGachaResetEvent>);

    using Failure = BazarAccessEvent::BazarResultCode;
    // Failure is the alias for the enum declared in BazarAccessEvent, so Failure::Failure is its
    // enumerator of that name. Other events below are given the same enum, but some have a
    // BazarResultCode of their own, and the two can't be exchanged freely.
    services.On<BazarAccessReq>(Refuse<&BazarAccessEvent::result, Failure::Failure>);
    services.On<BazarPersonalExhibitionReq>(AnswerNothing<BazarPersonalExhibitionEvent>);
    services.On<BazarSearchItemReq>(AnswerNothing<BazarSearchItemEvent>);
    services.On<BazarTradeInPriceReq>(AnswerNothing<BazarTradeInPriceEvent>);
    services.On<BazarTradeInReq>(Refuse<&BazarTradeInEvent::result, BazarTradeInEvent::BazarResultCode::NotFoundItem>);
    services.On<BazarTradeInFixReq>(Refuse<&BazarTradeInFixEvent::result, Failure::Failure>);
    services.On<BazarExhibitItemReq>(
        Refuse<&BazarExhibitItemEvent::Result, BazarExhibitItemEvent::BazarResultCode::NotFoundItem>);
    services.On<BazarExhibitItemFixReq>(Refuse<&BazarExhibitItemFixEvent::result, Failure::Failure>);
    services.On<BazarExhibitCancelReq>(
        Refuse<&BazarExhibitCancelEvent::Result, BazarExhibitCancelEvent::BazarResultCode::Unknown>);
    // The Fix event takes its code from the enum nested in BazarExhibitCancelEvent, the event of
    // the step before it. The purchase pair below follows the same pattern with
    // BazarExhibitBuyEvent.
    services.On<BazarExhibitCancelFixReq>(
        Refuse<&BazarExhibitCancelFixEvent::result, BazarExhibitCancelEvent::BazarResultCode::Unknown>);
    services.On<BazarExhibitBuyReq>(
        Refuse<&BazarExhibitBuyEvent::result, BazarExhibitBuyEvent::BazarResultCode::NoExhibit>);
    services.On<BazarExhibitBuyFixReq>(
        Refuse<&BazarExhibitBuyFixEvent::result, BazarExhibitBuyEvent::BazarResultCode::NoExhibit>);
    services.On<BazarCollectSoldPriceReq>(Refuse<&BazarCollectSoldPriceEvent::Result, Failure::Failure>);
    services.On<BazarCollectSoldPriceFixReq>(Refuse<&BazarCollectSoldPriceFixEvent::Result, Failure::Failure>);
}

// Covers dealings between players, friends and contact blocking.
void RefuseCompany(Services& services) {
    services.On<DealingStartReq>(RefuseDealing<DealingRequest::Claimant>);
    services.On<DealingProgressReq>(RefuseDealing<DealingRequest::ProgressState>);
    services.On<DealingItemChoiceReq>(RefuseDealing<DealingRequest::ItemChoice>);
    services.On(ListNoFollowers);
    services.On<FriendAttractReq>(RefuseFriend<FriendRequest::Attract>);
    services.On<FriendRelationReq>(RefuseFriend<FriendRequest::Relation>);
    services.On<FriendTalkReq>(RefuseFriend<FriendRequest::Talk>);
    services.On<FriendUnreadLogReq>(RefuseFriend<FriendRequest::UnreadLog>);
    services.On<FriendPastLogReq>(RefuseFriend<FriendRequest::PastLog>);
    // Blocking goes through RefuseOperation because the request carries an operation that the
    // answer has to repeat.
    services.On(RefuseOperation<&CommunityContactBlockReq::Operation, &CommunityContactBlockEvent::Operation,
                                &CommunityContactBlockEvent::Result, CommunityContactBlockResult::Failure>);
}

// Lists come back empty, and actions fail with a code that says the guild, membership or
// recruitment doesn't exist, which agrees with the empty lists.
void RefuseGuilds(Services& services) {
    services.On<BondMyListReq>(AnswerNothing<BondMyListEvent>);
    services.On<BondCreateReq>(Refuse<&BondCreateEvent::Result, BondCreateEvent::BondCreateResult::ERROR_UNKNOWN>);
    services.On<BondDetailReq>(Refuse<&BondDetailEvent::Result, BondDetailEvent::BondDetailResult::ERROR_NOT_FOUND>);
    // The code comes from BondDetailEvent, because this event's result uses the enum declared
    // there.
    services.On<BondChangeActiveReq>(
        Refuse<&BondChangeActiveEvent::result, BondDetailEvent::BondDetailResult::ERROR_NOT_FOUND>);
    services.On<BondInviteReq>(
        Refuse<&BondInviteResponseEvent::result, BondInviteResponseEvent::BondInviteResponseResult::ERROR_NOT_FOUND>);
    // A confirmation is answered with CANCEL, whereas the neighbouring requests get an error code.
    services.On<BondConfirmReq>(Refuse<&BondConfirmEvent::result, BondConfirmEvent::BondConfirmResult::CANCEL>);
    services.On<BondLeaveReq>(Refuse<&BondLeaveEvent::result, BondLeaveEvent::BondLeaveResult::ERROR_NOT_FOUND>);
    services.On<BondExpulsionReq>(
        Refuse<&BondExplusionEvent::result, BondExplusionEvent::BondExpulsionResult::ERROR_NOT_FOUND>);
    services.On<BondModifyRoleReq>(
        Refuse<&BondModifyRoleEvent::result, BondModifyRoleEvent::BondModifyRoleResult::ERROR_NOT_AFFILIATION>);
    services.On<BondNoteMessageListReq>(AnswerNothing<BondNoteMessageListEvent>);
    services.On<BondRecruitmentReq>(Refuse<&BondRecruitmentEvent::Result, BondRecruitmentResult::NotRecruited>);
    services.On<BondRecruitmentReferenceReq>(AnswerNothing<BondRecruitmentReferenceEvent>);
    services.On<BondApplicationReq>(Refuse<&BondApplicationEvent::Result, BondApplicationResult::NotRecruited>);
    services.On<BondApplicationReferenceReq>(AnswerNothing<BondApplicationReferenceEvent>);
    services.On<BondApplicationApprovalReq>(
        Refuse<&BondApplicationApprovalEvent::Result, BondApplicationResult::NotApplicated>);
    services.On<AutoBondApplicationReq>(Refuse<&AutoBondInviteEvent::Result, BondApplicationResult::NotRecruited>);
    // Answered with the event that BondRecruitmentReq also gets, not with one of its own.
    services.On<AutoBondModeChangeReq>(Refuse<&BondRecruitmentEvent::Result, BondRecruitmentResult::NotRecruited>);
    services.On<BondContributionInfoReq>(AnswerNothing<BondContributionInfoEvent>);
    services.On<BondContributionReq>(
        Refuse<&BondContributionEvent::Result, BondContributionEvent::BondLevelUpResult::ERROR_NOT_FOUND>);
    services.On<BondDonationPointReq>(
        Refuse<&BondDonationPointEvent::Result, BondDonationPointEvent::BondDonationPointResult::ERROR_NOT_FOUND>);
    services.On<BondBuffListReq>(AnswerNothing<BondBuffListEvent>);
    services.On<BondExtendReq>(Refuse<&BondExtendEvent::Result, WebApiResponse::NotExtendable>);
    services.On(RefuseOperation<&BondHideoutReq::Operation, &BondHideoutEvent::Operation, &BondHideoutEvent::Result,
                                BondHideoutResult::NotAffiliation>);
}

void RefuseFights(Services& services) {
    services.On<TryPvPBattleReq>(AnswerNothing<ApplyPvPBattleInfoEvent>);
    // Only the operation is repeated here; the group finder below also gets a result code.
    services.On(AnswerOperation<&GroupBattleReq::Operation, &GroupBattleEvent::Operation>);
    services.On(RefuseOperation<&GroupFinderReq::Operation, &GroupFinderEvent::Operation, &GroupFinderEvent::Result,
                                GroupFinderMatchResult::OutOfInnerInterval>);
}

// The games repeat the operation and report failure. Housing requests get default events instead,
// without an explicit result code.
void RefusePastimes(Services& services) {
    services.On(RefuseOperation<&CasinoBlackjackReq::Operation, &CasinoBlackjackEvent::Operation,
                                &CasinoBlackjackEvent::Result, CasinoBlackjackResult::Failure>);
    services.On(RefuseOperation<&CasinoRouletteReq::Operation, &CasinoRouletteEvent::Operation,
                                &CasinoRouletteEvent::Result, CasinoRouletteResult::Failure>);
    services.On(RefuseOperation<&CasinoSlotReq::Operation, &CasinoSlotEvent::Operation, &CasinoSlotEvent::Result,
                                CasinoSlotResult::Failure>);
    services.On(RefuseOperation<&CasinoNumbersReq::Operation, &CasinoNumbersEvent::Operation,
                                &CasinoNumbersEvent::Result, CasinoNumbersResult::Failure>);
    services.On(RefuseOperation<&ZephCardBattleReq::Operation, &ZephCardBattleEvent::Operation,
                                &ZephCardBattleEvent::Result, ZephCardBattleResult::Failure>);
    services.On(RefuseOperation<&ZephLotteryReq::OperationBinary, &ZephLotteryEvent::OperationBinary,
                                &ZephLotteryEvent::Result, ZephLotteryResult::Failure>);
    services.On<FishingListReq>(AnswerNothing<FishingListEvent>);
    services.On<TryMiningReq>(Refuse<&TryMiningEvent::Result, MiningResult::NotFoundMiningMst>);
    services.On<HousingRoomsDataReq>(AnswerNothing<HousingRoomsDataEvent>);
    // Creating a room, with or without the fixed edit, leads to the same event.
    services.On<HousingCreateRoomReq>(AnswerNothing<HousingCreateRoomEvent>);
    services.On<HousingCreateRoomWithFixEditReq>(AnswerNothing<HousingCreateRoomEvent>);
    services.On<HousingDeleteRoomReq>(AnswerNothing<HousingDeleteRoomEvent>);
    services.On<HousingReplaceRoomReq>(AnswerNothing<HousingReplaceRoomEvent>);
    services.On<HousingFixEditRoomReq>(AnswerNothing<HousingFixEditRoomEvent>);
    services.On<HousingItemListReq>(AnswerNothing<HousingItemListEvent>);
    services.On<HousingFlagUnLockReq>(AnswerNothing<HousingFlagUnLockEvent>);
    services.On<HousingFavoriteReq>(AnswerNothing<HousingFavoriteEvent>);
    services.On<SearchRoomListReq>(AnswerNothing<SearchRoomListEvent>);
    services.On<TryEnterHouseRoomReq>(AnswerNothing<TryEnterHouseRoomEvent>);
    services.On<EnterRoomReq>(AnswerNothing<EnterRoomEvent>);
}

// Partner requests all get default events, for the build actions as well as for the state.
void RefuseGrowth(Services& services) {
    services.On<PartnerBuildStateReq>(AnswerNothing<PartnerBuildStateEvent>);
    services.On<PartnerBuildUpReq>(AnswerNothing<PartnerBuildUpEvent>);
    services.On<PartnerBuildUpLimitBreakReq>(AnswerNothing<PartnerBuildUpLimitBreakEvent>);
    services.On<PartnerBuildResetReq>(AnswerNothing<PartnerBuildResetEvent>);
}

} // namespace

// No request type is registered in two of these groups, so their order is free. What matters is
// where this call stands among the other services.
void AddUnbuilt(Services& services) {
    RefuseItemsAndTrades(services);
    RefuseShops(services);
    RefuseCompany(services);
    RefuseGuilds(services);
    RefuseFights(services);
    RefusePastimes(services);
    RefuseGrowth(services);
}

} // namespace server

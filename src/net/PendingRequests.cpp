/*
 * Decides which received events answer which sent requests, based on a table of request and event
 * types. Add stores an expected response for each row that fits the request, all with the same
 * number; Receive looks for the first one that fits an event, sets the event's isForMenus and lets
 * Complete remove the request. Abandon only clears isWanted, so that a late response is still
 * recognised and kept from the menus. Events that nobody expects are judged by the table alone.
 */
#include "net/PendingRequests.h"

#include "engine/app/Time.h"
#include "net/EventPacketQueue.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/SortIdMessages.h"
#include "net/message/activity/AchievementMessages.h"
#include "net/message/activity/CampaignMessages.h"
#include "net/message/activity/CasinoMessages.h"
#include "net/message/activity/CollectionMessages.h"
#include "net/message/activity/FieldBuffMessages.h"
#include "net/message/activity/FieldServiceMessages.h"
#include "net/message/activity/HousingEditMessages.h"
#include "net/message/activity/HousingMessages.h"
#include "net/message/activity/JobMessages.h"
#include "net/message/activity/QuestMessages.h"
#include "net/message/activity/RideMessages.h"
#include "net/message/activity/ZephMessages.h"
#include "net/message/battle/BattleEntryMessages.h"
#include "net/message/battle/BattleHelpMessages.h"
#include "net/message/battle/BattleMessages.h"
#include "net/message/battle/BattleStartMessages.h"
#include "net/message/battle/GroupMessages.h"
#include "net/message/battle/RaidMessages.h"
#include "net/message/bond/BondContributionMessages.h"
#include "net/message/bond/BondHideoutMessages.h"
#include "net/message/bond/BondMessages.h"
#include "net/message/bond/BondRecruitmentMessages.h"
#include "net/message/item/BuildUpMessages.h"
#include "net/message/item/ComposeMessages.h"
#include "net/message/item/DeliveryMessages.h"
#include "net/message/item/DresserMessages.h"
#include "net/message/item/EquipTemplateMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/item/ItemStorageMessages.h"
#include "net/message/item/RuneMessages.h"
#include "net/message/item/SmithingMessages.h"
#include "net/message/item/TradeMessages.h"
#include "net/message/shop/BazarMessages.h"
#include "net/message/shop/BoxGachaMessages.h"
#include "net/message/shop/GachaMessages.h"
#include "net/message/shop/ShopMessages.h"
#include "net/message/social/ChatMessages.h"
#include "net/message/social/CommunityMessages.h"
#include "net/message/social/DealingMessages.h"
#include "net/message/social/FriendMessages.h"
#include "net/message/social/PartnerMessages.h"
#include "net/message/social/PartyMessages.h"
#include "net/packet/NetworkReader.h"

#include <algorithm>
#include <iterator>
#include <type_traits>
#include <utility>

namespace game {
namespace {

// Maps a request type to the type of the event that responds to it. If several requests or events share a type, a value
// such as the operation determines which ones belong together.
struct Row {
    // Neither code is unique in the table. Rows with the same request are alternative responses,
    // of which the first to arrive completes the request; rows with the same event let one event
    // type answer several requests.
    RequestCode request;
    EventCode event;
    // The request's value to match, such as its operation.
    std::int32_t (*getRequestValue)(const RequestPacketBase& request);
    // The event's value to match; null: any event matches.
    std::int32_t (*getResponseValue)(const SerializedEventBytes& event);
    // Only consulted for events that match no expected response. CanBeNotification ignores it for
    // InventoryUpdateEvent and decides by the trade type instead.
    bool isAlsoNotification = false; // whether the server also sends this event as a notification
};

// Decodes the whole event just to look at it; the queue still holds the bytes for the later
// reader. Event must be the type that belongs to the event's code, which is why Receive compares
// the codes before it calls a function that uses this. Invalid bytes lead to a NetworkReadError,
// which Receive catches.
template <class Event>
Event Read(const SerializedEventBytes& bytes) {
    Event event;
    bytes.Decode(event);
    return event;
}
// Converts the member to a 32-bit integer, the common form in which enums and plain numbers are
// compared with the request's value.
template <class Event, auto member>
std::int32_t GetResponseValue(const SerializedEventBytes& bytes) {
    return static_cast<std::int32_t>(Read<Event>(bytes).*member);
}

template <class Request, class Event>
constexpr Row RespondsWith() {
    // The 0 is only a filler: with a null getResponseValue, Receive accepts the event by its code
    // and never compares the values.
    return {Request::Code, Event::Code, [](const RequestPacketBase&) { return 0; }, nullptr};
}
// Creates the row of an event type with several operations. The request's member `asked` must equal the event's member
// `received`.
template <class Request, class Event, auto asked, auto received>
constexpr Row RespondsWith() {
    return {Request::Code, Event::Code,
            [](const RequestPacketBase& request) {
                // The cast relies on Add, which calls this only for requests whose code equals the
                // row's. The value is read while the request is being added, as the request itself
                // isn't kept.
                return static_cast<std::int32_t>(static_cast<const Request&>(request).*asked);
            },
            GetResponseValue<Event, received>};
}
// Creates the row of an event type that is also sent as a notification. The parameters are those of RespondsWith.
template <class Request, class Event, auto... members>
constexpr Row RespondsOrNotifies() {
    // The pack may be empty or hold two members, and this selects the matching RespondsWith:
    // without members any event of the type fits, with two of them the values must be equal.
    Row row = RespondsWith<Request, Event, members...>();
    row.isAlsoNotification = true;
    return row;
}
// Creates the row of an event type that responds to several request types. In the response to this request type, the
// event's member `received` equals `value`.
template <class Request, class Event, auto received, auto value>
constexpr Row RespondsWithValue() {
    // The request isn't inspected, because its type alone determines the value. For example, a
    // FriendRefusalEvent only answers a FriendAttractReq if its Request is Attract; a refusal with
    // the value Mood is left for a pending FriendMoodChangeReq.
    return {Request::Code, Event::Code, [](const RequestPacketBase&) { return static_cast<std::int32_t>(value); },
            GetResponseValue<Event, received>, true};
}
// For requests that are answered by a change of the inventory. A TryFishingReq, for instance, is
// completed by an InventoryUpdateEvent with the trade type Fishing, while updates with other trade
// types pass by without completing it.
template <class Request, TradeType type>
constexpr Row ChangesInventory() {
    return RespondsWithValue<Request, InventoryUpdateEvent, &InventoryUpdateEvent::tradeType, type>();
}
template <class Request>
constexpr Row ChangesFriendship() {
    // Matches by partner, so that a change concerning another friend, which can arrive at any
    // time, doesn't complete the request. A refusal has no such row: it is matched by its kind of
    // request through RespondsWithValue.
    return {
        Request::Code, FriendDifferenceEvent::Code,
        [](const RequestPacketBase& request) { return static_cast<const Request&>(request).PartnerId; },
        [](const SerializedEventBytes& event) { return Read<FriendDifferenceEvent>(event).Friend.BaseParam.PartnerId; },
        true};
}

// Returns the value that identifies an exchange: its type and, for some types, its ID. For these types, a menu waits
// for one specific exchange, while events about others can arrive.
template <class Trade>
std::int32_t GetTrade(const Trade& trade) {
    // Used for both the request and the event, so that the two sides are always built in the same
    // way and can be compared as plain integers.
    const auto type = static_cast<std::int32_t>(trade.tradeType);
    const bool isOneOfMany = trade.tradeType == TradeType::ItemUse || trade.tradeType == TradeType::Harvest ||
                             trade.tradeType == TradeType::DropChest || trade.tradeType == TradeType::Treasure;
    // The type takes the low 8 bits and the ID the bits above, so types must stay below 256 to
    // remain separate. ID 3 adds 3 * 256 = 768 to the type, and only the low 24 bits of an ID are
    // kept. The shift is done unsigned to avoid overflowing a signed integer. For other types the
    // ID is left out, so any exchange of that type fits.
    return isOneOfMany ? static_cast<std::int32_t>(static_cast<std::uint32_t>(trade.tradeId) << 8) | type : type;
}

// A request without a row here is sent but not tracked, so nothing waits for its response. Add
// uses each row that fits: an EnterFieldReq expects an EnterFieldEvent, a LocationEvent or a
// HouseExitForceEvent, and the first of them completes it. For an unexpected event, Receive only
// looks at the first row with its code, so rows that share an event must agree on
// isAlsoNotification; otherwise their order would decide the result.
constexpr Row rows[] = {
    RespondsWith<AchievementCompleteListReq, AchievementCompleteListEvent>(),
    RespondsWith<AchievementGetRewardReq, AchievementGetRewardEvent>(),
    RespondsWith<AchievementMidListReq, AchievementMidListEvent>(),
    RespondsWith<AutoBondApplicationReq, AutoBondInviteEvent>(),
    RespondsWith<AutoBondModeChangeReq, BondRecruitmentEvent>(),
    RespondsWith<AutoBondModeChangeReq, BondRecruitmentEvent2>(),
    RespondsWith<BazarAccessReq, BazarAccessEvent>(),
    RespondsWith<BazarCollectSoldPriceFixReq, BazarCollectSoldPriceFixEvent>(),
    RespondsWith<BazarCollectSoldPriceReq, BazarCollectSoldPriceEvent>(),
    RespondsWith<BazarExhibitBuyFixReq, BazarExhibitBuyFixEvent>(),
    RespondsWith<BazarExhibitBuyReq, BazarExhibitBuyEvent>(),
    RespondsWith<BazarExhibitCancelFixReq, BazarExhibitCancelFixEvent>(),
    RespondsWith<BazarExhibitCancelReq, BazarExhibitCancelEvent>(),
    RespondsWith<BazarExhibitItemFixReq, BazarExhibitItemFixEvent>(),
    RespondsWith<BazarExhibitItemReq, BazarExhibitItemEvent>(),
    RespondsWith<BazarPersonalExhibitionReq, BazarPersonalExhibitionEvent>(),
    RespondsWith<BazarSearchItemReq, BazarSearchItemEvent>(),
    RespondsWith<BazarTradeInFixReq, BazarTradeInFixEvent>(),
    RespondsWith<BazarTradeInPriceReq, BazarTradeInPriceEvent>(),
    RespondsWith<BazarTradeInReq, BazarTradeInEvent>(),
    RespondsWith<BondApplicationApprovalReq, BondApplicationApprovalEvent>(),
    RespondsWith<BondApplicationReferenceReq, BondApplicationReferenceEvent>(),
    RespondsWith<BondApplicationReq, BondApplicationEvent>(),
    RespondsWith<BondChangeActiveReq, BondChangeActiveEvent>(),
    RespondsWith<BondConfirmReq, BondConfirmEvent>(),
    RespondsWith<BondContributionInfoReq, BondContributionInfoEvent>(),
    RespondsWith<BondContributionReq, BondContributionEvent>(),
    RespondsWith<BondCreateReq, BondCreateEvent>(),
    RespondsWith<BondDetailReq, BondDetailEvent>(),
    RespondsWith<BondExpulsionReq, BondExplusionEvent>(),
    RespondsWith<BondExtendReq, BondExtendEvent>(),
    RespondsWith<BondHideoutReq, BondHideoutEvent, &BondHideoutReq::Operation, &BondHideoutEvent::Operation>(),
    RespondsWith<BondInviteReq, BondInviteResponseEvent>(),
    RespondsWith<BondLeaveReq, BondLeaveEvent>(),
    RespondsWith<BondModifyRoleReq, BondModifyRoleEvent>(),
    RespondsWith<BondNoteMessageListReq, BondNoteMessageListEvent>(),
    RespondsWith<BondRecruitmentReferenceReq, BondRecruitmentReferenceEvent>(),
    RespondsWith<BondRecruitmentReq, BondRecruitmentEvent>(),
    RespondsWith<BondRecruitmentReq, BondRecruitmentEvent2>(),
    RespondsWith<BoxGachaItemGetReq, BoxGachaItemGetEvent>(),
    RespondsWith<BoxGachaItemListReq, BoxGachaItemListEvent>(),
    RespondsWith<BoxGachaResetReq, BoxGachaResetEvent>(),
    RespondsWith<BuildUpReq, BuildUpEvent>(),
    RespondsWith<BuyGachaReq, BuyGachaEvent>(),
    RespondsWith<BuyStoreReq, BuyStoreEvent>(),
    RespondsWith<BuyThirdCurrencyShopReq, BuyThirdCurrencyShopEvent>(),
    RespondsWith<CampaignListReq, CampaignListEvent, &CampaignListReq::Operation, &CampaignListEvent::Operation>(),
    RespondsWith<CasinoBlackjackReq, CasinoBlackjackEvent, &CasinoBlackjackReq::Operation,
                 &CasinoBlackjackEvent::Operation>(),
    RespondsWith<CasinoNumbersReq, CasinoNumbersEvent, &CasinoNumbersReq::Operation, &CasinoNumbersEvent::Operation>(),
    RespondsWith<ChannelCreateReq, ChannelCreateEvent>(),
    RespondsWith<ChannelSelectReq, ChannelSelectEvent>(),
    RespondsWith<ComposeCancelReq, ComposeCancelEvent>(),
    RespondsWith<ComposeStartReq, ComposeStartEvent>(),
    RespondsWith<ComposeStartReq2, ComposeStartEvent>(),
    RespondsWith<DresserDividedTransReq, DresserDividedTransEvent>(),
    RespondsWith<EquipAwakenReq, EquipAwakenEvent>(),
    RespondsWith<EquipLevelLimitBreakReq, EquipLevelLimitBreakEvent>(),
    RespondsWith<EquipRecycleReq, EquipRecycleEvent, &EquipRecycleReq::Operation, &EquipRecycleEvent::Operation>(),
    RespondsWith<FieldBuffStartReq, FieldBuffStartEvent>(),
    RespondsWith<FishingListReq, FishingListEvent>(),
    RespondsWith<GachaExecReq, GachaExecEvent>(),
    RespondsWith<GachaExecReq2, GachaExecEvent>(),
    RespondsWith<GachaExecReq3, GachaExecEvent>(),
    RespondsWith<GachaListReq, GachaListEvent>(),
    RespondsWith<HousingCreateRoomReq, HousingCreateRoomEvent>(),
    RespondsWith<HousingCreateRoomWithFixEditReq, HousingCreateRoomEvent>(),
    RespondsWith<HousingDeleteRoomReq, HousingDeleteRoomEvent>(),
    RespondsWith<HousingFavoriteReq, HousingFavoriteEvent>(),
    RespondsWith<HousingFixEditRoomReq, HousingFixEditRoomEvent>(),
    RespondsWith<HousingFlagUnLockReq, HousingFlagUnLockEvent>(),
    RespondsWith<HousingItemListReq, HousingItemListEvent>(),
    RespondsWith<HousingReplaceRoomReq, HousingReplaceRoomEvent>(),
    RespondsWith<HousingRoomsDataReq, HousingRoomsDataEvent>(),
    RespondsWith<ItemDresserMoveReq, ItemDresserMoveEvent>(),
    RespondsWith<ItemPropertyReq, ItemPropertyEvent>(),
    RespondsWith<ItemStorageListPageReq, ItemStorageListPageEvent>(),
    RespondsWith<JobChangeReq, JobListEvent>(), // the response if the job can't be changed
    RespondsOrNotifies<JobChangeReq, LevelUpEvent>(),
    RespondsWith<JobListReq, JobListEvent>(),
    RespondsWith<NoticeBoardGetLogReq, NoticeBoardGetLogEvent>(),
    RespondsWith<NoticeBoardPostReq, NoticeBoardPostEvent>(),
    RespondsWith<NpcShopChargeReq, NpcShopChargeEvent>(),
    RespondsWith<OpenJewelAttachmentReq, OpenJewelAttachmentEvent>(),
    RespondsWith<OtherMoodReq, OtherMoodEvent, &OtherMoodReq::CharacterId, &OtherMoodEvent::CharacterId>(),
    RespondsWith<PartnerBuildResetReq, PartnerBuildResetEvent>(),
    RespondsWith<PartnerBuildUpLimitBreakReq, PartnerBuildUpLimitBreakEvent>(),
    RespondsWith<PartnerBuildUpReq, PartnerBuildUpEvent>(),
    RespondsWith<PartyInviteReq, PartyInviteEvent>(),
    RespondsWith<PartyJoinReq, PartyJoinEvent>(),
    RespondsWith<PartyLeaveReq, PartyLeaveEvent>(),
    RespondsWith<PartyListReq, PartyListEvent>(),
    RespondsWith<PossibleQuestReq, PossibleJobQuestListEvent>(),
    RespondsWith<QuestSkipReq, QuestSkipEvent, &QuestSkipReq::Operation, &QuestSkipEvent::Operation>(),
    RespondsWith<RaidListCountReq, RaidListCountEvent>(),
    RespondsWith<RaidRankingReq, RaidRankingEvent>(),
    RespondsWith<RaidRewardReq, RaidRewardEvent>(),
    RespondsWith<RecipeListReq, RecipeListEvent>(),
    RespondsWith<ReferenceThirdCurrencyShopReq, ReferenceThirdCurrencyShopEvent>(),
    RespondsWith<RefiningJewelReq, RefiningJewelEvent>(),
    RespondsWith<RefiningJewelSuccessRateReq, RefiningJewelSuccessRateEvent>(),
    RespondsWith<SearchRoomListReq, SearchRoomListEvent>(),
    RespondsWith<SetHomePointReq, SetHomePointEvent>(),
    RespondsWith<SetJewelReq, SetJewelEvent>(),
    RespondsWith<TradeReq, TradeEvent, &TradeReq::tradeType, &TradeEvent::tradeType>(),
    RespondsWith<TraveledWorldMapListReq, TraveledWorldMapListEvent>(),
    RespondsWith<TryMiningReq, TryMiningEvent>(),
    RespondsWith<ZephLotteryReq, ZephLotteryEvent, &ZephLotteryReq::OperationBinary,
                 &ZephLotteryEvent::OperationBinary>(),

    // Entering the game, a map or a battle
    RespondsWith<LoginReq, LoginEvent>(),
    RespondsWith<LoginReq2, LoginEvent>(),
    RespondsWith<LoginReq_2, LoginEvent>(),
    RespondsWith<CharacterListReq, CharacterListEvent>(),
    RespondsWith<CreateCharacterReq, CreateCharacterEvent>(),
    RespondsOrNotifies<EnterBattleAckReq, BattleEntrantEvent>(),
    RespondsOrNotifies<EnterFieldReq, EnterFieldEvent>(),
    RespondsOrNotifies<EnterFieldReq, LocationEvent>(),
    RespondsOrNotifies<EnterFieldReq, HouseExitForceEvent>(),
    RespondsOrNotifies<ExitBattleReq, ExitBattleEvent>(),
    RespondsOrNotifies<LogoutReq, LogoutEvent>(),
    RespondsOrNotifies<PingReq, PingEvent>(),
    RespondsOrNotifies<TryNextBattleReq, EnterBattleEvent>(),
    RespondsOrNotifies<TryQuestBattleReq, EnterBattleEvent>(),
    RespondsOrNotifies<TrySymbolBattleReq, EnterBattleEvent>(),

    RespondsOrNotifies<AssistantApplicationReq, AssistantApplicationEvent>(),
    RespondsOrNotifies<AvatarReq, ScenarioInputEvent>(),
    RespondsOrNotifies<BondDonationPointReq, BondDonationPointEvent>(),
    RespondsOrNotifies<BondMyListReq, BondMyListEvent>(),
    RespondsOrNotifies<CasinoRouletteReq, CasinoRouletteEvent, &CasinoRouletteReq::Operation,
                       &CasinoRouletteEvent::Operation>(),
    RespondsOrNotifies<CasinoSlotReq, CasinoSlotEvent, &CasinoSlotReq::Operation, &CasinoSlotEvent::Operation>(),
    RespondsOrNotifies<CharacterRideReq, CharacterRideEvent, &CharacterRideReq::Operation,
                       &CharacterRideEvent::Operation>(),
    RespondsOrNotifies<CommunityContactBlockReq, CommunityContactBlockEvent, &CommunityContactBlockReq::Operation,
                       &CommunityContactBlockEvent::Operation>(),
    RespondsOrNotifies<ComposeListReq, ComposeListEvent>(),
    RespondsOrNotifies<DealingStartReq, DealingRefusalEvent>(),
    RespondsOrNotifies<DealingStartReq, DealingStateEvent>(),
    RespondsOrNotifies<EquipTemplateReq, EquipTemplateEvent, &EquipTemplateReq::Operation,
                       &EquipTemplateEvent::Operation>(),
    ChangesFriendship<FriendAttractReq>(),
    RespondsWithValue<FriendAttractReq, FriendRefusalEvent, &FriendRefusalEvent::Request, FriendRequest::Attract>(),
    RespondsOrNotifies<FriendCollectionReq, FriendCollectionEvent>(),
    RespondsWithValue<FriendMoodChangeReq, FriendRefusalEvent, &FriendRefusalEvent::Request, FriendRequest::Mood>(),
    RespondsOrNotifies<FriendMoodChangeReq, MyMoodEvent>(),
    RespondsWithValue<FriendPastLogReq, FriendRefusalEvent, &FriendRefusalEvent::Request, FriendRequest::PastLog>(),
    RespondsOrNotifies<FriendPastLogReq, FriendTalkListEvent>(),
    ChangesFriendship<FriendRelationReq>(),
    RespondsWithValue<FriendRelationReq, FriendRefusalEvent, &FriendRefusalEvent::Request, FriendRequest::Relation>(),
    RespondsWithValue<FriendUnreadLogReq, FriendRefusalEvent, &FriendRefusalEvent::Request, FriendRequest::UnreadLog>(),
    RespondsOrNotifies<FriendUnreadLogReq, FriendTalkListEvent>(),
    RespondsOrNotifies<GroupBattleReq, GroupBattleEvent, &GroupBattleReq::Operation, &GroupBattleEvent::Operation>(),
    RespondsOrNotifies<GroupFinderReq, GroupFinderEvent, &GroupFinderReq::Operation, &GroupFinderEvent::Operation>(),
    RespondsOrNotifies<InGameAdvertisingReq, InGameAdvertisingEvent, &InGameAdvertisingReq::Operation,
                       &InGameAdvertisingEvent::Operation>(),
    {InventoryUpdateReq::Code, InventoryUpdateEvent::Code,
     [](const RequestPacketBase& request) { return GetTrade(static_cast<const InventoryUpdateReq&>(request)); },
     [](const SerializedEventBytes& event) { return GetTrade(Read<InventoryUpdateEvent>(event)); }, true},
    RespondsOrNotifies<ItemPresentBoxPageReq, ReferenceDeliveryBoxEvent>(),
    RespondsOrNotifies<ItemStorageNumReq, ItemStorageNumEvent>(),
    RespondsOrNotifies<JobWeaponReq, JobWeaponEvent, &JobWeaponReq::Operation, &JobWeaponEvent::Operation>(),
    RespondsOrNotifies<PanelMissionReq, PanelMissionEvent, &PanelMissionReq::Operation,
                       &PanelMissionEvent::Operation>(),
    RespondsOrNotifies<ReferenceDeliveryBoxReq, NumberDeliveryBoxEvent>(),
    RespondsOrNotifies<ReferenceDeliveryBoxReq, ReferenceDeliveryBoxEvent>(),
    RespondsOrNotifies<RuneReq, RuneEvent, &RuneReq::Operation, &RuneEvent::Operation>(),
    RespondsOrNotifies<ScenarioInputReq, ScenarioInputEvent>(),
    RespondsOrNotifies<SortIdReq, SortIdEvent, &SortIdReq::OperationBinary, &SortIdEvent::OperationBinary>(),
    RespondsOrNotifies<TreasureHuntReq, TreasureHuntEvent, &TreasureHuntReq::Operation,
                       &TreasureHuntEvent::Operation>(),
    RespondsOrNotifies<TrophyReq, TrophyEvent, &TrophyReq::Operation, &TrophyEvent::Operation>(),

    ChangesInventory<ComposeShorteningReq, TradeType::ComposeShortening>(),
    ChangesInventory<GetSurpriseItemPresentReq, TradeType::SurpriseItemPresent>(),
    ChangesInventory<ItemStorageMoveReq, TradeType::Storage>(),
    ChangesInventory<PartnerPresentReq, TradeType::ItemPresent>(),
    ChangesInventory<RecieveDeliveryReq, TradeType::RecieveDelivery>(),
    ChangesInventory<TryFishingReq, TradeType::Fishing>(),
};

// Returns whether the event can be a notification. An InventoryUpdateEvent can be one, or the response to a request
// that isn't listed, unless its trade type is QuestReward or SkillLevelUp.
bool CanBeNotification(const Row& row, const SerializedEventBytes& event) {
    // For all other event types the row settles it, without decoding the event.
    if (row.event != EventCode::InventoryUpdate)
        return row.isAlsoNotification;
    const TradeType type = Read<InventoryUpdateEvent>(event).tradeType;
    // Unexpected updates of these two types are therefore kept from the menus, while those of any
    // other type are passed on.
    return type != TradeType::QuestReward && type != TradeType::SkillLevelUp;
}

} // namespace

void PendingRequests::Add(const RequestPacketBase& request) {
    // All responses expected for this request share the number, and later requests get higher
    // ones. Complete and Abandon rely on that order.
    const std::uint32_t number = _nextRequestId++;
    // Don't stop at the first match, because a request can have alternative responses. A
    // JobChangeReq adds two entries, one for JobListEvent and one for LevelUpEvent, and whichever
    // event arrives first removes both.
    for (const Row& row : rows)
        if (row.request == request.GetRequestCode())
            _expectedResponses.push_back(
                {number, row.event, row.getResponseValue, row.getRequestValue(request), engine::Time::GetUnscaled()});
}

// If the event can't be decoded while it is being compared, the handler below leaves isForMenus as
// it was, and no request is completed. Events that are matched by their code alone aren't decoded
// here at all.
void PendingRequests::Receive(SerializedEventBytes& event) try {
    const EventCode code = event.GetEventCode();
    // Drop abandoned requests that have waited too long before searching, or a response that never
    // came would leave an entry that catches a later event of the same type. Requests that are
    // still wanted don't expire here; the timeouts of PeerConnection deal with those.
    std::erase_if(_expectedResponses, [](const ExpectedResponse& expected) {
        return !expected.isWanted && engine::Time::GetUnscaled() > expected.time + AbandonedTimeout;
    });
    // Entries are stored in sending order, so the oldest fitting request gets the event: if
    // requests 7 and 8 are of the same type, the first response completes 7 and the second 8.
    // Abandoned entries take part too, otherwise the late response to an abandoned 7 would be
    // given to 8.
    const auto received = std::ranges::find_if(_expectedResponses, [&](const ExpectedResponse& expected) {
        return expected.event == code && (!expected.getOperation || expected.getOperation(event) == expected.operation);
    });
    if (received != _expectedResponses.end()) {
        // A response to an abandoned request is still queued, but marked as not meant for the
        // menus, since whoever asked no longer waits for it.
        event.isForMenus = received->isWanted;
        // Pings don't count as progress. If they did, their responses would keep restarting the
        // limit in PeerConnection::ReceiveBuffer, and a server that only answers pings would never
        // time out.
        if (code != EventCode::Ping)
            _responseTime = engine::Time::GetUnscaled();
        // Comes last, because it erases the entry that `received` refers to. The number is passed
        // by value for the same reason.
        Complete(received->number);
    } else {
        // Nothing waits for this event. It is a notification, a response to an untracked request,
        // or one that came after its entry had been removed.
        const Row* const row = std::ranges::find(rows, code, &Row::event);
        // An event type without a row goes to the menus. With a row, it does so only if it can be
        // a notification: an unexpected LevelUpEvent is passed on, while an unexpected
        // BuyStoreEvent, which only ever answers a request, is not.
        event.isForMenus = row == std::end(rows) || CanBeNotification(*row, event);
    }
} catch (const NetworkReadError&) { // ignore invalid events: they are reported when they are decoded
}

// Removes the request with this number, which has received its response, and abandoned requests before it. The server
// responds in order, so these won't get a response.
void PendingRequests::Complete(std::uint32_t number) {
    // The maximum keeps the number from going back when an older request is completed after a
    // newer one: if 6 is answered before 4, it stays at 6.
    _lastCompletedId = std::max(_lastCompletedId, number);
    std::erase_if(_expectedResponses, [number](const ExpectedResponse& expected) {
        // Older requests that are still wanted are kept. With 4 wanted, 5 abandoned and 6
        // answered, this removes 5 and 6, and 4 can still be matched if its response arrives after
        // all.
        return expected.number == number || (expected.number < number && !expected.isWanted);
    });
}

// Gives up the requests numbered `first` or higher, while earlier ones stay wanted: with 4, 5 and
// 6 pending, Abandon(5) affects 5 and 6. The entries aren't erased, because Receive needs them to
// recognise the late responses.
void PendingRequests::Abandon(std::uint32_t first) {
    for (ExpectedResponse& expected : _expectedResponses)
        if (expected.number >= first)
            expected.isWanted = false;
}

// Keeps growing while nothing is requested, so a high value alone is no sign of a problem.
// PeerConnection therefore limits it by the time spent waiting for an expected event.
float PendingRequests::GetSecondsSinceResponse() const { return engine::Time::GetUnscaled() - _responseTime; }

// Tells PeerConnection whether an event is due, even if no caller has used ExpectEvent.
bool PendingRequests::IsResponsePending() const {
    return std::ranges::any_of(_expectedResponses, [this](const ExpectedResponse& expected) {
        // A request older than the last completed one no longer counts as pending, even though its
        // entry may remain: once 6 is answered, a wanted 4 is ignored here, but a wanted 7 still
        // counts.
        return expected.number > _lastCompletedId && expected.isWanted;
    });
}

} // namespace game

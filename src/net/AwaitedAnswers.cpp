/*
 * Matches events from the server with the requests that are still open, and marks in isForMenus
 * whether the menus should get an event. Ask records a question for each table row that fits the
 * request. Hear looks for the question an event responds to, and Settle removes it together with
 * the alternatives of the same request. Without such a question, the table decides whether the
 * event can be a notification. Abandoned requests stay on record for a while, so that their late
 * responses can be told apart from wanted ones.
 */
#include "net/AwaitedAnswers.h"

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
    RequestCode request;
    EventCode event;
    std::int32_t (*getAsked)(const RequestPacketBase& request);     // compared value, such as the request's operation
    std::int32_t (*getAnswered)(const SerializedEventBytes& event); // compared value of the event; null: any matches
    bool comesUnasked = false; // whether the server also sends this event as a notification
};

// Decodes into a temporary object, just to compare a value. The bytes are const and remain for the
// actual decoding later. Invalid data raises NetworkReadError, which Hear catches.
template <class Event>
Event Read(const SerializedEventBytes& bytes) {
    Event event;
    bytes.Decode(event);
    return event;
}
// The cast lets enums and numbers be compared through one type of function pointer. Each call
// decodes the full event, so Hear compares the event code first.
template <class Event, auto member>
std::int32_t GetAnswered(const SerializedEventBytes& bytes) {
    return static_cast<std::int32_t>(Read<Event>(bytes).*member);
}

template <class Request, class Event>
constexpr Row Answers() {
    // The null pointer makes Hear accept any event of this type, so the 0 is stored but not
    // compared.
    return {Request::Code, Event::Code, [](const RequestPacketBase&) { return 0; }, nullptr};
}
// Creates the row of an event type with several operations, which match by the members `asked` and `answered`.
template <class Request, class Event, auto asked, auto answered>
constexpr Row Answers() {
    return {Request::Code, Event::Code,
            [](const RequestPacketBase& request) {
                // The downcast relies on Ask, which calls getAsked only for rows whose request
                // code equals that of the request.
                return static_cast<std::int32_t>(static_cast<const Request&>(request).*asked);
            },
            GetAnswered<Event, answered>};
}
// Creates the row of an event type that is also sent as a notification. The parameters are those of Answers.
template <class Request, class Event, auto... members>
constexpr Row Tells() {
    // Without `members`, this selects the overload that matches any event of the type; with two,
    // the one that compares them. Tells differs from Answers in nothing but the flag.
    Row row = Answers<Request, Event, members...>();
    row.comesUnasked = true;
    return row;
}
// Creates the row of an event type that responds to several request types. `value` is the content of the member
// `answered` in a response to this request type.
template <class Request, class Event, auto answered, auto value>
constexpr Row TellsOf() {
    // The request isn't consulted, since its type alone fixes the value. A FriendRefusalEvent
    // whose Request is Mood thus settles an open FriendMoodChangeReq, and leaves an open
    // FriendAttractReq waiting.
    return {Request::Code, Event::Code, [](const RequestPacketBase&) { return static_cast<std::int32_t>(value); },
            GetAnswered<Event, answered>, true};
}
// Creates the row of a request whose response is an inventory update with a fixed trade type.
// Updates with another trade type leave the request open.
template <class Request, TradeType type>
constexpr Row Changes() {
    return TellsOf<Request, InventoryUpdateEvent, &InventoryUpdateEvent::tradeType, type>();
}
template <class Request>
constexpr Row ChangesFriendship() {
    // Compares the partner, because updates about other friends can arrive in between. Such an
    // update passes as a notification, and the request stays open.
    return {
        Request::Code, FriendDifferenceEvent::Code,
        [](const RequestPacketBase& request) { return static_cast<const Request&>(request).PartnerId; },
        [](const SerializedEventBytes& event) { return Read<FriendDifferenceEvent>(event).Friend.BaseParam.PartnerId; },
        true};
}

// Identifies an exchange by its type. For some types the result includes the exchange's ID, because a menu waits for
// the response to one specific exchange, while events about others of the same type can arrive.
template <class Trade>
std::int32_t GetTrade(const Trade& trade) {
    // Used on both the request and the event, so their trade types and IDs must be filled in the
    // same way to match.
    const auto type = static_cast<std::int32_t>(trade.tradeType);
    const bool isOneOfMany = trade.tradeType == TradeType::ItemUse || trade.tradeType == TradeType::Harvest ||
                             trade.tradeType == TradeType::DropChest || trade.tradeType == TradeType::Treasure;
    // Puts the ID above the lowest 8 bits, which hold the type: ID 3 with a type value of 5 gives
    // 3 * 256 + 5 = 773. The values of these four types must therefore stay below 256. IDs that
    // differ only above their lowest 24 bits compare as equal, since the shift drops the rest.
    return isOneOfMany ? static_cast<std::int32_t>(static_cast<std::uint32_t>(trade.tradeId) << 8) | type : type;
}

// A request can have several rows for alternative outcomes: JobChangeReq gets a LevelUpEvent or a
// JobListEvent, and the first to arrive settles both. Several requests can also share an event, as
// the versions of GachaExecReq do. Rows with the same event must agree on comesUnasked, because
// for an event without a question Hear looks at the first row with its code. Requests without a
// row aren't tracked.
constexpr Row rows[] = {
    Answers<AchievementCompleteListReq, AchievementCompleteListEvent>(),
    Answers<AchievementGetRewardReq, AchievementGetRewardEvent>(),
    Answers<AchievementMidListReq, AchievementMidListEvent>(),
    Answers<AutoBondApplicationReq, AutoBondInviteEvent>(),
    Answers<AutoBondModeChangeReq, BondRecruitmentEvent>(),
    Answers<AutoBondModeChangeReq, BondRecruitmentEvent2>(),
    Answers<BazarAccessReq, BazarAccessEvent>(),
    Answers<BazarCollectSoldPriceFixReq, BazarCollectSoldPriceFixEvent>(),
    Answers<BazarCollectSoldPriceReq, BazarCollectSoldPriceEvent>(),
    Answers<BazarExhibitBuyFixReq, BazarExhibitBuyFixEvent>(),
    Answers<BazarExhibitBuyReq, BazarExhibitBuyEvent>(),
    Answers<BazarExhibitCancelFixReq, BazarExhibitCancelFixEvent>(),
    Answers<BazarExhibitCancelReq, BazarExhibitCancelEvent>(),
    Answers<BazarExhibitItemFixReq, BazarExhibitItemFixEvent>(),
    Answers<BazarExhibitItemReq, BazarExhibitItemEvent>(),
    Answers<BazarPersonalExhibitionReq, BazarPersonalExhibitionEvent>(),
    Answers<BazarSearchItemReq, BazarSearchItemEvent>(),
    Answers<BazarTradeInFixReq, BazarTradeInFixEvent>(),
    Answers<BazarTradeInPriceReq, BazarTradeInPriceEvent>(),
    Answers<BazarTradeInReq, BazarTradeInEvent>(),
    Answers<BondApplicationApprovalReq, BondApplicationApprovalEvent>(),
    Answers<BondApplicationReferenceReq, BondApplicationReferenceEvent>(),
    Answers<BondApplicationReq, BondApplicationEvent>(),
    Answers<BondChangeActiveReq, BondChangeActiveEvent>(),
    Answers<BondConfirmReq, BondConfirmEvent>(),
    Answers<BondContributionInfoReq, BondContributionInfoEvent>(),
    Answers<BondContributionReq, BondContributionEvent>(),
    Answers<BondCreateReq, BondCreateEvent>(),
    Answers<BondDetailReq, BondDetailEvent>(),
    Answers<BondExpulsionReq, BondExplusionEvent>(),
    Answers<BondExtendReq, BondExtendEvent>(),
    Answers<BondHideoutReq, BondHideoutEvent, &BondHideoutReq::Operation, &BondHideoutEvent::Operation>(),
    Answers<BondInviteReq, BondInviteResponseEvent>(),
    Answers<BondLeaveReq, BondLeaveEvent>(),
    Answers<BondModifyRoleReq, BondModifyRoleEvent>(),
    Answers<BondNoteMessageListReq, BondNoteMessageListEvent>(),
    Answers<BondRecruitmentReferenceReq, BondRecruitmentReferenceEvent>(),
    Answers<BondRecruitmentReq, BondRecruitmentEvent>(),
    Answers<BondRecruitmentReq, BondRecruitmentEvent2>(),
    Answers<BoxGachaItemGetReq, BoxGachaItemGetEvent>(),
    Answers<BoxGachaItemListReq, BoxGachaItemListEvent>(),
    Answers<BoxGachaResetReq, BoxGachaResetEvent>(),
    Answers<BuildUpReq, BuildUpEvent>(),
    Answers<BuyGachaReq, BuyGachaEvent>(),
    Answers<BuyStoreReq, BuyStoreEvent>(),
    Answers<BuyThirdCurrencyShopReq, BuyThirdCurrencyShopEvent>(),
    Answers<CampaignListReq, CampaignListEvent, &CampaignListReq::Operation, &CampaignListEvent::Operation>(),
    Answers<CasinoBlackjackReq, CasinoBlackjackEvent, &CasinoBlackjackReq::Operation,
            &CasinoBlackjackEvent::Operation>(),
    Answers<CasinoNumbersReq, CasinoNumbersEvent, &CasinoNumbersReq::Operation, &CasinoNumbersEvent::Operation>(),
    Answers<ChannelCreateReq, ChannelCreateEvent>(),
    Answers<ChannelSelectReq, ChannelSelectEvent>(),
    Answers<ComposeCancelReq, ComposeCancelEvent>(),
    Answers<ComposeStartReq, ComposeStartEvent>(),
    Answers<ComposeStartReq2, ComposeStartEvent>(),
    Answers<DresserDividedTransReq, DresserDividedTransEvent>(),
    Answers<EquipAwakenReq, EquipAwakenEvent>(),
    Answers<EquipLevelLimitBreakReq, EquipLevelLimitBreakEvent>(),
    Answers<EquipRecycleReq, EquipRecycleEvent, &EquipRecycleReq::Operation, &EquipRecycleEvent::Operation>(),
    Answers<FieldBuffStartReq, FieldBuffStartEvent>(),
    Answers<FishingListReq, FishingListEvent>(),
    Answers<GachaExecReq, GachaExecEvent>(),
    Answers<GachaExecReq2, GachaExecEvent>(),
    Answers<GachaExecReq3, GachaExecEvent>(),
    Answers<GachaListReq, GachaListEvent>(),
    Answers<HousingCreateRoomReq, HousingCreateRoomEvent>(),
    Answers<HousingCreateRoomWithFixEditReq, HousingCreateRoomEvent>(),
    Answers<HousingDeleteRoomReq, HousingDeleteRoomEvent>(),
    Answers<HousingFavoriteReq, HousingFavoriteEvent>(),
    Answers<HousingFixEditRoomReq, HousingFixEditRoomEvent>(),
    Answers<HousingFlagUnLockReq, HousingFlagUnLockEvent>(),
    Answers<HousingItemListReq, HousingItemListEvent>(),
    Answers<HousingReplaceRoomReq, HousingReplaceRoomEvent>(),
    Answers<HousingRoomsDataReq, HousingRoomsDataEvent>(),
    Answers<ItemDresserMoveReq, ItemDresserMoveEvent>(),
    Answers<ItemPropertyReq, ItemPropertyEvent>(),
    Answers<ItemStorageListPageReq, ItemStorageListPageEvent>(),
    Answers<JobChangeReq, JobListEvent>(), // the response if the job can't be changed
    Tells<JobChangeReq, LevelUpEvent>(),
    Answers<JobListReq, JobListEvent>(),
    Answers<NoticeBoardGetLogReq, NoticeBoardGetLogEvent>(),
    Answers<NoticeBoardPostReq, NoticeBoardPostEvent>(),
    Answers<NpcShopChargeReq, NpcShopChargeEvent>(),
    Answers<OpenJewelAttachmentReq, OpenJewelAttachmentEvent>(),
    Answers<OtherMoodReq, OtherMoodEvent, &OtherMoodReq::CharacterId, &OtherMoodEvent::CharacterId>(),
    Answers<PartnerBuildResetReq, PartnerBuildResetEvent>(),
    Answers<PartnerBuildUpLimitBreakReq, PartnerBuildUpLimitBreakEvent>(),
    Answers<PartnerBuildUpReq, PartnerBuildUpEvent>(),
    Answers<PartyInviteReq, PartyInviteEvent>(),
    Answers<PartyJoinReq, PartyJoinEvent>(),
    Answers<PartyLeaveReq, PartyLeaveEvent>(),
    Answers<PartyListReq, PartyListEvent>(),
    Answers<PossibleQuestReq, PossibleJobQuestListEvent>(),
    Answers<QuestSkipReq, QuestSkipEvent, &QuestSkipReq::Operation, &QuestSkipEvent::Operation>(),
    Answers<RaidListCountReq, RaidListCountEvent>(),
    Answers<RaidRankingReq, RaidRankingEvent>(),
    Answers<RaidRewardReq, RaidRewardEvent>(),
    Answers<RecipeListReq, RecipeListEvent>(),
    Answers<ReferenceThirdCurrencyShopReq, ReferenceThirdCurrencyShopEvent>(),
    Answers<RefiningJewelReq, RefiningJewelEvent>(),
    Answers<RefiningJewelSuccessRateReq, RefiningJewelSuccessRateEvent>(),
    Answers<SearchRoomListReq, SearchRoomListEvent>(),
    Answers<SetHomePointReq, SetHomePointEvent>(),
    Answers<SetJewelReq, SetJewelEvent>(),
    Answers<TradeReq, TradeEvent, &TradeReq::tradeType, &TradeEvent::tradeType>(),
    Answers<TraveledWorldMapListReq, TraveledWorldMapListEvent>(),
    Answers<TryMiningReq, TryMiningEvent>(),
    Answers<ZephLotteryReq, ZephLotteryEvent, &ZephLotteryReq::OperationBinary, &ZephLotteryEvent::OperationBinary>(),

    // Entering the game, a map or a battle
    Answers<LoginReq, LoginEvent>(),
    Answers<LoginReq2, LoginEvent>(),
    Answers<LoginReq_2, LoginEvent>(),
    Answers<CharacterListReq, CharacterListEvent>(),
    Answers<CreateCharacterReq, CreateCharacterEvent>(),
    Tells<EnterBattleAckReq, BattleEntrantEvent>(),
    Tells<EnterFieldReq, EnterFieldEvent>(),
    Tells<EnterFieldReq, LocationEvent>(),
    Tells<EnterFieldReq, HouseExitForceEvent>(),
    Tells<ExitBattleReq, ExitBattleEvent>(),
    Tells<LogoutReq, LogoutEvent>(),
    Tells<PingReq, PingEvent>(),
    Tells<TryNextBattleReq, EnterBattleEvent>(),
    Tells<TryQuestBattleReq, EnterBattleEvent>(),
    Tells<TrySymbolBattleReq, EnterBattleEvent>(),

    Tells<AssistantApplicationReq, AssistantApplicationEvent>(),
    Tells<AvatarReq, ScenarioInputEvent>(),
    Tells<BondDonationPointReq, BondDonationPointEvent>(),
    Tells<BondMyListReq, BondMyListEvent>(),
    Tells<CasinoRouletteReq, CasinoRouletteEvent, &CasinoRouletteReq::Operation, &CasinoRouletteEvent::Operation>(),
    Tells<CasinoSlotReq, CasinoSlotEvent, &CasinoSlotReq::Operation, &CasinoSlotEvent::Operation>(),
    Tells<CharacterRideReq, CharacterRideEvent, &CharacterRideReq::Operation, &CharacterRideEvent::Operation>(),
    Tells<CommunityContactBlockReq, CommunityContactBlockEvent, &CommunityContactBlockReq::Operation,
          &CommunityContactBlockEvent::Operation>(),
    Tells<ComposeListReq, ComposeListEvent>(),
    Tells<DealingStartReq, DealingRefusalEvent>(),
    Tells<DealingStartReq, DealingStateEvent>(),
    Tells<EquipTemplateReq, EquipTemplateEvent, &EquipTemplateReq::Operation, &EquipTemplateEvent::Operation>(),
    ChangesFriendship<FriendAttractReq>(),
    TellsOf<FriendAttractReq, FriendRefusalEvent, &FriendRefusalEvent::Request, FriendRequest::Attract>(),
    Tells<FriendCollectionReq, FriendCollectionEvent>(),
    TellsOf<FriendMoodChangeReq, FriendRefusalEvent, &FriendRefusalEvent::Request, FriendRequest::Mood>(),
    Tells<FriendMoodChangeReq, MyMoodEvent>(),
    TellsOf<FriendPastLogReq, FriendRefusalEvent, &FriendRefusalEvent::Request, FriendRequest::PastLog>(),
    Tells<FriendPastLogReq, FriendTalkListEvent>(),
    ChangesFriendship<FriendRelationReq>(),
    TellsOf<FriendRelationReq, FriendRefusalEvent, &FriendRefusalEvent::Request, FriendRequest::Relation>(),
    TellsOf<FriendUnreadLogReq, FriendRefusalEvent, &FriendRefusalEvent::Request, FriendRequest::UnreadLog>(),
    Tells<FriendUnreadLogReq, FriendTalkListEvent>(),
    Tells<GroupBattleReq, GroupBattleEvent, &GroupBattleReq::Operation, &GroupBattleEvent::Operation>(),
    Tells<GroupFinderReq, GroupFinderEvent, &GroupFinderReq::Operation, &GroupFinderEvent::Operation>(),
    Tells<InGameAdvertisingReq, InGameAdvertisingEvent, &InGameAdvertisingReq::Operation,
          &InGameAdvertisingEvent::Operation>(),
    {InventoryUpdateReq::Code, InventoryUpdateEvent::Code,
     [](const RequestPacketBase& request) { return GetTrade(static_cast<const InventoryUpdateReq&>(request)); },
     [](const SerializedEventBytes& event) { return GetTrade(Read<InventoryUpdateEvent>(event)); }, true},
    Tells<ItemPresentBoxPageReq, ReferenceDeliveryBoxEvent>(),
    Tells<ItemStorageNumReq, ItemStorageNumEvent>(),
    Tells<JobWeaponReq, JobWeaponEvent, &JobWeaponReq::Operation, &JobWeaponEvent::Operation>(),
    Tells<PanelMissionReq, PanelMissionEvent, &PanelMissionReq::Operation, &PanelMissionEvent::Operation>(),
    Tells<ReferenceDeliveryBoxReq, NumberDeliveryBoxEvent>(),
    Tells<ReferenceDeliveryBoxReq, ReferenceDeliveryBoxEvent>(),
    Tells<RuneReq, RuneEvent, &RuneReq::Operation, &RuneEvent::Operation>(),
    Tells<ScenarioInputReq, ScenarioInputEvent>(),
    Tells<SortIdReq, SortIdEvent, &SortIdReq::OperationBinary, &SortIdEvent::OperationBinary>(),
    Tells<TreasureHuntReq, TreasureHuntEvent, &TreasureHuntReq::Operation, &TreasureHuntEvent::Operation>(),
    Tells<TrophyReq, TrophyEvent, &TrophyReq::Operation, &TrophyEvent::Operation>(),

    Changes<ComposeShorteningReq, TradeType::ComposeShortening>(),
    Changes<GetSurpriseItemPresentReq, TradeType::SurpriseItemPresent>(),
    Changes<ItemStorageMoveReq, TradeType::Storage>(),
    Changes<PartnerPresentReq, TradeType::ItemPresent>(),
    Changes<RecieveDeliveryReq, TradeType::RecieveDelivery>(),
    Changes<TryFishingReq, TradeType::Fishing>(),
};

// Returns whether the event can be a notification. An InventoryUpdateEvent can be one, or the response to a request
// that isn't listed, unless its trade type is QuestReward or SkillLevelUp.
bool MayComeUnasked(const Row& row, const SerializedEventBytes& event) {
    // Inventory updates are judged by their trade type, because the rows cover just some of the
    // requests that cause them. A quest reward that matches no question is thus kept from the
    // menus.
    if (row.event != EventCode::InventoryUpdate)
        return row.comesUnasked;
    const TradeType type = Read<InventoryUpdateEvent>(event).tradeType;
    return type != TradeType::QuestReward && type != TradeType::SkillLevelUp;
}

} // namespace

void AwaitedAnswers::Ask(const RequestPacketBase& request) {
    // The questions of one request share this number, which is how Settle finds the alternatives.
    // It grows with each request, even one without a row, so comparing numbers gives the order of
    // sending.
    const std::uint32_t number = _nextQuestion++;
    // The compared value is computed now, because the question stores the value and not the
    // request. Unscaled time keeps the waiting time independent of the game's time scale.
    for (const Row& row : rows)
        if (row.request == request.GetRequestCode())
            _questions.push_back(
                {number, row.event, row.getAnswered, row.getAsked(request), engine::Time::GetUnscaled()});
}

// Sets event.isForMenus, and settles the request that the event responds to. If decoding fails,
// the exception is thrown before either happens, so the flag keeps its value and the requests stay
// open.
void AwaitedAnswers::Hear(SerializedEventBytes& event) try {
    const EventCode code = event.GetEventCode();
    // Forgets abandoned requests that have waited longer than LongestDelay. Otherwise, one that
    // got no response would claim the next event of its type, and the menus would miss it. This
    // must come before the search. Wanted requests don't expire here.
    std::erase_if(_questions, [](const Question& question) {
        return !question.isWanted && engine::Time::GetUnscaled() > question.time + LongestDelay;
    });
    // Finds the earliest fitting question, as _questions is in the order of asking. If the same
    // request was sent twice, the first response goes to the first one. The code is compared
    // before getOperation is called, because that function decodes the event as the type of its
    // row.
    const auto answered = std::ranges::find_if(_questions, [&](const Question& question) {
        return question.event == code && (!question.getOperation || question.getOperation(event) == question.operation);
    });
    if (answered != _questions.end()) {
        // The response to an abandoned request is recognised, but kept from the menus. If request
        // 4 is abandoned and an equal request 5 is wanted, the first response is hidden and the
        // second is passed on.
        event.isForMenus = answered->isWanted;
        // Pings don't count, so GetSilence keeps growing while they are the only requests that get
        // a response.
        if (code != EventCode::Ping)
            _responseTime = engine::Time::GetUnscaled();
        // Settle erases from _questions and so invalidates `answered`. Its members must be read
        // before this call, and the number is passed by value.
        Settle(answered->number);
    } else {
        const Row* const row = std::ranges::find(rows, code, &Row::event);
        // An event type without a row goes to the menus. A type that has a row but isn't sent as a
        // notification, such as a LoginEvent with no open login request, doesn't.
        event.isForMenus = row == std::end(rows) || MayComeUnasked(*row, event);
    }
} catch (const NetworkReadError&) { // ignore invalid events: they are reported when they are decoded
}

// Removes the request with this number, which has received its response, and abandoned requests before it. The server
// responds in order, so these won't get a response.
void AwaitedAnswers::Settle(std::uint32_t number) {
    // Questions can be matched out of order: after request 7, a match for the older request 5
    // leaves the value at 7.
    _lastAnswered = std::max(_lastAnswered, number);
    // Older requests that are still wanted stay, so that a late response can still reach the
    // menus. With 3 abandoned and 4 and 5 wanted, number 5 removes 3 and 5 and keeps 4.
    std::erase_if(_questions, [number](const Question& question) {
        return question.number == number || (question.number < number && !question.isWanted);
    });
}

// Gives up the requests numbered `first` and later; with 4, request 3 stays as it is. They are
// marked and not removed, because Hear needs them to recognise responses that are still on their
// way.
void AwaitedAnswers::Abandon(std::uint32_t first) {
    for (Question& question : _questions)
        if (question.number >= first)
            question.isWanted = false;
}

// Measures the time since an event last matched a question, pings aside. Notifications that match
// none don't reset it, so it also grows while nothing is open; IsAnyDue tells whether a response
// is awaited.
float AwaitedAnswers::GetSilence() const { return engine::Time::GetUnscaled() - _responseTime; }

// Leaves out requests older than the latest one with a response: as the server responds in order,
// they count as passed over, although wanted ones remain in _questions. After request 5 is
// settled, a wanted request 4 isn't due, and a wanted request 6 is.
bool AwaitedAnswers::IsAnyDue() const {
    return std::ranges::any_of(
        _questions, [this](const Question& question) { return question.number > _lastAnswered && question.isWanted; });
}

} // namespace game

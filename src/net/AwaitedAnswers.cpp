#include "net/AwaitedAnswers.h"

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
#include "net/message/activity/ZephMessages.h"
#include "net/message/battle/RaidMessages.h"
#include "net/message/bond/BondContributionMessages.h"
#include "net/message/bond/BondHideoutMessages.h"
#include "net/message/bond/BondMessages.h"
#include "net/message/bond/BondRecruitmentMessages.h"
#include "net/message/item/BuildUpMessages.h"
#include "net/message/item/ComposeMessages.h"
#include "net/message/item/DresserMessages.h"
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
#include "net/message/social/PartnerMessages.h"
#include "net/message/social/PartyMessages.h"

#include <algorithm>
#include <iterator>
#include <type_traits>

namespace game {
namespace {

struct Row {
    RequestCode request;
    EventCode event;
    std::int32_t (*getAsked)(const RequestPacketBase& request);
    std::int32_t (*getAnswered)(const EventPacketBase& event);
};

// Where several things are asked by one code, both sides have a member that says which.
template <class Request, class Event, auto asked = nullptr, auto answered = nullptr>
constexpr Row Answers() {
    if constexpr (std::is_null_pointer_v<decltype(asked)>)
        return {Request::Code, Event::Code, [](const RequestPacketBase&) { return 0; },
                [](const EventPacketBase&) { return 0; }};
    else
        return {Request::Code, Event::Code,
                [](const RequestPacketBase& request) {
                    return static_cast<std::int32_t>(static_cast<const Request&>(request).*asked);
                },
                [](const EventPacketBase& event) {
                    return static_cast<std::int32_t>(static_cast<const Event&>(event).*answered);
                }};
}

constexpr Row rows[] = {
    Answers<AchievementCompleteListReq, AchievementCompleteListEvent>(),
    Answers<AchievementGetRewardReq, AchievementGetRewardEvent>(),
    Answers<AchievementMidListReq, AchievementMidListEvent>(),
    Answers<AutoBondApplicationReq, AutoBondInviteEvent>(),
    Answers<AutoBondModeChangeReq, BondRecruitmentEvent>(),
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
    Answers<InventoryUpdateReq, InventoryUpdateEvent, &InventoryUpdateReq::tradeType,
            &InventoryUpdateEvent::tradeType>(),
    Answers<ItemDresserMoveReq, ItemDresserMoveEvent>(),
    Answers<ItemPropertyReq, ItemPropertyEvent>(),
    Answers<ItemStorageListPageReq, ItemStorageListPageEvent>(),
    Answers<JobChangeReq, JobListEvent>(), // of who can't
    Answers<JobListReq, JobListEvent>(),
    Answers<NoticeBoardGetLogReq, NoticeBoardGetLogEvent>(),
    Answers<NoticeBoardPostReq, NoticeBoardPostEvent>(),
    Answers<NpcShopChargeReq, NpcShopChargeEvent>(),
    Answers<OpenJewelAttachmentReq, OpenJewelAttachmentEvent>(),
    Answers<OtherMoodReq, OtherMoodEvent>(),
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
};

// Other requests change the bag as well, and some changes come by themselves.
bool MayComeUnasked(EventCode code, std::int32_t operation) {
    return code == EventCode::InventoryUpdate && operation != static_cast<std::int32_t>(TradeType::QuestReward) &&
           operation != static_cast<std::int32_t>(TradeType::SkillLevelUp);
}

} // namespace

bool AwaitedAnswers::IsAnswered(const RequestPacketBase& request) {
    return std::ranges::find(rows, request.GetRequestCode(), &Row::request) != std::end(rows);
}

void AwaitedAnswers::Ask(const RequestPacketBase& request) {
    const Row* const row = std::ranges::find(rows, request.GetRequestCode(), &Row::request);
    if (row != std::end(rows))
        Add({row->event, row->getAsked(request)});
}

void AwaitedAnswers::Expect(const EventPacketBase& event) {
    const Row* const row = std::ranges::find(rows, event.GetEventCode(), &Row::event);
    if (row != std::end(rows))
        Add({row->event, row->getAnswered(event)});
}

void AwaitedAnswers::Add(Answer answer) {
    if (!MayComeUnasked(answer.code, answer.operation))
        _awaited.push_back(answer);
}

// Whoever asks again hears both answers, the right one at last. The server may owe the first one for ever.
bool AwaitedAnswers::Take(const EventPacketBase& event) {
    const Row* const row = std::ranges::find(rows, event.GetEventCode(), &Row::event);
    if (row == std::end(rows))
        return true;
    const std::int32_t operation = row->getAnswered(event);
    const auto isAnswered = [&](const Answer& answer) {
        return answer.code == row->event && answer.operation == operation;
    };
    const auto first = std::ranges::find_if(_awaited, isAnswered);
    if (first == _awaited.end())
        return MayComeUnasked(row->event, operation);
    const bool isWanted =
        std::any_of(first, _awaited.end(), [&](const Answer& answer) { return isAnswered(answer) && answer.isWanted; });
    _awaited.erase(first);
    return isWanted;
}

void AwaitedAnswers::Abandon() {
    std::erase_if(_awaited, [](const Answer& answer) { return !answer.isWanted; }); // it won't come any more
    for (Answer& answer : _awaited)
        answer.isWanted = false;
}

} // namespace game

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

// Where both say which of several things it is about.
template <class Request, class Event, class Message>
std::int32_t GetOperation(const Message& message) {
    if constexpr (requires {
                      requires std::is_enum_v<decltype(Request::Operation)>;
                      Event::Operation;
                  })
        return static_cast<std::int32_t>(message.Operation);
    else if constexpr (requires {
                           Request::OperationBinary;
                           Event::OperationBinary;
                       })
        return static_cast<std::int32_t>(message.OperationBinary);
    else if constexpr (requires {
                           Request::tradeType;
                           Event::tradeType;
                       })
        return static_cast<std::int32_t>(message.tradeType);
    else
        return 0;
}

struct Row {
    RequestCode request;
    EventCode event;
    std::int32_t (*getAsked)(const RequestPacketBase& request);
    std::int32_t (*getAnswered)(const EventPacketBase& event);
};

template <class Request, class Event>
constexpr Row Answers() {
    return {
        Request::Code, Event::Code,
        [](const RequestPacketBase& request) {
            return GetOperation<Request, Event>(static_cast<const Request&>(request));
        },
        [](const EventPacketBase& event) { return GetOperation<Request, Event>(static_cast<const Event&>(event)); }};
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
    Answers<BondHideoutReq, BondHideoutEvent>(),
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
    Answers<CampaignListReq, CampaignListEvent>(),
    Answers<CasinoBlackjackReq, CasinoBlackjackEvent>(),
    Answers<CasinoNumbersReq, CasinoNumbersEvent>(),
    Answers<ChannelCreateReq, ChannelCreateEvent>(),
    Answers<ChannelSelectReq, ChannelSelectEvent>(),
    Answers<ComposeCancelReq, ComposeCancelEvent>(),
    Answers<ComposeStartReq, ComposeStartEvent>(),
    Answers<ComposeStartReq2, ComposeStartEvent>(),
    Answers<DresserDividedTransReq, DresserDividedTransEvent>(),
    Answers<EquipAwakenReq, EquipAwakenEvent>(),
    Answers<EquipLevelLimitBreakReq, EquipLevelLimitBreakEvent>(),
    Answers<EquipRecycleReq, EquipRecycleEvent>(),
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
    Answers<InventoryUpdateReq, InventoryUpdateEvent>(),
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
    Answers<QuestSkipReq, QuestSkipEvent>(),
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
    Answers<TradeReq, TradeEvent>(),
    Answers<TraveledWorldMapListReq, TraveledWorldMapListEvent>(),
    Answers<TryMiningReq, TryMiningEvent>(),
    Answers<ZephLotteryReq, ZephLotteryEvent>(),
};

// Other requests change the bag as well, and some changes come by themselves.
bool MayComeUnasked(EventCode code, std::int32_t operation) {
    return code == EventCode::InventoryUpdate && operation != static_cast<std::int32_t>(TradeType::QuestReward) &&
           operation != static_cast<std::int32_t>(TradeType::SkillLevelUp);
}

} // namespace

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

bool AwaitedAnswers::Take(const EventPacketBase& event) {
    const Row* const row = std::ranges::find(rows, event.GetEventCode(), &Row::event);
    if (row == std::end(rows))
        return true;
    const Answer answer{row->event, row->getAnswered(event)};
    const auto awaited = std::ranges::find(_awaited, answer);
    if (awaited == _awaited.end())
        return MayComeUnasked(answer.code, answer.operation);
    _awaited.erase(awaited);
    return true;
}

} // namespace game

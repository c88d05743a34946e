/*
 * Builds the rows of the campaign menu from two sources and sorts them together. Campaigns in the
 * master data count as current if a reward of the row they refer to has an active period; those in
 * the server's event bring their own end time. Both kinds end up as a pointer into the master data
 * plus the time left, measured from one reading of the server clock.
 */
#include "menus/campaign/UICampaignDataList.h"

#include "data/master/MasterDatas.h"
#include "data/master/event/MasterCampaignData.h"
#include "data/master/event/MasterIntervalQuestEventData.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/master/quest/MasterQuestEventData.h"
#include "field/FieldContext.h"
#include "net/ServerTime.h"
#include "net/message/activity/CampaignMessages.h"

#include <algorithm>
#include <optional>
#include <tuple>

namespace game {
namespace {

// Returns the end of the first active period among the row's rewards.
template <class Row>
std::optional<std::int64_t> FindCampaignEnd(const Row* row, const FieldContext& context) {
    // GetById's result is passed in unchecked, so a null row is handled here and means that there
    // is no end time.
    if (row)
        for (const auto& reward : row->intervalRewards)
            if (const auto* const interval = context.masterDatas->masterIntervalQuestEventData->GetActiveInterval(
                    reward.intervalId, context.serverDateTime.ticks))
                return interval->GetEndTime();
    return std::nullopt;
}

// The category decides which table transitionArgs1 is an ID of. The tables have different row
// types, but the template needs only their intervalRewards.
std::optional<std::int64_t> FindCampaignEnd(const CampaignData& campaign, const FieldContext& context) {
    const MasterDatas& masterDatas = *context.masterDatas;
    switch (campaign.category) {
        case CampaignCategory::DailyRewardUp:
            return FindCampaignEnd(masterDatas.masterMissionAchievementData->GetById(campaign.transitionArgs1),
                                   context);
        case CampaignCategory::ZellDungeonDropUp:
            return FindCampaignEnd(masterDatas.masterQuestEventData->GetById(campaign.transitionArgs1), context);
        // Campaigns of other categories have no schedule to look up, so they're listed only if the
        // server reports them.
        default:
            return std::nullopt;
    }
}

} // namespace

std::vector<UICampaignItemData> CreateCampaignList(const CampaignListEvent* event, const FieldContext& context) {
    const MasterCampaignData& campaigns = *context.masterDatas->masterCampaignData;
    const std::int64_t now = context.serverDateTime.ticks;
    std::vector<UICampaignItemData> rows;
    for (const CampaignData& campaign : campaigns.records)
        if (const auto end = FindCampaignEnd(campaign, context))
            rows.push_back({&campaign, LimitTime::FromTicks(*end - now)});
    if (event)
        for (const CampaignListParameter& each : event->Campaigns) {
            // An ID that the master data doesn't contain gives null, and the entry is skipped
            // below.
            const CampaignData* const campaign = campaigns.GetById(each.campaignId);
            // The event carries UTC ticks, while now is in server time, so the end must be
            // converted before the two are compared or subtracted.
            const std::int64_t end = ServerTime::UtcTicksToServerTime(each.endTime.ticksOfUniversalTime).ticks;
            // A campaign that ends exactly now is already over. With an end of 1000 and a now of
            // 400, the row gets the remaining 600 ticks.
            if (campaign && end > now)
                rows.push_back({campaign, LimitTime::FromTicks(end - now)});
        }
    // Sorts by sortId, then by ID. Rows equal in both keep their order, with scheduled ones before
    // reported ones.
    std::ranges::stable_sort(rows, {}, [](const UICampaignItemData& row) {
        return std::tuple(row.campaignData->sortId, row.campaignData->id);
    });
    return rows;
}

} // namespace game

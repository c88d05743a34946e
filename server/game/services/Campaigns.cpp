#include "core/util/TimeUtil.h"
#include "data/master/event/MasterCampaignData.h"
#include "net/message/activity/CampaignMessages.h"
#include "server/game/Missions.h"

namespace server {
namespace {

using game::CampaignCategory;

// Lists the campaigns that run until the end of the month. The client knows the dates of the others from its tables.
void ListCampaigns(Player& player, const game::CampaignListReq& request) {
    constexpr std::int64_t longestMonth = 31 * game::DateTime::TicksPerDay;
    const game::DateTime month = game::TimeUtil::MonthFirstDay(GetCalendar(player.world));
    const game::DateTime next = game::TimeUtil::MonthFirstDay(game::DateTime(month.ticks + longestMonth));
    game::CampaignListEvent answer;
    answer.Operation = request.Operation;
    for (const game::CampaignData& row : player.world.tables.masterCampaignData->records) {
        if (row.category == CampaignCategory::DailyRewardUp || row.category == CampaignCategory::ZellDungeonDropUp)
            continue;
        game::CampaignListParameter& campaign = answer.Campaigns.emplace_back();
        campaign.campaignId = row.id;
        campaign.endTime.ticksOfUniversalTime = game::ServerTime::ServerTimeToUtcTime(next).ticks;
    }
    player.Send(answer);
}

} // namespace

void AddCampaigns(Services& services) { services.On(ListCampaigns); }

} // namespace server

/*
 * Counts players' progress toward the achievements in the master table, announces those that are
 * reached and hands out their rewards on request. Game events come in through Achieve, which
 * raises the stored count of every open row that matches. Quests pass through CountQuest first,
 * which lets a quest count at most once a day. Reaching the required count pays nothing by itself:
 * the client has to claim the reward, and the stored flag then keeps it from being claimed again.
 * The lists, the reminder at login and the claims all read the same shelf of counts and flags.
 */
#include "server/game/Achievements.h"

#include "data/master/quest/MasterAchieveData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "net/message/activity/AchievementMessages.h"
#include "server/game/GuildHideouts.h"
#include "server/game/Inventory.h"
#include "server/game/Missions.h"
#include "server/game/Progress.h"

#include <algorithm>

namespace server {
namespace {

using game::AchieveData, game::AchievementCategory;

// The count stops at the row's ConditionCount, and isRewarded is set only after the reward has
// been handed over. So there are three stages: in progress, complete but unclaimed, and rewarded.
struct Achievement : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    std::int32_t count = 0;
    bool isRewarded = false;
};
PACKET_MEMBERS(Achievement, {0, &Self::count}, {1, &Self::isRewarded})

constexpr Shelf<Achievement> achievementShelf{"achievements"};   // by achievement ID
constexpr Shelf<game::DateTimePacket> questDayShelf{"questday"}; // the day on which each quest was last completed
constexpr Shelf<game::DateTimePacket> playDayShelf{"playday"};   // the day of the last login

// A row without an entry in the interval table is open at all times.
bool IsOpen(const Player& player, const AchieveData& row) {
    const auto* const interval = player.world.tables.masterAchievementIntervalData->GetById(row.id);
    return !interval || interval->IsInnerInterval(GetCalendar(player.world).ticks);
}

// A row whose conditions are all 0 accepts any ID, even 0. Otherwise the ID must be in the list,
// and 0 is ruled out explicitly because it also fills unused slots: conditions {5, 0, 0} accept ID
// 5, but not an event without an ID.
bool IsMeant(const AchieveData& row, std::int32_t id) {
    const auto isNone = [](std::int32_t condition) { return condition == 0; };
    return std::ranges::all_of(row.ConditionIDAry, isNone) || (id != 0 && std::ranges::count(row.ConditionIDAry, id));
}

// Asking has a side effect: a true answer records today under this number, so a second call on the
// same day returns false. Call it only when the event is going to be counted, and after all other
// checks.
bool IsFirstToday(const Player& player, Shelf<game::DateTimePacket> shelf, std::int32_t number) {
    const std::int64_t today = GetRealCalendar(player.world).GetDate().ticks;
    if (player.Get(shelf, number).ticksOfUniversalTime == today)
        return false;
    game::DateTimePacket day;
    day.ticksOfUniversalTime = today;
    player.Put(shelf, day, number);
    return true;
}

// Runs on every entry into a field, so the login is counted only on the first arrival of a day,
// while the map counts each time. The shelf holds a single day per player, hence the number 0.
void Arrive(Player& player) {
    if (IsFirstToday(player, playDayShelf, 0))
        Achieve(player, AchievementCategory::LOGIN_TOTAL);
    Achieve(player, AchievementCategory::ARRIVAL_BEGIN_MAP, player.GetPlace().mapId);
}

void Announce(const Player& player, std::int32_t achievementId) {
    game::AchievementInfoEvent event;
    event.AchievementId = achievementId;
    player.Send(event);
}

// Reminds the player at login of rewards that are complete but unclaimed. Records whose
// achievement is no longer in the table are passed over, as are those that are outside their
// interval and couldn't be claimed now.
void AnnounceUnclaimed(Player& player) {
    for (const auto& [id, own] : player.GetAll(achievementShelf)) {
        const AchieveData* const row = player.world.tables.masterAchieveData->GetById(static_cast<std::int32_t>(id));
        if (row && !own.isRewarded && own.count >= row->ConditionCount && IsOpen(player, *row))
            Announce(player, row->id);
    }
}

// Clients report a quest after they have received its reward.
void HearOfQuest(Player& player, const game::AchievementQuestCompletedReq& request) {
    const game::MasterDatas& tables = player.world.tables;
    const game::QuestData* const quest = tables.masterQuestData->GetById(request.QuestId);
    const game::QuestRewardData* const reward =
        quest ? tables.masterQuestRewardData->GetById(quest->questRewardId) : nullptr;
    // Turns the report down only if the reward is still left and belongs to an unfinished quest. A
    // quest without a reward has nothing to check against and is passed on; so is an unknown quest
    // ID, which CountQuest then drops.
    if (!reward || !IsRewardLeft(player, *reward) || !IsOfUnfinishedQuest(player, reward->id))
        CountQuest(player, request.QuestId);
}

void ListOpen(Player& player, const game::AchievementMidListReq&) {
    game::AchievementMidListEvent answer;
    // Goes through the table and not through the player's records, so that achievements without
    // progress are listed too. Complete ones stay in this list until their reward is claimed.
    for (const AchieveData& row : player.world.tables.masterAchieveData->records) {
        const Achievement own = player.Get(achievementShelf, row.id);
        if (own.isRewarded)
            continue;
        game::AchievementParameter& each = answer.Achievement.emplace_back();
        each.AchieveID = row.id;
        each.CurrentState = own.count;
    }
    player.Send(answer);
}

// Complete means rewarded here; what is reached but unclaimed is sent by ListOpen instead.
void ListComplete(Player& player, const game::AchievementCompleteListReq&) {
    game::AchievementCompleteListEvent answer;
    for (const auto& [id, own] : player.GetAll(achievementShelf))
        if (own.isRewarded)
            answer.AchievementIdList.push_back(static_cast<std::int32_t>(id));
    player.Send(answer);
}

game::TradePacketParameter GetReward(const AchieveData& row) {
    game::TradePacketParameter reward;
    reward.gold = row.rewardZell;
    reward.gem = row.rewardGem;
    reward.kariGold = row.rewardKariGold;
    if (row.rewardTitleID != 0)
        reward.TrophyId.push_back(row.rewardTitleID);
    for (const AchieveData::RewardItemData& each : row.rewardItemDataAry)
        if (each.Id != 0) {
            // An ID of 0 marks an unused slot, for items as for the title above.
            game::ItemDataPacketParameter& item = reward.itemDatas.emplace_back();
            item.itemId = each.Id;
            item.itemStack = each.Count;
        }
    return reward;
}

void Reward(Player& player, const game::AchievementGetRewardReq& request) {
    using Result = game::AchievementGetRewardEvent::AchievementGetRewardResult;
    game::AchievementGetRewardEvent answer;
    // This result stands for an unknown achievement, one that is incomplete or already rewarded,
    // and also for an exchange that fails for another reason than a full bag.
    answer.Result = Result::NOT_FOUND_REWARD;
    const AchieveData* const row = player.world.tables.masterAchieveData->GetById(request.AchievementID);
    Achievement own = player.Get(achievementShelf, request.AchievementID);
    if (!row || own.isRewarded || own.count < row->ConditionCount)
        return player.Send(answer);
    if (!IsOpen(player, *row)) {
        answer.Result = Result::OUT_OF_INTERVAL;
        return player.Send(answer);
    }
    Exchange exchange(player);
    exchange.Give(GetReward(*row));
    const Exchange::Result result = exchange.Finish();
    if (result == Exchange::Result::Success) {
        answer.Result = Result::SUCSESS;
        answer.AddInventoryDiff = exchange.GetChanges();
        // The flag is set on a local copy and stored only after the exchange has succeeded. With a
        // full bag the reward thus remains claimable.
        own.isRewarded = true;
        player.Put(achievementShelf, own, row->id);
    } else if (result == Exchange::Result::BagIsFull) {
        answer.Result = Result::ITEM_BAG_FULL;
    }
    player.Send(answer);
}

} // namespace

// Adds to every row that matches the category, the ID and the current time, so one event can
// advance several achievements. The guild's count is raised first and doesn't depend on the
// player's own rows.
void Achieve(Player& player, AchievementCategory what, std::int32_t id, std::int32_t count) {
    CountForGuild(player, what, id, count);
    for (const AchieveData& row : player.world.tables.masterAchieveData->records) {
        if (row.ReferParam != what || !IsMeant(row, id) || !IsOpen(player, row))
            continue;
        Achievement own = player.Get(achievementShelf, row.id);
        // Skipping complete rows makes the announcement below go out once, on the call that
        // reaches the goal. At 8 of 10, a count of 5 gives min(13, 10) = 10 and an announcement;
        // the next call ends here.
        if (own.count >= row.ConditionCount)
            continue;
        own.count = std::min(own.count + count, row.ConditionCount);
        player.Put(achievementShelf, own, row.id);
        if (own.count >= row.ConditionCount)
            Announce(player, row.id);
    }
}

// Counts a completed quest for the achievements of its category. A quest that can't be repeated
// counts once ever, a repeatable one once a day.
void CountQuest(Player& player, std::int32_t questId) {
    const game::QuestData* const quest = player.world.tables.masterQuestData->GetById(questId);
    // IsFirstToday has to come last: it writes the very record that Find looks for, so in the
    // opposite order a quest that can't be repeated would never count.
    if (!quest || (!quest->IsRepeat() && player.world.store.Find(questDayShelf, player.id, quest->id)) ||
        !IsFirstToday(player, questDayShelf, quest->id))
        return;
    using Category = game::QuestCategory;
    // Pairs each quest category with the achievement category for any such quest and the one for a
    // specific quest. A Job quest counts as a Sub quest in both.
    const struct {
        Category category;
        AchievementCategory all, each;
    } kinds[] = {
        {Category::Main, AchievementCategory::MAINQUEST_CLEAR, AchievementCategory::MAINQUEST_CLEAR},
        {Category::Sub, AchievementCategory::SUBQUEST_CLEAR, AchievementCategory::SUBQUEST_CLEAR_BYID},
        {Category::Job, AchievementCategory::SUBQUEST_CLEAR, AchievementCategory::SUBQUEST_CLEAR_BYID},
        {Category::Daily, AchievementCategory::DAILY_CLEAR, AchievementCategory::DAILY_CLEAR_BYID},
        {Category::Weekly, AchievementCategory::WEEKLY_CLEAR, AchievementCategory::WEEKLY_CLEAR_BYID},
    };
    for (const auto& [category, all, each] : kinds)
        if (category == quest->questCategory) {
            Achieve(player, all, quest->id);
            // Main quests have the same category in both columns and would be counted twice
            // without this check.
            if (each != all)
                Achieve(player, each, quest->id);
        }
}

void AddAchievements(Services& services) {
    services.login.push_back(AnnounceUnclaimed);
    services.enterField.push_back(Arrive);
    services.On(HearOfQuest);
    services.On(ListOpen);
    services.On(ListComplete);
    services.On(Reward);
}

} // namespace server

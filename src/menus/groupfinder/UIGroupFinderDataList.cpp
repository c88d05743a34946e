/*
 * Turns master data into rows for a content list, each with its entry conditions, rewards and sort
 * key worked out for the current player and server time. InitContentList filters the records, has
 * MakeRow evaluate each remaining one, and sorts the result. It reads the category, sort type and
 * received rewards, so these must be set beforehand; a later change of the sort type takes effect
 * through SortContentList. GetRewardList gathers quest rewards and item drops and labels them
 * using the two text methods. The rows point into the master data, which must outlive them.
 */
#include "menus/groupfinder/UIGroupFinderDataList.h"

#include "core/const/msgno/QuestMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/activity/MasterGroupBattleIntervalData.h"
#include "data/master/activity/MasterGroupFinderConditionData.h"
#include "data/master/activity/MasterGroupFinderData.h"
#include "data/master/activity/MasterGroupFinderIntervalData.h"
#include "data/master/activity/MasterGroupFinderRewardData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/player/item/TradeDataUtil.h"
#include "data/player/quest/GroupFinderUtil.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "field/info/GroupFinderInfoList.h"
#include "net/message/item/TradeMessages.h"
#include "ui/menuwidgets/sortfilter/SocialSortFilters.h"

#include <algorithm>
#include <limits>

namespace game {
namespace {

using FinderReward = QuestMenuMsgNo;
using FinderMatch = GroupFinderMatchResult;

std::string GetQuestTitle(std::int32_t questId, const MasterDatas& masterDatas) {
    const QuestData* const quest = masterDatas.masterQuestData->GetById(questId);
    return quest ? quest->questTitleName : "";
}

// Adds the quest rewards of a route, skipping duplicates.
void AddRouteRewards(const GroupFinderData& content, std::int32_t route, const MasterDatas& masterDatas,
                     std::vector<std::int32_t>& rewardIds) {
    // The caller passes the same id list for several contents, so duplicates are also skipped
    // between them: if 5 is already listed, routes with 5 and 7 add just 7.
    const GroupFinderRewardData* const row = masterDatas.masterGroupFinderRewardData->GetById(content.rewardId);
    // Without a reward row the loop runs over an empty list. The conditional expression yields a
    // temporary copy of the routes, so no pointer to an element may be kept after the loop.
    for (const GroupFinderRewardRouteData& each : row ? row->routes : std::vector<GroupFinderRewardRouteData>())
        if (each.id == route && std::ranges::find(rewardIds, each.questRewardId) == rewardIds.end())
            rewardIds.push_back(each.questRewardId);
}

// Wraps a single item as trade goods, so that drops become rows through the same AddData call as
// quest rewards.
void AddDrop(UIQuestRewardDataList::Rows& rows, std::int32_t itemId, std::int32_t count, float percent,
             const FieldContext& context) {
    TradeData drop;
    drop.items.push_back(TradeDataUtil::CreateUniqueItem(itemId, 0, 0, count));
    UIQuestRewardDataList::AddData(rows, drop, UIGroupFinderDataList::GetDropRateText(percent, context),
                                   *context.masterDatas);
}

// The ids, counts and rates are parallel lists. The loop is bounded by the ids, so the other two
// must be at least as long. The rates are already percentages here.
void AddDropRewards(const GroupFinderData& content, const FieldContext& context, UIQuestRewardDataList::Rows& rows) {
    for (const GroupFinderEnemyBattleData& battle : content.enemyBattleDatas)
        for (std::size_t i = 0; i < battle.dropItemIds.size(); ++i)
            AddDrop(rows, battle.dropItemIds[i], battle.dropItemNums[i], battle.dropItemRates[i], context);
}

// Selects the drops that are active now, then goes through them three times. Quest rewards go into
// the id list, which the caller resolves later, while items and points become rows directly, with
// the items of all drops ahead of the points.
void AddExtraDropRewards(const GroupFinderData& content, const FieldContext& context,
                         std::vector<std::int32_t>& rewardIds, UIQuestRewardDataList::Rows& rows) {
    const std::int64_t now = context.serverDateTime.ticks;
    std::vector<const GroupFinderExtraDropData*> drops;
    for (const GroupFinderExtraDropData& drop : content.extraDropDatas)
        if (drop.intervalData.IsInnerInterval(now))
            drops.push_back(&drop);
    // A group can name a second reward for a limited period. It replaces the regular one during
    // that period, and isn't added to it.
    for (const GroupFinderExtraDropData* const drop : drops)
        for (const GroupFinderExtraDropQuestRewardGroupData& group : drop->questRewardGroupDatas)
            rewardIds.push_back(group.intervalData && group.intervalData->IsInnerInterval(now)
                                    ? group.intervalUserCourseQuestRewardMstId
                                    : group.userCourseQuestRewardMstId);
    // The table is optional. Its rates are hundredths of a percent, unlike those of the enemy
    // battles: 250 becomes 2.5 percent.
    for (const GroupFinderExtraDropData* const drop : drops)
        if (const auto& table = drop->extraDropTableData)
            for (std::size_t i = 0; i < table->dropItemIds.size(); ++i)
                AddDrop(rows, table->dropItemIds[i], table->dropItemNums[i],
                        static_cast<float>(table->dropItemRates[i]) / 100, context);
    for (const GroupFinderExtraDropData* const drop : drops) {
        TradeData points;
        points.freePlatformPoint = drop->extraDropFreePlatformPoint;
        UIQuestRewardDataList::AddData(rows, points, {}, *context.masterDatas);
    }
}

} // namespace

void UIGroupFinderDataList::InitContentList(const FieldContext& context) {
    dataList.clear();
    for (const GroupFinderData& content : context.masterDatas->masterGroupFinderData->records) {
        // Content without an interval row counts as open at all times.
        const GroupFinderIntervalData* const period =
            context.masterDatas->masterGroupFinderIntervalData->GetById(content.intervalId);
        if (content.contentCategory == _contentCategory &&
            (!period || period->IsInnerInterval(context.serverDateTime.ticks)))
            dataList.push_back(MakeRow(content, context));
    }
    SortContentList();
}

// A condition row lists alternative ways to qualify. Visibility, level and quest are checked
// separately, and each check stops at the first way that meets it, so different ways may satisfy
// different checks. Without any ways, these flags and the item flag stay false and the row is
// disabled.
UIGroupFinderListItemData UIGroupFinderDataList::MakeRow(const GroupFinderData& content,
                                                         const FieldContext& context) const {
    using ShowType = GroupFinderContentShowConditionType;
    const MasterDatas& masterDatas = *context.masterDatas;
    const GroupFinderUtil::Applicant applicant = GroupFinderInfoList::GetApplicant(context);
    UIGroupFinderListItemData row;
    row.contentData = &content;
    row.intervalData = masterDatas.masterGroupFinderIntervalData->GetById(content.intervalId);
    if (row.intervalData)
        row.startTimeTicks = row.intervalData->GetStartTime();
    // The extreme starting values let the first way set both limits. With ways for levels 10-20
    // and 30-40, a player at level 25 gets the range 10-40 and fails, although 25 lies within it.
    // At level 15 the first way matches, and the range stays 10-20.
    row.needLevel = std::numeric_limits<std::int32_t>::max();
    row.maxLevel = std::numeric_limits<std::int32_t>::min();
    const GroupFinderConditionData* const condition =
        masterDatas.masterGroupFinderConditionData->GetById(content.conditionId);
    for (const GroupFinderConditionElemData& way :
         condition ? condition->elems : std::vector<GroupFinderConditionElemData>()) {
        // The title is taken from the way being tested, so it ends up describing the way that
        // succeeded or, if all fail, the last one that has a show condition.
        if (!row.showEnabled) {
            if (way.showConditionType != ShowType::None)
                row.showConditionQuestTitle = GetQuestTitle(way.showConditionQuestId, masterDatas);
            if (way.showConditionType == ShowType::QuestOffer)
                row.showConditionQuestSequence = way.showConditionQuestSequence;
            row.showEnabled =
                GroupFinderUtil::CheckShow(way, applicant, masterDatas) == FinderMatch::ChangeWaitMatching;
        }
        if (!row.levelEnabled) {
            row.needLevel = std::min(row.needLevel, way.minLevel);
            row.maxLevel = std::max(row.maxLevel, way.maxLevel);
            row.levelEnabled = way.minLevel <= applicant.level && applicant.level <= way.maxLevel;
        }
        // A quest id of 0 means that no quest is required.
        if (!row.questEnabled) {
            if (way.clearQuestId != 0)
                row.entryConditionQuestTitle = GetQuestTitle(way.clearQuestId, masterDatas);
            row.questEnabled = way.clearQuestId == 0 ||
                               GroupFinderUtil::IsQuestClear(way.clearQuestId, applicant.saveData, masterDatas);
        }
        row.itemEnabled = GroupFinderUtil::HasNeedItem(content, context.serverDateTime, applicant);
    }
    // The battle hours are looked up by the same interval id as the period of the content.
    if (content.contentCategory == GroupFinderContentCategory::GroupBattle)
        row.groupBattleIntervalData = masterDatas.masterGroupBattleIntervalData->GetById(content.intervalId);
    // This is separate from the period check in InitContentList: content outside its battle hours
    // is still listed, but disabled.
    row.intervalEnabled = GroupFinderUtil::IsInnerBattleInterval(content, context.serverDateTime, masterDatas);
    row.rewardList = GetRewardList(content, context);
    row.rewardReceived = std::ranges::find(_receivedRewardIds, content.id) != _receivedRewardIds.end();
    return row;
}

// Pairs compare by start time first, and by id if the times are equal. For (0, 7), (500, 3) and
// (500, 5), OldRegister gives the ids 7, 3, 5 and NewRegister gives 5, 3, 7. Content without an
// interval has time 0 and so counts as the oldest. Other sort types leave the order unchanged.
void UIGroupFinderDataList::SortContentList() {
    const auto getOrder = [](const UIGroupFinderListItemData& row) {
        return std::pair(row.startTimeTicks, row.contentData->id);
    };
    if (_sortType == GroupFinderSortType::OldRegister)
        std::ranges::stable_sort(dataList, std::less(), getOrder);
    else if (_sortType == GroupFinderSortType::NewRegister)
        std::ranges::stable_sort(dataList, std::greater(), getOrder);
}

std::optional<UIQuestRewardDataList::Rows> UIGroupFinderDataList::GetRewardList(const GroupFinderData& content,
                                                                                const FieldContext& context) {
    const MasterDatas& masterDatas = *context.masterDatas;
    std::vector<std::int32_t> rewardIds;
    // Drops are collected separately because the quest rewards are still bare ids at this point,
    // and their rows have to come first.
    UIQuestRewardDataList::Rows drops, rows;
    // A roulette shows the rewards of the contents it can select. Its own id serves as the route,
    // so only rewards assigned to this roulette are found, and drops are not listed. Other content
    // uses route 0.
    if (content.contentCategory == GroupFinderContentCategory::Roulette) {
        const GroupFinderRouletteData* const roulette = masterDatas.masterGroupFinderRouletteData->GetById(content.id);
        for (const std::int32_t id : roulette ? roulette->rouletteContentIds : std::vector<std::int32_t>())
            if (const GroupFinderData* const each = masterDatas.masterGroupFinderData->GetById(id))
                AddRouteRewards(*each, content.id, masterDatas, rewardIds);
    } else {
        AddRouteRewards(content, 0, masterDatas, rewardIds);
        AddDropRewards(content, context, drops);
        AddExtraDropRewards(content, context, rewardIds, drops);
    }
    if (rewardIds.empty() && drops.empty())
        return std::nullopt;
    // Ids without quest reward data are skipped.
    for (const std::int32_t id : rewardIds)
        if (const QuestRewardData* const reward = masterDatas.masterQuestRewardData->GetById(id)) {
            TradeData goods;
            TradeDataUtil::SetTradeDataForReward(goods, *reward);
            UIQuestRewardDataList::AddData(rows, goods, GetChargeText(reward->maxCharge, reward->chargeType, context),
                                           masterDatas);
        }
    std::ranges::move(drops, std::back_inserter(rows));
    return rows;
}

// The thresholds must stay in descending order, because the first one that the rate reaches
// decides the text. A rate of 40 misses 100 and 50 but reaches 30, giving the high text. A rate of
// 0.05 reaches none and gets the very low text, while 0 or less gets no text at all.
std::string UIGroupFinderDataList::GetDropRateText(float percent, const FieldContext& context) {
    constexpr std::pair<float, std::int32_t> rates[] = {
        {100, FinderReward::QUEST_MENU_MSG_QUEST_REWARD_LIST_REGULAR_DROP_REWARD},
        {50, FinderReward::QUEST_MENU_MSG_QUEST_REWARD_LIST_VERY_HIGH_DROP_REWARD},
        {30, FinderReward::QUEST_MENU_MSG_QUEST_REWARD_LIST_HIGH_DROP_REWARD},
        {2, FinderReward::QUEST_MENU_MSG_QUEST_REWARD_LIST_MID_DROP_REWARD},
        {0.1f, FinderReward::QUEST_MENU_MSG_QUEST_REWARD_LIST_LOW_DROP_REWARD}};
    if (percent <= 0)
        return {};
    const auto* const rate = std::ranges::find_if(rates, [=](const auto& each) { return percent >= each.first; });
    return context.messageResource->questMenuMessage.GetMessage(
        rate != std::end(rates) ? rate->second : FinderReward::QUEST_MENU_MSG_QUEST_REWARD_LIST_VERY_LOW_DROP_REWARD);
}

// Gives an empty text if the limit is below 1 or the type has no entry in the table. A limit of 3
// with type Daily puts "3" into the daily message. The end check comes first, so the entry is read
// only if one was found.
std::string UIGroupFinderDataList::GetChargeText(std::int32_t maxCharge, QuestRewardChargeType type,
                                                 const FieldContext& context) {
    constexpr std::pair<QuestRewardChargeType, std::int32_t> periods[] = {
        {QuestRewardChargeType::Hour, FinderReward::QUEST_MENU_MSG_QUEST_REWARD_LIST_CHARGE_HOURLY_REWARD},
        {QuestRewardChargeType::Daily, FinderReward::QUEST_MENU_MSG_QUEST_REWARD_LIST_CHARGE_DAILY_REWARD},
        {QuestRewardChargeType::Weekly, FinderReward::QUEST_MENU_MSG_QUEST_REWARD_LIST_CHARGE_WEEKLY_REWARD},
        {QuestRewardChargeType::Month, FinderReward::QUEST_MENU_MSG_QUEST_REWARD_LIST_CHARGE_MONTHLY_REWARD}};
    const auto* const period = std::ranges::find(periods, type, [](const auto& each) { return each.first; });
    return maxCharge < 1 || period == std::end(periods)
               ? ""
               : TextUtil::Replace(context.messageResource->questMenuMessage.GetMessage(period->second),
                                   std::to_string(maxCharge));
}

} // namespace game

/*
 * Turns the quest and dungeon tables into rows for the quest menu, leaving out what the player
 * can't see at the moment. The list methods walk a table in its own order, apply the filter, and
 * pass the candidates to CreateData() or CreateDungeon(), which fill a row from the save data, the
 * intervals and the current progress. One builder uses the time taken in its constructor
 * throughout, so its rows agree about what is open. The rows keep pointers into the master data,
 * which therefore has to outlive them.
 */
#include "menus/quest/QuestRowBuilder.h"

#include "core/const/NetworkVersionConstant.h"
#include "data/master/MasterDatas.h"
#include "data/master/MasterEnemyData.h"
#include "data/master/event/MasterIntervalQuestEventData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/job/MasterJobWeaponQuestData.h"
#include "data/master/map/MasterMapData.h"
#include "data/master/map/MasterMapPosData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterQuestEventData.h"
#include "data/master/quest/MasterQuestProgressData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/quest/QuestEventManager.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "field/quest/QuestManager.h"
#include "ui/menuwidgets/sortfilter/MenuSortFilters.h"
#include "ui/widgets/LegacyUIUtil.h"

#include <algorithm>

namespace game {
namespace {

using EventFilter = QuestEventFilterType;
using GoalType = UIQuestProgressItemData::MaterialType;

// Relies on the order of QuestCategory: everything from Main to Job counts as story, and
// CreateEventQuests() takes the categories outside that range.
bool IsStory(QuestCategory category) { return category >= QuestCategory::Main && category <= QuestCategory::Job; }

bool IsShown(const QuestData& quest, QuestRowBuilder::Filter filter) {
    return !IsFilteredOut(filter, [&](std::int32_t type) {
        return type == static_cast<std::int32_t>(QuestFilterType::Key)
                   ? quest.IsKeyQuest()
                   : type == static_cast<std::int32_t>(quest.questCategory);
    });
}

bool IsShown(const QuestEventData& dungeon, QuestRowBuilder::Filter filter) {
    // QuestEventFilterType holds three consecutive ranges: kinds up to EventQuest, ranks up to
    // UltraSuper, then elements. The tests must run in this order, since each one only checks the
    // upper bound of its range.
    return !IsFilteredOut(filter, [&](std::int32_t type) {
        const bool isSuprise = dungeon.questEventCategory == QuestEventCategory::SupriseDungeon;
        const auto entry = static_cast<EventFilter>(type);
        // Any category other than SupriseDungeon counts as WeeklyDungeon here, daily dungeons
        // included.
        if (entry <= EventFilter::EventQuest)
            return entry == (isSuprise ? EventFilter::SupriseDungeon : EventFilter::WeeklyDungeon);
        // Compares distances from Beginner, so the two enums may start at different numbers but
        // must list the ranks in the same order: the entry two after EventFilter::Beginner matches
        // the rank two after QuestEventRank::Beginner.
        if (entry <= EventFilter::UltraSuper)
            return type - static_cast<std::int32_t>(EventFilter::Beginner) ==
                   static_cast<std::int32_t>(dungeon.questEventRank) -
                       static_cast<std::int32_t>(QuestEventRank::Beginner);
        return type - static_cast<std::int32_t>(EventFilter::NoneElemental) ==
               static_cast<std::int32_t>(dungeon.questEventType);
    });
}

bool IsOpenToday(const QuestEventData& dungeon, const MasterDatas& masterDatas, DateTime now) {
    const MasterIntervalQuestEventData& intervals = *masterDatas.masterIntervalQuestEventData;
    // With weekday flags, both the day and the interval must fit. Without them, interval 0 means
    // that the dungeon is open at all times.
    if (dungeon.HasAnyWeekFlags())
        return dungeon.IsDayOfWeekFlag(now.GetDayOfWeek()) &&
               intervals.IsInnerIntervalForQuestEvent(dungeon.intervalMstId, now);
    return dungeon.intervalMstId == 0 || intervals.GetActiveInterval(dungeon.intervalMstId, now.ticks);
}

} // namespace

// Keeps references into the context, so the context and the objects it points to must outlive the
// builder. The time is copied once and doesn't advance.
QuestRowBuilder::QuestRowBuilder(const FieldContext& context, std::int32_t navigateId)
    : _context(context),
      _masterDatas(*context.masterDatas),
      _saveData(*context.saveData),
      _quests(*context.questManager),
      _navigateId(navigateId),
      _now(context.serverDateTime) {}

// Quests

std::vector<UIQuestItemData> QuestRowBuilder::CreateQuests(Filter filter) const {
    std::vector<UIQuestItemData> rows;
    for (const QuestData& quest : _masterDatas.masterQuestData->records)
        if (IsStory(quest.questCategory) && IsShown(quest, filter))
            if (auto row = CreateData(quest))
                rows.push_back(std::move(*row));
    return rows;
}

std::vector<UIQuestItemData> QuestRowBuilder::CreateEventQuests(Filter filter) const {
    std::vector<UIQuestItemData> rows;
    const auto isKind = [](const SortFilterTypeData& each) {
        return each.type <= static_cast<std::int32_t>(EventFilter::EventQuest);
    };
    // If the filter names kinds but not EventQuest, only dungeons are wanted and the list stays
    // empty. A filter with ranks alone, such as Beginner, passes this test and doesn't restrict
    // the quests, as they aren't compared with it.
    if (std::ranges::any_of(filter, isKind) &&
        !std::ranges::count(filter, static_cast<std::int32_t>(EventFilter::EventQuest), &SortFilterTypeData::type))
        return rows;
    for (const QuestData& quest : _masterDatas.masterQuestData->records)
        if (!IsStory(quest.questCategory))
            if (auto row = CreateData(quest))
                rows.push_back(std::move(*row));
    return rows;
}

std::optional<UIQuestItemData> QuestRowBuilder::CreateData(const QuestData& quest) const {
    if (IsComplete(quest) && !quest.IsRepeat())
        return std::nullopt;
    // An empty optional hides the quest, while false lets it through: a player who has completed
    // one of two quests joined by And sees the row, but without a button unless the quest is
    // tracked.
    const std::optional<bool> needQuestAllComplete = CheckNeedQuests(quest);
    if (!needQuestAllComplete ||
        (quest.needGlobalFlagBitNum >= 1 && !_saveData.IsGlobalFlag(quest.needGlobalFlagBitNum)))
        return std::nullopt;
    UIQuestItemData row{.questData = &quest};
    if (!GetQuestInterval(quest, row.limitTime))
        return std::nullopt;
    row.isOffer = _saveData.IsQuestOffer(quest.id);
    // Needs questData and isOffer in the row, and sets the progress that the next check reads.
    SetQuestProgress(row);
    // New job weapon quests aren't listed, as the job weapon menu offers them.
    if (_context.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::JobWeaponVer) &&
        _masterDatas.masterJobWeaponQuestData->GetByQuestId(quest.id) &&
        (!row.progress || row.progress->sequence == -1))
        return std::nullopt;
    row.activeQuest = quest.id == _navigateId;
    row.needQuestAllComplete = *needQuestAllComplete;
    return row;
}

std::optional<UIQuestItemData> QuestRowBuilder::CreateActiveQuestData() const {
    const QuestData* const quest = _masterDatas.masterQuestData->GetById(_navigateId);
    if (!quest)
        return std::nullopt;
    // Doesn't repeat the checks of CreateData(), so the tracked quest is described even if it is
    // complete or closed; if closed, limitTime keeps its default. activeQuest and
    // needQuestAllComplete stay false here.
    UIQuestItemData row{.questData = quest, .isOffer = _saveData.IsQuestOffer(_navigateId)};
    GetQuestInterval(*quest, row.limitTime);
    SetQuestProgress(row);
    FindWarp(row);
    return row;
}

bool QuestRowBuilder::IsComplete(const QuestData& quest) const { return _saveData.IsQuestComplete(quest.clearBitNum); }

// The prerequisite quests form groups, separated by Or. All quests of at least one group must be complete.
std::optional<bool> QuestRowBuilder::CheckNeedQuests(const QuestData& quest) const {
    // Each operator joins its quest to the one before it. For A, And B, Or C with only A and C
    // complete: A makes isGroupMet true, B makes it false, Or adds that false to isMet, and C
    // starts a new group with true, so the result is true.
    bool hasNeeds = false, hasAny = false, isMet = false, isGroupMet = false;
    for (std::size_t i = 0; i < quest.needClearQuestIds.size(); ++i) {
        if (quest.needClearQuestIds[i] == 0)
            continue;
        // An ID without a quest in the table counts as a prerequisite that isn't complete.
        const QuestData* const need = _masterDatas.masterQuestData->GetById(quest.needClearQuestIds[i]);
        const bool isDone = need && IsComplete(*need);
        hasNeeds = true;
        hasAny |= isDone;
        const QuestLogicalOperator join = quest.needClearQuestLogicalOperators[i];
        // The finished group must be saved before isGroupMet is overwritten below.
        if (join == QuestLogicalOperator::Or)
            isMet |= isGroupMet;
        // And keeps the group only if it was met so far. Since isGroupMet starts false, the first
        // quest needs an operator other than And.
        isGroupMet = isDone && (join != QuestLogicalOperator::And || isGroupMet);
    }
    if (!hasNeeds)
        return true;
    return hasAny ? std::optional(isMet || isGroupMet) : std::nullopt;
}

bool QuestRowBuilder::GetQuestInterval(const QuestData& quest, LimitTime& left) const {
    // Story quests ignore their intervalId, and 0 means no time limit. In both cases left keeps
    // its default.
    if (IsStory(quest.questCategory) || quest.intervalId == 0)
        return true;
    const auto* const interval =
        _masterDatas.masterIntervalQuestEventData->GetActiveInterval(quest.intervalId, _now.ticks);
    if (interval)
        left = LimitTime::FromTicks(interval->GetEndTime() - _now.ticks);
    return interval;
}

void QuestRowBuilder::SetQuestProgress(UIQuestItemData& row) const {
    const std::int32_t questId = row.questData->id;
    const auto steps = _masterDatas.masterQuestProgressData->GetListByQuestId(questId);
    row.progress = _quests.GetProgressData(questId, row.isOffer);
    // The highest step must come last in the list. A clear bit adds one more number: if the last
    // step is 4, sequenceMax is 5 with a clear bit and 4 without.
    if (!steps.empty())
        row.sequenceMax = steps.back().sequence + (row.questData->clearBitNum >= 1);
    if (!row.isOffer)
        return;
    row.sequence = _quests.GetMainSequence(questId);
    if (!row.progress)
        return;
    // Adds a goal to the totals and returns the capped amount. The cap keeps a surplus from hiding
    // another goal's shortage: needs of 5 and 3 with 9 and 1 in hand give 6 of 8, not 10 of 8.
    const auto count = [&](std::int32_t need, std::int32_t have) {
        row.denominator += need;
        row.numerator += std::min(need, have);
        return std::min(need, have);
    };
    const QuestProgressData& step = *row.progress;
    for (std::int32_t i = 0; const QuestProgressSubCountData& goal : step.subCountDatas) {
        // The index must advance for skipped goals too, as it is the position of the goal's
        // counter.
        const std::int32_t have = _quests.GetSubCount(questId, i++);
        if (goal.count <= 0)
            continue;
        // Goals with another target count towards the totals without getting an entry in
        // progressList.
        const std::int32_t done = count(goal.count, have);
        if (goal.target == QuestProgressSubCountTarget::BattleCount)
            row.progressList.push_back({.materialType = GoalType::Battle, .needNum = goal.count, .haveNum = done});
        else if (goal.target == QuestProgressSubCountTarget::KillCount)
            row.progressList.push_back({.materialType = GoalType::Kill,
                                        .needNum = goal.count,
                                        .haveNum = done,
                                        .enemyData = _masterDatas.masterEnemyData->GetById(goal.enemyId)});
    }
    const ItemBag& bag = _context.userData->inventory.bag;
    for (const QuestProgressItemData& goal : step.itemDatas)
        if (goal.count > 0)
            AddItemGoal(row, goal.itemId, goal.count, count(goal.count, bag.CheckExistCountByMstId(goal.itemId)));
    for (std::int32_t i = 0; const QuestProgressKeyItemData& goal : step.keyItemDatas) {
        const std::int32_t have = _quests.GetKeyItemCount(questId, i++);
        if (goal.count > 0)
            AddItemGoal(row, goal.itemId, goal.count, count(goal.count, have));
    }
}

void QuestRowBuilder::AddItemGoal(UIQuestItemData& row, std::int32_t itemId, std::int32_t need,
                                  std::int32_t have) const {
    if (const ItemData* const item = _masterDatas.masterItemData->GetById(itemId))
        row.progressList.push_back({.materialType = GoalType::Item,
                                    .needNum = need,
                                    .haveNum = have,
                                    .itemData = item,
                                    .itemIconType = LegacyUIUtil::GetItemIcon(*item, _masterDatas)});
}

// Finds a warp on the current map that leads to the quest's next location.
void QuestRowBuilder::FindWarp(UIQuestItemData& row) const {
    if (!row.progress)
        return;
    const std::int32_t here = _saveData.fieldData.mapId;
    // Warps listed under the exact map ID take precedence; the display ID is only tried if there
    // are none.
    auto warps = _masterDatas.masterWarpData->GetListByWarpId(here);
    if (warps.empty())
        warps = _masterDatas.masterWarpData->GetListByWarpId(FieldData::GetDisplayId(here));
    for (const WarpData& warp : warps) {
        const MapPosData* const arrival = _masterDatas.masterMapPosData->GetById(warp.warpMapPosId);
        const MapData* const map =
            arrival ? _masterDatas.masterMapData->GetById(FieldData::GetDisplayId(arrival->warpMapId)) : nullptr;
        // The current map is excluded by its exact ID, but the goal is compared by display ID. The
        // first match in the list wins.
        if (!map || arrival->warpMapId == here || map->id != row.progress->mapGoalId)
            continue;
        row.warpData = &warp;
        row.warpPlaceName = TextUtil::GetPlaceName(*map, _context.messageResource->placeNameMessage);
        return;
    }
}

// Dungeons

std::vector<UIQuestItemData> QuestRowBuilder::CreateDungeons(Filter filter) const {
    std::vector<UIQuestItemData> rows;
    for (const QuestEventData& dungeon : _masterDatas.masterQuestEventData->records)
        if (IsOpenToday(dungeon, _masterDatas, _now) && IsShown(dungeon, filter))
            rows.push_back(CreateDungeon(dungeon));
    return rows;
}

UIQuestItemData QuestRowBuilder::CreateDungeon(const QuestEventData& dungeon) const {
    const QuestEventManager& manager = *_context.questEventManager;
    UIQuestItemData row{.questEventData = &dungeon};
    // Only daily dungeons depend on an offer. One that isn't offered still gets a row, but can't
    // be entered.
    row.isOpen = dungeon.questEventCategory != QuestEventCategory::DailyDungeon ||
                 manager.offerQuestEventList.CheckOffer(dungeon);
    row.isquestEvent = manager.EventData.isQuestEvent && manager.EventData.questEventId == dungeon.id;
    if (dungeon.targetEnemyId != 0)
        row.progressList.push_back({.materialType = GoalType::Kill,
                                    .needNum = dungeon.targetCount,
                                    .haveNum = row.isquestEvent ? manager.EventData.subduedEnemyCount : 0,
                                    .enemyData = _masterDatas.masterEnemyData->GetById(dungeon.targetEnemyId)});

    const MasterIntervalQuestEventData& intervals = *_masterDatas.masterIntervalQuestEventData;
    // Starting from the current time gives a dungeon without a matching interval a limit of zero.
    std::int64_t end = _now.ticks;
    if (dungeon.intervalMstId == 0) {
        // Without an interval the limit is the coming midnight: at 18:00 it is 6 hours, even if
        // the dungeon is open again tomorrow.
        end = _now.GetDate().ticks + DateTime::TicksPerDay;
    } else if (dungeon.HasAnyWeekFlags()) {
        DateTime start, last;
        if (intervals.IsInnerIntervalForQuestEvent(dungeon.intervalMstId, _now, start, last))
            end = last.ticks;
    } else if (const auto* const interval = intervals.GetActiveInterval(dungeon.intervalMstId, _now.ticks)) {
        end = interval->GetEndTime();
    }
    row.limitTime = LimitTime::FromTicks(end - _now.ticks);
    row.endTicks = end;
    return row;
}

bool QuestRowBuilder::HasSupriseDungeon(const MasterDatas& masterDatas, DateTime now) {
    return std::ranges::any_of(masterDatas.masterQuestEventData->records, [&](const QuestEventData& dungeon) {
        // A dungeon with neither interval nor weekdays is open all the time and would make the
        // result true every day.
        const bool isAlwaysThere = dungeon.intervalMstId == 0 && !dungeon.HasAnyWeekFlags();
        return dungeon.questEventCategory == QuestEventCategory::SupriseDungeon && !isAlwaysThere &&
               IsOpenToday(dungeon, masterDatas, now);
    });
}

} // namespace game

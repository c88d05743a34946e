/*
 * Checks whether a player may join a group finder content. CanEnter runs the checks in a fixed
 * order: required item, opening times, then the content's condition, whose elements are
 * alternative ways to qualify. The first check that fails decides the reason given. Player state
 * comes from the save data and from the callbacks in Applicant.
 */
#include "data/player/quest/GroupFinderUtil.h"

#include "data/master/MasterDatas.h"
#include "data/master/activity/MasterGroupBattleIntervalData.h"
#include "data/master/activity/MasterGroupFinderConditionData.h"
#include "data/master/activity/MasterGroupFinderData.h"
#include "data/master/activity/MasterGroupFinderIntervalData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/player/SaveData.h"
#include "net/message/battle/GroupMessages.h"

namespace game {

using GroupEntryResult = GroupFinderMatchResult;

// Looks up the quest first, because completion is stored under its clearBitNum, not its ID. An
// unknown quest counts as not cleared.
bool GroupFinderUtil::IsQuestClear(std::int32_t questId, const SaveData& saveData, const MasterDatas& masterDatas) {
    const QuestData* const quest = masterDatas.masterQuestData->GetById(questId);
    return quest && saveData.IsQuestComplete(quest->clearBitNum);
}

GroupFinderMatchResult GroupFinderUtil::CheckShow(const GroupFinderConditionElemData& way, const Applicant& applicant,
                                                  const MasterDatas& masterDatas) {
    using Type = GroupFinderContentShowConditionType;
    const std::int32_t questId = way.showConditionQuestId;
    // The step is only queried for an accepted quest. If step 3 is required, a player at step 2 is
    // refused and one at step 3 passes.
    if (way.showConditionType == Type::QuestOffer &&
        (!applicant.saveData.IsQuestOffer(questId) || applicant.getSequence(questId) < way.showConditionQuestSequence))
        return GroupEntryResult::NotReceiveQuest;
    if (way.showConditionType == Type::QuestClear && !IsQuestClear(questId, applicant.saveData, masterDatas))
        return GroupEntryResult::NotClearQuest;
    // Condition types other than the two above impose no restriction.
    return GroupEntryResult::ChangeWaitMatching;
}

GroupFinderMatchResult GroupFinderUtil::CheckEntry(const GroupFinderConditionElemData& way, const Applicant& applicant,
                                                   const MasterDatas& masterDatas) {
    if (way.clearQuestId != 0 && !IsQuestClear(way.clearQuestId, applicant.saveData, masterDatas))
        return GroupEntryResult::NotClearQuest;
    // Both level limits are inclusive: with 20 to 30, levels 20 and 30 pass, 19 and 31 do not.
    return applicant.level < way.minLevel || applicant.level > way.maxLevel ? GroupEntryResult::ShortfallOfJobLevel
                                                                            : GroupEntryResult::ChangeWaitMatching;
}

bool GroupFinderUtil::HasNeedItem(const GroupFinderData& content, DateTime serverTime, const Applicant& applicant) {
    std::int32_t item = 0, count = 0;
    content.GetNeedItemData(serverTime.ticks, item, count);
    // Item 0 means that nothing is required, so the bag is not counted.
    return item == 0 || applicant.countItem(item) >= count;
}

bool GroupFinderUtil::IsInnerBattleInterval(const GroupFinderData& content, DateTime serverTime,
                                            const MasterDatas& masterDatas) {
    const GroupBattleIntervalData* const hours =
        content.contentCategory == GroupFinderContentCategory::GroupBattle
            ? masterDatas.masterGroupBattleIntervalData->GetById(content.intervalId)
            : nullptr;
    // A group battle whose interval row is not found counts as open, too.
    return !hours || hours->IsInnerInterval(serverTime);
}

bool GroupFinderUtil::CanEnter(const GroupFinderData& content, DateTime serverTime, const Applicant& applicant,
                               const MasterDatas& masterDatas, GroupFinderMatchResult& result) {
    const auto refuse = [&](GroupEntryResult why) {
        result = why;
        return false;
    };
    if (!HasNeedItem(content, serverTime, applicant))
        return refuse(GroupEntryResult::NotHaveCostItem);
    const GroupFinderIntervalData* const period =
        masterDatas.masterGroupFinderIntervalData->GetById(content.intervalId);
    // A content without a period row has no limit from this table.
    if ((period && !period->IsInnerInterval(serverTime.ticks)) ||
        !IsInnerBattleInterval(content, serverTime, masterDatas))
        return refuse(GroupEntryResult::OutOfInnerInterval);
    // Set before the loop, so that a content without a condition or with no elements is refused
    // with this value instead of a player-specific reason.
    result = GroupEntryResult::ChangeWaitMatching;
    const GroupFinderConditionData* const condition =
        masterDatas.masterGroupFinderConditionData->GetById(content.conditionId);
    // One passing way is enough for each check, and the way that passes CheckShow need not be the
    // one that passes CheckEntry.
    for (const auto check : {&CheckShow, &CheckEntry}) {
        bool isMet = false;
        for (std::size_t i = 0; condition && !isMet && i < condition->elems.size(); ++i) {
            const GroupEntryResult why = check(condition->elems[i], applicant, masterDatas);
            isMet = why == GroupEntryResult::ChangeWaitMatching;
            // Later ways overwrite the reason: if the first fails with NotClearQuest and the last
            // with ShortfallOfJobLevel, the caller gets ShortfallOfJobLevel.
            if (!isMet)
                result = why;
        }
        if (!isMet)
            return false;
        // Discards the reason left by a way that failed before the passing one.
        result = GroupEntryResult::ChangeWaitMatching;
    }
    return true;
}

} // namespace game

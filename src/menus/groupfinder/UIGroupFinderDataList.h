#pragma once

#include "core/util/DateTime.h"
#include "menus/quest/UIQuestRewardItemData.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace game {

enum class GroupFinderContentCategory;
enum class GroupFinderSortType : std::int32_t;
enum class QuestRewardChargeType;
struct FieldContext;
struct GroupBattleIntervalData;
struct GroupFinderData;
struct GroupFinderIntervalData;

// A content that the player can look for a group for, and what keeps the player from it.
struct UIGroupFinderListItemData {
    bool IsEnabled() const { return showEnabled && levelEnabled && questEnabled && itemEnabled && intervalEnabled; }

    const GroupFinderData* contentData = nullptr;
    const GroupFinderIntervalData* intervalData = nullptr;            // null when the content is always open
    const GroupBattleIntervalData* groupBattleIntervalData = nullptr; // the hours of a group battle
    std::optional<UIQuestRewardDataList::Rows> rewardList;            // none when it brings nothing
    std::int32_t needLevel = 0, maxLevel = 0;
    std::int64_t startTimeTicks = 0; // when it was opened; 0 when it has always been open
    std::string showConditionQuestTitle, entryConditionQuestTitle;
    // Part of the quest that has to be reached; below 0 the quest has to be completed.
    std::int32_t showConditionQuestSequence = -1;
    bool showEnabled = false; // the content can be seen at all
    bool levelEnabled = false, questEnabled = false, itemEnabled = false, intervalEnabled = true;
    bool rewardReceived = false;
};

// The contents of one kind that are open, as the group finder's menu lists them.
class UIGroupFinderDataList {
public:
    std::vector<UIGroupFinderListItemData> dataList;

    void SetContentCategory(GroupFinderContentCategory category) { _contentCategory = category; }
    void SetSortType(GroupFinderSortType type) { _sortType = type; }
    GroupFinderSortType GetSortType() const { return _sortType; }
    void SetReceivedReward(std::vector<std::int32_t> contentIds) { _receivedRewardIds = std::move(contentIds); }
    void InitContentList(const FieldContext& context);
    void SortContentList();

    // What the content brings to those who choose it, with badges that say how likely or how often. None when it brings
    // nothing.
    static std::optional<UIQuestRewardDataList::Rows> GetRewardList(const GroupFinderData& content,
                                                                    const FieldContext& context);
    static std::string GetDropRateText(float percent, const FieldContext& context);
    static std::string GetChargeText(std::int32_t maxCharge, QuestRewardChargeType type, const FieldContext& context);

private:
    UIGroupFinderListItemData MakeRow(const GroupFinderData& content, const FieldContext& context) const;

    GroupFinderContentCategory _contentCategory{};
    GroupFinderSortType _sortType{};
    std::vector<std::int32_t> _receivedRewardIds;
};

} // namespace game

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

// Group content that the player can apply for, and its conditions.
struct UIGroupFinderListItemData {
    bool IsEnabled() const { return showEnabled && levelEnabled && questEnabled && itemEnabled && intervalEnabled; }

    const GroupFinderData* contentData = nullptr;
    const GroupFinderIntervalData* intervalData = nullptr;            // null if the content is always open
    const GroupBattleIntervalData* groupBattleIntervalData = nullptr; // opening hours of a group battle
    std::optional<UIQuestRewardDataList::Rows> rewardList;            // none if there are no rewards
    std::int32_t needLevel = 0, maxLevel = 0;
    std::int64_t startTimeTicks = 0; // opening date of the content; 0 if it has always been open
    std::string showConditionQuestTitle, entryConditionQuestTitle;
    // Quest sequence that must be reached. Negative if the quest must be completed.
    std::int32_t showConditionQuestSequence = -1;
    bool showEnabled = false; // whether the content is visible at all
    bool levelEnabled = false, questEnabled = false, itemEnabled = false, intervalEnabled = true;
    bool rewardReceived = false;
};

// Lists the content of one category for the group finder menu, without content that is closed at the current time.
class UIGroupFinderDataList {
public:
    std::vector<UIGroupFinderListItemData> dataList;

    void SetContentCategory(GroupFinderContentCategory category) { _contentCategory = category; }
    void SetSortType(GroupFinderSortType type) { _sortType = type; }
    GroupFinderSortType GetSortType() const { return _sortType; }
    void SetReceivedReward(std::vector<std::int32_t> contentIds) { _receivedRewardIds = std::move(contentIds); }
    void InitContentList(const FieldContext& context);
    void SortContentList();

    // Returns the rewards for players who select the content, with badges for their probability or frequency. Returns
    // none if there are no rewards.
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

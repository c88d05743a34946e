#pragma once

#include "core/util/DateTime.h"

#include <cstdint>
#include <functional>

namespace game {

class MasterDatas;
class SaveData;
enum class GroupFinderMatchResult;
struct GroupFinderConditionElemData;
struct GroupFinderData;

// Who may take part in what groups are sought for: the game shows it, and the server goes by it.
class GroupFinderUtil {
public:
    struct Applicant {
        const SaveData& saveData;
        std::int32_t level = 0;
        std::function<std::int32_t(std::int32_t questId)> getSequence; // how far a quest is that was taken
        std::function<std::int32_t(std::int32_t itemId)> countItem;    // in the bag
    };

    // Whether the player knows of the content, and whether the player is up to it. One way in is enough for each.
    // ChangeWaitMatching, or why not.
    static GroupFinderMatchResult CheckShow(const GroupFinderConditionElemData& way, const Applicant& applicant,
                                            const MasterDatas& masterDatas);
    static GroupFinderMatchResult CheckEntry(const GroupFinderConditionElemData& way, const Applicant& applicant,
                                             const MasterDatas& masterDatas);
    static bool IsQuestClear(std::int32_t questId, const SaveData& saveData, const MasterDatas& masterDatas);
    static bool HasNeedItem(const GroupFinderData& content, DateTime serverTime, const Applicant& applicant);
    static bool IsInnerBattleInterval(const GroupFinderData& content, DateTime serverTime,
                                      const MasterDatas& masterDatas); // always, but for group battles

    // All of it. False with the reason in `result`, of which ChangeWaitMatching means that nobody may enter.
    static bool CanEnter(const GroupFinderData& content, DateTime serverTime, const Applicant& applicant,
                         const MasterDatas& masterDatas, GroupFinderMatchResult& result);
};

} // namespace game

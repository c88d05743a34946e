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

// Who may take part in the contents for which the group finder brings players together. The game shows it, and the
// server goes by it.
class GroupFinderUtil {
public:
    struct Applicant {
        const SaveData& saveData;
        std::int32_t level = 0;
        std::function<std::int32_t(std::int32_t questId)> getSequence; // how far a quest is that was taken
        std::function<std::int32_t(std::int32_t itemId)> countItem;    // in the bag
    };

    // Whether the player sees the content, and whether the player may enter it, by one of its conditions; to fulfil one
    // is enough. The result is ChangeWaitMatching for yes, otherwise the reason.
    static GroupFinderMatchResult CheckShow(const GroupFinderConditionElemData& way, const Applicant& applicant,
                                            const MasterDatas& masterDatas);
    static GroupFinderMatchResult CheckEntry(const GroupFinderConditionElemData& way, const Applicant& applicant,
                                             const MasterDatas& masterDatas);
    static bool IsQuestClear(std::int32_t questId, const SaveData& saveData, const MasterDatas& masterDatas);
    static bool HasNeedItem(const GroupFinderData& content, DateTime serverTime, const Applicant& applicant);
    static bool IsInnerBattleInterval(const GroupFinderData& content, DateTime serverTime,
                                      const MasterDatas& masterDatas); // true for all contents but group battles

    // Checks all of the above. If it's false, `result` has the reason; ChangeWaitMatching then means that nobody may
    // enter.
    static bool CanEnter(const GroupFinderData& content, DateTime serverTime, const Applicant& applicant,
                         const MasterDatas& masterDatas, GroupFinderMatchResult& result);
};

} // namespace game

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

// Rules for taking part in group finder contents. The client uses them for display, the server to validate requests.
class GroupFinderUtil {
public:
    struct Applicant {
        const SaveData& saveData;
        std::int32_t level = 0;
        std::function<std::int32_t(std::int32_t questId)> getSequence; // returns the current step of an accepted quest
        std::function<std::int32_t(std::int32_t itemId)> countItem;    // returns the quantity in the bag
    };

    // Functions that check whether a condition allows the player to see or to enter the content. They return
    // ChangeWaitMatching if it does, else the reason.
    static GroupFinderMatchResult CheckShow(const GroupFinderConditionElemData& way, const Applicant& applicant,
                                            const MasterDatas& masterDatas);
    static GroupFinderMatchResult CheckEntry(const GroupFinderConditionElemData& way, const Applicant& applicant,
                                             const MasterDatas& masterDatas);
    static bool IsQuestClear(std::int32_t questId, const SaveData& saveData, const MasterDatas& masterDatas);
    static bool HasNeedItem(const GroupFinderData& content, DateTime serverTime, const Applicant& applicant);
    // Returns whether a group battle is open at the given time. Always true for other contents.
    static bool IsInnerBattleInterval(const GroupFinderData& content, DateTime serverTime,
                                      const MasterDatas& masterDatas);

    // Returns whether the player can enter the content, by all rules of this class. If not, `result` contains the
    // reason, or ChangeWaitMatching if the content is closed to everyone.
    static bool CanEnter(const GroupFinderData& content, DateTime serverTime, const Applicant& applicant,
                         const MasterDatas& masterDatas, GroupFinderMatchResult& result);
};

} // namespace game

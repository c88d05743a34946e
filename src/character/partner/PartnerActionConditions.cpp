/*
 * Decides whether a partner action may start, by testing the conditions stored in its data.
 * CheckConditions goes through the slots in order and stops at the first that fails.
 * CheckCondition compares one of them with the event's arguments, the save data, the clock, the
 * map, a character or the bag, and passes quest progress and counts on to CheckQuest. The slots
 * share _prevConditionValue: QuestOffer and ItemMstId store an ID there for the quest and bag
 * tests of later slots, so the slot that names a quest or item must come first.
 */
#include "app/GlobalData.h"
#include "character/partner/PartnerAction.h"
#include "character/runtime/CharacterManager.h"
#include "core/util/DateTime.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "field/FieldContext.h"
#include "field/MapManager.h"
#include "field/quest/QuestManager.h"

namespace game {
namespace {

// The numbers are those in the action data, so changing one changes what existing data means. 0
// can't be used, because it marks an empty slot.
enum class Condition {
    Favorability = 1,
    UpFavorabilityGt = 2,
    UpFavorabilityLt = 3,
    Unanswered = 4,
    BigdataTallied = 5,
    NeglectCount = 11,
    NeglectCountGt = 12,
    NeglectCountLt = 13,
    RealTimeMonth = 21,
    RealTimeDay = 22,
    RealTime = 23,
    RealTimeDayOfWeek = 25,
    MapId = 51,
    EmotionId = 52,
    PlayerLv = 61,
    PlayerJobLv = 62,
    PertnerLv = 63,
    PertnerJobLv = 64,
    RelativeEnemyLv = 65,
    HpGe = 71,
    HpGePercent = 72,
    HpLe = 73,
    HpLePercent = 74,
    QuestOffer = 81,
    QuestProgress = 82,
    QuestSubCount = 83,
    QuestKeyItemCount = 84,
    Arg1Eq = 91,
    Arg1Ge = 92,
    Arg1Le = 93,
    Arg2Eq = 94,
    Arg2Ge = 95,
    Arg2Le = 96,
    Arg3Eq = 97,
    Arg3Ge = 98,
    Arg3Le = 99,
    ItemMstId = 101,
    ItemBagCountByMstId = 102,
    ItemBagCountByMstIdGe = 103,
    ItemBagCountByMstIdLe = 104,
    TreasureGe = 111,
    TreasureLe = 112,
};

// The value encodes a range: from value / base to value % base.
bool IsWithin(std::int32_t number, std::int32_t value, std::int32_t base) {
    // With base 100, 305 means 3 to 5, both included. A range can't wrap around: 1102 would need a
    // number of at least 11 and at most 2.
    return value / base <= number && number <= value % base;
}

// The value encodes two times of day as HHMMHHMM. The second one may be after midnight.
bool IsTimeWithin(std::int32_t time, std::int32_t value) {
    const std::int32_t from = value / 10000, to = value % 10000;
    // 22000600 gives 2200 and 600. As the end is the smaller one, 2330 and 559 match, but 600
    // doesn't, because the end is excluded. Two equal times match nothing.
    return to < from ? time >= from || time < to : from <= time && time < to;
}

float GetPercent(std::int32_t hitPoint, std::int32_t maximum) {
    // A maximum of 0 gives 0 percent instead of a division by zero.
    return maximum > 0 ? static_cast<float>(hitPoint) / static_cast<float>(maximum) * 100 : 0;
}

} // namespace

bool PartnerAction::CheckConditions(const PartnerActionData& action, const Arguments& arguments) {
    for (std::size_t i = 0; i < PartnerActionData::ConditionMax; ++i)
        if (action.conditions[i] != 0 && !CheckCondition(action, action.conditions[i], action.values[i], arguments))
            return false;
    return true;
}

bool PartnerAction::CheckCondition(const PartnerActionData& action, std::int32_t condition, std::int32_t value,
                                   const Arguments& arguments) {
    using enum Condition;
    // Their meaning depends on the event. For hit points, arg1 is the maximum, arg2 the value
    // before and arg3 the value now.
    const auto& [arg1, arg2, arg3, execChoice, reserveQueue] = arguments;
    const std::int32_t favorability = GlobalData::saveData->GetPartner().favorability;
    const PartnerActionUserData* const progress = FindProgress(action.actionId);
    const DateTime time = GetLocalTime();
    switch (static_cast<Condition>(condition)) {
        case Favorability:
            // The last four digits are the lower bound and those above them the upper: 5000100
            // means 100 to 500. Below 10000 there is no upper bound, so 300 means 300 or more.
            return favorability >= value % 10000 && (value < 10000 || favorability <= value / 10000);
        // Despite Gt and Lt in the names, the limit itself passes too.
        case UpFavorabilityGt:
        case NeglectCountGt:
        case RelativeEnemyLv:
        case Arg1Ge:
            return arg1 >= value;
        case UpFavorabilityLt:
        case NeglectCountLt:
        case Arg1Le:
            return arg1 <= value;
        case NeglectCount:
        case EmotionId:
        case Arg1Eq:
            return arg1 == value;
        case Arg2Eq:
            return arg2 == value;
        case Arg2Ge:
            return arg2 >= value;
        case Arg2Le:
            return arg2 <= value;
        case Arg3Eq:
            return arg3 == value;
        case HpGe:
        case Arg3Ge:
            return arg3 >= value;
        case Arg3Le:
            return arg3 <= value;
        case HpGePercent:
            return GetPercent(arg3, arg1) >= static_cast<float>(value);
        case HpLe: // hit points have just dropped to this value or below
            return arg3 <= value && value < arg2;
        // With a maximum of 200 and a limit of 50, a drop from 120 to 90 goes from 60 to 45
        // percent and matches. A further drop to 80 starts below the limit and doesn't.
        case HpLePercent:
            return GetPercent(arg3, arg1) <= static_cast<float>(value) &&
                   static_cast<float>(value) < GetPercent(arg2, arg1);
        case Unanswered:
            return !progress || progress->answer == 0;
        case BigdataTallied:
            return _partnerBigdata.contains(action.actionId);
        case RealTimeMonth:
            return IsWithin(time.GetMonth(), value, 100);
        case RealTimeDay:
            return IsWithin(time.GetDay(), value, 100);
        case RealTime:
            return IsTimeWithin(time.GetHour() * 100 + time.GetMinute(), value);
        case RealTimeDayOfWeek:
            return time.GetDayOfWeek() == value;
        case MapId:
            // Only the low 16 bits are compared, so 0x10005 matches 5.
            return (MapManager::GetInstance().mapId & 0xFFFF) == value;
        case PlayerLv:
        case PlayerJobLv:
            return GetLevel(_fieldContext.characterManager->GetLeaderCharacter()) >= value;
        case PertnerLv:
        case PertnerJobLv:
            return GetLevel(_fieldContext.characterManager->GetFollowingCharacter()) >= value;
        case QuestOffer:
        case ItemMstId:
            // Stored even if the quest isn't on offer. ItemMstId tests nothing: it passes and just
            // names the item for the bag counts.
            _prevConditionValue = value;
            return static_cast<Condition>(condition) == ItemMstId || _questManager.GetOfferQuest(value);
        case QuestProgress:
        case QuestSubCount:
        case QuestKeyItemCount:
            return CheckQuest(condition, value);
        case ItemBagCountByMstId:
            return _fieldContext.userData->inventory.bag.CheckExistCountByMstId(_prevConditionValue) == value;
        case ItemBagCountByMstIdGe:
            return _fieldContext.userData->inventory.bag.CheckExistCountByMstId(_prevConditionValue) >= value;
        case ItemBagCountByMstIdLe:
            return _fieldContext.userData->inventory.bag.CheckExistCountByMstId(_prevConditionValue) <= value;
        case TreasureGe:
            return _field.GetTreasureCount() >= value;
        case TreasureLe:
            return _field.GetTreasureCount() <= value;
        // An unknown number blocks the action instead of being ignored.
        default:
            return false;
    }
}

bool PartnerAction::CheckQuest(std::int32_t condition, std::int32_t value) const {
    const QuestManager& quests = _questManager;
    const std::int32_t quest = _prevConditionValue;
    if (!quests.GetOfferQuest(quest))
        return false;
    if (condition == static_cast<std::int32_t>(Condition::QuestProgress))
        return IsWithin(quests.GetMainSequence(quest), value, 1000);
    // The millions select the entry and the rest is its range: 2003005 asks whether entry 2 has a
    // count from 3 to 5.
    const std::int32_t index = value / 1'000'000;
    const std::int32_t count = condition == static_cast<std::int32_t>(Condition::QuestSubCount)
                                   ? quests.GetSubCount(quest, index)
                                   : quests.GetKeyItemCount(quest, index);
    return IsWithin(count, value % 1'000'000, 1000);
}

} // namespace game

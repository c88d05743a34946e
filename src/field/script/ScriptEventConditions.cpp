/*
 * Decides whether a script command may run, by testing its condition against the save data, the
 * account, the quests, the server's time and the arguments the script was started with.
 * ScriptEventIsConditionAchieved answers simple types itself. For the others it asks GetFlag and
 * then GetNumber for a value, and compares that with the command's compValue. GetNumber passes
 * groups of types on to helpers and ends with GetOwnedNumber. An empty optional means that there
 * is no value, and makes the condition false whatever the operator. Nothing here changes the
 * game's state.
 */
#include "core/const/GameConstant.h"
#include "data/master/MasterDatas.h"
#include "data/master/event/MasterIntervalQuestEventData.h"
#include "data/master/event/MasterScriptEventData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "field/FieldContext.h"
#include "field/MapManager.h"
#include "field/quest/OfferQuest.h"
#include "field/quest/QuestManager.h"
#include "field/script/ScriptEventField.h"
#include "field/script/ScriptEventPlayer.h"

#include <algorithm>

// Evaluates the conditions of script commands.

namespace game {
namespace {

using ConditionType = ScriptEventConditionType;
using Comparison = ScriptEventComparisonOperator;

// An operator not listed here, such as None, gives false, so a number condition without an
// operator is never met.
bool ScriptEventCompare(std::int32_t value1, Comparison comparison, std::int32_t value2) {
    switch (comparison) {
        case Comparison::Equal:
            return value1 == value2;
        case Comparison::NotEqual:
            return value1 != value2;
        case Comparison::GEqual:
            return value1 >= value2;
        case Comparison::LEqual:
            return value1 <= value2;
        case Comparison::Greater:
            return value1 > value2;
        case Comparison::Less:
            return value1 < value2;
        default:
            return false;
    }
}

// Treats compValue as a flag, where 0 is false and other values are true: true Equal 5 holds. The
// ordering operators have no meaning for a flag and give false.
bool ScriptEventCompare(bool value1, Comparison comparison, std::int32_t value2) {
    return (comparison == Comparison::Equal && value1 == (value2 != 0)) ||
           (comparison == Comparison::NotEqual && value1 != (value2 != 0));
}

// Unpacks a date stored by the command QuestSetNowDate. Invalid dates become the earliest date.
DateTime UnpackDate(std::int32_t packed) {
    // The masks undo PackDate: 0x050307D0 gives year 2000, month 3, day 5. A packed 0 has month 0,
    // which is no date, so it takes the fallback.
    return DateTime::Make(packed & 0xFFFF, packed >> 16 & 0xFF, packed >> 24 & 0xFF).value_or(DateTime());
}

// These return the first day of the week or month, at midnight.
DateTime GetMonday(DateTime now) {
    // Days count from Sunday as 0, so (day + 6) % 7 is the number of days since Monday: 0 for
    // Monday (1), 2 for Wednesday (3) and 6 for Sunday (0). GetDate drops the time of day first,
    // so the result falls on midnight.
    return DateTime(now.GetDate().ticks - (now.GetDayOfWeek() + 6) % 7 * DateTime::TicksPerDay);
}
DateTime GetFirstOfMonth(DateTime now) { return DateTime(now.GetYear(), now.GetMonth(), 1); }

// Returns -1, 0 or 1 if `ticks` is before, equal to or after `other`.
std::int32_t GetSide(std::int64_t ticks, std::int64_t other) { return (ticks > other) - (ticks < other); }

} // namespace

// The types in this switch need no number from the script, and apart from ItemBagIsFull and the
// skill test they ignore the operator.
bool ScriptEventPlayer::ScriptEventIsConditionAchieved(const Script& script, const Command& command) const {
    const std::int32_t arg1 = command.conditionArg1;
    switch (command.conditionType) {
        case ConditionType::AlwaysTrue:
        case ConditionType::AlwaysTrueToo:
            return true;
        case ConditionType::QuestIsOffer:
            return _saveData.IsQuestOffer(arg1);
        case ConditionType::QuestIsNotOffer:
            return !_saveData.IsQuestOffer(arg1);
        case ConditionType::QuestIsComplete:
        case ConditionType::QuestIsNotComplete: {
            // A quest missing from the master data counts as not complete, so QuestIsNotComplete
            // is true for an unknown ID. The final comparison turns the answer round for that
            // type.
            const QuestData* quest = _masterDatas.masterQuestData->GetById(arg1);
            const bool isComplete = quest && _saveData.IsQuestComplete(quest->clearBitNum);
            return isComplete == (command.conditionType == ConditionType::QuestIsComplete);
        }
        case ConditionType::GlobalFlagOn:
            return _saveData.IsGlobalFlag(arg1);
        case ConditionType::GlobalFlagOff:
            return !_saveData.IsGlobalFlag(arg1);
        case ConditionType::ItemBagIsFull: {
            const bool isFull = _fieldContext.userData->inventory.bag.IsFull(_masterDatas);
            // Without an operator, the condition is simply whether the bag is full. With one, 1 or
            // 0 is compared with 1, and compValue is ignored: NotEqual holds while there is still
            // room.
            return command.compOperator == Comparison::None
                       ? isFull
                       : ScriptEventCompare(isFull ? 1 : 0, command.compOperator, 1);
        }
        case ConditionType::EquipSkillMstIdWithCharacter:
            return HasSkill(command);
        default:
            break;
    }
    // The bool picks the overload for flags. An empty result means either that the type is no flag
    // or that its quest is missing. In the second case GetNumber doesn't know the type and gives
    // nothing either, so the condition ends as false.
    if (const std::optional<bool> flag = GetFlag(script, command))
        return ScriptEventCompare(*flag, command.compOperator, command.compValue);
    const std::optional<std::int32_t> number = GetNumber(script, command);
    return number && ScriptEventCompare(*number, command.compOperator, command.compValue);
}

// Returns the value of conditions that are true or false, and nothing for other types, which sends
// the caller on to GetNumber.
std::optional<bool> ScriptEventPlayer::GetFlag(const Script& script, const Command& command) const {
    switch (command.conditionType) {
        case ConditionType::QuestIsNextDay:
        case ConditionType::QuestIsNextWeek:
        case ConditionType::QuestIsNextMonth:
            return IsPast(script.id, command);
        // These take the quest from the second argument, because the first is already the index of
        // the stored date.
        case ConditionType::QuestIsNextDayWithQuestId:
        case ConditionType::QuestIsNextWeekWithQuestId:
        case ConditionType::QuestIsNextMonthWithQuestId:
            return IsPast(command.conditionArg2, command);
        case ConditionType::GroupFinderMatching:
            return _fieldContext.scriptField->IsGroupFinderMatching();
        case ConditionType::PlatformType:
            // The script names a platform in its first argument. Equal with a compValue of 1 then
            // tests for that platform, and Equal with 0 for the others.
            return command.conditionArg1 == static_cast<std::int32_t>(GameConstant::Platform);
        default:
            return std::nullopt;
    }
}

// Returns whether the day, week or month of the date stored by the quest has ended.
std::optional<bool> ScriptEventPlayer::IsPast(std::int32_t questId, const Command& command) const {
    const OfferQuest* quest = _questManager.GetOfferQuest(questId);
    // Returning nothing, not false, matters here: with false, a NotEqual test would hold for a
    // quest that doesn't exist.
    if (!quest)
        return std::nullopt;
    const DateTime now = _fieldContext.serverDateTime;
    const std::int64_t stored = UnpackDate(quest->GetExtensionValue(command.conditionArg1)).ticks;
    switch (command.conditionType) {
        case ConditionType::QuestIsNextDay:
        case ConditionType::QuestIsNextDayWithQuestId:
            // The stored date has no time of day, so it equals today's midnight for as long as the
            // day lasts. This tests for a different day, so a stored date after today counts too,
            // while the week and month tests below need an earlier one.
            return stored != now.GetDate().ticks;
        case ConditionType::QuestIsNextWeek:
        case ConditionType::QuestIsNextWeekWithQuestId:
            // If now is a Wednesday, a date stored on the Monday or Tuesday before is in the same
            // week and gives false; the Sunday before that gives true.
            return stored < GetMonday(now).ticks;
        default:
            return stored < GetFirstOfMonth(now).ticks;
    }
}

// Holds if at least one skill in one of the decks meets the comparison. NotEqual therefore means
// that some skill differs from compValue, not that the character lacks it. Without a status or
// without skills, the result is false.
bool ScriptEventPlayer::HasSkill(const Command& command) const {
    const CharacterStatus* status = GetStatus(command.conditionArg1);
    return status && std::ranges::any_of(status->statusSkill.skillDecks, [&](const SkillDeck& deck) {
               return std::ranges::any_of(deck.skillIds, [&](std::int32_t id) {
                   return ScriptEventCompare(id, command.compOperator, command.compValue);
               });
           });
}

// Only 0 and 1 are valid, so this also guards the array index against values from a script. The
// pointer can be null for a valid slot too, and the save data keeps ownership.
const CharacterStatus* ScriptEventPlayer::GetStatus(std::int32_t slot) const {
    return slot == 0 || slot == 1 ? _saveData.characterDatas[slot].status.get() : nullptr;
}

// Finds the number that a condition compares. Types that this switch does not list go to
// GetOwnedNumber, which returns nothing for those it doesn't know.
std::optional<std::int32_t> ScriptEventPlayer::GetNumber(const Script& script, const Command& command) const {
    const std::int32_t arg1 = command.conditionArg1;
    switch (command.conditionType) {
        // What an argument means depends on the event that started the script, so these types all
        // read the same field. A script must use the one that fits: after a battle, for example,
        // the first argument is the enemy party and the second the result.
        case ConditionType::MapId:
        case ConditionType::GimmickId:
        case ConditionType::CharacterId:
        case ConditionType::EnemyPartyId:
        case ConditionType::PresentItemId:
        case ConditionType::HarvestId:
        case ConditionType::TreasureId:
        case ConditionType::FishingPointId:
        case ConditionType::MiningId:
            return script.arg1;
        case ConditionType::TriggerId:
        case ConditionType::BattleResultType:
        case ConditionType::PresentNum:
            return script.arg2;
        // These three come from the player object, not from the script's arguments: they hold the
        // outcome of an earlier window or request.
        case ConditionType::ChoiceTag:
            return _choiceResult;
        case ConditionType::QuestRewardResult:
            return _questRewardResult;
        case ConditionType::QuestSkipResult:
            return _questSkipResult;
        case ConditionType::GlobalFlagS8:
            return _saveData.GetGlobalFlagS8(arg1);
        case ConditionType::GlobalFlagS16:
            return _saveData.GetGlobalFlagS16(arg1);
        case ConditionType::GlobalFlagS32:
        case ConditionType::GlobalFlagU32: // compared as signed
            return _saveData.GetGlobalFlagS32(arg1);
        case ConditionType::GlobalFlagU8:
            return _saveData.GetGlobalFlagU8(arg1);
        case ConditionType::GlobalFlagU16:
            return _saveData.GetGlobalFlagU16(arg1);
        case ConditionType::MapGameId:
            return MapManager::GetInstance().mapId;
        case ConditionType::MapTempWork:
            return MapManager::GetInstance().GetTmpWork(arg1);
        case ConditionType::NetworkVersion:
            return _fieldContext.gameConfigData->GetCurrentNetworkVersion();
        case ConditionType::QuestMainSequence:
        case ConditionType::SubCount:
        case ConditionType::SubCountWithQuestId:
            return GetQuestNumber(script, command);
        case ConditionType::CompareQuestInterval:
        case ConditionType::CompareStartQuestInterval:
        case ConditionType::CompareEndQuestInterval:
            return GetIntervalNumber(command);
        case ConditionType::NationWithCharacter:
        case ConditionType::CurrentJobWithCharacter:
        case ConditionType::CurrentJobLevelWithCharacter:
            return GetCharacterNumber(command);
        case ConditionType::EquipItemCategoryWithCharacter:
        case ConditionType::EquipItemMstIdWithCharacter:
        case ConditionType::EquipAvatarItemCategoryWithCharacter:
        case ConditionType::EquipAvatarItemMstIdWithCharacter:
            return GetEquipmentNumber(command);
        default:
            return GetOwnedNumber(command);
    }
}

std::optional<std::int32_t> ScriptEventPlayer::GetQuestNumber(const Script& script, const Command& command) const {
    const std::int32_t arg1 = command.conditionArg1;
    const bool isSequence = command.conditionType == ConditionType::QuestMainSequence;
    std::int32_t questId = script.id;
    // Three ways to choose the quest. QuestMainSequence takes an ID above 0 from the first
    // argument and otherwise uses the script's own quest. SubCountWithQuestId takes it from the
    // second argument, because the first is the counter's index. SubCount uses the script's quest.
    if (isSequence && arg1 > 0)
        questId = arg1;
    else if (command.conditionType == ConditionType::SubCountWithQuestId)
        questId = command.conditionArg2;
    const OfferQuest* quest = _questManager.GetOfferQuest(questId);
    if (!quest)
        return std::nullopt;
    return isSequence ? quest->GetMainSequence() : quest->GetSubCount(arg1);
}

// Compares the server's time with a quest's event intervals. CompareQuestInterval returns 0 during an interval,
// otherwise 1 if any interval has ended, otherwise -1. The other types compare with the start or end of the first
// interval: -1 before that time, 0 at it, and 1 after it.
std::int32_t ScriptEventPlayer::GetIntervalNumber(const Command& command) const {
    const MasterIntervalQuestEventData& intervals = *_masterDatas.masterIntervalQuestEventData;
    const std::int32_t id = command.conditionArg1;
    const std::int64_t now = _fieldContext.serverDateTime.ticks;
    if (command.conditionType == ConditionType::CompareQuestInterval) {
        // An active interval is looked for first, because a quest with several intervals can have
        // one that has ended and another that is running; that must give 0, not 1.
        if (intervals.GetActiveInterval(id, now))
            return 0;
        return intervals.IsEndIntervalAny(id, now) ? 1 : -1;
    }
    const IntervalQuestEventData* first = intervals.GetById(id);
    // A quest without an interval looks as if its time were still to come, so a test for "has
    // started" fails.
    if (!first)
        return -1;
    // Returns only the side, because a difference in ticks can be too large for 32 bits. With a
    // start at 100, a time of 90 gives -1, 100 gives 0 and 130 gives 1.
    return GetSide(now, command.conditionType == ConditionType::CompareStartQuestInterval ? first->GetStartTime()
                                                                                          : first->GetEndTime());
}

std::optional<std::int32_t> ScriptEventPlayer::GetCharacterNumber(const Command& command) const {
    const CharacterStatus* status = GetStatus(command.conditionArg1);
    if (!status)
        return std::nullopt;
    switch (command.conditionType) {
        case ConditionType::CurrentJobWithCharacter:
            return status->growth.jobId;
        case ConditionType::CurrentJobLevelWithCharacter:
            return status->growth.baseLevel;
        // GetNumber sends just three types here, so what remains is the nation. A new type needs
        // its own case, or it would return the nation as well.
        default:
            return static_cast<std::int32_t>(status->nation);
    }
}

// Returns the ID or category of a character's equipped item; 0 for none.
std::optional<std::int32_t> ScriptEventPlayer::GetEquipmentNumber(const Command& command) const {
    // The slot comes first and the character second, unlike GetCharacterNumber, where the first
    // argument is the character.
    const std::int32_t slot = command.conditionArg1, character = command.conditionArg2;
    const CharacterStatus* status = GetStatus(character);
    // Both values come from the script, so they are tested before they serve as indexes. A valid
    // status also proves that the character is 0 or 1, which the lookup in characterDatas below
    // relies on.
    if (!status || slot < 0 || slot >= static_cast<std::int32_t>(EquipsIndex::Max))
        return std::nullopt;
    const ConditionType type = command.conditionType;
    const Inventory& inventory = _fieldContext.userData->inventory;
    // The avatar types ask for the item that sets the character's look, which also needs that
    // character's own inventory. The other types look only in the account's inventory.
    const bool isLook = type == ConditionType::EquipAvatarItemCategoryWithCharacter ||
                        type == ConditionType::EquipAvatarItemMstIdWithCharacter;
    const auto item = isLook ? status->avatarData.GetItemUniqueData(EquipsIndex{slot}, inventory,
                                                                    _saveData.characterDatas[character].inventory)
                             : status->equipData.GetItemUniqueData(EquipsIndex{slot}, inventory);
    // An empty slot gives 0, not an empty optional, so a script can test for it with Equal 0.
    if (!item)
        return 0;
    if (type == ConditionType::EquipItemMstIdWithCharacter || type == ConditionType::EquipAvatarItemMstIdWithCharacter)
        return item->itemId;
    const ItemData* data = item->GetItemData(_masterDatas);
    // The category is in the item's master data. If that has no entry, the result is 0, the same
    // as for an empty slot.
    return data ? static_cast<std::int32_t>(data->itemCategory) : 0;
}

// Returns a number from the account's data, such as the amount of an item or a currency.
std::optional<std::int32_t> ScriptEventPlayer::GetOwnedNumber(const Command& command) const {
    const std::int32_t arg1 = command.conditionArg1;
    const UserData& userData = *_fieldContext.userData;
    const Inventory& inventory = userData.inventory;
    switch (command.conditionType) {
        case ConditionType::GoldAmount:
            return inventory.gold.money;
        case ConditionType::GemAmount:
            return inventory.gem.money;
        case ConditionType::KariGoldAmount:
            return inventory.kariGold.money;
        case ConditionType::GachaTicketAmount:
            return inventory.gachaTicket.money;
        case ConditionType::LikeAmount:
            return inventory.likePoint.money;
        case ConditionType::ItemBagCount:
            return inventory.bag.CheckExistCountByMstId(arg1);
        case ConditionType::ItemBagCountByItemGroup:
            return inventory.bag.CheckExistCountByGroupId(arg1, _masterDatas);
        case ConditionType::ItemBagCountExclude: // counts only items that can be given away
            return inventory.bag.CheckExistCountByMstId(arg1, [&](const UniqueItemData& item) {
                // An item in use counts as 0 and another with its whole stack: a free stack of 5
                // gives 5, a locked stack of 3 gives 0. In use means locked, equipped by a
                // character or attached to an equipment slot.
                const bool isUsed = item.locked || _saveData.GetEquipCharacterId(item.uniqueId) != 0 ||
                                    inventory.bag.IsAttachEquipSlot(item.uniqueId);
                return isUsed ? 0 : item.stack;
            });
        case ConditionType::ItemBagOverLimitCount:
            return inventory.bag.CheckOverLimitCountByMstId(arg1);
        case ConditionType::ChannelType:
            return static_cast<std::int32_t>(userData.channelType);
        case ConditionType::RuneOpenCount:
            return userData.runeList.GetOpenRuneCount();
        case ConditionType::PartnerBuildCount:
            // An ID of -1 means that there is no partner. Returning nothing makes the condition
            // false even for a test such as Less, which a build value of 0 could pass.
            if (_saveData.GetPartner().id == -1)
                return std::nullopt;
            return userData.partnerBuildData.buildValue;
        default:
            return std::nullopt;
    }
}

} // namespace game

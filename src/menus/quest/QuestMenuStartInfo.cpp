/*
 * Turns a campaign category or the query of a link into the data that tell the quest menu which
 * page to open and which row to select, and converts the store review flags to and from their two
 * saved bytes. Both ways of making a QuestMenuStartInfo here begin with default values and fill in
 * what the input determines, so an unknown category or action leaves startType at None. The query
 * path splits the text into parameters, resolves the action from a number or a keyword, and then
 * reads the IDs that belong to that action.
 */
#include "menus/quest/QuestMenuStartInfo.h"

#include "core/const/TopicConstant.h"
#include "core/http/Url.h"
#include "data/master/event/MasterCampaignData.h"
#include "data/player/SaveData.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <optional>

namespace game {
namespace {

using Topic = TopicConstant;
using Parameters = std::map<std::string, std::string>;

// The keywords for the values of Topic::ActionType, starting at 1.
constexpr std::string_view actionWords[] = {Topic::NaviQuest, Topic::NaviEvent, Topic::NaviMission,
                                            Topic::NaviAchievement, Topic::NaviGroupFinder};
// The keys for the values of GroupFinderMenuStartType, starting at 1.
constexpr std::string_view groupFinderKeys[] = {Topic::GroupFinderDungeon, Topic::GroupFinderBossBattle,
                                                Topic::GroupFinderEvent, Topic::GroupFinderRoulette,
                                                Topic::GroupFinderGroupBattle};

// The whole text must be a number that fits the type: "12" gives 12, while "12a", an empty text
// and an overflowing value give nothing.
std::optional<std::int32_t> ParseNumber(std::string_view text) {
    std::int32_t value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    return error == std::errc() && end == text.data() + text.size() ? std::optional(value) : std::nullopt;
}

// Returns nothing if the key is missing, and 0 if its value isn't a number.
std::optional<std::int32_t> TryGetInt(const Parameters& parameters, std::string_view key) {
    const auto found = parameters.find(std::string(key));
    // Presence and value are kept apart, since InitByQuery lets the mere presence of a key choose
    // the group finder type.
    return found != parameters.end() ? std::optional(ParseNumber(found->second).value_or(0)) : std::nullopt;
}

// A number is taken as the enum value itself. One that matches no case in InitByQuery ends in the
// default branch there.
Topic::ActionType GetActionType(std::string_view action) {
    if (const auto number = ParseNumber(action))
        return static_cast<Topic::ActionType>(*number);
    // The position of the keyword gives the value: a match at index 2, NaviMission, yields 3.
    const auto* const word = std::ranges::find(actionWords, action);
    return word != std::end(actionWords) ? static_cast<Topic::ActionType>(word - actionWords + 1)
                                         : Topic::ActionType::None;
}

} // namespace

QuestMenuStartInfo QuestMenuStartInfo::InitForCampaignCategory(CampaignCategory category, std::int32_t itemId) {
    QuestMenuStartInfo info{.firstSelectItemId = itemId, .isPushedButton = true};
    switch (category) {
        case CampaignCategory::PartyDungeonExpUp:
            info.startType = QuestMenuStartType::GroupFinder;
            info.groupFinderMenuStartType = GroupFinderMenuStartType::Dungeon;
            break;
        case CampaignCategory::EnhancedSwordDungeonDropUp:
        case CampaignCategory::ZellDungeonDropUp:
            // isSelectItemQuest stays false, so the event page takes the ID as that of a dungeon.
            info.startType = QuestMenuStartType::Event;
            break;
        case CampaignCategory::DailyRewardUp:
            info.startType = QuestMenuStartType::Mission;
            break;
        case CampaignCategory::BossDropUp:
        case CampaignCategory::BossTicketFree:
            info.startType = QuestMenuStartType::GroupFinder;
            info.groupFinderMenuStartType = GroupFinderMenuStartType::BossBattle;
            break;
        default:
            break;
    }
    return info;
}

QuestMenuStartInfo QuestMenuStartInfo::InitByQuery(std::string_view query) {
    QuestMenuStartInfo info;
    const Parameters parameters = Url::ParseQueryParameters(query);
    const auto action = parameters.find(std::string(Topic::Action));
    if (action == parameters.end())
        return info;
    // For these IDs a missing key and an unreadable number mean the same: 0, no row to select.
    const auto getId = [&](std::string_view key) { return TryGetInt(parameters, key).value_or(0); };
    switch (GetActionType(action->second)) {
        case Topic::ActionType::NaviQuest:
            info.startType = QuestMenuStartType::Quest;
            info.firstSelectItemId = getId(Topic::Quest);
            break;
        case Topic::ActionType::NaviEvent:
            info.startType = QuestMenuStartType::Event;
            // If the query has both keys, the quest wins and the dungeon's ID is ignored.
            info.isSelectItemQuest = parameters.contains(std::string(Topic::Quest));
            info.firstSelectItemId = getId(info.isSelectItemQuest ? Topic::Quest : Topic::DailyDungeon);
            break;
        case Topic::ActionType::NaviMission:
            info.startType = QuestMenuStartType::Mission;
            break;
        case Topic::ActionType::NaviAchievement:
            info.startType = QuestMenuStartType::Achievement;
            info.firstSelectItemId = getId(Topic::Achievement);
            break;
        case Topic::ActionType::NaviGroupFinder:
            info.startType = QuestMenuStartType::GroupFinder;
            // The first key found in array order wins, and type counts along with it: if only the
            // third key is present, type is 3, which is Event. The inner break leaves just this
            // loop.
            for (std::int32_t type = 1; const std::string_view key : groupFinderKeys) {
                if (const auto id = TryGetInt(parameters, key)) {
                    info.firstSelectItemId = *id;
                    info.groupFinderMenuStartType = static_cast<GroupFinderMenuStartType>(type);
                    break;
                }
                ++type;
            }
            break;
        default:
            break;
    }
    return info;
}

StoreReviewFlag StoreReviewFlag::Read(const SaveData& saveData) {
    std::array<std::uint8_t, 2> bytes{};
    saveData.GetStoreReviewFlags(bytes);
    // Only the lowest bit of the second byte is read; Write stores that byte as 0 or 1.
    return {.reviewedVersion = bytes[0], .isRewardReceived = (bytes[1] & 1) != 0};
}

void StoreReviewFlag::Write(SaveData& saveData) const {
    saveData.SetStoreReviewFlags(
        std::array<std::uint8_t, 2>{static_cast<std::uint8_t>(reviewedVersion), isRewardReceived});
}

} // namespace game

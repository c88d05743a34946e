#include "menus/mainmenu/UIFieldMainMenuItemData.h"

#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/FishingDictionaryMsgNo.h"
#include "core/const/msgno/PresentBoxMsgNo.h"
#include "core/const/msgno/SystemMenuMsgNo.h"
#include "core/const/msgno/ZephCardMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/map/MasterMapData.h"
#include "data/master/map/MasterMapPosData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "field/MapManager.h"
#include "field/director/FieldSceneDirector.h"
#include "field/housing/HousingManager.h"

#include <optional>

namespace game {
namespace {

using Type = FieldMainMenuResultType;
using Result = UIFieldMainMenuItemData::MenuTransitionResult;
using Icon = UIFieldMainMenuItemData::IconType;

constexpr std::int32_t kJobChangeQuest = 26; // after it the player may have another job anywhere

// What most entries ask for, beyond what they ask for themselves.
struct Rule {
    std::int32_t networkVersion = 0; // of the server, from which on there is such a menu
    bool isOutsideHouse = false;
    bool isOutsideGroupBattle = true;
    bool needsPartner = false;
};

std::optional<Rule> FindRule(Type type) {
    switch (type) {
        case Type::Character:
        case Type::Skill:
        case Type::System:
        case Type::CameraSnapMenu:
            return Rule{.isOutsideGroupBattle = false};
        case Type::RideStart:
            return Rule{.networkVersion = 60, .isOutsideGroupBattle = false};
        case Type::Item:
        case Type::Shop:
        case Type::Friend:
        case Type::CourseJobChange:
        case Type::CourseMarketA:
        case Type::CourseMarketB:
        case Type::CourseMarketC:
            return Rule{};
        case Type::CourseWarehouse:
            return Rule{.networkVersion = 15};
        case Type::PanelMission:
            return Rule{.networkVersion = 69};
        case Type::CampaignMenu:
            return Rule{.networkVersion = 128};
        case Type::TemporaryRewardBoxMenu:
            return Rule{.networkVersion = 137};
        case Type::ChannelChange:
            return Rule{.isOutsideHouse = true};
        case Type::Navi:
        case Type::ItemSynthesis:
        case Type::PartnerPresent:
        case Type::Blacksmith:
        case Type::PresentBox:
        case Type::CourseFreeWarp:
            return Rule{.needsPartner = true};
        case Type::PartnerBuildup:
            return Rule{.networkVersion = 3, .needsPartner = true};
        case Type::Dictionaly:
            return Rule{.networkVersion = 17, .needsPartner = true};
        case Type::RaidReward:
            return Rule{.networkVersion = 25, .needsPartner = true};
        case Type::ZephCard:
            return Rule{.networkVersion = 121, .needsPartner = true};
        case Type::Album:
        case Type::CourseFreeORECreate:
        case Type::CourseFreeYOMECreate:
            return Rule{.isOutsideHouse = true, .needsPartner = true};
        default:
            return std::nullopt;
    }
}

bool CanWarp(const FieldContext& context) {
    const MasterWarpData& warps = *context.masterDatas->masterWarpData;
    const std::int32_t mapId = context.saveData->fieldData.mapId;
    const MapData* map = context.mapManager->mapData;
    return (!map || map->warpMapPosId == 0) && // not in a dungeon
           (!warps.GetListByWarpId(mapId).empty() || !warps.GetListByWarpId(FieldData::GetDisplayId(mapId)).empty());
}

// What an entry asks for beyond its rule.
Result CheckOwnConditions(Type type, const FieldContext& context) {
    const UserData& userData = *context.userData;
    const auto check = [](bool possible) { return possible ? Result::Success : Result::Failed; };
    switch (type) {
        case Type::ZephCard: {
            const DateTime& now = context.serverDateTime;
            return now.GetYear() == 2021 && now.GetMonth() == 4 && now.GetDay() == 1 ? Result::Success
                                                                                    : Result::FeatureNotSupported;
        }
        case Type::PanelMission:
            return check(userData.panelMissionData.IsContainsEnablePanel());
        case Type::RideStart:
            return check(userData.rideList.IsRidingAllowed() && userData.rideList.IsRideActive());
        case Type::CourseJobChange: {
            const QuestData* quest = context.masterDatas->masterQuestData->GetById(kJobChangeQuest);
            return check(quest && context.saveData->IsQuestComplete(quest->clearBitNum) &&
                         !context.groupBattleInfo.IsBattleStarted());
        }
        case Type::CourseFreeWarp:
            return check(CanWarp(context));
        default:
            return Result::Success;
    }
}

// What the lists are made of. A second title stands in a line of its own.
struct Entry {
    Type type;
    Icon icon;
    const Message FieldMessageResource::*messages;
    std::int32_t title;
    std::int32_t secondTitle = 0;
    bool isAlways = false; // whatever the rules say
};

using Messages = FieldMessageResource;
constexpr auto kField = &Messages::fieldMessage;
constexpr auto kSystem = &Messages::systemMenuMessage;
using SystemNo = SystemMenuMsgNo;

const Entry kMainMenu[] = {
    {.type = Type::Character, .icon = Icon::Character, .messages = kField,
     .title = FieldMsgNo::SIDE_MENU_MAIN_CHARACTER, .isAlways = true},
    {.type = Type::Skill, .icon = Icon::Skill, .messages = kField, .title = FieldMsgNo::SIDE_MENU_MAIN_SKILL,
     .isAlways = true},
    {Type::Item, Icon::Item, kField, FieldMsgNo::SIDE_MENU_MAIN_ITEM},
    {Type::Shop, Icon::Shop, kField, FieldMsgNo::SIDE_MENU_MAIN_SHOP},
    {Type::Friend, Icon::Friend, kField, FieldMsgNo::SIDE_MENU_MAIN_COMMUNITY},
    {.type = Type::System, .icon = Icon::System, .messages = kField, .title = FieldMsgNo::SIDE_MENU_MAIN_SYSTEM,
     .isAlways = true},
    {Type::Navi, Icon::General, kField, FieldMsgNo::SIDE_MENU_SUB_NAVI},
    {Type::ItemSynthesis, Icon::General, kSystem, SystemNo::SYSTEM_MENU_MSG_SIDE_MENU_ITEM_SYNTHESIS},
    {Type::PartnerPresent, Icon::General, kSystem, SystemNo::SYSTEM_MENU_MSG_SIDE_MENU_PRESENT},
    {Type::PartnerBuildup, Icon::General, kSystem, SystemNo::SYSTEM_MENU_MSG_SIDE_MENU_PARTNER_BUILD_UP_2},
    {Type::Blacksmith, Icon::General, kSystem, SystemNo::SYSTEM_MENU_MSG_SIDE_MENU_BLACKSMITH_TITLE},
    {Type::PanelMission, Icon::General, kSystem, SystemNo::SYSTEM_MENU_MSG_SIDE_MENU_PANEL_MISSION},
    {Type::CampaignMenu, Icon::General, kSystem, SystemNo::SYSTEM_MENU_MSG_SIDE_MENU_CAMPAIGN_LIST},
    {Type::PresentBox, Icon::PresentBox, kField, FieldMsgNo::SIDE_MENU_SUB_PRESENT_BOX},
    {Type::RaidReward, Icon::General, kSystem, SystemNo::SYSTEM_MENU_MSG_SIDE_MENU_RAID_REWARD_TITLE},
    {Type::Dictionaly, Icon::General, &Messages::fishingDictionaryMessage,
     FishingDictionaryMsgNo::FISH_DICT_ROOT_TITLE},
    {Type::Album, Icon::General, kSystem, SystemNo::SYSTEM_MENU_MSG_SIDE_MENU_ALBUM},
    {Type::ZephCard, Icon::General, &Messages::zephCardMessage, ZephCardMsgNo::ZEPH_CARD_SIDE_PANEL},
    {Type::TemporaryRewardBoxMenu, Icon::General, &Messages::presentBoxMenuMessage,
     PresentBoxMsgNo::TEMPORARY_REWARD_BOX_MENU_MSG_MAIN_MENU_TITLE},
};

const Entry kCourseMenu[] = {
    {Type::CourseFreeORECreate, Icon::General, kField, FieldMsgNo::SIDE_MENU_FREE_CHRACTER_CREATE,
     FieldMsgNo::SIDE_MENU_CREATE_ORE},
    {Type::CourseFreeYOMECreate, Icon::General, kField, FieldMsgNo::SIDE_MENU_FREE_CHRACTER_CREATE,
     FieldMsgNo::SIDE_MENU_CREATE_YOME},
    {Type::CourseJobChange, Icon::General, kField, FieldMsgNo::SIDE_MENU_CHRACTER_JOBCHANGE},
    {Type::CourseMarketA, Icon::General, kField, FieldMsgNo::SIDE_MENU_MARKET, FieldMsgNo::SIDE_MENU_COUNTRY_A},
    {Type::CourseMarketB, Icon::General, kField, FieldMsgNo::SIDE_MENU_MARKET, FieldMsgNo::SIDE_MENU_COUNTRY_B},
    {Type::CourseMarketC, Icon::General, kField, FieldMsgNo::SIDE_MENU_MARKET, FieldMsgNo::SIDE_MENU_COUNTRY_C},
    {Type::CourseFreeWarp, Icon::General, kField, FieldMsgNo::SIDE_MENU_FREEWARP},
    {Type::CourseWarehouse, Icon::General, kField, FieldMsgNo::SIDE_MENU_WAREHOUSE},
};

std::vector<UIFieldMainMenuItemData> MakeList(std::span<const Entry> entries, const FieldContext& context) {
    std::vector<UIFieldMainMenuItemData> list;
    for (const Entry& entry : entries) {
        const Result result = entry.isAlways ? Result::Success
                                             : UIFieldMainMenuItemDataList::GetMenuTransitionEnabled(entry.type, context);
        if (result == Result::FeatureNotSupported)
            continue;
        const Message& messages = context.messageResource->*entry.messages;
        std::string title = messages.GetMessage(entry.title);
        if (entry.secondTitle != 0)
            title += "\n" + messages.GetMessage(entry.secondTitle);
        list.push_back({entry.type, entry.icon, std::move(title), result});
    }
    return list;
}

} // namespace

Result UIFieldMainMenuItemDataList::GetMenuTransitionEnabled(FieldMainMenuResultType type,
                                                             const FieldContext& context) {
    const std::optional<Rule> rule = FindRule(type);
    if (!rule || (rule->networkVersion > 0 && !context.gameConfigData->IsNetworkVersionLater(rule->networkVersion)))
        return Result::FeatureNotSupported;
    if (rule->isOutsideHouse && context.housingManager->IsActive())
        return Result::Housing;
    if (const Result result = CheckOwnConditions(type, context); result != Result::Success)
        return result;
    if (rule->isOutsideGroupBattle && context.groupBattleInfo.IsActive())
        return Result::GroupBattle;
    return rule->needsPartner && !context.saveData->IsPartyMember(context.saveData->GetPartner().id)
               ? Result::NotFoundPartner
               : Result::Success;
}

void UIFieldMainMenuItemDataList::LoadMainMenuList(const FieldContext& context) {
    records = MakeList(kMainMenu, context);
}
void UIFieldMainMenuItemDataList::LoadCourseMenuList(const FieldContext& context) {
    records = MakeList(kCourseMenu, context);
}

} // namespace game

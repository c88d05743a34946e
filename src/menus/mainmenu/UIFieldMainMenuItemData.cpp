#include "menus/mainmenu/UIFieldMainMenuItemData.h"

#include "core/const/NetworkVersionConstant.h"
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
#include "menus/zephcard/ZephCardBattleUtility.h"

#include <optional>

namespace game {
namespace {

using MainMenuType = FieldMainMenuResultType;
using MenuTransition = UIFieldMainMenuItemData::MenuTransitionResult;
using Icon = UIFieldMainMenuItemData::IconType;

constexpr std::int32_t kJobChangeQuest = 26; // after it the player may have another job anywhere

// What most entries ask for, beyond what they ask for themselves.
struct Rule {
    std::int32_t networkVersion = 0; // of the server, from which on there is such a menu
    bool isOutsideHouse = false;
    bool isOutsideGroupBattle = true;
    bool needsPartner = false;
};

std::optional<Rule> FindRule(MainMenuType type) {
    switch (type) {
        case MainMenuType::Character:
        case MainMenuType::Skill:
        case MainMenuType::System:
        case MainMenuType::CameraSnapMenu:
            return Rule{.isOutsideGroupBattle = false};
        case MainMenuType::RideStart:
            return Rule{.networkVersion = NetworkVersionConstant::RideCharacterVer, .isOutsideGroupBattle = false};
        case MainMenuType::Item:
        case MainMenuType::Shop:
        case MainMenuType::Friend:
        case MainMenuType::CourseJobChange:
        case MainMenuType::CourseMarketA:
        case MainMenuType::CourseMarketB:
        case MainMenuType::CourseMarketC:
            return Rule{};
        case MainMenuType::CourseWarehouse:
            return Rule{.networkVersion = NetworkVersionConstant::ExistStorage};
        case MainMenuType::PanelMission:
            return Rule{.networkVersion = NetworkVersionConstant::PanelMissionVer};
        case MainMenuType::CampaignMenu:
            return Rule{.networkVersion = NetworkVersionConstant::CampaignListVer};
        case MainMenuType::TemporaryRewardBoxMenu:
            return Rule{.networkVersion = NetworkVersionConstant::TemporaryRewardBoxVer};
        case MainMenuType::ChannelChange:
            return Rule{.isOutsideHouse = true};
        case MainMenuType::Navi:
        case MainMenuType::ItemSynthesis:
        case MainMenuType::PartnerPresent:
        case MainMenuType::Blacksmith:
        case MainMenuType::PresentBox:
        case MainMenuType::CourseFreeWarp:
            return Rule{.needsPartner = true};
        case MainMenuType::PartnerBuildup:
            return Rule{.networkVersion = NetworkVersionConstant::PartnerBuildUp, .needsPartner = true};
        case MainMenuType::Dictionaly:
            return Rule{.networkVersion = NetworkVersionConstant::FishingVer, .needsPartner = true};
        case MainMenuType::RaidReward:
            return Rule{.networkVersion = NetworkVersionConstant::RaidVer, .needsPartner = true};
        case MainMenuType::ZephCard:
            return Rule{.networkVersion = NetworkVersionConstant::ZephCardBattleVer, .needsPartner = true};
        case MainMenuType::Album:
        case MainMenuType::CourseFreeORECreate:
        case MainMenuType::CourseFreeYOMECreate:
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
MenuTransition CheckOwnConditions(MainMenuType type, const FieldContext& context) {
    const UserData& userData = *context.userData;
    const auto check = [](bool possible) { return possible ? MenuTransition::Success : MenuTransition::Failed; };
    switch (type) {
        case MainMenuType::ZephCard:
            return ZephCardBattleUtility::IsPlayedOn(context.serverDateTime) ? MenuTransition::Success
                                                                             : MenuTransition::FeatureNotSupported;
        case MainMenuType::PanelMission:
            return check(userData.panelMissionData.IsContainsEnablePanel());
        case MainMenuType::RideStart:
            return check(userData.rideList.IsRidingAllowed() && userData.rideList.IsRideActive());
        case MainMenuType::CourseJobChange: {
            const QuestData* quest = context.masterDatas->masterQuestData->GetById(kJobChangeQuest);
            return check(quest && context.saveData->IsQuestComplete(quest->clearBitNum) &&
                         !context.groupBattleInfo.IsBattleStarted());
        }
        case MainMenuType::CourseFreeWarp:
            return check(CanWarp(context));
        default:
            return MenuTransition::Success;
    }
}

// What the lists are made of. A second title stands in a line of its own.
struct Entry {
    MainMenuType type;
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
    {.type = MainMenuType::Character,
     .icon = Icon::Character,
     .messages = kField,
     .title = FieldMsgNo::SIDE_MENU_MAIN_CHARACTER,
     .isAlways = true},
    {.type = MainMenuType::Skill,
     .icon = Icon::Skill,
     .messages = kField,
     .title = FieldMsgNo::SIDE_MENU_MAIN_SKILL,
     .isAlways = true},
    {MainMenuType::Item, Icon::Item, kField, FieldMsgNo::SIDE_MENU_MAIN_ITEM},
    {MainMenuType::Shop, Icon::Shop, kField, FieldMsgNo::SIDE_MENU_MAIN_SHOP},
    {MainMenuType::Friend, Icon::Friend, kField, FieldMsgNo::SIDE_MENU_MAIN_COMMUNITY},
    {.type = MainMenuType::System,
     .icon = Icon::System,
     .messages = kField,
     .title = FieldMsgNo::SIDE_MENU_MAIN_SYSTEM,
     .isAlways = true},
    {MainMenuType::Navi, Icon::General, kField, FieldMsgNo::SIDE_MENU_SUB_NAVI},
    {MainMenuType::ItemSynthesis, Icon::General, kSystem, SystemNo::SYSTEM_MENU_MSG_SIDE_MENU_ITEM_SYNTHESIS},
    {MainMenuType::PartnerPresent, Icon::General, kSystem, SystemNo::SYSTEM_MENU_MSG_SIDE_MENU_PRESENT},
    {MainMenuType::PartnerBuildup, Icon::General, kSystem, SystemNo::SYSTEM_MENU_MSG_SIDE_MENU_PARTNER_BUILD_UP_2},
    {MainMenuType::Blacksmith, Icon::General, kSystem, SystemNo::SYSTEM_MENU_MSG_SIDE_MENU_BLACKSMITH_TITLE},
    {MainMenuType::PanelMission, Icon::General, kSystem, SystemNo::SYSTEM_MENU_MSG_SIDE_MENU_PANEL_MISSION},
    {MainMenuType::CampaignMenu, Icon::General, kSystem, SystemNo::SYSTEM_MENU_MSG_SIDE_MENU_CAMPAIGN_LIST},
    {MainMenuType::PresentBox, Icon::PresentBox, kField, FieldMsgNo::SIDE_MENU_SUB_PRESENT_BOX},
    {MainMenuType::RaidReward, Icon::General, kSystem, SystemNo::SYSTEM_MENU_MSG_SIDE_MENU_RAID_REWARD_TITLE},
    {MainMenuType::Dictionaly, Icon::General, &Messages::fishingDictionaryMessage,
     FishingDictionaryMsgNo::FISH_DICT_ROOT_TITLE},
    {MainMenuType::Album, Icon::General, kSystem, SystemNo::SYSTEM_MENU_MSG_SIDE_MENU_ALBUM},
    {MainMenuType::ZephCard, Icon::General, &Messages::zephCardMessage, ZephCardMsgNo::ZEPH_CARD_SIDE_PANEL},
    {MainMenuType::TemporaryRewardBoxMenu, Icon::General, &Messages::presentBoxMenuMessage,
     PresentBoxMsgNo::TEMPORARY_REWARD_BOX_MENU_MSG_MAIN_MENU_TITLE},
};

const Entry kCourseMenu[] = {
    {MainMenuType::CourseFreeORECreate, Icon::General, kField, FieldMsgNo::SIDE_MENU_FREE_CHRACTER_CREATE,
     FieldMsgNo::SIDE_MENU_CREATE_ORE},
    {MainMenuType::CourseFreeYOMECreate, Icon::General, kField, FieldMsgNo::SIDE_MENU_FREE_CHRACTER_CREATE,
     FieldMsgNo::SIDE_MENU_CREATE_YOME},
    {MainMenuType::CourseJobChange, Icon::General, kField, FieldMsgNo::SIDE_MENU_CHRACTER_JOBCHANGE},
    {MainMenuType::CourseMarketA, Icon::General, kField, FieldMsgNo::SIDE_MENU_MARKET, FieldMsgNo::SIDE_MENU_COUNTRY_A},
    {MainMenuType::CourseMarketB, Icon::General, kField, FieldMsgNo::SIDE_MENU_MARKET, FieldMsgNo::SIDE_MENU_COUNTRY_B},
    {MainMenuType::CourseMarketC, Icon::General, kField, FieldMsgNo::SIDE_MENU_MARKET, FieldMsgNo::SIDE_MENU_COUNTRY_C},
    {MainMenuType::CourseFreeWarp, Icon::General, kField, FieldMsgNo::SIDE_MENU_FREEWARP},
    {MainMenuType::CourseWarehouse, Icon::General, kField, FieldMsgNo::SIDE_MENU_WAREHOUSE},
};

std::vector<UIFieldMainMenuItemData> MakeList(std::span<const Entry> entries, const FieldContext& context) {
    std::vector<UIFieldMainMenuItemData> list;
    for (const Entry& entry : entries) {
        const MenuTransition result = entry.isAlways
                                          ? MenuTransition::Success
                                          : UIFieldMainMenuItemDataList::GetMenuTransitionEnabled(entry.type, context);
        if (result == MenuTransition::FeatureNotSupported)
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

MenuTransition UIFieldMainMenuItemDataList::GetMenuTransitionEnabled(FieldMainMenuResultType type,
                                                                     const FieldContext& context) {
    const std::optional<Rule> rule = FindRule(type);
    if (!rule || (rule->networkVersion > 0 && !context.gameConfigData->IsNetworkVersionLater(rule->networkVersion)))
        return MenuTransition::FeatureNotSupported;
    if (rule->isOutsideHouse && context.housingManager->IsActive())
        return MenuTransition::Housing;
    if (const MenuTransition result = CheckOwnConditions(type, context); result != MenuTransition::Success)
        return result;
    if (rule->isOutsideGroupBattle && context.groupBattleInfo.IsActive())
        return MenuTransition::GroupBattle;
    return rule->needsPartner && !context.saveData->IsPartyMember(context.saveData->GetPartner().id)
               ? MenuTransition::NotFoundPartner
               : MenuTransition::Success;
}

void UIFieldMainMenuItemDataList::LoadMainMenuList(const FieldContext& context) {
    records = MakeList(kMainMenu, context);
}
void UIFieldMainMenuItemDataList::LoadCourseMenuList(const FieldContext& context) {
    records = MakeList(kCourseMenu, context);
}

} // namespace game

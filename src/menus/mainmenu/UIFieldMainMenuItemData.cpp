/*
 * Holds the table of the field's menu destinations, and answers from it which entries to list,
 * whether they are available and how to open them. CheckEntry evaluates a row's conditions, both
 * for single requests and for the records that ListEntries builds. The Load methods replace the
 * records with a selection of rows in table order. The two lists of the main menu then drop
 * unsupported entries, while LoadSideMenu keeps them with their result. Opening is separate from
 * checking, so Open runs a row's function whatever its conditions say.
 */
#include "menus/mainmenu/UIFieldMainMenuItemData.h"

#include "charcreate/CharacterCreateType.h"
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
#include "data/rules/card/ZephCardBattleUtility.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "field/MapManager.h"
#include "field/director/FieldSceneDirector.h"
#include "field/director/FieldSceneList.h"
#include "field/housing/HousingManager.h"
#include "menus/MenuTypes.h"
#include "menus/mainmenu/FieldMainMenuResultType.h"

#include <algorithm>
#include <iterator>
#include <utility>

namespace game {
namespace {

using MenuType = FieldMainMenuResultType;
using MenuTransition = UIFieldMainMenuItemData::MenuTransitionResult;
using Icon = UIFieldMainMenuItemData::IconType;
using Director = FieldSceneDirector;
using Messages = FieldMessageResource;
using Version = NetworkVersionConstant;
using FieldNo = FieldMsgNo;
using SystemNo = SystemMenuMsgNo;

// An unknown quest counts as not completed. CheckEntry calls this before its own test for group
// battles, so once a battle has started, the result for the job change is Failed and not
// GroupBattle.
bool CanChangeJob(const FieldContext& context) {
    constexpr std::int32_t jobChangeQuest = 26; // once this quest is complete, the player can change jobs anywhere
    const QuestData* quest = context.masterDatas->masterQuestData->GetById(jobChangeQuest);
    return quest && context.saveData->IsQuestComplete(quest->clearBitNum) && !context.groupBattleInfo.IsBattleStarted();
}

// Needs a warp list for the current map, found either by the map's own ID or by its display ID.
// While no map data is loaded, the dungeon test is skipped and the lists alone decide.
bool CanWarp(const FieldContext& context) {
    const MasterWarpData& warps = *context.masterDatas->masterWarpData;
    const std::int32_t mapId = context.saveData->fieldData.mapId;
    const MapData* map = context.mapManager->mapData;
    return (!map || map->warpMapPosId == 0) && // not in a dungeon
           (!warps.GetListByWarpId(mapId).empty() || !warps.GetListByWarpId(FieldData::GetDisplayId(mapId)).empty());
}

bool CanRide(const FieldContext& context) {
    const auto& rides = context.userData->rideList;
    return rides.IsRidingAllowed() && rides.IsRideActive();
}

bool HasPanelMission(const FieldContext& context) { return context.userData->panelMissionData.IsContainsEnablePanel(); }
// Used as isListed and not as isPossible, so on other days the entry disappears from the main menu
// instead of being shown as unavailable.
bool IsCardDay(const FieldContext& context) { return ZephCardBattleUtility::IsPlayedOn(context.serverDateTime); }

constexpr auto kField = &Messages::fieldMessage;
constexpr auto kSystem = &Messages::systemMenuMessage;

// The title is stored as a pointer to a member of FieldMessageResource and message IDs, because
// the table is constexpr while the texts are known only at run time. ListEntries combines it with
// the context's resource.
struct Title {
    const Message Messages::*messages = nullptr;
    std::int32_t first = 0, second = 0; // message IDs of the two lines; 0 for an empty line
};

// A row of the table. The rows use designated initializers, which have to follow the order of
// these fields. Conditions that a row leaves out keep their defaults, which restrict nothing
// except for isInGroupBattle: without it, the entry is blocked while a group battle is active.
struct Entry {
    MenuType type;
    SideMenuPage page = SideMenuPage::None; // page of the side panel
    Icon icon = Icon::General;
    Title title = {}; // entries without a title aren't listed

    // Conditions for the entry's availability. In the side panel, the page Main only checks isInGroupBattle, the page
    // Partner checks none of them, and the page Other all except isInGroupBattle and needsPartner.
    std::int32_t networkVersion = 0;                   // minimum protocol version; 0 for any
    bool (*isListed)(const FieldContext&) = nullptr;   // null if the entry is always listed
    bool (*isPossible)(const FieldContext&) = nullptr; // null if the entry is always enabled
    bool isOutsideHouse = false;                       // unavailable inside a house
    bool isInGroupBattle = false;                      // also available in a group battle
    bool needsPartner = false;                         // only available while the partner is in the party

    // Has no default, and Open calls it without a null check, so a new row has to set it. The
    // lambdas can't capture anything, because they are stored as plain function pointers.
    void (*open)(Director&);
};

// All destinations of the field's menus, in display order. To add an entry, add a row. A menu that is only opened from
// these lists needs neither a name in FieldMainMenuResultType nor a function of the director:
//
//     {.type = MenuType{31},
//      .page = SideMenuPage::Other,
//      .title = {kSystem, SystemNo::SYSTEM_MENU_MSG_SIDE_MENU_DIARY},
//      .open = [](Director& director) { director.OpenMenu<DiaryMenuMain>(); }},
constexpr Entry entries[] = {
    {.type = MenuType::Character,
     .page = SideMenuPage::Main,
     .icon = Icon::Character,
     .title = {kField, FieldNo::SIDE_MENU_MAIN_CHARACTER},
     .isInGroupBattle = true,
     .open = [](Director& director) { director.TransitionStatusMenuMode(true); }},
    {.type = MenuType::Skill,
     .page = SideMenuPage::Main,
     .icon = Icon::Skill,
     .title = {kField, FieldNo::SIDE_MENU_MAIN_SKILL},
     .isInGroupBattle = true,
     .open = [](Director& director) { director.TransitionSkillMenuMode(); }},
    {.type = MenuType::Item,
     .page = SideMenuPage::Main,
     .icon = Icon::Item,
     .title = {kField, FieldNo::SIDE_MENU_MAIN_ITEM},
     .open = [](Director& director) { director.TransitionItemMenuMode(); }},
    {.type = MenuType::Shop,
     .page = SideMenuPage::Main,
     .icon = Icon::Shop,
     .title = {kField, FieldNo::SIDE_MENU_MAIN_SHOP},
     .open = [](Director& director) { director.TransitionWebShopMode(true, WebShopBootType::Gacha, 0); }},
    {.type = MenuType::Friend,
     .page = SideMenuPage::Main,
     .icon = Icon::Friend,
     .title = {kField, FieldNo::SIDE_MENU_MAIN_COMMUNITY},
     .open = [](Director& director) { director.TransitionCommunityMenuMode(CommunityMenuMode::None); }},
    {.type = MenuType::System,
     .page = SideMenuPage::Main,
     .icon = Icon::System,
     .title = {kField, FieldNo::SIDE_MENU_MAIN_SYSTEM},
     .isInGroupBattle = true,
     .open = [](Director& director) { director.TransitionSystemMenuMode(); }},
    {.type = MenuType::Navi,
     .page = SideMenuPage::Partner,
     .title = {kField, FieldNo::SIDE_MENU_SUB_NAVI},
     .needsPartner = true,
     .open = [](Director& director) { director.TransitionQuestMenuMode(true); }},
    {.type = MenuType::ItemSynthesis,
     .page = SideMenuPage::Partner,
     .title = {kSystem, SystemNo::SYSTEM_MENU_MSG_SIDE_MENU_ITEM_SYNTHESIS},
     .needsPartner = true,
     .open = [](Director& director) { director.TransitionItemSynthesisMenuMode(); }},
    {.type = MenuType::PartnerPresent,
     .page = SideMenuPage::Partner,
     .title = {kSystem, SystemNo::SYSTEM_MENU_MSG_SIDE_MENU_PRESENT},
     .needsPartner = true,
     .open = [](Director& director) { director.TransitionPartnerPresentMenuMode(); }},
    {.type = MenuType::PartnerBuildup,
     .page = SideMenuPage::Partner,
     .title = {kSystem, SystemNo::SYSTEM_MENU_MSG_SIDE_MENU_PARTNER_BUILD_UP_2},
     .networkVersion = Version::PartnerBuildUp,
     .needsPartner = true,
     .open = [](Director& director) { director.TransitionPartnerBuildUpMode(); }},
    {.type = MenuType::Blacksmith,
     .page = SideMenuPage::Partner,
     .title = {kSystem, SystemNo::SYSTEM_MENU_MSG_SIDE_MENU_BLACKSMITH_TITLE},
     .needsPartner = true,
     .open = [](Director& director) { director.TransitionBlacksmithMode(true, BlackSmithBootType::EquipBuildUp); }},
    {.type = MenuType::PanelMission,
     .title = {kSystem, SystemNo::SYSTEM_MENU_MSG_SIDE_MENU_PANEL_MISSION},
     .networkVersion = Version::PanelMissionVer,
     .isPossible = HasPanelMission,
     .open = [](Director& director) { director.TransitionPanelMissionMode(); }},
    {.type = MenuType::CampaignMenu,
     .title = {kSystem, SystemNo::SYSTEM_MENU_MSG_SIDE_MENU_CAMPAIGN_LIST},
     .networkVersion = Version::CampaignListVer,
     .open = [](Director& director) { director.TransitionCampaignMenuMode(); }},
    {.type = MenuType::PresentBox,
     .page = SideMenuPage::Other,
     .icon = Icon::PresentBox,
     .title = {kField, FieldNo::SIDE_MENU_SUB_PRESENT_BOX},
     .needsPartner = true,
     .open = [](Director& director) { director.TransitionPresentBoxMenuMode(true); }},
    {.type = MenuType::RaidReward,
     .page = SideMenuPage::Other,
     .title = {kSystem, SystemNo::SYSTEM_MENU_MSG_SIDE_MENU_RAID_REWARD_TITLE},
     .networkVersion = Version::RaidVer,
     .needsPartner = true,
     .open = [](Director& director) { director.TransitionRaidRewardMenuMode(true, 0); }},
    {.type = MenuType::Dictionaly,
     .page = SideMenuPage::Other,
     .title = {&Messages::fishingDictionaryMessage, FishingDictionaryMsgNo::FISH_DICT_ROOT_TITLE},
     .networkVersion = Version::FishingVer,
     .needsPartner = true,
     .open = [](Director& director) { director.TransitionDictionarySelectMode(true); }},
    {.type = MenuType::Album,
     .page = SideMenuPage::Other,
     .title = {kSystem, SystemNo::SYSTEM_MENU_MSG_SIDE_MENU_ALBUM},
     .isOutsideHouse = true,
     .needsPartner = true,
     .open = [](Director& director) { director.TransitionAlbumMode(); }},
    {.type = MenuType::ZephCard,
     .page = SideMenuPage::Other,
     .title = {&Messages::zephCardMessage, ZephCardMsgNo::ZEPH_CARD_SIDE_PANEL},
     .networkVersion = Version::ZephCardBattleVer,
     .isListed = IsCardDay,
     .needsPartner = true,
     .open = [](Director& director) { director.TransitionZephCardMenuMode(); }},
    {.type = MenuType::TemporaryRewardBoxMenu,
     .title = {&Messages::presentBoxMenuMessage, PresentBoxMsgNo::TEMPORARY_REWARD_BOX_MENU_MSG_MAIN_MENU_TITLE},
     .networkVersion = Version::TemporaryRewardBoxVer,
     .open = [](Director& director) { director.TransitionTemporaryRewardBoxMenuMode(true); }},

    // Shortcuts to functions that otherwise require a walk to an NPC
    {.type = MenuType::CourseFreeORECreate,
     .page = SideMenuPage::Course,
     .title = {kField, FieldNo::SIDE_MENU_FREE_CHRACTER_CREATE, FieldNo::SIDE_MENU_CREATE_ORE},
     .isOutsideHouse = true,
     .needsPartner = true,
     .open =
         [](Director& director) {
             // This row and the next share the first line of their titles. The second line and the
             // type passed here distinguish the player from the partner.
             director.TransitionCharacterCreateMode(CharacterCreateType::BeautySalonForPlayer, true, true);
         }},
    {.type = MenuType::CourseFreeYOMECreate,
     .page = SideMenuPage::Course,
     .title = {kField, FieldNo::SIDE_MENU_FREE_CHRACTER_CREATE, FieldNo::SIDE_MENU_CREATE_YOME},
     .isOutsideHouse = true,
     .needsPartner = true,
     .open =
         [](Director& director) {
             director.TransitionCharacterCreateMode(CharacterCreateType::BeautySalonForPartner, true, true);
         }},
    {.type = MenuType::CourseJobChange,
     .page = SideMenuPage::Course,
     .title = {kField, FieldNo::SIDE_MENU_CHRACTER_JOBCHANGE},
     .isPossible = CanChangeJob,
     .open = [](Director& director) { director.TransitionJobChangeAnywhereMenuMode(); }},
    // The markets of the countries. TransitionMarketMode expects the IDs of the market's NPC and of its name.
    {.type = MenuType::CourseMarketA,
     .page = SideMenuPage::Course,
     .title = {kField, FieldNo::SIDE_MENU_MARKET, FieldNo::SIDE_MENU_COUNTRY_A},
     .open = [](Director& director) { director.TransitionMarketMode(102005, 10001); }},
    {.type = MenuType::CourseMarketB,
     .page = SideMenuPage::Course,
     .title = {kField, FieldNo::SIDE_MENU_MARKET, FieldNo::SIDE_MENU_COUNTRY_B},
     .open = [](Director& director) { director.TransitionMarketMode(201301, 10013); }},
    {.type = MenuType::CourseMarketC,
     .page = SideMenuPage::Course,
     .title = {kField, FieldNo::SIDE_MENU_MARKET, FieldNo::SIDE_MENU_COUNTRY_C},
     .open = [](Director& director) { director.TransitionMarketMode(301301, 10014); }},
    {.type = MenuType::CourseFreeWarp,
     .page = SideMenuPage::Course,
     .title = {kField, FieldNo::SIDE_MENU_FREEWARP},
     .isPossible = CanWarp,
     .needsPartner = true,
     .open = [](Director& director) { director.TransitionFreeWarpMenuMode(true); }},
    {.type = MenuType::CourseWarehouse,
     .page = SideMenuPage::Course,
     .title = {kField, FieldNo::SIDE_MENU_WAREHOUSE},
     .networkVersion = Version::ExistStorage,
     .open = [](Director& director) { director.TransitionWarehouseMode(true, 0, 0); }},

    // Entries that are only opened by keys and other menus
    {.type = MenuType::ChannelChange,
     .isOutsideHouse = true,
     .open = [](Director& director) { director.TransitionChannelChanegeMenuMode(); }},
    {.type = MenuType::CameraSnapMenu,
     .isInGroupBattle = true,
     .open = [](Director& director) { director.ShowCameraSnapMenu(); }},
    {.type = MenuType::RideStart,
     .networkVersion = Version::RideCharacterVer,
     .isPossible = CanRide,
     .isInGroupBattle = true,
     .open = [](Director& director) { director.TransitionRideStartMode(); }},
};

// Returns the first condition that fails, so the order decides which reason is reported. The
// album, for example, gives Housing inside a house even if a group battle is active or the partner
// is absent. The test for support comes first, because the main menu removes such entries, while
// those with another reason stay in the list.
MenuTransition CheckEntry(const Entry& entry, const FieldContext& context) {
    // A version of 0 skips the comparison. An entry that isn't listed at the moment is reported in
    // the same way as one that the protocol doesn't support.
    if ((entry.networkVersion > 0 && !context.gameConfigData->IsNetworkVersionLater(entry.networkVersion)) ||
        (entry.isListed && !entry.isListed(context)))
        return MenuTransition::FeatureNotSupported;
    if (entry.isOutsideHouse && context.housingManager->IsActive())
        return MenuTransition::Housing;
    // This gives the general result Failed, so the caller can't tell which part of the row's own
    // condition wasn't met.
    if (entry.isPossible && !entry.isPossible(context))
        return MenuTransition::Failed;
    // Blocking is the default during a group battle, and a row has to opt out of it with
    // isInGroupBattle.
    if (!entry.isInGroupBattle && context.groupBattleInfo.IsActive())
        return MenuTransition::GroupBattle;
    // It isn't enough that the save data names a partner, since that character also has to be in
    // the party at present.
    return entry.needsPartner && !context.saveData->IsPartyMember(context.saveData->GetPartner().id)
               ? MenuTransition::NotFoundPartner
               : MenuTransition::Success;
}

// Returns null for a type without a row, such as None. If two rows had the same type, the first
// would be used and the second could never be opened.
const Entry* FindEntry(MenuType type) {
    const Entry* const found = std::ranges::find(entries, type, &Entry::type);
    return found == std::end(entries) ? nullptr : found;
}

// Creates records for the titled rows that isWanted accepts, in the order of the table.
// Unavailable entries are included together with the reason, so it's up to the caller to remove or
// show them.
template <class Condition>
std::vector<UIFieldMainMenuItemData> ListEntries(const FieldContext& context, Condition isWanted) {
    std::vector<UIFieldMainMenuItemData> records;
    for (const Entry& entry : entries) {
        // Rows without a title, such as those for keys, are skipped before isWanted is asked, so a
        // condition on the page needn't exclude them.
        if (!entry.title.messages || !isWanted(entry))
            continue;
        const Message& messages = context.messageResource->*entry.title.messages;
        std::string title = messages.GetMessage(entry.title.first);
        // A second message goes on its own line, so a market's title has the word for the market
        // above the name of the country.
        if (entry.title.second != 0)
            title += "\n" + messages.GetMessage(entry.title.second);
        // The result is a snapshot of the context at this moment. A list that stays open has to be
        // loaded again to reflect a change.
        records.push_back({entry.type, entry.icon, std::move(title), CheckEntry(entry, context)});
    }
    return records;
}

// Tells the entries to hide from those to show as unavailable, which have one of the other
// results.
bool IsUnsupported(const UIFieldMainMenuItemData& record) {
    return record.menuTransitionResult == MenuTransition::FeatureNotSupported;
}

} // namespace

// Works for entries without a title too, so keys can use the same conditions as the lists. A type
// without a row counts as not supported.
MenuTransition UIFieldMainMenuItemDataList::GetMenuTransitionEnabled(FieldMainMenuResultType type,
                                                                     const FieldContext& context) {
    const Entry* const entry = FindEntry(type);
    return entry ? CheckEntry(*entry, context) : MenuTransition::FeatureNotSupported;
}

// Doesn't check whether the entry is available, which GetMenuTransitionEnabled answers. A type
// without a row is ignored.
void UIFieldMainMenuItemDataList::Open(FieldMainMenuResultType type, FieldSceneDirector& director) {
    if (const Entry* const entry = FindEntry(type))
        entry->open(director);
}

// Includes the entries without a title, and does so regardless of whether they are available.
std::vector<FieldMainMenuResultType> UIFieldMainMenuItemDataList::GetTypes() {
    std::vector<FieldMainMenuResultType> types;
    for (const Entry& entry : entries)
        types.push_back(entry.type);
    return types;
}

// Returns the entry that the running tutorial wants the player to choose, or None outside of these
// tutorials. If several were running, the first in this order would count. The results belong to
// the pages Main and Partner, so they are found in the main list and not among the shortcuts.
FieldMainMenuResultType UIFieldMainMenuItemDataList::GetTutorialEntry(const FieldSceneList& scenes) {
    return scenes.IsGachaTutorialRun()           ? MenuType::Shop
           : scenes.IsAvatarTutorialRun()        ? MenuType::Character
           : scenes.IsItemSynthesisTutorialRun() ? MenuType::ItemSynthesis
           : scenes.IsPresentTutorialRun()       ? MenuType::PartnerPresent
           : scenes.IsQuestMenuTutorialRun()     ? MenuType::Navi
                                                 : MenuType::None;
}

void UIFieldMainMenuItemDataList::LoadMainMenuList(const FieldContext& context) {
    // Takes all titled rows except the shortcuts. This includes rows with the page None, such as
    // the panel missions and the campaigns, which thus appear here but on no page of the side
    // panel.
    records = ListEntries(context, [](const Entry& entry) { return entry.page != SideMenuPage::Course; });
    std::erase_if(records, IsUnsupported);
}
void UIFieldMainMenuItemDataList::LoadCourseMenuList(const FieldContext& context) {
    // Loads the same rows as the side panel's page, and differs from it just in removing the
    // unsupported ones afterwards.
    LoadSideMenu(SideMenuPage::Course, context);
    std::erase_if(records, IsUnsupported);
}
// Unsupported entries stay in the records here, unlike in the two methods above, so the caller has
// to look at menuTransitionResult. Earlier records are replaced, not extended.
void UIFieldMainMenuItemDataList::LoadSideMenu(SideMenuPage page, const FieldContext& context) {
    records = ListEntries(context, [page](const Entry& entry) { return entry.page == page; });
}

} // namespace game

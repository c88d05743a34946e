/*
 * Gives tests a table of the field's menus by name and a way to fill them with content. An entry
 * takes the scene director and opens its menu through it, so a caller looks up the name and passes
 * the director of the current field, as IdlePlayer does. GiveMuch() prepares the player
 * beforehand: it writes to the server's store directly and logs out, so the caller has to log in
 * again before opening menus.
 */
#pragma once

#include "charcreate/CharacterCreateType.h"
#include "core/const/ProgressFlags.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "engine/app/Driver.h"
#include "field/FieldMain.h"
#include "field/director/FieldSceneDirector.h"
#include "menus/MenuTypes.h"
#include "menus/mainmenu/FieldMainMenuResultType.h"
#include "menus/mainmenu/UIFieldMainMenuItemData.h"
#include "server/game/Inventory.h"
#include "server/game/LocalWorld.h"
#include "world/tables/Ids.h"
#include "world/tables/Prizes.h"

#include <algorithm>
#include <cstdint>
#include <functional>
#include <map>
#include <string>

namespace game {

using OpenMenu = std::function<void(FieldSceneDirector& director)>;
using OpenMenus = std::map<std::string, OpenMenu>;

// Adds the menus that can only be opened from the main menu. Their names contain the number of their entry.
inline OpenMenus AddMainMenu(OpenMenus menus) {
    using Entries = UIFieldMainMenuItemDataList;
    // Uses the numeric order of the enumeration: only types after CourseFreeYOMECreate are added.
    // A type with the value 40, for example, would become "MainMenu40". The function captures the
    // type by value, since it is called long after the loop has ended.
    for (const FieldMainMenuResultType type : Entries::GetTypes())
        if (type > FieldMainMenuResultType::CourseFreeYOMECreate)
            menus["MainMenu" + std::to_string(static_cast<std::int32_t>(type))] = [type](FieldSceneDirector& director) {
                Entries::Open(type, director);
            };
    return menus;
}

// Most menus of the field, by the names of the functions that open them.
#define MENU(name, ...)                                                                      \
    {                                                                                        \
#name, [](FieldSceneDirector & director) { director.Transition##name(__VA_ARGS__); } \
    }
// MENU turns a name into both the key and the call: LogoutMenuMode with the argument false becomes
// the key "LogoutMenuMode" and a call of TransitionLogoutMenuMode(false). Renaming a transition
// therefore also changes the key that tests use. As an inline variable, the table exists once for
// all files that include it.
inline const OpenMenus fieldMenus = AddMainMenu({
    MENU(AchieveMenuMode, true),
    MENU(AlbumMode),
    MENU(BlackjackMode),
    MENU(BlacksmithMode, true, BlackSmithBootType::EquipBuildUp),
    MENU(BondAutoRecruitmentMenuMode),
    MENU(BondCreateMenuMode, false),
    MENU(BondHideoutMenuMode, false),
    MENU(BoxGachaMenuMode, false, world::WonderBoxes),
    MENU(CampaignMenuMode),
    MENU(ChannelChanegeMenuMode),
    MENU(CharacterCreateMode, CharacterCreateType::BeautySalonForPlayer, false, false),
    MENU(CommunityMenuMode, CommunityMenuMode::None),
    MENU(DictionarySelectMode, true),
    MENU(DresserMenu),
    MENU(DungeonExitMenuMode),
    MENU(EquipRecycleMenuMode),
    MENU(HelpMenuMode, HelpType::Information),
    MENU(HousingMenuMode),
    MENU(ItemMenuMode),
    MENU(ItemSynthesisMenuMode),
    MENU(JobChangeMenuMode),
    MENU(JobWeaponMenuMode),
    MENU(JukeboxMenuMode),
    MENU(LogoutMenuMode, false),
    MENU(LotteryShopMenuMode, false, world::ShootingStars),
    MENU(MarketMode, world::Tansy, 10001),
    MENU(MissionMenuMode, true),
    MENU(NoticeBoardMode, 1),
    MENU(NpcShopMode, false, world::Bakery),
    MENU(NumbersShopMenuModeInBuyMode, 1),
    MENU(PanelMissionMode),
    MENU(PartnerBuildUpMode),
    MENU(PartnerPresentMenuMode),
    MENU(PresentBoxMenuMode, true),
    MENU(QuestMenuMode, true),
    MENU(RaidRewardMenuMode, true, 0),
    MENU(RouletteMode),
    MENU(SkillMenuMode),
    MENU(SlotMode, 0),
    MENU(StatusMenuMode, true),
    MENU(SystemMenuMode),
    MENU(TemporaryRewardBoxMenuMode, true),
    MENU(WarehouseMode, false, world::Tilda, 0),
    MENU(WarpMenuMode, false),
    MENU(WebShopMode, true, WebShopBootType::Shop, 0),
    MENU(WorldMapMenuMode, true),
    MENU(ZephCardMenuMode),
});
#undef MENU

// Gives the player large amounts of everything that menus show, then logs out: the changes take effect at the next
// login.
inline void GiveMuch(FieldMain& field, engine::Driver& driver, server::LocalWorld& world, const std::string& services) {
    // The most items is also the quota for the bag and the storage, so that the items written
    // below fit.
    constexpr std::int32_t much = 1'000'000, mostItems = 900;
    SaveData& player = *field.fieldContext.saveData;
    // Sets each flag between the two, both included, so the range depends on the order of their
    // values.
    for (std::int32_t flag = GlobalFlag::PresentMenuEnabled; flag <= GlobalFlag::FriendTutorialClearEnabled; ++flag)
        player.SetGlobalFlag(flag, true);
    field.SendStoryProgressUpdate();
    driver.Skip(60);
    // The server must have handled the progress update before its store is opened and changed here
    // directly.
    world.CatchUp();
    server::Store store(services + "/characters.db");
    const std::int32_t id = player.GetPlayer().id;
    // Reads the existing wallet first, so that the fields not set here keep their values.
    TradePacketParameter wallet = store.Get(server::walletShelf, id);
    wallet.gold = wallet.gem = wallet.likePoint = wallet.casinoMedal = much;
    wallet.bagQuota = wallet.itemStorageQuota = mostItems;
    store.Put(server::walletShelf, id, 0, wallet);
    std::int32_t left = mostItems;
    for (const ItemData& kind : field.fieldContext.masterDatas->masterItemData->records) {
        ItemDataPacketParameter item;
        // The kind's id also serves as the unique id and as the key in the store, so each kind
        // gets an entry of its own.
        item.itemUniqueId = item.itemId = kind.id;
        // A kind that stacks up to 999 gets 100 pieces, one that doesn't stack gets 1.
        item.itemStack = std::min(kind.GetMaxStack(), 100);
        item.buildup = 1;
        // The count is lowered before the comparison, so at most 899 items are stored, one fewer
        // than the quota; further kinds are passed over.
        if (--left > 0)
            store.Put(server::bagShelf, id, item.itemUniqueId, item);
    }
    field.Logout();
    driver.Skip(60);
}

} // namespace game

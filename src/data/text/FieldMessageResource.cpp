/*
 * Loads a fixed list of message files in the player's language and fills the Message members of
 * FieldMessageResource from them. Load() requests the files and queues them in _pending, IsReady()
 * polls that queue, and Apply() fills the tables and releases the files. Load() and Apply() walk
 * the same array in the same order, so a file's position in _pending tells which member it belongs
 * to. Destroy() undoes either stage, after which Load() can run again.
 */
#include "data/text/FieldMessageResource.h"

#include "core/resource/ResourceManager.h"
#include "data/player/SaveData.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

// Pairs a file with the member that it fills. The pointer to member isn't tied to an object, so
// one constant array serves each instance.
struct MessageTable {
    const char* file;
    Message FieldMessageResource::*message;
};

// A new table needs its member in the class and a row here; the functions below pick it up from
// this array. commonMessage has no row, so neither Apply() nor Destroy() touches it.
constexpr MessageTable fieldMessageTables[] = {
    {"display_name.msg", &FieldMessageResource::displayNameMessage},
    {"place_name.msg", &FieldMessageResource::placeNameMessage},
    {"field.msg", &FieldMessageResource::fieldMessage},
    {"blacksmith.msg", &FieldMessageResource::blacksmithMessage},
    {"shop.msg", &FieldMessageResource::shopMessage},
    {"noticeboard.msg", &FieldMessageResource::noticeBoardMessage},
    {"notice_board_recruit_bond.msg", &FieldMessageResource::noticeBoardRecruitBondMessage},
    {"config.msg", &FieldMessageResource::configMessage},
    {"item_menu.msg", &FieldMessageResource::itemMenuMessage},
    {"skill_menu.msg", &FieldMessageResource::skillMenuMessage},
    {"status_menu.msg", &FieldMessageResource::statusMenuMessage},
    {"vr.msg", &FieldMessageResource::vrMenuMessage},
    {"quest_menu.msg", &FieldMessageResource::questMenuMessage},
    {"item_synthesis_menu.msg", &FieldMessageResource::itemSynthesisMenuMessage},
    {"friend_list_menu.msg", &FieldMessageResource::friendListMenuMessage},
    {"bond_menu.msg", &FieldMessageResource::bondMenuMessage},
    {"present_menu.msg", &FieldMessageResource::presentMenuMessage},
    {"system_menu.msg", &FieldMessageResource::systemMenuMessage},
    {"job_change_menu.msg", &FieldMessageResource::jobChangeMenuMessage},
    {"present_box_menu.msg", &FieldMessageResource::presentBoxMenuMessage},
    {"market_menu.msg", &FieldMessageResource::marketMenuMessage},
    {"warehouse_menu.msg", &FieldMessageResource::warehouseMenuMessage},
    {"trade_menu.msg", &FieldMessageResource::tradeMenuMessage},
    {"bond_invite_menu.msg", &FieldMessageResource::bondInviteMenuMessage},
    {"bond_create_menu.msg", &FieldMessageResource::bondCreateMenuMessage},
    {"channel_menu.msg", &FieldMessageResource::channelMenuMessage},
    {"partner_buildup_menu.msg", &FieldMessageResource::partnerBuildupMenuMessage},
    {"album_menu.msg", &FieldMessageResource::albumMenuMessage},
    {"fishing_menu.msg", &FieldMessageResource::fishingMessage},
    {"mining_menu.msg", &FieldMessageResource::MiningMenuMessage},
    {"fishing_dictionary_menu.msg", &FieldMessageResource::fishingDictionaryMessage},
    {"housing_npcui.msg", &FieldMessageResource::housingNpcuiMessage},
    {"visiting_list_menu.msg", &FieldMessageResource::visitingListMenuMessage},
    {"raid_reward_menu.msg", &FieldMessageResource::raidRewardMenuMessage},
    {"npc_shop_menu.msg", &FieldMessageResource::npcShopMenuMessage},
    {"equip_slot_menu.msg", &FieldMessageResource::equipSlotMenuMessage},
    {"box_gacha_menu.msg", &FieldMessageResource::boxGachaMenuMessage},
    {"party_menu.msg", &FieldMessageResource::partyMenuMessage},
    {"dresser_menu.msg", &FieldMessageResource::dresserMenuMessage},
    {"group_finder_menu.msg", &FieldMessageResource::groupFinderMenuMessage},
    {"group_battle.msg", &FieldMessageResource::groupBattleMessage},
    {"lottery_shop_menu.msg", &FieldMessageResource::lotteryShopMenuMessage},
    {"casino.msg", &FieldMessageResource::casinoMessage},
    {"ride.msg", &FieldMessageResource::rideMessage},
    {"treasure_hunt.msg", &FieldMessageResource::treasureHuntMessage},
    {"job_weapon.msg", &FieldMessageResource::jobWeaponMessage},
    {"jukebox.msg", &FieldMessageResource::jukeboxMessage},
    {"panel_mission.msg", &FieldMessageResource::panelmissionMessage},
    {"rune.msg", &FieldMessageResource::runeMessage},
    {"equip_recycle_menu.msg", &FieldMessageResource::equipRecycleMessage},
    {"zeph_card.msg", &FieldMessageResource::zephCardMessage},
};

} // namespace

// Returns the bare names from the array, without the language directory that Load() puts in front
// of them.
std::vector<std::string> FieldMessageResource::GetFileNames() {
    std::vector<std::string> names;
    for (const MessageTable& table : fieldMessageTables)
        names.emplace_back(table.file);
    return names;
}

// Does nothing while files are still pending or once the tables are filled. Switching to another
// language therefore needs Destroy() first.
void FieldMessageResource::Load(const SaveData& saveData) {
    if (_loaded || !_pending.empty())
        return;
    // Adds exactly one entry per row, in the order of the rows. Skipping a row here would shift
    // all later files to the wrong members in Apply().
    for (const MessageTable& table : fieldMessageTables)
        _pending.push_back(ResourceManager::LoadRequired(saveData.GetLanguagePath("messages/", table.file)));
}

// all_of is true for an empty range, so the check for an empty queue is what makes this false
// before Load(). After Apply() the queue is empty too, but _loaded keeps the result true.
bool FieldMessageResource::IsReady() const {
    return _loaded ||
           (!_pending.empty() && std::ranges::all_of(_pending, [](const auto& file) { return file->IsReady(); }));
}

// Doesn't check by itself whether the files have arrived, so call it only once IsReady() returns
// true. Without a preceding Load(), or when called a second time, it has no effect.
void FieldMessageResource::Apply() {
    if (_loaded || _pending.empty())
        return;
    _loaded = true;
    // Empties the member at once, while the local vector keeps the files alive until the loop is
    // done.
    const std::vector<std::shared_ptr<IResource>> files = std::exchange(_pending, {});
    // The index links both lists: files[2] was requested for the third row, field.msg, and so
    // fills fieldMessage.
    for (std::size_t i = 0; i < files.size(); ++i) {
        (this->*fieldMessageTables[i].message).Load(files[i]->GetResource().get());
        // This must stay behind the call above, which still reads the file's data.
        ResourceManager::UnloadImmidiate(files[i]);
    }
}

// Works at each stage: before Load(), while files are pending, and after Apply(). Resetting both
// _pending and _loaded is necessary, since Load() returns early if either is set.
void FieldMessageResource::Destroy() {
    for (const MessageTable& table : fieldMessageTables)
        (this->*table.message).Destroy();
    // Releases files that were requested but never applied. The loop keeps the temporary vector
    // alive until it ends.
    for (const std::shared_ptr<IResource>& file : std::exchange(_pending, {}))
        ResourceManager::UnloadImmidiate(file);
    _loaded = false;
}

} // namespace game

/*
 * Lets the client change what a character wears, one list or all three at once, and customize
 * items. Every wear request ends up in Wear, which accepts or refuses each list as a whole through
 * CanWear, and then sends the resulting status. Lists hold unique IDs, with the index as the slot.
 */
#include "core/const/EquipmentTypes.h"
#include "data/player/item/WearUtil.h"
#include "net/message/item/EquipMessages.h"
#include "server/game/Characters.h"
#include "server/game/Inventory.h"
#include "server/game/Limits.h"

#include <algorithm>
#include <initializer_list>
#include <utility>

namespace server {
namespace {

using game::EquipsIndex, game::PlayerStatusPacket;
using UniqueIds = std::vector<std::int64_t>;

// `items` contains 0 for empty slots.
bool CanWear(const Player& player, const PlayerStatusPacket& status, UniqueIds PlayerStatusPacket::*worn,
             const UniqueIds& items) {
    constexpr std::size_t mostSubEquipment = 20; // upper limit; the exact number depends on abilities
    // The list that is about to be replaced determines the type, and with it the length and the
    // slots that are allowed.
    const auto type = worn == &PlayerStatusPacket::subEquipItemUniqueIds      ? game::ItemEquipType::SubEquip
                      : worn == &PlayerStatusPacket::avatarEquipItemUniqueIds ? game::ItemEquipType::Avatar
                                                                              : game::ItemEquipType::Equip;
    const bool isLook = type == game::ItemEquipType::Avatar;
    // Equipment and appearances need exactly one entry for each slot, with 0 for empty ones. Sub
    // equipment may have any length up to the limit.
    if (type == game::ItemEquipType::SubEquip ? items.size() > mostSubEquipment
                                              : items.size() != static_cast<std::size_t>(EquipsIndex::Max))
        return false;
    // An appearance is judged by the weapons that the character really holds. Otherwise the hands
    // come from the requested list, so that a new pair of weapons is checked together and not
    // against the old one.
    const UniqueIds& weapons = isLook ? status.equipItemUniqueIds : items;
    const game::WearUtil::Hands hands{GetWorn(player, weapons, EquipsIndex::MainWeapon),
                                      GetWorn(player, weapons, EquipsIndex::SubWeapon), true};
    for (std::size_t i = 0; i < items.size(); ++i) {
        if (items[i] == 0)
            continue;
        const auto slot = static_cast<EquipsIndex>(i);
        const game::ItemData* const kind =
            FindWearable(player, items[i], isLook) ? GetWorn(player, items, slot) : nullptr;
        // A single bad entry refuses the whole list. The same item can't fill two slots: {5, 0, 5}
        // fails, while repeated zeros were skipped above.
        if (!kind || std::ranges::count(items, items[i]) > 1 ||
            !game::WearUtil::CanWear(*kind, type, slot, hands, player.world.tables))
            return false;
    }
    return true;
}

// Equips the items where possible, and responds with the new status.
void Wear(Player& player, std::int32_t characterId,
          std::initializer_list<std::pair<UniqueIds PlayerStatusPacket::*, const UniqueIds&>> kinds) {
    // All lists work on this one copy, and each accepted list changes it before the next is
    // checked. A refused list doesn't stop the ones after it.
    auto status = player.world.store.Find(statusShelf, player.id, characterId);
    for (const auto& [worn, items] : kinds)
        if (status && CanWear(player, *status, worn, items)) {
            (*status).*worn = items;
            UnequipIncompatibleWeapons(player, *status);
            player.Put(statusShelf, *status, characterId);
        }
    // Also sent after a refusal, so that the client learns what is actually worn.
    SendStatus(player);
    RefreshForOthers(player);
}

template <UniqueIds PlayerStatusPacket::*kind>
void WearKind(Player& player, const game::EquipReq& request) {
    Wear(player, request.characterId, {{kind, request.itemUniqueIds}});
}

// Equipment comes first, because the appearances are then checked against the new weapons.
void WearAll(Player& player, const game::EquipAllReq& request) {
    Wear(player, request.CharacterId,
         {{&PlayerStatusPacket::equipItemUniqueIds, request.MainEquipUniquItemIds},
          {&PlayerStatusPacket::subEquipItemUniqueIds, request.SubEquipUniquItemIds},
          {&PlayerStatusPacket::avatarEquipItemUniqueIds, request.AvatarEquipUniquItemIds}});
}

// Searches by the player's ID, so that only the player's own items can be changed. Entries that
// aren't found or are outside the limits are skipped, and the rest still apply.
void Customize(Player& player, const game::CustomizeReq& request) {
    for (const game::ItemCustom& custom : request.customData)
        for (const auto shelf : {bagShelf, storageShelf, dresserShelf})
            if (auto item = player.world.store.Find(shelf, player.id, custom.ItemUniqueId);
                item && IsWithinLimits(custom.BaseData)) {
                // Replaces the earlier customization instead of adding to it.
                item->Custom = {custom.BaseData};
                player.Put(shelf, *item, custom.ItemUniqueId);
            }
    RefreshForOthers(player);
}

} // namespace

void AddEquipment(Services& services) {
    // The request type has to be named here, because several types share a handler whose parameter
    // is the common EquipReq or EquipAllReq.
    services.On<game::EquipMainReq>(WearKind<&PlayerStatusPacket::equipItemUniqueIds>);
    services.On<game::EquipMainReq2>(WearKind<&PlayerStatusPacket::equipItemUniqueIds>);
    services.On<game::EquipSubReq>(WearKind<&PlayerStatusPacket::subEquipItemUniqueIds>);
    services.On<game::EquipSubReq2>(WearKind<&PlayerStatusPacket::subEquipItemUniqueIds>);
    services.On<game::EquipAvatarReq>(WearKind<&PlayerStatusPacket::avatarEquipItemUniqueIds>);
    services.On<game::EquipAvatarReq2>(WearKind<&PlayerStatusPacket::avatarEquipItemUniqueIds>);
    services.On<game::EquipAllReq>(WearAll);
    services.On<game::EquipAllReq2>(WearAll);
    services.On(Customize);
}

} // namespace server

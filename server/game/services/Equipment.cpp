#include "core/const/EquipmentTypes.h"
#include "data/master/equip/MasterComplexWeaponFamilyData.h"
#include "data/master/item/MasterItemData.h"
#include "net/message/item/EquipMessages.h"
#include "server/game/Characters.h"
#include "server/game/Inventory.h"

#include <algorithm>
#include <initializer_list>
#include <optional>
#include <utility>

namespace server {
namespace {

using game::PlayerStatusPacket;
using UniqueIds = std::vector<std::int64_t>;

// A second weapon needs a first one that it goes with.
bool IsFor(game::EquipsIndex slot, const game::ItemData& kind, const game::ItemData* mainWeapon,
           const game::MasterDatas& tables) {
    const game::EquipsIndex own = kind.GetEquipIndex();
    return own == std::min(slot, game::EquipsIndex::Accessory1) ||
           (slot == game::EquipsIndex::SubWeapon && own == game::EquipsIndex::MainWeapon && mainWeapon &&
            tables.masterComplexWeaponFamilyData->IsValid(mainWeapon->itemCategory, kind.itemCategory));
}

// An empty place has 0.
bool CanWear(const Player& player, UniqueIds PlayerStatusPacket::*worn, const UniqueIds& items) {
    const game::MasterDatas& tables = player.world.tables;
    constexpr std::size_t mostSubEquipment = 20; // the game knows which abilities give places for it
    const bool isSub = worn == &PlayerStatusPacket::subEquipItemUniqueIds,
               isLook = worn == &PlayerStatusPacket::avatarEquipItemUniqueIds;
    if (isSub ? items.size() > mostSubEquipment : items.size() != static_cast<std::size_t>(game::EquipsIndex::Max))
        return false;
    const game::ItemData* mainWeapon = nullptr;
    for (std::size_t i = 0; i < items.size(); ++i) {
        if (items[i] == 0)
            continue;
        const auto item = FindWearable(player, items[i], isLook);
        const game::ItemData* const kind = item ? tables.masterItemData->GetById(item->itemId) : nullptr;
        const auto slot = static_cast<game::EquipsIndex>(i);
        if (!kind || std::ranges::count(items, items[i]) > 1 || (isSub && !kind->IsSubEquip()) ||
            (isLook && !kind->IsAvatar()) || (!isSub && !IsFor(slot, *kind, mainWeapon, tables)))
            return false;
        if (slot == game::EquipsIndex::MainWeapon)
            mainWeapon = kind;
    }
    return true;
}

// The answer is the status as it then is.
void Wear(Player& player, std::int32_t characterId,
          std::initializer_list<std::pair<UniqueIds PlayerStatusPacket::*, const UniqueIds&>> kinds) {
    auto status = player.world.store.Find(statusShelf, player.id, characterId);
    for (const auto& [worn, items] : kinds)
        if (status && CanWear(player, worn, items)) {
            (*status).*worn = items;
            PutSecondWeaponAway(player, *status);
            player.Put(statusShelf, *status, characterId);
        }
    TellStatus(player);
    ShowAnew(player);
}

template <UniqueIds PlayerStatusPacket::*kind>
void WearKind(Player& player, const game::EquipReq& request) {
    Wear(player, request.characterId, {{kind, request.itemUniqueIds}});
}

void WearAll(Player& player, const game::EquipAllReq& request) {
    Wear(player, request.CharacterId,
         {{&PlayerStatusPacket::equipItemUniqueIds, request.MainEquipUniquItemIds},
          {&PlayerStatusPacket::subEquipItemUniqueIds, request.SubEquipUniquItemIds},
          {&PlayerStatusPacket::avatarEquipItemUniqueIds, request.AvatarEquipUniquItemIds}});
}

void Customize(Player& player, const game::CustomizeReq& request) {
    for (const game::ItemCustom& custom : request.customData)
        for (const auto shelf : {bagShelf, storageShelf, dresserShelf})
            if (auto item = player.world.store.Find(shelf, player.id, custom.ItemUniqueId)) {
                item->Custom = {custom.BaseData};
                player.Put(shelf, *item, custom.ItemUniqueId);
            }
    ShowAnew(player);
}

} // namespace

void AddEquipment(Services& services) {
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

#include "core/const/EquipmentTypes.h"
#include "net/message/item/EquipMessages.h"
#include "server/game/Characters.h"
#include "server/game/Inventory.h"

#include <algorithm>
#include <initializer_list>
#include <utility>

namespace server {
namespace {

using game::PlayerStatusPacket;
using UniqueIds = std::vector<std::int64_t>;

// An empty place has 0.
bool CanWear(const Player& player, const UniqueIds& items) {
    return items.size() <= static_cast<std::size_t>(game::EquipsIndex::Max) &&
           std::ranges::all_of(items, [&](std::int64_t id) {
               return id == 0 || player.world.store.Find(bagShelf, player.id, id) ||
                      player.world.store.Find(storageShelf, player.id, id);
           });
}

// The answer is the status as it then is.
void Wear(Player& player, std::int32_t characterId,
          std::initializer_list<std::pair<UniqueIds PlayerStatusPacket::*, const UniqueIds&>> kinds) {
    auto status = player.world.store.Find(statusShelf, player.id, characterId);
    for (const auto& [worn, items] : kinds)
        if (status && CanWear(player, items)) {
            (*status).*worn = items;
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
        if (auto item = player.world.store.Find(bagShelf, player.id, custom.ItemUniqueId)) {
            item->Custom = {custom.BaseData};
            player.Put(bagShelf, *item, custom.ItemUniqueId);
        }
}

void ChooseDeck(Player& player, const game::DeckChoiceReq& request) {
    auto status = player.world.store.Find(statusShelf, player.id, request.characterId);
    const auto decks = status ? static_cast<std::int32_t>(status->skillDecks.size()) : 0;
    const auto isDeck = [&](std::int32_t index) { return index >= 0 && index < decks; };
    if (!isDeck(request.selectedDeckIndex) || !isDeck(request.updateDeckIndex))
        return;
    status->currentSkillDeckIndex = request.selectedDeckIndex;
    status->skillDecks[static_cast<std::size_t>(request.updateDeckIndex)] = request.skillDeck;
    player.Put(statusShelf, *status, request.characterId);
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
    services.On(ChooseDeck);
}

} // namespace server

#include "data/master/item/MasterItemData.h"
#include "net/message/activity/CollectionMessages.h"
#include "net/message/social/PartnerMessages.h"
#include "server/game/Characters.h"
#include "server/game/Inventory.h"

#include <algorithm>

namespace server {
namespace {

using game::CollectedStampEvent, game::CommandEffectType, game::InventoryUpdateReq, game::ItemData;
using Result = Exchange::Result;

constexpr Shelf<game::IntegerParameter> favourShelf{"favour"}; // the partner's

// What items have unlocked, as the game is told of it.
constexpr Shelf<CollectedStampEvent> collectionShelf{"collection"};

constexpr std::pair<CommandEffectType, std::vector<std::int32_t> CollectedStampEvent::*> unlocks[] = {
    {CommandEffectType::StampId, &CollectedStampEvent::StampIdList},
    {CommandEffectType::EmotionId, &CollectedStampEvent::EmotionIdList},
    {CommandEffectType::FaceId, &CollectedStampEvent::FaceIdList},
    {CommandEffectType::HairId, &CollectedStampEvent::HairIdList},
    {CommandEffectType::HairId, &CollectedStampEvent::FrontHairIdList},
    {CommandEffectType::HairId, &CollectedStampEvent::BackHairIdList},
    {CommandEffectType::HairId, &CollectedStampEvent::AddHairIdList},
    {CommandEffectType::FrontHairId, &CollectedStampEvent::FrontHairIdList},
    {CommandEffectType::BackHairId, &CollectedStampEvent::BackHairIdList},
    {CommandEffectType::AddHairId, &CollectedStampEvent::AddHairIdList},
    {CommandEffectType::JukeboxId, &CollectedStampEvent::JukeboxIdList}};

void TellCollection(Player& player) { player.Send(player.Get(collectionShelf)); }

// The game does by itself what an item is good for; here it is only kept.
void Apply(Player& player, const game::ItemEffectInfo& effect, std::int32_t times) {
    CollectedStampEvent collection = player.Get(collectionShelf);
    for (const auto& [type, list] : unlocks)
        if (type == effect.type && std::ranges::find(collection.*list, effect.value1) == (collection.*list).end())
            (collection.*list).push_back(effect.value1);
    player.Put(collectionShelf, collection);
    if (effect.type == CommandEffectType::BagExpand) {
        game::TradePacketParameter wallet = player.Get(walletShelf);
        wallet.bagQuota += effect.value1 * times;
        player.Put(walletShelf, wallet);
    } else if (effect.type == CommandEffectType::LearnSkill) {
        LearnSkills(player, {effect.value1});
    }
}

void Use(Player& player, const InventoryUpdateReq& request) {
    Exchange exchange(player);
    const auto item = exchange.bag.find(request.itemUniqueId);
    const ItemData* const kind =
        item == exchange.bag.end() ? nullptr : player.world.tables.masterItemData->GetById(item->second.itemId);
    const std::int32_t times = std::max(request.tradeNum, 1);
    if (!kind)
        exchange.Fail(Result::NotFoundItem);
    else if (!kind->IsUse())
        exchange.Fail(Result::ForbiddenUseItem);
    else if (!kind->IsUnlimited())
        exchange.Take(request.itemUniqueId, times);
    if (exchange.Finish() == Result::Success)
        for (const game::ItemEffectInfo& effect : kind->itemEffects)
            Apply(player, effect, times);
    exchange.Tell(request.tradeType, request.tradeId, request.tradeSubId);
}

void TellFavour(Player& player) {
    game::PartnerFavorAbilityEvent event;
    event.FavorAbilityRate = player.Get(favourShelf).Value;
    player.Send(event);
}

// The partner likes the player better for it.
void Present(Player& player, const InventoryUpdateReq& request) {
    Exchange exchange(player);
    const std::int32_t count = std::max(request.tradeNum, 1);
    const auto item = exchange.bag.find(request.itemUniqueId);
    const ItemData* const kind =
        item == exchange.bag.end() ? nullptr : player.world.tables.masterItemData->GetById(item->second.itemId);
    exchange.Take(request.itemUniqueId, count);
    const bool isGiven = exchange.Finish() == Result::Success;
    exchange.Tell(request.tradeType, request.tradeId, request.tradeSubId);
    if (!isGiven || !kind)
        return;
    const std::int64_t favour = player.Get(favourShelf).Value + std::int64_t{kind->favorability} * count;
    player.Put(favourShelf,
               static_cast<std::int32_t>(std::clamp<std::int64_t>(favour, 0, game::GameConstant::FavorabilityMax)));
    TellFavour(player);
}

void Lock(Player& player, const game::ItemPropertyReq& request) {
    for (const game::ItemUniqueIdWithPropertyParameter& wanted : request.Items)
        if (auto item = player.world.store.Find(bagShelf, player.id, wanted.ItemUniqueId)) {
            item->Locked = wanted.Property != 0;
            player.Put(bagShelf, *item, wanted.ItemUniqueId);
        }
    player.Send(game::ItemPropertyEvent());
}

} // namespace

void AddItems(Services& services) {
    services.login.push_back(TellCollection);
    services.login.push_back(TellFavour);
    services.On(&InventoryUpdateReq::tradeType, game::TradeType::ItemUse, Use);
    services.On(&InventoryUpdateReq::tradeType, game::TradeType::ItemPresent, Present);
    services.On(Lock);
}

} // namespace server

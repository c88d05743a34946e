#include "data/master/equip/MasterEquipRecycleData.h"
#include "data/master/item/MasterItemData.h"
#include "net/message/item/SmithingMessages.h"
#include "platform/math/RandomEngine.h"
#include "server/game/Inventory.h"

#include <algorithm>
#include <array>
#include <random>
#include <set>

// Adds abilities and ability slots to equipment, or turns it into another item.

namespace server {
namespace {

using game::EquipRecycleAbilityParameter, game::EquipRecycleReq, game::EquipRecycleResult;
using game::ItemDataPacketParameter, game::MasterDatas;
using Abilities = std::vector<EquipRecycleAbilityParameter>;

// The ability drawn for a slot, until the player has decided about it. It is already paid for: after a disconnect, the
// player is offered the same one again for free.
struct Offer : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    std::int32_t abilityIndex = 0;
    std::int32_t abilityId = 0;
};
PACKET_MEMBERS(Offer, {0, &Self::abilityIndex}, {1, &Self::abilityId})

constexpr Shelf<Offer> abilityOfferShelf{"ability offer"};

// The numbers of the records that can contain the offer for a slot. Earlier versions stored one offer for each piece of
// equipment, under its unique ID.
std::array<std::int64_t, 2> GetOfferNumbers(std::int64_t uniqueId, std::int32_t slot) {
    return {uniqueId + (std::int64_t{slot + 1} << 40), uniqueId};
}

std::int32_t GetOfferedAbility(const Player& player, std::int64_t uniqueId, std::int32_t slot) { // 0 for none
    for (const std::int64_t number : GetOfferNumbers(uniqueId, slot))
        if (const Offer offer = player.Get(abilityOfferShelf, number);
            offer.abilityIndex == slot && offer.abilityId != 0)
            return offer.abilityId;
    return 0;
}

void RemoveOffer(const Player& player, std::int64_t uniqueId, std::int32_t slot) {
    for (const std::int64_t number : GetOfferNumbers(uniqueId, slot))
        if (player.Get(abilityOfferShelf, number).abilityIndex == slot)
            player.world.store.Remove(abilityOfferShelf, player.id, number);
}

std::int32_t Draw(std::int32_t min, std::int32_t max) {
    static game::Xorshift dice(std::random_device{}());
    return game::UniformIntDistribution().Next(dice, min, max);
}

// A requested change to a piece of equipment, and its cost.
class Alteration {
public:
    Alteration(Player& player, const EquipRecycleReq& request)
        : _player(player), _request(request), _tables(player.world.tables), _exchange(player) {
        const auto item = _exchange.bag.find(GetId());
        if (item == _exchange.bag.end())
            return;
        _piece = &item->second;
        _base = _tables.masterEquipRecycleAbilityBaseData->GetById(_piece->itemId);
        if (_base && _piece->recycleAbilities.empty()) // a new piece begins with this many empty slots
            _piece->recycleAbilities.resize(static_cast<std::size_t>(std::max(_base->abilityBaseNum, 0)));
    }

    std::int64_t GetId() const { return _request.TargetWeapon ? _request.TargetWeapon->uniqueId : 0; }
    EquipRecycleAbilityParameter* FindPlace() { // the slot of the request
        const auto index = static_cast<std::size_t>(_request.AbilityIndex);
        return _base && index < _piece->recycleAbilities.size() ? &_piece->recycleAbilities[index] : nullptr;
    }

    // Adds an ability slot. This can fail, and consumes the material in either case.
    EquipRecycleResult AddPlace() {
        if (!_base)
            return EquipRecycleResult::Failure;
        const auto places = static_cast<std::int32_t>(_piece->recycleAbilities.size());
        if (places >= _base->abilityMaxNum)
            return EquipRecycleResult::MaxOverlimited;
        const auto* const material = TakeMaterial(*_tables.masterEquipRecycleOverlimitItemData);
        if (!material)
            return EquipRecycleResult::NotHaveCost;
        const auto* const chance =
            _tables.masterEquipRecycleOverlimitBaseData->GetByOverlimitCount(places + 1 - _base->abilityBaseNum);
        if (!chance)
            return EquipRecycleResult::Failure;
        if (Draw(1, 100) <= chance->rate + material->rate)
            _piece->recycleAbilities.emplace_back();
        return EquipRecycleResult::Success;
    }

    // Draws an ability that the equipment doesn't have yet, and that isn't offered for another of its slots.
    EquipRecycleResult DrawAbility(std::int32_t& drawn) {
        const auto* const material = TakeMaterial(*_tables.masterEquipRecycleCustomItemData);
        if (!material)
            return EquipRecycleResult::NotHaveCost;
        const game::ItemData* const kind = _tables.masterItemData->GetById(_piece->itemId);
        const auto category = std::ranges::find(material->categories, kind ? kind->itemCategory : game::ItemCategory{},
                                                &game::EquipRecycleCustomItemCategoryData::targetItemCategory);
        if (category == material->categories.end())
            return EquipRecycleResult::NotMatchItemCategory;
        constexpr std::int32_t mostOfATable = 100; // IDs of abilities are the table's ID x 100 + a number
        std::set<std::int32_t> known;
        for (std::int32_t slot = 0; const EquipRecycleAbilityParameter& ability : _piece->recycleAbilities) {
            known.insert(ability.abilityId);
            known.insert(GetOfferedAbility(_player, GetId(), slot++));
        }
        std::vector<std::int32_t> abilities;
        for (const game::EquipRecycleCustomAbilityData& row : _tables.masterEquipRecycleCustomAbilityData->records)
            if (row.id / mostOfATable == category->abilityTableId && !known.contains(row.id))
                abilities.push_back(row.id);
        if (abilities.empty())
            return EquipRecycleResult::AlreadyHaveAbility;
        drawn = abilities[static_cast<std::size_t>(Draw(0, static_cast<std::int32_t>(abilities.size()) - 1))];
        return EquipRecycleResult::Success;
    }

    // Applies all changes if `result` is Success, and sends the response. Returns true if both the operation and the
    // exchange succeeded. The response contains the abilities in `offered`, or else those of the equipment.
    bool Finish(EquipRecycleResult result, const Abilities* offered = nullptr) {
        Abilities abilities;
        if (result == EquipRecycleResult::Success) {
            abilities = _piece->recycleAbilities;
            if (IsAsNew(abilities)) // stores an unchanged piece without slots, like a new one
                _piece->recycleAbilities.clear();
            if (_exchange.Finish() != Exchange::Result::Success)
                result = EquipRecycleResult::Failure;
        }
        game::EquipRecycleEvent answer;
        answer.Operation = _request.Operation;
        answer.Result = result;
        answer.AbilityIndex = _request.AbilityIndex;
        if (result == EquipRecycleResult::Success) {
            game::EquipRecycleParameter& piece = answer.TargetWeapons.emplace_back();
            piece.uniqueId = GetId();
            piece.abilities = offered ? *offered : abilities;
            _exchange.SendUpdate(game::TradeType::EquipRecycle);
        }
        _player.Send(answer);
        return result == EquipRecycleResult::Success;
    }

private:
    bool IsAsNew(const Abilities& abilities) const {
        return std::ssize(abilities) == _base->abilityBaseNum &&
               std::ranges::all_of(abilities, [](const auto& place) { return place.abilityId == 0; });
    }

    // Takes one material, and returns its row in the table, or null if it has none.
    template <class Table>
    auto TakeMaterial(const Table& table) -> decltype(table.GetById(0)) {
        if (!_request.CostItems || _request.CostItems->size() != 1)
            return nullptr;
        const auto material = _exchange.bag.find(_request.CostItems->front().ItemUniqueId);
        if (material == _exchange.bag.end() || material->second.itemStack < 1)
            return nullptr;
        --material->second.itemStack;
        return table.GetById(material->second.itemId);
    }

    Player& _player;
    const EquipRecycleReq& _request;
    const MasterDatas& _tables;
    Exchange _exchange;
    ItemDataPacketParameter* _piece = nullptr;                // in the exchange; null when the player doesn't have it
    const game::EquipRecycleAbilityBaseData* _base = nullptr; // null if the item can't have abilities
};

void GiveAbility(Player& player, const EquipRecycleReq& request) {
    Alteration work(player, request);
    EquipRecycleAbilityParameter* const place = work.FindPlace();
    work.Finish(place && place->abilityId == 0 ? work.DrawAbility(place->abilityId) : EquipRecycleResult::Failure);
}

void OfferAbility(Player& player, const EquipRecycleReq& request) {
    Alteration work(player, request);
    const EquipRecycleAbilityParameter* const place = work.FindPlace();
    if (!place || place->abilityId == 0) {
        work.Finish(EquipRecycleResult::Failure);
        return;
    }
    Offer offer;
    offer.abilityIndex = request.AbilityIndex;
    offer.abilityId = GetOfferedAbility(player, work.GetId(), request.AbilityIndex);
    const EquipRecycleResult result =
        offer.abilityId == 0 ? work.DrawAbility(offer.abilityId) : EquipRecycleResult::Success;
    Abilities offered(1);
    offered[0].abilityId = offer.abilityId;
    if (work.Finish(result, &offered))
        player.Put(abilityOfferShelf, offer, GetOfferNumbers(work.GetId(), request.AbilityIndex)[0]);
}

// The player takes the offered ability, or keeps the old one if the request contains no ability.
void TakeOffer(Player& player, const EquipRecycleReq& request) {
    Alteration work(player, request);
    EquipRecycleAbilityParameter* const place = work.FindPlace();
    const std::int32_t offered = place ? GetOfferedAbility(player, work.GetId(), request.AbilityIndex) : 0;
    const auto& wanted = request.TargetWeapon ? request.TargetWeapon->abilities : std::nullopt;
    const std::int32_t ability = wanted && !wanted->empty() ? wanted->front().abilityId : 0;
    const bool isOffered = offered != 0 && (ability == 0 || ability == offered);
    if (isOffered && ability != 0)
        place->abilityId = ability;
    if (work.Finish(isOffered ? EquipRecycleResult::Success : EquipRecycleResult::Failure))
        RemoveOffer(player, work.GetId(), request.AbilityIndex);
}

void Widen(Player& player, const EquipRecycleReq& request) {
    Alteration work(player, request);
    work.Finish(work.AddPlace());
}

EquipRecycleResult ToResult(Exchange::Result result) {
    switch (result) {
        case Exchange::Result::Success:
            return EquipRecycleResult::Success;
        case Exchange::Result::BagIsFull:
            return EquipRecycleResult::BagIsFull;
        case Exchange::Result::ItemEquipped:
            return EquipRecycleResult::Equipped;
        case Exchange::Result::ItemLocked:
            return EquipRecycleResult::Locked;
        case Exchange::Result::AcquisitionUpperLimit:
            return EquipRecycleResult::AlreadyHaveItemGroupId;
        default:
            return EquipRecycleResult::Failure;
    }
}

void Convert(Player& player, const EquipRecycleReq& request) {
    Exchange exchange(player);
    game::EquipRecycleEvent answer;
    answer.Operation = request.Operation;
    answer.Result = request.CostItems && !request.CostItems->empty() ? EquipRecycleResult::Success
                                                                     : EquipRecycleResult::NotHaveCost;
    for (const game::ItemUniqueIdWithStackParameter& wanted :
         request.CostItems.value_or(std::vector<game::ItemUniqueIdWithStackParameter>())) {
        const auto item = exchange.bag.find(wanted.ItemUniqueId);
        const game::EquipRecycleConvertItemData* const row =
            item == exchange.bag.end()
                ? nullptr
                : player.world.tables.masterEquipRecycleConvertItemData->GetById(item->second.itemId);
        if (!row) {
            answer.Result = EquipRecycleResult::Failure;
            break;
        }
        const auto& slots = item->second.Slot;
        if (slots && std::ranges::any_of(*slots, [](const auto& slot) { return slot.JewelUID != 0; }))
            answer.Result = EquipRecycleResult::CoreEquipped;
        exchange.Take(wanted.ItemUniqueId);
        for (const game::EquipRecycleConvertedItemData& gained : row->convertedItemData)
            exchange.Give(gained.itemId, gained.itemNum, gained.itemLevel);
    }
    if (answer.Result == EquipRecycleResult::Success)
        answer.Result = ToResult(exchange.Finish());
    if (answer.Result == EquipRecycleResult::Success)
        exchange.SendUpdate(game::TradeType::EquipRecycle);
    player.Send(answer);
}

} // namespace

void AddRecycling(Services& services) {
    using Code = game::EquipRecycleOperationCode;
    const auto on = [&](Code operation, void (*answer)(Player&, const EquipRecycleReq&)) {
        services.On(&EquipRecycleReq::Operation, operation, answer);
    };
    on(Code::AbilityCustom, GiveAbility);
    on(Code::ReselectionStart, OfferAbility);
    on(Code::ReselectionConfirm, TakeOffer);
    on(Code::Overlimit, Widen);
    on(Code::Convert, Convert);
}

} // namespace server

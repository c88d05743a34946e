#include "net/message/social/DealingMessages.h"
#include "server/game/Friends.h"
#include "server/game/Inventory.h"
#include "server/game/Limits.h"

#include <algorithm>
#include <array>
#include <limits>
#include <memory>
#include <optional>

// Trades between two players. First who has asked chooses what to offer, then the other one; both see it, and agree to
// it once more. Until then nothing changes hands, so whoever goes away in between leaves everything as it was.

namespace server {
namespace {

using game::DealingCancelResponse, game::DealingRequest, game::DealingResponse, game::DealingState;
using game::ItemDataPacketParameter;

constexpr std::size_t mostGoods = 100; // of each

struct Offer {
    std::vector<ItemDataPacketParameter> items; // as they were when they were offered, with how many of each
    std::int32_t gold = 0;
};

struct Side {
    Player* player = nullptr;
    DealingState state{};
    Offer offer;
};

struct Dealing {
    Side& GetSide(const Player& player) { return sides[&player == sides[0].player ? 0 : 1]; }
    Side& GetOther(const Side& side) { return sides[&side == &sides[0] ? 1 : 0]; }
    bool IsClaimant(const Side& side) const { return &side == &sides[0]; }

    std::int32_t id = 0;
    std::array<Side, 2> sides; // the first has asked
};

// Each of the two players remembers the trade.
using DealingPtr = std::shared_ptr<Dealing>;
DealingPtr& GetDealing(Player& player) { return player.Remember<DealingPtr>(); }

game::DealingTradePacketParameter2 ToPacket(const Offer& offer) {
    game::DealingTradePacketParameter2 packet;
    packet.gold = offer.gold;
    for (const ItemDataPacketParameter& item : offer.items) {
        game::DealingItemDataPacketParameter& goods = packet.itemDatas.emplace_back();
        goods.itemUniqueId = item.itemUniqueId;
        goods.itemId = item.itemId;
        goods.buildup = item.buildup;
        goods.itemStack = item.itemStack;
        goods.Exp = item.Exp;
        goods.LimitBreak = item.LimitBreak;
    }
    return packet;
}

// Tells a player how the trade stands, with what the other one offers.
void Tell(Dealing& dealing, Side& side, DealingState state, DealingCancelResponse why = {}) {
    side.state = state;
    const Side& other = dealing.GetOther(side);
    game::DealingStateEvent event;
    event.DealingId = dealing.id;
    event.PartnerId = other.player->GetLeaderId();
    event.dealingState = state;
    event.CancelResponse = why;
    event.itemListFromPartner2 = ToPacket(other.offer);
    side.player->Send(event);
}

void Refuse(const Player& player, std::int32_t dealingId, DealingRequest request, DealingResponse why) {
    game::DealingRefusalEvent event;
    event.dealingId = dealingId;
    event.request = request;
    event.response = why;
    player.Send(event);
}

void Forget(const Dealing& dealing) {
    const auto sides = dealing.sides; // a copy, as the players' memories may own the last pointer to the trade
    for (const Side& side : sides)
        GetDealing(*side.player).reset();
}

void Cancel(const DealingPtr& dealing, DealingCancelResponse why) {
    const DealingPtr kept = dealing;
    for (Side& side : kept->sides)
        Tell(*kept, side, DealingState::Cancel, why);
    Forget(*kept);
}

// The player leaves the trade by a request, so only the other one is told. A client that refuses by itself, as the
// player is busy, names the trade; otherwise `dealingId` is 0.
void Leave(Player& player, std::int32_t dealingId) {
    const DealingPtr dealing = GetDealing(player);
    if (!dealing || (dealingId != 0 && dealingId != dealing->id))
        return;
    const Side& side = dealing->GetSide(player);
    Side& other = dealing->GetOther(side);
    if (side.state == DealingState::ApprovalButton && dealingId == 0)
        HoldBack(player.world, other.player->id, player.id, Question::Trade);
    if (other.state == DealingState::ApprovalButton) // a pause, or somebody could ask again and again
        HoldBack(player.world, player.id, other.player->id, Question::Trade, withdrawalPause);
    Tell(*dealing, other, DealingState::Cancel, DealingCancelResponse::CancelRequest);
    Forget(*dealing);
}

void Start(Player& player, const game::DealingStartReq& request) {
    Player* const other = player.world.FindPlayer(request.PartnerId);
    const std::vector<Player*> others = player.GetOthers();
    const auto refuse = [&](DealingResponse why) { Refuse(player, 0, DealingRequest::Claimant, why); };
    if (IsBusy(player))
        return refuse(DealingResponse::DifferentTradeIsInProgress);
    if (!other || std::ranges::find(others, other) == others.end())
        return refuse(DealingResponse::PartnerIsNotExisting);
    if (HasBlocked(player.world, other->id, player.id))
        return refuse(DealingResponse::TargetBlocked);
    if (IsBusy(*other) || !MayAsk(player, *other, Question::Trade))
        return refuse(DealingResponse::PartnerNotAvailable);
    const auto dealing = std::make_shared<Dealing>();
    dealing->id = player.world.store.MakeNumber();
    dealing->sides[0].player = &player;
    dealing->sides[1].player = other;
    GetDealing(player) = GetDealing(*other) = dealing;
    Tell(*dealing, dealing->sides[0], DealingState::WaitPartnersApprovalButton);
    Tell(*dealing, dealing->sides[1], DealingState::ApprovalButton);
}

// The offer is made of what the player really has; the game only says which things, and how many.
std::optional<Offer> MakeOffer(Player& player, const game::DealingTradePacketParameter2& wanted, DealingResponse& why) {
    const Exchange exchange(player);
    Offer offer;
    offer.gold = wanted.gold;
    why = DealingResponse::DontHaveGold;
    if (wanted.gold < 0 || wanted.gold > exchange.wallet.gold)
        return std::nullopt;
    why = DealingResponse::UndefinedError;
    if (wanted.gem != 0 || wanted.kariGold != 0 || wanted.itemDatas.size() > mostGoods)
        return std::nullopt;
    why = DealingResponse::DontHaveItem;
    for (const game::DealingItemDataPacketParameter& goods : wanted.itemDatas) {
        const auto item = exchange.bag.find(goods.itemUniqueId);
        if (item == exchange.bag.end() || !exchange.CanGiveAway(item->second, goods.itemStack) ||
            std::ranges::count(offer.items, goods.itemUniqueId, &ItemDataPacketParameter::itemUniqueId) > 0)
            return std::nullopt;
        offer.items.push_back(item->second);
        offer.items.back().itemStack = goods.itemStack;
    }
    return offer;
}

void Choose(Player& player, const game::DealingItemChoiceReq& request) {
    const DealingPtr dealing = GetDealing(player);
    const auto refuse = [&](DealingResponse why) {
        Refuse(player, request.DealingId, DealingRequest::ItemChoice, why);
    };
    if (!dealing || dealing->id != request.DealingId)
        return refuse(DealingResponse::HasBeenCanceled);
    Side& side = dealing->GetSide(player);
    if (side.state != DealingState::ItemChoice || !request.DealingItemList2)
        return refuse(DealingResponse::ImpossibleInThisState);
    DealingResponse why{};
    const std::optional<Offer> offer = MakeOffer(player, *request.DealingItemList2, why);
    if (!offer)
        return refuse(why);
    side.offer = *offer;
    Side& other = dealing->GetOther(side);
    Tell(*dealing, other, other.state);
}

DealingCancelResponse GetReason(Exchange::Result result) {
    switch (result) {
        case Exchange::Result::NotEnoughMoney:
            return DealingCancelResponse::DontHaveGold;
        case Exchange::Result::BagIsFull:
        case Exchange::Result::AcquisitionUpperLimit:
            return DealingCancelResponse::BagIsFull;
        default:
            return DealingCancelResponse::DontHaveItem;
    }
}

// Whether somebody still has the thing, and has changed nothing about it. There may be more or less of it now.
bool IsSame(ItemDataPacketParameter now, const ItemDataPacketParameter& offered) {
    now.itemStack = offered.itemStack;
    now.usedTime = offered.usedTime;
    return ToBytes(now) == ToBytes(offered);
}

void HandOver(const Offer& offer, Exchange& from) {
    for (const ItemDataPacketParameter& goods : offer.items) {
        const auto item = from.bag.find(goods.itemUniqueId);
        if (item == from.bag.end() || !IsSame(item->second, goods) || !from.CanGiveAway(item->second, goods.itemStack))
            return from.Fail(Exchange::Result::NotFoundItem);
        from.Take(goods.itemUniqueId, goods.itemStack);
    }
    from.wallet.gold -= offer.gold;
}

void Execute(const DealingPtr& dealing) {
    const auto& [first, second] = dealing->sides;
    Exchange one(*first.player), two(*second.player);
    HandOver(first.offer, one); // both, before anything is received: they may swap what one can have only once
    HandOver(second.offer, two);
    for (const auto& [exchange, received] : {std::pair{&one, &second.offer}, std::pair{&two, &first.offer}}) {
        for (const ItemDataPacketParameter& goods : received->items)
            exchange->Give(goods);
        const std::int32_t gain = received->gold;
        if (gain > std::numeric_limits<std::int32_t>::max() - std::max(exchange->wallet.gold, 0))
            return Cancel(dealing, DealingCancelResponse::GoldIsFull);
        if (exchange->wallet.gold >= 0) // nobody can offer gold that only comes with the trade
            exchange->wallet.gold += gain;
    }
    for (Exchange* const exchange : {&one, &two})
        if (const Exchange::Result result = exchange->Check(); result != Exchange::Result::Success)
            return Cancel(dealing, GetReason(result));
    const DealingPtr kept = dealing;
    for (const auto& [exchange, side] : {std::pair{&one, &kept->sides[0]}, std::pair{&two, &kept->sides[1]}}) {
        exchange->Finish();
        Tell(*kept, *side, DealingState::Completion);
        exchange->Tell(game::TradeType::Dealing);
    }
    Forget(*kept);
}

// The player agrees to the next step.
void Progress(Player& player, const game::DealingProgressReq& request) {
    if (request.State == DealingState::Cancel)
        return Leave(player, request.DealingId);
    const DealingPtr dealing = GetDealing(player);
    const auto refuse = [&](DealingResponse why) {
        Refuse(player, request.DealingId, DealingRequest::ProgressState, why);
    };
    if (!dealing || dealing->id != request.DealingId)
        return refuse(DealingResponse::HasBeenCanceled);
    Side &side = dealing->GetSide(player), &other = dealing->GetOther(side);
    if (side.state != request.State)
        return refuse(DealingResponse::ImpossibleInThisState);
    switch (request.State) {
        case DealingState::ApprovalButton:
            Tell(*dealing, side, DealingState::WaitPartnersFixButton);
            return Tell(*dealing, other, DealingState::ItemChoice);
        case DealingState::ItemChoice: {
            const bool isFirst = dealing->IsClaimant(side);
            Tell(*dealing, side, isFirst ? DealingState::WaitPartnersFixButton : DealingState::ExecuteButton);
            return Tell(*dealing, other, isFirst ? DealingState::ItemChoice : DealingState::ExecuteButton);
        }
        case DealingState::ExecuteButton:
            if (other.state == DealingState::WaitPartnersExecuteButton)
                return Execute(dealing);
            return Tell(*dealing, side, DealingState::WaitPartnersExecuteButton);
        default:
            return refuse(DealingResponse::ImpossibleInThisState);
    }
}

} // namespace

void AddDealings(Services& services) {
    services.leaveField.push_back([](Player& player) {
        // Both hear of it, as the server may have moved the player.
        if (const DealingPtr dealing = GetDealing(player))
            Cancel(dealing, DealingCancelResponse::PartnerIsNotExisting);
    });
    services.busy.push_back([](Player& player) { return GetDealing(player) != nullptr; });
    services.On(Start);
    services.On(Choose);
    services.On(Progress);
}

} // namespace server

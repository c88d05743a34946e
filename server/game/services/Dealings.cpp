#include "net/message/social/DealingMessages.h"
#include "server/game/Friends.h"
#include "server/game/Inventory.h"
#include "server/game/Limits.h"

#include <algorithm>
#include <array>
#include <limits>
#include <memory>
#include <optional>

// Trades between two players. First the inviter chooses what to offer, then the other player. Both then see the offers
// and confirm them. Nothing changes hands before that, so if either leaves in between, both keep everything.

namespace server {
namespace {

using game::DealingCancelResponse, game::DealingRequest, game::DealingResponse, game::DealingState;
using game::ItemDataPacketParameter;

constexpr std::size_t mostGoods = 100; // stacks of items in one offer

struct Offer {
    std::vector<ItemDataPacketParameter> items; // copies of the items when offered, with the offered counts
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
    bool IsAccepted() const { return sides[1].state != DealingState::ApprovalButton; }

    std::int32_t id = 0;
    std::array<Side, 2> sides; // the first is the inviter
};

// Shared by both players' service states.
using DealingPtr = std::shared_ptr<Dealing>;
DealingPtr& GetDealing(Player& player) { return player.GetServiceState<DealingPtr>(); }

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

// Changes the state of one side of the trade, and sends it to that side's player with the other player's offer.
void SendUpdate(Dealing& dealing, Side& side, DealingState state, DealingCancelResponse why = {}) {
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
    const auto sides = dealing.sides; // a copy, as the players' service states may own the last pointer to the trade
    RemoveInvitation(sides[0].player->world, sides[0].player->id, sides[1].player->id, InvitationType::Trade);
    for (const Side& side : sides)
        GetDealing(*side.player).reset();
}

void Cancel(const DealingPtr& dealing, DealingCancelResponse why) {
    const DealingPtr kept = dealing;
    for (Side& side : kept->sides)
        SendUpdate(*kept, side, DealingState::Cancel, why);
    Forget(*kept);
}

// Cancels the player's trade at their request, and notifies only the other player. `dealingId` is 0 for any trade. A
// client that refuses automatically, as the player is busy, sends the ID of the trade that it refuses.
void Leave(Player& player, std::int32_t dealingId) {
    const DealingPtr dealing = GetDealing(player);
    if (!dealing || (dealingId != 0 && dealingId != dealing->id))
        return;
    const Side& side = dealing->GetSide(player);
    Side& other = dealing->GetOther(side);
    if (side.state == DealingState::ApprovalButton && dealingId == 0)
        StartInvitationCooldown(player.world, other.player->id, player.id, InvitationType::Trade);
    if (other.state == DealingState::ApprovalButton) // the player withdraws an unanswered invitation
        StartInvitationCooldown(player.world, player.id, other.player->id, InvitationType::Trade, withdrawalCooldown);
    SendUpdate(*dealing, other, DealingState::Cancel, DealingCancelResponse::CancelRequest);
    Forget(*dealing);
}

void Start(Player& player, const game::DealingStartReq& request) {
    Player* const other = player.world.FindPlayer(request.PartnerId);
    const std::vector<Player*> others = player.GetOthers();
    const auto refuse = [&](DealingResponse why) { Refuse(player, 0, DealingRequest::Claimant, why); };
    if (IsBusy(player))
        return refuse(DealingResponse::MyNotAvailable);
    if (!other || std::ranges::find(others, other) == others.end())
        return refuse(DealingResponse::PartnerIsNotExisting);
    if (HasBlocked(player.world, other->id, player.id))
        return refuse(DealingResponse::TargetBlocked);
    if (IsBusy(*other) || !CanInvite(player, *other, InvitationType::Trade))
        return refuse(DealingResponse::PartnerNotAvailable);
    const auto dealing = std::make_shared<Dealing>();
    dealing->id = player.world.store.MakeNumber();
    dealing->sides[0].player = &player;
    dealing->sides[1].player = other;
    GetDealing(player) = GetDealing(*other) = dealing;
    AddInvitation(player, *other, InvitationType::Trade, [](Player& asker) {
        if (const DealingPtr unanswered = GetDealing(asker))
            Cancel(unanswered, DealingCancelResponse::PartnerNotAvailable);
    });
    SendUpdate(*dealing, dealing->sides[0], DealingState::WaitPartnersApprovalButton);
    SendUpdate(*dealing, dealing->sides[1], DealingState::ApprovalButton);
}

// Makes the offer from the player's actual items, as the client only sends their IDs and counts.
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
    SendUpdate(*dealing, other, other.state);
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

// Returns true if the item hasn't changed since the offer, except for its count and `usedTime`.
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
    HandOver(first.offer, one); // removes both offers first: players may swap items that can only be owned once
    HandOver(second.offer, two);
    for (const auto& [exchange, received] : {std::pair{&one, &second.offer}, std::pair{&two, &first.offer}}) {
        for (const ItemDataPacketParameter& goods : received->items)
            exchange->Give(goods);
        const std::int32_t gain = received->gold;
        if (gain > std::numeric_limits<std::int32_t>::max() - std::max(exchange->wallet.gold, 0))
            return Cancel(dealing, DealingCancelResponse::GoldIsFull);
        if (exchange->wallet.gold >= 0) // gold received in the trade can't be offered in it
            exchange->wallet.gold += gain;
    }
    for (Exchange* const exchange : {&one, &two})
        if (const Exchange::Result result = exchange->Check(); result != Exchange::Result::Success)
            return Cancel(dealing, GetReason(result));
    const DealingPtr kept = dealing;
    for (const auto& [exchange, side] : {std::pair{&one, &kept->sides[0]}, std::pair{&two, &kept->sides[1]}}) {
        exchange->Finish();
        SendUpdate(*kept, *side, DealingState::Completion);
        exchange->SendUpdate(game::TradeType::Dealing);
    }
    Forget(*kept);
}

// Handles the player's confirmation of the next step.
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
            RemoveInvitation(player.world, other.player->id, player.id, InvitationType::Trade);
            SendUpdate(*dealing, side, DealingState::WaitPartnersFixButton);
            return SendUpdate(*dealing, other, DealingState::ItemChoice);
        case DealingState::ItemChoice: {
            const bool isFirst = dealing->IsClaimant(side);
            SendUpdate(*dealing, side, isFirst ? DealingState::WaitPartnersFixButton : DealingState::ExecuteButton);
            return SendUpdate(*dealing, other, isFirst ? DealingState::ItemChoice : DealingState::ExecuteButton);
        }
        case DealingState::ExecuteButton:
            if (other.state == DealingState::WaitPartnersExecuteButton)
                return Execute(dealing);
            return SendUpdate(*dealing, side, DealingState::WaitPartnersExecuteButton);
        default:
            return refuse(DealingResponse::ImpossibleInThisState);
    }
}

} // namespace

void AddDealings(Services& services) {
    services.leaveField.push_back([](Player& player) {
        // Also notifies the leaving player: if the server has warped them, their client still shows the trade.
        if (const DealingPtr dealing = GetDealing(player))
            Cancel(dealing, DealingCancelResponse::PartnerIsNotExisting);
    });
    services.busy.push_back([](Player& player) {
        const DealingPtr& dealing = GetDealing(player);
        return dealing && dealing->IsAccepted();
    });
    services.On(Start);
    services.On(Choose);
    services.On(Progress);
}

} // namespace server

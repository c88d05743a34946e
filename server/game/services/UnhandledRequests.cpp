#include "net/message/bond/BondContributionMessages.h"
#include "net/message/item/ItemStorageMessages.h"
#include "net/message/item/TradeMessages.h"
#include "net/message/shop/WebApiResponse.h"
#include "server/game/Inventory.h"

// Refuses all requests that no service handles, so that no menu waits indefinitely. A service that handles a request
// takes precedence over its line here.

namespace server {
namespace {

using namespace game;

template <class Member>
struct OwnerOf;
template <class Owner, class Field>
struct OwnerOf<Field Owner::*> {
    using Type = Owner;
};
template <auto member>
using Owner = typename OwnerOf<decltype(member)>::Type;

// Responds with a default event: an empty list, or a result that means failure.
template <class Event>
void SendEmptyResponse(Player& player, const RequestPacketBase&) {
    player.Send(Event());
}

template <auto result, auto why>
void Refuse(Player& player, const RequestPacketBase&) {
    Owner<result> answer;
    answer.*result = why;
    player.Send(answer);
}

// Refuses an exchange. The response repeats its type and IDs.
template <class Request, class Event, auto why>
void RefuseExchange(Player& player, const Request& request) {
    Event answer;
    answer.tradeType = request.tradeType;
    answer.tradeId = request.tradeId;
    answer.tradeSubId = request.tradeSubId;
    answer.responseCode = why;
    player.Send(answer);
}

void RefuseItemsAndTrades(Services& services) {
    services.On(RefuseExchange<InventoryUpdateReq, InventoryUpdateEvent, InventoryUpdateResponseCode::Failure>);
    services.On(RefuseExchange<TradeReq, TradeEvent, TradeEventResponseCode::FailQuestReward>);
    services.On<ItemStorageExtendReq>(Refuse<&ItemStorageExtendEvent::Result, WebApiResponse::NotExtendable>);
}

void RefuseGuilds(Services& services) {
    services.On<BondDonationPointReq>(
        Refuse<&BondDonationPointEvent::Result, BondDonationPointEvent::BondDonationPointResult::ERROR_NOT_FOUND>);
    services.On<BondBuffListReq>(SendEmptyResponse<BondBuffListEvent>);
    services.On<BondExtendReq>(Refuse<&BondExtendEvent::Result, WebApiResponse::NotExtendable>);
}

} // namespace

void AddUnhandledRequests(Services& services) {
    RefuseItemsAndTrades(services);
    RefuseGuilds(services);
}

} // namespace server

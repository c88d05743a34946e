#include "server/game/Advertising.h"

#include "data/master/shop/MasterShopBannerData.h"
#include "net/message/activity/CollectionMessages.h"
#include "net/message/activity/QuestMessages.h"
#include "server/game/World.h"

namespace server {
namespace {

using game::InGameAdvertisingEvent, game::InGameAdvertisingOperationCode, game::InGameAdvertisingReq;

void Announce(Player& player, std::int32_t advertisingId) {
    InGameAdvertisingEvent event;
    event.Operation = InGameAdvertisingOperationCode::InGameAdvertisingIdInfo;
    if (player.world.tables.masterInGameAdvertisingData->GetById(advertisingId))
        event.MstAdvertisingIds = {advertisingId};
    player.Send(event);
}

void Answer(Player& player, const InGameAdvertisingReq& request) {
    if (request.Operation == InGameAdvertisingOperationCode::InGameAdvertisingIdInfo)
        return Announce(player, request.MstAdvertisingId);
    InGameAdvertisingEvent event;
    event.Operation = request.Operation;
    event.MstAdvertisingIds = {request.MstAdvertisingId};
    player.Send(event);
}

} // namespace

void AnnounceAfterQuest(Player& player, std::int32_t questId) {
    if (player.world.tables.masterInGameAdvertisingData->GetById(questId))
        Announce(player, questId);
}

void AddAdvertising(Services& services) { services.On(Answer); }

} // namespace server

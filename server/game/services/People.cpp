#include "net/message/social/CommunityMessages.h"
#include "server/game/World.h"

namespace server {
namespace {

// The village's people look like themselves.
void LendNoLooks(Player& player, const game::NpcPcReq& request) {
    for (const std::uint8_t index : request.indexes) {
        game::NpcPcEvent event;
        event.NpcIndex = index;
        event.avatarType = game::EntrantAvatarType::Preset;
        player.Send(event);
    }
}

} // namespace

void AddPeople(Services& services) { services.On(LendNoLooks); }

} // namespace server

#pragma once

#include "net/GameServerFixture.h"
#include "net/auth/AccountPlugin.h"
#include "server/game/LocalWorld.h"

#include <optional>
#include <string>

namespace game {

// Another player in the world of a FieldFixture, who only sends and receives messages, without a client of its own:
//
//   Guest tom(world, "tom");
//   tom->requests.SendPartyInvite(playerId);
//   tom->Finish();
class Guest {
public:
    Guest(const server::LocalWorld& world, const std::string& name) {
        LendDevice([&] { _player.emplace(world.GetGameHost(), name); });
        id = _player->Enter();
    }
    ~Guest() {
        LendDevice([&] { _player.reset(); });
    }
    FieldPlayer* operator->() { return &*_player; }

    // Calls `use`, which may sign the device in with the guest's account, and then restores the client's account.
    template <class Use>
    static void LendDevice(Use use) {
        AccountListener* const listener = AccountPlugin::Get().listener;
        use();
        AccountPlugin::Set(nullptr);
        AccountPlugin::Get().listener = listener;
    }

    std::int32_t id = 0;

private:
    std::optional<FieldPlayer> _player;
};

} // namespace game

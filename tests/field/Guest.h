#pragma once

#include "engine/device/AccountPlugin.h"
#include "net/GameServerFixture.h"
#include "server/game/LocalWorld.h"

#include <optional>
#include <string>

namespace game {

// Somebody else who plays in the world of a PlayedField, by messages alone:
//
//     Guest tom(world, "tom");
//     tom->requests.SendPartyInvite(playerId);
//     tom->Finish();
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

    // The phone is signed in with the account of whoever plays on it.
    template <class Use>
    static void LendDevice(Use use) {
        engine::AccountListener* const listener = engine::AccountPlugin::Get().listener;
        use();
        engine::AccountPlugin::Set(nullptr);
        engine::AccountPlugin::Get().listener = listener;
    }

    std::int32_t id = 0;

private:
    std::optional<FieldPlayer> _player;
};

} // namespace game

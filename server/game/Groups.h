#pragma once

#include "server/game/World.h"

#include <cstdint>
#include <map>
#include <vector>

namespace server {

// Parties, guilds, and whatever else players can belong to. Each group has a number, and each member a record there:
//
//     constexpr Groups<GuildMember> guilds{{"guild members"}, {"guilds"}};
//     guilds.Join(world.store, guildId, player.id, {});
//     guilds.Send(world, guildId, event);
template <class Member>
struct Groups {
    void Join(Store& store, std::int32_t group, std::int32_t characterId, const Member& member) const {
        store.Put(members, group, characterId, member);
        store.Put(groups, characterId, group, {});
    }
    void Leave(Store& store, std::int32_t group, std::int32_t characterId) const {
        store.Remove(members, group, characterId);
        store.Remove(groups, characterId, group);
    }
    std::map<std::int64_t, Member> GetMembers(const Store& store, std::int32_t group) const { // by character ids
        return store.GetAll(members, group);
    }
    std::vector<std::int32_t> GetGroups(const Store& store, std::int32_t characterId) const {
        std::vector<std::int32_t> numbers;
        for (const auto& [group, nothing] : store.GetAll(groups, characterId))
            numbers.push_back(static_cast<std::int32_t>(group));
        return numbers;
    }
    void Send(World& world, std::int32_t group, const game::EventPacketBase& event) const { // to those who play now
        for (const auto& [characterId, member] : GetMembers(world.store, group))
            if (const Player* const player = world.FindPlayer(static_cast<std::int32_t>(characterId)))
                player->Send(event);
    }

    Shelf<Member> members;
    Shelf<game::ByteParameter> groups; // of each character
};

} // namespace server

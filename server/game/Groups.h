#pragma once

#include "server/game/World.h"

#include <cstdint>
#include <map>
#include <vector>

namespace server {

// Stores the members of parties, guilds and other groups. Each group has an ID, and a record for each member:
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
    std::map<std::int64_t, Member> GetMembers(const Store& store, std::int32_t group) const { // by character ID
        return store.GetAll(members, group);
    }
    std::vector<std::int32_t> GetGroups(const Store& store, std::int32_t characterId) const {
        std::vector<std::int32_t> numbers;
        for (const auto& [group, nothing] : store.GetAll(groups, characterId))
            numbers.push_back(static_cast<std::int32_t>(group));
        return numbers;
    }
    void Send(World& world, std::int32_t group, const game::EventPacketBase& event) const { // to members who are online
        for (const auto& [characterId, member] : GetMembers(world.store, group))
            if (const Player* const player = world.FindPlayer(static_cast<std::int32_t>(characterId)))
                player->Send(event);
    }

    Shelf<Member> members;
    Shelf<game::ByteParameter> groups; // of a character, by group ID; the values are unused
};

} // namespace server

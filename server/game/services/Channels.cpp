#include "net/message/social/ChatMessages.h"
#include "server/game/Guilds.h"
#include "server/game/battle/Matching.h"

#include <algorithm>

namespace server {
namespace {

using game::SoloMode;

constexpr Shelf<game::IntegerParameter> modeShelf{"play mode"}; // selected by the player

// Moves the player to the channel, and stores its play mode. The client then enters the map again, where it receives
// the channel.
void Change(Player& player, const Channel& channel) {
    player.SetChannel(channel);
    player.Put(modeShelf, static_cast<std::int32_t>(channel.mode));
}

Channel GetGuildChannel(const Player& player) { // returns the public channel if the player has no active guild
    const std::int32_t guild = GetActiveGuild(player);
    return guild ? Channel{SoloMode::Bond, guild} : Channel();
}

Channel GetChannelFor(const Player& player, SoloMode mode) {
    return mode == SoloMode::Solo   ? Channel{SoloMode::Solo, player.id}
           : mode == SoloMode::Bond ? GetGuildChannel(player)
                                    : Channel();
}

void SetMode(Player& player, const game::SoloModeReq& request) {
    Change(player, GetChannelFor(player, request.soloMode));
}

// Moves the player to the channel for the stored play mode. If that channel may no longer exist, because a player had
// created it or the guild isn't active any more, the public one replaces it for good.
void RestoreMode(Player& player) {
    Change(player, GetChannelFor(player, static_cast<SoloMode>(player.Get(modeShelf).Value)));
}

// If the guild is no longer active, for example because another member has removed the player, the player leaves its
// channel on the next map.
void LeaveGuildChannel(Player& player) {
    if (player.GetChannel().mode == SoloMode::Bond && player.GetChannel() != GetGuildChannel(player) &&
        !OffersHelp(player)) // helpers stay on the channel of the member whom they help
        RestoreMode(player);
}

// A channel created by a player exists as long as any player is on it.
const Channel* Find(const World& world, std::int32_t id) {
    const auto found = std::ranges::find_if(world.players, [&](const auto& entry) {
        return entry.second.GetChannel().mode == SoloMode::UserChannel && entry.second.GetChannel().id == id;
    });
    return found == world.players.end() ? nullptr : &found->second.GetChannel();
}

void Open(Player& player, const game::ChannelCreateReq& request) {
    Channel channel{SoloMode::UserChannel, Channel().id + 1, request.password};
    while (Find(player.world, channel.id))
        ++channel.id;
    Change(player, channel);
    player.Send(game::ChannelCreateEvent());
}

void SelectChannel(Player& player, const game::ChannelSelectReq& request) {
    using Result = game::ChannelSelectEvent::ChannelSelectResult;
    game::ChannelSelectEvent answer;
    const Channel* const channel = Find(player.world, request.channelId);
    if (request.channelId == game::GameConstant::ChannelInvalidId || request.channelId == Channel().id)
        Change(player, Channel());
    else if (!channel)
        answer.result = Result::FoundChannel; // despite its name, it means that there is no such channel
    else if (channel->password != request.password)
        answer.result = Result::MissPassWord;
    else
        Change(player, Channel(*channel));
    player.Send(answer);
}

} // namespace

void AddChannels(Services& services) {
    services.login.push_back(RestoreMode);
    services.arrive.push_back(LeaveGuildChannel);
    services.On(SetMode);
    services.On(Open);
    services.On(SelectChannel);
}

} // namespace server

#include "net/message/social/ChatMessages.h"
#include "server/game/Guilds.h"

#include <algorithm>

namespace server {
namespace {

using game::SoloMode;

void Change(Player& player, const Channel& channel) {
    player.SetChannel(channel);
    game::SoloModeEvent event;
    event.soloMode = channel.mode;
    player.Send(event);
}

void SetMode(Player& player, const game::SoloModeReq& request) {
    if (request.soloMode == SoloMode::Solo)
        return Change(player, {SoloMode::Solo, player.id});
    const std::int32_t guild = request.soloMode == SoloMode::Bond ? GetActiveGuild(player) : 0;
    Change(player, guild ? Channel{SoloMode::Bond, guild} : Channel());
}

// A player's channel is there as long as somebody is in it.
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

void Select(Player& player, const game::ChannelSelectReq& request) {
    using Result = game::ChannelSelectEvent::ChannelSelectResult;
    game::ChannelSelectEvent answer;
    const Channel* const channel = Find(player.world, request.channelId);
    if (request.channelId == game::GameConstant::ChannelInvalidId || request.channelId == Channel().id)
        Change(player, Channel());
    else if (!channel)
        answer.result = Result::FoundChannel; // which means the contrary
    else if (channel->password != request.password)
        answer.result = Result::MissPassWord;
    else
        Change(player, Channel(*channel));
    player.Send(answer);
}

} // namespace

void AddChannels(Services& services) {
    services.On(SetMode);
    services.On(Open);
    services.On(Select);
}

} // namespace server

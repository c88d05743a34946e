#include "net/message/social/CommunityMessages.h"
#include "server/game/Characters.h"

#include <algorithm>

namespace server {
namespace {

using game::NoticeBoardTextParameter;

constexpr Shelf<NoticeBoardTextParameter> boardsShelf{"notice boards"}; // by the boards' ids
constexpr std::size_t mostPosts = 50, longestPost = 400;                // the oldest ones are taken off

void Read(Player& player, const game::NoticeBoardGetLogReq& request) {
    game::NoticeBoardGetLogEvent answer;
    for (auto& [number, post] : player.world.store.GetAll(boardsShelf, request.NoticeBoardID)) {
        post.WrittenByMe = post.CharacterId == player.id;
        answer.Texts.push_back(std::move(post));
    }
    player.Send(answer);
}

void Post(Player& player, const game::NoticeBoardPostReq& request) {
    game::NoticeBoardPostEvent answer;
    if (request.NoticeBoardID > 0 && !request.Text.empty() && request.Text.size() <= longestPost) {
        Store& store = player.world.store;
        answer.Text.Text = request.Text;
        answer.Text.WrittenByMe = true;
        if (request.SignName)
            answer.Text.Name = player.Get(statusShelf, player.id).name;
        answer.Text.CharacterId = player.id;
        answer.Text.Created.emplace().ticksOfUniversalTime = player.world.GetTime().ticks;
        store.Put(boardsShelf, request.NoticeBoardID, store.MakeNumber(), answer.Text);
        const auto posts = store.GetAll(boardsShelf, request.NoticeBoardID);
        if (posts.size() > mostPosts)
            store.Remove(boardsShelf, request.NoticeBoardID, posts.begin()->first);
    } else {
        answer.Result = game::NoticeBoardPostEvent::ResultEnum::Failed;
    }
    player.Send(answer);
}

} // namespace

void AddNoticeBoards(Services& services) {
    services.On(Read);
    services.On(Post);
}

} // namespace server

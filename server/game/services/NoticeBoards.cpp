#include "data/master/social/MasterNoticeBoardData.h"
#include "net/message/social/CommunityMessages.h"
#include "server/game/Characters.h"

#include <algorithm>

namespace server {
namespace {

using game::NoticeBoardTextParameter;

constexpr Shelf<NoticeBoardTextParameter> boardsShelf{"notice boards"}; // by board ID
constexpr std::size_t mostPosts = 50, longestPost = 60;                 // the oldest posts are removed

void Read(Player& player, const game::NoticeBoardGetLogReq& request) {
    game::NoticeBoardGetLogEvent answer;
    for (auto& [number, post] : player.world.store.GetAll(boardsShelf, request.NoticeBoardID)) {
        post.WrittenByMe = post.CharacterId == player.id;
        answer.Texts.push_back(std::move(post));
    }
    std::ranges::reverse(answer.Texts); // newest first
    player.Send(answer);
}

// Returns Success if the player can post this notice: the board must be writable, the text valid, and the player can't
// have another notice on the board.
game::NoticeBoardPostEvent::ResultEnum Check(const Player& player, const game::NoticeBoardPostReq& request) {
    using Result = game::NoticeBoardPostEvent::ResultEnum;
    const World& world = player.world;
    const game::MasterNoticeBoardData& boards = *world.tables.masterNoticeBoardData;
    const game::NoticeBoardData* const board = boards.GetById(request.NoticeBoardID);
    if (request.NoticeBoardID <= 0 || (!boards.records.empty() && (!board || !board->IsWrite)) ||
        !world.IsName(request.Text, longestPost))
        return Result::Failed;
    const auto posts = world.store.GetAll(boardsShelf, request.NoticeBoardID);
    const bool hasPost =
        std::ranges::any_of(posts, [&](const auto& post) { return post.second.CharacterId == player.id; });
    return hasPost ? Result::FailedPosted : Result::Success;
}

void Post(Player& player, const game::NoticeBoardPostReq& request) {
    game::NoticeBoardPostEvent answer;
    answer.Result = Check(player, request);
    if (answer.Result == game::NoticeBoardPostEvent::ResultEnum::Success) {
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
    }
    player.Send(answer);
}

} // namespace

void AddNoticeBoards(Services& services) {
    services.On(Read);
    services.On(Post);
}

} // namespace server

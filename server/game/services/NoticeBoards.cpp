#include "data/master/social/MasterNoticeBoardData.h"
#include "net/ServerTime.h"
#include "net/message/social/CommunityMessages.h"
#include "server/game/Characters.h"

#include <algorithm>
#include <functional>
#include <iterator>
#include <vector>

namespace server {
namespace {

using game::NoticeBoardTextParameter;

constexpr Shelf<NoticeBoardTextParameter> boardsShelf{"notice boards"}; // by board ID
constexpr std::size_t mostPosts = 50, longestPost = 60;                 // the oldest posts are removed

constexpr std::int64_t longestShown = 7 * game::DateTime::TicksPerDay; // then the player can post again

constexpr std::int32_t villageBoard = 1;

// Notices by villagers, so that the board is never empty. They are always from yesterday, and have no writer's ID.
struct VillagersNotice {
    const char *japaneseName, *name, *japanese, *english;
    std::int64_t minute; // when it was posted, from midnight; a time that is daytime in many time zones
};
constexpr VillagersNotice villagersNotices[] = {
    {"ミナ", "Mina", "きのうのパンは、アヒルにどうぞ。一羽につき一袋まで。",
     "Yesterday's bread is for the ducks. One bag for each duck.", 17 * 60 + 12},
    {"フィン", "Finn", "みみず、ください！ お礼はパン。（ミナさんのだけど）",
     "Wanted: worms! I pay in bread. (It's Mina's bread.)", 18 * 60 + 5},
    {"リーゼ", "Lise", "また麦わら帽子を拾いました。イロさん、これで三つ目です。",
     "Found: a third straw hat. Ilo, they're all your size.", 19 * 60 + 40}};

void AddVillagersNotices(const Player& player, std::vector<NoticeBoardTextParameter>& notices) {
    const game::DateTime today = game::ServerTime::UtcTicksToServerTime(player.world.GetTime().ticks).GetDate();
    for (const VillagersNotice& notice : villagersNotices) {
        NoticeBoardTextParameter& text = notices.emplace_back();
        text.Name = player.isJapanese ? notice.japaneseName : notice.name;
        text.Text = player.isJapanese ? notice.japanese : notice.english;
        text.Created.emplace().ticksOfUniversalTime = game::ServerTime::ServerTimeToUtcTime(today).ticks -
                                                      (24 * 60 - notice.minute) * 60 * game::DateTime::TicksPerSecond;
    }
}

// Returns the posts of the last week, oldest first. Older ones are only hidden, as the clock may be wrong for a while.
std::vector<NoticeBoardTextParameter> GetPosts(const World& world, std::int32_t boardId) {
    std::vector<NoticeBoardTextParameter> posts;
    for (auto& [number, post] : world.store.GetAll(boardsShelf, boardId))
        if (post.Created && post.Created->ticksOfUniversalTime > world.GetTime().ticks - longestShown)
            posts.push_back(std::move(post));
    return posts;
}

void Read(Player& player, const game::NoticeBoardGetLogReq& request) {
    game::NoticeBoardGetLogEvent answer;
    answer.Texts = GetPosts(player.world, request.NoticeBoardID);
    for (NoticeBoardTextParameter& post : answer.Texts)
        post.WrittenByMe = post.CharacterId == player.id;
    std::ranges::reverse(answer.Texts);
    if (request.NoticeBoardID == villageBoard && answer.Texts.size() + std::size(villagersNotices) <= mostPosts)
        AddVillagersNotices(player, answer.Texts);
    std::ranges::stable_sort(answer.Texts, std::ranges::greater(), [](const NoticeBoardTextParameter& text) {
        return text.Created ? text.Created->ticksOfUniversalTime : 0;
    }); // newest first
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
    const bool hasPost = std::ranges::any_of(GetPosts(world, request.NoticeBoardID),
                                             [&](const auto& post) { return post.CharacterId == player.id; });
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

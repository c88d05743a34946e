/*
 * Collects the points that players earn in monthly rankings and answers ranking queries as JSON.
 * AddPoints adds to a score stored under a key made from the ranking and the month. ListRanking
 * opens the same kind of store itself, sorts the scores of the current month and returns the
 * requested lines, the player's own line and a summary. Both must build the key with
 * GetRankingMonth, or they would miss each other's records. As each month has its own key, a
 * ranking starts empty without being reset.
 */
#include "server/game/Rankings.h"

#include "core/json/JsonEncoder.h"
#include "net/ServerTime.h"
#include "server/game/Characters.h"
#include "server/game/Missions.h"

#include <algorithm>
#include <charconv>

namespace server {
namespace {

using game::DateTime, game::JsonArray, game::JsonObject;

// Gives 0 if the field is missing or doesn't start with a number, as from_chars then leaves
// `number` unchanged. Trailing text is ignored: "12abc" gives 12.
std::int32_t GetRankingNumber(const std::map<std::string, std::string>& form, const char* field) {
    std::int32_t number = 0;
    if (const auto found = form.find(field); found != form.end())
        std::from_chars(found->second.data(), found->second.data() + found->second.size(), number);
    return number;
}

// A line with rank and number 0 stands for a player without a score in this ranking.
struct Line {
    std::int32_t playerId = 0;
    RankingScore score;
    std::int32_t rank = 0, number = 0; // players with equal scores share a rank, but have different numbers
};

std::vector<Line> RankPlayers(const Store& store, std::int64_t month) {
    std::vector<Line> lines;
    for (const auto& [player, score] : store.GetAll(rankingShelf, month))
        lines.push_back({static_cast<std::int32_t>(player), score});
    std::ranges::sort(lines, [](const Line& a, const Line& b) { // with equal scores, the earlier one comes first
        return a.score.points != b.score.points ? a.score.points > b.score.points : a.score.time < b.score.time;
    });
    // Needs the sorted order, as each line is compared only with the one before. Points of 50, 40,
    // 40 and 30 get the numbers 1, 2, 3 and 4, but the ranks 1, 2, 2 and 4.
    for (std::size_t i = 0; i < lines.size(); ++i) {
        lines[i].number = static_cast<std::int32_t>(i) + 1;
        lines[i].rank =
            i > 0 && lines[i].score.points == lines[i - 1].score.points ? lines[i - 1].rank : lines[i].number;
    }
    return lines;
}

JsonObject Describe(const Store& store, const Line& line) {
    JsonObject object;
    object.Set("u", std::to_string(line.playerId));
    object.Set("p", line.score.points);
    object.Set("r", line.rank);
    object.Set("n", store.Get(statusShelf, line.playerId, line.playerId).name);
    object.Set("d", 0);
    object.Set("f", 0);
    object.Set("l", line.number);
    return object;
}

JsonObject DescribeRanking(const std::vector<Line>& lines, const DateTime& now) {
    constexpr std::int32_t everyFewMinutes = 3;
    const DateTime begin(now.GetYear(), now.GetMonth(), 1);
    // The ranking ends on the first day of the next month; for December, that is January 1 of the
    // next year.
    const DateTime end =
        now.GetMonth() == 12 ? DateTime(now.GetYear() + 1, 1, 1) : DateTime(now.GetYear(), now.GetMonth() + 1, 1);
    // Starting from the beginning of the month gives an empty ranking a valid time of its last
    // change.
    std::int64_t latest = begin.ticks;
    for (const Line& line : lines)
        latest = std::max(latest, line.score.time);
    constexpr std::size_t year = 5, day = 10, minute = 16; // end offsets of these fields in "2018/01/31 10:00:30"
    JsonObject info;
    info.Set("t", static_cast<std::int32_t>(lines.size()));
    info.Set("s", begin.ToText().substr(0, day));
    info.Set("e", end.ToText().substr(0, day));
    // Cuts 16 - 5 = 11 characters from offset 5, which gives "01/31 10:00" for the example above.
    info.Set("l", DateTime(latest).ToText().substr(year, minute - year));
    info.Set("c", everyFewMinutes);
    info.Set("v", "1");
    return info;
}

} // namespace

PACKET_MEMBERS(RankingScore, {0, &Self::points}, {1, &Self::time})

std::int64_t GetRankingMonth(std::int32_t ranking, const DateTime& serverTime) {
    // Months are numbered consecutively: January 2018 is 2018 x 12 + 0 = 24216, so ranking 2 has
    // the key 2024216 then. The factor of a million keeps the months of one ranking apart from
    // those of the next.
    return std::int64_t{ranking} * 1'000'000 + serverTime.GetYear() * 12 + serverTime.GetMonth() - 1;
}

void AddPoints(const Player& player, Ranking ranking, std::int32_t points) {
    if (points <= 0)
        return;
    Store& store = player.world.store;
    const DateTime now = GetCalendar(player.world);
    const std::int64_t month = GetRankingMonth(static_cast<std::int32_t>(ranking), now);
    RankingScore score = store.Get(rankingShelf, month, player.id);
    score.points += points;
    // Each gain renews the time, so among equal scores the player who reached the total first is
    // ahead.
    score.time = now.ticks;
    store.Put(rankingShelf, month, player.id, score);
}

std::string ListRanking(const std::string& database, const std::map<std::string, std::string>& form,
                        const DateTime& utcNow) {
    constexpr std::int32_t mostLines = 20;
    const Store store(database); // on a separate connection, as this runs on a thread of the web service
    const DateTime now = game::ServerTime::UtcTicksToServerTime(utcNow.ticks);
    const std::vector<Line> lines = RankPlayers(store, GetRankingMonth(GetRankingNumber(form, "type"), now));
    const std::int32_t first = std::max(GetRankingNumber(form, "start"), 1),
                       last = std::min(GetRankingNumber(form, "end"), first + mostLines - 1);
    JsonArray seen;
    Line own;
    own.playerId = GetRankingNumber(form, "uid");
    // Goes through all lines, not just the page, as the player's own line can be anywhere. If
    // there is none, `own` keeps its zero rank and number.
    for (const Line& line : lines) {
        if (line.playerId == own.playerId)
            own = line;
        if (line.number >= first && line.number <= last)
            seen.emplace_back(Describe(store, line));
    }
    JsonObject answer;
    answer.Set("info", DescribeRanking(lines, now));
    answer.Set("myrank", Describe(store, own));
    answer.Set("rank", std::move(seen));
    return game::JsonEncoder::Encode(std::move(answer)).value_or("");
}

} // namespace server

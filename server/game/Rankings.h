#pragma once

#include "core/util/DateTime.h"
#include "server/game/Store.h"

#include <cstdint>
#include <map>
#include <string>

namespace server {

class Player;

// IDs in the table of rankings. Each ranking is reset every month.
enum class Ranking : std::int32_t { Digging = 1 };

struct RankingScore : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    std::int32_t points = 0;
    std::int64_t time = 0; // of the last score, in ticks of the server's clock
};
inline constexpr Shelf<RankingScore> rankingShelf{"rankings"}; // by player ID; the owner is GetRankingMonth()
std::int64_t GetRankingMonth(std::int32_t ranking, const game::DateTime& serverTime);

void AddPoints(const Player& player, Ranking ranking, std::int32_t points);

// Returns part of a ranking and the player's own rank, in the web service's JSON format. `database` is the path of the
// game server's database. `form` selects the ranking (`type`), the first and last rank (`start` and `end`, at most 20
// ranks) and the player (`uid`). Thread-safe while the game server runs.
std::string ListRanking(const std::string& database, const std::map<std::string, std::string>& form,
                        const game::DateTime& utcNow);

} // namespace server

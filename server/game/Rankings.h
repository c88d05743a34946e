#pragma once

#include "core/util/DateTime.h"
#include "server/game/Store.h"

#include <cstdint>
#include <map>
#include <string>

namespace server {

class Player;

// By their numbers in the table of rankings. Each counts for a month, and then begins anew.
enum class Ranking : std::int32_t { Digging = 1 };

struct RankingScore : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    std::int32_t points = 0;
    std::int64_t time = 0; // when the last points were made, in ticks of the server's clock
};
inline constexpr Shelf<RankingScore> rankingShelf{"rankings"}; // of a ranking's month, by the players' ids
std::int64_t GetRankingMonth(std::int32_t ranking, const game::DateTime& serverTime);

void AddPoints(const Player& player, Ranking ranking, std::int32_t points);

// Some lines of a ranking, as the web service lists them for everybody. Can be called on any thread while the game
// server runs.
std::string ListRanking(const std::string& database, const std::map<std::string, std::string>& form,
                        const game::DateTime& utcNow);

} // namespace server

#pragma once

#include <cstdint>
#include <map>
#include <string>

namespace server {

class Player;

// By their numbers in the table of rankings. Each counts for a month, and then begins anew.
enum class Ranking : std::int32_t { Digging = 1 };

void AddPoints(const Player& player, Ranking ranking, std::int32_t points);

// Some lines of a ranking, as the web service lists them for everybody. On any thread, and while the game server runs.
std::string ListRanking(const std::string& database, const std::map<std::string, std::string>& form);

} // namespace server

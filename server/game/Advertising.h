#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>

namespace server {

class Player;

// Notifies the player's client of the advertisement that belongs to the quest, if there is one.
void AnnounceAfterQuest(Player& player, std::int32_t questId);

// Handles the web service's requests about news: returns an account's news as a JSON list, without those that the
// account has hidden, or hides news. Returns nothing for other paths. Thread-safe while the game server runs.
std::optional<std::string> HandleNewsRequest(const std::string& database, const std::string& account,
                                             const std::string& path, const std::map<std::string, std::string>& form,
                                             const std::string& news);

} // namespace server

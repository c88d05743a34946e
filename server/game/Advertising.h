#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>

namespace server {

class Player;

// Tells the player's game of the advertisement that belongs to the quest, if there is one.
void AnnounceAfterQuest(Player& player, std::int32_t questId);

// What the web service tells an account of the news: a list in JSON, without what the account doesn't want to see
// again. Requests to hide news come here, too. Nothing for other paths. Can be called on any thread while the game
// server runs.
std::optional<std::string> AnswerAboutNews(const std::string& database, const std::string& account,
                                           const std::string& path, const std::map<std::string, std::string>& form,
                                           const std::string& news);

} // namespace server

#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>

namespace server {

class Player;

// Tells of the advertisement with the quest's number, if there is one.
void AnnounceAfterQuest(Player& player, std::int32_t questId);

// What the web service tells an account of the news, a list in JSON: all but those that the account doesn't want to see
// again, which it hears here, too. Nothing for other paths. On any thread, and while the game server runs.
std::optional<std::string> AnswerAboutNews(const std::string& database, const std::string& account,
                                           const std::string& path, const std::map<std::string, std::string>& form,
                                           const std::string& news);

} // namespace server

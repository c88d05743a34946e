#pragma once

#include <map>
#include <optional>
#include <string>

namespace server {

// What the web service tells an account of the prize draws for gems: lists and details, and the page with the chances
// of each. Nothing for other paths. On any thread, and while the game server runs.
std::optional<std::string> AnswerAboutPrizeDraws(const std::string& database, const std::string& account,
                                                 const std::string& path,
                                                 const std::map<std::string, std::string>& form);

} // namespace server

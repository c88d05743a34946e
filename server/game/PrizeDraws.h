#pragma once

#include "core/util/DateTime.h"

#include <map>
#include <optional>
#include <string>

namespace server {

// What the web service tells an account of the prize draws for gems: lists and details, and the page with the chances
// of each. Nothing for other paths. Can be called on any thread while the game server runs.
std::optional<std::string> AnswerAboutPrizeDraws(const std::string& database, const std::string& account,
                                                 const std::string& path,
                                                 const std::map<std::string, std::string>& form,
                                                 const game::DateTime& utcNow);

} // namespace server

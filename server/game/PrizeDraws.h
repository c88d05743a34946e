#pragma once

#include "core/util/DateTime.h"

#include <map>
#include <optional>
#include <string>

namespace server {

// Handles the web service's requests about the gacha for gems: returns lists and details for an account, and the page
// with the drop rates of each. Returns nothing for other paths. Thread-safe while the game server runs.
std::optional<std::string> HandleGachaRequest(const std::string& database, const std::string& account,
                                              const std::string& path, const std::map<std::string, std::string>& form,
                                              const game::DateTime& utcNow);

} // namespace server

#pragma once

#include "core/util/DateTime.h"

#include <map>
#include <optional>
#include <string>

namespace server {

// Handles the web service's requests about the gacha for gems: returns the list of gachas or the details of one for an
// account, or a page with the drop rates of one. Returns nothing for other paths. Thread-safe while the game server
// runs.
std::optional<std::string> HandleGachaRequest(const std::string& database, const std::string& account,
                                              const std::string& path, const std::map<std::string, std::string>& form,
                                              const game::DateTime& utcNow);

} // namespace server

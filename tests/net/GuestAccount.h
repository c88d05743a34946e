#pragma once

#include <optional>
#include <string>

namespace game {

// Returns the account of a player who only exists in tests, by the token: "token of mira", or "other token of mira".
inline std::optional<std::string> FindGuestAccount(const std::string& token) {
    const std::size_t begin = token.find("token of ");
    return begin == std::string::npos ? std::nullopt : std::optional(token.substr(begin + 9));
}

} // namespace game

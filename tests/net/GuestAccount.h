#pragma once

#include <optional>
#include <string>

namespace game {

// The accounts of players who only exist in tests, by their tokens: "token of mira", or "other token of mira".
inline std::optional<std::string> FindGuestAccount(const std::string& token) {
    const std::size_t begin = token.find("token of ");
    return begin == std::string::npos ? std::nullopt : std::optional(token.substr(begin + 9));
}

} // namespace game

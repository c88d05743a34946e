#pragma once

#include <optional>
#include <string>

namespace game {

// The accounts of players who only exist in tests, by their tokens.
inline std::optional<std::string> FindGuestAccount(const std::string& token) {
    return token.starts_with("token of ") ? std::optional(token.substr(9)) : std::nullopt;
}

} // namespace game

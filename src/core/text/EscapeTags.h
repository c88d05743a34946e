#pragma once

#include <string>
#include <string_view>

namespace game {

// What players write colours nothing: an invisible character keeps it from being a tag.
inline std::string EscapeTags(std::string_view text) {
    constexpr std::string_view zeroWidthSpace = "\u200B";
    std::string escaped;
    for (const char c : text) {
        escaped += c;
        if (c == '<')
            escaped += zeroWidthSpace;
    }
    return escaped;
}

} // namespace game

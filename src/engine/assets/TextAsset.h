#pragma once

#include "engine/assets/Asset.h"

#include <cstdint>
#include <string_view>
#include <vector>

namespace engine {

// An unprocessed file: a text, or binary data in a format of the game.
class TextAsset final : public Asset {
public:
    explicit TextAsset(std::vector<std::uint8_t> content) : bytes(std::move(content)) {}

    std::vector<std::uint8_t> bytes;

    // Returns UTF-8 without a byte order mark.
    std::string_view GetText() const {
        const std::string_view text(reinterpret_cast<const char*>(bytes.data()), bytes.size());
        return text.starts_with("\xEF\xBB\xBF") ? text.substr(3) : text;
    }
};

} // namespace engine

#pragma once

#include "engine/assets/Asset.h"

#include <cstdint>
#include <string_view>
#include <vector>

namespace engine {

// A file as it is: a text, or the bytes of a format that the game reads itself.
class TextAsset final : public Asset {
public:
    explicit TextAsset(std::vector<std::uint8_t> content) : bytes(std::move(content)) {}

    std::vector<std::uint8_t> bytes;

    // UTF-8, without the mark that some editors put before it.
    std::string_view GetText() const {
        const std::string_view text(reinterpret_cast<const char*>(bytes.data()), bytes.size());
        return text.starts_with("\xEF\xBB\xBF") ? text.substr(3) : text;
    }
};

} // namespace engine

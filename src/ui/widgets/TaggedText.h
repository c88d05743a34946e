#pragma once

#include "engine/math/Vector.h"

#include <array>
#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace game {

// One character of a text that was written with tags.
struct TaggedCharacter {
    bool IsRuby() const { return rubyLength > 0; } // part of a reading aid

    char32_t code = 0;
    engine::Color32 color;
    // The first character of the reading aid that it belongs to or stands below; -1 for neither. In the list, a reading
    // aid comes right before the characters that it is for.
    std::int32_t rubyStartIndex = -1;
    std::int32_t rubyLength = 0;      // of a reading aid
    std::int32_t rubyTotalLength = 0; // of what a reading aid is for

    // Filled by the layout.
    engine::Vector2 position;
    float scale = 1, alpha = 1;
};

// What the tags may name.
struct TagWords {
    std::array<std::optional<std::string>, 4> replaceWords; // of the tags x0 to x3
    std::string player, partner;
    std::function<std::string()> npcPc; // may be empty
};

// Reads texts with <color=#RRGGBBAA>, <ruby=reading aid>, <name=player> or partner or npcpc, and <x0> to <x3>. What
// isn't a tag stays as it is.
class TaggedText {
public:
    // `ruby` is the colour of reading aids; all colours are multiplied with `base`.
    static std::vector<TaggedCharacter> Read(std::string_view text, bool tagEnabled, const TagWords& words,
                                             engine::Color base, engine::Color32 ruby);
};

} // namespace game

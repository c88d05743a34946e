#pragma once

#include "engine/math/Vector.h"

#include <cstdint>

namespace game {

class Character;

// The colours of nameplates, by kind of character.
struct UINameColor {
    static constexpr engine::Color DEFAULT_NAME_COLOR = engine::Color32(98, 88, 81, 255);
    static constexpr engine::Color DEFAULT_OUTLINE_COLOR = engine::Color32(255, 255, 255, 255);
    static constexpr engine::Color GM_NAME_COLOR = engine::Color32(0, 184, 170, 255);
    static constexpr engine::Color GM_OUTLINE_COLOR = engine::Color32(0, 0, 0, 255);
    static constexpr engine::Color COMPLETE_ANNOUNCE_COLOR = engine::Color32(69, 108, 255, 255);
    static constexpr engine::Color PROGRESS_ANNOUNCE_COLOR = engine::Color32(30, 142, 60, 255);
    static constexpr engine::Color OFFER_ANNOUNCE_COLOR = engine::Color32(243, 83, 116, 255);
    static constexpr engine::Color MOB_NAME_COLOR = engine::Color32(255, 100, 100, 255);
    static constexpr engine::Color NPC_NAME_COLOR = engine::Color32(219, 144, 19, 255);
    static constexpr engine::Color ALLY_NAME_COLOR = engine::Color32(150, 190, 255, 255);
    static constexpr engine::Color OPPONENT_NAME_COLOR = engine::Color32(255, 180, 150, 255);

    engine::Color name = DEFAULT_NAME_COLOR, outline = DEFAULT_OUTLINE_COLOR;

    // Enemies have their own colour only in the field. If `partyId` is set, members of other parties are shown as
    // opponents.
    static UINameColor getNameColor(const Character& character, bool fieldFlag, std::int32_t partyId = 0);
};

} // namespace game

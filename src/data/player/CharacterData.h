#pragma once

#include "data/player/HumanAvatarData.h"
#include "data/player/item/CharacterInventory.h"

#include <algorithm>
#include <cstdint>
#include <memory>
#include <string>

namespace game {

class CharacterStatus;

// One of the player's own characters.
struct CharacterData {
    void SetFavorability(std::int64_t value) {
        favorability = static_cast<std::int32_t>(std::clamp<std::int64_t>(value, 0, GameConstant::FavorabilityMax));
    }
    void AddFavorability(std::int32_t value) { SetFavorability(std::int64_t{favorability} + value); }

    std::string name;                        // empty until received from the server
    std::shared_ptr<CharacterStatus> status; // null until received; the server can replace it while menus still use it
    CharacterInventory inventory;            // contents of the dresser
    HumanAvatarData humanAvatar;             // current appearance
    HumanAvatarData saveHumanAvatar;         // appearance that the server has stored
    std::int32_t id = 0;
    std::int32_t favorability = 0; // the partner's affection for the player
    std::int32_t innerTopId = 0, innerBottomId = 0;
    std::int32_t voiceType = 0;
};

} // namespace game

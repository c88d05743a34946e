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

    std::string name;                        // empty until the server has told it
    std::shared_ptr<CharacterStatus> status; // null until then; the server replaces it while menus still show it
    CharacterInventory inventory;            // its wardrobe
    HumanAvatarData humanAvatar;             // as it looks at the moment
    HumanAvatarData saveHumanAvatar;         // as the server has it
    std::int32_t id = 0;                     // in the field
    std::int32_t favorability = 0;           // how much the partner likes the player
    std::int32_t innerTopId = 0, innerBottomId = 0;
    std::int32_t voiceType = 0;
};

} // namespace game

#pragma once

namespace game {

// The purpose of character creation: which character to create, or what to change.
enum class CharacterCreateType {
    Default = 0,
    PartnerCoordinate = 1,
    PartnerName = 2,
    BeautySalonForPlayer = 3,
    BeautySalonForPartner = 4,
    PlayerRename = 5,
    PartnerRename = 6,
    DefaultPartner = 7,
};

} // namespace game

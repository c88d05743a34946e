/*
 * Numbers the kinds of characters, body parts, enemies, map icons and models, and derives one bit
 * mask, CharacterLayerMask, from the values of CharacterType.
 */
#pragma once

namespace game {

enum class BodyPartsType {
    Face = 0,
    Hair = 1,
    Top = 2,
    Bottom = 3,
    Head = 4,
    RightHand = 5,
    LeftHand = 6,
    FrontHair = 7,
    BackHair = 8,
    AddHair = 9,
    // Count of the parts above, which run from 0 to 9 without a gap. A new part goes before it and
    // raises it.
    Max = 10,
};

// Selects the types of characters that can push a character aside. Each bit is 1 << CharacterType.
enum class CharacterLayerMask {
    None = 0,
    NonPlayer = 2,
    Enemy = 4,
    // 1 << CharacterType::Player is 1 << 3 = 8. Renumbering CharacterType would silently make
    // these masks select other types.
    Player = 8,
    // In two's complement -1 has each bit set, so a test against the bit of any CharacterType
    // succeeds.
    Always = -1,
};

enum class CharacterType {
    Unknown = 0,
    NonPlayer = 1,
    Enemy = 2,
    Player = 3,
    Person = 4,
    FollowingCharacter = 5,
    Gimmick = 6,
    DropChest = 7,
    Harvest = 8,
    Treasure = 9,
    ActionEvent = 10,
    Fishing = 11,
    Mining = 12,
    HousingGimmick = 13,
    Pet = 14,
    TreasureHunt = 15,
};

enum class EnemyCategory {
    Unknown = 0,
    Human = 1,
    Beast = 2,
    Bird = 3,
    Lizard = 4,
    Plantoid = 5,
    Vermin = 6,
    Aquans = 7,
    Undead = 8,
    Artificial = 9,
};

enum class EnemyFamily {
    Unknown = 0,
    Orc = 1,
    Dragon = 2,
};

enum class EntrantAvatarType {
    None = 0,
    Human = 1,
    Preset = 2,
    Enemy = 3,
    PartyMember = 4,
};

enum class GenderType {
    // Lies below the valid range, so rule it out before using a gender as an index into a table of
    // Max entries.
    Unknown = -1,
    Male = 0,
    Female = 1,
    Max = 2,
};

enum class MiniMapIconType {
    None = 0,
    Warp = 1,
    Tavern = 2,
    Church = 3,
    LocalShop = 4,
    Market = 5,
    Guild = 6,
    Warehouse = 7,
    Fishing = 8,
    TokenExchange = 9,
    Mining = 10,
    Housing = 11,
    BoxGacha = 12,
    Oxcart = 13,
};

enum class ModelCategory {
    None = 0,
    Gimmick = 1,
    Effect = 2,
};

enum class NationType {
    None = 0,
    A = 1,
    B = 2,
    C = 3,
};

} // namespace game

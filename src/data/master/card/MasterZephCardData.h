#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

enum class RareClass;

enum class ZephCardElementalType {
    None = 0,
    Fire = 1,
    Water = 2,
    Earth = 3,
    Wind = 4,
    All = 255,
};

enum class ZephCardRaceType {
    None = 0,
    Human = 1,
    Monster = 2,
    Unknown = 3,
};

enum class ZephCardAbilityEffectFormulaType {
    Add = 1,
    Mul = 2,
    Max = 3,
    Min = 4,
};

enum class ZephCardAbilityType {
    Buff = 1,
    Debuff = 2,
};

// A card of the card game.
struct ZephCardData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::string name;
    RareClass rarity{};
    std::int32_t imageId = 0;
    ZephCardRaceType race{};
    ZephCardElementalType elementalType{};
    std::int32_t fire = 0, water = 0, earth = 0, wind = 0; // power of the card in each element
};

class MasterZephCardData : public MasterTable<ZephCardData> {
public:
    MasterZephCardData();
};

// A buff's effect on a card.
struct ZephCardAbilityEffectData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::string name;
    ZephCardElementalType targetElementalType{}; // the element whose power changes; All: the card's own element
    ZephCardAbilityEffectFormulaType formulaType{};
    std::int32_t formulaValue = 0;
};

class MasterZephCardAbilityEffectData : public MasterTable<ZephCardAbilityEffectData> {
public:
    MasterZephCardAbilityEffectData();
};

// A buff on the field of a card game.
struct ZephCardFieldBuffData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    ZephCardRaceType racesValue{};
    ZephCardElementalType elementalType{}; // element of the affected cards
    std::int32_t zephCardAbilityId = 0;    // ID in MasterZephCardAbilityEffectData
    ZephCardAbilityType zephCardAbilityType{};
};

class MasterZephCardFieldBuffData : public MasterTable<ZephCardFieldBuffData> {
public:
    MasterZephCardFieldBuffData();
};

} // namespace game

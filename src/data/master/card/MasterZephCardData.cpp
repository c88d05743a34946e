/*
 * Serializes the cards of the card game, the effects of abilities on them and the buffs on the
 * field. A field buff refers to its ability effect by ID. All three tables have a single format
 * and ignore the version.
 */
#include "data/master/card/MasterZephCardData.h"

namespace game {

MasterZephCardData::MasterZephCardData() : MasterTable(1) {}
MasterZephCardAbilityEffectData::MasterZephCardAbilityEffectData() : MasterTable(1) {}
MasterZephCardFieldBuffData::MasterZephCardFieldBuffData() : MasterTable(1) {}

void ZephCardData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.Utf16(name);
    file.Byte(rarity);
    file.Int(imageId);
    file.Byte(race);
    file.Byte(elementalType);
    // The powers take one byte each, and the order of this list is their order in the file.
    for (std::int32_t* value : {&fire, &water, &earth, &wind})
        file.Byte(*value);
}

void ZephCardAbilityEffectData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.Utf16(name);
    file.Byte(targetElementalType);
    file.Byte(formulaType);
    file.Int(formulaValue);
}

void ZephCardFieldBuffData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.Byte(racesValue);
    file.Byte(elementalType);
    // Only the ID is stored; whether such an ability effect exists isn't checked here.
    file.Int(zephCardAbilityId);
    file.Byte(zephCardAbilityType);
}

} // namespace game

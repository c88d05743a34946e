/*
 * Passes character parameters to a TableFile field by field, so the order of the pointer lists is
 * the order in the file. Both parameter structs end with their attack elements, then their defence
 * elements.
 */
#include "data/player/CharacterStatusParameter.h"

#include "data/master/TableFile.h"

namespace game {

void ElementalData::Serialize(TableFile& file) {
    // Pointers let the loop hand over the fields themselves, not copies.
    for (std::int32_t* element : {&fire, &water, &earth, &wind, &ether, &primaMateria})
        file.Short(*element);
}

void CharacterStatusBaseParameter::Serialize(TableFile& file) {
    for (std::int32_t* parameter : {&life, &power, &vitality, &magicPower, &magicVitality})
        file.Int(*parameter);
    attackElemental.Serialize(file);
    defenseElemental.Serialize(file);
}

void CharacterStatusEquipParameter::Serialize(TableFile& file) {
    for (std::int32_t* parameter : {&maxHitPoint, &attack, &defense, &magicAttack, &magicDefense})
        file.Int(*parameter);
    attackElemental.Serialize(file);
    defenseElemental.Serialize(file);
}

} // namespace game

/*
 * Fills, serializes, limits and rates the parameter records of characters and equipment. The base
 * and equipment records leave their elements to ElementalData and add its totals to their own
 * fields for the power rating.
 */
#include "data/player/status/CharacterStatusParameter.h"

#include "data/master/TableFile.h"
#include "data/player/status/StatusNumbers.h"
#include "net/message/item/ItemRecords.h"

#include <algorithm>
#include <limits>

namespace game {
namespace {

// Negative sums give 0 and sums above 2147483647 give that maximum. The callers must add in 64
// bits, because otherwise the sum could overflow before this limit applies.
std::int32_t ToPower(std::int64_t sum) {
    return static_cast<std::int32_t>(std::clamp<std::int64_t>(sum, 0, std::numeric_limits<std::int32_t>::max()));
}

} // namespace

void ElementalData::Serialize(TableFile& file) {
    // The order of this list is the order of the values in the file.
    for (std::int32_t* element : {&fire, &water, &earth, &wind, &ether, &primaMateria})
        file.Short(*element);
}

void ElementalData::Clamp() {
    *this = ComputeNumbers([](std::int32_t value) { return std::max(value, 0); }, *this);
}

// Ether and primaMateria don't count. Negative elements lower the result, which can itself be
// negative.
std::int32_t ElementalData::GetTotalPower() const {
    return static_cast<std::int32_t>(std::int64_t{fire} + water + earth + wind);
}

void CharacterStatusBaseParameter::FromPacket(const CharacterStatusBasePacket& packet) {
    life = packet.life;
    power = packet.power;
    vitality = packet.vitality;
    magicPower = packet.magicPower;
    magicVitality = packet.magicVitality;
}

void CharacterStatusBaseParameter::Serialize(TableFile& file) {
    for (std::int32_t* parameter : {&life, &power, &vitality, &magicPower, &magicVitality})
        file.Int(*parameter);
    attackElemental.Serialize(file);
    defenseElemental.Serialize(file);
}

void CharacterStatusBaseParameter::ClampElement() {
    attackElemental.Clamp();
    defenseElemental.Clamp();
}

std::int32_t CharacterStatusBaseParameter::GetTotalPower() const {
    // The 64-bit first operand makes the whole addition 64-bit.
    return ToPower(std::int64_t{life} + power + vitality + magicPower + magicVitality +
                   attackElemental.GetTotalPower() + defenseElemental.GetTotalPower());
}

void CharacterStatusEquipParameter::Serialize(TableFile& file) {
    for (std::int32_t* parameter : {&maxHitPoint, &attack, &defense, &magicAttack, &magicDefense})
        file.Int(*parameter);
    attackElemental.Serialize(file);
    defenseElemental.Serialize(file);
}

void CharacterStatusEquipParameter::Clamp() {
    *this = ComputeNumbers([](std::int32_t value) { return std::max(value, 0); }, *this);
    // The limit above would allow 0, but a character needs at least 1 maximum hit point.
    maxHitPoint = std::max(maxHitPoint, 1);
}

void CharacterStatusEquipParameter::ClampElement() {
    attackElemental.Clamp();
    defenseElemental.Clamp();
}

std::int32_t CharacterStatusEquipParameter::GetTotalPower() const {
    return ToPower(std::int64_t{maxHitPoint} + attack + defense + magicAttack + magicDefense +
                   attackElemental.GetTotalPower() + defenseElemental.GetTotalPower());
}

} // namespace game

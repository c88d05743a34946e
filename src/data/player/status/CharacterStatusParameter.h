#pragma once

#include <cstdint>

namespace game {

class TableFile;
struct CharacterStatusBasePacket;

// The strength of each element. For arithmetic on the records of this file, see StatusNumbers.h.
struct ElementalData {
    void Serialize(TableFile& file);
    bool operator==(const ElementalData&) const = default;

    void Clamp(); // raises negative values to 0
    std::int32_t GetTotalPower() const;

    std::int32_t fire = 0, water = 0, earth = 0, wind = 0, ether = 0, primaMateria = 0;
};

struct CharacterStatusBaseParameter {
    void FromPacket(const CharacterStatusBasePacket& packet); // doesn't change the elements: the packet lacks them
    void Serialize(TableFile& file);
    bool operator==(const CharacterStatusBaseParameter&) const = default;

    void ClampElement();
    std::int32_t GetTotalPower() const;

    std::int32_t life = 0, power = 0, vitality = 0, magicPower = 0, magicVitality = 0;
    ElementalData attackElemental, defenseElemental;
};

// Bonuses from equipment for each parameter of a character.
struct CharacterStatusEquipParameter {
    void Serialize(TableFile& file);
    bool operator==(const CharacterStatusEquipParameter&) const = default;

    void Clamp(); // limits the values to the valid range for characters
    void ClampElement();
    std::int32_t GetTotalPower() const;

    std::int32_t maxHitPoint = 0, attack = 0, defense = 0, magicAttack = 0, magicDefense = 0;
    ElementalData attackElemental, defenseElemental;
};

} // namespace game

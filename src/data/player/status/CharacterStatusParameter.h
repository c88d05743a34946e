#pragma once

#include <cstdint>

namespace game {

class TableFile;
struct CharacterStatusBasePacket;

// StatusNumbers.h has arithmetic for these records.
struct ElementalData {
    void Serialize(TableFile& file);
    bool operator==(const ElementalData&) const = default;

    void Clamp(); // to 0 and more
    std::int32_t GetTotalPower() const;

    std::int32_t fire = 0, water = 0, earth = 0, wind = 0, ether = 0, primaMateria = 0;
};

// A character's own parameters.
struct CharacterStatusBaseParameter {
    void FromPacket(const CharacterStatusBasePacket& packet); // has no elements; they stay
    void Serialize(TableFile& file);
    bool operator==(const CharacterStatusBaseParameter&) const = default;

    void ClampElement();
    std::int32_t GetTotalPower() const;

    std::int32_t life = 0, power = 0, vitality = 0, magicPower = 0, magicVitality = 0;
    ElementalData attackElemental, defenseElemental;
};

// What equipment adds to each parameter of a character.
struct CharacterStatusEquipParameter {
    void Serialize(TableFile& file);
    bool operator==(const CharacterStatusEquipParameter&) const = default;

    void Clamp(); // to what a character can have
    void ClampElement();
    std::int32_t GetTotalPower() const;

    std::int32_t maxHitPoint = 0, attack = 0, defense = 0, magicAttack = 0, magicDefense = 0;
    ElementalData attackElemental, defenseElemental;
};

} // namespace game

#pragma once

#include <cstdint>
#include <memory>

namespace game {

class Character;
enum class CharacterStateId;
enum class EquipsIndex;
struct FieldContext;

// Equips characters for a battle with their weapons and the matching animations. The character's state shows the
// progress:
//
//     if (state == LoadBattleModel)
//         loader.LoadBattleModel(character); // call once per frame, until LoadBattleMotion
//     if (state == LoadBattleMotion && BattleModelLoader::IsReady(*character))
//         BattleModelLoader::Finish(*character, CharacterStateId::BattleReady);
class BattleModelLoader {
public:
    explicit BattleModelLoader(const FieldContext& fieldContext) : _fieldContext(fieldContext) {}

    void LoadBattleModel(const std::shared_ptr<Character>& character) const; // no effect until its model is loaded
    static bool IsReady(const Character& character);
    static void Finish(Character& character, CharacterStateId next);

private:
    void LoadMotion(Character& character) const;
    std::int32_t GetCharacterWeaponId(const Character& character, EquipsIndex slot) const;

    const FieldContext& _fieldContext;
};

} // namespace game

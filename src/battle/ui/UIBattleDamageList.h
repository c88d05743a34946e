/*
 * Declares the pool behind the popups: two public calls accept a hit or a reserved message, and
 * both draw from one private lookup.
 */
#pragma once

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

class Character;
class UIBase;
class UIBattleDamage;
class UICanvas;
enum class UIBattle_DAMAGE_DISPLAY_TYPE;
struct BattlePopupReserveData;

// Shows damage numbers and messages above battlers. If there are too many, the oldest is reused.
class UIBattleDamageList {
public:
    UIBattleDamageList(std::size_t capacity, UIBase& parent, UICanvas& canvas);

    void createNewPopupDamage(UIBattle_DAMAGE_DISPLAY_TYPE type, const std::shared_ptr<Character>& attacker,
                              const std::shared_ptr<Character>& target, std::int32_t damage, std::int32_t hitIndex,
                              bool onEnemyFlag, bool criticalFlag, bool weakFlag);
    void createNewPopupReserve(const BattlePopupReserveData& reserve);

private:
    // The popup returned is still suspended; fill and resume it before the next call, or that call
    // may return it again.
    UIBattleDamage& getBlankUIBattleDamage(std::int32_t attackerId, std::int32_t hitIndex);

    std::size_t _capacity;
    UIBase& parent;
    UICanvas& uiCanvas;
    // Grows up to `_capacity`; entries are reused, not removed.
    std::vector<std::shared_ptr<UIBattleDamage>> uiBattleDamages;
};

} // namespace game

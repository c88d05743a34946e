#pragma once

#include "battle/ui/UIBattleDamageTypes.h"

#include <array>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

namespace game {

class Character;
class UIBattle;

// A message displayed above a battler.
struct BattlePopupReserveData {
    BattlePopupType popupType{};
    std::string msg;
    std::shared_ptr<Character> target, attacker;
};

// A queue of messages above a battler, displayed in sequence.
class BattlePopupReserveList {
public:
    static constexpr float ReservePopupShowInterval = 0.6f; // seconds

    void Init(const std::shared_ptr<UIBattle>& uiBattle) { _uiBattle = uiBattle; } // call at the start of a battle
    void ReservePopup(const std::shared_ptr<Character>& attacker, const std::shared_ptr<Character>& target,
                      BattlePopupType popupType, std::string_view msg);
    void Update(); // call once per frame

private:
    std::weak_ptr<UIBattle> _uiBattle;
    float _reservePopupShowTimer = 0;
    std::array<BattlePopupReserveData, 5> _reservePopup; // the first is displayed next
    std::int32_t _reservePopupNum = 0;
};

} // namespace game

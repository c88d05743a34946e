/*
 * Spaces out battle messages in time. ReservePopup fills a fixed array from the front, and Update
 * removes the front entry whenever the show timer reaches its interval and passes it to UIBattle.
 * The UI is held weakly, so the queue doesn't keep it alive.
 */
#include "battle/BattlePopupReserveList.h"

#include "battle/ui/UIBattle.h"
#include "character/runtime/Character.h"
#include "engine/app/Time.h"

#include <algorithm>

namespace game {

void BattlePopupReserveList::ReservePopup(const std::shared_ptr<Character>& attacker,
                                          const std::shared_ptr<Character>& target, BattlePopupType popupType,
                                          std::string_view msg) {
    // If the queue is full, replace its first message.
    const std::int32_t place =
        _reservePopupNum < static_cast<std::int32_t>(_reservePopup.size()) ? _reservePopupNum++ : 0;
    _reservePopup[static_cast<std::size_t>(place)] = {popupType, std::string(msg), target,
                                                      Character::IsNullOrDestroy(attacker) ? target : attacker};
    // The first message in an empty queue starts with a full timer, so the next Update shows it
    // without a wait.
    if (_reservePopupNum == 1)
        _reservePopupShowTimer = ReservePopupShowInterval;
}

void BattlePopupReserveList::Update() {
    if (_reservePopupNum == 0)
        return;
    _reservePopupShowTimer += engine::Time::GetDelta();
    if (_reservePopupShowTimer < ReservePopupShowInterval)
        return;
    _reservePopupShowTimer = 0;
    const BattlePopupReserveData next = std::exchange(_reservePopup.front(), {});
    // Moves the emptied slot to the end and keeps the order: -, B, C becomes B, C, -.
    std::ranges::rotate(_reservePopup, _reservePopup.begin() + 1);
    --_reservePopupNum;
    const std::shared_ptr<UIBattle> uiBattle = _uiBattle.lock();
    if (uiBattle && !Character::IsNullOrDestroy(next.target))
        uiBattle->createNewPopupReserve(next);
}

} // namespace game

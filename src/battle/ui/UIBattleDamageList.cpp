/*
 * Turns hits and reserved messages into popups taken from a pool. A hit can need several popups,
 * such as a critical label, a weak label and a number; each is fetched, filled and resumed before
 * the next is fetched. That order matters, because a fetched popup still counts as free until it
 * is resumed. The pool grows on demand up to its capacity and then takes back the popup that has
 * been visible longest.
 */
#include "battle/ui/UIBattleDamageList.h"

#include "battle/BattlePopupReserveList.h"
#include "battle/ui/UIBattleDamage.h"
#include "character/runtime/Character.h"
#include "ui/panel/HiddenChild.h"

#include <algorithm>

namespace game {
namespace {

// Popups that don't concern the player's character are smaller.
void ShowPopup(UIBattleDamage& popup, const Character& attacker, const Character& target) {
    const float scale = attacker.IsLeader() || target.IsLeader() ? 1 : 0.5f;
    popup.setScale(scale, scale, true);
    popup.resume();
}

} // namespace

// Creates no popups yet. The parent and the canvas are kept as references and must outlive this
// list.
UIBattleDamageList::UIBattleDamageList(std::size_t capacity, UIBase& newParent, UICanvas& canvas)
    : _capacity(capacity), parent(newParent), uiCanvas(canvas) {
    uiBattleDamages.reserve(capacity);
}

void UIBattleDamageList::createNewPopupDamage(UIBattle_DAMAGE_DISPLAY_TYPE type,
                                              const std::shared_ptr<Character>& attacker,
                                              const std::shared_ptr<Character>& target, std::int32_t damage,
                                              std::int32_t hitIndex, bool onEnemyFlag, bool criticalFlag,
                                              bool weakFlag) {
    if (Character::IsNullOrDestroy(target))
        return;
    // A hit without a living attacker is attributed to the target, so the popup still has an id
    // and a position to work with.
    const Character& from = Character::IsNullOrDestroy(attacker) ? *target : *attacker;
    const auto show = [&](BattlePopupType popupType) {
        UIBattleDamage& popup = getBlankUIBattleDamage(from.NetworkId(), hitIndex);
        popup.setNewParameters(popupType, from, *target, damage, onEnemyFlag, hitIndex);
        ShowPopup(popup, from, *target);
    };
    // These labels are independent of the type, so a critical hit on a weak point that is guarded
    // uses four popups.
    if (criticalFlag)
        show(BattlePopupType::Critical);
    if (weakFlag)
        show(BattlePopupType::Weak);
    switch (type) {
        case UIBattle_DAMAGE_DISPLAY_TYPE::Number:
            return show(BattlePopupType::Number);
        case UIBattle_DAMAGE_DISPLAY_TYPE::Guard:
            show(BattlePopupType::Number);
            return show(BattlePopupType::Guard);
        case UIBattle_DAMAGE_DISPLAY_TYPE::Avoid:
        case UIBattle_DAMAGE_DISPLAY_TYPE::Miss:
            return show(BattlePopupType::Avoid);
        case UIBattle_DAMAGE_DISPLAY_TYPE::Heal:
            return show(BattlePopupType::Heal);
        // Shows nothing of its own; a critical or weak label may already have been shown above.
        case UIBattle_DAMAGE_DISPLAY_TYPE::Combo:
            return;
    }
}

// The target is dereferenced without a check, so it must exist; a missing attacker is replaced by
// the target as above.
void UIBattleDamageList::createNewPopupReserve(const BattlePopupReserveData& reserve) {
    const Character& from = Character::IsNullOrDestroy(reserve.attacker) ? *reserve.target : *reserve.attacker;
    UIBattleDamage& popup = getBlankUIBattleDamage(from.NetworkId(), 0);
    popup.setBuffParameters(reserve.popupType, from, *reserve.target, reserve.msg);
    ShowPopup(popup, from, *reserve.target);
}

// Returns an unused popup, if possible one drawn above those of earlier hits.
UIBattleDamage& UIBattleDamageList::getBlankUIBattleDamage(std::int32_t attackerId, std::int32_t hitIndex) {
    // The search starts behind the last popup with an earlier hit of the same attacker. If hits 0
    // and 1 occupy entries 0 and 1, hit 2 starts at entry 2. The entries before that point are
    // tried afterwards.
    auto first = uiBattleDamages.begin();
    if (hitIndex > 0)
        for (auto used = uiBattleDamages.begin(); used != uiBattleDamages.end(); ++used)
            if ((*used)->getAttackerCharacterId() == attackerId && (*used)->getContinuousAttackCount() < hitIndex)
                first = used + 1;
    const auto isFree = [](const auto& popup) { return popup->getSuspendedFlagWithOutClosing(); };
    auto free = std::find_if(first, uiBattleDamages.end(), isFree);
    if (free == uiBattleDamages.end())
        free = std::find_if(uiBattleDamages.begin(), first, isFree);
    // The second search returns `first` when it finds nothing, and that may be a popup in use, so
    // the result is tested again.
    if (free != uiBattleDamages.end() && isFree(*free))
        return **free;
    if (uiBattleDamages.size() < _capacity)
        return *uiBattleDamages.emplace_back(AddHidden(parent, std::make_shared<UIBattleDamage>(uiCanvas)));
    // Needs a capacity of at least 1, as an empty list has no oldest popup. Suspending it clears
    // its old attacker and hit index before the caller fills it again.
    const auto oldest =
        std::ranges::max_element(uiBattleDamages, {}, [](const auto& popup) { return popup->getPassedTime(); });
    (*oldest)->setSuspendImmediately();
    return **oldest;
}

} // namespace game

/*
 * Draws lines between attackers and their targets from a fixed pool of arrows. CreateArrow() takes
 * a free one, and Update() stretches its line between the two characters each time. An arrow
 * returns to the pool through End(), either on request or when Update() finds that a character or
 * the line is gone.
 */
#include "battle/BattleTargetArrowManager.h"

#include "battle/BattleEffectManager.h"
#include "character/runtime/Character.h"
#include "engine/scene/Transform.h"
#include "platform/effect/EffectManager.h"
#include "platform/effect/IEffect.h"

#include <algorithm>
#include <utility>

namespace game {

void TargetArrow::Create(std::shared_ptr<Character> from, std::shared_ptr<Character> to,
                         BattleEffectManager& effectManager) {
    // The parameters are empty after the moves, so the code below uses the members. The arrow
    // shares ownership of both characters until End().
    attacker = std::move(from);
    target = std::move(to);
    _lineEffect = effectManager.CreateTargetLineEffect(*attacker);
    _lineEffect->GetTransform().SetLocalPosition(attacker->GetPosition());
    _isUsing = true;
}

void TargetArrow::Update() {
    if (!_isUsing)
        return;
    // The null checks must come before the calls on the characters. A model that isn't ready ends
    // the arrow too, instead of pausing it.
    if (Character::IsNullOrDestroy(attacker) || Character::IsNullOrDestroy(target) || !attacker->IsModelReady() ||
        !target->IsModelReady() || !_lineEffect) {
        End();
        return;
    }
    const engine::Vector3 from = attacker->GetHitBonePosition();
    const engine::Vector3 way = target->GetHitBonePosition() - from;
    engine::Transform& line = _lineEffect->GetTransform();
    line.SetLocalPosition(from);
    // Only the z axis is stretched, by the distance: an offset of (0, 3, 4) gives a scale of 5.
    line.SetLocalScale({1, 1, Length(way)});
    // A zero vector has no direction, so the line keeps its last rotation if both positions are
    // the same.
    if (way != engine::Vector3{})
        line.SetLocalRotation(engine::Quaternion::LookRotation(way));
}

// The effect is destroyed before its reference is cleared, because the arrow has no other way to
// reach it. Clearing the pointers keeps an unused arrow from holding characters alive.
void TargetArrow::End() {
    _isUsing = false;
    attacker = target = nullptr;
    EffectManager::DestroyEffect(_lineEffect.Get());
    _lineEffect = nullptr;
}

void TargetArrow::SetActive(bool active) {
    if (_lineEffect)
        _lineEffect->SetActive(active);
}

void BattleTargetArrowManager::CreateArrow(const std::shared_ptr<Character>& attacker,
                                           const std::shared_ptr<Character>& target) {
    if (Character::IsNullOrDestroy(attacker) || Character::IsNullOrDestroy(target))
        return;
    // If all arrows are in use, the new one is dropped and the existing ones stay. An attacker can
    // have several arrows, since nothing here looks for an earlier one.
    const auto free = std::ranges::find_if(_arrowList, [](const TargetArrow& each) { return !each.IsUsing(); });
    if (free != _arrowList.end())
        free->Create(attacker, target, _effectManager);
}

// Ends all arrows of this attacker, not just the first. Unused arrows have no attacker, so the
// null check must come before the ID is read.
void BattleTargetArrowManager::DeleteArrow(std::int32_t attackerId) {
    for (TargetArrow& each : _arrowList)
        if (!Character::IsNullOrDestroy(each.attacker) && each.attacker->NetworkId() == attackerId)
            each.End();
}

void BattleTargetArrowManager::Update() { std::ranges::for_each(_arrowList, &TargetArrow::Update); }

void BattleTargetArrowManager::EndAll() { std::ranges::for_each(_arrowList, &TargetArrow::End); }

// The setting isn't stored, so it affects only the lines that exist now.
void BattleTargetArrowManager::SetActiveAll(bool active) {
    for (TargetArrow& each : _arrowList)
        each.SetActive(active);
}

} // namespace game

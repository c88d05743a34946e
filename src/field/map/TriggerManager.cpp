/*
 * Owns a map's trigger volumes and tells them when a character enters, stays inside or leaves.
 * Each frame, Update picks the character to test, and Test compares its position with the records
 * in _triggerInfos, each of which pairs a volume with a character inside it. Those records hold
 * plain pointers to volumes, so removing a volume must also remove its records. The order in which
 * volumes were added decides which is tested first.
 */
#include "field/map/TriggerManager.h"

#include "character/navigate/NavigateManager.h"
#include "character/runtime/Character.h"
#include "field/map/TriggerVolume.h"

#include <algorithm>
#include <utility>

namespace game {

TriggerManager::TriggerManager() = default;
TriggerManager::~TriggerManager() = default;

void TriggerManager::Update(const std::shared_ptr<Character>& character) {
    // Volumes can add or remove others during the loop. New volumes are first tested in the next frame.
    const std::size_t count = _triggers.size();
    // The limit is recomputed on each pass. If there were 5 volumes and a handler removes 2, the
    // loop ends at 3; if it adds 2, the limit remains 5.
    for (std::size_t i = 0; i < std::min(count, _triggers.size()); ++i)
        if (_triggers[i]->IsEnabled() && Test(*_triggers[i], character))
            return;
}

void TriggerManager::Update(const std::shared_ptr<Character>& character, NavigateManager& navigateManager) {
    const std::shared_ptr<Character> lead = navigateManager.GetLeadCharacter(); // a trigger may end the navigation
    // The leading character replaces the player only during automatic running and only while it
    // exists.
    const bool isLed = navigateManager.IsNavigate() && navigateManager.IsAutoRun() && !Character::IsNullOrDestroy(lead);
    const std::shared_ptr<Character>& walker = isLed ? lead : character;
    // The new walker is tested before the old one is dismissed, because EndFor compares the
    // records of both.
    Update(walker);
    if (walker != _walker)
        EndFor(std::exchange(_walker, walker));
}

// Notifies volumes that a character who is no longer tested has left, except for those that contain the newly tested
// character, too.
void TriggerManager::EndFor(const std::shared_ptr<Character>& character) {
    for (const auto& trigger : _triggers)
        if (IsInside(*trigger, character) && !IsInside(*trigger, _walker))
            trigger->OnTriggerEnd(character);
}

bool TriggerManager::IsInside(const TriggerVolume& trigger, const std::shared_ptr<Character>& character) const {
    return std::ranges::find(_triggerInfos, TriggerInfo{&trigger, character}) != _triggerInfos.end();
}

bool TriggerManager::Test(TriggerVolume& trigger, const std::shared_ptr<Character>& character) {
    // Records are kept per character, so the player and a leading character can be inside the same
    // volume independently.
    const auto info = std::ranges::find(_triggerInfos, TriggerInfo{&trigger, character});
    const bool wasInside = info != _triggerInfos.end();
    const bool isInside = trigger.Collide(character->GetPosition());
    if (isInside && wasInside)
        return trigger.OnTriggerHit(character);
    if (isInside) {
        // Recorded before the handler runs: if the handler removes this volume, Remove finds the
        // record and erases it too.
        _triggerInfos.push_back({&trigger, character});
        return trigger.OnTriggerBegin(character);
    }
    if (!wasInside)
        return false;
    // Erased before the handler runs, because a handler that changes the records could invalidate
    // the iterator.
    _triggerInfos.erase(info);
    return trigger.OnTriggerEnd(character);
}

// Compares only the two end points and leaves the records alone. A step that starts and ends
// outside a volume doesn't count, even if it crosses it.
bool TriggerManager::IsEntered(engine::Vector3 from, engine::Vector3 to) const {
    return std::ranges::any_of(_triggers, [=](const auto& trigger) {
        return trigger->IsEnabled() && trigger->Collide(to) && !trigger->Collide(from);
    });
}

void TriggerManager::Add(std::unique_ptr<TriggerVolume> trigger) { _triggers.push_back(std::move(trigger)); }

// The volume must belong to this manager, and the reference is invalid afterwards. A leftover
// record could make a new volume at the same address appear to be entered already.
void TriggerManager::Remove(const TriggerVolume& trigger) {
    std::erase_if(_triggerInfos, [&](const TriggerInfo& info) { return info.trigger == &trigger; });
    const auto found = std::ranges::find(_triggers, &trigger, &std::unique_ptr<TriggerVolume>::get);
    (*found)->Destroy();
    _triggers.erase(found);
}

// Accepts the result of a lookup such as GetById directly, including null.
void TriggerManager::RemoveFound(const TriggerVolume* trigger) {
    if (trigger)
        Remove(*trigger);
}

void TriggerManager::RemoveAll() {
    for (const auto& trigger : _triggers)
        trigger->Destroy();
    _triggers.clear();
    _triggerInfos.clear();
    // Without this, the next Update could treat a character from before the removal as the
    // previous walker.
    _walker.reset();
}

// Returns the volume added first if several share the ID. Treasure triggers take their IDs from
// another table than map triggers, so use GetByIdWithType where the type matters.
TriggerVolume* TriggerManager::GetById(std::int32_t id) const {
    const auto found = std::ranges::find(_triggers, id, [](const auto& trigger) { return trigger->GetTriggerId(); });
    return found != _triggers.end() ? found->get() : nullptr;
}

TriggerVolume* TriggerManager::GetByIdWithType(std::int32_t id, MapTriggerType type) const {
    const auto found = std::ranges::find_if(_triggers, [&](const auto& trigger) {
        return trigger->GetTriggerId() == id && trigger->GetTriggerType() == type;
    });
    return found != _triggers.end() ? found->get() : nullptr;
}

// A row for which no volume was created counts as disabled.
bool TriggerManager::IsEnabled(const MapTriggerData& data) const {
    const TriggerVolume* trigger = GetByIdWithType(data.triggerId, data.triggerType);
    return trigger && trigger->IsEnabled();
}

void TriggerManager::SetEnabled(std::int32_t id, bool enabled) {
    const auto found = std::ranges::find_if(_triggers, [id](const auto& trigger) {
        const MapTriggerType type = trigger->GetTriggerType();
        // Activation volumes carry treasure IDs, so a treasure with ID 3 must not be switched in
        // place of map trigger 3.
        return trigger->GetTriggerId() == id && type != MapTriggerType::Ambient && type != MapTriggerType::Activation;
    });
    if (found != _triggers.end())
        (*found)->SetEnabled(enabled);
}

void TriggerManager::SetEnabledAllByType(bool enabled, MapTriggerType type) {
    for (const auto& trigger : _triggers)
        if (trigger->GetTriggerType() == type)
            trigger->SetEnabled(enabled);
}

// Applies to disabled volumes as well and doesn't change whether a volume is tested.
void TriggerManager::SetEffectVisibleAll(bool visible) {
    for (const auto& trigger : _triggers)
        trigger->SetEffectVisible(visible);
}

} // namespace game

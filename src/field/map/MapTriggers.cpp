/*
 * Defines what happens when a character enters, stays in or leaves each kind of volume.
 * TriggerManager calls OnTriggerBegin in the frame in which it first finds the character inside,
 * OnTriggerHit in later frames and OnTriggerEnd after the character has left. Returning true ends
 * the testing of volumes for that frame; returning false lets the following volumes have their
 * turn.
 */
#include "field/map/MapTriggers.h"

#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "field/MatchingInfo.h"
#include "field/map/MapActionPoint.h"
#include "field/map/MapActionPointManager.h"
#include "field/map/MapEventField.h"
#include "field/quest/QuestManager.h"
#include "field/script/MapScriptPlayer.h"

namespace game {

bool WarpTrigger::OnTriggerBegin(const std::shared_ptr<Character>&) {
    _field.MapChangeForEvent(_mapId, _warpPosition, _rotationY);
    return true;
}

bool HousingWarpTrigger::OnTriggerBegin(const std::shared_ptr<Character>&) {
    _field.MapChangeForHousingRoom(_ownerId, _roomId, _portalId);
    return true;
}

bool GroupBattleWarpTrigger::OnTriggerBegin(const std::shared_ptr<Character>&) {
    _field.MapChangeForGroupBattleEnter();
    return true;
}

bool QuestTrigger::OnTriggerBegin(const std::shared_ptr<Character>&) {
    // Even when the quest is skipped, the entry counts as handled and ends the frame's testing.
    if (!_matchingInfo.IsMatching(MatchingType::Assistant))
        _questManager.TriggerInEvent(_questId, GetTriggerId());
    return true;
}

bool MapTrigger::OnTriggerBegin(const std::shared_ptr<Character>&) {
    _mapScriptPlayer.TriggerInEvent(GetTriggerId());
    return true;
}

bool ActorTrigger::OnTriggerBegin(const std::shared_ptr<Character>&) {
    const std::shared_ptr<Character> actor = _characterManager.GetActorById(_actorId);
    // An actor that is absent or can't be activated leaves the frame to other volumes. The entry
    // is already recorded by then, so staying inside leads to OnTriggerHit, not to another attempt
    // here.
    if (!actor || !actor->CanActivate())
        return false;
    _field.TransitionActorMode(actor);
    return true;
}

bool MatchingTrigger::OnTriggerBegin(const std::shared_ptr<Character>& character) {
    OnTriggerHit(character);
    return true;
}

// During automatic navigation, the volume can contain both the leading character and the player. Matchmaking is only
// aborted when the character that was tested last leaves.
bool MatchingTrigger::OnTriggerHit(const std::shared_ptr<Character>& character) {
    // Matchmaking starts only if nobody is waiting yet; later hits merely update who was tested
    // last.
    if (Character::IsNullOrDestroy(_waiting.lock()))
        _matchingInfo.MatchingStart(GetTriggerType() == MapTriggerType::PartyMatching ? MatchingType::Party
                                                                                      : MatchingType::BossMatching);
    _waiting = character;
    return false;
}

bool MatchingTrigger::OnTriggerEnd(const std::shared_ptr<Character>& character) {
    // If testing has passed from the leading character to the player inside the volume, _waiting
    // is the player, and the leader's exit changes nothing.
    if (_waiting.lock() == character) {
        _matchingInfo.MatchingAbort();
        _waiting.reset();
    }
    return true;
}

bool CharacterActionEventTrigger::OnTriggerBegin(const std::shared_ptr<Character>& character) {
    _field.SetCharacterActionEvent(character, _actionEventData, nullptr);
    return true;
}

bool ActionPointTrigger::OnTriggerBegin(const std::shared_ptr<Character>&) { return SetOpened(true); }
bool ActionPointTrigger::OnTriggerEnd(const std::shared_ptr<Character>&) { return SetOpened(false); }

bool ActionPointTrigger::SetOpened(bool opened) {
    // OnActivate isn't told which state is wanted, so a point that is already in that state must
    // be left alone.
    if (MapActionPoint::IsNullOrDestroy(_actionPoint) || !_actionPoint->CanActivate() ||
        _actionPoint->IsOpened() == opened)
        return false;
    _actionPoint->OnActivate();
    return true;
}

bool ActivationTrigger::OnTriggerBegin(const std::shared_ptr<Character>& character) { return OnTriggerHit(character); }

// Runs in every frame spent inside, so a point created after the character entered is still
// revealed.
bool ActivationTrigger::OnTriggerHit(const std::shared_ptr<Character>&) {
    if (const std::shared_ptr<MapActionPoint> point = _actionPointList.GetById(_objectId))
        point->SetActive(true);
    return false;
}

} // namespace game

/*
 * Sends the player's movement and turns queued packets into events for the field, while keeping a
 * record of each character in _backupEntrant. The Pop functions update these records as they read,
 * so the records stay current even while the characters are hidden. Visible() queues the records
 * for replay, and until PopEntrantEventForField has returned them all, the other Pop functions
 * return nothing. That order ensures that a character is handed out before later events about it.
 */
#include "net/field/NetworkControllerForWalk.h"

#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/FieldServiceMessages.h"

namespace game {

void NetworkControllerForWalk::SendMove(engine::Vector3 position, float rotationY, MoveInterpolation moveMode) {
    // moveMode is not compared, so a change of mode alone sends nothing. Off the map the stored
    // values stay as they are, so they always describe the last move that was sent.
    if (!isOnMap || (position == _oldPosition && rotationY == _oldRotationY))
        return;
    _oldPosition = position;
    _oldRotationY = rotationY;
    _sendBuffer.SendMove(position, rotationY, moveMode);
}

std::shared_ptr<EntrantCharacter> NetworkControllerForWalk::PopEntrantEventForField(bool& error) {
    if (IsReplaying()) {
        auto entrant = std::move(_receiveBufferForResume.front());
        _receiveBufferForResume.pop_front();
        return entrant;
    }
    // While hidden, the loop records entrants one after another and ends with nullptr once no
    // further entrant can be popped.
    while (const auto event = receiveBuffer.PopEventPacket<FieldEntrantEvent>(error)) {
        auto entrant = std::make_shared<EntrantCharacter>();
        entrant->FromPacket(*event);
        // A repeated entry replaces the record, including its change flags. The caller shares this
        // object with the map, so later changes to the record also show in the returned character.
        _backupEntrant[{event->objectId, event->objectType}] = entrant;
        if (!_currentCharactersInvisible)
            return entrant;
    }
    return nullptr;
}

std::optional<FieldLeavingEvent> NetworkControllerForWalk::PopFieldLeavingEvent(bool& error) {
    // Erasing a record now would not remove it from the replay queue, and the character would
    // appear after it had left.
    if (IsReplaying())
        return std::nullopt;
    auto event = receiveBuffer.PopEventPacket<FieldLeavingEvent>(error);
    if (event)
        _backupEntrant.erase({event->objectId, event->objectType});
    return event;
}

EntrantCharacter* NetworkControllerForWalk::Find(std::int32_t objectId, ObjectType objectType) const {
    const auto found = _backupEntrant.find({objectId, objectType});
    return found == _backupEntrant.end() ? nullptr : found->second.get();
}

// `change` applies the event to the character's record, and returns the record's flag for this kind of change. The flag
// is only set while the other characters are hidden, and determines what to update when they are shown again.
template <class Event, class Change>
std::optional<Event> NetworkControllerForWalk::PopChange(bool& error, Change change) {
    if (IsReplaying())
        return std::nullopt;
    while (auto event = receiveBuffer.PopEventPacket<Event>(error)) {
        // Or-ing with false keeps an earlier mark: a move while hidden sets recvMove, and a later
        // visible move leaves it set. Events for unknown characters change no record but are still
        // returned when visible.
        if (EntrantCharacter* entrant = Find(event->objectId, event->objectType))
            *change(*entrant, *event) |= _currentCharactersInvisible;
        if (!_currentCharactersInvisible)
            return event;
    }
    return std::nullopt;
}

std::optional<MoveEvent> NetworkControllerForWalk::PopMoveEvent(bool& error) {
    return PopChange<MoveEvent>(error, [](EntrantCharacter& entrant, const MoveEvent& event) {
        entrant.position = event.position;
        entrant.rotationY = event.rotationY;
        return &entrant.recvMove;
    });
}

std::optional<EntrantBattleChangedEvent> NetworkControllerForWalk::PopEntrantBattleChangedEvent(bool& error) {
    return PopChange<EntrantBattleChangedEvent>(error,
                                                [](EntrantCharacter& entrant, const EntrantBattleChangedEvent& event) {
                                                    entrant.isBattle = event.isBattle;
                                                    return &entrant.recvEntrantBattleChanged;
                                                });
}

std::optional<AbleToEnterBattleEvent> NetworkControllerForWalk::PopAbleToEnterBattleEvent(bool& error) {
    return PopChange<AbleToEnterBattleEvent>(error, [](EntrantCharacter& entrant, const AbleToEnterBattleEvent& event) {
        entrant.ableToEnterBattle = event.ableToEnterBattle;
        return &entrant.recvAbleToEnterBattle;
    });
}

// Pops events that cause a map change. These are also received while other characters are hidden, for example during a
// tutorial.
template <class Event>
std::optional<Event> NetworkControllerForWalk::PopForWarp(bool& error) {
    return IsReplaying() ? std::nullopt : receiveBuffer.PopEventPacket<Event>(error);
}

std::optional<ReplaceFieldEvent> NetworkControllerForWalk::PopReplaceFieldEvent(bool& error) {
    return PopForWarp<ReplaceFieldEvent>(error);
}

std::optional<ExitFieldEvent> NetworkControllerForWalk::PopExitFieldEvent(bool& error) {
    auto event = PopForWarp<ExitFieldEvent>(error);
    if (event)
        _backupEntrant.clear();
    return event;
}

void NetworkControllerForWalk::Invisible() {
    _currentCharactersInvisible = true;
    // Nothing is lost by dropping an unfinished replay, because the next Visible() queues all
    // records again.
    _receiveBufferForResume.clear();
}

void NetworkControllerForWalk::Visible() {
    // Without this check, a second call would queue every character twice.
    if (!_currentCharactersInvisible)
        return;
    _currentCharactersInvisible = false;
    for (const auto& [key, entrant] : _backupEntrant)
        _receiveBufferForResume.push_back(entrant);
}

void NetworkControllerForWalk::ClearSymbol() {
    _backupEntrant.clear();
    _currentCharactersInvisible = false;
    _receiveBufferForResume.clear();
}

void NetworkControllerForWalk::ForgetMap() {
    // Emptying receiveBuffer first lets kept events be added back without being popped again by
    // this loop.
    EventPacketQueue unread = std::exchange(receiveBuffer, {});
    while (const auto event = unread.PopEvent())
        if (event->GetEventCode() == EventCode::ReplaceField)
            receiveBuffer.Add(*event);
}

void NetworkControllerForWalk::OnRecvTrophyInfoChange(const TrophyEvent& event) {
    if (EntrantCharacter* entrant = Find(event.CharacterId, ObjectType::User))
        entrant->trophyId = event.TrophyId;
}

} // namespace game

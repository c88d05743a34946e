#pragma once

#include "net/EventPacketQueue.h"
#include "net/field/EntrantCharacter.h"
#include "net/message/battle/BattleEntryMessages.h"
#include "net/message/battle/BattleMessages.h"

#include <cstdint>
#include <deque>
#include <map>
#include <memory>
#include <optional>
#include <utility>

namespace game {

class NetworkCommandBuffer;
struct TrophyEvent;

// Sends the player's position to the server, and tracks the other characters on the map.
//
// Each Pop function returns the oldest event if it has the right type, else nullopt. While the other characters are
// hidden, their events only update the stored records. When they are shown again, all characters are first returned as
// new ones in their current state.
class NetworkControllerForWalk {
public:
    explicit NetworkControllerForWalk(NetworkCommandBuffer& sendBuffer) : _sendBuffer(sendBuffer) {}

    // Sends the player's position, unless it and the rotation are unchanged or a map change is in progress.
    void SendMove(engine::Vector3 position, float rotationY, MoveInterpolation moveMode);

    // The Pop functions set `error` if an event is invalid.
    std::shared_ptr<EntrantCharacter> PopEntrantEventForField(bool& error);
    std::optional<FieldLeavingEvent> PopFieldLeavingEvent(bool& error);
    std::optional<MoveEvent> PopMoveEvent(bool& error);
    std::optional<EntrantBattleChangedEvent> PopEntrantBattleChangedEvent(bool& error);
    std::optional<AbleToEnterBattleEvent> PopAbleToEnterBattleEvent(bool& error);
    std::optional<ReplaceFieldEvent> PopReplaceFieldEvent(bool& error);
    std::optional<ExitFieldEvent> PopExitFieldEvent(bool& error); // also removes all characters of the map

    void Invisible(); // hides the other characters
    void Visible();
    void ClearSymbol(); // removes all other characters, and stops hiding new ones
    void ForgetMap();   // drops all unread events except the response to a warp

    void OnRecvTrophyInfoChange(const TrophyEvent& event);

    EventPacketQueue receiveBuffer;
    bool isOnMap = false;

private:
    using Key = std::pair<std::int32_t, ObjectType>;

    bool IsReplaying() const { return !_receiveBufferForResume.empty(); }
    EntrantCharacter* Find(std::int32_t objectId, ObjectType objectType) const;
    template <class Event, class Change>
    std::optional<Event> PopChange(bool& error, Change change);
    template <class Event>
    std::optional<Event> PopForWarp(bool& error);

    NetworkCommandBuffer& _sendBuffer;
    engine::Vector3 _oldPosition;
    float _oldRotationY = 0;
    std::map<Key, std::shared_ptr<EntrantCharacter>> _backupEntrant; // all other characters on the map
    std::deque<std::shared_ptr<EntrantCharacter>> _receiveBufferForResume;
    bool _currentCharactersInvisible = false;
};

} // namespace game

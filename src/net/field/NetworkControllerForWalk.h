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

// Tells the server where the player goes, and the field who else is there.
//
// Each Pop takes the oldest event if it is of its kind, and gives nothing otherwise. While the others are hidden, their
// events only bring the records up to date; once they are shown again, everybody is handed out anew, as they are now,
// before anything else.
class NetworkControllerForWalk {
public:
    explicit NetworkControllerForWalk(NetworkCommandBuffer& sendBuffer) : _sendBuffer(sendBuffer) {}

    // Sends nothing while the player stands still, or is between two maps.
    void SendMove(engine::Vector3 position, float rotationY, MoveInterpolation moveMode);

    // A broken event sets the flag.
    std::shared_ptr<EntrantCharacter> PopEntrantEventForField(bool& error);
    std::optional<FieldLeavingEvent> PopFieldLeavingEvent(bool& error);
    std::optional<MoveEvent> PopMoveEvent(bool& error);
    std::optional<EntrantBattleChangedEvent> PopEntrantBattleChangedEvent(bool& error);
    std::optional<AbleToEnterBattleEvent> PopAbleToEnterBattleEvent(bool& error);
    std::optional<ReplaceFieldEvent> PopReplaceFieldEvent(bool& error);
    std::optional<ExitFieldEvent> PopExitFieldEvent(bool& error); // also forgets everybody on the map

    void Invisible(); // hides the others
    void Visible();
    void ClearSymbol(); // forgets everybody, and hides nobody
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
    std::optional<Event> PopForJourney(bool& error);

    NetworkCommandBuffer& _sendBuffer;
    engine::Vector3 _oldPosition;
    float _oldRotationY = 0;
    std::map<Key, std::shared_ptr<EntrantCharacter>> _backupEntrant; // everybody who is there
    std::deque<std::shared_ptr<EntrantCharacter>> _receiveBufferForResume;
    bool _currentCharactersInvisible = false;
};

} // namespace game

/*
 * Declares the volumes that react to a character by changing the map, starting a script or an
 * action, running matchmaking, or operating an action point. Each constructor passes its type to
 * TriggerVolume and stores what the reaction needs; ID, shape and position are set afterwards by
 * whoever creates the volume. TriggerManager then drives the overridden functions. Anything held
 * by reference is used long after construction, when a character walks in.
 */
#pragma once

#include "data/master/map/MasterMapActionEventData.h"
#include "field/map/TriggerVolume.h"

#include <cstdint>
#include <memory>

namespace game {

class CharacterManager;
class MapActionPoint;
class MapActionPointList;
class MapEventField;
class MapScriptPlayer;
class MatchingInfo;
class QuestManager;

// Trigger volumes by their effect on a character that enters them. Their constructor arguments must outlive them.

class WarpTrigger : public TriggerVolume {
public:
    WarpTrigger(MapEventField& field, std::int32_t mapId, engine::Vector3 position, float rotationY)
        : TriggerVolume(MapTriggerType::Warp),
          _field(field),
          _mapId(mapId),
          _warpPosition(position),
          _rotationY(rotationY) {}
    bool OnTriggerBegin(const std::shared_ptr<Character>& character) override;

private:
    MapEventField& _field;
    // The destination: map, position and the direction to face on arrival. It is handed to the
    // field unchanged.
    std::int32_t _mapId;
    engine::Vector3 _warpPosition;
    float _rotationY;
};

// Warps to a housing room. MapTriggerCreator doesn't create this type from a map's trigger table.
class HousingWarpTrigger : public TriggerVolume {
public:
    HousingWarpTrigger(MapEventField& field, std::int32_t ownerId, std::int32_t roomId, std::int32_t portalId)
        : TriggerVolume(MapTriggerType::HousingWarp),
          _field(field),
          _ownerId(ownerId),
          _roomId(roomId),
          _portalId(portalId) {}
    bool OnTriggerBegin(const std::shared_ptr<Character>& character) override;

private:
    MapEventField& _field;
    // These are passed to MapChangeForHousingRoom in this order, so the owner is given as a
    // character ID. All three have the same type, and the compiler won't notice if they are
    // swapped.
    std::int32_t _ownerId, _roomId, _portalId;
};

// Carries no destination, since the field's function for entering a group battle takes none.
class GroupBattleWarpTrigger : public TriggerVolume {
public:
    explicit GroupBattleWarpTrigger(MapEventField& field)
        : TriggerVolume(MapTriggerType::GroupBattleWarp), _field(field) {}
    bool OnTriggerBegin(const std::shared_ptr<Character>& character) override;

private:
    MapEventField& _field;
};

// Starts a quest's script, unless the player has offered to assist others.
class QuestTrigger : public TriggerVolume {
public:
    QuestTrigger(QuestManager& questManager, const MatchingInfo& matchingInfo, std::int32_t questId)
        : TriggerVolume(MapTriggerType::Quest),
          _questManager(questManager),
          _matchingInfo(matchingInfo),
          _questId(questId) {}
    bool OnTriggerBegin(const std::shared_ptr<Character>& character) override;

private:
    QuestManager& _questManager;
    const MatchingInfo& _matchingInfo;
    // Sent to the quest manager along with the trigger's own ID.
    std::int32_t _questId;
};

// Starts the map's script.
class MapTrigger : public TriggerVolume {
public:
    explicit MapTrigger(MapScriptPlayer& mapScriptPlayer)
        : TriggerVolume(MapTriggerType::Map), _mapScriptPlayer(mapScriptPlayer) {}
    bool OnTriggerBegin(const std::shared_ptr<Character>& character) override;

private:
    // The script player receives only the trigger's ID, so that ID must be set before the volume
    // is used.
    MapScriptPlayer& _mapScriptPlayer;
};

// Starts the script of a character on the map.
class ActorTrigger : public TriggerVolume {
public:
    ActorTrigger(MapEventField& field, const CharacterManager& characterManager, std::int32_t actorId)
        : TriggerVolume(MapTriggerType::Actor), _field(field), _characterManager(characterManager), _actorId(actorId) {}
    bool OnTriggerBegin(const std::shared_ptr<Character>& character) override;

private:
    MapEventField& _field;
    const CharacterManager& _characterManager;
    // Resolved on each entry instead of being stored as a pointer, so the actor may be created
    // after the trigger or disappear before it.
    std::int32_t _actorId;
};

// Runs matchmaking for a boss battle while the player is inside.
class MatchingTrigger : public TriggerVolume {
public:
    explicit MatchingTrigger(MatchingInfo& matchingInfo) : MatchingTrigger(MapTriggerType::Matching, matchingInfo) {}
    bool OnTriggerBegin(const std::shared_ptr<Character>& character) override;
    // Overridden so that matchmaking can start, and the waiting character be updated, while
    // someone stays inside.
    bool OnTriggerHit(const std::shared_ptr<Character>& character) override;
    bool OnTriggerEnd(const std::shared_ptr<Character>& character) override;

protected:
    // Lets a derived class supply its own type, from which OnTriggerHit chooses the kind of
    // matchmaking.
    MatchingTrigger(MapTriggerType type, MatchingInfo& matchingInfo)
        : TriggerVolume(type), _matchingInfo(matchingInfo) {}

private:
    MatchingInfo& _matchingInfo;
    // The character tested last. The weak pointer doesn't keep the character alive, and once it
    // has expired, the next hit starts matchmaking again.
    std::weak_ptr<Character> _waiting;
};

// Like MatchingTrigger, but uses the matchmaking for parties.
class PartyMatchingTrigger : public MatchingTrigger {
public:
    // The type is the only difference; the behavior is inherited.
    explicit PartyMatchingTrigger(MatchingInfo& matchingInfo)
        : MatchingTrigger(MapTriggerType::PartyMatching, matchingInfo) {}
};

// Makes the character that enters the volume perform an action.
class CharacterActionEventTrigger : public TriggerVolume {
public:
    CharacterActionEventTrigger(MapEventField& field, const MapActionEventData& actionEventData)
        : TriggerVolume(MapTriggerType::CharacterActionEvent), _field(field), _actionEventData(actionEventData) {}
    bool OnTriggerBegin(const std::shared_ptr<Character>& character) override;

private:
    MapEventField& _field;
    // A copy, so the volume doesn't depend on the table row, which goes away when the next map's
    // tables are applied.
    MapActionEventData _actionEventData;
};

// Opens an action point while a character is inside.
class ActionPointTrigger : public TriggerVolume {
public:
    explicit ActionPointTrigger(std::shared_ptr<MapActionPoint> actionPoint)
        : TriggerVolume(MapTriggerType::ActionPoint), _actionPoint(std::move(actionPoint)) {}
    bool OnTriggerBegin(const std::shared_ptr<Character>& character) override;
    bool OnTriggerEnd(const std::shared_ptr<Character>& character) override;

private:
    // Returns whether the point was activated, which is false if it is gone, can't be activated or
    // is already in the requested state.
    bool SetOpened(bool opened);

    // Shared ownership keeps the object in memory but doesn't stop it from being destroyed within
    // the game, hence the check in SetOpened.
    std::shared_ptr<MapActionPoint> _actionPoint;
};

// Reveals a hidden action point, which may be created after the trigger.
class ActivationTrigger : public TriggerVolume {
public:
    static constexpr float DistatnceDefault = 15; // distance at which a treasure is revealed

    ActivationTrigger(std::int32_t objectId, const MapActionPointList& actionPointList)
        : TriggerVolume(MapTriggerType::Activation), _objectId(objectId), _actionPointList(actionPointList) {}
    bool OnTriggerBegin(const std::shared_ptr<Character>& character) override;
    // Repeats the lookup while the character stays inside, for a point that didn't exist on entry.
    bool OnTriggerHit(const std::shared_ptr<Character>& character) override;

private:
    // ID of the action point to reveal. For treasures it equals the trigger's ID.
    std::int32_t _objectId;
    const MapActionPointList& _actionPointList;
};

} // namespace game

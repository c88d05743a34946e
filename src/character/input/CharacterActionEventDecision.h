#pragma once

#include "character/runtime/MoveDecisionBase.h"
#include "data/master/map/MasterMapActionEventData.h"
#include "engine/math/Vector.h"

#include <functional>
#include <memory>

namespace game {

class Character;
class CharacterInput;
class EmotionController;
class MapActionPoint;
class NavigateManager;

enum class CharacterLayerMask;

enum class CharacterActionEventState {
    WaitLoadModel = 0,
    ApproachStartPosition = 1, // the partner's graph walks it near
    StartPosition = 2,
    StartRotation = 3,
    Action = 4,
    EndPosition = 5,
};

// Does something at a place of the map, such as sitting down on a bench: goes there, turns, acts, and goes off again.
// The player's characters stop as soon as the player moves, and others when they are told to.
class CharacterActionEventDecision : public MoveDecisionBase {
public:
    struct Services {
        CharacterInput& characterInput; // the player's
        const NavigateManager& navigateManager;
        EmotionController& emotionController;
        std::function<void()> setLeaderCharacter; // gives the leader back to the player
    };

    // `character` is the one that gets this decision. `actionPoint` may be null; it can't be used while the action
    // runs.
    CharacterActionEventDecision(Character& character, const MapActionEventData& data,
                                 std::shared_ptr<MapActionPoint> actionPoint, Services services);

    void Initialization() override;
    void Finalization() override;
    bool Update() override;

    void SetForceLoopEnd(bool enable) { _forceLoopEnd = enable; }

private:
    static constexpr float ActionDistance = 16; // squared; a partner that is nearer begins the action
    static constexpr float WarpTime = 10;       // after so many seconds it is put to the place

    void SetState(CharacterActionEventState state);
    bool UpdateState();
    void Begin();
    void Approach();
    bool HasArrived();
    bool Leave();
    enum MotionStep : std::int32_t { PlayStart, AwaitStart, PlayLoop, PlayEnd, AwaitEnd };
    void StateAction(); // goes through these steps
    void StartAction();
    bool Loop(); // until it ends
    void EndCharacterAction();
    void ApplyGravity();
    void SetNextPositionAndRotation(engine::Vector3 position);
    engine::Vector3 GetControlPosition(engine::Vector3 position) const; // of the feet
    bool IsPlayingOther() const; // whether a motion of this action other than its loop plays
    void PlayGroup(std::int32_t groupId);

    Character& _character;
    const MapActionEventData _actionEventData;
    std::shared_ptr<MapActionPoint> _actionPoint; // may be null
    Services _services;
    CharacterActionEventState _state = CharacterActionEventState::WaitLoadModel;
    std::int32_t _motionStep = 0;
    bool _adjustPosition = false; // the position was adjusted
    bool _forceLoopEnd = false;
    bool _hadWalls = false; // walls stopped it before the action
    CharacterLayerMask _bodiesBefore{};
    float _warpTime = 0;
    engine::Vector3 _destination; // while it walks there
};

} // namespace game

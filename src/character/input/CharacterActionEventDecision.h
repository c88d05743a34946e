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
    ApproachStartPosition = 1, // the partner approaches the position, controlled by its AI graph
    StartPosition = 2,
    StartRotation = 3,
    Action = 4,
    EndPosition = 5,
};

// Performs an action at a position on the map, such as sitting down on a bench: the character walks there, turns, acts,
// and leaves again. The player's characters stop as soon as the player moves, others when SetForceLoopEnd is called.
class CharacterActionEventDecision : public MoveDecisionBase {
public:
    struct Services {
        CharacterInput& characterInput; // of the player
        const NavigateManager& navigateManager;
        EmotionController& emotionController;
        std::function<void()> setLeaderCharacter; // makes the player control the leader again
    };

    // `character` is the owner of this decision. `actionPoint` may be null; it is reserved while the action runs.
    CharacterActionEventDecision(Character& character, const MapActionEventData& data,
                                 std::shared_ptr<MapActionPoint> actionPoint, Services services);

    void Initialization() override;
    void Finalization() override;
    bool Update() override;

    void SetForceLoopEnd(bool enable) { _forceLoopEnd = enable; }

private:
    static constexpr float ActionDistance = 16; // squared distance within which a partner begins the action
    static constexpr float WarpTime = 10;       // seconds until a late character is moved to the start position

    void SetState(CharacterActionEventState state);
    bool UpdateState();
    void Begin();
    void Approach();
    bool HasArrived();
    bool Leave();
    enum MotionStep : std::int32_t { PlayStart, AwaitStart, PlayLoop, PlayEnd, AwaitEnd };
    void StateAction(); // runs the current MotionStep
    void StartAction();
    bool Loop(); // returns false when the action has ended
    void EndCharacterAction();
    void ApplyGravity();
    void SetNextPositionAndRotation(engine::Vector3 position);
    // Returns where the feet must be to place the action's control point, such as the hips, at `position`.
    engine::Vector3 GetControlPosition(engine::Vector3 position) const;
    bool IsPlayingOther() const; // whether an action motion other than the loop is playing
    void PlayGroup(std::int32_t groupId);

    Character& _character;
    const MapActionEventData _actionEventData;
    std::shared_ptr<MapActionPoint> _actionPoint; // may be null
    Services _services;
    CharacterActionEventState _state = CharacterActionEventState::WaitLoadModel;
    std::int32_t _motionStep = 0;
    bool _adjustPosition = false;
    bool _forceLoopEnd = false;
    bool _hadWalls = false; // whether wall collision was enabled before the action
    CharacterLayerMask _bodiesBefore{};
    float _warpTime = 0;
    engine::Vector3 _destination; // of the walk to or from the action
};

} // namespace game

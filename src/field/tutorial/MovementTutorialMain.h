#pragma once

#include "character/runtime/ModelLoadTimeout.h"
#include "core/state/IScene.h"
#include "core/util/Notification.h"
#include "engine/scene/Object.h"
#include "field/tutorial/TutorialNarrator.h"

#include <cstdint>
#include <memory>

namespace game {

class Character;
class FieldMain;
class IEffect;
class IResource;
class LegacyUICanvasAutorotation;
class MoveDecisionBase;
class MovementTutorialInput;

// Tutorial for walking and resetting the camera, on a separate map: a partner runs ahead, and the player follows. A
// player who strays too far is moved back to the start.
class MovementTutorialMain final : public IScene {
public:
    explicit MovementTutorialMain(FieldMain& field);
    ~MovementTutorialMain() override;

    void Start(); // the screen stays faded out until everything has loaded
    void Update() override;
    bool IsFinished() override { return _state == StateId::Null; }
    void Destroy() override;

    // Called when another scene, such as a menu, covers the tutorial, and when that scene has ended.
    void Suspend();
    void Resume();

private:
    enum class StateId { Null, Load, Init, Release, MoveInput, CameraReset };
    // Steps for walking, and then for the camera
    enum WalkStep : std::int32_t { Begin, ShowStick, FirstWalk, PartnerRuns, FollowPartner, ReturnInDark, StartAgain };
    enum CameraStep : std::int32_t { PartnerRunsOn, WatchPartner, TurnCamera, RunToPartner, StandTogether, End };
    struct Place;

    void SetState(StateId state);
    void PutAtStart();
    bool IsReady();
    void Init();
    void Resize() const;
    void StateMoveInput();
    void CheckWay();
    void StateCameraReset();
    void SendPartner(const Place& place);
    bool StopArrivedPartner(); // makes the partner turn round and wait; returns false while it is still walking
    void Say(std::int32_t message);

    FieldMain& _field;
    StateId _state = StateId::Null;
    std::int32_t _step = 0; // WalkStep or CameraStep, depending on the state
    float _waitTime = 0;    // seconds
    TutorialNarrator _narrator;
    std::shared_ptr<Character> _player, _partner;
    ModelLoadTimeout _partnerTimeout;
    std::shared_ptr<MovementTutorialInput> _inputProcess;
    std::shared_ptr<MoveDecisionBase> _prevInputProcess; // the player's previous process, restored at the end
    std::shared_ptr<IResource> _guideResource;
    engine::Ref<IEffect> _guideEffect; // shows where to swipe
    Notification<LegacyUICanvasAutorotation&>::Listener _resize;
};

} // namespace game

#pragma once

#include "camera/CameraOrbit.h"

namespace game {

class BattleMain;
enum class BattleCameraType;

// The battle camera, in the mode chosen by the player: over the shoulder of the acting character, orbiting it under the
// player's control, or from a fixed position. Cut-ins can interrupt the over-the-shoulder mode.
class CameraBattle : public CameraOrbit {
public:
    enum class CameraMode { Normal = 0, Free = 1, Fixed = 2, Max = 3 };

    CameraBattle() { _distance = _distanceTarget = 7.4f; }

    CameraType GetType() const override { return CameraType::Battle; }
    void Init(BattleCameraType battleCameraType); // call at the start of a battle
    void Destroy();                               // releases the battle and its characters
    void OnActive(bool isInherit, const CameraPosture& posture) override;
    void Calculate() override;

    void SetBattleCameraMode(CameraMode mode) { _mode = mode; }
    CameraMode GetBattleCameraMode() const { return _mode; }
    void ChangeBattleCameraMode(); // switches to the next mode

    // Sets the acting character and its target.
    void SetCharacter(std::shared_ptr<Character> from, std::shared_ptr<Character> to);
    const std::shared_ptr<Character>& GetActor() const { return _character; }
    const std::shared_ptr<Character>& GetTarget() const { return _target; }
    // Moves behind the character, with the pitch of `angle`.
    void InitCameraPosition(const std::shared_ptr<Character>& from, engine::Vector3 angle);

    void MoveDistanceTarget(float delta) override;
    void SetDistanceTarget(float value);

    // Over-the-shoulder mode. SetOffsetPosition() sets the camera's offset from the character, in the direction of the
    // target. SetOffsetLookAt() sets the look-at point's offset from the point straight ahead.
    void SetOffsetPosition(engine::Vector3 offset) { _offsPosition = offset; }
    void SetOffsetLookAt(engine::Vector3 offset) { _offsLookAt = offset; }
    void SetDistRatio(float ratio); // factor for the camera's height, limited to 1 to 2
    // Rotates the view by pitch and yaw while the player drags. The rotation ends when the finger is lifted.
    void AddLookatOffset(engine::Vector3 offset) { _addLookatOffs += offset; }
    void SetIsDrag(bool isDrag) { _isDrag = isDrag; }

    // Cut-ins: short shots that interrupt the over-the-shoulder mode. Durations are in seconds.
    void StartCutinForRandom(std::shared_ptr<Character> target, float cutinTime); // a random shot of the target
    void StartCutinForFixedBust(std::shared_ptr<Character> target, float cutinTime);
    void StartCutinForFixed(engine::Vector3 cameraPosition, engine::Vector3 lookAt, float cutinTime);
    void SetCutinTime(float time) { _cutinTime = time; }
    void StopCutin();

    engine::Vector3 GetEncountPosition() const;
    engine::Vector3 GetEncountPlayerPosition() const;

    BattleMain* battle = nullptr;
    engine::Vector3 encountPosition, encountPlayerPosition; // used if `battle` is null

private:
    enum class CutinType { Bust, Side, FixedBust, Fixed };

    void StartCutin(CutinType type, std::shared_ptr<Character> target, float cutinTime);
    void CalculateNormal();
    void TurnToTarget();
    bool CalculateCutin(); // false if no cut-in is active
    void CalculateFree();
    void CalculateFixed();
    void CalcInheritParams();

    CameraMode _mode = CameraMode::Normal;
    std::shared_ptr<Character> _target;
    engine::Vector3 _prevOrgPos, _prevTgtPos; // smoothed positions of the acting character and its target
    engine::Vector3 _offsPosition{1, 2, -3}, _offsLookAt{0, 0.5f, 0}, _addLookatOffs;
    float _distRatio = 1, _distanceNormal = 3;
    bool _isDrag = false;

    CutinType _cutinType = CutinType::Bust;
    std::shared_ptr<Character> _cutinObj;
    float _cutinTime = 0; // remaining seconds
    engine::Vector3 _cutinPosition, _cutinLookAtPosition;

    bool _inherit = false; // the camera is still moving from the previous camera's posture to its own
    CameraPosture _inheritPosture;
};

} // namespace game

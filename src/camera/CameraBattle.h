#pragma once

#include "camera/CameraOrbit.h"

namespace game {

class BattleMain;
enum class BattleCameraType;

// Shows a battle in the way that the player has chosen: over the shoulder of the character whose turn it is, from round
// it as the player turns it, or from a fixed place. Over the shoulder, the battle can cut to a shot of its own.
class CameraBattle : public CameraOrbit {
public:
    enum class CameraMode { Normal = 0, Free = 1, Fixed = 2, Max = 3 };

    CameraBattle() { _distance = _distanceTarget = 7.4f; }

    CameraType GetType() const override { return CameraType::Battle; }
    void Init(BattleCameraType battleCameraType); // as a battle begins
    void Destroy();                               // forgets the battle and its characters
    void OnActive(bool isInherit, const CameraPosture& posture) override;
    void Calculate() override;

    void SetBattleCameraMode(CameraMode mode) { _mode = mode; }
    CameraMode GetBattleCameraMode() const { return _mode; }
    void ChangeBattleCameraMode(); // to the next one

    // Who acts, and on whom.
    void SetCharacter(std::shared_ptr<Character> from, std::shared_ptr<Character> to);
    const std::shared_ptr<Character>& GetActor() const { return _character; }
    const std::shared_ptr<Character>& GetTarget() const { return _target; }
    // Goes behind the character, with the pitch of `angle`.
    void InitCameraPosition(const std::shared_ptr<Character>& from, engine::Vector3 angle);

    void MoveDistanceTarget(float delta) override;
    void SetDistanceTarget(float value);

    // Over the shoulder: offsets of the camera from the character, seen towards its target, and of the look-at point
    // from the direction ahead.
    void SetOffsetPosition(engine::Vector3 offset) { _offsPosition = offset; }
    void SetOffsetLookAt(engine::Vector3 offset) { _offsLookAt = offset; }
    void SetDistRatio(float ratio); // multiplies the camera's height, from 1 to 2
    // The player looks around, by pitch and yaw. When the finger is lifted, the view goes back.
    void AddLookatOffset(engine::Vector3 offset) { _addLookatOffs += offset; }
    void SetIsDrag(bool isDrag) { _isDrag = isDrag; }

    // Shots that last so many seconds.
    void StartCutinForRandom(std::shared_ptr<Character> target, float cutinTime); // one of two that follow it
    void StartCutinForFixedBust(std::shared_ptr<Character> target, float cutinTime);
    void StartCutinForFixed(engine::Vector3 cameraPosition, engine::Vector3 lookAt, float cutinTime);
    void SetCutinTime(float time) { _cutinTime = time; }
    void StopCutin();

    engine::Vector3 GetEncountPosition() const;
    engine::Vector3 GetEncountPlayerPosition() const;

    BattleMain* battle = nullptr;
    engine::Vector3 encountPosition, encountPlayerPosition; // while there is no battle

private:
    enum class CutinType { Bust, Side, FixedBust, Fixed };

    void StartCutin(CutinType type, std::shared_ptr<Character> target, float cutinTime);
    void CalculateNormal();
    void TurnToTarget();
    bool CalculateCutin(); // false when there is none
    void CalculateFree();
    void CalculateFixed();
    void CalcInheritParams();

    CameraMode _mode = CameraMode::Normal;
    std::shared_ptr<Character> _target;
    engine::Vector3 _prevOrgPos, _prevTgtPos; // of both characters, as the view follows them
    engine::Vector3 _offsPosition{1, 2, -3}, _offsLookAt{0, 0.5f, 0}, _addLookatOffs;
    float _distRatio = 1, _distanceNormal = 3;
    bool _isDrag = false;

    CutinType _cutinType = CutinType::Bust;
    std::shared_ptr<Character> _cutinObj;
    float _cutinTime = 0; // seconds that are left
    engine::Vector3 _cutinPosition, _cutinLookAtPosition;

    bool _inherit = false; // it still comes from the last camera's posture
    CameraPosture _inheritPosture;
};

} // namespace game

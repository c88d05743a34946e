#pragma once

#include "engine/math/Matrix.h"

#include <cstdint>
#include <memory>
#include <string_view>

namespace engine {
class Camera;
class SceneObject;
} // namespace engine

namespace game {

class CameraBase;
class CameraBattle;
class CameraBlackjack;
class CameraCutscene;
class CameraField;
class CameraHousingEdit;
class CameraMining;
class CameraMotion;
class CameraRoulette;
class CameraScript;
class CameraSlot;
class CameraSnap;
class Character;
class ConfigData;
class MultiCameraPostEffectLayer;
class PostEffectLayer;
enum class CameraTalkType;
enum class Stereo3DType;

// Moves the cameras that draw the world. There is one camera object for each way of moving, and scenes choose among
// them: a base camera, such as that of the field, and over it one that plays a scene. Choosing any camera ends the one
// that lies over the base. `isInherit` lets the new one go on from where the last one was.
class CameraManager {
public:
    static engine::Camera& CreateCamera(engine::SceneObject& object);
    // On a new object that stays across scene loads; it sees nothing until its culling mask is set.
    static engine::Camera& CreateCamera(std::string_view name, std::string_view tag, float depth);

    static void Initialize(engine::Camera& main, engine::Camera& sub, engine::Camera& stereo, engine::Camera& ui);
    static void Terminate();
    static void Update(); // once a frame, after the scene

    static void SetFieldCamera(bool isInherit);
    static void SetBattleCamera(bool isInherit);
    static void SetHousingEditCamera(bool isInherit);
    static void SetRouletteCamera(bool isInherit);
    static void SetBlackjackCamera(bool isInherit);
    static void SetSlotCameta(bool isInherit);
    static void SetMiningCamera(bool isInherit);
    static void SetSnapCamera(bool isInherit);     // to take photos
    static void SetScriptCamera(bool isInherit);   // over the base
    static void SetMotionCamera(bool isInherit);   // over the base
    static void SetCutsceneCamera(bool isInherit); // over the base
    static CameraField& GetCameraField();
    static CameraBattle& GetCameraBattle();
    static CameraHousingEdit& GetCameraHousingEdit();
    static CameraRoulette& GetCameraRoulette();
    static CameraBlackjack& GetCameraBlackjack();
    static CameraSlot& GetCameraSlot();
    static CameraMining& GetCameraMining();
    static CameraSnap& GetCameraSnap();
    static CameraScript& GetCameraScript();
    static CameraMotion& GetCameraMotion();
    static CameraCutscene& GetCameraCutscene();
    // Shows whose turn it is, `from`, and whom the action is aimed at, `to`.
    static void SetBattleCameraTarget(const std::shared_ptr<Character>& from, const std::shared_ptr<Character>& to);
    static bool IsBattleCamera(); // it is the one that is seen
    static bool IsMiningCamera();
    static bool IsSnapCamera();
    static bool IsScriptCameraProcess(); // the script camera is seen and still moves

    static engine::Camera& GetCamera();
    static engine::Camera& GetUICamera();
    // Where the world was seen from in the last frame.
    static engine::Vector3 GetCameraPosition();
    static engine::Quaternion GetCameraRotation();
    static engine::Vector3 GetCameraForward();

    // Frame the character for a talk or for fishing, from where the camera is, on upright and on wide screens alike.
    // `rotation` takes the place of the character's own.
    static void CameraToTalk(float duration, CameraTalkType talkType, const Character& target);
    static void CameraToTalk(float duration, CameraTalkType talkType, const Character& target,
                             engine::Quaternion rotation);
    static void CameraToFight(float duration, CameraTalkType talkType, const Character& target,
                              engine::Vector3 fightPosition); // where the fish is
    static void CameraToFight(float duration, CameraTalkType talkType, const Character& target,
                              engine::Quaternion rotation, engine::Vector3 fightPosition);
    static void CameraToNormal(); // back to the field camera as the player had turned it

    // Which layers are drawn: Set adds some, Clear takes some away.
    static void SetCullingMask(std::int32_t mask);
    static void ClearCullingMask(std::int32_t mask = -1);
    static bool IsCullingMask(std::int32_t mask); // whether any of them is drawn
    static void SetCullingNum(std::int32_t layer) { SetCullingMask(ToMask(layer)); }
    static void ClearCullingNum(std::int32_t layer) { ClearCullingMask(ToMask(layer)); }
    static bool IsCullingNum(std::int32_t layer) { return IsCullingMask(ToMask(layer)); }
    static void SetCullingDistance(std::int32_t layer, float distance); // nothing of the layer is drawn beyond that
    static void ApplyEffectVisible(const ConfigData& config);
    static void ApplyMapVisible(const ConfigData& config);

    // How far the camera may get from where the battle began, while that is enabled.
    static void SetClipDistance(float distance);
    static float GetClipDistance();
    static void SetClipEnabled(bool enabled);
    // Steps back on upright screens, to show as much as wide ones do.
    static void SetAdjustEnabled(bool enabled);

    // Shakes whichever camera is seen; see CameraScript::PlayShake.
    static void PlayShake(float duration, float amplitudeX, float frequencyX, float amplitudeY, float frequencyY,
                          bool repeat, bool decay);
    static void StopShake();
    static void RequestShakeByConfig(std::int32_t percent); // for a hit in battle

    // Where a point is on the screen: from 0 to 1, with the distance ahead as z. Answers whether it is in the picture.
    static bool GetViewPosition(engine::Vector3 worldPosition, engine::Vector3& viewPosition);
    // The same for a place so far beside and above a character's head or hips.
    static bool GetHeadViewPosition(const Character& character, engine::Vector3& viewPosition,
                                    engine::Vector2 offset = {0, 0.5f});
    static bool GetHipViewPosition(const Character& character, engine::Vector3& viewPosition, engine::Vector2 offset);

    static void CreatePostEffectLayer(PostEffectLayer& layer);
    static void CreatePostEffectLayer(MultiCameraPostEffectLayer& layer);

    static void SetStereo3DType(Stereo3DType type);
    static Stereo3DType GetStereo3DType();
    static bool IsRenderingStereoscopic();
    static void SetEyesOffset(float offset); // half the way between the eyes

    // The device's gyroscope turns the camera. How the device is held after the first five seconds is straight ahead.
    static void ChangeGyroMode(bool enable);
    // The world as the player's character sees it, turned by the device. `solid`: a picture for each eye.
    static void ChangeVRMode(bool vr, bool solid);
    static void SetVRModeEnabled(bool enabled); // the view alone
    static void SetSolidModeEnabled(bool enabled);
    static engine::Quaternion GetGyroQuaternion(); // in the world's axes
    struct GyroView {
        engine::Quaternion rotation;
        float roll; // of the device, in degrees
    };
    static GyroView CalculateGyroCamera(engine::Vector3 baseAngle); // for cameras that go round something
    static GyroView CalculateVRCamera(engine::Quaternion heading);  // for the player's own eyes

    static bool active;           // while false the cameras stand still; scenes set it
    static bool VRModeEnabled;    // the world is seen through the character's eyes
    static bool SolidModeEnabled; // both eyes are drawn
    static bool rollEnabled;      // cameras may lean to a side; else only that of motions does

private:
    static constexpr std::int32_t ToMask(std::int32_t layer) { return static_cast<std::int32_t>(1u << (layer & 31)); }
    static void SetActiveCamera(bool isInherit, int layer, CameraBase& next);
    static void CalibrateGyro();
    static void SetDefaultAngles(engine::Vector3 angles);

    struct State;
    static std::unique_ptr<State> _state;
};

} // namespace game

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

// Controls the cameras that render the world. There is one camera object per mode. Scenes select a base camera, such as
// that of the field, and can temporarily override it with another one, for example for a cutscene. Selecting any camera
// ends the override. With `isInherit`, the new camera continues from the previous posture.
class CameraManager {
public:
    static engine::Camera& CreateCamera(engine::SceneObject& object);
    // Creates a camera on a new object that persists across scene loads. It renders nothing until its culling mask is
    // set.
    static engine::Camera& CreateCamera(std::string_view name, std::string_view tag, float depth);

    static void Initialize(engine::Camera& main, engine::Camera& sub, engine::Camera& stereo, engine::Camera& ui);
    static void Terminate();
    static void Update(); // call once per frame, after the scene was updated

    static void SetFieldCamera(bool isInherit);
    static void SetBattleCamera(bool isInherit);
    static void SetHousingEditCamera(bool isInherit);
    static void SetRouletteCamera(bool isInherit);
    static void SetBlackjackCamera(bool isInherit);
    static void SetSlotCameta(bool isInherit);
    static void SetMiningCamera(bool isInherit);
    static void SetSnapCamera(bool isInherit);     // for photo mode
    static void SetScriptCamera(bool isInherit);   // overrides the base camera
    static void SetMotionCamera(bool isInherit);   // overrides the base camera
    static void SetCutsceneCamera(bool isInherit); // overrides the base camera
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
    // Sets the acting character, `from`, and the target of its action, `to`.
    static void SetBattleCameraTarget(const std::shared_ptr<Character>& from, const std::shared_ptr<Character>& to);
    static bool IsBattleCamera(); // whether the battle camera is active
    static bool IsMiningCamera();
    static bool IsSnapCamera();
    static bool IsScriptCameraProcess(); // whether the script camera is active and still moving

    static engine::Camera& GetCamera();
    static engine::Camera& GetUICamera();
    // Returns the camera's position in the last frame.
    static engine::Vector3 GetCameraPosition();
    static engine::Quaternion GetCameraRotation();
    static engine::Vector3 GetCameraForward();

    // Move the camera from its current position, to show the character during a conversation or while fishing. Supports
    // portrait and landscape screens. `rotation` replaces the character's own.
    static void CameraToTalk(float duration, CameraTalkType talkType, const Character& target);
    static void CameraToTalk(float duration, CameraTalkType talkType, const Character& target,
                             engine::Quaternion rotation);
    static void CameraToFight(float duration, CameraTalkType talkType, const Character& target,
                              engine::Vector3 fightPosition); // position of the fish
    static void CameraToFight(float duration, CameraTalkType talkType, const Character& target,
                              engine::Quaternion rotation, engine::Vector3 fightPosition);
    static void CameraToNormal(); // returns to the field camera, which keeps its last rotation

    // Layers to render: Set adds layers, Clear removes them.
    static void SetCullingMask(std::int32_t mask);
    static void ClearCullingMask(std::int32_t mask = -1);
    static bool IsCullingMask(std::int32_t mask); // whether any of these layers is rendered
    static void SetCullingNum(std::int32_t layer) { SetCullingMask(ToMask(layer)); }
    static void ClearCullingNum(std::int32_t layer) { ClearCullingMask(ToMask(layer)); }
    static bool IsCullingNum(std::int32_t layer) { return IsCullingMask(ToMask(layer)); }
    static void SetCullingDistance(std::int32_t layer, float distance); // maximum render distance of the layer
    static void ApplyEffectVisible(const ConfigData& config);
    static void ApplyMapVisible(const ConfigData& config);

    // Maximum distance of the camera from the battle's starting point, while the limit is enabled.
    static void SetClipDistance(float distance);
    static float GetClipDistance();
    static void SetClipEnabled(bool enabled);
    // Moves the camera back on portrait screens, to show as much as on landscape screens.
    static void SetAdjustEnabled(bool enabled);

    // Shakes the active camera. See CameraScript::PlayShake.
    static void PlayShake(float duration, float amplitudeX, float frequencyX, float amplitudeY, float frequencyY,
                          bool repeat, bool decay);
    static void StopShake();
    // Shakes the camera for a hit in battle. `percent`: the strength from the player's settings.
    static void RequestShakeByConfig(std::int32_t percent);

    // Converts a world position to viewport coordinates from 0 to 1, with the depth as z. Returns whether it is
    // visible.
    static bool GetViewPosition(engine::Vector3 worldPosition, engine::Vector3& viewPosition);
    // Like GetViewPosition, for a position above a character's head or hips.
    static bool GetHeadViewPosition(const Character& character, engine::Vector3& viewPosition,
                                    engine::Vector2 offset = {0, 0.5f});
    static bool GetHipViewPosition(const Character& character, engine::Vector3& viewPosition, engine::Vector2 offset);

    static void CreatePostEffectLayer(PostEffectLayer& layer);
    static void CreatePostEffectLayer(MultiCameraPostEffectLayer& layer);

    static void SetStereo3DType(Stereo3DType type);
    static Stereo3DType GetStereo3DType();
    static bool IsRenderingStereoscopic();
    static void SetEyesOffset(float offset); // half the distance between the eyes

    // Rotates the camera by the device's gyroscope. The orientation after the first five seconds becomes straight
    // ahead.
    static void ChangeGyroMode(bool enable);
    // First-person view, rotated by the device. `solid`: render one image per eye.
    static void ChangeVRMode(bool vr, bool solid);
    static void SetVRModeEnabled(bool enabled); // switches only the first-person view
    static void SetSolidModeEnabled(bool enabled);
    static engine::Quaternion GetGyroQuaternion(); // in world space
    struct GyroView {
        engine::Quaternion rotation;
        float roll; // of the device, in degrees
    };
    static GyroView CalculateGyroCamera(engine::Vector3 baseAngle); // for orbiting cameras
    static GyroView CalculateVRCamera(engine::Quaternion heading);  // for the first-person view

    static bool active;           // set by scenes; while false, the cameras don't move
    static bool VRModeEnabled;    // first-person view
    static bool SolidModeEnabled; // both eyes are rendered
    static bool rollEnabled;      // allows cameras to roll; the motion camera always can

private:
    static constexpr std::int32_t ToMask(std::int32_t layer) { return static_cast<std::int32_t>(1u << (layer & 31)); }
    static void SetActiveCamera(bool isInherit, int layer, CameraBase& next);
    static void CalibrateGyro();
    static void SetDefaultAngles(engine::Vector3 angles);

    struct State;
    static std::unique_ptr<State> _state;
};

} // namespace game

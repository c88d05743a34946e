#pragma once

#include "core/command/CommandContainer.h"
#include "core/const/CharacterTypes.h"
#include "core/sound/Lipsync.h"
#include "core/util/Language.h"
#include "cutscene/CutsceneLookAtIKContext.h"
#include "cutscene/lve/LVEPlayer.h"
#include "platform/animation/VectorAnimationCurve.h"

#include <array>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {
class Transform;
}

namespace game {

class Character;
class ICommand;
class IEffect;
class IResource;
class MorphTarget;
class SaveData;
enum class CharacterStateId;

// A pack of voice files for a cutscene. Lines that it doesn't contain are loaded separately.
struct CutsceneVoicePack {
    Language language = Language::Japanese; // Max: no voices
    std::string name;                       // file name
    std::shared_ptr<IResource> voice, lipsync;
};

// A character or object in a cutscene, created for it or borrowed from the field. The script calls the functions for
// its movement, view direction, speech and emotions, which then run over several frames. A new command replaces the
// running one of the same kind. Each effect is attached to a CutsceneChara of its own, which has no model.
//
// Borrowed characters are restored to their previous state.
class CutsceneChara {
public:
    CutsceneChara(std::shared_ptr<Character> target, std::int32_t id, bool bind, bool realtimeMovie,
                  const SaveData& saveData, CutsceneVoicePack voicePack);
    ~CutsceneChara();
    CutsceneChara(const CutsceneChara&) = delete;
    // Releases its resources, and restores a character borrowed from the field. If the character was created for the
    // cutscene, the caller must remove it.
    void Destroy();

    void Update(float deltaTime);
    bool IsReady() const; // all its resources are loaded
    bool IsAlive() const; // false if the field has removed the character
    bool IsBind() const { return _bind; }
    std::int32_t GetId() const { return _id; }
    const std::shared_ptr<Character>& GetTarget() const { return _target; }
    GenderType GetGender() const;
    void SetEffect(IEffect& effect);
    IEffect* GetEffect() const; // null if no effect is attached

    // Positions are in the field's coordinates, angles in degrees, and all durations in seconds.
    void SetPosition(engine::Vector3 position);
    void MoveTo(float duration, engine::Vector3 position);
    void SetRotation(engine::Vector3 angles);
    void RotationTo(float duration, engine::Vector3 angles);
    void SetScale(float scale);
    void LookAt(float duration, float x, float z);
    void WalkTo(float duration, engine::Vector3 position);
    void RunTo(float duration, engine::Vector3 position);
    void TurnLeftTo(float duration, float y);
    void TurnRightTo(float duration, float y);
    void SetVisible(bool visible);
    void SetLightProbeEnabled(bool enabled);
    void SetGroundCollisionEnabled(bool enabled);
    // Whether to move the character vertically, so that the eyes of all characters are at the same height.
    void SetHeightAdjustEnabled(bool enabled) { _heightAdjustEnabled = enabled; }
    void AttachForCharaBoneByName(CutsceneChara& chara, const std::string& boneName);
    void Detach();

    // Head movement. The angles are only used without a target.
    void SetLookAtIKEnabled(bool enabled);
    void SetLookAtIKByCharaHead(CutsceneChara& chara);
    void SetLookAtIKByCharaBreast(CutsceneChara& chara);
    void SetLookAtIKByCamera();
    void SetLookAtIKByNull(float x, float y);
    void LookAtIKCharaHeadTo(float duration, CutsceneChara& chara);
    void LookAtIKCharaBreastTo(float duration, CutsceneChara& chara);
    void LookAtIKCameraTo(float duration);
    void LookAtIKNullTo(float duration, float x, float y);
    void AddLookAtIKAnimation(float time, float duration, float x, float y);
    void ClearLookAtIKAnimation() { _lookAtIKContext.Clear(); }
    void PlayLookAtIKAnimationTo();

    // The eyes: values from -100 to 100, positive to the right and down.
    void AddEyeDirectionAnimation(float time, std::int32_t x, std::int32_t y);
    void ClearEyeDirectionAnimation() { _eyeDirectionCurve.Clear(); }
    void PlayEyeDirectionAnimationBy();

    void PlayVoice(const std::string& filename);
    void PlaySwitchVoice(const std::string& filename); // plays the variant for the character's gender and voice type
    void StopVoice();
    bool IsPlayVoice() const; // true until the mouth has closed

    void LoadMotion(const std::string& filename) { LoadMotion(filename, 0); }
    void PlayMotion(const std::string& name, float blendTime);
    void PlayMotionByGroup(std::int32_t group);

    void LoadLVEPose(const std::string& filename);
    void LoadLVEPoseAnimation(const std::string& filename);
    void LoadLVEFacial(const std::string& filename);
    void LoadLVEEmotion(const std::string& filename);
    void SetLVEEmotion(std::int32_t emotionId);
    void SetSwitchLVEEmotion(std::int32_t maleEmotionId, std::int32_t femaleEmotionId);
    void ResetLVE();

private:
    enum CommandTag : std::int32_t {
        Position = 1,
        Rotation = 2,
        LookAtIK = 3,
        EyeDirection = 4,
        Voice = 5,
        Motion = 6
    };
    enum MorphType : std::size_t { MouthA, MouthI, MouthU, EyeLeft, EyeRight, EyeUp, EyeDown };
    class CharaMoveToCommand;
    class CharaWalkToCommand;
    // The state of a character before the cutscene. Characters that belong to the field are restored to it afterwards.
    struct Before {
        CharacterStateId state;
        engine::Ref<engine::Transform> parent;
        engine::Vector3 position;
        engine::Quaternion rotation;
        float scale;
        bool hasGroundCollision;
        bool isVisible = true, hasLookAtIK = false, doesBlink = false; // read from the model once it is loaded
    };

    // Returns a command that runs until `isWaiting`, which is called once a frame, returns false.
    static std::shared_ptr<ICommand> MakeWaitCommand(std::function<bool()> isWaiting);
    void Run(CommandTag tag, const std::shared_ptr<ICommand>& command); // replaces the running command with this tag
    void RemoveCommand(CommandTag tag) { _commandContainer.RemoveByTag(tag); }
    void Place(engine::Vector3 position);
    void GoTo(std::int32_t groupId, float duration, engine::Vector3 position);
    void SetUpFace();
    void UpdateLookAtIK();
    void BlendLookAtIK(float duration);
    bool UpdateLookAtIKAnimation(); // returns false when finished
    engine::Vector2 GetEyeDirection() const;
    void SetEyeDirection(engine::Vector2 direction);
    void UpdateLipsync(float deltaTime);
    void StartVoice(const IResource& lipsync, const std::string& lipsyncName);
    void PlayGroup(std::int32_t group);
    ModelObject* GetModel() const; // null if the character has no model yet
    std::shared_ptr<IResource> Load(const std::string& filename);
    void LoadMotion(const std::string& filename, std::int32_t layer);
    void AddClips(const IResource& resource, std::int32_t layer);
    void LoadLVE(const std::string& filename, void (LVEPlayer::*load)(const engine::Asset* resource));
    void GiveBack();
    void ResetFace();

    std::shared_ptr<Character> _target;
    std::int32_t _id;
    bool _bind;
    bool _realtimeMovie;
    const SaveData& _saveData;
    CutsceneVoicePack _voicePack;
    Before _before;
    bool _isDestroyed = false;

    engine::Ref<ModelObject> _modelObject; // the model whose face is initialised
    bool _supportLVE = false;              // the model is a human
    std::vector<MorphTarget> _morphs;      // by MorphType; may be empty
    Lipsync _lipsync;
    std::int32_t _voiceId = 0;
    bool _lipsyncPlay = false;
    float _lipsyncTimer = 0; // seconds until the mouth must be closed
    std::vector<std::shared_ptr<IResource>> _resources;
    int _loadingMotions = 0;
    std::vector<std::string> _clips; // names of the clips added to the model
    bool _hasPlayed = false;         // has played an animation
    LVEPlayer _lvePlayer;
    CutsceneLookAtIKContext _lookAtIKContext;
    CommandContainer _commandContainer;
    Vector2AnimationCurve _eyeDirectionCurve;
    engine::Ref<IEffect> _effect;
    bool _heightAdjustEnabled = false;
};

} // namespace game

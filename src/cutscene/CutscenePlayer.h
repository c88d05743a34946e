#pragma once

#include "core/command/CommandContainer.h"
#include "core/message/Message.h"
#include "core/script/LuaScript.h"
#include "core/state/IScene.h"
#include "core/util/Notification.h"
#include "cutscene/CutsceneChara.h"
#include "cutscene/CutsceneMode.h"
#include "cutscene/CutsceneResourceLoader.h"
#include "engine/math/Vector.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {
class RawImage;
}

namespace game {

class CutsceneScriptLoadTask;
class FieldMain;
class ICharacterAvatarData;
class LegacyUIBackLogBoard;
class LegacyUICanvasAutorotation;
class LegacyUIMessageWindow;
class LegacyUIRawImageButton;
class UIFade;
class UIFieldQuestTitle;
class UIPopupWindow;
class UITalkWindow;
class UIWebView;
enum class CutsceneFlag;
enum class UIFieldQuestTitleType;
enum class VisibleHeadAccessoryType;
struct CharacterData;
struct FieldContext;

// Plays cutscenes in the field, one at a time. Each is a Lua script, which runs until it waits for something: a
// message, a choice, a file, or a delay. The player can skip it, enable auto mode, and open a log of the dialogue.
//
//   player.LoadCutsceneScript("op_01", CutsceneFlag::None);
//   ...
//   player.Update(); // once a frame
//   if (!player.IsRun())
//       result = player.GetScriptResult(0);
//
// Scripts call the functions below through CutsceneScriptCommands. Source files: CutscenePlayer.cpp (control flow),
// …Messages.cpp (dialogue and choices), …Stage.cpp (images, sounds, effects and camera), …Characters.cpp.
class CutscenePlayer final : public IScene {
public:
    explicit CutscenePlayer(FieldMain& field);
    ~CutscenePlayer() override;

    void LoadCutsceneScript(const std::string& filename, CutsceneFlag flags);
    void Update() override;
    bool IsRun() const { return _state != StateId::None; }
    bool IsFinished() override { return !IsRun(); }
    void Destroy() override { EndCutscene(); } // ends the cutscene immediately
    // The return values of the last script, until the next one starts.
    std::int32_t GetScriptResultCount() const;
    const LuaValue& GetScriptResult(std::int32_t index) const;

    void Skip();
    bool IsSkipMode() const { return _skipMode; }
    void SetAutoMode(bool autoMode); // messages continue automatically
    void ToggleAutoMode();           // also applies to later cutscenes
    bool IsAutoMode() const { return _autoMode; }
    // Null if the ID is unknown, or if the field has removed the character.
    CutsceneChara* GetChara(std::int32_t charaId);

    // ---- functions for scripts
    void SetCutsceneMode(CutsceneMode mode);
    std::int32_t GetPlatform() const { return 3; } // Android
    void Wait(float waitTime);
    void WaitLoadingResource();
    void MapChange(std::int32_t mapId);

    void ShowMessageWindow();
    void HideMessageWindow();
    void ShowNarrationMessageWindow() { ShowNarration(true); }
    void HideNarrationMessageWindow() { ShowNarration(false); }
    void PlayMessage(std::int32_t messageId);
    void PlayNarrationMessage(std::int32_t messageId);
    void CharaPlaySwitchMessage(std::int32_t charaId, std::int32_t maleMessageId, std::int32_t femaleMessageId);
    void PlayerPlaySwitchMessage(std::int32_t maleMessageId, std::int32_t femaleMessageId);
    void PartnerPlaySwitchMessage(std::int32_t maleMessageId, std::int32_t femaleMessageId);
    void PlayerAndPartnerPlaySwitchMessage(std::int32_t maleMaleMessageId, std::int32_t maleFemaleMessageId,
                                           std::int32_t femaleMaleMessageId, std::int32_t femaleFemaleMessageId);
    void SetNameplate(std::int32_t nameId);
    void SetPartnerNameplate();
    void CharaSetNameplate(std::int32_t charaId);
    void HideNameplate() { SetNameplate(std::string()); }
    void AddChoice(std::int32_t messageId);
    void ShowChoices();
    void ShowQuestTitle(std::int32_t questId, UIFieldQuestTitleType questTitleType);
    void ShowWebView(const std::string& url);
    void ShowLocalizeWebView(const std::string& name, std::int32_t httpMethod);

    // These fade the whole screen, or only the 3D world.
    void FadeIn(float duration);
    void FadeOut(float duration, engine::Color32 to);
    void FadeInFor3D(float duration);
    void FadeOutFor3D(float duration, engine::Color32 to);
    void LoadImage(std::int32_t imageId, const std::string& filename);
    void LoadLocalizeImage(std::int32_t imageId, const std::string& filename);
    void ImageColorTo(std::int32_t imageId, float duration, engine::Color32 color);
    void LoadBGM(std::int32_t bgmId);
    void LoadFieldBGM();
    void PlayBGM(std::int32_t bgmId);
    void PlayFieldBGM();
    void StopBGM();
    void LoadSE(std::int32_t seId);
    void PlaySE(std::int32_t seId);
    void LoadVoice(const std::string& filename);
    void LoadVoicePack(const std::string& filename); // not used by characters that already exist
    void PlayVoice(const std::string& filename);     // voice of a speaker who isn't visible
    void SetDoFEnabled(bool enabled);
    void SetDoFFocalLength(float length);
    void SetCameraMotionBlurEnabled(bool enabled);
    void LoadEffect(std::int32_t charaId, const std::string& filename);
    void LoadLocalizeEffect(std::int32_t charaId, const std::string& filename);
    void EffectPlay(std::int32_t charaId) { ShowEffect(charaId, true); }
    void EffectStop(std::int32_t charaId) { ShowEffect(charaId, false); }

    // There is a separate camera for each orientation. `screenOrientation`: 1 for portrait.
    void CameraSetPositionWithScreenOrientation(std::int32_t cameraId, engine::Vector3 position,
                                                std::int32_t screenOrientation);
    void CameraMoveToWithScreenOrientation(std::int32_t cameraId, float duration, engine::Vector3 position,
                                           std::int32_t screenOrientation);
    void CameraSetLookAtPositionWithScreenOrientation(std::int32_t cameraId, engine::Vector3 lookAt,
                                                      std::int32_t screenOrientation);
    void CameraLookAtMoveToWithScreenOrientation(std::int32_t cameraId, float duration, engine::Vector3 lookAt,
                                                 std::int32_t screenOrientation);
    void CameraSetPanWithScreenOrientation(std::int32_t cameraId, float x, float y, float distance,
                                           std::int32_t screenOrientation);
    void CameraPanByWithScreenOrientation(std::int32_t cameraId, float duration, float x, float y, float distance,
                                          std::int32_t screenOrientation);
    void CameraSetOneShotByCharaWithScreenOrientation(std::int32_t cameraId, std::int32_t targetId, float distance,
                                                      float offsetY, std::int32_t screenOrientation);
    void CameraLoadMotion(const std::string& filename);
    void CameraPlayMotion(const std::string& motionName);

    void CreatePlayer(std::int32_t charaId);
    void CreatePartner(std::int32_t charaId);
    void CreateChara(std::int32_t charaId, std::int32_t coordinateId);
    void CreateGimmick(std::int32_t charaId, const std::string& filename);
    void CreateNpcPc(std::int32_t charaId, std::int32_t coordinateId, std::int32_t nameId, std::int32_t npcPcIndex);
    void CreateWeapon(std::int32_t charaId, std::int32_t weaponId, std::int32_t weaponIndex, bool weaponAttach);
    void CreateAccessory(std::int32_t charaId, std::int32_t accessoryId, std::int32_t accessoryIndex);
    void CreateHumanHand(std::int32_t charaId, std::int32_t handId);
    void BindPlayer(std::int32_t charaId);
    void BindPartner(std::int32_t charaId);
    void BindNpc(std::int32_t charaId, std::int32_t npcId);
    void BindGimmick(std::int32_t charaId, std::int32_t gimmickId);
    void CharaSetPositionFromChara(std::int32_t charaId, engine::Vector3 offset, std::int32_t targetId);
    void CharaSetPositionFromPlayer(std::int32_t charaId, engine::Vector3 offset);
    void CharaSetRotationFromPlayer(std::int32_t charaId, engine::Vector3 angles);
    void CharaLookAtByCamera(std::int32_t charaId, float duration);

private:
    enum class StateId {
        None = 0,
        Load = 1,
        Init = 2,
        Run = 3,
        Wait = 4,
        WaitMessage = 5,
        WaitNarrationMessage = 6,
        WaitChoice = 7,
        WaitQuestTitle = 8,
        WaitWebView = 9,
        WaitLoadingResource = 10,
        WaitLoadingMap = 11,
        Skip = 12,
        RestoreMap = 13,
    };
    struct ImageObject {
        std::int32_t imageId;
        engine::Ref<engine::RawImage> graphic;
    };
    class GraphicColorToCommand;
    using CharacterPtr = std::shared_ptr<Character>;

    static constexpr float FadeDuration = 0.5f;           // seconds
    static constexpr float minAutoMessageWaitTime = 1.0f; // seconds that a message stays after its voice

    void UpdateState(float deltaTime);
    void UpdateLoad();
    void UpdateRun();
    bool IsInterruptible() const;
    bool UpdateLoading(float deltaTime); // returns true when everything is loaded, or has failed
    void StartLoadingResource(StateId state);
    void FinishLoadingMap();
    void EndCutsceneOrRestoreMap();
    void EndCutscene();
    void BeginStage(bool hasFade);
    void ClearStage();
    const FieldContext& GetContext() const;

    // Buttons
    void CreatePlayerUI();
    void DestroyPlayerUI();
    void UpdateInput();
    void OpenSkipAlert();
    void CloseSkipAlert(); // does nothing if the prompt isn't open
    void UpdateBackLog();
    void SetEnableControl(bool enabled);
    void Resize();

    // Messages
    void CreateMessageWindow();
    void CreateNarrationWindow(const std::shared_ptr<engine::Asset>& asset);
    void DestroyMessageWindow();
    void ShowNarration(bool show);
    void UpdateMessage(float deltaTime, bool isDecided, bool isShown);
    void SetNameplate(const std::string& msg);
    const std::string& GetMessage(std::int32_t messageId) const { return _message.GetMessage(messageId); }
    void LogMessage(std::int32_t messageId, bool narration);
    void UpdateChoice();
    std::string GetRandomNpcPcName() const;
    void OpenWebView();
    void DestroyWebView();

    // Images, sounds and effects
    void StopVoices();
    bool IsPlayVoice() const;
    std::string GetVoicePath(const std::string& filename) const;
    engine::RawImage* FindImage(std::int32_t imageId) const; // null if the ID is unknown
    engine::RawImage& CreateImage(std::int32_t imageId);
    void ShowEffect(std::int32_t charaId, bool show);
    std::int32_t GetFieldBGM() const; // 0 if the current map has no music

    // Characters
    CutsceneChara* AddChara(std::int32_t charaId, std::shared_ptr<ICharacterAvatarData> avatar,
                            const std::string& name);
    CutsceneChara* RegisterChara(const CharacterPtr& character, std::int32_t charaId, bool bind);
    void CreateOwn(std::int32_t charaId, const CharacterData& data, VisibleHeadAccessoryType visibleType);

    FieldMain& _field;
    StateId _state = StateId::None;
    CutsceneMode _cutsceneMode = CutsceneMode::Exit;
    std::unique_ptr<CutsceneScriptLoadTask> _scriptResource, _cutsceneMessageResource; // null unless loading
    std::unique_ptr<LuaScript> _script;                                                // null when idle
    std::vector<LuaValue> _scriptArgs;   // arguments for resuming the script
    std::vector<LuaValue> _scriptResult; // whether the script succeeded, followed by its return values
    Message _message;
    float _waitTime = 0, _autoWaitTime = 0;       // seconds
    float _loadingTime = 0, _vainLoadingTime = 0; // seconds: total loading time, and time without any download
    std::int32_t _skippedSteps = 0;
    bool _skipMode = false, _autoMode = false, _logMode = false;
    std::int32_t _prevMapId = 0; // ID of the map that the cutscene shows; 0 before SetCutsceneMode()

    std::unique_ptr<LegacyUIRawImageButton> _skipButton, _autoButton, _logButton; // null unless a cutscene is running
    std::unique_ptr<LegacyUIBackLogBoard> _backLogBoard;
    std::shared_ptr<UIPopupWindow> _skipAlert; // null unless open

    std::shared_ptr<UITalkWindow> _messageWindow;
    engine::Ref<LegacyUIMessageWindow> _narrationMessageWindow;
    std::string _lastNamePlate;
    std::shared_ptr<UIPopupWindow> _alert; // shows the choices
    std::shared_ptr<UIFieldQuestTitle> _questTitle;
    std::shared_ptr<UIWebView> _webView;
    std::shared_ptr<UIFade> _fadeFor3D;
    Notification<LegacyUICanvasAutorotation&>::Listener _resizeListener;

    CutsceneResourceLoader _resources;
    std::vector<std::unique_ptr<CutsceneChara>> _charas;
    CommandContainer _commandContainer;
    std::vector<ImageObject> _images;
    std::vector<std::int32_t> _seIds, _voiceIds;
    CutsceneVoicePack _voicePack;
};

} // namespace game

/*
 * Runs a cutscene as a state machine around one Lua coroutine. LoadCutsceneScript() starts two
 * load tasks, UpdateLoad() turns them into a script and its messages, and the Init state builds
 * the buttons. From then on, Update() resumes the script in the Run state; a function that the
 * script calls may set a waiting state, which returns to Run once its condition is met. When the
 * coroutine dies or fails, the field's map is reloaded if the cutscene had replaced it, and
 * EndCutscene() tears down the script, the stage and the buttons, in that order.
 */
#include "cutscene/CutscenePlayer.h"

#include "camera/CameraCutscene.h"
#include "camera/CameraManager.h"
#include "camera/posteffect/PostEffectLayerUtil.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/asset/AssetManager.h"
#include "core/const/GameConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/SoundManager.h"
#include "cutscene/CutsceneScriptCommands.h"
#include "cutscene/CutsceneScriptLoadTask.h"
#include "cutscene/LegacyUIBackLogBoard.h"
#include "data/master/MasterDatas.h"
#include "data/master/event/MasterCutsceneData.h"
#include "data/master/map/MasterMapData.h"
#include "data/player/KeyConfig.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/app/Time.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "field/FieldMain.h"
#include "field/MapManager.h"
#include "field/housing/HousingManager.h"
#include "field/hud/UIFieldQuestTitle.h"
#include "platform/effect/EffectManager.h"
#include "platform/effect/IEffect.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/media/UIWebView.h"
#include "ui/panel/menu/UIFade.h"
#include "ui/panel/message/UITalkWindow.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/widgets/LegacyUICanvasAutorotation.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/window/LegacyUIMessageWindow.h"

#include <algorithm>
#include <ranges>
#include <utility>

namespace game {
namespace {

constexpr std::int32_t kSkipTitle = 5602, kSkipText = 5603, kAutoCaption = 5604; // message IDs in the field's table
constexpr float kLoadingLimit = 10; // seconds until the scene continues without a file, and until a load can be skipped
// Maximum number of times that a skipped script is resumed. No scene needs more, but a script could run endlessly.
constexpr std::int32_t kSkippedSteps = 2000;

// Name of the Lua function that UpdateLoad() registers as coroutine 0, the one that UpdateRun()
// resumes.
constexpr const char* kEntryFunction = "CutsceneOnStart";

} // namespace

CutscenePlayer::CutscenePlayer(FieldMain& field) : _field(field) {}
// The teardown calls into the field, so the field must outlive the player. Without a running
// cutscene this does nothing.
CutscenePlayer::~CutscenePlayer() { EndCutscene(); }

const FieldContext& CutscenePlayer::GetContext() const { return _field.fieldContext; }

// A script like "op_01" may be in a pack for all scripts that begin with "op_".
void CutscenePlayer::LoadCutsceneScript(const std::string& filename, CutsceneFlag flags) {
    // A cutscene that is still running is torn down first, so that its stage, skip mode and load
    // tasks don't leak into the new one.
    EndCutscene();
    const SaveData& saveData = *GetContext().saveData;
    const bool isOwnLanguage =
        static_cast<std::int32_t>(flags) & static_cast<std::int32_t>(CutsceneFlag::PlayVoiceCurrentLanguage);
    _voicePack.language =
        isOwnLanguage ? SaveData::GetSystemLanguageToLanguage(saveData.currentSystemLanguage) : Language::Japanese;

    // With "op_01", the underscore is at index 2, so substr(0, 3) gives "op_": the pack is folder
    // + "op_cutscene_pack" and the asset in it is folder + "op_01.lua". A name without an
    // underscore, like "intro", is requested directly as folder + "intro.lua", with an empty
    // second argument.
    const std::size_t underscore = filename.find('_');
    const auto load = [&](const std::string& folder, const std::string& assetName) {
        if (underscore == std::string::npos)
            return std::make_unique<CutsceneScriptLoadTask>(folder + assetName, "", assetName);
        return std::make_unique<CutsceneScriptLoadTask>(folder + filename.substr(0, underscore + 1) + "cutscene_pack",
                                                        folder + assetName, assetName);
    };
    _scriptResource = load(std::string(GameConstant::AssetCutsceneScriptPath), filename + ".lua");
    _cutsceneMessageResource = load(saveData.GetLanguagePath(GameConstant::AssetMessagePath, ""), filename + ".msg");
    // EndCutscene() leaves the results alone so that callers can read them once IsRun() is false.
    // They are dropped here, when the next script starts.
    _scriptResult.clear();
    _state = StateId::Load;
}

// The first element is the success flag, so four elements mean three return values. The cast comes
// before the subtraction: for an empty vector, an unsigned 0 - 1 would wrap around, while the
// signed -1 is raised to 0.
std::int32_t CutscenePlayer::GetScriptResultCount() const {
    return std::max(static_cast<std::int32_t>(_scriptResult.size()) - 1, 0);
}
// Index 0 reads element 1, past the success flag. An index equal to GetScriptResultCount() or
// above makes at() throw std::out_of_range.
const LuaValue& CutscenePlayer::GetScriptResult(std::int32_t index) const {
    return _scriptResult.at(static_cast<std::size_t>(index) + 1);
}

void CutscenePlayer::Update() {
    if (!IsRun())
        return;
    const float deltaTime = engine::Time::GetDelta();
    UpdateState(deltaTime);
    // UpdateState() may have ended the cutscene, which destroys the characters and the buttons
    // that the rest of this function works on.
    if (!IsRun())
        return;
    for (const std::unique_ptr<CutsceneChara>& chara : _charas)
        chara->Update(deltaTime);
    _commandContainer.Update();
    // Only the input is held back here. The states above keep advancing while the log is open, and
    // UpdateBackLog() must still run, since it is what resets _logMode.
    if (!_skipMode && !_logMode)
        UpdateInput();
    UpdateBackLog();
}

void CutscenePlayer::UpdateState(float deltaTime) {
    switch (_state) {
        case StateId::None:
            return;
        case StateId::Load:
            return UpdateLoad();
        case StateId::Init:
            // SetAutoMode() changes the auto button, so the buttons must be created first. The
            // script is first resumed on the next update.
            CreatePlayerUI();
            SetAutoMode(GetContext().saveData->configData.IsAutoCutScene());
            _state = StateId::Run;
            return;
        case StateId::Run:
            return UpdateRun();
        case StateId::Wait:
            // Time left over isn't carried on, and the script resumes one update after the state
            // changes. Even Wait(0) therefore takes a while: the script calls it in update 1,
            // update 2 returns to Run, and update 3 resumes the script.
            _waitTime -= deltaTime;
            if (_waitTime <= 0)
                _state = StateId::Run;
            return;
        case StateId::WaitMessage:
            return UpdateMessage(deltaTime, _messageWindow->getPushedButton(), true);
        case StateId::WaitNarrationMessage:
            return UpdateMessage(deltaTime, _narrationMessageWindow->IsDecided(),
                                 _narrationMessageWindow->IsFinishedMessage());
        case StateId::WaitChoice:
            return UpdateChoice();
        case StateId::WaitQuestTitle:
            if (!_questTitle->IsFinished())
                return;
            // The member is cleared before the title is destroyed, so ClearStage() won't destroy
            // it a second time.
            std::exchange(_questTitle, nullptr)->setDestroyImmediately();
            _state = StateId::Run;
            return;
        case StateId::WaitWebView:
            if (!_webView->getPushedCloseButton())
                return;
            DestroyWebView();
            _state = StateId::Run;
            return;
        case StateId::WaitLoadingResource:
            if (!UpdateLoading(deltaTime))
                return;
            GetContext().saveData->configData.PopFrameRateForLoadRequest();
            _state = StateId::Run;
            return;
        case StateId::WaitLoadingMap:
            // Counted so that IsInterruptible() can allow a skip when a map takes too long. Unlike
            // UpdateLoading(), this state has no time limit of its own.
            _loadingTime += deltaTime;
            if (!GetContext().mapManager->IsReady())
                return;
            FinishLoadingMap();
            _state = StateId::Run;
            return;
        case StateId::Skip:
            // The script resumes only when the fade has finished, so that the fast-forwarded scene
            // stays hidden behind it.
            if (!GetContext().fade->IsPlaying())
                _state = StateId::Run;
            return;
        case StateId::RestoreMap:
            if (!GetContext().mapManager->IsReady())
                return;
            FinishLoadingMap();
            // MapChange() has hidden the room for the other map. The stage is cleared only now,
            // when the field's map is ready again.
            GetContext().housingManager->ShowRoom(true);
            return EndCutscene();
    }
}

// Script

void CutscenePlayer::UpdateLoad() {
    // Both tasks are updated before the test. Joining the two calls with && would leave the
    // messages waiting until the script has loaded.
    const bool hasScript = _scriptResource->Update(), hasMessages = _cutsceneMessageResource->Update();
    if (!hasScript || !hasMessages)
        return;
    const auto script = std::exchange(_scriptResource, nullptr);
    const auto messages = std::exchange(_cutsceneMessageResource, nullptr);
    // Set before any script code runs, and cleared again in EndCutscene().
    CutsceneScriptSingleton::instance = this;
    _message.Load(messages->GetResource().get());
    _script = std::make_unique<LuaScript>();
    try {
        // The order matters: the coroutine package and the commands must exist before the script
        // text executes, and the text must have executed before its entry function can be
        // registered.
        _script->Create();
        _script->LoadCoroutinePackage2();
        _script->SetRegister(CutsceneScriptCommands::Commands);
        _script->ExecuteString(script->GetResource().get());
        _script->CP2_RegistCoroutine(0, kEntryFunction);
    } catch (const LuaError&) { // a script without an entry function ends immediately
    }
    _state = StateId::Init;
}

void CutscenePlayer::UpdateRun() {
    // Because of the short circuit, resumes are counted only in skip mode. The script gets 2000 of
    // them, and the next attempt ends the cutscene instead.
    if (_skipMode && ++_skippedSteps > kSkippedSteps)
        return EndCutsceneOrRestoreMap();
    try {
        // The arguments are taken out of the member, so they are passed to one resume and not
        // repeated at the next. Functions that the script calls during the resume may change
        // _state.
        std::vector<LuaValue> result = _script->CP2_ResumeCoroutine(0, std::exchange(_scriptArgs, {}));
        // The coroutine has merely yielded. The state that its calls have set stays in force, and
        // if they set none, the script resumes at the next update. Values that it yields are
        // discarded.
        if (!_script->CP2_IsDeadCoroutine(0))
            return;
        _scriptResult = std::move(result);
    } catch (const LuaError&) { // the script has exceeded its memory limit
    }
    EndCutsceneOrRestoreMap();
}

void CutscenePlayer::Wait(float waitTime) {
    _waitTime = waitTime;
    _state = StateId::Wait;
}

void CutscenePlayer::WaitLoadingResource() { StartLoadingResource(StateId::WaitLoadingResource); }

// The frame rate pushed here is popped when the waiting state finishes, or by EndCutscene() if the
// cutscene stops earlier.
void CutscenePlayer::StartLoadingResource(StateId state) {
    ResourceManager::StartProgress();
    ConfigData::PushFrameRateForLoadRequest();
    _loadingTime = _vainLoadingTime = 0;
    _state = state;
}

bool CutscenePlayer::UpdateLoading(float deltaTime) {
    // Characters are checked as well as files, since a character may not be ready although no file
    // is pending.
    if (_resources.IsEmpty() && std::ranges::all_of(_charas, [](const auto& chara) { return chara->IsReady(); }))
        return true;
    _loadingTime += deltaTime;
    // A running request resets this timer, so only 10 seconds in a row without one count as
    // failure: after 9 idle seconds, one update with a request starts again from 0. A slow
    // download is thus never abandoned here, but _loadingTime keeps growing and lets the player
    // skip it.
    _vainLoadingTime = AssetManager::GetRequestCount() > 0 ? 0 : _vainLoadingTime + deltaTime;
    return _vainLoadingTime >= kLoadingLimit;
}

void CutscenePlayer::MapChange(std::int32_t mapId) {
    const FieldContext& context = GetContext();
    // For the map already shown or an unknown ID the state doesn't change, so the script continues
    // without waiting.
    if (mapId == _prevMapId || !context.masterDatas->masterMapData->GetById(mapId))
        return;
    _prevMapId = mapId;
    context.mapManager->Load(mapId, context.GetCurrentDayNightTime(), *context.masterDatas);
    // The field's objects and room are only visible on their own map.
    for (const auto& character : context.characterManager->characters)
        if (character->IsGimmick())
            character->SetActive(mapId == context.mapManager->mapId);
    context.housingManager->ShowRoom(mapId == context.mapManager->mapId);
    StartLoadingResource(StateId::WaitLoadingMap);
}

// Shared end of WaitLoadingMap and RestoreMap, to be called only once the map manager is ready.
void CutscenePlayer::FinishLoadingMap() {
    const ConfigData& config = GetContext().saveData->configData;
    config.PopFrameRateForLoadRequest();
    GetContext().mapManager->ApplyRenderSetting(config);
    GetContext().mapManager->DestroyMap();
}

// End of the cutscene

void CutscenePlayer::EndCutsceneOrRestoreMap() {
    CloseSkipAlert();
    const FieldContext& context = GetContext();
    const std::int32_t mapId = context.mapManager->mapId;
    // 0 means that no mode was set and no map was loaded. If the field is on map 12 and the
    // cutscene moved to map 30, _prevMapId is 30, so map 12 is loaded again and the cutscene ends
    // from the RestoreMap state.
    if (_prevMapId == 0 || _prevMapId == mapId)
        return EndCutscene();
    _prevMapId = 0;
    context.mapManager->Load(mapId, context.GetCurrentDayNightTime(), *context.masterDatas);
    StartLoadingResource(StateId::RestoreMap);
}

void CutscenePlayer::EndCutscene() {
    // The state becomes None before the teardown, so a repeated or nested call returns here, and
    // code called during the teardown already sees IsRun() as false.
    if (std::exchange(_state, StateId::None) == StateId::None)
        return;
    _script.reset();
    _scriptArgs.clear();
    _message.Destroy();
    _cutsceneMessageResource.reset();
    _scriptResource.reset();
    _skipMode = _logMode = false;
    _skippedSteps = 0;
    SetCutsceneMode(CutsceneMode::Exit);
    _prevMapId = 0;
    SetCameraMotionBlurEnabled(false);
    SetDoFEnabled(false);
    GetContext().saveData->configData.PopFrameRateForLoadRequest(); // the cutscene may have ended while loading
    CutsceneScriptSingleton::instance = nullptr;
    DestroyPlayerUI();
}

void CutscenePlayer::SetCutsceneMode(CutsceneMode mode) {
    const CutsceneMode before = std::exchange(_cutsceneMode, mode);
    switch (mode) {
        case CutsceneMode::Exit:
            ClearStage();
            // EndCutscene() passes Exit even if the script never chose a mode. The field is then
            // not told about an end whose beginning it didn't see.
            if (before != CutsceneMode::Exit)
                _field.ChangedCutsceneMode(false, before);
            return;
        case CutsceneMode::Default:
        case CutsceneMode::Talk:
            BeginStage(mode == CutsceneMode::Default);
            break;
        case CutsceneMode::RealtimeMovie:
            GetContext().characterManager->visibleLimitFlag = false;
            CameraManager::SetMotionCamera(true);
            CameraManager::SetAdjustEnabled(true);
            break;
        default:
            // A value outside the enum leaves the previous mode in place and the field uninformed.
            _cutsceneMode = before;
            return;
    }
    _resizeListener = GetContext().canvasOrientation->didChangeNotification.Add([this](auto&) { Resize(); });
    // Only the first mode records the field's map. A later mode must not overwrite the ID of a map
    // that MapChange() has loaded, or that map would not be replaced at the end.
    if (_prevMapId == 0)
        _prevMapId = GetContext().mapManager->mapId;
    _field.ChangedCutsceneMode(true, mode);
}

void CutscenePlayer::BeginStage(bool hasFade) {
    if (hasFade) {
        // A script may set the mode repeatedly, so an earlier fade is removed before its pointer
        // is overwritten.
        if (_fadeFor3D)
            _fadeFor3D->setDestroyImmediately();
        _fadeFor3D = UIGlobal::uiManager->instantiateAndAdd(
            std::make_shared<UIFade>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_3D_FADE)));
        _fadeFor3D->ForceFadeIn();
        CameraManager::SetAdjustEnabled(false);
    }
    CreateMessageWindow();
    CameraManager::SetCutsceneCamera(false);
    CameraCutscene& camera = CameraManager::GetCameraCutscene();
    camera.SetInheritPosition();
    camera.SetInheritLookAtPosition();
    camera.SetEaseType(EaseType::QuadEaseOut);
}

void CutscenePlayer::ClearStage() {
    for (const std::int32_t soundId : std::exchange(_seIds, {}))
        SoundManager::StopTrack(soundId);
    StopVoices();
    // Commands go before the characters and images, so that none is left to act on a destroyed
    // object.
    _commandContainer.RemoveAll();
    // In reverse order, so that characters detach before their parents are destroyed, and one that was borrowed twice
    // is restored to its original state.
    for (const std::unique_ptr<CutsceneChara>& chara : _charas | std::views::reverse)
        chara->Destroy();
    for (const std::unique_ptr<CutsceneChara>& chara : _charas) {
        EffectManager::DestroyEffect(chara->GetEffect());
        // Characters created for the cutscene are removed from the field; borrowed ones stay
        // there.
        if (!chara->IsBind())
            GetContext().characterManager->RemoveCharacter(chara->GetTarget());
    }
    _charas.clear();
    DestroyWebView();
    if (const auto title = std::exchange(_questTitle, nullptr))
        title->setDestroyImmediately();
    if (const auto alert = std::exchange(_alert, nullptr); alert && alert->getObjectCreatedFlag())
        alert->setDestroyImmediately();
    DestroyMessageWindow();
    if (const auto fade = std::exchange(_fadeFor3D, nullptr))
        fade->setDestroyImmediately();
    _resizeListener.reset();
    for (const ImageObject& image : std::exchange(_images, {}))
        if (image.graphic)
            image.graphic->GetObject().DestroyImmediate();
    _voicePack.name.clear();
    _voicePack.voice = _voicePack.lipsync = nullptr;
    // Unloaded after the characters, effects and images that may still use these resources.
    _resources.UnloadAll();
    CameraManager::SetAdjustEnabled(false);
}

// Skipping and auto mode

bool CutscenePlayer::IsInterruptible() const {
    // Loading the field's own map can't be skipped, since the field needs it afterwards.
    const bool isLoading = _state == StateId::WaitLoadingResource ||
                           (_state == StateId::WaitLoadingMap && _prevMapId != GetContext().mapManager->mapId);
    // Relies on the numeric order of StateId: 3 to 6 are Run, Wait, WaitMessage and
    // WaitNarrationMessage. A new state placed between them becomes skippable too. Choices, quest
    // titles and web views lie outside the range and must finish first.
    return (_state >= StateId::Run && _state <= StateId::WaitNarrationMessage) ||
           (isLoading && _loadingTime >= kLoadingLimit);
}

void CutscenePlayer::Skip() {
    if (!IsInterruptible())
        return;
    // The Skip state waits for this fade before the script resumes. _skipMode then stays set until
    // EndCutscene(), which also keeps UpdateInput() from running.
    GetContext().fade->FadeOut(FadeDuration);
    _state = StateId::Skip;
    _skipMode = true;
    StopVoices();
}

// Applies to the current cutscene only; ToggleAutoMode() also saves the choice. The auto button
// must exist, so this can't be called before Init.
void CutscenePlayer::SetAutoMode(bool autoMode) {
    _autoMode = autoMode;
    _autoButton->baseImage.SetPart(UIResource::COMMON_2, autoMode ? 752 : 696, 144, 56, 56);
    // The image part is 56 wide but the button 144. With 24 kept at either side, the middle 56 -
    // 48 = 8 stretches to 144 - 48 = 96, and the rounded ends keep their shape.
    _autoButton->baseImage.SetNinePatchBorder(24, 0, 24, 0);
    _autoButton->SetSize(144, 56);
}

void CutscenePlayer::ToggleAutoMode() {
    SetAutoMode(!_autoMode);
    GetContext().saveData->configData.SetAutoCutScene(_autoMode);
}

// Buttons

void CutscenePlayer::CreatePlayerUI() {
    using Anchor = RectTransformAnchor;
    const FieldContext& context = GetContext();
    engine::RectTransform& canvas = UICanvasManager::getCanvas(UICanvasList::UICANVAS_FULLSCREEN_MENU).getTransform();
    // Buttons get an anchor and a size here, but no position; Resize() places them, both at the
    // end of this function and whenever the canvas orientation changes.
    const auto create = [&](Anchor side, float width, float height) {
        auto button = std::make_unique<LegacyUIRawImageButton>(*context.uiCreator);
        button->SetParent(canvas);
        button->SetAnchor(side | Anchor::Top);
        button->SetSizeAndColliderSize(width, height);
        return button;
    };
    _skipButton = create(Anchor::Right, 144, 56);
    _skipButton->SetBackKey(true);
    _skipButton->baseImage.SetPart(UIResource::COMMON_LOCALIZE_2, 864, 576, 144, 56);
    _autoButton = create(Anchor::Right, 144, 56);
    _autoButton->SetText(context.messageResource->fieldMessage.GetMessage(kAutoCaption));
    _autoButton->SetTextColor(engine::Color::White());
    _logButton = create(Anchor::Left, 72, 72);
    _logButton->baseImage.SetPart(UIResource::COMMON_2, 880, 400, 72, 72);

    _backLogBoard = std::make_unique<LegacyUIBackLogBoard>(canvas, context);
    _backLogBoard->setNpcPcNameCallback([this] { return GetRandomNpcPcName(); });
    _lastNamePlate.clear();
    Resize();
}

void CutscenePlayer::DestroyPlayerUI() {
    // Must come before the buttons are destroyed: closing an open prompt re-enables them through
    // SetEnableControl(), which doesn't check for null.
    CloseSkipAlert();
    // The buttons are still null if the cutscene ends while its script is loading.
    for (auto* button : {&_skipButton, &_autoButton, &_logButton})
        if (const auto old = std::exchange(*button, nullptr))
            old->Destroy();
    if (const auto board = std::exchange(_backLogBoard, nullptr))
        board->Destroy();
}

void CutscenePlayer::Resize() {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    if (_narrationMessageWindow) { // the player can tap anywhere on the screen to continue
        // The collider's offset is relative to the window, so the negated position moves it back
        // to the origin: a window at y = -200 gets an offset of +200.
        _narrationMessageWindow->SetColliderOffset(-_narrationMessageWindow->GetPosition());
        _narrationMessageWindow->SetBoxColliderSize(GetContext().canvasOrientation->GetCanvasSize());
    }
    if (!_skipButton)
        return;
    const float right = -80 - coords.getRightX(), top = coords.getTopY();
    // With top = 40, the skip button is at -130 and the auto button at -220. They are 90 apart and
    // 56 high, which leaves a gap of 34.
    _skipButton->SetPosition(right, -90 - top);
    _autoButton->SetPosition(right, -180 - top);
    _logButton->SetPosition(coords.getLeftX() + 36, -90 - top);
}

// Locks what lies behind an open prompt or log. The skip button needs no lock, since UpdateInput()
// doesn't reach it in either case. Requires the log and auto buttons to exist.
void CutscenePlayer::SetEnableControl(bool enabled) {
    if (_narrationMessageWindow)
        _narrationMessageWindow->SetUserInteractionEnabled(enabled);
    _logButton->SetEnableControl(enabled);
    _autoButton->SetEnableControl(enabled);
}

void CutscenePlayer::UpdateInput() {
    if (_skipAlert) {
        const std::int32_t answer = _skipAlert->getResult();
        const bool isSkipped = answer == UIPopupWindow::YES;
        // A "yes" given at a moment that can't be interrupted isn't lost: the prompt stays open,
        // and its answer is read again at each update until skipping is possible.
        if (answer == UIPopupWindow::NONE || (isSkipped && !IsInterruptible()))
            return;
        CloseSkipAlert();
        if (isSkipped)
            Skip();
        return;
    }
    if (!_skipButton || !IsInterruptible())
        return;
    if (_skipButton->GetPushedFlag()) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        OpenSkipAlert();
    } else if (_autoButton->GetPushedFlag()) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        ToggleAutoMode();
    } else if (_logButton->GetPushedFlag()) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        _logMode = true;
        SetEnableControl(false);
        _backLogBoard->StartOpenAnimation();
    }
}

// While this prompt is open, the cutscene continues up to the next message, so that the prompt is never hidden by a
// fade.
void CutscenePlayer::OpenSkipAlert() {
    const FieldMessageResource& messages = *GetContext().messageResource;
    _skipAlert = UIGlobal::uiManager->instantiateAndAdd(UIPopupWindow::createNewPopupWindowWithNoYes(
        messages.fieldMessage.GetMessage(kSkipTitle), messages.fieldMessage.GetMessage(kSkipText),
        messages.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_NO),
        messages.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_YES)));
    SetEnableControl(false);
}

void CutscenePlayer::CloseSkipAlert() {
    if (const auto alert = std::exchange(_skipAlert, nullptr)) {
        alert->setDestroyImmediately();
        SetEnableControl(true);
    }
}

void CutscenePlayer::UpdateBackLog() {
    if (!_backLogBoard)
        return;
    // Updated even when the log is closed, because _logMode is already false while the closing
    // animation plays.
    _backLogBoard->Update();
    if (!_logMode || !_backLogBoard->GetPushedFlagCloseButton())
        return;
    _logMode = false;
    SetEnableControl(true);
    _backLogBoard->StartCloseAnimation();
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
}

} // namespace game

/*
 * Runs the game from the engine's callbacks. OnWake builds the display and the services and enters
 * the Boot scene; OnUpdate then brings input, files and assets up to date before it runs the
 * current scene. The scenes form a state machine: UpdateScene destroys a finished scene, and
 * SetState creates the next. Boot, Logo and Title lead to a character check, which leads to the
 * field, back to the title, or through character creation to the check again. Beside the scenes, a
 * message about a broken asset can end the field. OnDestroy takes the parts down again, scenes
 * first.
 */
#include "app/GameMain.h"

#include "app/BootMain.h"
#include "app/GlobalData.h"
#include "app/push/PushTool.h"
#include "camera/CameraManager.h"
#include "charcreate/CharacterCreateCheckMain.h"
#include "charcreate/CharacterCreateMain.h"
#include "charcreate/CharacterCreateResources.h"
#include "charcreate/CreateCharacterUpdater.h"
#include "core/asset/AssetManager.h"
#include "core/const/SceneConstants.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/SystemMenuMsgNo.h"
#include "core/file/FileManager.h"
#include "core/http/UrlConnectionManager.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/SoundManager.h"
#include "core/state/RegisteredPostUpdateable.h"
#include "core/state/Updateables.h"
#include "core/text/NgWord.h"
#include "core/util/CrashReportingTool.h"
#include "core/util/DateTime.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/app/Application.h"
#include "engine/app/Screen.h"
#include "engine/app/Time.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/input/Input.h"
#include "engine/pointer/EventSystem.h"
#include "engine/scene/SceneObject.h"
#include "field/FieldMain.h"
#include "field/FieldResource.h"
#include "field/MapManager.h"
#include "net/NetworkClient.h"
#include "net/ServerTime.h"
#include "net/auth/Authenticate.h"
#include "platform/Hardware.h"
#include "platform/device/AndroidSafeArea.h"
#include "platform/device/android/AndroidActivityListenerList.h"
#include "platform/device/android/AndroidPermission.h"
#include "platform/effect/EffectManager.h"
#include "platform/effect/IEffect.h"
#include "platform/input/InputManager.h"
#include "platform/input/PressListener.h"
#include "platform/services/FacebookService.h"
#include "platform/services/TrackingTool.h"
#include "title/LogoMain.h"
#include "title/SettingManagerInLoadingMain.h"
#include "title/TitleMain.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/widgets/CustomPhysics2DRaycaster.h"
#include "ui/widgets/LegacyUICanvasAutorotation.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUICreatorResources.h"

#include <optional>
#include <string>
#include <string_view>
#include <utility>

namespace game {
namespace {

constexpr engine::Vector2 kReferenceResolution{1280, 720};
constexpr float kSaveInterval = 60; // seconds

void ReportStateToCrashReporter(GameMain::StateId from, GameMain::StateId to) {
    CrashReportingTool::SetCustomKey(
        "gameState", std::string(GameMain::GetStateName(from)).append(":").append(GameMain::GetStateName(to)));
}

// Creates an object that exists until the program ends.
engine::SceneObject& CreateLastingObject(std::string_view name) {
    engine::SceneObject& object = engine::SceneObject::Create(name);
    object.KeepAcrossScenes();
    return object;
}

bool RunScene(IScene& scene) {
    scene.Update();
    return scene.IsFinished();
}

// For scenes that are cut short; those that end by themselves are reset without a call to Destroy.
// An empty pointer is accepted, because EndScenes tries each scene whether or not it exists.
template <class Scene>
void EndScene(std::unique_ptr<Scene>& scene) {
    if (scene)
        scene->Destroy();
    scene.reset();
}

// Clears the player's data, since another player may sign in next.
void ForgetPlayer(SaveData& saveData, UserData& userData) {
    userData = {};
    saveData.ClearCharacterSaveData();
    for (CharacterData& character : saveData.characterDatas)
        character = {}; // otherwise, a new character would inherit the colours of the clothes
    saveData.webTopicList.ClearCache();
    saveData.comebackTopicList.ClearCache();
    saveData.ingameTopicList.ClearCache();
    saveData.chatLogMessages.records.clear();
    saveData.achievementIdListForLog.clear();
}

// Returns the position of a touch or click that began in this frame.
std::optional<engine::Vector2> FindNewTouch() {
    // A mouse click takes precedence, and of several new touches only the first by index counts,
    // so there is at most one effect per frame. Touches that are held or moving are passed over.
    if (InputManager::GetMouseButtonDown(MouseButton::Left)) {
        const engine::Vector3 mouse = InputManager::GetMousePosition();
        return engine::Vector2{mouse.x, mouse.y};
    }
    for (std::int32_t i = 0; i < InputManager::GetTouchCount(); ++i)
        if (const TouchData touch = InputManager::GetTouch(i); touch.GetPhase() == engine::TouchPhase::Began)
            return touch.GetPosition();
    return std::nullopt;
}

} // namespace

GameMain* GameMain::Instance = nullptr;

GameMain::GameMain() = default;
GameMain::~GameMain() = default;

// The order follows the dependencies: the display comes early, since later steps dereference its
// cameras and canvas; GlobalData comes before TextUtil and AssetManager, which are set up from its
// save data and configuration; and the services come before the Boot scene.
void GameMain::OnWake() {
    Instance = this;
    RegisteredPostUpdateable::list = &enabledPostUpdateable;
    GetObject().KeepAcrossScenes();
    Hardware::Initialize({this});
    Hardware::SetIdleTimerDisabled(true);
    engine::Time::SetMaximumStep(0.4f); // limits the time step of timers after a long frame
    engine::Application::SetRunsInBackground(true);
    CreateDisplay();

    _uiCreatorResources = std::make_unique<LegacyUICreatorResources>();
    GlobalData::Initialize(*_uiCreatorResources);
    userData = std::make_unique<UserData>();
    uiCreator = std::make_unique<LegacyUICreator>(*_uiCreatorResources);
    TextUtil::Initialize(*GlobalData::saveData);
    GlobalData::saveData->language = Language::Japanese;
    AssetManager::SetDownloadURL(GlobalData::gameConfigData->GetAssetBundleUrl());
    AssetManager::SetSavePath(GlobalData::GetLocalDataPath());
    // The listener is kept in a member so that OnDestroy can reset it before it terminates the
    // hardware layer, which Resize uses.
    _resizeListener = mainCanvasOrientation->didChangeNotification.Add([this](auto& sender) { Resize(sender); });

    CameraManager::Initialize(*MainCamera, *SubCamera, *StereoCamera, *CanvasCamera);
    NgWord::Initialize();
    MapManager::CreateInstance();
    UIGlobal::Initialize(*CanvasCamera, *MainCanvas, *uiCreator);
    UIPreset::Initialize();

    AndroidActivityListenerList::Initialize();
    AndroidPermission::Initialize();
    AndroidSafeArea::Initialize();
    AndroidSafeArea::SetCutoutMode(true);
    Hardware::SetPreferredScreenEdgesDeferringSystemGestures(true);

    networkClient = std::make_unique<NetworkClient>();
    serverTime = std::make_unique<ServerTime>();
    authenticate = std::make_unique<Authenticate>();
    pushTool = std::make_unique<PushTool>();
    CrashReportingTool::Initialize();
    facebookService = std::make_unique<FacebookService>();
    facebookService->Initialize();
    // Must stay last: SetState starts BootMain at once, which initializes pushTool and resets the
    // save data. It also reports the change to the crash reporter, which therefore has to be
    // initialized before.
    SetState(StateId::Boot);
}

// Creates the cameras and then the canvas, which needs the one for the user interface. The depth
// of each camera orders their pictures. Objects that are kept across scenes don't go away by a
// change of scene, so OnDestroy destroys them by hand.
void GameMain::CreateDisplay() {
    SubCamera = &CameraManager::CreateCamera("SubCamera", TagName::Untagged, CameraDepthNumber::Sub);
    SubCamera->GetObject().SetActive(false);
    MainCamera = &CameraManager::CreateCamera("MainCamera", TagName::MainCamera, CameraDepthNumber::Main);

    engine::SceneObject& stereoObject = CreateLastingObject("StereoCamera");
    StereoCamera = &CameraManager::CreateCamera(stereoObject);
    StereoCamera->background = engine::Color::Clear();
    StereoCamera->cullingMask = 0;
    StereoCamera->depth = CameraDepthNumber::Stereo;
    stereoObject.SetActive(false);

    GetObject().AddComponent<engine::EventSystem>().dragThreshold = 10;

    engine::SceneObject& cameraObject = CreateLastingObject("UICamera");
    CanvasCamera = &CameraManager::CreateCamera(cameraObject);
    CanvasCamera->orthographic = true;
    // Only a starting value; Resize calculates the size that fits the screen.
    CanvasCamera->orthographicSize = 5;
    // A negative near plane, which only an orthographic camera can have, also shows objects up to
    // 10 units behind the camera's position.
    CanvasCamera->nearPlane = -10;
    CanvasCamera->clear = engine::CameraClear::Depth;
    CanvasCamera->cullingMask = LayerNumber::UIMask;
    CanvasCamera->seesFog = false;
    CanvasCamera->depth = CameraDepthNumber::UI;
    // The raycaster has the same mask as the camera, so that touches hit only the layers that this
    // camera shows.
    cameraObject.AddComponent<CustomPhysics2DRaycaster>().eventMask = LayerNumber::UIMask;

    engine::SceneObject& canvasObject = CreateLastingObject("Canvas");
    canvasObject.SetLayer(LayerNumber::UI);
    canvasObject.MakeTransform<engine::RectTransform>();
    MainCanvas = &canvasObject.AddComponent<engine::Canvas>();
    MainCanvas->mode = engine::CanvasMode::Camera;
    MainCanvas->camera = CanvasCamera;
    MainCanvas->planeDistance = 100;

    mainCanvasOrientation = std::make_unique<LegacyUICanvasAutorotation>();
    mainCanvasOrientation->SetCanvas(*MainCanvas);
    mainCanvasOrientation->SetResolution(kReferenceResolution);
    VRUIObject = &CreateLastingObject("VRUI");
}

// The order within a frame matters: the scene needs this frame's input and finished downloads, and
// cameras and interface follow it so that they show what it has just changed. CheckBrokenAsset
// runs directly after the scene, when a field that has ended is already gone.
void GameMain::OnUpdate() {
    _unsavedTime += engine::Time::GetUnscaledDelta();
    // Counts unscaled time, so the interval stays the same if the game's time is slowed or
    // stopped. The counter returns to 0 instead of keeping the excess, so one long frame causes
    // one save, not several.
    if (_unsavedTime >= kSaveInterval) { // the operating system may kill the game without notice
        _unsavedTime = 0;
        GlobalData::Save();
    }
    if (Hardware::screenSafeArea.Update())
        mainCanvasOrientation->didChangeNotification(*mainCanvasOrientation);
    InputManager::Update();
    UrlConnectionManager::Update();
    FileManager::Update();
    ResourceManager::Update();
    AssetManager::Update();
    mainCanvasOrientation->Update();
    UICanvasManager::getInstance().update();
    enabledBehaviourUpdateable.Call(&IBehaviourUpdateable::BehaviourUpdate);

    UpdateScene();
    CheckBrokenAsset();

    CameraManager::Update();
    UIGlobal::uiManager->update();
    CheckTouchScreen();
    SoundManager::Update();
    enabledPostUpdateable.Call(&IPostUpdateable::PostUpdate);
}

void GameMain::OnLateUpdate() { enabledBehaviourLateUpdateable.Call(&IBehaviourLateUpdateable::BehaviourLateUpdate); }

// The names are indexed by the value of StateId, so they must be in the order of the enum. A new
// state needs a name here, or the access goes beyond the array.
const char* GameMain::GetStateName(StateId state) {
    constexpr const char* names[] = {
        "Boot", "Logo", "Title", "SettingManagerInLoading", "CharacterCreate", "Field", "CharacterCreatedCheck"};
    return names[static_cast<int>(state)];
}

// Creates and starts the scene for the new state before it returns, so callers can configure it at
// once, as FinishField does with the field. It doesn't end the previous scene: callers must have
// released it first, or two would exist together. The change is reported before the state is
// overwritten, because the report needs both values.
void GameMain::SetState(StateId next) {
    ReportStateToCrashReporter(state, next);
    state = next;
    switch (state) {
        case StateId::Boot:
            boot = std::make_unique<BootMain>();
            boot->Start(*mainCanvasOrientation, *pushTool, *GlobalData::saveData);
            break;
        case StateId::Logo:
            GlobalData::appStartTime = DateTime::GetUtcNow().ticks;
            logo = std::make_unique<LogoMain>();
            logo->Start(*mainCanvasOrientation, *GlobalData::saveData, *uiCreator);
            break;
        case StateId::Title:
            GlobalData::titleStartTime = DateTime::GetUtcNow().ticks;
            title = std::make_unique<TitleMain>();
            title->Start({*mainCanvasOrientation, *serverTime, *authenticate, *pushTool,
                          GlobalData::messageResource->commonMessage, *GlobalData::saveData,
                          *GlobalData::gameConfigData, *uiCreator});
            break;
        case StateId::SettingManagerInLoading:
            settingManagerInLoading = std::make_unique<SettingManagerInLoadingMain>();
            settingManagerInLoading->Start({*mainCanvasOrientation, *GlobalData::masterDatas, *GlobalData::saveData,
                                            *GlobalData::gameConfigData, *authenticate, *uiCreator});
            break;
        case StateId::CharacterCreate:
            characterCreate = std::make_unique<CharacterCreateMain>();
            characterCreate->Start(
                CharacterCreateType::Default, true, true,
                std::make_unique<CreateCharacterUpdater>(*networkClient, *authenticate, *GlobalData::gameConfigData),
                {*mainCanvasOrientation, MapManager::GetInstance(), *GlobalData::masterDatas, *GlobalData::saveData,
                 nullptr, GlobalData::messageResource->commonMessage, *uiCreator, GlobalData::characterCreateResources,
                 nullptr});
            break;
        case StateId::Field:
            field = std::make_unique<FieldMain>();
            field->Start({*mainCanvasOrientation, *networkClient, *serverTime, *authenticate, *userData, *uiCreator});
            break;
        case StateId::CharacterCreatedCheck:
            characterCreateCheck = std::make_unique<CharacterCreateCheckMain>();
            characterCreateCheck->Start({*networkClient, *authenticate, *GlobalData::messageResource,
                                         *GlobalData::masterDatas, *GlobalData::saveData, *GlobalData::gameConfigData,
                                         *uiCreator});
            break;
    }
}

// A finished scene is destroyed before SetState creates the next one, so the two don't hold their
// resources at the same time. The new scene gets its first update in the next frame. The pointer
// dereferenced in each case is set, because SetState fills the one that belongs to the state.
void GameMain::UpdateScene() {
    switch (state) {
        case StateId::Boot:
            if (!RunScene(*boot))
                return;
            boot.reset();
            return SetState(StateId::Logo);
        case StateId::Logo:
            if (!RunScene(*logo))
                return;
            logo.reset();
            return SetState(StateId::Title);
        case StateId::Title:
            if (!RunScene(*title))
                return;
            title.reset();
            // Done at the end of the title, which comes before each new check for a character,
            // rather than at the ways out of the field. A reconnection goes straight to a new
            // field and keeps the data.
            ForgetPlayer(*GlobalData::saveData, *userData);
            GlobalData::LoadContactList();
            return SetState(StateId::CharacterCreatedCheck);
        case StateId::SettingManagerInLoading:
            if (!RunScene(*settingManagerInLoading))
                return;
            settingManagerInLoading.reset();
            return SetState(StateId::CharacterCreate);
        case StateId::CharacterCreate:
            if (!RunScene(*characterCreate))
                return;
            characterCreate.reset();
            // Clearing the pointer while testing it makes sure that the resources are released
            // once, and only if they were set. The scene that was given them is already gone at
            // this point.
            if (std::exchange(GlobalData::characterCreateResources, nullptr))
                UIResource::release();
            return SetState(StateId::CharacterCreatedCheck);
        case StateId::Field:
            if (RunScene(*field))
                FinishField();
            return;
        case StateId::CharacterCreatedCheck:
            if (RunScene(*characterCreateCheck))
                FinishCharacterCreatedCheck();
            return;
    }
}

// Leaves the field for the title, or for a new field after a request to reconnect. The result has
// to be stored first, since the field that provides it is destroyed in the next step.
void GameMain::FinishField() {
    const FieldResult result = field->GetResult();
    field.reset();
    if (result.exitResult != FieldExitResult::Reconnect) {
        GlobalData::fieldResource->uiResourceCache.UnloadAll();
        // If the player chose to log out in the message, CheckBrokenAsset has left it open and
        // suspended; it is closed here.
        CloseBrokenAssetAlert();
        SetState(StateId::Title);
        return;
    }
    // SetState has to come first, as it creates the object that the next two lines configure. They
    // pass on the map that the old field named and continue its quest navigation.
    SetState(StateId::Field);
    field->SetStartFieldParameterRandom(result.mapId);
    field->navigateInfo.SetNavigate(result.navigateQuestId, result.navigateQuestState, result.navigateMapId);
}

void GameMain::FinishCharacterCreatedCheck() {
    // Taking the object out of the member keeps its results readable during the calls below, and
    // destroys it when this method returns.
    const std::unique_ptr<CharacterCreateCheckMain> check = std::move(characterCreateCheck);
    if (check->IsError()) {
        SetState(StateId::Title);
    } else if (check->IsCreate()) {
        // Set before the field starts, since SetState hands the authentication object to it.
        authenticate->gameServerAuthId = check->GetOriginalId();
        SetState(StateId::Field);
        // The value has the form from:to. With map 12 in the save data and map 34 from the check,
        // it is 12:34.
        CrashReportingTool::SetCustomKey("mapChange", std::to_string(GlobalData::saveData->fieldData.mapId) + ":" +
                                                          std::to_string(check->GetMapId()));
        field->SetStartFieldParameterRandom(check->GetMapId());
    } else {
        SetState(StateId::SettingManagerInLoading);
    }
}

// Saves on the way into the background, but not on the way back. Only the field or the title hears
// of the change, and the two don't exist together. The crash reporter is told in either case.
void GameMain::OnPause(bool paused) {
    if (paused) {
        GlobalData::Save();
        AssetManager::Save();
    }
    if (field)
        field->OnApplicationPause(paused);
    else if (title)
        title->OnApplicationPause(paused);
    CrashReportingTool::OnApplicationPause(paused);
}

void GameMain::OnQuit() {
    GlobalData::Save();
    EndScenes(); // scenes still access the objects that are destroyed after this call
}

// Called by OnQuit and again by OnDestroy. The second call does nothing if no scene has been
// created since, because EndScene leaves empty pointers behind.
void GameMain::EndScenes() {
    EndScene(boot);
    EndScene(logo);
    EndScene(title);
    EndScene(settingManagerInLoading);
    EndScene(characterCreate);
    EndScene(field);
    EndScene(characterCreateCheck);
}

// Takes apart in roughly the reverse order what OnWake has built: services, then the interface,
// global data, cameras and platform layers. Parts must outlive what uses them, so a new one
// belongs at the mirrored place.
void GameMain::OnDestroy() {
    if (Instance != this) // OnWake was never called
        return;
    EndScenes(); // scenes access the services that are terminated below
    facebookService->Terminate();
    facebookService.reset();
    CrashReportingTool::Terminate();
    // BootMain::Load, not OnWake, is the counterpart that initializes pushTool and TrackingTool.
    pushTool->Terminate();
    pushTool.reset();
    TrackingTool::Terminate();
    authenticate->Terminate();
    authenticate.reset();
    networkClient->Destroy();
    networkClient.reset();
    serverTime.reset();
    _brokenAssetAlert.reset();
    UIGlobal::uiManager->absoluteDeleteAll();
    UIGlobal::Terminate();
    GlobalData::Terminate();
    DestroyTouchEffect();
    MapManager::DestroyInstance();
    NgWord::Terminate();
    CameraManager::Terminate();
    _resizeListener.reset();
    AndroidSafeArea::Terminate();
    AndroidPermission::Terminate();
    AndroidActivityListenerList::Terminate();
    for (engine::Component* part :
         {static_cast<engine::Component*>(MainCanvas.Get()), static_cast<engine::Component*>(CanvasCamera.Get()),
          static_cast<engine::Component*>(StereoCamera.Get()), static_cast<engine::Component*>(MainCamera.Get()),
          static_cast<engine::Component*>(SubCamera.Get())})
        if (part)
            part->GetObject().Destroy();
    if (VRUIObject)
        VRUIObject->Destroy();
    Hardware::Terminate();
    RegisteredPostUpdateable::list = nullptr;
    Instance = nullptr;
}

void GameMain::Resize(LegacyUICanvasAutorotation& sender) {
    Hardware::Resize();
    // 100 canvas units correspond to one world unit.
    const auto width = static_cast<float>(engine::Screen::GetWidth());
    const auto height = static_cast<float>(engine::Screen::GetHeight());
    // The orthographic size is half the visible height in world units. The canvas width is
    // converted to a height by the screen's proportions: a canvas 1280 units wide on a screen of
    // 1920 by 1080 gives 1280 / 1920 * 1080 = 720 units, half of that is 360, and the size is 3.6.
    // The interface is told afterwards, when the camera already has its new size.
    CanvasCamera->orthographicSize = sender.GetCanvasSize().x / width * height * 0.5f / 100;
    UIGlobal::uiScreen->calledChangedScreenSize();
}

// The client may need the broken asset to continue. Instead of waiting indefinitely, the player gets a message, and can
// leave the field for the title screen, where the client loads a new file list.
void GameMain::CheckBrokenAsset() {
    const std::string& name = AssetManager::GetBrokenAsset();
    const Message& texts = GlobalData::messageResource->commonMessage;
    if (!_brokenAssetAlert && !name.empty()) {
        // Clearing the name drops this report, so a message can still open later if the asset is
        // reported again.
        if (!texts.IsReady() || !UIResource::alertCheckLoadingFinished())
            return AssetManager::SetBrokenAsset(""); // the resources for the message aren't loaded yet
        if (field)
            field->ChangeVRMode(FieldStereoCameraType::None); // panels aren't visible in VR
        const std::string& title = texts.GetMessage(CommonMsgNo::TITLE_MSG_ALERT_FAILED_ASSET_DOWNLOAD_ALL_TITLE);
        const std::string& ok = texts.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OK);
        const std::string text =
            texts.GetMessage(CommonMsgNo::TITLE_MSG_ALERT_FAILED_ASSET_DOWNLOAD_ALL_CONTENT) + "\n(" + name + ")";
        const std::string& logout = GlobalData::messageResource->systemMenuMessage.GetMessage(
            SystemMenuMsgNo::SYSTEM_MENU_MSG_ALERT_LOGOUT_TITLE);
        UICanvas& canvas = UICanvasManager::getCanvas(UICanvasList::UICANVAS_ALERT);
        // In the field there are two buttons, No for logging out and Yes for OK; elsewhere there
        // is only OK, because there is no field to leave.
        _brokenAssetAlert = UIGlobal::uiManager->instantiateAndAdd(
            field ? UIPopupWindow::createNewPopupWindowWithNoYes(title, text, logout, ok, canvas)
                  : UIPopupWindow::createNewPopupWindowWithOK(title, text, ok, canvas));
        _brokenAssetAlert->allowInTutorials();
        PressListener::Rest();
        _brokenAssetAlert->setBackKeyLastButton(); // prevents leaving the field by an accidental key press
        return;
    }
    // A missing message counts as unanswered, so the code after the next check can rely on the
    // pointer.
    const std::int32_t answer = _brokenAssetAlert ? _brokenAssetAlert->getResult() : UIPopupWindow::NONE;
    if (answer == UIPopupWindow::NONE)
        return;
    const bool canLogOut = _brokenAssetAlert->getCommandMax() > 1; // false if the message was opened before the field
    // Logging out takes a field, a message with two buttons and the answer No. Other answers only
    // close the message, which lets the download be tried again.
    if (!field || !canLogOut || answer != UIPopupWindow::NO)
        return CloseBrokenAssetAlert();
    // Close the message only after the field has ended, so that no download is retried before.
    _brokenAssetAlert->setSuspend();
    // The field object stays until a later update reports it as finished; FinishField then closes
    // the message.
    field->Logout();
}

// Does nothing without a message, so FinishField can call it in any case. The name has to be
// cleared together with the message: otherwise, CheckBrokenAsset would find it again and open a
// new one.
void GameMain::CloseBrokenAssetAlert() {
    if (const auto alert = std::exchange(_brokenAssetAlert, nullptr)) {
        alert->setDestroy();
        AssetManager::SetBrokenAsset("");
    }
}

void GameMain::CheckTouchScreen() {
    if (!GlobalData::saveData->configData.IsTouchEffectEnabled())
        return;
    // The third coordinate is a distance from the camera. In an orthographic view, it doesn't
    // affect where on the screen the effect appears.
    if (const std::optional<engine::Vector2> point = FindNewTouch())
        PlayTouchEffect(CanvasCamera->ScreenToWorldPoint({point->x, point->y, CanvasCamera->orthographicSize}));
}

// One effect object serves for repeated taps. It is created at the first tap after the prefab has
// been loaded, and later taps only move and restart it.
void GameMain::PlayTouchEffect(engine::Vector3 position) {
    if (!GlobalData::prefabTouchEffect)
        return;
    if (!touchEffect) {
        touchEffect = &EffectManager::CreateEffect(GlobalData::prefabTouchEffect.get());
        touchEffect->SetLayer(LayerNumber::UI);
        touchEffect->SetOrderInLayer(UICanvasManager::getInstance().getCanvas(31).getOrderInLayer());
        // Switched off instead of destroyed, so that the next tap can use it again; enabling it
        // below undoes this.
        touchEffect->EffectFinished = [](IEffect& effect) { effect.SetEnabled(false); };
        touchEffect->GetTransform().SetLocalRotation(engine::Quaternion::Euler({0, 180, 0}));
        touchEffect->GetObject().KeepAcrossScenes();
    }
    touchEffect->SetEnabled(true);
    touchEffect->GetTransform().SetLocalPosition(position);
    // Restart the effect, even if it is still visible from the last tap.
    touchEffect->Clear();
    touchEffect->Stop();
    touchEffect->Pause(false);
    touchEffect->Play();
}

void GameMain::DestroyTouchEffect() {
    if (touchEffect)
        EffectManager::DestroyEffect(touchEffect.Get());
    touchEffect = nullptr;
}

} // namespace game

/*
 * Runs the setup scene as a chain of states: SetState does the entry work of a state, IsStateDone
 * polls it, and Update moves on to the next. Common resources, the loading screen, the preview
 * with its map, and the files for later scenes come in that order before the wizard opens. Start
 * has to be called first, since the states read the services it stores. A download counter helps
 * decide when the wizard may finish and when the scene may fade out, after which ReleaseAll takes
 * the scene down.
 */
#include "title/SettingManagerInLoadingMain.h"

#include "app/GlobalData.h"
#include "charcreate/CharacterCreateResources.h"
#include "core/asset/AssetManager.h"
#include "core/asset/IResource.h"
#include "core/const/MovieConstant.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/MusicPlayer.h"
#include "data/master/MasterDatas.h"
#include "data/master/map/MasterMapData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "field/MapManager.h"
#include "menus/config/UILegacySettingWizard.h"
#include "title/SettingPreview.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/menu/UIFade.h"
#include "ui/panel/menu/UILoadingScreen.h"

namespace game {
namespace {

// The preview map is loaded for this scene, while the creation map is just downloaded in
// DownloadForLater.
constexpr std::int32_t previewMapId = 15, creationMapId = 19, settingMusic = 2;

} // namespace

SettingManagerInLoadingMain::SettingManagerInLoadingMain() = default;
// Covers a scene that is dropped before it reaches Finished. After Finished the pointers are
// already null and the call does nothing.
SettingManagerInLoadingMain::~SettingManagerInLoadingMain() { ReleaseAll(); }

void SettingManagerInLoadingMain::Start(const SettingSceneServices& services) {
    // SettingSceneServices consists of references and can't be assigned, so it is constructed in
    // place.
    _services.emplace(services);
    // The listener base is private, so the conversion has to happen here in a member; it wouldn't
    // compile inside make_shared.
    UIControllableObserverListner& listener = *this;
    _uiObserver = UIGlobal::uiManager->instantiateAndAdd(std::make_shared<UIControllableObserver>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_FIELDSTARTERMENU), listener));
    SetState(StateId::WaitingCommonReady);
}

void SettingManagerInLoadingMain::Update() {
    // The updates go on in LoadingPlayer, which waits for the character loader that they pass on.
    // The preview stands still while its map loads and during the final fade.
    if (_preview && _state != StateId::LoadingMap && _state != StateId::Release)
        _preview->Update();
    // The enumerators must stay consecutive and in running order, as the next state is the current
    // number plus one: LoadingMap (3) leads to LoadingPlayer (4). Finished (9) reports false, so
    // the chain stops there.
    if (IsStateDone())
        SetState(static_cast<StateId>(static_cast<int>(_state) + 1));
    // Null before CreateLoadingScreen and again after ReleaseAll, which may have run in the
    // SetState call just above.
    if (_uiLoadingScreen)
        UpdateLoadingScreen();
}

void SettingManagerInLoadingMain::SetState(StateId state) {
    _state = state;
    MapManager& map = MapManager::GetInstance();
    switch (state) {
        case StateId::WaitingCommonReady:
            return LoadCommon();
        case StateId::WatingGlobalDataReady:
            return CreateLoadingScreen();
        case StateId::InitField:
            return InitField();
        case StateId::LoadingMap:
            map.Load(previewMapId, _services->masterDatas);
            return ResourceManager::StartProgress();
        case StateId::LoadingPlayer:
            map.ApplyRenderSetting(_services->saveData.configData);
            return map.DestroyMap();
        case StateId::LoadingMessage:
            return LoadForLater();
        case StateId::StartSettingManager:
            return StartWizard();
        case StateId::Release:
            // IsStateDone waits for both the fade and the music to end before Finished destroys
            // the fade.
            _fade->FadeOut();
            return MusicPlayer::Stop();
        case StateId::Finished:
            return ReleaseAll();
        // WaitingFinishCharacterCreateLoading has no entry work; it just waits.
        default:
            return;
    }
}

// Besides answering, this runs the wizard and the camera switch in StartSettingManager, so it has
// to be called once a frame, as Update does.
bool SettingManagerInLoadingMain::IsStateDone() {
    switch (_state) {
        case StateId::WaitingCommonReady:
            return UIResource::commonNowLoadingCheckLoadingFinished();
        case StateId::WatingGlobalDataReady:
            return UIResource::commonCheckLoadingFinished() && _guideResource->IsReady() &&
                   _moveGuideResource->IsReady() && GlobalData::IsReady();
        case StateId::InitField:
            return true;
        case StateId::LoadingMap:
            return MapManager::GetInstance().IsReady();
        case StateId::LoadingPlayer:
            return !_preview->IsLoading();
        case StateId::LoadingMessage:
            return UIResource::fieldCheckLoadingFinished() && GlobalData::messageResource->IsReady();
        case StateId::StartSettingManager:
            // A one-time switch: once the resource downloads and the counted files are through,
            // the player may finish the wizard, and later downloads don't take that back.
            if (!_isEndProgress && !ResourceManager::IsDownloading && *_downloadAssetCount == 0) {
                _isEndProgress = true;
                _uiSettingWizard->SetCanFinish(true);
            }
            // Updated before the camera switch, so that a setting changed during this call can
            // start its fade in the same frame.
            _uiSettingWizard->Update();
            UpdateCameraSwitch();
            return _uiSettingWizard->IsFinished();
        case StateId::WaitingFinishCharacterCreateLoading:
            // The character creation resources aren't part of the counter, so they are checked
            // separately.
            return *_downloadAssetCount == 0 && GlobalData::characterCreateResources->isLoadingFinished();
        case StateId::Release:
            return !_fade->IsPlaying() && !MusicPlayer::IsPlay();
        case StateId::Finished:
            return false;
    }
    return false;
}

// Loading

void SettingManagerInLoadingMain::LoadCommon() {
    UIResource::commonInit(_services->saveData);
    // The guides are kept until ReleaseAll unloads them; StartWizard passes them to the wizard.
    _guideResource = ResourceManager::Load("effects/system_guide_2");
    _moveGuideResource = ResourceManager::Load("effects/system_guide_1");
    GlobalData::LoadForCharacterCreate();
    ResourceManager::StartProgress();
}

void SettingManagerInLoadingMain::CreateLoadingScreen() {
    UIResource::addCommonAlphaSplitMaterials(_services->uiCreator);
    _uiLoadingScreen = UIGlobal::uiManager->instantiateAndAdd(std::make_shared<UILoadingScreen>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_LOADINGSCREEN), GlobalData::messageResource->commonMessage,
        _services->masterDatas, _services->saveData, _services->uiCreator));
    // Stays suspended until UpdateLoadingScreen sees a resource download.
    _uiLoadingScreen->setSuspendImmediately();
}

void SettingManagerInLoadingMain::InitField() {
    _preview = std::make_unique<SettingPreview>(_services->canvasOrientation, MapManager::GetInstance(),
                                                _services->masterDatas, _services->saveData);
    _fade = UIGlobal::uiManager->instantiateAndAdd(
        std::make_shared<UIFade>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_CHAT_FADE)));
    // Covers the screen at once, so that FadeIn starts from a covered picture.
    _fade->ForceFadeOut();
    MusicPlayer::Play(settingMusic);
    _fade->FadeIn();
}

// Preloads files for the next scenes.
void SettingManagerInLoadingMain::LoadForLater() {
    UIResource::fieldInit(_services->saveData);
    GlobalData::LoadForField();
    UIResource::worldMapInit();
    DownloadForLater();
    const auto resources = std::make_shared<CharacterCreateResources>();
    resources->createLists(_services->masterDatas, _services->saveData, nullptr);
    resources->loadStart(_services->saveData, _services->masterDatas);
    // Held globally, so the resources outlive this scene. WaitingFinishCharacterCreateLoading
    // polls them there.
    GlobalData::characterCreateResources = resources;
    ResourceManager::StartProgress();
}

// The counter goes up for a requested file and down in its callback: with the map and three movies
// it reads 4, then falls back to 0 as they finish.
void SettingManagerInLoadingMain::DownloadForLater() {
    const auto download = [count = _downloadAssetCount](const std::string& name) {
        if (!AssetManager::GetAssetList().contains(name)) // downloading an unknown file would never finish
            return;
        // Counted before the request, so a callback that runs at once can't bring the counter
        // below zero. The callback ignores its arguments and counts down whatever the result.
        ++*count;
        AssetManager::DownloadBytes(name, [count](auto&&...) { --*count; });
    };
    if (const MapData* map = _services->masterDatas.masterMapData->GetById(creationMapId))
        download("models/map/" + map->mapSettingData.filename + ResourceManager::AssetBundleExtension);
    // GACHA_END itself is excluded.
    for (std::int32_t i = MovieConstant::GACHA_START; i < MovieConstant::GACHA_END; ++i)
        download(_services->saveData.GetLanguagePath("movie/", MovieConstant::MovieAssetDatas[i].filename));
}

// A resource download resumes a suspended screen with just its progress bar. If that download ends
// while 2 counted files are still open, the screen stays up until the counter reaches 0.
void SettingManagerInLoadingMain::UpdateLoadingScreen() const {
    if (ResourceManager::IsDownloading) {
        if (_uiLoadingScreen->getSuspendFlag())
            _uiLoadingScreen->resumeLoadingScreenOnlyProgressBar();
        // Turns a fraction into a percentage: 0.25 becomes 25.
        _uiLoadingScreen->setTotalProgressBarPercentage(ResourceManager::GetProgress() * 100, true);
    }
    if (!_uiLoadingScreen->getSuspendFlag())
        _uiLoadingScreen->setItemProgressBarPercentage(AssetManager::GetProgress() * 100, true);
    if (!ResourceManager::IsDownloading && *_downloadAssetCount == 0)
        _uiLoadingScreen->setSuspend();
}

// Setup wizard

void SettingManagerInLoadingMain::StartWizard() {
    // Comes before the wizard, which is built with these messages. LoadingMessage has waited until
    // they were ready.
    GlobalData::messageResource->Apply();
    // The wizard gets a pointer to the preview's input, so it must be destroyed before the
    // preview.
    _uiSettingWizard = std::make_unique<UILegacySettingWizard>(
        SettingWizardServices{.canvas = UICanvasManager::getCanvas(UICanvasList::UICANVAS_FIELDSTARTERMENU),
                              .characterInput = &_preview->input,
                              .characterManager = _preview->characterManager,
                              .mapManager = MapManager::GetInstance(),
                              .message = *GlobalData::messageResource,
                              .saveData = _services->saveData,
                              .gameConfigData = _services->gameConfigData,
                              .authenticate = _services->authenticate,
                              .uiCreator = _services->uiCreator});
    _uiSettingWizard->SetGuideResource(_guideResource);
    _uiSettingWizard->SetMoveGuideResource(_moveGuideResource);
    // Just records which camera is wanted; UpdateCameraSwitch acts on it. A tag other than the
    // battle camera's leads back to the field camera.
    _uiSettingWizard->changeConfig = [this](UIConfigData::ConfigTag tag) {
        _nextIsBattleCamera = tag == UIConfigData::ConfigTag::CAMERA_BATTLE_CAMERA_TYPE;
    };
}

// Switches between field and battle camera while the screen is faded out.
void SettingManagerInLoadingMain::UpdateCameraSwitch() {
    using State = ChangeCameraTypeState;
    // The steps below run when no fade is playing, so the state names the fade that has just
    // ended.
    if (_fade->IsPlaying())
        return;
    switch (_changeCameraTypeState) {
        case State::None:
            if (_nextIsBattleCamera == _isBattleCamera)
                return;
            _uiObserver->setEnableControl(false);
            _fade->FadeOut();
            _changeCameraTypeState = State::FadeOut;
            return;
        case State::FadeOut:
            // Reads the wanted camera again under the covered screen: if the player went to battle
            // and back to field during the fade, the field camera is set.
            _isBattleCamera = _nextIsBattleCamera;
            _preview->SetCameraType(_isBattleCamera ? SettingPreview::CameraType::Battle
                                                    : SettingPreview::CameraType::Field);
            _fade->FadeIn();
            _changeCameraTypeState = State::FadeIn;
            return;
        case State::FadeIn:
            // If the wanted camera has changed since the switch, None sees the difference in the
            // next call and starts another fade.
            _uiObserver->setEnableControl(true);
            _changeCameraTypeState = State::None;
            return;
    }
}

// The observer exists from Start on, but the wizard just from StartWizard to ReleaseAll, so calls
// outside that time are dropped. The same goes for the callback below.
void SettingManagerInLoadingMain::CalledChangedScreenSize() {
    if (_uiSettingWizard)
        _uiSettingWizard->CalledChangedScreenSize();
}

void SettingManagerInLoadingMain::TotalizedEnableStatedChanged(bool enable) {
    if (_uiSettingWizard)
        _uiSettingWizard->SetEnabled(enable);
}

// May run twice, from Finished and from the destructor, or before Start: null pointers are skipped
// and released ones cleared. The wizard goes first because it uses the preview.
void SettingManagerInLoadingMain::ReleaseAll() {
    _uiSettingWizard.reset();
    // Without a preview InitField wasn't reached, so no map was loaded here and there are no
    // settings to save.
    if (_preview) {
        // Goes before the map, which was handed to the preview's character loader.
        _preview.reset();
        MapManager::GetInstance().Destroy();
        GlobalData::SaveConfig();
    }
    const auto destroy = [](auto& element) {
        if (element)
            element->setDestroyImmediately();
        element.reset();
    };
    destroy(_uiObserver);
    destroy(_fade);
    destroy(_uiLoadingScreen);
    for (auto* resource : {&_guideResource, &_moveGuideResource})
        if (*resource)
            ResourceManager::UnloadImmidiate(std::exchange(*resource, nullptr));
}

} // namespace game

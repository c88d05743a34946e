/*
 * Takes the scene from its start through loading and opening to its release, each as a state of
 * one state machine. Start stores the arguments and registers the states, StateLoad waits for data
 * and files and then builds the widgets, camera and models, and StateOpen shows the first page.
 * Closing goes through StateRelease, which fades out first, or through Destroy, which ends the
 * scene at once; both use Release. The scene changes settings of the camera, shadows, sound and
 * frame rate that outlast it, so each change made while starting has a counterpart later on.
 */
#include "app/GlobalData.h"
#include "camera/CameraManager.h"
#include "charcreate/CharacterCreateLastPages.h"
#include "charcreate/CharacterCreateMain.h"
#include "charcreate/CharacterCreateModel.h"
#include "charcreate/CharacterCreatePage.h"
#include "charcreate/CharacterCreateResources.h"
#include "charcreate/CharacterCreateUtil.h"
#include "charcreate/CreateCharacterUpdater.h"
#include "charcreate/ui/CharacterCreatePages.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSideButtons.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateTitle.h"
#include "core/asset/AssetManager.h"
#include "core/const/SceneConstants.h"
#include "core/const/msgno/CharacterCreateMsgNo.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/MusicPlayer.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/avatar/MasterPresetCharacterData.h"
#include "data/player/SaveData.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/scene/SceneObject.h"
#include "field/MapManager.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/menu/UILoadingScreen.h"
#include "ui/widgets/LegacyUICanvasAutorotation.h"
#include "ui/widgets/LegacyUIFocusManager.h"
#include "ui/widgets/animation/LegacyUIFade.h"
#include "ui/widgets/button/LegacyUIButton.h"
#include "ui/widgets/window/LegacyUIAlertController.h"

namespace game {

namespace {

constexpr std::int32_t StageMapId = 19;

} // namespace

// Loads in two steps, because the file lists and the map need the master data that has to be ready
// first. A step whose condition isn't met returns and is tried again in the next frame.
class CharacterCreateMain::StateLoad final : public IState<CharacterCreateMain> {
public:
    void Enter(CharacterCreateMain& main) override { main.StartLoading(); }

    void Execute(CharacterCreateMain& main) override {
        // Comes before the switch, since the steps return early while they wait and the progress
        // bars would stand still.
        main.UpdateLoadingScreen();
        const CharacterCreateServices& services = *main._services;
        switch (_step) {
            case Step::Data:
                if (!GlobalData::IsReady())
                    return;
                main.LoadRequest();
                services.mapManager.Load(StageMapId, services.masterDatas);
                _step = Step::Files;
                return;
            case Step::Files:
                // Resources passed in by the caller are checked too, as LoadRequest doesn't wait
                // for them.
                if (!main._resources->isLoadingFinished() || !services.mapManager.IsReady())
                    return;
                // Ends the frame rate setting that StartLoading pushed. It must be popped exactly
                // once: here, or in Destroy if loading is cut short.
                services.saveData.configData.PopFrameRateForLoadRequest();
                services.uiLoadingScreen->setSuspend();
                // The widgets have to exist before the transition, because entering OpenState runs
                // Init on them.
                main.Load();
                main._stateMachine.Transition(OpenState);
        }
    }

private:
    enum class Step { Data, Files };
    // Isn't reset on entering, so a StateLoad object is good for one load. Start creates a new
    // one.
    Step _step = Step::Data;
};

// Initialises the widgets, and opens the first page one frame later, because they need their layout before they can be
// animated.
class CharacterCreateMain::StateOpen final : public IState<CharacterCreateMain> {
public:
    void Enter(CharacterCreateMain& main) override { main.Init(); }
    void Execute(CharacterCreateMain& main) override {
        // Init runs on entering, the first call raises the count to 1, and the second call opens
        // the page. Comparing with == rather than >= ensures that Open runs only once, however
        // long the state lasts.
        if (++_frames == 2)
            main.Open();
    }

private:
    int _frames = 0;
};

class CharacterCreateMain::StateRelease final : public IState<CharacterCreateMain> {
public:
    void Enter(CharacterCreateMain& main) override {
        // Starts from the current colour, so that closing during another fade doesn't cause a
        // jump.
        main._fade->FadeOut(CharacterCreateConstant::FadeDuration, main._fade->GetCurrentColor(),
                            engine::Color::Black());
        MusicPlayer::Stop();
    }
    void Execute(CharacterCreateMain& main) override {
        // Release destroys the fade and the widgets, so it waits until the screen is black and the
        // music has ended.
        if (main._fade->IsPlayAnimation() || MusicPlayer::IsPlay())
            return;
        main.Release();
        // Leaves no active state, which is how IsFinished reports the end. The transition comes
        // last, so the scene isn't reported as finished before everything is released.
        main._stateMachine.Transition(Null);
    }
};

// Asks the first factory, and falls back on the one for the last pages if it returns null. The
// explicit move is needed because the conditional operator would otherwise try to copy the
// unique_ptr.
std::unique_ptr<CharacterCreatePage> CharacterCreateMain::MakePage(CharacterCreateMode mode) {
    std::unique_ptr<CharacterCreatePage> page = MakeCharacterCreatePage(mode, *this);
    return page ? std::move(page) : MakeCharacterCreateLastPage(mode, *this);
}

// The constructor and destructor are defined here because the header only declares
// ICreateCharacterUpdater, and a unique_ptr needs the complete type to delete it.
CharacterCreateMain::CharacterCreateMain() = default;
CharacterCreateMain::~CharacterCreateMain() = default;

void CharacterCreateMain::Start(CharacterCreateType bootType, bool oddEyeMode, bool hairSplitMode,
                                std::unique_ptr<ICreateCharacterUpdater> updater, CharacterCreateServices services) {
    _bootType = bootType;
    listener.Open();
    _oddEyeMode = oddEyeMode;
    _hairSplitMode = hairSplitMode;
    _createCharacterUpdater = std::move(updater);
    // The services contain references, so they can't be default-constructed or assigned later. The
    // pointer lets the scene exist before Start; GetServices may be called only after this line.
    _services = std::make_unique<CharacterCreateServices>(std::move(services));

    _stateMachine.AddState(LoadState, std::make_unique<StateLoad>());
    _stateMachine.AddState(OpenState, std::make_unique<StateOpen>());
    _stateMachine.AddState(ReleaseState, std::make_unique<StateRelease>());
    // Creates all pages in advance, including those that this boot type doesn't show. The state ID
    // is the mode plus PageState, so mode 0 has the ID 4 and mode 2 has the ID 6. The pages
    // receive this object, so the flags and services are stored first.
    for (std::int32_t mode = 0; mode < static_cast<std::int32_t>(CharacterCreateMode::Max); ++mode)
        _stateMachine.AddState(PageState + mode, MakePage(static_cast<CharacterCreateMode>(mode)));
    _stateMachine.Transition(LoadState);
    // Silences the ambient sounds until Release sets the bus back to 1.
    SoundManager::SetBusFade(SoundManager::BusAmbient, 0, 0);
}

void CharacterCreateMain::StartLoading() {
    _fade = &CharacterCreateUtil::CreateFade(UICanvasManager::getCanvas(UICanvasList::UICANVAS_CHAT).getTransform(),
                                             _services->uiCreator);
    _resizeListener = _services->canvasOrientation.didChangeNotification.Add([this](auto&) { Resize(); });
    // The notification reports only later changes, so the present size has to be applied once by
    // hand.
    Resize();
    GlobalData::LoadForCharacterCreate();
    // Remembers the old value, which Release puts back.
    _wasCameraActive = std::exchange(CameraManager::active, false);
    CameraManager::ClearCullingMask();
    ConfigData::ApplyShadow(ShadowType::None, _services->mapManager.GetLight());
    ResourceManager::StartProgress();
    if (!_services->uiLoadingScreen) {
        // Stores the new screen among the services, so that the rest of the code needn't know who
        // created it. It is suspended at once and appears only if there is something to wait for.
        _services->uiLoadingScreen = UIGlobal::uiManager->instantiateAndAdd(std::make_shared<UILoadingScreen>(
            UICanvasManager::getCanvas(UICanvasList::UICANVAS_LOADINGSCREEN), _services->commonMessage,
            _services->masterDatas, _services->saveData, _services->uiCreator));
        _services->uiLoadingScreen->setSuspendImmediately();
    }
    if (!GlobalData::IsReady())
        _services->uiLoadingScreen->resumeLoadingScreenOnlyProgressBar();
    ConfigData::PushFrameRateForLoadRequest();
}

void CharacterCreateMain::UpdateLoadingScreen() const {
    UILoadingScreen& screen = *_services->uiLoadingScreen;
    // A download can begin while the screen is suspended, so it is brought back first. Progress is
    // a fraction: 0.25 is shown as 25 percent.
    if (ResourceManager::IsDownloading) {
        if (screen.getSuspendFlag())
            screen.resumeLoadingScreenOnlyProgressBar();
        screen.setTotalProgressBarPercentage(ResourceManager::GetProgress() * 100, false);
    }
    // Checked after the download, so a screen that has just been resumed gets its item progress in
    // the same frame.
    if (!screen.getSuspendFlag())
        screen.setItemProgressBarPercentage(AssetManager::GetProgress() * 100, false);
}

void CharacterCreateMain::LoadRequest() {
    // Resources from the caller are used as they are, and no lists or requests are made for them.
    _resources = _services->characterCreateResources;
    if (_resources)
        return;
    _resources = std::make_shared<CharacterCreateResources>();
    _resources->createLists(_services->masterDatas, _services->saveData, _services->userData);
    _resources->loadStart(_services->saveData, _services->masterDatas);
}

void CharacterCreateMain::Load() {
    const CharacterCreateResourceLoader& files = _resources->getResourceLoader();
    message.Load(files.GetAsset(CharacterCreateResourceLoader::Message).get());
    const std::int32_t models = menuUI.Load(mainAreaGesture, modelAreaGesture, *_resources, _services->uiCreator);
    // Has to come before SetDefaultAvatars, which uses the wardrobes to convert the character's
    // appearance.
    stage.wardrobes = _resources->CreateWardrobes(models);

    MasterPresetCharacterData presets;
    presets.Load(files.GetAsset(CharacterCreateResourceLoader::Preset).get());
    // Both sources of presets have to be loaded before SetDefaultAvatars draws from them.
    presetData.LoadPreset();
    presetData.LoadPresetFromMaster(presets, *_resources);
    SetDefaultAvatars();
    const CharacterData* character = GetCreatingCharacterData();
    voiceType = character ? character->humanAvatar.Voice : 1;

    PlaceCamera();
    // The order matters for baseModels, which is filled with push_back: male is at 0, female at 1.
    // The base model has the look of the middle preset, so it shows the existing appearance if the
    // character has that gender.
    for (const GenderType gender : {GenderType::Male, GenderType::Female}) {
        const auto& looks = avatarDatas[gender];
        stage.baseModels.push_back(
            stage.CreateModel(looks[CharacterCreateConstant::InheritCoordinateIndex], _services->masterDatas));
        for (const HumanAvatarData& look : looks)
            stage.presetModels[gender].push_back(stage.CreateModel(look, _services->masterDatas));
    }
}

// Fills the presets with random ones. If the character already has an appearance, uses that as the middle preset.
void CharacterCreateMain::SetDefaultAvatars() {
    const CharacterData* character = GetCreatingCharacterData();
    for (const GenderType gender : {GenderType::Male, GenderType::Female}) {
        // Needs at least one preset for each gender.
        for (HumanAvatarData& look : avatarDatas[gender])
            look = *presetData.GetRandomPreset(gender);
        // Only the character's own gender gets the existing appearance. For a male character, the
        // middle male preset is replaced, while all female presets stay random. Without a
        // character, both genders keep their random presets.
        if (character && character->saveHumanAvatar.gender == gender)
            avatarDatas[gender][CharacterCreateConstant::InheritCoordinateIndex] =
                CharacterCreateUtil::CopyAvatarData(character->saveHumanAvatar, stage.wardrobes[gender]);
    }
}

void CharacterCreateMain::PlaceCamera() {
    MapManager& map = _services->mapManager;
    // The render settings are applied while the map is still loaded, hence before DestroyMap.
    map.ApplyRenderSetting(_services->saveData.configData);
    map.DestroyMap();
    engine::Camera& camera = CameraManager::GetCamera();
    camera.GetTransform().SetLocalPosition({3.2f, 1.2f, 0});
    camera.GetTransform().SetLocalEulerAngles({0, 272, 0});
    // StartLoading cleared the mask; from here on, the camera draws characters and the map again.
    CameraManager::SetCullingMask(LayerNumber::CharaMask | LayerNumber::MapMask);
    stage.camera = std::make_unique<CharacterCreateCamera>(camera);
    stage.BindGestures(modelAreaGesture);
}

void CharacterCreateMain::Open() {
    // When only the name is changed, there is no page on which to choose a gender and preset. Both
    // are taken from the character before the page opens, and the preset is the middle one, which
    // holds the existing appearance.
    if (IsNaming()) {
        const bool isMale = GetCurrentCreatingCharacterData().humanAvatar.gender == GenderType::Male;
        controls.SetGender(isMale ? GenderType::Male : GenderType::Female); // any other value counts as female
        controls.SetPreset(CharacterCreateConstant::InheritCoordinateIndex);
    }
    SetMode(GetPages(_bootType, false).front());
    panels.InPageDot();
    menuUI.helpBg->GetObject().SetActive(true);
    menuUI.title->GetObject().SetActive(true);
    menuUI.pageControl->GetObject().SetActive(true);
    // Without an existing appearance, the player first sees a message about whom to create. The
    // gender buttons and page arrows are blocked until it is closed.
    if (!GetCreatingCharacterData()) {
        const auto block = [this](bool blocked) {
            menuUI.genderWindow->SetUserInteractionEnabled(!blocked);
            menuUI.pageControl->SetUserInteractionEnabled(!blocked);
        };
        block(true);
        // The callback holds a copy of block, because the local one is gone by the time the player
        // closes the message.
        ShowMessage(message.GetMessage(_bootType == CharacterCreateType::Default
                                           ? CharacterCreateMsgNo::CREATE_MSG_CREATE_PLAYER
                                           : CharacterCreateMsgNo::CREATE_MSG_CREATE_PARTNER),
                    [block] { block(false); });
    }
    _fade->FadeIn(CharacterCreateConstant::FadeDuration, _fade->GetCurrentColor(), engine::Color::Clear());
}

void CharacterCreateMain::Release() {
    const bool inheritResource = _services->inheritResource;
    MapManager& map = _services->mapManager;
    // Stops the calls to Resize before the widgets it would lay out are destroyed.
    _resizeListener = nullptr;
    listener.Close();
    // Drops the animations before the widgets they belong to.
    uiAnimationGroup = {};
    menuUI.Destroy();
    if (_fade)
        _fade->GetObject().DestroyImmediate();
    stage.Destroy();
    // If the field goes on using the map, only the post effects are removed, and the loading
    // screen is left alive as well. Otherwise both the map and the loading screen go.
    if (inheritResource) {
        map.postEffectLayer.Destroy();
    } else {
        map.Destroy();
        _services->uiLoadingScreen->setDestroyImmediately();
    }
    // Still null if the scene is destroyed before LoadRequest has run.
    if (_resources)
        _resources->unload();
    CameraManager::ClearCullingMask();
    // From here on, the settings that Start and StartLoading changed are put back: the camera, the
    // player's own shadow setting and the ambient sounds.
    CameraManager::active = _wasCameraActive;
    _services->saveData.configData.ApplyShadow(map.GetLight());
    SoundManager::SetBusFade(SoundManager::BusAmbient, 1);
}

// Called when the connection is lost, or the client exits.
void CharacterCreateMain::Destroy() {
    // Makes a second call harmless, as well as a call after the scene has closed normally.
    if (IsFinished())
        return;
    // The menu is not ready until Load has run, so in that case StateLoad hasn't popped the frame
    // rate yet.
    if (!menuUI.IsReady())
        _services->saveData.configData.PopFrameRateForLoadRequest();
    MusicPlayer::Stop();
    // Releases without waiting for a fade, since Update may not be called again.
    Release();
    _stateMachine.Transition(Null);
}

} // namespace game

/*
 * Takes the field from its first file requests to a running world, and later takes it apart again.
 * StateLoad is called repeatedly and moves _mode on: it requests the files, shows a loading screen
 * once the first pictures are there, then waits for the rest before Init builds the world and the
 * map change begins. StateRelease waits for picture and music to fade before DestroyInternal
 * clears the objects. Both work with _mode, uiCommon and _world, and _world exists from Init until
 * DestroyInternal.
 */
#include "app/GlobalData.h"
#include "battle/BattleResource.h"
#include "camera/CameraBattle.h"
#include "camera/CameraField.h"
#include "camera/CameraManager.h"
#include "camera/activity/CameraMining.h"
#include "character/navigate/RouteTableManager.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/MusicPlayer.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/social/MasterStampData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/graphics/Camera.h"
#include "field/FieldMain.h"
#include "field/FieldResource.h"
#include "field/FieldWorld.h"
#include "field/MapManager.h"
#include "field/housing/HousingManager.h"
#include "field/hud/UICommonField.h"
#include "field/hud/UIField.h"
#include "field/tutorial/QuestAutoRunTutorialMain.h"
#include "net/NetworkClient.h"
#include "net/field/NetworkControllerForField.h"
#include "platform/device/BatteryManager.h"
#include "platform/effect/EffectManager.h"
#include "platform/effect/IEffect.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/menu/UIFade.h"
#include "ui/panel/menu/UILoadingScreen.h"

// Loading the field's files, and shutdown.

namespace game {
namespace {

constexpr std::int32_t kFieldSoundBank = 2;

// Ids of a colour image and the alpha image that belongs to it, which addAlphaSplitMaterial takes
// together.
struct AlphaSplit {
    std::int32_t colour, alpha;
};
// Used in the last step of StateLoad, after IsResourceReady has found the files loaded.
constexpr AlphaSplit kFieldPictures[] = {{UIResource::COMMON_NUMBER, UIResource::COMMON_NUMBER_ALPHA},
                                         {UIResource::COMMON_BUFF, UIResource::COMMON_BUFF_ALPHA},
                                         {UIResource::IMG_009_LOCALIZE, UIResource::IMG_009_LOCALIZE_ALPHA},
                                         {UIResource::IMG_006_HOUSING, UIResource::IMG_006_HOUSING_ALPHA},
                                         {UIResource::IMG_011_LOCALIZE, UIResource::IMG_011_LOCALIZE_ALPHA},
                                         {UIResource::IMG_011_LOCALIZE_2, UIResource::IMG_011_LOCALIZE_2_ALPHA},
                                         {UIResource::IMG_012_LOCALIZE, UIResource::IMG_012_LOCALIZE_ALPHA},
                                         {UIResource::IMG_000_SYUDAN, UIResource::IMG_000_SYUDAN_ALPHA},
                                         {UIResource::IMG_000_MIRRATIV, UIResource::IMG_000_MIRRATIV_ALPHA},
                                         {UIResource::WORLDMAP_ICON, UIResource::WORLDMAP_ICON_ALPHA}};

void AddAlphaSplits(std::span<const AlphaSplit> pictures, const LegacyUICreator& uiCreator) {
    for (const AlphaSplit& picture : pictures)
        UIResource::addAlphaSplitMaterial(picture.colour, picture.alpha, uiCreator);
}

} // namespace

// Does at most one step per call, so the game keeps running while files load. At Start it requests
// them, at ResourceCommonRead it waits for the first pictures, and after that for IsResourceReady.
// A call that finds something missing changes nothing, and the next one asks again.
void FieldMain::StateLoad() {
    if (_mode == FieldMode::Start) {
        LoadRequest();
        _mode = FieldMode::ResourceCommonRead;
    } else if (_mode == FieldMode::ResourceCommonRead) {
        if (!UIResource::commonNowLoadingCheckLoadingFinished())
            return;
        UIResource::addCommonAlphaSplitMaterials(*fieldContext.uiCreator);
        UIResource::addAlphaSplitMaterial(UIResource::IMPROVE_COMMON, UIResource::IMPROVE_COMMON_ALPHA,
                                          *fieldContext.uiCreator);
        // Created before the bulk of the files is ready, because it carries the loading screen for
        // the rest of the wait.
        uiCommon = UIGlobal::uiManager->instantiateAndAdd(
            std::make_shared<UICommonField>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_CHAT)));
        uiCommon->createLoading(fieldContext);
        uiCommon->uiLoadingScreen->resumeLoadingScreenOnlyProgressBar();
        _mode = FieldMode::ResourceRead;
    } else if (IsResourceReady()) {
        AddAlphaSplits(kFieldPictures, *fieldContext.uiCreator);
        // Creates _world, so the partner action below can't move ahead of it.
        Init();
        _world->partnerAction.Action(PartnerActionTrigger::Login);
        // Requested after IsResourceReady has passed, so the map change doesn't wait for the
        // stamps.
        for (const StampData& stamp : fieldContext.masterDatas->masterStampData->records)
            GlobalData::fieldResource->LoadStamp(fieldContext.saveData->GetLanguagePath(stamp.fileName));
        uiCommon->uiLoadingScreen->setSuspend();
        SetState(FieldState::MapChange);
    }
}

void FieldMain::LoadRequest() {
    SaveData& saveData = *fieldContext.saveData;
    ResourceCache& cache = GlobalData::fieldResource->uiResourceCache;
    _routeTableManager = std::make_unique<RouteTableManager>();
    // A borrowed pointer: _routeTableManager stays the owner, and DestroyInternal clears this one
    // before it frees the object.
    fieldContext.routeTableManager = _routeTableManager.get();
    UIResource::commonInit(saveData, &cache);
    GlobalData::LoadForField();
    UIResource::fieldInit(saveData, &cache);
    UIResource::worldMapInit(&cache);
    _routeTableManager->LoadFile("worldmap");
    ResourceManager::StartProgress();
    // Undone by the pop in Init, or by the one in DestroyInternal if the field is left earlier.
    ConfigData::PushFrameRateForLoadRequest();
}

// One missing part is enough to hold StateLoad back. Init relies on this, as it applies the
// messages without asking again whether they are loaded.
bool FieldMain::IsResourceReady() const {
    return UIResource::commonCheckLoadingFinished() && GlobalData::IsReady() &&
           UIResource::fieldCheckLoadingFinished() && GlobalData::fieldResource->IsReady() &&
           GlobalData::battleResource->IsReady() && fieldContext.messageResource->IsReady() &&
           SoundManager::IsReadyBank(kFieldSoundBank);
}

void FieldMain::Init() {
    fieldContext.saveData->configData.PopFrameRateForLoadRequest();
    // Comes before UpdateVRButtonText, which reads a text from these messages.
    fieldContext.messageResource->Apply();
    uiCommon->resume();
    uiCommon->createField(fieldContext);
    // This pointer and the next are borrowed from uiCommon and valid only while it lives.
    fieldContext.uiLogWindowController = uiCommon->uiLogWindowController.get();
    fieldContext.uiPopupMessageManager = uiCommon->uiPopupMessageManager.get();
    UpdateVRButtonText();

    _world = std::make_unique<FieldWorld>(*this, *_services, _serverDestination);
    _isLogin = true;
    // Replaces the whole struct, so members not named here go back to their defaults.
    fieldContext.saveData->fieldData = {
        .mapId = 0, .respawnMapId = 121, .respawnPosition = {0, 0.02f, -2}, .respawnRotationY = 180};
    BatteryManager::MonitoringEnabled(true);
    _world->accountRequests.StartCheckComebackCampain();
    _world->accountRequests.StartGetFreeGachaNum();
}

// Shutdown

void FieldMain::StateRelease() {
    // Borrowed from _world, and null if loading never got as far as Init. DestroyInternal frees
    // the world, so the pointer must not be used after that call.
    UIFade* fade = _world ? _world->fade.get() : nullptr;
    if (_mode == FieldMode::Start) {
        if (fade)
            fade->FadeOut();
        MusicPlayer::Stop();
        _mode = FieldMode::WaitFadeOut;
    }
    // Tested on each call until both fade and music have ended. Without a world there is no fade,
    // and the music alone decides.
    if ((fade && fade->IsPlaying()) || MusicPlayer::IsPlay())
        return;
    DestroyInternal();
    UIResource::release();
    SetState(FieldState::None);
}

// Can run after loading was broken off or when no like was ever sent, so uiCommon and _likeEffect
// may be missing.
void FieldMain::DestroyInternal() {
    BatteryManager::MonitoringEnabled(false);
    _commandContainer.RemoveAll();
    // Undoes the camera mode but leaves fieldStereoCameraType as it is.
    StopVR();
    questAutoRunTutorial.reset();
    sceneList.Destroy();
    emotionController.Destroy();
    leaderCharacter.reset();
    housingManager->EndHousing();
    // Goes before the network client is destroyed below, as the world was built on _services.
    _world.reset();
    if (uiCommon)
        uiCommon->setDestroyImmediately();
    uiCommon.reset();
    if (_likeEffect)
        EffectManager::DestroyEffect(&*_likeEffect);
    fieldContext.routeTableManager = nullptr;
    _routeTableManager.reset();

    CameraManager::active = false;
    CameraManager::ClearCullingMask();
    CameraManager::GetCamera().background = engine::Color::Black();
    CameraManager::GetCameraField().Destroy();
    CameraManager::GetCameraBattle().Destroy();
    CameraManager::GetCameraMining().Destroy();
    netField.reset();
    _services->networkClient.Destroy();
    fieldContext.saveData->configData.PopFrameRateForLoadRequest(); // a map may still have been loading
}

} // namespace game

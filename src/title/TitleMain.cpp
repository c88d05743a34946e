/*
 * Runs the title scene as a state machine, from the first loading to the release of its resources.
 * SetState() starts the work of a state, and Update() polls it and chooses the next one. Loading
 * leads through Init() to the Normal state; from there a game start passes through configuration,
 * terms, login, web checks, manifest and global data, and ends in a fade-out and Release(). Errors
 * go through Fail(), which shows an alert and then returns to Normal. The sub-flows share the
 * TitleUI and the services by reference.
 */
#include "title/TitleMain.h"

#include "app/GameMain.h"
#include "app/GlobalData.h"
#include "app/push/PushTool.h"
#include "camera/CameraManager.h"
#include "core/asset/AssetManager.h"
#include "core/asset/IRequestAsync.h"
#include "core/const/PlatFormConfigNo.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/message/Message.h"
#include "core/sound/MusicPlayer.h"
#include "data/master/MasterPlatformConfigData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "engine/app/Application.h"
#include "engine/app/Time.h"
#include "engine/graphics/Camera.h"
#include "net/auth/Authenticate.h"
#include "net/web/LegacyWebAPITask.h"
#include "platform/Hardware.h"
#include "title/RegionLanguage.h"
#include "title/TitleBootFlow.h"
#include "title/TitleLoadFlow.h"
#include "title/TitleLogin.h"
#include "title/TitleStateDemo.h"
#include "title/TitleStateNormal.h"
#include "title/TitleTerms.h"
#include "title/TitleUI.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/menu/UIFade.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/widgets/LegacyUICanvasAutorotation.h"
#include "ui/widgets/image/LegacyUIMovieRawImage.h"

#include <string>

namespace game {

// Defined here because the unique_ptr members need the complete types of the flows.
TitleMain::TitleMain() = default;
TitleMain::~TitleMain() = default;

void TitleMain::Start(const TitleServices& services) {
    // Copies the struct, so the caller's TitleServices object needn't live on, but what it refers
    // to must.
    _services = std::make_unique<TitleServices>(services);
    _titleUI = std::make_unique<TitleUI>(services.commonMessage, services.uiCreator);
    _loadFlow = std::make_unique<TitleLoadFlow>();
    SetState(StateId::Load);
}

void TitleMain::OnApplicationPause(bool paused) {
    // Pausing can happen before the movie exists or after Release() has destroyed the UI.
    if (_titleUI && _titleUI->movieImage)
        _titleUI->movieImage->Pause(paused);
}

void TitleMain::SetState(StateId state) {
    // Exit() runs while `_state` is still Demo. This is the only state with work to do on leaving.
    if (_state == StateId::Demo)
        _stateDemo->Exit();
    _state = state;
    TitleServices& services = *_services;
    switch (state) {
        case StateId::Load:
            CameraManager::ClearCullingMask(-1);
            return _loadFlow->Start(services.gameConfigData, services.saveData);
        case StateId::LoadLocalData:
            return GlobalData::LoadLocalForTitle();
        case StateId::LoadUI:
            return UIResource::titleInit(services.saveData);
        case StateId::Demo:
            return _stateDemo->Enter();
        case StateId::Normal:
            // The flag counts for one entry only: it is set when the player declines the terms,
            // and cleared as it is read here.
            return _stateNormal->Enter(std::exchange(_disableInfo, false));
        case StateId::LoadConfig:
            _titleUI->ShowConnecting(true);
            return _request.Start(
                SaveData::GetSystemLanguageToLanguage(services.saveData.currentSystemLanguage), 3,
                [this](const MasterPlatformConfigData& config) { TakeConfig(config); },
                [this] { Fail(CommonMsgNo::TITLE_MSG_ALERT_COMMUNI_ERROR); });
        case StateId::Auth:
            return _login->Start();
        case StateId::Terms:
            return _terms->Start(_agreeTermsVersion, false);
        case StateId::AppBootFlow:
            // The login has just hidden the indicator. From here it stays on through the manifest
            // and global data, until FinishLoading() or Fail() hides it.
            _titleUI->ShowConnecting(true);
            return _appBootFlow->Start(services.gameConfigData, services.serverTime, services.authenticate,
                                       _appVersion);
        case StateId::LoadResourceGroup:
            // Reset first, because a second attempt after an error would otherwise see the flag of
            // the previous download.
            _downloadManifest = false;
            _manifestRequest = AssetManager::DownloadManifest([this] { _downloadManifest = true; });
            return;
        case StateId::LoadGlobalDataForTitle:
            return GlobalData::LoadForTitle(_changedShopService);
        case StateId::WaitGetShopService:
            _getUserServiceidTask =
                std::make_unique<LegacyWebAPIGetUserServiceidTask>(services.authenticate, services.gameConfigData);
            return _getUserServiceidTask->Send();
        default:
            return;
    }
}

void TitleMain::Update() {
    // `_stateNormal` exists from Init() to Release(). The check keeps this call away from a UI
    // that isn't initialized yet or is already gone.
    if (_stateNormal)
        _titleUI->UpdateTitleTouchAnimation();
    switch (_state) {
        case StateId::Null:
        case StateId::LoadConfig: // the callbacks of `_request` set the next state
            return;
        case StateId::Load:
            _loadFlow->Update();
            UpdateDownloadText();
            if (!_loadFlow->IsFinished())
                return;
            // True if the load flow got as far as a manifest for another language.
            // LoadGlobalDataForTitle passes it on later.
            _changedShopService = _loadFlow->IsChangedLanguage();
            return SetState(StateId::LoadLocalData);
        case StateId::LoadLocalData:
            UpdateDownloadText();
            if (GlobalData::IsReadyLocalData())
                SetState(StateId::LoadUI);
            return;
        case StateId::LoadUI:
            UpdateDownloadText();
            if (UIResource::titleCheckLoadingFinished())
                Init();
            return;
        case StateId::Demo:
            _stateDemo->Execute();
            if (_stateDemo->IsFinished())
                SetState(StateId::Normal);
            return;
        case StateId::Normal:
            _stateNormal->Execute();
            if (_stateNormal->IsFinished())
                SetState(_stateNormal->IsTransitionDemo() ? StateId::Demo : StateId::LoadConfig);
            return;
        case StateId::AlertToNormal:
        case StateId::AlertVersionUp:
            return UpdateAlert();
        case StateId::Terms:
            _terms->Update();
            if (!_terms->IsFinished())
                return;
            // Declining the terms isn't an error: the player returns to the title without an
            // alert.
            _disableInfo = _terms->GetResult() == TitleTerms::MenuResult::Disagree;
            return SetState(_disableInfo ? StateId::Normal : StateId::Auth);
        case StateId::Auth:
            // An empty optional means that the login is still running. A failed login returns to
            // the title without an alert from here.
            if (const std::optional<bool> signedIn = _login->Update())
                SetState(*signedIn ? StateId::AppBootFlow : StateId::Normal);
            return;
        case StateId::AppBootFlow:
            return UpdateBootFlow();
        case StateId::WaitGetShopService:
            return UpdateGetShopService();
        case StateId::LoadResourceGroup:
            // Success is tested first, so a broken asset name matters only while the manifest
            // isn't complete.
            if (_downloadManifest && AssetManager::IsReady()) {
                SetState(StateId::LoadGlobalDataForTitle);
            } else if (!AssetManager::GetBrokenAsset().empty()) { // return to the title, which needs no manifest
                _manifestRequest->Cancel();
                AssetManager::SetBrokenAsset("");
                Fail(CommonMsgNo::TITLE_MSG_ALERT_COMMUNI_ERROR);
            }
            return;
        case StateId::LoadGlobalDataForTitle:
            if (GlobalData::IsReady())
                FinishLoading();
            return;
        case StateId::Release:
            // Waits for both the fade and the music, since Release() destroys the UI that draws
            // the fade.
            if (!_titleUI->fade->IsPlaying() && !MusicPlayer::IsPlay())
                Release();
            return;
    }
}

// Shows "Downloading" and up to three dots, if the download takes more than a second.
void TitleMain::UpdateDownloadText() {
    // The time adds up over Load, LoadLocalData and LoadUI without a reset. At 1.5 seconds the
    // text has one dot (0.5 * 3 = 1.5, cut to 1), at 2 seconds three, and at 2.4 seconds none
    // again (4 % 4 = 0).
    _downloadingTime += engine::Time::GetDelta();
    if (_downloadingTime > 1)
        _titleUI->SetDownloadingText("Downloading" +
                                     std::string(static_cast<std::size_t>((_downloadingTime - 1) * 3) % 4, '.'));
}

void TitleMain::Init() {
    TitleServices& services = *_services;
    _titleUI->SetDownloadingText("");
    using Resource = UIResource;
    // Pairs each colour texture with its separate alpha texture. This needs the resources loaded
    // in LoadUI, and is done before the UI is initialized.
    for (const auto& [color, alpha] : {std::pair{Resource::TITLE_COMMON_2, Resource::TITLE_COMMON_2_ALPHA},
                                       {Resource::TITLE_COMMON_LOCALIZE_2, Resource::TITLE_COMMON_LOCALIZE_2_ALPHA},
                                       {Resource::TITLE_COMMON_3, Resource::TITLE_COMMON_3_ALPHA},
                                       {Resource::TITLE_COMMON_LOCALIZE_3, Resource::TITLE_COMMON_LOCALIZE_3_ALPHA},
                                       {Resource::TITLE_ILLUST, Resource::TITLE_ILLUST_ALPHA},
                                       {Resource::TITLE_LOCALIZE, Resource::TITLE_LOCALIZE_ALPHA}})
        UIResource::addAlphaSplitMaterial(color, alpha, services.uiCreator);
    _appVersion = engine::Application::GetVersion();
    _titleUI->Init();
    _titleUI->SetVersion(_appVersion);
    // The order matters: TitleLogin keeps a reference to the terms, and TitleStateNormal one to
    // the login.
    _terms = std::make_unique<TitleTerms>(services.commonMessage, services.saveData.configData, services.gameConfigData,
                                          *_titleUI);
    _login = std::make_unique<TitleLogin>(*_terms, services.authenticate, services.saveData, services.gameConfigData,
                                          *_titleUI);
    _stateDemo = std::make_unique<TitleStateDemo>(services.saveData, *_titleUI);
    _stateNormal = std::make_unique<TitleStateNormal>(*_login, services.authenticate, services.commonMessage,
                                                      services.saveData, services.gameConfigData, *_titleUI);
    _appBootFlow = std::make_unique<TitleBootFlow>();
    // The callback uses `_titleUI`, so the subscription in `_resize` has to end before the UI is
    // destroyed.
    _resize = services.canvasOrientation.didChangeNotification.Add([this](auto&) { _titleUI->LocateObjects(); });
    // The notification comes only on a change, so the first layout is done by hand.
    _titleUI->LocateObjects();
    _stateDemo->StopDemo();
    SetState(StateId::Normal);
}

// Errors

void TitleMain::Fail(std::int32_t messageNumber) { Fail(_services->commonMessage.GetMessage(messageNumber)); }

void TitleMain::Fail(const std::string& text, StateId next) {
    // Hides the indicator for whichever step failed, so callers needn't do it. `next` has to be an
    // alert state, as only UpdateAlert() waits for the popup to close.
    _titleUI->ShowConnecting(false);
    _titleUI->ShowAlert("", text);
    SetState(next);
}

void TitleMain::UpdateAlert() {
    // A result means that the player has pressed a button. This starts closing the popup, and the
    // check below waits over further frames until it has closed.
    if (_titleUI->alert->getResult() != UIPopupWindow::NONE)
        _titleUI->alert->setSuspend();
    if (!_titleUI->alert->getSuspendedFlagWithOutClosing())
        return;
    // Read before SetState(), which overwrites `_state`.
    const bool update = _state == StateId::AlertVersionUp;
    SetState(StateId::Normal);
    if (update)
        Hardware::OpenUrl(_services->gameConfigData.GetStoreUrl());
}

// Starting the game

void TitleMain::TakeConfig(const MasterPlatformConfigData& config) {
    std::string latest, reviewed;
    config.TryGetString(PlatFormConfigNo::LATEST_APP_VERSION, latest);
    config.TryGetString(PlatFormConfigNo::REVIEW_APP_VERSION, reviewed);
    // Both start as true, so a configuration without these entries is treated as maintenance and
    // doesn't let the player in.
    bool gameMaintenance = true, webMaintenance = true;
    config.TryGetBool(PlatFormConfigNo::IS_GAME_MAINTENANCE, gameMaintenance);
    config.TryGetBool(PlatFormConfigNo::IS_WEB_MAINTENANCE, webMaintenance);
    // Set back to 1 on every load, so a configuration without TERMS_VERSION doesn't keep the
    // number from the previous one.
    _agreeTermsVersion = 1;
    config.TryGetInt(PlatFormConfigNo::TERMS_VERSION, _agreeTermsVersion);
    _services->gameConfigData.InitWithConfig(config, _appVersion == reviewed);
    // Set even if a check below fails; the manifest download in LoadResourceGroup uses it later.
    AssetManager::SetDownloadURL(_services->gameConfigData.GetAssetBundleUrl());
    // Tested before maintenance, so an outdated client is told to update even while the servers
    // are down.
    if (!GameConfigData::IsThroughAppVersion(_appVersion, latest))
        return Fail(_services->commonMessage.GetMessage(CommonMsgNo::TITLE_MSG_ALERT_VERSION_UP_VIA_GOOGLE_PLAY_STORE),
                    StateId::AlertVersionUp);
    if (gameMaintenance || webMaintenance)
        return Fail(CommonMsgNo::TITLE_MSG_ALERT_MAINTENANCE);
    _titleUI->ShowConnecting(false);
    SetState(StateId::Terms);
}

void TitleMain::UpdateBootFlow() {
    if (!_appBootFlow->IsFinished())
        return;
    // The ban comes first, as it has its own message. Maintenance is read last, because after a
    // network error its flag may never have been filled in.
    if (_appBootFlow->IsBanRefundError())
        return Fail(CommonMsgNo::TITLE_MSG_ALERT_BAN);
    // The first network error may mean that the account belongs to another region, so the region
    // is looked up and the configuration loaded again. `_loadedShopService` is set by then, so a
    // second error shows the alert instead of looping.
    if (_appBootFlow->IsNetworkError())
        return _loadedShopService ? Fail(CommonMsgNo::TITLE_MSG_ALERT_COMMUNI_ERROR)
                                  : SetState(StateId::WaitGetShopService);
    if (!_appBootFlow->IsGameMaintenance())
        return SetState(StateId::LoadResourceGroup);
    const std::string& text = _appBootFlow->GetGameMaintenanceContent();
    // The server's own text is preferred; the standard message covers a reply without one.
    text.empty() ? Fail(CommonMsgNo::TITLE_MSG_ALERT_MAINTENANCE) : Fail(text);
}

// Waits for the account's region and switches to the language of that region. Then loads the configuration for this
// language, which contains the region's server addresses.
void TitleMain::UpdateGetShopService() {
    if (_getUserServiceidTask->IsRunning())
        return;
    // Takes the result and destroys the finished task in one step.
    const auto result = std::exchange(_getUserServiceidTask, nullptr)->result;
    if (!result || result->region_code.empty())
        return Fail(CommonMsgNo::TITLE_MSG_ALERT_COMMUNI_ERROR);
    SaveData& saveData = _services->saveData;
    // The LoadConfig state reads this value to choose the configuration. With an unchanged value
    // the same one would be loaded again.
    saveData.currentSystemLanguage = GetRegionLanguage(result->region_code, saveData.currentSystemLanguage);
    // The first flag tells GlobalData::LoadForTitle() about the switch; the second prevents
    // another region lookup in UpdateBootFlow().
    _changedShopService = _loadedShopService = true;
    SetState(StateId::LoadConfig);
}

void TitleMain::FinishLoading() {
    // Stopping the music and fading out both take time, so the Release state polls them before
    // anything is destroyed.
    MusicPlayer::Stop();
    _titleUI->fade->FadeOut();
    _titleUI->ShowConnecting(false);
    SetState(StateId::Release);
    // Skipped if push is already set up for this login. By now `saveData.language` and the
    // configuration have their final values for this start.
    if (!_services->pushTool.IsReady(_services->authenticate))
        _services->pushTool.Initialize(_services->authenticate, _services->gameConfigData,
                                       _services->saveData.language);
}

void TitleMain::Release() {
    // Ends the subscription first, so a rotation can't reach the UI once it is gone.
    _resize.reset();
    // The normal state and the terms refer to the TitleUI, so they go before it.
    _stateNormal.reset();
    _terms.reset();
    _titleUI.reset();
    CameraManager::ClearCullingMask(-1);
    GameMain::Instance->MainCamera->background = engine::Color::Black();
    // Comes after the UI objects that show these resources have been destroyed.
    UIResource::release();
    // In this state Update() does nothing more, which matters because `_titleUI` is now null.
    SetState(StateId::Null);
}

} // namespace game

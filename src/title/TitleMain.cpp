#include "title/TitleMain.h"

#include "app/GlobalData.h"
#include "app/auth/Authenticate.h"
#include "core/asset/AssetManager.h"
#include "core/asset/DownloadAllAssetList.h"
#include "core/asset/DownloadAllRequestAsync.h"
#include "core/http/UrlConnection.h"
#include "data/master/MasterPlatformConfigData.h"
#include "data/player/GameConfigData.h"
#include "data/player/PushTool.h"
#include "data/player/SaveData.h"

namespace game {

TitleMain::TitleMain() = default;
TitleMain::~TitleMain() = default;

void TitleMain::Start(Authenticate& authenticate, PushTool& pushTool, SaveData& saveData,
                      GameConfigData& gameConfigData) {
    _authenticate = &authenticate;
    _pushTool = &pushTool;
    _saveData = &saveData;
    _gameConfigData = &gameConfigData;
    SetState(StateId::LoadLocalData);
}

void TitleMain::SetState(StateId state) {
    _state = state;
    switch (state) {
        case StateId::Null:
            break;
        case StateId::LoadLocalData:
            GlobalData::LoadLocalForTitle();
            break;
        case StateId::LoadConfig:
            StartLoadConfig();
            break;
        case StateId::Auth:
            StartAuth();
            break;
        case StateId::LoadResourceGroup:
            _downloadManifest = false;
            AssetManager::DownloadManifest([this] { _downloadManifest = true; });
            break;
        case StateId::LoadGlobalDataForTitle:
            GlobalData::LoadForTitle(false);
            break;
    }
}

void TitleMain::Update() {
    switch (_state) {
        case StateId::Null:
        case StateId::LoadConfig: // goes on in its callbacks
            return;
        case StateId::LoadLocalData:
            if (GlobalData::IsReadyLocalData())
                SetState(StateId::LoadConfig);
            return;
        case StateId::Auth:
            return UpdateAuth();
        case StateId::LoadResourceGroup:
            return UpdateDownload();
        case StateId::LoadGlobalDataForTitle:
            if (!GlobalData::IsReady())
                return;
            if (!_pushTool->IsReady())
                _pushTool->Initialize(*_authenticate, *_gameConfigData, _saveData->language);
            return SetState(StateId::Null);
    }
}

void TitleMain::StartLoadConfig() {
    const Language language = SaveData::GetSystemLanguageToLanguage(_saveData->currentSystemLanguage);
    _connection =
        std::make_unique<UrlConnection>(UrlConnectionType::Url, GameConfigData::GetPlatformConfigUrl(language));
    _connection->SetRetryCount(3);
    _connection->connectionDidFinishLoading = [this](UrlConnection& connection) {
        MasterPlatformConfigData config;
        config.LoadBinary(connection.GetData());
        _gameConfigData->InitWithConfig(config, false);
        AssetManager::SetDownloadURL(_gameConfigData->GetAssetBundleUrl());
        SetState(StateId::Auth);
    };
    _connection->didFailWithError = [this](UrlConnection&) { SetState(StateId::Null); };
    _connection->Start();
}

void TitleMain::StartAuth() {
    if (!_authenticate->IsReady())
        _authenticate->Initialize(*_gameConfigData, _saveData->language);
    _authenticate->Login();
}

void TitleMain::UpdateAuth() {
    if (!_authenticate->IsLoginDone())
        return;
    const TorvaneAuthResultCode result = _authenticate->GetAuthResultCode();
    if (result == TorvaneAuthResultCode::Success)
        SetState(StateId::LoadResourceGroup);
    else if (result != TorvaneAuthResultCode::IntentAccessPermission)
        SetState(StateId::Null);
}

void TitleMain::UpdateDownload() {
    if (!_downloadManifest || !AssetManager::IsReady())
        return;
    if (!_downloadAllAssetList)
        _downloadAllAssetList = std::make_unique<DownloadAllAssetList>();
    if (!_assetRequestContext) {
        if (_downloadAllAssetList->Update())
            _assetRequestContext = std::make_unique<DownloadAllRequestAsync>(*_downloadAllAssetList);
    } else if (_assetRequestContext->Update()) {
        SetState(StateId::LoadGlobalDataForTitle);
    }
}

} // namespace game

/*
 * Compares the phone's language, the saved one and the one from the settings, and reloads the
 * configuration and asset manifest if they differ. Update() polls the language check and the
 * manifest, while the configuration arrives through the callbacks of `_request`. TakeConfig() then
 * sets the game language, the defaults that depend on it and the download address before the
 * manifest is requested. If nothing differs, the flow finishes in its first Update() and
 * `_downloadManifest` stays false.
 */
#include "title/TitleLoadFlow.h"

#include "core/asset/AssetManager.h"
#include "core/asset/IRequestAsync.h"
#include "core/const/PlatFormConfigNo.h"
#include "data/master/MasterPlatformConfigData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "engine/app/Application.h"

namespace game {

void TitleLoadFlow::Start(GameConfigData& gameConfigData, SaveData& saveData) {
    _gameConfigData = &gameConfigData;
    _saveData = &saveData;
    SetState(StateId::CheckLanguage);
}

void TitleLoadFlow::SetState(StateId state) {
    _state = state;
    if (state == StateId::LoadResourceGroup) {
        // Reset before the request, so that a completion from an earlier download can't be
        // mistaken for this one.
        _downloadManifest = false;
        _manifestRequest = AssetManager::DownloadManifest([this] { _downloadManifest = true; });
    }
}

void TitleLoadFlow::Update() {
    if (_state == StateId::CheckLanguage)
        CheckLanguage();
    else if (_state == StateId::LoadResourceGroup)
        WaitForManifest();
}

void TitleLoadFlow::WaitForManifest() {
    // A broken asset name signals a failed download. Without an asset list from earlier there is
    // nothing to fall back on, so the flow keeps waiting.
    if (!AssetManager::GetBrokenAsset().empty() && !AssetManager::GetAssetList().empty()) {
        _manifestRequest->Cancel();
        // Cleared because TitleMain takes a name left here for a failure of its own manifest
        // download.
        AssetManager::SetBrokenAsset("");
        _downloadManifest = true; // for the title screen, the old manifest is sufficient
    }
    if (_downloadManifest && AssetManager::IsReady())
        SetState(StateId::Null);
}

void TitleLoadFlow::CheckLanguage() {
    const engine::SystemLanguage device = engine::Application::GetSystemLanguage();
    // The phone's language has priority in this check. If it changed from Japanese to English
    // while the settings say Korean, the English configuration is loaded, but TakeConfig() still
    // sets the game language to Korean.
    if (device != _saveData->currentSystemLanguage) {
        _saveData->currentSystemLanguage = device;
        StartLoadConfig(device);
    } else if (const engine::SystemLanguage wanted = GetWantedLanguage(); wanted != device) {
        StartLoadConfig(wanted);
    } else {
        SetState(StateId::Null);
    }
}

engine::SystemLanguage TitleLoadFlow::GetWantedLanguage() const {
    switch (_saveData->configData.GetDisplayLanguageType()) {
        case DisplayLanguageType::Japanese:
            return engine::SystemLanguage::Japanese;
        case DisplayLanguageType::English:
            return engine::SystemLanguage::English;
        case DisplayLanguageType::Korean:
            return engine::SystemLanguage::Korean;
        case DisplayLanguageType::ChineseTraditional:
            return engine::SystemLanguage::ChineseTraditional;
        default:
            // Without a choice in the settings this equals the phone's language, so
            // CheckLanguage() has nothing to load.
            return _saveData->currentSystemLanguage;
    }
}

void TitleLoadFlow::StartLoadConfig(engine::SystemLanguage language) {
    SetState(StateId::LoadConfig);
    _request.Start(
        SaveData::GetSystemLanguageToLanguage(language), PlatformConfigRequest::RetryForEver,
        [this](const MasterPlatformConfigData& config) { TakeConfig(config); }, [this] { SetState(StateId::Null); });
}

void TitleLoadFlow::TakeConfig(const MasterPlatformConfigData& config) {
    // Must precede GetAssetBundleUrl() below, which reads from the data filled here.
    _gameConfigData->InitWithConfig(config, false);
    ConfigData& settings = _saveData->configData;
    // The player's choice wins over GAME_LANGUAGE from the configuration. If that is missing or
    // outside 0 to Max - 1, the previous language is kept.
    if (settings.IsDisplayLanguageTypeSpecified())
        _saveData->language = SaveData::GetSystemLanguageToLanguage(GetWantedLanguage());
    else if (std::int32_t language = 0; config.TryGetInt(PlatFormConfigNo::GAME_LANGUAGE, language) && language >= 0 &&
                                        language < static_cast<std::int32_t>(Language::Max))
        _saveData->language = static_cast<Language>(language);
    if (_saveData->language != Language::Japanese) {
        settings.SetDefaultSoftwareKeyboardEnabled(true);
        settings.SetDefaultVoiceDownload(false);
        // If the player has no saved settings, apply the new defaults immediately.
        if (!_saveData->configDataLoaded) {
            settings.SetSoftwareKeyboardEnabled(true);
            settings.SetVoiceDownload(false);
            // Makes the new values count as loaded settings, so a later pass changes only the
            // defaults and not the player's choices.
            _saveData->configDataLoaded = true;
        }
    }
    // Entering LoadResourceGroup starts the download at once, so the address has to be set first.
    AssetManager::SetDownloadURL(_gameConfigData->GetAssetBundleUrl());
    SetState(StateId::LoadResourceGroup);
}

} // namespace game

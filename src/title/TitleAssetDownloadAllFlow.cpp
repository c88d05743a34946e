/*
 * Lets the player download the game's files in one go from the title screen. Start fetches the
 * platform configuration and then the manifest; Update goes on to check which files are needed,
 * asks the player with the total size, and runs the download with a way to cancel it. The state
 * says which request or popup is being waited for, and Null means that the flow is idle. Failures
 * end in an alert that returns to Null once it's answered.
 */
#include "title/TitleAssetDownloadAllFlow.h"

#include "core/asset/AssetManager.h"
#include "core/asset/DownloadAllAssetList.h"
#include "core/asset/DownloadAllRequestAsync.h"
#include "core/asset/IRequestAsync.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/message/Message.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/text/TextUtil.h"
#include "title/TitleUI.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/menu/UILoadingScreen.h"
#include "ui/panel/popup/UIPopupWindow.h"

#include <algorithm>

namespace game {

using CommonNo = CommonMsgNo;

TitleAssetDownloadAllFlow::TitleAssetDownloadAllFlow(const Message& commonMessage, const SaveData& saveData,
                                                     GameConfigData& gameConfigData, TitleUI& menuUI)
    : _commonMessage(commonMessage), _saveData(saveData), _gameConfigData(gameConfigData), _menuUI(menuUI) {}
TitleAssetDownloadAllFlow::~TitleAssetDownloadAllFlow() = default;

const std::string& TitleAssetDownloadAllFlow::GetText(std::int32_t number) const {
    return _commonMessage.GetMessage(number);
}

// Shows the connecting notice, which StartCheck or Fail takes away again.
void TitleAssetDownloadAllFlow::Start() {
    _state = StateId::LoadConfig;
    _menuUI.ShowConnecting(true);
    // Allows 3 retries. Either callback comes in a later frame, and until then the state stays at
    // LoadConfig.
    _request.Start(
        SaveData::GetSystemLanguageToLanguage(_saveData.currentSystemLanguage), 3,
        [this](const MasterPlatformConfigData& config) {
            // The order matters: the asset URL comes from the configuration just stored, and it
            // must be set before DownloadManifest requests anything.
            _gameConfigData.InitWithConfig(config, false);
            AssetManager::SetDownloadURL(_gameConfigData.GetAssetBundleUrl());
            DownloadManifest();
        },
        [this] { Fail(); });
}

// Common end for a failed configuration request and a broken manifest download. Update waits for
// the answer to the alert.
void TitleAssetDownloadAllFlow::Fail() {
    _menuUI.ShowConnecting(false);
    _menuUI.ShowAlert("", GetText(CommonNo::TITLE_MSG_ALERT_COMMUNI_ERROR));
    _state = StateId::WaitMenuErrorAlertAssetDownloadAll;
}

void TitleAssetDownloadAllFlow::DownloadManifest() {
    _state = StateId::LoadResourceGroup;
    // Cleared before the request, so that the result of an earlier run isn't taken for this one.
    _downloadManifest = false;
    // The callback just sets a flag; Update makes the transition once the asset manager is ready
    // too.
    _manifestRequest = AssetManager::DownloadManifest([this] { _downloadManifest = true; });
}

void TitleAssetDownloadAllFlow::Update() {
    switch (_state) {
        case StateId::Null:
        case StateId::LoadConfig: // the callbacks of `_request` set the next state
            return;
        case StateId::LoadResourceGroup:
            if (_downloadManifest && AssetManager::IsReady()) {
                // Success is tested first, so a broken asset counts as a failure just while the
                // manifest isn't ready.
                StartCheck();
            } else if (!AssetManager::GetBrokenAsset().empty()) {
                // Cancelled before the failure is shown, so the request doesn't go on behind the
                // alert.
                _manifestRequest->Cancel();
                AssetManager::SetBrokenAsset("");
                Fail();
            }
            return;
        case StateId::CheckDownloadAssetList:
            if (_downloadAllAssetList->Update())
                AskForDownload();
            return UpdateLoadingScreen();
        case StateId::WaitMenuAlertAssetDownloadAll:
            return UpdateQuestion();
        case StateId::WaitMenuAssetDownloadAll:
            // The alert holds nothing but the offer to cancel, so any answer means cancel.
            if (_menuUI.alert->getResult() != UIPopupWindow::NONE) {
                _menuUI.alert->setSuspendImmediately();
                // Cancelling doesn't end the flow at once: the request is still updated until it
                // reports that it's done.
                _assetRequestContext->Cancel();
                _state = StateId::WaitMenuCancelAssetDownloadAll;
            }
            // Running and cancelled downloads are both updated below, in the same frame as the
            // answer.
            [[fallthrough]];
        case StateId::WaitMenuCancelAssetDownloadAll:
            UpdateLoadingScreen();
            if (_assetRequestContext->Update())
                FinishedAssetDownloadAll();
            return;
        case StateId::WaitMenuErrorAlertAssetDownloadAll:
            if (_menuUI.alert->getResult() == UIPopupWindow::NONE)
                return;
            _menuUI.alert->setSuspendImmediately();
            // Back to idle, where Update does nothing until the next Start.
            _state = StateId::Null;
            return;
    }
}

// Begins the comparison of files, which Update continues in CheckDownloadAssetList until the list
// is complete.
void TitleAssetDownloadAllFlow::StartCheck() {
    _menuUI.ShowConnecting(false);
    _menuUI.ShowLoadingScreen().setDownloadingText(GetText(CommonNo::COMMON_MSG_CHECKING_DATA));
    _downloadAllAssetList = std::make_unique<DownloadAllAssetList>();
    // The prefixes are built once and stored in the callback, so a later change of language or
    // voice setting doesn't affect this check.
    _downloadAllAssetList->excludeAssetCallback =
        [excluded = CreateExcludeAssetList(_saveData.language, _saveData.configData.IsVoiceDownload())](
            const std::string& name) {
            // Matches by prefix: "ui/009_itemicon_" excludes "ui/009_itemicon_12" but not
            // "ui/010_itemicon_12".
            return std::ranges::any_of(excluded, [&](const std::string& prefix) { return name.starts_with(prefix); });
        };
    _state = StateId::CheckDownloadAssetList;
    UpdateLoadingScreen();
}

// Returns path prefixes to leave out. For English that makes 4 for English itself, 4 for each of
// the 3 other languages and 1 shared one, 17 in total, or 18 without voices.
std::vector<std::string> TitleAssetDownloadAllFlow::CreateExcludeAssetList(Language language, bool voiceDownload) {
    std::vector<std::string> result;
    for (const Language each :
         {Language::Japanese, Language::English, Language::Korean, Language::ChineseTraditional}) {
        if (each == language) // banners and icons in the player's language are loaded on demand
            for (const char* const name : {"004_shop", "009_attentionbana_", "009_bana", "009_itemicon_"})
                result.push_back(SaveData::GetLanguagePath("ui/", name, each));
        else
            for (const char* const folder : {"ui/", "system/", "messages/", "movie/"})
                result.push_back(SaveData::GetLanguagePath(folder, "", each));
    }
    // Item icons whose path has no language part are left out too.
    result.emplace_back("ui/009_itemicon_");
    // The voice path is the Japanese one whatever the player's language.
    if (!voiceDownload)
        result.push_back(SaveData::GetLanguagePath("sounds/voice/", "", Language::Japanese));
    return result;
}

// Called when the list is complete, so the total size put into the question is final.
void TitleAssetDownloadAllFlow::AskForDownload() {
    _menuUI.HideLoadingScreen();
    _menuUI.ShowConfirm(GetText(CommonNo::TITLE_MSG_ASSET_DOWNLOAD_ALL),
                        TextUtil::Replace(GetText(CommonNo::TITLE_MSG_ALERT_ASSET_DOWNLOAD_ALL_CONTENT_MOBILE),
                                          TextUtil::GetDownloadSizeText(
                                              _downloadAllAssetList->GetTotalDownloadAssetSize(), _commonMessage)));
    _state = StateId::WaitMenuAlertAssetDownloadAll;
}

// Any answer but YES ends the flow without a download.
void TitleAssetDownloadAllFlow::UpdateQuestion() {
    const std::int32_t answer = _menuUI.confirm->getResult();
    if (answer == UIPopupWindow::NONE)
        return;
    _menuUI.confirm->setSuspendImmediately();
    if (answer == UIPopupWindow::YES)
        StartAssetDownloadAll();
    else
        _state = StateId::Null;
}

// Puts the cancel alert up for the whole download. Its answer is read in WaitMenuAssetDownloadAll.
void TitleAssetDownloadAllFlow::StartAssetDownloadAll() {
    _menuUI.ShowLoadingScreen();
    ConfigData::PushFrameRateForLoadRequest();
    _menuUI.ShowAlert(GetText(CommonNo::TITLE_MSG_ASSET_DOWNLOAD_ALL),
                      GetText(CommonNo::TITLE_MSG_ALERT_CANCEL_ASSET_DOWNLOAD_ALL_CONTENT),
                      GetText(CommonNo::COMMON_MSG_ALERT_CANCEL), UIGlobal::BUTTON_NO_COLOR);
    // The request is made from the list, so the list is kept until the download has ended.
    _assetRequestContext = std::make_unique<DownloadAllRequestAsync>(*_downloadAllAssetList);
    _state = StateId::WaitMenuAssetDownloadAll;
    UpdateLoadingScreen();
}

// Success, failure and cancelling all end here, so the frame rate pushed in StartAssetDownloadAll
// is popped on each of these ways out.
void TitleAssetDownloadAllFlow::FinishedAssetDownloadAll() {
    _saveData.configData.PopFrameRateForLoadRequest();
    _menuUI.HideLoadingScreen();
    _menuUI.alert->setSuspendImmediately();
    // The state is the only record of a cancel, so it's read before it changes.
    const bool cancelled = _state == StateId::WaitMenuCancelAssetDownloadAll;
    const bool success = !cancelled && _assetRequestContext->GetFileResultCode() == ResultCode::Success;
    // The result has been read above. The request goes before the list it was made from, and with
    // both null the next check starts with fresh progress.
    _assetRequestContext.reset();
    _downloadAllAssetList.reset();
    if (success) {
        _state = StateId::Null;
        return;
    }
    // A cancelled download gets the same notice as a failed one.
    _menuUI.ShowAlert(GetText(CommonNo::TITLE_MSG_ALERT_FAILED_ASSET_DOWNLOAD_ALL_TITLE),
                      GetText(CommonNo::TITLE_MSG_ALERT_FAILED_ASSET_DOWNLOAD_ALL_CONTENT));
    _state = StateId::WaitMenuErrorAlertAssetDownloadAll;
}

void TitleAssetDownloadAllFlow::UpdateLoadingScreen() {
    // During the download both objects exist and the request's progress counts; during the check
    // there is just the list. With neither, the bar shows 0.
    const float progress = _assetRequestContext    ? _assetRequestContext->GetProgress()
                           : _downloadAllAssetList ? _downloadAllAssetList->GetProgress()
                                                   : 0;
    _menuUI.SetLoadingProgress(progress, AssetManager::GetProgress());
}

} // namespace game

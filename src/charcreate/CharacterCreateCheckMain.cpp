/*
 * Runs a small state machine, one step per Update, that ends by telling the player about an error
 * or about the size of a download. UpdateList drives the character query while it waits for the
 * alert resources, then either raises an error alert or collects the asset names for the next
 * scenes. CheckDownload measures those assets and goes straight to Release if there is nothing to
 * fetch. Both kinds of alert wait in NetworkAlert, and every path ends in Release, which sets the
 * state back to Null. Start must come first, because the other steps read _services.
 */
#include "charcreate/CharacterCreateCheckMain.h"

#include "core/asset/DownloadAllAssetList.h"
#include "core/const/ErrorCode.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "data/master/ContentCatalogList.h"
#include "data/master/MasterContentCatalogData.h"
#include "data/master/MasterDatas.h"
#include "data/player/GameConfigData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "net/NetworkClient.h"
#include "net/PeerConnection.h"
#include "ui/panel/UICanvasList.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

namespace game {

CharacterCreateCheckMain::CharacterCreateCheckMain() = default;
// Defined here because the header only forward-declares the types held by the unique_ptr members,
// and deleting them needs the complete types.
CharacterCreateCheckMain::~CharacterCreateCheckMain() = default;

void CharacterCreateCheckMain::Start(const CharacterCreateCheckServices& services) {
    // The copy still refers to the caller's objects, so the struct itself may be temporary, but
    // the services must outlive this scene.
    _services = std::make_unique<CharacterCreateCheckServices>(services);
    _characterList.StartCharacterCreateCheck(services.networkClient, services.authenticate, services.gameConfigData);
    UIResource::alertInit(services.saveData);
    _state = StateId::Update;
}

void CharacterCreateCheckMain::Update() {
    switch (_state) {
        case StateId::Null:
            return;
        case StateId::Update:
            return UpdateList();
        case StateId::CheckDownloadAssetList:
            return CheckDownload();
        case StateId::NetworkAlert:
            // The alert stays up until the player answers it. Its destruction is left to the next
            // Update, in Release.
            if (_alert->getResult() != UIPopupWindow::NONE) {
                _alert->setSuspendImmediately();
                _state = StateId::Release;
            }
            return;
        case StateId::Release:
            return Release();
    }
}

void CharacterCreateCheckMain::UpdateList() {
    _characterList.Update();
    if (!_connectingIcon) {
        if (!UIResource::alertCheckLoadingFinished())
            return;
        UIResource::addCommonAlphaSplitMaterials(_services->uiCreator);
        _connectingIcon = std::make_unique<LegacyUIConnectingIcon>(
            UICanvasManager::getCanvas(UICanvasList::UICANVAS_LOADINGSCREEN).getTransform(), _services->uiCreator);
        _connectingIcon->Show();
    }
    if (!_characterList.IsFinished())
        return;
    // A successful reply can still fail here: with client version 5 and minimum version 6, the
    // player gets the error alert and no asset check starts.
    if (!_characterList.networkSuccess ||
        _services->gameConfigData.GetClientNetworkVersion() < _characterList.minimumNetworkVersion) {
        _connectingIcon->Hide();
        _error = true;
        // Without a peer there is no specific error to report, so the general NetworkError is
        // used.
        const PeerConnection* peer = _services->networkClient.peer.get();
        ShowAlert("", TextUtil::GetCommonErrorMsg(peer ? peer->GetErrorCode() : ErrorCode::NetworkError,
                                                  _services->messageResource.commonMessage));
        return;
    }
    ContentCatalogList contents;
    const auto add = [&](ContentCatalogGroup group) {
        contents.AddByGroup(group, *_services->masterDatas.masterContentCatalogData);
    };
    add(ContentCatalogGroup::Default);
    if (IsCreate()) {
        add(ContentCatalogGroup::Field);
    } else {
        add(ContentCatalogGroup::SettingWizard);
        add(ContentCatalogGroup::CharacterCreate);
    }
    _downloadAllAssetList = std::make_unique<DownloadAllAssetList>(contents.GetAssetNames());
    _state = StateId::CheckDownloadAssetList;
}

void CharacterCreateCheckMain::CheckDownload() {
    if (!_downloadAllAssetList->Update())
        return;
    _connectingIcon->Hide();
    const std::int64_t size = _downloadAllAssetList->GetTotalDownloadAssetSize();
    // A total of 0 bytes skips the alert, so the scene ends without any input from the player.
    if (size < 1) {
        _state = StateId::Release;
        return;
    }
    const Message& texts = _services->messageResource.commonMessage;
    ShowAlert(texts.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_ASSET_DOWNLOAD_TITLE),
              TextUtil::Replace(texts.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_ASSET_DOWNLOAD_CONTENT_MOBILE),
                                TextUtil::GetDownloadSizeText(size, texts)));
}

void CharacterCreateCheckMain::ShowAlert(std::string_view title, std::string_view text) {
    _alert = UIGlobal::uiManager->instantiateAndAdd(UIPopupWindow::createNewPopupWindowWithOK(
        title, text, _services->messageResource.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OK)));
    _state = StateId::NetworkAlert;
}

void CharacterCreateCheckMain::Release() {
    if (_alert)
        _alert->setDestroyImmediately();
    // Needs no null check, unlike _alert, because the states that lead here are entered only after
    // UpdateList has created the icon.
    _connectingIcon->Destroy();
    _characterList.Destroy();
    UIResource::release();
    _state = StateId::Null;
}

} // namespace game

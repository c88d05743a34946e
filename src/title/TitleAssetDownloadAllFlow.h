#pragma once

#include "title/PlatformConfigRequest.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace game {

class DownloadAllAssetList;
class DownloadAllRequestAsync;
class GameConfigData;
class IAssetRequestAsync;
class Message;
class SaveData;
class TitleUI;
enum class Language;

// Downloads all files that the client may need in the player's language in advance. It asks the player first, and can
// be cancelled; files that have arrived by then are kept.
class TitleAssetDownloadAllFlow {
public:
    enum class StateId : std::int32_t {
        Null = 0,
        LoadConfig = 1,
        LoadResourceGroup = 2,
        CheckDownloadAssetList = 3,
        WaitMenuAlertAssetDownloadAll = 4,
        WaitMenuAssetDownloadAll = 5,
        WaitMenuCancelAssetDownloadAll = 6,
        WaitMenuErrorAlertAssetDownloadAll = 7,
    };

    TitleAssetDownloadAllFlow(const Message& commonMessage, const SaveData& saveData, GameConfigData& gameConfigData,
                              TitleUI& menuUI);
    ~TitleAssetDownloadAllFlow();

    void Start();
    void Update();
    bool IsFinished() const { return _state == StateId::Null; }

    // Returns name prefixes of assets that aren't needed, or should be loaded on demand.
    static std::vector<std::string> CreateExcludeAssetList(Language language, bool voiceDownload);

private:
    void DownloadManifest();
    void Fail();
    void StartCheck();
    void AskForDownload();
    void UpdateQuestion();
    void StartAssetDownloadAll();
    void FinishedAssetDownloadAll();
    void UpdateLoadingScreen();
    const std::string& GetText(std::int32_t number) const;

    StateId _state = StateId::Null;
    const Message& _commonMessage;
    const SaveData& _saveData;
    GameConfigData& _gameConfigData;
    TitleUI& _menuUI;
    PlatformConfigRequest _request;
    bool _downloadManifest = false; // the manifest download has finished
    std::shared_ptr<IAssetRequestAsync> _manifestRequest;
    std::unique_ptr<DownloadAllAssetList> _downloadAllAssetList;
    std::unique_ptr<DownloadAllRequestAsync> _assetRequestContext; // refers to `_downloadAllAssetList`
};

} // namespace game

#pragma once

#include "core/state/IScene.h"

#include <cstdint>
#include <memory>

namespace game {

class Authenticate;
class DownloadAllAssetList;
class DownloadAllRequestAsync;
class GameConfigData;
class PushTool;
class SaveData;
class UrlConnection;

// The way into the game: its configuration, the player's account, and the assets that are missing. Without the servers
// the game goes on with what it has.
class TitleMain : public IScene {
public:
    enum class StateId : std::int32_t {
        Null = 0,
        LoadLocalData = 2,
        LoadConfig = 9,
        Auth = 10,
        LoadResourceGroup = 13,
        LoadGlobalDataForTitle = 14,
    };

    TitleMain();
    ~TitleMain() override;

    void Start(Authenticate& authenticate, PushTool& pushTool, SaveData& saveData, GameConfigData& gameConfigData);
    void OnApplicationPause(bool /*paused*/) {}

    void Destroy() override {}
    void Update() override;
    bool IsFinished() override { return _state == StateId::Null; }

private:
    void SetState(StateId state);
    void StartLoadConfig();
    void StartAuth();
    void UpdateAuth();
    void UpdateDownload();

    StateId _state = StateId::Null;
    Authenticate* _authenticate = nullptr;
    PushTool* _pushTool = nullptr;
    SaveData* _saveData = nullptr;
    GameConfigData* _gameConfigData = nullptr;
    std::unique_ptr<UrlConnection> _connection;
    bool _downloadManifest = false; // it is complete
    std::unique_ptr<DownloadAllAssetList> _downloadAllAssetList;
    std::unique_ptr<DownloadAllRequestAsync> _assetRequestContext;
};

} // namespace game

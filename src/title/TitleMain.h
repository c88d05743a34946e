#pragma once

#include "core/state/IScene.h"
#include "core/util/Notification.h"
#include "title/PlatformConfigRequest.h"

#include <cstdint>
#include <memory>
#include <string>

namespace game {

class Authenticate;
class GameConfigData;
class IAssetRequestAsync;
class LegacyUICanvasAutorotation;
class LegacyUICreator;
class LegacyWebAPIGetUserServiceidTask;
class Message;
class PushTool;
class SaveData;
class ServerTime;
class TitleBootFlow;
class TitleLoadFlow;
class TitleLogin;
class TitleStateDemo;
class TitleStateNormal;
class TitleTerms;
class TitleUI;

// Dependencies of the title screen, all owned by the root object.
struct TitleServices {
    LegacyUICanvasAutorotation& canvasOrientation;
    ServerTime& serverTime;
    Authenticate& authenticate;
    PushTool& pushTool;
    const Message& commonMessage;
    SaveData& saveData;
    GameConfigData& gameConfigData;
    const LegacyUICreator& uiCreator;
};

// The title screen. Starting the game takes several steps: configuration, terms, account, checks with the web site,
// asset manifest, and shared data for the next scenes. If one fails, it shows a message and returns to the title. When
// this scene has finished, the player is signed in, and the client may connect.
class TitleMain : public IScene {
public:
    enum class StateId : std::int32_t {
        Null = 0,
        Load = 1,
        LoadLocalData = 2,
        LoadUI = 3,
        Demo = 5,
        Normal = 6,
        AlertToNormal = 7,
        AlertVersionUp = 8,
        LoadConfig = 9,
        Auth = 10,
        Terms = 11,
        AppBootFlow = 12,
        LoadResourceGroup = 13,
        LoadGlobalDataForTitle = 14,
        WaitGetShopService = 15,
        Release = 16,
    };

    TitleMain();
    ~TitleMain() override;

    void Start(const TitleServices& services);
    void OnApplicationPause(bool paused);

    void Destroy() override {}
    void Update() override;
    bool IsFinished() override { return _state == StateId::Null; }

private:
    void SetState(StateId state);
    void Init();
    void UpdateDownloadText();
    void UpdateAlert();
    void TakeConfig(const MasterPlatformConfigData& config);
    void UpdateBootFlow();
    void UpdateGetShopService();
    void FinishLoading();
    void Release();
    void Fail(std::int32_t messageNumber);
    void Fail(const std::string& text, StateId next = StateId::AlertToNormal);

    StateId _state = StateId::Null;
    std::unique_ptr<TitleServices> _services;
    std::string _appVersion;
    std::int32_t _agreeTermsVersion = 1;
    std::unique_ptr<TitleLoadFlow> _loadFlow;
    std::unique_ptr<TitleUI> _titleUI;
    std::unique_ptr<TitleTerms> _terms;
    std::unique_ptr<TitleLogin> _login;
    std::unique_ptr<TitleStateDemo> _stateDemo;
    std::unique_ptr<TitleStateNormal> _stateNormal;
    std::unique_ptr<TitleBootFlow> _appBootFlow;
    Notification<LegacyUICanvasAutorotation&>::Listener _resize;
    PlatformConfigRequest _request;
    std::unique_ptr<LegacyWebAPIGetUserServiceidTask> _getUserServiceidTask;
    bool _disableInfo = false;      // whether to report that the player rejected the terms
    bool _downloadManifest = false; // the manifest download has finished
    std::shared_ptr<IAssetRequestAsync> _manifestRequest;
    float _downloadingTime = 0;       // loading time before the title appears, in seconds
    bool _loadedShopService = false;  // the account's region was looked up
    bool _changedShopService = false; // the region or language may have changed: force GlobalData to reload
};

} // namespace game

#pragma once

#include "title/PlatformConfigRequest.h"

#include <cstdint>
#include <memory>

namespace engine {
enum class SystemLanguage;
}

namespace game {

class GameConfigData;
class IAssetRequestAsync;
class SaveData;

// Runs before the title screen: if the language of the phone or the settings differs from the client's, it loads the
// configuration and asset manifest for that language. It retries until it succeeds, but an older manifest is
// sufficient.
class TitleLoadFlow {
public:
    enum class StateId : std::int32_t { Null = 0, CheckLanguage = 1, LoadConfig = 2, LoadResourceGroup = 3 };

    void Start(GameConfigData& gameConfigData, SaveData& saveData);
    void Update();
    bool IsFinished() const { return _state == StateId::Null; }
    bool IsChangedLanguage() const { return _downloadManifest; }

private:
    void SetState(StateId state);
    void WaitForManifest();
    void CheckLanguage();
    void StartLoadConfig(engine::SystemLanguage language);
    void TakeConfig(const MasterPlatformConfigData& config);
    engine::SystemLanguage GetWantedLanguage() const; // the language from the settings, or else the phone's

    StateId _state = StateId::Null;
    GameConfigData* _gameConfigData = nullptr;
    SaveData* _saveData = nullptr;
    PlatformConfigRequest _request;
    std::shared_ptr<IAssetRequestAsync> _manifestRequest;
    bool _downloadManifest = false; // the manifest download has finished, or isn't needed
};

} // namespace game

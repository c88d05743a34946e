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

// What comes before the title: if the phone or the player has another language than the game, it loads that language's
// configuration and list of assets. It tries until it has them, but an older list is enough.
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
    engine::SystemLanguage GetWantedLanguage() const; // by the settings, else the phone's

    StateId _state = StateId::Null;
    GameConfigData* _gameConfigData = nullptr;
    SaveData* _saveData = nullptr;
    PlatformConfigRequest _request;
    std::shared_ptr<IAssetRequestAsync> _manifestRequest;
    bool _downloadManifest = false; // the list of assets is complete
};

} // namespace game

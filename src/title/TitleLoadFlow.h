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

// What comes before the title: where the game isn't in the language that the phone or the player wants, it gets that
// language's configuration and list of assets. It tries until it has them; a list from before will do.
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
    bool _downloadManifest = false; // it is complete
};

} // namespace game

#pragma once

#include "title/PlatformConfigRequest.h"

#include <cstdint>
#include <memory>

namespace game {

class Authenticate;
class GameConfigData;
class LegacyWebAPIGetUserServiceidTask;
class Message;
class SaveData;
class TitleLogin;
class TitleUI;

// Opens the support contact form in the language of the player's region. The player must sign in first. If the region
// or its configuration can't be loaded, opens the public contact page in the browser instead.
class TitleContact {
public:
    enum class StateId : std::int32_t {
        Null = 0,
        WaitAuthContactLogin = 4,
        WaitAuthContactGetUserServiceId = 5,
        WaitAuthContactMenu = 6,
        LoadConfig = 7,
    };

    TitleContact(TitleLogin& login, Authenticate& authenticate, const Message& commonMessage, const SaveData& saveData,
                 GameConfigData& gameConfigData, TitleUI& menuUI);
    ~TitleContact();

    void Start();
    void Update();
    bool IsFinished() const { return _state == StateId::Null; }

private:
    void UpdateLogin();
    void UpdateGetUserServiceId();
    void ShowAuthContactMenu();
    void ShowContactMenu();

    StateId _state = StateId::Null;
    TitleLogin& _login;
    Authenticate& _authenticate;
    const Message& _commonMessage;
    const SaveData& _saveData;
    GameConfigData& _gameConfigData;
    TitleUI& _menuUI;
    std::unique_ptr<LegacyWebAPIGetUserServiceidTask> _getUserServiceidTask;
    PlatformConfigRequest _request;
};

} // namespace game

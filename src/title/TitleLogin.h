#pragma once

#include <optional>

namespace game {

class Authenticate;
class GameConfigData;
class SaveData;
class TitleUI;

// Signs the player in, and shows meanwhile that the game is busy.
class TitleLogin {
public:
    TitleLogin(Authenticate& authenticate, const SaveData& saveData, const GameConfigData& gameConfigData,
               TitleUI& menuUI)
        : _authenticate(authenticate), _saveData(saveData), _gameConfigData(gameConfigData), _menuUI(menuUI) {}

    void Start();
    std::optional<bool> Update(); // whether it succeeded, once it is over

private:
    Authenticate& _authenticate;
    const SaveData& _saveData;
    const GameConfigData& _gameConfigData;
    TitleUI& _menuUI;
};

} // namespace game

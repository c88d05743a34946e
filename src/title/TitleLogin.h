#pragma once

#include <optional>

namespace game {

class Authenticate;
class GameConfigData;
class SaveData;
class TitleTerms;
class TitleUI;

// Signs the player in, and shows meanwhile that the game is busy.
class TitleLogin {
public:
    TitleLogin(TitleTerms& terms, Authenticate& authenticate, const SaveData& saveData,
               const GameConfigData& gameConfigData, TitleUI& menuUI)
        : _terms(terms),
          _authenticate(authenticate),
          _saveData(saveData),
          _gameConfigData(gameConfigData),
          _menuUI(menuUI) {}

    void Start();
    void StartWithTerms();        // which the player has to have agreed to in some version
    std::optional<bool> Update(); // whether it succeeded, once it is over

private:
    TitleTerms& _terms;
    Authenticate& _authenticate;
    const SaveData& _saveData;
    const GameConfigData& _gameConfigData;
    TitleUI& _menuUI;
    bool _isAtTerms = false;
};

} // namespace game

#pragma once

#include <optional>

namespace game {

class Authenticate;
class GameConfigData;
class SaveData;
class TitleTerms;
class TitleUI;

// Signs the player in, while showing a busy indicator.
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
    void StartWithTerms();        // the player must have agreed to some version of the terms
    std::optional<bool> Update(); // no value while running; then whether it succeeded

private:
    TitleTerms& _terms;
    Authenticate& _authenticate;
    const SaveData& _saveData;
    const GameConfigData& _gameConfigData;
    TitleUI& _menuUI;
    bool _isAtTerms = false;
};

} // namespace game

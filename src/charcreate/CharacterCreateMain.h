#pragma once

#include "core/state/IScene.h"

#include <memory>

namespace game {

class ICreateCharacterUpdater;

// Makes a new player's character. For now everybody gets the same look.
class CharacterCreateMain : public IScene {
public:
    CharacterCreateMain();
    ~CharacterCreateMain() override;

    void Start(std::unique_ptr<ICreateCharacterUpdater> updater);
    void Destroy() override {}
    void Update() override;
    bool IsFinished() override { return _isFinished; }

private:
    std::unique_ptr<ICreateCharacterUpdater> _updater;
    bool _isFinished = true;
};

} // namespace game

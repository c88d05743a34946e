#pragma once

#include "core/state/IScene.h"

#include <memory>

namespace game {

class CreateCharacterUpdater;

// The screen on which a new player makes a character.
class CharacterCreateMain : public IScene {
public:
    CharacterCreateMain();
    ~CharacterCreateMain() override;

    void Start(std::unique_ptr<CreateCharacterUpdater> updater);
    void Destroy() override {}
    void Update() override;
    bool IsFinished() override { return !_updater; }

private:
    std::unique_ptr<CreateCharacterUpdater> _updater;
};

} // namespace game

#include "charcreate/CharacterCreateMain.h"

#include "charcreate/CreateCharacterUpdater.h"
#include "data/player/HumanAvatarData.h"

namespace game {

CharacterCreateMain::CharacterCreateMain() = default;
CharacterCreateMain::~CharacterCreateMain() = default;

void CharacterCreateMain::Start(std::unique_ptr<ICreateCharacterUpdater> updater) {
    _updater = std::move(updater);
    _updater->completeCallback = _updater->errorCallback = [this] { _isFinished = true; };
    _isFinished = false;
    HumanAvatarData look;
    look.faceId = look.hairId = look.topId = look.bottomId = 1;
    _updater->Start("Traveller", look);
}

void CharacterCreateMain::Update() { _updater->Update(); }

} // namespace game

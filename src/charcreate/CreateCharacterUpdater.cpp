#include "charcreate/CreateCharacterUpdater.h"

#include "data/player/HumanAvatarData.h"

namespace game {

void CreateCharacterUpdater::Start(std::string name, const HumanAvatarData& humanAvatar) {
    _createCharacter = std::make_unique<NetworkControllerCreateCharacter>();
    _createCharacter->StartCreateCharacter(_networkClient, _authenticate, _gameConfigData, std::move(name),
                                           humanAvatar);
}

void CreateCharacterUpdater::Update() {
    if (!_createCharacter)
        return;
    _createCharacter->Update();
    if (!_createCharacter->IsFinished())
        return;
    const std::unique_ptr<NetworkControllerCreateCharacter> request = std::move(_createCharacter);
    request->Destroy();
    if (request->networkSuccess && request->successToCreate)
        completeCallback();
    else
        errorCallback();
}

} // namespace game

#include "charcreate/CreateCharacterUpdater.h"

#include "data/player/HumanAvatarData.h"

namespace game {

void CreateCharacterUpdater::Start(std::string name, const HumanAvatarData& humanAvatar) {
    _createCharacter = std::make_unique<NetworkControllerCreateCharacter>();
    _createCharacter->StartCreateCharacter(_networkClient, _authenticate, _gameConfigData, std::move(name),
                                           humanAvatar);
}

void CreateCharacterUpdater::Update() {
    if (_characterList)
        return UpdateCheck();
    if (!_createCharacter)
        return;
    _createCharacter->Update();
    if (!_createCharacter->IsFinished())
        return;
    const std::unique_ptr<NetworkControllerCreateCharacter> request = std::move(_createCharacter);
    request->Destroy();
    if (request->networkSuccess && request->successToCreate)
        return completeCallback();
    _characterList = std::make_unique<NetworkControllerCharacterList>();
    _characterList->StartCharacterCreateCheck(_networkClient, _authenticate, _gameConfigData);
}

// The account may have a character despite the failure: the response was lost, or the character was created on another
// device. If so, reports success, since the server would reject any other name.
void CreateCharacterUpdater::UpdateCheck() {
    _characterList->Update();
    if (!_characterList->IsFinished())
        return;
    const std::unique_ptr<NetworkControllerCharacterList> request = std::move(_characterList);
    request->Destroy();
    if (request->characterCreated)
        completeCallback();
    else
        errorCallback();
}

} // namespace game

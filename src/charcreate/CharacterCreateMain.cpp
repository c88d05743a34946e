#include "charcreate/CharacterCreateMain.h"

#include "charcreate/CreateCharacterUpdater.h"

namespace game {

CharacterCreateMain::CharacterCreateMain() = default;

CharacterCreateMain::~CharacterCreateMain() = default;

void CharacterCreateMain::Start(std::unique_ptr<CreateCharacterUpdater> updater) { _updater = std::move(updater); }

void CharacterCreateMain::Update() {
    _updater->Create();
    _updater.reset();
}

} // namespace game

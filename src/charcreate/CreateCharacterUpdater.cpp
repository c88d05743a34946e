#include "charcreate/CreateCharacterUpdater.h"

#include "net/NetworkClient.h"

namespace game {

void CreateCharacterUpdater::Create() { _networkClient.hasCharacter = true; }

} // namespace game

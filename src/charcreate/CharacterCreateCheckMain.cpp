#include "charcreate/CharacterCreateCheckMain.h"

#include "net/NetworkClient.h"

namespace game {

void CharacterCreateCheckMain::Start(NetworkClient& networkClient) { _created = networkClient.hasCharacter; }

} // namespace game

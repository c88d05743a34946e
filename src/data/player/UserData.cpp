#include "data/player/UserData.h"

#include "net/message/battle/BattleStartMessages.h"

namespace game {

bool UserData::IsSoloMode() const { return channelType == SoloMode::Solo; }

} // namespace game

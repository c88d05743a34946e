#include "data/player/UserData.h"

#include "net/message/battle/BattleStartMessages.h"

namespace game {

bool UserData::IsSoloMode() const { return channelType == SoloMode::Solo; }

void UserData::ClearForLogin() {
    Clear();
    inventory.warehouse = {};
    friendTalkParamData = {};
    bondTalkParamData = {};
    partyInfo.Clear(); // clear it, because the server only sends the party if there is one
    activeBondData = {};
    fieldBuff = {};
    bondBuff = {};
    bondSupportBuff = {};
    composeSlotList = {};
    autoBattleData = {};
    rideList.Clear();
    usableTrophyData = {};
    runeList = {};
    ZephCardInventroy = {};
    temporaryRewardBox.Clear();
    presentBox = {};
}

} // namespace game

#include "data/player/UserData.h"

#include "net/message/battle/BattleStartMessages.h"

namespace game {

bool UserData::IsSoloMode() const { return channelType == SoloMode::Solo; }

void UserData::ClearForLogin() {
    Clear();
    inventory.warehouse = {};
    friendTalkParamData = {};
    bondTalkParamData = {};
    partyInfo.Clear(); // the server only sends existing ones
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

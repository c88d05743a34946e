#pragma once

#include "core/message/Message.h"

#include <memory>
#include <string>
#include <vector>

namespace game {

class IResource;
class SaveData;

// The message tables of the field, in the player's language, and the common one, which everything uses. Those of the
// field stay loaded until the title loads anew.
class FieldMessageResource {
public:
    static std::vector<std::string> GetFileNames(); // without the common one

    void Load(const SaveData& saveData);
    bool IsReady() const; // for Apply
    void Apply();         // fills the tables
    void Destroy();       // not the common one

    Message commonMessage; // filled by the title

    Message displayNameMessage, placeNameMessage, fieldMessage, blacksmithMessage, shopMessage, noticeBoardMessage,
        noticeBoardRecruitBondMessage, configMessage, itemMenuMessage, skillMenuMessage, statusMenuMessage,
        vrMenuMessage, questMenuMessage, itemSynthesisMenuMessage, friendListMenuMessage, bondMenuMessage,
        presentMenuMessage, systemMenuMessage, jobChangeMenuMessage, presentBoxMenuMessage, marketMenuMessage,
        warehouseMenuMessage, tradeMenuMessage, bondInviteMenuMessage, bondCreateMenuMessage, channelMenuMessage,
        partnerBuildupMenuMessage, albumMenuMessage, fishingMessage, MiningMenuMessage, fishingDictionaryMessage,
        housingNpcuiMessage, visitingListMenuMessage, raidRewardMenuMessage, npcShopMenuMessage, equipSlotMenuMessage,
        boxGachaMenuMessage, partyMenuMessage, dresserMenuMessage, groupFinderMenuMessage, groupBattleMessage,
        lotteryShopMenuMessage, casinoMessage, rideMessage, treasureHuntMessage, jobWeaponMessage, jukeboxMessage,
        panelmissionMessage, runeMessage, equipRecycleMessage, zephCardMessage;

private:
    std::vector<std::shared_ptr<IResource>> _pending; // from Load to Apply, a file for each table
    bool _loaded = false;
};

} // namespace game

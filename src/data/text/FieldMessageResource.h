#pragma once

#include "core/message/Message.h"

#include <memory>
#include <string>
#include <vector>

namespace game {

class IResource;
class SaveData;

// Loads the field's message tables in the player's language. Also contains the common table, which is used everywhere.
// The field's tables stay loaded until the title screen reloads them.
class FieldMessageResource {
public:
    static std::vector<std::string> GetFileNames(); // excludes the common table

    void Load(const SaveData& saveData);
    bool IsReady() const; // whether Apply() can be called
    void Apply();         // fills the tables from the loaded files
    void Destroy();       // unloads all tables except for the common one

    Message commonMessage; // filled by the title screen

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
    std::vector<std::shared_ptr<IResource>> _pending; // loaded files of the tables, until Apply() is called
    bool _loaded = false;
};

} // namespace game

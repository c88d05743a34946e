#pragma once

#include "data/player/PartnerActionUserData.h"
#include "data/player/bond/ActiveBondBuff.h"
#include "data/player/bond/ActiveBondData.h"
#include "data/player/bond/ActiveBondSupportBuff.h"
#include "data/player/bond/BondTalkParamData.h"
#include "data/player/collection/Favorites.h"
#include "data/player/collection/UnlockLists.h"
#include "data/player/collection/ZephCardInventory.h"
#include "data/player/item/ComposeSlotList.h"
#include "data/player/item/Inventory.h"
#include "data/player/item/ItemWarehouse.h"
#include "data/player/item/PresentBox.h"
#include "data/player/item/TemplateEquipSetQuotaData.h"
#include "data/player/item/TemporaryRewardBox.h"
#include "data/player/quest/PanelMissionProgressData.h"
#include "data/player/social/FriendListData.h"
#include "data/player/social/FriendTalkParamData.h"
#include "data/player/social/PartyInfo.h"
#include "data/player/social/UserBlockListData.h"
#include "data/player/status/ActiveFieldBuff.h"
#include "data/player/status/AutoBattleData.h"
#include "data/player/status/CharacterRideList.h"
#include "data/player/status/PartnerBuildData.h"
#include "data/player/status/RuneList.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

enum class SoloMode;

// Data of the player's account, as received from the game server. A single instance exists until the client exits.
class UserData {
public:
    void Clear() { receivedProfile = false; }
    void ClearForLogin(); // clears data that the server sends after each login
    bool IsSoloMode() const;

    Inventory inventory;
    ItemWarehouse warehouse;
    PresentBox presentBox;
    TemporaryRewardBox temporaryRewardBox;
    ComposeSlotList composeSlotList;
    TemplateEquipSetQuotaData templateEquipSetQuota, templateAvatarSetQuota;
    Wallet freeRevive; // number of free revivals
    SoloMode channelType{};
    std::int32_t channelId = 0;

    CharacterRideList rideList;
    RuneList runeList;
    ActiveFieldBuff fieldBuff;
    PartnerBuildData partnerBuildData;
    AutoBattleData autoBattleData;

    ActiveBondData activeBondData;
    bool receivedActiveBondName = false;
    BondTalkParamData bondTalkParamData;
    ActiveBondBuff bondBuff;
    ActiveBondSupportBuff bondSupportBuff;
    std::int32_t bondSlot = 0; // maximum number of guilds that the player can join
    std::string profile;
    bool receivedProfile = false; // whether the profile has been received since the login

    UsableStampDataList usableStampData;
    StampFavorite stampFavorite;
    UsableEmotionDataList usableEmotionData;
    EmotionFavorite emotionFavorite;
    UsableFaceDataList usableFaceData;
    UsableHairDataList usableHairData;
    UsableHairDataList usableFrontHairData;
    UsableHairDataList usableBackHairData;
    UsableHairDataList usableAddHairData;
    UnlockedJukeboxList unlockedJukeboxList;
    UsableTrophyDataList usableTrophyData;
    UsableHousingUnlockDataList usableHousingUnlockData;
    ZephCardInventory ZephCardInventroy;

    FriendListData friendListData;
    FriendTalkParamData friendTalkParamData;
    PartyInfo partyInfo;
    UserBlockListData blockList;

    std::vector<PartnerActionUserData> partnerActionData; // conversation progress to send to the server
    std::int32_t marketExhibitQuota = 0;
    PanelMissionProgressData panelMissionData;
};

} // namespace game

#pragma once

namespace game {

// Parameters for opening field menus.

// The initial page of the smith menu.
enum class BlackSmithBootType { BuildUp = 0, LimitBreak = 1, EquipDerivation = 2, EquipBuildUp = 3 };

// Modes of the job weapon menu.
enum class JobWeaponMenuMode { Build = 0, Quest = 1, AbilitySelection = 2 };

// The initial page of the web shop.
enum class WebShopBootType { Gacha = 0, Shop = 1, Change = 2, GemShop = 3 };

// Modes of the community menu (friends, guild and party).
enum class CommunityMenuMode {
    None = 0, // shows all entries
    FriendTalk = 1,
    FriendRemove = 2,
    BondChange = 3,
    BondApplicant = 4,
    BondAppointLeader = 5,
    BondDismissalLeader = 6,
    BondRemoveMember = 7,
    BondLeave = 8,
    BondMemberList = 9,
    BondMessage = 10,
    BondJoinSetting = 11,
    BondExtend = 12,
    BondQuest = 13,
    BondQuestGroup = 14,
    BondQuestPersonal = 15,
    BondHideoutInfo = 16,
    BondPermission = 17,
    BondHideoutEnter = 18,
    PartyMember = 19,
    PartyChangeLeader = 20,
    PartyRecruitInfo = 21,
    PartyRecruitList = 22,
    Comeback = 23,
};

// Reasons for the auto-battle popup: auto-battle is about to stop, has stopped, or can't start.
enum class ConfirmType {
    None = 0,
    StopByUser = 1,
    StopByBagIsFull = 2,
    DisableStartByNoEnemy = 3,
    DisableStartByRiding = 4,
};

// Topics of the help.
enum class HelpType {
    Information = 0,
    Help = 1,
    Terms = 2,
    PrivacyPolicy = 3,
    Contact = 4,
    FAQ = 5,
    Enquete = 6,
};

} // namespace game

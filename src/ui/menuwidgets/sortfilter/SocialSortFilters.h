/*
 * Declares the sort orders, filters and popups for social lists: guilds, contacts, friends, group
 * battles, group finder, parties and raids. Popups with Create methods are filled by the caller,
 * whereas those with OpenSortMode or OpenFilterMode take the current choice and open themselves.
 * Friends and group battle rankings also have static tests that tell whether the chosen filters
 * hide an entry.
 */
#pragma once

#include "ui/menuwidgets/sortfilter/LegacyUISortFilterPopup.h"

#include <span>

namespace game {

class GameConfigData;
// Without a stated base type the enum uses int, so its definition must do the same to agree with
// this declaration.
enum class FriendState;

// Sort orders for guilds that recruit members, and for applicants to a guild.
enum class BondRecruitSortType : std::int32_t { None = -1, OldRegister = 0, NewRegister = 1, Max = 2 };
// Has the same values as BondRecruitSortType, but its labels come from another message resource,
// so the two have separate tables.
enum class BondApplicantSortType : std::int32_t { None = -1, OldRegister = 0, NewRegister = 1, Max = 2 };

class LegacyUISortFilterBondRecruit final : public LegacyUISortFilterPopup {
public:
    using LegacyUISortFilterPopup::LegacyUISortFilterPopup;

    void CreateBondRecruitSortText();
    void CreateBondApplicantSortText();

private:
    // Tells Begin whether guilds or applicants are to be sorted.
    enum class SortFilterType { BondRecruit, BondApplicant };
};

// Sort orders for players whom the player has met.
enum class UserContactListSortType : std::int32_t { LastPlayTimeDesc = 0, LastPlayTimeAsc = 1 };

// Needs no Create method, because the constructor adds both orders.
class LegacyUISortFilterCommunityContact final : public LegacyUISortFilterPopup {
public:
    LegacyUISortFilterCommunityContact(UICanvas& uiCanvas, const FieldMessageResource& message,
                                       const LegacyUICreator& uiCreator);

    void OpenSortMode(UserContactListSortType sortType);
};

// Descending comes before ascending here, so the latest date has the lower value in each pair.
enum class CommunityFirendSortFilterType : std::int32_t {
    InOutDateDesc = 0,
    InOutDateAsc = 1,
    LastMsgDateDesc = 2,
    LastMsgDateAsc = 3,
};
// Max doubles as the number of filters: IsSkipFilter compares it with the size of the chosen list.
// Keep the values contiguous from 0.
enum class CommunityFriendFilterType : std::int32_t { Friend = 0, Follow = 1, Follower = 2, Max = 3 };

// A popup that either sorts or filters the friends list.
class LegacyUISortFilterCommunityFriend final : public LegacyUISortFilterPopup {
public:
    LegacyUISortFilterCommunityFriend(UICanvas& uiCanvas, const FieldMessageResource& message,
                                      const LegacyUICreator& uiCreator, const GameConfigData& gameConfigData);

    void OpenFilterMode(const std::vector<SortFilterTypeData>& filterData);
    void OpenSortMode(CommunityFirendSortFilterType sortType);

    // Pass the complete choice, since both its size and its content matter. An empty list hides
    // all players.
    static bool IsSkipFilter(FriendState friendState, std::span<const SortFilterTypeData> filterList);

private:
    // Held by reference, so the configuration must outlive the popup. It is consulted at each
    // opening for filters, not just at construction.
    const GameConfigData& _gameConfigData;
};

// Starts at 0 with a real filter and has no value for All.
enum class GroupBattleRankingFilterType : std::int32_t { PlayerGroup = 0, EnemyGroup = 1, Max = 2 };

class LegacyUISortFilterGroupBattleRanking final : public LegacyUISortFilterPopup {
public:
    using LegacyUISortFilterPopup::LegacyUISortFilterPopup;

    void CreateGroupBattleRankingFilterText();

    static bool IsSkipFilter(bool isPlayerGroup, std::span<const SortFilterTypeData> filterList);
};

// The popup offers OldRegister first, unlike the party and guild lists with the same values.
enum class GroupFinderSortType : std::int32_t { None = -1, OldRegister = 0, NewRegister = 1, Max = 2 };

class LegacyUISortFilterGroupFinder final : public LegacyUISortFilterPopup {
public:
    using LegacyUISortFilterPopup::LegacyUISortFilterPopup;

    void CreateSortText();
};

enum class PartyRecruitSortType : std::int32_t { None = -1, OldRegister = 0, NewRegister = 1, Max = 2 };

class LegacyUISortFilterPartyRecruit final : public LegacyUISortFilterPopup {
public:
    using LegacyUISortFilterPopup::LegacyUISortFilterPopup;

    void CreatePartyRecruitSortText();
};

// Bits of the raid reward filter, which the server applies.
enum class RaidFilterMask : std::int32_t {
    RewardReceiveBefore = 1,
    RewardReceiveAfter = 2,
    SubjugationFailure = 4,
    // A separate bit, 1 << 15, and not the union of the three bits above, which would be 7.
    All = 32768,
};

// Has no test for single entries, unlike the friends and ranking popups, because the filtering
// happens on the server.
class LegacyUISortFilterRaid final : public LegacyUISortFilterPopup {
public:
    LegacyUISortFilterRaid(UICanvas& uiCanvas, const FieldMessageResource& message, const LegacyUICreator& uiCreator);

    void OpenFilterMode(const std::vector<SortFilterTypeData>& filterData);
};

} // namespace game

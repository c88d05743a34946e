/*
 * Fills the popups for guild, friend, contact, group finder, party and raid lists, and filters
 * friends and group battle rankings. Three patterns occur. Most classes add entries in a Create
 * method once Begin returns true. The contact and raid popups add theirs in the constructor, and
 * only set the current choice when opened. The friends popup switches between sorting and
 * filtering, so it rebuilds its entries on each opening.
 */
#include "ui/menuwidgets/sortfilter/SocialSortFilters.h"

#include "core/const/NetworkVersionConstant.h"
#include "data/player/GameConfigData.h"
#include "data/text/FieldMessageResource.h"
#include "net/message/social/FriendMessages.h"

#include <algorithm>

namespace game {
namespace {

using FriendFilter = CommunityFriendFilterType;

// The newest entries are offered first although NewRegister has the higher value, so the table
// sets the order here, not the enum.
constexpr SortFilterEntry recruitSorts[] = {{BondRecruitSortType::NewRegister, 10},
                                            {BondRecruitSortType::OldRegister, 11}};
constexpr SortFilterEntry applicantSorts[] = {{BondApplicantSortType::NewRegister, 3013},
                                              {BondApplicantSortType::OldRegister, 3014}};
// Here the oldest come first, unlike in the neighbouring tables, and the message numbers descend
// with them: 602, then 601.
constexpr SortFilterEntry finderSorts[] = {{GroupFinderSortType::OldRegister, 602},
                                           {GroupFinderSortType::NewRegister, 601}};
constexpr SortFilterEntry partySorts[] = {{PartyRecruitSortType::NewRegister, 2309},
                                          {PartyRecruitSortType::OldRegister, 2310}};
// Kept apart from followFilters because those are added only for some network versions.
constexpr SortFilterEntry friendFilter[] = {{FriendFilter::Friend, 1121}};
constexpr SortFilterEntry followFilters[] = {{FriendFilter::Follow, 1123}, {FriendFilter::Follower, 1122}};
// The types are bits, 2, 1 and 4 in this order, not consecutive numbers, so they cannot be added
// as a range.
constexpr SortFilterEntry raidFilters[] = {{RaidFilterMask::RewardReceiveAfter, 302},
                                           {RaidFilterMask::RewardReceiveBefore, 303},
                                           {RaidFilterMask::SubjugationFailure, 304}};

// Translates a friend state into the filter type that shows it. Other states, such as Refused,
// give -1, which is no CommunityFriendFilterType value and thus matches none of the filters.
std::int32_t GetFilterOf(FriendState state) {
    switch (state) {
        case FriendState::Friend:
            return static_cast<std::int32_t>(FriendFilter::Friend);
        case FriendState::Follow:
            return static_cast<std::int32_t>(FriendFilter::Follow);
        case FriendState::Follower:
            return static_cast<std::int32_t>(FriendFilter::Follower);
        default:
            return -1;
    }
}

} // namespace

void LegacyUISortFilterBondRecruit::CreateBondRecruitSortText() {
    if (Begin(SortFilterType::BondRecruit, SortFilterTypeCategory::Sort))
        AddEntries(recruitSorts, _message.noticeBoardRecruitBondMessage);
}
void LegacyUISortFilterBondRecruit::CreateBondApplicantSortText() {
    if (Begin(SortFilterType::BondApplicant, SortFilterTypeCategory::Sort))
        AddEntries(applicantSorts, _message.bondMenuMessage);
}

// Adds the entries once, since this popup has a single list. OpenSortMode relies on them being
// there.
LegacyUISortFilterCommunityContact::LegacyUISortFilterCommunityContact(UICanvas& uiCanvas,
                                                                       const FieldMessageResource& message,
                                                                       const LegacyUICreator& uiCreator)
    : LegacyUISortFilterPopup(SortFilterTypeCategory::Sort, uiCanvas, message, uiCreator) {
    ClearFor(SortFilterTypeCategory::Sort);
    AddEntries(UserContactListSortType::LastPlayTimeDesc, UserContactListSortType::LastPlayTimeAsc, 3861,
               message.friendListMenuMessage, 0, Line::Same);
}

// Marks the current order before opening. The enum value serves as the tag by which the entry is
// found.
void LegacyUISortFilterCommunityContact::OpenSortMode(UserContactListSortType sortType) {
    SetSelectedIndexByTag(static_cast<std::int32_t>(sortType));
    Open();
}

// Adds no entries yet, and the Sort category is just a starting value: both Open methods set the
// category and fill the list themselves.
LegacyUISortFilterCommunityFriend::LegacyUISortFilterCommunityFriend(UICanvas& uiCanvas,
                                                                     const FieldMessageResource& message,
                                                                     const LegacyUICreator& uiCreator,
                                                                     const GameConfigData& gameConfigData)
    : LegacyUISortFilterPopup(SortFilterTypeCategory::Sort, uiCanvas, message, uiCreator),
      _gameConfigData(gameConfigData) {}

// Replaces whatever entries the last opening left, then restores the chosen filters. The order
// matters: the copy is taken before ClearFor, and the choice is set after the entries it refers to
// have been added.
void LegacyUISortFilterCommunityFriend::OpenFilterMode(const std::vector<SortFilterTypeData>& filterData) {
    const std::vector<SortFilterTypeData> chosen = filterData; // copy it, because this popup can own `filterData`
    SetSortFilterTypeCategory(SortFilterTypeCategory::Filter);
    ClearFor(SortFilterTypeCategory::Filter);
    AddEntries(friendFilter, _message.friendListMenuMessage, 0, Line::New);
    // Without this network version Friend is the only filter offered. The choice then has at most
    // one distinct type, which is fewer than IsSkipFilter needs to show everyone.
    if (_gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::CommunityFollowVer))
        AddEntries(followFilters, _message.friendListMenuMessage);
    SetFilterData(chosen);
    Open();
}

// Mirrors OpenFilterMode for sorting. The category has to be set back to Sort, because the same
// popup may have been opened for filtering before.
void LegacyUISortFilterCommunityFriend::OpenSortMode(CommunityFirendSortFilterType sortType) {
    using Sort = CommunityFirendSortFilterType;
    SetSortFilterTypeCategory(SortFilterTypeCategory::Sort);
    ClearFor(SortFilterTypeCategory::Sort);
    AddEntries(Sort::InOutDateDesc, Sort::InOutDateAsc, 1103, _message.friendListMenuMessage, 0, Line::Same);
    AddEntries(Sort::LastMsgDateDesc, Sort::LastMsgDateAsc, 1105, _message.friendListMenuMessage);
    // Selects by tag, which is the enum value, so this has to follow the AddEntries calls.
    SetSelectedIndexByTag(static_cast<std::int32_t>(sortType));
    Open();
}

// Returns true if the player is to be hidden. It does not use IsFilteredOut: an empty list hides
// everyone, because no state can be found in it.
bool LegacyUISortFilterCommunityFriend::IsSkipFilter(FriendState friendState,
                                                     std::span<const SortFilterTypeData> filterList) {
    // Max is 3, the number of filters, so a full list means that all are chosen. The test counts
    // entries, so the list must not contain duplicates.
    if (filterList.size() == static_cast<std::size_t>(FriendFilter::Max))
        return false; // show all players, including those with FriendState::Refused
    // With Friend and Follow chosen, a Follower maps to 2, is not found and is skipped; a Refused
    // player maps to -1 and is skipped as well.
    return std::ranges::find(filterList, GetFilterOf(friendState), &SortFilterTypeData::type) == filterList.end();
}

void LegacyUISortFilterGroupBattleRanking::CreateGroupBattleRankingFilterText() {
    if (Begin(0, SortFilterTypeCategory::Filter))
        AddEntries(GroupBattleRankingFilterType::PlayerGroup, GroupBattleRankingFilterType::EnemyGroup, 205,
                   _message.groupBattleMessage);
}

// Returns true if the ranking entry is to be hidden by the chosen groups.
bool LegacyUISortFilterGroupBattleRanking::IsSkipFilter(bool isPlayerGroup,
                                                        std::span<const SortFilterTypeData> filterList) {
    return IsFilteredOut(filterList, [=](std::int32_t type) {
        // Any type other than PlayerGroup counts as the enemy group. For an enemy entry and type 1
        // both sides are false, so the entry matches.
        return isPlayerGroup == (type == static_cast<std::int32_t>(GroupBattleRankingFilterType::PlayerGroup));
    });
}

void LegacyUISortFilterGroupFinder::CreateSortText() {
    if (Begin(0, SortFilterTypeCategory::Sort))
        AddEntries(finderSorts, _message.groupFinderMenuMessage);
}

void LegacyUISortFilterPartyRecruit::CreatePartyRecruitSortText() {
    if (Begin(0, SortFilterTypeCategory::Sort))
        AddEntries(partySorts, _message.partyMenuMessage);
}

// The entries do not change between openings, so they are added here once and OpenFilterMode only
// sets the choice.
LegacyUISortFilterRaid::LegacyUISortFilterRaid(UICanvas& uiCanvas, const FieldMessageResource& message,
                                               const LegacyUICreator& uiCreator)
    : LegacyUISortFilterPopup(SortFilterTypeCategory::Filter, uiCanvas, message, uiCreator) {
    ClearFor(SortFilterTypeCategory::Filter);
    AddEntries(raidFilters, message.raidRewardMenuMessage, 0, Line::New);
}

// The types in filterData are RaidFilterMask bits, as in the entries that the constructor added.
void LegacyUISortFilterRaid::OpenFilterMode(const std::vector<SortFilterTypeData>& filterData) {
    SetFilterData(filterData);
    Open();
}

} // namespace game

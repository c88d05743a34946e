#pragma once

#include "field/MatchingInfo.h"
#include "field/info/AssistantRequestState.h"
#include "field/info/ExpTargetList.h"
#include "field/info/GroupFinderInfoList.h"
#include "field/info/InviteLists.h"
#include "field/info/LikeTargetList.h"
#include "field/info/SurpriseItemPresentList.h"

namespace game {

// What the field remembers of other players.
struct OtherPlayers {
    void Update(float deltaTime); // once a frame
    void ForgetGroups();          // with each map, and at each login
    bool IsGroupFinderMatching() const {
        return groupFinderInfoList.IsActive() || groupFinderInfoList.HasGroupFinderEvent();
    }

    // What they want of the player, until it can be asked.
    PartyInviteList partyInviteList;
    BondInviteList bondInviteList;
    ZephCardBattleInviteList zephCardBattleInviteList;
    CommunityFollowerList communityFollowerList;
    SurpriseItemPresentList surpriseItemPresentList;

    // Whom the player has just asked.
    LikeTargetList likeTargetList, tradeTargetList, duelTargetList, roomLikeTargetList, followTargetList;

    // With whom the player waits, plays and grows.
    MatchingInfo matchingInfo;
    GroupFinderInfoList groupFinderInfoList;
    AssistantRequestState requestAssistantState;
    ExpTargetList expTargetList;
};

} // namespace game

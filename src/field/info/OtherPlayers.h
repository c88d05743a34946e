#pragma once

#include "field/MatchingInfo.h"
#include "field/info/AssistantRequestState.h"
#include "field/info/ExpTargetList.h"
#include "field/info/GroupFinderInfoList.h"
#include "field/info/InviteLists.h"
#include "field/info/LikeTargetList.h"
#include "field/info/SurpriseItemPresentList.h"

namespace game {

// Stores pending invitations, the cooldowns of requests to other players, and the state of matchmaking and groups.
struct OtherPlayers {
    void Update(float deltaTime); // once a frame
    void ForgetGroups();          // call on each map change, and at each login
    bool IsGroupFinderMatching() const {
        return groupFinderInfoList.IsActive() || groupFinderInfoList.HasGroupFinderEvent();
    }

    // Pending invitations.
    PartyInviteList partyInviteList;
    BondInviteList bondInviteList;
    ZephCardBattleInviteList zephCardBattleInviteList;
    CommunityFollowerList communityFollowerList;
    SurpriseItemPresentList surpriseItemPresentList;

    // Cooldowns of the player's own requests.
    LikeTargetList likeTargetList, tradeTargetList, duelTargetList, roomLikeTargetList, followTargetList;

    // Matchmaking and groups.
    MatchingInfo matchingInfo;
    GroupFinderInfoList groupFinderInfoList;
    AssistantRequestState requestAssistantState;
    ExpTargetList expTargetList;
};

} // namespace game

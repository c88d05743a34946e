/*
 * Advances the cooldowns each frame and drops what ends with a map change. Party and guild
 * invitations, the latest follower and the request cooldowns outlast it.
 */
#include "field/info/OtherPlayers.h"

namespace game {

void OtherPlayers::Update(float deltaTime) {
    for (LikeTargetList* list :
         {&likeTargetList, &tradeTargetList, &duelTargetList, &roomLikeTargetList, &followTargetList})
        list->Update(deltaTime);
    groupFinderInfoList.Update(deltaTime);
}

void OtherPlayers::ForgetGroups() {
    surpriseItemPresentList.Clear();
    zephCardBattleInviteList = {}; // the inviter is on the former map
    matchingInfo.Clear();
    groupFinderInfoList.Clear();
}

} // namespace game

/*
 * Opens the community menu, the follower confirmation and the friend request. Of the three, the
 * community menu alone has a finish callback, which changes the map in place if the menu returns a
 * true result.
 */
#include "data/player/UserData.h"
#include "field/FieldMain.h"
#include "field/director/FieldSceneDirector.h"
#include "menus/MenuTypes.h"
#include "menus/community/CommunityConfirm.h"
#include "menus/community/CommunityMenuMain.h"
#include "menus/friendtalk/UIFriendRegist.h"
#include "net/message/battle/BattleStartMessages.h"

namespace game {

void FieldSceneDirector::TransitionCommunityMenuMode(CommunityMenuMode mode) {
    Open(FieldState::CommunityMenuMode, _field->sceneList.communityMenu, {}, [this](const CommunityMenuMain& menu) {
        if (!menu.GetResult())
            return;
        // channelType is set before MapChangeInPlace, so that the map change already finds the new
        // value. With an active bond it stays as it was.
        UserData& userData = *_field->fieldContext.userData;
        if (!userData.activeBondData.IsActiveBond()) // the player has left the guild, and so its channel
            userData.channelType = SoloMode::Multi;
        _field->MapChangeInPlace();
    }).Start(_field->fieldContext, mode);
}

void FieldSceneDirector::TransitionCommunityComfirmFollower(const CommunityFollowerInfo& follower) {
    Open(FieldState::CommunityConfirmMode, _field->sceneList.communityComfirm, {.isSideMenu = false})
        .StartForFollower(_field->fieldContext, follower);
}

void FieldSceneDirector::TransitionFriendRegistMode(std::int32_t characterId) {
    Open(FieldState::FriendRegist, _field->sceneList.friendRegist, {.isSideMenu = false})
        .SendFriendRegist(_field->fieldContext, characterId);
}

} // namespace game

/*
 * Plays the friendship tutorial from Rowan's question to the finished friend list. It is left once
 * and started again, then interrupted by a login. AwaitTarget waits for the first step and opens
 * Rowan's menu, which must be repeated whenever the menu has been closed.
 */
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldOPCMsgNo.h"
#include "core/const/msgno/FriendListMenuMsgNo.h"
#include "field/tutorial/TutorialFixture.h"
#include "menus/MenuTypes.h"

namespace game {
namespace {

class FriendTutorials : public TutorialFixture {
protected:
    FriendTutorials() : TutorialFixture("friend_lessons") {}

    void AwaitTarget() { // waits for the NPC Rowan in the orchard, and opens the menu
        AwaitStep(1);
        TapAt(100, 229);
        Await(FieldOPCMsgNo::FIELD_MSG_TARGET_OPC_FRIEND);
        Pass();
    }
};

TEST_F(FriendTutorials, TeachLikingAndAddingAFriend) {
    Walk();
    AskRowan(Friendship);
    AwaitTarget();
    // Leaving halfway must lead back to the village, where the tutorial can be started from its
    // beginning.
    Leave();
    AwaitVillage();
    AskRowan(Friendship);
    AwaitTarget();
    ComeBack(FieldState::LikeTutorialMode); // logs in again while the menu is open
    AwaitStep(1);
    // Taps beside the expected target must not advance the tutorial, so the same step can be
    // awaited afterwards.
    TapEverythingElse();
    AwaitTarget();
    Picture("like");
    TapEverythingElse();
    Tap(FieldOPCMsgNo::FIELD_MSG_TARGET_OPC_LIKE);
    // The like starts a scene of its own, after which Rowan's menu has to be opened again.
    Wait([&] { return main->field->sceneList.IsFriendTutorialRun(); });
    AwaitTarget();
    TapEverythingElse();
    Tap(FieldOPCMsgNo::FIELD_MSG_TARGET_OPC_FRIEND);
    Await(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Picture("friend");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    AwaitVillage();
    main->field->sceneDirector.TransitionCommunityMenuMode(CommunityMenuMode::None);
    Await(FriendListMenuMsgNo::FRIEND_LIST_MENU_MSG_LIST_SORT);
    Pass();
    Picture("list");
    EXPECT_TRUE(IsShown(GetText(world::Person(131))));
    EXPECT_TRUE(IsShown("0/1000"));
}

} // namespace
} // namespace game

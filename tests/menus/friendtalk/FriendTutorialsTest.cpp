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
        WaitFor([&] { return IsShown("フォローする"); });
        Pass();
    }
};

TEST_F(FriendTutorials, RowanIsLikedAndBecomesAFriend) {
    Walk();
    AskRowan("友だちの作りかた");
    AwaitTarget();
    Leave();
    AwaitVillage();
    AskRowan("友だちの作りかた");
    AwaitTarget();
    ComeBack(FieldState::LikeTutorialMode); // logs in again while the menu is open
    AwaitStep(1);
    GoAstray();
    AwaitTarget();
    Picture("like");
    GoAstray();
    Tap("いいね！");
    WaitFor([&] { return main->field->sceneList.IsFriendTutorialRun(); });
    AwaitTarget();
    GoAstray();
    Tap("フォローする");
    WaitFor([&] { return IsShown("OK"); });
    Picture("friend");
    Tap("OK");
    AwaitVillage();
    main->field->sceneDirector.TransitionCommunityMenuMode(CommunityMenuMode::None);
    WaitFor([&] { return IsShown("並べ替え"); });
    Pass();
    Picture("list");
    EXPECT_TRUE(IsShown("ローワン"));
    EXPECT_TRUE(IsShown("0/1000"));
}

} // namespace
} // namespace game

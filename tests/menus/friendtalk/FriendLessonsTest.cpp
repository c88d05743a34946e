/*
 * Plays the lesson about making friends, in which the player likes Rowan in the orchard and then
 * follows Rowan. The menu is found by its Japanese texts. AwaitTarget opens Rowan's menu, and is
 * called again after the login and after the like, as both close this menu. AwaitEnd then checks
 * that the lesson has left nothing behind.
 */
#include "field/tutorial/FieldTutorialContext.h"
#include "menus/MenuTypes.h"
#include "menus/PlayedMenu.h"
#include "platform/input/PressListener.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

class FriendLessons : public PlayedMenu {
protected:
    FriendLessons() : PlayedMenu("friend_lessons") {}

    void AwaitTarget() { // Rowan, who has come along to the orchard
        // The field and its lesson don't exist during a login, so both pointers are checked before
        // the step is read.
        WaitFor(
            [&] { return main->field && main->field->tutorialContext && main->field->tutorialContext->sequence == 1; });
        Pass();
        Picture("target");
        TapAt(100, 229);
        WaitFor([&] { return IsShown("フォローする"); });
        Pass();
    }
    void AwaitEnd() {
        WaitFor([&] {
            return IsWalking() && main->field->fieldContext.saveData->fieldData.mapId == world::Village &&
                   !main->field->tutorialContext;
        });
        // This is static state, which would outlast the field if the lesson didn't clear it.
        EXPECT_FALSE(PressListener::lesson);
        EXPECT_TRUE(main->field->IsUIFieldControlEnabled());
    }
};

TEST_F(FriendLessons, RowanIsLikedAndBecomesAFriend) {
    Walk();
    main->field->leaderCharacter->SetPosition({1.2f, 0.02f, -8});
    Pass();
    TapAt(100, 229); // the name of who is near
    WaitFor([&] { return IsShown("友だちの作りかた"); });
    Pass();
    Picture("lessons");
    Tap("友だちの作りかた");
    AwaitTarget();
    ComeBack(FieldState::LikeTutorialMode); // with the menu open
    AwaitTarget();
    Picture("like");
    Tap("フォローする"); // comes next
    // Following is the second task, so tapping it too early must not advance the lesson.
    EXPECT_EQ(main->field->tutorialContext->sequence, 1);
    Tap("いいね！");
    WaitFor([&] { return main->field->sceneList.IsFriendTutorialRun(); });
    AwaitTarget();
    Tap("フォローする");
    WaitFor([&] { return IsShown("OK"); });
    Picture("friend");
    Tap("OK");
    AwaitEnd();
    main->field->sceneDirector.TransitionCommunityMenuMode(CommunityMenuMode::None);
    WaitFor([&] { return IsShown("並べ替え"); });
    Pass();
    Picture("list");
    EXPECT_TRUE(IsShown("ローワン"));
    EXPECT_TRUE(IsShown("0/1000"));
}

} // namespace
} // namespace game

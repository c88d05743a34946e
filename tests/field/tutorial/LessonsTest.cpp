/*
 * Plays Rowan's lessons from start to finish with simulated taps, drags and keys, and judges them
 * by the text on the screen, the lesson's step number and what ends up in the save data and the
 * bag. A test begins with Walk() and AskRowan(), goes on from step to step with AwaitStep(), and
 * usually closes with AwaitEnd(), which checks that the quest is recorded and the lesson has let
 * go of the field. Several tests break off in the middle and return, to show that a lesson starts
 * again and gives nothing twice. Taps go to fixed places, so the screen has to be 1280 x 720
 * whenever one is made.
 */
#include "character/runtime/Character.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "engine/net/RealtimePeer.h"
#include "field/PlayedField.h"
#include "field/tutorial/AvatarTutorialFieldMain.h"
#include "field/tutorial/HarvestTutorialMain.h"
#include "field/tutorial/ItemSynthesisTutorialMain.h"
#include "field/tutorial/MovementTutorialMain.h"
#include "net/NetworkCommandBuffer.h"
#include "platform/input/PressListener.h"
#include "world/tables/Ids.h"

#include <cstdlib>
#include <stdexcept>
#include <string>

namespace game {
namespace {

// A new player asks Rowan for a lesson, and does what is shown.
class Lessons : public PlayedField {
protected:
    // Puts the character beside Rowan instead of walking there, so the player must already be in
    // the village. A failed ASSERT_EQ leaves only this method, but the test then stops at its next
    // Await(), which notices the fatal failure.
    void AskRowan(std::string_view lesson) {
        ASSERT_EQ(GetMap(), world::Village);
        main->field->leaderCharacter->SetPosition({1.2f, 0.02f, -8});
        driver->Skip(60);
        TapAt(100, 229); // the name of who is near
        TapText(lesson);
    }
    // A fatal googletest failure ends only the function it happens in, so it takes the exception
    // to end the whole test. HasFatalFailure() looks at the test so far, which means that an
    // earlier fatal failure throws here too, even if this condition came true.
    template <class Condition>
    void Await(Condition condition) { // what follows makes no sense without it
        Wait(condition, 2000);
        if (HasFatalFailure())
            throw std::runtime_error("It doesn't come.");
    }
    void AwaitState(FieldState state) {
        Await([&] { return main->field && main->field->GetState() == state; });
    }
    // To the title in the middle of a lesson, and back into it.
    void LeaveAndReturn(FieldState lesson) {
        main->field->Logout();
        Await([&] { return main->GetState() == GameMain::StateId::Title; });
        RunUntil(GameMain::StateId::Title);
        // Each pass skips 5 and every 20th one taps, which makes one tap per 100 skipped. The taps
        // stop as soon as there is a field, because they would otherwise hit the lesson itself.
        // After 4000 passes the loop gives up, and AwaitState() below reports that the lesson
        // didn't come back.
        for (int i = 0; i < 4000 && !(main->field && main->field->GetState() == lesson); ++i) {
            if (i % 20 == 0 && !main->field)
                driver->Tap({640, 300});
            driver->Skip(5);
        }
        AwaitState(lesson);
    }
    void AwaitEnd(world::Lesson lesson) {
        // The condition also acts: it closes the advertisement whenever it finds it open, since
        // the player isn't walking until that is gone.
        Await([&] {
            if (main->field && main->field->GetState() == FieldState::Advertising) // what the tailor has to say to it
                driver->PressKey(engine::KeyCode::Escape);
            return IsWalking() && GetMap() == world::Village;
        });
        // Quests are numbered in two runs. FirstSteps gives 101 and the lesson after it 102, while
        // FirstPresent starts again at 121.
        EXPECT_TRUE(GetSave().IsQuestComplete(lesson < world::FirstPresent ? lesson - world::FirstSteps + 101
                                                                           : lesson - world::FirstPresent + 121));
        // The lesson has to clear up after itself: its context and its hold on presses must be
        // gone, and the controls of the field must work again.
        EXPECT_FALSE(main->field->tutorialContext);
        EXPECT_FALSE(PressListener::lesson);
        EXPECT_TRUE(main->field->IsUIFieldControlEnabled());
    }
    // Compares for equality, so steps must be awaited in the order in which the lesson reaches
    // them. A step that has already passed is never found.
    void AwaitStep(std::int32_t sequence) {
        Await([&] { return main->field->tutorialContext && main->field->tutorialContext->sequence == sequence; });
        driver->Skip(30);
        Picture("step" + std::to_string(sequence));
    }
    void Read() { // what the teacher says; a tap on the balloon
        driver->Skip(30);
        TapAt(860, 560);
        driver->Skip(30);
    }
    void MoveTo(engine::Vector3 place) { main->field->leaderCharacter->SetPosition(place); }

    const SaveData& GetSave() const { return *main->field->fieldContext.saveData; }
    std::int32_t GetMap() const { return main->field ? GetSave().fieldData.mapId : 0; }
    // Tests compare this with a count taken before the lesson, so they don't depend on what a new
    // player owns.
    std::int32_t Count(std::int32_t item) const {
        return main->field->fieldContext.userData->inventory.bag.CheckExistCountByMstId(item);
    }
    // With BRIGHTMERE_PICTURES set to a folder, the pictures stay there to be looked at, wide and upright.
    void Picture(const std::string& name) {
        // Without the variable nothing below runs, neither the extra frames nor the change of
        // screen size.
        const char* folder = std::getenv("BRIGHTMERE_PICTURES");
        if (!folder)
            return;
        // The test's name keeps equal picture names apart: "menu" becomes
        // lessons_ACharmIsWornForItsLook_menu.png in one test and
        // lessons_ThePartnerGetsAPresent_menu.png in another. Within one test, a repeated name
        // replaces the earlier picture.
        const std::string test = testing::UnitTest::GetInstance()->current_test_info()->name();
        const std::string file = std::string(folder) + "/lessons_" + test + "_" + name;
        driver->Frames(1);
        driver->Picture(file + ".png");
        driver->ResizeScreen(720, 1280);
        driver->Skip(10);
        driver->Frames(1);
        driver->Picture(file + "_upright.png");
        // The wide screen must be back before the test goes on, as the places of all taps are
        // meant for it.
        driver->ResizeScreen(1280, 720);
        driver->Skip(10);
    }
};

TEST_F(Lessons, WalkingIsTakenUpAgainAfterABreak) {
    Walk();
    AskRowan("歩きかた");
    AwaitState(FieldState::MovementTutorialMode);
    driver->Skip(120);
    LeaveAndReturn(FieldState::MovementTutorialMode);
    driver->Skip(180);
    Picture("begin");
    const auto drag = [&](int frames) { // forwards
        driver->Press({250, 160});
        driver->Skip(2);
        driver->Move({250, 320});
        driver->Skip(frames);
        driver->Release({250, 320});
    };
    drag(30);
    Picture("run");
    MoveTo({20, 2.1f, 50}); // astray
    // Nothing in the test moves the character from x = 20 to about 37.47; the lesson itself must
    // fetch it back.
    Await([&] { return std::abs(GetPlace().x - 37.47f) < 0.1f; });
    driver->Skip(60);
    MoveTo({0, 2.1f, 92});
    Await([&] { return driver->FindText("カメラを前に向けよう").has_value(); });
    Picture("camera");
    driver->Skip(60);
    // The middle of the screen is at x = 640, so 700 is on the right and 400 on the left. Two taps
    // 3 frames apart make a double tap, and only the one on the left may finish the lesson.
    driver->Tap({700, 470}); // the right side turns it up and down only
    driver->Skip(3);
    driver->Tap({700, 470});
    driver->Skip(60);
    EXPECT_TRUE(driver->FindText("カメラを前に向けよう"));
    driver->Tap({400, 470});
    driver->Skip(3);
    driver->Tap({400, 470});
    AwaitEnd(world::FirstSteps);

    AskRowan("歩きかた");
    driver->Skip(60);
    EXPECT_TRUE(IsWalking() && GetMap() == world::Village) << "It's given once.";
}

TEST_F(Lessons, ApplesArePickedOnce) {
    Walk();
    const std::int32_t apples = Count(world::Apple);
    AskRowan("とりかた");
    AwaitState(FieldState::HarvestTutorialMode);
    AwaitStep(1);
    Await([&] { return std::abs(GetPlace().z - 28) < 0.1f; }); // it is far from where the pupils arrive
    driver->Skip(60);
    Picture("point");
    TapAt(100, 229);
    AwaitStep(2);
    Read();
    Picture("found");
    EXPECT_EQ(Count(world::Apple), apples) << "They come in the end.";
    TapText("決定");
    AwaitEnd(world::FirstApples);
    EXPECT_EQ(Count(world::Apple), apples + 3);

    // Asks for the reward a second time, past the lesson. The count must stay at 3 more and not
    // become 6 more.
    main->field->fieldContext.sendBuffer->SendQuestRewardInventory(world::FirstApples,
                                                                   *main->field->fieldContext.gameConfigData);
    // There is no change to wait for, so the test gives an answer time to arrive before it counts.
    driver->Skip(120);
    EXPECT_EQ(Count(world::Apple), apples + 3);
}

TEST_F(Lessons, JuiceIsMadeInTheRealMenu) {
    using Lesson = ItemSynthesisTutorialMain;
    Walk();
    const std::int32_t apples = Count(world::Apple), juice = Count(world::AppleJuice);
    const std::int32_t gems = main->field->fieldContext.userData->inventory.gem.money;
    AskRowan("作りかた");
    AwaitStep(1);
    TapAt(44, 312); // another menu
    driver->Skip(60);
    EXPECT_FALSE(driver->FindText("キャラクター"));
    TapAt(48, 408);
    TapText("アイテム合成");
    AwaitStep(Lesson::SequenceSelectEmptySlot);
    // Neither another slot nor the back key may move the lesson on or close it.
    TapAt(360, 84); // the next slot
    driver->PressKey(engine::KeyCode::Escape);
    driver->Skip(60);
    EXPECT_EQ(main->field->tutorialContext->sequence, Lesson::SequenceSelectEmptySlot);
    TapAt(230, 84);
    AwaitStep(Lesson::SequenceSelectRecipe);
    TapText("りんごジュース ×2");
    AwaitStep(Lesson::SequenceSelectComposeButton);
    TapText("合成する");
    AwaitStep(Lesson::SequenceSelectRecipeConfirm);
    Read();
    TapText("決定");
    AwaitStep(Lesson::SequenceComposeWait);
    // The juice is in the bag as soon as it is ordered. The later steps of shortening and
    // receiving add nothing, so the count at the end is the same.
    EXPECT_EQ(Count(world::AppleJuice), juice + 2);
    Read();
    AwaitStep(Lesson::SequenceComposeWait2);
    Read();
    AwaitStep(Lesson::SequenceSelectItemSlot);
    TapAt(230, 84);
    AwaitStep(Lesson::SequenceSelectShortningButton);
    TapText("短縮する");
    AwaitStep(Lesson::SequenceSelectShortningTrade);
    Read();
    TapText("決定");
    AwaitStep(Lesson::SequenceSelectComposedItemSlot);
    TapAt(230, 84);
    AwaitStep(Lesson::SequenceSelectComposedButton);
    TapText("受け取る");
    AwaitStep(Lesson::SequenceSelectComposedTrade);
    TapText("決定");
    AwaitStep(Lesson::SequenceSelectBack);
    TapText("閉じる");
    AwaitEnd(world::FirstJuice);
    EXPECT_EQ(Count(world::Apple), apples - 3);
    EXPECT_EQ(Count(world::AppleJuice), juice + 2);
    // Shortening the wait must not cost the player gems in the lesson.
    EXPECT_EQ(main->field->fieldContext.userData->inventory.gem.money, gems);
}

TEST_F(Lessons, ACharmIsWornForItsLook) {
    Walk();
    AskRowan("着こなし");
    AwaitStep(1);
    TapAt(44, 312);
    TapText("キャラクター");
    Await([&] { return driver->FindText("位置の調整").has_value(); });
    driver->Skip(120);
    Picture("menu");
    TapAt(1240, 32); // for gems; nothing leads away
    driver->Skip(120);
    TapAt(80, 300); // to what is only worn for its look
    driver->Skip(60);
    Picture("parts");
    TapAt(655, 320); // jewellery
    driver->Skip(60);
    Picture("charm");
    TapAt(1126, 104); // the wardrobe, where there is no charm
    driver->Skip(60);
    // The detours through gems and the wardrobe must leave the lesson at the same step.
    EXPECT_EQ(main->field->tutorialContext->sequence, AvatarTutorialFieldMain::SequenceSideMenu);
    driver->PressKey(engine::KeyCode::Escape); // nobody gets lost on the way
    driver->Skip(60);
    TapText("着ける");
    AwaitStep(AvatarTutorialFieldMain::SequenceEquippedItem);
    AwaitEnd(world::FirstFinery);
    const auto charm = main->field->fieldContext.userData->inventory.bag.GetItemDataByMstId(world::BellCharm);
    // Looks in the slot for appearance and compares the unique ID, so another item in that slot
    // wouldn't pass.
    EXPECT_EQ(GetSave().GetPlayer().status->avatarData.GetItemUniqueId(EquipsIndex::Accessory1), charm->uniqueId);
}

TEST_F(Lessons, ThePartnerGetsAPresent) {
    Walk();
    const std::int32_t flowers = Count(world::PressedFlower);
    AskRowan("贈りかた");
    AwaitStep(1);
    TapAt(48, 408);
    TapText("プレゼント");
    Await([&] { return driver->FindText("選ぶ").has_value(); });
    // Leaves with the menu open. The lesson then starts from its first step, and the final count
    // shows that the broken attempt used up no flower.
    LeaveAndReturn(FieldState::PresentTutorialMode);
    AwaitStep(1);
    TapAt(44, 312); // another menu
    driver->Skip(60);
    EXPECT_FALSE(driver->FindText("キャラクター"));
    TapAt(48, 408);
    TapText("プレゼント");
    Await([&] { return driver->FindText("選ぶ").has_value(); });
    driver->Skip(60);
    Picture("menu");
    TapText("選ぶ");
    driver->Skip(30);
    TapText("決定"); // one of them
    driver->Skip(30);
    Picture("chosen");
    driver->PressKey(engine::KeyCode::Escape); // nobody gets lost on the way
    driver->Skip(60);
    TapText("贈る");
    driver->Skip(30);
    TapText("いいえ"); // the lesson has paper, too
    TapText("はい");
    driver->Skip(60);
    Picture("paper");
    TapText("贈る");
    TapText("はい");
    driver->Skip(30);
    Picture("trade");
    TapText("決定");
    AwaitEnd(world::FirstPresent);
    EXPECT_EQ(Count(world::PressedFlower), flowers - 1);
}

// Whatever had happened before the break.
TEST_F(Lessons, ApplesAreNotGivenTwiceAfterABreak) {
    Walk();
    const std::int32_t apples = Count(world::Apple);
    AskRowan("とりかた");
    AwaitStep(1);
    driver->Skip(60);
    TapAt(100, 229);
    AwaitStep(2);
    // Stands for a break between the gift and the end of the lesson: the apples are there, but the
    // quest isn't finished.
    main->field->fieldContext.sendBuffer->SendQuestRewardInventory(world::FirstApples,
                                                                   *main->field->fieldContext.gameConfigData);
    Await([&] { return Count(world::Apple) == apples + 3; });
    EXPECT_EQ(main->field->GetState(), FieldState::HarvestTutorialMode);
    LeaveAndReturn(FieldState::HarvestTutorialMode);
    AwaitStep(1);
    Await([&] { return std::abs(GetPlace().z - 28) < 0.1f; });
    driver->Skip(60);
    TapAt(100, 229);
    AwaitStep(2);
    Read();
    TapText("決定");
    AwaitEnd(world::FirstApples);
    // The second round must finish the quest without adding to the 3 apples that came before the
    // break.
    EXPECT_EQ(Count(world::Apple), apples + 3);
}

TEST_F(Lessons, JuiceIsTakenUpAgainAfterABreak) {
    using Lesson = ItemSynthesisTutorialMain;
    Walk();
    const std::int32_t juice = Count(world::AppleJuice);
    AskRowan("作りかた");
    AwaitStep(1);
    // Goes from the first step to the point where the juice has been ordered. It is used before
    // and after the break, so it must begin with the menus closed.
    const auto order = [&] {
        TapAt(48, 408);
        TapText("アイテム合成");
        AwaitStep(Lesson::SequenceSelectEmptySlot);
        TapAt(230, 84);
        AwaitStep(Lesson::SequenceSelectRecipe);
        TapText("りんごジュース ×2");
        AwaitStep(Lesson::SequenceSelectComposeButton);
        TapText("合成する");
        AwaitStep(Lesson::SequenceSelectRecipeConfirm);
        Read();
        TapText("決定");
        AwaitStep(Lesson::SequenceComposeWait);
    };
    order();
    EXPECT_EQ(Count(world::AppleJuice), juice + 2);
    // Here the server ends the connection, so the player gets an alert to confirm instead of the
    // title screen.
    world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
    AwaitState(FieldState::ReconnectAlertMode);
    TapText("OK");
    AwaitState(FieldState::ItemSynthesisTutorialMode); // the juice is there already
    AwaitStep(1);
    order();
    // Each order counts: 2 from before the break and 2 from after it.
    EXPECT_EQ(Count(world::AppleJuice), juice + 4);
}

TEST_F(Lessons, WhoWearsTheCharmAlreadyHasLearntIt) {
    Walk();
    AskRowan("着こなし");
    AwaitStep(1);
    const auto openParts = [&] {
        TapAt(44, 312);
        TapText("キャラクター");
        Await([&] { return driver->FindText("位置の調整").has_value(); });
        driver->Skip(120);
        TapAt(80, 300);
        driver->Skip(60);
        TapAt(655, 320);
        driver->Skip(60);
    };
    openParts();
    TapText("着ける");
    AwaitStep(AvatarTutorialFieldMain::SequenceEquippedItem);
    LeaveAndReturn(FieldState::AvatarTutorialMode);
    AwaitStep(1);
    openParts();
    // Nobody taps the button for wearing this time. Opening the page with the charm already worn
    // has to be enough.
    AwaitEnd(world::FirstFinery);
}

} // namespace
} // namespace game

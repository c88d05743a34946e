#include "camera/CameraManager.h"
#include "character/runtime/Character.h"
#include "core/util/RectTransformExtension.h"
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
    void AskRowan(std::string_view lesson) {
        ASSERT_EQ(GetMap(), world::Village);
        main->field->leaderCharacter->SetPosition({1.2f, 0.02f, -8});
        driver->Skip(60);
        TapAt(100, 229); // the name of who is near
        TapText(lesson);
    }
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
        for (int i = 0; i < 4000 && !(main->field && main->field->GetState() == lesson); ++i) {
            if (i % 20 == 0 && !main->field)
                driver->Tap({640, 300});
            driver->Skip(5);
        }
        AwaitState(lesson);
    }
    void AwaitEnd(world::Lesson lesson) {
        Await([&] {
            if (main->field && main->field->GetState() == FieldState::Advertising) // what the tailor has to say to it
                driver->PressKey(engine::KeyCode::Escape);
            return IsWalking() && GetMap() == world::Village;
        });
        EXPECT_TRUE(GetSave().IsQuestComplete(lesson < world::FirstPresent ? lesson - world::FirstSteps + 101
                                                                           : lesson - world::FirstPresent + 121));
        EXPECT_FALSE(main->field->tutorialContext);
        EXPECT_FALSE(PressListener::lesson);
        EXPECT_TRUE(main->field->IsUIFieldControlEnabled());
    }
    void AwaitStep(std::int32_t sequence) {
        Await([&] { return main->field->tutorialContext && main->field->tutorialContext->sequence == sequence; });
        driver->Skip(30);
        Picture("step" + std::to_string(sequence));
    }
    // Whatever else is done than what is shown, the lesson and the bag stay as they are.
    void GoAstray() {
        const FieldTutorialContext& lesson = *main->field->tutorialContext;
        const std::int32_t step = lesson.sequence;
        const std::uint32_t bag = main->field->fieldContext.userData->inventory.bag.GetRevision();
        const auto isShown = [&](engine::Vector2 point) {
            const bool isBalloon = point.x > 600 && point.x < 1120 && point.y > 40 && point.y < 280; // to be read
            if (isBalloon || !lesson.GetWidget())
                return isBalloon;
            for (const engine::Vector2 beside :
                 {engine::Vector2{}, {0, 24}, {0, -24}, {24, 0}, {-24, 0}}) // thumbs are big
                if (RectTransformExtension::RectangleContainsScreenPoint(*lesson.GetWidget(), point + beside,
                                                                         &CameraManager::GetUICamera()))
                    return true;
            return false;
        };
        for (float y = 20; y < 720; y += 56)
            for (float x = 30; x < 1280; x += 88) {
                if (isShown({x, y}))
                    continue;
                driver->Tap({x, y});
                ASSERT_EQ(lesson.sequence, step) << "after a tap at " << x << ", " << y;
            }
        for (const float x : {230.f, 400.f}) {
            if (isShown({x, 500})) // a tap, however far it slides
                continue;
            driver->Press({x, 500});
            driver->Skip(2);
            driver->Move({x, 200});
            driver->Skip(2);
            driver->Release({x, 200});
            driver->MoveMouse({x, 300});
            driver->Scroll({0, -3});
        }
        driver->PressKey(engine::KeyCode::Escape);
        driver->Skip(30);
        Picture("leave" + std::to_string(step));
        TapText("いいえ");
        driver->Skip(60);
        EXPECT_EQ(lesson.sequence, step);
        EXPECT_EQ(main->field->fieldContext.userData->inventory.bag.GetRevision(), bag);
    }
    void Read() { // what the teacher says; a tap on the balloon
        driver->Skip(30);
        TapAt(860, 560);
        driver->Skip(30);
    }
    void MoveTo(engine::Vector3 place) { main->field->leaderCharacter->SetPosition(place); }

    const SaveData& GetSave() const { return *main->field->fieldContext.saveData; }
    std::int32_t GetMap() const { return main->field ? GetSave().fieldData.mapId : 0; }
    std::int32_t Count(std::int32_t item) const {
        return main->field->fieldContext.userData->inventory.bag.CheckExistCountByMstId(item);
    }
    // With BRIGHTMERE_PICTURES set to a folder, the pictures stay there to be looked at, wide and upright.
    void Picture(const std::string& name) {
        const char* folder = std::getenv("BRIGHTMERE_PICTURES");
        if (!folder)
            return;
        const std::string test = testing::UnitTest::GetInstance()->current_test_info()->name();
        const std::string file = std::string(folder) + "/lessons_" + test + "_" + name;
        driver->Frames(1);
        driver->Picture(file + ".png");
        driver->ResizeScreen(720, 1280);
        driver->Skip(10);
        driver->Frames(1);
        driver->Picture(file + "_upright.png");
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
    Await([&] { return std::abs(GetPlace().x - 37.47f) < 0.1f; });
    driver->Skip(60);
    MoveTo({0, 2.1f, 92});
    Await([&] { return driver->FindText("カメラを前に向けよう").has_value(); });
    Picture("camera");
    driver->Skip(60);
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

    main->field->fieldContext.sendBuffer->SendQuestRewardInventory(world::FirstApples,
                                                                   *main->field->fieldContext.gameConfigData);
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
    GoAstray();
    TapAt(48, 408);
    TapText("アイテム合成");
    AwaitStep(Lesson::SequenceSelectEmptySlot);
    GoAstray();
    TapAt(230, 84);
    AwaitStep(Lesson::SequenceSelectRecipe);
    GoAstray();
    TapText("りんごジュース ×2");
    AwaitStep(Lesson::SequenceSelectComposeButton);
    GoAstray();
    TapText("合成する");
    AwaitStep(Lesson::SequenceSelectRecipeConfirm);
    GoAstray();
    Read();
    TapText("決定");
    AwaitStep(Lesson::SequenceComposeWait);
    EXPECT_EQ(Count(world::AppleJuice), juice + 2);
    Read();
    AwaitStep(Lesson::SequenceComposeWait2);
    Read();
    AwaitStep(Lesson::SequenceSelectItemSlot);
    GoAstray();
    TapAt(230, 84);
    AwaitStep(Lesson::SequenceSelectShortningButton);
    GoAstray();
    TapText("短縮する");
    AwaitStep(Lesson::SequenceSelectShortningTrade);
    GoAstray();
    Read();
    TapText("決定");
    AwaitStep(Lesson::SequenceSelectComposedItemSlot);
    GoAstray();
    TapAt(230, 84);
    AwaitStep(Lesson::SequenceSelectComposedButton);
    GoAstray();
    TapText("受け取る");
    AwaitStep(Lesson::SequenceSelectComposedTrade);
    GoAstray();
    TapText("決定");
    AwaitStep(Lesson::SequenceSelectBack);
    GoAstray();
    TapText("閉じる");
    AwaitEnd(world::FirstJuice);
    EXPECT_EQ(Count(world::Apple), apples - 3);
    EXPECT_EQ(Count(world::AppleJuice), juice + 2);
    EXPECT_EQ(main->field->fieldContext.userData->inventory.gem.money, gems);
}

TEST_F(Lessons, ACharmIsWornForItsLook) {
    Walk();
    AskRowan("着こなし");
    AwaitStep(1);
    GoAstray();
    TapAt(44, 312);
    TapText("キャラクター");
    Await([&] { return driver->FindText("位置の調整").has_value(); });
    driver->Skip(120);
    Picture("menu");
    GoAstray();
    TapAt(80, 300); // to what is only worn for its look
    driver->Skip(60);
    Picture("parts");
    GoAstray();
    TapAt(655, 320); // jewellery
    driver->Skip(60);
    Picture("charm");
    GoAstray();
    TapText("着ける");
    AwaitStep(AvatarTutorialFieldMain::SequenceEquippedItem);
    AwaitEnd(world::FirstFinery);
    const auto charm = main->field->fieldContext.userData->inventory.bag.GetItemDataByMstId(world::BellCharm);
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
    LeaveAndReturn(FieldState::PresentTutorialMode);
    AwaitStep(1);
    GoAstray();
    TapAt(48, 408);
    TapText("プレゼント");
    Await([&] { return driver->FindText("選ぶ").has_value(); });
    driver->Skip(60);
    Picture("menu");
    GoAstray();
    TapText("選ぶ");
    driver->Skip(60);
    Picture("chosen");
    GoAstray();
    TapText("贈る");
    TapText("はい"); // the lesson has paper, too
    driver->Skip(60);
    Picture("paper");
    GoAstray();
    TapText("選ぶ");
    driver->Skip(60);
    TapText("贈る");
    TapText("はい");
    driver->Skip(60);
    Picture("trade");
    GoAstray();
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
    EXPECT_EQ(Count(world::Apple), apples + 3);
}

TEST_F(Lessons, JuiceIsTakenUpAgainAfterABreak) {
    using Lesson = ItemSynthesisTutorialMain;
    Walk();
    const std::int32_t juice = Count(world::AppleJuice);
    AskRowan("作りかた");
    AwaitStep(1);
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
    world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
    AwaitState(FieldState::ReconnectAlertMode);
    TapText("OK");
    AwaitState(FieldState::ItemSynthesisTutorialMode); // the juice is there already
    AwaitStep(1);
    order();
    EXPECT_EQ(Count(world::AppleJuice), juice + 4);
}

// It can be taken up again, and doesn't count.
TEST_F(Lessons, EachCanBeLeft) {
    const struct {
        const char* name;
        FieldState state;
        std::int32_t quest; // its flag
    } lessons[] = {{"歩きかた", FieldState::MovementTutorialMode, 101},
                   {"とりかた", FieldState::HarvestTutorialMode, 102},
                   {"作りかた", FieldState::ItemSynthesisTutorialMode, 103},
                   {"着こなし", FieldState::AvatarTutorialMode, 104},
                   {"贈りかた", FieldState::PresentTutorialMode, 121},
                   {"友だちの作りかた", FieldState::LikeTutorialMode, 131}};
    Walk();
    for (const auto& [name, state, quest] : lessons) {
        SCOPED_TRACE(name);
        AskRowan(name);
        AwaitState(state);
        driver->Skip(240);
        driver->PressKey(engine::KeyCode::Escape);
        TapText("はい");
        Await([&] { return IsWalking() && GetMap() == world::Village; });
        driver->Skip(120);
        EXPECT_FALSE(GetSave().IsQuestComplete(quest));
        EXPECT_FALSE(PressListener::lesson);
        EXPECT_TRUE(main->field->IsUIFieldControlEnabled());
    }
    AskRowan("作りかた"); // also out of a menu
    AwaitStep(1);
    TapAt(48, 408);
    TapText("アイテム合成");
    AwaitStep(ItemSynthesisTutorialMain::SequenceSelectEmptySlot);
    driver->PressKey(engine::KeyCode::Escape);
    TapText("はい");
    Await([&] { return IsWalking() && GetMap() == world::Village; });
    driver->Skip(120);
    Picture("left");
    EXPECT_FALSE(GetSave().IsQuestComplete(103));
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
    AwaitEnd(world::FirstFinery);
}

} // namespace
} // namespace game

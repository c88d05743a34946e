/*
 * Checks the balloons that characters speak through, using a fixed camera and characters placed in
 * front of it, beside its view or behind it. Messages go through `UIPopupMessageManager`, which
 * finds or creates the balloon of a speaker; the tests then run time forward and ask the manager,
 * the balloon or the drawn text for the result. Some messages are reserved and appear only later,
 * so time must pass before their balloon can be found.
 */
#include "Pictures.h"
#include "camera/CameraManager.h"
#include "character/runtime/Character.h"
#include "engine/graphics/Camera.h"
#include "engine/scene/SceneObject.h"
#include "ui/panel/PanelFixture.h"
#include "ui/panel/SampleTextures.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/message/UIMessageWindow.h"
#include "ui/panel/message/UIPopupMessageManager.h"
#include "ui/panel/wrap/UIImageData.h"

namespace game {
namespace {

using SpeakerMode = UIPopupMessage::SPEAKER_MODE;

// The base class loads the field's resources in its constructor, before the manager is opened
// here. The camera is at z = -10 and looks towards positive z, so characters at z = 0 are in view.
class SpeechBalloons : public LoadedPanelFixture {
protected:
    SpeechBalloons() {
        engine::Transform& camera = CameraManager::GetCamera().GetTransform();
        camera.SetLocalPosition({0, 2, -10});
        camera.SetLocalRotation({});
        manager = Open<UIPopupMessageManager>();
    }

    static std::shared_ptr<Character> MakeCharacter(std::int32_t id, float x,
                                                    CharacterType type = CharacterType::Person) {
        auto character = std::make_shared<Character>(engine::SceneObject::Create("Character"), type);
        character->SetNetworkId(id);
        character->GetTransform().SetLocalPosition({x, 0, 0});
        return character;
    }
    // Shows the message at once and returns the balloon of this character, or null if the manager
    // finds none.
    UIPopupMessage* Say(const std::shared_ptr<Character>& character, const char* text) {
        manager->setChatMessage(character, text, nullptr, character->NetworkId(), SpeakerMode::NONE);
        return manager->searchPopupMessage(character);
    }
    // Assumes 60 frames per second and drops fractions of a frame.
    void Seconds(float seconds) { driver->Frames(static_cast<std::int32_t>(seconds * 60)); }

    std::shared_ptr<UIPopupMessageManager> manager;
};

TEST_F(SpeechBalloons, FollowTheSpeakerAndCloseAfterAWhile) {
    const auto person = MakeCharacter(7, -1);
    UIPopupMessage* const balloon = Say(person, "こんにちは！今日は草原へ冒険に行きませんか？");
    ASSERT_TRUE(balloon);
    Seconds(1);
    // The balloon has inserted a line break after twelve characters; the message itself has none.
    EXPECT_TRUE(driver->FindText("こんにちは！今日は草原へ\n冒険に行きませんか？"));
    const std::int32_t x = balloon->getX();
    EXPECT_GT(x, 150);
    TakePicture(*driver, "balloon");
    person->GetTransform().SetLocalPosition({1, 0, 0});
    driver->Frames(1);
    EXPECT_GT(balloon->getX(), x);
    person->GetTransform().SetLocalPosition({0, 0, -20}); // behind the camera
    Seconds(0.5f);
    EXPECT_FALSE(driver->FindText("こんにちは！今日は草原へ\n冒険に行きませんか？"));
    // Being out of view only hides the balloon. It's still open when the speaker returns.
    person->GetTransform().SetLocalPosition({0, 0, 0});
    Seconds(2);
    const UIImageData stamp(SampleTextures::Frame());
    manager->setChatMessage(person, "", &stamp, 7, SpeakerMode::NONE);
    Seconds(0.5f);
    EXPECT_EQ(GetColor(balloon->getX(), balloon->getY()), engine::Color32(40, 60, 110, 255));
    TakePicture(*driver, "stamp");
    // A new message restarts the time the balloon stays open. It's still there 4.5 s later, long
    // after the first message would have expired, and gone after 5.5 s.
    EXPECT_EQ(Say(person, "また明日"), balloon); // the same balloon is still open
    Seconds(4.5f);
    EXPECT_TRUE(manager->checkAlreadySpeaking(person));
    Seconds(1);
    EXPECT_FALSE(manager->checkAlreadySpeaking(person));
}

TEST_F(SpeechBalloons, ReplaceTheOldestWhenAllAreInUse) {
    std::vector<std::shared_ptr<Character>> people;
    // Twenty balloons can be open for people, so the 21st speaker takes the one of the first. The
    // frame between messages gives them different ages.
    for (std::int32_t id = 1; id <= 21; ++id) {
        people.push_back(MakeCharacter(id, 0));
        EXPECT_TRUE(Say(people.back(), "!"));
        driver->Frames(1);
    }
    EXPECT_FALSE(manager->checkAlreadySpeaking(people[0]));
    EXPECT_TRUE(manager->checkAlreadySpeaking(people[1]));
    // The balloons of game masters and merchants don't count towards the twenty, so the second
    // person keeps theirs. The merchant shares id 1 with the first person but is a different
    // character.
    const auto master = MakeCharacter(99, 0), merchant = MakeCharacter(1, 0, CharacterType::NonPlayer);
    master->isGm = true;
    EXPECT_FALSE(Say(master, "!")); // game masters have a separate balloon, which `Say` doesn't find
    EXPECT_TRUE(Say(merchant, "!"));
    EXPECT_TRUE(manager->checkAlreadySpeaking(people[1]));
    manager->deleteAll();
    EXPECT_FALSE(manager->checkAlreadySpeaking(merchant));
}

TEST_F(SpeechBalloons, CloseWhenTheyAreTapped) {
    const auto merchant = MakeCharacter(3, 0, CharacterType::NonPlayer);
    UIPopupMessage::CloseEventArgs closed;
    manager->setReservedMessage(merchant, "いらっしゃい", 3, SpeakerMode::QUEST_FIELD_SPEAKER, 12, 0.5f,
                                [&](const UIPopupMessage::CloseEventArgs& args) { closed = args; });
    // The message reserved before this one must win. The quest id in the close event shows that it
    // was the one on screen.
    manager->setReservedDefault(merchant, "never said");
    EXPECT_FALSE(manager->checkAlreadySpeaking(merchant));
    Seconds(1);
    const UIPopupMessage* balloon = manager->searchPopupMessage(merchant);
    ASSERT_TRUE(balloon);
    TakePicture(*driver, "merchant");
    const engine::Camera* camera = &CameraManager::GetUICamera();
    // The balloon reaches more than 100 but less than 200 units to the right of its centre. Only a
    // click inside it is reported as handled and closes it.
    EXPECT_FALSE(manager->OnPointerClick(ToScreen(balloon->getX() + 200, balloon->getY()), camera));
    EXPECT_TRUE(manager->OnPointerClick(ToScreen(balloon->getX() + 100, balloon->getY()), camera));
    Seconds(0.5f);
    EXPECT_FALSE(manager->checkAlreadySpeaking(merchant));
    // The close event returns the values that were given when the message was reserved.
    EXPECT_EQ(closed.questId, 12);
    EXPECT_EQ(closed.speakerId, 3);
    EXPECT_EQ(closed.speakerMode, SpeakerMode::QUEST_FIELD_SPEAKER);
}

TEST_F(SpeechBalloons, OfferChoices) {
    const auto partner = MakeCharacter(2, 0);
    PartnerSpeakData speak;
    speak.maleMsg = "<x0>へ行く？";
    // Only two of the four choices have a caption. The answer is the index in this list; it starts
    // at -1, so a callback that never ran would be noticed.
    std::vector<PartnerActionTalkData::ChoiceData> choices(4);
    choices[0].choice = "行こう";
    choices[1].choice = "またね";
    std::int32_t answer = -1;
    // The first string after the message data replaces `<x0>` in the text, which becomes "草原へ行く？".
    manager->setReservedTalk(partner, speak, "草原", "", choices, [&](std::int32_t index) { answer = index; }, {});
    Seconds(6); // a prompt with choices stays open longer
    EXPECT_TRUE(driver->FindText("草原へ行く？"));
    TakePicture(*driver, "talk");
    ASSERT_TRUE(driver->FindText("またね"));
    driver->Tap(*driver->FindText("またね"));
    EXPECT_EQ(answer, 1);
    Seconds(0.5f);
    EXPECT_FALSE(driver->FindText("草原へ行く？"));

    // This message has no speaker, so it's found with its own getter, which returns null once a
    // tap has closed the balloon.
    manager->setReservedOutSideScreenMessage("画面をタッチすると\n歩きます。");
    Seconds(1);
    TakePicture(*driver, "tutorial");
    const UIPopupMessage* guide = manager->getNonSpeakerPopupMessage();
    ASSERT_TRUE(guide);
    driver->Tap(ToScreen(guide->getX(), guide->getY()));
    Seconds(0.5f);
    EXPECT_FALSE(manager->getNonSpeakerPopupMessage());
}

TEST_F(SpeechBalloons, PartnersBalloonStaysOnTheScreen) {
    const auto partner = MakeCharacter(2, 0);
    PartnerSpeakData speak;
    speak.maleMsg = "行こう！";
    manager->setReservedTalk(partner, speak, "", "", {}, {}, {});
    const struct {
        engine::Vector3 position;
        float from, to; // where the balloon is in the picture
    } cases[] = {{{-40, 0, 0}, 0, 300}, {{40, 0, 0}, 980, 1280}, {{0, 0, -20}, 0, 1280}}; // the last one is behind it
    // Unlike other balloons, the partner's isn't hidden when the speaker leaves the view. It's
    // held at the left or right edge, and for a partner behind the camera it only has to be
    // somewhere on the screen.
    for (const auto& [position, from, to] : cases) {
        partner->GetTransform().SetLocalPosition(position);
        Seconds(0.5f);
        const auto place = driver->FindText("行こう！");
        ASSERT_TRUE(place);
        EXPECT_GT(place->x, from);
        EXPECT_LT(place->x, to);
        TakePicture(*driver, "partner");
    }
}

} // namespace
} // namespace game

#include "camera/CameraManager.h"
#include "character/runtime/Character.h"
#include "engine/graphics/Camera.h"
#include "engine/scene/SceneObject.h"
#include "ui/panel/PanelFixture.h"
#include "ui/panel/SampleTextures.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/message/UIMessageWindow.h"
#include "ui/panel/message/UIPopupMessageManager.h"
#include "ui/panel/parts/CanvasPartsButton.h"
#include "ui/panel/wrap/UIImageData.h"
#include "ui/panel/wrap/UIWrapButton.h"

#include <cstdlib>

namespace game {
namespace {

using SpeakerMode = UIPopupMessage::SPEAKER_MODE;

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
    UIPopupMessage* Say(const std::shared_ptr<Character>& character, const char* text) {
        manager->setChatMessage(character, text, nullptr, character->NetworkId(), SpeakerMode::NONE);
        return manager->searchPopupMessage(character);
    }
    void Seconds(float seconds) { driver->Frames(static_cast<std::int32_t>(seconds * 60)); }
    void Picture(const char* name) {
        if (const char* folder = std::getenv("BRIGHTMERE_PICTURES"))
            driver->Picture(std::string(folder) + "/" + name + ".png");
    }

    std::shared_ptr<UIPopupMessageManager> manager;
};

// With BRIGHTMERE_PICTURES set to a folder, the pictures stay there to be looked at.
TEST_F(SpeechBalloons, FollowWhoSpeaksForAWhile) {
    const auto person = MakeCharacter(7, -1);
    UIPopupMessage* const balloon = Say(person, "こんにちは！今日は草原へ冒険に行きませんか？");
    ASSERT_TRUE(balloon);
    Seconds(1);
    EXPECT_TRUE(driver->FindText("こんにちは！今日は草原へ\n冒険に行きませんか？"));
    const std::int32_t x = balloon->getX();
    EXPECT_GT(x, 150);
    Picture("balloon");
    person->GetTransform().SetLocalPosition({1, 0, 0});
    driver->Frames(1);
    EXPECT_GT(balloon->getX(), x);
    person->GetTransform().SetLocalPosition({0, 0, -20}); // behind the camera
    Seconds(0.5f);
    EXPECT_FALSE(driver->FindText("こんにちは！今日は草原へ\n冒険に行きませんか？"));
    person->GetTransform().SetLocalPosition({0, 0, 0});
    Seconds(2);
    const UIImageData stamp(SampleTextures::Frame());
    manager->setChatMessage(person, "", &stamp, 7, SpeakerMode::NONE);
    Seconds(0.5f);
    EXPECT_EQ(GetColor(balloon->getX(), balloon->getY()), engine::Color32(40, 60, 110, 255));
    Picture("stamp");
    EXPECT_EQ(Say(person, "また明日"), balloon); // it is still there
    Seconds(4.5f);
    EXPECT_TRUE(manager->checkAlreadySpeaking(person));
    Seconds(1);
    EXPECT_FALSE(manager->checkAlreadySpeaking(person));
}

TEST_F(SpeechBalloons, AreTakenFromWhoSpokeFirst) {
    std::vector<std::shared_ptr<Character>> people;
    for (std::int32_t id = 1; id <= 21; ++id) {
        people.push_back(MakeCharacter(id, 0));
        EXPECT_TRUE(Say(people.back(), "!"));
        driver->Frames(1);
    }
    EXPECT_FALSE(manager->checkAlreadySpeaking(people[0]));
    EXPECT_TRUE(manager->checkAlreadySpeaking(people[1]));
    const auto master = MakeCharacter(99, 0), merchant = MakeCharacter(1, 0, CharacterType::NonPlayer);
    master->isGm = true;
    EXPECT_FALSE(Say(master, "!")); // it has one that isn't searched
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
    manager->setReservedDefault(merchant, "never said");
    EXPECT_FALSE(manager->checkAlreadySpeaking(merchant));
    Seconds(1);
    const UIPopupMessage* balloon = manager->searchPopupMessage(merchant);
    ASSERT_TRUE(balloon);
    Picture("merchant");
    const engine::Camera* camera = &CameraManager::GetUICamera();
    EXPECT_FALSE(manager->OnPointerClick(ToScreen(balloon->getX() + 200, balloon->getY()), camera));
    EXPECT_TRUE(manager->OnPointerClick(ToScreen(balloon->getX() + 100, balloon->getY()), camera));
    Seconds(0.5f);
    EXPECT_FALSE(manager->checkAlreadySpeaking(merchant));
    EXPECT_EQ(closed.questId, 12);
    EXPECT_EQ(closed.speakerId, 3);
    EXPECT_EQ(closed.speakerMode, SpeakerMode::QUEST_FIELD_SPEAKER);
}

TEST_F(SpeechBalloons, TakeAnswers) {
    const auto partner = MakeCharacter(2, 0);
    PartnerSpeakData speak;
    speak.maleMsg = "<x0>へ行く？";
    std::vector<PartnerActionTalkData::ChoiceData> choices(4);
    choices[0].choice = "行こう";
    choices[1].choice = "またね";
    std::int32_t answer = -1;
    manager->setReservedTalk(partner, speak, "草原", "", choices, [&](std::int32_t index) { answer = index; }, {});
    Seconds(6); // longer than without answers
    EXPECT_TRUE(driver->FindText("草原へ行く？"));
    Picture("talk");
    ASSERT_TRUE(driver->FindText("またね"));
    driver->Tap(*driver->FindText("またね"));
    EXPECT_EQ(answer, 1);
    Seconds(0.5f);
    EXPECT_FALSE(driver->FindText("草原へ行く？"));

    manager->setReservedOutSideScreenMessage("画面をタッチすると\n歩きます。");
    Seconds(1);
    Picture("tutorial");
    const UIPopupMessage* guide = manager->getNonSpeakerPopupMessage();
    ASSERT_TRUE(guide);
    driver->Tap(ToScreen(guide->getX(), guide->getY()));
    Seconds(0.5f);
    EXPECT_FALSE(manager->getNonSpeakerPopupMessage());
}

TEST_F(SpeechBalloons, OfThePartnerKeepClearOfAllElse) {
    const auto partner = MakeCharacter(2, 0);
    PartnerSpeakData speak;
    speak.maleMsg = "行こう！";
    manager->setReservedTalk(partner, speak, "", "", {}, {}, {});
    Seconds(1);
    const auto getPlace = [&] { return *driver->FindText("行こう！"); };
    const auto before = getPlace();
    driver->Frames(5);
    EXPECT_EQ(getPlace(), before);

    const auto button = Open<UIWrapButton>();
    button->setSize(400, 200);
    button->setPosition(static_cast<std::int32_t>(before.x), 720 - static_cast<std::int32_t>(before.y));
    const auto chat = Open<UIWrapButton>(); // a window that takes no touches
    chat->setEnablePush(false);
    chat->setSize(1280, 200);
    chat->setPosition(640, button->getBottomY() + 100);
    manager->addWindow([&] { return &chat->getMainObj()->getRectTransform(); });
    Seconds(0.5f);
    const auto isCovered = [&](const UIWrapButton& other) { // the partner's is the only balloon yet
        for (std::int32_t x = other.getLeftX() + 5; x < other.getRightX(); x += 50)
            for (std::int32_t y = other.getTopY() + 5; y < other.getBottomY(); y += 50)
                if (manager->OnPointerClick(ToScreen(x, y), &CameraManager::GetUICamera()))
                    return true;
        return false;
    };
    EXPECT_FALSE(isCovered(*button));
    EXPECT_FALSE(isCovered(*chat));

    const auto neighbour = MakeCharacter(7, 0);
    const UIPopupMessage* const other = Say(neighbour, "!");
    for (const float x : {-1.f, 0.f, 1.f, 2.f}) {
        neighbour->GetTransform().SetLocalPosition({x, 0, 0});
        Seconds(0.5f);
        const engine::Vector2 way = getPlace() - ToScreen(other->getX(), other->getY());
        EXPECT_TRUE(std::abs(way.x) > 280 || std::abs(way.y) > 110) << x;
    }
    Picture("crowded");
}

TEST_F(SpeechBalloons, StandStillFromWhereTheyCannotFollow) {
    const auto partner = MakeCharacter(2, -2);
    partner->CreateDisplayName("ノア");
    const auto wall = Open<UIWrapButton>();
    wall->setSize(100, 720);
    wall->setPosition(800, 360);
    PartnerSpeakData speak;
    speak.maleMsg = "行こう！";
    manager->setReservedTalk(partner, speak, "", "", {}, {}, {});
    Seconds(0.5f);
    const auto getPlace = [&] { return *driver->FindText("ノア\n行こう！"); };
    const auto first = getPlace();
    for (float x = -2; x < 6; x += 0.1f) {
        partner->GetTransform().SetLocalPosition({x, 0, 0});
        driver->Frames(1);
    }
    const auto last = getPlace();
    EXPECT_GT(last.x, first.x + 50);
    EXPECT_LT(last.x, 750);
    for (const engine::Vector3 place :
         {engine::Vector3{3, 0, 0}, engine::Vector3{0, 0, -20}}) { // and behind the camera
        partner->GetTransform().SetLocalPosition(place);
        Seconds(0.5f);
        EXPECT_EQ(getPlace(), last);
    }

    const auto player = MakeCharacter(1, 0); // whom one from behind the camera leaves alone, too
    manager->setPlayer([&] { return player; });
    speak.maleMsg = "また！？\nもう、たなに置けないよ。\n……うれしいけど。";
    manager->setReservedTalk(partner, speak, "", "", {}, {}, {});
    Seconds(0.5f);
    EXPECT_TRUE(driver->FindText("ノア\n" + speak.maleMsg));
    engine::Vector3 feet;
    ASSERT_TRUE(CameraManager::GetViewPosition(player->GetPosition(), feet));
    EXPECT_FALSE(manager->OnPointerClick({feet.x * 1280, feet.y * 720}, &CameraManager::GetUICamera()));
    Picture("behind");
}

TEST_F(SpeechBalloons, KeepClearOfEachOtherAndOfFaces) {
    const auto player = MakeCharacter(1, 0);
    manager->setPlayer([&] { return player; });
    for (const float x : {-1.5f, -0.7f, 0.7f, 1.5f}) {
        const auto villager = MakeCharacter(3, x, CharacterType::NonPlayer), neighbour = MakeCharacter(7, x + 0.8f);
        const UIPopupMessage* const first = Say(villager, "!");
        const UIPopupMessage* const second = Say(neighbour, "?");
        driver->Frames(30);
        EXPECT_TRUE(std::abs(first->getX() - second->getX()) >= 300 || std::abs(first->getY() - second->getY()) >= 130)
            << x;
        for (const auto& each : {player, villager, neighbour}) {
            engine::Vector3 name;
            ASSERT_TRUE(CameraManager::GetHeadViewPosition(*each, name));
            const engine::Vector2 screen{name.x * 1280, name.y * 720};
            EXPECT_FALSE(manager->OnPointerClick(screen, &CameraManager::GetUICamera())) << x;
        }
        manager->deleteAll();
    }
}

} // namespace
} // namespace game

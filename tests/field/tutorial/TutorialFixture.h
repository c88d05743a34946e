#pragma once

#include "camera/CameraManager.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/util/RectTransformExtension.h"
#include "field/tutorial/FieldTutorialContext.h"
#include "menus/MenuFixture.h"
#include "platform/input/PressListener.h"
#include "world/tables/Ids.h"

#include <string>
#include <string_view>

namespace game {

// Starts a tutorial with the teacher Rowan as a new player, and follows its steps or deviates from them.
class TutorialFixture : public MenuFixture {
protected:
    using MenuFixture::MenuFixture;

    enum Lesson { Walking = 1, Harvesting, Synthesis, Dressing, Giving, Friendship }; // Rowan's answers
    void AskRowan(Lesson lesson, Label::Line line = Label::Line::current()) {
        Wait([&] { return IsWalking() && GetMap() == world::Village; }, line);
        main->field->leaderCharacter->SetPosition({0.9f, 0.02f, -10});
        GetListener(world::Rowan);
        Pass();
        TapAt(100, 229); // the name of the nearby character
        Tap(Label(Answer{world::Rowan, lesson}, line));
    }
    const FieldTutorialContext& GetLesson() const { return *main->field->fieldContext.tutorialContext; }
    void AwaitState(FieldState state, Label::Line line = Label::Line::current()) {
        Wait([&] { return main->field && main->field->GetState() == state; }, line);
    }
    void AwaitStep(std::int32_t sequence, Label::Line line = Label::Line::current()) {
        const auto isThere = [&] {
            return main->field && main->field->fieldContext.tutorialContext && GetLesson().sequence == sequence;
        };
        Wait(isThere, line);
        Pass();
        Picture("step" + std::to_string(sequence));
    }
    void AwaitVillage() { // waits until the player is in the village, and checks that the tutorial locks no controls
        Wait([&] {
            if (main->field && main->field->GetState() == FieldState::Advertising) // the tailor's advertisement is open
                driver->PressKey(engine::KeyCode::Escape);
            return IsWalking() && GetMap() == world::Village;
        });
        Pass();
        Wait([&] { return IsWalking(); }); // after a new login, the client requests the gems first
        EXPECT_FALSE(main->field->fieldContext.tutorialContext);
        EXPECT_FALSE(PressListener::tutorialFilter);
        EXPECT_TRUE(main->field->IsUIFieldControlEnabled());
    }
    void Leave() {
        driver->PressKey(engine::KeyCode::Escape);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    }
    // Actions other than the expected one must change neither the tutorial nor the bag.
    void TapEverythingElse() {
        const std::int32_t step = GetLesson().sequence;
        const std::uint32_t bag = GetInventory().bag.GetRevision();
        TapEverywhere([&](engine::Vector2 place) {
            if (IsPointedTo(place))
                return;
            driver->Tap(place);
            ASSERT_TRUE(main->field->fieldContext.tutorialContext && GetLesson().sequence == step)
                << "after a tap at " << place.x << ", " << place.y;
        });
        for (const float x : {230.f, 400.f}) {
            if (!IsPointedTo(engine::Vector2{x, 500})) {
                driver->Press({x, 500});
                driver->Skip(2);
                driver->Move({x, 200});
                driver->Skip(2);
                driver->Release({x, 200});
            }
            driver->MoveMouse({x, 300});
            driver->Scroll({0, -3});
            driver->Skip(2);
        }
        for (const engine::KeyCode key : {engine::KeyCode::Return, engine::KeyCode::B, engine::KeyCode::C,
                                          engine::KeyCode::J, engine::KeyCode::O}) { // keys that open menus
            driver->PressKey(key);
            driver->Skip(10);
        }
        driver->PressKey(engine::KeyCode::Escape);
        Pass(30);
        Picture("leave" + std::to_string(step));
        Tap(CommonMsgNo::COMMON_MSG_ALERT_NO);
        Pass();
        EXPECT_EQ(GetLesson().sequence, step);
        EXPECT_EQ(GetInventory().bag.GetRevision(), bag);
    }

    // In a tutorial that leaves the field unlocked, the player can open every menu and return to the same step.
    void LookAround(FieldState lesson) {
        const std::uint32_t bag = GetInventory().bag.GetRevision();
        const engine::Vector3 place = GetPlace();
        TapEverywhere([&](engine::Vector2 point) {
            driver->Tap(point);
            driver->Skip(30); // separates the taps, as a double tap would be another gesture
            Wait([&] {
                if (const auto no = FindText(CommonMsgNo::COMMON_MSG_ALERT_NO))
                    driver->Tap(*no);
                else if (main->field && main->field->GetState() != lesson)
                    driver->PressKey(engine::KeyCode::Escape);
                return main->field && main->field->GetState() == lesson && !IsShown(CommonMsgNo::COMMON_MSG_ALERT_NO);
            });
        });
        Wait([&] { // the back key closes open menus first
            driver->PressKey(engine::KeyCode::Escape);
            driver->Skip(30);
            return IsShown(CommonMsgNo::COMMON_MSG_ALERT_NO);
        });
        Tap(CommonMsgNo::COMMON_MSG_ALERT_NO);
        EXPECT_LT(engine::Length(GetPlace() - place), 0.1f);
        EXPECT_EQ(GetInventory().bag.GetRevision(), bag);
    }

    std::int32_t GetMap() const { return main->field ? main->field->fieldContext.saveData->fieldData.mapId : 0; }

private:
    template <class Call>
    static void TapEverywhere(Call tap) {
        for (float y = 20; y < 720; y += 56)
            for (float x = 30; x < 1280; x += 88)
                tap(engine::Vector2{x, y});
    }
    bool IsPointedTo(engine::Vector2 point) const { // whether the tutorial points to this control or text
        if (point.x > 600 && point.x < 1120 && point.y > 40 && point.y < 280)
            return true; // the speech balloon covers this point
        const engine::RectTransform* const widget = GetLesson().GetWidget();
        // Tolerance in pixels.
        for (const engine::Vector2 beside : {engine::Vector2{}, {0, 24}, {0, -24}, {24, 0}, {-24, 0}})
            if (widget && RectTransformExtension::RectangleContainsScreenPoint(*widget, point + beside,
                                                                               &CameraManager::GetUICamera()))
                return true;
        return false;
    }
};

} // namespace game

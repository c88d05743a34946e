/*
 * Prepares the data that chat widgets read and offers helpers to find and tap things on the
 * screen. The constructor adds stamps and emotions to the global master data, and the context
 * hands that data to the widget under test. Derived fixtures own the widget and pass its update to
 * UpdateEachFrame, after which the driver's frames keep it running.
 */
#pragma once

#include "data/master/MasterDatas.h"
#include "data/master/social/MasterEmotionData.h"
#include "data/master/social/MasterStampData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/scene/Component.h"
#include "ui/panel/PanelFixture.h"
#include "ui/textinput/chat/UIChatContext.h"

#include <functional>
#include <string>
#include <string_view>

namespace game {

// Provides the dependencies of the chat's widgets: an account with ten stamps and a few emotions.
class ChatFixture : public PanelFixture {
protected:
    ChatFixture() {
        LoadForField();
        for (std::int32_t id = 1; id <= 10; ++id) {
            StampData stamp;
            stamp.id = id;
            stamp.fileName = "stamp" + std::to_string(id);
            // Stamps 1 to 9 are unlocked, so tests can check that the last one isn't offered.
            stamp.lockFlag = id == 10;
            GlobalData::masterDatas->masterStampData->records.push_back(stamp);
        }
        for (std::int32_t id = 1; id <= 3; ++id) {
            EmotionData emotion;
            emotion.id = id;
            emotion.iconFileName = "000_alert"; // any image
            emotion.command = "/emotion" + std::to_string(id);
            emotion.lockFlag = id == 3;
            GlobalData::masterDatas->masterEmotionData->records.push_back(emotion);
        }
    }
    // A missing text fails the test without ending it, and the caller goes on with the place (0,
    // 0).
    engine::Vector2 GetPlace(const Label& text) {
        const auto place = FindText(text);
        EXPECT_TRUE(place) << text.Describe();
        return place.value_or(engine::Vector2{});
    }
    // Calls the function each frame, as a widget's owner does.
    static void UpdateEachFrame(std::function<void()> update) {
        // Nothing here removes this component again, so whatever the function captures has to
        // exist for as long as frames are run.
        struct Owner : engine::Component {
            std::function<void()> update;
            void OnUpdate() override { update(); }
        };
        engine::SceneObject::Create("Owner").AddComponent<Owner>().update = std::move(update);
    }
    void Tap(const Label& text) { TapAt(GetPlace(text)); }
    void TapAt(engine::Vector2 place) {
        driver->Tap(place);
        driver->Frames(2);
    }

    // Has to stay above the context, which is initialised with it.
    UserData user;
    // Initialised before the constructor's body runs, so the base class must already have set
    // these global pointers.
    UIChatContext context{*GlobalData::messageResource, *GlobalData::masterDatas, *GlobalData::saveData, user,
                          *GlobalData::gameConfigData,  main->GetUICreator()};
};

} // namespace game

/*
 * Checks in a running game that the title pictures, the common pictures and the message table can
 * be loaded in Japanese and in English. Loading goes on over several frames, so each step starts a
 * request, advances the driver until it is finished and then looks at the result.
 */
#include "app/GlobalData.h"
#include "app/RunningGame.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/message/Message.h"
#include "core/resource/ResourceManager.h"
#include "core/util/Language.h"
#include "data/player/SaveData.h"
#include "ui/panel/UIResource.h"

namespace game {
namespace {

class SampleInterface : public RunningGame {
protected:
    void ExpectPictures(bool (*isFinished)(), std::int32_t count) {
        // Gives up after 1000 frames, so that a picture that doesn't load fails the test instead
        // of hanging it.
        for (int frame = 0; frame < 1000 && !isFinished(); ++frame)
            driver->Frames(1);
        EXPECT_TRUE(isFinished());
        for (std::int32_t slot = 0; slot < count; ++slot)
            EXPECT_TRUE(UIResource::getResource(slot)) << slot;
        // Empties the slots, so that pictures left from this set can't pass for those of the next.
        UIResource::release();
    }
};

TEST_F(SampleInterface, HasItsPicturesAndTextsInEachLanguage) {
    for (const Language language : {Language::Japanese, Language::English}) {
        EnterField();
        SaveData& saveData = *GlobalData::saveData;
        // Has to be set before the requests below, which take the language from the save data.
        saveData.language = language;
        UIResource::titleInit(saveData);
        ExpectPictures(UIResource::titleCheckLoadingFinished, UIResource::TITLE_IMAGE_MAX);
        UIResource::commonInit(saveData);
        ExpectPictures(UIResource::commonCheckLoadingFinished, UIResource::COMMON_IMAGE_MAX);

        const auto table = ResourceManager::Load(saveData.GetLanguagePath("messages/", "common.msg"));
        for (int frame = 0; frame < 1000 && !table->IsReady(); ++frame)
            driver->Frames(1);
        Message messages;
        EXPECT_TRUE(messages.Load(table->GetResource().get()));
        EXPECT_EQ(messages.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OK), "OK");
        // "OK" is the same in both languages, so this text shows that the right table was loaded.
        EXPECT_EQ(messages.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_YES),
                  language == Language::Japanese ? "はい" : "Yes");
    }
}

} // namespace
} // namespace game

#include "Pictures.h"
#include "app/GlobalData.h"
#include "camera/CameraManager.h"
#include "character/load/EndlessLoad.h"
#include "character/runtime/CharacterManager.h"
#include "cutscene/Leftovers.h"
#include "data/player/SaveData.h"
#include "field/FieldFixture.h"

#include <string>

namespace game {
namespace {

class Album : public FieldFixture {
protected:
    bool IsPlaying() const { return main->field->sceneList.IsCutsceneRun(); }
    void See(const char* text) {
        Wait([&] { return driver->FindText(text).has_value(); });
        ASSERT_TRUE(driver->FindText(text)) << text;
    }
};

TEST_F(Album, PlaysWhatThePlayerHasSeen) {
    Walk();
    const auto partner = main->field->fieldContext.characterManager->GetFollowingCharacter();
    ASSERT_TRUE(partner);
    GlobalData::saveData->SetQuestComplete(1, true);
    driver->Skip(120); // until the partner has stopped
    const engine::Vector3 place = partner->GetPosition(), camera = CameraManager::GetCameraPosition();

    main->field->sceneDirector.TransitionAlbumMode();
    See("桟橋のあかり");
    driver->Skip(60);
    TakePicture(*driver, "album_quests");
    TapText("選ぶ");
    See("おかえり");
    driver->Skip(60);
    TakePicture(*driver, "album_scenes");
    const Leftovers before(*main->field);
    for (const int frames : {1, 100, 400, 900}) { // the player can skip at any time
        TapText("見る");
        Wait([&] { return IsPlaying(); });
        driver->Skip(frames);
        while (IsPlaying()) {
            SkipCutscene();
            driver->Skip(20);
        }
        See("おかえり");
        driver->Skip(120);
        TakePicture(*driver, "album_again");
        EXPECT_EQ(Leftovers(*main->field).Since(before), "") << frames;
    }
    TapText("並べ替え");
    TapText("新しい順に");
    TapText("決定");
    driver->Skip(60);
    TakePicture(*driver, "album_sorted");
    EXPECT_GT(driver->FindText("おかえり")->y, driver->FindText("りん、と鳴る")->y);

    TapText("戻る");
    See("選ぶ");
    driver->Skip(60);
    TakePicture(*driver, "album_back");
    TapText("マップ");
    See("湖のある村"); // the opening cutscene
    driver->Skip(60);
    TakePicture(*driver, "album_maps");
    TapAt(40, 42); // closes all menus
    Wait([&] { return IsWalking(); });
    driver->Skip(120);
    TakePicture(*driver, "album_closed");
    EXPECT_LT(Length(partner->GetPosition() - place), 0.5f);
    EXPECT_LT(Length(CameraManager::GetCameraPosition() - camera), 0.5f);
}

TEST_F(Album, OpensWithoutThePartnersModel) {
    Walk();
    const FieldContext& context = main->field->fieldContext;
    const auto partner = context.characterManager->GetFollowingCharacter();
    driver->Skip(120);
    const EndlessLoad load(partner, *context.characterLoader);
    context.characterManager->DestroyModel(*partner);
    main->field->sceneDirector.TransitionAlbumMode();
    See("並べ替え");
    EXPECT_FALSE(partner->IsModelReady());
    TakePicture(*driver, "album_alone");
    TapText("閉じる");
    Wait([&] { return IsWalking(); });
}

} // namespace
} // namespace game

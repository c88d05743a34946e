/*
 * Opens the album from the field, replays a cutscene and returns, checking that nothing is left
 * behind. The path leads from the quest list to a quest's scenes, through playback and sorting,
 * back to the quests and on to the map scenes. Partner and camera positions are noted before the
 * album opens and compared after it closes. A second test opens the album while the partner has no
 * model.
 */
#include "Pictures.h"
#include "app/GlobalData.h"
#include "camera/CameraManager.h"
#include "character/load/EndlessLoad.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/msgno/AlbumMenuMsgNo.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "cutscene/Leftovers.h"
#include "data/master/event/MasterCutsceneData.h"
#include "data/player/SaveData.h"
#include "field/FieldFixture.h"

#include <string>

namespace game {
namespace {

class Album : public FieldFixture {
protected:
    static const std::string& GetTitle(world::Cutscene id) {
        return GlobalData::masterDatas->masterCutsceneData->GetById(id)->titleName;
    }
    bool IsPlaying() const { return main->field->sceneList.IsCutsceneRun(); }
    void See(const Label& text) { Await(text); }
};

TEST_F(Album, ReplaysCompletedCutscenes) {
    Walk();
    const auto partner = main->field->fieldContext.characterManager->GetFollowingCharacter();
    ASSERT_TRUE(partner);
    // Set directly in the client's save data, which gives the album a completed quest to list
    // without playing it.
    GlobalData::saveData->SetQuestComplete(1, true);
    driver->Skip(120); // until the partner has stopped
    // Both positions are read after the pause; a partner still on the move would spoil the
    // comparison at the end.
    const engine::Vector3 place = partner->GetPosition(), camera = CameraManager::GetCameraPosition();

    main->field->sceneDirector.TransitionAlbumMode();
    See(world::LampOnThePier);
    driver->Skip(60);
    TakePicture(*driver, "album_quests");
    TapText(AlbumMenuMsgNo::ALBUM_MENU_MSG_LIST_BUTTON_SELECT);
    See(GetTitle(world::TobinCameHome));
    driver->Skip(60);
    TakePicture(*driver, "album_scenes");
    // Taken while the album is already open, so its own objects belong to the baseline and only
    // the remains of a playback count as a difference.
    const Leftovers before(*main->field);
    for (const int frames : {1, 100, 400, 900}) { // the player can skip at any time
        TapText(AlbumMenuMsgNo::ALBUM_MENU_MSG_LIST_BUTTON_PLAY);
        Wait([&] { return IsPlaying(); });
        driver->Skip(frames);
        // The skip is repeated every 20 frames until the scene has ended, since a single attempt
        // may come at a moment when it has no effect.
        while (IsPlaying()) {
            SkipCutscene();
            driver->Skip(20);
        }
        See(GetTitle(world::TobinCameHome));
        driver->Skip(120);
        TakePicture(*driver, "album_again");
        // An empty text means that nothing differs from the baseline. The frame count tells at
        // which skip time something stayed behind.
        EXPECT_EQ(Leftovers(*main->field).Since(before), "") << frames;
    }
    TapText(FieldMsgNo::FIELD_MSG_SORT_BUTTON);
    TapText(AlbumMenuMsgNo::ALBUM_MENU_MSG_LIST_SORT_DESC);
    TapText(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    driver->Skip(60);
    TakePicture(*driver, "album_sorted");
    // Compares two rows of the same list, so both titles have to be visible after sorting.
    EXPECT_GT(FindText(GetTitle(world::TobinCameHome))->y, FindText(GetTitle(world::PickedMoonbell))->y);

    // Goes back one level, to the quests, whereas the tap further below leaves the album entirely.
    TapText(backText);
    See(AlbumMenuMsgNo::ALBUM_MENU_MSG_LIST_BUTTON_SELECT);
    driver->Skip(60);
    TakePicture(*driver, "album_back");
    TapText(AlbumMenuMsgNo::ALBUM_MENU_MSG_MENU_MAP);
    See(GetTitle(world::Opening));
    driver->Skip(60);
    TakePicture(*driver, "album_maps");
    TapAt(40, 42); // closes all menus
    Wait([&] { return IsWalking(); });
    driver->Skip(120);
    TakePicture(*driver, "album_closed");
    // Half a unit of tolerance allows for small movements, but not for a partner or camera left
    // where the cutscene put it.
    EXPECT_LT(Length(partner->GetPosition() - place), 0.5f);
    EXPECT_LT(Length(CameraManager::GetCameraPosition() - camera), 0.5f);
}

TEST_F(Album, OpensWithoutThePartnersModel) {
    Walk();
    const FieldContext& context = main->field->fieldContext;
    const auto partner = context.characterManager->GetFollowingCharacter();
    driver->Skip(120);
    // Set up before the model is destroyed and kept in a variable until the test ends, so that the
    // model does not become ready again in between.
    const EndlessLoad load(partner, *context.characterLoader);
    context.characterManager->DestroyModel(*partner);
    main->field->sceneDirector.TransitionAlbumMode();
    See(FieldMsgNo::FIELD_MSG_SORT_BUTTON);
    // Confirms that the model was still absent when the list appeared, as the test would prove
    // nothing otherwise.
    EXPECT_FALSE(partner->IsModelReady());
    TakePicture(*driver, "album_alone");
    TapText(closeText);
    Wait([&] { return IsWalking(); });
}

} // namespace
} // namespace game

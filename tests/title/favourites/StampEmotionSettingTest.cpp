/*
 * Drives the favourite stamp menu through its state object, from taps or keys to the request it
 * sends and the favourites it stores. The fixture builds the menu on nine stamps and two
 * favourites, routes outgoing requests into `server`, and steps the driver and the state together.
 * The server's replies are made by hand: a test confirms the save prompt, builds a `SortIdEvent`
 * and passes it to `OnRecvSetSorting`. The list in `userData` is checked afterwards, because edits
 * reach it with a successful answer and not before.
 */
#include "Pictures.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/SystemMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/social/MasterStampData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "field/FieldContext.h"
#include "net/command/RequestReceiver.h"
#include "net/message/SortIdMessages.h"
#include "title/favourites/StampEmotionSettingState.h"
#include "title/favourites/StampEmotionSettingUI.h"
#include "ui/panel/PanelFixture.h"
#include "ui/panel/UIControllableObserver.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include <string>

namespace game {
namespace {

class Favourites : public LoadedPanelFixture, private UIControllableObserverListner {
protected:
    Favourites() {
        for (std::int32_t id = 1; id <= 9; ++id) {
            StampData& stamp = masterDatas.masterStampData->records.emplace_back();
            stamp.id = id;
            stamp.fileName = "stamp";
        }
        // The context is filled before `Start`, so the state begins with its resources, icon and
        // send buffer in place.
        context.messageResource = GlobalData::messageResource.get();
        context.saveData = GlobalData::saveData.get();
        context.connectingIcon = &icon;
        context.sendBuffer = &server.requests;
        // Each entry is a stamp ID followed by its slot: stamp 7 is in slot 1 and stamp 9 in slot
        // 2.
        userData.stampFavorite.favoriteList = {{7, 1}, {9, 2}};
        state.Start();
        Run(20);
    }
    void CalledChangedScreenSize() override {}
    void TotalizedEnableStatedChanged(bool enable) override { ui.TotalizedEnableStatedChanged(enable); }

    void Run(int frames) {
        for (; frames > 0; --frames) {
            driver->Frames(1);
            state.Update();
        }
    }
    // Press and release fall into different frames, so the UI can see the pointer go down before
    // it goes up.
    void Tap(engine::Vector2 place) {
        driver->Press(place);
        Run(1);
        driver->Release(place);
        Run(3);
    }
    // A text that isn't on the screen becomes a tap at the default position, so the test goes on
    // and fails at a later expectation.
    void Tap(const Label& text) { Tap(FindText(text).value_or(engine::Vector2{})); }
    void Press(engine::KeyCode key) {
        driver->HoldKey(key);
        Run(2);
        driver->ReleaseKey(key);
        Run(20);
    }
    // Lists slot before stamp, as in "2:5 " for stamp 5 in slot 2. The string `sent` in the first
    // test has the opposite order.
    std::string GetPlaces() const {
        std::string places;
        for (const FavoriteData& favorite : userData.stampFavorite.favoriteList)
            places += std::to_string(favorite.sortIndex) + ":" + std::to_string(favorite.id) + " ";
        return places;
    }
    // Slots count from 1 but the list's callback takes an index from 0. The callback is called
    // directly, so no frame passes.
    void TapPlace(std::int32_t place) { ui.favoriteList.list.pointerUpCallBack(place - 1); }
    // Works with IDs because the stamps are numbered 1 to 9 in order: stamp 5 has index 4.
    void TapOwned(std::int32_t id) { ui.haveList.list.pointerUpCallBack(id - 1); }

    MasterDatas masterDatas;
    UserData userData;
    FieldContext context;
    RequestReceiver server;
    LegacyUIConnectingIcon icon{GetLayer().getTransform(), main->GetUICreator()};
    UIControllableObserver observer{GetLayer(), *this};
    StampEmotionSettingUI ui{GetLayer(), *GlobalData::messageResource, main->GetUICreator()};
    // Declared last because it takes references to the members above, which must be constructed
    // first.
    StampEmotionSettingStateStamp state{context, masterDatas, *GlobalData::saveData, userData, ui, observer};
};

TEST_F(Favourites, SaveOnlyChangedSlots) {
    TapPlace(1);
    TapPlace(2); // swaps the stamps of slots 1 and 2
    TapOwned(5);
    TapPlace(4);
    TapPlace(4);
    TapOwned(5); // removes the stamp again
    // Tapping slot 5 after the empty slot 7 just moves the selection, so stamp 3 lands in slot 5.
    TapPlace(7); // an empty slot
    TapPlace(5); // another empty slot
    TapOwned(3);
    Run(2);
    Tap(SystemMenuMsgNo::SYSTEM_MENU_MSG_STAMP_SETTING_FAVORITE_SAVE);
    Run(20);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    EXPECT_TRUE(icon.IsActive());
    const auto request = server.Take<SortIdReq>();
    EXPECT_EQ(request.OperationBinary, SortIdOperationCode::SetStampSorting);
    std::string sent;
    for (const SortIdParameter& change : request.SortParams.value_or(std::vector<SortIdParameter>{}))
        sent += std::to_string(change.id) + ":" + std::to_string(change.sortIndex) + " ";
    // Slots 1 and 2 have swapped stamps and slot 5 is new. Slot 4 is absent because it ended as
    // empty as it began.
    EXPECT_EQ(sent, "7:2 9:1 3:5 ");

    SortIdEvent answer;
    answer.Result = SortIdResult::NotHaveTarget;
    state.OnRecvSetSorting(answer);
    Run(20);
    EXPECT_TRUE(FindText(SystemMenuMsgNo::SYSTEM_MENU_MSG_STAMP_SETTING_FAVORITE_SAVE_NOT_HAVE_TARGET_ALERT_CONTENT));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // A failed answer leaves the stored favourites alone, while the edits stay in the menu and can
    // be saved again below.
    EXPECT_EQ(userData.stampFavorite.favoriteList.size(), 2u);
    EXPECT_TRUE(state.OnPointerUpMenuBackButton()); // the back button opens the prompt
    Run(20);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_NO);
    EXPECT_FALSE(state.IsFinished());
    Tap(SystemMenuMsgNo::SYSTEM_MENU_MSG_STAMP_SETTING_FAVORITE_SAVE);
    Run(20);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    answer.Result = SortIdResult::Success;
    state.OnRecvSetSorting(answer);
    EXPECT_EQ(userData.stampFavorite.favoriteList.size(), 3u);
    EXPECT_FALSE(state.OnPointerUpMenuBackButton());
    EXPECT_TRUE(state.IsFinished());
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard.
TEST_F(Favourites, CanBeSetWithKeyboard) {
    // Starts the state a second time, since the fixture has already started it without naming an
    // input type.
    state.Start(InputControlType::Keyboard);
    Run(20);
    Press(engine::KeyCode::Return); // opens the first slot, which contains 7
    TakePicture(*driver, "favourites_keyboard");
    EXPECT_TRUE(FindText(SystemMenuMsgNo::SYSTEM_MENU_MSG_STAMP_SETTING_FAVORITE_REMOVE));
    Press(engine::KeyCode::Return); // clears the first slot
    Press(engine::KeyCode::DownArrow);
    Press(engine::KeyCode::Return); // opens the second slot, which contains 9
    Press(engine::KeyCode::UpArrow);
    Press(engine::KeyCode::Return); // changes the second slot to 5
    Press(engine::KeyCode::Return);
    EXPECT_TRUE(state.OnPointerUpMenuBackButton()); // the back button only closes the slot
    Run(20);
    EXPECT_FALSE(FindText(CommonMsgNo::COMMON_MSG_ALERT_YES));
    Press(engine::KeyCode::G); // saves
    Press(engine::KeyCode::Return);
    SortIdEvent answer;
    answer.Result = SortIdResult::Success;
    state.OnRecvSetSorting(answer);
    // The cleared first slot has no entry at all, rather than one with an empty stamp.
    EXPECT_EQ(GetPlaces(), "2:5 ");
}

TEST_F(Favourites, UnknownFavouritesLeaveTheirSlotsEmpty) {
    // No stamp record has ID 99, as the fixture creates 1 to 9.
    userData.stampFavorite.favoriteList = {{99, 1}, {9, 2}};
    state.Start();
    EXPECT_FALSE(state.OnPointerUpMenuBackButton()) << "Nothing has changed.";
    // Leaving without changes finishes the state, so it has to be started again.
    state.Start();
    TapPlace(1);
    TapPlace(2);
    Run(20);
    Tap(SystemMenuMsgNo::SYSTEM_MENU_MSG_STAMP_SETTING_FAVORITE_SAVE);
    Run(20);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    SortIdEvent answer;
    answer.Result = SortIdResult::Success;
    state.OnRecvSetSorting(answer);
    // Stamp 9 moved from slot 2 to the empty slot 1, and the entry for 99 is gone after the save.
    EXPECT_EQ(GetPlaces(), "1:9 ");
}

} // namespace
} // namespace game

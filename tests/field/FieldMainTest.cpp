/*
 * Plays the client against a local world and checks walking, warping, menus, reconnection and
 * logout from the outside. Apart from the new player's test, each test calls Walk() first to get
 * into the field, then acts through touches, keys or direct calls to the field. Nothing moves on
 * by itself: Skip and Wait advance the frames, and Settle or CatchUp let the server's side follow.
 * A logout destroys main->field, so pointers and references into it must not be kept across one.
 */
#include "app/GlobalData.h"
#include "camera/CameraManager.h"
#include "character/input/CharacterInput.h"
#include "character/runtime/CharacterManager.h"
#include "core/asset/AssetManager.h"
#include "core/const/ChatTypes.h"
#include "core/const/SceneConstants.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/SystemMenuMsgNo.h"
#include "core/http/UrlConnection.h"
#include "core/http/UrlConnectionManager.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "engine/canvas/RectTransform.h"
#include "engine/input/KeyCode.h"
#include "engine/net/RealtimePeer.h"
#include "engine/scene/SceneTree.h"
#include "field/FieldFixture.h"
#include "field/FieldMain.h"
#include "field/Guest.h"
#include "field/hud/UICommonField.h"
#include "field/hud/UIField.h"
#include "field/map/MapActionPoint.h"
#include "field/map/MapActionPointManager.h"
#include "field/quest/QuestManager.h"
#include "menus/quest/QuestMenuStartInfo.h"
#include "net/NetworkClient.h"
#include "net/NetworkControllers.h"
#include "net/PeerConnection.h"
#include "net/auth/Authenticate.h"
#include "net/message/activity/FieldServiceMessages.h"
#include "platform/effect/AnimatorEffect.h"
#include "platform/input/PressListener.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/button/LegacyUIIconButton.h"

#include <algorithm>
#include <memory>
#include <utility>
#include <vector>

namespace game {
namespace {

using StateId = GameMain::StateId;

// Adds what the tests of movement share: the current map, and walking through real touches, so
// that the input handling is tested as well.
class FieldMainTest : public FieldFixture {
protected:
    std::int32_t GetMap() const { return GlobalData::saveData->fieldData.mapId; }
    // Walks by dragging on the screen, for the given number of frames or until the condition holds; y points away from
    // the camera.
    template <class Condition>
    void Steer(engine::Vector2 way, int frames, Condition isDone) {
        const engine::Vector2 finger{500, 300};
        driver->Press(finger);
        // The press gets frames of its own before the finger moves, so that the movement arrives
        // as a drag of a finger already held down.
        driver->Skip(2);
        driver->Move(finger + way * 100);
        // The condition is checked once per five frames, so walking can go on for up to four
        // frames after it holds. With 60 frames and a condition that stays false, this makes 12
        // rounds.
        for (int frame = 0; frame < frames && !isDone(); frame += 5)
            driver->Skip(5);
        // Without the release the finger would stay down and the player would keep walking during
        // the next steps of the test.
        driver->Release(finger + way * 100);
        driver->Skip(5);
    }
};

// Starts the fixture with Beginning, so that the test itself has to pass through the title, the
// settings and the character creation instead of calling Walk().
class NewPlayerTest : public FieldFixture {
protected:
    NewPlayerTest() : FieldFixture(Beginning{}) {}
};

TEST_F(NewPlayerTest, PassesThroughEveryStateToTheField) {
    std::vector<StateId> states{main->GetState()};
    // The limit turns a client that is stuck into failed expectations below instead of an endless
    // loop.
    for (int frame = 0; frame < 20'000 && !IsWalking(); ++frame) {
        // Only a change from the last recorded state is added, so a state that lasts many frames
        // appears once, while one that is entered again later appears twice.
        if (main->GetState() != states.back())
            states.push_back(main->GetState());
        // The title may first ask for agreement to the terms. If that text is on the screen it is
        // tapped, otherwise a point near the middle. A tap every 100 frames leaves time for the
        // title to react.
        if (frame % 100 == 0 && states.back() == StateId::Title)
            driver->Tap(FindText(CommonMsgNo::TITLE_MSG_AGREE_TERMS).value_or(engine::Vector2{640, 300}));
        if (frame % 5 == 0 && main->settingManagerInLoading)
            GoOnSetting(*driver);
        if (frame % 5 == 0 && main->characterCreate)
            GoOnCreating(*main->characterCreate, *driver);
        SkipCutscene();
        driver->Skip(1);
    }
    // CharacterCreatedCheck comes twice: the first time it finds no character and leads to the
    // settings and the creation, the second time it leads on to the field.
    EXPECT_EQ(states, (std::vector{StateId::Boot, StateId::Logo, StateId::Title, StateId::CharacterCreatedCheck,
                                   StateId::SettingManagerInLoading, StateId::CharacterCreate,
                                   StateId::CharacterCreatedCheck, StateId::Field}));
    EXPECT_FALSE(main->title);
    EXPECT_EQ(GlobalData::saveData->fieldData.mapId, 121);
    const CharacterData& player = GlobalData::saveData->GetPlayer();
    EXPECT_EQ(player.name, "Traveller");
    EXPECT_GT(player.humanAvatar.faceId, 0);
    EXPECT_GT(player.humanAvatar.hairId, 0);
}

TEST_F(FieldMainTest, PlayerCanWalkAndWarpBetweenMaps) {
    Walk();
    const engine::Vector3 start = GetPlace();
    // The condition never holds, so the player walks for the full 60 frames.
    Steer({0, 1}, 60, [] { return false; });
    EXPECT_GT(GetPlace().z, start.z + 1);
    Steer({0, -1}, 2000, [&] { return !IsWalking(); }); // walks through the village's gate
    Wait([&] { return IsWalking(); });
    EXPECT_EQ(GetMap(), 122);

    // Puts a record into the chat log, so that the later check for an empty log proves that it was
    // cleared between the logout and the new login.
    GlobalData::saveData->chatLogMessages.records.emplace_back();
    main->field->sceneDirector.TransitionLogoutMenuMode(false);
    TapText(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Wait([&] { return main->GetState() == StateId::Title; });
    EXPECT_FALSE(main->field);
    // The new login must bring the player back to map 122, where the logout happened, not to the
    // village.
    Walk();
    EXPECT_EQ(GetMap(), 122);
    EXPECT_TRUE(GlobalData::saveData->chatLogMessages.records.empty());

    const std::int32_t gold = main->field->fieldContext.userData->inventory.gold.money;
    main->field->sceneDirector.TransitionWarpMenuMode(false);
    driver->Skip(150);
    for (int tap = 0; tap < 3; ++tap) { // selects the village, opens the prompt, and is ignored while that is open
        TapAt(480, 580);
        driver->Skip(40);
    }
    // Declining closes the prompt but keeps the village selected, which is why a single tap is
    // enough to open the prompt again below.
    TapText(CommonMsgNo::COMMON_MSG_ALERT_NO);
    driver->Skip(40);
    EXPECT_FALSE(FindText(CommonMsgNo::COMMON_MSG_ALERT_NO));
    TapAt(480, 580);
    TapText(CommonMsgNo::COMMON_MSG_ALERT_YES);
    TapText(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
    EXPECT_EQ(GetMap(), 121);
    EXPECT_EQ(main->field->fieldContext.userData->inventory.gold.money, gold);
}

TEST_F(FieldMainTest, OthersSeeThePositionWhereAMenuStopsThePlayer) {
    Walk();
    // The guest stands for the other players: the movement messages it receives are what they
    // would see.
    Guest tom(world, "tom");
    const engine::Vector2 finger{500, 300};
    driver->Press(finger);
    driver->Skip(2);
    driver->Move(finger + engine::Vector2{0, 100});
    driver->Skip(25); // until the client is between two regular movement messages
    // The finger is still down here, so the menu interrupts the walk and no release tells the
    // client to stop.
    main->field->sceneDirector.TransitionLogoutMenuMode(false);
    driver->Skip(30);
    Settle();
    const std::vector<MoveEvent> moves = tom->Receive<MoveEvent>();
    // An assertion rather than an expectation, since back() on an empty vector is undefined.
    ASSERT_FALSE(moves.empty());
    EXPECT_LT(Length(moves.back().position - GetPlace()), 0.01f);
}

TEST_F(FieldMainTest, ReconnectsToTheSamePlaceAfterALostConnection) {
    Walk();
    Steer({0, 1}, 60, [] { return false; });
    driver->Skip(30); // until the client has sent the player's position
    Settle();
    const engine::Vector3 place = GetPlace();
    // Counts the objects below the menu canvas. The same count after each reconnection shows that
    // an interrupted menu has left nothing behind.
    const auto countMenuParts = [] {
        return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform().GetChildCount();
    };
    const auto menuParts = countMenuParts();
    // This reference is used again after the reconnections, so it relies on the user data
    // outliving them.
    UserData& userData = *main->field->fieldContext.userData;
    userData.partyInfo.currentPartyId = userData.activeBondData.activeBondID = 9; // this party and guild don't exist
    constexpr std::int32_t forest = 123;
    main->field->navigateInfo.SetNavigateByMapId(forest);
    // The rounds differ in what the lost connection interrupts: plain walking in round 0, a menu
    // that has just been requested in round 1, and nested menus in round 2.
    for (int time = 0; time < 3; ++time) {
        if (time == 1) { // a menu is still waiting for a response
            main->field->sceneDirector.TransitionWorldMapMenuMode(false);
        } else if (time == 2) { // a menu is open within another one
            main->field->sceneDirector.TransitionQuestMenuModeWithParam(
                QuestMenuStartInfo::InitByStartType(QuestMenuStartType::WorldMap, false));
            driver->Skip(60);
            Settle();
        }
        world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
        Wait([&] { return main->field->GetState() == FieldState::ReconnectAlertMode; });
        TapText(CommonMsgNo::COMMON_MSG_ALERT_OK);
        Wait([&] { return !IsWalking(); });
        Wait([&] { return IsWalking(); });
        EXPECT_EQ(GetMap(), 121);
        EXPECT_LT(Length(GetPlace() - place), 1);
        EXPECT_EQ(countMenuParts(), menuParts);
        EXPECT_EQ(main->field->navigateInfo.GetNavigateMapId(), forest);
    }
    // The invented ids must be gone, which shows that reconnecting replaces the party and guild
    // data instead of keeping what the client had.
    EXPECT_FALSE(userData.partyInfo.IsJoined() || userData.activeBondData.IsActiveBond());
}

TEST_F(FieldMainTest, RetriesFailedReconnection) {
    Walk();
    GameConfigData& config = *GlobalData::gameConfigData;
    // A copy, because the list of servers is cleared below and this entry has to be put back.
    const ServerDestination server = *config.GetGameServerForRandom();
    const std::int32_t count = UrlConnectionManager::GetParallelCount();
    // Requests to the web service never complete, but must not delay the reconnection.
    UrlConnectionManager::SetParallelCount(0);
    UrlConnection news(UrlConnectionType::Url, "http://127.0.0.1:1/");
    news.Start();
    world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
    Wait([&] { return main->field->GetState() == FieldState::ReconnectAlertMode; });
    // Cancelled before the parallel count is restored, as the request could otherwise start after
    // all.
    news.Cancel();
    UrlConnectionManager::SetParallelCount(count);
    config.ClearGameServer();
    config.AddGameServer({"127.0.0.1:1", NetworkProtocol::Tcp}); // no server there
    TapText(CommonMsgNo::COMMON_MSG_ALERT_OK);
    const auto isLoading = [&](FieldState state) {
        return state == FieldState::Load || state == FieldState::MapChange;
    };
    // The field can be missing for a while during the reconnection, hence the check before its
    // state is read.
    Wait([&] { return main->field && isLoading(main->field->GetState()); });
    // The real server comes back only once the attempt with the unreachable one is under way.
    // Restored any earlier, it could let the first attempt succeed, and the second alert would
    // never appear.
    config.ClearGameServer();
    config.AddGameServer(server);
    Wait([&] { return main->field->GetState() == FieldState::ReconnectAlertMode; });
    TapText(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
}

TEST_F(FieldMainTest, WarpWithoutResponseTimesOut) {
    Walk();
    main->field->TransitionMapChangeRequestMode(); // the server isn't notified of this warp, so it never responds
    // A missing response has to end in the same alert as a lost connection, instead of leaving the
    // player waiting.
    Wait([&] { return main->field->GetState() == FieldState::ReconnectAlertMode; });
}

TEST_F(FieldMainTest, PlayerCanLeaveWhenAMapCannotBeLoaded) {
    Walk();
    AssetManager::SetDownloadURL("http://127.0.0.1:1/"); // no server there
    // Walks into the gate. The map behind it can't be downloaded now, so an alert appears instead
    // of the new map.
    Steer({0, -1}, 2000, [&] { return !IsWalking(); });
    PressListener::tutorialFilter = [](const engine::PointerEvent&) {
        return false;
    }; // blocks touches as during a tutorial; the alert must accept them nevertheless
    TapText(CommonMsgNo::COMMON_MSG_ALERT_OK); // retries the download
    driver->Skip(60);
    driver->PressKey(engine::KeyCode::Escape); // also retries the download
    driver->Skip(60);
    TapText(SystemMenuMsgNo::SYSTEM_MENU_MSG_ALERT_LOGOUT_TITLE);
    // The filter is static and outlives the test, so leaving it set would block touches in later
    // tests.
    PressListener::tutorialFilter = nullptr;
    Wait([&] { return main->GetState() == StateId::Title; });
    // Gives a download that is still failing in the background time to bring up its alert again,
    // which must not happen over the title.
    driver->Skip(300);
    EXPECT_FALSE(FindText(SystemMenuMsgNo::SYSTEM_MENU_MSG_ALERT_LOGOUT_TITLE));
    Walk(); // logs in again, so that the title replaces the unreachable download address set above
}

TEST_F(FieldMainTest, LoginOnAnotherDeviceLogsThePlayerOut) {
    Walk();
    NetworkClient other;
    const Authenticate account; // this device's account
    NetworkControllerLogin login;
    login.StartLogin(other, {world.GetGameHost()}, account, *GlobalData::gameConfigData);
    // The login advances only through Update(), so the condition calls it each time it is polled.
    Wait([&] {
        login.Update();
        return login.IsFinished();
    });
    ASSERT_TRUE(login.loginEvent);
    Wait([&] { return main->field->GetState() == FieldState::ErrorAlertMode; });
    // These 2,400 frames are 40 seconds at 60 frames per second.
    driver->Skip(60 * 40); // the field doesn't reappear automatically
    // If the first device had logged in again, the server would have dropped the other client. Its
    // messages are received first, as IsConnected() might otherwise still report the old status.
    world.CatchUp();
    other.peer->Receive();
    EXPECT_TRUE(other.IsConnected());
    TapText(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return main->GetState() == StateId::Title; });
}

TEST_F(FieldMainTest, EmotionsShowTheirEffects) {
    Walk();
    // Looks for an effect among the root objects, since it isn't attached to the character; the
    // distance of 1.5 ties it to the player.
    const auto isShining = [&] {
        for (const auto& root : engine::SceneTree::GetRoots())
            if (root->GetComponent<AnimatorEffect>() && root->GetLayer() == LayerNumber::Effect &&
                Length(root->GetTransform().GetPosition() - GetPlace()) < 1.5f)
                return true;
        return false;
    };
    main->field->AddChatData(main->field->leaderCharacter->NetworkId(), "", "/happy", ChatType::Say, false, 0, 0);
    // No frame has passed since the message, so this also shows that no other effect was near the
    // player beforehand.
    EXPECT_FALSE(isShining());
    Wait(isShining, 60);
    Wait([&] { return !isShining(); }, 300);
}

// A tap on the photo button takes a photo; a long press opens the camera first. Both also work while the player sits on
// a bench.
TEST_F(FieldMainTest, PhotoButtonTakesPhotosAndOpensTheCamera) {
    Walk();
    driver->Skip(60);
    // Searches for the button at each use, as its place can change; value() throws if the button
    // can't be found.
    const auto getButton = [&] { return driver->Find(*main->field->uiCommon->screenShotButton->gameObject).value(); };
    main->field->fieldContext.uiLogWindowController->Close(); // the chat covers the button
    driver->Skip(30);
    driver->Tap(getButton());
    Wait([&] { return main->field->GetState() == FieldState::ScreenshotMode; }, 60);
    Wait([&] { return IsWalking(); });

    // This setting makes the VR button appear, without which the check that the camera hides it
    // would prove nothing.
    GlobalData::saveData->vrButtonType = VRType::VR3D;
    Wait([&] { return main->field->uiCommon->uiVRButton->IsActive(); }, 60);
    driver->Press(getButton());
    Wait([&] { return CameraManager::IsSnapCamera(); }, 60);
    // The finger is lifted away from the button, so that the release doesn't count as a tap on it.
    driver->Release({640, 360});
    driver->Skip(60);
    EXPECT_FALSE(main->field->uiCommon->uiVRButton->IsActive()) << "It would hide the way back.";
    main->field->uiField->CloseCameraSnapMenu();
    main->field->HideFieldUI(); // as the room editor does
    // While the field's UI is hidden, the camera menu must refuse to open and report that by
    // returning false.
    EXPECT_FALSE(main->field->uiField->ShowCameraSnapMenu());
    main->field->ShowFieldUI();

    main->field->fieldContext.actionPointManager->actionEvents.GetById(21)->OnActivate(); // the player sits down
    Wait([&] { return FindText(FieldMsgNo::FIELD_MSG_CHAT_ACTION_END).has_value(); });
    driver->Press(getButton());
    Wait([&] { return CameraManager::IsSnapCamera(); }, 60);
    driver->Release({640, 360});
    driver->Skip(60);
    // The camera hides the button for getting up. It must return once the camera closes, because
    // the player is still sitting.
    EXPECT_FALSE(FindText(FieldMsgNo::FIELD_MSG_CHAT_ACTION_END));
    main->field->uiField->CloseCameraSnapMenu();
    TapText(FieldMsgNo::FIELD_MSG_CHAT_ACTION_END);
    Wait([&] { return IsWalking(); });
}

TEST_F(FieldMainTest, PlayerTurnsToTheSelectedCharacter) {
    Walk();
    FieldMain& field = *main->field;
    CharacterManager& characters = *field.fieldContext.characterManager;
    // Returns a null pointer if no character matches, so callers have to check the result.
    const auto find = [&](auto isWanted) {
        const auto found = std::ranges::find_if(characters.characters, isWanted);
        return found == characters.characters.end() ? nullptr : *found;
    };
    const Guest tom(world, "tom");
    std::shared_ptr<Character> player;
    // The guest's character appears only after the server has announced it, so the search is
    // repeated until it succeeds.
    Wait([&] {
        player = find([](const auto& character) { return character->IsUser() && !character->IsMy(); });
        return player != nullptr;
    });
    field.StartTalk(player, nullptr);
    EXPECT_EQ(field.GetState(), FieldState::TargetOPCMenuMode);
    driver->Skip(60);
    driver->PressKey(engine::KeyCode::Escape);
    Wait([&] { return IsWalking(); });

    // Villagers with a quest conversation are left out, as the test expects the mode of their
    // ordinary script.
    const auto villager = find([&](const auto& character) {
        return character->IsNonPlayer() && character->CanActivate() &&
               !field.fieldContext.questManager->IsTalk(character->NetworkId());
    });
    ASSERT_TRUE(villager);
    field.StartTalk(villager, nullptr);
    EXPECT_EQ(field.GetState(), FieldState::ActorMode); // the villager's own script runs in this mode
}

TEST_F(FieldMainTest, PlayerCanSitDownAndGetUp) {
    Walk();
    // The second round shows that getting up leaves nothing behind that would prevent sitting down
    // again.
    for (int time = 0; time < 2; ++time) {
        main->field->fieldContext.actionPointManager->actionEvents.GetById(21)->OnActivate(); // the player sits down
        EXPECT_FALSE(IsWalking());
        TapText(FieldMsgNo::FIELD_MSG_CHAT_ACTION_END); // the player gets up, even while still walking to the bench
        Wait([&] { return IsWalking(); });
        EXPECT_TRUE(main->field->IsUIFieldControlEnabled());
        EXPECT_FALSE(main->field->leaderCharacter->isActionEvent);
        Steer({0, 1}, 30, [] { return false; });
    }
}

TEST_F(FieldMainTest, GemDisplayFollowsChanges) {
    Walk();
    driver->Skip(60);
    TapAt(48, 600);
    // Changes the value only in the client's data, so the display has to notice it without a
    // message from the server.
    main->field->fieldContext.userData->inventory.gem.Set(4321);
    Wait([&] { return driver->FindText("4321").has_value(); });
}

TEST_F(FieldMainTest, WorldMapWarpsEvenAfterAReconnection) {
    const auto openMap = [&] {
        driver->Skip(60); // until the screen has faded in
        TapAt(48, 600);
        driver->Skip(60);
        TapAt(91, 388);
        Wait([&] { return main->field->GetState() == FieldState::WarpMenuMode; });
        driver->Skip(100);
    };
    Walk();
    // Leaves the village first, so that the warp at the end really changes the map, from 122 to
    // 121.
    Steer({0, -1}, 2000, [&] { return !IsWalking(); });
    Wait([&] { return IsWalking(); });
    openMap();
    // The connection is lost while the map is open, so the second openMap() has to work after an
    // interrupted first one.
    world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
    TapText(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
    EXPECT_EQ(GetMap(), 122);

    openMap();
    for (int tap = 0; tap < 2; ++tap) { // selects the village, then goes there
        TapAt(480, 580);
        driver->Skip(60);
    }
    TapText(CommonMsgNo::COMMON_MSG_ALERT_YES);
    TapText(CommonMsgNo::COMMON_MSG_ALERT_OK); // closes the message about the player's current position
    Wait([&] { return IsWalking(); });
    EXPECT_EQ(GetMap(), 121);
}

} // namespace
} // namespace game

/*
 * Plays character creation through simulated touches, keys and direct calls to its controls, then
 * compares the result with the character in the field, the save data and what a second client
 * receives. GoOnTo carries a test forward: it polls the running client, lets GoOnSetting or
 * GoOnCreating act, and stops as soon as the wanted page accepts input. From there a test works on
 * the object that GetCreation finds. Looks are read as plain numbers while the creation still
 * exists, so that they can be compared with other models later. The fixed touch points belong to a
 * 1280 by 720 screen.
 */
#include "Pictures.h"
#include "app/GlobalData.h"
#include "character/custom/HumanCustom.h"
#include "character/model/ModelObject.h"
#include "character/runtime/CharacterManager.h"
#include "charcreate/CharacterCreateCamera.h"
#include "charcreate/CharacterCreateModel.h"
#include "charcreate/CharacterCreatePartsData.h"
#include "charcreate/CharacterCreateType.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSlider.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSliders.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/text/NgWord.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "engine/graphics/Camera.h"
#include "engine/input/KeyCode.h"
#include "field/FieldFixture.h"
#include "field/Guest.h"
#include "field/director/FieldSceneDirector.h"
#include "net/message/ConnectionMessages.h"
#include "server/game/Store.h"
#include "ui/textinput/keyboard/LegacyUITextField.h"
#include "ui/widgets/slider/LegacyUISlider.h"

#include <fstream>
#include <iterator>
#include <string>
#include <vector>

namespace game {
namespace {

using Mode = CharacterCreateMode;
using CharacterCreateNo = CharacterCreateMsgNo;

class CharacterCreation : public FieldFixture {
protected:
    CharacterCreation() : FieldFixture(Beginning{}) {}
    // Returns the character creation of a new player, or the appearance menu in the field.
    CharacterCreateMain* GetCreation() const {
        // The creation of a new player hangs on main itself, the salon and renaming on the scene
        // list of the field. The result is null while neither exists, so code that runs between
        // scenes has to test it.
        return main->characterCreate ? main->characterCreate.get()
               : main->field         ? main->field->sceneList.characterCreate.get()
                                     : nullptr;
    }
    // The mode alone isn't enough, because a page can be current and still refuse input. Tests may
    // act on the page only once it is controllable.
    bool IsOnPage(Mode mode) const {
        const CharacterCreateMain* const creation = GetCreation();
        return creation && creation->GetMode() == mode && creation->GetPage() && creation->GetPage()->IsControllable();
    }
    // Pages are only passed forwards, so the mode must lie ahead of the current page or be the
    // current one. The check comes before each action, which is why the wanted page is left
    // untouched, with nothing selected on it by GoOnCreating.
    void GoOnTo(Mode mode) {
        for (int i = 0; i < 4000 && !IsOnPage(mode); ++i) {
            // While there are neither settings to load nor a creation, every twentieth round taps
            // the agreement to the terms, or the point 640, 300 if that text isn't found. The
            // rounds between give a tap time to take effect.
            if (main->settingManagerInLoading)
                GoOnSetting(*driver);
            else if (CharacterCreateMain* const creation = GetCreation())
                GoOnCreating(*creation, *driver);
            else if (i % 20 == 0)
                driver->Tap(FindText(CommonMsgNo::TITLE_MSG_AGREE_TERMS).value_or(engine::Vector2{640, 300}));
            driver->Skip(5);
        }
        // The page is checked again after a pause, so a page that was controllable for just a
        // moment doesn't count.
        driver->Skip(30);
        ASSERT_TRUE(IsOnPage(mode));
    }
    // Looks the text up in the creation's own messages, so tests name a message number and not a
    // wording. A creation must exist.
    void TapMessage(std::int32_t number) { TapText(GetCreation()->message.GetMessage(number)); }
    void Pinch(float from, float to) { // two fingers at these distances from each other
        // The fingers lie half the distance to either side of x = 500: a distance of 100 puts them
        // at 450 and 550, and 300 at 350 and 650. Both get the same step before any time passes,
        // so that they form one gesture.
        const auto put = [this](void (engine::Driver::*put)(engine::Vector2, std::int32_t), float distance) {
            for (const std::int32_t finger : {0, 1})
                ((*driver).*put)({500 + distance * (static_cast<float>(finger) - 0.5f), 400}, finger);
            driver->Skip(2);
        };
        put(&engine::Driver::Press, from);
        put(&engine::Driver::Move, to);
        put(&engine::Driver::Release, to);
        driver->Skip(5);
    }
    void ChooseBlueHair() {
        TapMessage(CharacterCreateNo::CREATE_MSG_HAIR_COLOR);
        // The tap below goes to a fixed point and doesn't search for anything, so the colour
        // window needs time to appear first.
        driver->Skip(40);
        TapAt(939, 315);
        driver->Skip(5);
    }
    void EnterName(const char* name) {
        const LegacyUICharacterCreateName& window = *GetCreation()->menuUI.nameWindow;
        // A name from an earlier attempt is still in the field after a rejection or a refused
        // confirmation, and the new text would be added to it.
        window.inputView->ClearText();
        window.inputView->AddInputText(name);
        driver->Skip(5);
        // This only asks for confirmation; the name is sent off after the alert is answered with
        // yes.
        GetCreation()->EnterAndSelectNameOK();
        TapMessage(CharacterCreateNo::CREATE_MSG_ALERT_YES);
    }

    // Returns the visible properties of a human, except for clothes.
    static std::vector<float> GetLook(const ModelObject& model) {
        // The result has 24 numbers: four measures, four colours of the face and one of the hair,
        // with four channels each. They are compared exactly, so a value that is rounded on its
        // way through the server or the save data would show up.
        const HumanCustom& custom = *model.humanModelCustom;
        std::vector<float> look{static_cast<float>(custom.GetAge()), static_cast<float>(custom.GetWeight()),
                                static_cast<float>(custom.GetHeight()),
                                static_cast<float>(custom.faceModule.GetNoseSize())};
        const auto add = [&](engine::Color c) { look.insert(look.end(), {c.r, c.g, c.b, c.a}); };
        for (std::int32_t i = 1; i <= 4; ++i) // colours of the skin, each eye and the brows
            add(custom.GetColorByIndex(BodyPartsType::Face, i));
        add(custom.GetColorByIndex(BodyPartsType::Hair, 1));
        return look;
    }
    // Returns the serialized appearance with only the first two body parts, and without accessories, weapons and custom
    // data.
    static std::vector<std::uint8_t> GetBody(HumanAvatarPacket look) {
        // The packet was passed by value, so cutting it down leaves the caller's one whole.
        // Whatever isn't removed here takes part in the comparison of the bytes.
        look.bodyParts.resize(2);
        look.accessoryIds.clear();
        look.customData.clear();
        look.mainWeapon = look.subWeapon = look.headAccessory = 0;
        return server::ToBytes(look);
    }
    // The leader's model must be loaded, so wait for IsWalking() before calling this.
    std::vector<float> GetLeaderLook() const { return GetLook(*main->field->leaderCharacter->modelObject); }
};

// Follows one appearance through a rejected name, the first arrival in the field, a restart and
// the view of another client.
TEST_F(CharacterCreation, SavesTheChosenAppearance) {
    GoOnTo(Mode::Hair);
    const CharacterCreateModel& model = *GetCreation()->stage.editModel.baseModel;
    // Picks a hairstyle that isn't selected yet, so that the tap has to change something: if 2 is
    // current, 1 is tapped at x = 1068, otherwise 2 at x = 1196.
    const std::int32_t hair = model.GetHair(CharacterCreateHairMode::Hair) == 2 ? 1 : 2;
    TapAt(hair == 2 ? 1196 : 1068, 186);
    driver->Skip(5);
    ASSERT_EQ(model.GetHair(CharacterCreateHairMode::Hair), hair);
    // The save data holds the id of the parts and not the number of the hairstyle, so the id is
    // kept for the checks below.
    const std::int32_t hairId = model.GetHairParts(CharacterCreateHairMode::Hair)->mstId;
    GoOnTo(Mode::Detail);
    ChooseBlueHair();
    TakePicture(*driver, "creation_details");

    // After different eye colours were enabled and disabled again, both eyes change together, even if the eyes were
    // grey when the option was switched.
    CharacterCreateMain& creation = *GetCreation();
    const auto setLeftEye = [&](std::size_t row, float value) {
        creation.menuUI.colorWindows[CharacterCreateColorType::LeftEyeColor]->sliders[row]->slider->SetValue(value);
    };
    // Row 1 at 0 makes the eye grey. The option is then switched on and off in that state, and
    // raising row 1 to 50 brings the colour back, which the right eye must follow.
    setLeftEye(0, 240);
    setLeftEye(1, 0);
    creation.controls.OnClickOddEyeEnable();
    creation.controls.OnClickOddEyeEnable();
    setLeftEye(1, 50);
    EXPECT_EQ(model.GetPartColor(CharacterCreateColorType::LeftEyeColor),
              model.GetPartColor(CharacterCreateColorType::RightEyeColor));

    GoOnTo(Mode::NameInput);
    LegacyUITextField& field = *GetCreation()->menuUI.nameWindow->textField;
    // Called directly, as if editing had begun, so that Escape has an on-screen keyboard to close.
    field.editingDidBegin(field);
    driver->PressKey(engine::KeyCode::Escape); // only closes the on-screen keyboard
    EXPECT_TRUE(IsOnPage(Mode::NameInput));

    // The server rejects the name even if the client's word list is missing.
    NgWord::ngWordList.Unload();
    EnterName("idiot");
    TapMessage(CharacterCreateNo::CREATE_MSG_ALERT_CREATE_FAILED_TITLE);
    TapMessage(CharacterCreateNo::CREATE_MSG_DECIDE);
    // Read before the name is accepted, while the creation and its model are still there.
    const std::vector<float> look = GetLook(GetCreation()->stage.editModel.presetModel->GetModelObject());
    EnterName("Lina");
    // The comma expression skips the cutscene on each poll and yields false, so the wait goes on
    // until the player really walks.
    Wait([&] { return IsWalking() || (SkipCutscene(), false); });
    EXPECT_EQ(GetLeaderLook(), look);
    EXPECT_EQ(GlobalData::saveData->GetPlayer().humanAvatar.hairId, hairId);
    EXPECT_EQ(GlobalData::saveData->GetPlayer().name, "Lina");

    // The checks are repeated after a restart, because the first ones could pass on values that
    // the running client had kept.
    Quit();
    Start();
    Walk();
    EXPECT_EQ(GetLeaderLook(), look);
    EXPECT_EQ(GlobalData::saveData->GetPlayer().humanAvatar.hairId, hairId);
    TakePicture(*driver, "creation_village");

    Guest tom(world, "tom"); // a nearby player, who receives the new appearance
    std::optional<HumanAvatarPacket> seen;
    // If several events carry the name, the last one counts. Without any, the optional stays empty
    // and the assertion ends the test before it is read.
    for (const FieldEntrantEvent& somebody : tom->Receive<FieldEntrantEvent>())
        if (somebody.name == "Lina")
            seen = somebody.avatarLook.humanAvatar;
    ASSERT_TRUE(seen);
    EXPECT_EQ(GetBody(*seen),
              GetBody(GlobalData::saveData->GetPlayer().humanAvatar.ToPacket(*GlobalData::gameConfigData)));
}

// The order matters: the adjustment is made before the state is stored, and the other hairstyle is
// chosen after it. Restoring must then bring back both the hairstyle and its 30; a store after the
// selection would make the new hairstyle the one to restore.
TEST_F(CharacterCreation, RestoresHairstyleAndItsAdjustments) {
    GoOnTo(Mode::Hair);
    CharacterCreateMain& creation = *GetCreation();
    const CharacterCreateModel& model = *creation.stage.editModel.current;
    const std::int32_t hair = model.GetHair(CharacterCreateHairMode::Hair);
    creation.menuUI.hairAdjustWindows[CharacterCreateHairMode::Hair]->sliders[0]->slider->SetValue(30);
    EXPECT_EQ(model.GetShape(CharacterCreateShape::HairAdjust1), 30);
    creation.StoreAvatarData(); // the client calls this whenever a page opens
    creation.controls.SelectHair(CharacterCreateHairMode::Hair, hair == 2 ? 1 : 2);
    creation.controls.OnClickRestore();
    EXPECT_EQ(model.GetHair(CharacterCreateHairMode::Hair), hair);
    EXPECT_EQ(model.GetShape(CharacterCreateShape::HairAdjust1), 30);
}

TEST_F(CharacterCreation, CameraTurnsAndZoomsOnEachPage) {
    // The modes are listed in the order in which the creation reaches them, since GoOnTo can't go
    // back. The comparison with ModeSelect further down also relies on Gender and Preset having
    // smaller values.
    for (const Mode mode : {Mode::Gender, Mode::Preset, Mode::ModeSelect, Mode::Age, Mode::Shape, Mode::Face,
                            Mode::Hair, Mode::Detail, Mode::Detail1, Mode::Detail2, Mode::NameInput}) {
        GoOnTo(mode);
        const std::string name = "creation_page" + std::to_string(static_cast<int>(mode));
        TakePicture(*driver, name);
        driver->ResizeScreen(720, 1280);
        driver->Skip(60);
        TakePicture(*driver, name + "_upright");
        // The touch points below need the wide screen again, and the layout gets time to settle
        // after each change.
        driver->ResizeScreen(1280, 720);
        driver->Skip(60);
        // GoOnCreating would choose option 0 here, and Detail1 and Detail2 would never come, so
        // the test chooses and moves on by itself.
        if (mode == Mode::ModeSelect) { // selects the extended creation, which has more pages
            GetCreation()->controls.SelectModeSelect(1);
            GetCreation()->GetPage()->Right();
        }
        // Skip the pages that show several models, or cover the model with the on-screen keyboard.
        if (mode <= Mode::ModeSelect || mode == Mode::NameInput)
            continue;
        const CharacterCreateStage& stage = GetCreation()->stage;
        // A copy of the rotation before the drag; the model's own one changes with the finger,
        // which moves 120 to the right.
        const engine::Quaternion front = stage.editModel.current->GetRotation();
        driver->Press({620, 400});
        driver->Skip(2);
        driver->Move({740, 400});
        driver->Skip(2);
        driver->Release({740, 400});
        driver->Skip(5);
        EXPECT_GT(engine::Angle(front, stage.editModel.current->GetRotation()), 10) << name;
        // Spreading the fingers brings the camera near, and closing them from 100 to 20 takes it
        // away again. A greater z is farther from the model here.
        Pinch(100, 300);
        const float nearest = stage.camera->GetPosition().z;
        TakePicture(*driver, name + "_near");
        Pinch(100, 20);
        EXPECT_GT(stage.camera->GetPosition().z, nearest) << name;
    }
}

TEST_F(CharacterCreation, TappedCharacterReacts) {
    GoOnTo(Mode::Gender);
    CharacterCreateStage& stage = GetCreation()->stage;
    // The place is projected through the stage's camera at the moment of the tap, so it fits
    // wherever the model stands. The hips are a point well inside the figure.
    const auto tap = [&](const CharacterCreateModel& model) {
        const engine::Vector3 place =
            stage.camera->GetCamera().WorldToScreenPoint(model.GetModelObject().GetHipsPosition());
        driver->Tap({place.x, place.y});
        driver->Skip(40);
    };
    TapMessage(CharacterCreateNo::CREATE_MSG_DECIDE); // closes the welcome message
    driver->Skip(60);
    // Whichever model is selected at first, the second and third taps have to change the
    // selection, once in each direction.
    for (const std::size_t gender : {1, 0, 1}) {
        tap(*stage.baseModels[gender]);
        EXPECT_EQ(stage.editModel.baseModel, stage.baseModels[gender].get()) << gender;
    }
    GoOnTo(Mode::Hair);
    for (int i = 0; i < 2000 && stage.editModel.current->command; ++i) // until the greeting is over
        driver->Skip(5);
    // If a command were still running, the check after the tap could pass without any reaction to
    // it.
    ASSERT_FALSE(stage.editModel.current->command);
    tap(*stage.editModel.current);
    EXPECT_TRUE(stage.editModel.current->command) << "It answers.";
}

// However the creation ends, there is either a complete character or none.
TEST_F(CharacterCreation, CreatesCompleteCharacterOrNoneWhenInterrupted) {
    // Leaves in the middle of the creation, before there is a name. After the restart it has to
    // begin at the first page again.
    GoOnTo(Mode::Hair);
    Quit();
    Start();
    GoOnTo(Mode::Gender);
    // Switched off before the name page opens, because the name is typed with key presses below.
    GlobalData::saveData->configData.SetSoftwareKeyboardEnabled(false);
    GoOnTo(Mode::NameInput);
    EXPECT_EQ(GlobalData::saveData->GetPlayer().name, "");
    LegacyUIInputView& keyboard = *GetCreation()->menuUI.nameWindow->inputView;
    keyboard.SetKeyboardInputType(LegacyUIKeyboardInputType::ASCII);
    // Return follows each of the first two letters, while the last O is left to Commit(). The
    // expected "oto" shows that answering no kept the "ot" typed before.
    for (const engine::KeyCode key : {engine::KeyCode::O, engine::KeyCode::T}) {
        driver->PressKey(key);
        driver->PressKey(engine::KeyCode::Return);
        driver->Skip(60); // the confirm button appears with the first letter
    }
    TapAt(1168, 672); // confirms the name
    TapMessage(CharacterCreateNo::CREATE_MSG_ALERT_NO);
    driver->Skip(30);
    driver->PressKey(engine::KeyCode::O);
    keyboard.Commit();
    EXPECT_EQ(keyboard.GetInputText(), "oto");

    GameConfigData& config = *GlobalData::gameConfigData;
    // Copied before the list is cleared, so that the real server can be put back for the second
    // attempt.
    const ServerDestination server = *config.GetGameServerForRandom();
    config.ClearGameServer();
    ServerDestination nobody = server;
    nobody.host = "127.0.0.1:9";
    nobody.protocol = NetworkProtocol::Tcp; // TCP detects a missing server immediately
    config.AddGameServer(nobody);
    EnterName("Lina");
    TapMessage(CharacterCreateNo::CREATE_MSG_ALERT_CREATE_FAILED_TITLE);
    TapMessage(CharacterCreateNo::CREATE_MSG_DECIDE);
    // The same page is used again after the failure, and the same name must now be accepted.
    config.ClearGameServer();
    config.AddGameServer(server);
    EnterName("Lina");

    const auto isOpening = [&] { return main->field && main->field->sceneList.IsCutsceneRun(); };
    const auto comeBack = [&] { // waits until the opening or the field has started
        RunUntil(GameMain::StateId::Title);
        for (int i = 0; i < 4000 && !isOpening() && !IsWalking(); ++i) {
            // Taps are sent only while there is no field, so that they can't touch the opening or
            // the field itself.
            if (i % 20 == 0 && !main->field)
                driver->Tap({640, 300});
            driver->Skip(5);
        }
    };
    Wait(isOpening);
    // Lets the opening run for a while, so that it is interrupted midway. The character exists by
    // then, but the opening hasn't been seen to its end.
    driver->Skip(200);
    Quit();
    Start();
    comeBack();
    EXPECT_TRUE(isOpening()) << "It begins anew.";
    EXPECT_EQ(GlobalData::saveData->GetPlayer().name, "Lina");
    Wait([&] { return IsWalking() || (SkipCutscene(), false); });
    // This time the opening was finished before leaving, so coming back has to lead straight to
    // walking.
    main->field->Logout();
    comeBack();
    EXPECT_TRUE(IsWalking()) << "It's seen once.";
}

// Another device with the same account can create the character first.
TEST_F(CharacterCreation, UsesCharacterCreatedByAnotherDevice) {
    GoOnTo(Mode::NameInput);
    std::ifstream file(home / "account.json");
    const std::string text(std::istreambuf_iterator<char>(file), {});
    Guest::LendDevice([&] {
        // Takes the 16 characters after the first id":" in the file; adding 5 steps over that
        // pattern itself. In {"id":"abc the match is at 2 and the id begins at 7. The file must
        // have no space after the colon.
        NetworkPlayer other(text.substr(text.find("id\":\"") + 5, 16));
        other.config.AddGameServer(ServerDestination{world.GetGameHost()});
        NetworkControllerCreateCharacter create;
        // The second client creates its character with a network player and configuration of its
        // own, while the game under test still waits on the name page.
        create.StartCreateCharacter(other.client, other.authenticate, other.config, "Otto", {});
        EXPECT_TRUE(other.Finish(create));
        EXPECT_TRUE(create.successToCreate);
    });
    AccountPlugin::Get().Login();
    // The login finishes later, so the name is entered only once there is a token.
    Wait([] { return !AccountPlugin::Get().GetToken().empty(); });
    // The creation goes on as usual with another name, yet the existing character wins: the player
    // ends up as "Otto".
    EnterName("Lina");
    Wait([&] { return IsWalking() || (SkipCutscene(), false); });
    EXPECT_EQ(GlobalData::saveData->GetPlayer().name, "Otto");
}

TEST_F(CharacterCreation, ReCreatesPlayerAndPartnerFromTheField) {
    Walk();
    // Counts only models that are ready, so the pause before each count has to be long enough for
    // loading.
    const auto countModels = [&] {
        return std::ranges::count_if(main->field->fieldContext.characterManager->characters,
                                     [](const auto& character) { return character->IsModelReady(); });
    };
    driver->Skip(300); // until all nearby characters are loaded
    const auto models = countModels();
    const std::string name = GlobalData::saveData->GetPlayer().name;
    main->field->sceneDirector.TransitionCharacterCreateMode(CharacterCreateType::BeautySalonForPlayer, true, true);
    GoOnTo(Mode::Detail);
    ChooseBlueHair();
    GoOnTo(Mode::FinalConfirm);
    // Read on the last page, when all changes are made and before the confirmation closes the
    // creation.
    const std::vector<float> look = GetLook(GetCreation()->stage.editModel.presetModel->GetModelObject());
    // GoOnCreating confirms the page and answers the alerts. The creation can vanish between two
    // polls, hence the test for null.
    Wait([&] {
        if (GetCreation())
            GoOnCreating(*GetCreation(), *driver);
        return IsWalking();
    });
    driver->Skip(300);
    EXPECT_EQ(GetLeaderLook(), look);
    EXPECT_EQ(countModels(), models); // the villagers are loaded again
    EXPECT_EQ(GlobalData::saveData->GetPlayer().name, name);

    // Only the partner's name changes here. No cutscene has to be skipped on the way back.
    main->field->sceneDirector.TransitionCharacterCreateMode(CharacterCreateType::PartnerRename, false, false);
    GoOnTo(Mode::NameInput);
    EnterName("Moss");
    Wait([&] { return IsWalking(); });
    EXPECT_EQ(GlobalData::saveData->GetPartner().name, "Moss");
}

} // namespace
} // namespace game

/*
 * Runs the whole client to test that settings take effect in the running game, are saved, and
 * still hold after a restart. A test walks into the world, changes something through a menu or
 * directly in the configuration, and then checks what the player can see, hear or do. The fixture
 * supplies the shared steps, such as opening and leaving the system menu, restarting and measuring
 * the game. Changes that must outlast a restart are saved first, by leaving the menu or by
 * GlobalData::SaveConfig.
 */
#include "app/GlobalData.h"
#include "camera/CameraField.h"
#include "camera/CameraManager.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/SceneConstants.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/ConfigMsgNo.h"
#include "core/const/msgno/SystemMenuMsgNo.h"
#include "core/sound/SoundBus.h"
#include "core/sound/SoundManager.h"
#include "data/player/KeyConfig.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "engine/app/Screen.h"
#include "engine/graphics/Light.h"
#include "engine/graphics/ParticleSystem.h"
#include "field/Guest.h"
#include "field/MapManager.h"
#include "field/hud/LegacyUIShopIcon.h"
#include "field/hud/UIField.h"
#include "field/hud/UIFieldMiniMap.h"
#include "menus/MenuFixture.h"
#include "menus/config/ApplySetting.h"
#include "menus/config/UIConfigItemDataList.h"
#include "menus/keybinding/KeyBindingMenuMain.h"
#include "net/NetworkCommandBuffer.h"
#include "net/auth/PressedMessageBox.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace game {
namespace {

using SettingTag = UIConfigData::ConfigTag;

class Settings : public MenuFixture {
protected:
    Settings() : MenuFixture("settings") {}

    void OpenSystemMenu(const Label& entry) {
        main->field->sceneDirector.TransitionSystemMenuMode();
        driver->Skip(120);
        ScrollDown(); // to the entry for the keyboard
        Picture("system");
        TapText(entry);
        driver->Skip(60);
    }
    // Drags the pointer from y = 100 to y = 500 in steps of 20, one per frame, and holds it still
    // for 30 frames before the release. A single jump to the end would give the menu no positions
    // in between to follow.
    void ScrollDown() {
        driver->Press({400, 100});
        for (float y = 100; y <= 500; y += 20) {
            driver->Move({400, y});
            driver->Skip(1);
        }
        driver->Skip(30);
        driver->Release({400, 500});
        driver->Skip(60);
    }
    void LogOut() { // logs out through the system menu
        for (int i = 0; i < 5 && !FindText(SystemMenuMsgNo::SYSTEM_MENU_MSG_SIDE_MENU_LOGOUT_2); ++i)
            ScrollDown();
        TapText(SystemMenuMsgNo::SYSTEM_MENU_MSG_SIDE_MENU_LOGOUT_2);
        TapText(CommonMsgNo::COMMON_MSG_ALERT_YES);
        Wait([&] { return main->GetState() == GameMain::StateId::Title; });
    }
    // Escape may have to close several windows one after another, so it is pressed up to ten times
    // until the player walks. A failing ASSERT ends only this method, and the calling test goes
    // on.
    void Leave() {
        for (int i = 0; i < 10 && !IsWalking(); ++i)
            Press(engine::KeyCode::Escape);
        ASSERT_TRUE(IsWalking());
    }
    // Logs in with a newly started client, so that later checks see what was saved and not what
    // was in memory. The last frames give the volume time to reach its level before it is
    // measured.
    void Restart() {
        Quit();
        Start();
        Walk();
        driver->Skip(120);
    }
    // Measures everything that the tested settings change for the player.
    std::map<std::string, float> Measure() {
        driver->Tap({640, 700}); // taps the sky
        // Belongs to the tap above. Without the object the pointer is null, and "touch" counts as
        // 0 below.
        const auto* const light = engine::SceneObject::Find("system_tap_1");
        const auto volume = [](std::int32_t bus) { return SoundManager::GetBus(bus)->GetFinalVolume(); };
        // Flags become 1 or 0, so one comparison of two maps covers all the settings, and a
        // failure prints the values with their names. The flag of the small map is inverted, so
        // that 1 means visible there, too.
        return {{"music", volume(SoundManager::BusBGM)},
                {"sounds", volume(SoundManager::BusSE)},
                {"voices", volume(SoundManager::BusVoice)},
                {"surroundings", volume(SoundManager::BusAmbient)},
                {"frame rate", static_cast<float>(engine::Screen::GetTargetFrameRate())},
                {"shadows", engine::Lighting::Get().shadowDistance},
                {"effects", CameraManager::IsCullingMask(LayerNumber::EffectMask)},
                {"camera", static_cast<float>(CameraManager::GetCameraField().GetDistanceTargetByConfig())},
                {"landscape", CameraManager::IsCullingMask(LayerNumber::MapMask)},
                {"inhabitants", static_cast<float>(CountInhabitants())},
                {"shop", main->field->uiField->uiShopIcon->IsActive()},
                {"names", IsShown(world::Orla)},
                {"map", !main->field->uiField->uiMiniMap->getSuspendFlag()},
                {"touch", light && light->GetComponent<engine::ParticleSystem>()->GetParticleCount() > 0}};
    }
    std::ptrdiff_t CountInhabitants() const { // counts the non-player characters with a loaded model
        return std::ranges::count_if(main->field->fieldContext.characterManager->characters, [](const auto& character) {
            return character->IsNonPlayer() && character->IsModelReady();
        });
    }
    // Taps a setting in the open list, and selects a value for it.
    void Choose(const Label& setting, const Label& value) {
        TapRow(setting, 400);
        Tap(value);
        Tap(ConfigMsgNo{2001});
    }
    // Skips 60 frames before reading the state, so that a menu which the key opens or closes has
    // had time to change it.
    FieldState Press(engine::KeyCode key) {
        driver->PressKey(key);
        driver->Skip(60);
        return main->field->GetState();
    }
};

TEST_F(Settings, ApplyImmediatelyAndAfterARestart) {
    Walk();
    driver->Skip(120); // the volume changes gradually
    const FieldContext& context = main->field->fieldContext;
    // The stored values aren't always the measured ones: 10 gives a volume of 1, and draw limit 2
    // gives 40 frames per second in the expected results below.
    constexpr std::pair<SettingTag, std::int32_t> changes[] = {
        {SettingTag::SOUND_BGM, 0},
        {SettingTag::SOUND_SE, 10},
        {SettingTag::SOUND_VOICE, 0},
        {SettingTag::SOUND_AMBIENT, 10},
        {SettingTag::DRAW_DETAIL_SHADOW, 0},
        {SettingTag::DRAW_DETAIL_DRAW_LIMIT, 2},
        {SettingTag::CAMERA_DISTANCE, 20},
        {SettingTag::DRAW_DETAIL_EFFECT_VISIBLE, 0},
        {SettingTag::DRAW_DETAIL_MAP_VISIBLE, 0},
        {SettingTag::DRAW_DETAIL_NPC_NUM, 1},
        {SettingTag::DRAW_DETAIL_VISIBLE_SHOP_ICON, 0},
        {SettingTag::DRAW_DETAIL_DISPLAYNAME, 0},
        {SettingTag::DRAW_DETAIL_MINIMAP_VISIBLE, 0},
        {SettingTag::DRAW_DETAIL_TOUCH_EFFECT, 0},
    };
    // Needs at least two inhabitants with models, since a limit of one would otherwise change
    // nothing.
    Wait([&] { return CountInhabitants() > 1 && IsShown(world::Orla); });
    std::map<std::string, float> before = Measure();
    // The five values are flags, so their sum is 5 only if each of them is 1. This ensures that
    // the zeros expected later come from the settings.
    EXPECT_EQ(before["names"] + before["map"] + before["landscape"] + before["shop"] + before["touch"], 5);
    main->field->sceneDirector.TransitionSystemMenuMode();
    driver->Skip(60);
    for (const auto& [tag, value] : changes) {
        // Store only writes the value into the configuration, and ApplySetting passes it on to the
        // running game. The order matters, because ApplySetting gets no value and has to read it
        // from the same configuration.
        UIConfigItemDataList::Store(tag, value, context.saveData->configData);
        ApplySetting(tag, context.saveData->configData, *context.mapManager, *context.characterManager, false);
    }
    Leave();
    const std::map<std::string, float> wanted{{"music", 0},       {"sounds", 1},  {"voices", 0},    {"surroundings", 1},
                                              {"frame rate", 40}, {"shadows", 0}, {"effects", 0},   {"camera", 20},
                                              {"names", 0},       {"map", 0},     {"landscape", 0}, {"inhabitants", 1},
                                              {"shop", 0},        {"touch", 0}};
    EXPECT_EQ(Measure(), wanted);
    GlobalData::SaveConfig();
    Restart();
    // Only one inhabitant may appear now, so the condition used before the change, more than one,
    // could not be met.
    Wait([&] { return CountInhabitants() > 0; });
    EXPECT_EQ(Measure(), wanted);
}

TEST_F(Settings, CanBeChangedInTheMenu) {
    Walk();
    OpenSystemMenu(ConfigMsgNo::CONFIG_MENU_MSG_SIDE_MENU_DRAW_DETAIL);
    // Both lambdas go through main->field at each call, so they can be used again after the
    // restart.
    const auto isBig = [this] { return main->field->uiField->uiMiniMap->IsShowingBigMap(); };
    const auto isArmed = [this] { return main->field->leaderCharacter->IsWeaponVisible(); };
    EXPECT_FALSE(isBig());
    EXPECT_TRUE(isArmed());
    Choose(ConfigMsgNo{120}, ConfigMsgNo{124});
    EXPECT_TRUE(isBig());
    Choose(ConfigMsgNo{181}, ConfigMsgNo{185});
    Choose(ConfigMsgNo{247}, ConfigMsgNo{250});
    EXPECT_FALSE(isArmed());
    Picture("list");
    Choose(ConfigMsgNo{567}, ConfigMsgNo{574}); // the language changes after a restart
    Leave();
    // Read while the client is still running, to show that leaving the menu has already written
    // the file.
    std::ifstream file(home / "config.dat", std::ios::binary);
    const std::string content(std::istreambuf_iterator<char>(file), {});
    ConfigData saved; // the client can end without notice
    EXPECT_TRUE(saved.LoadBinary(std::vector<std::uint8_t>(content.begin(), content.end())));
    EXPECT_NE(saved.GetDisplayLanguageType(), DisplayLanguageType::SystemLanguage);
    EXPECT_FALSE(GlobalData::saveData->configData.HasChangedServerConfigData());
    EXPECT_TRUE(IsShown(world::Orla));
    EXPECT_TRUE(IsShown("(0,0,-2)"));
    Restart();
    Await(world::Orla);
    EXPECT_TRUE(IsShown("(0,0,-2)"));
    EXPECT_TRUE(isBig());
    EXPECT_FALSE(isArmed());
}

// Languages without translated messages can be selected, too.
TEST_F(Settings, EachLanguageStarts) {
    Walk();
    for (const auto language : {DisplayLanguageType::Korean, DisplayLanguageType::ChineseTraditional}) {
        GlobalData::saveData->configData.SetDisplayLanguageType(language);
        GlobalData::SaveConfig();
        Restart();
        Await(world::Orla);
    }
}

TEST_F(Settings, VillagersCanLookLikePlayers) {
    Walk();
    // The temporary guest joins and leaves again within this statement. Tom has then been in the
    // world, and his looks can be given to a villager.
    Guest(world, "tom");
    ComeBack();
    Wait([&] { return main->field->fieldContext.npcPcList.TryGetNpcPc(0, GenderType::Male).has_value(); });
    const auto meet = [this](bool isEnabled, const Label& name) {
        GlobalData::saveData->configData.SetNpcPcEnabled(isEnabled);
        // Goes through 121 first, so that 122 is entered anew in both calls. The second call
        // starts in 122, where the villagers still have the looks from the old setting.
        for (const std::int32_t map : {121, 122}) {
            main->field->MapChangeForEvent(map, {4.6f, 0.1f, 18}, 180);
            Wait([&] { return IsWalking() && GlobalData::saveData->fieldData.mapId == map; });
        }
        Await(name);
        Pass(300);
        Picture(isEnabled ? "player" : "passerby");
    };
    const std::string ilo = GetText(world::Person(12131));
    meet(true, "tom");
    EXPECT_FALSE(IsShown(ilo));
    meet(false, ilo);
}

TEST_F(Settings, KeysOpenMenusAndCanBeChanged) {
    Walk();
    EXPECT_EQ(Press(engine::KeyCode::B), FieldState::ItemMenuMode);
    Leave();

    OpenSystemMenu(ConfigMsgNo::CONFIG_MENU_MSG_SIDE_MENU_KEY_BINDINGS);
    Picture("keys");
    // Finds the row by the key that it shows, so this works only while R is still bound to auto
    // run.
    const auto choose = [&](engine::KeyCode key) {
        TapText("R"); // selects the key for auto run
        driver->Skip(60);
        Press(key);
    };
    choose(engine::KeyCode::Escape); // cancels without a new key
    EXPECT_EQ(main->field->GetState(), FieldState::SystemMenuMode);
    choose(engine::KeyCode::Return); // the prompt about the conflicting key stays open, though Return confirms prompts
    Picture("clash");
    // After this refusal R must still belong to auto run, or the next tap would not find the row.
    TapText(CommonMsgNo::COMMON_MSG_ALERT_NO);
    driver->Skip(60);
    TapText("R");
    driver->Skip(60);
    Picture("wait");
    driver->PressKey(engine::KeyCode::B);
    TapText(CommonMsgNo::COMMON_MSG_ALERT_YES); // swaps the keys of both actions, so R opens the item menu
    driver->Skip(60);
    Picture("changed");
    Leave();
    EXPECT_EQ(Press(engine::KeyCode::R), FieldState::ItemMenuMode);
    Leave();
    Restart();
    EXPECT_EQ(Press(engine::KeyCode::R), FieldState::ItemMenuMode);
    Leave();

    OpenSystemMenu(ConfigMsgNo::CONFIG_MENU_MSG_SIDE_MENU_KEY_BINDINGS);
    TapText(ConfigMsgNo::CONFIG_MSG_KEY_BINDINGS_RESTORE_DEFAULT);
    TapText(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Leave();
    EXPECT_EQ(Press(engine::KeyCode::R), FieldState::WalkNormal);
    EXPECT_EQ(Press(engine::KeyCode::B), FieldState::ItemMenuMode);
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard.
TEST_F(Settings, KeyBindingsCanBeChangedWithKeyboard) {
    Walk();
    main->field->sceneDirector.TransitionSystemMenuMode(); // the key binding menu opens within this menu
    driver->Skip(120);
    // This menu belongs to the test, so the client doesn't update it. The update lambda below
    // therefore advances the client and the menu by turns, one frame each, and stops early once
    // the menu has finished.
    KeyBindingMenuMain menu;
    menu.Start(main->field->fieldContext, InputControlType::Keyboard);
    const auto update = [&](int frames) {
        for (int i = 0; i < frames && !menu.IsFinished(); ++i) {
            driver->Skip(1);
            menu.Update();
        }
    };
    // Holds the key for two updates so that the menu can notice it, and then runs up to 20 more
    // for the reaction.
    const auto press = [&](engine::KeyCode key) {
        driver->HoldKey(key);
        update(2);
        driver->ReleaseKey(key);
        update(20);
    };
    // Return makes the selected row wait for a key, and the next key pressed becomes its binding.
    const auto choose = [&](engine::KeyCode key) {
        press(engine::KeyCode::Return);
        press(key);
    };
    const auto leave = [&] {
        press(engine::KeyCode::Escape);
        update(60);
        EXPECT_TRUE(menu.IsFinished());
    };
    update(90);
    // The first row is for walking forward and the one below it for walking back, as the mappings
    // checked after leaving show.
    choose(engine::KeyCode::P);
    press(engine::KeyCode::DownArrow);
    choose(engine::KeyCode::L);
    Picture("keyboard");
    leave();
    EXPECT_EQ(KeyConfig::GetMappingForKeyboard(KeyActionType::CharacterMovementForward), engine::KeyCode::P);
    EXPECT_EQ(KeyConfig::GetMappingForKeyboard(KeyActionType::CharacterMovementBack), engine::KeyCode::L);

    menu.Start(main->field->fieldContext, InputControlType::Keyboard);
    update(90);
    press(engine::KeyCode::X);
    press(engine::KeyCode::Return);
    leave();
    EXPECT_EQ(KeyConfig::GetMappingForKeyboard(KeyActionType::CharacterMovementForward), engine::KeyCode::W);

    menu.Start(main->field->fieldContext, InputControlType::Keyboard);
    update(90);
    choose(engine::KeyCode::P);
    menu.Destroy(); // a lost connection also destroys the menu
    EXPECT_EQ(KeyConfig::GetMappingForKeyboard(KeyActionType::CharacterMovementForward), engine::KeyCode::P);
}

TEST_F(Settings, BackKeyClosesOnlyTheTopWindow) {
    Walk();
    OpenSystemMenu(SystemMenuMsgNo::SYSTEM_MENU_MSG_SIDE_MENU_LIVE_STREAMING);
    EXPECT_TRUE(FindText(SystemMenuMsgNo::SYSTEM_MENU_MSG_ALERT_MIRRATIV_WATCH));
    EXPECT_EQ(Press(engine::KeyCode::Escape), FieldState::SystemMenuMode);
    EXPECT_FALSE(FindText(SystemMenuMsgNo::SYSTEM_MENU_MSG_ALERT_MIRRATIV_WATCH));
    EXPECT_EQ(Press(engine::KeyCode::Escape), FieldState::WalkNormal);
}

// The player can leave a menu while its page or the characters on the map are still loading.
TEST_F(Settings, MenusCanBeLeftWhileLoading) {
    Walk();
    main->field->sceneDirector.TransitionSystemMenuMode();
    driver->Skip(60);
    TapText(SystemMenuMsgNo::SYSTEM_MENU_MSG_SIDE_MENU_INFORMATION);
    // Three frames are too few for the page to finish loading, which the flag checked next
    // confirms. It is set during loading, and has to be cleared even if the page is left early.
    driver->Skip(3);
    EXPECT_TRUE(main->field->fieldContext.networkErrorCheckDisabled);
    EXPECT_EQ(Press(engine::KeyCode::Escape), FieldState::SystemMenuMode);
    EXPECT_FALSE(main->field->fieldContext.networkErrorCheckDisabled);
    LogOut();
    Walk();
}

// An account is stored in a file, as the title menu explains. Replacing the file switches the account.
TEST_F(Settings, ReplacedAccountFileSwitchesTheAccount) {
    std::string shown;
    engine::MessageBox::Set(std::make_unique<PressedMessageBox>(shown, -1)); // closes message boxes immediately
    const std::filesystem::path file = home / "account.json", first = home / "first.json";
    const auto getId = [this] { return main->field->fieldContext.saveData->GetPlayer().id; };
    const auto hasCards = [this] { return main->field->fieldContext.userData->ZephCardInventroy.IsCachedHaveCardID(); };
    const auto leave = [this] {
        main->field->sceneDirector.TransitionSystemMenuMode();
        driver->Skip(60);
        LogOut();
    };
    Walk();
    const std::int32_t id = getId();
    // Fills the cache for the first account. Without this, the later check that the second account
    // has no cards could not fail.
    main->field->fieldContext.sendBuffer->SendZephCardBattleReceiveCardListReq();
    Wait(hasCards);
    // Asks the service's database and not the client. The value 200 serves as a marker, being part
    // of the colour set below, so finding it under the second player's ID would mean that the dye
    // was passed on.
    const auto isDyed = [&] { // whether the character has the first account's dye
        HumanAvatarPacket look;
        server::Store(services / "characters.db").GetCharacter(getId(), look);
        return std::ranges::any_of(look.customData, [](const HumanAvatarCustom& custom) {
            return std::ranges::count(custom.BaseData.SubColor, 200) > 0;
        });
    };
    // The dye, the auto battle flag and the chat line are set while the first player is logged in,
    // and none of them may turn up for the second.
    main->field->fieldContext.saveData->GetPlayer().humanAvatar.topSubColors[0] = {200, 10, 10, 255};
    main->field->fieldContext.saveData->autoBattleEnabled = true;
    const std::string line = "only for my friends";
    Write(line);
    leave();
    Await(GetText(CommonMsgNo::TITLE_MSG_APPLICATION_VERSION, "1.0.0"));
    driver->Skip(60);
    driver->Tap({60, 660});
    Tap(CommonMsgNo::TITLE_MSG_MIGRATION);
    Wait([&] { return shown.find(home.Path()) != shown.npos; });
    // With the file moved away, the client finds no account, and the next login gets a new one
    // with another ID.
    std::filesystem::rename(file, first);
    server::Store(services / "characters.db").RenameCharacter(id, "Elder"); // the next player needs the default name
    driver->Skip(60);
    driver->PressKey(engine::KeyCode::Escape); // closes the title menu
    driver->Skip(60);
    Walk();
    EXPECT_NE(getId(), id);
    EXPECT_FALSE(hasCards()) << "They are the first player's.";
    EXPECT_FALSE(isDyed()) << "So are the colours of the clothes.";
    EXPECT_FALSE(main->field->fieldContext.saveData->autoBattleEnabled);
    EXPECT_TRUE(
        std::ranges::none_of(main->field->fieldContext.saveData->chatLogMessages.records,
                             [&](const LogWindowMessage& each) { return each.msg.find(line) != std::string::npos; }));

    leave();
    // The temporary stream is closed at the end of this statement, so the file is complete before
    // the next login reads it.
    std::ofstream(file) << R"({"id": "nobody", "passcode": "none"})";
    // Otherwise the text of the earlier message would end the wait below at once.
    shown.clear();
    Wait([&] { // waits for the error that the service doesn't know this account
        driver->Tap({640, 300});
        return !shown.empty();
    });
    // Overwrites the file with the unknown account, so the next login leads back to the first
    // player.
    std::filesystem::rename(first, file);
    Walk();
    EXPECT_EQ(getId(), id);
}

} // namespace
} // namespace game

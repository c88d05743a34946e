/*
 * Runs the whole field and operates its interface as a player would: side menus, the channel list,
 * full-screen menus, a room, a tutorial and the names of exits. Enter has to come first, as it
 * waits until the player can walk and fetches the interface from the field. After that, tests tap
 * places or texts, let the animations finish with Pass, and compare shown texts, field state and
 * active icons. Several things can hide the interface independently, and many checks make sure
 * that it returns when the last of them ends and not before.
 */
#include "Pictures.h"
#include "camera/CameraField.h"
#include "camera/CameraManager.h"
#include "character/runtime/Character.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "core/const/msgno/SystemMenuMsgNo.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/player/SaveData.h"
#include "engine/app/Application.h"
#include "engine/canvas/RectTransform.h"
#include "engine/input/KeyCode.h"
#include "field/FieldFixture.h"
#include "field/housing/HousingManager.h"
#include "field/hud/FieldSideMenus.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/LegacyUICampaignMenuIcon.h"
#include "field/hud/LegacyUIShopBanner.h"
#include "field/hud/LegacyUIShopIcon.h"
#include "field/hud/UIField.h"
#include "field/hud/UIFieldMiniMap.h"
#include "field/hud/nameplate/UIFieldCharacterManager.h"
#include "field/tutorial/FieldTutorialMain.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

namespace game {
namespace {

// A tutorial that runs until the test ends it.
struct SampleTutorial final : FieldTutorialMain {
    explicit SampleTutorial(FieldMain& field)
        : FieldTutorialMain(field, {.type = TutorialType::Gacha, .category = QuestCategory::Sub}) {}
    // Starts the base class with a fixed script name, so tests need no argument.
    void Start() { FieldTutorialMain::Start("battle_tutorial1"); }
    void UpdateStep() override {
        // True as long as the narrator shows the title, which lets a test wait for it to come and
        // go.
        hasTitle = context.narrator.UpdateQuestTitle();
        // Tests end the tutorial by setting the sequence to 1 and updating it.
        if (context.sequence == 1)
            Finish();
    }
    bool hasTitle = false;
};

class FieldHud : public FieldFixture {
protected:
    // Separate from the constructor so that a test can change settings, such as the language,
    // before the field is entered. Until then, hud is null.
    void Enter() {
        Walk();
        hud = main->field->uiField.get();
        Pass();
    }
    // Converts seconds to frames at 60 per second: the default of 0.7 gives 42, which is enough
    // for a panel to slide in or out.
    void Pass(float seconds = 0.7f) { driver->Skip(static_cast<std::int32_t>(seconds * 60)); }
    void Tap(float x, float y) {
        TapAt(x, y);
        Pass();
    }
    void TapText(const Label& text) {
        // Ends just this function when the text is missing, so a null place isn't dereferenced;
        // the calling test goes on.
        ASSERT_TRUE(IsShown(text)) << text.Describe();
        driver->Tap(*FindText(text));
        Pass();
    }
    std::size_t GetLevels() const { return hud->uiImproveSidePanel->GetPanelCount(); }
    // Requires both icons. A false result therefore means that at least one is hidden, not
    // necessarily both.
    bool HasLeftEdge() const { return hud->uiShopIcon->IsActive() && hud->uiCampaignMenuIcon->IsActive(); }

    UIField* hud = nullptr;
};

TEST_F(FieldHud, OpensSideMenus) {
    Enter();
    TakePictures(*driver, "field");
    EXPECT_TRUE(HasLeftEdge());

    // The left edge opens three different menus: the main menu here, the partner's menu at 408 and
    // a further one at 600.
    Tap(44, 312);
    TakePictures(*driver, "field_menu");
    EXPECT_EQ(GetLevels(), 1u);
    EXPECT_TRUE(IsShown(FieldMsgNo::SIDE_MENU_MAIN_SKILL) && hud->uiShopBanner->IsActive());
    EXPECT_FALSE(HasLeftEdge());
    TapText(closeText);
    EXPECT_FALSE(hud->uiShopBanner->IsActive());
    EXPECT_TRUE(HasLeftEdge());

    Tap(48, 408);
    TakePictures(*driver, "field_partner");
    TapText(SystemMenuMsgNo::SYSTEM_MENU_MSG_SIDE_MENU_OTHER);
    TakePictures(*driver, "field_other");
    EXPECT_EQ(GetLevels(), 2u);
    // The banner belongs to the first level. It goes when a second level covers that and returns
    // with it.
    EXPECT_FALSE(hud->uiShopBanner->IsActive());
    // Escape goes back a single level, unlike the button in the top left corner.
    driver->PressKey(engine::KeyCode::Escape);
    Pass();
    EXPECT_EQ(GetLevels(), 1u);
    EXPECT_TRUE(IsShown(SystemMenuMsgNo::SYSTEM_MENU_MSG_SIDE_MENU_BLACKSMITH_TITLE) && hud->uiShopBanner->IsActive());
    TapText(SystemMenuMsgNo::SYSTEM_MENU_MSG_SIDE_MENU_OTHER);
    Tap(80, 42); // the button in the top left corner closes all menus
    EXPECT_EQ(GetLevels(), 0u);
    EXPECT_TRUE(HasLeftEdge());

    Tap(50, 600);
    TakePictures(*driver, "field_course");
    // The tap must leave the menu as it is, since the next line looks for another entry of the
    // same menu.
    TapText(FieldMsgNo::SIDE_MENU_CHRACTER_JOBCHANGE); // this entry isn't available yet
    TapText(FieldMsgNo::SIDE_MENU_MARKET);
    EXPECT_TRUE(IsShown(FieldMsgNo::SIDE_MENU_COUNTRY_A));
    TapText(backText);
    EXPECT_TRUE(IsShown(FieldMsgNo::SIDE_MENU_WAREHOUSE));
    TapText(closeText);

    // The icons at the left edge must also reappear after closing a menu that wasn't opened from there, such as the
    // list of channels.
    TapText(GetText(FieldMsgNo::FIELD_MSG_CHANNEL_CH, 1000));
    EXPECT_EQ(main->field->GetState(), FieldState::ChannelChange);
    TakePictures(*driver, "field_channel");
    EXPECT_FALSE(HasLeftEdge());
    driver->PressKey(engine::KeyCode::Escape);
    // Waits longer than usual, as the field has to leave the channel list and return to walking.
    Pass(2);
    EXPECT_TRUE(IsWalking() && HasLeftEdge());

    for (const FieldState state : {FieldState::LogoutMenuMode, FieldState::WalkNormal}) { // opens, then closes a prompt
        driver->PressKey(engine::KeyCode::Escape);
        Pass();
        EXPECT_EQ(main->field->GetState(), state);
    }
}

TEST_F(FieldHud, TutorialsRestrictMenuButtons) {
    Enter();
    auto tutorial = std::make_unique<SampleTutorial>(*main->field);
    // Keeps access to the tutorial after its ownership moves to the scene list. The reference is
    // valid until the list destroys the tutorial.
    SampleTutorial& sample = *tutorial;
    sample.Start();
    // The tutorial isn't in the scene list yet, so the test updates it by hand, first until the
    // title appears and then until it is gone.
    Wait([&] {
        sample.Update();
        return sample.hasTitle;
    });
    Wait([&] {
        sample.Update();
        return !sample.hasTitle;
    });
    main->field->sceneList.gachaTutorial.Set(std::move(tutorial));
    Tap(44, 312);
    // This reference is used again after the menu was closed and reopened, so it relies on the
    // controller keeping the same panel object.
    ImproveUISidePanel& panel = *hud->uiImproveSidePanel->GetCurrentSidePanel();
    const std::int32_t shop = 3;
    EXPECT_TRUE(sample.context.PointsTo(panel.GetMenuButtonByTag(shop)->GetTransform()));
    sample.Update();
    TakePictures(*driver, "field_guide");
    // Of the tags 0 to 5, just the shop's may react, and the back button is locked too, so the
    // player can't leave the guided path.
    for (std::int32_t tag = 0; tag < 6; ++tag)
        EXPECT_EQ(panel.GetMenuButtonByTag(tag)->GetEnableControl(), tag == shop) << tag;
    EXPECT_FALSE(panel.GetBackButton().GetEnableControl());

    sample.context.sequence = 1;
    // The first update sees the sequence of 1 and finishes the tutorial. After the second, the
    // scene list must no longer report it as running.
    sample.Update();
    sample.Update();
    EXPECT_FALSE(main->field->sceneList.IsGachaTutorialRun());
    // Destroys the tutorial, so sample must not be used from here on. The field's pointer to its
    // context has to be cleared as well.
    main->field->sceneList.gachaTutorial.Destroy();
    EXPECT_FALSE(main->field->fieldContext.tutorialContext);
    // The menu is closed and opened again to check that its buttons come back without the
    // restrictions.
    hud->uiImproveSidePanel->PopAll();
    Pass();
    Tap(44, 312);
    EXPECT_TRUE(panel.GetMenuButtonByTag(0)->GetEnableControl() && panel.GetBackButton().GetEnableControl());
}

// Checks names and images that depend on the language.
TEST_F(FieldHud, ShowsEnglishTextsAndImages) {
    // Has to come before Enter, so that the field is loaded in this language.
    engine::Application::SetSystemLanguage(engine::SystemLanguage::English);
    Enter();
    EXPECT_TRUE(IsShown("Noa")) << "The partner has a name in the player's language.";
    TakePictures(*driver, "field_en");
    Tap(44, 312);
    TakePictures(*driver, "field_menu_en");
    TapText(closeText);
    Tap(48, 408);
    TakePictures(*driver, "field_partner_en");
    TapText(SystemMenuMsgNo::SYSTEM_MENU_MSG_SIDE_MENU_OTHER);
    TakePictures(*driver, "field_other_en");
    Tap(80, 42);
    Tap(50, 600);
    TakePictures(*driver, "field_course_en");
    EXPECT_TRUE(IsShown(FieldMsgNo::SIDE_MENU_MARKET));
}

TEST_F(FieldHud, HidesForMenusAndReappears) {
    Enter();
    const auto isRoomShown = [&] { return IsShown(HousingNpcuiMsgNo::HOUSING_ROOM_MENU_BUTTON_ROOM_EXIT); };
    const std::string place = GetText(world::Village), channel = GetText(FieldMsgNo::FIELD_MSG_CHANNEL_CH, 1000);
    EXPECT_TRUE(IsShown(channel) && IsShown(place.c_str()));

    // A full-screen menu hides the field's interface, except for an open side panel.
    Tap(44, 312);
    // The argument keeps an open side panel visible; without it, the full-screen menu would be
    // tested without this exception.
    hud->startFullScreen(true);
    Pass();
    EXPECT_FALSE(IsShown(channel) || IsShown("ノア") || IsShown(place.c_str()) || hud->uiShopBanner->IsActive());
    EXPECT_TRUE(IsShown(FieldMsgNo::SIDE_MENU_MAIN_SKILL));
    // Closing the side panel normally brings the left edge back, but not while the full-screen
    // menu is still open.
    hud->uiImproveSidePanel->PopAll();
    Pass();
    EXPECT_FALSE(HasLeftEdge());
    hud->stopFullScreen();
    Pass();
    EXPECT_TRUE(HasLeftEdge() && IsShown(channel) && IsShown("ノア") && IsShown(place.c_str()));

    // In another player's room, the interface has buttons for leaving it and for marking it as a favourite.
    HousingData& room = main->field->housingManager->GetHousingData();
    room.ownerCharacterId = 7;
    hud->SetHousingActive(true);
    // Starts right after the room's buttons were switched on, so these must stay hidden until the
    // full-screen menu ends.
    hud->startFullScreen();
    EXPECT_FALSE(isRoomShown());
    hud->stopFullScreen();
    Pass();
    EXPECT_TRUE(isRoomShown() && IsShown(HousingNpcuiMsgNo::HOUSING_FAVORITE));
    EXPECT_FALSE(IsShown(channel));
    TakePictures(*driver, "field_room");
    // Changing the data alone isn't enough: UpdateHousingRoomOwner applies it. The favourite
    // button then goes, while the exit button stays.
    room.isFavorite = true;
    hud->UpdateHousingRoomOwner();
    driver->Frames(1);
    EXPECT_TRUE(isRoomShown() && !IsShown(HousingNpcuiMsgNo::HOUSING_FAVORITE));
    hud->SetHousingActive(false);

    // While a cutscene hides the field's interface, closing a full-screen menu doesn't show it.
    main->field->HideFieldUI();
    Pass();
    hud->startFullScreen();
    hud->stopFullScreen();
    Pass();
    // The full-screen state has ended, yet the interface stays hidden until ShowFieldUI ends the
    // other reason.
    EXPECT_FALSE(HasLeftEdge() || IsShown(channel) || hud->IsFullScreen());
    main->field->ShowFieldUI();
    Pass();
    EXPECT_TRUE(HasLeftEdge() && IsShown(channel) && IsShown("ノア") && !isRoomShown());
}

TEST_F(FieldHud, ShowsNamesOfNearbyExits) {
    Enter();
    const auto isNamed = [&] { return IsShown(world::Meadow); };
    const auto walkTo = [&](float z) {
        main->field->leaderCharacter->SetPosition({0, 0.1f, z});
        Pass(1);
    };
    // Turns the camera half round, as the gate lies on the side of negative z.
    CameraManager::GetCameraField().AddCameraPosition({0, 180, 0});
    // At z = -8 the gate is 20.5 units away, which is too far for its name. At -16 it is 12.5
    // units away and the name must show.
    walkTo(-8); // the gate is at -28.5
    EXPECT_FALSE(isNamed());
    walkTo(-16);
    TakePictures(*driver, "field_way");
    EXPECT_TRUE(isNamed());
    hud->hide();
    // No frame is drawn in between, so hiding has to remove the name at once.
    EXPECT_FALSE(isNamed());
}

} // namespace
} // namespace game

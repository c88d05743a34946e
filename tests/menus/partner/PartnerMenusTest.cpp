/*
 * Tests the partner's two menus: presents, which use up items and raise favorability, and
 * training, which uses up food and raises life until a limit is reached that can be extended a few
 * times. Taps pass through the menus to the server, and the tests then compare item counts and the
 * partner's values. Where a state would take long to reach, they write it into the server's store
 * and call ComeBack to load it. The largest present and the keyboard tests run a menu in its scene
 * slot through KeyedMenu.
 */
#include "core/const/ConfigTypes.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "core/const/msgno/PartnerBuildupMenuMsgNo.h"
#include "core/const/msgno/PresentMenuMsgNo.h"
#include "core/const/msgno/SystemMenuMsgNo.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/player/status/PartnerBuildData.h"
#include "menus/MenuFixture.h"
#include "menus/partner/PartnerBuildUpMenuMain.h"
#include "menus/partner/PartnerPresentMenuMain.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/social/PartnerMessages.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

class PartnerMenus : public MenuFixture {
protected:
    PartnerMenus() : MenuFixture("partner") {}

    // Works whether or not the side menu is open, and returns once the title of the wanted menu is
    // shown.
    void OpenMenu(const Label& button, const Label& title) {
        if (!IsShown(button)) // the side menu may still be open
            TapAt(44, 410);
        Pass();
        TapText(button);
        Await(title);
        Pass();
    }
    // This version hides the fixture's own TapRow with two arguments, which is why the call needs
    // the class name.
    void TapRow(const Label& name) { MenuFixture::TapRow(name, 600); }
    std::int32_t GetFavorability() const { return main->field->fieldContext.saveData->GetPartner().favorability; }
    const PartnerBuildData& GetBuild() const { return main->field->fieldContext.userData->partnerBuildData; }
    // Includes what training has added, so comparing it before and after shows the effect.
    std::int32_t GetLife() const { return GetPartner().parameter.equipParam.maxHitPoint; }
};

TEST_F(PartnerMenus, PresentsRaiseFavorability) {
    Walk();
    const auto paper = Find(world::StripedPaper);
    // The stack is set in the server's record and then in the client's copy; both must agree, as
    // no ComeBack follows to load the change.
    ChangeRecord(server::bagShelf, paper->uniqueId, [](ItemDataPacketParameter& item) { item.itemStack = 3; });
    paper->stack = 3;
    OpenMenu(SystemMenuMsgNo::SYSTEM_MENU_MSG_SIDE_MENU_PRESENT, PresentMenuMsgNo::PRESENT_MENU_MSG_LIST_TITLE_PRESENT);
    Picture("presents");
    TapRow(world::PressedFlower);
    Picture("number");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    // The number in the dialog wasn't touched, so one of the 3 flowers is chosen and 2 would
    // remain.
    EXPECT_TRUE(IsPartShown("3 → 2"));
    TapRow(world::PressedFlower); // deselects the item
    EXPECT_TRUE(IsShown(GetText(ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_ITEM_STACK, 3)));
    TapRow(world::PressedFlower);
    EnterNumber(2);
    Tap(PresentMenuMsgNo::PRESENT_MENU_MSG_LIST_BUTTON_PRESENT);
    EXPECT_TRUE(IsShown(PresentMenuMsgNo::PRESENT_MENU_MSG_ALERT_USE_WRAPPER_TITLE));
    Picture("wrapping");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    TapRow(world::StripedPaper);
    Picture("papers");
    Tap(PresentMenuMsgNo::PRESENT_MENU_MSG_LIST_BUTTON_PRESENT);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Picture("trade");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return IsWalking(); });
    Pass(30);
    Picture("thanks");
    // 2 of the 3 flowers were given and 1 of the 3 papers was used for wrapping.
    EXPECT_EQ(Count(world::PressedFlower), 1);
    EXPECT_EQ(Count(world::StripedPaper), 2);
    EXPECT_EQ(GetFavorability(), 65);

    // If an item is removed before the server receives the request to give it, the partner doesn't get it.
    OpenMenu(SystemMenuMsgNo::SYSTEM_MENU_MSG_SIDE_MENU_PRESENT, PresentMenuMsgNo::PRESENT_MENU_MSG_LIST_TITLE_PRESENT);
    TapRow(world::PressedFlower);
    Tap(PresentMenuMsgNo::PRESENT_MENU_MSG_LIST_BUTTON_PRESENT);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_NO); // without paper
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    // Only the server's record is locked, after the flower was chosen in the menu. The client
    // still sends the present, so the refusal has to come from the server.
    ChangeRecord(server::bagShelf, Find(world::PressedFlower)->uniqueId,
                 [](ItemDataPacketParameter& flower) { flower.Locked = true; });
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(PresentMenuMsgNo::PRESENT_MENU_MSG_FAILURE);
    Picture("refused");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_TRUE(IsShown(PresentMenuMsgNo::PRESENT_MENU_MSG_LIST_TITLE_PRESENT));
    // Loads the server's state again, to see that the refused present changed neither the flower
    // nor the favorability there.
    ComeBack();
    EXPECT_EQ(Count(world::PressedFlower), 1);
    EXPECT_EQ(GetFavorability(), 65);
}

TEST_F(PartnerMenus, PartnerTakesAnyNumberOfPresents) {
    constexpr int count = 101; // more than a request holds
    Walk();
    const std::int32_t player = main->field->fieldContext.saveData->GetPlayer().id;
    server::Store store(services / "characters.db");
    // With an empty bag, the presents given below are the only rows, so the keys can't select
    // anything else.
    for (const auto& [number, item] : store.GetAll(server::bagShelf, player))
        store.Remove(server::bagShelf, player, number);
    for (int i = 0; i < count; ++i)
        GiveItem(900'000 + i, world::PressedFlower, 1);
    ComeBack();
    KeyedMenu<PartnerPresentMenuMain> menu(main->field->sceneList.partnerPresentMenu, *this);
    menu->Start(main->field->fieldContext, InputControlType::Keyboard);
    menu.Update(90);
    for (int i = 0; i < count; ++i)
        for (const engine::KeyCode key : {engine::KeyCode::Return, engine::KeyCode::DownArrow}) {
            // Return selects a row and DownArrow moves on to the next. Holding and releasing for 2
            // updates each keeps the 202 key presses distinct but short.
            driver->HoldKey(key);
            menu.Update(2);
            driver->ReleaseKey(key);
            menu.Update(2);
        }
    menu.Press(engine::KeyCode::G);
    menu.Press(engine::KeyCode::Return);
    menu.Press(engine::KeyCode::Return);
    menu.Update(100);
    // Zero is reached only if the flowers that don't fit into the first request are given as well.
    EXPECT_EQ(Count(world::PressedFlower), 0);
}

TEST_F(PartnerMenus, TrainingRaisesThePartnersStatus) {
    Walk();
    const std::int32_t life = GetLife();
    OpenMenu(SystemMenuMsgNo::SYSTEM_MENU_MSG_SIDE_MENU_PARTNER_BUILD_UP_2,
             PartnerBuildupMenuMsgNo::PARTNER_BUILDUP_MENU_MSG_TITLE_SELECT_ITEM);
    Picture("buildup");
    const SaveData& progress = *main->field->fieldContext.saveData;
    // Leaves a changed flag waiting to be sent. Since progress is a reference, the wait below sees
    // when it has gone out.
    main->field->CountProgress(MissionAchievementMissionCategory::Chat, 1);
    EXPECT_TRUE(progress.HasFlagChanged());
    Wait([&] { return !progress.HasFlagChanged(); }); // the flags are sent while the menu is open
    TapRow(world::MorningPorridge);
    Picture("buildup_number");
    EnterNumber(3);
    EXPECT_TRUE(IsShown("×3"));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return Count(world::MorningPorridge) == 2; });
    Pass(10);
    Picture("built_up");
    // 3 portions add 15 life each.
    EXPECT_EQ(GetLife(), life + 45);
    EXPECT_TRUE(IsShown(GetText(PartnerBuildupMenuMsgNo::PARTNER_BUILDUP_MENU_MSG_COUNT, "3/20")));

    Tap(PartnerBuildupMenuMsgNo::PARTNER_BUILDUP_MENU_MSG_BUTTON_TITLE_LIMITBREAK);
    Picture("limit");
    Tap(PartnerBuildupMenuMsgNo::PARTNER_BUILDUP_MENU_MSG_BUTTON_LIMITBREAK);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return Count(world::MatchingBracelet) == 0; });
    // The first limit break raises the limit from 20 to 30.
    EXPECT_EQ(GetBuild().buildLimit, 30);
    EXPECT_TRUE(IsShown(PartnerBuildupMenuMsgNo::PARTNER_BUILDUP_MENU_MSG_BUTTON_NOT_ENOUGH_LIMITBREAK));
    Picture("limit_broken");
    Tap(backText);
    Wait([&] { return IsWalking(); });
    // Near the last limit break
    ChangeRecord(server::Shelf<PartnerBuildStateEvent>{"partner build"}, 0, [](PartnerBuildStateEvent& build) {
        // With the break made above this makes 4, so the limit becomes 20 + 4 × 10 = 60, and a
        // count of 57 leaves room for just 3 more portions.
        build.limitBreak += 3;
        build.buildCount = 57;
    });
    ChangeRecord(server::bagShelf, Find(world::MorningPorridge)->uniqueId,
                 [](ItemDataPacketParameter& porridge) { porridge.itemStack = 9; });
    GiveItem(900'001, world::MatchingBracelet, 5);
    ComeBack();
    // Only the counters were changed in the record, so life still has the 45 from the first
    // training.
    EXPECT_EQ(GetLife(), life + 45);
    EXPECT_EQ(GetBuild().buildLimit, 60);

    OpenMenu(SystemMenuMsgNo::SYSTEM_MENU_MSG_SIDE_MENU_PARTNER_BUILD_UP_2,
             PartnerBuildupMenuMsgNo::PARTNER_BUILDUP_MENU_MSG_TITLE_SELECT_ITEM);
    TapRow(world::MorningPorridge);
    // 9 portions are held, but the limit of 60 allows only 3 more, so the highest number is 3.
    EnterHighestNumber();
    EXPECT_TRUE(IsShown("×3"));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    // Training up to 60 of 60 brings up this offer of a limit break, which contains the partner's
    // name.
    const std::string offer = GetText(PartnerBuildupMenuMsgNo::PARTNER_BUILDUP_MENU_MSG_INFO_LIMITBREAK,
                                      main->field->fieldContext.saveData->GetPartner().name);
    Await(offer);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_NO);
    EXPECT_EQ(Count(world::MorningPorridge), 6);
    // At the limit, tapping food doesn't open the number entry but repeats the offer; Yes leads to
    // the page with the limit break button.
    TapRow(world::MorningPorridge);
    Await(offer);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(PartnerBuildupMenuMsgNo::PARTNER_BUILDUP_MENU_MSG_BUTTON_LIMITBREAK);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(PartnerBuildupMenuMsgNo::PARTNER_BUILDUP_MENU_MSG_BUTTON_MAX_LIMITBREAK);
    Picture("last_limit");
    // The last break used up the 5 bracelets given above.
    EXPECT_EQ(Count(world::MatchingBracelet), 0);
    Tap(PartnerBuildupMenuMsgNo::PARTNER_BUILDUP_MENU_MSG_BUTTON_TITLE_RESET_2);
    Picture("reset");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    // The reset asks twice, and refusing the second question must leave the 60 portions counted.
    Tap(CommonMsgNo::COMMON_MSG_ALERT_NO);
    EXPECT_EQ(GetBuild().buildValue, 60);
    Tap(PartnerBuildupMenuMsgNo::PARTNER_BUILDUP_MENU_MSG_BUTTON_TITLE_RESET_2);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(PartnerBuildupMenuMsgNo::PARTNER_BUILDUP_MENU_MSG_RESET_SUCCESS);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // The reset takes back the life gained by training, while the fifth break's limit of 60 + 10 =
    // 70 stays.
    EXPECT_EQ(GetLife(), life);
    EXPECT_EQ(GetBuild().buildLimit, 70); // the limit is unchanged
    EXPECT_EQ(GetBuild().buildValue, 0);
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard.
TEST_F(PartnerMenus, CanBeUsedWithKeyboard) {
    Walk();
    KeyedMenu<PartnerBuildUpMenuMain> build(main->field->sceneList.partnerBuildupMenu, *this);
    build->Start(main->field->fieldContext, InputControlType::Keyboard);
    build.Update(90);
    // Return goes one level deeper each time, to the item list and then to the number entry, so it
    // takes three Escapes to go back and leave the menu.
    build.Press(engine::KeyCode::Return);
    EXPECT_TRUE(IsShown(PartnerBuildupMenuMsgNo::PARTNER_BUILDUP_MENU_MSG_TITLE_SELECT_ITEM));
    build.Press(engine::KeyCode::Return);
    EXPECT_TRUE(IsShown(PartnerBuildupMenuMsgNo::PARTNER_BUILDUP_MENU_MSG_INPUT_NUMBER_TITLE));
    build.Press(engine::KeyCode::Escape);
    build.Press(engine::KeyCode::Escape); // returns to the previous page
    build.Press(engine::KeyCode::Escape);
    build.Update(60);
    EXPECT_TRUE(build->IsFinished());

    KeyedMenu<PartnerPresentMenuMain> present(main->field->sceneList.partnerPresentMenu, *this);
    present->Start(main->field->fieldContext, InputControlType::Keyboard);
    present.Update(90);
    present.Press(engine::KeyCode::X);
    EXPECT_TRUE(IsShown(FieldMsgNo::FIELD_MSG_SORT_BUTTON));
    // The first Escape closes the sorting opened with X, and the second closes the menu.
    present.Press(engine::KeyCode::Escape);
    present.Press(engine::KeyCode::Escape);
    present.Update(60);
    EXPECT_TRUE(present->IsFinished());
}

} // namespace
} // namespace game

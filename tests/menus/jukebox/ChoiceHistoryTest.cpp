/*
 * Plays through the choice menus of the NPC Coda by taps on the field and by simulated keys. The
 * first test follows list 11300 into the sheet shop and into a tale, and checks the way back to
 * the page before. The two keyboard tests need no conversation: one starts the history menu with a
 * list pushed by hand, the other updates UIScriptChoices and ScriptChoicesMenuMain in turn until
 * an answer is given.
 */
#include "character/runtime/CharacterManager.h"
#include "core/const/ConfigTypes.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/NpcShopMenuMsgNo.h"
#include "field/scriptchoices/ScriptChoicesMenuMain.h"
#include "field/scriptchoices/UIScriptChoices.h"
#include "menus/MenuFixture.h"
#include "menus/choicehistory/HistoryScriptChoicesMenuDataStack.h"
#include "menus/choicehistory/HistoryScriptChoicesMenuMain.h"
#include "menus/jukebox/Choices.h"
#include "world/tables/Songs.h"

namespace game {
namespace {

class ChoiceHistory : public MenuFixture {
protected:
    ChoiceHistory() : MenuFixture("choices") {}

    void TakeGift() { // takes the gift that the NPC Coda offers first
        main->field->sceneDirector.TransitionQuestRewardMode(world::firstSheet, true);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
        Wait([&] { return IsWalking(); });
    }
    // Returns only when list 11300 is open and has settled, so that Choose can follow at once.
    void TalkToCoda() {
        Pass(120); // characters' dialogs are loaded when the player arrives
        main->field->TransitionActorMode(main->field->fieldContext.characterManager->GetActorById(world::Coda));
        Await(GetChoice(codasChoices).titleName);
        Pass();
    }
    void Choose(const Label& name) { TapRow(name, 600); }
};

TEST_F(ChoiceHistory, ReturnsFromShopsAndReportsChoiceToScript) {
    Walk();
    TakeGift();
    TalkToCoda();
    Picture("first");
    Choose(GetChoice(codasChoices).name);
    Picture("second");
    Choose(GetChoice(codasSheets, 1).name);
    Await(GetText(world::Item(world::firstSheet + world::MirrorSong)));
    Pass();
    Picture("shop");
    TapRow(GetText(world::Item(world::firstSheet + world::MirrorSong)), 600);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(NpcShopMenuMsgNo::NPC_SHOP_MENU_MSG_INFO_SUCCESS);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Tap(closeText);
    Await(GetChoice(codasSheets).name); // back on the page from which the shop was opened
    Pass();
    EXPECT_EQ(Count(world::firstSheet + world::MirrorSong), 1);
    Tap(backText);
    EXPECT_TRUE(IsShown(GetChoice(codasChoices).titleName));
    Choose(GetChoice(codasChoices, 1).name);
    Choose(GetChoice(codasTales, 4).name);
    Await(GetLastText(world::Coda));
    Pass();
    Picture("tale");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // The script must have ended too, since the next step starts a new talk.
    Wait([&] { return IsWalking() && !main->field->IsScriptRun(); });

    TalkToCoda(); // if the player makes no choice, no song is played
    Choose(GetChoice(codasChoices, 1).name);
    Tap(closeText);
    Wait([&] { return IsWalking() && !main->field->IsScriptRun(); });
}

TEST_F(ChoiceHistory, CanBeUsedWithKeyboard) {
    using engine::KeyCode;
    Walk();
    const auto history = std::make_shared<HistoryScriptChoicesMenuDataStack>();
    // No script starts the menu here, so the first list has to be on the stack before Start.
    history->Push(11300, "");
    KeyedMenu<HistoryScriptChoicesMenuMain> menu(main->field->sceneList.historyScriptChoicesMenu, *this);
    menu->Start(main->field->fieldContext, history, InputControlType::Keyboard);
    menu.Await(GetChoice(codasChoices).titleName);
    // Moves to the second entry, opens the tales and goes two rows down there, before Escape leads
    // back.
    menu.Press(KeyCode::DownArrow, KeyCode::Return, KeyCode::DownArrow, KeyCode::DownArrow);
    Picture("keys");
    menu.Press(KeyCode::Escape);
    EXPECT_TRUE(IsShown(GetChoice(codasChoices).titleName));
    // With the cursor back on the first entry, Return would open the sheets instead of the tales.
    menu.Press(KeyCode::Return, KeyCode::DownArrow, KeyCode::Return); // the cursor position was kept
    menu.Update(120);
    // The result is dereferenced below, so the test has to stop here if there is none.
    ASSERT_TRUE(menu->IsFinished() && menu->GetResult());
    EXPECT_EQ(menu->GetResult()->tag, 2);
}

TEST_F(ChoiceHistory, ScriptWindowsCanBeUsedWithKeyboard) {
    using engine::KeyCode;
    Walk();
    const FieldContext& context = main->field->fieldContext;
    KeyConfig::SetMappingForKeyboard(KeyActionType::CommonStartChatInput, KeyCode::None); // Return would open the chat
    UIScriptChoices choices(*context.messageResource, *context.uiCreator);
    ScriptChoicesMenuMain menu;
    std::int32_t answer = 0;
    // The answer is read before menu.Update, because the loop ends as soon as the menu is
    // finished. While choices is suspended, the earlier answer is kept.
    const auto run = [&](int frames) { // updates the menu like a script
        for (int i = 0; i < frames && !menu.IsFinished(); ++i) {
            driver->Skip(1);
            choices.Update();
            if (!choices.getSuspendFlag())
                answer = choices.getResultNumber();
            menu.Update();
        }
    };
    // Holds each key for 2 frames and releases it for 20, so that two equal keys in a row count as
    // two presses. Once the menu is finished, run returns at once.
    const auto press = [&](std::initializer_list<KeyCode> keys) {
        run(40);
        for (const KeyCode key : keys) {
            driver->HoldKey(key);
            run(2);
            driver->ReleaseKey(key);
            run(20);
        }
        run(40);
    };
    choices.setTitle("Ferry");
    // The number is what the script gets as the answer, not the position: one step down from
    // Harbour must give 8.
    choices.addCommand("Harbour", 7);
    choices.addCommand("Island", 8);
    choices.ShowListSelect();
    menu.Start(choices, context, InputControlType::Keyboard);
    press({KeyCode::DownArrow});
    Picture("list_keys");
    press({KeyCode::Return});
    EXPECT_TRUE(menu.IsFinished());
    EXPECT_EQ(answer, 8);

    // The title and both commands are used again without being added anew. Return without an arrow
    // key must give 7, which also shows that the 8 of the first window was replaced.
    choices.showChoices();
    menu.Start(choices, context, InputControlType::Keyboard);
    press({KeyCode::Return});
    EXPECT_TRUE(menu.IsFinished());
    EXPECT_EQ(answer, 7);
}

} // namespace
} // namespace game

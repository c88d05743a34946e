/*
 * Drives the menu navigation frame by frame and checks the list, icon and text helpers by plain
 * calls. In the fixture, callbacks append one character per reported action to a string, so a test
 * compares a whole input sequence at once. Run advances the driver before it updates the
 * navigation, which lets key states change before the menu reads them. The helper tests at the end
 * need no running game.
 */
#include "app/RunningGame.h"
#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterEquipCoreData.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/KeyConfig.h"
#include "data/player/SaveData.h"
#include "engine/input/KeyCode.h"
#include "platform/input/PressListener.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/input/LegacyUIMenuInputNavigation.h"

#include <string>
#include <vector>

namespace game {
namespace {

using engine::KeyCode;

// Records what the navigation reports: l, r, u or d for a move, followed by ! if the key was newly
// pressed, S for submit, C for cancel and 1 for the first context action.
class MenuInput : public RunningGame {
protected:
    MenuInput() {
        navigation.SetEnabled(true);
        navigation.SetMoveCallback([this](const LegacyUIMenuInputNavigationMoveEvent& event) {
            // The numeric value of the direction picks the character, so the order of the letters
            // must match the enum. The leading blank takes up index 0.
            heard += " lrud"[static_cast<int>(event.direction)];
            frames.push_back(frame);
            if (event.wasPressed)
                heard += '!';
        });
        navigation.SetSubmitCallback([this] { heard += 'S'; });
        navigation.SetCancelCallback([this] {
            heard += 'C';
            return leadsBack;
        });
        navigation.SetContext1Callback([this] { heard += '1'; });
        // Lets one frame pass before the test's own input, so frame is already 1 when a test body
        // starts.
        Run(1);
    }
    void Run(int count) {
        // The frame number rises after Update, so moves reported within one pass are stored with
        // the number of that pass.
        for (; count > 0; --count, ++frame) {
            driver->Frames(1);
            navigation.Update();
        }
    }

    SaveData saveData;
    // Takes saveData by reference in its constructor, so it must be declared after it.
    LegacyUIGeneralMenuInputNavigation navigation{saveData};
    std::string heard;
    std::vector<int> frames;
    int frame = 0;
    // Returned by the cancel callback: true uses up the key press, false leaves it to other
    // listeners.
    bool leadsBack = true;
};

TEST_F(MenuInput, RepeatsAHeldDirection) {
    driver->HoldKey(KeyCode::RightArrow);
    Run(40);
    EXPECT_EQ(heard, "r!rrr");
    ASSERT_EQ(frames.size(), 4u);
    // With gaps of 19 and then 7 frames, the moves fall at offsets 0, 19, 26 and 33. A fifth would
    // come at 40, just outside the 40 frames run, hence four entries. The tolerance allows for one
    // frame of rounding.
    EXPECT_NEAR(frames[1] - frames[0], 19, 1);
    EXPECT_NEAR(frames[2] - frames[1], 7, 1);
    driver->ReleaseKey(KeyCode::RightArrow);
    // The release has to be seen before the key goes down again, or the next move would not count
    // as newly pressed.
    Run(2);
    heard.clear();
    driver->HoldKey(KeyCode::RightArrow);
    Run(1);
    driver->HoldKey(KeyCode::LeftArrow); // the last key takes precedence
    Run(1);
    // Right is still held when left goes down, yet the newer key wins and is reported as a fresh
    // press.
    EXPECT_EQ(heard, "r!l!");
}

TEST_F(MenuInput, ReportsOneActionPerFrame) {
    driver->HoldKey(KeyCode::Return);
    driver->HoldKey(KeyCode::DownArrow);
    driver->HoldKey(KeyCode::G);
    Run(1);
    // Three keys go down in the same frame, but submit wins over the move and the context action,
    // which are dropped.
    EXPECT_EQ(heard, "S");
    for (const KeyCode key : {KeyCode::Return, KeyCode::DownArrow, KeyCode::G})
        driver->ReleaseKey(key);
    Run(1);
    driver->HoldKey(KeyCode::G);
    Run(2);
    // G is held for two frames but adds a single 1, so the context action does not repeat as
    // directions do.
    EXPECT_EQ(heard, "S1");
    navigation.SetEnabled(false);
    driver->HoldKey(KeyCode::DownArrow);
    Run(1);
    EXPECT_EQ(heard, "S1");
}

// The key that answers a prompt must not reach the menu, though the prompt closes before the menu checks its input.
TEST_F(MenuInput, IgnoresTheKeyThatClosedAPrompt) {
    PressListener question(PressListener::Kind::Cover), sidePanel(PressListener::Kind::Back);
    for (const KeyCode key : {KeyCode::Return, KeyCode::Escape}) {
        question.Open();
        Run(2);
        driver->HoldKey(key);
        // Advances the driver without Run, because the prompt has to close between the new key
        // state and the navigation's update.
        driver->Frames(1);
        // Makes sure the open prompt did receive the key; otherwise the empty result below would
        // prove nothing. Escape satisfies the first half, Return the second.
        EXPECT_TRUE(KeyConfig::CancelDown(question) || KeyConfig::ActionDown(KeyActionType::MenuDecide, question));
        question.Close();
        navigation.Update();
        driver->ReleaseKey(key);
        Run(2);
    }
    EXPECT_EQ(heard, "");

    sidePanel.Open();
    // Runs twice, since each Escape adds a C. In the first pass the callback returns false and the
    // side panel still sees the cancel; in the second it returns true and the panel must not see
    // it.
    for (leadsBack = false; heard.size() < 2; leadsBack = true) {
        Run(1);
        driver->HoldKey(KeyCode::Escape);
        Run(1);
        EXPECT_NE(KeyConfig::CancelDown(sidePanel), leadsBack);
        driver->ReleaseKey(KeyCode::Escape);
    }
}

TEST(MenuCursor, MovesInItsGrid) {
    struct Case {
        std::int32_t columns, count, index, lr, ud;
        bool xLoop, yLoop;
        std::int32_t next;
    };
    // Rows of note: 9 stays put because its row ends there; 3 wraps to 0 at the row's end; 2 moved
    // by 2 stops at 3 instead of wrapping; 1 moved down lands on the last entry 2, as 3 does not
    // exist. With no selection (-1), a move down selects 0, while an empty list keeps -1.
    for (const Case& c : {Case{4, 10, 9, 1, 0, true, false, 9},
                          {4, 10, 3, 1, 0, true, false, 0},
                          {4, 10, 2, 2, 0, true, false, 3},
                          {1, 5, 0, 0, -1, false, true, 4},
                          {1, 5, 0, 0, -1, false, false, 0},
                          {2, 3, -1, 0, 1, false, false, 0},
                          {2, 3, 1, 0, 1, false, false, 2},
                          {2, 0, -1, 1, 0, true, true, -1}})
        EXPECT_EQ(LegacyUIUtil::CalcListInputMove(c.columns, c.count, c.index, c.lr, c.ud, c.xLoop, c.yLoop), c.next)
            << c.index << " of " << c.count;
}

TEST(MenuCursor, KeepsItsRowInView) {
    // The cases work out if the arguments are read as columns, current top row, visible rows,
    // index and margin. Here rows 0 to 4 are visible, and index 4 needs one more row below it, so
    // the top moves to 1. In the third case, index 11 in 4 columns is in row 2, already visible
    // from top 1.
    EXPECT_EQ(LegacyUIUtil::CalcListViewTop(1, 0, 5, 4, 1), 1);
    EXPECT_EQ(LegacyUIUtil::CalcListViewTop(1, 3, 5, 2, 1), 1);
    EXPECT_EQ(LegacyUIUtil::CalcListViewTop(4, 1, 2, 11, 0), 1);
    EXPECT_EQ(LegacyUIUtil::CalcListViewTop(1, 2, 5, -1, 0), 0);
}

TEST(MenuIcons, DependOnItemCategoryAndEffect) {
    MasterDatas masterDatas;
    ItemData item;
    // One item is reused, so the default effect also clears what an earlier call set.
    const auto getIcon = [&](ItemCategory category, CommandEffectType effect = CommandEffectType::None) {
        item.itemCategory = category;
        item.itemEffects[0].type = effect;
        return LegacyUIUtil::GetItemIcon(item, masterDatas);
    };
    EXPECT_EQ(getIcon(ItemCategory::Sword, CommandEffectType::BuffId), 32);
    EXPECT_EQ(getIcon(ItemCategory::Alchemy08Stone), 27);
    EXPECT_EQ(getIcon(ItemCategory::RecycleItem), 35);
    EXPECT_EQ(getIcon(ItemCategory::EquipSlotCore), 35) << "nothing is known of it";
    EquipCoreData core;
    const std::pair<EquipCoreType, int> cores[] = {{EquipCoreType::Red, 51},
                                                   {EquipCoreType::Green, 57},
                                                   {EquipCoreType::BlueGreenTwinCore, 67},
                                                   {EquipCoreType::White, -1},
                                                   {EquipCoreType::YellowRedTwinCore, 70},
                                                   {EquipCoreType::GreenGreenTwinCore, 77}};
    for (const auto& [type, icon] : cores) {
        core.coreType = type;
        EXPECT_EQ(LegacyUIUtil::GetEquipCoreItemIcon(core), icon);
    }
}

TEST(MenuTexts, ShrinkToTheirWidth) {
    // The results fit 11 units per half-width character: 20 take 220, twice the 110 available. The
    // nine full-width characters below count double, 198 against 99. A length of 0 gives the limit
    // of 32 / 22 instead of a division by zero, and text with room to spare, 66 of 99, stays at 1.
    EXPECT_FLOAT_EQ(LegacyUIUtil::GetTextScale(20, 110), 0.5f);
    EXPECT_FLOAT_EQ(LegacyUIUtil::GetTextScale(0, 110, 32), 32 / 22.f);
    EXPECT_FLOAT_EQ(LegacyUIUtil::GetSingleLineTextScale("とても長いアイテム", 99), 0.5f);
    EXPECT_FLOAT_EQ(LegacyUIUtil::GetMultiLineTextScale("123456\n12", 99), 1);
}

} // namespace
} // namespace game

/*
 * Tests the screen for the player's dictionary, along with the calculation of cell positions in a
 * grid. The screen works on the fixture's own dictionary, so a test can fill it before opening the
 * screen and check it after using the buttons. Buttons and fields are found by their Japanese
 * texts, which have to be visible when they are tapped.
 */
#include "core/text/LocalDictionary.h"
#include "data/text/FieldMessageResource.h"
#include "engine/input/KeyCode.h"
#include "ui/panel/PanelFixture.h"
#include "ui/textinput/dictionary/UICellArrangement.h"
#include "ui/textinput/dictionary/UIUserDictionary.h"

namespace game {
namespace {

class UserDictionaryScreen : public PanelFixture {
protected:
    UserDictionaryScreen() { LoadForField(); }
    void Open() {
        PanelFixture::Open<UIUserDictionary>(*GlobalData::messageResource, dictionary);
        driver->Frames(3);
    }
    void Tap(std::string_view text) {
        const auto place = driver->FindText(text);
        // A missing text ends only this function, not the test that called it.
        ASSERT_TRUE(place) << text;
        driver->Tap(*place);
        driver->Frames(20);
    }

    // Taps the text field next to its label, which may have the same text.
    void TapField(std::string_view name) {
        driver->Tap(*driver->FindText(name) + engine::Vector2{275, 0});
        driver->Frames(3);
    }
    void Type(std::string_view letters) { // types, then closes the keyboard
        driver->Type(letters);
        // The first line break settles the converted text, and the second closes the keyboard.
        driver->Type("\n\n");
        driver->Frames(20);
    }

    UserDictionary dictionary;
};

TEST(UICellArrangement, CalculatesCellPositionsFromItsAnchor) {
    using Grid = UICellArrangement;
    Grid grid;
    grid.RootPos = {100, 200};
    grid.CellSize = {80.9f, 40};
    grid.SpaceSize = {10.9f, 5};
    grid.ColumnMax = 3;
    // Index 4 is the second cell of the second row. Sizes and spaces are each cut to whole
    // numbers, so a column is 80 + 10 = 90 wide, while adding them first would give 91.
    EXPECT_EQ(grid.CalcPos(4), (engine::Vector2{190, 245}));
    grid.Anchor = Grid::AnchorPoint::RightBottom;
    // From this anchor the cells extend to the left and upwards, so the same 90 and 45 are
    // subtracted.
    EXPECT_EQ(grid.CalcPos(4), (engine::Vector2{10, 155}));
    grid.SortVec = Grid::SortVector::Vertical;
    grid.Anchor = Grid::AnchorPoint::LeftTop;
    // The limit of 3 columns doesn't wrap a vertical order: cell 4 is 4 * 45 = 180 below the
    // start.
    EXPECT_EQ(grid.CalcPos(4), (engine::Vector2{100, 380}));
}

TEST_F(UserDictionaryScreen, PagesWrapAround) {
    // A page has five words, so the sixth is alone on the second page.
    for (int i = 1; i <= 6; ++i)
        dictionary.Add("reading" + std::to_string(i), "phrase" + std::to_string(i));
    Open();
    EXPECT_TRUE(driver->FindText("登録数 6/1000"));
    EXPECT_TRUE(driver->FindText("phrase5"));
    // Kept for all taps, as this text is no longer on the screen once the page changes.
    const engine::Vector2 number = *driver->FindText("1/2");
    for (const float arrow : {-120.f, 120.f}) { // both arrows lead to the other page and back
        for (const char* const page : {"2/2", "1/2"}) {
            driver->Tap(number + engine::Vector2{arrow, 0});
            driver->Frames(3);
            EXPECT_TRUE(driver->FindText(page));
            EXPECT_EQ(driver->FindText("phrase6").has_value(), page[0] == '2');
            EXPECT_EQ(driver->FindText("phrase5").has_value(), page[0] == '1');
        }
    }
}

// Saving needs a reading and a phrase, and neither may still be in conversion. The test taps the
// button too early twice and checks that the dictionary stays empty.
TEST_F(UserDictionaryScreen, NewWordNeedsReadingAndPhrase) {
    Open();
    Tap("新しい単語");
    TapField("よみ");
    Type("yama");
    Tap("登録"); // this button is still disabled
    EXPECT_EQ(dictionary.GetCount(), 0);
    Tap("削除"); // this button is disabled, too
    EXPECT_FALSE(driver->FindText("はい"));
    TapField("単語");
    driver->Type("yama");
    driver->Frames(2);
    Tap("登録"); // disabled while the text can still be converted
    EXPECT_EQ(dictionary.GetCount(), 0);
    driver->Type("\n\n");
    driver->Frames(20);
    Tap("登録");
    ASSERT_EQ(dictionary.GetCount(), 1);
    EXPECT_EQ(dictionary.GetDictionaryInfoByIndex(0).shortcut, "やま");
    EXPECT_TRUE(driver->FindText("新しい単語")) << "is the list again";
}

TEST_F(UserDictionaryScreen, AWordIsChangedOrDeleted) {
    dictionary.Add("b", "word");
    dictionary.Add("c", "other");
    Open();
    Tap("word");
    Tap("b");
    // Removes the old reading, as typing would otherwise add to it.
    driver->PressKey(engine::KeyCode::Backspace);
    Type("yama");
    Tap("登録");
    ASSERT_EQ(dictionary.GetCount(), 2);
    // The words are ordered by reading, and the kana come after "c", so the word moves from index
    // 0 to 1.
    EXPECT_EQ(dictionary.GetDictionaryInfoByIndex(1).shortcut, "やま") << "has got another place";
    EXPECT_EQ(dictionary.GetDictionaryInfoByIndex(1).phrase, "word");

    Tap("word");
    Tap("削除");
    // Declining stays on the word's page, where the delete button can be tapped again.
    Tap("いいえ");
    EXPECT_EQ(dictionary.GetCount(), 2);
    Tap("削除");
    Tap("はい");
    ASSERT_EQ(dictionary.GetCount(), 1);
    EXPECT_EQ(dictionary.GetDictionaryInfoByIndex(0).phrase, "other");
    Tap("other");
    // Going back asks for confirmation, even though nothing was changed.
    Tap("戻る");
    Tap("はい");
    EXPECT_TRUE(driver->FindText("登録数 1/1000"));
}

} // namespace
} // namespace game

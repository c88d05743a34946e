/*
 * Checks the on-screen keyboard from touches and key presses to the text it returns. Text passes
 * through three stages: the text field shows what is being composed, the input view holds what has
 * been confirmed, and the host returns a result once input is finished. The tests pick a keyboard
 * and input type, enter characters by taps, flicks or hardware keys, and compare the text at these
 * stages. Conversions and suggestions need the dictionaries that the fixture loads first.
 */
#include "core/resource/ResourceManager.h"
#include "core/text/IMEDictionary.h"
#include "data/player/SaveData.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/input/KeyCode.h"
#include "engine/scene/SceneObject.h"
#include "ui/panel/PanelFixture.h"
#include "ui/textinput/keyboard/LegacyUIInputView.h"
#include "ui/textinput/keyboard/LegacyUIInputViewButton.h"
#include "ui/textinput/keyboard/LegacyUIKeyboard.h"
#include "ui/textinput/keyboard/LegacyUIPredictiveTextView.h"
#include "ui/textinput/keyboard/LegacyUITextField.h"
#include "ui/textinput/keyboard/UIOldKeyboard.h"
#include "ui/widgets/text/CustomText.h"

#include <string_view>

namespace game {
namespace {

using engine::KeyCode;
using InputType = LegacyUIKeyboardInputType;

// The client's own on-screen keyboard, opened at the centre of the screen.
class Keyboard : public PanelFixture {
protected:
    Keyboard() {
        LoadForField();
        Load("system/japanese_dict.dict", *GlobalData::japaneseDictionary);
        Load("system/kaomoji_dict.dict", *GlobalData::kaomojiDictionary);
        GlobalData::saveData->configData.SetSoftwareKeyboardEnabled(false);
        host = Open<UIOldKeyboard>();
        driver->Frames(3);
        // The view is created along with the keyboard, so it can only be looked up after opening
        // it. A missing view throws here.
        view = GetLayer().getTransform().GetObject().GetComponentsInChildren<LegacyUIInputView>().at(0);
    }

    void Load(const char* path, IMEDictionary& dictionary) {
        // The file arrives some frames later, so this waits for up to 300 frames before parsing
        // it.
        const std::shared_ptr<IResource> file = ResourceManager::Load(path);
        for (int frame = 0; frame < 300 && !file->IsReady(); ++frame)
            driver->Frames(1);
        EXPECT_TRUE(dictionary.Load(file->GetResource().get()));
    }
    void Use(LegacyUIKeyboardType type, InputType inputType = InputType::Default) {
        view->SetKeyboardType(type);
        view->SetKeyboardInputType(inputType);
        // The keys must have changed before FindKey looks for them.
        driver->Frames(2);
    }
    engine::Vector2 FindKey(std::string_view title) {
        const auto found = driver->FindText(title);
        EXPECT_TRUE(found) << title;
        // A missing key is recorded as a failure, and the test goes on with a harmless default
        // position.
        return found.value_or(engine::Vector2{});
    }
    engine::Vector2 FindKey(std::int32_t code) {
        // Finds keys by their code, which also works for those without a fixed label. Hidden
        // buttons are skipped, as they may carry the same code.
        for (std::int32_t i = 0; i < LegacyUIInputView::ButtonNum; ++i)
            if (view->GetButton(i).IsActive() && view->GetButton(i).GetViewTag() == code) {
                const engine::Vector3 place = view->GetButton(i).GetTransform().GetPosition();
                const engine::Vector3 screen = GetLayer().getWorldCamera().WorldToScreenPoint(place);
                return {screen.x, screen.y};
            }
        ADD_FAILURE() << "no key " << code;
        return {};
    }
    template <class Key>
    void Tap(Key key, int times = 1) {
        for (; times > 0; --times) {
            // The key is looked up again for each tap, because a tap can change the labels.
            driver->Tap(FindKey(key));
            driver->Frames(1);
        }
    }
    // Moves the finger 50 screen pixels in the given direction. Screen y points up, so {0, -1} is
    // a flick down.
    void Flick(std::string_view title, engine::Vector2 way) {
        const engine::Vector2 place = FindKey(title);
        driver->Press(place);
        driver->Frames(1);
        driver->Move(place + way * 50.f);
        driver->Frames(1);
        driver->Release(place + way * 50.f);
        driver->Frames(2);
    }
    void TypeLetters(std::string_view letters) {
        // The letters are used directly as key codes, so only characters with a key code of the
        // same value, such as lower-case letters, can be typed.
        for (const char letter : letters)
            driver->PressKey(static_cast<KeyCode>(letter));
        driver->Frames(2);
    }
    const std::string& GetShown() const { return view->GetTextField()->GetText(); }

    std::shared_ptr<UIOldKeyboard> host;
    engine::Ref<LegacyUIInputView> view;
};

TEST_F(Keyboard, KanaAreEnteredByTapsAndFlicksAndConverted) {
    Tap("や");
    Tap("ま");
    EXPECT_EQ(GetShown(), "やま");
    // The text is still being composed. It is shown with an underline but not entered yet.
    EXPECT_EQ(view->GetInputText(), "");
    EXPECT_TRUE(view->GetTextField()->GetUnderline().GetObject().IsActive());
    Tap(LegacyUIKeyboard::KeyConversion);
    EXPECT_EQ(GetShown(), "山");
    // Return confirms the conversion, and only then does the text reach the input view.
    Tap(LegacyUIKeyboard::KeyReturn);
    EXPECT_EQ(view->GetInputText(), "山");

    Tap("か", 2);       // two taps enter the second character of this row
    driver->Frames(90); // so that the next tap enters a new character
    Tap("か");
    Tap("小/\""); // adds the voiced sound mark
    EXPECT_EQ(GetShown(), "山きが");
    // A flick down on ま enters も, and a flick up on わ enters ん.
    Flick("ま", {0, -1});
    Flick("わ", {0, 1});
    EXPECT_EQ(GetShown(), "山きがもん");
    Tap(LegacyUIKeyboard::KeyBackspace);
    // The first Return only confirms the composed text. The second finds nothing left to confirm
    // and finishes the input, which gives the host its result.
    Tap(LegacyUIKeyboard::KeyReturn);
    EXPECT_EQ(view->GetInputText(), "山きがも");
    EXPECT_FALSE(host->getResultText());
    Tap(LegacyUIKeyboard::KeyReturn);
    EXPECT_EQ(host->getResultText(), "山きがも");
}

TEST_F(Keyboard, RomajiIsConvertedToKana) {
    Use(LegacyUIKeyboardType::JapaneseRomaji);
    // A double n gives ん, so "nni" becomes んい, and んに takes three. A single n becomes ん before
    // another consonant, but stays a letter at the end, where a vowel could still follow. Letters
    // that form no syllable stay as they are.
    constexpr const char* words[][2] = {
        {"konnichiha", "こんいちは"}, {"konnnichiha", "こんにちは"}, {"kitte", "きって"}, {"kyou", "きょう"},
        {"sinbun", "しんぶn"},        {"shinbunn", "しんぶん"},      {"xtu", "っ"},       {"qk", "qk"},
    };
    for (const auto& [letters, kana] : words) {
        TypeLetters(letters);
        EXPECT_EQ(GetShown(), kana) << letters;
        // Confirms and then clears the text, so that the next word starts from nothing.
        Tap(LegacyUIKeyboard::KeyReturn);
        view->ClearText();
    }
}

TEST_F(Keyboard, RomajiCanBeEditedInTheMiddle) {
    Use(LegacyUIKeyboardType::JapaneseRomaji);
    TypeLetters("kyari");
    EXPECT_EQ(GetShown(), "きゃり");
    driver->PressKey(KeyCode::LeftArrow);
    driver->PressKey(KeyCode::LeftArrow); // the cursor is between the two letters of a syllable
    TypeLetters("tta");
    EXPECT_EQ(GetShown(), "きったゃり");
    // Removes た, っ and き, the three characters before the cursor. The fourth Backspace finds
    // nothing there and must leave the rest untouched.
    for (int i = 0; i < 3; ++i)
        driver->PressKey(KeyCode::Backspace);
    driver->PressKey(KeyCode::Backspace);
    driver->Frames(2);
    EXPECT_EQ(GetShown(), "ゃり");
}

TEST_F(Keyboard, ASentenceIsConvertedClauseByClause) {
    Use(LegacyUIKeyboardType::JapaneseRomaji);
    TypeLetters("yamakau");
    driver->PressKey(KeyCode::Space);
    driver->Frames(2);
    // Only the first clause is converted. The rest stays in kana until that clause is confirmed.
    EXPECT_EQ(GetShown(), "山かう");
    driver->PressKey(KeyCode::Return); // confirms the first clause
    driver->PressKey(KeyCode::Space);
    // It takes two presses to reach 飼う here. After it was selected once, a single press is enough
    // below.
    driver->PressKey(KeyCode::Space);
    driver->Frames(2);
    EXPECT_EQ(GetShown(), "山飼う");
    driver->PressKey(KeyCode::Return);
    EXPECT_EQ(view->GetInputText(), "山飼う");
    // The keyboard remembers the selected conversion.
    TypeLetters("kau");
    driver->PressKey(KeyCode::Space);
    driver->Frames(2);
    EXPECT_EQ(GetShown(), "山飼う飼う");
    driver->PressKey(KeyCode::Backspace); // discards the conversion
    driver->Frames(2);
    EXPECT_EQ(GetShown(), "山飼う");
}

TEST_F(Keyboard, HardwareKeyboardLayoutIsRespected) {
    Use(LegacyUIKeyboardType::JapaneseRomaji, InputType::NumbersAndPunctuation);
    // Each text is what the same keys give in that layout: Equals, Equals with Shift, and A. Only
    // the first two depend on the layout.
    for (const auto& [layout, text] : {std::pair{LegacyUIKeyboardLayoutType::US, "=+a"},
                                       {LegacyUIKeyboardLayoutType::USForJapanese, "^~a"},
                                       {LegacyUIKeyboardLayoutType::JIS, ":*a"}}) {
        view->ClearText();
        view->SetKeyboardLayoutType(layout);
        driver->PressKey(KeyCode::Equals);
        driver->HoldKey(KeyCode::LeftShift);
        driver->PressKey(KeyCode::Equals);
        driver->ReleaseKey(KeyCode::LeftShift);
        driver->PressKey(KeyCode::A);
        EXPECT_EQ(view->GetInputText(), text);
    }
}

TEST_F(Keyboard, SpaceIsEnteredAfterALatinWord) {
    Use(LegacyUIKeyboardType::JapaneseRomaji, InputType::ASCII);
    TypeLetters("run");
    // In ASCII input, Space enters a space instead of starting a conversion.
    driver->PressKey(KeyCode::Space);
    EXPECT_EQ(view->GetInputText(), "run ");
}

TEST_F(Keyboard, ChangedKeysApplyToTheNextFinger) {
    Use(LegacyUIKeyboardType::JapaneseKana, InputType::NumbersAndPunctuation);
    // Both places are looked up beforehand, because the "#" label is gone once the keys have
    // changed.
    const engine::Vector2 change = FindKey(LegacyUIKeyboard::KeyChangeInput), last = FindKey("#");
    driver->Press(change, 0);
    driver->Frames(1);
    // No frame runs between this release and the press of the second finger. The press must
    // nevertheless meet the changed keys, so the place of "#" now enters "、".
    driver->Release(change, 0);
    driver->Press(last, 1);
    driver->Frames(1);
    driver->Release(last, 1);
    driver->Frames(2);
    EXPECT_EQ(GetShown(), "、");
}

TEST_F(Keyboard, LimitsTextLength) {
    host->setEditLength(5);
    view->AddInputText("AB");
    view->AddInputText("森の");
    // Text that is too long is cut and not refused: 森 still fits, but の doesn't.
    EXPECT_EQ(view->GetInputText(), "AB森");
    host->setEditLength(40);
    host->SetDisplayLength(6);
    view->AddInputText("の小さな😀梟");
    driver->Frames(3);
    // The display length of 6 has room for three wide characters. It shows the end of the text and
    // doesn't shorten what was entered.
    EXPECT_EQ(view->GetTextField()->GetTextComponent().GetText(), "な😀梟");
    Tap(LegacyUIKeyboard::KeyReturn);
    // The emoji is shown while editing but is left out of the result.
    EXPECT_EQ(host->getResultText(), "AB森の小さな梟");
}

TEST_F(Keyboard, TappedSuggestionIsEntered) {
    view->SetPredictiveTextEnabled(true);
    view->GetTextField()->GetPredictiveTextView().SetDepth(-100); // draws the suggestions over the text field
    Tap("や");
    Tap("ま");
    driver->Frames(2);
    driver->Tap(*driver->Find("Open"));
    driver->Frames(3);
    driver->Tap(FindKey("ヤマ"));
    // A tapped suggestion replaces the composed text and is entered without Return. The view must
    // keep the focus so that typing can go on.
    EXPECT_EQ(view->GetInputText(), "ヤマ");
    EXPECT_TRUE(view->HasFocus());
}

TEST_F(Keyboard, EmoticonsHaveSeveralPages) {
    Use(LegacyUIKeyboardType::Kaomoji);
    Tap("(^_^)");
    Tap("→");
    EXPECT_FALSE(driver->FindText("(T_T)"));
    Tap("orz");
    EXPECT_EQ(view->GetInputText(), "(^_^)orz");
    // There are two pages, so the second tap on the arrow leads back to the first.
    Tap("→");
    EXPECT_TRUE(driver->FindText("1/2"));
}

TEST_F(Keyboard, HeldKeyShowsItsFlickCharacters) {
    driver->Press(FindKey("は"));
    // The finger stays down without moving, and after these frames the other characters of the row
    // appear around the key.
    driver->Frames(30);
    EXPECT_TRUE(driver->FindText("ほ"));
}

} // namespace
} // namespace game

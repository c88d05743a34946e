/*
 * Shows one page of the kaomoji dictionary on the keys and inserts the phrase of the pressed key.
 * UpdateLayout and OnDefault both derive the dictionary index from _page and the key's place, so
 * they must use the same formula. The page keys reach OnDefault like phrases do, and TurnPage then
 * requests a new layout.
 */
#include "ui/textinput/keyboard/LegacyUIKaomojiKeyboard.h"

#include "app/GlobalData.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "ui/textinput/keyboard/LegacyUIInputViewButton.h"

namespace game {

// At least 1, even for an empty dictionary, so TurnPage never divides by zero. 31 phrases give 31
// / 15 + 1 = 3 pages.
std::int32_t LegacyUIKaomojiKeyboard::GetPageCount() const {
    return GlobalData::kaomojiDictionary->GetCount() / phrasesOfPage + 1;
}

void LegacyUIKaomojiKeyboard::UpdateLayout() {
    constexpr std::int32_t lastRow[] = {KeyChangeKeyboard, KeyPrevPage, KeyPage, KeyNextPage, KeyReturn};
    const engine::Rect rect = inputView.GetRectTransform()->GetRect();
    const engine::Vector2 size{rect.width / KeyHorizontalNum, rect.height / KeyVerticalNum};
    const IMEDictionary& dictionary = *GlobalData::kaomojiDictionary;
    for (std::int32_t i = 0; i < LegacyUIInputView::ButtonNum; ++i) {
        LegacyUIInputViewButton& button = inputView.GetButton(i);
        const std::int32_t phrase = _page * phrasesOfPage + i;
        const bool isPhrase = i < phrasesOfPage;
        // Hides buttons beyond the twenty places, and places after the last phrase of the
        // dictionary.
        if (i >= KeyVerticalNum * KeyHorizontalNum || (isPhrase && phrase >= dictionary.GetCount())) {
            button.GetObject().SetActive(false);
            continue;
        }
        const auto column = static_cast<float>(i % KeyHorizontalNum), row = static_cast<float>(i / KeyHorizontalNum);
        button.Place({rect.width * -0.5f + (column + 0.5f) * size.x, rect.height * 0.5f - (row + 0.5f) * size.y}, size);
        button.GetTransform().SetLocalScale(engine::Vector3::One());
        SetKeyLook(button, isPhrase ? i + 1 : lastRow[i - phrasesOfPage]);
        button.SetTitleColor(isPhrase ? engine::Color::Black() : engine::Color::White());
        button.SetGuideEnabled(isPhrase);
        if (isPhrase)
            button.SetTitle(dictionary.GetDictionaryInfoByIndex(phrase).shortcut);
        else if (button.GetViewTag() == KeyPage)
            button.SetTitle(TextUtil::CommonFraction(_page + 1, GetPageCount()));
        else if (button.GetViewTag() == KeyPrevPage)
            button.SetTitle("←");
        else if (button.GetViewTag() == KeyNextPage)
            button.SetTitle("→");
    }
    UpdateEditKeyboard();
}

void LegacyUIKaomojiKeyboard::TurnPage(std::int32_t by) {
    // Adding the page count keeps the value from being negative: from page 0 of 3, going back
    // gives (0 - 1 + 3) % 3 = 2.
    _page = (_page + by + GetPageCount()) % GetPageCount();
    // Drops running presses, since their buttons are about to get other meanings.
    ResetKeyboard();
    inputView.UpdateKeyboardLayout();
}

void LegacyUIKaomojiKeyboard::OnDefault(const PressInfo& press) {
    LegacyUIKeyboard::OnDefault(press);
    // Tags start at 1: key 4 on page 2 is phrase 2 * 15 + 4 - 1 = 33.
    const std::int32_t code = press.GetCurrentCode(), phrase = _page * phrasesOfPage + code - 1;
    if (code == KeyNextPage)
        return TurnPage(1);
    if (code == KeyPrevPage)
        return TurnPage(-1);
    // Also ignores KeyPage, which just displays the page number.
    if (code > phrasesOfPage || phrase >= GlobalData::kaomojiDictionary->GetCount())
        return;
    inputView.AddInputText(GlobalData::kaomojiDictionary->GetDictionaryInfoByIndex(phrase).phrase);
    UpdateEditKeyboard();
}

void LegacyUIKaomojiKeyboard::DeleteBackward() {
    LegacyUIKeyboard::DeleteBackward();
    UpdateEditKeyboard();
}

} // namespace game

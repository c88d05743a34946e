#pragma once

#include "ui/panel/UIBase.h"

#include <cstdint>

namespace game {

class FieldMessageResource;
class UIUserDictionaryEdit;
class UIUserDictionaryList;
class UserDictionary;

// The editor of the user dictionary, which contains words that the keyboard suggests. Shows a list of words, or a form
// to edit one of them. It only changes the dictionary in memory, which is saved when the client exits.
class UIUserDictionary final : public UIBase {
public:
    UIUserDictionary(UICanvas& canvas, const FieldMessageResource& messages, UserDictionary& dictionary);

protected:
    void createObjects() override;

private:
    static constexpr std::int32_t InvalidVal = -1;

    void OpenWord(std::int32_t index); // InvalidVal creates a new word
    void ReturnToList();
    void RemoveWord();

    const FieldMessageResource& message;
    UserDictionary& userDictionary;
    std::shared_ptr<UIUserDictionaryList> uiDicList;
    std::shared_ptr<UIUserDictionaryEdit> uiWordEdit;
    std::int32_t _wordIndex = InvalidVal; // dictionary index of the word in the form; InvalidVal for a new word
};

} // namespace game

#pragma once

#include "ui/panel/UIBase.h"

#include <cstdint>

namespace game {

class FieldMessageResource;
class UIUserDictionaryEdit;
class UIUserDictionaryList;
class UserDictionary;

// The editor of the user dictionary, whose words the keyboard suggests: a list of words, or a form to edit one. Changes
// the dictionary in memory; it is saved on exit.
class UIUserDictionary final : public UIBase {
public:
    UIUserDictionary(UICanvas& canvas, const FieldMessageResource& messages, UserDictionary& dictionary);

protected:
    void createObjects() override;

private:
    static constexpr std::int32_t InvalidVal = -1;

    void OpenWord(std::int32_t index); // InvalidVal for a new one
    void ReturnToList();
    void RemoveWord();

    const FieldMessageResource& message;
    UserDictionary& userDictionary;
    std::shared_ptr<UIUserDictionaryList> uiDicList;
    std::shared_ptr<UIUserDictionaryEdit> uiWordEdit;
    std::int32_t _wordIndex = InvalidVal; // of the word that is edited
};

} // namespace game

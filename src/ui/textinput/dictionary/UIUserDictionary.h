#pragma once

#include "ui/panel/UIBase.h"

#include <cstdint>

namespace game {

class FieldMessageResource;
class UIUserDictionaryEdit;
class UIUserDictionaryList;
class UserDictionary;

// The screen on which the player looks after the words that the keyboard offers: a list of them, or one to be edited.
// It changes the dictionary in memory; that is saved when the game is left.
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

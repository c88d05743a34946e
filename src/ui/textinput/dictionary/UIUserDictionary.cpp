/*
 * Switches between the list of words and the form for one word, and applies to the dictionary what
 * the form reports through its callbacks. OpenWord stores the index of the edited word, on which
 * the later removal depends. After a change the list is set up again before it is shown, because
 * its entries and their indices may differ.
 */
#include "ui/textinput/dictionary/UIUserDictionary.h"

#include "core/text/LocalDictionary.h"
#include "data/text/FieldMessageResource.h"
#include "ui/textinput/dictionary/UIUserDictionaryEdit.h"
#include "ui/textinput/dictionary/UIUserDictionaryList.h"

namespace game {

UIUserDictionary::UIUserDictionary(UICanvas& canvas, const FieldMessageResource& messages, UserDictionary& dictionary)
    : UIBase(canvas), message(messages), userDictionary(dictionary) {}

void UIUserDictionary::createObjects() {
    uiDicList = addUI<UIUserDictionaryList>(message.fieldMessage, userDictionary);
    uiDicList->OnNewRegistAct = [this] { OpenWord(InvalidVal); };
    uiDicList->OnClickItemAct = [this](std::int32_t index) { OpenWord(index); };
    uiWordEdit = addUI<UIUserDictionaryEdit>(message);
    uiWordEdit->OnBack = [this] { ReturnToList(); };
    uiWordEdit->OnDelete = [this] {
        RemoveWord();
        uiDicList->Setup();
        ReturnToList();
    };
    // For a new word RemoveWord does nothing, so the same steps serve for adding and for
    // replacing.
    uiWordEdit->OnRegist = [this](const std::string& shortcut, const std::string& phrase) {
        RemoveWord(); // remove the word and add it again, because its reading determines its index
        userDictionary.Add(shortcut, phrase);
        uiDicList->Setup();
        ReturnToList();
    };
    uiWordEdit->setSuspendImmediately();
}

void UIUserDictionary::OpenWord(std::int32_t index) {
    _wordIndex = index;
    uiDicList->setSuspendImmediately();
    uiWordEdit->resume();
    if (index == InvalidVal)
        return uiWordEdit->Setup(true);
    const DictionaryInfo& word = userDictionary.GetDictionaryInfoByIndex(index);
    uiWordEdit->Setup(false, word.shortcut, word.phrase);
}

void UIUserDictionary::ReturnToList() {
    uiWordEdit->setSuspendImmediately();
    uiDicList->resume();
}

// Leaves _wordIndex as it is, so call this once for each OpenWord: a second call would pass the
// same index, which may by then belong to another word.
void UIUserDictionary::RemoveWord() {
    if (_wordIndex != InvalidVal)
        userDictionary.Remove(_wordIndex);
}

} // namespace game

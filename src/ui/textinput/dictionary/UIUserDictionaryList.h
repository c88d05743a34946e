#pragma once

#include "ui/textinput/dictionary/UICellArrangement.h"
#include "ui/textinput/dictionary/UIPageArrow.h"
#include "ui/textinput/dictionary/UIUserDictionaryScreen.h"

#include <functional>
#include <string_view>
#include <vector>

namespace game {

class Message;
class UITextAndBG;
class UIWrapButton;
class UserDictionary;

// A row that shows a word: the reading above the phrase.
class UIUserDictionaryListItem final : public UIBase {
public:
    static constexpr std::int32_t UIHeight = 2 * UIUserDictionaryScreen::UITextHeight;

    UIUserDictionaryListItem(UICanvas& canvas, const Message& newMessage);

    void Setup(std::string_view shortcut, std::string_view phrase);
    bool getPushedFlag() const;
    void setPosition(std::int32_t newX, std::int32_t newY) override;

protected:
    void createObjects() override;

private:
    const Message& message;
    std::shared_ptr<UITextAndBG> uiShortcutName, uiShortcutText, uiPharseName, uiPharseText;
    std::shared_ptr<UIWrapButton> button;
};

// A list of the words in the user dictionary, in the dictionary's order. It is divided into pages.
class UIUserDictionaryList final : public UIUserDictionaryScreen {
public:
    static constexpr std::int32_t ItemNum = 5; // number of words per page

    UIUserDictionaryList(UICanvas& canvas, const Message& newMessage, const UserDictionary& dictionary);

    std::function<void()> OnNewRegistAct;
    std::function<void(std::int32_t index)> OnClickItemAct;

    void Setup(); // call this after changing the dictionary; shows the first page

protected:
    void createObjects() override;
    void updateNormal() override;
    void LocateObjects(std::int32_t middleX, std::int32_t middleY) override;

private:
    std::int32_t GetMaxPage() const;
    void SetPage(std::int32_t page); // `page` counts from 1

    const Message& message;
    const UserDictionary& userDictionary;
    std::shared_ptr<UIWrapText> uiRegistNumText;
    std::shared_ptr<UIMenuButton> uiNewRegistButton;
    std::shared_ptr<UIPageArrow> uiPageArrow;
    std::vector<std::shared_ptr<UIUserDictionaryListItem>> uiItemAry;
    UICellArrangement uiItemCell;
    std::int32_t nowPage = 1;
};

} // namespace game
